namespace Reedhaven.Engine;

/// <summary>A lens that is sharp at one distance only.</summary>
public sealed record DepthOfField
{
    public bool Active { get; set; } = true;
    public float FocusDistance { get; set; } = 10;
    public float Aperture { get; set; } = 1.4f;

    /// <summary>Millimetres.</summary>
    public float FocalLength { get; set; } = 60;
}
