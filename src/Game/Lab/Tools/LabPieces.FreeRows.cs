/*
 * Builds the panel rows for placing without a grid: the switch between grid and free, the choice
 * of adding or adjusting, and the buttons and sliders of one chosen free piece. AddRows calls
 * AddFreeRows first, and AddFreeTitle and AddFreeSliders only once a living free piece is chosen.
 * The buttons and sliders that edit a piece go through Change, which also records the step in the
 * history.
 */
namespace Reedhaven;

// What can be chosen while pieces are placed freely
public sealed partial class LabPieces
{
    /// <summary>Parts are sorted by what their names contain. The first shelf holds what was used last.</summary>
    public static readonly (string Name, string[] Contains)[] partShelves =
    [
        ("常用",     []),
        ("墙",       ["wall", "metalplate", "fence-panel", "planks_01", "brick-wall"]),
        ("门窗",     ["door", "window", "gate", "shutter"]),
        ("地板屋顶", ["floor", "roof", "slab", "plank_", "awning"]),
        ("柱梁",     ["column", "pillar", "beam", "rebar", "scaffold", "pipe"]),
        ("楼梯栏杆", ["stair", "railing", "ladder"]),
        ("杂物",     ["barrel", "crate", "box", "tyre", "trash", "rubbish", "brick-pile", "bricks", "sandbag", "pallet", "cabinet", "bin", "sign", "garden."]),
    ];

    /// <summary>
    /// Compared with size.Y times the entry's own scale: 0.6 high at scale 2 makes 1.2 and is left
    /// out, exactly 1.1 stays. The shelf of recent parts skips this test.
    /// </summary>
    const float TallestPart = 1.1f;

    /// <summary>The parts on a shelf; what is higher than a storey is none.</summary>
    public List<BuildCatalog.Entry> Parts(int shelf) => shelf == 0
        ? Named(Preferences.String(RecentKey).Split(',', StringSplitOptions.RemoveEmptyEntries))
        : Catalogue!.entries.FindAll(e => !e.id.Contains('@') && e.group != "_town" && e.size.Y * e.scale <= TallestPart &&
            Array.Exists(partShelves[shelf].Contains, part => e.id.Contains(part, StringComparison.OrdinalIgnoreCase)));

    void AddFreeRows(LabRows rows)
    {
        var row = rows.Add("摆放").Chip("按格", !FreeOn, () => FreeOn = false).Chip("自由", FreeOn, () => FreeOn = true);
        if (!FreeOn) return;
        // Grouping counts as adjusting too, so adding has to end it as well. While a group is
        // picked with freeAdding still true, neither chip is lit.
        row.Chip("加零件", !Adjusts, () => (freeAdding, grouping) = (true, false)).Chip("调整", !freeAdding, () => freeAdding = false);
        AddGroupRows(rows);
    }

    /// <summary>What can be done with a piece that stands freely.</summary>
    LabRows.Adder AddFreeTitle(LabRows rows, BuildLab.LabProp p)
    {
        var title = rows.Title(Catalogue?.Find(p.id)?.name ?? p.id, Loc.F("已放 {0} / {1}", FreeCount, MostFree))
            .Deed("copy", "复制", () => CopyBeside(p))
            .Deed("pointer", "选后面的", PickBehind)
            .Deed("minus", "放平", () => Change(p, static p => (p.pitch, p.roll) = (0, 0)))
            .Deed("build.place", "落地", () => Change(p, p => SetFoot(p, Lab.GroundAt(p.c))));
        if (Island.Desert && WastelandLife.IsDrum(p.id)) title.Deed("lamp", p.lit ? "熄灭" : "点燃", () => Change(p, static p => p.lit = !p.lit));
        return title;
    }

    void AddFreeSliders(LabRows rows, BuildLab.LabProp p)
    {
        // Turning brings other ground under the corners, so Reshape works out y again to keep the
        // foot at its height. Tilting needs no such step, because FreeBase looks only at size and
        // yaw.
        rows.Slide("朝向", p.yaw, 0, 360, v => Change(p, p => Reshape(p, v, p.scale)));
        rows.Slide("前后倾", p.pitch, -90, 90, v => Change(p, p => p.pitch = v));
        rows.Slide("左右倾", p.roll, -90, 90, v => Change(p, p => p.roll = v));
        rows.Slide("高度", p.y, 0, 2.5f, v => Change(p, p => p.y = v));
    }

    void Change(BuildLab.LabProp p, Action<BuildLab.LabProp> change)
    {
        // The callbacks hold on to the piece, which may have been taken down before one of them
        // runs.
        if (!p.Alive) return;
        change(p);
        Lab.history.Changed();
    }

    void CopyBeside(BuildLab.LabProp p)
    {
        if (FreeCount >= MostFree)
        {
            Lab.NoRoom();
            return;
        }
        // One width along the piece's own turned x axis, so a piece 0.4 wide gets its copy 0.4
        // away, side against side.
        sel = Copy(p, p.c + LabHouses.Turned(new Vector2(FreeSize(p).X, 0), p.yaw));
        Lab.history.Changed();
    }
}
