using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>In the upper right corner: only looking, and the settings.</summary>
public sealed class CornerButtons : HudPanel
{
    public override void Build()
    {
        var row = Hud.MainLayer.Add(Box(Direction.Row));
        (row.Absolute, row.Top, row.Right) = (true, Margin, Margin + (Portrait ? 4 : 0));
        var look = row.Add(RoundButton("camera", "只看风景，拍照", SideD, Hud.Panel<LookControls>().HideInterface));
        (look.Name, look.MarginRight) = ("look", 10);
        row.Add(RoundButton("settings", "设置", SideD, Hud.Show<SettingsSheet>)).Name = "settings";
    }
}
