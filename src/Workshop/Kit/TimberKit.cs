namespace Reedhaven.Workshop;

/// <summary>
/// What covered bridges, galleries and boardwalks are put together from. The pieces are five times as large as in the town
/// and are stretched to the bay that they fill: they run from x = 0 to −length, their planks' top lies at 0, and +z looks
/// inwards. Each is made in a mesh for each of its materials: D dark wood, L light wood, W white wall, S stone, S.001 light stone.
/// </summary>
static class TimberKit
{
    /// <summary>Length of a bay's pieces, and where the posts stand to either side.</summary>
    const float Bay = 2, PostLine = 0.91f;

    // Planks lie across, in turn dark and light, on two joists.
    [Piece("Timber/deck_D")] static Mesh DarkPlanks() => Make("deck_D", g => { Planks(g, 0); Joists(g); });
    [Piece("Timber/deck_L")] static Mesh LightPlanks() => Make("deck_L", g => Planks(g, 1));

    static void Planks(GeoBuilder g, int first)
    {
        const int count = 9;
        for (var i = first; i < count; i += 2)
            Timber(g, -Bay * (i + 0.97f) / count, -Bay * (i + 0.03f) / count, -0.08f, i % 3 * -0.006f, -0.97f, 0.97f);
    }

    static void Joists(GeoBuilder g)
    {
        foreach (var z in (ReadOnlySpan<float>)[-0.78f, 0.78f]) Timber(g, -Bay, 0, -0.25f, -0.08f, z - 0.07f, z + 0.07f);
    }

    /// <summary>Hand rail and foot rail.</summary>
    [Piece("Timber/rail_D")]
    static Mesh Rails() => Make("rail_D", g =>
    {
        Timber(g, -Bay, 0, 0.59f, 0.66f, -0.055f, 0.055f);
        Timber(g, -Bay, 0, 0.5f, 0.53f, -0.025f, 0.025f);
        Timber(g, -Bay, 0, 0.06f, 0.11f, -0.03f, 0.03f);
        // Blocks that hold the hand rail clear
        for (var i = 0; i < 4; i++) Timber(g, -Bay * (i + 0.5f) / 4 - 0.04f, -Bay * (i + 0.5f) / 4 + 0.04f, 0.53f, 0.59f, -0.025f, 0.025f);
    });

    /// <summary>The lattice between them: a frame within each half, held by short bars.</summary>
    [Piece("Timber/rail_L")]
    static Mesh Fret() => Make("rail_L", g => Lattice(g, 0.11f, 0.5f, 0));

    static void Lattice(GeoBuilder g, float low, float high, float z)
    {
        const int fields = 3;
        float wide = Bay / fields, inset = 0.09f, tall = high - low;
        for (var n = 0; n < fields; n++)
        {
            float x0 = -wide * (n + 1), x1 = -wide * n, a = x0 + inset, b = x1 - inset, c = low + inset, d = high - inset, mx = (x0 + x1) / 2, my = low + tall / 2;
            Bar(x0, low, x0, high);
            // Frame
            Bar(a, c, b, c);
            Bar(a, d, b, d);
            Bar(a, c, a, d);
            Bar(b, c, b, d);
            // Ties to the rails and posts
            foreach (var x in (ReadOnlySpan<float>)[mx - 0.1f, mx + 0.1f])
            {
                Bar(x, low, x, c);
                Bar(x, d, x, high);
            }
            Bar(x0, my, a, my);
            Bar(b, my, x1, my);
            // A smaller frame in the middle
            Bar(mx - 0.1f, c, mx - 0.1f, d);
            Bar(mx + 0.1f, c, mx + 0.1f, d);
            Bar(a, my, mx - 0.1f, my);
            Bar(mx + 0.1f, my, b, my);
        }

        void Bar(float xa, float ya, float xb, float yb)
        {
            const float half = 0.0125f;
            g.Add(Bridges.LatticeBar, Between(xa - half, xb + half, ya - half, yb + half, z - half, z + half), Colours.White, boxUV: true);
        }
    }

    /// <summary>A bench whose back leans out over the water.</summary>
    [Piece("Timber/bench_D")]
    static Mesh Bench() => Make("bench_D", g =>
    {
        Timber(g, -Bay, 0, 0.31f, 0.36f, -0.05f, 0.27f);
        for (var i = 0; i < 3; i++) Timber(g, -0.1f - 0.86f * i - 0.04f, -0.1f - 0.86f * i + 0.04f, 0, 0.31f, 0.14f, 0.22f);
        Timber(g, -Bay, 0, 0.73f, 0.78f, -0.25f, -0.17f);
        Timber(g, -Bay, 0, 0.03f, 0.08f, -0.04f, 0);
        // Swan necks
        for (var i = 0; i < 10; i++)
        {
            var x = -Bay * (i + 0.5f) / 10;
            Neck(x, 0.35f, -0.03f, 0.46f, -0.05f);
            Neck(x, 0.45f, -0.05f, 0.6f, -0.12f);
            Neck(x, 0.59f, -0.115f, 0.75f, -0.21f);
        }

        void Neck(float x, float y0, float z0, float y1, float z1)
        {
            float dy = y1 - y0, dz = z1 - z0;
            g.Add(Stick, Geo.Mat(x, (y0 + y1) / 2, (z0 + z1) / 2, 0.035f, MathF.Sqrt(dy * dy + dz * dz), 0.035f, 0, MathF.Atan2(dz, dy)), Colours.White, boxUV: true);
        }
    });

    /// <summary>The boards that close the bench towards the water.</summary>
    [Piece("Timber/bench_L")]
    static Mesh BenchBoards() => Make("bench_L", g =>
    {
        for (var i = 0; i < 5; i++) Timber(g, -Bay * (i + 0.97f) / 5, -Bay * (i + 0.03f) / 5, 0.08f, 0.31f, -0.03f, -0.01f);
    });

    // A white wall, waist high, on a stone foot and under a wooden cap.
    [Piece("Timber/halfwall_W")] static Mesh HalfWall() => Make("halfwall_W", g => Timber(g, -Bay, 0, 0.12f, 0.78f, -0.06f, 0.06f));
    [Piece("Timber/halfwall_S")] static Mesh HalfWallFoot() => Make("halfwall_S", g => Timber(g, -Bay, 0, -0.05f, 0.12f, -0.08f, 0.08f));
    [Piece("Timber/halfwall_D")]
    static Mesh HalfWallCap() => Make("halfwall_D", g =>
    {
        Timber(g, -Bay, 0, 0.78f, 0.82f, -0.08f, 0.08f);
        Timber(g, -Bay, 0, 0.82f, 0.86f, -0.11f, 0.11f);
    });

    /// <summary>A pair of posts with the beam that ties them, and a bracket at each head.</summary>
    [Piece("Timber/posts_D")]
    static Mesh Posts() => Make("posts_D", g =>
    {
        foreach (var z in (ReadOnlySpan<float>)[-PostLine, PostLine])
        {
            g.Add(Geo.Cyl10, Geo.Mat(0, 1.36f, z, 0.07f, 2.72f, 0.07f), Colours.White);
            var inward = -MathF.Sign(z);
            for (var step = 0; step < 3; step++)
                Timber(g, -0.03f, 0.03f, 2.5f - 0.06f * step, 2.56f - 0.06f * step, z, z + inward * (0.3f - 0.08f * step));
        }
        Timber(g, -0.05f, 0.05f, 2.56f, 2.66f, -0.97f, 0.97f);
    });

    [Piece("Timber/posts_S")]
    static Mesh PostFeet() => Make("posts_S", g =>
    {
        foreach (var z in (ReadOnlySpan<float>)[-PostLine, PostLine])
        {
            Timber(g, -0.12f, 0.12f, -0.02f, 0.04f, z - 0.12f, z + 0.12f);
            g.Add(Geo.Cyl10Closed, Geo.Mat(0, 0.08f, z, 0.1f, 0.08f, 0.1f), Colours.White);
        }
    });

    /// <summary>The plates that lie on the posts.</summary>
    [Piece("Timber/beams4_D")]
    static Mesh Plates() => Make("beams4_D", g =>
    {
        foreach (var z in (ReadOnlySpan<float>)[-PostLine, PostLine]) Timber(g, -4, 0, 2.58f, 2.74f, z - 0.06f, z + 0.06f);
    });

    /// <summary>The block on which a bridge lands; it stands half in the quay.</summary>
    [Piece("Timber/abut_S")]
    static Mesh Abutment() => Make("abut_S", g =>
    {
        for (var course = 0; course < 4; course++)
            Timber(g, -0.98f + course % 2 * 0.03f, 0.98f - course % 2 * 0.03f, 0.26f * course, 0.26f * (course + 1) - 0.012f, -0.98f, 0.98f);
    });

    [Piece("Timber/abut_S.001")] static Mesh AbutmentCap() => Make("abut_S.001", g => Timber(g, -1.06f, 1.06f, 1.03f, 1.16f, -1.05f, 1.05f));

    static Mesh? stick;

    /// <summary>A thin upright piece whose ends are covered.</summary>
    static Mesh Stick => stick.Alive() ? stick : stick = Geo.BoxWithout("Stick", n => MathF.Abs(n.Y) > 0.5f);

    static void Timber(GeoBuilder g, float x0, float x1, float y0, float y1, float z0, float z1) => g.Box(Between(x0, x1, y0, y1, z0, z1), Colours.White);

    static Matrix4x4 Between(float x0, float x1, float y0, float y1, float z0, float z1) =>
        Geo.Mat((x0 + x1) / 2, (y0 + y1) / 2, (z0 + z1) / 2, MathF.Abs(x1 - x0), MathF.Abs(y1 - y0), MathF.Abs(z1 - z0));

    static Mesh Make(string name, Action<GeoBuilder> shape)
    {
        var g = new GeoBuilder();
        shape(g);
        // The grain has its size in the town
        foreach (ref var uv in g.uv.Span) uv *= 0.2f;
        return g.ToMesh(name);
    }
}
