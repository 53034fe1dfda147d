namespace Reedhaven;

// Where the land breaks off into the water it ends in a low face of broken rock, with small beaches between.
public static partial class Rocks
{
    /// <summary>From the bed over the rim to the land behind it: how far out each row of a face stands, and how high, 1 being the land.</summary>
    static readonly (float Out, float Up)[]
        cliff = [(0.36f, -0.60f), (0.30f, -0.05f), (0.25f, 0.35f), (0.22f, 0.40f), (0.17f, 0.94f), (-0.03f, 1.06f), (-0.34f, 0.90f)],
        beach = [(1.00f, -2.40f), (0.66f, -0.40f), (0.48f, 0.04f), (0.33f, 0.42f), (0.17f, 0.92f), (-0.04f, 1.06f), (-0.28f, 0.90f)];

    /// <summary>The weathering that tells the shader of stones that this one is cracked.</summary>
    const float Cleft = 0.35f;

    static readonly Color Sand = Geo.Hex("#d8c79a"), WetSand = Geo.Hex("#ab9d70"), Turf = Geo.Hex("#6f8f45");

    /// <summary>How rocky a coast is: blocks follow shelves, and shelves beaches.</summary>
    static float Rough(float x, float z) => Noise.Value2(0.34f * x, 0.34f * z, 224);

    /// <param name="bridged">Where a bridge lands or passes nothing may lie.</param>
    public static void BuildBluffs(World w, IslandTerrain t, byte[] emb, GeoBuilder g, Func<Vector3, bool> bridged)
    {
        var breaks = new bool[Grid.N * Grid.N];
        var area = Grid.Area;
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
                breaks[i + Grid.N * j] = Breaks(w, emb, i, j) && !bridged(new Vector3(Grid.CellX(i), 0, Grid.CellZ(j)));
        var mouths = Streams.Paths(w).ConvertAll(path => path[^1]);
        new Contour(t, 0.02f, (x, z) => breaks[x / Grid.Sub + Grid.N * (z / Grid.Sub)]).Chains((line, first) => Bluff(g, t, Contour.Fine(Contour.Smooth(line, 1)), mouths, first));
    }

    static void Bluff(GeoBuilder g, IslandTerrain t, Vector2[] line, List<Vector3> mouths, int seed)
    {
        Span<Vector3> last = stackalloc Vector3[cliff.Length], now = stackalloc Vector3[cliff.Length];
        bool stood = false;
        int block = 0, until = 0;
        for (var j = 0; j < line.Length; j++)
        {
            var p = line[j];
            var way = Contour.Way(line, j);
            var m = new Vector2(-way.Y, way.X);
            if (At(0.3f) > At(-0.3f)) m = -m;
            float low = At(0.3f), high = MathF.Min(MathF.Max(At(-0.25f), At(-0.42f)), 0.6f);
            var stands = Maths.SmoothStep(0.70f, 0.85f, high - low) * Contour.Whole(line, j);
            var rough = Rough(p.X, p.Y);
            float rock = Maths.SmoothStep(0.42f, 0.48f, rough), cove = Maths.Clamp(6 * (0.5f - rough), 0.4f, 1);
            // Where a stream leaps into the sea it has worn the rock away.
            var mouth = 0f;
            foreach (var at in mouths) mouth = MathF.Max(mouth, Maths.SmoothStep(0.40f, 0.25f, Vector2.Distance(p, new Vector2(at.X, at.Z))));
            rock = MathF.Max(rock, MathF.Min(1, 2 * mouth));

            if (j >= until) (block, until) = (block + 1, j + 2 + (int)(4 * Noise.Hash(block, seed, 233)));
            var tall = 0.85f + 0.5f * MathF.Pow(Noise.Hash(block, seed, 229), 2);
            var bulge = 0.22f * (Noise.Value2(0.9f * p.X, 0.9f * p.Y, 227) - 0.5f);
            for (var k = 0; k < cliff.Length; k++)
            {
                var own = Noise.Hash(block + seed, k / 2, 228) - 0.5f;
                var stone = new Vector2(cliff[k].Out + 0.16f * own, cliff[k].Up * high * tall);
                var sand = new Vector2(beach[k].Out * cove, beach[k].Up * high);
                var at = Vector2.Lerp(sand, stone, rock);
                var away = (at.X + bulge + 0.09f * rock * (Noise.Hash(j, k + seed, 234) - 0.5f)) * (1 - 0.75f * mouth);
                // The last row ends in the ground, wherever that is.
                if (k == cliff.Length - 1) at.Y = MathF.Max(at.Y, At(away) - 0.03f);
                else if (k > 1) at.Y = MathF.Max(at.Y, MathF.Min(At(away), high) + 0.015f + 0.035f * (1 - rock));
                now[k] = new Vector3(p.X + away * m.X, at.Y - 0.4f * mouth - 0.5f * (1 - stands), p.Y + away * m.Y);
            }
            if (j > 0 && (stands > 0 || stood))
                for (var k = 0; k < cliff.Length - 1; k++) Facet(g, last[k], now[k], now[k + 1], last[k + 1], m, rock, 0.7f * Noise.Hash(block + seed, k / 2, 230) + 0.3f * Noise.Hash(j, k, 230), k == cliff.Length - 2);
            if (stands > 0.8f && Noise.Hash(j, seed, 231) < 0.3f * rock)
            {
                var r = new Noise.Rng(Noise.Hash(j, seed, 232) + 0.0001f);
                Fields.Tuft(g, now[^2], new Vector3(m.X, 0.6f, m.Y), 0.08f + 0.06f * r.Next(), 7, Fields.Blade, ref r);
            }
            now.CopyTo(last);
            stood = stands > 0;

            float At(float away) => t.HeightAt(p.X + away * m.X, p.Y + away * m.Y);
        }
    }

    /// <summary>One broken face of rock, painted as loose rocks are, or a piece of smooth sand.</summary>
    static void Facet(GeoBuilder g, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 outward, float rock, float shade, bool inland)
    {
        var n = Maths.Normalise(Vector3.Cross(c - a, d - b));
        if (Vector3.Dot(n, new Vector3(outward.X, 0.8f, outward.Y)) < 0)
        {
            (a, b, c, d) = (b, a, d, c);
            n = -n;
        }
        n = Maths.Normalise(Vector3.Lerp(new Vector3(0.3f * outward.X, 1, 0.3f * outward.Y), n, rock));
        var light = Geo.Vary(Geo.Mix(Grey, Ochre, 0.35f * shade), shade, 0.2f);
        var first = g.Count;
        g.Quad(a, b, c, d, n, light, default, default, default, default);
        var col = g.col.From(first);
        var pos = g.pos.From(first);
        for (var i = 0; i < col.Length; i++)
        {
            var sand = Geo.Mix(WetSand, Sand, (pos[i].Y - 0.01f) / 0.10f);
            var stone = Weathered(light, light * 0.7f, pos[i], n.Y, 0.4f);
            // Behind the rim the meadow begins.
            if (inland) stone = Geo.Mix(stone, Turf, 0.9f);
            col[i] = Geo.Mix(sand, stone, rock).WithAlpha(rock > 0.5f && !inland ? Cleft : Fields.Earth);
        }
    }
}
