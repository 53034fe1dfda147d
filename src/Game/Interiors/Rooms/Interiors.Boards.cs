/*
 * Turns the player's choices for a house into boarding on its outer walls and into the partitions
 * between its rooms. WallFinish finds which sides of a room lie on an outer wall and hands each to
 * Boards, while Partition picks one of the ways to fill the line between two rooms. Both work in
 * wall coordinates: a runs along the wall, y up, and s across it from its plane. PP turns these
 * into points of the house, so the same code serves walls along x and along z. PWood and PLattice
 * pass the results to the joiner, which collects the geometry.
 */
namespace Reedhaven;

// Boards: on the outer walls where the player wants them, and between the rooms
public sealed partial class Interiors
{
    /// <summary>
    /// The width of a whole board; the last one of a wall is cut to what remains.
    /// </summary>
    const float BoardWidth = 0.036f;

    /// <summary>The player's boarding of the outer walls of a room, up to the ceiling or to a rail.</summary>
    void WallFinish(Room r, Block b)
    {
        var choice = spec.Get("in:wall/" + RoomKey(r));
        if (choice is not ("boards" or "half")) return;
        var rail = choice == "half";
        // The half choice ends 0.15 above the floor under a rail, the full one at the ceiling.
        var top = rail ? r.lo.Y + 0.15f : r.hi.Y;
        var shade = spec.Slot("in/wallboards/" + RoomKey(r));
        var walls = Walls(b, r.level);
        // A side is boarded only if it lies within 0.004 of the inner face of an outer wall, which
        // is the wall's line moved inwards by Wall. Sides that face another room fail this test
        // and stay bare. The front is the side with the greater z, so its boards grow towards −1;
        // strip rooms get none there.
        if (!r.strip && Near(r.hi.Z, walls.Front - Wall)) Boards(true, r.hi.Z, -1, r.lo.X, r.hi.X, r.lo.Y, top, On(0), shade, rail);
        if (Near(r.lo.Z, walls.Back + Wall)) Boards(true, r.lo.Z, 1, r.lo.X, r.hi.X, r.lo.Y, top, On(1), shade, rail);
        if (Near(r.lo.X, walls.Left + Wall)) Boards(false, r.lo.X, 1, r.lo.Z, r.hi.Z, r.lo.Y, top, On(2), shade, rail);
        if (Near(r.hi.X, walls.Right - Wall)) Boards(false, r.hi.X, -1, r.lo.Z, r.hi.Z, r.lo.Y, top, On(3), shade, rail);

        // Outer walls count as 0 front, 1 back, 2 left and 3 right. Openings of kind Doorway are
        // left out, so they cut no hole in the boards.
        List<Opening> On(int wall) => r.openings.FindAll(o => o.wall == wall && o.kind != OK.Doorway);
        static bool Near(float a, float b) => MathF.Abs(a - b) < 0.004f;
    }

    /// <param name="inward">+1 or −1: the side of the face on which the boards lie.</param>
    void Boards(bool alongX, float face, int inward, float a0, float a1, float ya, float yb, List<Opening> holes, Houses.Rand rr, bool rail)
    {
        // Stopping 0.001 short of the end keeps rounding from adding a sliver. A wall from 0 to
        // 0.1 gets boards at 0, 0.036 and 0.072, the last one 0.028 wide.
        for (var s = a0; s < a1 - 0.001f; s += BoardWidth)
        {
            // Drawn once for each strip, before it is cut around the holes, so that the pieces
            // above and below an opening match.
            var colour = Geo.Vary(Board, rr.N(), 0.08f);
            Around(holes, s, MathF.Min(s + BoardWidth, a1), ya, yb, 0.0008f, (p0, p1, y0, y1) =>
                joiner.BoxMM(PP(alongX, face, p0, y0, 0), PP(alongX, face, p1, y1, inward * 0.004f), colour, Kind.WoodY));
        }
        // The rail is centred on the boards' upper edge and twice as deep as they are, so it hides
        // their ends.
        if (rail) PWood(alongX, face, a0, a1, yb - 0.004f, yb + 0.004f, 0, inward * 0.008f, Frame);
    }

    /// <summary>A point of a partition: along it, up, and across it.</summary>
    static Vector3 PP(bool alongX, float at, float a, float y, float s) => alongX ? new(a, y, at + s) : new(at + s, y, a);

    /// <summary>
    /// The offsets s0 and s1 are signed distances from the wall's plane; −0.002 to 0.002 makes a
    /// piece 0.004 thick in its middle.
    /// </summary>
    void PWood(bool alongX, float at, float a0, float a1, float y0, float y1, float s0, float s1, Color c) =>
        joiner.WoodMM(PP(alongX, at, a0, y0, s0), PP(alongX, at, a1, y1, s1), c);

    /// <summary>What stands between two rooms: boards, or what the player put in their place.</summary>
    void Partition(string key, bool alongX, float at, float a0, float a1, float ya, float yb, List<Opening> doors)
    {
        // An absent or unknown choice falls through to the board wall, so a new kind of partition
        // needs its own case below.
        var choice = spec.Get("in:part/" + key);
        // These two choices leave the line between the rooms open, so a flat board covers it,
        // standing only 0.0012 above ya.
        if (choice is "none" or "frame") PWood(alongX, at, a0 - 0.009f, a1 + 0.009f, ya - 0.004f, ya + 0.0012f, -0.011f, 0.011f, Board);
        switch (choice)
        {
            case "none": break;
            case "frame": FramePartition(alongX, at, a0, a1, ya, yb); break;
            case "lattice": LatticePartition(alongX, at, a0, a1, ya, yb, doors); break;
            default: BoardWall(alongX, at, a0, a1, ya, yb, doors); break;
        }
    }

    void BoardWall(bool alongX, float at, float a0, float a1, float ya, float yb, List<Opening> doors)
    {
        // The slot is named by the wall's position and the height of its foot, not by the
        // partition's key.
        var shade = spec.Slot($"in/board/{Spelt(at, "0.000")}/{Spelt(ya, "0.00")}");
        var end = a1 + 0.009f;
        // The wall reaches 0.009 past both ends of its line. From 0 to 0.1 it therefore runs from
        // −0.009 to 0.109, in three whole boards and one of 0.01.
        for (var s = a0 - 0.009f; s < end - 0.001f; s += BoardWidth)
        {
            var colour = Geo.Vary(Board, shade.N(), 0.08f);
            // Each board gives up 0.0006 on both edges, which draws a visible joint of 0.0012
            // between neighbours.
            Around(doors, s, MathF.Min(s + BoardWidth, end), ya, yb, 0.0008f, (p0, p1, y0, y1) =>
                joiner.BoxMM(PP(alongX, at, p0 + 0.0006f, y0, -Part / 2), PP(alongX, at, p1 - 0.0006f, y1, Part / 2), colour, Kind.WoodY));
        }
        // The tongues between the boards, or daylight would shine through the wall
        Around(doors, a0 - 0.009f, end, ya, yb, 0.0008f, (p0, p1, y0, y1) => PWood(alongX, at, p0, p1, y0, y1, -0.002f, 0.002f, Joist));
        // Door frames come after the boards and are deeper than the tongues. A curtain needs a
        // different call for each direction of the wall; the lattice partition below hangs none.
        foreach (var d in doors)
        {
            DoorFrame(alongX, at, ya, d);
            if (!d.curtain) continue;
            if (alongX) CurtainZ(at, d.a0, d.a1, d.y1);
            else joiner.Curtain(at, d.a0, d.a1, d.y1);
        }
    }

    void DoorFrame(bool alongX, float at, float ya, Opening d)
    {
        // The posts stand outside the opening and the head lies on top of it, so the frame does
        // not narrow the passage.
        Member(d.a0 - 0.008f, d.a0, ya, d.y1);
        Member(d.a1, d.a1 + 0.008f, ya, d.y1);
        Member(d.a0 - 0.008f, d.a1 + 0.008f, d.y1, d.y1 + 0.01f);

        void Member(float p0, float p1, float y0, float y1) => PWood(alongX, at, p0, p1, y0, y1, -0.012f, 0.012f, Frame);
    }

    /// <summary>Leaves of lattice over low panels. Between two doors that nearly touch stands none.</summary>
    void LatticePartition(bool alongX, float at, float a0, float a1, float ya, float yb, List<Opening> doors)
    {
        (a0, a1) = (a0 - 0.009f, a1 + 0.009f);
        // Shared by all the panels of this partition, so that the lattice pattern runs on from
        // leaf to leaf and over the doors.
        var origin = new Vector2((a0 + a1) / 2, (ya + yb) / 2);
        var start = a0;
        // Sweeps along the wall with start as the end of what is already dealt with, which needs
        // the doors in order of a0. With doors at 0.3 to 0.4 and 0.41 to 0.5, leaves fill the wall
        // up to 0.3 and from 0.5 on, but not the gap of 0.01.
        foreach (var d in doors.OrderBy(static d => d.a0))
        {
            if (d.a0 > start + 0.02f) Leaves(start, d.a0);
            // The maximum keeps start from moving back when one door lies within another.
            start = MathF.Max(start, d.a1);
        }
        if (a1 > start + 0.02f) Leaves(start, a1);

        foreach (var d in doors)
        {
            DoorFrame(alongX, at, ya, d);
            // The door's head takes 0.01 and the top rail 0.014, so the limit of 0.03 leaves a
            // lattice at least 0.006 high.
            if (yb - d.y1 > 0.03f) PLattice(alongX, at, d.a0, d.a1, d.y1 + 0.01f, yb - 0.014f, Kind.LatticeSquares, origin);
            Member(d.a0, d.a1, yb - 0.014f, yb);
        }

        void Leaves(float from, float to)
        {
            // Leaves come out near 0.09 wide and share the length evenly: 0.309 gives 3 leaves of
            // 0.103. A short stretch still gets one.
            var n = Math.Max(1, Maths.Round((to - from) / 0.09f));
            var wide = (to - from) / n;
            for (var i = 0; i < n; i++)
            {
                float p0 = from + wide * i, p1 = p0 + wide;
                Member(p0, p0 + 0.006f, ya, yb);
                Member(p1 - 0.006f, p1, ya, yb);
                Member(p0, p1, ya, ya + 0.008f);
                Member(p0, p1, ya + 0.125f, ya + 0.133f);
                Member(p0, p1, yb - 0.014f, yb);
                // Half as thick as the members around it, so the panel lies 0.003 behind their
                // faces on both sides.
                PWood(alongX, at, p0 + 0.006f, p1 - 0.006f, ya + 0.008f, ya + 0.125f, -0.003f, 0.003f, Board);
                PLattice(alongX, at, p0 + 0.006f, p1 - 0.006f, ya + 0.133f, yb - 0.014f, Kind.LatticeSquares, origin);
            }
        }

        void Member(float p0, float p1, float y0, float y1) => PWood(alongX, at, p0, p1, y0, y1, -0.006f, 0.006f, Frame);
    }

    /// <summary>An open frame whose frieze is cracked like ice.</summary>
    void FramePartition(bool alongX, float at, float a0, float a1, float ya, float yb)
    {
        (a0, a1) = (a0 - 0.009f, a1 + 0.009f);
        // Nothing is built in the middle below yb − 0.07, which is why this partition takes no
        // list of doors.
        Member(a0, a0 + 0.03f, ya, yb, 0.008f);
        Member(a1 - 0.03f, a1, ya, yb, 0.008f);
        Member(a0, a1, yb - 0.016f, yb, 0.008f);
        Member(a0 + 0.03f, a1 - 0.03f, yb - 0.07f, yb - 0.064f, 0.005f);
        PLattice(alongX, at, a0 + 0.03f, a1 - 0.03f, yb - 0.064f, yb - 0.016f, Kind.LatticeIce, new Vector2((a0 + a1) / 2, yb));
        // Small brackets in the corners under the frieze, thinner than its rail and the posts.
        Member(a0 + 0.03f, a0 + 0.06f, yb - 0.1f, yb - 0.07f, 0.004f);
        Member(a1 - 0.06f, a1 - 0.03f, yb - 0.1f, yb - 0.07f, 0.004f);

        void Member(float p0, float p1, float y0, float y1, float half) => PWood(alongX, at, p0, p1, y0, y1, -half, half, Frame);
    }

    void PLattice(bool alongX, float at, float a0, float a1, float y0, float y1, Kind kind, Vector2 origin)
    {
        // Must be read before the quad is added, since Tag uses it to find the new vertices.
        var first = joiner.g.Count;
        joiner.Quad(PP(alongX, at, a0, y0, 0), PP(alongX, at, a1, y0, 0), PP(alongX, at, a1, y1, 0), PP(alongX, at, a0, y1, 0),
            alongX ? Forward : Right, Frame, U(a0, y0), U(a1, y0), U(a1, y1), U(a0, y1));
        joiner.Tag(first, kind);

        // Texture coordinates are distances from origin in wall units, so panels with the same
        // origin continue one another's pattern.
        Vector2 U(float a, float y) => new Vector2(a, y) - origin;
    }
}
