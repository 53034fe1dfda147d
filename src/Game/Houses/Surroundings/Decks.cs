/*
 * Builds a timber deck on the water side of a house, from the piers in the bed up to the railing
 * and sometimes a roof or a potted shrub. Deck works in the house's own frame, with z growing
 * outward over the water, fixes height and depth first and derives every part from them. It then
 * calls FrontRailing for the outer edge and, by chance, DeckRoof. One random stream runs through
 * it all, so the order of the draws is part of the result.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A timber deck over the water; returns the height of its planks and the depth of its outer edge.</summary>
    /// <param name="room">How far beyond the right end nothing stands where a stair would go down.</param>
    public static (float deckY, float deckZ) Deck(HouseParts P, Matrix4x4 T, float Lf, float Wf, bool upperFloor, Rand r, in RoofStyle style, float room = float.MaxValue)
    {
        // The middle of the planks' thickness of 0.022, not their surface: things that stand on
        // the deck are set at y + 0.011 or a little more. This is also the height returned.
        var y = upperFloor ? Upper : 0.1f + (r.N() - 0.5f) * 0.04f;
        var depth = 0.36f + 0.28f * r.N();
        float inner = Wf / 2, outer = inner + depth, middle = inner + depth / 2;
        float right = Lf / 2 - 0.03f, width = 2 * right;
        // The water lies at world height 0; this is that level seen from the house's frame,
        // provided T neither tilts nor scales.
        var water = -T.Translation.Y;
        P.decks.Add(WaterDeck.In(T, middle, Lf / 2 + 0.35f, width, depth));

        // Planks on their beams
        var planks = Math.Max(6, Maths.Round(width / 0.06f));
        for (var i = 0; i < planks; i++)
            P.timber.Add(Rod, T * Geo.Mat(width * (i + 0.5f) / planks - right, y, middle, width / planks - 0.004f, 0.022f, depth), Geo.Vary(i % 3 == 0 ? PlankLight : Plank, r.N(), 0.07f), boxUV: true);
        P.timber.Box(T * Geo.Mat(0, y - 0.03f, outer - 0.02f, width, 0.04f, 0.035f), Lintel);
        P.timber.Box(T * Geo.Mat(0, y - 0.03f, inner + 0.02f, width, 0.04f, 0.03f), Lintel);

        // Stone piers in the bed, posts on them
        var bed = water - 0.75f;
        var legs = Math.Max(2, Maths.Round(width / 0.32f));
        // Runs up to and including legs, so a width of 1.28 gives four spans and five rows of
        // supports, the outer ones 0.02 inside the ends.
        for (var i = 0; i <= legs; i++)
        {
            var x = 0.02f - right + (width - 0.04f) * i / legs;
            for (var row = 0; row < 2; row++)
            {
                var z = row == 0 ? outer - 0.02f : inner + 0.45f * depth;
                // The pier's head is 0.05 to 0.08 above the water. The post fills the rest up to y
                // − 0.03, so the planks must be more than 0.11 above the water for it to have a
                // length.
                var top = water + 0.05f + 0.03f * r.N();
                P.stone.Add(Pier, T * Geo.Mat(x, (bed + top) / 2, z, 0.065f, top - bed, 0.065f), Geo.Vary(Stone, r.N(), 0.1f), boxUV: true);
                P.timber.Add(Geo.Cyl10, T * Geo.Mat(x, (y - 0.03f + top) / 2, z, 0.02f, y - 0.03f - top, 0.02f), Lintel);
                P.stone.Box(T * Geo.Mat(x, top + 0.006f, z, 0.08f, 0.012f, 0.08f), Geo.Vary(Stone, r.N(), 0.1f));
            }
            P.timber.Box(T * Geo.Mat(x, y - 0.055f, middle, 0.03f, 0.03f, depth), Lintel);
            Beam(new Vector3(x, water + 0.12f, outer - 0.02f), new Vector3(x, y - 0.06f, inner + 0.01f), 0.022f);
        }
        P.timber.Box(T * Geo.Mat(0, water + 0.1f, outer - 0.02f, width, 0.03f, 0.03f), Lintel);

        // Railings, and on the open side a stair down to the water
        FrontRailing(P, T, right, y + 0.012f, outer, r);
        var stair = r.N() < 0.35f;
        // About 0.07 of fall to a step: a drop of 0.35 makes five. The stair then needs 0.07 · 6 =
        // 0.42 of free room beyond the right end.
        var steps = Math.Max(2, Maths.Round((y - water) / 0.07f));
        var fits = 0.07f * (steps + 1) < room;
        // The right end is left open only where a stair is really built; a stair that was drawn
        // but does not fit still gets its rail.
        for (var side = -1; side <= 1; side += 2)
            if (side < 0 || !stair || !fits)
                Rail(P, T * Geo.Frame(side * (width / 2 - 0.01f), 0, middle, MathF.PI / 2), 0.02f - depth / 2, depth / 2 - 0.04f, y + 0.012f, 0, 0, 0.12f);
        if (stair)
        {
            for (var j = 1; j <= steps; j++)
            {
                // Drawn even when the stair does not fit, so that the room beside the deck does
                // not alter the roof or shrub decided afterwards.
                var step = Geo.Vary(Plank, r.N(), 0.06f);
                if (fits) P.timber.Box(T * Geo.Mat(right + 0.03f + 0.07f * j, y - (y - water - 0.03f) * j / steps, outer - 0.12f, 0.08f, 0.02f, 0.18f), step);
            }
            // Two beams, at outer − 0.21 and outer − 0.03, under the two edges of the steps.
            for (var z = outer - 0.21f; fits && z < outer; z += 0.18f)
                Beam(new Vector3(right + 0.03f, y - 0.01f, z), new Vector3(right + 0.03f + 0.07f * steps, water + 0.02f, z), 0.02f);
        }

        if (r.N() < 0.65f) DeckRoof(P, T, right, y, depth, middle, outer, r, style);
        else if (P.kit[KitPart.Planter] is not null)
        {
            var x = 0.1f - right + (width - 0.2f) * r.N();
            P.kit.Put(KitPart.Planter, T, new Vector3(x, y + 0.011f, inner + 0.1f), 0, new Vector3(0.1f));
            Potted(P, T, new Vector3(x, y + 0.131f, inner + 0.1f), 0.06f, 0.06f, 30, 0.05f, r);
        }
        return (y, outer);

        void Beam(Vector3 a, Vector3 b, float thick) => P.timber.Beam(T, a, b, thick, thick, Lintel);
    }

    /// <summary>Curved rails, a bench to lean on or a balustrade along the outer edge, from −half to half.</summary>
    static void FrontRailing(HouseParts P, in Matrix4x4 T, float half, float y, float outer, Rand r)
    {
        var kind = r.N();
        // One draw decides among three kinds, and each missing part passes its share on: without
        // HasV3 the bench takes everything below 0.7, and without the bench the plain rail takes
        // what remains.
        if (HasV3 && kind < 0.4f) CurvedRailing(P, T, -half, half, y, outer - 0.04f);
        else if (kind < 0.7f && P.kit[KitPart.Meirenkao] is { } bench)
        {
            var length = bench.Bounds.Size.X;
            // Whole benches are fitted at a scale near 0.12 and then stretched to close the row.
            // With half = 0.6 and a mesh 3 long, 1.2 / 0.36 rounds to three, each scaled by 1.2 /
            // 9 ≈ 0.133 along the edge.
            var pieces = Math.Max(1, Maths.Round(2 * half / (length * 0.12f)));
            for (var j = 0; j < pieces; j++)
                P.kit.Put(KitPart.Meirenkao, T, new Vector3(2 * half * (j + 0.5f) / pieces - half, y, outer - 0.07f), 180, new Vector3(2 * half / (length * pieces), 0.12f, 0.12f));
        }
        else Rail(P, T, -half, half, y, outer - 0.02f, 0, 0.12f);
    }

    /// <summary>A tiled roof over the deck on two posts, perhaps with a lantern.</summary>
    static void DeckRoof(HouseParts P, in Matrix4x4 T, float half, float y, float depth, float middle, float outer, Rand r, in RoofStyle style)
    {
        const float fall = 0.12f;
        var top = y + 0.44f + 0.06f * r.N();
        for (var side = -1; side <= 1; side += 2)
            Post(P, T, new Vector3(side * (half - 0.02f), y + 0.011f, outer - 0.03f), top - y - 0.01f, 0.014f, Lintel, false, r);
        P.timber.Box(T * Geo.Mat(0, top, outer - 0.03f, 2 * half, 0.03f, 0.03f), Lintel);
        var slab = Geo.Vary(Roof, r.N(), 0.04f);
        // The length along the slope, plus 0.12 to overhang: a depth of 0.5 gives about 0.514 +
        // 0.12 = 0.634, at an angle of some 13.5 degrees. The angle comes from the same fall and
        // depth, so the two must change together.
        var run = MathF.Sqrt(depth * depth + fall * fall) + 0.12f;
        Slope(P, T, new Vector3(0, top + 0.08f, middle + 0.05f), MathF.Atan2(fall, depth), 2 * half + 0.06f, run, 0.025f, slab, r, style);
        if (r.N() < 0.7f) Lantern(P, T, new Vector3(0.1f - half + (2 * half - 0.2f) * r.N(), top - 0.02f, outer - 0.06f), 0.06f, high: y > FloorH);
    }
}
