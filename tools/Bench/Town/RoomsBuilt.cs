/*
 * Paints a block of streets, opens each house that can be opened to find the interior with the
 * most triangles, and then measures rebuilding that interior. Prepare leaves it in largest, which
 * Run and Note depend on. Both the search and the rebuild go through Quietly, which keeps console
 * output out of the report.
 */
namespace Reedhaven.Bench.Town;

/// <summary>The largest house of some deep streets is built and furnished again, as after every edit by the player.</summary>
public sealed class RoomsBuilt : Measurement
{
    Interiors largest = null!;

    public override string Note => $"for {largest.rooms.Count} rooms with {largest.Pieces} pieces, {largest.Triangles} triangles";

    public override void Prepare()
    {
        App.Arguments = ["-freshIsland", "-noSave"];
        var island = new SceneObject("Island").Add<Island>(i => i.demoOnStart = false);
        var w = island.World;
        w.BeginStroke();
        for (var j = 33; j < 60; j++)
        {
            var row = Enumerable.Range(28, 40).Select(i => i + Grid.N * j).ToArray();
            w.Apply(Tool.Land, row, StreetDensity.Original, CellBiome.Default);
            // Rows 36, 42, 48 and 54 become paths, with five rows of houses between each two.
            w.Apply(j % 6 == 0 ? Tool.Path : Tool.House, row, StreetDensity.Original, CellBiome.Default);
        }
        w.EndStroke();
        island.Rebuild();

        Quietly(() =>
        {
            var houses = island.Placed.Where(Interiors.CanOpen).ToList();
            // Size opens the houses one after another, so the winner is opened again once the
            // search is over.
            largest = Interiors.Open(island, houses.MaxBy(Size)!, Interiors.View.Open)!;

            int Size(Reedhaven.Houses.Placed house) => Interiors.Open(island, house, Interiors.View.Open)!.Triangles;
        });
    }

    public override void Run() => Quietly(largest.Rebuild);

    public override void Finish() => Scene.Clear();

    /// <summary>Each build says what it made.</summary>
    static void Quietly(Action build)
    {
        var (said, warned) = (Console.Out, Console.Error);
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        build();
        Console.SetOut(said);
        Console.SetError(warned);
    }
}
