using System.Numerics;
using System.Runtime.CompilerServices;

namespace Reedhaven;

// The height field
public sealed partial class World
{
    /// <summary>The painted height at a point of the world, level with the nearest border outside the map.</summary>
    public float HeightAt(float x, float z)
    {
        Grid.Vertex(x, out var i, out var fx);
        Grid.Vertex(z, out var j, out var fz);
        var v = i + Grid.V * j;
        return Noise.Blend(height[v], height[v + 1], height[v + Grid.V], height[v + Grid.V + 1], fx, fz);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float CentreHeight(int i, int j) => height[(Grid.Sub * j + 2) * Grid.V + Grid.Sub * i + 2];

    /// <summary>Shapes the whole ground anew from the painted land and water.</summary>
    public void BakeHeights()
    {
        var open = new float[Cells];
        ComputeOpenness(open);
        var land = LandMask();
        var rect = VertexRect;
        BoxBlur(land, 2, rect);
        BoxBlur(land, 2, rect);
        Parallel.For(0, Grid.V, row => BakeRow(row, land, open));
        SinkOutside();
        Changed();
    }

    /// <summary>The area in vertices. Its maximum edges hold vertices too.</summary>
    IntRect VertexRect =>
        new(area.XMin * Grid.Sub, area.YMin * Grid.Sub, area.Width * Grid.Sub, area.Height * Grid.Sub);

    float[] LandMask()
    {
        var mask = new float[Grid.V * Grid.V];
        Parallel.For(0, Grid.V, row =>
        {
            var v = row / 4f - 0.5f;
            var j = Maths.Floor(v);
            for (var column = 0; column < Grid.V; column++)
            {
                var u = column / 4f - 0.5f;
                var i = Maths.Floor(u);
                mask[column + Grid.V * row] =
                    Blend(Land(i, j), Land(i + 1, j), Land(i, j + 1), Land(i + 1, j + 1), u - i, v - j);
            }
        });
        return mask;

        float Land(int i, int j) => (float)G(i, j);
    }

    void BakeRow(int row, float[] land, float[] open)
    {
        var v = row / 4f;
        for (var column = 0; column < Grid.V; column++)
        {
            var u = column / 4f;
            var at = column + Grid.V * row;

            // Coasts that face open water are wider and softer
            var coast = Noise.Value2((u - 48) * 0.9f + 3.1f, (v - 48) * 0.9f - 1.7f, 1);
            var e = Noise.Smooth(Maths.Clamp01((OpenAt(open, u, v, area) - 0.25f) / (0.6f - 0.25f)));
            var low = 0.3f - 0.22f * e;
            var high = 0.7f + 0.25f * e;
            var h = Noise.Smooth(Maths.Clamp01((land[at] + (coast - 0.5f) * 0.4f - low) / (high - low)));
            var profile = e == 0 ? h : (1 - 0.35f * e) * h + 0.35f * e * (h * h) * (3 - 2 * h);

            // The bed is uneven, land is flat
            var bed = Noise.Value2((u - 48) * 0.4f, (v - 48) * 0.4f, 5);
            height[at] = profile * 1.1f + Grid.Bed + (1 - h) * (bed - 0.5f) * 0.2f;
        }
    }

    /// <summary>The share of water within four cells of each cell: 0 far inland, 1 on open water.</summary>
    public void ComputeOpenness(float[] open)
    {
        // Half widths of a disc of radius 4 by row
        ReadOnlySpan<int> half = [0, 2, 3, 3, 4, 3, 3, 2, 0];
        const int Side = Grid.N + 8;

        // Water cells before each column of a row, with a rim of four cells all around
        Span<byte> before = stackalloc byte[Side * (Side + 1)];
        for (var j = 0; j < Side; j++)
            for (var i = 0; i < Side; i++)
            {
                var at = j * (Side + 1) + i;
                before[at + 1] = (byte)(before[at] + (G(i - 4, j - 4) == Ground.Water ? 1 : 0));
            }

        for (var j = 0; j < Grid.N; j++)
            for (var i = 0; i < Grid.N; i++)
            {
                var water = 0;
                for (var d = 0; d < half.Length; d++)
                {
                    var row = (j + d) * (Side + 1) + i + 4;
                    water += before[row + half[d] + 1] - before[row - half[d]];
                }
                open[i + Grid.N * j] = water / 49f;
            }
    }

    /// <summary>The openness between cell centres; a cell's centre lies at its index plus one half.</summary>
    public static float OpenAt(float[] open, float u, float v) => OpenAt(open, u, v, Grid.Area);

    static float OpenAt(float[] open, float u, float v, IntRect area)
    {
        u = Maths.Clamp(u - 0.5f, area.XMin, area.XMax - 1.001f);
        v = Maths.Clamp(v - 0.5f, area.YMin, area.YMax - 1.001f);
        var (i, j) = ((int)u, (int)v);
        var right = Math.Min(i + 1, area.XMax - 1);
        var (row, next) = (Grid.N * j, Grid.N * Math.Min(j + 1, area.YMax - 1));
        return Blend(open[i + row], open[right + row], open[i + next], open[right + next], u - i, v - j);
    }

    /// <summary>A function of cells read between their centres. It may be asked for cells beyond the map.</summary>
    public static float Bilinear(float u, float v, Func<int, int, float> at)
    {
        u -= 0.5f;
        v -= 0.5f;
        var (i, j) = (Maths.Floor(u), Maths.Floor(v));
        return Blend(at(i, j), at(i + 1, j), at(i, j + 1), at(i + 1, j + 1), u - i, v - j);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Blend(float a, float b, float c, float d, float fu, float fv) =>
        a + fu * (b - a) + fv * (c - a) + fv * fu * (a - b - c + d);

    /// <summary>
    /// Averages each vertex with its neighbours up to r steps away, along the rows and then along the columns.
    /// Vertices of the rectangle see only each other, so that nothing from outside bleeds in.
    /// </summary>
    public static void BoxBlur(float[] f, int r, IntRect vr)
    {
        var t = new float[f.Length];
        Parallel.For(0, Grid.V, y => BlurAlongRow(f, t, y, r, vr));
        Parallel.For(0, Grid.V, y => BlurAcrossRows(t, f, y, r, vr));
    }

    static void BlurAlongRow(float[] from, float[] to, int y, int r, IntRect vr)
    {
        Span<float> line = stackalloc float[Grid.V + 2 * r];
        var source = from.AsSpan(y * Grid.V, Grid.V);
        var target = to.AsSpan(y * Grid.V, Grid.V);
        Average(source, target, line, r);
        if (y >= vr.YMin && y <= vr.YMax)
            Average(source.Slice(vr.XMin, vr.Width + 1), target.Slice(vr.XMin, vr.Width + 1), line, r);

        static void Average(ReadOnlySpan<float> source, Span<float> target, Span<float> line, int r)
        {
            line[..r].Fill(source[0]);
            source.CopyTo(line[r..]);
            line.Slice(r + source.Length, r).Fill(source[^1]);
            line[..target.Length].CopyTo(target);
            for (var o = 1; o <= 2 * r; o++) Add(target, line.Slice(o, target.Length));
            Divide(target, 2 * r + 1);
        }
    }

    static void BlurAcrossRows(float[] from, float[] to, int y, int r, IntRect vr)
    {
        Average(from, to, y, r, 0, Grid.V, 0, Grid.V - 1);
        if (y >= vr.YMin && y <= vr.YMax) Average(from, to, y, r, vr.XMin, vr.Width + 1, vr.YMin, vr.YMax);

        static void Average(float[] from, float[] to, int y, int r, int x, int width, int low, int high)
        {
            var target = to.AsSpan(x + Grid.V * y, width);
            from.AsSpan(x + Grid.V * Maths.Clamp(y - r, low, high), width).CopyTo(target);
            for (var o = 1 - r; o <= r; o++) Add(target, from.AsSpan(x + Grid.V * Maths.Clamp(y + o, low, high), width));
            Divide(target, 2 * r + 1);
        }
    }

    static void Add(Span<float> sum, ReadOnlySpan<float> more)
    {
        var i = 0;
        for (; i <= sum.Length - Vector<float>.Count; i += Vector<float>.Count)
            (new Vector<float>(sum[i..]) + new Vector<float>(more[i..])).CopyTo(sum[i..]);
        for (; i < sum.Length; i++) sum[i] += more[i];
    }

    static void Divide(Span<float> values, float by)
    {
        var i = 0;
        for (; i <= values.Length - Vector<float>.Count; i += Vector<float>.Count)
            (new Vector<float>(values[i..]) / new Vector<float>(by)).CopyTo(values[i..]);
        for (; i < values.Length; i++) values[i] /= by;
    }

    /// <summary>Gives all ground beyond the area the height of the edge; in the wasteland it lies just below the land.</summary>
    public void SinkOutside()
    {
        var rect = VertexRect;
        for (var z = 0; z < Grid.V; z++)
        {
            var edge = Maths.Clamp(z, rect.YMin, rect.YMax);
            for (var x = 0; x < Grid.V; x++)
            {
                var nearest = Maths.Clamp(x, rect.XMin, rect.XMax);
                if (nearest == x && edge == z) continue;
                height[x + Grid.V * z] = desert ? 0.34f : height[nearest + Grid.V * edge];
            }
        }
    }
}
