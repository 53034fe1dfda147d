namespace Reedhaven;

// Houses of the forest valleys, under slate
public static partial class SnowlandExtras
{
    static void MonpaHouse(
        HouseParts p, Matrix4x4 f, int v, bool left, bool right, float age, Noise.Rng rng,
        out int floors, out float top, out Vector3 sill, out Vector3 coping)
    {
        (floors, top) = (2, 1.8f);
        PlainBody(p, f, top, TibetanHouses.Aged(TibetanHouses.StoneWarm, age));
        sill = f.Point(new Vector3(0.3f, 0.5f, 0.75f));
        coping = f.Point(new Vector3(0.3f, top, 0.7f));
    }
}
