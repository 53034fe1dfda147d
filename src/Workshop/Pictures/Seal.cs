namespace Reedhaven.Workshop;

/// <summary>The game's seal, cut in stone and pressed on paper: 泽国, white in red.</summary>
static class Seal
{
    [Piece("UI/start-logo", Keep = true)]
    static Texture Logo()
    {
        const int size = 512;
        // An upright stone, whose corners have chipped off
        const float wide = 0.56f, high = 0.98f, corner = 0.05f, rim = 0.035f;
        var red = Colours.ToLinear(Colours.Parse("#b23a2b"));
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
}
