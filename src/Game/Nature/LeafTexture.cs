/*
 * Paints overlapping blades into a byte canvas and turns it into a texture with nine levels, from
 * 256 pixels a side down to 1. Make draws the blades from a seeded generator and measures which
 * share of the pixels counts as leaf. It then halves the canvas level by level and searches for
 * each an alpha scale that reaches this share. The levels must be made in order, as each comes
 * from the one before.
 */
namespace Reedhaven;

/// <summary>
/// The picture of a cluster of leaves on every leaf card: grey blades, lighter towards their tips. Its smaller
/// levels are made here, so that a crown keeps its share of open gaps however far away it stands.
/// </summary>
public static class LeafTexture
{
    const int Size = 256, Blades = 170, Levels = 9;

    /// <summary>Alpha from which a pixel counts as leaf.</summary>
    const float Cut = 96.9f;

    public static Texture Make(int seed)
    {
        var canvas = new byte[Size * Size * 4];
        // The gaps are light grey too, though their alpha is 0: Halved averages colour without
        // regard to alpha, and black gaps would darken the edges of the leaves.
        for (var i = 0; i < canvas.Length; i += 4) (canvas[i], canvas[i + 1], canvas[i + 2]) = (235, 235, 235);
        var r = new Noise.Rng(seed * 0.0011f + 0.37f);
        for (var k = 0; k < Blades; k++)
        {
            float a = r.Next(), b = r.Next(), c = r.Next(), d = r.Next(), e = r.Next(), f = r.Next();
            var around = 2 * MathF.PI * a;
            var reach = MathF.Pow(b, 0.6f);
            var length = 12 + 9 * c;
            // Later blades are lighter and cover earlier ones, so the bright ones lie on top. Each
            // points away from the middle, give or take 0.8 radians.
            Blade(canvas, 128 + 0.4f * 256 * reach * MathF.Cos(around), 128 + 0.42f * 256 * reach * MathF.Sin(around),
                length, (0.36f + 0.14f * d) * length, around + (e - 0.5f) * 1.6f, 150 + 75f * k / Blades + 30 * f);
        }

        var texture = new Texture("LeafCluster", Size, Size, TextureFormat.Rgba8, mips: Levels) { Filter = TextureFilter.Trilinear, Anisotropy = 2 };
        var wanted = Coverage(canvas, 1);
        for (var n = 0; n < Levels; n++)
        {
            if (n > 0) canvas = Halved(canvas, Size >> n);
            // Coverage never falls as the scale grows, so halving the range finds the least scale
            // that reaches the wanted share. high stays 4 if no smaller one does.
            float low = 0, high = 4;
            for (var i = 0; i < 16; i++)
            {
                var middle = (low + high) / 2;
                if (Coverage(canvas, middle) < wanted) low = middle;
                else high = middle;
            }
            var level = texture.Pixels<byte>(n);
            canvas.CopyTo(level);
            // Only the texture's copy is scaled; the canvas keeps its alpha for the next halving.
            for (var i = 3; i < level.Length; i += 4) level[i] = (byte)MathF.Min(255, high * level[i]);
        }
        texture.Apply();
        return texture;
    }

    static void Blade(byte[] canvas, float cx, float cy, float length, float width, float axis, float shade)
    {
        var (sin, cos) = MathF.SinCos(axis);
        // Blades near the rim can reach past the canvas, so the box is cut to it. Length alone
        // bounds it, as callers keep width at half of that or less.
        int y0 = Math.Max(0, Maths.Floor(cy - length - 1)), y1 = Math.Min(Size - 1, Maths.Ceil(cy + length + 1));
        int x0 = Math.Max(0, Maths.Floor(cx - length - 1)), x1 = Math.Min(Size - 1, Maths.Ceil(cx + length + 1));
        for (var y = y0; y <= y1; y++)
            for (var x = x0; x <= x1; x++)
            {
                float dx = x + 0.5f - cx, dy = y + 0.5f - cy;
                var along = (dx * cos + dy * sin) / length;
                if (MathF.Abs(along) > 1) continue;
                var across = MathF.Abs(dy * cos - dx * sin) / width;
                var outline = MathF.Sqrt(1 - along * along);
                if (along > 0) outline *= 1 - 0.35f * along;
                if (across > outline) continue;
                // At the very ends the outline is 0, and the floor avoids zero over zero.
                var value = shade + 18 * (along + 1) - 14 * across / MathF.Max(outline, 0.05f);
                if (along > -0.9f && along < 0.85f && across < 0.08f) value -= 16;
                var v = (byte)Maths.Clamp(value, 0, 255);
                var at = (y * Size + x) * 4;
                (canvas[at], canvas[at + 1], canvas[at + 2], canvas[at + 3]) = (v, v, v, 255);
            }
    }

    static float Coverage(byte[] level, float scale)
    {
        var count = 0;
        for (var i = 3; i < level.Length; i += 4)
            if (level[i] * scale >= Cut) count++;
        return count / (level.Length / 4f);
    }

    static byte[] Halved(byte[] from, int size)
    {
        var to = new byte[size * size * 4];
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
                for (var c = 0; c < 4; c++)
                {
                    // A row of the larger picture takes 8 * size bytes, so that offset reaches the
                    // pixel below: 1024 bytes for size 128.
                    var at = (2 * y * 2 * size + 2 * x) * 4 + c;
                    to[(y * size + x) * 4 + c] = (byte)((from[at] + from[at + 4] + from[at + 8 * size] + from[at + 8 * size + 4]) / 4);
                }
        return to;
    }
}
