namespace Reedhaven;

// What stands on a roof
static partial class TibetanHouses
{
    /// <summary>The crown on a flat roof's corner: a gilt banner of victory, or a mast with four pennants.</summary>
    public static void AddRoofFinial(HouseParts P, Matrix4x4 F, Vector3 basePos, bool goldenBanner, Noise.Rng r)
    {
    }

    /// <summary>A white tent on four poles.</summary>
    public static void AddRooftopCanopyTent(HouseParts P, Matrix4x4 F, float cx, float y, float cz, float w, float d)
    {
    }

    /// <summary>A gilt snow lion that looks along a ridge.</summary>
    public static void RidgeLion(HouseParts p, in Matrix4x4 t, Vector3 seat, Vector3 forward, float scale)
    {
    }
}
