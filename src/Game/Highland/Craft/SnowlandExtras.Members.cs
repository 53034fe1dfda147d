namespace Reedhaven;

// Beams, columns, and what is made of them
public static partial class SnowlandExtras
{
    /// <summary>A straight member from the middle of one end to the middle of the other.</summary>
    /// <param name="width">Across x while the member stands upright. It turns the shortest way, so slanted ones are best square.</param>
    /// <param name="depth">Across z.</param>
    /// <param name="round">Six-sided; width and depth are its radii then.</param>
    public static void Straight(GeoBuilder g, in Matrix4x4 f, Vector3 a, Vector3 b, float width, float depth, Color color, bool round = false)
    {
    }

    /// <summary>A stack of split firewood along z, in three rows.</summary>
    public static void SplitBillets(HouseParts p, in Matrix4x4 t, Noise.Rng rng, float length)
    {
    }

    /// <summary>A round column on its stone foot, with a bracket below the beam.</summary>
    public static void CourtColumn(HouseParts p, in Matrix4x4 f, float x, float z, float floor, float beam, float radius)
    {
    }

    /// <summary>A copper kettle, a quarter of a unit high at scale 1, its spout along +x.</summary>
    public static void Kettle(HouseParts p, in Matrix4x4 f, Vector3 pt, float s)
    {
    }
}
