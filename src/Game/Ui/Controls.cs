/*
 * Builds the labelled rows, sliders and switches of a sheet from the shared widgets and theme
 * colours. Callers pass in the present value and a callback, and keep the setting themselves. A
 * slider redraws its own fill as it moves, while a switch is drawn once for the state it is given.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>The controls that sheets are filled with. They show what is set and never change it themselves.</summary>
public static class Controls
{
    /// <summary>
    /// The row is returned so that a control added next lands at its right end.
    /// </summary>
    public static Element Line(Element parent, string text, float size)
    {
        var line = parent.Add(Box(Direction.Row));
        (line.Height, line.Justify) = (40, Justify.SpaceBetween);
        line.Add(Text(text, size, Ink));
        return line;
    }

    public static Slider Level(Element parent, string label, float size, float value, Action<float> set)
    {
        var row = parent.Add(Box(Direction.Row));
        row.Height = 44;
        var name = row.Add(Text(label, size, InkSoft));
        (name.Width, name.TextAlign, name.Shrink) = (48, TextAlign.MiddleLeft, 0);
        var slider = row.Add(new Slider { Grow = 1 });
        slider.Track.BackgroundColor = Well;
        slider.Thumb.BackgroundColor = Paper;
        Border(slider.Thumb, PaperEdge, 1);
        slider.Track.Add(new Element { Absolute = true, Left = 0, Top = 0, Bottom = 0, Radius = 4, BackgroundColor = Accent, Pickable = false });
        // Set before the handler is attached, so the starting value is not reported through set.
        SetLevel(slider, value);
        slider.Changed += v =>
        {
            SetLevel(slider, v);
            set(v);
        };
        return slider;
    }

    /// <summary>
    /// Takes a share from 0 to 1: 0.25 fills 25 percent. The fill must stay the track's first
    /// child.
    /// </summary>
    public static void SetLevel(Slider slider, float value)
    {
        slider.Value = value;
        slider.Track[0].Width = Length.Percent(100 * value);
    }

    public static Element Switch(bool on, Action click)
    {
        var track = new Element { Width = 48, Height = 28, Radius = 14, BackgroundColor = on ? Accent : Well, Shrink = 0 };
        // The knob keeps 3 units from either end: 48 - 22 - 3 = 23 when on.
        track.Add(new Element { Absolute = true, Left = on ? 23 : 3, Top = 3, Width = 22, Height = 22, Radius = 11, BackgroundColor = Paper, Pickable = false });
        Press(track, click);
        return track;
    }
}
