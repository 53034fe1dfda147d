namespace Reedhaven.Engine;

/// <summary>The scene's light that comes from everywhere, and its air.</summary>
public static class Lighting
{
    /// <summary>Ambient from above, the sides and below, as seen in a colour picker.</summary>
    public static Color Sky { get; set; } = Colours.Parse("#8FA8C4");
    public static Color Equator { get; set; } = Colours.Parse("#A9A79C");
    public static Color Ground { get; set; } = Colours.Parse("#6E675B");

    /// <summary>
    /// Light from all around as nine coefficients for each channel, summed up in gamma-coded colours. Takes the place of the
    /// three colours above once something was added.
    /// </summary>
    public static Vector4[] Probe { get; } = new Vector4[9];

    public static void ClearProbe() => Array.Clear(Probe);

    /// <summary>Adds a colour that comes from everywhere.</summary>
    public static void AddToProbe(Color colour)
    {
        Probe[0] += colour;
        Probe[0].W = 1;
    }

    /// <summary>Adds a colour that comes from one side; a surface that faces it gets it twice times the strength.</summary>
    public static void AddToProbe(Color colour, Vector3 from, float strength)
    {
        // Of a light that a surface faces, the parts of order 0, 1 and 2 of its fall-off over a half turn.
        const float Whole = 16f / 17, Even = Whole / 4, Side = Whole / 2, Square = Whole * 5 / 32;
        var d = Vector3.Normalize(from);
        var c = colour * (2 * strength);
        Probe[0] += c * Even;
        Probe[1] += c * (Side * d.Y);
        Probe[2] += c * (Side * d.Z);
        Probe[3] += c * (Side * d.X);
        Probe[4] += c * (Square * 6 * d.X * d.Y);
        Probe[5] += c * (Square * 6 * d.Y * d.Z);
        Probe[6] += c * (Square * (3 * d.Z * d.Z - 1) / 2);
        Probe[7] += c * (Square * 6 * d.X * d.Z);
        Probe[8] += c * (Square * 1.5f * (d.X * d.X - d.Y * d.Y));
        Probe[0].W = 1;
    }

    /// <summary>What smooth surfaces mirror, as a cube with its smaller levels; without one the sky's two colours.</summary>
    public static Texture? Reflection { get; set; }
    public static float ReflectionIntensity { get; set; } = 1;

    /// <summary>How far the sun is so low that eyes see its light as gold and the shade as blue, 0 to 1.</summary>
    public static float GoldenSun { get; set; }

    /// <summary>How far clouds hide the evening's colours or the moon, 0 to 1: eyes open wider then, and see the light as blue.</summary>
    public static float Gloom { get; set; }

    public static Color FogColour { get; set; } = Colours.Parse("#DCDDD5");
    public static float FogDensity { get; set; }
}
