namespace Reedhaven.Engine;

/// <summary>The scene's light that comes from everywhere, and its air.</summary>
public static class Lighting
{
    /// <summary>Ambient from above, the sides and below, as seen in a colour picker.</summary>
    public static Color Sky { get; set; } = Colours.Parse("#8FA8C4");
    public static Color Equator { get; set; } = Colours.Parse("#A9A79C");
    public static Color Ground { get; set; } = Colours.Parse("#6E675B");

    /// <summary>Added ambient as nine coefficients for each channel.</summary>
    public static Vector4[] Probe { get; } = new Vector4[9];

    public static Color FogColour { get; set; } = Colours.Parse("#DCDDD5");
    public static float FogDensity { get; set; }
}
