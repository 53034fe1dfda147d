/*
 * Builds the timber under and around raised houses. LabStilts sets posts from the ground up to the
 * floor, ties them with beams and braces, and then calls LabStairs for the flights; LabWalkway
 * stands apart and spans two houses with a deck, railings, a roof and, if it is long enough, two
 * supports. All of them only add shapes to the HouseParts they are given. Heights below the floor
 * are therefore negative.
 */
namespace Reedhaven;

// What carries a raised house, and the ways up to it. The floor lies at height 0, the ground below it.
public static partial class Houses
{
    /// <summary>How far the stairs of a raised house reach out.</summary>
    public static float StairRun(float elev) => elev * 1.25f + 0.05f;

    /// <summary>Posts down to the ground, with beams, braces and stairs.</summary>
    public static void LabStilts(HouseParts P, LabHouseSpec h)
    {
        // Leaves before LabStairs is reached too, so a house this low gets no steps from here.
        if (h.elev < 0.02f) return;
        var r = LabSheet(h).Slot("stilts");
        var inside = h.Polygon ? 0.04f : 0.03f;
        foreach (var (x, z) in PostsAround(h, 0.45f, inside, 1))
        {
            // GroundAt counts from the base level, which lies elev below the floor. With elev 0.3
            // and ground 0.05 the foot is at -0.25, and the post is 0.251 long.
            var foot = h.GroundAt(x, z) - h.elev;
            Post(P, Matrix4x4.Identity, new Vector3(x, foot, z), 0.001f - foot, 0.022f, Geo.Vary(Timber, r.N(), 0.08f), true, r);
        }

        // Beams under the floor, braces under long legs
        var braced = h.elev >= 0.18f;
        // Half the beam's thickness of 0.04, so that its top is flush with the floor at 0.
        var beam = new Vector3(0, -0.02f, 0);
        if (h.Polygon)
        {
            // The same arguments as for the posts above, so that the beams end exactly at them;
            // the remainder below joins the last post to the first.
            var posts = PostsAround(h, 0.45f, inside, 1);
            for (var k = 0; k < posts.Count; k++)
            {
                var (a, b) = (posts[k], posts[(k + 1) % posts.Count]);
                P.timber.Beam(Matrix4x4.Identity, beam + new Vector3(a.x, 0, a.z), beam + new Vector3(b.x, 0, b.z), 0.04f, 0.04f, Lintel);
                if (braced) Brace(a.x, a.z, b.x, b.z);
            }
        }
        else
        {
            float hx = h.Lf / 2 - inside, hz = h.Wf / 2 - inside;
            // Must match the spacing in PostsAround for 0.45, or the braces would miss the posts
            // along front and back.
            var bays = Math.Max(1, Maths.Round(h.Lf / 0.45f));
            for (var side = -1; side <= 1; side += 2)
            {
                P.timber.Box(Geo.Mat(0, -0.02f, side * hz, h.Lf, 0.04f, 0.04f), Lintel);
                P.timber.Box(Geo.Mat(side * hx, -0.02f, 0, 0.04f, 0.04f, h.Wf), Lintel);
                if (!braced) continue;
                for (var i = 0; i < bays; i++)
                {
                    float a = 2 * hx * i / bays - hx, b = 2 * hx * (i + 1) / bays - hx;
                    Brace(a, side * hz, b, side * hz);
                    // Long legs get a second brace the other way, which makes a cross.
                    if (h.elev > 0.4f) Brace(b, side * hz, a, side * hz);
                }
                // Short struts at the two ends, from each corner post up to the beam at 0.4 of the
                // half depth.
                for (var end = -1; end <= 1; end += 2)
                    Strut(P, Matrix4x4.Identity, new Vector3(side * hx, -0.55f * h.elev, end * hz), new Vector3(side * hx, -0.02f, end * 0.4f * hz), 0.011f, Timber);
            }
        }
        LabStairs(P, h);

        // Rises from the first point to the second, so swapping the points mirrors the brace.
        void Brace(float x0, float z0, float x1, float z1) =>
            Strut(P, Matrix4x4.Identity, new Vector3(x0, 0.08f - h.elev, z0), new Vector3(x1, -0.06f, z1), 0.011f, Timber);
    }

    /// <summary>A flight of open steps before each door.</summary>
    public static void LabStairs(HouseParts P, LabHouseSpec h)
    {
        var run = StairRun(h.elev);
        foreach (var (side, x) in h.stairs)
        {
            var F = SideFrame(h, side);
            var wall = h.HalfDepth(side);
            var door = F.Point(new Vector3(x, 0, wall));
            // The ground is sampled at the door, not at the far end of the flight, while run
            // follows elev alone.
            var drop = h.elev - h.GroundAt(door.X, door.Z);
            // A drop of 0.4 gives 7 steps; even a tiny drop gets 2.
            var steps = Math.Max(2, Maths.Round(drop / 0.055f));
            for (var i = 0; i < steps; i++)
            {
                // Step 0 is the lowest and farthest out, and the top of the last one is level with
                // the floor. The extra 0.012 makes neighbouring treads overlap.
                var tread = Geo.Mat(x, drop * (i + 1) / steps - drop - 0.008f, wall + run - run * (i + 0.5f) / steps, 0.22f, 0.016f, run / steps + 0.012f);
                P.timber.Box(F * tread, Geo.Vary(Plank, Noise.Hash(i, side, 61), 0.08f));
            }
            for (var s = -1; s <= 1; s += 2)
            {
                var beside = x + 0.118f * s;
                // The stringer is the hypotenuse of drop and run, placed by its middle and tilted
                // to match.
                P.timber.Box(F * Geo.Mat(beside, -0.01f - drop / 2, wall + run / 2, 0.016f, 0.04f, MathF.Sqrt(drop * drop + run * run), 0, MathF.Atan2(drop, run)), Lintel);
                P.timber.Box(F * Geo.Mat(beside, 0.06f - drop, wall + run - 0.01f, 0.022f, 0.12f, 0.022f), Lintel);
            }
        }
    }

    /// <summary>A roofed bridge between the floors of two houses, in the frame of the first.</summary>
    /// <param name="groundA">Height of the ground below its beginning.</param>
    public static void LabWalkway(HouseParts P, LabHouseSpec h, Vector3 a, Vector3 b, float groundA, float groundB)
    {
        Vector3 way = b - a, level = way with { Y = 0 };
        // Also keeps out a bridge of no length or one straight up, for which the division or the
        // cross product below would have no direction to give.
        if (level.Length() < 0.02f) return;
        var r = LabSheet(h).Slot("walk");
        var length = way.Length();
        Vector3 along = way / length, across = Maths.Normalise(Vector3.Cross(along, Vector3.UnitY));
        // Origin of the frame, so x runs from -length / 2 to length / 2. Its y axis stays upright
        // even when the bridge slopes, which keeps balusters and posts vertical.
        var middle = (a + b) / 2;
        // x runs along the bridge, and heights count from its deck
        var T = new Matrix4x4(new Vector4(along, 0), new Vector4(0, 1, 0, 0), new Vector4(across, 0), new Vector4(middle, 1));

        // Deck of boards
        var plank = Geo.Vary(Plank, r.N(), 0.06f);
        var boards = Math.Max(1, Maths.Round(length / 0.055f));
        for (var i = 0; i < boards; i++)
            P.timber.Box(T * Geo.Mat(length * ((i + 0.5f) / boards - 0.5f), -0.012f, 0, length / boards - 0.004f, 0.024f, 0.26f), Geo.Vary(plank, Noise.Hash(i, boards, 67), 0.08f));

        // Balusters, and posts under the roof
        var bays = Math.Max(1, Maths.Round(level.Length() / 0.22f));
        // One pair more than there are bays. A level length of 0.9 gives 4 bays and 5 pairs, with
        // roof posts at pairs 0, 2 and 4.
        for (var i = 0; i <= bays; i++)
            for (var side = -1; side <= 1; side += 2)
            {
                float x = length * ((float)i / bays - 0.5f), z = 0.118f * side;
                P.timber.Box(T * Geo.Mat(x, 0.07f, z, 0.016f, 0.14f, 0.016f), Lintel);
                if (i % 2 == 0) P.timber.Box(T * Geo.Mat(x, 0.16f, z, 0.02f, 0.32f, 0.02f), Geo.Vary(Timber, r.N(), 0.06f));
            }
        for (var side = -1; side <= 1; side += 2)
        {
            P.timber.Box(T * Geo.Mat(0, 0.03f, 0.118f * side, length, 0.01f, 0.012f), Lintel);
            P.timber.Box(T * Geo.Mat(0, 0.135f, 0.118f * side, length, 0.014f, 0.016f), Lintel);
            P.timber.Box(T * Geo.Mat(0, 0.32f, 0.118f * side, length, 0.024f, 0.024f), Lintel);
        }

        // Roof
        var tiles = DefaultStyle with { tiles = h.tiles };
        var roofed = length + 0.04f;
        // The second slope is the first one turned half around the upright axis.
        for (var side = 0; side < 2; side++)
            Slope(P, T * Geo.Frame(0, 0, 0, side * MathF.PI), new Vector3(0, 0.365f, 0.075f), 24 * Maths.Radians, roofed, 0.2f, 0.012f, RoofDark, r, tiles);
        P.roof.Add(Geo.Cyl10Closed, T * Geo.Mat(0, 0.416f, 0, 0.024f, roofed + 0.01f, 0.024f, 0, 0, MathF.PI / 2), RoofDark);

        // A short bridge hangs between the houses without supports of its own.
        if (level.Length() <= 0.45f) return;
        var ground = (groundA + groundB) / 2;
        for (var side = -1; side <= 1; side += 2)
        {
            var foot = (middle + across * (0.11f * side)) with { Y = ground };
            // Ends at the underside of the deck, whose boards are 0.024 thick.
            Post(P, Matrix4x4.Identity, foot, middle.Y - ground - 0.024f, 0.018f, Geo.Vary(Timber, r.N(), 0.08f), true, r);
        }
    }
}
