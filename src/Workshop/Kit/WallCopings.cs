namespace Reedhaven.Workshop;

/// <summary>
/// The little tiled roof on the top of every wall, in the units of the wall kit: x along the wall, 6.2 across, the wall's
/// top at 28.68. A house has hundreds of these tiles, so each has few corners.
/// </summary>
static class WallCopings
{
    const float Top = 28.68f, Half = 3.1f, Eave = Top + 0.35f, Ridge = Top + 2.1f;

    [Piece("Walls/mid_run1_K", Name = "mid_run1_K")]
    static void Short(Sculpture s) => Run(s, -1, 1, tiles: 1, bends: 1, _ => 0);

    [Piece("Walls/mid_run10_K", Name = "mid_run10_K")]
    static void Long(Sculpture s) => Run(s, -10, 10, tiles: 7, bends: 1, _ => 0);

    /// <summary>Towards the end the tiles rise to a horn.</summary>
    [Piece("Walls/mid_end1_K", Name = "mid_end1_K")]
    static void End(Sculpture s)
    {
        Run(s, -1, 3, tiles: 2, bends: 2, Lift);
        // The gable below the horn
        s.Surface(2, 1, (u, v) => new Vector3(3, Maths.Lerp(Top, Ridge + 0.9f, v * (1 - MathF.Abs(2 * u - 1))) + Lift(3), (1 - 2 * u) * Half));

        static float Lift(float x) => 0.13f * MathF.Max(x, 0) * MathF.Max(x, 0);
    }

    static void Run(Sculpture s, float from, float to, int tiles, int bends, Func<float, float> lift)
    {
        (s.Unmapped, s.Grounded) = (true, false);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The edge below the tiles, and the hollow ones
            s.Surface(bends, 2, (u, v) => Along(u, side * Half * MathF.Min(2 - 2 * v, 1), v < 0.5f ? Maths.Lerp(Top, Eave, 2 * v) : Maths.Lerp(Eave, Ridge, 2 * v - 1), side));
            // Round ones, open at the eave
            for (var n = 0; n < tiles; n++)
            {
                var middle = Maths.Lerp(from, to, (n + 0.5f) / tiles);
                var up = lift(middle);
                s.Surface(2, 1, (u, v) =>
                {
                    var (sin, cos) = MathF.SinCos(MathF.PI * u);
                    return new Vector3(middle - side * 0.7f * cos, Maths.Lerp(Eave - 0.05f, Ridge + 0.05f, v) + up + 0.75f * sin, side * Maths.Lerp(Half + 0.12f, 0.3f, v));
                });
            }
        }
        // The ridge
        s.Surface(bends, 2, (u, v) => Along(u, 0.8f * MathF.Cos(MathF.PI * v), Ridge + 0.1f + 0.9f * MathF.Sin(MathF.PI * v), 1));

        Vector3 Along(float u, float z, float y, float side)
        {
            var x = side > 0 ? Maths.Lerp(from, to, u) : Maths.Lerp(to, from, u);
            return new Vector3(x, y + lift(x), z);
        }
    }
}
