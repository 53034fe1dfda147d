namespace Reedhaven.Engine;

/// <summary>One radius for each corner of a box.</summary>
public readonly record struct Corners(float TopLeft, float TopRight, float BottomRight, float BottomLeft)
{
    public static implicit operator Corners(float all) => new(all, all, all, all);
}
