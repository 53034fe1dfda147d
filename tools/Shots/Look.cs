namespace Reedhaven.Shots;

/// <summary>Where the camera stands, at what hour and in which weather.</summary>
public sealed record Look(Vector3 Eye, Vector3 Target)
{
    public float FieldOfView { get; init; } = 40;
    public float Hour { get; init; } = 13;

    public Weather.Kind Weather { get; init; }
    public Weather.Season Season { get; init; } = Reedhaven.Weather.Season.Summer;

    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;
}
