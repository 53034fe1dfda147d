using System.Runtime.InteropServices;

namespace Reedhaven;

/// <summary>Paints a cluster of leaves, the picture on every leaf card: grey blades with a midrib, lighter towards the tip.</summary>
public static class LeafTexture
{
    const int Size = 256, Levels = 9;

    /// <summary>A pixel belongs to a leaf from this alpha on.</summary>
    const float Cut = 96.9f;

    public static Texture Make(int seed)
    {
        var canvas = new Pixel[Size * Size];
        Array.Fill(canvas, new Pixel(235, 235, 235, 0));
        var r = new Noise.Rng(seed * 0.0011f + 0.37f);
        for (var k = 0; k < 170; k++) Blade(canvas, ref r, k);

        var texture = new Texture("LeafCluster", Size, Size, TextureFormat.Rgba8, mips: Levels) { Filter = TextureFilter.Trilinear, Anisotropy = 2 };
        var share = Share(canvas, 1);
        for (var level = 0; level < Levels; level++)
        {
            if (level > 0) canvas = Halved(canvas, Size >> (level - 1));
            // Small levels would lose their leaves; stronger alpha keeps as much of the picture covered as in the large one.
            var scale = ScaleFor(canvas, share);
            var to = MemoryMarshal.Cast<byte, Pixel>(texture.Pixels<byte>(level));
            for (var i = 0; i < canvas.Length; i++) to[i] = canvas[i] with { A = (byte)MathF.Min(255, scale * canvas[i].A) };
        }
        texture.Apply();
        return texture;
    }

    static void Blade(Pixel[] canvas, ref Noise.Rng r, int k)
    {
        var a = r.Next();
        var b = r.Next();
        var c = r.Next();
        var d = r.Next();
        var e = r.Next();
        var f = r.Next();
        float around = 2 * MathF.PI * a, out_ = MathF.Pow(b, 0.6f);
        float cx = 128 + 0.4f * 256 * out_ * MathF.Cos(around), cy = 128 + 0.42f * 256 * out_ * MathF.Sin(around);
        var length = 12 + 9 * c;
        var width = (0.36f + 0.14f * d) * length;
        var (sin, cos) = MathF.SinCos(around + (e - 0.5f) * 1.6f);
        var shade = 150 + 75f * k / 170 + 30 * f;

        int y0 = Math.Max(0, (int)MathF.Floor(cy - length - 1)), y1 = Math.Min(255, (int)MathF.Ceiling(cy + length + 1));
        int x0 = Math.Max(0, (int)MathF.Floor(cx - length - 1)), x1 = Math.Min(255, (int)MathF.Ceiling(cx + length + 1));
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
                var v = shade + 18 * (along + 1) - 14 * across / MathF.Max(outline, 0.05f);
                if (along is > -0.9f and < 0.85f && across < 0.08f) v -= 16;
                var grey = (byte)Math.Clamp(v, 0, 255);
                canvas[y * Size + x] = new Pixel(grey, grey, grey, 255);
            }
    }

    static Pixel[] Halved(Pixel[] from, int size)
    {
        var n = size / 2;
        var to = new Pixel[n * n];
        for (var y = 0; y < n; y++)
            for (var x = 0; x < n; x++)
            {
                var at = 2 * y * size + 2 * x;
                Pixel p = from[at], q = from[at + 1], s = from[at + size], t = from[at + size + 1];
                to[y * n + x] = new Pixel((byte)((p.R + q.R + s.R + t.R) / 4), (byte)((p.G + q.G + s.G + t.G) / 4),
                    (byte)((p.B + q.B + s.B + t.B) / 4), (byte)((p.A + q.A + s.A + t.A) / 4));
            }
        return to;
    }

    static float Share(Pixel[] pixels, float scale)
    {
        var covered = 0;
        foreach (var p in pixels)
            if (p.A * scale >= Cut) covered++;
        return (float)covered / pixels.Length;
    }

    static float ScaleFor(Pixel[] pixels, float share)
    {
        float low = 0, high = 4;
        for (var i = 0; i < 16; i++)
        {
            var middle = (low + high) / 2;
            if (Share(pixels, middle) < share) low = middle;
            else high = middle;
        }
        return high;
    }

    readonly record struct Pixel(byte R, byte G, byte B, byte A);
}
