namespace Reedhaven.Engine;

/// <summary>Says what lies under a mouse that has come to rest.</summary>
sealed class Tooltip
{
    const double RestTime = 0.6;

    /// <summary>How far it keeps from what it speaks of.</summary>
    const float Gap = 8;

    readonly Panel panel;
    readonly Label label = new()
    {
        Name = "tooltip", Displayed = false, Pickable = false, FontSize = 14, Padding = new Sides(5, 10), Radius = 10, TextWraps = true, MaxWidth = 320,
        BackgroundColor = new Color(0.17f, 0.165f, 0.145f, 0.94f), TextColor = new Color(0.97f, 0.95f, 0.9f, 1),
    };
    Element? over;
    Vector2 rested = new(-1);
    double since;
    int presses;
    bool looked = true;

    public Tooltip(Panel panel)
    {
        this.panel = panel;
        panel.OnTop.Add(label);
        label.Attach(panel);
    }

    public void Follow(double now)
    {
        var at = panel.Pointers.MousePosition;
        if (at != rested || panel.Pointers.IsPressed(Input.MousePointer) || panel.Pointers.Presses != presses)
        {
            // After a press it stays away until the mouse moves again.
            (rested, since, looked, over) = (at, now, at == rested || panel.Pointers.Presses != presses, null);
            presses = panel.Pointers.Presses;
        }
        else if (!looked && now - since >= RestTime)
        {
            (looked, over) = (true, panel.Pick(at));
            while (over is { Tooltip.Length: 0 }) over = over.Parent;
        }
        if (over is not null && (over.Panel is null || !over.IsShown)) over = null;
        if (label.Displayed == over is not null) return;
        label.Displayed = over is not null;
        if (over is not null) label.Text = over.Tooltip;
    }

    /// <summary>Beside what it speaks of: where it covers nothing else that can be pressed, and inside the window.</summary>
    public void Place(Vector2 window)
    {
        if (!label.Displayed || over is null) return;
        label.LayOutFreely();
        var (it, size) = (over.Bounds, new Vector2(label.ActualWidth, label.ActualHeight));
        float left = it.X - size.X - Gap, right = it.Right + Gap, above = it.Y - size.Y - Gap, below = it.Bottom + Gap;
        var middle = it.Center - size / 2;
        ReadOnlySpan<Vector2> places = [new(middle.X, below), new(middle.X, above), new(right, middle.Y), new(left, middle.Y), new(right, below), new(left, below), new(right, above), new(left, above)];
        Vector2? best = null;
        foreach (var place in places)
        {
            if (place.X < 4 || place.Y < 4 || place.X + size.X > window.X - 4 || place.Y + size.Y > window.Y - 4) continue;
            // Where nothing is free it lies on something else rather than on what it speaks of.
            best ??= place;
            if (Covers(place, size)) continue;
            best = place;
            break;
        }
        var at = best ?? places[0];
        label.Offset = new Vector2(Maths.Clamp(at.X, 4, window.X - size.X - 4), Maths.Clamp(at.Y, 4, window.Y - size.Y - 4));
    }

    bool Covers(Vector2 place, Vector2 size)
    {
        for (var y = 0; y <= 2; y++)
            for (var x = 0; x <= 4; x++)
                if (panel.Pick(place + size * new Vector2(x / 4f, y / 2f)) is { } hit && hit != panel.Root && !hit.IsWithin(over!)) return true;
        return false;
    }
}
