/*
 * Box blur over a Grid.V by Grid.V field, done in place as two passes. BoxBlur sends rows through
 * BlurAlongRow into a scratch array, then columns through BlurAcrossRows back into the field. Each
 * pass first averages across the full grid, then overwrites the rectangle's vertices with averages
 * taken only inside it. That order matters, as the first step does mix in outside values.
 */
using System.Numerics;

namespace Reedhaven;

// Smoothing of fields over the height vertices
public sealed partial class World
{
    /// <summary>
    /// Averages each vertex with its neighbours up to r steps away, along the rows and then along the columns.
    /// Vertices of the rectangle see only each other, so that nothing from outside bleeds in.
    /// </summary>
    public static void BoxBlur(float[] f, int r, IntRect vr)
    {
        var t = new float[f.Length];
        for (var y = 0; y < Grid.V; y++) BlurAlongRow(f, t, y, r, vr);
        for (var y = 0; y < Grid.V; y++) BlurAcrossRows(t, f, y, r, vr);
    }

    static void BlurAlongRow(float[] from, float[] to, int y, int r, IntRect vr)
    {
        Span<float> line = stackalloc float[Grid.V + 2 * r];
        var source = from.AsSpan(y * Grid.V, Grid.V);
        var target = to.AsSpan(y * Grid.V, Grid.V);
        Average(source, target, line, r);
        // The rectangle's far edges are inclusive, hence Width + 1 vertices.
        if (y >= vr.YMin && y <= vr.YMax)
            Average(source.Slice(vr.XMin, vr.Width + 1), target.Slice(vr.XMin, vr.Width + 1), line, r);

        static void Average(ReadOnlySpan<float> source, Span<float> target, Span<float> line, int r)
        {
            // Ends are padded with the edge value, so each sum has 2r + 1 terms. With r = 1, 3 6 9
            // becomes 3 3 6 9 9 and averages to 4 6 8.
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
            // Rows beyond the limits repeat the edge row: for y = 0, r = 2 and low = 0, rows 0 0 0
            // 1 2 are summed.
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
        // Finishes what doesn't fill a whole vector, which is everything when the span is shorter
        // than one.
        for (; i < sum.Length; i++) sum[i] += more[i];
    }

    static void Divide(Span<float> values, float by)
    {
        var i = 0;
        for (; i <= values.Length - Vector<float>.Count; i += Vector<float>.Count)
            (new Vector<float>(values[i..]) / new Vector<float>(by)).CopyTo(values[i..]);
        for (; i < values.Length; i++) values[i] /= by;
    }
}
