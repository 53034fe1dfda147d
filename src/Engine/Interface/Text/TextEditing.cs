using System.Globalization;

namespace Reedhaven.Engine;

/// <summary>One line of text being written: cursor, selection and the rules for changing it. Positions count UTF-16 units.</summary>
sealed class TextEditing
{
    public string Value { get; private set; } = "";
    public int Cursor { get; private set; }

    /// <summary>The other end of the selection; equal to the cursor when nothing is selected.</summary>
    public int Anchor { get; private set; }
    public int MaxLength { get; set; } = int.MaxValue;

    public int Start => Math.Min(Cursor, Anchor);
    public int End => Math.Max(Cursor, Anchor);
    public string Selected => Value[Start..End];

    /// <summary>First place that changed since the last call, for those who measure the text.</summary>
    public int ChangedFrom { get; set; }

    public void Set(string text)
    {
        Value = Cut(OneLine(text), MaxLength);
        ChangedFrom = 0;
        Cursor = Anchor = Value.Length;
    }

    /// <summary>Puts text in the place of the selection, as much of it as there is room for.</summary>
    public bool Insert(string text)
    {
        text = Cut(OneLine(text), MaxLength - (Value.Length - (End - Start)));
        if (text.Length == 0 && Start == End) return false;
        Replace(Start, End, text);
        return true;
    }

    /// <summary>Removes the selection, or a character or word beside the cursor.</summary>
    public bool Delete(bool back, bool word)
    {
        var (from, to) = (Start, End);
        if (from == to)
        {
            if (back) from = word ? WordBefore(from) : Before(from);
            else to = word ? WordAfter(to) : After(to);
        }
        if (from == to) return false;
        Replace(from, to, "");
        return true;
    }

    public void MoveTo(int place, bool select)
    {
        Cursor = Math.Clamp(place, 0, Value.Length);
        // Never between the halves of a character.
        if (Cursor > 0 && Cursor < Value.Length && char.IsLowSurrogate(Value[Cursor]) && char.IsHighSurrogate(Value[Cursor - 1])) Cursor--;
        if (!select) Anchor = Cursor;
    }

    /// <summary>An arrow key: without Shift it first collapses the selection to that side.</summary>
    public void Step(bool back, bool word, bool select)
    {
        if (!select && Start != End && !word) MoveTo(back ? Start : End, false);
        else if (back) MoveTo(word ? WordBefore(Cursor) : Before(Cursor), select);
        else MoveTo(word ? WordAfter(Cursor) : After(Cursor), select);
    }

    public void SelectAll() => (Anchor, Cursor) = (0, Value.Length);

    public void SelectWord(int place)
    {
        MoveTo(WordBefore(Math.Min(Value.Length, place + 1)), false);
        var end = Cursor;
        while (end < Value.Length && Kind(Value[end]) == Kind(Value[Cursor])) end++;
        MoveTo(end, true);
    }

    void Replace(int from, int to, string text)
    {
        Value = string.Concat(Value.AsSpan(0, from), text, Value.AsSpan(to));
        ChangedFrom = Math.Min(ChangedFrom, from);
        Cursor = Anchor = from + text.Length;
    }

    int After(int place) => place >= Value.Length ? place : place + StringInfo.GetNextTextElementLength(Value.AsSpan(place));

    int Before(int place)
    {
        if (place <= 0) return 0;
        // Characters of several parts are found only from the front, so start a little earlier.
        var from = Math.Max(0, place - 32);
        if (from > 0 && char.IsLowSurrogate(Value[from])) from++;
        while (After(from) < place) from = After(from);
        return from;
    }

    int WordAfter(int place)
    {
        while (place < Value.Length && Kind(Value[place]) == 0) place++;
        for (var kind = place < Value.Length ? Kind(Value[place]) : 0; place < Value.Length && Kind(Value[place]) == kind;) place++;
        return place;
    }

    int WordBefore(int place)
    {
        while (place > 0 && Kind(Value[place - 1]) == 0) place--;
        for (var kind = place > 0 ? Kind(Value[place - 1]) : 0; place > 0 && Kind(Value[place - 1]) == kind;) place--;
        return place;
    }

    /// <summary>Spaces, letters and digits, Chinese characters, everything else: a word is a run of one kind.</summary>
    static int Kind(char c) => char.IsWhiteSpace(c) ? 0 : char.IsSurrogate(c) || LineBreaks.IsSquare(c) && char.IsLetter(c) ? 2 : char.IsLetterOrDigit(c) ? 1 : 3;

    static string OneLine(string text) =>
        text.AsSpan().IndexOfAnyInRange('\0', '\x1f') < 0 ? text : string.Concat(text.Replace('\t', ' ').Where(c => c >= ' '));

    static string Cut(string text, int length)
    {
        if (text.Length <= length) return text;
        length = Math.Max(0, length);
        if (length > 0 && char.IsHighSurrogate(text[length - 1])) length--;
        return text[..length];
    }
}
