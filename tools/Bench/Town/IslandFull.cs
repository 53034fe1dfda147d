namespace Reedhaven.Bench.Town;

/// <summary>The same on a map that is full of streets from edge to edge.</summary>
public sealed class IslandFull : IslandDemo
{
    protected override void Paint(World w) => PaintStreets(w);

    internal static void PaintStreets(World w) => PaintAll(w, j => (j % 8) switch { 0 => Tool.Path, 6 or 7 => Tool.Tree, _ => Tool.House });
}
