using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>The empty hand, undo and redo.</summary>
public sealed class SideButtons : HudPanel
{
    /// <summary>What the hand gives back when it is pressed again.</summary>
    sealed class LastBrush
    {
        public Tool Tool = Tool.House;
    }

    Element hand = null!, undo = null!, redo = null!;

    public Element Row { get; private set; } = null!;

    public override void Build()
    {
        var side = Row = Hud.BottomRight.Add(Box(Direction.Row));
        (side.Height, side.AlignSelf) = (RowH, Align.End);
        hand = side.Add(RoundButton("hand-stop", SideD, ToggleHand));
        undo = side.Add(RoundButton("arrow-back-up", SideD, () => Brush?.Undo(false)));
        redo = side.Add(RoundButton("arrow-forward-up", SideD, () => Brush?.Undo(true)));
        undo.MarginLeft = redo.MarginLeft = Size.Compact ? 4 : 12;
    }

    void ToggleHand()
    {
        var last = Kept<LastBrush>().Tool;
        Brush?.SetTool(Brush.tool != Tool.Look ? Tool.Look : Island.Kind.Offers(last) ? last : Tool.Land);
    }

    public override void Update() => ShowHistory();

    public override void Refresh(Brush b)
    {
        ShowHistory();
        MarkRound(hand, b.tool == Tool.Look);
        if (b.tool is not (Tool.Custom or Tool.Look)) Kept<LastBrush>().Tool = b.tool;
    }

    void ShowHistory()
    {
        if (Brush?.island.World is { } world) (undo.Displayed, redo.Displayed) = (world.CanUndo, world.CanRedo);
    }
}
