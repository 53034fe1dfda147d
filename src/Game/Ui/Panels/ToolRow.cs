namespace Reedhaven;

/// <summary>The tools that paint.</summary>
public sealed class ToolRow : CoinRow
{
    public static readonly (Tool Tool, string Label, string Key, string Icon)[] TownTools =
    [
        (Tool.Water, "水",     "1", "ripple"),
        (Tool.Land,  "陆地",   "2", "mountain"),
        (Tool.Tree,  "树",     "3", "tree"),
        (Tool.House, "房子",   "4", "home"),
        (Tool.Path,  "石板路", "5", "road"),
        (Tool.Erase, "擦除",   "E", "eraser"),
        (Tool.Edit,  "修改",   "Q", "pointer"),
        (Tool.Custom, "自建",  "B", "build.hammer"),
    ];

    static (Tool Tool, string Label, string Key, string Icon)[] ToolsNow => Island.Kind.Tools;

    /// <summary>What a coin is called; a pavilion is one of the houses.</summary>
    public static string? NameOf(Tool tool) => Array.Find(ToolsNow, t => t.Tool == (tool == Tool.Pavilion ? Tool.House : tool)).Label;

    readonly Dictionary<Tool, ToolCoin> coins = [];

    public override void Build()
    {
        BuildRow(ToolsNow.Length);
        foreach (var (tool, label, key, icon) in ToolsNow)
        {
            // What changes things stands apart from what paints them
            if (tool == Tool.Edit) AddLine();
            coins[tool] = AddCoin("tool-" + tool, icon, Phone ? label : Loc.T(label) + " " + key, () => PressTool(tool));
        }
    }

    public override void Refresh(Brush b)
    {
        Row.Displayed = !Hud.Building && Interiors.Current is null;
        foreach (var (tool, coin) in coins)
        {
            var on = Holds(b, tool);
            Mark(coin, on);
            coin.Cell.Tooltip = on ? "" : coin.Tag.Text;
        }
    }

    /// <summary>The tool in hand is laid down when it is pressed again.</summary>
    void PressTool(Tool t) => Brush?.SetTool(Holds(Brush, t) ? Tool.Look : t);

    /// <summary>A pavilion is one of the houses.</summary>
    static bool Holds(Brush b, Tool t) => t == b.tool || t == Tool.House && b.tool == Tool.Pavilion;
}
