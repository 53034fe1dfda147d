namespace Reedhaven.Engine;

/// <summary>One interface over the whole window: its tree, pointers and picture. Works without a window too.</summary>
public sealed class Panel
{
    PanelSettings settings = new();
    Vector2 laidOut = new(-1);
    float laidOutScale;
    bool changed = true;
    readonly Tooltip tooltip;

    public Panel()
    {
        Pointers = new Pointers(this);
        Picture = new PanelPicture(this);
        Root = new Element { Name = "root" };
        Root.Attach(this);
        tooltip = new Tooltip(this);
    }

    public Element Root { get; }
    public PanelSettings Settings { get => settings; set { settings = value; changed = true; } }
    public float Scale => settings.Scale > 0 ? settings.Scale : 1;

    internal Pointers Pointers { get; }
    internal PanelPicture Picture { get; }

    /// <summary>Small things above the document, such as the tooltip.</summary>
    internal List<Element> OnTop { get; } = [];

    /// <summary>Elements that do something in every frame until they say that they are done.</summary>
    internal List<Element> Busy { get; } = [];

    /// <summary>Turns window pixels, counted from the top left, into units.</summary>
    public Vector2 FromScreen(Vector2 pixels) => pixels / Scale;

    /// <summary>The topmost element that a press at this point would reach; null over empty space.</summary>
    public Element? Pick(Vector2 point) => Pick(Root, point);

    static Element? Pick(Element e, Vector2 point)
    {
        if (!e.Displayed) return null;
        point = e.FromParent(point);
        var inside = point.X >= 0 && point.Y >= 0 && point.X < e.Size.X && point.Y < e.Size.Y;
        if (e.Clips && !inside) return null;
        for (var i = e.All.Count - 1; i >= 0; i--)
            if (Pick(e.All[i], point) is { } hit) return hit;
        return inside && e.Pickable && e.Lettering.Visible ? e : null;
    }

    internal void PictureChanged() => changed = true;

    /// <summary>Lays out and draws what has changed since the last frame; false when nothing has, which costs nothing.</summary>
    internal bool Update(double now)
    {
        for (var i = Busy.Count - 1; i >= 0; i--)
            if (Busy[i].Panel != this || !Busy[i].Step(now)) Busy.RemoveAt(i);

        tooltip.Follow(now);

        var pixels = new Vector2(App.ScreenWidth, App.ScreenHeight);
        if (pixels != laidOut || Scale != laidOutScale)
        {
            if (Scale != laidOutScale)
            {
                Root.ScaleChanged();
                foreach (var top in OnTop) top.ScaleChanged();
            }
            (laidOut, laidOutScale, changed) = (pixels, Scale, true);
        }
        if (!changed && !Picture.IsMoving && now < Picture.WakeAt) return false;

        // Placing elements may make others change, as a scroll view does with its content.
        for (var i = 0; i < 3 && (changed || i == 0); i++)
        {
            changed = false;
            Root.LayOut(pixels / Scale);
            tooltip.Place(pixels / Scale);
        }
        Picture.Compose(new PixelRect(0, 0, App.ScreenWidth, App.ScreenHeight), now);
        return true;
    }
}
