namespace Reedhaven.Bench.Town;

/// <summary>One cell of a map full of trees is drawn anew, and the wood follows in steps.</summary>
public sealed class TreesPainted : IslandDemo
{
    protected override void Paint(World w) => PaintAll(w, _ => Tool.Tree);

    protected override void Change(World w) => w.Reseed(new() { ["cells"] = ["t" + Grid.CellSlot(39 + Grid.N * 43)] }, false);
}
