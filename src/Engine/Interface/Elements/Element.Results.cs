using System.Numerics;

namespace Reedhaven.Engine;

// What came out of style and layout, as last shown.
public partial class Element
{
    /// <summary>Laid-out size in units; 0 before the first layout.</summary>
    public float ActualWidth => Size.X;
    public float ActualHeight => Size.Y;

    /// <summary>Opacity at this moment of a transition.</summary>
    public float ActualOpacity => motion?[Eased.Opacity].X ?? opacity;
    internal Vector2 ActualScale => motion?[Eased.Scale] is { } v ? new Vector2(v.X, v.Y) : scale;
    internal Vector2 ActualTranslate => motion?[Eased.Translate] is { } v ? new Vector2(v.X, v.Y) : translate;
    internal Color ActualBackground => motion?[Eased.BackgroundColor] ?? background;

    /// <summary>Whether the element and all its parents are displayed.</summary>
    internal bool IsShown
    {
        get
        {
            for (var e = this; e is not null; e = e.Parent)
                if (!e.Displayed) return false;
            return true;
        }
    }

    internal bool IsTransformed => ActualScale != Vector2.One || ActualTranslate != Vector2.Zero || rotation != 0;

    /// <summary>The smallest upright box around the element in panel units, transforms included; all NaN before the first layout.</summary>
    public Rect Bounds
    {
        get
        {
            if (!IsPlaced) return new Rect(float.NaN, float.NaN, float.NaN, float.NaN);
            Vector2 a = ToPanel(default), b = ToPanel(new Vector2(Size.X, 0)), c = ToPanel(new Vector2(0, Size.Y)), d = ToPanel(Size);
            Vector2 low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
            return Rect.Around(low, high);
        }
    }

    /// <summary>The same without the element's own transform. Whether a release counts as inside a button is judged by this, since buttons shrink under the finger.</summary>
    public Rect BoundsAtRest
    {
        get
        {
            if (!IsPlaced) return Bounds;
            return Parent is null ? new Rect(Offset.X, Offset.Y, Size.X, Size.Y) : Rect.Around(Parent.ToPanel(Offset), Parent.ToPanel(Offset + Size));
        }
    }

    /// <summary>Turns a point of this element into panel units.</summary>
    public Vector2 ToPanel(Vector2 local)
    {
        for (var e = this; e is not null; e = e.Parent) local = e.ToParent(local);
        return local;
    }

    /// <summary>Turns a point of the panel into this element's own units.</summary>
    public Vector2 FromPanel(Vector2 point) => FromParent(Parent?.FromPanel(point) ?? point);

    Vector2 ToParent(Vector2 p) => Offset + (IsTransformed ? Vector2.Transform(p, LocalTransform()) : p);

    internal Vector2 FromParent(Vector2 p)
    {
        p -= Offset;
        if (!IsTransformed) return p;
        return Matrix3x2.Invert(LocalTransform(), out var back) ? Vector2.Transform(p, back) : new Vector2(float.NaN);
    }

    /// <summary>Scaled, turned, then moved, about the centre of the laid-out box.</summary>
    internal Matrix3x2 LocalTransform()
    {
        var centre = Size / 2;
        return Matrix3x2.CreateScale(ActualScale, centre)
            * Matrix3x2.CreateRotation(rotation * Maths.Radians, centre)
            * Matrix3x2.CreateTranslation(ActualTranslate);
    }
}
