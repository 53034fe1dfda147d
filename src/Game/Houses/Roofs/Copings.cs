/*
 * Lays kit pieces end to end along a wall top, scaled so that their width fits and stretched to
 * fill the length. It gives false before adding anything, so a caller can then build its own
 * coping.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>
    /// The tiled coping of a wall top, centred on the frame and along its x; false when the wall kit has no pieces for it.
    /// </summary>
    public static bool TileCoping(HouseParts P, Matrix4x4 F, float len, float width, bool caps)
    {
        const float Across = 6.2f, Top = 28.68f, EndLength = 3;
        if (GoodsLean.Lean(WallPiece("mid_run1_K")) is not { } shortRun) return false;
        var longRun = GoodsLean.Lean(WallPiece("mid_run10_K"));
        var end = GoodsLean.Lean(WallPiece("mid_end1_K"));
        var s = width / Across;
        var reserve = 0f;
        if (caps && end is not null)
        {
            Put(end, -(len / 2 - EndLength * s), s, MathF.PI);
            Put(end, len / 2 - EndLength * s, s, 0);
            reserve = 8;
        }
        var rest = len / s - reserve;
        if (rest < 0.5f) return true;
        // Lengths here are in kit units. A wall 1 long and 0.1 wide measures 62; less 8 for caps
        // leaves 54, so three long pieces shrink by 0.9 to 18 each.
        var (piece, length) = rest >= 14 && longRun is not null ? (longRun, 20f) : (shortRun, 2f);
        var count = Math.Max(1, Maths.Round(rest / length));
        var stretch = rest / (length * count);
        for (var i = 0; i < count; i++) Put(piece, s * (stretch * length * (i + 0.5f) - rest / 2), 1.02f * s * stretch, 0);
        return true;

        void Put(Mesh m, float x, float scaleX, float turn)
        {
            var t = F * Geo.Frame(x, 0, 0, turn) * Geo.Mat(0, -Top * s, 0, scaleX, s, s);
            P.roof.AddSub(m, 0, t, RoofTileDark, Vector2.One, CopingLod);
        }
    }
}
