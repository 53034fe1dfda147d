namespace Reedhaven.Engine;

public enum LightKind { Sun, Point, Spot }

/// <summary>A light that shines along its object's +z. Only the sun casts shadows.</summary>
public sealed class Light : Component
{
    public LightKind Kind { get; set; } = LightKind.Sun;

    /// <summary>As seen in a colour picker; the renderer converts it.</summary>
    public Color Colour { get; set; } = Colours.White;
    public float Intensity { get; set; } = 1;
    public float ShadowStrength { get; set; } = 1;
    public float Range { get; set; } = 10;

    /// <summary>Full opening of a spot in degrees.</summary>
    public float SpotAngle { get; set; } = 40;
}
