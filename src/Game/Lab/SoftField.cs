namespace Reedhaven;

/// <summary>
/// How much path is around each point of a tile, from 0 to 1, softened so that the line along which it passes one value has no
/// teeth where a path slants.
/// </summary>
public sealed class SoftField(int i0, int j0, int width)
{
    /// <summary>One value for the middle of each square.</summary>
    readonly float[] values = new float[width * width];

    public bool Empty { get; private set; } = true;

    static ReadOnlySpan<float> Weights => [1 / 16f, 4 / 16f, 6 / 16f, 4 / 16f, 1 / 16f];

    /// <summary>Each square counts for itself and for those around it.</summary>
    public void Add(int i, int j)
    {
        for (var b = Math.Max(j - 2 - j0, 0); b <= Math.Min(j + 2 - j0, width - 1); b++)
            for (var a = Math.Max(i - 2 - i0, 0); a <= Math.Min(i + 2 - i0, width - 1); a++)
            {
                values[a + width * b] += Weights[a + i0 - i + 2] * Weights[b + j0 - j + 2];
                Empty = false;
            }
    }

    public float this[int i, int j] => values[i - i0 + width * (j - j0)];

    public float At(Vector2 p)
    {
        float x = p.X / PathGrid.Cell - 0.5f - i0, z = p.Y / PathGrid.Cell - 0.5f - j0;
        if (x < 0 || z < 0 || x >= width - 1 || z >= width - 1) return 0;
        var (a, b) = ((int)x, (int)z);
        var k = a + width * b;
        return Noise.Blend(values[k], values[k + 1], values[k + width], values[k + width + 1], x - a, z - b);
    }
}
