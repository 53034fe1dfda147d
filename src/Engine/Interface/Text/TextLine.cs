using System.Text;

namespace Reedhaven.Engine;

/// <summary>A stretch of a text that stands on one line, and its width in pixels.</summary>
readonly record struct TextLine(int Start, int End, int Width)
{
    /// <summary>Breaks a text into lines no wider than a limit; words longer than a line are broken where it ends.</summary>
    public static int Break(string text, Glyphs glyphs, float limit, List<TextLine> into)
    {
        into.Clear();
        var widest = 0;
        for (var start = 0; start <= text.Length;)
        {
            var line = Next(text, start, glyphs, limit, out start);
            into.Add(line);
            widest = Math.Max(widest, line.Width);
        }
        return widest;
    }

    static TextLine Next(string text, int start, Glyphs glyphs, float limit, out int next)
    {
        var pen = 0f;
        // The line up to the last place where it may end, and up to the last character that is no space.
        int breakAt = -1, breakEnd = start, inkEnd = start, last = 0;
        float breakWidth = 0, inkWidth = 0;
        for (var i = start; i < text.Length;)
        {
            if (text[i] == '\n')
            {
                next = i + 1;
                return new TextLine(start, inkEnd, Whole(inkWidth));
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var length);
            if (i > start && LineBreaks.Between(last, rune.Value)) (breakAt, breakEnd, breakWidth) = (i, inkEnd, inkWidth);
            pen = Glyphs.Step(pen, glyphs[rune.Value]);
            if (rune.Value != ' ' && pen > limit + 0.5f && i > start)
            {
                if (breakAt < 0) (breakAt, breakEnd, breakWidth) = (i, inkEnd, inkWidth);
                next = breakAt;
                return new TextLine(start, breakEnd, Whole(breakWidth));
            }
            i += length;
            if (rune.Value != ' ') (inkEnd, inkWidth) = (i, pen);
            last = rune.Value;
        }
        next = text.Length + 1;
        return new TextLine(start, inkEnd, Whole(inkWidth));

        static int Whole(float width) => (int)MathF.Ceiling(width - 0.01f);
    }
}
