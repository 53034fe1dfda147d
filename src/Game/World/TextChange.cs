namespace Reedhaven;

/// <summary>The step from one long text to another, without what they share at both ends.</summary>
public sealed record TextChange(int At, string Old, string New)
{
    public static TextChange Between(string a, string b)
    {
        var start = a.AsSpan().CommonPrefixLength(b);
        var end = 0;
        while (end < Math.Min(a.Length, b.Length) - start && a[^(end + 1)] == b[^(end + 1)]) end++;
        return new TextChange(start, a[start..^end], b[start..^end]);
    }

    public string Do(string before) => string.Concat(before.AsSpan(0, At), New, before.AsSpan(At + Old.Length));
    public string Undo(string after) => string.Concat(after.AsSpan(0, At), Old, after.AsSpan(At + New.Length));
}
