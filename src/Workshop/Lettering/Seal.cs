namespace Reedhaven.Workshop;

/// <summary>The mark of the game, cut in stone and pressed in red paste: its first character, or its whole name.</summary>
static class Seal
{
    [Piece("UI/Seal", Keep = true)]
    static Texture Draw()
    {
        var character = new Hand.Character("泽");
        Vector4 paste = Geo.Hex("#B23A2B"), paper = Geo.Hex("#F7F2E6");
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

    /// <summary>White in red, on the veil that stands while a world is built.</summary>
    [Piece("UI/start-logo", Keep = true)]
    static Texture Logo()
    {
        const int size = 512;
        // An upright stone, whose corners have chipped off
        const float wide = 0.56f, high = 0.98f, corner = 0.05f, rim = 0.035f;
        var red = Geo.Hex("#b23a2b");
        var characters = new Hand.Words("泽国", wide, 0.12f, 0.08f, 0.88f, 0.92f, fill: 1);
        var canvas = new Canvas(size, size);
        canvas.Paint(0, (u, v) =>
        {
            var worn = new Vector2(Grain.Clouds(u * 14, v * 14, 5, 3), Grain.Clouds(u * 14, v * 14, 6, 3)) - new Vector2(0.5f);
            var p = new Vector2(u - 0.5f, v - 0.5f) + 0.016f * worn;
            var away = Vector2.Max(Vector2.Abs(p) - new Vector2(wide, high) / 2 + new Vector2(corner), default).Length() - corner;
            var stone = 1 - Maths.SmoothStep(-0.003f, 0.003f, away);
            // A thin line of bare stone runs around inside the edge.
            var line = Maths.SmoothStep(0.004f, 0.009f, MathF.Abs(away + rim));
            var cut = characters.Ink(p.X / wide + 0.5f, p.Y / high + 0.5f, 0.1f, 0.1f, 71);
            // Paste lies unevenly and misses the paper in specks.
            var paste = 0.86f + 0.28f * Grain.Clouds(u * 5, v * 5, 8, 3);
            var missed = Maths.SmoothStep(0.2f, 0.3f, Grain.Clouds(u * 70, v * 70, 9, 2));
            return (red * paste) with { W = stone * line * (1 - cut) * (0.55f + 0.45f * missed) };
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
