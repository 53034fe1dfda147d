using System.Numerics;

namespace Reedhaven;

// The ground that painted land and water give
public sealed partial class World
{
    /// <summary>The vertices of a row, rounded up to whole vectors.</summary>
    const int PaddedRow = Grid.V + 15 & ~15;

    /// <summary>Shapes the whole ground anew from the painted land and water.</summary>
    public void BakeHeights()
    {
        var open = new float[Cells];
        ComputeOpenness(open);
        var land = new float[Grid.V * Grid.V];
        for (var row = 0; row < Grid.V; row++) MaskRow(row, land);
        BoxBlur(land, 2, VertexRect);
        BoxBlur(land, 2, VertexRect);
        Parallel.For(0, Grid.V, row => BakeRow(row, land, open));
        SinkOutside();
        Changed();
    }

    /// <summary>Land as 1 and water as 0, blended between the centres of the cells.</summary>
    void MaskRow(int row, float[] mask)
    {
        var v = row / 4f - 0.5f;
        var j = Maths.Floor(v);
        Span<float> near = stackalloc float[Grid.N + 2], far = stackalloc float[Grid.N + 2];
        for (var i = 0; i < near.Length; i++)
        {
            near[i] = (float)G(i - 1, j);
            far[i] = (float)G(i - 1, j + 1);
        }
        for (var column = 0; column < Grid.V; column++)
        {
            var u = column / 4f + 0.5f;
            var i = (int)u;
            mask[column + Grid.V * row] = Blend(near[i], near[i + 1], far[i], far[i + 1], u - i, v - j);
        }
    }

    void BakeRow(int row, float[] land, float[] open)
    {
        Span<float> xs = stackalloc float[PaddedRow], coast = stackalloc float[PaddedRow];
        Span<float> bed = stackalloc float[PaddedRow], sea = stackalloc float[PaddedRow], heights = stackalloc float[PaddedRow];
        var v = row / 4f;
        for (var column = 0; column < Grid.V; column++) xs[column] = (column / 4f - 48) * 0.9f + 3.1f;
        Noise.Row(xs[..Grid.V], (v - 48) * 0.9f - 1.7f, 1, coast);
        for (var column = 0; column < Grid.V; column++) xs[column] = (column / 4f - 48) * 0.4f;
        Noise.Row(xs[..Grid.V], (v - 48) * 0.4f, 5, bed);
        var openness = new OpenRow(open, v, area);
        for (var column = 0; column < Grid.V; column++) sea[column] = openness.At(column / 4f);
        land.AsSpan(Grid.V * row, Grid.V).CopyTo(heights);

        for (var at = 0; at < PaddedRow; at += Vector<float>.Count)
            Bake(new(heights[at..]), new(sea[at..]), new(coast[at..]), new(bed[at..])).CopyTo(heights[at..]);
        heights[..Grid.V].CopyTo(height.AsSpan(Grid.V * row));
    }

    /// <summary>Heights from the share of land, the openness of the water, and two noises.</summary>
    static Vector<float> Bake(Vector<float> land, Vector<float> sea, Vector<float> coast, Vector<float> bed)
    {
        // Coasts that face open water are wider and softer
        var e = Smooth(Clamp01((sea - V(0.25f)) / V(0.6f - 0.25f)));
        var low = V(0.3f) - V(0.22f) * e;
        var high = V(0.7f) + V(0.25f) * e;
        var h = Smooth(Clamp01((land + (coast - V(0.5f)) * V(0.4f) - low) / (high - low)));
        var steep = V(0.35f) * e;
        var profile = (V(1) - steep) * h + steep * (h * h) * (V(3) - V(2) * h);

        // The bed is uneven, land is flat
        return profile * V(1.1f) + V(Grid.Bed) + (V(1) - h) * (bed - V(0.5f)) * V(0.2f);

        static Vector<float> V(float value) => new(value);
        static Vector<float> Clamp01(Vector<float> v) => Vector.Min(Vector.Max(v, Vector<float>.Zero), Vector<float>.One);
        static Vector<float> Smooth(Vector<float> t) => t * t * (V(3) - V(2) * t);
    }
}
