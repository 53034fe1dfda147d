/*
 * Builds a palace of leaning blocks on a rock, adding its meshes to the builders in HouseParts
 * within the frame F. BuildPotala lays the crags, then makes the blocks as WallSkin values, and
 * afterwards reads the places of windows, cornices, roofs and most ornaments from those skins, so
 * the blocks must exist before anything that dresses them. Its local functions Walls and Windows
 * fill in the shared arguments. Hidden is asked for single windows while the grids are laid, and
 * WallDoor sets the two entrances on the lower front.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A white and a red palace on its rock
public static partial class SnowlandExtras
{
    static void BuildPotala(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        const float Age = 0.5f;
        var white = Aged(WhiteWall, Age);

        // The rock, which ends below the roof of the lower palace
        AddSculptedCrag(P.stone, P.plaster, F, new(0.2f, -0.6f, -1.18f), 2.2f, 0.78f, 1.65f, 12, 6, StoneWarm, r, true, 0.35f);
        AddSculptedCrag(P.stone, P.plaster, F, new(-1.95f, -0.6f, -0.3f), 0.78f, 1.1f, 1.3f, 9, 4, StoneWall, r, true, 0.5f);
        AddSculptedCrag(P.stone, P.plaster, F, new(2, -0.6f, -0.4f), 0.74f, 1.2f, 1.1f, 9, 4, StoneWarm, r, true, 0.5f);

        RockFooting(P, F, -0.1f, 2.85f, 2.1f, r);

        // White palace with its wings, red palace with its own, and a pavilion on top
        var lower = Walls(0, -0.38f, 4.1f, 2.5f, -0.5f, 1.9f, 0.1f, WhiteWall);
        var upper = Walls(0, -0.52f, 3.5f, 1.9f, lower.Top, 0.8f, 0.07f, WhiteWall);
        var west = Walls(-1.38f, -0.05f, 0.9f, 1.2f, lower.Top, 0.55f, 0.07f, CreamWall);
        var east = Walls(1.38f, -0.1f, 0.9f, 1.4f, lower.Top, 0.78f, 0.07f, WhiteWall);
        var red = Walls(0, -0.56f, 2.1f, 1.52f, upper.Top, 1, 0.06f, RedWall);
        var highWest = Walls(-1.38f, -0.55f, 0.95f, 1.2f, upper.Top, 0.62f, 0.07f, WhiteWall);
        var highEast = Walls(1.38f, -0.55f, 0.95f, 1.2f, upper.Top, 0.5f, 0.07f, WhiteWall);
        var pavilion = Walls(0, -0.6f, 1.4f, 1.1f, red.Top, 0.34f, 0.05f, RedWall);

        // Windows
        Masonry(P, lower, WhiteWall, 0.95f, Age, r, 15, 0.3f, true);
        Masonry(P, upper, WhiteWall, 0.45f, Age, r, 15, 0.3f, true);
        // Calls WindowGrid directly, because this row is measured down from the top of the wall
        // and stays unlit, while Windows measures up from the foot and lights its rows.
        WindowGrid(P, lower, 11, [lower.Top - 0.3f], 0.075f, 0.1f, 0.6f, Age, r, 0.5f, null, xiangbuLastRow: false, lit: false);
        Windows(upper, 15, 0.085f, 0.115f, 0.27f, 0.24f, (face, x, y) => Hidden(upper, face, x, y, west) || Hidden(upper, face, x, y, east), 0.24f, 0.47f);
        Windows(west, 13, 0.085f, 0.12f, 0.3f, 0.2f, null, 0.26f);
        Windows(east, 7, 0.085f, 0.12f, 0.3f, 0.2f, null, 0.26f, 0.56f);
        // The bay is 0.92 wide, so front windows within 0.5 of the middle give way to it, but only
        // below y0 + 0.5: the row at 0.36 loses its middle, while the row at 0.72 runs on above.
        // The && binds before the ||, so the tests against the two high wings hold for every face.
        Windows(red, 15, 0.075f, 0.16f, 0.3f, 0.26f, (face, x, y) =>
            face == 0 && MathF.Abs(x) < 0.5f && y < red.y0 + 0.5f || Hidden(red, face, x, y, highWest) || Hidden(red, face, x, y, highEast), 0.36f, 0.72f);
        Windows(highWest, 13, 0.08f, 0.12f, 0.3f, 0.2f, null, 0.28f);
        Windows(highEast, 7, 0.08f, 0.12f, 0.3f, 0.2f, null, 0.24f);
        Windows(pavilion, 1, 0.07f, 0.12f, 0.26f, 0.2f, null, 0.16f);
        var bay = red.y0 + 0.3f;
        // The wall leans, so its surface is read at the bay's own height. Surf counts from the
        // block's middle, which is why cz is added.
        AddTibetanSunroomBay(P, F, 0, bay, red.cz + red.Surf(0, bay), 0.92f, 0.28f, true, Age);

        // Flat roofs
        Cornice(P, lower, Age, r, medallions: false, grand: false);
        FlatRoof(P, lower, Age, r, false);
        foreach (var s in (ReadOnlySpan<WallSkin>)[upper, red])
        {
            Cornice(P, s, Age, r, medallions: true, grand: true);
            FlatRoof(P, s, Age, r, false);
        }
        foreach (var s in (ReadOnlySpan<WallSkin>)[west, east, highWest, highEast])
        {
            Cornice(P, s, Age, r, medallions: true, grand: false);
            FlatRoof(P, s, Age, r, true);
        }
        // The pavilion gets no flat roof, since a gilded one is set straight on its top.
        Cornice(P, pavilion, Age, r, medallions: true, grand: false);

        // Golden roofs, and what stands before them
        AddTibetanGildedRoof(P, F, new(0, pavilion.Top, -0.6f), 1.62f, 1.34f, 0.5f, false);
        foreach (var side in BothSides) AddTibetanGildedRoof(P, F, new(0.98f * side, red.Top, -0.38f), 0.74f, 0.74f, 0.28f, true);
        AddDharmaWheelAndDeer(P, F, new(0, red.Top + 0.02f, 0.14f), 0.9f);
        foreach (var side in BothSides) AddBrocadeBannerMast(P, F, new(0.62f * side, red.Top, 0.1f), 0.62f);

        // Two ramps up to the doors, each with a coping on its outer side, and the landing where they meet
        AddSlopedRamp(P.plaster, F, new(-1.85f, 0.06f, 1.24f), new(1.78f, 0.6f, 1.24f), 0.24f, -0.5f, white);
        AddSlopedBand(P.plaster, F, new(-1.85f, 0.1f, 1.24f), new(1.78f, 0.64f, 1.24f), 0.27f, 0.06f, Maroon);
        AddSlopedRamp(P.stone, F, new(-1.85f, 0.06f, 0.925f), new(1.78f, 0.6f, 0.925f), 0.39f, -0.5f, StoneLight);
        AddSlopedRamp(P.plaster, F, new(1.74f, 0.64f, 1.06f), new(-0.7f, 1.12f, 1.06f), 0.22f, -0.5f, white);
        AddSlopedBand(P.plaster, F, new(1.74f, 0.68f, 1.06f), new(-0.7f, 1.16f, 1.06f), 0.25f, 0.06f, Maroon);
        AddSlopedRamp(P.stone, F, new(1.74f, 0.64f, 0.815f), new(-0.7f, 1.12f, 0.815f), 0.27f, -0.5f, StoneLight);
        // Centred at 0.14 and 1.1 high, the landing ends at 0.69. Its coping spans 0.67 to 0.73,
        // which covers the joint and carries the stove.
        P.plaster.Box(F, 1.8f, 0.14f, 1.05f, 0.3f, 1.1f, 0.72f, white);
        P.plaster.Box(F, 1.8f, 0.7f, 1.05f, 0.33f, 0.06f, 0.75f, Maroon);
        AddCourtyardSangStove(P, F, new(1.8f, 0.72f, 1.16f), 0.66f);
        WallDoor(P, lower, -0.3f, 1.04f, 0.3f, 0.26f, false, Age, r);
        WallDoor(P, lower, -1.62f, 0.1f, 0.3f, 0.38f, false, Age, r);
        Footing(P, F, -2.05f, 1.34f, 0.26f, 0.26f, 0.01f, r);
        AddBrocadeBannerMast(P, F, new(-2.05f, 0, 1.34f), 2.29f);

        WallSkin Walls(float x, float z, float w, float d, float floor, float h, float taper, Color c) => Block(P, F, x, z, w, d, floor, h, taper, c, Age, true);
        // Rows are given from the block's foot and turned into heights of the frame here, so 0.26
        // for the west wing becomes west.y0 + 0.26. The skip test receives heights of that second
        // kind.
        void Windows(WallSkin s, int faces, float wide, float high, float pitch, float margin, Func<int, float, float, bool>? skip, params float[] rows) =>
            WindowGrid(P, s, faces, Array.ConvertAll(rows, y => s.y0 + y), wide, high, pitch, Age, r, margin, skip, xiangbuLastRow: true, lit: true);
    }

    /// <summary>Dressed stones up the corners of a leaning wall.</summary>
    static void Quoins(HouseParts P, in WallSkin s) => AddCornerQuoins(P.stone, s.F, s.cx, s.cz, s.y0, s.h, s.w, s.d, s.taper);

    /// <summary>Whether a window of a wall would lie in another block, or in the snow of its roof.</summary>
    static bool Hidden(WallSkin s, int face, float x, float y, WallSkin by)
    {
        const float Half = 0.1f, Below = 0.25f;
        // With the identity as its frame, At answers in the palace's own coordinates, the same in
        // which cx, cz and Top of the other block are given.
        var at = (s with { F = Matrix4x4.Identity }).At(face, x, y, 0).Translation;
        // For the west wing this covers X from -1.93 to -0.83, which is 0.45 + 0.1 to each side of
        // -1.38. There is no lower limit on y, so the test suits only blocks that stand on the
        // same floor, as each pair passed here does.
        return y < by.Top + Below && MathF.Abs(at.X - by.cx) < by.w / 2 + Half && MathF.Abs(at.Z - by.cz) < by.d / 2 + Half;
    }

    /// <summary>An open doorway below a stone arch, on the front of a leaning wall. By night light falls out of it.</summary>
    static void WallDoor(HouseParts P, in WallSkin s, float x, float floor, float w, float h, bool curtain, float age, Noise.Rng r)
    {
        // The foot is placed on the leaning surface at the height of the sill, since the wall
        // stands further back there than at its base.
        var foot = new Vector3(x, floor, s.Surf(0, floor));
        // Half0 * taper / h is how far the wall leans back for each unit of height, which lets the
        // door follow its slope.
        AddTibetanDoor(P, s.Face(0), foot, w, h, openShop: true, stoneArch: true, curtain, age, r, 0, s.Half0(0) * s.taper / s.h, 0);
        TibetanHouses.Glow(P, s.Face(0), foot + new Vector3(0, 0.5f * h, 0.2f), 0.7f);
    }
}
