/*
 * Times whole starts of the game in a process of its own. Run reads the lines that the game prints
 * about its start, files their numbers by stage and ends the game at the last stage. The lists
 * grow with each run, and Note reports medians over them.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Reedhaven.Bench;

/// <summary>Starts the real program, without a screen, and waits until the player sees the first town. The first start fills the cache of art.</summary>
public sealed partial class Start : Measurement
{
    readonly List<double[]> window = [], seen = [], built = [], open = [];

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
            foreach (var (name, figures) in new[] { ("window", window), ("seen", seen), ("built", built), ("open", open) })
                if (line.StartsWith("[Start] " + name)) figures.Add(Figures(line));
            // The kill closes the game's output, so ReadLine then gives null and the loop ends.
            if (line.StartsWith("[Start] open")) game.Kill();
        }
        game.WaitForExit();
        // A start that printed its window line but never its open line leaves the two counts
        // unequal.
        if (open.Count == 0 || open.Count != window.Count) throw new InvalidOperationException("The game ended before its town stood");
    }

    public override string Note
    {
        get
        {
            // Needs at least one finished run. Middle takes the element at Count / 2, so of four
            // runs the third smallest.
            double[] first = Middle(window), drawn = Middle(seen), last = Middle(built), shown = Middle(open);
            return string.Create(CultureInfo.InvariantCulture, $"window {first[0]:0.0} s, world first drawn {drawn[0]:0.0} s, town stands {last[0]:0.0} s, seen {shown[0]:0.0} s ")
                + string.Create(CultureInfo.InvariantCulture, $"(processor {shown[1]:0.0}, art {shown[2]:0.0}, compiling {shown[3]:0.0}), {shown[^1]:0} MB");
        }
    }

    /// <summary>
    /// Takes each number in order of appearance, so Note depends on the order within a line: in the
    /// open line the time comes first and the memory last.
    /// </summary>
    static double[] Figures(string line) => [.. Number().Matches(line).Select(m => double.Parse(m.Value, CultureInfo.InvariantCulture))];

    /// <summary>The median of each figure.</summary>
    static double[] Middle(List<double[]> runs) => [.. Enumerable.Range(0, runs[0].Length).Select(i => runs.Select(r => r[i]).Order().ElementAt(runs.Count / 2))];

    [GeneratedRegex(@"\d+(\.\d+)?")]
    private static partial Regex Number();
}
