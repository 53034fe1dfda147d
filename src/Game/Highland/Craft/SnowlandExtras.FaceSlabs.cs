namespace Reedhaven;

// Walls with openings. A hole is (x0, x1, y0, y1): along the face from its middle, and heights in the frame of the building.
public static partial class SnowlandExtras
{
    /// <summary>A slab over one face of a leaning wall, open at its holes.</summary>
    /// <param name="D">How thick it is, inwards from the face.</param>
    public static void FaceSlab(GeoBuilder g, WallSkin s, int face, float D, List<Vector4> holes, Color col)
    {
    }

    /// <summary>A face of single dry-laid stones, bonded with its neighbours at the corners.</summary>
    public static void BondedGalleryFace(HouseParts p, WallSkin skin, int face, List<Vector4> holes, Color finish, Noise.Rng rand)
    {
    }
}
