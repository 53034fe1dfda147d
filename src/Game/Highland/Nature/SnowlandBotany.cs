/*
 * Makes small plant parts out of single triangles, given straight to a GeoBuilder in the space of
 * the points passed in. NeedleBough, Leaf and Blossom each work out a few corner points from a
 * direction and a sideways vector, then pass them to SnowlandRelief.Face with the way each
 * triangle should face. Stems and wood come from SnowlandRelief.Twig. Blossom uses Leaf for the
 * leaves on its stem; nothing is kept between calls but the colours.
 */
namespace Reedhaven;

/// <summary>Boughs and flowers of the highland, as flat triangles.</summary>
public static partial class SnowlandBotany
{
    static readonly Color needle = Geo.Hex("#365345"), tipColour = Geo.Hex("#597260"), frostColour = Geo.Hex("#e4e8e1"), bark = Geo.Hex("#665044");
    static readonly Color green = Geo.Hex("#566443"), heart = Geo.Hex("#d4a438");

    /// <summary>A conifer's bough with three tiers of needles, white on top where there is frost. Its wood has three sides, for needles hide it.</summary>
    public static void NeedleBough(GeoBuilder g, Vector3 a, Vector3 b, float width, bool frost)
    {
        var d = b - a;
        // A bough without length has no direction, so it adds nothing.
        if (d.Length() < 1e-4f) return;
        var w = 0.4f * width;
        var side = Maths.Normalise(Vector3.Cross(Vector3.UnitY, d));
        // For a vertical bough the cross product vanishes, and any level direction will do.
        if (side == Vector3.Zero) side = Vector3.UnitX;
        var middle = a + 0.52f * d + new Vector3(0, 0.28f * w, 0);
        // The wood ends at the raised middle, and needles alone form the outer half. The lower
        // limits keep thin boughs from losing their wood.
        SnowlandRelief.Twig(g, a, middle, MathF.Max(0.16f * w, 0.004f), MathF.Max(0.1f * w, 0.0025f), bark, 3);

        for (var i = 0; i < 3; i++)
        {
            // Tiers start at 0.3, 0.58 and 0.86 of the bough and shrink from 1.05 w to 0.815 w and
            // 0.58 w, which tapers it.
            float at = 0.3f + 0.28f * i, length = w * (1.05f - 0.47f * 0.5f * i);
            var root = a + at * d + new Vector3(0, 0.16f * w * (1 - at), 0);
            // The tips reach 0.58, 0.82 and 1.06 of the bough, so the last one passes b slightly.
            var tip = root + (0.28f - 0.04f * i) * d - new Vector3(0, 0.36f * length, 0);
            for (var s = -1; s <= 1; s += 2)
            {
                var out_ = root + 0.14f * d + 0.92f * length * s * side - new Vector3(0, 0.24f * length, 0);
                SnowlandRelief.Face(g, root, out_, tip, Vector3.UnitY, i == 2 ? tipColour : needle);
                // The same triangle with its corners in the other order, facing down, so that the
                // needles also show from below.
                SnowlandRelief.Face(g, root, tip, out_, -Vector3.UnitY, needle);
            }
        }

        if (!frost) return;
        // Frost is a low tent of four triangles with its crest above the middle. It has no
        // underside, and the small lifts of 0.006 and 0.005 keep its ends off the bough.
        Vector3 up = Vector3.UnitY, foot = a + 0.32f * (middle - a) + 0.006f * up, crest = middle + 0.24f * w * up, end = middle + 0.68f * (b - middle) + 0.005f * up;
        Vector3 left = middle + 0.58f * w * side + 0.08f * w * up, right = middle - 0.58f * w * side + 0.08f * w * up;
        SnowlandRelief.Face(g, foot, left, crest, up, frostColour);
        SnowlandRelief.Face(g, foot, crest, right, up, frostColour);
        SnowlandRelief.Face(g, left, end, crest, up, frostColour);
        SnowlandRelief.Face(g, crest, end, right, up, frostColour);
    }

    /// <summary>A folded leaf; width is half of it, and the way it spreads.</summary>
    public static void Leaf(GeoBuilder g, Vector3 root, Vector3 delta, Vector3 width, Color colour)
    {
        Vector3 tip = root + delta, middle = root + 0.53f * delta, ridge = middle + new Vector3(0, 0.3f * width.Length(), 0);
        var outwards = Vector3.Cross(delta, width);
        // Turned upwards whichever sign width has, so callers may pass either side. Width must not
        // run along delta, or the product is zero and gives no direction.
        if (outwards.Y < 0) outwards = -outwards;
        SnowlandRelief.Face(g, root, middle - width, ridge, outwards, colour);
        SnowlandRelief.Face(g, middle - width, tip, ridge, outwards, colour);
        SnowlandRelief.Face(g, root, ridge, middle + width, outwards, colour);
        SnowlandRelief.Face(g, ridge, tip, middle + width, outwards, colour);
    }

    /// <summary>A flower with eight petals on a stem of height h.</summary>
    public static void Blossom(GeoBuilder g, Vector3 foot, float h, float yaw, Color bloom)
    {
        var dir = new Vector3(MathF.Cos(yaw), 0, MathF.Sin(yaw));
        var p = Vector3.Cross(dir, Vector3.UnitY);
        // The stem leans further as it rises: 0.08 h aside at the middle, 0.22 h at the top. Only
        // the stem grows with h; leaves and petals have fixed sizes.
        Vector3 middle = foot + h * (0.52f * Vector3.UnitY + 0.08f * dir), top = foot + h * (Vector3.UnitY + 0.22f * dir);
        SnowlandRelief.Twig(g, foot, middle, 0.0024f, 0.0019f, green);
        SnowlandRelief.Twig(g, middle, top, 0.0019f, 0.0014f, green);
        Leaf(g, foot + 0.65f * (middle - foot), 0.032f * (0.8f * dir + 0.6f * p) + new Vector3(0, 0.014f, 0), 0.0045f * p, green);
        Leaf(g, middle + 0.28f * (top - middle), 0.026f * (-0.5f * dir - 0.8f * p) + new Vector3(0, 0.012f, 0), 0.004f * dir, green);
        for (var i = 0; i < 8; i++)
        {
            var angle = i * MathF.Tau / 8 + yaw;
            var e = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
            // Half a petal's width. At 0.024 from the centre neighbours stand about 0.018 apart
            // and are 0.019 wide, so they just overlap.
            var s = 0.0095f * Vector3.Cross(e, Vector3.UnitY);
            Vector3 root = top + 0.003f * e, wide = top + 0.024f * e + new Vector3(0, 0.008f, 0), tip = top + 0.035f * e + new Vector3(0, 0.013f + 0.0025f * (i % 2), 0);
            // Odd petals are paler, and their tips 0.0025 higher, so that neighbours stay
            // distinct.
            var colour = i % 2 == 0 ? bloom : Geo.Mix(bloom, Color.One, 0.18f);
            SnowlandRelief.Face(g, root, wide - s, tip, Vector3.UnitY, colour);
            SnowlandRelief.Face(g, root, tip, wide + s, Vector3.UnitY, colour);
        }
        g.Add(Geo.CylClosed, Geo.Mat(top.X, top.Y + 0.004f, top.Z, 0.009f, 0.0065f, 0.009f), heart);
    }
}
