using System.Text;

namespace Reedhaven.Engine;

/// <summary>Finds places in a line of any length without measuring all of it again after each change.</summary>
sealed class LongLine
{
    const int Stride = 1024;

    readonly List<(int Index, double X)> marks = [(0, 0)];
    string text = "";
    Glyphs? glyphs;

    /// <summary>Takes over a text that is the same as before up to a place.</summary>
    public void Set(string newText, int changedFrom, Glyphs newGlyphs)
    {
        if (ReferenceEquals(text, newText) && glyphs == newGlyphs) return;
        if (glyphs != newGlyphs) changedFrom = 0;
        // The character before the change may have been half of one.
        while (marks.Count > 1 && marks[^1].Index >= changedFrom) marks.RemoveAt(marks.Count - 1);
        (text, glyphs) = (newText, newGlyphs);
    }

    /// <summary>Distance from the start of the line to a place in the text, in pixels.</summary>
    public double At(int index)
    {
        var m = marks.Count - 1;
        while (m > 0 && marks[m].Index > index) m--;
        var (i, x) = marks[m];
        while (i < index)
        {
            Step(ref i, ref x);
            if (i - marks[^1].Index >= Stride) marks.Add((i, x));
        }
        return x;
    }

    /// <summary>The place in the text nearest to a distance; with <paramref name="whole"/> the start of the character there.</summary>
    public int Find(double distance, bool whole = false)
    {
        int low = 0, high = marks.Count - 1;
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            if (marks[middle].X <= distance) low = middle; else high = middle - 1;
        }
        var (i, x) = marks[low];
        while (i < text.Length)
        {
            var (before, from) = (i, x);
            Step(ref i, ref x);
            if (i - marks[^1].Index >= Stride) marks.Add((i, x));
            if (x > distance) return whole || distance < (from + x) / 2 ? before : i;
        }
        return text.Length;
    }

    void Step(ref int i, ref double x)
    {
        Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var length);
        var glyph = glyphs![rune.Value];
        if (glyph.Square) x = Math.Ceiling(x - 0.01);
        x += glyph.Advance;
        i += length;
    }
}
