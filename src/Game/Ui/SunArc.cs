/*
 * Lets the player choose the hour by dragging along an arc. A press or drag becomes a share of the
 * day from 0 to 1 and goes to the set callback; the coin does not move by itself, so the owner has
 * to answer through Show, which takes hours from 0 to 24. Place stores the hour, moves the coin
 * and asks for a redraw, and Paint reads the stored hour.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>The way of the sun through the day, with a coin on it that is dragged to the hour.</summary>
public sealed class SunArc
{
    const float High = 74, Side = 6, Coin = 40;

    readonly Element way, sun;
    readonly float width;
    float hour;
    string face = "";

    public SunArc(Element parent, float width, float size, float hour, Action<float> set)
    {
        this.width = width;
        way = parent.Add(new Element { Name = "sun-arc", Height = High, MarginTop = 2, Draw = Paint });
        // The coin is not pickable, so a press on it lands on the arc, which handles the whole
        // drag.
        sun = way.Add(Widgets.Coin("sun", Coin, 0.6f));
        (sun.Absolute, sun.Pickable, sun.BackgroundColor, sun[0].ImageTint) = (true, false, Accent, OnAccent);
        Lip(sun, AccentEdge, 3);
        way.PointerDown += e =>
        {
            if (e.Button != 0) return;
            // Capture keeps the drag going outside the arc, and moves without it are ignored, so
            // hovering sets nothing.
            way.Capture(e.Pointer);
            Set(e);
            e.StopPropagation();
        };
        way.PointerMove += e => { if (way.HasCapture(e.Pointer)) Set(e); };
        way.PointerUp += e => way.Release(e.Pointer);

        var times = parent.Add(Box(Direction.Row));
        (times.Justify, times.MarginBottom) = (Justify.SpaceBetween, 4);
        foreach (var name in (string[])["清晨", "正午", "黄昏", "夜"]) times.Add(Text(name, size, InkSoft));
        Place(hour);

        // With a width of 312, x = 156 gives 150 / 300 = 0.5, noon; places beyond the ends are
        // clamped.
        void Set(PointerEvent e) => set(Maths.Clamp01((e.LocalPosition.X - Side) / (width - 2 * Side)));
    }

    /// <summary>A place on the arc at a share of the day.</summary>
    Vector2 At(float t) => new(Side + t * (width - 2 * Side), t * -168 * (1 - t) * 0.86f + 64);

    public void Show(float now)
    {
        if (now != hour) Place(now);
    }

    void Place(float now)
    {
        hour = now;
        // At gives the centre, so half a coin is taken off for the corner. The centre's height is
        // 64 at both ends and 27.88 at noon.
        var at = At(Maths.Clamp01(hour / 24)) - new Vector2(Coin / 2);
        (sun.Left, sun.Top) = (at.X, at.Y);
        // From 6 to 19, both included, it is the sun. The icon is set only when it changes; the
        // empty first face makes sure of the first one.
        var wanted = hour is > 19 or < 6 ? "moon" : "sun";
        if (wanted != face) SetIcon(sun[0], face = wanted);
        way.Redraw();
    }

    void Paint(Painter p)
    {
        p.LineWidth = 6;
        var gone = Maths.Clamp01(hour / 24);
        Stroke(PaperEdge, gone, 1);
        Stroke(Accent, 0, gone);

        void Stroke(Color colour, float from, float to)
        {
            p.StrokeColor = colour;
            p.Begin();
            // 41 points make 40 straight pieces, however short the stretch.
            for (var i = 0; i <= 40; i++)
            {
                var point = At(Maths.Lerp(from, to, i / 40f));
                if (i == 0) p.MoveTo(point);
                else p.LineTo(point);
            }
            p.StrokePath();
        }
    }
}
