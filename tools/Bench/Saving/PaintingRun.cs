using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Reedhaven.Workshop;

namespace Reedhaven.Bench;

/// <summary>
/// The game without a window: opens its save, then paints and lets the island save itself until somebody ends the process.
/// It says each step aloud, so that whoever ended it knows what the next run must find.
/// </summary>
static class PaintingRun
{
    public static int Run(string folder, int seed)
    {
        Files.DataFolder = folder;
        Island.SliceAlways = true;
        Island.StepMs = 1000;
        Workbench.Open();
        var loop = new FrameLoop([], [typeof(Island)]);
        var island = new SceneObject("Island").Add<Island>();
        Say("opened", island.World);
        EnterTown();
        Console.WriteLine($"kept {Wishes.LanternBest} {Saves.NameOf(Saves.Active)}");
        foreach (var file in Directory.GetFiles(Saves.Dir))
            if (!IsUsable(file)) Console.WriteLine($"useless {Path.GetFileName(file)} 0");

        while (!island.UpToDate) loop.Run(0.1f);
        // The player looks at something else for a moment, which ends the watch over the opening.
        App.Paused = true;
        loop.Run(0.1f);
        App.Paused = false;
        Island.StepMs = 1;
        Console.WriteLine("ready");

        var painter = new Painter(island.World, seed);
        while (seed % 2 == 0)
        {
            // A player who never rests: a stroke every 1.4 seconds
            painter.Strokes(1);
            Dwell(island);
            Say("painted", island.World);
            for (var n = 0; n < 7; n++) loop.Run(0.2f);
        }
        while (true)
        {
            painter.Strokes(2);
            Dwell(island);
            if (island.Unchanged) continue;
            Say("painted", island.World);
            while (!island.Unchanged) loop.Run(0.8f);
            Say("saved", island.World);
        }
    }

    /// <summary>The wishes belong to a town only where somebody plays.</summary>
    static void EnterTown()
    {
        App.IsBatch = false;
        Wishes.EnterIsland(Saves.ActiveId, new Wishes.Census());
        App.IsBatch = true;
    }

    /// <summary>What a player does beside painting: a lantern passes one bridge more than ever, the town gets its number as a name, and a stool a place.</summary>
    static void Dwell(Island island)
    {
        var deed = Wishes.LanternBest + 1;
        Console.WriteLine($"begun {deed}");
        App.IsBatch = false;
        Wishes.LanternCrossed(deed);
        App.IsBatch = true;
        Saves.Rename(Saves.ActiveId, deed.ToString(CultureInfo.InvariantCulture));
        Console.WriteLine($"done {deed}");
        if (island.Placed.Find(static p => p.type == Houses.PlacedType.House) is { } house)
            island.World.EditInterior(house.key, sheet => sheet.Set("in:p/" + deed % 50, $"stool 0.0.0 0.{deed % 9} 0.2 0"));
    }

    /// <summary>Names a world by what a reader of its file gets: heights beyond the coast follow the coast anew.</summary>
    static void Say(string what, World w)
    {
        reader.FromJson(w.ToJson());
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{what} {Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(reader.ToJson())), 0, 8)} {Clock.UnscaledTime:0.0}"));
    }

    static readonly World reader = new();

    static bool IsUsable(string file)
    {
        var name = Path.GetFileName(file);
        if (name.StartsWith("index.json", StringComparison.Ordinal)) return Json.Read<Saves.Index>(File.ReadAllText(file)).saves.Count > 0;
        return (name.EndsWith(".json") || name.EndsWith(".json.bak")) && new World().FromJson(File.ReadAllText(file));
    }
}
