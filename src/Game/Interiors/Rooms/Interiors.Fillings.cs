/*
 * Builds what fills each opening of the outer walls, from doors and windows to shop counters and
 * loose planks, with the curtains and blinds that go with them. FillOpening chooses by kind and
 * calls the helpers, which add geometry to the joiner. It also records where light enters through
 * AddWindow, and which openings can be seen through in holes. Side walls are built as if they were
 * the front and then turned, so the helpers need to know only front and back.
 */
namespace Reedhaven;

// What fills the openings of the outer walls. Each says how much light it lets in, and through which one can see.
public sealed partial class Interiors
{
    /// <summary>What a window is glazed with, as the light knows it.</summary>
    const int Papered = 0, Barred = 2, Unglazed = 3;

    /// <summary>
    /// Adds one opening's filling to the joiner's geometry, to the windows and, where it stands
    /// open, to holes. Kinds without a case build nothing.
    /// </summary>
    void FillOpening(Room r, Opening o, Block b)
    {
        if (o.kind == OK.Doorway) return;
        var walls = Walls(b, r.level);
        // True for the side walls too, since they are built in the front's position.
        var front = o.wall != 1;
        // Side walls are filled like the front and turned to their places
        var (outer, turns) = o.wall switch { 0 => (walls.Front, 0), 1 => (walls.Back, 0), 2 => (-walls.Left, 3), _ => (walls.Right, 1) };
        // Taken before anything is built, so that Turn at the end moves this filling alone.
        var mark = joiner.Now;
        // zIn is the wall's face in the room; zOut stops 0.002 short of the outer face.
        float zIn = front ? outer - Wall : outer + Wall, zOut = front ? outer - 0.002f : outer + 0.002f;
        float zLo = MathF.Min(zIn, zOut), zHi = MathF.Max(zIn, zOut), zc = (zIn + zOut) / 2;
        // Points from the wall into the room. Adding a multiple of it to zIn comes into the room,
        // subtracting goes into the wall.
        var zSide = front ? -1 : 1;
        // The quarter turn to the right wall reverses the direction along it, so the span is
        // mirrored beforehand: 0.2 to 0.5 becomes −0.5 to −0.2. The left wall's turn keeps the
        // direction.
        var (a, c) = turns == 1 ? (-o.a1, -o.a0) : (o.a0, o.a1);
        float ya = o.y0, yb = o.y1, half = (c - a) / 2;
        switch (o.kind)
        {
            case OK.Door:
                // The leaves start at the top of the sill, so its height of 0.022 returns in the
                // next call.
                Sill(0.022f, 0.004f);
                PlankDoorsAt(a, c, ya + 0.022f, yb, zIn - 0.006f * zSide, zSide);
                break;

            case OK.LatticeDoor or OK.Lattice:
                // The solid panel takes the lower 36 percent, so an opening from 0 to 0.5 has
                // lattice from 0.18 up. Light is counted from there only.
                var panel = ya + 0.36f * (yb - ya);
                Sill(0.022f, 0.004f);
                LatticeDoorsAt(a, c, ya + 0.022f, yb, panel, zc, front);
                Light(panel, yb - 0.012f, half - 0.01f, 0, Papered);
                // No blind hangs at the back, nor where the opening starts at 0.094 or higher,
                // measured in the house and not from the room's floor. Its height is held 0.04
                // below the ceiling.
                if (front && ya < 0.094f) RolledBlind(a - 0.008f, c + 0.008f, MathF.Min(yb + 0.009f, r.hi.Y - 0.04f), zIn + 0.009f * zSide);
                break;

            case OK.Window or OK.Small or OK.LongWindow:
                var small = o.kind == OK.Small;
                WindowFrameAt(a, c, ya, yb, zc, small ? Kind.LatticeBars : Kind.LatticeSquares, front);
                // An inner ledge that juts 0.014 into the room and ends just below the window.
                joiner.BoxMM(new(a - 0.012f, ya - 0.008f, zIn + 0.014f * zSide), new(c + 0.012f, ya, zIn - 0.004f * zSide), Frame, Kind.WoodX);
                Light(ya, yb, half - 0.008f, 0.008f, small ? Barred : Papered);
                // Only plain windows get a blind, and only if more than 0.02 is left under the
                // ceiling.
                if (o.kind == OK.Window && yb + 0.02f < r.hi.Y) RolledBlind(a - 0.006f, c + 0.006f, yb + 0.009f, zIn + 0.009f * zSide);
                break;

            case OK.Open or OK.Arch:
                Head();
                Sill(0.012f, 0.002f);
                Light(ya, yb, half, 0, Unglazed);
                // Before the wall lie the dark leaf that stands for the depth of an archway, and the curtains of highland doors.
                Hole(a, c, ya + 0.012f, yb, zIn, zOut, front, turns, o.kind == OK.Arch ? 0.04f : house.body is null ? 0.025f : 0.08f);
                break;

            case OK.Counter:
                // Planks close the part below the counter; light and view begin above it.
                var counter = ya + 0.176f;
                PlanksAt(a, c, ya, counter, zIn - 0.004f * zSide, zSide);
                joiner.Wood(new(a, counter, zLo - 0.03f), new(c, counter + 0.012f, zHi + 0.002f), Pale);
                Head();
                Light(counter, yb, half, 0, Unglazed);
                // Starts 0.004 above the counter's board, which is 0.012 thick.
                Hole(a, c, counter + 0.016f, yb, zIn, zOut, front, turns);
                break;

            case OK.Planks:
                PlanksAt(a, c, ya, yb, zIn - 0.004f * zSide, zSide);
                break;
        }
        // Must come last: it turns whatever the joiner gained since the mark. Windows and holes
        // are kept elsewhere, so Light and Hole turn their own points with the same number of
        // quarters.
        joiner.Turn(mark.Vertices, mark.Boxes, default, turns);

        // The sill stands out by proud on both faces of the wall.
        void Sill(float height, float proud) => joiner.Wood(new(a, ya, zLo - proud), new(c, ya + height, zHi + proud), Frame);
        // It stands out a little from the plaster in which it lies.
        void Head() => joiner.Wood(new(a - 0.01f, yb, front ? zLo - 0.002f : zLo), new(c + 0.01f, yb + 0.02f, front ? zHi : zHi + 0.002f), Frame);
        void Light(float low, float high, float halfWidth, float frame, int pane) =>
            AddWindow(Quarter(new((a + c) / 2, (low + high) / 2, zIn), turns), halfWidth, (high - low) / 2 - frame, r.id, pane, o.wall);
    }

    /// <summary>Two leaves of planks with a ledge and latches on the room's side.</summary>
    void PlankDoorsAt(float a, float b, float ya, float yb, float z, int zSide)
    {
        // Planks are about 0.045 wide, at least four of them: an opening of 0.3 gets 7 of nearly
        // 0.043.
        var n = Math.Max(4, Maths.Round((b - a) / 0.045f));
        var wide = (b - a) / n;
        for (var i = 0; i < n; i++) joiner.Wood(new(a + wide * i + 0.0006f, ya, z - 0.005f), new(a + wide * (i + 1) - 0.0006f, yb, z + 0.005f), Board);
        Joints(a, b, ya, yb, z);
        // Planks and ledge are each 0.005 to either side of their middles, so 0.011 leaves them
        // 0.001 apart on the room's side.
        var ledge = z + 0.011f * zSide;
        joiner.Wood(new(a - 0.02f, ya + 0.17f, ledge - 0.005f), new(b + 0.02f, ya + 0.185f, ledge + 0.005f), Frame);
        // The latches sit beside the leaves, around the ends of the ledge, which reaches 0.02 past
        // the opening on both sides.
        Latch(a - 0.012f);
        Latch(b + 0.004f);

        void Latch(float x) => joiner.Wood(new(x, ya + 0.16f, ledge - 0.008f), new(x + 0.008f, ya + 0.195f, ledge + 0.008f), DarkWood);
    }

    /// <summary>Loose planks behind a batten, some shorter than the others.</summary>
    void PlanksAt(float a, float b, float ya, float yb, float z, int zSide)
    {
        var chance = spec.Slot("in/planks/" + Spelt(a, "0.000"));
        var n = Math.Max(3, Maths.Round((b - a) / 0.055f));
        var wide = (b - a) / n;
        for (var i = 0; i < n; i++)
        {
            // Three draws for each plank, in this order: length, timber, shade. Another draw in
            // between would change all the planks after it.
            var shorter = chance.N() < 0.2f ? 0.01f : 0;
            var timber = chance.N() < 0.5f ? Board : FloorBoard;
            var colour = Geo.Vary(timber, chance.N(), 0.12f);
            joiner.Wood(new(a + wide * i + 0.001f, ya, z - 0.006f), new(a + wide * (i + 1) - 0.001f, yb - shorter, z + 0.006f), colour);
        }
        // Ends where the shorter planks end, or the strip would show above them; the batten in
        // front covers that edge.
        Joints(a, b, ya, yb - 0.01f, z);
        var batten = z + 0.008f * zSide;
        joiner.Wood(new(a, yb - 0.02f, batten - 0.004f), new(b, yb - 0.008f, batten + 0.004f), Frame);
    }

    /// <summary>Closes the joints between planks, or the street would shine through them.</summary>
    void Joints(float a, float b, float ya, float yb, float z) => joiner.Wood(new(a, ya, z - 0.001f), new(b, yb, z + 0.001f), Joist);

    /// <summary>Door leaves: a panel below, papered lattice above.</summary>
    /// <param name="py0">Where the lattice begins.</param>
    void LatticeDoorsAt(float a, float b, float ya, float yb, float py0, float zc, bool front)
    {
        // Openings wider than 0.32 get four leaves, others two.
        var leaves = b - a > 0.32f ? 4 : 2;
        var wide = (b - a) / leaves;
        // The middle of the whole lattice, not of one leaf, so that the pattern passes unbroken
        // across the leaves.
        var origin = new Vector2((a + b) / 2, (py0 + yb - 0.012f) / 2);
        for (var i = 0; i < leaves; i++)
        {
            float lo = a + wide * i, hi = lo + wide;
            // The frame is the deepest part, then the raised panel, then the board, so their faces
            // lie in different planes.
            Member(lo, lo + 0.007f, ya, yb, 0.008f, Frame);
            Member(hi - 0.007f, hi, ya, yb, 0.008f, Frame);
            Member(lo, hi, yb - 0.012f, yb, 0.008f, Frame);
            Member(lo, hi, py0 - 0.01f, py0, 0.008f, Frame);
            Member(lo, hi, ya, ya + 0.008f, 0.008f, Frame);
            Member(lo + 0.007f, hi - 0.007f, ya + 0.008f, py0 - 0.01f, 0.004f, Board);
            // The raised panel keeps 0.03 clear below and above, so it needs more than 0.06 of
            // height to exist at all.
            if (py0 - ya > 0.06f) Member(lo + 0.015f, hi - 0.015f, ya + 0.03f, py0 - 0.03f, 0.0055f, DarkWood);
            joiner.LatticePanel(lo + 0.007f, hi - 0.007f, py0, yb - 0.012f, zc, Kind.LatticeSquares, origin);
            WindowPaperAt(lo + 0.007f, hi - 0.007f, py0, yb - 0.012f, zc, front);
        }

        void Member(float x0, float x1, float y0, float y1, float halfDepth, Color c) => joiner.Wood(new(x0, y0, zc - halfDepth), new(x1, y1, zc + halfDepth), c);
    }

    void WindowFrameAt(float a, float b, float ya, float yb, float zc, Kind kind, bool front)
    {
        Member(a, a + 0.009f, ya, yb);
        Member(b - 0.009f, b, ya, yb);
        Member(a, b, ya, ya + 0.009f);
        Member(a, b, yb - 0.009f, yb);
        // The number of lights follows from the width in units of M. If it rounds to 1 or less,
        // the loop does not run and no upright divides the window.
        var lights = Maths.Round((b - a) / M);
        for (var i = 1; i < lights; i++)
        {
            var x = a + (b - a) * i / lights;
            Member(x - 0.0045f, x + 0.0045f, ya, yb);
        }
        joiner.LatticePanel(a + 0.009f, b - 0.009f, ya + 0.009f, yb - 0.009f, zc, kind, new((a + b) / 2, (ya + yb) / 2));
        WindowPaperAt(a + 0.009f, b - 0.009f, ya + 0.009f, yb - 0.009f, zc, front);

        void Member(float x0, float x1, float y0, float y1) => joiner.Wood(new(x0, y0, zc - 0.012f), new(x1, y1, zc + 0.012f), Frame);
    }

    /// <summary>Paper lies on the outer side of its lattice.</summary>
    void WindowPaperAt(float a, float b, float ya, float yb, float zc, bool front)
    {
        // The count before the quad tells Tag where the paper begins, so the lattice made earlier
        // keeps its own kind.
        var first = joiner.g.Count;
        var z = front ? zc + 0.005f : zc - 0.005f;
        joiner.QuadN(new(a, ya, z), new(b, ya, z), new(b, yb, z), new(a, yb, z), front ? -Forward : Forward, Geo.Hex("#efe6d0"));
        joiner.Tag(first, Kind.Paper);
    }

    /// <summary>Where the street is seen from the room, and the room from the street.</summary>
    /// <param name="reach">How far it reaches into the street.</param>
    void Hole(float a0, float a1, float y0, float y1, float zIn, float zOut, bool front, int turns, float reach = 0.025f)
    {
        // The box starts 0.01 inside the room and ends reach beyond the outer face, so it takes in
        // the wall's whole thickness.
        Vector3 lo = new(a0, y0, front ? zIn - 0.01f : zOut - reach), hi = new(a1, y1, front ? zOut + reach : zIn + 0.01f);
        (lo, hi) = (Quarter(lo, turns), Quarter(hi, turns));
        // A turn can make the lower corner the higher one on an axis, so the two are sorted again
        // before they are stored.
        holes.Add((Vector3.Min(lo, hi), Vector3.Max(lo, hi)));
    }

    /// <summary>Two curtains before a passage in a wall along x.</summary>
    void CurtainZ(float pz, float a, float b, float top)
    {
        joiner.Rod(new(a - 0.004f, top - 0.004f, pz + 0.013f), new(b + 0.004f, top - 0.004f, pz + 0.013f), 0.0022f, Frame, Kind.WoodX, 6);
        var half = (b - a) / 2;
        // Each curtain shows half of the cloth's picture, and the second begins where the first
        // one's half ends.
        var left = AtlasIndigo with { Width = AtlasIndigo.Width / 2 };
        Hang(a, left);
        // Both are 0.0015 narrower than half the passage and the second starts that much past the
        // middle, which leaves a slit of 0.003 between them.
        Hang(a + half + 0.0015f, left with { X = left.Right });

        // The cloth hangs from 0.006 to 0.17 below the top, so it covers only the upper part of a
        // higher passage.
        void Hang(float x, Rect cloth) => joiner.ClothPanel(new(x, 0, pz + 0.0145f), Right, half - 0.0015f, top - 0.006f, top - 0.17f, Forward, cloth, Color.One, 4, 0.0022f, 0.003f);
    }

    /// <summary>A bamboo blind, rolled up and tied.</summary>
    void RolledBlind(float a, float b, float y, float z)
    {
        var cord = Geo.Hex("#6e3324");
        joiner.Rod(new(a, y, z), new(b, y, z), 0.0065f, Geo.Hex("#9a8a5e"), Kind.WoodX, 12, Geo.Hex("#6e6040"));
        // The ties sit evenly from both ends: on a blind from 0 to 0.5 they are at 0.11 and 0.39.
        Tie(a + 0.22f * (b - a));
        Tie(a + 0.78f * (b - a));

        void Tie(float x)
        {
            joiner.Lathe(new(x, y - 0.0075f, z), [(0.0071f, 0), (0.0071f, 0.0035f)], cord, 10, Kind.Paint);
            // The loose end of the cord hangs 0.023 down, leaning slightly towards lower z.
            joiner.Rod(new(x, y - 0.007f, z - 0.006f), new(x, y - 0.03f, z - 0.007f), 0.0006f, cord, Kind.Paint, 4);
        }
    }
}
