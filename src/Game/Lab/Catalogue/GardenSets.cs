/*
 * Builds small garden things: sets of goods, a planter, a lantern, a drying rack and an overgrown
 * arbor. They take the same arguments as the courtyard parts, with the ground at y = 0 of T, and
 * add to the lists of P. GoodsSet only returns a delegate, which puts its goods down when it is
 * called. Places and shades that vary are drawn from r in sequence, so the order of the draws is
 * part of the look.
 */
namespace Reedhaven;

// Small things for gardens and courts, in groups as people leave them.
public static partial class Houses
{
    /// <summary>Goods with their places and turns, as large as before a shop.</summary>
    static Action<HouseParts, Matrix4x4, Rand> GoodsSet(params (Good Good, float X, float Y, float Z, float Yaw)[] set) => (P, T, r) =>
    {
        // Without P.goods nothing is put down, and no shade is drawn from r either, as the
        // arguments are then not evaluated.
        foreach (var (good, x, y, z, yaw) in set) P.goods?.Put(good, T, new Vector3(x, y, z), yaw, GS, Geo.Vary(Colours.White, r.N(), 0.08f));
    };

    static void PlanterPiece(HouseParts P, Matrix4x4 T, Rand r) => PutPlanter(P, T, Vector3.Zero, 0, 0.13f);

    /// <summary>A lantern on a low post, to light a garden path.</summary>
    static void GardenLantern(HouseParts P, Matrix4x4 T, Rand r)
    {
        P.stone.Box(T, 0, 0.02f, 0, 0.09f, 0.04f, 0.09f, Geo.Vary(Stone, r.N(), 0.06f));
        P.timber.Add(Geo.Cyl10Closed, T * Geo.Mat(-0.045f, 0.2f, 0, 0.01f, 0.36f, 0.01f), Lintel);
        P.timber.Add(Geo.Cyl10Closed, T * Geo.Along(new Vector3(-0.05f, 0.36f, 0), new Vector3(0.05f, 0.37f, 0), 0.007f, 0.007f), Lintel);
        // The brace runs from the post up to the middle of the arm, which there is 0.365 high.
        P.timber.Beam(T, new Vector3(-0.045f, 0.29f, 0), new Vector3(0, 0.363f, 0), 0.008f, 0.008f, Lintel);
        Lantern(P, T, new Vector3(0.035f, 0.366f, 0), 0.1f);
    }

    /// <summary>Trays of vegetables that dry on a rack of bamboo.</summary>
    static void DryingTrays(HouseParts P, Matrix4x4 T, Rand r)
    {
        for (var side = -1; side <= 1; side += 2)
        {
            for (var end = -1; end <= 1; end += 2)
                P.timber.Add(Cane, T * Geo.Along(new Vector3(0.24f * side, 0, 0.1f * end), new Vector3(0.2f * side, 0.24f, 0.05f * end), 0.009f, 0.009f), Bamboo);
            P.timber.Add(Cane, T * Geo.Mat(0, 0.21f, 0.062f * side, 0.009f, 0.52f, 0.009f, 0, 0, MathF.PI / 2), Bamboo);
        }
        for (var n = -1; n <= 1; n++)
        {
            var crop = (n + 1) switch { 0 => Chili, 1 => Corn, _ => DriedGreens };
            P.goods?.Put(Good.TrayBasket, T, new Vector3(0.16f * n, 0.22f, 0), 40 * n, GS);
            for (var k = 0; k < 14; k++)
            {
                // A spiral: 2.4 radians is about the golden angle, and the root spreads the pieces
                // evenly over the area. The first lies in the middle, the last 0.013 * √13 = 0.047
                // from it.
                var way = Geo.Around(2.4f * k) * (0.013f * MathF.Sqrt(k));
                var turn = r.N() * 3;
                P.paint.Box(T * Geo.Mat(0.16f * n + way.X, 0.236f, way.Z, 0.022f, 0.01f, 0.011f, turn), Geo.Vary(crop, r.N(), 0.16f));
            }
        }
    }

    /// <summary>An arched trellis of bamboo over a bench, overgrown.</summary>
    static void Arbor(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float half = 0.38f, deep = 0.24f, high = 0.62f, rise = 0.16f;
        const int bends = 6;
        for (var rib = -1; rib <= 1; rib++)
        {
            var z = deep * rib;
            for (var side = -1; side <= 1; side += 2) P.timber.Add(Cane, T * Geo.Along(new Vector3(half * side, 0, z), new Vector3(half * side, high, z), 0.014f, 0.014f), Bamboo);
            for (var k = 0; k < bends; k++) P.timber.Add(Cane, T * Geo.Along(Bend(k, z), Bend(k + 1, z), 0.01f, 0.01f, 0.01f), Bamboo);
        }
        for (var k = 0; k <= bends; k++) P.timber.Add(Cane, T * Geo.Mat(Bend(k, 0).X, Bend(k, 0).Y + 0.012f, 0, 0.007f, 2 * deep + 0.14f, 0.007f, 0, MathF.PI / 2), Bamboo);
        // Rails along the sides, from 0.2 upwards in steps of 0.14 and below the foot of the arch.
        for (var y = 0.2f; y < high; y += 0.14f)
            for (var side = -1; side <= 1; side += 2) P.timber.Add(Cane, T * Geo.Mat(half * side, y, 0, 0.006f, 2 * deep + 0.04f, 0.006f, 0, MathF.PI / 2), Bamboo);

        // Bench
        P.timber.Box(T, 0, 0.14f, -deep + 0.04f, 2 * half - 0.04f, 0.016f, 0.12f, PlankLight);
        for (var leg = -1; leg <= 1; leg++) P.timber.Box(T, 0.3f * leg, 0.066f, -deep + 0.04f, 0.024f, 0.132f, 0.09f, Lintel);

        // Leaves over the top and down the sides, gourds below them
        var leaves = r.Fork();
        foreach (var p in (ReadOnlySpan<Vector3>)
            [new(-0.2f, 0.78f, 0.1f), new(0.2f, 0.79f, -0.08f), new(0, 0.81f, 0.04f), new(-half, 0.52f, -0.08f), new(half, 0.56f, 0.1f), new(half, 0.34f, -0.14f)])
        {
            var c = T.Point(p);
            // Shrub gets a point and sizes instead of T, so the scale is applied here by hand. It
            // is read from the x axis alone, which needs T to scale all axes alike, as LabPieceAt
            // does.
            var s = T.AxisLengths.X;
            Trees.Shrub(P.leaves, c, 0.17f * s, 0.09f * s, 24, Trees.Osmanthus, ref leaves, c.Y - 0.1f * s);
        }
        for (var n = 0; n < 5; n++)
        {
            var x = 0.13f * (n - 2);
            var z = (r.N() - 0.5f) * 0.36f;
            // The height of the arch at x, by the same parabola as in Bend, less a drop that
            // varies. At x = 0.26 the arch is 0.705 high, so the gourd hangs from at most about
            // 0.645. Its depth is drawn before its height.
            var y = high + rise * (1 - x * x / (half * half)) - 0.06f - 0.04f * r.N();
            P.paint.Add(Drum, T * Geo.Mat(x, y - 0.05f, z, 0.02f, 0.036f, 0.02f), Leaf);
            P.paint.Add(Drum, T * Geo.Mat(x, y - 0.02f, z, 0.012f, 0.024f, 0.012f), Leaf);
            P.timber.Add(Plate, T * Geo.Mat(x, y + 0.03f, z, 0.003f, 0.07f, 0.003f), Bark, boxUV: true);
        }

        static Vector3 Bend(int k, float z)
        {
            // Runs from -1 to 1 over the bends. At both ends the height is 0.62, where the
            // uprights stop, and at k = 3 it is 0.78, the top of the arch.
            var t = 2f * k / bends - 1;
            return new Vector3(half * t, high + rise * (1 - t * t), z);
        }
    }
}
