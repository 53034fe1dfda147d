namespace Reedhaven;

// Houses of the regions
public static partial class SnowlandExtras
{
    /// <summary>Builds a house of a region on its plot, which reaches from −1 to 1 along x and z, with the street at +z.</summary>
    /// <param name="left">Nobody builds against its wall at −x; right is the wall at +x.</param>
    /// <param name="laneFace">The face along which a lane runs, −1 for none.</param>
    /// <param name="top">The height of its roof on the plot.</param>
    /// <param name="sill">Where a butter lamp can stand in the world: at a window, and on the roof's edge.</param>
    public static void RegionalHouse(
        HouseParts p, Matrix4x4 f, RegionalHome kind, int variant, bool left, bool right, int laneFace, float age, Noise.Rng r,
        out int floors, out float top, out Vector3 sill, out Vector3 coping)
    {
        floors = kind is RegionalHome.NgariAdobe or RegionalHome.WinterFold ? 1 : 2;
        top = 0.12f + 0.84f * floors;
        PlainBody(p, f, top, TibetanHouses.Aged(TibetanHouses.WhiteWall, age));
        sill = f.Point(new Vector3(0.3f, 0.5f, 0.75f));
        coping = f.Point(new Vector3(0.3f, top, 0.7f));
    }

    static void PlainBody(HouseParts p, in Matrix4x4 f, float top, Color wall)
    {
        TibetanHouses.AddBatteredBox(p.stone, f, new(0, -0.35f, -0.05f), new(1.62f, 0.94f, 1.6f), 0.03f, TibetanHouses.PlinthStone);
        TibetanHouses.AddBatteredBox(p.plaster, f, new(0, 0.12f + top / 2, -0.05f), new(1.55f, top, 1.5f), 0.07f, wall);
        TibetanHouses.SnowBed(p.plaster, f, new(0, 0.12f + top, -0.05f), 1.4f, 1.35f, 0.08f);
    }
}
