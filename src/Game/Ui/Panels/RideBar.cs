using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>What a boat ride needs: the lanterns collected so far, a bell, and the way ashore.</summary>
public sealed class RideBar : HudPanel
{
    Element place = null!;
    Label score = null!;
    int shown = -1;

    public override void Build()
    {
        place = Hud.InterfaceBody.Add(new Element { Name = "boat-pilot-hud", Absolute = true, Left = 0, Right = 0, Bottom = Margin, AlignItems = Align.Center, Pickable = false });
        var bar = place.Add(Capsule());
        Pad(bar, 0, 6);
        score = bar.Add(Text(Island.Snowland ? "牛皮筏 · 点湖面划行" : "", FontM, Ink, bold: true));
        (score.MarginLeft, score.MarginRight) = (12, 12);
        if (!Island.Snowland) Add("ride-bell", "鸣铃加速", Well, Ink, BoatPilot.Ring);
        Add("ride-ashore", "上岸", Accent, OnAccent, BoatPilot.Stop);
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
        place.Displayed = BoatPilot.Active;
        if (!BoatPilot.Active || Island.Snowland || shown == BoatPilot.Collected) return;
        shown = BoatPilot.Collected;
        score.Text = Loc.F("摇橹游河 · {0} 盏花灯", shown);
    }

    public override bool Back(BackStep step)
    {
        if (step != BackStep.Walk || !BoatPilot.Active) return false;
        BoatPilot.Stop();
        return true;
    }

    /// <summary>Whoever takes up a tool wants to paint, or to do something else.</summary>
    public override void ToolChanged(Tool tool) => BoatPilot.Stop();
}
