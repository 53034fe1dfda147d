/*
 * Builds a manor on a podium: a hall of two storeys with a timber hall on its roof, a corner
 * tower, and two wings round a forecourt. BuildKhamManor makes its main walls through the local
 * Walls, which returns the surface that windows, cornices and merlons are measured from, so walls
 * come before their dressing. RoofPavilion works in a frame moved up to the roof and shares Boards
 * and SnowyRoof with the wings.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// The fortified house of a chieftain
public static partial class SnowlandExtras
{
    static void BuildKhamManor(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        // Ground is the top of the podium, -0.8 + 1.04. It is typed out here, so change both
        // together.
        const float Age = 0.46f, Ground = 0.24f;
        var wash = Geo.Hex("#bdb6a8");

        // Podium and stair
        Footing(P, F, 0, 0.3f, 4.1f, 3.8f, -0.45f, r);
        var podium = Block(P, F, 0, 0, 4.1f, 3.2f, -0.8f, 1.04f, 0.03f, paleStone, Age, true);
        Masonry(P, podium, paleStone, 1, Age, r, 15, 0.9f, true);
        Quoins(P, podium);
        P.stone.Box(F, 0, 0.22f, 0, 4.02f, 0.05f, 3.12f, StoneLight);
        AddStoneStaircase(P, F, new(0, Ground, 1.6f), 0.96f, 0.36f, 0.56f, 5, -0.5f);

        // Main hall
        var hall = Walls(0, -0.62f, 2.9f, 1.7f, Ground, 1.15f, 0.06f, wash, 0.95f, 0.9f);
        // The test names the windows to leave out. Of the two rows, at 0.74 and 1.14, only the
        // lower one is below 0.94, so it makes room for the door while the upper row runs on above
        // it.
        WindowGrid(P, hall, 15, [Ground + 0.5f, Ground + 0.9f], 0.085f, 0.13f, 0.4f, Age, r, 0.28f, static (face, x, y) => face == 0 && MathF.Abs(x) < 0.3f && y < Ground + 0.7f, xiangbuLastRow: true, lit: true);
        AddTibetanDoor(P, F, new(0, Ground, 0.21f), 0.34f, 0.52f, openShop: true, stoneArch: false, yakCurtain: false, Age, r, 0, 0, 0);

        var upper = Walls(0, -0.62f, 2.72f, 1.56f, hall.Top, 0.86f, 0.05f, WhiteWall, 0.25f, 0.3f);
        // Keeps the middle of the front free for the door to the balcony.
        WindowGrid(P, upper, 15, [upper.y0 + 0.44f], 0.12f, 0.17f, 0.46f, Age, r, 0.26f, static (face, x, _) => face == 0 && MathF.Abs(x) < 0.5f, xiangbuLastRow: true, lit: true);
        Cornice(P, upper, Age, r, medallions: true, grand: true);
        AddTibetanBalcony(P, F, 0, upper.y0 + 0.02f, 0.1522f, 1.34f, 0.6f, isCedarKham: true, woolBlanket: true, Age);
        WallDoor(P, upper, 0, upper.y0 + 0.02f, 0.26f, 0.4f, true, Age, r);
        RugOnRail(P, F, new(-0.86f, upper.y0 + 0.5f, 0.18f), 0, 0.4f, r);

        RoofPavilion(P, F, upper.Top, Age, r);

        // Corner tower
        var tower = Walls(1.42f, -1.06f, 0.84f, 0.84f, Ground, 3.05f, 0.1f, wash, 1, 0.7f);
        WindowGrid(P, tower, 15, [Ground + 0.55f, Ground + 1.15f, Ground + 1.75f, Ground + 2.3f], 0.06f, 0.11f, 0.5f, Age, r, 0.2f, null, xiangbuLastRow: false, lit: true);
        Quoins(P, tower);
        AddTibetanBalcony(P, F, 1.42f, tower.Top - 0.58f, -0.62f, 0.82f, 0.46f, isCedarKham: true, woolBlanket: false, Age);
        // A slab that overhangs the tower: the taper of 0.1 leaves the top 0.756 wide, and the
        // slab is 0.9. Its upper side is at Top + 0.06, where the finial stands.
        P.timber.Box(F, 1.42f, tower.Top + 0.03f, -1.06f, 0.9f, 0.06f, 0.9f, TimberDark);
        Merlons(P, tower, Age, 0.18f);
        AddRoofFinial(P, F, new(1.42f, tower.Top + 0.06f, -1.06f), true, r);

        foreach (var side in BothSides)
        {
            // Wing: stone below timber, hay on its roof
            var x = 1.5f * side;
            var wing = Walls(x, 0.5f, 0.96f, 1.5f, Ground, 0.8f, 0.05f, wash, 0.95f, 0.9f);
            // As on a cloister, 13 and 7 leave out the face that looks inwards, here the one
            // towards the hall.
            WindowGrid(P, wing, side < 0 ? 13 : 7, [Ground + 0.42f], 0.085f, 0.13f, 0.38f, Age, r, 0.22f, null, xiangbuLastRow: true, lit: true);
            // The timber storey starts at Ground + 0.8, where the stone ends, and is 0.5 high,
            // which gives the roof its Ground + 1.3. It is a little narrower than the stone below.
            Boards(P, F, x, Ground + 0.8f, 0.5f, 0.9f, 0.5f, 1.4f, Geo.Mix(TimberCedar, TimberDark, 0.1f));
            // Placed one by one at z = 1.21, just before the boards, whose front is at 0.5 + 1.4 /
            // 2 = 1.2.
            for (var k = -2; k <= 2; k++) AddTibetanWindow(P, F, new(x + 0.17f * k, Ground + 1.1f, 1.21f), 0.075f, 0.15f, boldBaka: false, xiangbu: true, lit: true, flowers: true, Age, r, 0);
            SnowyRoof(P, F, x, Ground + 1.3f, 0.5f, 1.02f, 1.52f, Age);
            Haystack(P, F, new(1.68f * side, Ground + 1.36f, 0.18f), 0.55f);
            RugOnRail(P, F, new(x, Ground + 0.74f, 1.26f), 0, 0.7f, r);

            // Wall of the forecourt
            var wall = Block(P, F, 1.34f * side, 1.38f, 1.18f, 0.2f, Ground, 0.46f, 0.05f, WhiteWall, Age, true);
            // 5 is 0101, the two long faces; the short ends get no stonework.
            Masonry(P, wall, WhiteWall, 0.7f, Age, r, 5, 0.3f, true);
            Merlons(P, wall, Age, 0.16f);
        }

        // Courtyard
        AddCourtyardLife(P, F, new(-0.36f, Ground, 0.88f));
        AddCourtyardSangStove(P, F, new(0.58f, Ground, 0.96f), 1.05f);
        PlantSacredCypress(P, F, new(-1.58f, Ground, -0.96f), 1.65f, 0.092f, r);
        Mastiff(P, F, new(-0.78f, Ground, 0.89f), -20, 1, lying: true);

        // Block and Masonry in one step, with stonework on all four faces. It takes P, F, r and
        // Age from the method around it.
        WallSkin Walls(float x, float z, float w, float d, float y, float h, float taper, Color c, float stones, float bare)
        {
            var s = Block(P, F, x, z, w, d, y, h, taper, c, Age, true);
            Masonry(P, s, c, stones, Age, r, 15, bare, true);
            return s;
        }
    }

    /// <summary>A hall of timber on the flat roof, with a golden roof and hay on top.</summary>
    static void RoofPavilion(HouseParts P, in Matrix4x4 F, float roof, float age, Noise.Rng r)
    {
        // Heights in here count from the roof, so the hall moves with whatever storey carries it.
        var T = F * Matrix4x4.Translate(new Vector3(0, roof, 0));
        Boards(P, T, 0, 0, -0.66f, 2.1f, 0.72f, 1.24f, Geo.Mix(TimberCedar, TimberDark, 0.15f));
        // Battens at z = -0.033, since the boards end at -0.66 + 1.24 / 2 = -0.04 and would hide
        // anything further back.
        for (var i = -4; i <= 4; i++) P.timber.Box(T, 0.23f * i, 0.36f, -0.033f, 0.012f, 0.7f, 0.01f, TimberDark);
        for (var i = -3; i <= 3; i++) AddTibetanWindow(P, T, new(0.28f * i, 0.4f, -0.03f), 0.11f, 0.2f, boldBaka: false, xiangbu: true, lit: true, flowers: true, age, r, 0);
        AddCarvedFascia(P, T, -0.98f, 0.98f, 0.72f, -0.02f, age, 1);
        AddTibetanBracketRow(P, T, -1.02f, 1.02f, 0.74f, -0.03f, 9, 1);
        SnowyRoof(P, T, 0, 0.74f, -0.66f, 2.26f, 1.4f, age);

        AddTibetanGildedRoof(P, T, new(0.28f, 0.78f, -0.72f), 1.06f, 0.96f, 0.36f, false);
        foreach (var side in BothSides) AddRoofFinial(P, T, new(1.02f * side, 0.8f, 0), true, r);
        Haystack(P, T, new(-0.78f, 0.8f, -0.8f), 0.62f);
        Haystack(P, T, new(-0.42f, 0.8f, -1.02f), 0.5f);
    }

    /// <summary>A storey of upright boards, standing on its floor.</summary>
    static void Boards(HouseParts P, in Matrix4x4 F, float x, float floor, float z, float w, float h, float d, Color c) =>
        FabricBlock(P.timber, new WallSkin(F, x, z, w, d, floor, h, 0), c, TibetanHouses.Fabric.Board, 0);

    /// <summary>A thin flat roof of earth under its snow.</summary>
    static void SnowyRoof(HouseParts P, in Matrix4x4 F, float x, float y, float z, float w, float d, float age)
    {
        // y is the underside of the roof. The earth is 0.03 thick, so its box is centred 0.015
        // higher and the snow lies at y + 0.03.
        P.plaster.Box(F, x, y + 0.015f, z, w, 0.03f, d, Aged(RoofEarth, age));
        SnowBed(P.plaster, F, new(x, y + 0.03f, z), w, d, 0.05f);
    }
}
