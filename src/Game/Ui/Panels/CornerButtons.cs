using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>In the upper right corner: how everything was built, only looking, and the settings.</summary>
public sealed class CornerButtons : HudPanel
{
    Element replay = null!;

    public Element Row { get; private set; } = null!;

    public override void Build()
    {
        var row = Row = Hud.MainLayer.Add(Box(Direction.Row));
        (row.Absolute, row.Top, row.Right) = (true, Margin, Margin + (Portrait ? 4 : 0));
        replay = row.Add(RoundButton("history", "回放建造", SideD, () => Lab?.Replay()));
        (replay.Name, replay.MarginRight) = ("replay-start", 10);
        var look = row.Add(RoundButton("camera", "只看风景，拍照", SideD, Hud.Panel<LookControls>().HideInterface));
        (look.Name, look.MarginRight) = ("look", 10);
        row.Add(RoundButton("settings", "设置", SideD, Hud.Show<SettingsSheet>)).Name = "settings";
        Update();
    }

    /// <summary>What was built can be seen again while one builds.</summary>
    public override void Update() => replay.Displayed = Brush is { tool: Tool.Custom } && Lab is { CanReplay: true };
}
