/*
 * Models small devotional scenes for a street: a row of lamps, a row of water bowls, a stone
 * carver's bench and a board with a mat and hand pads. Each method takes a frame and adds shapes
 * straight to the material builders of its HouseParts, so the result lies there and nothing is
 * returned. VotiveNiche is the shared piece, which two of the scenes set down in a frame of its
 * own. Heights are stacked by hand from a table, ledge or board, so whoever moves one part must
 * also move what rests on it.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Scenes near a temple
public static partial class SnowlandExtras
{
    static readonly Color offeredWater = Geo.Hex("#73959d");

    /// <summary>A small stupa of clay, in its true size.</summary>
    internal static Mesh StreetVotive => field.Alive() ? field : field = Houses.Lathe("Lane clay chorten",
    [
        new(0, 0), new(0.048f, 0), new(0.048f, 0.01f), new(0.04f, 0.011f), new(0.04f, 0.019f), new(0.032f, 0.02f), new(0.032f, 0.027f), new(0.024f, 0.028f),
        new(0.03f, 0.035f), new(0.033f, 0.047f), new(0.031f, 0.059f), new(0.023f, 0.07f), new(0.015f, 0.073f), new(0.015f, 0.08f), new(0.02f, 0.081f),
        new(0.017f, 0.087f), new(0.012f, 0.087f), new(0.016f, 0.091f), new(0.012f, 0.097f), new(0.008f, 0.097f), new(0.013f, 0.101f), new(0.008f, 0.107f), new(0, 0.118f),
    ], 12);

    /// <summary>A plastered niche with a small stupa, open towards +z.</summary>
    public static void VotiveNiche(HouseParts p, Matrix4x4 frame)
    {
        p.stone.Box(frame, 0, 0.025f, 0, 0.245f, 0.05f, 0.105f, StoneDark);
        p.plaster.Box(frame, 0, 0.122f, -0.036f, 0.213f, 0.15f, 0.028f, CreamWall);
        foreach (var k in BothSides) p.plaster.Box(frame, 0.091f * k, 0.125f, 0, 0.036f, 0.16f, 0.082f, CreamWall);
        p.timber.Box(frame, 0, 0.203f, 0, 0.238f, 0.025f, 0.112f, TimberRed);
        p.stone.Box(frame, 0, 0.227f, -0.006f, 0.255f, 0.022f, 0.126f, StoneDark);
        p.stone.Box(frame, 0, 0.06f, 0.012f, 0.106f, 0.02f, 0.065f, StoneWarm);
        // Squashed to 0.65 in depth, because the full radius of 0.048 would reach z -0.036 and cut
        // into the back wall, whose face is at -0.022. It stands on the step's top at 0.07 and
        // ends at 0.188, just under the lintel at 0.1905.
        p.paint.Add(StreetVotive, frame * Geo.Mat(0, 0.07f, 0.012f, 1, 1, 0.65f), EarthOchre);
    }

    static void ButterLamps(HouseParts p, Matrix4x4 f)
    {
        const float Top = 0.12f, Z = -0.04f;
        Trestle(p, f, new(0, 0, Z), 0.46f, 0.16f, Top);
        WovenRunner(p, f, 0, Top + 0.002f, Z - 0.075f, 0.44f, 0.15f, 0, CrimsonDeep, laidFlat: true);
        for (var k = -2; k <= 2; k++)
        {
            p.roof.Add(DrinkingBowl, f * Geo.Mat(0.084f * k, Top + 0.003f, Z, 0.034f, 0.029f, 0.034f), Brass);
            // An open fire, seen by day too
            (p.kit?.glow ?? p.paint).Add(Geo.Cone, f * Geo.Mat(0.084f * k, Top + 0.018f, Z, 0.014f, 0.052f, 0.014f), GlowWarm, p.kit is null ? 0 : -0.5f);
        }
        TibetanHouses.Glow(p, f, new(0, Top + 0.06f, Z + 0.03f), 0.3f);
    }

    static void WaterOfferings(HouseParts p, Matrix4x4 f)
    {
        const float Ledge = 0.064f;
        VotiveNiche(p, Spot(f, 0, -0.118f, 1.34f));
        p.stone.Box(f, 0, Ledge / 2, 0.061f, 0.448f, Ledge, 0.12f, StoneWarm);
        // Seven bowls from x -0.174 to 0.174, well inside the ledge's half width of 0.224. The
        // water disc takes the same x and z as its bowl.
        for (var k = -3; k <= 3; k++)
        {
            p.roof.Add(DrinkingBowl, f * Geo.Mat(0.058f * k, Ledge, 0.06f, 0.0265f, 0.025f, 0.0265f), Brass);
            p.paint.Add(Geo.Cyl10Closed, f * Geo.Mat(0.058f * k, Ledge + 0.02f, 0.06f, 0.021f, 0.002f, 0.021f), offeredWater);
        }
    }

    static void ManiCarver(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        const float Top = 0.089f;
        Cairn(p, Spot(f, -0.167f, -0.065f, 0.53f), default, r);
        Trestle(p, f, new(0.094f, 0, -0.032f), 0.278f, 0.177f, Top);

        // The slab leans on a batten, its carving upwards and the chisel on it
        p.timber.Box(f, 0.067f, Top + 0.006f, -0.075f, 0.13f, 0.012f, 0.018f, TimberDark);
        var S = f * Matrix4x4.TRS(new(0.067f, Top + 0.0205f, -0.033f), Rotation.Euler(8, 7, 0), Vector3.One);
        p.stone.Add(Shale(), S * Geo.Mat(0, 0, 0, 0.173f, 0.027f, 0.118f), StoneDark);
        // Half the slab's thickness of 0.027 puts the stamp on its upper face, and the quarter
        // turn lays it flat. Working in S, as the chisel does too, keeps both on the slab when its
        // tilt changes.
        SnowlandInscription.Stamp(p.stone, S * Geo.Mat(0, 0.0135f, 0, 1, 1, 1, 0, -MathF.PI / 2), 1, 0.138f, 0.075f, 0.004f, StoneLight);
        Straight(p.roof, S, new(0.03f, 0.018f, 0.05f), new(0.076f, 0.018f, -0.02f), 0.008f, 0.008f, BronzeDark);

        // Mallet, and chips on the ground
        Straight(p.timber, f, new(0.168f, Top + 0.0175f, 0.035f), new(0.208f, Top + 0.0175f, -0.033f), 0.011f, 0.012f, TimberCedar);
        // Half the head's height of 0.035 is added to Top, so it rests on the table; the handle
        // shares that height and ends inside the head.
        p.timber.Box(f, 0.206f, Top + 0.0175f, -0.03f, 0.037f, 0.035f, 0.057f, TimberDark);
        for (var j = 0; j < 5; j++) p.stone.Add(Shale(), f * Geo.Mat(0.019f * j + 0.041f, 0.006f, 0.081f + 0.014f * (j % 2), 0.022f, 0.012f, 0.018f), StoneWarm);
    }

    static void ProstrationBoard(HouseParts p, Matrix4x4 f)
    {
        // It lies along the street
        f *= Geo.Frame(0, 0, 0, MathF.PI / 2);
        // Five boards 0.033 wide at steps of 0.035 leave narrow joints. Their top is at 0.018,
        // where the mat and the pads begin.
        for (var j = -2; j <= 2; j++) p.timber.Box(f, 0.035f * j, 0.009f, -0.019f, 0.033f, 0.018f, 0.318f, j == 0 ? TimberWarm : TimberCedar);
        WovenRunner(p, f, 0, 0.02f, 0.063f, 0.157f, 0.061f, 0, Bianma, laidFlat: true);
        foreach (var k in BothSides)
        {
            var x = 0.045f * k;
            p.timber.Box(f, x, 0.027f, -0.076f, 0.042f, 0.018f, 0.066f, TimberDark);
            // Foot of the loop at 0.036 is the pad's top: its centre at 0.027 plus half of 0.018.
            Bail(p.roof, f, new(x, 0.036f, -0.076f), 0.017f, 0.017f, Hemp, 0.005f, 8);
        }
        VotiveNiche(p, Spot(f, 0, -0.235f, 0.81f));
    }
}
