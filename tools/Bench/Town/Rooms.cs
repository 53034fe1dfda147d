using Reedhaven.Desktop;

namespace Reedhaven.Bench.Town;

/// <summary>Builds the rooms of the largest furnished house of the first town anew, as after each change of a piece.</summary>
public class Rooms : Measurement
{
    public override string Note => $"{Interiors.Current!.Pieces} pieces, {Interiors.Current.Triangles} triangles";

    public override void Prepare()
    {
        App.Arguments = ["-freshIsland", "-noSave"];
        Scene.Clear();
        var island = IslandScene.Build();
        island.Rebuild();
        var largest = island.Placed.Where(Interiors.CanOpen).MaxBy(p => Interiors.Open(island, p, Interiors.View.Open)!.Triangles)!;
        Interiors.Open(island, largest, Interiors.View.Open);
    }

    public override void Run() => Interiors.Current!.Rebuild();

    public override void Finish() => Scene.Clear();
}
