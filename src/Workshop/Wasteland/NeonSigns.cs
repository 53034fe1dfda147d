namespace Reedhaven.Workshop;

/// <summary>
/// The signs over shops and bars that still have power, two in a row. Each channel is one colour of gas: the word, the frame
/// and a small promise beside it. The upper half of a channel is the tube, the lower half its glow.
/// </summary>
static class NeonSigns
{
    const int Width = 512, Height = 256, Reach = 14;

    static readonly (string Word, string Beside)[] signs =
    [
        ("加油", "↓"), ("旅馆", "月"),
        ("餐馆", "←"), ("酒吧", "★"),
        ("药房", "十"), ("杂货", "●"),
        ("修车", "→"), ("快餐", "热"),
    ];

    [Piece("Neon/NeonSigns")]
    static Texture Make()
    {
        int width = 2 * Width, height = signs.Length / 2 * Height;
        var whole = new byte[width * height * 4];
        for (var layer = 0; layer < 3; layer++)
        {
            using var sheet = new Sheet(width, height, Colours.Black);
            for (var i = 0; i < signs.Length; i++) Draw(sheet, layer, signs[i], i % 2 * Width, i / 2 * Height, i);
            var drawn = sheet.ToTexture("Neon").Pixels<byte>();
            var tube = new float[width * height];
            for (var p = 0; p < tube.Length; p++) tube[p] = drawn[4 * p] / 255f;
            var glow = Blur(Blur(tube, width, 1), width, width);
            for (var p = 0; p < tube.Length; p++) whole[4 * p + layer] = (byte)(255 * Math.Clamp(MathF.Max(0.5f * MathF.Min(1.9f * glow[p], 1), tube[p]), 0, 1));
        }
        for (var p = 3; p < whole.Length; p += 4) whole[p] = 255;
        var t = new Texture("NeonSigns", width, height, TextureFormat.Rgba8) { Filter = TextureFilter.Trilinear, GenerateMips = true, Anisotropy = 4 };
        whole.CopyTo(t.Pixels<byte>());
        t.Apply();
        return t;
    }

    static void Draw(Sheet sheet, int layer, (string Word, string Beside) sign, float x, float y, int number)
    {
        if (layer == 0) sheet.Text(sign.Word, x + 38, y + 190, Width, 156, Colours.White);
        else if (layer == 2) sheet.Text(sign.Beside, x + 378, y + 164, 110, 92, Colours.White);
        else if (number % 3 == 1)
        {
            // Two lines below the word
            sheet.Box(x + 40, y + 212, 320, 7, Colours.White);
            sheet.Box(x + 40, y + 228, 240, 7, Colours.White);
        }
        else
        {
            const int Rim = 18, Tube = 7;
            sheet.Box(x + Rim, y + Rim, Width - 2 * Rim, Tube, Colours.White);
            sheet.Box(x + Rim, y + Height - Rim - Tube, Width - 2 * Rim, Tube, Colours.White);
            sheet.Box(x + Rim, y + Rim, Tube, Height - 2 * Rim, Colours.White);
            sheet.Box(x + Width - Rim - Tube, y + Rim, Tube, Height - 2 * Rim, Colours.White);
        }
    }

    /// <summary>The mean along one direction, nearer pixels weighing more.</summary>
    static float[] Blur(float[] from, int width, int step)
    {
        var to = new float[from.Length];
        Parallel.For(0, from.Length / width, y =>
        {
            for (var p = y * width; p < (y + 1) * width; p++)
                for (var k = -Reach; k <= Reach; k++)
                {
                    var q = p + k * step;
                    if ((uint)q < from.Length) to[p] += from[q] * (Reach + 1 - Math.Abs(k)) / ((Reach + 1) * (Reach + 1));
                }
        });
        return to;
    }
}
