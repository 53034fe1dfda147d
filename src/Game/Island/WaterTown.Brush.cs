/*
 * Gives the painting tools their rows of brush modes and some their line of help. The rows are
 * static arrays, and a mode is switched and read back through the brush itself, as the lotus pair
 * of lambdas shows. Modes leaves tools it does not name to WorldKind, so Land keeps its shaping
 * modes.
 */
using static Reedhaven.BrushMode;

namespace Reedhaven;

// How one paints in the water town
public sealed partial class WaterTown
{
    static readonly BrushMode[] waters =
    [
        .. Digging,
        new("荷塘", "荷塘：在水面刷出大片盛放荷花", static (b, on) => b.lotusPond = on, static b => b.lotusPond),
    ];

    static readonly BrushMode[] woods =
    [
        Wood("混林", "混林：按江南水土自然混生群树", 0),
        Wood("竹海", "竹海：刷出成片摇曳翠竹林", 1),
        Wood("稻浪", "稻浪：在平地或梯田刷出金黄稻田", 2),
        Wood("银杏枫", "银杏枫：刷出金黄银杏与红枫林", 3),
    ];

    static readonly BrushMode[] buildings = Buildings("街屋", "街屋：拖动刷出临街房屋", "亭阁", "亭阁：点陆地放亭，点近岸水面建湖心亭");

    // A new bridge takes the chosen kind; galleries are drawn with the same tool.
    static readonly BrushMode[] paths =
    [
        Bridge("自动", "自动架桥：依河宽自动选石拱桥或廊桥", -1),
        Bridge("石拱桥", "石拱桥：过水路架起江南石拱桥", 0),
        Bridge("廊桥", "廊桥：过水路自动架起风雨廊桥", 1),
        new("连廊", "连廊：从一栋房屋拖到另一栋搭起连廊", static (b, on) => b.Corridor = on, static b => b.Corridor),
    ];

    /// <summary>
    /// House and Pavilion share one row. As it is not empty, WorldKind.Offers accepts Pavilion even
    /// where Tools has no entry for it.
    /// </summary>
    public override BrushMode[] Modes(Tool tool) => tool switch
    {
        Tool.Water => waters,
        Tool.Tree => woods,
        Tool.House or Tool.Pavilion => buildings,
        Tool.Path => paths,
        _ => base.Modes(tool),
    };

    /// <summary>
    /// Null means that this world has no line of its own, as for Tree with a mouse.
    /// </summary>
    public override string? Hint(Tool tool, bool touch) => (tool, touch) switch
    {
        (Tool.Water, false) => "按住拖动挖出水面，Shift 压平，选荷塘刷满池荷花",
        (Tool.Water, true) => "拖动挖出水面，选荷塘刷满池荷花",
        (Tool.Tree, true) => "拖动种树，可切竹海、稻浪或银杏枫",
        _ => null,
    };
}
