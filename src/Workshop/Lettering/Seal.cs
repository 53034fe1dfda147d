namespace Reedhaven.Workshop;

/// <summary>The mark of the game: its first character, cut in stone and pressed in red paste.</summary>
static class Seal
{
    [Piece("UI/Seal")]
    static Texture Draw()
    {
        var character = new Hand.Character("泽");
        Vector4 paste = Colours.ToLinear(Colours.Parse("#B23A2B")), paper = Colours.ToLinear(Colours.Parse("#F7F2E6"));
        var canvas = new Canvas(256, 256);
        canvas.Paint(0, (u, v) =>
        {
            // The stone's edge has lost a little here and there.
            var wear = 0.012f * (Noise.Value2(u * 9, v * 9, 3) - 0.5f);
            var inside = 0.47f + wear - Rounded(u, v, 0.14f);
            var cut = character.Ink(0.5f + (u - 0.5f) * 1.16f, 0.5f + (v - 0.5f) * 1.16f, -0.12f, 0, 7);
            return Vector4.Lerp(paste, paper, cut) with { W = Maths.Clamp01(0.5f + inside * 256) };
        });
        return canvas.Develop("Seal");
    }

    /// <summary>How far a place lies from the middle, in half sides of a square with round corners.</summary>
    static float Rounded(float u, float v, float radius)
    {
        var p = Vector2.Max(Vector2.Abs(new Vector2(u - 0.5f, v - 0.5f)) - new Vector2(0.5f - radius), Vector2.Zero);
        return p.Length() + 0.5f - radius;
    }
}
