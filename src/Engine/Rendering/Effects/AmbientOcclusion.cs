namespace Reedhaven.Engine;

/// <summary>The shade where things meet, found in the finished depth picture.</summary>
public static class AmbientOcclusion
{
    public static float Intensity { get; set; } = 0.8f;

    /// <summary>How far a thing shades its neighbours.</summary>
    public static float Radius { get; set; } = 0.35f;

    /// <summary>How much of the shade stays where the sun shines.</summary>
    public static float DirectStrength { get; set; } = 0.3f;
}
