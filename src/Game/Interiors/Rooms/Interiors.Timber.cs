/*
 * Builds the timber frame of a storey out of boxes and turned shapes, which it hands to the shared
 * joiner. Posts sets columns along the front and back walls at the bay lines and lays beams over
 * them. Ceiling puts joists and boards on top, and cuts them where the flight comes up. Both take
 * their heights from CeilY and FloorY, so beams, joists and boards meet without gaps. The hole
 * comes from the room above, so the rooms must be planned first.
 */
namespace Reedhaven;

// The timber of each storey: posts and beams, and between two storeys the joists with the boards of the next floor
public sealed partial class Interiors
{
    /// <summary>
    /// Also the grid, counted from the left wall, to which Ceiling widens a hole: one from 0.10 to
    /// 0.30 becomes 0.084 to 0.336, from the second board line to the eighth, so no board is split
    /// along its length.
    /// </summary>
    const float PlankWidth = 0.042f;

    void Posts(Block b, int lv, List<Room> on)
    {
        var highest = lv == b.levels - 1;
        float floor = FloorY(lv), ceiling = highest ? b.top - 0.012f : CeilY(lv);
        var walls = Walls(b, lv);
        float back = walls.Back + Wall, front = walls.Front - Wall;
        var bays = Bays(b, lv);
        for (var k = 0; k <= bays; k++)
        {
            var x = k == 0 ? walls.Left + 0.04f : k == bays ? walls.Right - 0.04f : BayLine(b, lv, k);
            Post(0, front - 0.008f);
            Post(1, back + 0.008f);
            // Its top lies 0.022 under the ceiling, just where the joists of Ceiling have their
            // underside. It is laid even where a post is left out.
            if (!highest) joiner.Wood(new(x - 0.014f, ceiling - 0.062f, back), new(x + 0.014f, ceiling - 0.022f, front), Frame);

            void Post(int wall, float z)
            {
                // Tested for each wall by itself, so a bay line can lose its front post and keep
                // the back one.
                if (on.Exists(r => Pierced(r, wall, x))) return;
                joiner.Lathe(new(x, floor, z), [(0.018f, 0), (0.018f, ceiling - floor)], Frame, 12, Kind.WoodY);
                if (lv == 0) joiner.Lathe(new(x, floor, z), [(0.026f, 0), (0.027f, 0.006f), (0.024f, 0.018f), (0.02f, 0.022f)], Stone, 12, Kind.Paint);
            }
        }
        if (highest) return;
        joiner.Wood(new(walls.Left + Wall, ceiling - 0.05f, front - 0.012f), new(walls.Right - Wall, ceiling, front), Frame);
        joiner.Wood(new(walls.Left + Wall, ceiling - 0.05f, back), new(walls.Right - Wall, ceiling, back + 0.012f), Frame);
    }

    /// <summary>The hole in the floor above a storey through which its flight leaves.</summary>
    Rect? WellAbove(int block, int lv) => rooms.Find(r => r.block == block && r.level == lv + 1 && r.hasWell)?.well;

    /// <summary>Joists above a storey and on them the floor of the next one.</summary>
    void Ceiling(Block b, int lv)
    {
        // An upper storey may reach beyond the one below
        Outline below = Walls(b, lv), above = Walls(b, lv + 1);
        // Back and Left are the low ends, so the smaller value is the outer one there, and the
        // larger at Front and Right.
        float back = MathF.Min(below.Back, above.Back) + Wall, front = MathF.Max(below.Front, above.Front) - Wall;
        float left = MathF.Min(below.Left, above.Left) + Wall, right = MathF.Max(below.Right, above.Right) - Wall;
        float under = CeilY(lv), over = FloorY(lv + 1);
        // A hole is as wide as the boards that it interrupts.
        var well = WellAbove(b.index, lv) is { } w ? Rect.Around(
            new(MathF.Max(left, left + MathF.Floor((w.X - left) / PlankWidth + 0.001f) * PlankWidth), w.Y),
            new(MathF.Min(right, left + MathF.Ceiling((w.Right - left) / PlankWidth - 0.001f) * PlankWidth), w.Bottom))
            : new Rect(right, front, 0, 0);

        for (var z = back + 0.03f; z < front; z += 0.07f)
            if (z + 0.008f > well.Y + 0.0005f && z - 0.008f < well.Bottom - 0.0005f)
            {
                // A joist that meets the hole is laid as two pieces, one on each side.
                Timber(left, well.X, z);
                Timber(well.Right, right, z);
            }
            else Timber(left, right, z);

        var shade = spec.Slot($"in/boards/{b.index}/{lv}");
        for (var x = left; x < right + Wall - 0.033f; x += PlankWidth)
        {
            var end = MathF.Min(x + PlankWidth, right);
            // Drawn once for each board, before the hole is looked at: both halves share a colour,
            // and moving the hole leaves the other boards as they were.
            var colour = Geo.Vary(FloorBoard, shade.N(), 0.1f);
            if (end > well.X + 0.0005f && x < well.Right - 0.0005f)
            {
                Plank(x, end, back, well.Y, colour);
                Plank(x, end, well.Bottom, front, colour);
            }
            else Plank(x, end, back, front, colour);
        }

        // The tongues between the boards, or one storey would shine into the other
        foreach (var p in Subtract([new Rect(left, back, right - left, front - back)], well))
            joiner.Box(new(p.X, under + 0.012f, p.Y), new(p.Right, under + 0.016f, p.Bottom), Joist, Kind.WoodZ);

        // Without a flight the hole is an empty rectangle in the front right corner, which cuts
        // nothing and needs no edging.
        if (well.Width == 0) return;
        Trimmer(well.X, well.Right, well.Bottom, well.Bottom + 0.006f);
        if (well.X > left - Wall + 0.033f) Trimmer(well.X - 0.006f, well.X, well.Y, well.Bottom);
        if (well.Right < right + Wall - 0.033f) Trimmer(well.Right, well.Right + 0.006f, well.Y, well.Bottom);

        void Timber(float x0, float x1, float z)
        {
            // Drops the empty piece that is left where the hole begins or ends at a wall.
            if (x1 - x0 >= 0.003f) joiner.Wood(new(x0, under - 0.022f, z - 0.008f), new(x1, under, z + 0.008f), Joist);
        }

        void Plank(float x0, float x1, float z0, float z1, Color c)
        {
            if (z1 - z0 > 0.002f) joiner.Box(new(x0 + 0.0008f, under, z0), new(x1 - 0.0008f, over, z1), c, Kind.WoodZ);
        }

        // Reaches from the underside of the joists to the top of the boards, and so covers the cut
        // ends of both.
        void Trimmer(float x0, float x1, float z0, float z1) => joiner.Wood(new(x0, under - 0.022f, z0), new(x1, over, z1), Joist);
    }
}
