namespace Reedhaven;

// Cloth, leather and tables
public static partial class SnowlandExtras
{
    public static Color Leather { get; } = Geo.Hex("#754d32");

    /// <summary>A table on four splayed legs.</summary>
    /// <param name="h">The height of its top.</param>
    public static void Trestle(HouseParts p, in Matrix4x4 f, Vector3 at, float w, float d, float h)
    {
    }

    /// <summary>A woven runner that begins at a point and lies along +z.</summary>
    /// <param name="drop">How far its end hangs down, unless it is laid flat.</param>
    /// <param name="tableEdge">The z of an edge over which it is draped.</param>
    public static void WovenRunner(
        HouseParts p, Matrix4x4 f, float x, float y, float z, float w, float d, float drop, Color field, bool laidFlat, float? tableEdge = null)
    {
    }

    /// <summary>A cloth in folds that hangs before a door or window, from x0 to x1.</summary>
    /// <param name="blue">White with blue trim instead of dark wool.</param>
    /// <param name="panels">Below 1 as many as suit its width.</param>
    public static void HangingCloth(HouseParts P, Matrix4x4 F, float x0, float x1, float y, float z, float drop, bool blue, int panels = 0)
    {
    }

    /// <summary>A narrow blue and white cloth along the top of walls.</summary>
    /// <param name="faces">Bits: 1 &lt;&lt; face.</param>
    public static void Valance(HouseParts P, WallSkin s, int faces)
    {
    }
}
