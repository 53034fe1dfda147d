using System.Text;

namespace Reedhaven.Engine;

/// <summary>Depth is laid before the colours of what says <see cref="ShaderProgram.DepthFirst"/>.</summary>
public enum ShaderPass { Colour, Shadow, Mirror, Depth }

/// <summary>The text of shaders: files that include each other, with the defines of one variant in front.</summary>
public static class ShaderSource
{
    /// <summary>The defines of a shader's variant for one pass.</summary>
    public static string[] Defines(ShaderProgram program, ShaderPass pass, IEnumerable<string> keywords)
    {
        var plain = pass is ShaderPass.Shadow or ShaderPass.Depth;
        List<string> all = [plain ? "PASS_SHADOW" : pass == ShaderPass.Mirror ? "PASS_MIRROR" : "PASS_COLOUR"];
        if (pass == ShaderPass.Depth) all.Add("PASS_DEPTH");
        all.AddRange(program.Defines);
        if (!plain) all.AddRange(program.Patterns);
        all.AddRange(program.Keywords.Where(keywords.Contains));
        var at = 0;
        foreach (var (name, length) in program.Overrides)
        {
            all.Add($"AT{name} {at}");
            at += length;
        }
        return [.. all];
    }

    /// <summary>The whole text of a file as the driver gets it.</summary>
    public static string Expand(string file, params ReadOnlySpan<string> defines)
    {
        var text = new StringBuilder("#version 450 core\n");
        foreach (var d in defines) text.Append("#define ").Append(d).Append('\n');
        Add(file, text, []);
        return text.ToString();
    }

    static readonly Dictionary<string, string> others = [];

    /// <summary>Adds a file that does not lie in the folder of shaders.</summary>
    public static void Add(string file, string text) => others[file] = text;

    public static bool Exists(string file) =>
        others.ContainsKey(file) || typeof(ShaderSource).Assembly.GetManifestResourceInfo("Shaders/" + file) is not null;

    static void Add(string file, StringBuilder text, HashSet<string> seen)
    {
        if (!seen.Add(file)) return;
        using TextReader reader = others.TryGetValue(file, out var other) ? new StringReader(other)
            : new StreamReader(typeof(ShaderSource).Assembly.GetManifestResourceStream("Shaders/" + file)
                ?? throw new FileNotFoundException($"There is no shader file \"{file}\""));
        while (reader.ReadLine() is { } line)
        {
            var bare = line.AsSpan().Trim();
            if (bare.StartsWith("#version")) continue;
            if (bare.StartsWith("#include"))
            {
                var name = bare["#include".Length..].Trim().Trim('"').ToString();
                Add(name, text, seen);
            }
            else text.Append(line).Append('\n');
        }
    }
}
