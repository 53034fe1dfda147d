/*
 * Adds glazed bays, galleries, drying strings and notched logs to the builders of a HouseParts,
 * and returns nothing. Each public method receives a frame F and works in a frame moved to its own
 * place, where +z points away from the wall. AddTibetanBalcony may finish with Blanket and
 * AddHarvestStrings, and the latter can also be called alone. Thicknesses are mostly fixed, while
 * the numbers of joists, panes, posts and steps follow from the size and are clamped, so a change
 * of span alters counts before it alters proportions.
 */
namespace Reedhaven;

// What hangs out of an upper storey, and what leads up to a roof
static partial class TibetanHouses
{
    /// <summary>A glazed room of timber that hangs on a wall.</summary>
    public static void AddTibetanSunroomBay(HouseParts P, Matrix4x4 F, float cx, float yCenter, float zFace, float spanW, float h, bool lit, float age)
    {
        Color red = Aged(TimberRed, age), dark = Aged(TimberDark, age);
        F *= Matrix4x4.Translate(new Vector3(cx, yCenter, zFace));
        var modules = Maths.Round(spanW / 0.14f);
        // The lower bound of 3 also keeps the divisor joists - 1 above zero. A span of 0.7 gives 5
        // modules, hence 5 joists and 5 panes; at 1.4 the 10 modules are cut to 7 joists and 5
        // panes.
        int joists = Maths.Clamp(modules, 3, 7), panes = Maths.Clamp(modules, 3, 5);
        for (var i = 0; i < joists; i++) Fix(P.timber, F, spanW * (0.84f * i / (joists - 1) - 0.42f), -0.54f * h, 0.02f, 0.022f, Rooted, 0.09125f, dark);

        // Panel, sill and glass between mullions
        float middle = 0.12f * h, glass = 0.62f * h;
        Fix(P.timber, F, 0, -0.36f * h, spanW, 0.3f * h, Rooted, 0.075f, red);
        Fix(P.timber, F, 0, -0.21f * h, spanW + 0.02f, 0.018f, Rooted, 0.08875f, dark);
        Glass(P, F * Geo.Mat(0, middle, 0.0345f, spanW - 0.006f, glass - 0.02f, 0.069f), Fixture, lit, SunroomGlass);
        for (var i = 0; i <= 2 * panes; i++)
        {
            // Between two mullions a thin bar
            var (wide, front, c) = i % 2 == 0 ? (0.018f, 0.086f, red) : (0.007f, 0.08f, dark);
            // Positions run from -0.5 to 0.5 of the span, and i begins and ends even, so both ends
            // get a mullion: 3 panes make 7 bars, 4 broad and 3 thin. Their backs at 0.064 lie
            // behind the front of the glass at 0.069, which leaves no gap.
            Bar(P.timber, F, spanW * (0.5f * i / panes - 0.5f), middle, wide, glass + 0.02f, 0.064f, front, c);
        }
        P.timber.Box(F, 0, middle + 0.01f, 0.075f, spanW, 0.012f, 0.018f, Aged(TimberWarm, age));

        // Beam, joists and a cap of stone, with a cloth below
        var top = 0.45f * h;
        Fix(P.timber, F, 0, top, spanW + 0.04f, 0.022f, Rooted, 0.09875f, red);
        Fix(P.timber, F, 0, top + 0.024f, spanW + 0.09f, 0.02f, Rooted, 0.1175f, dark);
        Fix(P.stone, F, 0, top + 0.04f, spanW + 0.12f, 0.012f, Rooted, 0.124f, StoneDark);
        // The cloth starts at the lower edge of the beam, half of its 0.022 below top, and just
        // behind the beam's front at 0.09875.
        Valance(P, F * Matrix4x4.Translate(new Vector3(0, top - 0.011f, 0.094f)), spanW + 0.01f, 4 * modules);
    }

    /// <summary>A gallery on logs, with its railing, posts and beam.</summary>
    public static void AddTibetanBalcony(
        HouseParts P, Matrix4x4 F, float cx, float yFloor, float frontZ, float spanW, float galH, bool isCedarKham, bool woolBlanket, float age)
    {
        const float Edge = 0.154f, Bracket = 0.108f;
        Color main = Aged(isCedarKham ? TimberCedar : TimberRed, age), dark = Aged(TimberDark, age), warm = Aged(TimberWarm, age);
        F *= Matrix4x4.Translate(new Vector3(cx, yFloor, frontZ));

        // Deck on its logs
        var joists = Maths.Clamp(Maths.Round(spanW / 0.15f), 3, 9);
        for (var i = 0; i < joists; i++)
        {
            var x = spanW * (0.88f * i / (joists - 1) - 0.44f);
            P.timber.Rod(F, new Vector3(x, -0.014f, -0.0384f), new Vector3(x, -0.014f, 0.2016f), 0.016f, dark, Geo.Cyl10Closed);
        }
        Fix(P.timber, F, 0, 0.01f, spanW, 0.022f, Rooted, 0.17f, warm);

        // Railing
        Vector3 left = new(-0.48f * spanW, 0.02f, Edge), right = left with { X = -left.X };
        // The railing stands on 0.02, slightly below the deck's upper face at 0.01 + 0.011 =
        // 0.021, so it does not float. Two short pieces then tie its ends back to the wall at z =
        // 0.
        AddBalustrade(P.timber, F, left, right, 0.125f, dark, main);
        foreach (var corner in (ReadOnlySpan<Vector3>)[left, right]) AddBalustrade(P.timber, F, corner with { Z = 0 }, corner, 0.125f, dark, main);
        FlowerPot(P, F * Geo.Mat(-0.36f * spanW, 0.021f, Edge - 0.034f, 1.5f, 1.5f, 1.5f), FlagCols[2], turn: 5 * cx);

        // Posts below a beam, with a cloth between each two
        var posts = Maths.Clamp(Maths.Round(spanW / 0.34f) + 1, 3, 5);
        // The outer posts stand at 0.46 of the span on either side. A span of 1 gives round(2.94)
        // + 1 = 4 posts and bays of about 0.307.
        var bay = 0.92f * spanW / (posts - 1);
        for (var i = 0; i < posts; i++)
        {
            var x = bay * i - 0.46f * spanW;
            P.timber.Box(F, x, galH / 2, Edge, 0.026f, galH, 0.026f, main);
            P.timber.Box(F, x, galH - 0.022f, Edge, 0.068f, 0.018f, 0.044f, dark);
            P.timber.Box(F, x, galH - 0.004f, Edge, Bracket, 0.016f, 0.05f, warm);
            // Each cloth belongs to the bay left of post i, so the first post has none. Taking one
            // bracket's width off the bay keeps the cloth clear of half a bracket at either end.
            if (i > 0) Valance(P, F * Matrix4x4.Translate(new Vector3(x - bay / 2, galH, Edge + 0.012f)), bay - Bracket, Math.Max(Maths.Round(bay / 0.03f), 4));
        }
        Fix(P.timber, F, 0, galH + 0.012f, spanW + 0.04f, 0.028f, Rooted, 0.1934f, main);
        Fix(P.stone, F, 0, galH + 0.03f, spanW + 0.07f, 0.016f, Rooted, 0.2068f, StoneDark);

        if (!woolBlanket) return;
        // Centres the blanket in the bay right of the middle. With 4 posts they stand at ±0.5 and
        // ±1.5 bays, so that bay's middle is at 1; with 3 or 5 a post stands at 0, so it is at
        // 0.5. The height adds the railing's foot, its 0.125 and 0.011 for the rail's thickness.
        Blanket(P.paint, F * Matrix4x4.Translate(new Vector3(posts % 2 == 0 ? bay : bay / 2, 0.02f + 0.125f + 0.011f, Edge)));
        AddHarvestStrings(P, F, -0.34f * spanW, galH - 0.002f, Edge + 0.032f, isCedarKham);
    }

    /// <summary>A striped blanket that airs on a rail, whose top is the middle of its frame.</summary>
    static void Blanket(GeoBuilder paint, in Matrix4x4 F)
    {
        const int Columns = 6;
        // From behind the rail over it and down: height, depth, and the colour up to the next
        ReadOnlySpan<(float y, float z, int colour)> rows =
            [(-0.03f, -0.02f, 2), (0, -0.015f, 2), (0, 0.015f, 2), (-0.02f, 0.019f, 4), (-0.034f, 0.02f, 2), (-0.052f, 0.021f, 0), (-0.068f, 0.022f, 2), (-0.095f, 0.023f, 2)];
        for (var i = 0; i < Columns; i++)
            for (var j = 0; j + 1 < rows.Length; j++)
            {
                // The first strip hangs behind the rail, the second lies flat across it, and the
                // others hang in front.
                var outward = j == 0 ? -Vector3.UnitZ : j == 1 ? Vector3.UnitY : Vector3.UnitZ;
                OpeningQuad(paint, F, FlagCols[rows[j].colour], At(rows[j], i), At(rows[j], i + 1), At(rows[j + 1], i + 1), At(rows[j + 1], i), outward);
            }

        static Vector3 At((float y, float z, int colour) row, int i)
        {
            // Folds grow from the rail down
            var fold = 0.07f * row.y * MathF.Sin(2.1f * i);
            // The fold is zero at height 0, so the cloth lies flat on the rail. In the lowest row
            // at column 1 it is about -0.0057, which moves that corner back by as much and down by
            // 0.0017.
            return new Vector3(0.14f * ((float)i / Columns - 0.5f), row.y + 0.3f * fold, row.z + fold);
        }
    }

    /// <summary>Three strings of maize, or of chillies, that hang to dry.</summary>
    public static void AddHarvestStrings(HouseParts P, Matrix4x4 F, float x, float yTop, float zFace, bool corn)
    {
        var (colour, thick) = corn ? (Maize, 0.0055f) : (Chilli, 0.0035f);
        for (var i = -1; i <= 1; i++)
        {
            var T = F * Matrix4x4.Translate(new Vector3(x + 0.026f * i, yTop, zFace));
            var length = i == 0 ? 0.1f : 0.075f;
            P.paint.Box(T, 0, -0.008f, 0, 0.008f, 0.016f, 0.008f, FlagCols[3]);
            // The long string gets 28 pods and each short one 21.
            var pods = Maths.Round(length / 0.0036f);
            for (var k = 0; k < pods; k++)
            {
                // They hang in a spiral around their cord
                var angle = 2.4f * k + i;
                var away = Geo.Around(angle);
                // Holding back 0.034 makes the lowest tip end close to the chosen length, since a
                // pod starts 0.012 down and its tip hangs 0.024 lower: for 0.1 it ends at about
                // -0.0996.
                var root = new Vector3(0, -0.012f - (length - 0.034f) * k / pods, 0) + 0.002f * away;
                var tip = root + 0.009f * away - new Vector3(0, 0.024f, 0);
                // The blade's width lies a quarter turn from its outward direction. k % 5 / 4f
                // steps the tint through 0, 0.25, 0.5, 0.75 and 1.
                Blade(P.paint, T, root, Vector3.Lerp(root, tip, 0.45f) + 0.003f * away, tip, thick * Geo.Around(angle + MathF.PI / 2), away, Geo.Vary(colour, k % 5 / 4f, 0.2f));
            }
        }
    }

    /// <summary>A log with notches to climb by.</summary>
    public static void AddSingleLogLadder(HouseParts P, Matrix4x4 F, Vector3 bot, Vector3 top, float age)
    {
        var way = top - bot;
        // Ends less than about 0.14 apart give no ladder, which also keeps a zero direction out of
        // the rotation below.
        if (way.LengthSquared() < 0.02f) return;
        var length = way.Length();
        var steps = Maths.Clamp(Maths.Round(length / 0.08f), 3, 7);
        // Only y is scaled, so below a height is simply a step's number while x and z stay real
        // sizes. A length of 0.4 gives 5 steps of 0.08.
        var T = F * Matrix4x4.TRS(bot, Rotation.FromTo(Vector3.UnitY, way), new Vector3(1, length / steps, 1));

        // Each step is cut in deep, and the log swells again up to the next
        Color bark = Aged(TimberCedar, age), cut = Aged(Geo.Mix(TimberCedar, TimberDark, 0.5f), age), worn = Aged(Geo.Mix(TimberWarm, EarthOchre, 0.6f), age);
        const float Back = -0.016f, Deep = -0.003f, Full = 0.021f;
        for (var i = 0; i < steps; i++)
        {
            var from = i == 0 ? Full : Deep;
            OpeningQuad(P.timber, T, i == 0 ? bark : cut, Front(-1, i, from), Front(1, i, from), Front(1, i + 1, Full), Front(-1, i + 1, Full), Vector3.UnitZ);
            // The tread reaches through to the back, but the next step starts at Deep, so only the
            // ledge from Deep to Full stays visible. The last one closes the top of the log.
            OpeningQuad(P.timber, T, worn, Front(-1, i + 1, Full), Front(1, i + 1, Full), Rear(1, i + 1), Rear(-1, i + 1), Vector3.UnitY);
            foreach (var side in BothSides)
                OpeningQuad(P.timber, T, bark, Front(side, i, from), Front(side, i + 1, Full), Rear(side, i + 1), Rear(side, i), new Vector3(side, 0, 0));
        }
        OpeningQuad(P.timber, T, bark, Rear(-1, 0), Rear(1, 0), Rear(1, steps), Rear(-1, steps), -Vector3.UnitZ);

        static Vector3 Front(int side, int step, float z) => new(side * 0.019f, step, z);
        static Vector3 Rear(int side, int step) => new(side * 0.024f, step, Back);
    }
}
