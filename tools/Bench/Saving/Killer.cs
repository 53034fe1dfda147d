using System.Diagnostics;
using System.Globalization;

namespace Reedhaven.Bench;

/// <summary>Starts the game on one save folder again and again and kills it at random moments, each time in the middle of its work.</summary>
public sealed class Killer : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("reedhaven-kill-").FullName;
    readonly Random r;

    /// <summary>The last world that was surely saved, and all that were painted on it since, with the seconds of the game's own clock.</summary>
    readonly List<(string World, double At)> painted = [];
    bool diedEarly;

    /// <summary>The last deed beside the painting that was surely written, and the last that was begun.</summary>
    int done, begun;

    /// <summary>As much work as a player may lose.</summary>
    const double MostSeconds = 8;

    public Killer(int seed)
    {
        r = new Random(seed);
        Directory.CreateDirectory(Path.Combine(folder, "saves"));
        File.WriteAllText(Path.Combine(folder, "saves", "index.json"), """{"saves":[{"id":"1","name":"","start":"Sea","created":1,"updated":1}]}""");
    }

    /// <summary>Kills that hit while a changed world was not yet safe on disk.</summary>
    public int Risky { get; private set; }

    /// <summary>One life of the game; throws when it did not find what the life before it had painted, but for its last seconds.</summary>
    public void Kill()
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Killer).Assembly.Location, PaintUntilKilled, folder, r.Next().ToString()])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            // A short life is better off with quick code than with good code.
            Environment = { ["DOTNET_TieredCompilation"] = "1", ["DOTNET_TieredPGO"] = "0", ["DOTNET_ReadyToRun"] = "1" },
        };
        using var game = Process.Start(start)!;
        var errors = game.StandardError.ReadToEndAsync();
        // A game that never gets ready must not keep everybody waiting.
        using var patience = new Timer(_ => game.Kill(), null, 60_000, Timeout.Infinite);

        // Two openings in a row that never end would make the game distrust the save.
        diedEarly = !diedEarly && r.Next(8) == 0;
        Task? death = diedEarly ? KillAfter(game, r.Next(900)) : null;
        var opened = false;
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (HearsOfDeeds(line.Split(' '))) continue;
            var (what, state, at) = line.Split(' ') is [var a, var b, var c] ? (a, b, double.Parse(c, CultureInfo.InvariantCulture)) : (line, "", 0);
            switch (what)
            {
                case "opened":
                    Compare(state);
                    opened = true;
                    break;
                case "useless": throw new InvalidOperationException($"{state} is of no use to the game, in {folder}");
                case "ready": death ??= KillAfter(game, r.Next(400)); break;
                case "saved": painted.Clear(); break;
            }
            if (state.Length > 0) painted.Add((state, at));
        }
        game.WaitForExit();
        if (death is null) throw new InvalidOperationException($"The game ended by itself in {folder}: {errors.Result}");
        if (opened && painted.Count > 1) Risky++;
    }

    /// <summary>Wishes and names are written at once, so only the deed during which the game died may be missing.</summary>
    bool HearsOfDeeds(string[] line)
    {
        switch (line)
        {
            case ["begun", var deed]: begun = int.Parse(deed, CultureInfo.InvariantCulture); return true;
            case ["done", var deed]: done = int.Parse(deed, CultureInfo.InvariantCulture); return true;
            case ["kept", var wishes, var name]:
                foreach (var kept in (string[])[wishes, name])
                    if (begun > 0 && !(int.TryParse(kept, out var deed) && deed >= done && deed <= begun))
                        throw new InvalidOperationException($"Of wishes and names {wishes} and {name} are left after {done} to {begun}, in {folder}");
                return true;
            default: return false;
        }
    }

    void Compare(string found)
    {
        var at = painted.FindLastIndex(p => p.World == found);
        if (painted.Count > 0 && at < 0) throw new InvalidOperationException($"The game opened {found}, which nobody painted, in {folder}");
        if (at + 1 < painted.Count && painted[^1].At - painted[at + 1].At is > MostSeconds and var lost)
            throw new InvalidOperationException($"The last {lost:0.0} seconds of painting are lost, in {folder}");
        painted.Clear();
    }

    public const string PaintUntilKilled = "--paint-until-killed";

    static async Task KillAfter(Process game, int milliseconds)
    {
        await Task.Delay(milliseconds);
        game.Kill();
    }

    public void Dispose() => Directory.Delete(folder, true);
}
