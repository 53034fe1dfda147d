/*
 * Builds wooden crates, chests, ammunition boxes and pallets, with what lies in or on them, out of
 * shapes added to a Sculpture. All pairs each id with its action; Crate, Lid, Straw and Pallet are
 * the shared pieces those actions combine, and Cartons stands its boxes on Pallet too. A shape
 * takes the Skin set last, so the order of skin and shape matters, and Lid relies on the caller's
 * skin. Box is placed by its centre and Block by its foot, and the face masks name sides to leave
 * out because they are hidden.
 */
namespace Reedhaven.Workshop;

/// <summary>Crates and chests of wood, and the pallets below them.</summary>
static class Crates
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.wooden-crate",           Slatted),
        ("fab.SM_Box_03",               Chest),
        ("ind.industrial-wooden-crate", Braced),
        ("apoc.crate-stack",            Stack),
        ("apoc.crate-broken",           Broken),
        ("apoc.ammo-crate-stack",       LongBoxes),
        ("apoc.pallet",                 s => Pallet(s, "#9a8a70", 2, 5)),
        ("city.wooden-pallet",          BluePallet),
        ("ind.industrial-brick-pallet", Bricks),
    ];

    /// <summary>A box of slats with dark gaps; slats can be missing in front, and the lid is put on by the caller.</summary>
    public static void Crate(Sculpture s, float w, float h, float d, string wood, int slats = 4, int gone = -1, bool closed = true)
    {
        s.Skin = Ruined.Dark;
        // The dark core is what the gaps between the slats show. It ends at 0.47 h + 0.44 h = 0.91
        // h, below the rim, so straw laid on it still sits inside the crate.
        s.Box(0, h * 0.47f, 0, w - 0.08f, h * 0.88f, d - 0.08f, Faces.Bottom, 0);
        s.Skin = Ruined.Wood(wood);
        // The slats share the height evenly and give up 0.025 for the gap: 0.82 / 4 = 0.205 leaves
        // slats of 0.18. Keep h / slats above 0.025, or a slat has no height left.
        var each = h / slats;
        for (var i = 0; i < slats; i++)
        {
            // The index counts from the bottom and applies to the front only; -1 matches no slat.
            if (i != gone) s.Box(0, each * (i + 0.5f), -d / 2 + 0.015f, w - 0.02f, each - 0.025f, 0.025f, Faces.Front | Faces.Ends, 0.006f);
            s.Box(0, each * (i + 0.5f), d / 2 - 0.015f, w - 0.02f, each - 0.025f, 0.025f, Faces.Back | Faces.Ends, 0.006f);
            foreach (var x in (ReadOnlySpan<float>)[-1, 1])
                s.Box(x * (w / 2 - 0.015f), each * (i + 0.5f), 0, 0.025f, each - 0.025f, d - 0.02f,
                    (x > 0 ? Faces.Left : Faces.Right) | Faces.Back | Faces.Front, 0.006f);
        }
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
            foreach (var z in (ReadOnlySpan<float>)[-1, 1])
                s.Block(x * (w / 2 - 0.03f), 0, z * (d / 2 - 0.02f), 0.08f, h, 0.07f, Faces.Bottom, 0.008f);
        // The lid takes the wood skin still set from above. With closed false, a caller that wants
        // a lid sets a skin and calls Lid in its own scope.
        if (closed) Lid(s, w, h, d);
    }

    /// <summary>
    /// The boards rest on height y, their tops 0.029 above it. A caller that places or tilts the
    /// lid with At passes y = 0, so that it turns about its own middle.
    /// </summary>
    static void Lid(Sculpture s, float w, float y, float d)
    {
        for (var i = 0; i < 4; i++) s.Box(w * ((i + 0.5f) / 4 - 0.5f), y + 0.015f, 0, w / 4 - 0.02f, 0.028f, d, Faces.None, 0.006f);
    }

    static void Straw(Sculpture s, float x, float y, float z, float size)
    {
        // This replaces the caller's skin, so a caller must set its own again before the next
        // shape. The heap is a low cone: its foot swings a quarter either side of size, and it
        // narrows to a point at 0.3 of size.
        s.Skin = Ruined.Soft("#b8a26a");
        using (s.At(x, y, z))
            s.Surface(6, 3, (u, v) => { var (sin, cos) = MathF.SinCos(-u * MathF.Tau); var r = size * (1 - v) * (1 + 0.25f * MathF.Sin(u * 19)); return new(r * cos, 0.3f * size * v, r * sin); });
    }

    static void Slatted(Sculpture s)
    {
        Crate(s, 0.94f, 0.82f, 0.94f, "#9a8a70", gone: 2, closed: false);
        Straw(s, 0.05f, 0.77f, 0, 0.4f);
        // Slat 2 would cover y from 0.41 to 0.615, and this tuft sticks out through the gap it
        // leaves.
        Straw(s, 0.1f, 0.46f, -0.42f, 0.12f);
        // The lid lies across the corner.
        s.Skin = Ruined.Wood("#8a7a60");
        using (s.At(0.03f, 0.85f, 0.04f, new(3, 24, -4), 0.9f)) Lid(s, 0.94f, 0, 0.94f);
        s.Skin = Ruined.Painted("#4a4138");
        Hull.Flat(s, new(-0.2f, 0.1f, -0.463f), new(-0.1f, 0.1f, -0.463f), new(-0.15f, 0.17f, -0.463f), new(-0.15f, 0.17f, -0.463f), -Vector3.UnitZ);
    }

    static void Chest(Sculpture s)
    {
        s.Skin = Ruined.Wood("#7d6348");
        for (var i = 0; i < 3; i++)
        {
            // The pitch of 0.215 leaves 0.01 between boards of 0.205. The top one ends at 0.6525,
            // just under the hinge of the lid at 0.665.
            s.Box(0, 0.12f + 0.215f * i, -0.35f, 0.92f, 0.205f, 0.035f, Faces.Front, 0.008f);
            s.Box(0, 0.12f + 0.215f * i, 0.35f, 0.92f, 0.205f, 0.035f, Faces.Back, 0.008f);
            foreach (var x in (ReadOnlySpan<float>)[-0.46f, 0.46f]) s.Box(x, 0.12f + 0.215f * i, 0, 0.035f, 0.205f, 0.72f, x > 0 ? Faces.Left : Faces.Right, 0.008f);
        }
        s.Skin = Ruined.Dark;
        s.Box(0, 0.5f, 0, 0.88f, 0.02f, 0.68f, Faces.Bottom, 0);
        s.Skin = Ruined.Wood("#8a6f52");
        // The lid is drawn forward of the scope's origin, its back edge near it, so 9 degrees turn
        // it about the back of the chest and lift the front by about 0.12.
        using (s.At(0, 0.665f, 0.36f, new(9, 0, 2))) s.Box(0, 0.02f, -0.37f, 0.98f, 0.04f, 0.76f, Faces.None, 0.012f);
        s.Skin = Ruined.Iron();
        foreach (var x in (ReadOnlySpan<float>)[-0.45f, 0.45f]) foreach (var y in (ReadOnlySpan<float>)[0.06f, 0.6f]) s.Box(x, y, -0.36f, 0.1f, 0.08f, 0.04f, Faces.Front, 0.008f);
        s.Skin = Ruined.Soft("#b8a26a");
        s.Tube([new(0.48f, 0.45f, -0.15f), new(0.53f, 0.32f, -0.08f), new(0.53f, 0.32f, 0.08f), new(0.48f, 0.45f, 0.15f)], 0.018f, 4);
        // The right rope is fixed at both ends; this one hangs from one end, nearly to the ground.
        s.Tube([new(-0.48f, 0.45f, 0.15f), new(-0.52f, 0.2f, 0.12f), new(-0.5f, 0.02f, 0.08f)], 0.018f, 4);
    }

    static void Braced(Sculpture s)
    {
        const float half = 0.5f;
        s.Skin = Ruined.Wood("#b39a70");
        s.Block(0, 0.03f, 0, 2 * half, 0.84f, 2 * half, Faces.Bottom, 0.02f);
        // One side is drawn four times, a quarter turn apart. That fits only because the chest is
        // square and half serves for width and depth alike.
        for (var k = 0; k < 4; k++)
            using (s.Turned(90 * k))
            {
                s.Skin = Ruined.Wood("#a58c64");
                foreach (var y in (ReadOnlySpan<float>)[0.08f, 0.81f]) s.Box(0, y, -half - 0.015f, 1.06f, 0.12f, 0.035f, Faces.Front, 0.012f);
                // The uprights run from 0.135 to 0.755 and end 0.005 inside the rails, which is
                // why their top and bottom faces can be left out.
                foreach (var x in (ReadOnlySpan<float>)[-0.47f, 0.47f]) s.Box(x, 0.445f, -half - 0.014f, 0.11f, 0.62f, 0.034f, Faces.Front | Faces.Top | Faces.Bottom, 0.012f);
                s.Beam(new(-0.41f, 0.14f, -half - 0.01f), new(0.41f, 0.75f, -half - 0.01f), 0.1f, 0.028f, new(0, 0, -1), Faces.Ends);
            }
        s.Skin = Ruined.Iron("#7a756a");
        s.Box(-0.22f, 0.88f, 0, 0.05f, 0.012f, 1.05f, Faces.Bottom, 0);
        // The other band has sprung loose.
        s.Tube([new(0.22f, 0.88f, 0.5f), new(0.22f, 0.9f, 0.1f), new(0.24f, 0.93f, -0.2f), new(0.32f, 0.93f, -0.35f)], 0.016f, 4);
    }

    static void Stack(Sculpture s)
    {
        using (s.At(-0.44f, 0, 0.15f, new(0, 8, 0))) Crate(s, 0.82f, 0.9f, 0.82f, "#8f7a58", 3);
        using (s.At(0.46f, 0, -0.15f, new(0, -13, 0)))
        {
            // Ply with an edge of tin
            s.Skin = Ruined.Boards("#a3926c");
            s.Block(0, 0, 0, 0.82f, 0.82f, 0.82f, Faces.Bottom, 0.01f);
            s.Skin = Ruined.Iron("#8b8f8c");
            foreach (var x in (ReadOnlySpan<float>)[-0.4f, 0.4f]) foreach (var z in (ReadOnlySpan<float>)[-0.4f, 0.4f]) s.Block(x, 0, z, 0.06f, 0.83f, 0.06f, Faces.Bottom, 0.01f);
        }
        // The top one lies on its side, empty.
        using (s.At(-0.08f, 1.31f, 0.05f, new(90, 22, 0)))
        {
            // After the quarter turn the outer half-width of 0.375 points down: 1.31 - 0.375 =
            // 0.935, just clear of the lid below, whose top is at 0.9 + 0.029. A new height for
            // the lower crate means a new height here.
            s.Skin = Ruined.Wood("#9a8460");
            foreach (var x in (ReadOnlySpan<float>)[-0.36f, 0.36f]) s.Box(x, 0, 0, 0.03f, 0.7f, 0.7f);
            foreach (var z in (ReadOnlySpan<float>)[-0.36f, 0.36f]) s.Box(0, 0, z, 0.74f, 0.7f, 0.03f);
            s.Box(0, -0.34f, 0, 0.7f, 0.03f, 0.7f);
        }
        s.Skin = Ruined.Wood("#8a7a60");
        using (s.At(0.55f, 0.34f, -0.68f, new(-70, 12, 0), 0.75f)) Lid(s, 0.9f, 0, 0.9f);
        s.Skin = Ruined.Soft("#b8a26a");
        s.Tube([new(-0.9f, 0.6f, -0.27f), new(-0.4f, 0.57f, -0.33f), new(0.05f, 0.52f, -0.4f), new(0.5f, 0.55f, -0.62f), new(0.9f, 0.58f, -0.52f)], 0.02f, 4);
    }

    static void Broken(Sculpture s)
    {
        // The lid stays flat and level: people sit on it.
        s.Skin = Ruined.Wood("#8a7a60");
        // Only the two sides get upright boards here and the back follows, leaning. The front
        // stays open, and two boards lie on the ground instead.
        foreach (var x in (ReadOnlySpan<float>)[-0.37f, 0.37f]) for (var i = 0; i < 3; i++) s.Box(x, 0.1f + 0.18f * i, 0.05f, 0.03f, 0.16f, 0.7f, Faces.None, 0.006f);
        using (s.At(0, 0, 0.4f, new(7, 0, 0))) for (var i = 0; i < 3; i++) s.Box(0, 0.1f + 0.18f * i, 0, 0.78f, 0.16f, 0.03f, Faces.None, 0.006f);
        foreach (var x in (ReadOnlySpan<float>)[-0.35f, 0.35f]) foreach (var z in (ReadOnlySpan<float>)[-0.3f, 0.38f]) s.Block(x, 0, z, 0.06f, 0.55f, 0.06f);
        // The posts end at 0.55 and carry the lid there, which puts the seat at 0.579. This scope
        // must stay without a turn about x or z.
        using (s.At(0, 0.55f, 0.05f)) Lid(s, 0.86f, 0, 0.8f);
        foreach (var (x, z, turn) in ((float, float, float)[])[(-0.05f, -0.36f, 12), (0.08f, -0.25f, -24)])
            using (s.At(x, 0.03f, z, new(3, turn, 0))) s.Box(0, 0, 0, 0.74f, 0.025f, 0.13f, Faces.None, 0.006f);
        Straw(s, 0, 0.02f, 0.02f, 0.3f);
    }

    static void LongBoxes(Sculpture s)
    {
        // Layers are 0.38 apart because the end bands reach from -0.01 to 0.37 on each box, so the
        // bands of one layer touch those of the next. The second layer lies across the first.
        foreach (var (x, y, z, turn) in ((float, float, float, float)[])[(0, 0, -0.3f, 0), (0, 0, 0.3f, 2), (-0.33f, 0.38f, 0, 90), (0.33f, 0.38f, 0, 88), (0, 0.76f, 0.02f, 9)])
            using (s.At(x, y, z, new(0, turn, 0)))
            {
                // Only the last box, at 0.76, passes this limit, and it is the one drawn open.
                var top = y > 0.7f;
                s.Skin = Ruined.Painted(top ? "#66705a" : "#5a6450");
                s.Block(0, 0, 0, 1.22f, 0.34f, 0.52f, Faces.Bottom, 0.015f);
                foreach (var e in (ReadOnlySpan<float>)[-0.55f, 0.55f]) s.Box(e, 0.18f, 0, 0.09f, 0.38f, 0.57f, Faces.Bottom, 0.012f);
                // Leaving by continue still ends the using scope, so the next box starts from an
                // untouched placement.
                if (!top) { Letters.Write(s, "3", 0, 0.17f, -0.263f, 0.24f, "#c9a659"); continue; }
                s.Skin = Ruined.Soft("#c9beab");
                s.Box(0, 0.345f, 0, 0.98f, 0.03f, 0.4f, Faces.Bottom, 0.015f);
                s.Skin = Ruined.Painted("#5a6450");
                using (s.At(0.05f, 0.36f, 0.3f, new(-28, 6, 0))) s.Box(0, 0.05f, 0, 1.2f, 0.035f, 0.5f);
            }
    }

    /// <summary>Boards on three beams; one board is gone and one has snapped.</summary>
    public static void Pallet(Sculpture s, string wood = "#9a8a70", int gone = -1, int snapped = -1)
    {
        // The deck ends at 0.11 + 0.014 = 0.124, and loads here and in Cartons start at 0.13. A
        // change of height has to be carried to them.
        s.Skin = Ruined.Wood(wood).Darker(0.25f);
        for (var i = 0; i < 3; i++) s.Box(0, 0.05f, (i - 1) * 0.42f, 1.18f, 0.08f, 0.09f, Faces.None, 0.006f);
        s.Skin = Ruined.Wood(wood);
        for (var i = 0; i < 7; i++)
        {
            var x = (i - 3) * 0.176f;
            // Boards count from 0 to 6 and -1 matches none. If gone and snapped name the same
            // board, it is gone.
            if (i == gone) continue;
            // A snapped board becomes two halves tilted opposite ways, so that they dip towards
            // the break in the middle.
            if (i != snapped) s.Box(x, 0.11f, 0, 0.135f, 0.028f, 0.98f, Faces.None, 0.005f);
            else foreach (var side in (ReadOnlySpan<float>)[-1, 1]) using (s.At(x, 0.1f, side * 0.25f, new(side * -9, side * 3, 0))) s.Box(0, 0, 0, 0.135f, 0.028f, 0.46f, Faces.None, 0.005f);
        }
    }

    static void BluePallet(Sculpture s)
    {
        s.Skin = Ruined.Painted("#5f7f94");
        for (var i = 0; i < 9; i++) s.Box((i % 3 - 1) * 0.52f, 0.06f, (i / 3 - 1) * 0.43f, 0.13f, 0.08f, 0.12f, Faces.None, 0.008f);
        s.Skin = Ruined.Wood("#c0b291");
        for (var i = 0; i < 3; i++) s.Box((i - 1) * 0.52f, 0.01f, 0, 0.1f, 0.02f, 0.98f, Faces.None, 0.004f);
        // One corner has broken off.
        for (var i = 0; i < 6; i++) s.Box(i == 0 ? -0.17f : 0, 0.118f, -0.42f + 0.168f * i, i == 0 ? 0.84f : 1.17f, 0.025f, 0.13f, Faces.None, 0.005f);
        // The first board ends at -0.17 + 0.42 = 0.25 where the others reach 0.585; this piece
        // lies turned in the space left over.
        using (s.At(0.44f, 0.14f, -0.4f, new(6, 24, 8))) s.Box(0, 0, 0, 0.26f, 0.025f, 0.12f, Faces.None, 0.005f);
    }

    static void Bricks(Sculpture s)
    {
        Pallet(s, "#8a7a60");
        s.Skin = Ruined.Brick("#8f5a45");
        // The offsets keep the left edge at -0.53 and the back edge at 0.46 for all three courses,
        // so the steps fall away to the right and the front. For w = 0.78 the centre is -0.14, and
        // -0.14 - 0.39 = -0.53.
        foreach (var (y, w, d) in ((float, float, float)[])[(0.13f, 1.06f, 0.76f), (0.4f, 0.78f, 0.76f), (0.68f, 0.5f, 0.6f)])
            s.Block(-(1.06f - w) / 2, y, (0.92f - d) / 2, w, 0.28f, d, Faces.Bottom, 0.006f);
        // Steps of single bricks where somebody took them away
        for (var i = 0; i < 12; i++)
        {
            s.Skin = Ruined.Brick(i % 3 == 0 ? "#a3735c" : "#8a523e");
            // The heights are tops of what lies below: 0.4 + 0.28 = 0.68 for the second course,
            // 0.68 + 0.28 = 0.96 for the third, and 0.13 for the pallet.
            var (x, y, z) = i switch { < 4 => (0.2f + 0.13f * (i % 2), 0.68f, -0.3f + 0.25f * i),
                < 8 => (-0.4f + 0.24f * (i - 4), 0.96f, 0.05f + 0.1f * (i % 2)), _ => (-0.4f + 0.27f * (i - 8), 0.13f, -0.39f) };
            using (s.At(x, y, z, new(0, s.Chance(-7, 7), 0))) s.Block(0, 0, 0, 0.24f, 0.065f, 0.115f, Faces.Bottom, 0.004f);
        }
        s.Skin = Ruined.Iron("#6a5a4d");
        s.Box(-0.35f, 0.55f, 0.08f, 0.035f, 0.84f, 0.775f, Faces.Bottom, 0);
    }
}
