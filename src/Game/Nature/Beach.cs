namespace Reedhaven;

/// <summary>Sand that the waves have heaped against the land: one surface of heights over all beaches in some cells.</summary>
sealed class Beach
{
    /// <summary>How far around it a piece of coast has a say.</summary>
    public const float Reach = 2.2f;

    /// <summary>Samples in one unit.</summary>
    const int Fine = 8;

    /// <summary>How far around its cells a beach is told about the coast. One sample more tells how the sand slopes at their edge.</summary>
    public const float Told = Reach + 1f / Fine;

    /// <summary>From the rim of the land, a little behind which it begins, to the water where a beach is widest.</summary>
    const float Crest = -0.1f, Width = 0.9f;

    /// <summary>How far into the water sand reaches, more or less.</summary>
    public static float WidthOf(float sandy) => Width * (0.35f + 0.65f * sandy);

    static readonly Color Weed = Geo.Hex("#5d4c33");

    /// <summary>What the coast around a sample has in common, the nearer parts counting most.</summary>
    /// <param name="Away">The distance to the land, less than nothing on it.</param>
    /// <param name="Sandy">1 in the middle of a beach, 0 between rocks.</param>
    /// <param name="High">The height of the land.</param>
    record struct Shore(float Weight, float Away, float Sandy, float High)
    {
        public readonly Shore Mean => new(Weight, Away / Weight, Sandy / Weight, High / Weight);

        /// <param name="way">From the cut to the sample.</param>
        public void Count(in Bluffs.Cut cut, Vector2 way)
        {
            var distance = way.LengthSquared();
            if (distance >= Reach * Reach) return;
            var weight = (1 - distance / (Reach * Reach)) / (0.02f + distance);
            weight *= weight;
            this = new Shore(Weight + weight, Away + weight * Vector2.Dot(way, cut.Outward), Sandy + weight * cut.Sandy, High + weight * cut.High);
        }
    }

    readonly int x0, z0, columns, rows;
    readonly Shore[] shores;
    readonly float[] heights;

    /// <param name="least">Where sand lies in the coast, from here to <paramref name="most"/>.</param>
    Beach(IntRect cells, Vector2 least, Vector2 most)
    {
        (x0, columns) = Samples(cells.XMin, cells.XMax, least.X, most.X);
        (z0, rows) = Samples(cells.YMin, cells.YMax, least.Y, most.Y);
        (shores, heights) = (new Shore[columns * rows], new float[columns * rows]);

        static (int First, int Count) Samples(int from, int to, float least, float most)
        {
            var first = Math.Max((from - Grid.N / 2) * Fine, Maths.Floor((least - Told) * Fine)) - 1;
            var last = Math.Min((to - Grid.N / 2) * Fine, Maths.Ceil((most + Told) * Fine)) + 1;
            return (first, last + 1 - first);
        }
    }

    /// <param name="coast">The coast in the cells and around them.</param>
    public static void Build(GeoBuilder g, IslandTerrain t, IntRect cells, List<Bluffs.Cut> coast)
    {
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (var cut in coast)
            if (cut.Sandy > 0) (least, most) = (Vector2.Min(least, cut.At), Vector2.Max(most, cut.At));
        if (least.X > most.X) return;
        var beach = new Beach(cells, least, most);
        foreach (var cut in coast) beach.Add(cut);
        beach.Heap(g, t);
    }

    void Add(in Bluffs.Cut cut)
    {
        int left = Math.Max(Maths.Ceil((cut.At.X - Reach) * Fine) - x0, 0), right = Math.Min(Maths.Floor((cut.At.X + Reach) * Fine) - x0, columns - 1);
        int near = Math.Max(Maths.Ceil((cut.At.Y - Reach) * Fine) - z0, 0), far = Math.Min(Maths.Floor((cut.At.Y + Reach) * Fine) - z0, rows - 1);
        for (var z = near; z <= far; z++)
            for (var x = left; x <= right; x++) shores[x + columns * z].Count(cut, new Vector2(x + x0, z + z0) / Fine - cut.At);
    }

    void Heap(GeoBuilder g, IslandTerrain t)
    {
        var shown = new bool[shores.Length];
        for (var k = 0; k < shores.Length; k++)
        {
            ref var shore = ref shores[k];
            if (shore.Weight == 0) continue;
            shore = shore.Mean;
            var (x, z) = At(k);
            var ground = t.MeshHeightAt(x, z);
            heights[k] = Height(shore, x, z);
            // Every vertex of the ground lies under a sample and all faces are cut alike, so nothing comes through between them.
            if (shore.Away > Crest && shore.Sandy > 0.4f && ground < shore.High + 0.03f) heights[k] = MathF.Max(heights[k], ground + 0.01f);
            // Where all is rock, no sand lies on the bed either.
            shown[k] = shore.Sandy > 0 && heights[k] > ground - 0.02f;
        }

        var corners = new int[shores.Length];
        for (var z = 1; z < rows - 2; z++)
            for (var x = 1; x < columns - 2; x++)
            {
                int a = x + columns * z, b = a + 1, c = a + columns, d = c + 1;
                if (!shown[a] && !shown[b] && !shown[c] && !shown[d]) continue;
                if (shores[a].Weight == 0 || shores[b].Weight == 0 || shores[c].Weight == 0 || shores[d].Weight == 0) continue;
                int p = Corner(a), q = Corner(b), r = Corner(c), s = Corner(d);
                g.Triangle(p, r, q);
                g.Triangle(q, r, s);
                Strew(g, a);
            }

        int Corner(int k)
        {
            if (corners[k] > 0) return corners[k] - 1;
            var (x, z) = At(k);
            var n = Maths.Normalise(new Vector3(heights[k - 1] - heights[k + 1], 2f / Fine, heights[k - columns] - heights[k + columns]));
            var ragged = 0.4f * (Noise.Value2(3.1f * x, 3.1f * z, 235) - 0.5f);
            var sand = Maths.Lerp(t.SandAt(x, z), 1, Maths.SmoothStep(-0.1f, 0.35f, shores[k].Away + ragged));
            // Under sand the ground has no colour of its own.
            var colour = sand < 1 ? t.ColourAt(x, z) : Colours.White;
            var corner = g.Corner(new Vector3(x, heights[k], z), n, colour, IslandTerrain.Sods with { X = sand });
            corners[k] = corner + 1;
            return corner;
        }
    }

    (float X, float Z) At(int k) => ((float)(k % columns + x0) / Fine, (float)(k / columns + z0) / Fine);

    /// <summary>Steep below the land, ever flatter towards the water, and then down to the bed.</summary>
    static float Height(in Shore shore, float x, float z)
    {
        var wide = WidthOf(shore.Sandy) * (0.85f + 0.3f * Noise.Value2(0.8f * x, 0.8f * z, 227));
        var buried = 0.7f * Maths.SmoothStep(0.35f, 0, shore.Sandy) - 0.02f * (Noise.Value2(2.3f * x, 2.3f * z, 230) - 0.5f);
        float high = shore.High + 0.015f, left = (wide - shore.Away) / (wide - Crest), beyond = shore.Away - wide;
        if (left > 1) return high + 0.5f * (shore.Away - Crest) - buried;
        if (left > 0) return high * (0.4f * left + 0.6f * MathF.Pow(left, 1.8f)) - buried;
        return -0.18f * beyond - 0.6f * beyond * beyond - buried;
    }

    /// <summary>How high the sand lies at one point before a coast, far below everything where none does.</summary>
    public static float HeightAt(List<Bluffs.Cut> coast, float x, float z)
    {
        var shore = default(Shore);
        foreach (var cut in coast) shore.Count(cut, new Vector2(x, z) - cut.At);
        return shore.Weight > 0 ? Height(shore.Mean, x, z) : float.MinValue;
    }

    /// <summary>What the last high water has left, and grass that takes hold in the sand.</summary>
    void Strew(GeoBuilder g, int k)
    {
        var (x, z) = At(k);
        var r = new Noise.Rng(Noise.Hash(k % columns + x0, k / columns + z0, 233) + 0.0001f);
        var slope = new Vector2(heights[k + 1] - heights[k], heights[k + columns] - heights[k]) * Fine;
        var at = new Vector3(x, heights[k], z) + Along(slope, r.Next() / Fine, r.Next() / Fine);

        if (MathF.Abs(at.Y - 0.11f - 0.05f * Noise.Value2(0.7f * x, 0.7f * z, 232)) < 0.025f)
            for (var n = (int)(5 * r.Next()); n > 0; n--) Wrack(g, at + Along(slope, 0.05f * (r.Next() - 0.5f), 0.05f * (r.Next() - 0.5f)), slope, ref r);

        var grassy = 1.6f * Noise.Value2(1.6f * x, 1.6f * z, 234) - 0.4f - 3 * shores[k].Away;
        if (shores[k].Away < -0.15f || shores[k].Sandy < 0.3f || r.Next() > grassy) return;
        Fields.Tuft(g, at, new Vector3(r.Next() - 0.5f, 0, r.Next() - 0.5f), 0.09f + 0.07f * r.Next(), 7, Fields.Blade, ref r);
    }

    /// <summary>A stalk or a leaf of weed, lying about as the water's edge ran.</summary>
    static void Wrack(GeoBuilder g, Vector3 at, Vector2 slope, ref Noise.Rng r)
    {
        var (sin, cos) = MathF.SinCos(MathF.Atan2(slope.X, -slope.Y) + 1.2f * (r.Next() - 0.5f));
        var along = Along(slope, cos, sin) * (0.012f + 0.035f * r.Next() * r.Next());
        var across = Along(slope, -sin, cos) * (0.004f + 0.005f * r.Next());
        var n = Maths.Normalise(new Vector3(-slope.X, 1, -slope.Y));
        var uv = IslandTerrain.Sods;
        at += 0.006f * n;
        g.Quad(at - along, at + 0.3f * along + across, at + along, at - 0.2f * along - across, n, Geo.Vary(Weed, r.Next(), 0.4f), uv, uv, uv, uv);
    }

    /// <summary>A way over sloping sand.</summary>
    static Vector3 Along(Vector2 slope, float x, float z) => new(x, x * slope.X + z * slope.Y, z);
}
