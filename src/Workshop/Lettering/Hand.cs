namespace Reedhaven.Workshop;

/// <summary>
/// The sign writer's hand: characters of a brush face, made uneven and dry like real strokes.
/// </summary>
static class Hand
{
    const int Size = 192;

    static readonly Lazy<Font> face = new(() =>
    {
        foreach (var family in (ReadOnlySpan<string>)["AR PL UKai CN", "KaiTi", "STKaiti", "Kaiti SC", "BiauKai", "AR PL KaitiM GB"])
            if (Font.Installed(family) is { } found) return found;
        Log.Once("[Workshop] no brush face is installed (on Debian: fonts-arphic-ukai); signs are written in the interface's face");
        return Font.Default;
    });

    /// <summary>A written character: how much ink lies at a place, 0 to 1 across and up, and how the strokes rise.</summary>
    public sealed class Character
    {
        readonly float[] ink;
        readonly float[] soft;

        public Character(string character)
        {
            var mask = LetterMask.Draw(face.Value, character, Size);
            ink = new float[Size * Size];
            for (var y = 0; y < Size; y++)
                for (var x = 0; x < Size; x++) ink[y * Size + x] = mask[(Size - 1 - y) * Size + x] / 255f;
            soft = Blurred(Blurred(ink, 3), 3);
        }

        /// <summary>Ink of a full brush whose strokes fray where it runs dry; thickness swells the strokes.</summary>
        public float Ink(float u, float v, float thick, float dry, int seed)
        {
            // The hand is not a machine: strokes wander a little.
            u += 0.012f * (Noise.Value2(u * 7, v * 7, seed) - 0.5f) + 0.006f * (Noise.Value2(u * 31, v * 31, seed + 1) - 0.5f);
            v += 0.012f * (Noise.Value2(u * 7, v * 7, seed + 2) - 0.5f);
            var body = Read(soft, u, v);
            // Hairs of the brush leave lines that run with most strokes, from upper left to lower right or across.
            var hair = Noise.Value2((u + v * 0.25f) * 9, (v - u * 0.25f) * 90, seed + 3);
            var cut = 0.5f - thick + dry * MathF.Max(0, hair - 0.45f) * (1.25f - body);
            return Maths.SmoothStep(cut - 0.09f, cut + 0.09f, body);
        }

        /// <summary>Slope of the strokes towards the light at the upper left: above 0 on lit flanks.</summary>
        public float Relief(float u, float v)
        {
            const float d = 1.6f / Size;
            return 2.2f * (Read(soft, u + d, v - d) - Read(soft, u - d, v + d));
        }

        static float Read(float[] from, float u, float v)
        {
            float x = u * Size - 0.5f, y = v * Size - 0.5f;
            if (x < 0 || y < 0 || x >= Size - 1 || y >= Size - 1) return 0;
            int i = (int)x, j = (int)y, at = j * Size + i;
            float fx = x - i, fy = y - j;
            return Maths.Lerp(Maths.Lerp(from[at], from[at + 1], fx), Maths.Lerp(from[at + Size], from[at + Size + 1], fx), fy);
        }

        static float[] Blurred(float[] from, int reach)
        {
            var half = new float[from.Length];
            var to = new float[from.Length];
            Pass(from, half, 1, Size);
            Pass(half, to, Size, 1);
            return to;

            void Pass(float[] a, float[] b, int step, int line)
            {
                for (var j = 0; j < Size; j++)
                    for (var i = 0; i < Size; i++)
                    {
                        var sum = 0f;
                        for (var k = -reach; k <= reach; k++) sum += a[j * line + Math.Clamp(i + k, 0, Size - 1) * step];
                        b[j * line + i * step] = sum / (2 * reach + 1);
                    }
            }
        }
    }

    /// <summary>Characters side by side or one below the other, in boxes of a picture that is this many times as wide as high.</summary>
    public sealed class Words
    {
        readonly Character[] characters;
        readonly (float X, float Y, float Side)[] boxes;
        readonly float aspect;

        public Words(string text, float aspect, float x0, float y0, float x1, float y1, float fill = 0.92f)
        {
            this.aspect = aspect;
            characters = [.. text.Select(c => new Character(c.ToString()))];
            boxes = new (float, float, float)[text.Length];
            float width = (x1 - x0) * aspect, height = y1 - y0;
            var across = width > height;
            var side = MathF.Min(across ? width / text.Length : width, across ? height : height / text.Length);
            for (var i = 0; i < text.Length; i++)
            {
                var t = (i + 0.5f) / text.Length;
                boxes[i] = (x0 * aspect + (across ? t * width : width / 2), y0 + (across ? height / 2 : (1 - t) * height), side * fill);
            }
        }

        public float Ink(float u, float v, float thick, float dry, int seed) =>
            Find(u, v) is ({ } c, var p) ? c.Ink(p.X, p.Y, thick, dry, seed) : 0;

        public float Relief(float u, float v) => Find(u, v) is ({ } c, var p) ? c.Relief(p.X, p.Y) : 0;

        (Character?, Vector2) Find(float u, float v)
        {
            for (var i = 0; i < boxes.Length; i++)
            {
                var (x, y, side) = boxes[i];
                var p = new Vector2((u * aspect - x) / side, (v - y) / side) + new Vector2(0.5f);
                if (p.X is > 0 and < 1 && p.Y is > 0 and < 1) return (characters[i], p);
            }
            return default;
        }
    }
}
