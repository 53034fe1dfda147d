/*
 * Draws one plant per call out of random numbers: where a method takes two builders, wood is added
 * to W and leaves and blossoms to L. The stream r is passed by reference all the way down, so an
 * added, dropped or swapped draw changes the rest of the plant and whatever is drawn after it.
 * Trunks and branches are chained by starting one Limb at the point another returned. RoundTree
 * takes its size directly; YardTree, LabBamboo and LabPlum note both builder counts, draw at unit
 * size, and have Grown scale what was added since.
 */
namespace Reedhaven;

// The species of the water town, each at unit size with its root at p.
public static partial class Trees
{
    public static readonly Color
        Bark       = Geo.Hex("#6b5040"),
        RedBark    = Geo.Hex("#6f4636"),
        Bamboo     = Geo.Hex("#82ab58"),
        PineBark   = Geo.Hex("#5b4a40"),
        PlumBark   = Geo.Hex("#3a2f2b"),
        RiceStalk  = Geo.Hex("#b89c46");

    /// <summary>
    /// Pick reads entries 0 to 2 alone, so a palette needs at least three colours and a fourth
    /// would not be chosen. Order matters too: LabPlum takes entry 2 of PlumBlossom for its red.
    /// </summary>
    public static readonly Color[]
        BambooLeaf   = P("#5f9446", "#6fa250", "#4f8040"),
        Redwood      = P("#24503a", "#6a9a70", "#2f6448"),
        Fruit        = P("#f08a3c", "#e5483a", "#f2c84a"),
        Pine         = P("#26402f", "#5d8a5c", "#3b6146"),
        PlumLeaf     = P("#4a6a3a", "#8aa860", "#6a8a48"),
        Ginkgo       = P("#c88f1e", "#f5d44c", "#e6b82e"),
        CrimsonMaple = P("#8f241c", "#e45434", "#c83824"),
        RiceGold     = P("#c89a2a", "#f2cf52", "#dfb438"),
        RiceBlade    = P("#7a983c", "#b4ba48", "#96ab40"),
        PlumBlossom  = P("#f0a7bb", "#f6eef0", "#c84552");

    /// <summary>
    /// The remainder folds a draw of exactly 1, which would give index 3, back to 0; a draw of 0.5
    /// gives 1.
    /// </summary>
    static Color Pick(Color[] pal, ref Noise.Rng r) => pal[(int)(r.Next() * 3) % 3];

    /// <summary>One colour of a palette, a little lighter or darker.</summary>
    static Color Pick(Color[] pal, ref Noise.Rng r, float amount)
    {
        // Two draws, in this order: the first chooses the entry, the second how it is varied.
        var c = Pick(pal, ref r);
        return Geo.Vary(c, r.Next(), amount);
    }

    /// <summary>A broadleaf tree with a rounded crown; the palette makes the species.</summary>
    public static void RoundTree(GeoBuilder W, GeoBuilder L, in Habit habit, Vector3 p, ref Noise.Rng r, Color[] pal, float size, int cards, Color? fruit = null)
    {
        var k = Geo.Vary(Bark, r.Next(), 0.1f);
        var t1 = r.Next();
        var t2 = r.Next();
        var t3 = r.Next();
        var t4 = r.Next();
        // Age changes the thickness of flare, trunk and fork; the trunk length and crown radii
        // below do not use it. The base factor 0.055 becomes about 0.08 for the first name and
        // 0.0385 for the second.
        var age = habit.Form.name switch { "古树" => 1.45f, "幼树" => 0.7f, _ => 1 };
        RootFlare(W, p, 0.055f * size * age, k);
        // Half of pi is straight up, so this is at most 0.075 radians off it. In the call below,
        // t3 decides whether the form's lean is taken away or added, and t4 gives the direction.
        var upright = MathF.PI / 2 - 0.15f * (t2 - 0.5f);
        var top = Limb(W, p, (0.72f + 0.14f * t1) * size, 0.055f * size * age, 0.035f * size * age, 2 * MathF.PI * t4,
            t3 < 0.5f ? upright - habit.Form.lean : upright + habit.Form.lean, ref r, k, 1, 0);
        Fork(W, top, 0.2f * size, 0.034f * size * age, ref r, k);
        var rx = (0.4f + 0.08f * r.Next()) * size;
        var ry = rx * (1.1f + 0.25f * r.Next());
        // The centre lies 0.55 of ry above the trunk's end rather than a full ry, so the fork
        // reaches into the leaves instead of stopping under them.
        Crown(L, habit, top + new Vector3(0, 0.55f * ry, 0), rx, ry, Maths.Round(cards * 2.6f), pal, ref r, p.Y, fruit);
    }

    public static void MagnoliaTree(GeoBuilder W, GeoBuilder L, in Habit habit, Vector3 p, ref Noise.Rng r)
    {
        // A draw of 0.5 means no lean; the extremes give 0.1 to either side, along the direction
        // of the next draw.
        var lean = (r.Next() - 0.5f) * 0.2f;
        var dir = 2 * MathF.PI * r.Next();
        var top = Trunk(W, p, 0.7f, 0.05f, ref r, lean, dir, 1);
        Fork(W, top, 0.18f, 0.033f, ref r, Bark);
        Crown(L, habit, top + new Vector3(0, 0.22f, 0), 0.3f, 0.5f, 110, Magnolia, ref r, p.Y);
    }

    public static void WillowTree(GeoBuilder W, GeoBuilder L, in Habit habit, Vector3 p, ref Noise.Rng r, bool quay = false)
    {
        var u1 = r.Next();
        var u2 = r.Next();
        var u3 = r.Next();
        var a = 2 * MathF.PI * u2;
        var top = Trunk(W, p, 0.75f + 0.15f * u3, 0.07f, ref r, (u1 - 0.5f) * 0.35f, a, 1.2f, quay);
        Fork(W, top, 0.2f, 0.045f, ref r, Bark);
        Crown(L, habit, top + new Vector3(0, 0.08f, 0), 0.4f, 0.22f, 70, Willow, ref r, p.Y);

        // Hanging strands; the stride keeps neighbours apart.
        var n = (int)(16 * r.Next()) + 40;
        for (var k = 0; k < n; k++)
        {
            var s1 = r.Next();
            var s2 = r.Next();
            var s3 = r.Next();
            // 59 is prime and n stays below it (40 to 55), so 59 * k % n reaches each slot of the
            // circle once while successive strands land far apart: with n = 40 the slots run 0,
            // 19, 38, 17. s1 moves a strand within its slot. If n were 59, all strands would fall
            // into slot 0.
            var around = a + (s1 + 59 * k % n) / n * 2 * MathF.PI;
            var colour = Pick(Willow, ref r, 0.12f);
            var s4 = r.Next();
            var length = 0.35f + 0.5f * s3;
            var (sin, cos) = MathF.SinCos(around);
            var away = 0.15f + 0.3f * s2;
            // Half the length is taken off so that short and long strands start at one height,
            // 0.05 above the trunk's end: a strand of 0.5 has its middle 0.2 below that end.
            var at = new Vector3(top.X + away * cos, top.Y + 0.05f - length / 2, top.Z + away * sin);
            L.Card(at, 0.1f, length, around + MathF.PI / 2 + (s4 - 0.5f) * 0.6f, 0, Maths.Normalise(new Vector3(cos, 0.4f, sin)), colour, Sway(at.Y, p.Y, 0.16f));
        }
    }

    /// <summary>A tall, narrow spire that never leans.</summary>
    public static void RedwoodTree(GeoBuilder W, GeoBuilder L, in Habit habit, Vector3 p, ref Noise.Rng r)
    {
        var u1 = r.Next();
        var u2 = r.Next();
        // A changed copy, since habit comes in read-only; the other values of the shape still
        // reach the crown.
        var straight = habit with { Shape = habit.Shape with { offset = 0 } };
        var k = Geo.Vary(RedBark, r.Next(), 0.12f);
        RootFlare(W, p, 0.03f, k);
        var u3 = r.Next();
        float height = 2.2f + u1, clear = 0.2f + 0.05f * height, ry = (height - clear) * 0.52f;
        // The trunk ends a little above the crown's middle, by 0.15 of ry times the two height
        // factors, but at most at 0.96 of the height. With u1 = 0.5 and both factors 1, height is
        // 2.7, clear 0.335 and ry about 1.23, so the length is about 1.75 and the cap of 2.59 does
        // not apply.
        var length = MathF.Min(0.96f * height, clear + ry + 0.15f * ry * habit.Shape.height * habit.Form.tall);
        var top = Limb(W, p, length, 0.032f, 0.02f, 2 * MathF.PI * u3, MathF.PI / 2, ref r, k, 0.55f, 0);
        // Halfway between foot and trunk end in x and z, so the crown stays over the trunk as a
        // whole where it has wandered sideways.
        Crown(L, straight, new Vector3((p.X + top.X) / 2, p.Y + clear + ry, (p.Z + top.Z) / 2), 0.36f + 0.1f * u2, ry, 150, Redwood, ref r, p.Y);
    }

    /// <summary>A crooked pine with its needles in flat pads.</summary>
    public static void PineTree(GeoBuilder W, GeoBuilder L, Vector3 p, ref Noise.Rng r)
    {
        var k = Geo.Vary(PineBark, r.Next(), 0.1f);
        var az = 2 * MathF.PI * r.Next();
        var lean = 0.25f + 0.3f * r.Next();
        var height = 0.55f + 0.2f * r.Next();
        RootFlare(W, p, 0.05f, k);
        var middle = Limb(W, p, 0.55f * height, 0.05f, 0.04f, az, MathF.PI / 2 - lean, ref r, k, 1.7f, 0);
        // 126 to 234 degrees away from the first direction, so the upper piece bends back over the
        // lower one and makes the crook.
        var back = az + (0.7f + 0.6f * r.Next()) * MathF.PI;
        var top = Limb(W, middle, 0.5f * height, 0.04f, 0.022f, back, MathF.PI / 2 - 0.8f * lean, ref r, k, 1.7f, 0);

        var count = (int)(3 * r.Next()) + 3;
        for (var i = 0; i < count; i++)
        {
            // Branches are spaced evenly along the upper trunk piece, and f also shortens them and
            // shrinks their pads: of three, the first has f = 1/6 and a base length of 0.35, the
            // last f = 5/6 and 0.23.
            var f = (i + 0.5f) / count;
            var l = r.Next();
            var m = r.Next();
            var o = r.Next();
            var t = r.Next();
            // Odd and even branches go to opposite sides, 0.6 to 1.8 radians from the direction
            // that faces away from the first lean.
            var side = (i % 2 == 1 ? 1 : -1) * (0.6f + 1.2f * l);
            var tip = Limb(W, Vector3.Lerp(middle, top, f) - new Vector3(0, 0.02f, 0), (0.38f - 0.18f * f) * (0.8f + 0.4f * o), 0.024f - 0.008f * f, 0.01f,
                az + MathF.PI + side + (m - 0.5f) * 0.5f, 0.08f + 0.3f * t, ref r, k, 1.4f, 0.25f);
            Pad(L, tip + new Vector3(0, 0.02f, 0), 0.13f + 0.08f * (1 - f), ref r, p.Y);
        }
        var crest = 0.15f + 0.05f * r.Next();
        Pad(L, top + new Vector3(0, 0.03f, 0), crest, ref r, p.Y);
    }

    /// <summary>A plum in blossom.</summary>
    public static void PlumTree(GeoBuilder W, GeoBuilder L, Vector3 p, ref Noise.Rng r) => PlumTree(W, L, p, ref r, null);

    static void PlumTree(GeoBuilder W, GeoBuilder L, Vector3 p, ref Noise.Rng r, Color? blossom)
    {
        var k = Geo.Vary(PlumBark, r.Next(), 0.08f);
        var az = 2 * MathF.PI * r.Next();
        var q = r.Next();
        RootFlare(W, p, 0.06f, k);
        var e = r.Next();
        var trunk = Limb(W, p, 0.28f + 0.14f * q, 0.052f, 0.04f, az, 1.2707963f - 0.25f * e, ref r, k, 1.3f, 0);
        // Drawn even when a blossom colour is given, so that the draws after it are the same with
        // or without one.
        var c = Pick(PlumBlossom, ref r);
        c = blossom ?? c;

        var n = (int)(2 * r.Next()) + 3;
        for (var i = 0; i < n; i++)
        {
            // Two pieces of a scaffold limb
            var a1 = r.Next();
            var l = r.Next();
            var m = r.Next();
            // The limbs share the circle equally, and a shift of at most 0.45 radians either way
            // is too small for neighbours to swap places: four limbs stand 1.57 apart.
            var around = az + 2 * MathF.PI * i / n + (a1 - 0.5f) * 0.9f;
            var knee = Limb(W, trunk, 0.18f + 0.12f * l, 0.03f, 0.02f, around, 0.5f + 0.6f * m, ref r, k, 1.4f, 0);
            var u = r.Next();
            var v = r.Next();
            var w = r.Next();
            var tip = Limb(W, knee, 0.16f + 0.14f * u, 0.02f, 0.008f, around + (v - 0.5f) * 1.6f, 0.3f + 0.9f * w, ref r, k, 1.4f, 0);
            Blossom(L, knee, tip, c, ref r, p.Y);

            // A few leaves along it
            for (var leaf = 0; leaf < 4; leaf++)
            {
                var s = Maths.Clamp01(r.Next());
                var jx = r.Next();
                var jz = r.Next();
                var roll = 6.28f * r.Next();
                var colour = Pick(PlumLeaf, ref r, 0.1f);
                var at = knee + (tip - knee) * s + new Vector3((jx - 0.5f) * 0.04f, 0.012f, (jz - 0.5f) * 0.04f);
                L.Billboard(at, 0.035f, 0.025f, roll, Vector3.UnitY, colour, Sway(at.Y, p.Y, 0.04f), 0);
            }

            // Twigs
            var count = (int)(3 * r.Next()) + 2;
            for (var j = 0; j < count; j++)
            {
                // One twig starts in each equal stretch from knee to tip: of three twigs, the
                // second starts between 1/3 and 2/3.
                var s = Maths.Clamp01((r.Next() + j) / count);
                var d = r.Next();
                var e2 = r.Next();
                var f2 = r.Next();
                var start = knee + (tip - knee) * s;
                // Twigs fan over 2.4 radians, one slot each. A step of 5 shares no factor with 2,
                // 3 or 4, so no slot repeats, and i shifts the start from limb to limb: for count
                // 3 and i = 1 the slots are 1, 0, 2.
                var twig = Limb(W, start, 0.1f + 0.12f * d, 0.008f, 0.004f,
                    around + ((e2 + (i + 5 * j) % count) / count - 0.5f) * 2.4f, 0.4f + 0.9f * f2, ref r, k, 0.4f, 0);
                Blossom(L, start, twig, c, ref r, p.Y);
            }
        }
    }

    public static void BambooClump(GeoBuilder W, GeoBuilder L, Vector3 p, ref Noise.Rng r)
    {
        var culms = (int)(5 * r.Next()) + 6;
        for (var i = 0; i < culms; i++)
        {
            var a = 2 * MathF.PI * r.Next();
            var away = 0.28f * r.Next();
            var h = 1.1f + 0.8f * r.Next();
            var t = r.Next();
            var colour = Geo.Vary(Bamboo, r.Next(), 0.12f);
            var foot = new Vector3(p.X + away * MathF.Cos(a), p.Y, p.Z + away * MathF.Sin(a));
            // The culm leans the way its foot lies from the middle, so the clump opens outwards.
            // Subtracting an absolute value keeps the angle 0.06 to 0.135 radians short of
            // upright, so it does not tip inwards.
            var tip = Limb(W, foot, h, 0.019f, 0.004f, a, 1.5107964f - MathF.Abs((t - 0.5f) * 0.15f), ref r, colour, 0.35f, 0);
            for (var leaf = 0; leaf < 14; leaf++)
            {
                // w places the spray 0.45 to 1.05 of the way from foot to tip: the lower culm
                // stays bare and some sprays stand just past the tip.
                var w = r.Next();
                var turn = 2 * MathF.PI * r.Next();
                var d = r.Next();
                var q = r.Next();
                var green = Pick(BambooLeaf, ref r, 0.15f);
                var (sin, cos) = MathF.SinCos(turn);
                var out2 = 0.05f + 0.14f * d;
                // Along the culm, wherever it leans
                var at = Vector3.Lerp(foot, tip, 0.45f + 0.6f * w) + new Vector3(cos * out2, 0, sin * out2);
                L.Card(at, 0.05f, 0.2f, turn, 0.9f + 0.5f * q, Maths.Normalise(new Vector3(cos, 0.6f, sin)), green, Sway(at.Y, p.Y, 0.06f));
            }
        }
    }

    /// <summary>Ripe rice: blades below, ears above.</summary>
    public static void RicePatch(GeoBuilder W, GeoBuilder L, Vector3 p, ref Noise.Rng r)
    {
        // 11 to 14 stalks, their feet anywhere in a square 0.86 wide about p.
        var stalks = (int)(4 * r.Next()) + 11;
        for (var i = 0; i < stalks; i++)
        {
            var x = r.Next();
            var z = r.Next();
            var hh = r.Next();
            var az = 2 * MathF.PI * r.Next();
            var colour = Geo.Vary(RiceStalk, r.Next(), 0.12f);
            var foot = new Vector3(p.X + (x - 0.5f) * 0.86f, p.Y, p.Z + (z - 0.5f) * 0.86f);
            var h = 0.42f + 0.18f * hh;
            Limb(W, foot, h, 0.013f, 0.007f, az, 1.2707963f, ref r, colour, 0.26f, 0);
            for (var j = 0; j < 6; j++)
            {
                var m = r.Next();
                var t = r.Next();
                var u = r.Next();
                // The six cards fan about the stalk's direction, from 1.3 radians on one side to
                // 1.3 on the other, each up to 0.15 off its place. As the first two are the
                // blades, they share one side of the fan.
                var turn = az + (j - 2.5f) * 0.52f + (m - 0.5f) * 0.3f;
                var blade = j < 2;
                var tint = Pick(blade ? RiceBlade : RiceGold, ref r, 0.1f);
                var (sin, cos) = MathF.SinCos(turn);
                var away = 0.04f + 0.1f * u;
                var at = new Vector3(foot.X + cos * away, p.Y + h * (0.48f + 0.52f * t), foot.Z + sin * away);
                L.Card(at, blade ? 0.06f : 0.11f, blade ? 0.26f : 0.22f, turn, blade ? 0.72f : 1.15f,
                    Maths.Normalise(new Vector3(cos, 0.78f, sin)), tint, Sway(at.Y, p.Y, 0.09f));
            }
        }
    }

    /// <summary>The tree of a courtyard: a pine or a plum.</summary>
    public static void YardTree(GeoBuilder W, GeoBuilder L, Vector3 p, bool pine, float size, ref Noise.Rng r, List<(Vector3 at, float radius, Color colour)> crowns)
    {
        // The marks must be read before anything is drawn, or Grown would miss part of the tree.
        // What the builders already held lies before the marks and keeps its size.
        int wood = W.Count, leaves = L.Count;
        // The result is not used, but the call gets the stream by reference, so leaving it out
        // could shift the tree's draws.
        PickForm(ref r, false);
        if (pine) PineTree(W, L, p, ref r);
        else PlumTree(W, L, p, ref r);
        Grown(W, L, wood, leaves, p, size, crowns);
    }

    public static void LabBamboo(GeoBuilder W, GeoBuilder L, Vector3 p, float scale, ref Noise.Rng r)
    {
        // The leaf mark serves twice: for the scaling, and for the loop at the end, which writes
        // through a reference into L.aux from there on, multiplying X and overwriting Y.
        int wood = W.Count, leaves = L.Count;
        BambooClump(W, L, p, ref r);
        Grown(W, L, wood, leaves, p, scale, null);
        // Sprays are spread by the shader, which has to know how large they are.
        foreach (ref var aux in L.aux.From(leaves)) aux = new Vector2(scale * aux.X, scale);
    }

    /// <summary>A small plum with red blossoms, about as high as its size.</summary>
    public static void LabPlum(GeoBuilder W, GeoBuilder L, Vector3 p, float size, ref Noise.Rng r)
    {
        int wood = W.Count, leaves = L.Count;
        // Arguments are worked out before the call, so the draw for the colour comes ahead of the
        // first one in PlumTree.
        PlumTree(W, L, p, ref r, Geo.Vary(PlumBlossom[2], r.Next(), 0.15f));
        Grown(W, L, wood, leaves, p, 1.25f * size, null);
    }

    public static void LabShrub(GeoBuilder L, Vector3 p, float size, ref Noise.Rng r)
    {
        var pal = r.Next() < 0.5f ? Osmanthus : Camphor;
        // Centre height and vertical radius are both half the size, so before the habit shapes it
        // the crown reaches from the ground up to size.
        Crown(L, common, p + new Vector3(0, 0.5f * size, 0), 0.62f * size, 0.5f * size, 14, pal, ref r, p.Y);
    }

    /// <summary>Brings a plant that was drawn since the marks to its size.</summary>
    static void Grown(GeoBuilder W, GeoBuilder L, int wood, int leaves, Vector3 root, float scale, List<(Vector3 at, float radius, Color colour)>? crowns)
    {
        // Scaling about the root keeps the foot where it was planted while the rest grows away
        // from it.
        W.ScaleFrom(wood, root, scale);
        L.ScaleFrom(leaves, root, scale);
        // This follows the scaling so that Record gets the leaves at their final size and place.
        // Callers that keep no crowns pass null.
        if (crowns is not null) Record(L, leaves, crowns);
    }
}
