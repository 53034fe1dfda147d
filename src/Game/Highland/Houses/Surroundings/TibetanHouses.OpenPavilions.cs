/*
 * Builds three pavilions from the ground up, each starting with Plinth and ending in a roof or
 * canopy. The table of pavilions holds these builders; BuildPavilion and LakePavilion call them
 * with a finished frame, whose +z is the front. Heights are fixed numbers that rest on one
 * another, so moving one piece means moving those above it. The flag tight only picks narrower
 * widths and leaves heights alone. TentRoof serves the tea canopy and makes its cloth from four
 * turned copies of one side.
 */
namespace Reedhaven;

// Pavilions that one walks into or under
static partial class TibetanHouses
{
    /// <summary>A great prayer wheel under two gilt roofs, open towards +z.</summary>
    public static void BuildPrayerPavilion(HouseParts P, Matrix4x4 F, Noise.Rng r, bool tight)
    {
        // BuildPavilion passes tight where a neighbouring cell is built on, and LakePavilion
        // passes it always. Here o is the distance of the columns from the middle along x and z.
        var (w, o, lower, upper) = tight ? (0.86f, 0.3f, 0.86f, 0.48f) : (0.94f, 0.33f, 1, 0.56f);
        Plinth(P, F, w, snow: false);

        // The rails run 0.03 outside the column centres and stand on the slab, whose top is at
        // 0.1325. No rail is drawn at +z, which leaves the way in.
        var e = o + 0.03f;
        Vector3 left = new(-e, 0.135f, -e), right = new(e, 0.135f, -e);
        AddBalustrade(P.timber, F, left, left with { Z = e }, 0.145f, TimberDark, TimberRed);
        AddBalustrade(P.timber, F, right, right with { Z = e }, 0.145f, TimberDark, TimberRed);
        AddBalustrade(P.timber, F, left, right, 0.145f, TimberDark, TimberRed);
        foreach (var a in BothSides)
            foreach (var b in BothSides)
            {
                var C = F * Matrix4x4.Translate(new(a * o, 0, b * o));
                P.stone.Box(C, 0, 0.145f, 0, 0.082f, 0.042f, 0.082f, StoneLight);
                P.timber.Add(Geo.Cyl10, C * Geo.Mat(0, 0.42f, 0, 0.036f, 0.54f, 0.036f), TimberRed);
                P.timber.Box(C, 0, 0.68f, 0, 0.086f, 0.024f, 0.086f, TimberDark);
                P.timber.Box(C, 0, 0.71f, 0, 0.112f, 0.022f, 0.112f, TimberWarm);
            }

        // The wheel on its axle
        P.stone.Add(Geo.Cyl16Closed, F * Geo.Mat(0, 0.15f, 0, 0.24f, 0.055f, 0.24f), StoneDark);
        P.roof.Add(Geo.Cyl16Closed, F * Geo.Mat(0, 0.4f, 0, 0.215f, 0.42f, 0.215f), GoldBright);
        // Comparing floats with == works here because y is the very literal from the list, not a
        // computed value.
        foreach (var y in (ReadOnlySpan<float>)[0.23f, 0.4f, 0.57f])
            P.timber.Add(Geo.Cyl16Closed, F * Geo.Mat(0, y, 0, 0.228f, 0.03f, 0.228f), y == 0.4f ? Turquoise : TimberRed);
        // The axle reaches from 0.42 - 0.31 = 0.11 in the slab to 0.73 in the ceiling block, so
        // neither end shows.
        P.roof.Add(Geo.Cyl10, F * Geo.Mat(0, 0.42f, 0, 0.034f, 0.62f, 0.034f), Brass);
        // Five signs go into each gap between the bands, at 0.485 and 0.315. The lower row is
        // turned by half a step: i = 5 gives 5.5 * 72 = 396, that is 36 degrees. The radius 0.2235
        // lies between the drum's 0.215 and the bands' 0.228.
        for (var i = 0; i < 10; i++)
            SnowlandInscription.OnDrum(P.roof, F * Geo.Mat(0, i < 5 ? 0.485f : 0.315f, 0, 1, 0.66f, 1, (i + (i < 5 ? 0 : 0.5f)) * MathF.Tau / 5), i, 0.2235f, BronzeDark);
        HangLantern(P, F, new(0, 0.714f, o + 0.01f));

        P.plaster.Box(F, 0, 0.75f, 0, 2 * o + 0.08f, 0.072f, 2 * o + 0.08f, Bianma);
        AddTibetanGildedRoof(P, F, new(0, 0.79f, 0), lower, lower, 0.23f, squareSpire: true);
        // This block ends at 0.98 + 0.04 = 1.02, just where the upper roof begins.
        P.timber.Box(F, 0, 0.98f, 0, 0.36f, 0.08f, 0.36f, TimberRed);
        AddTibetanGildedRoof(P, F, new(0, 1.02f, 0), upper, upper, 0.16f, squareSpire: true);
    }

    /// <summary>A white canopy over a tea table.</summary>
    public static void BuildTeaCanopyPavilion(HouseParts P, Matrix4x4 F, Noise.Rng r, bool tight)
    {
        var (s, o) = tight ? (0.88f, 0.33f) : (0.98f, 0.36f);
        Plinth(P, F, s, snow: false);
        foreach (var a in BothSides)
            foreach (var b in BothSides)
            {
                P.timber.Add(Geo.Cyl10, F * Geo.Mat(a * o, 0.42f, b * o, 0.024f, 0.6f, 0.024f), TimberRed);
                P.paint.Box(F, a * o, 0.58f, b * o, 0.042f, 0.022f, 0.042f, GoldBright);
            }

        // The cloth starts at 0.71 and rises by TentRoof's High of 0.25 to 0.96, so the vase at
        // 0.97 depends on both numbers.
        TentRoof(P, F * Matrix4x4.Translate(new(0, 0.71f, 0)), s / 2);
        P.roof.Add(TreasureVaseMesh, F * Geo.Mat(0, 0.97f, 0, 0.036f, 0.092f, 0.036f), GoldBright);
        P.timber.Box(F, 0, 0.7f, 0, 2 * o, 0.024f, 0.024f, TimberDark);
        P.roof.Rod(F, new(0, 0.6f, 0), new(0, 0.7f, 0), 0.003f, BronzeDark);
        HangLantern(P, F, new(0, 0.6f, 0));
        AddCourtyardLife(P, F, new(0, 0.13f, 0.04f));
    }

    /// <summary>A square roof of white cloth with blue seams, drawn up to its middle and sagging in between.</summary>
    static void TentRoof(HouseParts P, in Matrix4x4 F, float half)
    {
        const int Rows = 7;
        const float High = 0.25f, Top = 0.1f;
        for (var side = 0; side < 4; side++)
        {
            var S = F * Geo.Frame(0, 0, 0, side * MathF.PI / 2);
            for (var i = 0; i < Rows; i++)
            {
                var ((low, near), (high, far)) = (Row(i), Row(i + 1));
                var cloth = i is 0 or Rows - 1 ? P.paint : P.plaster;
                var colour = i is 0 or Rows - 1 ? Cobalt : WhiteWall;
                // The same quad is laid once facing up and once facing down, so that the cloth
                // also shows to someone standing beneath it.
                foreach (var up in BothSides)
                    OpeningQuad(cloth, S, colour, new(-near, low, near), new(near, low, near), new(far, high, far), new(-far, high, far), new(0, up, 0));
                // The seam over the corner
                P.paint.Beam(S, new(near, low + 0.002f, near), new(far, high + 0.002f, far), 0.022f, 0.022f, Cobalt);
            }
            foreach (var turn in (ReadOnlySpan<float>)[0, MathF.PI])
                Valance(P, S * Matrix4x4.Translate(new(0, 0.004f, half)) * Geo.Mat(0, 0, 0, 1, 1.9f, 1, turn), 2 * half, 16);
        }
        // Covers the square hole that the last row leaves, 2 * Top * half wide, with 0.01 to spare
        // on each side.
        P.paint.Box(F, 0, High - 0.004f, 0, 2 * Top * half + 0.02f, 0.012f, 2 * Top * half + 0.02f, FlagCols[2]);

        (float y, float half) Row(int i)
        {
            // For i = 3, t is 0.429 and the height 0.25 * (0.429 - 0.171) = 0.064, where a
            // straight slope would have 0.107. Both ends stay at 0 and High. A factor above 1
            // instead of 0.7 would make the cloth dip below its edge.
            var t = (float)i / Rows;
            return (High * (t - 0.7f * t * (1 - t)), half * Maths.Lerp(1, Top, t));
        }
    }

    /// <summary>A bell over a white house, under a gilt roof.</summary>
    public static void BuildBellDrumPavilion(HouseParts P, Matrix4x4 F, Noise.Rng r, bool tight)
    {
        var (w, roof) = tight ? (0.86f, 0.82f) : (0.94f, 0.94f);
        Plinth(P, F, w, snow: true);
        AddBatteredBox(P.plaster, F, new(0, 0.38f, 0), new(0.72f, 0.5f, 0.72f), 0.08f, WhiteWall);
        P.plaster.Box(F, 0, 0.64f, 0, 0.7f, 0.056f, 0.7f, Bianma);
        // The window sits at 0.345, a little inside the wall's half-depth of 0.36 at the foot,
        // because the wall leans inwards.
        AddTibetanWindow(P, F, new(0, 0.36f, 0.345f), 0.16f, 0.22f, boldBaka: true, xiangbu: true, lit: true, flowers: false, 0.4f, r, 0);

        // The bell hangs from a beam between the posts
        foreach (var a in BothSides)
            foreach (var b in BothSides) P.timber.Add(Geo.Cyl10, F * Geo.Mat(0.26f * a, 0.9f, 0.26f * b, 0.026f, 0.48f, 0.026f), TimberRed);
        AddBalustrade(P.timber, F, new(-0.28f, 0.67f, 0.28f), new(0.28f, 0.67f, 0.28f), 0.11f, TimberDark, TimberRed);
        foreach (var side in BothSides)
        {
            P.timber.Box(F, 0, 1.1f, 0.26f * side, 0.56f, 0.036f, 0.036f, TimberDark);
            P.timber.Box(F, 0.26f * side, 1.1f, 0, 0.036f, 0.036f, 0.56f, TimberDark);
        }
        P.timber.Box(F, 0, 1.1f, 0, 0.52f, 0.04f, 0.05f, TimberDark);
        // The hanger runs from 1.005 to 1.085 and so ends inside the beam, whose underside is at
        // 1.08.
        P.roof.Add(Geo.Cyl10, F * Geo.Mat(0, 1.045f, 0, 0.012f, 0.08f, 0.012f), BronzeDark);
        P.roof.Add(SnowlandExtras.BellMesh, F * Geo.Mat(0, 0.86f, 0, 0.11f, 0.16f, 0.11f), StoneDark);
        HangLantern(P, F, new(0, 1.084f, 0.26f));
        AddTibetanBracketRow(P, F, -0.3f, 0.3f, 1.12f, 0.28f, 5, 1);
        AddTibetanGildedRoof(P, F, new(0, 1.16f, 0), roof, roof, 0.26f, squareSpire: true);
    }
}
