namespace Reedhaven;

/// <summary>One house in a highland street.</summary>
public sealed class HighlandLot : Houses.Placed
{
    /// <summary>Where a butter lamp can stand: on a front window's sill, and on the parapet of the roof.</summary>
    public Vector3? sill, coping;

    public Likeness likeness;

    /// <summary>It carries the one gilded roof of its row.</summary>
    public bool gilded;

    /// <summary>The cell in its middle.</summary>
    public int anchorCell;

    public override HouseSpec SheetToCarry(HouseSpec sheet) => (likeness with { Width = Maths.Round(100 * size.X) }).SheetToCarry(sheet);

    /// <summary>The cells that are cleared when a house goes. One on which a neighbour stands too stays with the nearer of both.</summary>
    public static List<int> Cleared(Houses.Placed h, List<Houses.Placed> all) => h is not HighlandLot ? h.cells
        : h.cells.FindAll(k => !all.Exists(o => o is HighlandLot && o != h && o.cells.Contains(k) && Away(o, k) < Away(h, k)));

    static float Away(Houses.Placed h, int k) => Vector3.Distance(h.frame.Translation with { Y = 0 }, Walkways.Centre(k));
}
