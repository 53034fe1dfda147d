namespace Reedhaven;

// What stands at a house's wall
public static partial class SnowlandExtras
{
    /// <summary>Sets two or three things along a house's front, clear of doors and on level ground.</summary>
    /// <param name="F">Along the row, its height 0 that of the world.</param>
    /// <param name="avoid">Places along the front that stay free, each by avoidR.</param>
    public static void StreetDressing(World world, HouseParts P, Matrix4x4 F, Noise.Rng r, float cx, float wallZ, float w, ReadOnlySpan<float> avoid, float avoidR)
    {
    }

    public static void PottedFlowers(HouseParts P, Matrix4x4 F, Vector3 p, Noise.Rng r, float s)
    {
    }

    public static void ClayJar(HouseParts P, Matrix4x4 F, Vector3 p, Noise.Rng r, float s)
    {
    }

    public static void FirewoodStack(HouseParts P, Matrix4x4 F, Vector3 p, float yaw, Noise.Rng r, float len) =>
        SplitBillets(P, F * Matrix4x4.Translate(p) * Matrix4x4.Rotate(Rotation.Euler(0, yaw, 0)), r, len);

    public static void SackPile(HouseParts P, Matrix4x4 F, Vector3 p, Noise.Rng r)
    {
    }

    public static void WaterBucket(HouseParts P, Matrix4x4 F, Vector3 p) => StavedPail(P, F * Matrix4x4.Translate(p), true);

    /// <param name="wet">Filled with water.</param>
    public static void StavedPail(HouseParts p, Matrix4x4 t, bool wet)
    {
    }

    /// <summary>A striped rug over a rail.</summary>
    public static void RugOnRail(HouseParts P, Matrix4x4 F, Vector3 p, float yaw, float len, Noise.Rng r)
    {
    }

    /// <summary>A handle of wire, as an arch over a point.</summary>
    public static void Bail(GeoBuilder g, Matrix4x4 t, Vector3 foot, float half, float rise, Color col, float wire, int segments)
    {
    }
}
