using System.Diagnostics;

namespace Reedhaven.Bench;

/// <summary>Starts the game on one save folder again and again and kills it at random moments, each time in the middle of its work.</summary>
public sealed class Killer : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("reedhaven-kill-").FullName;
    readonly Random r;
    string finished = "", begun = "";
    bool diedEarly;

    public Killer(int seed)
    {
        r = new Random(seed);
        Directory.CreateDirectory(Path.Combine(folder, "saves"));
        File.WriteAllText(Path.Combine(folder, "saves", "index.json"), """{"saves":[{"id":"1","name":"","start":"Sea","created":1,"updated":1}]}""");
    }

    /// <summary>Kills that hit while a changed world was not yet safe on disk.</summary>
    public int Risky { get; private set; }

    /// <summary>One life of the game; throws when it did not find the world that the life before it left.</summary>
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

        // Two openings in a row that never end would make the game distrust the save.
        diedEarly = !diedEarly && r.Next(8) == 0;
        Task? death = diedEarly ? KillAfter(game, r.Next(900)) : null;
        var opened = false;
        while (game.StandardOutput.ReadLine() is { } line)
        {
            var (what, state) = line.Split(' ') is [var a, var b] ? (a, b) : (line, "");
            switch (what)
            {
                case "opened":
                    if (finished.Length > 0 && state != finished && state != begun)
                        throw new InvalidOperationException($"The game opened {state}, but {finished} was saved and {begun} was on its way, in {folder}");
                    (opened, finished, begun) = (true, state, "");
                    break;
                case "useless": throw new InvalidOperationException($"{state} is of no use to the game, in {folder}");
                case "ready": death ??= KillAfter(game, r.Next(400)); break;
                case "painted": begun = state; break;
                case "saved": (finished, begun) = (state, ""); break;
            }
        }
        game.WaitForExit();
        if (death is null) throw new InvalidOperationException($"The game ended by itself in {folder}: {errors.Result}");
        if (opened && begun.Length > 0) Risky++;
    }

    public const string PaintUntilKilled = "--paint-until-killed";

    static async Task KillAfter(Process game, int milliseconds)
    {
        await Task.Delay(milliseconds);
        game.Kill();
    }

    public void Dispose() => Directory.Delete(folder, true);
}
