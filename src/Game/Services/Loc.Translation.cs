using System.Text;
using System.Text.RegularExpressions;

namespace Reedhaven;

// Translation by a table of whole texts and of texts with numbered places. It waits for the first table.
public static partial class Loc
{
    /// <summary>A text with places as an expression, and what it becomes.</summary>
    sealed record Pattern(Regex Expression, string Template);

    const int Depth = 3;

    static Dictionary<string, string>? exact;
    static List<Pattern>? patterns;

    static void Forget() => (exact, patterns) = (null, null);

    /// <summary>Reads a table: on each line a text, a tab and its translation.</summary>
    public static void Load(string? table)
    {
        (exact, patterns) = ([], []);
        foreach (var whole in (table ?? "").Split('\n'))
        {
            var line = whole.TrimEnd('\r');
            var tab = line.IndexOf('\t');
            if (tab <= 0) continue;
            string source = line[..tab].Replace("\\n", "\n"), translation = line[(tab + 1)..].Replace("\\n", "\n");
            if (!Place().IsMatch(source))
            {
                exact[source] = translation;
                continue;
            }
            var expression = new StringBuilder("^");
            var from = 0;
            foreach (Match place in Place().Matches(source))
            {
                expression.Append(Regex.Escape(source[from..place.Index])).Append($"(?<p{place.Value[1]}>.+?)");
                from = place.Index + place.Length;
            }
            expression.Append(Regex.Escape(source[from..])).Append('$');
            patterns.Add(new Pattern(new Regex(expression.ToString(), RegexOptions.CultureInvariant | RegexOptions.Singleline), translation));
        }
        patterns = [.. patterns.OrderByDescending(static p => p.Expression.ToString().Length)];
    }

    /// <summary>The translation of one text; null when the table has none for it or for something inside it.</summary>
    public static string? Find(string s, int depth = 0)
    {
        if (exact is null) Load(Resources.Load<string>("Loc/" + Codes[(int)Current]));
        if (exact!.TryGetValue(s, out var known)) return known;
        if (depth > Depth) return null;
        foreach (var (expression, template) in patterns!)
            if (expression.Match(s) is { Success: true } match && Fill(template, match, depth) is { } filled) return filled;
        return null;
    }

    static string? Fill(string template, Match match, int depth)
    {
        for (var d = 0; d < 10; d++)
        {
            if (match.Groups["p" + d] is not { Success: true, Value: var value }) continue;
            if (HasHan(value))
            {
                if (Find(value, depth + 1) is not { } translated) return null;
                value = translated;
            }
            template = template.Replace($"{{{d}}}", value);
        }
        return template;
    }

    /// <summary>Labels made of parts, such as a name with a number, or several with dots between them.</summary>
    public static string? Composed(string s)
    {
        if (!s.Contains('·') && !Numbered().IsMatch(s)) return null;
        var parts = s.Split('·', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < parts.Length; i++)
        {
            if (Part(parts[i]) is not { } translated) return null;
            parts[i] = translated;
        }
        return parts.Length > 0 ? string.Join(" · ", parts) : null;
    }

    static string? Part(string part)
    {
        if (!HasHan(part)) return part;
        if (AllNumerals(part)) return Figures(part).ToString();
        if (Find(part, Depth + 1) is { } whole) return whole;
        if (Numbered().Match(part) is not { Success: true } match || Find(match.Groups[1].Value.Trim(), Depth + 1) is not { } name) return null;
        var number = match.Groups[2].Value;
        return $"{name} {(HasHan(number) ? Figures(number).ToString() : number)}";
    }

    /// <summary>Texts of several sentences; null when one of them has no translation.</summary>
    public static string? BySentence(string s)
    {
        var sentences = Sentence().Matches(s);
        if (sentences.Count < 2) return null;
        var all = new StringBuilder();
        foreach (Match sentence in sentences)
        {
            var text = sentence.Value;
            var translated = Find(text) ?? (text.EndsWith('。') && Find(text[..^1]) is { } open ? open + "。" : null);
            if (translated is null) return null;
            all.Append(translated);
        }
        return all.ToString();
    }

    static bool HasHan(string s) => s.AsSpan().ContainsAnyInRange('\u4e00', '\u9fff');
    static bool AllNumerals(string s) => s.Length > 0 && !s.AsSpan().ContainsAnyExcept(Numerals);

    const string Numerals = "一二三四五六七八九十";

    /// <summary>The value of a Chinese number from 1 to 99.</summary>
    public static int Figures(string n)
    {
        var ten = n.IndexOf('十');
        if (ten < 0) return Digit(n[0]);
        var value = ten == 0 ? 10 : Digit(n[0]) * 10;
        return ten == n.Length - 1 ? value : value + Digit(n[^1]);

        static int Digit(char c) => Numerals.IndexOf(c) is var at and < 9 ? at + 1 : 0;
    }

    /// <summary>A name followed by a number.</summary>
    [GeneratedRegex(@"^(.+?) ?([一二三四五六七八九十]+|\d+)$", RegexOptions.CultureInvariant)]
    public static partial Regex Numbered();

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Place();

    [GeneratedRegex("[^。！？]*[。！？]|[^。！？]+$")]
    private static partial Regex Sentence();
}
