/*
 * Builds a monastery in steps up a cliff: rock first, then a lower terrace with two halls, an
 * upper terrace with the main hall, and a shrine on a tower beside it. Most heights are passed
 * upwards, each block starting from the Top of the one beneath it, while x and z are fixed numbers
 * that roofs and dressing repeat. Block makes a mass and returns its skin, which the masonry,
 * window and cornice calls then need. HangingGallery joins the main hall to the tower, and
 * FrozenFall lays a sheet of ice over the rock along the points of icyWay.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A monastery that climbs a rock face
public static partial class SnowlandExtras
{
    /// <summary>The stone of terraces, plinths and towers.</summary>
    static readonly Color paleStone = Geo.Hex("#cfc9bd");

    static void BuildCliffMonastery(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        const float Age = 0.56f;

        // The cliff, behind the roofs
        AddSculptedCrag(P.stone, P.plaster, F, new(0, -0.55f, -1.72f), 2.25f, 0.8f, 4.75f, 14, 7, StoneWarm, r, true, 0.24f);
        AddSculptedCrag(P.stone, P.plaster, F, new(0.5f, -0.55f, -2.12f), 1.45f, 0.62f, 1.9f, 10, 4, StoneWall, r, true, 0.25f);
        AddSculptedCrag(P.stone, P.plaster, F, new(-0.35f, 3.2f, -1.6f), 1.55f, 0.74f, 1.35f, 12, 4, Geo.Mix(StoneDark, StoneWarm, 0.45f), r, true, 0.22f);
        AddSculptedCrag(P.stone, P.plaster, F, new(1.85f, -0.55f, -0.7f), 0.62f, 0.7f, 2.6f, 9, 5, StoneWall, r, true, 0.35f);
        AddSculptedCrag(P.stone, P.plaster, F, new(-1.9f, -0.55f, -0.95f), 0.55f, 0.65f, 1.75f, 9, 4, StoneLight, r, true, 0.32f);

        RockFooting(P, F, -0.25f, 2.85f, 2.45f, r);

        // Lower terrace, as wide as its two halls, with its stair
        var terrace = Bare(0.02f, 0.64f, 3.9f, 1.98f, -0.5f, 0.92f, 0.08f);
        AddStoneStaircase(P, F, new(0.2f, terrace.Top, 1.63f), 0.9f, 0.2f, 0.3f, 4, -0.5f);

        // A white hall below a storey of timber
        var hall = Block(P, F, 1, 0.7f, 1.3f, 1, terrace.Top, 0.8f, 0.07f, WhiteWall, Age, true);
        Masonry(P, hall, WhiteWall, 0.4f, Age, r, 15, 0.3f, true);
        // The test picks out places on the front within 0.2 of the middle, where the door of width
        // 0.28 goes in next. A wider or shifted door needs a new limit here.
        WindowGrid(P, hall, 15, [hall.y0 + 0.42f], 0.1f, 0.15f, 0.4f, Age, r, 0.22f, static (face, x, _) => face == 0 && MathF.Abs(x) < 0.2f, xiangbuLastRow: true, lit: true);
        WallDoor(P, hall, 0, hall.y0, 0.28f, 0.46f, false, Age, r);
        Boards(P, F, 1, hall.Top, 0.7f, 1.18f, 0.44f, 0.9f, Geo.Mix(TimberCedar, TimberDark, 0.2f));
        // Five windows 0.21 apart are centred on the hall's x of 1. The boards end at z = 0.7 +
        // 0.45 = 1.15, so the windows sit 0.005 in front of them.
        for (var i = -2; i <= 2; i++) AddTibetanWindow(P, F, new(1 + 0.21f * i, hall.Top + 0.24f, 1.155f), 0.08f, 0.15f, boldBaka: false, xiangbu: true, lit: true, flowers: true, Age, r, 0);
        AddPitchedKhamRoof(P, F, new(1, hall.Top + 0.44f, 0.7f), 1.5f, 1.22f, 0.38f, Age, r, true, 0.16f);

        // A white hall below a red one
        var white = Block(P, F, -1.05f, 0.62f, 1.2f, 1, terrace.Top, 0.72f, 0.07f, WhiteWall, Age, true);
        Masonry(P, white, WhiteWall, 0.4f, Age, r, 15, 0.3f, true);
        WindowGrid(P, white, 15, [white.y0 + 0.38f], 0.09f, 0.14f, 0.38f, Age, r, 0.22f, null, xiangbuLastRow: true, lit: true);
        var red = Block(P, F, -1.05f, 0.62f, 1.06f, 0.88f, white.Top, 0.46f, 0.06f, RedWall, Age, true);
        WindowGrid(P, red, 15, [red.y0 + 0.24f], 0.08f, 0.13f, 0.34f, Age, r, 0.2f, null, xiangbuLastRow: true, lit: true);
        Cornice(P, red, Age, r, medallions: true, grand: false);
        AddTibetanGildedRoof(P, F, new(-1.05f, red.Top, 0.62f), 1.22f, 1.04f, 0.32f, false);
        AddRoofFinial(P, F, new(-1.05f, red.Top + 0.3f, 0.62f), true, r);

        // Upper terrace, and the climb to it
        const float Upper = 1.5f;
        // The block starts 0.02 inside the lower terrace to hide the seam, and the same 0.02 is
        // added to its height, so that it still ends at Upper.
        Bare(-0.45f, -0.32f, 2.1f, 1.3f, terrace.Top - 0.02f, Upper - terrace.Top + 0.02f, 0.06f);
        StairRun(P, F, new(0, terrace.Top, 1.36f), new(0, Upper, 0.4f), 0.46f, terrace.Top - 0.5f);

        // Main hall
        var main = Block(P, F, -0.55f, -0.3f, 1.5f, 1, Upper, 0.8f, 0.07f, WhiteWall, Age, true);
        Masonry(P, main, WhiteWall, 0.35f, Age, r, 15, 0.3f, true);
        // The fixed 1.94 is 0.44 above Upper. The other halls count their windows from y0, so this
        // one has to be moved by hand when Upper changes.
        WindowGrid(P, main, 15, [1.94f], 0.1f, 0.15f, 0.4f, Age, r, 0.22f, static (face, x, _) => face == 0 && MathF.Abs(x) < 0.24f, xiangbuLastRow: true, lit: true);
        WallDoor(P, main, 0, Upper, 0.3f, 0.5f, true, Age, r);
        var crown = Block(P, F, -0.55f, -0.3f, 1.38f, 0.9f, main.Top, 0.54f, 0.06f, RedWall, Age, true);
        WindowGrid(P, crown, 15, [crown.y0 + 0.28f], 0.09f, 0.14f, 0.34f, Age, r, 0.2f, null, xiangbuLastRow: true, lit: true);
        Cornice(P, crown, Age, r, medallions: true, grand: true);
        AddTibetanBalcony(P, F, -0.55f, crown.y0 + 0.02f, 0.1446f, 1.1f, 0.44f, isCedarKham: true, woolBlanket: true, Age);
        AddTibetanGildedRoof(P, F, new(-0.55f, crown.Top, -0.3f), 1.74f, 1.34f, 0.48f, false);
        AddDharmaWheelAndDeer(P, F, new(-0.55f, crown.Top - 0.02f, 0.1f), 0.78f);
        foreach (var side in BothSides) AddRoofFinial(P, F, new(-0.55f + 0.66f * side, crown.Top + 0.02f, 0.16f), true, r);

        // A shrine on its tower
        Bare(1.48f, -0.45f, 1, 0.9f, 0.4f, 1.9f, 0.14f);
        var shrine = Block(P, F, 1.48f, -0.45f, 0.78f, 0.7f, 2.3f, 0.52f, 0.07f, WhiteWall, Age, true);
        WindowGrid(P, shrine, 11, [2.58f], 0.08f, 0.12f, 0.3f, Age, r, 0.18f, null, xiangbuLastRow: true, lit: true);
        Cornice(P, shrine, Age, r, medallions: true, grand: false);
        AddTibetanGildedRoof(P, F, new(1.48f, shrine.Top, -0.45f), 0.98f, 0.9f, 0.3f, true);

        HangingGallery(P, F, main.Top - 0.02f);
        FrozenFall(P, F);

        // Cypresses before the halls and on the rock, and flags from roof to roof
        PlantSacredCypress(P, F, new(-1.5f, terrace.Top, 1.36f), 1.2f, 0.072f, r);
        PlantSacredCypress(P, F, new(-2.08f, 1.18f, -1), 0.95f, 0.062f, r);
        PlantSacredCypress(P, F, new(1.56f, terrace.Top, 1.4f), 0.8f, 0.058f, r);
        // Both strings of flags end at this point, 0.02 above the main roof's height of 0.48, so
        // they seem tied to one spot.
        Vector3 ridge = new(-0.55f, crown.Top + 0.5f, -0.3f);
        AddSmoothPrayerFlags(P.paint, F, new(1.48f, 3.1f, -0.45f), ridge, 0.16f, 0.9f);
        AddSmoothPrayerFlags(P.paint, F, ridge, new(1, hall.Top + 0.9f, 0.7f), 0.16f, 0.9f);

        // Blocks of bare stone share their colour and masonry here. The skin goes back to the
        // caller because the terrace's Top is needed for what stands on it.
        WallSkin Bare(float x, float z, float w, float d, float y, float h, float taper)
        {
            var s = Block(P, F, x, z, w, d, y, h, taper, paleStone, Age, true);
            Masonry(P, s, paleStone, 1, Age, r, 15, 0.9f, true);
            return s;
        }
    }

    /// <summary>A bridge of timber between the main hall and the tower.</summary>
    static void HangingGallery(HouseParts P, in Matrix4x4 F, float deck)
    {
        // Beams on braces
        foreach (var z in (ReadOnlySpan<float>)[-0.455f, -0.145f])
        {
            // The ends lie inside the masonry: the hall's wall is near x = 0.2 and the tower's
            // near 0.98 at the foot, so no beam ends in the air. The lower ends of the braces are
            // buried in the same way.
            Straight(P.timber, F, new(0.04f, deck - 0.105f, z), new(1.44f, deck - 0.105f, z), 0.083f, 0.116f, TimberDark);
            Straight(P.timber, F, new(0.12f, deck - 0.53f, z), new(0.6f, deck - 0.146f, z), 0.066f, 0.072f, TimberWarm);
            Straight(P.timber, F, new(1.31f, deck - 0.53f, z), new(0.87f, deck - 0.146f, z), 0.066f, 0.072f, TimberWarm);
        }

        // Joists, floor and railings
        for (var j = 0; j < 9; j++) P.timber.Box(F, 0.21f + 0.135f * j, deck - 0.047f, -0.3f, 0.056f, 0.055f, 0.45f, TimberDark);
        // The floor's top is at deck + 0.005, and the joists reach 0.0255 into its underside,
        // which leaves no gap between them.
        P.timber.Box(F, 0.78f, deck - 0.02f, -0.3f, 1.14f, 0.05f, 0.4f, TimberWarm);
        foreach (var z in (ReadOnlySpan<float>)[-0.1f, -0.5f]) AddBalustrade(P.timber, F, new(0.22f, deck, z), new(1.34f, deck, z), 0.2f, TimberDark, TimberRed);
    }

    /// <summary>The way of the fall down the cliff and over the rock at its foot: height, depth and width.</summary>
    static readonly Vector3[] icyWay =
        [new(2.85f, -1.5f, 0.05f), new(2.4f, -1.38f, 0.17f), new(1.4f, -1.24f, 0.23f), new(1.29f, -0.88f, 0.26f), new(1.22f, -0.58f, 0.27f), new(0.6f, -0.41f, 0.29f), new(-0.1f, -0.33f, 0.36f)];

    /// <summary>A fall that froze on the rock.</summary>
    static void FrozenFall(HouseParts P, in Matrix4x4 F)
    {
        const int Columns = 12, Fine = 5;
        // The builder already holds corners of other things, so the place of the first new one is
        // kept before the loop.
        var first = P.paint.Count;
        for (var j = 0; j <= (icyWay.Length - 1) * Fine; j++)
        {
            // The last row, j = 30, would give point 6 and ask for a seventh that does not exist.
            // Held at 5, its fraction becomes 1 and it lands on the last point.
            var k = Math.Min(j / Fine, icyWay.Length - 2);
            // The fraction is what remains after whole points: j = 12 gives k = 2 and 0.4, so the
            // height is 1.4 - 0.4 * 0.11 = 1.356.
            var way = Vector3.Lerp(icyWay[k], icyWay[k + 1], (float)j / Fine - k);
            for (var i = 0; i <= Columns; i++)
            {
                // Ridges that wander as they run down; the edges lie in the rock.
                var u = 2f * i / Columns - 1;
                // The absolute value makes sharp creases between round ribs, and the inner sine
                // shifts them sideways from row to row.
                var ridge = MathF.Abs(MathF.Sin(7 * u + 0.9f * MathF.Sin(0.7f * j)));
                // X, Y and Z of way are height, depth and width. The middle bulges by 0.45 of the
                // width; at the edges only the ridge is left, at most 0.036, and the 0.06 taken
                // off puts them behind the way.
                var at = new Vector3(-1.72f + u * way.Z / 2, way.X, way.Y + way.Z * (0.45f * (1 - u * u) + 0.1f * ridge) - 0.06f);
                P.paint.Corner(F.Point(at), default, Geo.Mix(IceCascade, IceFoam, 0.4f + 0.35f * ridge), default);
            }
        }
        // Net is told where the corners start and that a row has 13, so they must be added row by
        // row, with nothing else put into the builder in between. The corners carry no normal of
        // their own, and the vector gives the side that faces out.
        P.paint.Net(first, Columns + 1, F.Vector(Vector3.UnitZ));
    }
}
