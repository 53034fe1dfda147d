namespace Reedhaven.Engine;

public static partial class Gui
{
    static readonly Color paper = Colours.Parse("#F7F2E6"), well = Colours.Parse("#E3DAC4"), accent = Colours.Parse("#2F7F75"), ink = Colours.Parse("#26221F");

    /// <summary>The style of controls and labels.</summary>
    public static readonly GuiStyle Plain = new(13, ink) { Centered = true };

    public static void Label(string text, float width = float.NaN, float height = 26) => Text(Reserve(width, height), text, Plain);

    /// <summary>True once, when it is pressed and released.</summary>
    public static bool Button(string text, float width, float height)
    {
        var place = Reserve(width, height);
        Fill(place, well, 6);
        Text(place, text, Plain);
        return Hit(place);
    }

    /// <summary>A button that stays down; gives the new state.</summary>
    public static bool Toggle(bool on, string text, float width, float height)
    {
        var place = Reserve(width, height);
        Fill(place, on ? accent : well, 6);
        Text(place, text, Plain with { Color = on ? paper : ink });
        return Hit(place) ? !on : on;
    }

    /// <summary>A handle on a horizontal track; gives the new value.</summary>
    public static float Slider(float value, float from, float to, float width = float.NaN, float height = 14)
    {
        var place = Reserve(width, height);
        const float thumb = 12;
        var room = MathF.Max(1, place.Width - thumb);
        var share = Maths.Clamp01((value - from) / (to - from));
        var middle = place.Y + place.Height / 2;
        Fill(new Rect(place.X, middle - 2, place.Width, 4), well, 2);
        Fill(new Rect(place.X, middle - 2, thumb / 2 + share * room, 4), accent, 2);
        Fill(new Rect(place.X + share * room, middle - thumb / 2, thumb, thumb), accent, thumb / 2);

        var id = next++;
        if (!Enabled) return value;
        if (pass == GuiPass.Press && IsOver(place)) held = id;
        if (held != id || pass is not (GuiPass.Press or GuiPass.Drag)) return value;
        return Maths.Lerp(from, to, Maths.Clamp01(((mouse / Scale - Origin).X - place.X - thumb / 2) / room));
    }

    /// <summary>A button that cannot be seen: true once, when it is pressed and released there.</summary>
    public static bool Hit(Rect place)
    {
        var id = next++;
        if (!Enabled) return false;
        if (pass == GuiPass.Press && IsOver(place)) held = id;
        return pass == GuiPass.Release && held == id && IsOver(place);
    }

    /// <summary>The sheet behind a group of controls.</summary>
    public static void Box(Rect place) => Fill(place, paper.WithAlpha(0.93f), 10);
}
