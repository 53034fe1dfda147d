/*
 * Offers garden and bed settings as panel rows, according to the lab's mode. Bed rows need a
 * selected bed; their choices go through Paint, which also keeps the look as the brush.
 */
namespace Reedhaven;

// What can be chosen for plants and beds
public sealed partial class LabGarden
{
    /// <summary>
    /// In the order of Fence, for the index of a name is cast to it: 3 is LowWall.
    /// </summary>
    static readonly string[] fenceNames = ["石栏", "木栏", "竹篱", "矮花墙", "雕花栏", "不围"];

    static readonly Color[] swatches = Array.ConvertAll(
        ["#ece7dc", "#8f9893", "#55585a", "#2b2826", "#a33a2b", "#9a6a3e", "#7c5a3a", "#9fb866", "#c8b46a", "#f1ede3"], Colours.Parse);

    public override void AddRows(LabRows rows)
    {
        if (Lab.mode is BuildLab.Mode.Path or BuildLab.Mode.Bed or BuildLab.Mode.Plant) rows.Add().Chip("自动造景", gardenOn, Switch, icon: "build.garden");
        if (Lab.mode == BuildLab.Mode.Plant) rows.Choose("花草", PlantNames, plantKind, k => plantKind = k);
        if (Lab.mode != BuildLab.Mode.Bed || sel is not { at: var c }) return;
        var look = LookAt(c);
        rows.Title("花台", "").Deed("build.reroll", "换一个", () => PaintBed(LookAt(c))).Deed("build.garden", "全部花台", () => PaintAllBeds(LookAt(c)));
        rows.Choose("围栏", fenceNames, (int)look.fence, k =>
        {
            // Another fence brings its natural colour and seed 0, so choosing the present one
            // again must not wipe a chosen colour.
            if (look.fence != (Fence)k) Paint(new BedLook((Fence)k, Natural((Fence)k), 0));
        });
        var colours = rows.Add("颜色");
        foreach (var colour in swatches) colours.Swatch(colour, look.colour, Tint);
        rows.Mix(look.colour, Tint);

        void Tint(Color colour) => Paint(look with { colour = colour });
    }

    public void Switch()
    {
        // Part of LayoutKey, so the next look around plans anew.
        gardenOn = !gardenOn;
        Lab.history.Changed();
    }

    void Paint(BedLook look)
    {
        bedBrush = look;
        PaintBed(look);
    }
}
