namespace Reedhaven.Engine;

// What a change makes stale. A layout change climbs to the next absolute element, whose size concerns nobody else.
public partial class Element
{
    /// <summary>The size found earlier is stale; the absolute children must be placed anew; something below is stale.</summary>
    bool layoutDirty = true, placesDirty, pathDirty;

    private protected bool IsLaidOut => !layoutDirty;

    /// <summary>Counts what the element draws; a new number means a new picture.</summary>
    internal int PaintVersion { get; private set; }

    /// <summary>The element has been shown at least once since it was attached or displayed, so changes may take time.</summary>
    bool settled;
    Transition[] transitions = [];
    Motion? motion;

    /// <summary>Which properties take time to change. Setting them replaces all earlier ones.</summary>
    public Transition[] Transitions { get => transitions; set => transitions = value; }

    protected internal void LayoutChanged()
    {
        if (layoutDirty) return;
        layoutDirty = true;
        if (displayed) SizeChanged();
    }

    void SizeChanged()
    {
        if (absolute) PlaceChanged();
        else if (Parent is not null) Parent.LayoutChanged();
        else Panel?.PictureChanged();
    }

    /// <summary>The place of this absolute element inside its parent is stale.</summary>
    void PlaceChanged()
    {
        if (Parent is null || !displayed) return;
        Parent.placesDirty = true;
        Parent.MarkPath();
        Panel?.PictureChanged();
    }

    /// <summary>Leaves a trail from the root to this element, whose absolute children or their insides are stale.</summary>
    void MarkPath()
    {
        for (var e = this; e is { pathDirty: false }; e = e.Parent) e.pathDirty = true;
    }

    protected internal void PaintChanged()
    {
        PaintVersion++;
        Panel?.PictureChanged();
    }

    /// <summary>Draws the element and all inside it anew, because it now lies over or under others.</summary>
    void Repaint()
    {
        PaintChanged();
        foreach (var child in children) child.Repaint();
    }

    /// <summary>Ends running transitions; the next values count at once.</summary>
    void Rest() => (settled, motion) = (false, null);

    void RestAll()
    {
        Rest();
        foreach (var child in children) child.RestAll();
    }

    /// <summary>Pixels have become larger or smaller, so all texts measure anew.</summary>
    internal void ScaleChanged()
    {
        TextStyleChanged(layout: true);
        layoutDirty = true;
        Forget(this);

        static void Forget(Element e)
        {
            e.layoutDirty = true;
            foreach (var child in e.children) Forget(child);
        }
    }

    /// <summary>Asks for a call of <see cref="Step"/> in every frame until it returns false.</summary>
    protected void KeepStepping()
    {
        if (Panel is { } panel && !panel.Busy.Contains(this)) panel.Busy.Add(this);
    }

    internal virtual bool Step(double now) => false;
}
