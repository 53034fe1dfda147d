namespace Reedhaven.Workshop;

/// <summary>Seven goldfish from above in one picture of four by two, noses up.</summary>
static class Goldfish
{
    const int Size = 128;

    /// <param name="Share">How much of the back the patches take; below 0 they are a cap.</param>
    readonly record struct Kind(Color Back, Color Patch, Color Fin, float Share, bool Bulging)
    {
        public Kind(string back, string patch, string fin, float share = 0, bool bulging = false) : this(Geo.Hex(back), Geo.Hex(patch), Geo.Hex(fin), share, bulging) { }
    }

    [Piece("Materials/Goldfish")]
    static Material Cards() => new(Shader.Find("Reedhaven/Goldfish")!, "Goldfish") { MainTexture = Resources.Load<Texture>("Textures/Goldfish") };

    [Piece("Textures/Goldfish", Keep = true)]
    static Texture Picture()
    {
        Kind[] kinds =
        [
            new("#f07a24", "#f07a24", "#f6a860"),
            new("#f4eee2", "#e0442a", "#f6e6da", 0.45f),
            new("#34302f", "#34302f", "#5a5048", bulging: true),
            new("#f6f1e8", "#d8402c", "#f4ece0", -1),
            new("#e9e2d6", "#e8852c", "#e8d8c8", 0.5f, bulging: true),
            new("#f2c04a", "#f2c04a", "#f6dc98"),
            new("#d8482c", "#3a3230", "#e08a60", 0.62f),
        ];
        var canvas = new Canvas(4 * Size, 2 * Size);
        canvas.Paint(0, (x, y) =>
        {
            int column = (int)(x * 4), cell = column + (y < 0.5f ? 4 : 0);
            return cell < kinds.Length ? Fish(kinds[cell], cell, (x * 4 - column) * 2 - 1, y * 2 % 1) : default;
        });
        return canvas.Develop("Goldfish");
    }

    /// <summary>The colour at a place, −1 to 1 across and 0 to 1 from tail to nose. Around the fish it is clear in the colour of the fins, so that no dark rim shows.</summary>
    static Color Fish(Kind kind, int seed, float x, float y)
    {
        var wide = MathF.Abs(x);
        var c = kind.Fin.WithAlpha(0);

        // Twin tail with rays
        float lobe = 0.12f + 0.62f * MathF.Sqrt(Maths.Clamp01((0.5f - y) / 0.46f)), notch = wide < 0.5f ? MathF.Max(0.05f + 0.2f * (1 - wide / 0.6f), 0) : 0;
        if (y < 0.5f && y > 0.03f + notch && wide < lobe) c = (kind.Fin * (0.86f + 0.14f * MathF.Cos(x / lobe * 26))).WithAlpha(1);

        // Two small fins
        float out_ = wide - 0.42f, up = y - 0.63f;
        if (MathF.Abs(out_ + up * 0.8f) < 0.16f && MathF.Abs(up - out_ * 0.3f) < 0.07f) c = kind.Fin;

        // Round body, darker where it turns down
        var along = Maths.Clamp01((y - 0.4f) / 0.56f);
        var half = 0.36f * MathF.Pow(MathF.Sin(MathF.PI * MathF.Pow(along, 0.8f)), 0.6f);
        if (along is > 0 and < 1 && wide < half)
        {
            var patch = kind.Share < 0 ? y > 0.76f : Noise.Value2(x * 2.6f + seed * 7, y * 7, 3) < kind.Share;
            c = ((patch ? kind.Patch : kind.Back) * ((1.08f - 0.45f * MathF.Pow(wide / half, 3)) * (0.95f + 0.05f * MathF.Cos(y * 90) * MathF.Cos(x * 40)))).WithAlpha(1);
        }

        var eye = new Vector2(wide - (kind.Bulging ? 0.33f : 0.24f), (y - 0.84f) * 2).Length();
        if (eye < 0.05f) return Geo.Hex("#181414");
        return kind.Bulging && eye < 0.12f ? (kind.Back * 0.9f).WithAlpha(1) : c;
    }
}
