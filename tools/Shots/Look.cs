namespace Reedhaven.Shots;

/// <summary>Where the camera stands, at what hour and in which weather.</summary>
public sealed record Look(Vector3 Eye, Vector3 Target)
{
    public float FieldOfView { get; init; } = 40;
    public float Hour { get; init; } = 13;

    /// <summary>Wetness, snow cover, rain and clouds, 0 to 1.</summary>
    public Vector4 Weather { get; init; }

    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;
}
