using System.Runtime.CompilerServices;

namespace Reedhaven;

// The height field
public sealed partial class World
{
    /// <summary>The painted height at a point of the world, level with the nearest border outside the map.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float HeightAt(float x, float z)
    {
        Grid.Vertex(x, out var i, out var fx);
        Grid.Vertex(z, out var j, out var fz);
        var v = i + Grid.V * j;
        return Noise.Blend(height[v], height[v + 1], height[v + Grid.V], height[v + Grid.V + 1], fx, fz);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float CentreHeight(int i, int j) => height[(Grid.Sub * j + 2) * Grid.V + Grid.Sub * i + 2];

    /// <summary>The area in vertices. Its maximum edges hold vertices too.</summary>
    IntRect VertexRect =>
        new(area.XMin * Grid.Sub, area.YMin * Grid.Sub, area.Width * Grid.Sub, area.Height * Grid.Sub);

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
    public static float OpenAt(float[] open, IntRect area, float u, float v) => new OpenRow(open, v, area).At(u);

    /// <summary>The openness along a line of equal v.</summary>
    readonly ref struct OpenRow
    {
        readonly ReadOnlySpan<float> near, far;
        readonly float between, min, max;
        readonly int last;

        public OpenRow(float[] open, float v, IntRect area)
        {
            v = Maths.Clamp(v - 0.5f, area.YMin, area.YMax - 1.001f);
            var j = (int)v;
            near = open.AsSpan(Grid.N * j, Grid.N);
            far = open.AsSpan(Grid.N * Math.Min(j + 1, area.YMax - 1), Grid.N);
            between = v - j;
            (min, max, last) = (area.XMin, area.XMax - 1.001f, area.XMax - 1);
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public float At(float u)
        {
            u = Maths.Clamp(u - 0.5f, min, max);
            var i = (int)u;
            var right = Math.Min(i + 1, last);
            return Blend(near[i], near[right], far[i], far[right], u - i, between);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Blend(float a, float b, float c, float d, float fu, float fv) =>
        a + fu * (b - a) + fv * (c - a) + fv * fu * (a - b - c + d);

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
