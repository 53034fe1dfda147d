/*
 * Builds a bell tower upwards in three stages: TowerBase makes the brick block, DrumHall the open
 * hall on its deck, and BellLoft the smaller loft above the hall's roof. ExtraBellTower chooses
 * the tints, adds the deck and railing between base and hall, and sets the spire last. The stages
 * share no variables for height, so each starts at a number that must agree with the top of the
 * one below. Work that is the same on all four sides is done in a frame turned by quarter turns.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A brick gate tower that carries a drum hall, and above it a loft with the bell.</summary>
    public static void ExtraBellTower(HouseParts P, Matrix4x4 T, Rand r)
    {
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        var brick = Geo.Vary(ExtraBrick, r.N(), 0.04f);
        var red = Geo.Vary(RedShutter, r.N(), 0.04f);
        var stone = Geo.Vary(Stone, r.N(), 0.04f);
        TowerBase(P, T, brick, stone);
        PlankDeck(P, T, 0, 0.928f, 0, 1.5136f, 1.5136f, 14, r);
        for (var side = 0; side < 4; side++)
        {
            var F = T * Geo.Frame(0, 0, 0, side * MathF.PI / 2);
            Rail(P, F, -0.7756f, 0.7756f, 0.93f, 0.8256f, 0, 0.115f);
            // One corner per side is enough, for the four turns bring this post to each corner
            // once. The rail stops 0.05 short of its middle.
            P.stone.Box(F, 0.8256f, 1.03f, 0.8256f, 0.085f, 0.22f, 0.085f, stone);
            P.stone.Add(LotusNewel, F * Geo.Frame(0.8256f, 1.14f, 0.8256f, 0), stone);
        }
        DrumHall(P, T, roof, red, r);
        BellLoft(P, T, roof, red, r);
        GildedSpire(P, T, new Vector3(0, 3.0678f, 0), 0.78f);
    }

    static void TowerBase(HouseParts P, in Matrix4x4 T, Color brick, Color stone)
    {
        const float half = 0.86f, corner = half * 0.99f;
        P.stone.Box(T, 0, 0.01f, 0, 1.86f, 0.22f, 1.86f, stone);
        StoneBlock(P, T, 0, 0.42f, 0, 2 * half, 0.84f, 2 * half, brick, 0.07f);
        P.stone.Box(T, 0, 0.88f, 0, 1.84f, 0.08f, 1.84f, stone);
        P.stone.Box(T, 0, 0.81f, 0, 1.78f, 0.04f, 1.78f, stone * 0.9f);
        // One count covers four corners of five stones: k / 10 picks the side in x, k / 5 % 2 the
        // side in z, and k % 5 the course. For k = 13 that is right, back and course 3, at height
        // 0.6 in the darker shade.
        for (var k = 0; k < 4 * 5; k++)
            P.stone.Box(T, (k / 10 * 2 - 1) * corner, 0.18f + 0.14f * (k % 5), (k / 5 % 2 * 2 - 1) * corner, 0.12f, 0.07f, 0.12f, stone * (k % 5 % 2 == 0 ? 0.96f : 0.88f));

        // A doorway in each face, dark up to its arch of seven stones
        var dark = Geo.Hex("#1c1e22");
        for (var side = 0; side < 4; side++)
        {
            var F = T * Geo.Frame(0, 0, 0, side * MathF.PI / 2);
            // The doorway is a dark panel standing 0.02 before the brick, not an opening. The
            // cylinder below has its middle at the panel's top, 0.47, and a radius of half its
            // width, which rounds it into an arch.
            P.paint.Box(F, 0, 0.29f, 0.865f, 0.44f, 0.36f, 0.03f, dark);
            P.paint.Add(Geo.Cyl16Closed, F * Geo.Mat(0, 0.47f, 0.865f, 0.22f, 0.03f, 0.22f, 0, MathF.PI / 2), dark);
            if (side == 0) P.kit.Put(KitPart.Door, F, new Vector3(0, 0.12f, 0.88f), 0, new Vector3(0.195122f, 0.1776062f, 0.12f));
            for (var jamb = -1; jamb <= 1; jamb += 2) P.stone.Box(F, 0.25f * jamb, 0.29f, 0.875f, 0.07f, 0.36f, 0.05f, stone);
            for (var k = 0; k < 7; k++)
            {
                // The angle runs from -90 to 90 degrees. Stone 0 sits on the left jamb at x =
                // -0.25, stone 3 is the keystone at height 0.71, and the roll by -angle turns each
                // to follow the curve.
                var angle = MathF.PI * k / 6 - MathF.PI / 2;
                var (sin, cos) = MathF.SinCos(angle);
                P.stone.Box(F * Geo.Mat(0.25f * sin, 0.47f + 0.24f * cos, 0.877f, 0.08f, 0.07f, 0.055f, 0, 0, -angle), stone);
            }
        }
    }

    static void DrumHall(HouseParts P, in Matrix4x4 T, Color roof, Color red, Rand r)
    {
        const float half = 0.5428f;
        Posts(P, T, [-half, 0, half], [-half, half], 0.93f, 0.7f, 0.026f, red, true, r);
        // The posts midway along the two sides are placed apart from the rows above, so that none
        // stands in the middle, where the drum is.
        Posts(P, T, [-half, half], [0], 0.93f, 0.7f, 0.026f, red, true, r);
        for (var side = 0; side < 4; side++)
        {
            var F = T * Geo.Frame(0, 0, 0, side * MathF.PI / 2);
            CarvedFascia(P, F, -half, 0, 1.63f, half, red, 0.85f);
            CarvedFascia(P, F, 0, half, 1.63f, half, red, 0.85f);
            DougongRow(P, F, -half, half, 1.638f, half, red, 9);
        }
        GiltPlaque(P, T, 0, 1.598f, 0.5848f, 0.36f, 0.105f, "钟鼓楼");

        // The drum on its stand, its heads to the front and to the back
        const float y = 1.23f, shell = 0.21f;
        // The stand ends at 1.17 while the drum reaches down to 1.02, so the drum rests in it.
        P.timber.Box(T, 0, 1.05f, 0, 0.36f, 0.24f, 0.26f, Lintel);
        P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(0, y, 0, shell, 0.27f, shell, 0, MathF.PI / 2), red);
        // A single cylinder makes both heads: narrower than the shell but 0.015 longer, it shows
        // at either end.
        P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(0, y, 0, 0.18f, 0.285f, 0.18f, 0, MathF.PI / 2), Geo.Hex("#e7dec4"));
        for (var m = 0; m < 8; m++)
        {
            var (sin, cos) = MathF.SinCos(m * MathF.PI / 4);
            // Studs sit on the shell's rim, 45 degrees apart, a little inside its ends at 0.135.
            for (var face = 1; face >= -1; face -= 2) P.paint.Box(T, shell * cos, y + shell * sin, 0.115f * face, 0.018f, 0.018f, 0.018f, Gold);
        }

        Lantern(P, T, new Vector3(0, 1.57f, 0), 0.065f);
        SkirtRoofTo(P, T, 1.18f, 1.18f, 1.655f, 0.42f, 0.28f, 0.16f, 1, 1, roof, OpenRoof);
        // Fills the 1 by 1 opening that the skirt roof leaves, and ends at 1.805, just under the
        // loft's deck.
        P.timber.Box(T, 0, 1.755f, 0, 1, 0.1f, 1, Lintel);
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2) Lantern(P, T, new Vector3(0.76f * x, 1.605f, 0.76f * z), 0.052f, high: true);
    }

    static void BellLoft(HouseParts P, in Matrix4x4 T, Color roof, Color red, Rand r)
    {
        const float half = 0.3956f;
        PlankDeck(P, T, 0, 1.8128f, 0, 1.04f, 1.04f, 8, r);
        for (var side = 0; side < 4; side++)
        {
            // Rail, fascia and brackets are made for one side and turned; the corner posts below
            // are placed once for all sides.
            var F = T * Geo.Frame(0, 0, 0, side * MathF.PI / 2);
            Rail(P, F, -0.5f, 0.5f, 1.8178f, 0.5f, 0, 0.095f);
            CarvedFascia(P, F, -half, half, 2.4828f, half, red, 0.8f);
            DougongRow(P, F, -half, half, 2.4908f, half, red, 7);
        }
        GiltPlaque(P, T, 0, 2.4528f, 0.4336f, 0.3f, 0.092f, "闻钟阁");
        Posts(P, T, [-half, half], [-half, half], 1.8278f, 0.66f, 0.024f, red, false, r);

        // The bell, and the log that strikes it
        P.timber.Box(T, 0, 2.4328f, 0, 0.774f, 0.055f, 0.055f, Lintel);
        P.paint.Add(BronzeBell, T * Geo.Frame(0, 1.9278f, 0, 0), ExtraBronze);
        // The yoke reaches from 2.348 up into the beam, whose underside is at 2.405, so the bell
        // does not seem to float.
        P.paint.Box(T, 0, 2.3878f, 0, 0.036f, 0.08f, 0.036f, Gold);
        // The roll lays the log level along x, off to one side and within the height of the bell.
        P.timber.Add(Geo.Cyl16Closed, T * Geo.Mat(0.28f, 2.0678f, 0, 0.028f, 0.46f, 0.028f, 0, 0, MathF.PI / 2), PlankLight);
        HipRoof(P, T, 0.86f, 0.86f, 2.5078f, 0.58f, 0.28f, 0.1032f, 0.18f, 1, roof, OpenRoof);
    }
}
