/*
 * Fills the rows of choices for houses: a row of decorations, or four tabs of design for the
 * chosen house while it stands. Most design choices write one value of its spec through Change,
 * which then tells the history. Plan and kind go through SetPlan and SetKind, since they also
 * alter size, roof or height. The colour rows share tintTarget, which selects both the swatches
 * and the field that Tint returns.
 */
namespace Reedhaven;

// What can be chosen for a house, and for its walls
public sealed partial class LabHouses
{
    /// <summary>
    /// The place of a name decides what is stored, so another order would change what existing
    /// values mean. Ridge, sweep and band are stored one lower, with -1 for the first entry; plans
    /// and upper floors go through the tables below.
    /// </summary>
    static readonly string[]
        decorNames = ["灯笼", "花槽", "烟囱", "招牌", "竹帘", "风铃", "春联", "布幌", "灯串", "花窗", "鸟笼", "雨棚"],
        planNames = ["方形", "六角", "八角", "圆"],
        kindNames = ["民居", "亭"],
        wallNames = ["粉墙", "板壁", "上板下粉"],
        endNames = ["硬山", "马头墙", "观音兜"],
        tileNames = ["小青瓦", "筒瓦", "蝴蝶瓦"],
        ridgeNames = ["随机", "甘蔗脊", "雌毛脊", "纹头脊", "卷棚"],
        sweepNames = ["随机", "平缓", "适中", "高翘"],
        dormerNames = ["无", "一个", "两个"],
        recipeNames = ["民居", "铺子", "酒楼", "客栈", "茶馆", "作坊", "门楼", "水阁"],
        upperNames = ["按开间", "乌镇格窗", "格子长窗", "支摘窗", "粉墙小窗", "凹廊"],
        bandNames = ["按用途", "平墙", "腰檐", "阳台", "外廊", "廊台"],
        tintNames = ["墙色", "木色", "瓦色"];

    // What the entries of two of them are stored as
    static readonly int[] planSides = [0, 6, 8, 16], upperKinds = [-1, 5, 1, 2, 3, 4];

    /// <summary>For walls, wood and roofs.</summary>
    public static readonly Color[][] TintSwatches =
    [
        Paints("#f1ede3", "#e8dcc0", "#cfcfc8", "#b5654a", "#8f9893", "#5c5a57"),
        Paints("#5a3d2b", "#9a3326", "#2b2826", "#9a7350", "#5f6f5a", "#2f4a6a"),
        Paints("#4a4744", "#6b7276", "#2a2827", "#7a4a3a", "#c9a23a", "#3f7a5a"),
    ];

    static Color[] Paints(params string[] hex) => Array.ConvertAll(hex, Colours.Parse);

    /// <summary>Which of a house's colours are being changed.</summary>
    int tintTarget;

    public override void AddRows(LabRows rows)
    {
        if (Lab.Tool == BuildLab.Mode.Decor) AddDecorations(rows);
        else if (Lab.mode == BuildLab.Mode.House && sel is { Alive: true } h) AddDesign(rows, h);
    }

    void AddDecorations(LabRows rows)
    {
        var row = rows.Add()
            .Chip("开窗", Lab.mode == BuildLab.Mode.Window, () => Lab.mode = BuildLab.Mode.Window)
            .Chip("常春藤", Lab.mode == BuildLab.Mode.Ivy, () => Lab.mode = BuildLab.Mode.Ivy);
        foreach (var (k, name) in decorNames.Index())
            row.Chip(name, Lab.mode == BuildLab.Mode.Decor && decorKind == k, () => (Lab.mode, decorKind) = (BuildLab.Mode.Decor, k));
    }

    void AddDesign(LabRows rows, BuildLab.LabHouse h)
    {
        var s = h.spec;
        // SetPlan leaves a ridge of 1 on a rectangular house and 0 on a round one, which closes
        // the gabled choices to the latter.
        var (round, pavilion, gabled, plain) = (s.Polygon, s.Pavilion, s.ridge > 0.97f, s is { Polygon: false, Pavilion: false });
        // The label shows the roof as it was when the row was made, but the press reads it anew.
        rows.Title("房子", Loc.F("{0:0}×{1:0} cm，{2} 层，门 {3}，窗 {4}", s.Lf * 100, s.Wf * 100, s.Floors, s.doors.Count, s.windows.Count))
            .Deed(s.roof ? "minus" : "plus", s.roof ? "去掉屋顶" : "加屋顶", () => SetRoof(h, !h.spec.roof))
            .Deed("trash", "拆掉", () => Demolish(h));

        rows.tab = "形状";
        rows.Choose("平面", planNames, Array.IndexOf(planSides, s.poly), k => SetPlan(h, planSides[k]));
        rows.Choose("类型", kindNames, s.kind, k => SetKind(h, k));
        // Boards above plaster need an upper floor
        Choose("墙面", s.Floors > 1 || s.walls > 1 ? wallNames : wallNames[..2], s.walls, static (s, k) => s.walls = k, !pavilion);
        Choose("山墙", endNames, s.ends, static (s, k) => s.ends = k, !pavilion && gabled);

        rows.tab = "屋顶";
        Choose("瓦", tileNames, s.tiles, static (s, k) => s.tiles = k, gabled);
        Choose("屋脊", ridgeNames, s.ridgeStyle + 1, static (s, k) => s.ridgeStyle = k - 1, !round && gabled);
        Choose("起翘", sweepNames, s.sweep + 1, static (s, k) => s.sweep = k - 1, true);
        Choose("老虎窗", dormerNames, s.dormers, static (s, k) => s.dormers = k, plain && gabled);

        rows.tab = "用途";
        Choose("用途", recipeNames, s.recipe, static (s, k) => s.recipe = k, plain);
        // The second entry is stored as 5, and IndexOf turns that 5 back into the second entry.
        Choose("二层", upperNames, Array.IndexOf(upperKinds, s.upper), static (s, k) => s.upper = upperKinds[k], plain);
        Choose("腰檐", bandNames, s.band + 1, static (s, k) => s.band = k - 1, plain && s.Floors > 1)
            .Chip("挂灯笼", s.lanterns, () => Change(h, static s => s.lanterns = !s.lanterns), plain);

        rows.tab = "颜色";
        AddColours(rows, h);

        LabRows.Adder Choose(string head, string[] names, int now, Action<LabHouseSpec, int> set, bool enabled) =>
            rows.Choose(head, names, now, k => Change(h, s => set(s, k)), enabled);
    }

    void AddColours(LabRows rows, BuildLab.LabHouse h)
    {
        // This is a copy of the colour. An alpha of 0 means no tint, and the mixer then starts
        // from a colour that suits the part.
        var now = Tint(h.spec);
        rows.Choose("颜色", tintNames, tintTarget, k => tintTarget = k);
        var row = rows.Add();
        foreach (var colour in TintSwatches[tintTarget]) row.Swatch(colour, now, Paint);
        row.Chip("原色", now.W == 0, () => Paint(Colours.Clear));
        rows.Mix(now.W > 0 ? now : Colours.Parse(tintTarget switch { 0 => "#f1ede3", 2 => "#4a4744", _ => h.spec.Pavilion ? "#9a3326" : "#5b3b27" }), Paint);

        void Paint(Color colour) => Change(h, s => Tint(s) = colour);
    }

    /// <summary>
    /// Returns the field itself, so that Paint can assign to it. The target is read at each call.
    /// </summary>
    ref Color Tint(LabHouseSpec s)
    {
        if (tintTarget == 0) return ref s.wallTint;
        if (tintTarget == 1) return ref s.woodTint;
        return ref s.roofTint;
    }

    void Change(BuildLab.LabHouse h, Action<LabHouseSpec> change)
    {
        // The callbacks of the rows keep their house, which may be gone before one of them runs.
        if (!h.Alive) return;
        change(h.spec);
        Lab.history.Changed();
    }

    /// <summary>A round house is as wide as it was long, or where that finds no room, as it was deep.</summary>
    void SetPlan(BuildLab.LabHouse h, int sides)
    {
        var (s, w) = (h.spec, Lab.island.World);
        if (!h.Alive || sides == s.poly) return;
        // A house of 1.6 by 1.0 tries 1.6 by 1.6 and then 1.0 by 1.0. Back to a rectangle there is
        // one try, at most 1.4 deep: 2 by 2 becomes 2 by 1.4.
        ReadOnlySpan<Vector2> sizes = sides == 0 ? [new(s.Lf, MathF.Min(s.Wf, 1.4f))] : [new(MathF.Max(s.Lf, s.Wf)), new(MathF.Min(s.Lf, s.Wf))];
        foreach (var size in sizes)
        {
            var c = OnGrid(h) ? SnapCentre(h.c, h.yaw, size.X, size.Y) : h.c;
            // Nothing is written to the house before a size has passed, so it stays as it was when
            // none fits. Outside Main the first size is taken.
            if (Lab.Main && !CanStand(w, h, Footprint(w, c, h.yaw, size.X, size.Y))) continue;
            (h.c, s.Lf, s.Wf, s.poly, s.ridge) = (c, size.X, size.Y, sides, sides == 0 ? 1 : 0);
            if (sides > 0) s.rise = MathF.Max(s.rise, 0.4f);
            if (!s.roof) SetRoof(h, true);
            s.DefaultWindows();
            Settle(h, isNew: false);
            return;
        }
        Lab.NoRoom();
    }

    void SetKind(BuildLab.LabHouse h, int kind)
    {
        if (!h.Alive || kind == h.spec.kind) return;
        if (kind == 1 && !h.spec.roof) SetRoof(h, true);
        Change(h, s =>
        {
            s.kind = kind;
            // Tested after the kind is set. A rise of 0.3 and a height of 0.9 become 0.36 and
            // 0.66; going back to the other kind does not restore them.
            if (s.Pavilion) (s.ridge, s.rise, s.H) = (0, MathF.Max(s.rise, 0.36f), MathF.Min(s.H, 0.66f));
        });
    }
}
