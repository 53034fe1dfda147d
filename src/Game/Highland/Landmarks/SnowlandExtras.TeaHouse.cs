/*
 * Builds a two-storey tea house: a ground floor on a plinth, columns that carry a deck, a hall
 * above that opens as a stage, and an outside stair up to it. BuildBarkhorTeaHouse works from the
 * ground up around two floor heights, Ground and Upper, and many of its other heights are sums of
 * these written out as numbers. TeaTable is called twice for the terrace and draws in the frame of
 * the matrix it is given.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A house of sweet tea, with a stage above its terrace
public static partial class SnowlandExtras
{
    static void BuildBarkhorTeaHouse(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        // The stair takes its rise from these two, but the beams, deck and roof below hold plain
        // numbers that won't follow a change.
        const float Ground = 0.164f, Upper = 1.196f;

        // Plinth and ground floor
        Footing(p, f, 0.05f, 0, 3.2f, 2.48f, -0.13f, r);
        DockStone(p, f, 0, -0.092f, 3.08f, 2.29f, -0.24f, Ground, 4);
        InhabitedRoom(p, f, 0, -0.731f, 2.81f, 0.85f, Ground, 0.916f, Fabric.Wash, CreamWall, r,
        [
            new(0, 0.52f, 0, 0.39f, 0.71f, walk: true),
            new(0, -0.57f, 0.3f, 0.45f, 0.31f),
            new(2, 0.59f, 0.38f, 0.3f, 0.26f),
            new(3, 0, 0.43f, 0.18f, 0.23f),
        ]);

        // Stands in the first opening above: the same x of 0.52, and z at the room's front, -0.731
        // + 0.85 / 2 = -0.306. Move the two together.
        OpenHome(p, f, new(0.52f, Ground, -0.306f), 0.39f, 0.916f, 0.85f);

        // Upper floor, on columns before the room
        foreach (var x in (ReadOnlySpan<float>)[-1.31f, 0.455f, 1.31f])
        {
            // 1.066 is where the red beam begins: 1.108 less half of its 0.083.
            CourtColumn(p, f, x, 0.831f, Ground, 1.066f, 0.054f);
            p.timber.Box(f, x, 1.089f, 0.263f, 0.11f, 0.075f, 1.3f, TimberDark);
        }
        p.timber.Box(f, 0, 1.108f, 0.831f, 2.81f, 0.083f, 0.116f, TimberRed);
        p.timber.Box(f, 0, 1.135f, -0.112f, 2.94f, 0.088f, 2.134f, TimberCedar);
        AddPlankDeck(p, f, 0, 1.187f, -0.114f, 2.94f, 2.134f, 16, r, true);

        // Hall that opens as a stage
        InhabitedRoom(p, f, -0.03f, -0.526f, 2.67f, 1.13f, Upper, 0.968f, Fabric.Wash, WhiteWall, r,
        [
            new(0, 0, 0, 1.35f, 0.75f, walk: true),
            new(0, -1.01f, 0.362f, 0.23f, 0.255f),
            new(0, 1.01f, 0.362f, 0.23f, 0.255f),
            new(2, 0, 0.352f, 0.31f, 0.29f),
            new(3, 0, 0.353f, 0.25f, 0.3f),
            new(1, 0, 0.353f, 0.25f, 0.3f),
        ]);
        HangingCloth(p, f, -1.2f, 1.14f, 2.08f, -0.87f, 0.85f, blue: true);
        TibetanHouses.Glow(p, f, new(-0.03f, 1.75f, 0.58f), 1.7f);
        // 2.164 is the top of the hall's walls, Upper + 0.968.
        HabitatCap(p, f, -0.03f, -0.526f, 2.66f, 1.13f, 2.164f, true);
        AddBalustrade(p.timber, f, new(-1.39f, Upper, 0.842f), new(1.36f, Upper, 0.842f), 0.227f, TimberDark, TimberRed);

        // Steps along its side, each a course that reaches to the back of the flight
        DockStone(p, f, 1.535f, 0.429f, 0.244f, 1.071f, -0.19f, Ground, 3);
        // Nine rises share the 1.032 between the floors, about 0.115 each, so the top of the last
        // course is level with Upper.
        const float Tread = 0.113f, Rise = (Upper - Ground) / 9;
        for (var i = 0; i < 9; i++)
            for (var from = i; from < 9; from += 2)
            {
                // The last stone is cut to one tread when an odd number is left: course 0 has four
                // of 0.226 and one of 0.113.
                var length = Tread * Math.Min(2, 9 - from);
                var light = (i + from / 2) % 2 == 0;
                // Light stones are 0.008 wider than the warm ones, so their sides stand out a
                // little instead of lying in one plane.
                p.stone.Box(f, 1.535f, Ground + (i + 0.5f) * Rise, 0.95f - Tread * from - length / 2, light ? 0.235f : 0.227f, Rise, length, light ? StoneLight : StoneWarm);
            }

        foreach (var x in (ReadOnlySpan<float>)[-0.75f, 0.76f]) TeaTable(p, f * Matrix4x4.Translate(new Vector3(x, Ground, 0.29f)));
        AddStripedAwning(p, f, -0.04f, 2.04f, 0.045f, 2.42f, 0.62f, 0.49f, r);
        // The 0.164 equals Ground, the height these steps have to climb.
        AddStoneStaircase(p, f, new(0, Ground, 1.053f), 0.61f, 0.164f, 0.143f, 3, -0.13f);
    }

    /// <summary>A table between two benches, with a kettle and two bowls.</summary>
    static void TeaTable(HouseParts p, Matrix4x4 t)
    {
        // Both the height of the table and the level on which the kettle and bowls stand.
        const float Top = 0.238f;
        Trestle(p, t, default, 0.57f, 0.31f, Top);
        // The benches begin about 0.05 beyond the table's edge (0.155) and are a little over half
        // its height.
        foreach (var z in (ReadOnlySpan<float>)[-0.274f, 0.282f]) Trestle(p, t, new(0, 0, z), 0.53f, 0.135f, 0.134f);
        Kettle(p, t, new(-0.1f, Top, 0.001f), 0.66f);
        foreach (var z in (ReadOnlySpan<float>)[-0.079f, 0.076f]) p.plaster.Add(DrinkingBowl, t * Geo.Mat(0.143f, Top, z, 0.037f, 0.034f, 0.037f), CreamWall);
    }
}
