/*
 * Builds the junk's upper works in turn: rails, eyes, windlass, hatches, deckhouse, stern, two
 * masts and, under way, two people. Many parts are placed by a fraction u from -1 at the stern to
 * 1 at the bow, with x = u * L / 2, and ask the hull for its Sheer and Half at that u. Junk draws
 * from one generator throughout and lends it to Deckhouse by ref, so an added draw changes the
 * colours and the sail angle that come after it. Mast serves both masts and adds the pennant on
 * request.
 */
namespace Reedhaven;

// The two-masted junk, from the deck up.
public sealed partial class Boats
{
    void Junk(Matrix4x4 T, Hull hull, Noise.Rng r, bool underway)
    {
        var L = hull.L;
        JunkRails(T, hull);
        BowEyes(T, hull);
        Windlass(T, hull);

        // Hatches
        foreach (var u in (ReadOnlySpan<float>)[-0.08f, 0.32f])
        {
            // The frame is 0.024 high about the sheer, so its top is at +0.012. The narrower lid
            // spans +0.011 to +0.017 and sinks slightly into it, leaving no gap.
            g.Box(T, u * L / 2, hull.Sheer(u), 0, 0.13f, 0.024f, 0.9f * hull.Half(u), VarnishDark);
            g.Box(T, u * L / 2, hull.Sheer(u) + 0.014f, 0, 0.12f, 0.006f, 0.82f * hull.Half(u), Geo.Vary(Deck, r.Next(), 0.1f));
        }

        Deckhouse(T, hull, ref r);
        Stern(T, hull);

        // Rig
        var (cloth, batten) = Noise.Pick(Sails, r.Next());
        cloth = Geo.Vary(cloth, r.Next(), 0.08f);
        // Turns the sails up to 20 degrees either way: a draw of 0.75 gives 10 for this mast and
        // 16 for the forward one.
        var sheet = (r.Next() - 0.5f) * 40;
        Mast(T, 0.04f * L, On(0.04f), 1.25f, cloth, batten, sheet, true, new(-0.45f * L, hull.Sheer(-0.9f) + 0.02f, 0));
        Mast(T, 0.42f * L, On(0.84f), 0.78f, cloth, batten, sheet + 6, false, new(0.18f * L, On(0.4f) + 0.04f, 0));
        // The stay starts 0.01 below the top of the taller mast and ends at the bow.
        Line(P, T, new(0.04f * L, On(0.04f) + 1.24f, 0), new(0.5f * L - 0.01f, hull.Sheer(1) + 0.01f, 0), 0.0035f, Rope);

        // A moored junk has nobody on deck.
        if (!underway) return;
        var crew = r;
        Boatman(T, -0.46f * L, On(-0.92f), true, crew);
        Boatman(T, 0.2f * L, On(0.4f), true, crew, robe: Noise.Pick(Robes, r.Next()));

        // The deck lies 0.012 below the sheer. Windlass and Deckhouse subtract the same amount
        // themselves, so change all three together.
        float On(float u) => hull.Sheer(u) - 0.012f;
    }

    void JunkRails(in Matrix4x4 T, Hull hull)
    {
        for (var s = -1; s <= 1; s += 2)
        {
            // Starts afresh on each side. With the test for j > 0 this keeps a rail from being
            // drawn to the first post from nowhere.
            Vector3 last = default;
            for (var j = 0; j <= 14; j++)
            {
                // Fifteen posts from u = -0.62 to 0.86; j = 7 gives 0.12.
                var u = -0.62f + 1.48f * j / 14;
                var top = new Vector3(u * hull.L / 2, hull.Sheer(u) + 0.05f, 0.97f * s * hull.Half(u));
                g.Box(T, top.X, top.Y - 0.025f, top.Z, 0.008f, 0.05f, 0.008f, VarnishDark);
                if (j > 0) Line(g, T, last, top, 0.011f, VarnishDark);
                last = top;
            }
        }
    }

    /// <summary>The eyes that see the way.</summary>
    void BowEyes(in Matrix4x4 T, Hull hull)
    {
        // The angle of the planking at the eye: the change in half width between u = 0.73 and
        // 0.83, over the 0.05 * L that this step of 0.1 covers along x.
        var turn = MathF.Atan2(hull.Half(0.83f) - hull.Half(0.73f), 0.05f * hull.L);
        for (var s = -1; s <= 1; s += 2)
        {
            // The height is 55% of the way from 0.01 up to the sheer. The sign of s mirrors both
            // position and turn, so each eye lies flat on its own side.
            var eye = T * Geo.Frame(0.39f * hull.L, 0.55f * (hull.Sheer(0.78f) - 0.01f) + 0.01f, s * (hull.Half(0.78f) + 0.002f), -s * turn);
            Round(P, eye, Geo.Cyl16Closed, default, new(0.028f, 0.003f, 0.028f), Geo.Hex("#ece6d6"), xTurn: 90);
            // The pupil sits 0.002 further out than the white. At equal depth their faces would
            // coincide and flicker.
            Round(P, eye, Geo.Cyl16Closed, new(0.004f, 0, s * 0.002f), new(0.014f, 0.003f, 0.014f), Geo.Hex("#1a1816"), xTurn: 90);
        }
    }

    void Windlass(in Matrix4x4 T, Hull hull)
    {
        float L = hull.L, deck = hull.Sheer(0.7f) - 0.012f, half = hull.Half(0.7f), bow = hull.Sheer(1);
        for (var s = -1; s <= 1; s += 2) g.Box(T, 0.35f * L, deck + 0.03f, 0.55f * s * half, 0.03f, 0.06f, 0.016f, VarnishDark);
        // The axle is 1.1 * half long, which reaches from one cheek at -0.55 * half to the other
        // at +0.55 * half. The coil of rope is thicker but shorter, to fit between them.
        Round(g, T, Geo.Cyl10Closed, new(0.35f * L, deck + 0.045f, 0), new(0.016f, 1.1f * half, 0.016f), Post, xTurn: 90);
        Round(P, T, Geo.Cyl10Closed, new(0.35f * L, deck + 0.045f, 0), new(0.021f, 0.6f * half, 0.021f), Rope, xTurn: 90);
        Line(P, T, new(0.35f * L, deck + 0.045f, 0), new(0.5f * L - 0.02f, bow - 0.03f, 0), 0.005f, Rope);
        g.Box(T, 0.5f * L - 0.01f, bow - 0.08f, 0.02f, 0.012f, 0.08f, 0.012f, Geo.Hex("#2a2622"));
    }

    void Deckhouse(in Matrix4x4 T, Hull hull, ref Noise.Rng r)
    {
        float x0 = -0.38f * hull.L, x1 = -0.2f * hull.L, len = x1 - x0, cx = (x0 + x1) / 2;
        // Width and deck height are read at one u near the middle of the house, so its walls stay
        // straight while the hull curves past them.
        float deck = hull.Sheer(-0.68f) - 0.012f, half = 0.86f * hull.Half(-0.68f);
        g.Box(T, cx, deck + 0.07f, 0, len, 0.14f, 2 * half, Geo.Vary(VarnishDark, r.Next(), 0.06f));
        for (var s = -1; s <= 1; s += 2)
            for (var i = 0; i < 3; i++)
            {
                var x = x0 + len * (i + 0.5f) / 3;
                // The paper reaches 0.004 out from the wall and the bars 0.0055, so the lattice
                // stands in front of it.
                P.Box(T, x, deck + 0.084f, s * (half + 0.002f), 0.05f, 0.04f, 0.004f, Paper);
                for (var bar = -1; bar <= 1; bar++) g.Box(T, x + 0.02f * bar, deck + 0.084f, s * (half + 0.004f), 0.003f, 0.04f, 0.003f, Post);
                g.Box(T, x, deck + 0.084f, s * (half + 0.004f), 0.054f, 0.003f, 0.003f, Post);
            }
        g.Box(T, x1 + 0.002f, deck + 0.055f, 0, 0.004f, 0.1f, 0.06f, Geo.Hex("#2a1e16"));
        P.Box(T, x1 + 0.004f, deck + 0.152f, 0, 0.004f, 0.02f, 1.2f * half, Geo.Vary(Lacquer, r.Next(), 0.06f));
        // deck + 0.14 is the top of the walls, whose middle is at 0.07. The 0.04 and 0.05 are
        // added for the eaves.
        TiledRoof(T, cx, len / 2 + 0.04f, half + 0.05f, deck + 0.14f, 0.07f, 0.03f, r);
    }

    /// <summary>Rudder, tiller and the lantern on the quarter.</summary>
    void Stern(in Matrix4x4 T, Hull hull)
    {
        float x = -0.5f * hull.L, top = hull.Sheer(-1), z = -0.8f * hull.Half(-1);
        g.Box(T, x - 0.055f, -0.05f, 0, 0.1f, 0.16f, 0.012f, VarnishDark);
        g.Rod(T, new(x - 0.035f, -0.12f, 0), new(x - 0.035f, top + 0.06f, 0), 0.01f, Post);
        g.Rod(T, new(x - 0.035f, top + 0.05f, 0), new(-0.44f * hull.L, top + 0.07f, 0.03f), 0.007f, Post);
        g.Rod(T, new(x + 0.02f, top, z), new(x + 0.02f, top + 0.26f, z), 0.006f, Post);
        g.Rod(T, new(x + 0.02f, top + 0.25f, z), new(x - 0.04f, top + 0.27f, z), 0.005f, Post);
        // Hung just inside the end of the arm, which reaches astern from the post on the quarter.
        HangLantern(T, new(x - 0.038f, top + 0.265f, z), 0.026f, Lantern);
    }

    /// <summary>One mast with its battened sail.</summary>
    /// <param name="sheet">How far the sail is turned, in degrees.</param>
    /// <param name="aft">The point to which its lines run.</param>
    void Mast(in Matrix4x4 T, float x, float deck, float h, Color cloth, Color batten, float sheet, bool pennant, Vector3 aft)
    {
        const int panels = 7, columns = 5;
        Round(g, T, Geo.Cyl10, new(x, deck + h / 2, 0), new(0.018f, h, 0.018f), Post);
        Round(g, T, Geo.Cyl10Closed, new(x, deck + h + 0.012f, 0), new(0.012f, 0.024f, 0.012f), Post);
        g.Box(T, x, deck + 0.02f, 0, 0.06f, 0.04f, 0.06f, VarnishDark);

        // Sail
        var M = T * Geo.Frame(x, 0, 0, sheet * Maths.Radians);
        float chord = 0.62f * h, foot = deck + 0.12f, peak = deck + 0.94f * h;
        TriList front = new(), back = new();
        for (var i = 0; i < panels; i++)
        {
            // The lists are reused, so they must be emptied for each panel; each panel is added on
            // its own because its tint differs.
            front.Clear();
            back.Clear();
            for (var row = 0; row <= 2; row++)
                for (var j = 0; j <= columns; j++)
                {
                    // Row 0 lies on the lower batten, row 2 on the upper one. Panel 3, row 1 gives
                    // v = 3.5 / 7 = 0.5. The belly is zero in the outer rows, so neighbouring
                    // panels meet without a gap.
                    var p = Belly(j / (float)columns, (i + row / 2f) / panels, row / 2f);
                    // Normals tip down at the foot of a panel and up at its head, which makes it
                    // look rounded with only three rows.
                    var lean = new Vector3(0, 0.35f * (row - 1), 1);
                    front.Knot(p, Vector3.Normalize(lean));
                    back.Knot(p, -Vector3.Normalize(lean));
                }
            // Joins 3 rows of 6 knots, so the loops above must add them row by row.
            front.Net(3, columns + 1);
            back.Net(3, columns + 1);
            var colour = Geo.Vary(cloth, Noise.Hash(i, (int)(100 * x), 711), 0.07f);
            P.AddTris(front, M, colour);
            P.AddTris(back, M, Geo.Shade(colour, 0.86f));
        }

        // Battens, with a line from every other one
        var home = Vector3.Transform(new Vector3(aft.X - x, aft.Y, aft.Z), Rotation.Euler(0, -sheet, 0));
        for (var i = 0; i <= panels; i++)
        {
            var thick = i is 0 or panels ? 0.014f : 0.007f;
            for (var j = 0; j < columns; j++)
            {
                // Short bars follow the curve of the cloth; the extra 0.004 of length closes the
                // joints between them.
                Vector3 a = Cloth(j / (float)columns, i / (float)panels), b = Cloth((j + 1f) / columns, i / (float)panels), way = b - a;
                g.Box(M * Matrix4x4.TRS((a + b) / 2, Rotation.FromTo(Vector3.UnitX, way), new Vector3(way.Length() + 0.004f, thick, thick + 0.01f)), batten);
            }
            // Battens 1, 3, 5 and 7 get a line; 7 is the head of the sail.
            if (i % 2 == 1) Line(P, M, Cloth(1, i / (float)panels), home, 0.0028f, Rope);
        }
        for (var i = 1; i < panels; i++) Round(P, M, Geo.Cyl10, new(0, Cloth(0, i / (float)panels).Y, 0), new(0.024f, 0.006f, 0.024f), Rope);
        Line(P, M, new(0, deck + h, 0), Cloth(0.15f, 1), 0.003f, Rope);
        if (pennant) Pennant(T, x, deck + h + 0.02f);

        // A point of the sail, from the mast (0) to the leech (1) and from foot to head
        Vector3 Cloth(float u, float v)
        {
            var luff = 0.05f - 0.03f * v;
            // In chords, the leech stands 0.82 aft at the foot, 1.12 at its widest (v = 0.625) and
            // about 1 at the head.
            var leech = -chord * (0.82f + 0.3f * MathF.Sin(0.8f * MathF.PI * v));
            return new Vector3(Maths.Lerp(luff, leech, u), foot + (peak - foot) * v - 0.06f * u * v, 0.045f * MathF.Sin(MathF.PI * u) * (0.6f + 0.4f * MathF.Sin(MathF.PI * v)));
        }

        // Between two battens the cloth fills with wind
        Vector3 Belly(float u, float v, float up) => Cloth(u, v) + new Vector3(0, 0, 0.012f * MathF.Sin(MathF.PI * u) * MathF.Sin(MathF.PI * up));
    }

    void Pennant(in Matrix4x4 T, float x, float top)
    {
        var flag = new TriList();
        for (var side = -1; side <= 1; side += 2)
        {
            for (var i = 0; i <= 4; i++)
                for (var edge = -1; edge <= 1; edge += 2)
                {
                    var a = i / 4f;
                    // Tapers from a half width of 0.035 at the mast to about 0.005 at the tip,
                    // 0.16 astern. The points are laid twice, with opposite normals, so that both
                    // faces are lit.
                    flag.Knot(new(x - 0.16f * a, top + edge * 0.035f * (1 - 0.85f * a) + 0.012f * MathF.Sin(7 * a), 0.01f * MathF.Sin(5 * a)), new(0, 0, side));
                }
            flag.Net(5, 2);
        }
        P.AddTris(flag, T, Lantern);
    }
}
