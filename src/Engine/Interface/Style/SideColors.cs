namespace Reedhaven.Engine;

/// <summary>One colour for each side of a box.</summary>
public readonly record struct SideColors(Color Left, Color Top, Color Right, Color Bottom)
{
    public static implicit operator SideColors(Color all) => new(all, all, all, all);
}
