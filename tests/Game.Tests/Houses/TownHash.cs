using System.Diagnostics;

namespace Reedhaven.Game.Tests;

/// <summary>Friends see the same town from the same painting, so it may not depend on anything that a process makes up for itself.</summary>
public sealed class TownHash : IDisposable
{
    /// <summary>How lively the streets are is a preference, and the other process has none.</summary>
    public TownHash() => Preferences.DeleteAll();

    public void Dispose() => Houses.WallKit = null;

    /// <summary>The program that the test below starts.</summary>
    static void Main() => Console.Write(Of(Sketch.FurnishedBucket()) + People());

    [Fact]
    public void APaintingGivesTheSameTownAndPeopleInAnotherProcess()
    {
        // What was built before must not matter either, nor whether the workshop was opened again since
        var here = Of(Sketch.FurnishedBucket());
        Reedhaven.Workshop.Workbench.Open();
        Assert.Equal(here, Of(Sketch.FurnishedBucket()));

        var host = Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet";
        using var other = Process.Start(new ProcessStartInfo(host, [typeof(TownHash).Assembly.Location]) { RedirectStandardOutput = true })!;
        Assert.Equal(here + People(), other.StandardOutput.ReadToEnd());
    }

    static string Of(HouseParts P)
    {
        Houses.WallKit = Reedhaven.Workshop.Workbench.Meshes("Walls");
        var w = Sketch.Of("  ######  ", "==========", "####### ##", "####### ##", "##########", "==========", "  b   b   ", "  b   b   ", "  b   b   ", "==========", "##########");
        w.House(Bridges.Key).Set($"{Grid.Seed(Sketch.I + 6)}.{Grid.Seed(Sketch.J + 6)}/type", "0");
        Sketch.Town(w, P);
        var ground = new IslandTerrain();
        ground.Rebuild(w, w.Embanked());
        var bridges = Bridges.Preview(w);
        new Bridges.Lanes(w, ground, bridges, Bridges.StreetStairs(w, ground, P.stone), null).Pave(P, w.area);
        foreach (var b in bridges) Bridges.BuildOne(w, ground, P, b);
        Nature(w, ground, P);
        var shelves = new BuildCatalog();
        JiangnanExtras.Register(shelves);
        foreach (var landmark in shelves.entries) Houses.LabPiece(P, landmark, 1, 0);
        return string.Join('\n', P.Builders.Select(g => $"{g.Count} {g.ContentHash():x}"));
    }

    static void Nature(World w, IslandTerrain ground, HouseParts P)
    {
        Rocks.Meshes = Reedhaven.Workshop.Workbench.Meshes("Rocks");
        var rocks = new List<Rocks.Rock>();
        Rocks.Plan(w, ground, w.Embanked(), Rocks.Coast(w, ground, w.Embanked(), _ => false), rocks, _ => false);
        foreach (var rock in rocks) rock.Build(P.stone);
        var plants = new Dictionary<(Texture, Texture?), GeoBuilder>();
        Shrubs.Build(w, ground, plants, P.timber, w.area);
        foreach (var g in plants.Values) P.paint.Add(g);
        WaterPlants.Build(w, ground, w.Embanked(), P.timber, P.leaves, w.area);
    }

    static string People()
    {
        using var v = new Village(9, "######", "======", "######");
        v.Live(20);
        return v.Describe();
    }
}
