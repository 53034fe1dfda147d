namespace Reedhaven;

/// <summary>Snow that grows and shrinks with the weather.</summary>
public static class SnowlandPowder
{
    /// <summary>The codes by which the shader knows snow on roofs and a drift on a road, see place.glsl.</summary>
    const float Roof = -94, Drift = -95;

    // Along the drift: where its rows lie, how wide and how high each is. Across it: where its columns lie and how high.
    static readonly float[] span = [-0.5f, -0.39f, -0.19f, 0.08f, 0.29f, 0.45f, 0.5f];
    static readonly float[] wide = [0.012f, 0.34f, 0.87f, 1, 0.78f, 0.36f, 0.016f];
    static readonly float[] crest = [0.015f, 0.48f, 0.88f, 1, 0.69f, 0.28f, 0.012f];
    static readonly float[] cross = [0, 0.13f, 0.31f, 0.63f, 1];
    static readonly float[] rise = [0.02f, 0.82f, 1, 0.42f, 0.016f];

    /// <summary>A small drift along one edge of a paving stone. Without snow it lies just below the stone's face.</summary>
    /// <param name="top">The middle of the stone's face, which slopes so much along x and z.</param>
    /// <param name="ex">With ez, towards which edge it lies.</param>
    public static void RoadEdge(GeoBuilder g, Vector3 top, float width, float length, float seed, float ex, float ez, Color stone, Vector2 slope)
    {
        if (ex != 0 && ez != 0) (ex, ez) = seed > 0.8f ? (0f, ez) : (ex, 0f);
        Vector3 towards = new(ex, 0, ez), side = new(ez, 0, -ex);
        var (along, across) = ex == 0 ? (length, width) : (width, length);
        var k = 1.8f + 0.9f * Maths.Clamp01(seed);
        var first = g.Count;
        for (var i = 0; i < span.Length; i++)
        {
            var m = seed > 0.78f ? span.Length - 1 - i : i;
            for (var c = 0; c < cross.Length; c++)
            {
                var high = crest[m] * rise[c];
                var reach = along * (0.467f - 0.023f * MathF.Sin(5 * seed + 1.61f * i)) - along * (0.3f + 0.24f * seed) * wide[m] * cross[c];
                var lateral = across * ((0.77f + 0.15f * seed) * span[i] + 0.04f * wide[m] * (cross[c] - 0.4f));
                var offset = reach * towards + lateral * side;
                var p = top + offset + new Vector3(0, 0.009f * (high - 1) - 0.0013f + slope.X * offset.X + slope.Y * offset.Z, 0);
                g.Corner(p, Vector3.Zero, Geo.Mix(stone, TibetanHouses.SnowCap, 0.52f + 0.48f * high), default, new Vector2(k * 0.009f * high, Drift), new Vector3(k, slope.X, slope.Y));
            }
        }
        g.Net(first, cross.Length, Vector3.Normalize(new Vector3(-slope.X, 1, -slope.Y)));
    }

    /// <summary>Lets the snow on a roof, all vertices since a mark, sink to its bed when it thaws.</summary>
    public static void Sheltered(GeoBuilder g, int begin, float bed)
    {
        for (var v = begin; v < g.Count; v++) (g.aux[v], g.bb[v]) = (new Vector2(1.25f * MathF.Max(g.pos[v].Y - bed, 0), Roof), new Vector3(1.25f, 0, 0));
    }
}
