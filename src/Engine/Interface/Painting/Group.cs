using System.Numerics;

namespace Reedhaven.Engine;

/// <summary>Something that acts on several elements together while they are drawn: a clip, a fade or a transform.</summary>
readonly record struct Group(int Parent)
{
    /// <summary>One of these is set.</summary>
    public float? Opacity { get; init; }
    public Matrix3x2? Matrix { get; init; }
    public (PixelRect Box, Corners Radius)? Clip { get; init; }
}
