namespace Reedhaven;

// Houses around a court of their own
public static partial class SnowlandExtras
{
    static void InwardHouse(
        HouseParts p, Matrix4x4 f, int v, bool left, bool right, int laneFace, float age, Noise.Rng r,
        out int floors, out float top, out Vector3 sill, out Vector3 coping)
    {
        (floors, top) = (2, 1.8f);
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
