/*
 * Sorts what is visible in a panel's element tree into planes, back to front, and marks as dirty
 * only the areas whose look changed. Collect runs a pass, Visit goes down the tree, and Show lists
 * what is to be painted. Elements that move get a layer of their own through VisitLayer; the rest
 * share base planes chosen by PlaneFor. Each element keeps its last stamp, plane and area in Shown
 * for the next pass to compare. When Collect returns false, it must be called again before
 * anything is painted.
 */
using System.Numerics;

namespace Reedhaven.Engine;

// Going through the tree: which element is drawn where, on which plane, and whether it looks different from before.
sealed partial class PanelPicture
{
    /// <summary>What holds for an element and all inside it.</summary>
    readonly record struct Setting(Plane? Layer, int Group, ulong Hash, PixelRect Clip)
    {
        /// <summary>Something fades or transforms the elements together, so they lie on one plane as far as possible.</summary>
        public bool Together { get; init; }
        public float Opacity { get; init; } = 1;

        public float ClipRadius { get; init; }

        /// <summary>From an element's pixels to the plane's, where a transform lies between.</summary>
        public Matrix3x2? Matrix { get; init; }
    }

    /// <summary>Where elements lie that belong together.</summary>
    Plane? together;
    bool again;

    /// <summary>False when the tree must be gone through again.</summary>
    bool Collect()
    {
        again = false;
        (items, before) = (before, items);
        items.Clear();
        groups.Clear();
        planes.Clear();
        // Elements and planes met in this pass take the new number; what keeps an older one counts
        // as gone.
        round++;
        WakeAt = double.PositiveInfinity;
        IsMoving = false;
        // PlaneFor falls back to planes[0], so a base plane must exist before the first visit.
        AddBase();
        Visit(panel.Root, default, new Setting(null, -1, 0, screen));
        foreach (var top in panel.OnTop) Visit(top, default, new Setting(null, -1, 0, screen));

        // What was listed last time but not met now has vanished, so its old area is drawn anew
        // without it. Clearing its plane makes it count as changed if it returns with the same
        // stamp.
        foreach (var item in before)
            if (item.Element.Shown.Round != round)
            {
                item.Plane.Soil(item.Area);
                item.Element.Shown.Plane = null;
            }
        return !again;
    }

    void Visit(Element e, Vector2 corner, in Setting outer)
    {
        if (!e.Displayed) return;
        if (e.Settle(now)) IsMoving = true;
        var place = corner + e.Offset;

        // Layers do not nest: inside a layer, a fade or a transform, a moving element is drawn
        // like the others.
        if (outer.Layer is null && !outer.Together && IsLively(e))
        {
            VisitLayer(e, place, outer);
            return;
        }
        // The forgotten layer keeps an old round, so Compose frees it.
        e.Shown.Layer = null;
        var opacity = e.ActualOpacity;
        if (opacity <= 0) return;

        var setting = outer;
        var box = PixelRect.Snap(place, e.Size, panel.Scale);
        if (opacity < 1 || e.IsTransformed)
        {
            // All of it goes where its topmost part must go.
            if (!outer.Together) together = PlaneFor(screen);
            setting = setting with { Together = true, Opacity = outer.Opacity * opacity };
            if (e.IsTransformed) setting = Transformed(setting, PixelTransform(e, place));
            if (opacity < 1) setting = Inside(setting, new Group { Opacity = opacity }, BitConverter.SingleToUInt32Bits(opacity));
        }
        VisitInside(e, place, box, setting);
    }

    void VisitInside(Element e, Vector2 place, PixelRect box, Setting setting)
    {
        // The element's own picture lies below its children and outside the clip, which holds for
        // the children alone.
        if (e.HasPicture && e.Lettering.Visible) Show(e, box, setting);
        if (e.All.Count == 0) return;
        if (e.Clips)
        {
            // The group clips in the element's own pixels, under the matrix; Setting.Clip is in
            // the plane's pixels, hence the bounds.
            var clip = setting.Matrix is { } m ? Bounds(box, m) : box;
            var shared = setting.Clip.Shared(clip);
            if (shared.IsEmpty) return;
            setting = Inside(setting, new Group { Clip = (box, e.Radius) }, Mix(Mix(1, box), e.Radius.GetHashCode())) with
            {
                Clip = shared,
                ClipRadius = shared == clip ? e.Radius.TopLeft * panel.Scale : setting.ClipRadius,
            };
        }
        foreach (var child in e.All) Visit(child, place, setting);
    }

    void Show(Element e, PixelRect box, in Setting setting)
    {
        var ink = e.Ink(box, panel.Scale);
        if (setting.Matrix is { } m) ink = Bounds(ink, m);
        var area = ink.Shared(setting.Clip);
        if (area.IsEmpty) return;

        var plane = setting.Layer ?? (setting.Together ? together! : PlaneFor(area));
        // Covers the enclosing groups too, so a new fade or clip further up counts as a new look.
        var stamp = Mix(Mix(Mix(setting.Hash, box), (uint)e.PaintVersion), (uint)e.ActualBackground.GetHashCode());
        ref var shown = ref e.Shown;
        if (shown.Stamp != stamp || shown.Plane != plane || shown.Area != area)
        {
            shown.Plane?.Soil(shown.Area);
            plane.Soil(area);
            (shown.Stamp, shown.Plane, shown.Area) = (stamp, plane, area);
        }
        shown.Round = round;
        plane.Content = plane.Content.Union(area);
        // A base plane lies on the window pixel for pixel. This must be current at once, as
        // PlaneFor tests it for the next element; a layer gets its place in VisitLayer.
        if (!plane.IsLayer) plane.OnScreen = plane.Content;
        items.Add(new Item(e, plane, box, area, setting.Group));
        if (e.BackgroundImage is RenderTexture { IsDestroyed: false } picture) ShowDirectly(e, picture, box, setting);
    }

    /// <summary>A picture that lives on the graphics card is laid over the rest as it is.</summary>
    void ShowDirectly(Element e, RenderTexture picture, PixelRect box, in Setting setting)
    {
        if (setting.Layer is { } layer)
        {
            // Element.Paint leaves a RenderTexture out, so the layer's texture would lack it.
            Forbid(layer);
            return;
        }
        var m = setting.Matrix ?? Matrix3x2.Identity;
        var place = Bounds(box, m);
        // The box's aspect ratio divided by the picture's. With Cover, a 200 by 100 box and a
        // square picture give 2, so across is 1 and down 0.5: the full width and the middle half
        // of the height.
        float share = (float)box.Width / box.Height * picture.Height / picture.Width, across = 1, down = 1;
        if (e.ImageFit == ImageFit.Cover) (across, down) = (MathF.Min(1, share), MathF.Min(1, 1 / share));
        var clip = place.Shared(setting.Clip);
        planes.Add(new Plane
        {
            IsLayer = true,
            OnScreen = clip,
            Quad = new OverlayQuad(picture, Vector(box))
            {
                Uv = new Vector4(0.5f - across / 2, 0.5f - down / 2, across, down),
                Tint = e.ImageTint,
                Clip = Vector(clip),
                ClipRadius = clip == box ? e.Radius.TopLeft * panel.Scale : 0,
                Opacity = setting.Opacity,
                Right = new Vector2(m.M11, m.M12),
                Down = new Vector2(m.M21, m.M22),
                Origin = new Vector2(m.M31, m.M32),
            },
        });
        // What follows must lie above it.
        if (setting.Together) together = AddBase();
    }

    /// <summary>The element cannot be a layer after all: it is too large, or holds a picture that is not drawn here.</summary>
    void Forbid(Plane layer)
    {
        if (layer.Owner is not { } owner || owner.Shown.Unfit) return;
        owner.Shown.Unfit = again = true;
    }

    /// <summary>Whether the element moves about as a whole, or did so a moment ago.</summary>
    bool IsLively(Element e)
    {
        ref var shown = ref e.Shown;
        var pose = (e.Offset + e.ActualTranslate, e.ActualScale, e.ActualOpacity);
        if (pose != shown.Pose)
        {
            var first = shown.Pose.Scale == default && shown.Pose.Opacity == 0;
            // One jump alone makes no layer. A transition does, or a second change within 0.25
            // seconds: changes at 1.0 and 1.1 keep the element lively until 1.45.
            if (e.MovesPicture || now - shown.PosedAt < 0.25 && !first) shown.LivelyUntil = now + 0.35;
            (shown.Pose, shown.PosedAt) = (pose, now);
        }
        else if (e.MovesPicture) shown.LivelyUntil = now + 0.35;
        if (now >= shown.LivelyUntil || shown.Unfit) return false;
        // Asks for another look at that time, so that an element at rest can go back to a base
        // plane though nothing else changes.
        WakeAt = Math.Min(WakeAt, shown.LivelyUntil);
        return true;
    }

    void VisitLayer(Element e, Vector2 place, in Setting outer)
    {
        var scale = panel.Scale;
        ref var shown = ref e.Shown;
        if (shown.Layer is null)
        {
            layers.Add(shown.Layer = new Plane { IsLayer = true, Owner = e });
            // Keeps the part of the place below a pixel, rounded as in PixelRect.Snap: at scale 1,
            // 10.3 leaves 0.3 and 10.6 leaves -0.4. It is fixed while the layer lasts, so moving
            // the element changes no box or stamp inside.
            shown.Fraction = place - new Vector2(MathF.Floor(place.X * scale + 0.501f), MathF.Floor(place.Y * scale + 0.501f)) / scale;
        }
        var layer = shown.Layer;
        (layer.Round, layer.Content) = (round, default);
        var inner = shown.Fraction;
        // Drawn without the outer clip, which goes on the quad instead, so sliding under a clip
        // edge repaints nothing.
        VisitInside(e, inner, PixelRect.Snap(inner, e.Size, scale), new Setting(layer, -1, 0, PixelRect.Everything));

        if (layer.Content.Width > LargestLayer || layer.Content.Height > LargestLayer) Forbid(layer);

        var origin = (place - inner) * scale;
        var m = PixelTransform(e, inner) * Matrix3x2.CreateTranslation(origin);
        // Without scale or rotation the layer moves by whole pixels, so its pixels fall exactly on
        // the window's.
        if (e.ActualScale == Vector2.One && e.Rotation == 0)
            m = Matrix3x2.CreateTranslation(MathF.Floor(m.M31 + 0.501f), MathF.Floor(m.M32 + 0.501f));
        layer.OnScreen = layer.Content.IsEmpty ? default : Bounds(layer.Content, m).Shared(outer.Clip);
        layer.Quad = new OverlayQuad
        {
            Tint = Colours.White,
            Opacity = e.ActualOpacity,
            Right = new Vector2(m.M11, m.M12),
            Down = new Vector2(m.M21, m.M22),
            Origin = new Vector2(m.M31, m.M32),
            Clip = outer.Clip == screen ? default : Vector(outer.Clip),
            ClipRadius = outer.ClipRadius,
        };
        planes.Add(layer);
    }

    /// <summary>The lowest plane on which something lies above all that was drawn in its place so far.</summary>
    Plane PlaneFor(PixelRect area)
    {
        // From the top down. With one layer over the first base, an area clear of the layer goes
        // on that base; one that meets it goes on the topmost plane, or on a new base if the
        // topmost is a layer.
        for (var i = planes.Count - 1; i > 0; i--)
        {
            if (!planes[i].OnScreen.Meets(area)) continue;
            if (!planes[i].IsLayer) return planes[i];
            return planes[^1].IsLayer ? AddBase() : planes[^1];
        }
        return planes[0];
    }

    Plane AddBase()
    {
        // The nth base of a pass is the nth of the pass before, so its texture and the planes
        // noted in Shown can be used again.
        var used = 0;
        foreach (var plane in planes)
            if (!plane.IsLayer) used++;
        if (used == bases.Count) bases.Add(new Plane());
        var next = bases[used];
        (next.Round, next.Content, next.OnScreen) = (round, default, default);
        planes.Add(next);
        return next;
    }

    Setting Inside(in Setting setting, Group group, ulong hash)
    {
        hash = Mix(setting.Hash, hash);
        // The parent is already in the list, so its index is the smaller one; IsWithin relies on
        // that.
        groups.Add(group with { Parent = setting.Group });
        return setting with { Group = groups.Count - 1, Hash = hash };
    }

    Setting Transformed(in Setting setting, Matrix3x2 m) =>
        Inside(setting, new Group { Matrix = m }, (uint)m.GetHashCode()) with { Matrix = setting.Matrix is { } outer ? m * outer : m };

    /// <summary>The element's transform in pixels, for a box that lies at a place.</summary>
    Matrix3x2 PixelTransform(Element e, Vector2 place)
    {
        // Scale and rotation keep the centre in place; the translation comes last, so neither of
        // them alters it.
        var centre = (place + e.Size / 2) * panel.Scale;
        return Matrix3x2.CreateScale(e.ActualScale, centre)
            * Matrix3x2.CreateRotation(e.Rotation * Maths.Radians, centre)
            * Matrix3x2.CreateTranslation(e.ActualTranslate * panel.Scale);
    }

    static PixelRect Bounds(PixelRect box, Matrix3x2 m)
    {
        Vector2 a = Vector2.Transform(new(box.Left, box.Top), m), b = Vector2.Transform(new(box.Right, box.Top), m);
        Vector2 c = Vector2.Transform(new(box.Left, box.Bottom), m), d = Vector2.Transform(new(box.Right, box.Bottom), m);
        Vector2 low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        // The hundredth absorbs rounding errors: an edge at 20.004 ends at 20, not 21.
        return new PixelRect((int)MathF.Floor(low.X + 0.01f), (int)MathF.Floor(low.Y + 0.01f), (int)MathF.Ceiling(high.X - 0.01f), (int)MathF.Ceiling(high.Y - 0.01f));
    }

    static Vector4 Vector(PixelRect r) => new(r.Left, r.Top, r.Width, r.Height);

    static ulong Mix(ulong hash, ulong value) => (ulong.RotateLeft(hash, 23) ^ value) * 0x9E3779B97F4A7C15;
    static ulong Mix(ulong hash, int value) => Mix(hash, (uint)value);
    static ulong Mix(ulong hash, PixelRect r) => Mix(Mix(hash, (ulong)(uint)r.Left << 32 | (uint)r.Top), (ulong)(uint)r.Right << 32 | (uint)r.Bottom);
}
