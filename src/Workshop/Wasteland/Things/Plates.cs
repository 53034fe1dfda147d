/*
 * Models nine makeshift fence panels, reached from outside through the table that pairs an id with
 * a private builder. A builder adds shapes to the Sculpture it is given, mostly a thin sheet near
 * z = 0 with posts and rails behind it at positive z and paint or lettering in front at negative
 * z. Sheet, Post and Rail do the shared work. They set s.Skin and leave it set, so a builder must
 * choose its skin again after calling one. Positions inside a using scope are relative to that
 * scope's place and turn.
 */
namespace Reedhaven.Workshop;

/// <summary>Sheets, boards and bonnets that were put up in place of a fence, as wide as a man's arms. Both sides are seen.</summary>
static class Plates
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("fab.SM_MetalPlate_01", TwoSheets),
        ("fab.SM_MetalPlate_02", Eaten),
        ("fab.SM_MetalPlate_03", Bonnet),
        ("fab.SM_MetalPlate_04", Drums),
        ("fab.SM_MetalPlate_06", Slid),
        ("fab.SM_MetalPlate_09", RoadSign),
        ("fab.SM_MetalPlate_10", Cards),
        ("fab.SM_MetalPlate_11", Hatch),
        ("fab.SM_Planks_01",     Planks),
    ];

    /// <summary>A sheet standing on its foot; points can be pulled out of its plane, or its edges moved.</summary>
    static void Sheet(Sculpture s, float x, float foot, float width, float height, Skin skin, Func<float, float, Vector3>? bend = null)
    {
        s.Skin = skin;
        // The grid is centred on x and grows up from foot: x -0.3 with width 0.68 spans -0.64 to
        // 0.04. The bend is added to the flat point, so it is an offset and not a position; a null
        // bend adds the zero vector and leaves the sheet flat.
        s.Surface(4, 4, (u, v) => new Vector3(x + width * (u - 0.5f), foot + height * v, 0) + (bend?.Invoke(u, v) ?? default), true);
    }

    /// <summary>
    /// The lean is a turn in degrees about z at the foot, so the head swings sideways while the
    /// foot stays at x.
    /// </summary>
    static void Post(Sculpture s, float x, float height, float lean = 0)
    {
        s.Skin = Ruined.Wood("#6d5b45");
        using (s.At(x, 0, 0.04f, new(0, 0, lean))) s.Block(0, 0, 0, 0.07f, height, 0.06f);
    }

    /// <summary>
    /// The rail runs from -half to half, so its length is twice that argument. Unequal y0 and y1
    /// make it slope.
    /// </summary>
    static void Rail(Sculpture s, float y0, float y1, float half, string wood = "#75634b")
    {
        s.Skin = Ruined.Wood(wood);
        s.Beam(new(-half, y0, 0.03f), new(half, y1, 0.03f), 0.045f, 0.08f);
    }

    static void TwoSheets(Sculpture s)
    {
        // The taller one is bent over at its top corner.
        Sheet(s, -0.3f, 0, 0.68f, 1.98f, Ruined.Sheet("#8b8f8c"), static (u, v) => new(0, -0.22f * Over(u, v), -0.05f * Over(u, v)));
        // This sheet starts at x = 0 and the taller one ends at 0.04, so they overlap. Its z of
        // 0.012 keeps the two out of one plane, and the post at 0.02 backs the seam.
        Sheet(s, 0.33f, 0, 0.66f, 1.62f, Ruined.Sheet("#979a94"), static (u, v) => new(0, 0.03f * u, 0.012f));
        Post(s, 0.02f, 1.8f);
        Rail(s, 1.25f, 1.2f, 0.6f);

        // Above zero where v - u exceeds 0.45, which is the upper corner at u = 0. At the very
        // corner it gives 1.1, so that point drops by 0.242 and comes forward by 0.055; the clamp
        // leaves the rest of the sheet untouched.
        static float Over(float u, float v) => MathF.Max(0, v * 2 - u * 2 - 0.9f);
    }

    static void Eaten(Sculpture s)
    {
        Sheet(s, 0, 0.26f, 1.25f, 2.03f, Ruined.Sheet("#5f7f83"), static (u, v) => new(0, 0, 0.02f * MathF.Sin(u * 5)));
        // What rust left of the lower edge
        s.Skin = Ruined.Sheet("#7a5a48");
        for (var i = 0; i < 9; i++)
        {
            // Strips step by 0.14 and are at most 0.12 wide, so gaps remain between them. They
            // start at 0.27, just above the sheet's foot at 0.26, and their lower points reach 0.2
            // at the highest, so a strip can't turn inside out.
            float x = -0.6f + 0.14f * i, wide = s.Chance(0.05f, 0.12f), low = s.Chance(0, 0.16f);
            Hull.Flat(s, new(x, 0.27f, 0), new(x + wide, 0.27f, 0), new(x + wide * 0.7f, low, 0), new(x + wide * 0.2f, low + 0.04f, 0), -Vector3.UnitZ, true);
        }
        // An old sign, half painted over and upside down
        s.Skin = Ruined.Painted("#c9b98d");
        s.Box(0.08f, 1.45f, -0.02f, 0.8f, 0.42f, 0.012f, Faces.None, 0);
        // The half turn about z puts the word upside down yet still facing -z. The board's front
        // lies at -0.026, so -0.028 keeps the letters just clear of it.
        using (s.At(0.08f, 1.45f, -0.028f, new(0, 0, 180))) Letters.Write(s, "百货", 0, 0, 0, 0.34f, "#8e4a3c");
        Post(s, -0.45f, 2.25f, 1);
        Post(s, 0.48f, 2.1f, -1);
    }

    static void Bonnet(Sculpture s)
    {
        // This scope lasts to the end of the method, so the post tilts too: its -4 against the 5
        // here leaves it 1 degree off upright.
        using var _ = s.At(0, -0.02f, 0, new(0, 0, 5));
        s.Skin = Ruined.Painted("#8e4a3c");
        s.Surface(5, 5, static (u, v) =>
        {
            // Round corners, and a bulge in the middle
            float x = 2 * u - 1, y = 2 * v - 1;
            // The factor is 1 at the middle of an edge, where x or y is 0, and 0.9 at the four
            // corners, which are thus drawn inwards. The bulge in the next line is 0.07 at the
            // centre and falls to 0 along the border.
            var corner = 1 - 0.1f * x * x * y * y;
            return new(0.54f * x * corner * (1 - 0.08f * v), 0.84f + 0.82f * y * corner, -0.07f * (1 - x * x) * (1 - y * y * y * y));
        }, true);
        s.Skin = Ruined.Iron("#7a5a4a");
        s.Beam(new(-0.36f, 0.25f, 0.01f), new(0.3f, 1.45f, 0.01f), 0.03f, 0.07f);
        s.Beam(new(0.36f, 0.25f, 0.01f), new(-0.3f, 1.45f, 0.01f), 0.03f, 0.07f);
        s.Skin = Ruined.Dark;
        s.Box(0, 1.5f, -0.03f, 0.12f, 0.06f, 0.012f, Faces.Front, 0);
        Post(s, 0.25f, 1.55f, -4);
    }

    static void Drums(Sculpture s)
    {
        // Two drums beaten flat; the upper one has lost a corner.
        foreach (var (y, x, paint, torn) in ((float, float, string, float)[])[(0.02f, -0.05f, "#4f6a70", 0), (1.0f, 0.05f, "#b09a3a", 0.42f)])
        {
            // With torn at 0 the corner terms vanish. With 0.42 the corner u = v = 1 moves 0.294
            // sideways and 0.235 down. The lower drum ends at 1.06 and the upper starts at 1.0, so
            // they overlap.
            Sheet(s, x, y, 1.26f, 1.04f, Ruined.Painted(paint),
                (u, v) => new(-torn * MathF.Max(0, u + v - 1.3f), -torn * 0.8f * MathF.Max(0, u + v - 1.3f), 0.014f * MathF.Sin(v * 16)));
            // Must follow Sheet, which has just set the skin to the undarkened paint. The ribs
            // below repeat the sheet's height of 1.04, so change both together.
            s.Skin = Ruined.Painted(paint).Darker(0.2f);
            foreach (var t in (ReadOnlySpan<float>)[0.3f, 0.62f]) s.Box(x, y + 1.04f * t, 0, 1.24f, 0.035f, 0.045f, Faces.None, 0.008f);
        }
        Post(s, -0.5f, 2.05f);
        Post(s, 0.35f, 1.7f, 2);
    }

    static void Slid(Sculpture s)
    {
        Sheet(s, 0, 0, 0.98f, 1.78f, Ruined.Sheet("#8a5a45"), static (u, v) => new(0, 0.05f * u, 0.03f * MathF.Sin(v * 3)));
        Post(s, -0.55f, 2.35f, 1.5f);
        Post(s, 0.55f, 2.25f, -1);
        // A wire between the posts' heads, with tins that rattle
        s.Skin = Ruined.Iron();
        s.Tube([new(-0.58f, 2.2f, 0.03f), new(-0.2f, 2.08f, 0.03f), new(0.2f, 2.06f, 0.03f), new(0.57f, 2.15f, 0.03f)], 0.011f, 3);
        foreach (var (x, colour) in ((float, string)[])[(-0.3f, "#a3594a"), (0.02f, "#8b8f8c"), (0.3f, "#6f8894")])
        {
            s.Skin = Ruined.Painted(colour);
            using (s.At(x, 1.9f, 0.03f, new(0, 0, s.Chance(-12, 12)))) s.Turn(7, (0.045f, 0), (0.045f, 0.13f), (0.001f, 0.13f));
        }
    }

    static void RoadSign(Sculpture s)
    {
        Sheet(s, 0, 0.05f, 1.3f, 1.6f, Ruined.Painted("#4f6f5a"), static (u, v) => new(0, 0, -0.16f * MathF.Max(0, u + v - 1.55f)));
        s.Skin = Ruined.Painted("#d9d4c4");
        s.Beam(new(-0.35f, 0.35f, -0.01f), new(0.18f, 0.75f, -0.01f), 0.01f, 0.09f);
        // Flat takes four corners, so the triangle of the arrow's head is made by giving the last
        // one twice.
        Hull.Flat(s, new(0.35f, 0.88f, -0.012f), new(0.02f, 0.84f, -0.012f), new(0.27f, 0.58f, -0.012f), new(0.27f, 0.58f, -0.012f), -Vector3.UnitZ);
        Letters.Write(s, "出口", -0.05f, 1.22f, -0.012f, 0.42f, "#d9d4c4");
        s.Skin = Ruined.Iron("#8a8880");
        foreach (var y in (ReadOnlySpan<float>)[0.5f, 1.25f]) s.Box(0, y, 0.025f, 1.2f, 0.07f, 0.03f, Faces.None, 0.006f);
        Post(s, 0.3f, 1.68f, 1);
    }

    static void Cards(Sculpture s)
    {
        foreach (var (y, turn, skin) in ((float, float, Skin)[])[(1.62f, 9, Ruined.Painted("#cbbf9f")), (1.02f, -5, Ruined.Sheet("#8b8f8c")), (0.35f, 17, Ruined.Sheet("#93a58c"))])
        {
            s.Skin = skin;
            // The turn also sets the sideways shift: 17 degrees moves a card 0.17. Taking z from
            // the height puts higher cards slightly further forward, so crossing corners don't
            // share a plane.
            using (s.At(0.01f * turn, y, -0.01f * y, new(0, 0, turn))) s.Box(0, 0, 0, 1.1f, 0.52f, 0.016f, Faces.None, 0);
        }
        Post(s, -0.38f, 2.1f, -1);
        Post(s, 0.4f, 2.12f, 2);
        s.Skin = Ruined.Wood();
        s.Beam(new(-0.5f, 0.1f, 0.06f), new(0.45f, 1.9f, 0.06f), 0.03f, 0.07f);
    }

    static void Hatch(Sculpture s)
    {
        // Pressed in as by a shoulder
        var since = s.VertexCount;
        foreach (var (x, y, w, h) in ((float, float, float, float)[])[(-0.48f, 0, 0.42f, 1.85f), (0.48f, 0, 0.42f, 1.85f), (0, 0, 0.54f, 0.95f), (0, 1.45f, 0.54f, 0.4f)])
            Sheet(s, x, y, w, h, Ruined.Sheet("#7f8a7a"));
        s.Skin = Ruined.Iron("#6a5a4d");
        // The four sheets leave a window from -0.27 to 0.27 across and 0.95 to 1.45 up. Both sets
        // of bars run slightly past it, so their ends are buried in the sheets' edges.
        for (var i = 0; i < 4; i++) s.Rod(new(-0.2f + 0.135f * i, 0.93f, 0.01f), new(-0.2f + 0.135f * i, 1.47f, 0.01f), 0.01f, 3);
        for (var i = 0; i < 3; i++) s.Rod(new(-0.28f, 1.07f + 0.135f * i, 0.01f), new(0.28f, 1.07f + 0.135f * i, 0.01f), 0.01f, 3);
        s.Dent(since, new(0.3f, 0.8f, 0), 0.7f, new(0, 0, 0.06f));
        s.Skin = Ruined.Iron();
        foreach (var y in (ReadOnlySpan<float>)[1.05f, 1.35f]) s.Box(-0.29f, y, -0.02f, 0.05f, 0.09f, 0.03f, Faces.None, 0.005f);
        Post(s, -0.58f, 1.9f, 1);
        Post(s, 0.55f, 1.82f);
    }

    static void Planks(Sculpture s)
    {
        for (var i = 0; i < 6; i++)
        {
            // Leaves a gap where the second board would stand. Boards after the third are moved
            // 0.42 to the right, which opens the space between -0.21 and 0.22 for the door centred
            // at 0.06.
            if (i == 1) continue;
            s.Skin = Ruined.Wood(i % 2 == 0 ? "#8a7458" : "#9a8a70");
            // One hangs by a nail.
            using (s.At(-0.58f + 0.15f * i + (i > 2 ? 0.42f : 0), i == 4 ? 0.12f : 0, 0, new(0, 0, i == 4 ? -7 : s.Chance(-1.5f, 1.5f))))
                s.Block(0, 0, 0, 0.135f, s.Chance(1.55f, 1.86f), 0.028f, Faces.None, 0.006f);
        }
        // A door among them
        s.Skin = Ruined.Painted("#7c9a7e");
        s.Block(0.06f, 0.02f, -0.005f, 0.42f, 1.78f, 0.035f, Faces.None, 0.01f);
        foreach (var y in (ReadOnlySpan<float>)[0.5f, 1.25f]) s.Box(0.06f, y, -0.028f, 0.28f, 0.52f, 0.016f, Faces.Front, 0.006f);
        s.Skin = Ruined.Iron("#b5a468");
        s.Rod(new(0.2f, 0.92f, -0.02f), new(0.2f, 0.92f, -0.08f), 0.028f, 6, true);
        Rail(s, 0.45f, 0.47f, 0.62f);
        Rail(s, 1.4f, 1.36f, 0.62f);
    }
}
