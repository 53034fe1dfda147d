namespace Reedhaven;

// Stone towers in which people live
public static partial class SnowlandExtras
{
    /// <summary>Builds a tower on its plot, which reaches from −1 to 1 along x and z, with the street at +z.</summary>
    public static void RidgeHome(HouseParts p, Matrix4x4 f, int v, float age, out float top, out Vector3 sill, out Vector3 coping)
    {
        top = 0.85f * (v + 3);
        PlainBody(p, f, top, TibetanHouses.Aged(TibetanHouses.StoneWarm, age));
        sill = f.Point(new Vector3(0.3f, 0.5f, 0.75f));
        coping = f.Point(new Vector3(0.3f, top, 0.7f));
    }
}
