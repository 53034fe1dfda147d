namespace Reedhaven;

/// <summary>
/// Lays one tile of the paths on land: flagstones in a bed of gravel or one of the other pavings, and steps where it is steep.
/// All of it is cut along a soft edge.
/// </summary>
public sealed class LabPaving
{
    const int Side = LabPaths.TileSide, Margin = LabPaths.Margin;

    /// <summary>Where the softened field says that stones end, and the bed around them.</summary>
    const float StoneEdge = 0.36f, BedEdge = 0.22f;

    /// <summary>Heights above the ground of the bed, of stones, and of the rim, which lies in the earth.</summary>
    const float Bed = 0.008f, Top = 0.017f, Rim = -0.012f;

    /// <summary>Half of a joint.</summary>
    const float Joint = 0.005f;

    /// <summary>A path that climbs more than this over its length gets steps, each so high.</summary>
    const float Steep = 0.24f, Riser = 0.035f;

    static readonly Color Gravel = Geo.Hex("#8d8778"), StepStone = Geo.Hex("#a5a298");

    /// <summary>How far each kind of paving reaches before its picture repeats, and its colour where it has none.</summary>
    static readonly (float Tile, Color Colour)[] kinds =
    [
        (1,     Gravel),
        (0.96f, Geo.Hex("#9a968a")),
        (1.26f, Geo.Hex("#7f827f")),
        (1.02f, Geo.Hex("#a39c8c")),
        (1.5f,  Geo.Hex("#a08a68")),
    ];

    readonly BuildLab lab;
    readonly LabPaths paths;

    /// <summary>The first square of the tile.</summary>
    readonly int i0, j0;
    readonly SoftField field;

    public LabPaving(BuildLab lab, int i, int j)
    {
        (this.lab, paths, i0, j0) = (lab, lab.paths, i, j);
        field = new SoftField(i - Margin, j - Margin, Side + 2 * Margin);
        paths.OnGround(i - Margin - 2, j - Margin - 2, i + Side + Margin + 2, j + Side + Margin + 2, (x, z) =>
        {
            if (!lab.houses.Cover(PathGrid.Centre(x, z), -0.08f)) field.Add(x, z);
        });
    }

    public void Lay(HouseParts P)
    {
        if (field.Empty) return;
        LayBed(P);
        for (var j = j0; j < j0 + Side; j += 2)
            for (var i = i0; i < i0 + Side; i += 4)
            {
                // Some stones are twice as long as others.
                bool steep = IsSteep(i, j), next = IsSteep(i + 2, j);
                if (!steep && !next && Noise.Hash(i, j, 911) < 0.4f)
                {
                    Stone(P.paving, [Knot(i, j), Knot(i + 2, j), Knot(i + 4, j), Knot(i + 4, j + 2), Knot(i + 2, j + 2), Knot(i, j + 2)], Noise.Hash(i, j, 913));
                    continue;
                }
                Lay(i, steep);
                Lay(i + 2, next);

                void Lay(int i, bool steep)
                {
                    if (steep) Steps(P.stone, i, j);
                    else Stone(P.paving, [Knot(i, j), Knot(i + 2, j), Knot(i + 2, j + 2), Knot(i, j + 2)], Noise.Hash(i, j, 913));
                }
            }
    }

    float Ground(Vector2 p) => lab.island.Terrain.MeshHeightAt(p.X, p.Y);

    /// <summary>The bed of the flagstones, and all other kinds of paving, between the middles of the squares.</summary>
    void LayBed(HouseParts P)
    {
        Span<int> ring = stackalloc int[8];
        for (var j = j0; j < j0 + Side; j++)
            for (var i = i0; i < i0 + Side; i++)
            {
                ReadOnlySpan<(int I, int J)> corners = [(i, j), (i + 1, j), (i + 1, j + 1), (i, j + 1)];
                var (n, kind, most) = (0, -1, 0f);
                foreach (var (x, z) in corners) most = MathF.Max(most, field[x, z]);
                if (most < BedEdge) continue;
                foreach (var (x, z) in corners) kind = Math.Max(kind, paths.KindNear(PathGrid.Centre(x, z)));
                kind = Math.Max(kind, 0);
                var (tile, colour) = kinds[kind];
                var picture = kind > 0 ? lab.catalog?.ground.ElementAtOrDefault(kind - 1) : null;
                var g = picture is null ? P.stone : P.Textured(picture, null);
                if (picture is not null) colour = Colours.White;
                for (var k = 0; k < 4; k++)
                {
                    var ((a, b), (c, d)) = (corners[k], corners[(k + 1) % 4]);
                    var (f, next) = (field[a, b], field[c, d]);
                    // It rises evenly from its rim, so that the line along which it leaves the earth is soft as well.
                    if (f >= BedEdge) ring[n++] = Corner(PathGrid.Centre(a, b), MathF.Min(Rim + 0.2f * (f - BedEdge), kind == 0 ? Bed : Top));
                    if (f >= BedEdge != next >= BedEdge) ring[n++] = Corner(Vector2.Lerp(PathGrid.Centre(a, b), PathGrid.Centre(c, d), (BedEdge - f) / (next - f)), Rim);
                }
                for (var k = 0; k + 2 < n; k++) g.Triangle(ring[0], ring[k + 2], ring[k + 1]);

                int Corner(Vector2 p, float above) => g.Corner(new Vector3(p.X, Ground(p) + above, p.Y), Vector3.UnitY, colour, p / tile);
            }
    }

    /// <summary>One flagstone, cut at the edge of the path.</summary>
    /// <param name="shade">From dark to light, 0 to 1.</param>
    void Stone(GeoBuilder g, ReadOnlySpan<Vector2> corners, float shade)
    {
        Span<Vector3> outline = stackalloc Vector3[48];
        var n = OnPath(corners, outline);
        if (n < 3) return;
        outline = outline[..n];
        var middle = Vector3.Zero;
        foreach (var p in outline) middle += p / n;
        var area = 0f;
        for (var k = 0; k < n; k++)
        {
            var (p, q) = (outline[k] - middle, outline[(k + 1) % n] - middle);
            area += (p.X * q.Z - p.Z * q.X) / 2;
        }
        // The bed takes crumbs, and other pavings have no stones of their own.
        if (area < 0.0016f || paths.KindNear(new Vector2(middle.X, middle.Z)) != 0) return;

        var colour = Geo.Vary(Bridges.Flag, shade, 0.1f);
        var first = g.Count;
        foreach (ref var p in outline)
        {
            p = new Vector3(Inward(p.X, middle.X), 0, Inward(p.Z, middle.Z));
            p.Y = Ground(new Vector2(p.X, p.Z)) + Top;
            g.Corner(p, Vector3.UnitY, colour, default);
        }
        // Its middle belongs to all triangles, for crooked stones may bend inwards.
        middle.Y = Ground(new Vector2(middle.X, middle.Z)) + Top;
        g.Corner(middle, Vector3.UnitY, colour, default);
        for (var k = 0; k < n; k++) g.Triangle(first + n, first + (k + 1) % n, first + k);
        first++;

        // Its sides, rounded by their normals
        foreach (var p in outline)
        {
            var outward = Maths.Normalise((p - middle) with { Y = 0 });
            g.Corner(p, Vector3.Normalize(outward + new Vector3(0, 0.6f, 0)), colour, default);
            g.Corner(p + 0.004f * outward - new Vector3(0, Top + 0.01f, 0), outward, Geo.Shade(colour, 0.8f), default);
        }
        for (var k = 0; k < n; k++)
        {
            var (a, b) = (first + n + 2 * k, first + n + 2 * ((k + 1) % n));
            g.Triangle(a, b, a + 1);
            g.Triangle(b, b + 1, a + 1);
        }

        static float Inward(float x, float middle) => middle + MathF.CopySign(MathF.Max(MathF.Abs(x - middle) - Joint, 0), x - middle);
    }

    /// <summary>Whether steps lie on a piece of two squares by two.</summary>
    bool IsSteep(int i, int j) => IsSteep(lab.island.Terrain, i, j);

    static bool IsSteep(IslandTerrain terrain, int i, int j)
    {
        const float d = 0.15f;
        var p = new Vector2(i + 1, j + 1) * PathGrid.Cell;
        var x = terrain.MeshHeightAt(p.X + d, p.Y) - terrain.MeshHeightAt(p.X - d, p.Y);
        var z = terrain.MeshHeightAt(p.X, p.Y + d) - terrain.MeshHeightAt(p.X, p.Y - d);
        return x * x + z * z > 4 * d * d * Steep * Steep;
    }

    /// <summary>The height at which one stands on a path.</summary>
    public static float Floor(IslandTerrain terrain, Vector2 p)
    {
        var ground = terrain.MeshHeightAt(p.X, p.Y);
        return IsSteep(terrain, PathGrid.At(p.X) & ~1, PathGrid.At(p.Y) & ~1) ? StepTop(Maths.Floor(ground / Riser)) : ground + Top;
    }

    static float StepTop(int step) => (step + 1) * Riser + 0.012f;

    /// <summary>Steps on a piece of slope. Each reaches from one line of equal height to the next, so that they fit any hill and any width.</summary>
    void Steps(GeoBuilder g, int i, int j)
    {
        Span<Vector3> outline = stackalloc Vector3[48], above = stackalloc Vector3[96], tread = stackalloc Vector3[192];
        var n = OnPath([new Vector2(i, j) * PathGrid.Cell, new Vector2(i + 2, j) * PathGrid.Cell, new Vector2(i + 2, j + 2) * PathGrid.Cell, new Vector2(i, j + 2) * PathGrid.Cell], outline);
        if (n < 3) return;
        outline = outline[..n];
        var (low, high) = (float.MaxValue, float.MinValue);
        foreach (ref var p in outline)
        {
            p.Y = Ground(new Vector2(p.X, p.Z));
            (low, high) = (MathF.Min(low, p.Y), MathF.Max(high, p.Y));
        }
        for (var step = Maths.Floor(low / Riser); step * Riser < high; step++)
        {
            n = Cut(outline, above, step * Riser, 1);
            n = Cut(above[..n], tread, (step + 1) * Riser, -1);
            if (n < 3) continue;
            var top = StepTop(step);
            var colour = Geo.Vary(StepStone, Noise.Hash(step, 0, 951), 0.08f);
            var first = g.Count;
            foreach (var p in tread[..n]) g.Corner(p with { Y = top }, Vector3.UnitY, colour, default);
            for (var k = 0; k + 2 < n; k++) g.Triangle(first, first + k + 2, first + k + 1);
            for (var k = 0; k < n; k++)
            {
                var (a, b) = (tread[k], tread[(k + 1) % n]);
                var outward = Maths.Normalise(new Vector3(b.Z - a.Z, 0, a.X - b.X));
                first = g.Count;
                g.Corner(a with { Y = top }, outward, colour, default);
                g.Corner(b with { Y = top }, outward, colour, default);
                g.Corner(b with { Y = b.Y - 0.05f }, outward, Geo.Shade(colour, 0.7f), default);
                g.Corner(a with { Y = a.Y - 0.05f }, outward, Geo.Shade(colour, 0.7f), default);
                g.Triangle(first, first + 1, first + 2);
                g.Triangle(first, first + 2, first + 3);
            }
        }
    }

    /// <summary>The part of an outline that lies on the path.</summary>
    int OnPath(ReadOnlySpan<Vector2> corners, Span<Vector3> part)
    {
        // Points between the corners, so that a narrow path between them is not missed
        Span<Vector3> ring = stackalloc Vector3[2 * corners.Length];
        var (whole, any) = (true, false);
        for (var k = 0; k < ring.Length; k++)
        {
            var p = (corners[k / 2] + corners[(k + 1) / 2 % corners.Length]) / 2;
            ring[k] = new Vector3(p.X, field.At(p), p.Y);
            whole &= ring[k].Y >= StoneEdge;
            any |= ring[k].Y >= StoneEdge;
        }
        if (!any) return 0;
        if (!whole) return Cut(ring, part, StoneEdge, 1);
        for (var k = 0; k < corners.Length; k++) part[k] = ring[2 * k];
        return corners.Length;
    }

    /// <summary>The part of an outline whose y lies above a level, or below it with a sign of −1.</summary>
    static int Cut(ReadOnlySpan<Vector3> ring, Span<Vector3> part, float level, int sign)
    {
        var n = 0;
        for (var k = 0; k < ring.Length; k++)
        {
            var (p, q) = (ring[k], ring[(k + 1) % ring.Length]);
            bool here = sign * (p.Y - level) >= 0, there = sign * (q.Y - level) >= 0;
            if (here) part[n++] = p;
            if (here != there) part[n++] = Vector3.Lerp(p, q, (level - p.Y) / (q.Y - p.Y));
        }
        return n;
    }

    /// <summary>A corner where stones meet, a little beside its place.</summary>
    static Vector2 Knot(int i, int j) =>
        new Vector2(i + 0.8f * (Noise.Hash(i, j, 914) - 0.5f), j + 0.8f * (Noise.Hash(i, j, 915) - 0.5f)) * PathGrid.Cell;
}
