/*
 * Paints the hanging scrolls of the rooms in two ways. Mount, Verse and Banner work out each point
 * afresh from its place, sharing the colours, the thread and partly the figured silk. Landscape
 * instead paints a whole Painting layer by layer when it is called, and the function it returns
 * only looks points up. There the order of the calls is the order of depth: whatever comes later
 * covers what lies under it. RoomPictures.Atlas fills in the landscape after its mount, without a
 * gutter, so that the border around it stays whole.
 */
namespace Reedhaven.Workshop;

/// <summary>What a scholar hangs up: a landscape in ink on its silk mount, verses, a banner.</summary>
static class Scrolls
{
    static readonly Vector4 silk = Geo.Hex("#8d9a8e"), pale = Geo.Hex("#d9d0b4"), paper = Geo.Hex("#eae1c8"), ink = Geo.Hex("#25272a"), seal = Geo.Hex("#b0301f");

    /// <summary>Figured silk, a pale border around the picture, and the two ribbons that once kept the swallows away.</summary>
    public static Vector4 Mount(float u, float v)
    {
        // Where the painting lies: see its part of the texture
        const float left = 26 / 320f, right = 294 / 320f, low = 80 / 736f, high = 610 / 736f;
        // 0.435 is 320 / 736, the shape of the scroll, so x and edge are in heights of it. edge is
        // positive within the opening for the painting and negative outside.
        float x = u * 0.435f, edge = MathF.Min(MathF.Min(u - left, right - u) * 0.435f, MathF.Min(v - low, high - v));
        if (edge > -0.008f) return pale * Thread(x, v, 31);
        // The ribbons hang only above the painting, centred at u = 0.33 and u = 0.67.
        var ribbon = v > high && MathF.Abs(MathF.Abs(u - 0.5f) - 0.17f) < 0.022f;
        return (ribbon ? pale * 0.92f : Figured(x, v)) * Thread(x, v, 32);
    }

    /// <summary>Clouds woven into the silk, in staggered rows.</summary>
    static Vector4 Figured(float x, float y)
    {
        var row = Maths.Floor(y * 26);
        // Odd rows move by half a cloud. For y = 0.1 the row is 2 and p.Y is 2.6 - 2 - 0.5 = 0.1,
        // measured from the middle of the row.
        var p = new Vector2(x * 22 + 0.5f * (row & 1), y * 26 - row) - new Vector2(0, 0.5f);
        // Wraps X to -0.5 to 0.5 around the nearest cloud, so that one flower repeats along the
        // row.
        p.X -= MathF.Round(p.X);
        var curl = Cloths.Flower(p, 0.33f, 5, 0.25f);
        // The outline, where curl passes through zero, shines brightest.
        return silk * (MathF.Abs(curl) < 0.05f ? 1.16f : curl > 0 ? 1.06f : 1);
    }

    /// <summary>
    /// A factor for brightness, to be multiplied onto a colour. It scales W as well, which
    /// RoomPictures.Fill sets back to 1.
    /// </summary>
    static float Thread(float x, float y, int seed) => 0.94f + 0.05f * Grain.Round(y * 260) + 0.08f * Grain.Clouds(x * 9, y * 9, seed, 3);

    /// <summary>Far ridges in the mist, quiet water, and a willow on the near bank. It is also shown 2.6 times as wide.</summary>
    public static Func<float, float, Vector4> Landscape()
    {
        // 268 by 530 is the size of the opening in Mount, 294 - 26 by 610 - 80.
        var p = new Painting(268, 530, 17);
        p.Wash((0, "#e2d6b8"), (0.5f, "#ece4cd"), (1, "#e6dcc2"));
        // From the farthest ridge to the nearest, each lower and stronger in ink, since each
        // covers what is below its crest. A ridge uses the seeds from its last argument to that
        // plus 4, so steps of 5 keep the seeds apart.
        Ridge(0.86f, 0.3f, 2.1f, 0.22f, 0.30f, 3);
        Ridge(0.70f, 0.36f, 2.6f, 0.2f, 0.46f, 8);
        Ridge(0.55f, 0.2f, 3.4f, 0.07f, 0.7f, 13);

        // Still water: a few strokes, and the light between them
        for (var i = 0; i < 15; i++)
        {
            // The strokes step down evenly from 0.35 to 0.154; only their start and length vary.
            float y = 0.35f - 0.014f * i, x = Noise.Hash(i, 1, 5) * 0.8f, w = 0.08f + 0.22f * Noise.Hash(i, 2, 5);
            p.Line("#a9aa9a", new Vector2(x, y), new Vector2(x + w, y + 0.001f), 0.0022f, 0.0006f);
        }
        // A boat going home
        p.Fill("#34322f", new(0.2f, 0.285f), new(0.24f, 0.274f), new(0.37f, 0.274f), new(0.43f, 0.288f));
        p.Fill("#6b6350", new(0.26f, 0.283f), new(0.275f, 0.302f), new(0.345f, 0.302f), new(0.36f, 0.283f));
        p.Line("#34322f", new Vector2(0.42f, 0.285f), new Vector2(0.5f, 0.318f), 0.003f, 0.001f);

        // The near bank with its stones
        p.Fill("#8f8d79", 0.75f, [new(0.36f, -0.05f), new(0.44f, 0.04f), new(0.6f, 0.105f), new(0.78f, 0.135f), new(1.05f, 0.16f), new(1.05f, -0.05f)]);
        p.Fill("#3b3d3b", 0.8f, [new(0.46f, 0.02f), new(0.5f, 0.07f), new(0.58f, 0.085f), new(0.66f, 0.055f), new(0.68f, 0.015f)]);
        p.Fill("#55574f", 0.8f, [new(0.62f, 0.03f), new(0.66f, 0.075f), new(0.74f, 0.08f), new(0.79f, 0.035f)]);
        for (var i = 0; i < 40; i++)
        {
            // The roots climb with the bank: from 0.09 at x = 0.5 to 0.14 at x = 1, before the
            // scatter is added.
            float x = 0.5f + 0.5f * Noise.Hash(i, 3, 5), y = 0.1f * x + 0.04f + 0.02f * Noise.Hash(i, 4, 5);
            p.Line("#4f5a45", new Vector2(x, y), new Vector2(x + 0.03f * (Noise.Hash(i, 5, 5) - 0.5f), y + 0.022f), 0.003f, 0.0008f);
        }
        Willow(p);

        // The painter's name and his seal
        var name = new Hand.Words("春江", 0.55f, 0, 0, 1, 1);
        // The glaze receives the colour already there and returns the new one, so it has to come
        // after the landscape. The box of the name is 0.09 of 268 by 0.085 of 530, about 24 by 45,
        // close to the 0.55 given to Hand.Words.
        p.Glaze((u, v, under) =>
        {
            float x = (u - 0.075f) / 0.09f, y = (v - 0.86f) / 0.085f;
            if (x is > 0 and < 1 && y is > 0 and < 1) under = Vector4.Lerp(under, ink, 0.85f * name.Ink(x, y, 0.12f, 0.1f, 3));
            if (u is > 0.095f and < 0.145f && v is > 0.828f and < 0.852f) under = Vector4.Lerp(under, seal, 0.85f);
            return under;
        });
        return (u, v) => p[u, v];

        // Mist gathers at the foot of each ridge and hides what lies behind it.
        void Ridge(float top, float rough, float often, float fade, float strength, int which) => p.Glaze((u, v, under) =>
        {
            // The fixed 0.5 makes the crest depend on u alone. One broad noise shapes the mountain
            // and a fine one roughens its edge.
            var line = top - rough * (1 - Grain.Clouds(u * often, 0.5f, which, 5)) + 0.012f * Grain.Clouds(u * 40, 0.5f, which + 1, 2);
            var below = line - v;
            if (below < 0) return under;
            var bare = Vector4.Lerp(under, paper, 0.9f * Maths.SmoothStep(0, 0.05f, below));
            // Wrinkles run down from the crest like dry strokes.
            var strokes = Grain.Clouds(u * 26 + 0.6f * Grain.Clouds(u * 9, v * 12, which + 3, 2), v * 24 + u * 9, which + 2, 4);
            // The ink fades with depth under the crest and has 37 percent left after one length of
            // fade. Below that the paper laid in bare remains, and this is the mist.
            var wash = strength * MathF.Exp(-below / fade) * (0.5f + 0.9f * Maths.SmoothStep(0.38f, 0.62f, strokes));
            // A dark line hugs the crest, gone within a few hundredths and broken up by noise.
            wash += 0.4f * strength * MathF.Exp(-below / 0.007f) * Maths.SmoothStep(0.3f, 0.6f, Grain.Clouds(u * 12, 0.5f, which + 4, 2));
            // The clamp is needed: at the crest of the nearest ridge the wash can reach 0.7 * 1.4
            // + 0.28 = 1.26.
            return Vector4.Lerp(bare, ink with { Z = ink.Z * 1.5f }, Maths.Clamp01(wash)) with { W = 1 };
        });
    }

    static void Willow(Painting p)
    {
        const string bark = "#33302c";
        Vector2[] trunk = [new(0.86f, 0.12f), new(0.83f, 0.24f), new(0.88f, 0.36f), new(0.8f, 0.48f), new(0.7f, 0.57f)];
        // Each section starts at the width where the one before it ended: 0.029 to 0.022, then
        // 0.022 to 0.015, down to 0.001 at the tip.
        for (var i = 1; i < trunk.Length; i++) p.Line(bark, trunk[i - 1], trunk[i], 0.036f - 0.007f * i, 0.029f - 0.007f * i);
        p.Line(bark, trunk[2], new Vector2(0.99f, 0.5f), 0.014f, 0.006f);
        p.Line(bark, trunk[3], new Vector2(0.93f, 0.6f), 0.01f, 0.004f);

        for (var i = 0; i < 46; i++)
        {
            float a = Noise.Hash(i, 1, 9), b = Noise.Hash(i, 2, 9), c = Noise.Hash(i, 3, 9);
            // The twigs spring from an arch that is highest at a = 0.45, and drops from 0.6 to
            // about 0.41 at a = 1, before b scatters them.
            var at = new Vector2(0.5f + 0.52f * a, 0.6f - 0.16f * (a - 0.45f) * (a - 0.45f) * 4 + 0.05f * b);
            var way = new Vector2(a < 0.5f ? -0.03f : 0.02f, 0.014f);
            var length = 9 + (int)(9 * c);
            for (var k = 0; k < length; k++)
            {
                var next = at + way;
                p.Line("#5c6a4e", at, next, 0.0018f, 0.0014f);
                // Leaves come in pairs, one to each side, and leave the first two steps of the
                // twig bare.
                if (k > 1)
                    for (var s = -1; s <= 1; s += 2) p.Line(k % 3 == 0 ? "#495a41" : "#7a8c62", at, at + new Vector2(0.022f * s, -0.015f), 0.0042f, 0.001f);
                at = next;
                // Each step bends the twig over: the rise goes 0.014, 0.003, -0.008, -0.019 and
                // then stays at -0.021. The sideways part shrinks towards -0.0043, so long twigs
                // end up drifting slightly to the left.
                way = new Vector2(way.X * 0.72f - 0.0012f, MathF.Max(way.Y - 0.011f, -0.021f));
            }
        }
    }

    /// <summary>A line of verse on gold-flecked paper between strips of silk.</summary>
    public static Func<float, float, Vector4> Verse(string words, int seed)
    {
        const float aspect = 0.2f;
        var written = new Hand.Words(words, aspect, 0.08f, 0.055f, 0.92f, 0.945f);
        Vector4 straw = Geo.Hex("#dfc48d"), gold = Geo.Hex("#f2dc98");
        return (u, v) =>
        {
            // Halving the distance in v makes the silk at top and bottom 0.025 high, twice the
            // width of the strips at the sides.
            float x = u * aspect, edge = MathF.Min(MathF.Min(x, aspect - x), MathF.Min(v, 1 - v) * 0.5f);
            if (edge < 0.0125f) return silk * 0.8f * Thread(x, v, seed);
            var sheet = straw * Thread(x, v, seed + 1);
            var flake = Grain.Cells(x * 90, v * 90, seed + 2);
            if (flake.Z > 0.72f && flake.X < 0.26f) sheet = gold;
            return Vector4.Lerp(sheet, ink, 0.96f * written.Ink(u, v, 0.12f, 0.22f, seed + 3));
        };
    }

    /// <summary>Four great characters, with the seals of who wrote them.</summary>
    public static Func<float, float, Vector4> Banner(string words)
    {
        const float aspect = 416 / 120f;
        var written = new Hand.Words(words, aspect, 0.09f, 0.12f, 0.88f, 0.88f);
        return (u, v) =>
        {
            float x = u * aspect, edge = MathF.Min(MathF.Min(x, aspect - x) * 0.5f, MathF.Min(v, 1 - v));
            // Scaled by 0.22, the height of the banner holds about six rows of clouds instead of
            // 26.
            if (edge < 0.07f) return (edge > 0.062f ? pale * 0.9f : Figured(x * 0.22f, v * 0.22f)) * Thread(x, v, 41);
            var sheet = paper * (0.93f + 0.12f * Grain.Clouds(x * 2, v * 2, 42));
            // x counts in heights, so the first seal, 0.11 by 0.11, is square. The writing spans x
            // from 0.31 to 3.05, and both seals stand just outside it.
            var stamp = x is > 3.06f and < 3.17f && v is > 0.2f and < 0.31f || x is > 0.2f and < 0.27f && v is > 0.62f and < 0.78f;
            if (stamp) sheet = Vector4.Lerp(sheet, seal, 0.9f);
            return Vector4.Lerp(sheet, ink, 0.96f * written.Ink(u, v, 0.1f, 0.4f, 43));
        };
    }
}
