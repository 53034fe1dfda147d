/*
 * Builds spruces, junipers, birches, flower patches and flagged cairns for the highland out of
 * limbs, twigs, leaf cards and simple solids. Solid parts go to W and leaf cards to L. Everything
 * draws from the caller's random stream by ref, so the number and order of draws in one plant
 * decide how all that follows will look. The trees grow from the trunk outwards: Limb returns the
 * end of a limb, from which twigs and calls to Crown continue. PrayerFlagPass also reads the world
 * and the terrain, and hangs a string only where Clear accepts the curve that Hung describes.
 */
namespace Reedhaven;

// What grows in the highland, and the cairns with flags on its passes.
public static partial class Trees
{
    /// <summary>
    /// Crown reads three colours from a palette: shaded, lit and accent, in this order. Each set
    /// passed to it needs all three.
    /// </summary>
    static readonly Color[] SnowSpruce = Geo.Hexes("#1a352c", "#34594a", "#254539"), JuniperPad = Geo.Hexes("#213c2d", "#456348", "#304f3a"), SnowFrost = Geo.Hexes("#cad7e4", "#ecf2f8", "#dce6f0");
    static readonly Color[] HighlandGold = Geo.Hexes("#b27f24", "#dfb444", "#c99830"), HighlandCrimson = Geo.Hexes("#852b20", "#c24e30", "#a63a28");
    /// <summary>
    /// These are picked singly and not blended. The patch draws its bloom with a fixed count of
    /// five, so a change in the number of colours must be made there too.
    /// </summary>
    static readonly Color[] GesangStem = Geo.Hexes("#46663a", "#6e8a4e", "#587644"), GesangColors = Geo.Hexes("#cf6c8a", "#9878b8", "#ece7de", "#d8ae42", "#dc8ea6");
    static readonly Color BirchBark = Geo.Hex("#d4cfc4"), RedBirchBark = Geo.Hex("#9c6348"), BirchKnot = Geo.Hex("#3a332d"), JuniperBark = Geo.Hex("#5c4433");
    static readonly Color SlateStone = Geo.Hex("#646a72"), Quartz = Geo.Hex("#d8d5cc"), FlagPoleRed = Geo.Hex("#782a22"), FlagRope = Geo.Hex("#d4cec0");

    /// <summary>A straight spruce in tiers of boughs; now and then a juniper stands in its place.</summary>
    /// <param name="snowDust">How much snow lies on it, 0 to 1.</param>
    public static void SnowSpruceTree(GeoBuilder W, GeoBuilder L, in Habit habit, Vector3 p, ref Noise.Rng r, float snowDust)
    {
        if (r.Next() < 0.22f)
        {
            SacredJuniperTree(W, L, habit, p, ref r, snowDust, withFlags: false);
            return;
        }
        var H = 1.16f + 0.44f * r.Next();
        var w = 0.036f + 0.011f * r.Next();
        RootFlare(W, p, 1.18f * w, PineBark);
        var az = MathF.Tau * r.Next();
        // T is the tip of the trunk, which the tiers climb towards. The last angle is 0.025 short
        // of a quarter turn, so the spruce stands almost upright.
        var T = Limb(W, p, H, w, 0.09f * w, az, 1.5457964f, ref r, PineBark, 0.08f, 0.12f);

        // Tiers, wide at the foot and drooping, narrow at the top and rising
        var n = (int)(3 * r.Next()) + 11;
        // There are 11 to 13 tiers, so n - 1 is never zero and t runs from 0 at the foot to 1 at
        // the top.
        var phase = MathF.Tau * r.Next();
        for (var i = 0; i < n; i++)
        {
            var t = i / (n - 1f);
            // Before the random factor the reach shrinks from 0.4 at the foot to 0.065 at the top,
            // and is already about 0.2 halfway up.
            var reach = (0.4f - 0.335f * Maths.Clamp01(MathF.Pow(t, 0.78f))) * (0.9f + 0.18f * r.Next());
            var C = Vector3.Lerp(p + new Vector3(0, 0.12f * H, 0), T + new Vector3(0, 0.02f, 0), t);
            Crown(L, habit, C, 0.68f * reach, MathF.Max(0.44f * reach, 0.055f), Maths.Round(14 - 7 * t), SnowSpruce, ref r, p.Y);
            // dy is the rise of a bough's end: -0.24 of its reach at the foot, passing zero near t
            // = 0.86, and 0.04 of it at the top.
            float a = 0.125f - 0.077f * t, dy = reach * (0.28f * t - 0.24f);
            var boughs = t > 0.82f ? 5 : i % 2 == 1 ? 7 : 6;
            for (var j = 0; j < boughs; j++)
            {
                // The step of 0.88 turns each tier against the one below, so that boughs do not
                // stand in columns. Each strays by up to 0.15 of the gap to its neighbour.
                var angle = phase + 0.88f * i + MathF.Tau / boughs * ((r.Next() - 0.5f) * 0.3f + j);
                // This draw is taken only above a snow of 0.08, but then on the low tiers too,
                // where no frost is added. The amount of snow therefore changes the stream for all
                // that follows.
                var frost = snowDust > 0.08f && r.Next() < 0.34f + 0.28f * snowDust;
                var way = reach * Geo.Around(angle) + new Vector3(0, dy, 0);
                // The lowest tiers show their wood. Needles fill them, and those near the trunk show only above.
                if (i < 3) SnowlandRelief.Twig(W, C + 0.12f * way, C + 0.8f * way, 0.064f * a, 0.03f * a, PineBark, 3);
                // The skip takes 1 + 9 * 5 = 46 draws, just as the crown of five cards in the
                // other branch would. Both counts must change together, or the rest of the tree
                // changes.
                if (t < 0.85f) SkipCrown(5, ref r);
                else Crown(L, habit, C + 0.5f * way, 0.96f * a, 0.54f * a, 5, SnowSpruce, ref r, p.Y);
                Crown(L, habit, C + 0.82f * way, 0.84f * a, 0.44f * a, 5, SnowSpruce, ref r, p.Y);
                if (frost && t > 0.28f) Crown(L, habit, C + 0.66f * way + new Vector3(0, 0.24f * a, 0), 0.56f * a, 0.22f * a, 3, SnowFrost, ref r, p.Y);
            }
        }
        Crown(L, habit, T + new Vector3(0, 0.03f, 0), 0.095f, 0.14f, 10, SnowSpruce, ref r, p.Y);
        // Snow changes only the palette here; the seven cards take the same draws either way.
        Crown(L, habit, T + new Vector3(0, 0.11f, 0), 0.056f, 0.1f, 7, snowDust > 0.25f ? SnowFrost : SnowSpruce, ref r, p.Y);

        // A shrub and a slate at its foot
        if (r.Next() >= 0.55f) return;
        var foot = 0.2f * Geo.Around(MathF.Tau * r.Next());
        Crown(L, habit, p + foot + new Vector3(0, 0.04f, 0), 0.11f, 0.06f, 7, JuniperPad, ref r, p.Y);
        // The slate lies across the trunk from the shrub, 0.16 away from the middle.
        var turn = Rotation.Euler(8, 360 * r.Next(), -6);
        W.Box(Matrix4x4.TRS(p - 0.8f * foot + new Vector3(0, 0.025f, 0), turn, new Vector3(0.12f, 0.07f, 0.095f)), Geo.Vary(SlateStone, r.Next(), 0.1f));
    }

    /// <summary>A low, twisted juniper with flat pads.</summary>
    /// <param name="withFlags">Cloth is bound around its trunk.</param>
    public static void SacredJuniperTree(GeoBuilder W, GeoBuilder L, in Habit habit, Vector3 p, ref Noise.Rng r, float snowDust, bool withFlags)
    {
        var u = r.Next();
        var a = 0.038f + 0.01f * r.Next();
        RootFlare(W, p, 1.25f * a, JuniperBark * 0.85f);
        var az = MathF.Tau * r.Next();
        var h = 0.82f + 0.28f * u;
        // The trunk is two limbs. The second starts at F with the thickness at which the first
        // ends, 0.62 of a, and turns by 1.15 to give the twist.
        var F = Limb(W, p, 0.5f * h, a, 0.62f * a, az, 1.3507963f, ref r, JuniperBark, 0.62f, 0.26f);
        var G = Limb(W, F, 0.44f * h, 0.62f * a, 0.18f * a, az + 1.15f, 1.4107964f, ref r, JuniperBark, 0.62f, 0.22f);

        // Five or six branches, so k - 1 below is never zero and they start evenly spaced from F
        // up to G.
        var k = (int)(2 * r.Next()) + 5;
        for (var b = 0; b < k; b++)
        {
            // Drawn before Limb takes its own numbers from the stream; moving them into its
            // arguments would change every juniper.
            var u1 = r.Next();
            var u2 = r.Next();
            var u3 = r.Next();
            var angle = az + MathF.Tau * b / k + (u1 - 0.5f) * 0.45f;
            var U = Limb(W, Vector3.Lerp(F, G, b / (k - 1f)), 0.22f + 0.14f * u2, 0.38f * a, 0.11f * a, angle, 0.3f + 0.32f * u3, ref r, JuniperBark, 0.5f, 0.2f);
            Vector3 d = Geo.Around(angle), side = new(-d.Z, 0, d.X);
            for (var e = -1; e <= 1; e += 2)
            {
                var end = U + 0.08f * d + 0.095f * e * side + new Vector3(0, 0.035f + 0.03f * r.Next(), 0);
                SnowlandRelief.Twig(W, U, end, 0.12f * a, 0.04f * a, JuniperBark);
                var rx = 0.125f + 0.045f * r.Next();
                var ry = 0.052f + 0.02f * r.Next();
                Crown(L, habit, end, rx, ry, 10, JuniperPad, ref r, p.Y);
                // Only one of the two twigs carries frost. Its four cards take 37 draws, so snow
                // above 0.15 alters the branches after it.
                if (e > 0 && snowDust > 0.15f) Crown(L, habit, end + new Vector3(0, 0.032f, 0), 0.65f * rx, 0.026f, 4, SnowFrost, ref r, p.Y);
            }
            var pad = 0.14f + 0.04f * r.Next();
            Crown(L, habit, U + new Vector3(0, 0.02f, 0), pad, 0.058f, 10, JuniperPad, ref r, p.Y);
        }
        Crown(L, habit, G + new Vector3(0, 0.03f, 0), 0.18f, 0.072f, 14, JuniperPad, ref r, p.Y);
        Crown(L, habit, G + new Vector3(0, 0.085f, 0), 0.11f, 0.048f, 8, snowDust > 0.2f ? SnowFrost : JuniperPad, ref r, p.Y);

        // Nothing below draws from the stream, so cloth can be left out without changing what
        // comes next.
        if (!withFlags) return;
        var c = Vector3.Lerp(p, F, 0.68f);
        W.Add(Geo.Cyl10, Geo.Mat(c.X, c.Y, c.Z, 1.9f * a, 0.045f, 1.9f * a), TibetanHouses.FlagCols[2]);
        W.Add(Geo.Cyl10, Geo.Mat(c.X, c.Y + 0.045f, c.Z, 1.85f * a, 0.035f, 1.85f * a), TibetanHouses.FlagCols[1]);
    }

    /// <summary>One to three slender stems with golden leaves, or red ones on red bark.</summary>
    public static void HighlandBirchTree(GeoBuilder W, GeoBuilder L, in Habit habit, Vector3 p, ref Noise.Rng r)
    {
        // Three stems come up in 30% of cases, two in about 50% and one in about 20%. The second
        // draw is taken only when the first fails.
        var stems = r.Next() < 0.3f ? 3 : r.Next() < 0.72f ? 2 : 1;
        var (bark, pal) = r.Next() < 0.36f ? (RedBirchBark, HighlandCrimson) : (BirchBark, HighlandGold);
        for (var c = 0; c < stems; c++)
        {
            var h1 = r.Next();
            var h2 = r.Next();
            // Stems are 2.15 apart plus up to 1.2, which spreads three of them around the foot.
            // Later stems are also thinner and shorter.
            var A = 2.15f * c + 1.2f * r.Next();
            var foot = c == 0 ? p : p + 0.085f * Geo.Around(A);
            var e = (c > 0 ? 0.78f : 1) * (0.021f + 0.007f * h2);
            RootFlare(W, foot, 1.15f * e, bark * 0.82f);
            var lean = 0.1f + 0.14f * r.Next();
            var sh = (0.82f + 0.38f * h1) * (c == 0 ? 1 : c == 1 ? 0.8f : 0.64f);
            var E = Limb(W, foot, 0.68f * sh, e, 0.34f * e, A, MathF.PI / 2 - lean, ref r, bark, 0.48f, 0.24f);

            // Dark marks wind up the bark
            for (var m = 1; m <= 7; m++)
            {
                // round follows the taper of the stem, whose end is 0.34 of e, so that the marks
                // stay close to the bark. Turning by the golden angle keeps them from lining up.
                float g = 0.112f * m, round = e * (1 - 0.64f * g);
                Vector3 out_ = Geo.Around(A + 2.39996f * m), side = new(-out_.Z, 0, out_.X), q = Vector3.Lerp(foot, E, g) + 0.94f * round * out_;
                SnowlandRelief.Face(W, q - 0.65f * round * side, q + new Vector3(0, 0.0045f, 0), q + 0.72f * round * side, out_, BirchKnot);
            }

            var k = r.Next() < 0.45f ? 4 : 3;
            for (var j = 0; j < k; j++)
            {
                var u1 = r.Next();
                var u2 = r.Next();
                var u3 = r.Next();
                var angle = A + MathF.Tau / k * j + (u1 - 0.5f) * 0.55f;
                // Branches start at 0.48, 0.61, 0.74 and 0.87 of the stem, the last only when
                // there are four.
                var B = Limb(W, Vector3.Lerp(foot, E, Maths.Clamp01(0.48f + 0.13f * j)), sh * (0.28f + 0.14f * u2), 0.4f * e, 0.1f * e, angle, 0.76f + 0.34f * u3, ref r, bark, 0.58f, 0.18f);
                Vector3 d = Geo.Around(angle), side = new(-d.Z, 0, d.X), up = Vector3.UnitY;
                // One twig goes forward and one to either side, all rising; sh keeps them in
                // proportion on the smaller stems.
                Vector3 end1 = B + sh * (0.095f * d + 0.125f * up), end2 = B + sh * (0.04f * d + 0.085f * side + 0.095f * up), end3 = B + sh * (0.05f * d - 0.08f * side + 0.08f * up);
                SnowlandRelief.Twig(W, B, end1, 0.13f * e, 0.028f * e, bark);
                SnowlandRelief.Twig(W, B, end2, 0.11f * e, 0.025f * e, bark);
                SnowlandRelief.Twig(W, B, end3, 0.1f * e, 0.024f * e, bark);
                var rx = 0.115f + 0.035f * r.Next();
                var ry = 0.082f + 0.025f * r.Next();
                Crown(L, habit, end1, rx, ry, 9, pal, ref r, p.Y);
                rx = 0.095f + 0.03f * r.Next();
                Crown(L, habit, end2, rx, 0.072f, 7, pal, ref r, p.Y);
                rx = 0.09f + 0.028f * r.Next();
                Crown(L, habit, end3, rx, 0.068f, 6, pal, ref r, p.Y);
            }
            var top = E + new Vector3(0, 0.18f * sh, 0);
            SnowlandRelief.Twig(W, E, top, 0.3f * e, 0.04f * e, bark);
            var wide = 0.155f + 0.045f * r.Next();
            var high = 0.115f + 0.035f * r.Next();
            Crown(L, habit, top, wide, high, 13, pal, ref r, p.Y);
            Crown(L, habit, E + new Vector3(0, 0.07f * sh, 0), 0.135f, 0.095f, 10, pal, ref r, p.Y);
        }
    }

    /// <summary>Some twenty flowers of the high meadows.</summary>
    public static void GesangMeadowPatch(GeoBuilder W, Vector3 p, ref Noise.Rng r)
    {
        var n = (int)(6 * r.Next()) + 18;
        for (var i = 0; i < n; i++)
        {
            // Each flower has its own slice of the circle and strays over 80% of it, so none is
            // left empty.
            var angle = MathF.Tau * (0.8f * r.Next() + i) / n;
            // The root spreads flowers evenly over the disc; without it they would crowd in the
            // middle.
            var away = 0.46f * MathF.Sqrt(r.Next());
            var sh = 0.075f + 0.125f * r.Next();
            var f = p + away * Geo.Around(angle);
            for (var j = 0; j < 3; j++)
            {
                var w = r.Next();
                var stem = Pick(GesangStem, ref r);
                stem = Geo.Vary(stem, r.Next(), 0.1f);
                var way = Geo.Around(angle + 2.1f * j + (w - 0.5f) * 0.6f);
                SnowlandBotany.Leaf(W, f, sh * (0.36f * way + new Vector3(0, 0.5f, 0)), 0.0055f * new Vector3(-way.Z, 0, way.X), stem);
            }
            // The remainder keeps the index below five should the draw reach 1.
            var bloom = GesangColors[(int)(5 * r.Next()) % 5];
            SnowlandBotany.Blossom(W, f, sh, angle, Geo.Vary(bloom, r.Next(), 0.06f));
        }
    }

    /// <summary>A cairn with three poles, from which strings of flags run down to pegs wherever there is room.</summary>
    public static void PrayerFlagPass(GeoBuilder W, Vector3 p, ref Noise.Rng r, World w, IslandTerrain t)
    {
        // Stones pile up in a spiral, the white ones on top. The lowest lie on the slope, wherever it falls off.
        var cairn = W.Count;
        for (var i = 0; i < 14; i++)
        {
            var F = i / 13f;
            var h = r.Next();
            var g = r.Next();
            var l = r.Next();
            var wide = (0.24f - 0.15f * F) * (0.8f + 0.4f * r.Next());
            var s1 = r.Next();
            var s2 = r.Next();
            // F exceeds 0.72 from the eleventh stone on. The last four are thus white without a
            // draw, while each lower one takes a draw for it.
            var white = F > 0.72f || r.Next() < 0.22f;
            var colour = white ? Geo.Vary(Quartz, r.Next(), 0.06f) : Geo.Vary(SlateStone * (0.8f + 0.35f * F), r.Next(), 0.1f);
            var x = r.Next();
            var y = r.Next();
            var z = r.Next();
            var at = p + (0.24f - 0.21f * F) * (0.65f + 0.55f * h) * Geo.Around(2.3999f * i + 0.5f * g) + new Vector3(0, 0.3f * F + 0.03f * l, 0);
            var size = new Vector3(wide, (0.085f - 0.04f * F) * (0.8f + 0.35f * s1), wide * (0.65f + 0.45f * s2));
            // Stones follow the slope fully at the bottom and not at all at the top: for i = 3 the
            // share is 1 - 0.48 = 0.52.
            at.Y += (1 - MathF.Sqrt(F)) * (t.MeshHeightAt(at.X, at.Z) - p.Y);
            W.Add(SnowlandExtras.DepositClast(i % 4), Matrix4x4.TRS(at, Rotation.Euler((x - 0.5f) * 18, 360 * y, (z - 0.5f) * 18), size * new Vector3(0.48f, 0.8f, 0.48f)), colour);
        }
        // Where the ground falls away smaller ones fill up the heap.
        var rubble = r;
        // These stones draw through rubble and never through r, which the slab, poles and flags go
        // on using.
        for (var i = 0; i < 26; i++)
        {
            var (away, size) = (0.26f * MathF.Sqrt(rubble.Next()), 0.04f + 0.03f * rubble.Next());
            var at = p + away * Geo.Around(2.3999f * i);
            // On ground at or above p.Y both ends are equal and the stone lies on it. On lower
            // ground it may rise up to p.Y in the middle, but only about 0.61 of the way at the
            // rim.
            at.Y = Maths.Lerp(t.MeshHeightAt(at.X, at.Z), MathF.Max(p.Y, t.MeshHeightAt(at.X, at.Z)), rubble.Next() * (1 - 1.5f * away)) + 0.01f;
            W.Add(SnowlandExtras.DepositClast(i % 4), Matrix4x4.TRS(at, Rotation.Euler(20 * rubble.Next(), 140 * i, 0), new Vector3(size, 0.7f * size, size)), Geo.Vary(SlateStone, rubble.Next(), 0.15f));
        }
        // Not wood, and nothing that moves
        W.aux.Span[cairn..].Fill(new Vector2(0, -93));
        // Added after the fill above and so not marked by it; moved before it, the slab would be.
        W.Box(Matrix4x4.TRS(p + new Vector3(0.16f, 0.13f, 0.16f), Rotation.Euler(-16, 32 + 20 * r.Next(), 4), new Vector3(0.14f, 0.21f, 0.028f)), Geo.Hex("#d8d4ca"));

        // Poles, the first one straight and tall
        var tall = 1.32f + 0.42f * r.Next();
        Vector3 top = p, anchor = p;
        for (var i = 0; i < 3; i++)
        {
            var length = i == 0 ? tall : tall * (0.78f + 0.16f * r.Next());
            var x = r.Next();
            var z = r.Next();
            // In degrees: the first pole leans by at most 1.5 about each axis, the others by 5.5.
            var tilt = i == 0 ? 3 : 11;
            var turn = Rotation.Euler((x - 0.5f) * tilt, 120 * i, (z - 0.5f) * tilt);
            var up = Vector3.Transform(Vector3.UnitY, turn);
            var thick = i == 0 ? 0.022f : 0.014f;
            W.Add(Geo.Cyl10, Matrix4x4.TRS(p + up * (length / 2), turn, new Vector3(thick, length, thick)), i == 0 ? FlagPoleRed : JuniperBark);
            // Strings are tied 0.12 below the tip of the first pole, while the knob sits on the
            // tip itself.
            if (i == 0) (top, anchor) = (p + up * length, p + up * (length - 0.12f));
        }
        W.Add(Geo.Cyl10, Geo.Mat(top.X, top.Y + 0.037f, top.Z, 0.038f, 0.08f, 0.038f), Geo.Hex("#b59040"));

        var first = MathF.Tau * r.Next();
        for (var s = 0; s < 2; s++)
        {
            // The draw is taken for the first string as well, though s = 0 cancels it. The second
            // hangs 2.3 to 3.4 radians further round.
            var angle = first + (2.3f + 1.1f * r.Next()) * s;
            var reach = 0.85f + 0.35f * r.Next();
            var high = 0.76f + 0.28f * r.Next();
            // Without room the string is tried again at 0.77 and then 0.59 of its reach, and left
            // out if that fails too. Its ten flag draws are then not taken either.
            for (var attempt = 0; attempt < 3; attempt++, reach *= 0.77f)
            {
                var peg = p + reach * Geo.Around(angle);
                peg.Y = t.HeightAt(peg.X, peg.Z) - 0.025f;
                // The rope ends 0.08 below the top of the peg, whose foot is sunk 0.025 into the
                // ground.
                var end = peg + new Vector3(0, high - 0.08f, 0);
                if (!Clear(w, t, anchor, end)) continue;
                W.Add(Geo.Cyl, Geo.Mat(peg.X, peg.Y + high / 2, peg.Z, 0.016f, high, 0.016f), JuniperBark);
                for (var j = 0; j < 10; j++)
                {
                    // The curve is cut into ten straight pieces, each lengthened by 2.5% at both
                    // ends so that the rods overlap at the bends.
                    Vector3 a = Hung(anchor, end, j / 10f), b = Hung(anchor, end, (j + 1) / 10f), longer = (b - a) * 0.025f;
                    W.Rod(Matrix4x4.Identity, a - longer, b + longer, 0.006f, FlagRope);
                    SnowCraftVertices.Flag(W, Matrix4x4.Identity, a, b, 0.112f + 0.012f * r.Next(), TibetanHouses.FlagCols[(j + 2 * s) % 5], false);
                }
                break;
            }
        }
    }

    /// <summary>
    /// A straight line that sags by 0.22 in the middle and not at its ends. Clear and the flags
    /// share it, so the tested curve is the one that is hung.
    /// </summary>
    static Vector3 Hung(Vector3 a, Vector3 b, float at) => Vector3.Lerp(a, b, at) - new Vector3(0, 0.22f * MathF.Sin(MathF.PI * at), 0);

    /// <summary>Whether flags can hang there over open land.</summary>
    static bool Clear(World w, IslandTerrain t, Vector3 a, Vector3 b)
    {
        // Tests seven points with both ends, so the cairn's own cell must also be land that is
        // free or holds a tree.
        for (var k = 0; k <= 6; k++)
        {
            var at = Hung(a, b, k / 6f);
            int i = Grid.Cell(at.X), j = Grid.Cell(at.Z);
            // The rope must be 0.195 above the ground: 0.14 for the cloth below it and 0.055 to
            // spare.
            if (w.G(i, j) != Ground.Land || w.F(i, j) is not (Feature.None or Feature.Tree) || at.Y - 0.14f < t.HeightAt(at.X, at.Z) + 0.055f) return false;
        }
        return true;
    }
}
