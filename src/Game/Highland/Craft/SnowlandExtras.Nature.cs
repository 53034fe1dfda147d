namespace Reedhaven;

// Rocks and trees that belong to a building
public static partial class SnowlandExtras
{
    /// <summary>A rock of stacked rings, with ledges that hold snow.</summary>
    public static void AddSculptedCrag(
        GeoBuilder stone, GeoBuilder plaster, Matrix4x4 F, Vector3 baseCenter, float rx, float rz, float height, int sides, int tiers, Color col, Noise.Rng r,
        bool snowTop, float taperAmt)
    {
    }

    /// <summary>A slender cypress with a red cloth about its foot.</summary>
    public static void PlantSacredCypress(HouseParts P, Matrix4x4 F, Vector3 localBase, float height, float rad, Noise.Rng r)
    {
    }

    /// <summary>A juniper for a yard.</summary>
    public static void Juniper(HouseParts P, in Matrix4x4 F, Vector3 p, float s, Noise.Rng r) => SnowlandBotany.YardTree(P, F, p, s, r, false);

    /// <summary>A poplar for a yard.</summary>
    public static void Poplar(HouseParts P, in Matrix4x4 F, Vector3 p, float h, Noise.Rng r) => SnowlandBotany.YardTree(P, F, p, h, r, true);

    /// <summary>One rock of the shores.</summary>
    public static void Boulder(HouseParts P, in Matrix4x4 F, Vector3 p, float size, Noise.Rng r, bool flat)
    {
    }

    /// <summary>A flagstone with broken edges, of size 1 about its middle.</summary>
    public static Mesh Shale() => Geo.Box;
}
