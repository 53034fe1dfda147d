using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>The bar of a trip that the player steers: what has been counted so far, and some buttons, of which the last ends it.</summary>
public abstract class TripBar : HudPanel
{
    Element place = null!;
    Label score = null!;
    int shown = -1;

    protected abstract string Name { get; }
    protected abstract bool Running { get; }
    protected abstract void End();

    /// <summary>What is counted, and the text around the number.</summary>
    protected abstract int Count { get; }
    protected abstract string Counted { get; }

    /// <summary>Said instead where nothing is counted.</summary>
    protected virtual string? Plain => null;

    protected abstract (string Name, string Text, Action Press)[] Buttons { get; }

    public override void Build()
    {
        place = Hud.InterfaceBody.Add(new Element { Name = Name, Absolute = true, Left = 0, Right = 0, Bottom = Margin, AlignItems = Align.Center, Pickable = false });
        var bar = place.Add(Capsule());
        Pad(bar, 0, 6);
        score = bar.Add(Text(Plain ?? "", FontM, Ink, bold: true));
        (score.MarginLeft, score.MarginRight) = (12, 12);
        foreach (var (name, text, press) in Buttons)
        {
            var ends = name == Buttons[^1].Name;
            var button = bar.Add(new Element { Name = name, Height = CapH - 12, Radius = CapH / 2 - 6, MarginLeft = 6, BackgroundColor = ends ? Accent : Well, Justify = Justify.Center });
            Pad(button, 0, 14);
            button.Add(Text(text, FontM, ends ? OnAccent : Ink));
            Press(button, press);
        }
        Update();
    }

    public override void Update()
    {
        place.Displayed = Running;
        if (!Running || Plain is not null || shown == Count) return;
        shown = Count;
        score.Text = Loc.F(Counted, shown);
    }

    public override bool Back(BackStep step)
    {
        if (step != BackStep.Walk || !Running) return false;
        End();
        return true;
    }

    /// <summary>Whoever takes up a tool wants to paint, or to do something else.</summary>
    public override void ToolChanged(Tool tool) => End();
}
