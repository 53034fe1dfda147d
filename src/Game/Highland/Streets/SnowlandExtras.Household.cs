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

    public static void Haystack(HouseParts P, Matrix4x4 F, Vector3 p, float s)
    {
        P.paint.Add(ManiCobbleMesh, F * Geo.Mat(p.X, p.Y, p.Z, 0.16f * s, 0.2f * s, 0.16f * s), hay);
        P.paint.Add(Geo.Cyl10Closed, F * Geo.Mat(p.X, p.Y + 0.2f * s, p.Z, 0.02f * s, 0.04f * s, 0.02f * s), hayKnot);
    }

    static readonly Color hay = Geo.Hex("#b99a52"), hayKnot = Geo.Hex("#a8802f");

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
