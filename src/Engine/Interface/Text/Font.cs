using SkiaSharp;

namespace Reedhaven.Engine;

/// <summary>A typeface with its bold sister. Characters that it lacks are borrowed from other faces one by one.</summary>
public sealed class Font : EngineObject
{
    readonly Dictionary<(int Size, bool Bold), Glyphs> sizes = [];

    Font(SKTypeface face, SKTypeface? boldFace, string path, int index)
    {
        (Face, BoldFace, Path, Index) = (face, boldFace, path, index);
        Letters = new SKFont(face);
        Name = face.FamilyName;
    }

    internal SKTypeface Face { get; }

    /// <summary>For questions about characters at no size in particular.</summary>
    internal SKFont Letters { get; }

    /// <summary>Null when there is none; bold letters are then thickened.</summary>
    internal SKTypeface? BoldFace { get; }

    public string Family => Face.FamilyName;
    public string Path { get; }
    public int Index { get; }

    /// <summary>A face of a font file; null when the file is missing, damaged or has fewer faces.</summary>
    public static Font? FromFile(string path, int index = 0, string? boldPath = null)
    {
        if (!File.Exists(path) || SKTypeface.FromFile(path, index) is not { } face) return null;
        return new Font(face, boldPath is not null && File.Exists(boldPath) ? SKTypeface.FromFile(boldPath, index) : null, path, index);
    }

    internal static Font FromTypeface(SKTypeface face) => new(face, null, "", 0);

    /// <summary>An installed face by family and style, such as "Noto Sans CJK SC" and "Regular".</summary>
    public static Font? Installed(string family, string style = "Regular") => FontFiles.Find(family, style);

    /// <summary>The face for everything that names none: Chinese when the system has such a face.</summary>
    public static Font Default => standard ??= FontFiles.Standard();
    static Font? standard;

    /// <summary>Whether Chinese texts can be shown at all.</summary>
    public static bool HasChinese => Default.Draws("泽国天气");

    /// <summary>Whether the face itself has every character of the text.</summary>
    public bool Draws(string text)
    {
        foreach (var rune in text.EnumerateRunes())
            if (!Letters.ContainsGlyph(rune.Value)) return false;
        return true;
    }

    /// <summary>The letters at a height in whole pixels.</summary>
    internal Glyphs At(int size, bool bold)
    {
        if (!sizes.TryGetValue((size, bold), out var glyphs)) sizes[(size, bold)] = glyphs = new Glyphs(this, size, bold);
        return glyphs;
    }
}
