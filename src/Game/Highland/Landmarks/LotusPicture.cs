/*
 * Paints a picture out of flat triangles, without any texture. Paint lists the motifs in the
 * picture's own plane, and Petals, Oval and Stroke break them down into calls of Patch, which
 * carries each triangle through t and adds it to g. The layer argument is the distance out of the
 * cloth and decides what covers what, so the order of calls does not. A new motif needs a layer
 * between those it should hide and those that should hide it.
 */
using static Reedhaven.SnowlandExtras;
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

/// <summary>A scroll painting in progress: a lotus in its halo, between clouds and waves. What lies on top stands a hair further out.</summary>
static class LotusPicture
{
    static readonly Color parchment = Geo.Mix(CreamWall, EarthOchre, 0.38f), rose = Geo.Mix(CrimsonDeep, CreamWall, 0.45f), green = Geo.Hex("#627d74");

    /// <param name="t">The picture's frame: across, up, and out of the cloth.</param>
    public static void Paint(GeoBuilder g, in Matrix4x4 t)
    {
        // Diamonds along both edges
        foreach (var s in BothSides)
            for (var k = 0; k < 12; k++)
            {
                // Twelve diamonds 0.04 high at steps of 0.062, from 0.191 up to 0.873. Each is
                // split upright into two tones.
                float u = 0.26f * s, v = 0.191f + 0.062f * k;
                Patch(g, t, new(u, v + 0.02f), new(u - 0.011f, v), new(u, v - 0.02f), EarthOchre, 0.008f);
                Patch(g, t, new(u, v - 0.02f), new(u + 0.011f, v), new(u, v + 0.02f), parchment, 0.008f);
            }

        // Clouds
        foreach (var c in (ReadOnlySpan<Vector2>)[new(-0.14f, 0.779f), new(0.142f, 0.741f), new(0.105f, 0.811f)])
        {
            Oval(g, t, c, 0.051f, 0.01f, parchment, 0.0145f);
            Oval(g, t, c + new Vector2(0.016f, 0.014f), 0.022f, 0.02f, parchment, 0.0148f);
        }

        // Waves
        for (var j = 0; j < 3; j++)
            for (var k = 0; k < 6; k++)
            {
                // Each wave rises to its crest and falls again over 0.057, and the step of 0.073
                // leaves a gap before the next.
                Vector2 a = new(0.073f * k - 0.214f, 0.287f + 0.023f * j), crest = a + new Vector2(0.026f, 0.01f);
                Stroke(g, t, a, crest, 0.004f, green, 0.0148f);
                Stroke(g, t, crest, a + new Vector2(0.057f, 0.001f), 0.004f, green, 0.0148f);
            }

        // Halo, two rings of petals, and the jewel
        Vector2 heart = new(0, 0.573f);
        // Each disc leaves a rim of the one beneath: 0.008 of parchment, then 0.014 of crimson.
        Oval(g, t, heart, 0.167f, 0.165f, parchment, 0.015f);
        Oval(g, t, heart, 0.159f, 0.157f, CrimsonDeep, 0.0154f);
        Oval(g, t, heart, 0.145f, 0.143f, green, 0.016f);
        Petals(g, t, heart, 0.137f, 0.035f, 0, 0.017f, rose, CrimsonDeep);
        // Turned by half the step between petals, so this shorter ring fills the gaps of the outer
        // one.
        Petals(g, t, heart, 0.096f, 0.027f, MathF.PI / 8, 0.019f, parchment, EarthOchre);
        Oval(g, t, heart, 0.037f, 0.037f, GoldTrim, 0.022f);
        Oval(g, t, heart, 0.021f, 0.021f, CrimsonDeep, 0.0224f);

        // Stem, leaves, and a line along each side
        Stroke(g, t, new(-0.009f, 0.349f), new(-0.017f, 0.411f), 0.009f, green, 0.017f);
        foreach (var s in BothSides)
        {
            // Both leaves spring from the same point on the stem, and s mirrors their tips.
            Patch(g, t, new(-0.008f, 0.354f), new(0.129f * s, 0.401f), new(0.073f * s, 0.35f), green, 0.017f);
            Stroke(g, t, new(0.226f * s, 0.245f), new(0.226f * s, 0.862f), 0.004f, parchment, 0.016f);
        }
    }

    /// <summary>Eight petals, each split along its middle into a light and a dark half.</summary>
    static void Petals(GeoBuilder g, in Matrix4x4 t, Vector2 heart, float length, float half, float turn, float layer, Color light, Color dark)
    {
        for (var k = 0; k < 8; k++)
        {
            var d = Radial(turn + k * MathF.PI / 4, 1);
            // A petal is widest at 0.69 of its length: one of 0.137 has its shoulders about 0.095
            // from the heart. The roots, 0.016 out, vanish under the jewel.
            Vector2 aside = half * new Vector2(-d.Y, d.X), root = heart + 0.016f * d, shoulder = heart + 0.69f * length * d, tip = heart + length * d;
            Patch(g, t, root, shoulder + aside, tip, light, layer);
            Patch(g, t, root, tip, shoulder - aside, dark, layer);
        }
    }

    static void Patch(GeoBuilder g, in Matrix4x4 t, Vector2 a, Vector2 b, Vector2 c, Color tone, float layer) =>
        g.Face(t.Point(new Vector3(a, layer)), t.Point(new Vector3(b, layer)), t.Point(new Vector3(c, layer)), t.Vector(Vector3.UnitZ), tone);

    static void Oval(GeoBuilder g, in Matrix4x4 t, Vector2 c, float rx, float ry, Color tint, float layer)
    {
        const int Sides = 32;
        // A fan of triangles about the centre. The last one ends at a full turn, where the first
        // began, and closes the rim.
        for (var i = 0; i < Sides; i++) Patch(g, t, c, Rim(i), Rim(i + 1), tint, layer);

        Vector2 Rim(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
            return c + new Vector2(rx * cos, ry * sin);
        }
    }

    static void Stroke(GeoBuilder g, in Matrix4x4 t, Vector2 a, Vector2 b, float width, Color colour, float layer)
    {
        // The two ends must differ, as normalizing a zero vector gives no valid direction.
        var d = Vector2.Normalize(b - a);
        // Half the width to each side of the line; the two triangles form a strip with square
        // ends.
        var n = new Vector2(-d.Y, d.X) * width / 2;
        Patch(g, t, a + n, b + n, b - n, colour, layer);
        Patch(g, t, a + n, b - n, a - n, colour, layer);
    }
}
