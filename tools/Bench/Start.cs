using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Reedhaven.Bench;

/// <summary>Starts the real program, without a screen, and waits until the first town stands. The first start fills the cache of art.</summary>
public sealed partial class Start : Measurement
{
    readonly List<double[]> seen = [], built = [];

    public override void Run()
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Reedhaven.dll"), "-freshIsland"])
        {
            RedirectStandardOutput = true,
            Environment = { ["SDL_VIDEO_DRIVER"] = "offscreen", ["SDL_AUDIO_DRIVER"] = "dummy" },
        };
        using var game = Process.Start(start)!;
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (line.StartsWith("[Start] seen")) seen.Add(Figures(line));
            if (!line.StartsWith("[Start] built")) continue;
            built.Add(Figures(line));
            game.Kill();
        }
        game.WaitForExit();
        if (seen.Count == 0 || built.Count != seen.Count) throw new InvalidOperationException("The game ended before its town stood");
    }

    public override string Note
    {
        get
        {
            double[] first = Middle(seen), last = Middle(built);
            return string.Create(CultureInfo.InvariantCulture, $"first picture {first[0]:0.0} s (processor {first[1]:0.0}, art {first[2]:0.0}, compiling {first[3]:0.0}), ")
                + string.Create(CultureInfo.InvariantCulture, $"town {last[0] - first[0]:0.0} s more (processor {last[1] - first[1]:0.0}), {last[^1]:0} MB");
        }
    }

    static double[] Figures(string line) => [.. Number().Matches(line).Select(m => double.Parse(m.Value, CultureInfo.InvariantCulture))];

    /// <summary>The median of each figure.</summary>
    static double[] Middle(List<double[]> runs) => [.. Enumerable.Range(0, runs[0].Length).Select(i => runs.Select(r => r[i]).Order().ElementAt(runs.Count / 2))];

    [GeneratedRegex(@"\d+(\.\d+)?")]
    private static partial Regex Number();
}
