namespace Reedhaven;

// How pieces that cross water meet their banks
public static partial class SnowlandExtras
{
    /// <summary>Whether a piece of the catalogue leads over water.</summary>
    public static bool IsCrossing(string? id) => false;

    /// <summary>Measures the banks below both ends of a crossing, in the piece's own units above its foot. False where it cannot stand.</summary>
    /// <param name="yaw">In degrees.</param>
    public static bool LandingHeights(World w, IslandTerrain terrain, string id, Vector2 centre, float yaw, float scale, float baseY, out Vector2 banks)
    {
        banks = default;
        return false;
    }

    /// <summary>Steps of stone from a deck down to the bank, along +z.</summary>
    /// <param name="land">The height of the bank.</param>
    public static void Landing(HouseParts p, Matrix4x4 f, float deck, float z, float width, float run, float land)
    {
    }

    /// <summary>An outline of (z, y) points drawn out along x. It must not bend inwards.</summary>
    public static void VaultStone(GeoBuilder g, Matrix4x4 f, float x0, float x1, Color col, params ReadOnlySpan<Vector2> points)
    {
    }
}
