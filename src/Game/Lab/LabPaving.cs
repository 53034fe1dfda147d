namespace Reedhaven;

/// <summary>
/// Lays one tile of the paths: flagstones in a bed of gravel, steps where it is steep. The squares only say where a path is.
/// Its edge is a line through their softened field, to which stones are cut, so that slanting paths have no teeth.
/// </summary>
public sealed class LabPaving
{
    const int Side = LabPaths.TileSide, Margin = LabPaths.Margin, Width = Side + 2 * Margin;

    /// <summary>Where the softened field says that stones end, and the bed around them.</summary>
    const float StoneEdge = 0.42f, BedEdge = 0.24f;

    /// <summary>Heights above the ground.</summary>
    const float Bed = 0.008f, Top = 0.017f;

    /// <summary>Half of a joint.</summary>
    const float Joint = 0.005f;

    static readonly Color Gravel = Geo.Hex("#8d8778");

    readonly BuildLab lab;
    readonly PathGrid grid;

    /// <summary>The square at which the window of this tile begins, and how much of a path is around the middle of each.</summary>
    readonly int i0, j0;
    readonly float[] field = new float[Width * Width];

    public LabPaving(BuildLab lab, PathGrid grid, int i, int j)
    {
        (this.lab, this.grid, i0, j0) = (lab, grid, i - Margin, j - Margin);
        // Each square counts for itself and for its neighbours, by 1 2 1 in both directions.
        foreach (var (x, z) in grid.Paved(i0 - 1, j0 - 1, i0 + Width + 1, j0 + Width + 1))
        {
            if (!Shown(x, z)) continue;
            for (var b = Math.Max(z - 1 - j0, 0); b <= Math.Min(z + 1 - j0, Width - 1); b++)
                for (var a = Math.Max(x - 1 - i0, 0); a <= Math.Min(x + 1 - i0, Width - 1); a++)
                    field[a + Width * b] += (2 - Math.Abs(a + i0 - x)) * (2 - Math.Abs(b + j0 - z)) / 16f;
        }
    }

    bool Shown(int i, int j) => !lab.houses.Cover(PathGrid.Centre(i, j), -0.08f);

    public void Lay(HouseParts P)
    {
        LayBed(P.stone);
        for (var b = 0; b < Side; b += 2)
            for (var a = 0; a < Side; a += 4)
            {
                // Some stones are twice as long as others.
                var (x, z) = (i0 + Margin + a, j0 + Margin + b);
                if (Noise.Hash(x, z, 911) < 0.4f) Stone(P.paving, x, z, 4);
                else
                {
                    Stone(P.paving, x, z, 2);
                    Stone(P.paving, x + 2, z, 2);
                }
            }
    }

    /// <summary>The softened field at a point.</summary>
    float Field(Vector2 p)
    {
        float x = p.X / PathGrid.Cell - 0.5f - i0, z = p.Y / PathGrid.Cell - 0.5f - j0;
        var (a, b) = (Math.Clamp((int)x, 0, Width - 2), Math.Clamp((int)z, 0, Width - 2));
        var k = a + Width * b;
        return Noise.Blend(field[k], field[k + 1], field[k + Width], field[k + Width + 1], x - a, z - b);
    }

    float Ground(Vector2 p) => lab.island.Terrain.MeshHeightAt(p.X, p.Y);

    /// <summary>The bed between the middles of the squares. Its rim lies in the earth.</summary>
    void LayBed(GeoBuilder g)
    {
        Span<int> ring = stackalloc int[8];
        for (var b = Margin; b < Margin + Side; b++)
            for (var a = Margin; a < Margin + Side; a++)
            {
                ReadOnlySpan<int> corners = [a + Width * b, a + 1 + Width * b, a + 1 + Width * (b + 1), a + Width * (b + 1)];
                var n = 0;
                for (var k = 0; k < 4; k++)
                {
                    int from = corners[k], to = corners[(k + 1) % 4];
                    var (f, next) = (field[from], field[to]);
                    if (f >= BedEdge) ring[n++] = Corner(At(from), Bed);
                    if (f >= BedEdge != next >= BedEdge) ring[n++] = Corner(Vector2.Lerp(At(from), At(to), (BedEdge - f) / (next - f)), -0.012f);
                }
                for (var k = 0; k + 2 < n; k++) g.Triangle(ring[0], ring[k + 2], ring[k + 1]);
            }

        Vector2 At(int k) => PathGrid.Centre(i0 + k % Width, j0 + k / Width);
        int Corner(Vector2 p, float above) => g.Corner(new Vector3(p.X, Ground(p) + above, p.Y), Vector3.UnitY, Gravel, default);
    }

    /// <summary>One flagstone between four points of a crooked net, cut at the edge of the path.</summary>
    void Stone(GeoBuilder g, int i, int j, int wide)
    {
        // Around the stone, with points between its corners so that narrow paths are not missed
        Span<Vector2> corners = wide == 2
            ? [Knot(i, j), Knot(i + 2, j), Knot(i + 2, j + 2), Knot(i, j + 2)]
            : [Knot(i, j), Knot(i + 2, j), Knot(i + 4, j), Knot(i + 4, j + 2), Knot(i + 2, j + 2), Knot(i, j + 2)];
        Span<Vector2> ring = stackalloc Vector2[32];
        var (n, whole, any) = (0, true, false);
        for (var k = 0; k < 2 * corners.Length; k++)
        {
            var p = (corners[k / 2] + corners[(k + 1) / 2 % corners.Length]) / 2;
            var inside = Field(p) >= StoneEdge;
            whole &= inside;
            any |= inside;
            ring[n++] = p;
        }
        if (!any) return;
        Span<Vector2> cut = stackalloc Vector2[64];
        if (whole)
        {
            corners.CopyTo(cut);
            n = corners.Length;
        }
        else n = Cut(ring[..n], cut);
        if (n < 3) return;
        cut = cut[..n];

        var middle = Vector2.Zero;
        foreach (var p in cut) middle += p / n;
        var area = 0f;
        for (var k = 0; k < n; k++)
        {
            var (p, q) = (cut[k] - middle, cut[(k + 1) % n] - middle);
            area += (p.X * q.Y - p.Y * q.X) / 2;
        }
        if (area < 0.0016f) return;
        foreach (ref var p in cut) p = middle + Vector2.CopySign(Vector2.Max(Vector2.Abs(p - middle) - new Vector2(Joint), Vector2.Zero), p - middle);

        var colour = Geo.Vary(Bridges.Flag, Noise.Hash(i, j, 913), 0.09f);
        var first = g.Count;
        foreach (var p in cut) g.Corner(new Vector3(p.X, Ground(p) + Top, p.Y), Vector3.UnitY, colour, default);
        for (var k = 0; k + 2 < n; k++) g.Triangle(first, first + k + 2, first + k + 1);
        // Its sides, rounded by their normals
        foreach (var p in cut)
        {
            var outward = Maths.Normalise(p - middle);
            g.Corner(new Vector3(p.X, Ground(p) + Top, p.Y), Vector3.Normalize(new Vector3(outward.X, 0.6f, outward.Y)), colour, default);
            g.Corner(new Vector3(p.X + 0.004f * outward.X, Ground(p) - 0.01f, p.Y + 0.004f * outward.Y), new Vector3(outward.X, 0, outward.Y), 0.8f * colour, default);
        }
        for (var k = 0; k < n; k++)
        {
            var (a, b) = (first + n + 2 * k, first + n + 2 * ((k + 1) % n));
            g.Triangle(a, b, a + 1);
            g.Triangle(b, b + 1, a + 1);
        }
    }

    /// <summary>The part of an outline that lies on the path.</summary>
    int Cut(ReadOnlySpan<Vector2> ring, Span<Vector2> cut)
    {
        var n = 0;
        for (var k = 0; k < ring.Length; k++)
        {
            var (p, q) = (ring[k], ring[(k + 1) % ring.Length]);
            var (f, next) = (Field(p), Field(q));
            if (f >= StoneEdge) cut[n++] = p;
            if (f >= StoneEdge != next >= StoneEdge) cut[n++] = Vector2.Lerp(p, q, (StoneEdge - f) / (next - f));
        }
        return n;
    }

    /// <summary>A corner where stones meet, a little beside its place.</summary>
    static Vector2 Knot(int i, int j) =>
        new Vector2(i + 0.8f * (Noise.Hash(i, j, 914) - 0.5f), j + 0.8f * (Noise.Hash(i, j, 915) - 0.5f)) * PathGrid.Cell;
}
