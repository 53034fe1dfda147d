namespace Reedhaven;

/// <summary>How often the wasteland has which weather. Dust and ash do not drift in its air yet.</summary>
public static class WastelandWeather
{
    /// <summary>By kind, whatever the season.</summary>
    public static readonly float[] AutoWeights = [6, 4, 2, 0.8f, 0.4f, 0.2f, 0.4f, 0, 0, 0, 2.5f, 1];

    /// <summary>What the player can choose there.</summary>
    public static readonly IReadOnlyList<Weather.Kind> Kinds =
    [
        Weather.Kind.Clear, Weather.Kind.Partly, Weather.Kind.Cloudy, Weather.Kind.Fog,
        Weather.Kind.Dust, Weather.Kind.Sandstorm, Weather.Kind.Drizzle, Weather.Kind.Storm,
    ];

    public static bool Ash
    {
        get => Preferences.Int("wl.ash", 1) == 1;
        set => Preferences.Set("wl.ash", value ? 1 : 0);
    }

    public static void Ensure(SceneObject host) { }
}
