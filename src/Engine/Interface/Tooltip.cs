namespace Reedhaven.Engine;

/// <summary>Says what lies under a mouse that has come to rest.</summary>
sealed class Tooltip
{
    const double RestTime = 0.6;

    readonly Panel panel;
    readonly Label label = new()
    {
        Name = "tooltip", Displayed = false, Pickable = false, FontSize = 14, Padding = new Sides(5, 10), Radius = 10, TextWraps = true, MaxWidth = 320,
        BackgroundColor = new Color(0.17f, 0.165f, 0.145f, 0.94f), TextColor = new Color(0.97f, 0.95f, 0.9f, 1),
    };
    Element? over;
    Vector2 rested = new(-1);
    double since;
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
        if (at != rested || panel.Pointers.IsPressed(Input.MousePointer))
        {
            // After a press it stays away until the mouse moves again.
            (rested, since, looked, over) = (at, now, at == rested, null);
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

    /// <summary>Below the pointer, but inside the window.</summary>
    public void Place(Vector2 window)
    {
        if (!label.Displayed) return;
        label.LayOutFreely();
        var at = panel.Pointers.MousePosition + new Vector2(12, 20);
        if (at.Y + label.ActualHeight > window.Y) at.Y -= label.ActualHeight + 28;
        label.Offset = new Vector2(Maths.Clamp(at.X, 4, window.X - label.ActualWidth - 4), at.Y);
    }
}
