/*
 * Carries four edge amounts and adds up opposite pairs.
 */
namespace Reedhaven.Engine;

/// <summary>One number for each side of a box.</summary>
public readonly record struct Sides(float Left, float Top, float Right, float Bottom)
{
    /// <summary>
    /// Vertical comes first: (2, 5) gives 5 left and right, 2 top and bottom.
    /// </summary>
    public Sides(float vertical, float horizontal) : this(horizontal, vertical, horizontal, vertical) { }

    public static implicit operator Sides(float all) => new(all, all, all, all);

    internal float Across => Left + Right;
    internal float Down => Top + Bottom;
}
