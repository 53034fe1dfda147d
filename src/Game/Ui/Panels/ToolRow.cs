using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>The tools that paint, one coin each.</summary>
public sealed class ToolRow : HudPanel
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

    readonly Dictionary<Tool, (Element Coin, Label Tag)> buttons = [];

    public Element Row { get; private set; } = null!;

    public override void Build()
    {
        var row = Row = Hud.BottomLeft.Add(Box(Direction.Row));
        (row.Pickable, row.Height, row.Radius, row.BackgroundColor) = (true, RowH, 26, Paper);
        Pad(row, 0, 4);
        Lip(row, PaperEdge, 4);
        // A tool in hand stands above the row, its name above that.
        row.MarginTop = 30;
        if (Portrait) (row.AlignSelf, row.Justify) = (Align.Stretch, Justify.SpaceBetween);
        const float line = 13;
        var d = MathF.Min(ToolD, (W - 2 * Margin - 8 - line) / ToolsNow.Length - 2);
        foreach (var (tool, label, key, icon) in ToolsNow)
        {
            // What changes things stands apart from what paints them
            if (tool == Tool.Edit)
                row.Add(new Element { Width = 1, Height = 0.56f * d, Shrink = 0, AlignSelf = Align.Center, Margin = new Sides(0, 6), BackgroundColor = PaperEdge, Pickable = false });
            var cell = row.Add(new Element { Name = "tool-" + tool, Width = d, Height = d, AlignItems = Align.Center, Shrink = 0, Margin = new Sides(0, 1) });
            var coin = cell.Add(Coin(icon, d));
            Ease(coin, 0.25f, Eased.Scale, Eased.Translate, Eased.BackgroundColor);
            var name = Phone ? label : Loc.T(label) + " " + key;
            var tag = cell.Add(Text(name, FontS, Paper));
            (tag.BackgroundColor, tag.Radius, tag.Absolute, tag.Bottom, tag.Displayed) = (Ink, 8, true, d + 16, false);
            Pad(tag, 3, 8);
            Press(cell, () => PressTool(tool));
            buttons[tool] = (coin, tag);
        }
    }

    public override void Refresh(Brush b)
    {
        foreach (var (tool, (coin, tag)) in buttons)
        {
            var on = Holds(b, tool);
            coin.BackgroundColor = on ? Accent : Accent.WithAlpha(0);
            Lip(coin, AccentEdge, on ? 3 : 0);
            coin[0].ImageTint = on ? OnAccent : Ink;
            coin.Translate = new Vector2(0, on ? -12 : 0);
            coin.Scale = new Vector2(on ? 1.0869565f : 1);
            tag.Displayed = on;
            coin.Parent!.Tooltip = on ? "" : tag.Text;
        }
    }

    /// <summary>The tool in hand is laid down when it is pressed again.</summary>
    void PressTool(Tool t) => Brush?.SetTool(Holds(Brush, t) ? Tool.Look : t);

    /// <summary>A pavilion is one of the houses.</summary>
    static bool Holds(Brush b, Tool t) => t == b.tool || t == Tool.House && b.tool == Tool.Pavilion;
}
