/*
 * Builds the highland bridges and answers questions about them from the same plan. BuildOne picks
 * one of four builders by the plan's flags; each sets boxes, posts and rods into the builders of
 * HouseParts, in a frame with x along the span, y up and z across. Walk, HalfWidth and FootReach
 * build nothing but repeat measures of the builders, so a change to a deck, step or gate has to be
 * made in both places. Sagging and Logs give the deck heights to both sides. Colours vary by draws
 * from r, whose order decides the shade of each piece.
 */
namespace Reedhaven;

/// <summary>The bridges of the highland: stone piers for long spans, flags on ropes or logs for short ones, and piers into the lakes.</summary>
public static class TibetanBridges
{
    static readonly Color granite = Geo.Hex("#807a71"), graniteDark = Geo.Hex("#55504a"), graniteLight = Geo.Hex("#a59d90");
    static readonly Color timber = Geo.Hex("#69462d"), timberDark = Geo.Hex("#422a1b"), timberLight = Geo.Hex("#8c6747");
    static readonly Color crimson = TibetanHouses.TimberRed, iron = Geo.Hex("#24262c");

    /// <summary>The same kinds of plans as in the water town, each in its highland form.</summary>
    public static void BuildOne(HouseParts P, Bridges.Plan b, Noise.Rng r)
    {
        // The first flag that is set decides, and a plan with none of them gets logs.
        if (b.flat) MultiPierStoneBridge(P, b, r);
        else if (b.jetty) GlacierTimberPier(P, b, r);
        else if (b.covered) PrayerFlagSuspensionBridge(P, b, r);
        else CantileverLogBridge(P, b, r);
    }

    public static string KindName(Bridges.Plan b) => b.covered ? Called.FlagBridge : b.flat ? Called.PierBridge : b.jetty ? Called.LakePier : Called.LogBridge;

    /// <summary>Half the width that is built, whatever the path's is.</summary>
    public static float HalfWidth(Bridges.Plan b) => b.flat ? b.hw : MathF.Min(b.hw, b.jetty ? 0.3f : 0.36f);

    /// <summary>
    /// How far the building stands out beyond the ends of the span. 0.45 is the gate's middle at
    /// 0.16 plus half its plinth of 0.58; 0.7 is Abutment plus five steps of Tread, 0.34 + 0.36.
    /// </summary>
    public static float FootReach(Bridges.Plan b) => b.covered ? 0.45f : b.flat || b.jetty ? 0.12f : 0.7f;

    /// <summary>The planks of a hanging bridge, and those of a log bridge.</summary>
    static float Sagging(int S, float t) => 0.48f - 1.8f * Maths.Clamp(0.032f * S + 0.08f, 0.1f, 0.28f) * t * (1 - t);
    /// <summary>
    /// Rises with the span up to S = 4 and stays at 0.63 from there: S = 3 gives 0.605. This is the
    /// middle of the planks, not their top.
    /// </summary>
    static float Logs(int S) => MathF.Min(0.025f * S, 0.1f) + 0.53f;

    /// <summary>How far the stone below the ends of a log bridge reaches ashore; steps of this depth lead down from there to the lane.</summary>
    const float Abutment = 0.34f, Tread = 0.072f, FootStep = 0.37f;
    /// <summary>
    /// Five stones divide the way down into six equal drops, the last one from the lowest stone to
    /// FootStep; hence Steps + 1 in Walk and in the builder.
    /// </summary>
    const int Steps = 5;

    /// <summary>How high one walks on what is built, so far along the span.</summary>
    public static float Walk(Bridges.Plan b, float x)
    {
        // Distance past the nearer end, negative on the span itself: with S = 4, x = 4.2 gives 0.2
        // and x = 1 gives -1. The clamps below turn negative values into the level part of a ramp.
        var beyond = MathF.Max(-x, x - b.S);
        // Both fixed heights are the tops of what is built: 0.37 plus half of 0.075 for the stone
        // deck, 0.385 plus half of 0.022 for the pier's planks.
        if (b.flat) return 0.4075f;
        if (b.jetty) return 0.396f;
        // Ramps through the middles of the steps
        if (b.covered) return MathF.Min(Sagging(b.S, Maths.Clamp01(x / b.S)) + 0.013f, Maths.Lerp(0.493f, 0.405f, Maths.Clamp01((beyond + 0.04f) / 0.205f)));
        // Level up to 0.314 beyond the span, then falling evenly to FootStep at 0.746, which is
        // six treads of 0.072 farther. The 0.014 is half a plank's thickness.
        return Maths.Lerp(Logs(b.S) + 0.014f, FootStep, Maths.Clamp01((beyond - Abutment + 0.026f) / ((Steps + 1) * Tread)));
    }

    /// <summary>
    /// One slab for each unit of the span and a pier at each whole number from 0 to S, so the piers
    /// stand under the joints and there is one more of them than slabs.
    /// </summary>
    static void MultiPierStoneBridge(HouseParts P, Bridges.Plan b, Noise.Rng r)
    {
        float W = 2 * b.hw, side = W / 2 - 0.025f;

        // Deck between white parapets
        for (var n = 0; n < b.S; n++)
        {
            var x = n + 0.5f;
            P.stone.Box(b.F, x, 0.37f, 0, 0.99f, 0.075f, W + 0.03f, Geo.Vary(graniteLight, r.Next(), 0.06f));
            for (var s = -1; s <= 1; s += 2)
            {
                // The pattern always matches and only names the value. Where the edge lies farther
                // out than hw, a second slab fills the rest: hw = 0.4 and an edge at 0.6 give one
                // 0.2 wide around 0.5.
                if (b.Edge(x, s) is var edge && edge > b.hw) P.stone.Box(b.F, x, 0.37f, s * (edge + b.hw) / 2, 0.99f, 0.075f, edge - b.hw, graniteLight);
                // Where something joins on this side the parapet stays open; the widened deck
                // above is laid all the same.
                if (b.joined.ContainsKey((n, s))) continue;
                P.plaster.Box(b.F, x, 0.475f, s * side, 0.96f, 0.14f, 0.058f, TibetanHouses.WhiteWall);
                P.plaster.Box(b.F, x, 0.555f, s * side, 0.98f, 0.028f, 0.07f, TibetanHouses.Bianma);
            }
        }

        // Piers that part the water, every other one with a post for flags
        for (var n = 0; n <= b.S; n++)
        {
            var inWater = b.InWater(n);
            // Piers on land start at 0.11, those in water at -0.36. Both end at 0.335, 2.5 mm
            // inside the deck, whose underside is at 0.3325.
            float foot = inWater ? -0.36f : 0.11f, high = 0.335f - foot, middle = (foot + 0.335f) / 2;
            P.stone.Box(b.F, n, middle, 0, 0.18f, high, W + 0.14f, Geo.Vary(granite, r.Next(), 0.06f));
            if (!inWater) continue;
            // The same thickness turned by an eighth of a circle: its corners reach 0.127 from the
            // middle and so stand out of the pier's faces at 0.09.
            P.stone.Box(b.F * Geo.Mat(n, middle, 0, 0.18f, high, 0.18f, MathF.PI / 4), graniteDark);
            // Pier n stands between the bays n - 1 and n. If either is open on this side, the post
            // would lack a parapet to stand on.
            if (n % 2 == 0 || b.joined.ContainsKey((n - 1, 1)) || b.joined.ContainsKey((n, 1))) continue;
            P.plaster.Box(b.F, n, 0.585f, side, 0.085f, 0.07f, 0.085f, TibetanHouses.WhiteWall);
            Post(P.timber, b.F, n, 0.745f, side, 0.014f, 0.28f, crimson);
            P.roof.Box(b.F, n, 0.895f, side, 0.028f, 0.028f, 0.028f, TibetanHouses.GoldBright);
        }
    }

    static void GlacierTimberPier(HouseParts P, Bridges.Plan b, Noise.Rng r)
    {
        // Twice the limit of 0.3 in HalfWidth; the two have to agree.
        float S = b.S, e = MathF.Min(2 * b.hw, 0.6f);
        // Here x counts from the bank, and S is the free end over the water.
        var F = b.FromBank;

        // Planks on stringers and piles
        var planks = Math.Max(Maths.Round(S / 0.065f), 5);
        for (var i = 0; i < planks; i++)
            P.timber.Box(F, (i + 0.5f) * S / planks, 0.385f, 0, 0.88f * S / planks, 0.022f, e, Geo.Vary(i % 2 == 0 ? timber : timberLight, r.Next(), 0.1f));
        // At least two pairs, since the spacing divides by pairs - 1. With S = 2 there are three,
        // at 0.15, 1.025 and 1.9, so the last one stands 0.1 short of the end.
        var pairs = Math.Max(Maths.Round(S / 0.85f) + 1, 2);
        for (var s = -1; s <= 1; s += 2)
        {
            P.timber.Box(F, S / 2, 0.361f, s * 0.42f * e, S, 0.034f, 0.036f, timberDark);
            for (var j = 0; j < pairs; j++) Post(P.timber, F, 0.15f + (S - 0.25f) * j / (pairs - 1), -0.1775f, s * 0.44f * e, 0.038f, 1.195f, timberDark);
        }

        // The end, where rafts are tied up
        P.timber.Box(F, S, 0.385f, 0, 0.46f, 0.028f, e + 0.26f, timber);
        for (var s = -1; s <= 1; s += 2)
        {
            Post(P.timber, F, S + 0.16f, 0.45f, s * 0.42f * e, 0.036f, 0.11f, timberDark);
            Post(P.plaster, F, S + 0.16f, 0.437f, s * 0.42f * e, 0.044f, 0.022f, Geo.Hex("#bfb398"));
        }
        P.timber.Rod(F, new(S + 0.04f, 0.415f, -0.42f * e), new(S + 0.16f, 0.695f, -0.46f * e), 0.011f, timberLight);
        P.timber.Box(F, S + 0.03f, 0.43f, -0.41f * e, 0.055f, 0.014f, 0.1f, timberLight);
        Cairn(P, F, 0.12f, -0.5f * e - 0.09f, [(0.44f, new(0.15f, 0.08f, 0.14f)), (0.5f, new(0.1f, 0.055f, 0.1f)), (0.54f, new(0.055f, 0.04f, 0.055f))]);

        // Flags to one side and a lantern to the other
        Post(P.timber, F, S + 0.14f, 0.735f, 0.5f * e + 0.05f, 0.018f, 0.68f, crimson);
        P.roof.Box(F, S + 0.14f, 1.085f, 0.5f * e + 0.05f, 0.034f, 0.034f, 0.034f, TibetanHouses.GoldBright);
        // The line leads back towards the bank. On piers shorter than 1 its far end is held at
        // 0.1, so that it doesn't leave the pier.
        TibetanHouses.AddPrayerFlagLine(P.paint, F, new(S + 0.14f, 1.035f, 0.5f * e + 0.05f), new(MathF.Max(S - 0.9f, 0.1f), 0.635f, 0.5f * e), 0.08f, 0.84f);
        Post(P.timber, F, S + 0.14f, 0.545f, -0.5f * e - 0.03f, 0.018f, 0.3f, crimson);
        Lantern(P, F, new(S + 0.14f, 0.725f, -0.5f * e - 0.03f), new(0.064f, 0.078f, 0.064f), 0.42f);
        TibetanHouses.AddTibetanGildedRoof(P, F, new(S + 0.14f, 0.77f, -0.5f * e - 0.03f), 0.17f, 0.17f, 0.052f, squareSpire: true);
    }

    static void PrayerFlagSuspensionBridge(HouseParts P, Bridges.Plan b, Noise.Rng r)
    {
        // sag repeats the term inside Sagging, so cables and planks deepen together with the span;
        // change it in both.
        float S = b.S, d = MathF.Min(b.hw, 0.36f), sag = Maths.Clamp(0.032f * S + 0.08f, 0.1f, 0.28f);
        // The gates grow with the span up to about 5.3. For S = 4 tower is 1.22, lintel 1.253 and
        // hung, where the cables end, 1.277.
        float tower = MathF.Min(0.045f * S, 0.24f) + 1.04f, lintel = 0.74f * tower + 0.35f, hung = 0.76f * tower + 0.35f;
        Gate(P, b.F, -0.16f, -1, d, tower, lintel);
        Gate(P, b.F, S + 0.16f, 1, d, tower, lintel);

        // One step from the foot of each gate up to the planks
        foreach (var x in (ReadOnlySpan<float>)[-0.06f, S + 0.06f]) P.stone.Box(b.F * Geo.Mat(x, 0.425f, 0, 0.11f, 0.05f, 1.9f * d), graniteLight);

        // Planks, every fourth on a beam
        var planks = Math.Max(Maths.Round(S / 0.1f), 10);
        for (var i = 0; i < planks; i++)
        {
            var t = (i + 0.5f) / planks;
            P.timber.Box(b.F * Geo.Mat(t * S, Deck(t), 0, 0.86f * S / planks, 0.026f, 1.96f * d), Geo.Vary(i % 2 == 0 ? timber : timberLight, r.Next(), 0.08f));
            // The beams are wider than the planks, 2.24 to 1.96 times d, so their ends show on
            // both sides.
            if (i % 4 == 0) P.timber.Box(b.F * Geo.Mat(t * S, Deck(t) - 0.022f, 0, 0.048f, 0.026f, 2.24f * d), timberDark);
        }

        // On each side a cable with hangers, and ropes for feet and hands
        var parts = Math.Max(Maths.Round(5 * S), 12);
        for (var k = -1; k <= 1; k += 2)
        {
            var side = k * (d + 0.055f);
            for (var j = 0; j < parts; j++)
            {
                // Point j + 1 of one piece is point j of the next, so the straight rods meet and
                // together look like a curve.
                Vector3 up0 = Cable(j), up1 = Cable(j + 1), low0 = Foot(j), low1 = Foot(j + 1);
                P.paint.Rod(b.F, up0, up1, 0.015f, iron);
                P.paint.Rod(b.F, low0, low1, 0.012f, iron);
                P.paint.Rod(b.F, Vector3.Lerp(up0, low0, 0.48f), Vector3.Lerp(up1, low1, 0.48f), 0.0085f, iron);
                // A hanger drops straight down, as only Y is replaced. The ends get none: j = 0 is
                // left out and j = parts is never reached.
                if (j > 0) P.paint.Rod(b.F, up0, up0 with { Y = Deck((float)j / parts) - 0.01f }, 0.0075f, iron);
            }
            // The flags take the same height and dip as the cable and so hang along it.
            TibetanHouses.AddPrayerFlagLine(P.paint, b.F, new(0.02f, hung, side), new(S - 0.02f, hung, side), 0.4f * tower + sag, 1.05f);

            Vector3 Cable(int j)
            {
                // 4 * t * (1 - t) is 0 at the gates and 1 in the middle. For S = 4 the cable drops
                // by 0.488 + 0.208 = 0.696 to 0.581 there, some 0.2 above the planks.
                var t = (float)j / parts;
                return new Vector3(t * S, hung - 4 * (0.4f * tower + sag) * t * (1 - t), side);
            }

            Vector3 Foot(int j)
            {
                // The foot rope runs as far below the planks as the beams do, and a little inside
                // the cable.
                var t = (float)j / parts;
                return new Vector3(t * S, Deck(t) - 0.022f, 0.9f * side);
            }
        }

        // From gate to gate
        for (var k = -1; k <= 1; k += 2)
            TibetanHouses.AddPrayerFlagLine(P.paint, b.F, new(0.08f, lintel + 0.19f, 0.72f * d * k), new(S - 0.08f, lintel + 0.19f, 0.72f * d * k), 0.032f * S + 0.18f, 1.02f);

        // Takes t from 0 to 1, not a length. For S = 4 the middle lies at 0.48 - 1.8 * 0.208 *
        // 0.25 = 0.386.
        float Deck(float t) => Sagging(b.S, t);
    }

    /// <summary>Two white pylons with a gilt roof over the way, at one end of a hanging bridge.</summary>
    /// <param name="away">Which way along the span leads off the bridge.</param>
    static void Gate(HouseParts P, in Matrix4x4 F, float x, int away, float d, float tower, float lintel)
    {
        P.stone.Box(F, x, -0.2f, 0, 0.54f, 1.2f, 2 * d + 0.58f, graniteDark);
        // The top of this slab, 0.38 + 0.025 = 0.405, is the height at which the ramp in Walk
        // ends.
        P.stone.Box(F, x, 0.38f, 0, 0.58f, 0.05f, 2 * d + 0.62f, graniteLight);
        // The pylons end in the roof, or their corners would come out of it.
        var pylon = MathF.Min(tower - 0.22f, lintel + 0.25f - 0.57f);
        for (var k = -1; k <= 1; k += 2)
        {
            var z = k * (d + 0.13f);
            TibetanHouses.AddBatteredBox(P.stone, F, new(x, 0.46f, z), new(0.36f, 0.22f, 0.28f), 0.08f, granite);
            TibetanHouses.AddCornerQuoins(P.stone, F, x, z, 0.35f, 0.22f, 0.36f, 0.28f, 0.08f);
            TibetanHouses.AddBatteredBox(P.plaster, F, new(x, pylon / 2 + 0.57f, z), new(0.33f, pylon, 0.25f), 0.1f, TibetanHouses.WhiteWall);
            Post(P.timber, F, x, 0.44f * tower + 0.35f, k * (d + 0.02f), 0.028f, 0.78f * tower, crimson);
            // Minus away is the face towards the bridge, where the cables come in; plus away is
            // the one towards the bank, which gets the lit window and its ledge.
            Ring(F, Geo.Cyl10, x - 0.14f * away, 0.72f * tower + 0.35f, k * (d + 0.05f), 0.042f, 0.02f, iron);
            P.kit.glow.Box(F * Geo.Mat(x + 0.165f * away, 0.46f * tower + 0.35f, z, 0.016f, 0.068f, 0.056f), TibetanHouses.GlowWarm, -1);
            P.timber.Box(F, x + 0.16f * away, 0.51f * tower + 0.35f, z, 0.032f, 0.016f, 0.088f, crimson);
            P.plaster.Box(F, x - 0.16f * away, 0.66f * tower + 0.35f, k * (d + 0.055f), 0.014f, 0.11f, 0.018f, TibetanHouses.WhiteWall);
            Cairn(P, F, x + 0.34f * away, k * (d + 0.22f), [(0.4f, new(0.15f, 0.1f, 0.15f)), (0.465f, new(0.105f, 0.065f, 0.105f)), (0.515f, new(0.055f, 0.045f, 0.055f))]);
        }

        // Beams, frieze and roof
        P.timber.Box(F, x, lintel, 0, 0.26f, 0.072f, 2 * d + 0.32f, crimson);
        // From here up each layer begins a little inside the one below, so no gap shows. The last
        // one ends at lintel + 0.23, under the roof.
        P.timber.Box(F, x, lintel + 0.045f, 0, 0.3f, 0.024f, 2 * d + 0.38f, timberDark);
        P.plaster.Box(F, x, lintel + 0.105f, 0, 0.34f, 0.105f, 2 * d + 0.44f, TibetanHouses.WhiteWall);
        P.plaster.Box(F, x, lintel + 0.185f, 0, 0.36f, 0.09f, 2 * d + 0.48f, TibetanHouses.Bianma);
        for (var s = -1; s <= 1; s += 2) Ring(F, Geo.Cyl16, x + 0.19f * s, lintel + 0.185f, 0, 0.068f, 0.014f, TibetanHouses.GoldBright);
        // The quarter turn lays the roof's longer side across the way, over both pylons.
        TibetanHouses.AddTibetanGildedRoof(P, F * Geo.Frame(x, lintel + 0.235f, 0, MathF.PI / 2), Vector3.Zero, 2 * d + 0.86f, 0.72f, 0.25f, squareSpire: false);

        // A lantern over the way
        Post(P.roof, F, x, lintel - 0.045f, 0, 0.009f, 0.05f, iron);
        Post(P.roof, F, x, lintel - 0.07f, 0, 0.088f, 0.02f, TibetanHouses.BronzeDark);
        Lantern(P, F, new(x, lintel - 0.118f, 0), new(0.072f, 0.086f, 0.072f), 0.7f);
        Post(P.roof, F, x, lintel - 0.165f, 0, 0.076f, 0.016f, TibetanHouses.BronzeDark);

        // F is handed over again because a local function can't capture an in parameter. The
        // quarter turn makes the flat of the disc look along the span.
        void Ring(in Matrix4x4 F, Mesh m, float x, float y, float z, float radius, float thick, Color c) =>
            P.roof.Add(m, F * Geo.Mat(x, y, z, radius, thick, radius, 0, 0, MathF.PI / 2), c);
    }

    static void CantileverLogBridge(HouseParts P, Bridges.Plan b, Noise.Rng r)
    {
        // reach is how much farther each course goes than the one below; from S = 2.5 on it stays
        // at 0.2.
        float S = b.S, d = MathF.Min(b.hw, 0.36f), Y = Logs(b.S), reach = MathF.Min(0.08f * S, 0.2f);

        // From each bank logs lie upon logs, each course a little farther out
        for (var a = 1; a >= -1; a -= 2)
        {
            // Multiplying by a mirrors the offsets, so one set of numbers serves both banks: plus
            // a is always out over the water, minus a ashore.
            var x = a > 0 ? 0.04f : S - 0.04f;
            // Reaches from -0.775 up to Y - 0.025, just under the planks. Its landward end lies
            // 0.14 + 0.24 - 0.04 = 0.34 ashore, which is Abutment, where the steps begin.
            P.stone.Box(b.F * Geo.Mat(x - 0.14f * a, (Y - 0.8f) / 2, 0, 0.48f, Y + 0.75f, 2 * d + 0.22f), granite);
            for (var q = 0; q < 5; q++)
            {
                // Side logs, a cross log and the logs that reach out make up one course. With S =
                // 3 the topmost of them end 1.02 out from either bank, and the deck's own logs
                // span the rest.
                var y = 0.32f + 0.048f * q;
                for (var k = -1; k <= 1; k += 2)
                    P.timber.Rod(b.F, new(x - 0.4f * a, y, k * (d + 0.13f)), new(x + 0.18f * a, y, k * (d + 0.13f)), 0.024f, q % 2 == 0 ? timberDark : timber);
                P.timber.Rod(b.F, new(x - 0.14f * a, y + 0.022f, -d - 0.2f), new(x - 0.14f * a, y + 0.022f, d + 0.2f), 0.022f, timber);
                for (var l = -1; l <= 1; l++)
                    P.timber.Rod(b.F, new(x - 0.22f * a, y + 0.024f, 0.64f * d * l), new(x + (0.18f + reach * q) * a, y + 0.024f, 0.64f * d * l), 0.026f, timberDark);
            }
        }

        // Deck, and steps up to it
        for (var l = -1; l <= 1; l++) P.timber.Rod(b.F, new(-0.22f, Y - 0.038f, 0.68f * d * l), new(S + 0.22f, Y - 0.038f, 0.68f * d * l), 0.03f, timberDark);
        // The deck lies 0.22 on each bank, which is why the planks below start at -0.22.
        var length = S + 0.44f;
        var planks = Math.Max(Maths.Round(length / 0.095f), 8);
        for (var i = 0; i < planks; i++)
            P.timber.Box(b.F * Geo.Mat(length * (i + 0.5f) / planks - 0.22f, Y, 0, 0.88f * length / planks, 0.028f, 2 * d + 0.08f), Geo.Vary(i % 2 == 0 ? timber : timberLight, r.Next(), 0.08f));
        for (var s = -1; s <= 1; s += 2)
        {
            var bank = s < 0 ? 0 : S;
            P.stone.Box(b.F, bank + 0.28f * s, Y - 0.01f, 0, 0.12f, 0.048f, 2 * d + 0.08f, graniteLight);
            for (var f = 0; f < Steps; f++)
            {
                // For S = 4 the deck's top is 0.644 and the five stones end at 0.598 down to
                // 0.416. The next line builds each of them up from 0.2.
                var top = Maths.Lerp(Y + 0.014f, FootStep, (f + 1f) / (Steps + 1));
                P.stone.Box(b.F, bank + (Abutment + Tread * (f + 0.5f)) * s, (top + 0.2f) / 2, 0, Tread, top - 0.2f, 2 * d, Geo.Mix(graniteLight, granite, f % 2 * 0.4f));
            }
        }

        // Railings under flags
        var posts = Math.Max(Maths.Round(S / 0.62f) + 1, 3);
        for (var k = -1; k <= 1; k += 2)
        {
            var z = k * (d + 0.02f);
            TibetanHouses.AddBalustrade(P.timber, b.F, new(-0.12f, Y + 0.012f, z), new(S + 0.12f, Y + 0.012f, z), 0.2f, timberDark, crimson);
            for (var p = 0; p < posts; p++)
            {
                // The end posts are higher because the flags are strung between them at Y + 0.35,
                // a centimetre below their tops.
                var end = p == 0 || p == posts - 1;
                float x = (S + 0.24f) * p / (posts - 1) - 0.12f, high = end ? 0.36f : 0.24f;
                P.timber.Box(b.F * Geo.Mat(x, Y + high / 2, z, 0.042f, high, 0.042f), crimson);
                P.roof.Box(b.F * Geo.Mat(x, Y + high + 0.014f, z, 0.054f, 0.022f, 0.054f), TibetanHouses.GoldBright);
                if (end) Post(P.roof, b.F, x, Y + high + 0.044f, z, 0.02f, 0.045f, TibetanHouses.GoldBright);
            }
            TibetanHouses.AddPrayerFlagLine(P.paint, b.F, new(-0.1f, Y + 0.35f, z), new(S + 0.1f, Y + 0.35f, z), 0.09f, 0.82f);
        }
    }

    /// <summary>
    /// Here y is the middle of the post, not its foot: a height of 0.28 at 0.745 stands from 0.605
    /// to 0.885.
    /// </summary>
    static void Post(GeoBuilder g, in Matrix4x4 F, float x, float y, float z, float radius, float height, Color c) =>
        g.Add(Geo.Cyl10, F * Geo.Mat(x, y, z, radius, height, radius), c);

    /// <summary>A lit box that lights the ground around it.</summary>
    static void Lantern(HouseParts P, in Matrix4x4 F, Vector3 at, Vector3 size, float reach)
    {
        P.kit.glow.Box(F * Geo.Mat(at.X, at.Y, at.Z, size.X, size.Y, size.Z), TibetanHouses.GlowWarm, -1);
        // The lamp is stored at its place in the world, with its reach as the fourth number. Each
        // lamp adds one entry to lampCells as well, so both lists grow together.
        P.kit.lamps.Add(new Vector4(F.Point(at), reach));
        P.kit.lampCells.Add(-1);
    }

    /// <summary>Three stones that somebody has piled up, the last one white.</summary>
    static void Cairn(HouseParts P, in Matrix4x4 F, float x, float z, ReadOnlySpan<(float Y, Vector3 Size)> stones)
    {
        for (var i = 0; i < stones.Length; i++)
        {
            // Each Y is the middle of a stone, and the caller lists them from the bottom up with a
            // slight overlap: on the pier 0.40 to 0.48, then 0.4725 to 0.5275, then 0.52 to 0.56.
            var (y, size) = stones[i];
            (i < 2 ? P.stone : P.plaster).Box(F * Geo.Mat(x, y, z, size.X, size.Y, size.Z), i == 0 ? granite : i == 1 ? graniteLight : TibetanHouses.WhiteWall);
        }
    }
}
