using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>What a drive with the police car needs: the count of the lost it has rammed, the siren, and the way out.</summary>
public sealed class DriveBar : HudPanel
{
    Element place = null!;
    Label score = null!;
    int shown = -1;

    public override void Build()
    {
        place = Hud.InterfaceBody.Add(new Element { Name = "wl-drive-hud", Absolute = true, Left = 0, Right = 0, Bottom = Margin, AlignItems = Align.Center, Pickable = false, Displayed = WastelandAction.Driving });
        var bar = place.Add(Capsule());
        Pad(bar, 0, 6);
        score = bar.Add(Text("", FontM, Ink, bold: true));
        (score.MarginLeft, score.MarginRight) = (12, 12);
        Add("drive-siren", "拉响警笛", Well, Ink, WastelandAction.Siren);
        Add("drive-leave", "下车", Accent, OnAccent, WastelandAction.StopDrivingCar);
        Update();

        void Add(string name, string text, Color ground, Color ink, Action click)
        {
            var button = bar.Add(new Element { Name = name, Height = CapH - 12, Radius = CapH / 2 - 6, MarginLeft = 6, BackgroundColor = ground, Justify = Justify.Center });
            Pad(button, 0, 14);
            button.Add(Text(text, FontM, ink));
            Press(button, click);
        }
    }

    public override void Update()
    {
        if (place.Displayed != WastelandAction.Driving)
        {
            place.Displayed = WastelandAction.Driving;
            // The ways into a walk and to other deeds go, and come back.
            Hud.Refresh();
        }
        if (!WastelandAction.Driving || shown == WastelandAction.RamKills) return;
        shown = WastelandAction.RamKills;
        score.Text = Loc.F("警车巡逻 · 撞飞 {0} 只丧尸", shown);
    }

    public override bool Back(BackStep step)
    {
        if (step != BackStep.Walk || !WastelandAction.Driving) return false;
        WastelandAction.StopDrivingCar();
        return true;
    }

    /// <summary>Whoever takes up a tool wants to paint.</summary>
    public override void ToolChanged(Tool tool) => WastelandAction.StopDrivingCar();
}
