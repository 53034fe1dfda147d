using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>Undo, redo and the empty hand.</summary>
public sealed class SideButtons : HudPanel
{
    /// <summary>The last tool that painted.</summary>
    sealed class LastBrush
    {
        public Tool Tool = Tool.House;
    }

    Element hand = null!, undo = null!, redo = null!;

    /// <summary>For so long a button that was pressed takes presses although it is hidden: one click too many must not paint.</summary>
    const double Still = 2;
    double undoUntil, redoUntil;

    public Element Row { get; private set; } = null!;

    public override void Build()
    {
        var side = Row = Hud.BottomRight.Add(Box(Direction.Row));
        (side.Height, side.AlignSelf) = (RowH, Align.End);
        undo = side.Add(RoundButton("arrow-back-up", "撤销 Ctrl+Z", SideD, () => Step(redo: false)));
        redo = side.Add(RoundButton("arrow-forward-up", "重做 Ctrl+Y", SideD, () => Step(redo: true)));
        hand = side.Add(RoundButton("hand-stop", "空手 H", SideD, ToggleHand));
        undo.Name = "undo";
        redo.MarginLeft = hand.MarginLeft = Size.Compact ? 4 : 12;
    }

    void Step(bool redo)
    {
        Brush?.Undo(redo);
        if (redo) redoUntil = Clock.UnscaledTime + Still;
        else undoUntil = Clock.UnscaledTime + Still;
    }

    /// <summary>Pressed again, the hand gives back what it held.</summary>
    void ToggleHand()
    {
        if (Brush?.tool != Tool.Look) Brush?.SetTool(Tool.Look);
        else if (Hud.Building) Brush.SetTool(Tool.Custom);
        else TakeLastBrush();
    }

    /// <summary>Goes on painting.</summary>
    public void TakeLastBrush()
    {
        var last = Kept<LastBrush>().Tool;
        Brush?.SetTool(Island.Kind.Offers(last) ? last : Tool.Land);
    }

    public override void Update() => ShowHistory();

    public override void Refresh(Brush b)
    {
        ShowHistory();
        MarkRound(hand, b.tool == Tool.Look);
        if (b.tool is not (Tool.Custom or Tool.Look)) Kept<LastBrush>().Tool = b.tool;
    }

    /// <summary>Hidden buttons keep their room, or a second click on undo would meet another one.</summary>
    void ShowHistory()
    {
        if (Brush?.island.World is not { } world) return;
        Show(undo, world.CanUndo, undoUntil);
        Show(redo, world.CanRedo, redoUntil);
    }

    static void Show(Element button, bool can, double until) =>
        (button.Visible, button.Opacity) = (can || Clock.UnscaledTime < until, can ? 1 : 0);
}
