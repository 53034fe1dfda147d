/*
 * Expands the vertex and fragment source of the shaders for the passes they take part in, with no
 * keyword and with one keyword at a time, and has glslangValidator check the results. The local
 * Write puts the variants into a temporary folder and records their file names in names, which
 * then supplies the arguments of the checker. The checker must be installed where Process.Start
 * finds it.
 */
using System.Diagnostics;

namespace Reedhaven.Engine.Tests;

public class ShaderTests
{
    /// <summary>All variants go to the checker in one call: one call each would take a minute.</summary>
    [Fact]
    public void EveryProgramIsValid()
    {
        var folder = Directory.CreateTempSubdirectory("reedhaven-shaders-").FullName;
        try
        {
            Dictionary<string, string> names = [];
            foreach (var shader in Shader.All)
                foreach (var pass in Enum.GetValues<ShaderPass>())
                    foreach (var keyword in shader.Program.Keywords.Prepend(""))
                    {
                        if (pass == ShaderPass.Shadow && !shader.Program.InShadows || pass == ShaderPass.Mirror && !shader.Program.InMirror) continue;
                        var defines = ShaderSource.Defines(shader.Program, pass, [keyword]);
                        Write(shader.Program.Vertex, defines);
                        Write(shader.Program.Fragment, defines);
                    }
            Assert.NotEmpty(names);

            var start = new ProcessStartInfo("glslangValidator") { RedirectStandardOutput = true, WorkingDirectory = folder };
            foreach (var file in names.Values) start.ArgumentList.Add(file);
            using var checker = Process.Start(start)!;
            // Reading to the end comes before waiting: a checker whose output pipe is full would
            // block and not exit.
            var said = checker.StandardOutput.ReadToEnd();
            checker.WaitForExit();
            // The files have bare numbers for names, so the message also lists which variant a
            // number belongs to.
            Assert.True(checker.ExitCode == 0, string.Join('\n', said.Split('\n').Where(l => l.StartsWith("ERROR") || l.Contains(" at: "))) + "\n" + string.Join('\n', names.Select(n => $"{n.Value} = {n.Key}")));

            void Write(string file, string[] defines)
            {
                var variant = file + " " + string.Join(' ', defines);
                // Shaders that share a file and its defines give the same variant, which is
                // written once. The extension is kept because the checker tells the shader stage
                // by it.
                if (names.ContainsKey(variant)) return;
                names[variant] = $"{names.Count}{Path.GetExtension(file)}";
                File.WriteAllText(Path.Combine(folder, names[variant]), ShaderSource.Expand(file, defines));
            }
        }
        finally { Directory.Delete(folder, true); }
    }
}
