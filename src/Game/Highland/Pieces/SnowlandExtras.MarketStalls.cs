/*
 * Builds three market stalls that share one frame: MarketCanopy puts up posts, counter, roof cloth
 * and valance, and each stall then lays its goods on the counter at a height of about 0.28. The
 * goods are placed by plain numbers in the same local units, so moving or resizing the counter
 * means moving them too. GrainCounter can also be used without a stall; it sets a stove, a pan and
 * a basket, and fills both vessels through its local Grain.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Three stalls of the market: tea, wool and roasted barley
public static partial class SnowlandExtras
{
    const float StallWidth = 0.96f, StallDepth = 0.63f, StallEave = 0.65f;

    /// <summary>An awning on four posts over a counter.</summary>
    static void MarketCanopy(HouseParts p, in Matrix4x4 f, Color cloth, bool blue = false)
    {
        foreach (var i in BothSides)
            foreach (var j in BothSides) FootedPost(p, f, 0.43f * StallWidth * i, 0.4f * StallDepth * j, StallEave, 0.055f);
        Trestle(p, f, new(0, 0, 0.055f), 0.79f, 0.33f, 0.28f);
        foreach (var j in BothSides)
        {
            var z = 0.4f * StallDepth * j;
            // The beams reach 0.024 past the post centres at 0.4128. Their ends, like those of the
            // rafters below, are written out for a width of 0.96 and do not follow StallWidth.
            p.timber.Beam(f, new(-0.4368f, StallEave, z), new(0.4368f, StallEave, z), 0.033f, 0.033f, TimberCedar);
            foreach (var i in BothSides) p.timber.Beam(f, new(0.4416f * i, 0.64f, z), new(0, 0.72f, z), 0.027f, 0.027f, TimberCedar);
        }
        Tarp(p, f, StallWidth, StallDepth, StallEave, 0.105f, cloth);
        // Seven strips hang along the front edge, each 0.96 of a seventh wide, which leaves narrow
        // slits between them. Their tops follow the roof: 0.731 in the middle, 0.636 at both ends.
        for (var j = -3; j <= 3; j++)
            HangingCloth(p, f, (j - 0.48f) * StallWidth / 7, (j + 0.48f) * StallWidth / 7, StallEave - 0.014f + (1 - Math.Abs(j) / 3f) * 0.095f, 0.315f,
                0.075f + 0.006f * (3 - Math.Abs(j)), blue, panels: 1);
    }

    static void TeaStall(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        MarketCanopy(p, f, TimberRed);
        // The table edge of 0.22 is the front of the counter: its centre at 0.055 plus half its
        // depth of 0.33.
        WovenRunner(p, f, 0.09f, 0.281f, -0.061f, 0.4f, 0.39f, 0.15f, Bianma, laidFlat: false, tableEdge: 0.22f);
        Kettle(p, f, new(-0.22f, 0.28f, 0.06f), 1.02f);
        for (var i = 0; i < 3; i++) p.roof.Add(DrinkingBowl, f * Geo.Mat(0.014f + 0.108f * i, 0.283f, 0.086f, 0.049f, 0.049f, 0.049f), Brass);
        Trestle(p, f, new(0.125f, 0, 0.304f), 0.4f, 0.088f, 0.125f);
        ClayJar(p, f, new(-0.305f, 0.001f, -0.087f), r, 1.5f);
    }

    static void WoolStall(HouseParts p, Matrix4x4 f)
    {
        MarketCanopy(p, f, Cobalt, blue: true);
        WovenRunner(p, f, -0.13f, 0.281f, -0.08f, 0.43f, 0.5f, 0.21f, Cobalt, laidFlat: false, tableEdge: 0.22f);
        WovenRunner(p, f, 0.22f, 0.281f, -0.1f, 0.18f, 0.52f, 0.14f, Bianma, laidFlat: false, tableEdge: 0.22f);
        HangingCloth(p, f, -0.36f, -0.09f, 0.62f, -0.24f, 0.22f, blue: true, panels: 5);
    }

    static void BarleyStall(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        MarketCanopy(p, f, EarthOchre);
        GrainCounter(p, f, r);
        StoredSheaves(p, Spot(f, 0.29f, -0.1f, 0.43f), r);
    }

    /// <summary>
    /// The mesh is kept in the property's own backing field and made again once it is no longer
    /// alive, so ask the property each time instead of holding on to the mesh. It is one unit in
    /// radius and height, and the caller scales it.
    /// </summary>
    static Mesh BarleyGrain => field.Alive() ? field : field = Houses.Lathe("Barley grain", [new(0, 0), new(1, 0.4f), new(0.85f, 0.75f), new(0, 1)], 5, round: true);

    /// <summary>A stove with a pan of barley on the counter, and a basket of what has been roasted.</summary>
    public static void GrainCounter(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        // Stove, open towards the front
        var T = f * Matrix4x4.Translate(new(-0.14f, 0.28f, 0.06f));
        p.stone.Add(Shale(), T * Geo.Mat(0, 0.01f, 0, 0.23f, 0.02f, 0.185f), TibetanHouses.PlinthStone);
        for (var i = 0; i < 14; i++)
        {
            float a = i * MathF.PI / 7, b = a + MathF.PI / 7;
            // Leaving out sectors 2 to 4 opens the stove from about 51 to 129 degrees, centred on
            // +z. The ring above has no gap and carries the pan.
            if (i is < 2 or > 4) CourseSector(p.paint, T, a, b, 0.02f, 0.065f, 0.081f, 0.073f, 0.062f, 0.056f, EarthOchre);
            CourseSector(p.paint, T, a, b, 0.065f, 0.085f, 0.073f, 0.06f, 0.056f, 0.047f, Geo.Mix(EarthOchre, TimberDark, 0.27f));
        }
        for (var j = -1; j <= 1; j++) BankedBillet(p, T, new(0.021f * j, 0.031f, 0.063f), new(0.014f * j, 0.029f, -0.03f), 0.009f, new Noise.Rng(r.Next()));

        // Pan and paddle
        p.roof.Add(DrinkingBowl, f * Geo.Mat(-0.14f, 0.365f, 0.06f, 0.15f, 0.07f, 0.117f), BronzeDark);
        p.timber.Beam(f, new(-0.26f, 0.408f, 0.06f), new(-0.375f, 0.431f, 0.075f), 0.025f, 0.024f, TimberCedar);
        Grain(new(-0.14f, 0.417f, 0.06f), 0.106f, 0.08f);

        // Basket and scoop
        p.timber.Add(DrinkingBowl, f * Geo.Mat(0.176f, 0.28f, 0.066f, 0.119f, 0.083f, 0.116f), EarthOchre);
        Grain(new(0.176f, 0.35f, 0.066f), 0.081f, 0.079f);
        p.timber.Beam(f, new(0.18f, 0.341f, 0.06f), new(0.27f, 0.383f, -0.01f), 0.016f, 0.022f, TimberCedar);

        void Grain(Vector3 c, float w, float h)
        {
            p.paint.Add(ManiCobbleMesh, f * Geo.Mat(c.X, c.Y - 0.007f, c.Z, 1.06f * w, 0.018f, 1.06f * h), Geo.Mix(Straw, TimberDark, 0.2f));
            const int Grains = 44;
            for (var i = 0; i < Grains; i++)
            {
                // Steps of 2.4 radians, close to the golden angle, with a square root for the
                // distance spread the grains evenly over the oval without a random draw. The
                // distance runs from 0.117 to 0.995 of the half axes, so the centre of a grain
                // never passes the edge.
                var (sin, cos) = MathF.SinCos(2.4f * i);
                var away = MathF.Sqrt((i + 0.6f) / Grains);
                p.paint.Add(BarleyGrain, f * Geo.Mat(c.X + cos * away * w, c.Y + 0.012f * (1 - away * away), c.Z + sin * away * h, 0.015f, 0.009f, 0.007f, 1.3f * i), i % 4 == 0 ? SplitEnd : Straw);
            }
        }
    }
}
