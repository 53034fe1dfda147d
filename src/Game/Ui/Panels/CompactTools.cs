using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>
/// On a phone or tablet held upright the lower panels fold away behind two buttons: one names the tool in hand and opens the
/// others, one opens how it paints. It refreshes after all panels, for it hides what they show.
/// </summary>
public sealed class CompactTools : HudPanel
{
    Element left = null!, tools = null!, chevron = null!, options = null!;
    Label toolName = null!, optionsName = null!;
    bool toolsOpen, optionsOpen;

    public override void Build()
    {
        if (!Size.Compact) return;
        var row = Hud.Panel<SideButtons>().Row;
        (row.AlignSelf, row.Justify) = (Align.Stretch, Justify.SpaceBetween);
        left = Box(Direction.Row);
        row.Insert(0, left);
        tools = left.Add(Capsule());
        (tools.Name, tools.MinWidth, tools.MarginRight) = ("portrait-tools", 44, 6);
        Pad(tools, 0, 10);
        toolName = tools.Add(Text("画具", FontS, Ink));
        (toolName.Ellipsis, toolName.MarginRight) = (true, 4);
        chevron = tools.Add(Icon("sheet.expand", 14, AccentInk));
        Press(tools, () => Open(!toolsOpen, false));
        options = left.Add(Capsule());
        options.Name = "brush-options";
        optionsName = options.Add(Text("画笔选项", FontS, Ink));
        Pad(optionsName, 0, 10);
        Press(options, () => Open(false, !optionsOpen));
    }

    void Open(bool toolRow, bool brushOptions)
    {
        (toolsOpen, optionsOpen) = (toolRow, brushOptions);
        Hud.Refresh();
    }

    /// <summary>Something was chosen among the options, so they fold away again.</summary>
    public void Chosen() => Open(toolsOpen, false);

    public override void ToolChanged(Tool tool) => (toolsOpen, optionsOpen) = (false, false);

    public override void Refresh(Brush b)
    {
        if (!Size.Compact) return;
        var (bar, density, row) = (Hud.Panel<BrushOptions>().Bar, Hud.Panel<DensityBar>().Bar, Hud.Panel<ToolRow>().Row);
        var play = Hud.Panel<PlayRow>();
        var looks = b.tool == Tool.Look;
        var action = play.Allowed ? play.Title : null;
        var playing = play.Allowed && (action is not null || Kept<Pastime>().MenuOpen);
        options.Displayed = bar.Displayed && !playing;
        optionsOpen &= options.Displayed;
        toolsOpen &= !playing;
        optionsName.Text = Loc.T(optionsOpen ? "收起选项" : "画笔选项");
        if (!optionsOpen) bar.Displayed = density.Displayed = false;

        // An empty hand has nothing to name, so the tools lie open; and so do those of the lab.
        tools.Displayed = !looks && !playing && !Hud.Building && Interiors.Current is null;
        toolName.Text = Loc.T(ToolRow.NameOf(b.tool) ?? "画具");
        SetIcon(chevron, toolsOpen ? "sheet.collapse" : "sheet.expand");
        row.Displayed &= !playing && (toolsOpen || looks);
        Hud.Panel<LabRail>().Row.Displayed &= !playing;
        row.MarginTop = looks ? 6 : 30;
        ShowPlay(play, playing, looks, action);
        MarkCapsule(tools, toolsOpen);
        MarkCapsule(options, optionsOpen);
        var nothingOpen = action is not null || !playing && !row.Displayed && !Hud.Building && !optionsOpen;
        Hud.Panel<Toast>().Place.Bottom = Margin + (nothingOpen ? Size.Pick(56, 58, 0) : Size.Pick(142, 146, 0));
    }

    /// <summary>The menu takes the place of the row above the tools; until it opens, only its chip is there.</summary>
    void ShowPlay(PlayRow play, bool playing, bool looks, string? action)
    {
        Hud.Panel<SideButtons>().Row.Displayed = !playing;
        var place = playing ? play.Row : left;
        if (play.Interact.Parent != place) place.Add(play.Interact);
        play.Row.Displayed = playing;
        play.Walk.Displayed = playing && action is null;
        play.Interact.Displayed &= playing || looks;
        if (action is not null) play.NameAction(action);
    }
}
