/*
 * Builds a temple round a paved court, from the plinth up to two golden roofs one above the other.
 * BuildJokhang stacks its blocks by passing the Top of one as the foot of the next, so plinth,
 * hall and upper hall must be made in that order. Cloister is called once for each side and
 * mirrors itself by the sign it gets, and Portico closes the court in front of the hall. The
 * higher roofs and finials are placed by fixed heights and don't follow if a block below them
 * grows.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A temple with golden roofs around its court
public static partial class SnowlandExtras
{
    static void BuildJokhang(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        const float Age = 0.46f, Court = 0.2f;

        // Plinth, stair and pavement
        var plinth = Block(P, F, 0, 0, 4.24f, 3.79f, -0.14f, 0.32f, 0.019f, paleStone, Age, true);
        // Set forward by 0.24 so that it also carries the stair: its front is at 0.24 + 4.34 / 2 =
        // 2.41, and the stair runs from 1.92 to 2.38.
        Footing(P, F, 0, 0.24f, 4.3f, 4.34f, -0.1f, r);
        Masonry(P, plinth, paleStone, 1, Age, r, 15, 0.8f, true);
        Quoins(P, plinth);
        AddStoneStaircase(P, F, new(0, plinth.Top, 1.92f), 1.38f, 0.28f, 0.46f, 6, -0.46f);
        P.stone.Box(F, 0, 0.195f, 0.65f, 3.88f, 0.03f, 2.25f, StoneLight);

        // What stands in the court
        foreach (var side in BothSides)
        {
            AddGuardianSnowLion(P, F, new(0.82f * side, Court, 1.8f), 0.96f);
            AddCourtyardSangStove(P, F, new(0.88f * side, Court, 1.34f), 0.92f);
            AddBrocadeBannerMast(P, F, new(1.72f * side, Court, 1.62f), 2.15f);
            PlantSacredCypress(P, F, new(1.3f * side, Court, 1.56f), 1.15f, 0.075f, r);
        }
        AddButterLampAltar(P, F, new(0, Court, 1.06f), 0.84f);
        AddCourtyardLife(P, F, new(-1.12f, Court, 0.64f));
        WaterBucket(P, F, new(-0.83f, 0.18f, 0.83f));

        foreach (var side in BothSides) Cloister(P, F, side, Age, r);

        // Main hall and its portico
        var hall = Block(P, F, 0, -0.72f, 3.24f, 1.96f, plinth.Top, 1.06f, 0.07f, WhiteWall, Age, true);
        Masonry(P, hall, WhiteWall, 0.6f, Age, r, 15, 0.3f, true);
        Cornice(P, hall, Age, r, medallions: true, grand: true);
        // 14 is 1110 in binary and leaves out face 0, the front, which the portico covers.
        WindowGrid(P, hall, 14, [0.78f], 0.12f, 0.17f, 0.46f, Age, r, 0.3f, null, xiangbuLastRow: true, lit: true);
        Portico(P, F, Age);

        // Upper hall
        var upper = Block(P, F, 0, -0.78f, 2.68f, 1.64f, hall.Top, 0.86f, 0.07f, RedWall, Age, true);
        Cornice(P, upper, Age, r, medallions: true, grand: true);
        Valance(P, upper, 15);
        WindowGrid(P, upper, 15, [1.68f], 0.12f, 0.2f, 0.36f, Age, r, 0.24f, null, xiangbuLastRow: true, lit: true);

        // Golden roof on its drum, and a lantern above it
        P.timber.Box(F, 0, 2.31f, -0.78f, 1.22f, 0.32f, 1.12f, TimberRed);
        // Five windows on the front of the drum, at z = -0.78 + 1.12 / 2 = -0.22. The next call
        // therefore asks for the back alone; with its front turned on, two sets would overlap.
        for (var j = -2; j <= 2; j++) AddTibetanWindow(P, F, new(0.21f * j, 2.31f, -0.22f), 0.075f, 0.14f, boldBaka: true, xiangbu: false, lit: true, flowers: false, Age, r, 0, high: true);
        AddWallWindows(P, F, 0, -0.78f, 1.22f, 1.12f, 0.03f, [2.31f], 0.075f, 0.14f, 0.21f, Age, r, front: false, back: true, sides: false);
        AddTibetanGildedRoof(P, F, new(0, 2.47f, -0.78f), 1.48f, 1.32f, 0.48f, false);
        // Starts at 2.47, the same height as the roof around it, so that it comes up through the
        // slopes without a gap. It ends at 2.99, where the upper roof begins.
        P.timber.Box(F, 0, 2.73f, -0.78f, 0.62f, 0.52f, 0.62f, CrimsonDeep);
        AddTibetanGildedRoof(P, F, new(0, 2.99f, -0.78f), 0.8f, 0.8f, 0.3f, true);

        // Side roofs and finials
        foreach (var side in BothSides)
        {
            // The box ends at 2.23 + 0.08 = 2.31, the foot of the side roof.
            P.timber.Box(F, 0.96f * side, 2.23f, -0.78f, 0.58f, 0.16f, 0.86f, TimberRed);
            AddTibetanGildedRoof(P, F, new(0.96f * side, 2.31f, -0.78f), 0.76f, 1.02f, 0.32f, false);
            AddRoofFinial(P, F, new(1.46f * side, 1.28f, 0.1f), true, r);
            foreach (var end in BothSides) AddRoofFinial(P, F, new(1.18f * side, 2.15f, -0.78f + 0.68f * end), true, r);
        }
    }

    /// <summary>One side of the court: a wall below a red storey, and before it a walk with ten prayer wheels.</summary>
    static void Cloister(HouseParts P, in Matrix4x4 F, int side, float age, Noise.Rng r)
    {
        // Wall and red storey, dressed where they look away from the court
        var wall = Block(P, F, 1.98f * side, 0.05f, 0.24f, 2.25f, 0.18f, 0.92f, 0.06f, WhiteWall, age, true);
        // The dressed faces swap with the side: 13 is 1101 and leaves out face 1, towards +x,
        // while 7 is 0111 and leaves out face 3, towards -x. In both cases that is the face on the
        // court.
        Masonry(P, wall, WhiteWall, 0.55f, age, r, side < 0 ? 13 : 7, 0.3f, true);
        // Starts at 1.26, not on the wall, which ends at 1.1. The timber roof of the walk fills
        // the 0.16 between them and runs under the red storey.
        var red = Block(P, F, 1.98f * side, 0.05f, 0.24f, 2.25f, 1.26f, 0.34f, 0.05f, RedWall, age, true);
        // One face only, the one turned outwards: 8 is face 3 for the side at -x, and 2 is face 1
        // for the side at +x. The row sits at half the storey's height of 0.34.
        WindowGrid(P, red, side < 0 ? 8 : 2, [red.y0 + 0.17f], 0.07f, 0.11f, 0.34f, age, r, 0.25f, null, xiangbuLastRow: true, lit: true);
        AddBianmaFrieze(P, F, 1.98f * side, 0.05f, red.Top, 0.24f, 2.24f, grand: false, showMedallions: true, age, r);
        FlatRoof(P, red, age, r, false);

        // The roof of the walk, which carries the red storey
        P.timber.Box(F, 1.76f * side, 1.18f, 0.05f, 0.68f, 0.16f, 2.24f, TimberDark);
        // A frame whose +z looks into the court from either side, so the cloth and the fascia can
        // be given as if for a front wall. The sign of side turns it the right way.
        var court = F * Geo.Frame(1.46f * side, 0, 0.05f, side * -MathF.PI / 2);
        HangingCloth(P, court, -1.04f, 1.04f, 1.08f, 0, 0.2f, false);
        AddCarvedFascia(P, court, -1.1f, 1.1f, 1.25f, 0.045f, age, 1);
        AddCarvedFascia(P, F * Matrix4x4.Translate(new Vector3(1.76f * side, 0, 1.175f)), -0.32f, 0.32f, 1.25f, 0, age, 1);
        for (var j = 0; j < 5; j++)
        {
            var z = -0.91f + 0.48f * j;
            P.stone.Add(ColumnBaseMesh, F * Geo.Mat(1.5f * side, 0.2f, z, 0.054f, 0.07f, 0.054f), StoneLight);
            P.timber.Add(Geo.Cyl16, F * Geo.Mat(1.5f * side, 0.6584f, z, 0.028f, 0.8096f, 0.028f), TimberRed);
            AddTibetanBracket(P, F, new(1.5f * side, 1.08f, z), 90, 0.78f);
            // Lanterns at the second and fourth of the five columns.
            if (j % 2 == 1) AddHangingLantern(P, F, new(1.45f * side, 1.02f, z));
        }

        for (var j = 0; j < 10; j++)
        {
            var at = F * Matrix4x4.Translate(new Vector3(1.8f * side, 0.42f, -0.85f + 0.2f * j));
            // The roller is opened before the wheel's parts are added and ended after them, so
            // keep both parts between the two. Its last value grows from 0.87 to 1.041 along the
            // row, which gives no two wheels of a side the same one.
            var wheel = new SnowCraftVertices.Roller(P, at, 0.87f + 0.019f * j);
            P.roof.Add(SmallWheelMesh, at * Matrix4x4.Scale(new Vector3(0.04f, 0.28f, 0.04f)), j % 2 == 0 ? BurnishedGold : CopperWarm);
            // A small gold block 0.043 from the axis, just outside the wheel's radius of 0.04.
            P.roof.Box(at, 0, 0.11f, 0.043f, 0.02f, 0.013f, 0.023f, GoldTrim);
            wheel.End();
        }
    }

    /// <summary>Six columns before the open hall.</summary>
    static void Portico(HouseParts P, in Matrix4x4 F, float age)
    {
        // The hall behind them, lit by night
        P.timber.Box(F, 0, 0.68f, 0.26f, 1.78f, 1, 0.18f, TimberDark);
        // The glowing pane is half sunk into the dark wall, whose front is at 0.35, and stands out
        // by 0.01. It is left out when there is no kit; the Glow after it is not.
        P.kit?.glow.Box(F, 0, 0.6f, 0.35f, 0.62f, 0.76f, 0.02f, GlowWarm, -1);
        TibetanHouses.Glow(P, F, new(0, 0.6f, 0.75f), 1.3f);

        for (var j = 0; j < 6; j++)
        {
            // Six columns from -0.78 to 0.78, even about the middle, with the widest view between
            // the third and fourth at ±0.156.
            var x = -0.78f + 0.312f * j;
            P.stone.Add(ColumnBaseMesh, F * Geo.Mat(x, 0.2f, 0.44f, 0.068f, 0.088f, 0.068f), StoneLight);
            P.timber.Add(Geo.Cyl16, F * Geo.Mat(x, 0.72f, 0.44f, 0.036f, 0.92f, 0.036f), TimberRed);
            AddTibetanBracket(P, F, new(x, 1.17f, 0.44f), 0, 0.92f);
            // Leaves out the second and fifth column, which keeps the lanterns the same on left
            // and right.
            if (j is 0 or 2 or 3 or 5) AddHangingLantern(P, F, new(x, 1.12f, 0.5f));
        }

        // Cloth, beam, frieze and roof
        HangingCloth(P, F, -0.96f, 0.96f, 1.18f, 0.58f, 0.26f, false, 6);
        // The layers from here rest on one another: beam to 1.245, frieze to 1.375, white slab
        // from 1.374 to 1.406, then snow. Change one thickness and all that lies above has to
        // shift.
        P.timber.Box(F, 0, 1.21f, 0.36f, 1.92f, 0.07f, 0.4f, TimberRed);
        AddCarvedFascia(P, F, -0.82f, 0.82f, 1.18f, 0.46f, age, 1);
        AddTibetanBracketRow(P, F, -0.86f, 0.86f, 1.23f, 0.52f, 9, 1);
        P.plaster.Box(F, 0, 1.31f, 0.36f, 1.96f, 0.13f, 0.42f, Bianma);
        P.plaster.Box(F, 0, 1.39f, 0.36f, 2.02f, 0.032f, 0.46f, WhiteWall);
        SnowBed(P.plaster, F, new(0, 1.406f, 0.36f), 2, 0.44f, 0.04f);
        AddDharmaWheelAndDeer(P, F, new(0, 1.41f, 0.5f), 1.32f);
    }
}
