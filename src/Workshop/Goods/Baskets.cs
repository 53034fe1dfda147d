/*
 * Models baskets, potted plants and sacks as calls on a Sculpture, one method for each Piece key.
 * The piece methods choose sizes and colours and leave shared shapes to helpers: Woven then Heap
 * for a filled basket, Pot before its leaves or flowers, Lying for the flat sacks. Skin is state
 * on the sculpture, so it is set before the shapes that wear it, and a helper leaves its last one
 * behind. Slump alone works on vertices already made, so its callers note VertexCount first. Turn
 * takes an outline as pairs of radius and height.
 */
namespace Reedhaven.Workshop;

/// <summary>Woven baskets, sacks and potted plants. Metres.</summary>
static class Baskets
{
    static readonly Skin Cane = Skin.Weave("#b08a4e");
    static readonly Skin Rim = Skin.Bamboo;

    /// <summary>A tall basket heaped with greens.</summary>
    [Piece("Goods/BasketA")]
    static void BasketA(Sculpture s)
    {
        Woven(s, 0.19f, 0.27f, 0.34f);
        // The heap starts 1 cm below the rim and 2 cm inside it, so the weave still frames the
        // greens.
        Heap(s, 0.25f, 0.33f, 11, 0.066f, "#6f8f3c", "#8aa84a", "#5c7d34");
    }

    /// <summary>A round basket of oranges under a high handle.</summary>
    [Piece("Goods/BasketB")]
    static void BasketB(Sculpture s)
    {
        Woven(s, 0.2f, 0.25f, 0.2f);
        Heap(s, 0.23f, 0.2f, 11, 0.06f, "#d98324", "#e09a34", "#c9711c");
        s.Skin = Rim;
        s.Tube([new(-0.25f, 0.18f, 0), new(-0.2f, 0.4f, 0), new(0, 0.5f, 0), new(0.2f, 0.4f, 0), new(0.25f, 0.18f, 0)], 0.014f, 4);
    }

    /// <summary>An empty basket with a lid of its own weave.</summary>
    [Piece("Goods/BasketC")]
    static void BasketC(Sculpture s)
    {
        s.Skin = Cane;
        s.Turn(11, true, (0.2f, 0), (0.26f, 0.12f), (0.25f, 0.26f));
        s.Skin = Skin.Weave("#c29a5c");
        // The lid begins at radius 0.27 and height 0.25, outside the body's 0.25 and 1 cm below
        // its top at 0.26, so the two overlap.
        s.Turn(11, true, (0.27f, 0.25f), (0.27f, 0.3f), (0.15f, 0.37f), (0.001f, 0.39f));
        s.Skin = Rim;
        s.Hoop(0.272f, 0.26f, 0.012f, 11, 3);
        s.Tube([new(-0.05f, 0.38f, 0), new(0, 0.43f, 0), new(0.05f, 0.38f, 0)], 0.01f, 3);
    }

    /// <summary>The flat drying tray that also hangs on walls.</summary>
    [Piece("Goods/TrayBasket")]
    static void TrayBasket(Sculpture s)
    {
        s.Skin = Skin.Mat("#c2a062");
        s.Turn(14, (0.36f, 0), (0.4f, 0.045f));
        s.Disc(0.385f, 0.018f, 14);
        s.Disc(0.36f, 0, 12, false);
        s.Skin = Rim;
        s.Hoop(0.395f, 0.045f, 0.015f, 14, 4);
    }

    /// <summary>A glazed pot with an orchid's long leaves.</summary>
    [Piece("Goods/PotPlant")]
    static void PotPlant(Sculpture s)
    {
        Pot(s, "#4f6f7a", 0.12f, 0.17f, 0.2f);
        for (var i = 0; i < 10; i++)
        {
            s.Skin = Skin.Straw(i % 3 == 0 ? "#6d9347" : "#4f7a3a");
            // Leaves stand 36 degrees apart and stray by 12 at most, which keeps neighbours at
            // least 12 degrees apart.
            Leaf(s, 36 * i + s.Chance(-12, 12), 0.19f, s.Chance(0.22f, 0.34f), s.Chance(0.16f, 0.3f), 0.055f);
        }
        s.Skin = Skin.Plain("#e6c2d2");
        foreach (var (x, y, z) in ((float, float, float)[])[(0.05f, 0.46f, 0.05f), (-0.07f, 0.42f, 0.02f), (0.01f, 0.5f, -0.05f)])
            using (s.At(x, y, z)) s.Turn(5, (0.008f, 0), (0.032f, 0.02f), (0.001f, 0.012f));
    }

    /// <summary>A bush of flowers in a clay pot.</summary>
    [Piece("Goods/PotPlant2")]
    static void PotPlant2(Sculpture s)
    {
        Pot(s, "#96593a", 0.11f, 0.15f, 0.17f);
        s.Skin = Skin.Straw("#56803c");
        using (s.At(0, 0.15f, 0)) s.Turn(8, true, (0.06f, 0), (0.18f, 0.08f), (0.2f, 0.16f), (0.13f, 0.27f), (0.001f, 0.31f));
        for (var i = 0; i < 13; i++)
        {
            // A step of 2.4 radians, about 137.5 degrees, winds the blossoms round the bush
            // without lining them up in columns.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var up = 0.1f + 0.85f * i / 13;
            // The ring narrows as up grows: about 0.204 at up 0.1 and 0.123 at 0.885, the last
            // blossom. The root stays real because up is below 1.
            var r = 0.205f * MathF.Sqrt(1 - up * up * 0.82f);
            s.Skin = Skin.Plain(i % 3 == 0 ? "#f0d2d8" : "#d4526e");
            // Blossoms lean outwards by 50 * (1 - up) degrees: 45 on the lowest, about 6 on the
            // highest.
            using (s.At(sin * r, 0.24f + 0.22f * up, cos * r, new Vector3(cos * 50 * (1 - up), 0, -sin * 50 * (1 - up)))) s.Turn(4, (0.034f, 0), (0.001f, 0.028f));
        }
    }

    /// <summary>A full rice sack, tied at the neck.</summary>
    [Piece("Goods/SackFat")]
    static void SackFat(Sculpture s)
    {
        s.Skin = Skin.Cloth("#cdb88a");
        // Taken before the sack is turned, so Slump bends the cloth; the rope is added afterwards
        // and keeps its round shape.
        var since = s.VertexCount;
        s.Turn(11, true, (0.17f, 0), (0.26f, 0.07f), (0.275f, 0.2f), (0.23f, 0.36f), (0.08f, 0.45f), (0.05f, 0.48f), (0.1f, 0.56f), (0.06f, 0.55f));
        Slump(s, since, 0.1f);
        s.Skin = Skin.Rope("#8a6f45");
        s.Hoop(0.058f, 0.475f, 0.014f, 7, 3);
    }

    /// <summary>An open sack that shows its grain.</summary>
    [Piece("Goods/SackTall")]
    static void SackTall(Sculpture s)
    {
        s.Skin = Skin.Cloth("#c2a878");
        var since = s.VertexCount;
        s.Turn(11, true, (0.17f, 0), (0.225f, 0.08f), (0.23f, 0.3f), (0.2f, 0.5f), (0.225f, 0.53f), (0.23f, 0.58f), (0.2f, 0.6f), (0.185f, 0.54f));
        Slump(s, since, 0.06f);
        s.Skin = Skin.Plaster("#f0e8d0");
        // The grain reaches radius 0.2, past the inner lip that ends at 0.185, and peaks at 0.605,
        // just over the mouth at 0.6.
        using (s.At(0, 0.54f, 0)) s.Turn(9, (0.2f, 0), (0.1f, 0.05f), (0.001f, 0.065f));
    }

    /// <summary>
    /// Both flat sacks go through Lying, which fixes their height at 0.18; only colour, length and
    /// width differ.
    /// </summary>
    [Piece("Goods/SackFlat")]
    static void SackFlat(Sculpture s) => Lying(s, "#cbb588", 0.64f, 0.42f);

    [Piece("Goods/SackFlat2")]
    static void SackFlat2(Sculpture s) => Lying(s, "#b9a276", 0.6f, 0.4f);

    /// <summary>A sack on its side, flat enough to be piled: its height is the step of the pile.</summary>
    static void Lying(Sculpture s, string hex, float length, float width)
    {
        s.Skin = Skin.Cloth(hex);
        s.Surface(8, 8, (u, v) => Pillow(u, v, 1));
        // The underside mirrors u to turn its face downwards. Along the border high is 0, so both
        // halves meet at height 0.09.
        s.Surface(6, 4, (u, v) => Pillow(1 - u, v, -1));

        Vector3 Pillow(float u, float v, float up)
        {
            float a = 2 * u - 1, b = 2 * v - 1;
            // Corners stick out like ears.
            var ear = 1 + 0.08f * a * a * b * b;
            // Max keeps rounding from giving Pow a negative base, which would yield NaN. The power
            // 0.4 makes a plump edge: at a = 0.9, b = 0 the height is still about 65 percent.
            var high = MathF.Pow(MathF.Max(0, (1 - a * a * a * a) * (1 - b * b * b * b)), 0.4f);
            return new(-a * length / 2 * ear, 0.09f + up * 0.09f * high, b * width / 2 * ear);
        }
    }

    static void Slump(Sculpture s, int since, float by)
    {
        // Drawn once, outside the function, so that neighbouring vertices share one wave and the
        // cloth stays whole.
        var phase = s.Chance(0, 6);
        s.Warp(since, p =>
        {
            var a = MathF.Atan2(p.X, p.Z);
            // The whole factors 3 and 5 let the bulges join where the angle jumps from pi to -pi.
            // k stays within 0.8 * by of 1, so by = 0.1 gives 0.92 to 1.08.
            var k = 1 + by * (0.5f * MathF.Sin(3 * a + phase + p.Y * 5) + 0.3f * MathF.Sin(5 * a - p.Y * 9));
            // Height is untouched, so the foot stays on the ground, while the lean along x grows
            // with height.
            return new(p.X * k + 0.1f * by * p.Y, p.Y, p.Z * k);
        });
    }

    static void Woven(Sculpture s, float foot, float rim, float height)
    {
        s.Skin = Cane;
        s.Turn(11, true, (foot, 0), (Maths.Lerp(foot, rim, 0.7f), height * 0.55f), (rim, height));
        s.Skin = Rim;
        s.Hoop(rim, height, 0.016f, 11, 4);
    }

    /// <summary>Fruit or greens piled up: a mound, and single ones on top of it.</summary>
    static void Heap(Sculpture s, float radius, float y, int count, float size, params string[] colours)
    {
        s.Skin = Skin.Scales(colours[^1]).Darker(0.2f);
        using (s.At(0, y - size * 0.5f, 0)) s.Turn(9, (radius, 0), (radius * 0.7f, size * 0.9f), (0.001f, size * 1.3f));
        for (var i = 0; i < count; i++)
        {
            // One piece in the middle, three around it, the rest on an outer ring. With count 11
            // that ring holds 7, evenly spaced by the count - 4 below; up to 4 pieces never reach
            // that division.
            var ring = i == 0 ? 0 : i < 4 ? 0.4f : 0.74f;
            var (sin, cos) = MathF.SinCos(i < 4 ? i * 2.1f : i * MathF.Tau / (count - 4));
            s.Skin = Skin.Plain(colours[i % colours.Length]);
            // Scaling by size lets the outline be written in units of one fruit. Height falls from
            // 0.72 sizes in the middle to about 0 on the outer ring, following the mound.
            using (s.At(sin * radius * ring, y + size * (0.72f - 1.35f * ring * ring), cos * radius * ring, new Vector3(s.Chance(-20, 20), 0, s.Chance(-20, 20)), size))
                s.Turn(6, (0.85f, 0.2f), (0.95f, 0.8f), (0.001f, 1.5f));
        }
    }

    static void Pot(Sculpture s, string hex, float foot, float rim, float height)
    {
        s.Skin = Skin.Glaze(hex);
        // The outline runs over the rim and down the inside to 0.85 of the height, just below the
        // earth at 0.88.
        s.Turn(9, true, (foot, 0), (rim * 0.97f, height * 0.7f), (rim, height), (rim * 0.84f, height), (rim * 0.82f, height * 0.85f));
        s.Skin = Skin.Straw("#4c3a28");
        s.Disc(rim * 0.84f, height * 0.88f, 7);
    }

    /// <summary>One bent blade, seen from both sides.</summary>
    static void Leaf(Sculpture s, float yaw, float from, float up, float reach, float width)
    {
        using var _ = s.Turned(yaw);
        // Sin(v * 2.1) peaks near v = 0.75, so the tip droops: with up 0.3 the blade rises to 0.33
        // and ends at 0.29.
        s.Surface(1, 3, (u, v) => new((u - 0.5f) * width * MathF.Sin(MathF.PI * (0.12f + 0.85f * v)), from + up * MathF.Sin(v * 2.1f) / 0.9f, 0.03f + reach * v * v * 0.9f), true);
    }
}
