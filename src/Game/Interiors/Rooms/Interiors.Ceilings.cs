/*
 * Builds the ceiling that the player chose for a room, and nothing when there is no choice.
 * RoomCeiling fixes the height, cuts the stair well out of the room's rectangle with Subtract and
 * lays a thin panel under each remaining part. Plaster then gets a cornice, and other choices get
 * battens hung below the panels. The battens are fitted to the same parts, so the parts must be
 * settled first.
 */
namespace Reedhaven;

// The player's ceilings. Without one the joists stay in sight, or the roof.
public sealed partial class Interiors
{
    void RoomCeiling(Room r, Block b, bool topLv)
    {
        if (spec.Get("in:ceil/" + RoomKey(r)) is not { } choice) return;
        // Hangs below the walls' top or the storey's ceiling, but at least 0.366 above the floor:
        // with the floor at 0 and CeilY at 0.38, 0.356 is raised to 0.366.
        var y = MathF.Max(topLv ? b.top - 0.05f : CeilY(r.level) - 0.024f, r.lo.Y + 0.366f);
        // These rectangles lie on the floor plan, so their Y and Bottom are z in the house.
        var parts = new List<Rect> { new(r.lo.X, r.lo.Z, r.W, r.Dp) };
        if (WellAbove(r.block, r.level) is { } well) parts = Subtract(parts, well);

        var (plaster, coffer) = (choice == "plaster", choice == "coffer");
        var panel = plaster ? Plaster : coffer ? FloorBoard * 1.15f : Geo.Hex("#9a7a56");
        foreach (var p in parts) joiner.Box(new(p.X, y, p.Y), new(p.Right, y + 0.003f, p.Bottom), panel, plaster ? Kind.Plaster : Kind.WoodX);
        if (plaster)
        {
            // Two strips make a stepped profile: a wide shallow one, and a narrow one that reaches
            // lower beside the wall.
            Cornice(r, y, 0.008f, 0.0035f);
            Cornice(r, y, 0.004f, 0.007f);
            return;
        }

        var wood = coffer ? Frame : Frame * 1.1f;
        if (choice == "boards")
            for (var z = r.lo.Z + 0.035f; z < r.hi.Z - 0.012f; z += 0.07f) Batten(true, z, 0.006f, 0.0035f);
        else
        {
            // Coffers, and any choice without a branch of its own, get a grid. The loops start at
            // 1 because the border battens close the outer edges.
            int across = Squares(r.W), deep = Squares(r.Dp);
            for (var i = 1; i < across; i++) Batten(false, r.lo.X + r.W * i / across, 0.006f, 0.006f);
            // A little lower than those they cross, so that no two faces lie in one plane
            for (var i = 1; i < deep; i++) Batten(true, r.lo.Z + r.Dp * i / deep, 0.006f, 0.0058f);
        }
        // Centred half their width from the wall, the border battens lie flush with it. They hang
        // lower than the others and so cover their ends.
        Batten(true, r.lo.Z + 0.005f, 0.01f, 0.007f);
        Batten(true, r.hi.Z - 0.005f, 0.01f, 0.007f);
        Batten(false, r.lo.X + 0.005f, 0.01f, 0.007f);
        Batten(false, r.hi.X - 0.005f, 0.01f, 0.007f);

        // Squares are about 0.06 wide, with two as the least: 0.5 gives 8, while 0.1 also rounds
        // to 2.
        static int Squares(float length) => Maths.Round(length / 0.06f) is >= 3 and var n ? n : 2;

        // Battens hang under the parts that they cross wholly.
        void Batten(bool alongX, float at, float w, float h)
        {
            // A batten that straddles the edge of a part is left out there rather than cut. The
            // small tolerance keeps rounding from dropping one that lies exactly on the edge.
            float from = at - w / 2, to = at + w / 2;
            foreach (var p in parts)
                if (alongX && from >= p.Y - 0.0001f && to <= p.Bottom + 0.0001f) joiner.Box(new(p.X, y - h, from), new(p.Right, y, to), wood, Kind.WoodX);
                else if (!alongX && from >= p.X - 0.0001f && to <= p.Right + 0.0001f) joiner.Box(new(from, y - h, p.Y), new(to, y, p.Bottom), wood, Kind.WoodZ);
        }
    }

    void Cornice(Room r, float y, float depth, float height)
    {
        var (lo, hi) = (r.lo with { Y = y - height }, r.hi with { Y = y });
        Strip(lo, hi with { Z = lo.Z + depth });
        Strip(lo with { Z = hi.Z - depth }, hi);
        Strip(lo, hi with { X = lo.X + depth });
        Strip(lo with { X = hi.X - depth }, hi);

        void Strip(Vector3 a, Vector3 b) => joiner.BoxRaw(a, b, Plaster * 0.94f, Kind.Plaster);
    }

    /// <summary>What is left of some rectangles beside a hole.</summary>
    static List<Rect> Subtract(List<Rect> rs, Rect h)
    {
        var left = new List<Rect>();
        foreach (var q in rs)
        {
            // Rectangles that merely touch the hole count as apart and stay whole.
            if (q.X >= h.Right || h.X >= q.Right || q.Y >= h.Bottom || h.Y >= q.Bottom)
            {
                left.Add(q);
                continue;
            }
            // Full-width pieces before and behind the hole, then the sides between them, so
            // nothing overlaps. A 4 by 4 square with a hole from (1, 1) to (2, 3) leaves 4 + 4 + 2
            // + 4 = 14.
            float from = MathF.Max(q.Y, h.Y), to = MathF.Min(q.Bottom, h.Bottom);
            Keep(q.X, q.Y, q.Right, from);
            Keep(q.X, to, q.Right, q.Bottom);
            Keep(q.X, from, h.X, to);
            Keep(h.Right, from, q.Right, to);
        }
        return left;

        void Keep(float x0, float y0, float x1, float y1)
        {
            // Where the hole reaches or passes an edge, the piece there has no size or a negative
            // one and is dropped.
            if (x1 > x0 && y1 > y0) left.Add(new Rect(x0, y0, x1 - x0, y1 - y0));
        }
    }
}
