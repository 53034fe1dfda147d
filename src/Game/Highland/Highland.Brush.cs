/*
 * Supplies the brush modes and hints that the highland offers for each tool. A mode pairs a label
 * and hint with two delegates, one that switches a setting of the brush on or off and one that
 * reads it back. The lists are static, so all highlands share them, and Modes hands out the list
 * itself rather than a copy.
 */
using static Reedhaven.BrushMode;

namespace Reedhaven;

// How one paints in the highland
public sealed partial class Highland
{
    static readonly BrushMode[] waters =
    [
        .. Digging,
        new("温泉", "挖出温泉池，或在现有水面画出热气", static (b, on) => b.spring = on, static b => b.spring),
    ];

    static readonly BrushMode[] lands =
    [
        .. Shaping,
        new("冰川", "沿山坡拖出蓝冰舌", static (b, on) => b.glacier = on, static b => b.glacier),
        new("雪峰加高", "在雪峰上再落一笔抬高山脊", static (b, on) => b.summit = on, static b => b.summit),
        new("侧碛脊", "堆出狭长的侧碛脊", static (b, on) => b.moraine = on, static b => b.moraine),
        new("冲积扇", "沿坡脚铺开有分汊沟槽的冲积扇", static (b, on) => b.fan = on, static b => b.fan),
    ];

    static readonly BrushMode[] woods =
    [
        Wood("冷杉林", "冷杉林：刷出覆雪高原冷杉林", 0),
        Wood("红桦金杨", "红桦金杨：刷出金黄红桦与白杨林", 1),
        Wood("格桑花海", "格桑花海：在高原草甸刷出缤纷格桑花", 2),
        Wood("经幡垭口", "经幡垭口：堆起玛尼石堆与五彩风马经幡", 3),
        Line("经幡线", HighlandFieldLines.Kind.Flags),
        Line("草场围栏", HighlandFieldLines.Kind.Fence),
    ];

    static readonly BrushMode[] paths =
    [
        Bridge("自动", "自动架桥：依跨度选伸臂木桥、石砌古桥或经幡吊桥", -1),
        Bridge("藏式木桥", "藏式木桥：过水架起藏式伸臂圆木桥", 0),
        Bridge("经幡吊桥", "经幡吊桥：过湖自动架起五彩经幡铁索吊桥", 1),
        new("连廊", "连廊：从一栋藏屋拖到另一栋搭起木连廊", static (b, on) => b.Corridor = on, static b => b.Corridor),
        new("转山路", "沿陆地拖出窄石路，接到旧路即可转山", static (b, on) =>
        {
            b.kora = on;
            // Only switching on touches the bridge type, with the same -1 that the automatic
            // bridge mode passes; switching off leaves it at that.
            if (on) Bridges.Of(b.World).NewType = -1;
        }, static b => b.kora),
    ];

    static readonly BrushMode[] buildings = Buildings("藏寨", "藏寨：拖动刷出临街藏屋", "白塔", "白塔：点在空地上，换一格会换一种亭塔");

    /// <summary>What is dragged from one cell to another.</summary>
    static BrushMode Line(string label, HighlandFieldLines.Kind kind) =>
        new(label, HighlandFieldLines.Hint(kind), (b, on) =>
        {
            // Off clears the line only while it is still this kind: if Fence was set first, a late
            // off from Flags leaves Fence alone.
            if (on) (b.fieldLine, b.treeBiome) = (kind, CellBiome.Default);
            else if (b.fieldLine == kind) b.fieldLine = HighlandFieldLines.Kind.None;
        }, b => b.fieldLine == kind);

    /// <summary>
    /// House and Pavilion share one list; tools without a list here fall back to the base.
    /// </summary>
    public override BrushMode[] Modes(Tool tool) => tool switch
    {
        Tool.Water => waters,
        Tool.Land => lands,
        Tool.Tree => woods,
        Tool.House or Tool.Pavilion => buildings,
        Tool.Path => paths,
        _ => base.Modes(tool),
    };

    /// <summary>
    /// Pavilion has its hint with or without touch, Water and Tree only with it; the rest give null
    /// and don't ask the base.
    /// </summary>
    public override string? Hint(Tool tool, bool touch) => (tool, touch) switch
    {
        (Tool.Pavilion, _) => "点空地立起白塔、经亭或桑炉，换一格会换一种",
        (Tool.Water, true) => "拖动挖出圣湖水面或压平",
        (Tool.Tree, true) => "选画笔种高原林草，或拖出经幡与木栏",
        _ => null,
    };
}
