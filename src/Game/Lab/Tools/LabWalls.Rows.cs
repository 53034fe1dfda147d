/*
 * Fills the panel's card for the chosen wall with its title, deeds, height and colours; the slider
 * and the swatches go through Change, which edits the spec and tells the history.
 */
namespace Reedhaven;

// What can be chosen for a wall
public sealed partial class LabWalls
{
    public override void AddRows(LabRows rows)
    {
        if (Lab.mode != BuildLab.Mode.Wall || sel is not { Alive: true } w) return;
        var s = w.spec;
        var note = s.closed ? "周长 {0:0} cm，门 {1}" : s.Fence ? "长 {0:0} cm，柴门 {1}，调高变回墙" : "长 {0:0} cm，门洞 {1}，调低变竹篱";
        var row = rows.Title(s.closed ? "房子" : s.Fence ? "竹篱" : "园墙", Loc.F(note, s.Length * 100, s.gates.Count));
        if (s.closed) row.Deed(s.roof ? "minus" : "plus", s.roof ? "去掉屋顶" : "加屋顶", () => SetRoof(w, !w.spec.roof));
        row.Deed("trash", "拆掉", () => Demolish(w));

        var (least, most) = s.closed ? (0.36f, 1.15f) : (0.1f, 0.6f);
        rows.Slide("高度", s.height, least, most, v => Change(w, s => s.height = v));
        var colours = rows.Add("墙色");
        foreach (var colour in LabHouses.TintSwatches[0]) colours.Swatch(colour, s.tint, c => Change(w, s => s.tint = c));
        // A tint with W at 0 means none, and then no swatch is lit.
        colours.Chip("原色", s.tint.W == 0, () => Change(w, static s => s.tint = Colours.Clear));
    }

    void Change(BuildLab.LabWall w, Action<LabWallSpec> change)
    {
        // A row may outlast its wall; changes to one that is gone are dropped.
        if (!w.Alive) return;
        change(w.spec);
        Lab.history.Changed();
    }
}
