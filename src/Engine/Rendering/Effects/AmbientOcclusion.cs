namespace Reedhaven.Engine;

/// <summary>The shade where things meet, found in the finished depth picture.</summary>
public static class AmbientOcclusion
{
    public static float Intensity { get; set; } = 0.8f;

    /// <summary>How far a thing shades its neighbours.</summary>
    public static float Radius { get; set; } = 0.35f;

    /// <summary>How much of the shade stays where the sun shines.</summary>
    public static float DirectStrength { get; set; } = 0.3f;

    /// <summary>
    /// Up to two rooms, where nothing stands in the sun: the way into their own space, and there half the width, the back,
    /// the front and the height of each. A height of 0 means none.
    /// </summary>
    public static (Matrix4x4 Into, Vector4 First, Vector4 Second) Rooms { get; set; }
}
