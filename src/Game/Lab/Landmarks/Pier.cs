/*
 * Builds a quay with a wooden stage before it, cargo, a waiting hall and a moored boat. ExtraPier
 * first asks WaterLevel for the height of the water in the frame T; steps, pile collars and boat
 * are placed by it, while quay and piles reach down to WaterBed. The deck at 0.25 carries the
 * rest, so chests, vats and hall count their heights from there. Chest and WaitingHall add to the
 * same P, and the hall takes over the roof and lacquer shades chosen here.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A landing stage before a quay, with a hall to wait in and a pleasure boat alongside. The water lies towards +z.</summary>
    public static void ExtraPier(HouseParts P, Matrix4x4 T, Rand r)
    {
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        var red = Geo.Vary(RedShutter, r.N(), 0.04f);
        var stone = Geo.Vary(Stone, r.N(), 0.04f);

        // The quay, and steps down to the water
        var water = WaterLevel(T, 0.28f);
        // Middle and height are both worked out from the two ends, so the block spans WaterBed to
        // 0.27 whatever the bed's depth. The course of 0.16 gives larger stones than the default
        // 0.11.
        StoneBlock(P, T, 0, (0.27f + WaterBed) / 2, -0.78f, 2.62f, 0.27f - WaterBed, 0.56f, stone * 0.9f, 0.16f);
        P.paving.Box(T, 0, 0.25f, -0.78f, 2.66f, 0.06f, 0.6f, stone);
        // Without an imported piece the stage simply has no steps.
        if (P.kit[KitPart.Steps] is { Bounds: var steps })
        {
            // Wanted size over the piece's own size gives the scale on each axis. The floor of
            // 0.05 keeps a flat or empty piece from dividing by almost nothing.
            var scale = new Vector3(0.54f, 0.3f - water, 0.48f) / Vector3.Max(steps.Size, new Vector3(0.05f));
            // Taking off the scaled top of the piece sets that top at 0.25, level with the deck.
            // As the piece is 0.3 - water tall, its foot ends 0.05 below the water.
            P.kit.Put(KitPart.Steps, T, new Vector3(-0.92f, 0.24f - steps.Max.Y * scale.Y + 0.01f, 0.54f), 0, scale);
        }

        // The stage on its piles
        ReadOnlySpan<float> rows = [-0.44f, 0.14f, 0.72f];
        foreach (var x in (ReadOnlySpan<float>)[-1.12f, -0.42f, 0.42f, 1.12f])
            foreach (var z in rows)
            {
                P.timber.Add(Geo.Cyl10, T * Geo.Mat(x, (0.24f + WaterBed) / 2, z, 0.055f, 0.24f - WaterBed, 0.055f), Lintel);
                // A stone collar from 0.06 below the water to 0.1 above it, which follows the
                // water and not the deck.
                P.stone.Add(Geo.Cyl16Closed, T * Geo.Mat(x, water + 0.02f, z, 0.085f, 0.16f, 0.085f), stone * 0.86f);
            }
        foreach (var z in rows) P.timber.Box(T, 0, 0.2f, z, 2.48f, 0.06f, 0.08f, Lintel);
        PlankDeck(P, T, 0, 0.25f, 0.12f, 2.48f, 1.36f, 16, r);
        foreach (var x in (ReadOnlySpan<float>)[-1.08f, -0.34f, 0.34f, 1.08f])
            if (P.kit[KitPart.Bollard] is not null) P.kit.Put(KitPart.Bollard, T, new Vector3(x, 0.258f, 0.73f), 0, new Vector3(0.18f));
            else P.timber.Add(Geo.Cyl16Closed, T * Geo.Mat(x, 0.38f, 0.73f, 0.048f, 0.26f, 0.048f), Lintel);

        // Cargo
        Chest(P, T * Geo.Frame(0.96f, 0.25f, 0.34f, 0), 0.26f, 0.2f, 0.24f, Geo.Vary(Plank, r.N(), 0.08f));
        // Stands on the first chest: 0.25 for the deck plus that chest's height of 0.2.
        Chest(P, T * Geo.Frame(0.88f, 0.45f, 0.3f, 0), 0.18f, 0.14f, 0.18f, Geo.Vary(PlankLight, r.N(), 0.08f));
        foreach (var x in (ReadOnlySpan<float>)[0.76f, 0.92f])
        {
            P.stone.Add(DyeVat, T * Geo.Mat(x, 0.25f, 0.56f, 0.42f, 0.42f, 0.42f), Geo.Hex("#7a5c46"));
            P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(x, 0.4f, 0.56f, 0.06f, 0.03f, 0.06f), red);
        }

        WaitingHall(P, T, roof, red, r);
        // The boat's height is the water level itself, so it floats right however T is set. At z
        // 1.04 its middle lies beyond the deck's edge at 0.12 + 0.68 = 0.8.
        new Boats(P.timber, P.paint, P.kit.glow) { Empty = true }.Build(T * Geo.Mat(0.05f, water, 1.04f, 1.15f, 1.15f, 1.15f, 4 * Maths.Radians), Boats.Kind.Pleasure, r.Fork(), underway: false);
    }

    /// <summary>A crate of boards between battens, standing on the origin.</summary>
    static void Chest(HouseParts P, in Matrix4x4 F, float w, float h, float d, Color wood)
    {
        // The core is a little smaller than the crate, so the battens stand out by 0.007 at the
        // sides, while w, h and d still give nearly the whole size.
        P.timber.Box(F, 0, h / 2, 0, w - 0.012f, h - 0.006f, d - 0.012f, wood);
        for (var side = -1; side <= 1; side += 2)
        {
            foreach (var y in (ReadOnlySpan<float>)[0.012f, h - 0.012f])
            {
                P.timber.Box(F, 0, y, side * (d / 2 - 0.004f), w, 0.024f, 0.01f, wood * 0.8f);
                P.timber.Box(F, side * (w / 2 - 0.004f), y, 0, 0.01f, 0.024f, d, wood * 0.8f);
            }
            // Uprights go on the two z faces only. They are 0.011 thick against 0.01 for the level
            // battens, so where they cross, the faces do not coincide and flicker.
            for (var end = -1; end <= 1; end += 2)
                P.timber.Box(F, end * (w / 2 - 0.012f), h / 2, side * (d / 2 - 0.004f), 0.024f, h, 0.011f, wood * 0.74f);
        }
    }

    /// <summary>Six posts, benches along both ends, and lanterns before and behind.</summary>
    static void WaitingHall(HouseParts P, in Matrix4x4 T, Color roof, Color red, Rand r)
    {
        // Here middle is the mean of back and front, (-0.6584 + 0.2984) / 2 = -0.18. It is written
        // out, so it must be changed together with them.
        const float half = 0.7636f, back = -0.6584f, front = 0.2984f, middle = -0.18f;
        Posts(P, T, [-half, 0, half], [back, front], 0.26f, 0.88f, 0.03f, red, true, r);
        var behind = T * Geo.Frame(0, 0, 0, MathF.PI);
        for (var bay = 0; bay < 2; bay++)
        {
            CarvedFascia(P, T, half * (bay - 1), half * bay, 1.14f, front, red, 0.92f);
            // Seen from behind, x and z change sign, so the span is mirrored and the distance is
            // -back. For bay 0 the turned span 0 to half is the same bay as -half to 0 in front.
            CarvedFascia(P, behind, -half * bay, half * (1 - bay), 1.14f, -back, red, 0.92f);
        }
        DougongRow(P, T, -half, half, 1.148f, front, red, 13);
        DougongRow(P, behind, -half, half, 1.148f, -back, red, 13);
        for (var side = 1; side >= -1; side -= 2)
        {
            // Turning about the hall's middle brings each end to face +z. There the span is front
            // - middle = 0.4784 to either side, and the end lies at half.
            var F = T * Geo.Frame(0, 0, middle, side * MathF.PI / 2);
            CarvedFascia(P, F, -0.4784f, 0.4784f, 1.14f, half, red, 0.88f);
            DougongRow(P, F, -0.4784f, 0.4784f, 1.148f, half, red, 9);
            PutMeirenkao(P, F, -0.4368f, 0.4368f, 0.27f, 0.747f, 180, 0.13f);
        }
        GiltPlaque(P, T, 0, 1.104f, 0.3424f, 0.48f, 0.13f, "烟波画舫");
        HipRoof(P, T * Geo.Frame(0, 0, middle, 0), 1.66f, 1.04f, 1.165f, 0.62f, 0.3f, 0.3486f, 0.22f, 1, roof, OpenRoof);
        for (var x = -1; x <= 1; x += 2)
        {
            Lantern(P, T, new Vector3(1.15f * half * x, 1.1f, back - 0.14f), 0.062f, high: true);
            Lantern(P, T, new Vector3(1.15f * half * x, 1.1f, front + 0.14f), 0.062f, high: true);
        }
    }
}
