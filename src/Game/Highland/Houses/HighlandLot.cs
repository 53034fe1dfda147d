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

    public override HouseSpec SheetToCarry(HouseSpec sheet) => (likeness with { Width = Maths.Round(100 * size.X), Plain = !gilded }).SheetToCarry(sheet);

    /// <summary>The cells that are cleared when a house goes. One on which a neighbour stands too stays with the one that has its middle.</summary>
    public static List<int> Cleared(Houses.Placed h, List<Houses.Placed> staying)
    {
        if (h is not HighlandLot) return h.cells;
        var own = h.cells.FindAll(k => !staying.Exists(o => o is HighlandLot && o.cells.Contains(k) && Beyond(o, k) < Beyond(h, k)));
        // A narrow house may stand between two middles.
        return own.Count > 0 ? own : h.cells.FindAll(k => Aside(h, k) <= 0.5f);
    }

    /// <summary>How far the middle of a cell lies outside the side walls, and how far from the middle between them.</summary>
    static float Beyond(Houses.Placed h, int k) => MathF.Max(0, Aside(h, k) - h.size.X / 2);
    static float Aside(Houses.Placed h, int k) => MathF.Abs(h.frame.Inverse().Point(Walkways.Centre(k)).X);
}
