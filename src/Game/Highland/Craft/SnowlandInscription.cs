namespace Reedhaven;

/// <summary>The syllables om, ma, ni, padme and hum, numbered 0 to 4, as raised letters.</summary>
public static class SnowlandInscription
{
    /// <summary>On a flat face: in its x-y plane, as large as fits, standing out of it by relief.</summary>
    public static void Stamp(GeoBuilder g, Matrix4x4 face, int group, float width, float height, float relief, Color tint)
    {
    }

    /// <summary>Around a drum about the y axis, facing +z.</summary>
    public static void OnDrum(GeoBuilder g, Matrix4x4 frame, int group, float radius, Color color)
    {
    }
}
