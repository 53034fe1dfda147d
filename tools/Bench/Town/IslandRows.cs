namespace Reedhaven.Bench.Town;

/// <summary>The same on a map of single rows with meadows behind them, where the most stands between the houses.</summary>
public sealed class IslandRows : IslandDemo
{
    protected override void Paint(World w) => PaintAll(w, j => (j % 6) switch { 0 => Tool.Path, 1 or 5 => Tool.House, _ => Tool.Land });
}
