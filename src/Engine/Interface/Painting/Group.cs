using System.Numerics;

namespace Reedhaven.Engine;

/// <summary>Something that acts on several elements together while they are drawn: a clip, a fade or a transform.</summary>
readonly record struct Group(int Parent, ulong Hash)
{
    public PixelRect Box { get; init; }
    public Corners Radius { get; init; }

    /// <summary>Below 1 for a fade; 1 otherwise.</summary>
    public float Opacity { get; init; } = 1;
    public Matrix3x2? Matrix { get; init; }
}
