namespace Reedhaven.Engine;

/// <summary>How and where an element was last drawn.</summary>
struct Shown
{
    /// <summary>Changes whenever the drawing would.</summary>
    public ulong Stamp;
    public Plane? Plane;
    public PixelRect Area;
    public int Round;

    /// <summary>The plane that holds the element with all inside it while it moves about.</summary>
    public Plane? Layer;

    /// <summary>The part of a pixel at which the layer's picture was drawn.</summary>
    public Vector2 Fraction;

    public (Vector2 Place, Vector2 Scale, float Opacity) Pose;
    public double PosedAt, LivelyUntil;

    /// <summary>The element must stay on the common plane even while it moves.</summary>
    public bool Unfit;
}
