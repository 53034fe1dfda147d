namespace Reedhaven.Engine;

/// <summary>Light that spills over the edges of what glows.</summary>
public sealed record Bloom
{
    public bool Active { get; set; } = true;
    public float Intensity { get; set; } = 0.25f;

    /// <summary>Brightness from which things glow; white paper in the sun has 1.</summary>
    public float Threshold { get; set; } = 1.05f;

    /// <summary>How far the glow reaches, 0 to 1.</summary>
    public float Scatter { get; set; } = 0.65f;
}
