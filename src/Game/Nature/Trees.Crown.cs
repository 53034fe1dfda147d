namespace Reedhaven;

// Crowns of leaf cards, from garden trees down to the shrubs in pots.
public static partial class Trees
{
    /// <summary>The age of a tree, and how it changes size, tilt and crown.</summary>
    public readonly record struct Form(string name, Vector2 size, float weight, float lean, float wide, float tall, float shade);

    /// <summary>The outline of a crown; offset pushes it to one side.</summary>
    public readonly record struct Shape(string name, float width, float height, float offset);

    public static readonly Form[] Ages =
    [
        //   name    size               weight lean wide   tall   shade
        new("幼树", new(0.55f, 0.72f), 2, 0.05f, 0.85f, 1.05f, 1.08f),
        new("壮年", new(0.88f, 1.12f), 5, 0.08f, 1,     1,     1),
        new("古树", new(1.25f, 1.5f),  1, 0.2f,  1.25f, 0.95f, 0.88f),
    ];

    public static readonly Shape[] Shapes =
    [
        new("圆冠", 1, 1, 0), new("高冠", 0.8f, 1.3f, 0), new("伞冠", 1.3f, 0.75f, 0), new("偏冠", 1.05f, 0.95f, 0.35f),
    ];

    /// <summary>How one tree has grown: its age, its outline, and the side to which that is pushed.</summary>
    public readonly record struct Habit(Form Form, Shape Shape, float Towards);

    /// <summary>Grown up and round.</summary>
    static readonly Habit common = new(Ages[1], Shapes[0], 0);

    // Leaf palettes: shaded, lit, accent
    public static readonly Color[]
        Camphor   = P("#3f7a46", "#b6d070", "#86b65a"),
        Osmanthus = P("#2f5f45", "#8db866", "#5f9050"),
        Peach     = P("#b77795", "#f0b7cc", "#eaa8bd"),
        Magnolia  = P("#8c9b6e", "#f2ecd6", "#e8d7d9"),
        Maple     = P("#9a4a34", "#f0a35c", "#d9663c"),
        Willow    = P("#6f9a55", "#d1d68b", "#b9cc7c");

    public static readonly Color[][] ShellPalettes = [Camphor, Osmanthus, Peach, Maple, Magnolia, Willow];

    public static Color[] P(params string[] hex) => Geo.Hexes(hex);

    /// <summary>How far wind moves a leaf at this height.</summary>
    public static float Sway(float y, float baseY, float k) => MathF.Max(y - baseY, 0) * k;

    /// <summary>The crown of a shrub in a pot or a yard.</summary>
    public static void Shrub(GeoBuilder L, Vector3 c, float rx, float ry, int count, Color[] pal, Noise.Rng r, float baseY) =>
        Shrub(L, c, rx, ry, count, pal, ref r, baseY);

    /// <summary>The same for somebody who draws on.</summary>
    public static void Shrub(GeoBuilder L, Vector3 c, float rx, float ry, int count, Color[] pal, ref Noise.Rng r, float baseY, Color? fruit = null) =>
        Crown(L, common, c, rx, ry, count, pal, ref r, baseY, fruit);

    /// <summary>Scatters leaf cards through a crown around c, rx wide and ry high to each side before the tree's habit changes it.</summary>
    public static void Crown(
        GeoBuilder L, in Habit habit, Vector3 c, float rx, float ry, int count, Color[] pal, ref Noise.Rng r, float baseY, Color? fruit = null)
    {
        var (form, shape, towards) = habit;
        var tone = r.Next();
        var R = shape.width * form.wide * rx;
        var H = shape.height * form.tall * ry;
        var cx = c.X + shape.offset * R * MathF.Cos(towards);
        var cz = c.Z + shape.offset * R * MathF.Sin(towards);
        var bright = (0.9f + 0.19f * tone) * form.shade;
        var layers = (count + 11) / 12;
        var phase = 3.1f * cx + 1.7f * cz;

        for (var k = 0; k < count; k++)
        {
            var layer = k / 12;
            var t = Maths.Clamp((layer + 0.6f) / layers + (r.Next() - 0.5f) * 0.17f, 0.015f, 0.99f);
            var a = phase + layer * 2.39996f + (r.Next() - 0.5f) * 1.7f;
            var (sin, cos) = MathF.SinCos(a);

            // Narrow at the top and the bottom, full in between
            var envelope = MathF.Pow(MathF.Sin(MathF.PI * MathF.Min(0.97f * t + 0.015f, 1)), 0.68f);
            var reach = R * (0.9f + 0.21f * MathF.Sin(cx + 13 * t) * MathF.Sin(cz + 9 * t)) * envelope;
            var away = reach * (0.48f + 0.59f * r.Next());

            var light = 0.5f - 0.4f * MathF.Cos(a - 0.9f) + 0.15f * MathF.Sin(a - 0.9f);
            var lit = Maths.Clamp01(0.13f * r.Next() + 0.24f * t + 0.15f + 0.5f * light);
            var accent = Maths.Clamp01(0.32f * r.Next());
            var leaf = Color.Lerp(Color.Lerp(pal[0], pal[1], lit), pal[2], accent) * (bright * (0.94f + 0.12f * r.Next()));
            var depth = Maths.Clamp01((away / MathF.Max(reach, 0.001f) - 0.48f) / 0.59f);
            leaf.W = 0.5f * Maths.Clamp01(0.62f * MathF.Pow(t, 1.2f) + 0.2f * depth + 0.18f * light);

            var at = new Vector3(
                cx + cos * away + R * 0.16f * MathF.Sin(cx + 7 * t),
                c.Y - H + 2 * H * t,
                cz + sin * away + R * 0.14f * MathF.Sin(cz + 8 * t));
            var width = R * 0.62f * 0.65f * (1 + r.Next());
            var height = width * (0.85f + 0.32f * r.Next());
            var roll = (r.Next() - 0.5f) * 1.7f;
            var normal = Maths.Normalise(new Vector3(cos, 0.5f, sin));
            var sway = Sway(at.Y, baseY, 0.05f);
            L.Billboard(at, width, height, roll, normal, leaf, sway, 0);

            if (fruit is { } colour && t > 0.3f && r.Next() < 0.12f)
                L.Billboard(at + new Vector3(cos, 0, sin) * (width * 0.3f), width * 0.12f, width * 0.12f, 0, normal, colour, sway, 0);
        }
    }

    /// <summary>Draws what a crown without fruit would, so that all after it stays the same.</summary>
    static void SkipCrown(int count, ref Noise.Rng r)
    {
        for (var k = 0; k < 1 + 9 * count; k++) r.Next();
    }
}
