/*
 * Builds three shrines in the frame that BuildPavilion or LakePavilion hands over, with niche,
 * stove mouth and lamps towards +z. Each first scales its frame for a tight or open site, so all
 * later numbers are in unscaled measure. Stupa and stove then stand on Plinth, while the cairn
 * brings its own footing of dry stones down to -0.2. From there the pieces are stacked at fixed
 * heights, and flag lines run from high on the middle or from corner poles. Only the cairn draws
 * random numbers.
 */
namespace Reedhaven;

// Pavilions that are shrines: a stupa, a stove for incense, a heap of carved stones
static partial class TibetanHouses
{
    /// <summary>A white stupa with a lamp in its niche, flags running down from its parasol.</summary>
    public static void BuildWhiteStupa(HouseParts P, Matrix4x4 F, Noise.Rng r, bool tight)
    {
        // The scale works on height as well, unlike in the other two shrines. The plinth of 0.84
        // becomes 0.907 wide, or 0.806 on a tight site.
        F *= Matrix4x4.Scale(new Vector3(tight ? 0.96f : 1.08f));
        Plinth(P, F, 0.84f, snow: true);

        // Throne, banded with red and gold
        AddBatteredBox(P.plaster, F, new(0, 0.22f, 0), new(0.68f, 0.2f, 0.68f), 0.08f, WhiteWall);
        // The gold band is shorter and lower than the red one but 0.007 wider across, so it lies
        // on top and the red frames it.
        Bands(P.timber, F, 0.22f, 0.685f, 0.44f, 0.075f, TimberRed);
        Bands(P.roof, F, 0.22f, 0.692f, 0.34f, 0.03f, GoldBright);
        P.plaster.Box(F, 0, 0.335f, 0, 0.64f, 0.03f, 0.64f, Bianma);

        // Four steps up to the dome
        for (var i = 0; i < 4; i++)
        {
            var side = 0.56f - 0.065f * i;
            P.plaster.Box(F, 0, 0.37f + 0.042f * i, 0, side, 0.04f, side, WhiteWall);
        }
        // Marks the joint above the second step, whose top is at 0.432. At 0.503 against the
        // step's 0.495 it stands out by 0.004 on each side.
        P.roof.Box(F, 0, 0.432f, 0, 0.503f, 0.011f, 0.503f, Brass);
        P.plaster.Add(StupaDome, F * Geo.Mat(0, 0.52f, 0, 0.24f, 0.36f, 0.24f), WhiteWall);

        // Niche
        P.roof.Box(F, 0, 0.68f, 0.225f, 0.12f, 0.14f, 0.03f, GoldBright);
        P.timber.Box(F, 0, 0.76f, 0.232f, 0.14f, 0.024f, 0.038f, TimberRed);
        // Drawn only if there is a kit, while the Glow below is called in either case. The pane
        // reaches 0.245, just in front of the gold plate's face at 0.24, which would otherwise
        // hide it.
        P.kit?.glow.Box(F, 0, 0.675f, 0.24f, 0.064f, 0.088f, 0.01f, GlowWarm, Burning);
        Glow(P, F, new(0, 0.675f, 0.3f), 0.55f);

        // Harmika, spire, parasol and vase
        P.roof.Box(F, 0, 0.9f, 0, 0.16f, 0.07f, 0.16f, Gold);
        Bands(P.timber, F, 0.9f, 0.166f, 0.105f, 0.026f, TimberRed);
        P.roof.Add(SpireMesh, F * Geo.Mat(0, 0.935f, 0, 0.11f, 0.34f, 0.11f), GoldBright);
        P.roof.Add(Geo.Cyl16Closed, F * Geo.Mat(0, 1.28f, 0, 0.14f, 0.02f, 0.14f), GoldBright);
        P.timber.Add(Geo.Cyl16Closed, F * Geo.Mat(0, 1.26f, 0, 0.15f, 0.013f, 0.15f), TimberRed);
        P.roof.Add(TreasureVaseMesh, F * Geo.Mat(0, 1.29f, 0, 0.048f, 0.14f, 0.048f), GoldBright);

        foreach (var a in BothSides)
            foreach (var b in BothSides)
            {
                P.stone.Box(F, 0.37f * a, 0.16f, 0.37f * b, 0.056f, 0.11f, 0.056f, StoneLight);
                AddPrayerFlagLine(P.paint, F, new(0, 1.26f, 0), new(0.37f * a, 0.23f, 0.37f * b), 0.08f, 0.74f);
            }
    }

    /// <summary>A painted band in the middle of each side of a block.</summary>
    static void Bands(GeoBuilder g, in Matrix4x4 F, float y, float across, float length, float high, Color c)
    {
        // Two crossed boxes run right through the block, and each shows at two opposite sides. So
        // across must be larger than the block is wide, or the bands vanish inside it.
        g.Box(F, 0, y, 0, across, high, length, c);
        g.Box(F, 0, y, 0, length, high, across, c);
    }

    /// <summary>A white stove under a gilt roof, in which juniper smoulders.</summary>
    public static void BuildSangPavilion(HouseParts P, Matrix4x4 F, Noise.Rng r, bool tight)
    {
        // Only the ground measures shrink, so stove, roof and vent keep their heights.
        if (tight) F *= Matrix4x4.Scale(new(0.88f, 1, 0.88f));
        Plinth(P, F, 0.94f, snow: true);

        // Stove and chimney
        AddBatteredBox(P.plaster, F, new(0, 0.34f, 0), new(0.5f, 0.44f, 0.5f), 0.16f, WhiteWall);
        P.plaster.Box(F, 0, 0.56f, 0, 0.46f, 0.046f, 0.46f, Bianma);
        StoveMouth(P, F, new(0, 0.31f, 0.232f), 0.16f, 0.17f, 0.75f);
        AddBatteredBox(P.plaster, F, new(0, 0.72f, 0), new(0.32f, 0.28f, 0.32f), 0.18f, RedWall);
        AddTibetanGildedRoof(P, F, new(0, 0.86f, 0), 0.52f, 0.52f, 0.18f, squareSpire: true);

        foreach (var a in BothSides)
            foreach (var b in BothSides)
            {
                P.timber.Add(Geo.Cyl10Closed, F * Geo.Mat(0.38f * a, 0.69f, 0.38f * b, 0.013f, 1.12f, 0.013f), TimberRed);
                AddPrayerFlagLine(P.paint, F, new(0.38f * a, 1.19f, 0.38f * b), new(0, 1.05f, 0), 0.09f, 0.78f);
            }
        // SangVent gets a point that has already gone through the frame and its scale, not a local
        // one.
        P.SangVent(F.Point(new(0, 1.1f, 0)));
    }

    /// <summary>A heap of carved stones around a mast.</summary>
    public static void BuildManiCairnPavilion(HouseParts P, Matrix4x4 F, Noise.Rng r, bool tight)
    {
        if (tight) F *= Matrix4x4.Scale(new(0.81f, 1, 0.81f));
        var rubble = r;
        DryRing(P.stone, F, -0.2f, 0.14f, 0.56f, 0.52f, 15, 4, ref rubble);
        // This ring starts at 0.44 where the one below ends at 0.52, which leaves the ledge for
        // the leaning slabs. The generator goes on by reference from ring to ring, so another draw
        // in the first changes the second.
        DryRing(P.stone, F, 0.14f, 0.36f, 0.44f, 0.36f, 12, 3, ref rubble);

        // Cobbles in a spiral over the heap, and slabs that lean against it in pairs
        const int Cobbles = 18, Pegs = 5;
        SnowlandExtras.AddBatteredPolygon(P.stone, F, new(0, 0.35f, 0), 0.35f, 0.1f, 0.2f, 12, StoneDark);
        for (var i = 0; i < Cobbles; i++)
        {
            // The distance grows from 0.06 to 0.343 for i = 17, and the height below falls from
            // 0.545 to 0.381. It must stay under 0.38, or stones sink below 0.36. The step of
            // 2.399 radians is the golden angle, which keeps cobbles from lining up in spokes.
            var away = 0.06f + 0.3f * i / Cobbles;
            var at = away * Geo.Around(2.399f * i) + new Vector3(0, 0.36f + 0.22f * (1 - away / 0.38f), 0);
            var tilt = 25 * Maths.Radians * r.Next();
            var turn = MathF.Tau * r.Next();
            // The test for three comes first, so the colours run white, warm, light, white, light,
            // warm and then repeat.
            var stone = i % 3 == 0 ? WhiteWall : i % 2 == 1 ? StoneWarm : StoneLight;
            P.stone.Add(SnowlandExtras.ManiCobbleMesh, F * Geo.Mat(at.X, at.Y, at.Z, 0.085f, 0.056f, 0.072f, turn, tilt), stone);
        }
        for (var i = 0; i < 24; i++)
        {
            // Smaller ones fill the gaps
            var away = 0.13f + 0.24f * MathF.Sqrt(rubble.Next());
            // The square root above sends more stones outwards, where there is more area to fill.
            // The extra 1.2 radians turn this spiral against the first one.
            var at = away * Geo.Around(2.399f * i + 1.2f) + new Vector3(0, 0.345f + 0.2f * (1 - away / 0.37f), 0);
            var size = 0.038f + 0.022f * rubble.Next();
            P.stone.Add(SnowlandExtras.ManiCobbleMesh, F * Geo.Mat(at.X, at.Y, at.Z, size, 0.75f * size, 0.85f * size, MathF.Tau * rubble.Next(), 0.3f), Geo.Vary(i % 4 == 0 ? StoneLight : StoneWall, rubble.Next(), 0.2f));
        }
        for (var i = 0; i < 2 * Pegs; i++)
        {
            // The integer division i / 2 numbers the pairs, 72 degrees apart. The 0.17 sets each
            // slab about 12 degrees to one side: i = 2 and 3 stand at 60 and 84 degrees.
            var around = (i / 2 + (i % 2 == 0 ? -0.17f : 0.17f)) * MathF.Tau / Pegs;
            // The turn about the middle must come before the shift to 0.475, or the slabs would
            // all stand in one spot, each turned in place.
            var slab = F * Geo.Frame(0, 0, 0, around) * Geo.Mat(0, 0.138f, 0.475f, 1, 1, 1, 0, -16 * Maths.Radians);
            var width = 0.13f + 0.04f * rubble.Next();
            CarvedStone(P, slab, width, 0.15f + 0.06f * rubble.Next(), i, i % 3 == 0 ? StoneWall : StoneLight, SlabPaint[i % SlabPaint.Length]);
        }

        // Butter lamps on its ledge, towards the front
        for (var k = -1; k <= 1; k++)
        {
            // Turning by 0.24 radians before stepping out keeps all three lamps at the same
            // distance of 0.525. They share the one Glow after the loop.
            var lamp = F * Geo.Frame(0, 0, 0, 0.24f * k) * Matrix4x4.Translate(new(0, 0.138f, 0.525f));
            P.roof.Add(SnowlandExtras.BrazierMesh, lamp * Matrix4x4.Scale(new(0.024f, 0.036f, 0.024f)), GoldBright);
            Flicker(P, lamp, new(0, 0.034f, 0), 0.008f, 0.03f);
        }
        Glow(P, F, new(0, 0.2f, 0.56f), 0.55f);

        P.timber.Add(Geo.Cyl10Closed, F * Geo.Mat(0, 0.92f, 0, 0.018f, 1.38f, 0.018f), TimberRed);
        P.roof.Add(TreasureVaseMesh, F * Geo.Mat(0, 1.6f, 0, 0.034f, 0.085f, 0.034f), GoldBright);
        for (var k = 0; k < Pegs; k++)
        {
            // The five pegs stand 72 degrees apart, the first at 54. Their tops are at 0.18 + 0.06
            // = 0.24, which is where the lines end.
            var peg = 0.48f * Geo.Around((k + 0.75f) * MathF.Tau / Pegs);
            P.stone.Box(F, peg.X, 0.18f, peg.Z, 0.07f, 0.12f, 0.07f, StoneLight);
            AddPrayerFlagLine(P.paint, F, new(0, 1.5f, 0), peg with { Y = 0.24f }, 0.1f, 0.8f);
        }
    }
}
