using System.Runtime.InteropServices;
using SkiaSharp;

namespace Reedhaven.Engine;

/// <summary>
/// The drawn interface of one panel. After each change it goes through the tree, finds out which elements look
/// different from before, and draws only those rectangles anew.
/// </summary>
sealed partial class PanelPicture(Panel panel)
{
    readonly record struct Item(Element Element, Plane Plane, PixelRect Box, PixelRect Area, int Group);

    const int LargestLayer = 4096;

    readonly Canvas canvas = new();
    readonly SKPaint fade = new();
    readonly List<Group> groups = [];
    readonly List<Plane> planes = [], bases = [], layers = [];
    List<Item> items = [], before = [];
    Plane painted = null!;
    Action<PixelRect>? drawItems;
    PixelRect screen;
    double now;
    int round, open;

    /// <summary>The finished rectangles for the renderer.</summary>
    public List<OverlayQuad> Quads { get; } = [];

    /// <summary>Pixels drawn anew by the last change.</summary>
    public long PixelsDrawn { get; private set; }

    /// <summary>When the picture wants to be looked at again though nothing changed.</summary>
    public double WakeAt { get; private set; } = double.PositiveInfinity;

    /// <summary>Some transition is under way.</summary>
    public bool IsMoving { get; private set; }

    public void Compose(PixelRect size, double time)
    {
        (screen, now, canvas.Scale) = (size, time, panel.Scale);
        PixelsDrawn = 0;
        while (!Collect()) { }
        foreach (var plane in planes)
        {
            plane.Reserve(plane.IsLayer ? plane.Content : plane.Content.IsEmpty ? default : screen);
            if (!plane.IsDirty) continue;
            painted = plane;
            PixelsDrawn += plane.Repaint(canvas, drawItems ??= DrawItems);
        }
        DropUnused(layers);
        DropUnused(bases);
        MakeQuads();
    }

    /// <summary>Draws all that lies in a rectangle of the plane at hand.</summary>
    void DrawItems(PixelRect area)
    {
        open = -1;
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(items))
        {
            if (item.Plane != painted || !item.Area.Meets(area)) continue;
            Enter(item.Group);
            item.Element.Paint(canvas, item.Box);
        }
        Enter(-1);
    }

    /// <summary>Leaves and enters groups until the given one is the innermost.</summary>
    void Enter(int group)
    {
        while (open != -1 && !IsWithin(group, open))
        {
            canvas.Target.Restore();
            open = groups[open].Parent;
        }
        Open(group);
    }

    bool IsWithin(int group, int other)
    {
        while (group > other) group = groups[group].Parent;
        return group == other;
    }

    void Open(int group)
    {
        if (group == open) return;
        var g = groups[group];
        Open(g.Parent);
        open = group;
        if (g.Opacity is { } opacity)
        {
            fade.Color = new SKColor(255, 255, 255, (byte)MathF.Round(opacity * 255));
            canvas.Target.SaveLayer(fade);
            return;
        }
        canvas.Target.Save();
        if (g.Matrix is { } m) canvas.Target.Concat(new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1));
        else if (g.Clip is var (box, radius)) canvas.ClipRounded(box, radius);
    }

    void DropUnused(List<Plane> from)
    {
        for (var i = from.Count - 1; i >= 0; i--)
        {
            if (from[i].Round == round) continue;
            from[i].Free();
            from.RemoveAt(i);
        }
    }

    public void Free()
    {
        foreach (var plane in bases) plane.Free();
        foreach (var plane in layers) plane.Free();
        bases.Clear();
        layers.Clear();
        before.Clear();
        Quads.Clear();
    }
}
