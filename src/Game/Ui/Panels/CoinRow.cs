using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>A row of tools, one coin each. The tool in hand stands above the row, and its name above that.</summary>
public abstract class CoinRow : HudPanel
{
    /// <summary>Width of the line between two groups, with the room around it.</summary>
    const float LineRoom = 13;

    /// <param name="Cell">Holds the coin and its name, and is pressed.</param>
    protected readonly record struct ToolCoin(Element Cell, Label Tag);

    float diameter;

    public Element Row { get; private set; } = null!;

    /// <summary>Makes the empty row for so many coins.</summary>
    protected void BuildRow(int coins)
    {
        Row = Hud.BottomLeft.Add(Box(Direction.Row));
        (Row.Pickable, Row.Height, Row.Radius, Row.BackgroundColor) = (true, RowH, 26, Paper);
        Pad(Row, 0, 4);
        Lip(Row, PaperEdge, 4);
        Row.MarginTop = 30;
        if (Portrait) (Row.AlignSelf, Row.Justify) = (Align.Stretch, Justify.SpaceBetween);
        // Undo, redo and the hand lie beside it, or above it where the window is upright.
        var beside = Portrait ? 0 : 3 * (SideD + 12);
        diameter = MathF.Min(ToolD, (W - 2 * Margin - 8 - LineRoom - beside) / coins - 2);
    }

    /// <summary>Sets what follows apart.</summary>
    protected void AddLine() => Row.Add(new Element
    {
        Width = 1, Height = 0.56f * diameter, Shrink = 0, AlignSelf = Align.Center, Margin = new Sides(0, (LineRoom - 1) / 2), BackgroundColor = PaperEdge, Pickable = false,
    });

    protected ToolCoin AddCoin(string name, string icon, string label, Action press)
    {
        var d = diameter;
        var cell = Row.Add(new Element { Name = name, Width = d, Height = d, AlignItems = Align.Center, Shrink = 0, Margin = new Sides(0, 1) });
        Ease(cell.Add(Coin(icon, d)), 0.25f, Eased.Scale, Eased.Translate, Eased.BackgroundColor);
        var tag = cell.Add(Text(label, FontS, Paper));
        (tag.BackgroundColor, tag.Radius, tag.Absolute, tag.Bottom, tag.Displayed) = (Ink, 8, true, d + 16, false);
        Pad(tag, 3, 8);
        Press(cell, press);
        return new ToolCoin(cell, tag);
    }

    protected static void Mark(ToolCoin tool, bool on)
    {
        var coin = tool.Cell[0];
        coin.BackgroundColor = on ? Accent : Accent.WithAlpha(0);
        Lip(coin, AccentEdge, on ? 3 : 0);
        coin[0].ImageTint = on ? OnAccent : Ink;
        coin.Translate = new Vector2(0, on ? -12 : 0);
        coin.Scale = new Vector2(on ? 1.0869565f : 1);
        tool.Tag.Displayed = on;
    }
}
