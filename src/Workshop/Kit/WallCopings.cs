namespace Reedhaven.Workshop;

/// <summary>
/// The little tiled roof on the top of every wall, in the units of the wall kit: x along the wall, 6.2 across, the wall's
/// top at 28.68. A house has hundreds of these tiles, so each has few corners.
/// </summary>
static class WallCopings
{
    const float Top = 28.68f, Half = 3.1f, Eave = Top + 0.35f, Ridge = Top + 2.1f;

    [Piece("Walls/mid_run1_K", Name = "mid_run1_K")]
    static void Short(Sculpture s) => Run(s, -1, 1, tiles: 1);

    [Piece("Walls/mid_run10_K", Name = "mid_run10_K")]
    static void Long(Sculpture s) => Run(s, -10, 10, tiles: 7);

    static void Run(Sculpture s, float from, float to, int tiles)
    {
        (s.Unmapped, s.Grounded) = (true, false);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The edge below the tiles, and the hollow ones
            s.Surface(1, 2, (u, v) => Along(u, side * Half * MathF.Min(2 - 2 * v, 1), v < 0.5f ? Maths.Lerp(Top, Eave, 2 * v) : Maths.Lerp(Eave, Ridge, 2 * v - 1), side));
            // Round ones, open at the eave
            for (var n = 0; n < tiles; n++)
            {
                var middle = Maths.Lerp(from, to, (n + 0.5f) / tiles);
                s.Surface(2, 1, (u, v) =>
                {
                    var (sin, cos) = MathF.SinCos(MathF.PI * u);
                    return new Vector3(middle - side * 0.7f * cos, Maths.Lerp(Eave - 0.05f, Ridge + 0.05f, v) + 0.75f * sin, side * Maths.Lerp(Half + 0.12f, 0.3f, v));
                });
            }
        }
        // The ridge
        s.Surface(1, 2, (u, v) => Along(u, 0.8f * MathF.Cos(MathF.PI * v), Ridge + 0.1f + 0.9f * MathF.Sin(MathF.PI * v), 1));

        Vector3 Along(float u, float z, float y, float side) => new(side > 0 ? Maths.Lerp(from, to, u) : Maths.Lerp(to, from, u), y, z);
    }
}
