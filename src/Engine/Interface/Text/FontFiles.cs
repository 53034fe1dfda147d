/*
 * Searches the program's own folder and the system's font folders to supply a default font, a font
 * by family and style, or a face for a single character. All three requests start from one list of
 * paths, built on first use and then kept, so fonts installed later are not noticed. The order of
 * that list matters, because the searches take the first match. Font.Default keeps the result of
 * Standard, while Borrow keeps its own answers here.
 */
using SkiaSharp;

namespace Reedhaven.Engine;

/// <summary>The font files beside the program and on the system.</summary>
static class FontFiles
{
    // Chinese faces in order of preference: regular file, bold file, and what the family's name must contain.
    static readonly (string Regular, string Bold, string Family)[] chinese =
    [
        ("NotoSansCJK-Regular.ttc",     "NotoSansCJK-Bold.ttc",     "SC"),
        ("NotoSansSC-Regular.otf",      "NotoSansSC-Bold.otf",      ""),
        ("NotoSansCJKsc-Regular.otf",   "NotoSansCJKsc-Bold.otf",   ""),
        ("SourceHanSansSC-Regular.otf", "SourceHanSansSC-Bold.otf", ""),
        ("SourceHanSansCN-Regular.otf", "SourceHanSansCN-Bold.otf", ""),
        ("msyh.ttc",                    "msyhbd.ttc",               "YaHei"),
        ("msyh.ttf",                    "msyhbd.ttf",               ""),
        ("PingFang.ttc",                "",                         "SC"),
        ("Hiragino Sans GB.ttc",        "",                         "GB"),
        ("STHeiti Medium.ttc",          "",                         "SC"),
        ("wqy-microhei.ttc",            "",                         ""),
        ("wqy-zenhei.ttc",              "",                         ""),
        ("DroidSansFallbackFull.ttf",   "",                         ""),
        ("Deng.ttf",                    "Dengb.ttf",                ""),
        ("simhei.ttf",                  "",                         ""),
        ("simsun.ttc",                  "",                         ""),
    ];

    static readonly string own = Path.Combine(AppContext.BaseDirectory, "Fonts");

    /// <summary>
    /// Folders keep the order below and files are sorted by path within each, so the program's own
    /// fonts come before the system's.
    /// </summary>
    static readonly Lazy<List<string>> files = new(() =>
    {
        string user = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), local = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData);
        string[] folders =
        [
            own,
            Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
            Path.Combine(local, "Microsoft", "Windows", "Fonts"),
            "/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(user, ".fonts"), Path.Combine(user, ".local/share/fonts"),
            "/System/Library/Fonts", "/Library/Fonts", Path.Combine(user, "Library/Fonts"),
        ];
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        // A folder unknown to the system comes back empty, and combining it gives a relative path
        // such as ".fonts"; requiring rooted paths keeps the working directory out of the search.
        return folders.Where(f => f.Length > 0 && Path.IsPathRooted(f) && Directory.Exists(f)).Distinct()
            .SelectMany(f => Directory.EnumerateFiles(f, "*", options).Order(StringComparer.Ordinal))
            .Where(f => Path.GetExtension(f).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc" or ".otc").ToList();
    });

    /// <summary>
    /// Only names and places are kept, so each face is disposed once read. Italic faces are left
    /// out, and a weight of 600 or more counts as bold.
    /// </summary>
    static readonly Lazy<List<(string Family, bool IsBold, string File, int Index)>> installed = new(() =>
    {
        var found = new List<(string, bool, string, int)>();
        foreach (var file in files.Value)
            for (var i = 0; SKTypeface.FromFile(file, i) is { } face; i++)
            {
                using (face) if (!face.IsItalic) found.Add((face.FamilyName, face.FontWeight >= 600, file, i));
                // Collections (.ttc, .otc) are read until an index yields no face; other files
                // stop after face 0.
                if (!file.EndsWith('c')) break;
            }
        return found;
    });

    static readonly Dictionary<int, SKTypeface?> borrowed = [];
    static List<SKFont>? faces;

    /// <summary>The game's own face, else the best Chinese one, else anything that has letters.</summary>
    public static Font Standard()
    {
        // Bold files are passed over here, since they serve as the sister of a regular one.
        foreach (var file in files.Value)
            if (file.StartsWith(own, StringComparison.Ordinal) && !IsBold(file) && Font.FromFile(file, 0, BoldBeside(file)) is { } shipped && shipped.Draws("泽国天气"))
                return Chosen(shipped);
        // Here the order of the table decides, not that of the folders.
        foreach (var (regular, bold, family) in chinese)
            if (Named(regular) is { } path && FaceOf(path, family, Named(bold)) is { } font && font.Draws("泽国天气"))
                return Chosen(font);
        Log.Error("[Font] This system has no Chinese font, so the game's texts cannot be read. "
            + "Please install one: on Debian and Ubuntu the package fonts-noto-cjk.");
        foreach (var file in files.Value)
            if (Font.FromFile(file) is { } any && any.Draws("Ag")) return any;
        return Font.FromTypeface(SKTypeface.Default);
    }

    static Font Chosen(Font font)
    {
        Log.Info($"[Font] {font.Family} ({font.Path})");
        return font;
    }

    public static Font? Find(string family, string style)
    {
        // Styles are told apart only as bold or not, so "Medium" finds the same face as "Regular".
        var bold = style.Contains("Bold");
        foreach (var (name, isBold, file, index) in installed.Value)
            if (name == family && isBold == bold) return Font.FromFile(file, index, BoldBeside(file));
        return null;
    }

    /// <summary>A face of any installed font that has the character; null when none has.</summary>
    public static SKTypeface? Borrow(int character)
    {
        // A null answer is remembered too, so a character that no font has is searched for once.
        if (borrowed.TryGetValue(character, out var known)) return known;
        // The lowest score is asked first: an upright sans of weight 400 scores 0, an italic serif
        // of weight 700 scores 4 + 3 + 1 = 8. Ties keep the order of the files.
        faces ??= files.Value.Select(f => SKTypeface.FromFile(f, 0)).OfType<SKTypeface>()
            .OrderBy(f => (f.IsItalic ? 4 : 0) + Math.Abs(f.FontWeight - 400) / 100 + (f.IsFixedPitch ? 1 : 0) + (f.FamilyName.Contains("Sans") ? 0 : 1))
            .Select(f => new SKFont(f)).ToList();
        var found = faces.Find(f => f.ContainsGlyph(character));
        // Without any Chinese font one message says it for all characters.
        if (found is null && (!LineBreaks.IsSquare(character) || Font.HasChinese)) Log.Once($"[Font] no installed font has the character \"{char.ConvertFromUtf32(character)}\" (U+{character:X4})");
        return borrowed[character] = found?.Typeface;
    }

    static Font? FaceOf(string path, string family, string? bold)
    {
        // The index also picks the face in the bold file, so both collections must list their
        // families in the same order.
        for (var i = 0; i < 24 && Font.FromFile(path, i, bold) is { } font; i++)
            if (font.Family.Contains(family, StringComparison.Ordinal)) return font;
        return null;
    }

    /// <summary>
    /// Compares file names without folders; the first match in the list wins.
    /// </summary>
    static string? Named(string file) =>
        file.Length == 0 ? null : files.Value.Find(f => Path.GetFileName(f).Equals(file, StringComparison.OrdinalIgnoreCase));

    static bool IsBold(string file) => Path.GetFileNameWithoutExtension(file).Contains("Bold", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// "X-Regular.otf" leads to "X-Bold.otf" in any searched folder. A name with nothing to replace
    /// can find the file itself, which counts as no sister.
    /// </summary>
    static string? BoldBeside(string file)
    {
        if (IsBold(file)) return null;
        var bold = Named(Path.GetFileName(file).Replace("Regular", "Bold").Replace("Medium", "Bold"));
        return bold == file ? null : bold;
    }
}
