/*
 * Builds a stupa from boxes and shared meshes in the space of the matrix f. OneStupa and
 * ThreeStupas choose the places and hand them to RoadsideStupa, which does the building. The
 * pieces go to different builders of HouseParts by material, so it is their fixed heights that
 * stack them, not the order of the calls.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// White stupas at the roadside
public static partial class SnowlandExtras
{
    static void OneStupa(HouseParts p, Matrix4x4 f) => RoadsideStupa(p, f);

    static void ThreeStupas(HouseParts p, Matrix4x4 f)
    {
        RoadsideStupa(p, Spot(f, 0, 0, 1.04f));
        foreach (var s in BothSides) RoadsideStupa(p, Spot(f, 0.44f * s, 0, 0.67f));
    }

    static void RoadsideStupa(HouseParts p, Matrix4x4 f)
    {
        // Plinth and dome
        for (var i = 0; i < 3; i++)
        {
            // The steps rise by 0.051 but are 0.059 high, so a step sinks 0.008 into the one
            // below: the first ends at 0.0615 and the second starts at 0.0535.
            var wide = 0.51f - 0.061f * i;
            p.stone.Box(f, 0, 0.032f + 0.051f * i, 0, wide, 0.059f, wide, i == 0 ? TibetanHouses.PlinthStone : StoneLight);
        }
        StupaNiche(p, f * Geo.Mat(0, -0.393f, 0, 0.49f, 0.647f, 0.49f));

        // Spire with its rings, parasol and crown
        p.plaster.Box(f, 0, 0.493f, 0, 0.188f, 0.05f, 0.188f, WhiteWall);
        p.paint.Box(f, 0, 0.54f, 0, 0.163f, 0.078f, 0.163f, Bianma);
        p.roof.Add(SpireMesh, f * Geo.Mat(0, 0.58f, 0, 0.094f, 0.27f, 0.094f), BurnishedGold);
        for (var i = 0; i < 7; i++)
        {
            var wide = 0.094f - 0.009f * i;
            p.roof.Add(Geo.Cyl16Closed, f * Geo.Mat(0, 0.6f + 0.032f * i, 0, wide, 0.017f, wide), i % 2 == 0 ? Brass : BurnishedGold);
        }
        p.roof.Add(Geo.Cyl16Closed, f * Geo.Mat(0, 0.84f, 0, 0.092f, 0.022f, 0.092f), Brass);
        p.roof.Add(Geo.Cone, f * Geo.Mat(0, 0.85f, 0, 0.045f, 0.084f, 0.045f), Brass);

        // Lamps on the lowest step
        foreach (var s in BothSides)
        {
            p.timber.Box(f, 0.12f * s, 0.112f, 0.218f, 0.026f, 0.04f, 0.043f, TimberRed);
            Flicker(p, f, new(0.12f * s, 0.132f, 0.218f), 0.011f, 0.036f);
        }
        TibetanHouses.Glow(p, f, new(0, 0.16f, 0.3f), 0.45f);
    }
}
