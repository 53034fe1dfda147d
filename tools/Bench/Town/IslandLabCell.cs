/*
 * Alternates between settling one new lab house on a free land cell and undoing it, one step per
 * run.
 */
namespace Reedhaven.Bench.Town;

/// <summary>The same for one house that is built by hand and taken back.</summary>
public sealed class IslandLabCell : IslandDemo
{
    int turn;

    protected override void Change(World w)
    {
        if (turn++ % 2 != 0)
        {
            w.Undo();
            return;
        }
        var lab = Scene.First<BuildLab>()!;
        var free = Enumerable.Range(0, World.Cells).Where(k => w.Inside(k % Grid.N, k / Grid.N) && w.ground[k] == (byte)Ground.Land && w.feature[k] == (byte)Feature.None).ToArray();
        // turn was already raised, so it is 1, 3, 5 and so on here; with 1,000 free cells the
        // first picks are 919 and 757.
        var at = free[turn * 7919 % free.Length];
        lab.houses.Settle(lab.houses.AddHouse(new Vector2(Grid.CellX(at % Grid.N), Grid.CellZ(at / Grid.N)), 0), isNew: true);
        lab.Finish();
    }
}
