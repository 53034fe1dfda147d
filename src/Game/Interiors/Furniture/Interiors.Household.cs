/*
 * Chooses what stands in each sort of room and asks for it, most important pieces first. The
 * Furnish methods place through TryWall, TryFree, Against, Amid and Hang, which report whether a
 * place was found, so main pieces are chained with || and end in TableInstead, while lesser ones
 * are simply left out when nothing fits. Requests share the room's taken floor, hung walls and
 * random stream, so moving, adding or dropping one line can change all that follow it. Wall
 * numbers are 0 for high Z, 1 for low Z, 2 for low X and 3 for high X.
 */
namespace Reedhaven;

// What stands in the rooms of a household. Each request takes the best place left by those before it.
public sealed partial class Interiors
{
    void FurnishHall(Room r, bool grand)
    {
        var deep = r.Dp >= 0.48f;
        // Both larger sizes need the depth: a room 0.35 wide and 0.5 deep gets size 1, but at 0.45
        // deep it gets 0 and goes straight to SmallAltar.
        var size = r.W >= 0.4f && deep ? 2 : r.W >= 0.3f && deep ? 1 : 0;
        var w = MathF.Min(r.W - 0.02f, 0.38f);
        // The chain stops at the first success. Width shrinks before the wall changes: the full
        // group, then up to 0.3 wide on the back wall, then 0.22 on further walls, and last a
        // plain table.
        _ = size > 0 && TryWall(r, w, 0.27f, 0.15f, [1], Pref.Centre, (j, c) => j.HallGroup(c, w, size, grand)) ||
            SmallAltar(r, MathF.Min(r.W - 0.02f, 0.3f), [1], grand) ||
            SmallAltar(r, 0.22f, BackFirst, grand) ||
            TableInstead(r);
        // Runs on the size asked for, not on what was built, and adds up to two armchairs for size
        // 1 only.
        for (var i = 0; i < 2 && size == 1; i++) Against(r, "armchair", SidesFirst, Pref.Centre);
        Against(r, "chairs_pair", SidesFirst, Pref.Centre);
        Against(r, "plant_stand", AnyWall, Pref.End);
        if (N() < 0.7f) Against(r, "display_shelf", SidesFirst, Pref.Any);
        if (grand) TryWall(r, 0.18f, 0.05f, 0.14f, SidesFirst, Pref.Any, (j, c) => j.SideTable(c, j.rnd, r.id, false));
        Amid(r, "drum_stool", Pref.Any);
        if (N() < 0.6f) Hang(r, [0, 2, 3], 0.045f, 0.2f, 0.3f, Pref.End, (j, p, n, right) => j.CageBefore(p, n, right));
    }

    /// <summary>An altar table with two chairs before it, which need more floor than the table.</summary>
    bool SmallAltar(Room r, float w, int[] walls, bool grand)
    {
        const float depth = 0.17f, table = 0.1f;
        // The kept floor is 0.17 deep and the table 0.1, so the table moves back by (0.17 - 0.1) /
        // 2 = 0.035. Its back edge then meets that of the floor, and the 0.07 left over lies in
        // front for the chairs.
        return TryWall(r, w, depth, 0.15f, walls, Pref.Centre, (j, c) => j.HallGroup(c - Forward * (depth - table) / 2, w, 0, grand));
    }

    void FurnishKitchen(Room r)
    {
        var w = r.strip ? MathF.Min(0.4f * r.W, 0.24f) : MathF.Min(r.W - 0.04f, 0.26f);
        // && binds before ||: a wide stove is tried only above 0.16, and whether that test or the
        // search fails, a 0.165 one is tried along AnyWall. A strip room 0.35 wide gives w = 0.14
        // and goes straight to the second try.
        var stove = w > 0.16f && Range(r, w, r.strip ? [1] : BackFirst) || Range(r, 0.165f, AnyWall);
        if (!stove) TableInstead(r);
        Against(r, "water_jar", AnyWall, Pref.End);
        Against(r, "work_table", FrontFirst, Pref.Centre);
        Against(r, "cupboard", SidesFirst, Pref.Any);
        Against(r, "bucket", AnyWall, Pref.End);
        for (var i = 0; i < 2; i++)
        {
            // Declared inside the loop so that each stored build keeps its own numbers; a lambda
            // reading i would see the one variable the loop shares. The second jar has radius 0.03
            // and so is 0.06 wide on a floor of 0.058, 0.001 over at each side, which CheckReach
            // lets pass up to 0.002.
            var (radius, height) = (0.026f + 0.004f * i, 0.06f + 0.01f * i);
            TryWall(r, 0.058f, 0.058f, 0.075f, AnyWall, Pref.End, (j, c) => j.PickleJar(c, radius, height, j.rnd));
        }
        Amid(r, "basket", Pref.Any);
        if (stove) Amid(r, "low_stool", Pref.Any);
        Hang(r, [2, 3, 0], 0.09f, 0.22f, 0.33f, Pref.Any, (j, p, n, _) => j.HangFlat(p, 0.045f, 0.004f, OldTrayRim, OldTrayFace, n));
        // 0.07 is half the band from 0.2 to 0.34, which lifts the nail from its middle to its top;
        // HangingString then builds downwards.
        Hang(r, [0, 2, 3], 0.03f, 0.2f, 0.34f, Pref.Any, (j, p, n, _) => j.HangingString(p + Up * 0.07f, true, j.rnd, n));
        Hang(r, [0, 2, 3], 0.03f, 0.2f, 0.34f, Pref.Any, (j, p, n, _) => j.HangingString(p + Up * 0.07f, false, j.rnd, n));
        if (N() < 0.6f) RainHat(r);
    }

    static readonly Color OldTrayRim = Geo.Hex("#8f8462"), OldTrayFace = Geo.Hex("#7a6e4e");

    /// <summary>
    /// The height asked for is 0.29 although the stove body is 0.128, so Fits keeps the stove out
    /// of low clear spots that would take the body alone. The depth 0.145 is the 0.072 and 0.073
    /// passed to Stove.
    /// </summary>
    bool Range(Room r, float w, int[] walls) => TryWall(r, w, 0.145f, 0.29f, walls, Pref.End, (j, c) =>
    {
        // One feeds the fire at the end without the chimney, and the ashes need a place there.
        var chimneyLeft = j.rnd.N() < 0.5f;
        // items[^1] is this very stove, because Register adds an item before building it. With the
        // chimney on the left the right end is measured; if only 0.02 is free there, the chimney
        // goes right and the fire is fed from the left.
        if (FreeBeside(items[^1], chimneyLeft ? 1 : -1) < 0.045f) chimneyLeft = !chimneyLeft;
        j.Stove(c.X - w / 2, c.X + w / 2, c.Z - 0.072f, c.Z + 0.073f, 0.128f, chimneyLeft, j.rnd, r.id);
    });

    /// <summary>How far it is from one end of a piece to the wall.</summary>
    float FreeBeside(Item it, int side)
    {
        var r = rooms[it.room];
        var way = Quarter(Right * side, it.q);
        // The way runs along one axis, so the sign of its sum tells whether it points to the high
        // or the low corner of the room.
        var to = Vector3.Dot(way, Vector3.One) > 0 ? r.hi : r.lo;
        // Measures from the middle to the wall, then takes off half the width: with the middle 0.4
        // from the wall and a width of 0.26, 0.27 is free. Other furniture in between is not
        // counted.
        return Vector3.Dot(to - it.c, way) - it.w / 2;
    }

    /// <summary>
    /// Side walls only, because HangHat makes its normal from Right and so can face only along X.
    /// </summary>
    void RainHat(Room r) => Hang(r, [2, 3], 0.07f, 0.24f, 0.33f, Pref.Any, (j, p, n, _) => j.HangHat(p, Joiner.Inward(n)));

    void Painting(Room r, int[] walls, Pref pref) => Hang(r, walls, 0.1f, 0.15f, 0.36f, pref, (j, p, n, right) => j.ScrollAt(p, n, right, 0.075f, 0.16f));

    /// <summary>The only room of a small house: one cooks and eats there.</summary>
    void FurnishLiving(Room r)
    {
        var w = MathF.Min(r.W - 0.12f, 0.2f);
        var stove = w > 0.15f && Range(r, w, [1]);
        // Aims at 0.62 of the depth from the back wall, where the stove stands: in a room 0.5 deep
        // that is 0.31 from it. The table is asked for whether or not the stove found a place.
        var table = TryFree(r, 0.27f, 0.27f, 0.13f, 0, Pref.Centre, (j, c) => j.TableWithStools(c, j.rnd, r.id), new Vector2(r.Mid.X, r.lo.Z + 0.62f * r.Dp));
        if (!stove && !table && !Amid(r, "small_round", Pref.Centre)) TableInstead(r);
        Against(r, "water_jar", AnyWall, Pref.End);
        Against(r, "cupboard", SidesFirst, Pref.Any);
        Against(r, "bucket", AnyWall, Pref.End);
        Painting(r, BackFirst, Pref.Centre);
    }

    void Bed(Room r, int[] walls)
    {
        // Gives way in steps: the canopy bed on the wanted walls, a plain bed on further ones, a
        // narrow bed at a wall, the same bed standing free, and then a table. The narrow floor,
        // 0.262 by 0.134, leaves 0.003 around the bed's 0.256 by 0.128.
        _ = Against(r, "canopy_bed", walls, Pref.End) ||
            Against(r, "plain_bed", AnyWall, Pref.End) ||
            TryWall(r, 0.262f, 0.134f, 0.12f, AnyWall, Pref.End, (j, c) => j.PlainBed(c, j.rnd, true)) ||
            TryFree(r, 0.262f, 0.134f, 0.12f, 0, Pref.Centre, (j, c) => j.PlainBed(c, j.rnd, true)) ||
            TableInstead(r);
    }

    void FurnishBedroom(Room r)
    {
        // The canopy bed is 0.32 wide, so below 0.34 the back wall is too tight and the side
        // walls, which run along the depth, come first.
        Bed(r, r.W >= 0.34f ? BackFirst : SidesFirst);
        Against(r, "wardrobe", AnyWall, Pref.End);
        Against(r, "chests", AnyWall, Pref.Any);
        Against(r, "dressing", FrontFirst, Pref.Centre);
        Against(r, "washstand", AnyWall, Pref.End);
        if (N() < 0.5f) Against(r, "clothes_rack", AnyWall, Pref.Any);
        if (N() < 0.3f) Amid(r, "cradle", Pref.Any);
        Hang(r, AnyWall, 0.08f, 0.17f, 0.34f, Pref.Any, (j, p, n, right) => j.ScrollAt(p, n, right, 0.065f, 0.15f));
    }

    void FurnishGuest(Room r)
    {
        Bed(r, SidesFirst);
        TryWall(r, 0.2f, 0.17f, 0.13f, FrontFirst, Pref.Centre, (j, c) => j.TableAndStool(c, j.rnd, r.id));
        Against(r, "washstand", AnyWall, Pref.End);
        Against(r, "chests", AnyWall, Pref.Any);
    }

    void FurnishStudy(Room r)
    {
        // Each desk is tried at the wall and then out in the room before the next kind gets its
        // turn.
        _ = Against(r, "desk", FrontFirst, Pref.Centre) || Amid(r, "desk", Pref.Centre) ||
            Against(r, "writing_table", FrontFirst, Pref.Centre) || Amid(r, "writing_table", Pref.Centre) ||
            TableInstead(r);
        for (var i = 0; i < 2; i++) Against(r, "bookcase", AnyWall, Pref.End);
        Against(r, "plant_stand", AnyWall, Pref.End);
        if (N() < 0.6f) VaseTable(r, AnyWall);
        Hang(r, AnyWall, 0.08f, 0.15f, 0.34f, Pref.Any, (j, p, n, right) => j.ScrollAt(p, n, right, 0.07f, 0.16f));
    }

    void VaseTable(Room r, int[] walls) => TryWall(r, 0.18f, 0.05f, 0.14f, walls, Pref.Any, (j, c) => j.SideTable(c, j.rnd, -1, false));

    void FurnishSitting(Room r)
    {
        // Both answers are kept in variables so that the table is asked for even when the chairs
        // stand; the small round table comes only when both failed.
        var chairs = Against(r, "chairs_pair", BackFirst, Pref.Centre);
        var table = Amid(r, "square_table", Pref.Centre);
        if (!chairs && !table && !Amid(r, "small_round", Pref.Centre)) TableInstead(r);
        Against(r, "display_shelf", SidesFirst, Pref.Any);
        Against(r, "plant_stand", AnyWall, Pref.End);
        Painting(r, AnyWall, Pref.Centre);
    }

    /// <summary>Stores and attics.</summary>
    void FurnishStore(Room r)
    {
        // Counts tries, not pieces, since a try without a place adds nothing. A draw of 0.5 gives
        // 1 + 3 = 4.
        var count = (int)(N() * 3) + 3;
        for (var i = 0; i < count; i++)
        {
            // Drawn once a round and read against rising bounds, so each share is the step between
            // two of them: 0.6 falls between 0.5 and 0.7 and gives a jar.
            var v = N();
            if (v < 0.25f) Against(r, "crates", AnyWall, Pref.End);
            else if (v < 0.5f) Against(r, "sacks", AnyWall, Pref.Any);
            else if (v < 0.7f) TryWall(r, 0.058f, 0.058f, 0.075f, AnyWall, Pref.End, (j, c) => j.PickleJar(c, 0.027f, 0.065f, j.rnd));
            else if (v < 0.85f) TryWall(r, 0.19f, 0.064f, 0.3f, AnyWall, Pref.Any, (j, c) => j.GoodsShelf(c, j.rnd, Trade.None));
            else Amid(r, "basket", Pref.Any);
        }
        if (r.kind == RK.Attic) Against(r, "chests", AnyWall, Pref.Any);
    }

    void FurnishEntry(Room r)
    {
        for (var i = 0; i < 2; i++) Against(r, "bench", SidesFirst, Pref.Centre);
        Against(r, "umbrella", AnyWall, Pref.End);
        Against(r, "plant_stand", AnyWall, Pref.End);
        if (r.Dp > 0.5f) VaseTable(r, BackFirst);
        Hang(r, BackFirst, 0.21f, 0.2f, 0.32f, Pref.Centre, (j, p, n, right) => j.HengfuAt(p, n, right, 0.1f));
        RainHat(r);
    }

    void FurnishGate(Room r)
    {
        Against(r, "plain_bed", SidesFirst, Pref.End);
        TryWall(r, 0.2f, 0.17f, 0.13f, AnyWall, Pref.Centre, (j, c) => j.TableAndStool(c, j.rnd, r.id));
        Against(r, "umbrella", AnyWall, Pref.End);
    }

    void FurnishAncestral(Room r)
    {
        // Only the shrine may stand before posts.
        List<Rect> clear = [.. r.clear];
        // Fits reads this same list, so the posts are taken out of it for the shrine's search and
        // must be back before anything else is placed, the table in its stead included.
        r.clear.RemoveAll(r.posts.Contains);
        var shrine = Altar(MathF.Min(r.W - 0.04f, 0.4f)) || Altar(0.26f);
        r.clear.Clear();
        r.clear.AddRange(clear);
        if (!shrine) TableInstead(r);

        // One wall at a time, so that each side is offered two chairs of its own instead of all
        // four going by score.
        for (var wall = 2; wall <= 3; wall++)
            for (var i = 0; i < 2; i++) Against(r, "armchair", [wall], Pref.Centre);
        for (var wall = 2; wall <= 3 && r.W > 0.6f; wall++) VaseTable(r, [wall]);
        for (var i = 0; i < 2; i++) Against(r, "plant_stand", SidesFirst, Pref.End);
        Hang(r, [2], 0.21f, 0.22f, 0.32f, Pref.Centre, (j, p, n, right) => j.HengfuAt(p, n, right, 0.1f));
        Hang(r, [3], 0.07f, 0.14f, 0.34f, Pref.Centre, (j, p, n, right) => j.ScrollAt(p, n, right, 0.06f, 0.18f));

        bool Altar(float w) => TryWall(r, w, 0.28f, 0.3f, [1], Pref.Centre, (j, c) => j.Shrine(c, w, j.rnd, r.id));
    }
}
