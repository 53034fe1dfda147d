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
}
