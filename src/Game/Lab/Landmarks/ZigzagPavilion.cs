namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A six-sided pavilion on an island among lotus; from both banks a bridge with two bends leads there.</summary>
    public static void ExtraZigzagPavilion(HouseParts P, Matrix4x4 T, Rand r)
    {
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        var red = Geo.Vary(RedShutter, r.N(), 0.04f);
        var stone = Geo.Vary(Stone, r.N(), 0.04f);

        // The island
        PrismT(P.stone, T, 8, 0.74f, WaterBed, 0.24f, stone * 0.88f);
        PrismT(P.paving, T, 8, 0.82f, 0.19f, 0.28f, stone);
        PrismT(P.timber, T, 8, 0.64f, 0.275f, 0.292f, PlankLight);

        ZigzagBridge(P, T, [new(-0.18f, 0.24f, -1.72f), new(0.28f, 0.24f, -1.22f), new(0, 0.24f, -0.72f)], stone);
        ZigzagBridge(P, T, [new(0, 0.24f, 0.72f), new(-0.28f, 0.24f, 1.22f), new(0.18f, 0.24f, 1.72f)], stone);

        // The pavilion: benches on the sides where no bridge arrives
        const float rad = 0.64f, apothem = 0.55425626f;
        for (var i = 0; i < 6; i++)
        {
            Post(P, T, PolyCorner(i, 6, rad, 0.29f), 0.76f, 0.026f, red, true, r);
            var F = T * Geo.Frame(0, 0, 0, i * MathF.PI / 3);
            CarvedFascia(P, F, -0.3f, 0.3f, 1.05f, apothem, red, 0.85f);
            DougongRow(P, F, -0.29f, 0.29f, 1.058f, apothem, red, 5);
            if (i % 3 != 0) PutMeirenkao(P, F, -0.28f, 0.28f, 0.3f, 0.5342563f, 180, 0.125f);
        }
        GiltPlaque(P, T, 0, 1.02f, 0.5942563f, 0.3f, 0.095f, "湖心亭");
        Lantern(P, T, new Vector3(0, 0.99f, 0), 0.072f);
        PolyRoof(P, T, 6, rad, 1.072f, 0.64f, 0.3f, 0.19f, 1, roof, OpenRoof);
        GildedSpire(P, T, new Vector3(0, 1.692f, 0), 0.68f);
        for (var i = 0; i < 6; i += 2) Lantern(P, T, PolyCorner(i, 6, 0.86f, 1.032f), 0.052f);

        // Lily pads in three sizes; every third has a flower
        var water = WaterLevel(T, 0.28f);
        ReadOnlySpan<(float x, float z)> pads =
        [
            (-0.92f, -0.58f), (-1.12f, -0.32f), (-0.88f, 0.44f), (-1.08f, 0.78f), (0.94f, -0.62f), (1.14f, -0.24f),
            (0.9f, 0.48f), (1.06f, 0.82f), (-0.78f, -1.18f), (0.82f, -1.24f), (-0.84f, 1.22f), (0.86f, 1.16f),
        ];
        for (var j = 0; j < pads.Length; j++)
        {
            var (x, z) = pads[j];
            var wide = 0.12f + 0.035f * (j % 3);
            P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(x, water + 0.012f, z, wide, 0.016f, wide), Geo.Vary(ExtraLotusLeaf, r.N(), 0.06f));
            if (j % 3 == 0) LotusFlower(P, T, new Vector3(x, water + 0.044f, z), 0.034f, new Vector3(0.032f, 0.042f, 0.022f), 28, water + 0.064f, new Vector3(0.026f, 0.024f, 0.026f));
        }
    }

    /// <summary>Six petals in a ring, leaning out, around a seed head at a height.</summary>
    static void LotusFlower(HouseParts P, in Matrix4x4 T, Vector3 at, float ring, Vector3 petal, float leanDegrees, float podY, Vector3 pod)
    {
        var lean = leanDegrees * Maths.Radians;
        for (var k = 0; k < 6; k++)
        {
            var angle = k * MathF.PI / 3;
            var (sin, cos) = MathF.SinCos(angle);
            P.paint.Box(T * Geo.Mat(at.X + ring * cos, at.Y, at.Z + ring * sin, petal.X, petal.Y, petal.Z, -angle, lean * sin, -lean * cos), ExtraLotusPink);
        }
        P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(at.X, podY, at.Z, pod.X, pod.Y, pod.Z), ExtraGold);
    }

    /// <summary>Slabs from pier to pier between low railings of stone.</summary>
    static void ZigzagBridge(HouseParts P, in Matrix4x4 T, ReadOnlySpan<Vector3> piers, Color stone)
    {
        const float wide = 0.36f, rail = 0.1584f, thick = 0.075f;
        foreach (var p in piers)
        {
            for (var side = -1; side <= 1; side += 2) P.stone.Box(T, p.X + 0.13f * side, (0.17f + WaterBed) / 2, p.Z, 0.1f, 0.17f - WaterBed, 0.12f, stone * 0.85f);
            P.stone.Box(T, p.X, 0.186f, p.Z, 0.44f, 0.034f, 0.18f, stone * 0.92f);
        }
        for (var i = 0; i + 1 < piers.Length; i++)
        {
            var (S, length) = SpanFrame(T, piers[i], piers[i + 1]);
            // Slabs overlap in the bends, so every other one lies a little higher
            P.paving.Box(S, 0, 0.004f * (i % 2), 0, wide, thick, length + 0.12f, stone);
            for (var side = -1; side <= 1; side += 2)
            {
                var x = rail * side;
                P.stone.Box(S, x, 0.055f, 0, 0.036f, 0.036f, length, stone * 0.9f);
                P.stone.Box(S, x, 0.106f, 0, 0.02f, 0.07f, 0.92f * length, stone * 0.95f);
                P.stone.Box(S, x, 0.158f, 0, 0.034f, 0.03f, length, stone);
                for (var post = -1; post <= 1; post++)
                {
                    P.stone.Box(S, x, 0.115f, 0.46f * length * post, 0.048f, 0.16f, 0.048f, stone);
                    P.stone.Add(LotusNewel, S * Geo.Mat(x, 0.195f, 0.46f * length * post, 0.6f, 0.5f, 0.6f), stone);
                }
            }
        }
    }

    /// <summary>How deep the foundations of what stands in the water reach.</summary>
    const float WaterBed = -0.7f;

    /// <summary>Where the water lies in a frame whose deck, at a height of its own, is level with the banks.</summary>
    static float WaterLevel(in Matrix4x4 T, float deck) => deck - (Grid.LandH - Grid.WaterY) / T.AxisLengths.X;

    /// <summary>The middle between two points of a level way, z leading from one to the other, and how far they are apart.</summary>
    static (Matrix4x4 frame, float length) SpanFrame(in Matrix4x4 T, Vector3 a, Vector3 b)
    {
        var (middle, way) = ((a + b) / 2, b - a);
        return (T * Geo.Frame(middle.X, middle.Y, middle.Z, MathF.Atan2(way.X, way.Z)), way.Length());
    }
}
