/*
 * Builds cardboard boxes, alone, heaped on a pallet or under a cloth, by adding shapes to the
 * Sculpture passed in. An entry of All pairs an id with the action that draws it, and the actions
 * lean on Open and Closed for the cartons and on Crates for the pallets. Skin is state on the
 * sculpture: it is set first and holds for the shapes after it, so a helper leaves its last skin
 * behind. Cartons are drawn standing on y = 0, front towards -z, and At scopes carry them into
 * place.
 */
namespace Reedhaven.Workshop;

/// <summary>Boxes of cardboard, which give way first.</summary>
static class Cartons
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("fab.SM_Box_01",            Petals),
        ("city.worn-cardboard-box",  Sunken),
        ("fab.SM_PaletteBoxes_01",   Pile),
        ("fab.SM_PaletteBoxes_02",   Covered),
    ];

    const string Kraft = "#a98a5f";

    /// <summary>An open carton with its flaps folded out by these degrees: left, right, front, back; 0 is none.</summary>
    public static void Open(Sculpture s, float w, float h, float d, Vector4 flaps, string colour = Kraft)
    {
        s.Skin = Ruined.Soft(colour);
        s.Block(0, 0, 0, w, h, d, Faces.Top | Faces.Bottom, 0.01f);
        s.Skin = Ruined.Soft(colour).Darker(0.45f);
        // A dark sheet at 0.55 h passes for the inside, since nothing is drawn below it. The inner
        // walls start at 0.5 h so that they reach down past its edge.
        s.Box(0, h * 0.55f, 0, w - 0.03f, 0.01f, d - 0.03f, Faces.Bottom, 0);
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
            s.Panel(new(x * (w / 2 - 0.01f), h * 0.5f, -d / 2), new(x * (w / 2 - 0.01f), h * 0.5f, d / 2), new(x * (w / 2 - 0.01f), h, d / 2),
                new(x * (w / 2 - 0.01f), h, -d / 2), new(-x, 0, 0));
        foreach (var z in (ReadOnlySpan<float>)[-1, 1])
            s.Panel(new(-w / 2, h * 0.5f, z * (d / 2 - 0.01f)), new(w / 2, h * 0.5f, z * (d / 2 - 0.01f)), new(w / 2, h, z * (d / 2 - 0.01f)),
                new(-w / 2, h, z * (d / 2 - 0.01f)), new(0, 0, -z));
        s.Skin = Ruined.Soft(colour) with { Variety = 0.1f };
        for (var i = 0; i < 4; i++)
        {
            // A flap of 0 is skipped, not laid level; a level one needs a tiny angle instead.
            if (flaps[i] == 0) continue;
            var (reach, wide) = i < 2 ? (w / 2, d) : (d / 2, w);
            // The outer scope sets the hinge on the rim and turns -z outwards, the inner one tilts
            // about that hinge. Negative degrees raise a flap and positive ones let it hang: -52
            // becomes +52 about x, which lifts a sheet running towards -z.
            using (s.At(i < 2 ? (i == 0 ? -w / 2 : w / 2) : 0, h, i < 2 ? 0 : (i == 2 ? -d / 2 : d / 2), new(0, i switch { 0 => 90, 1 => -90, 2 => 0, _ => 180 }, 0)))
            using (s.At(0, 0, 0, new(-flaps[i], 0, 0)))
                s.Surface(2, 2, (u, v) => new(wide * 0.97f * (u - 0.5f), 0.03f * MathF.Sin(v * 2 + u), -reach * v), true);
        }
    }

    static void Closed(Sculpture s, float w, float h, float d, string colour)
    {
        s.Skin = Ruined.Soft(colour);
        s.Block(0, 0, 0, w, h, d, Faces.Bottom, 0.014f);
        s.Skin = Ruined.Plastic("#c9b98d");
        s.Box(0, h, 0, 0.06f, 0.006f, d, Faces.Bottom, 0);
        s.Box(0, h * 0.9f, -d / 2, 0.06f, h * 0.2f, 0.006f, Faces.Front, 0);
    }

    static void Petals(Sculpture s)
    {
        var since = s.VertexCount;
        Open(s, 0.46f, 0.38f, 0.4f, new(-52, -40, -30, 0));
        // The dent works on the vertices from since on, so it comes before the contents are drawn
        // and leaves them in shape.
        s.Dent(since, new(0.23f, 0, -0.2f), 0.25f, new(-0.02f, 0.04f, 0.03f));
        s.Skin = Ruined.Soft("#cfc6ae");
        foreach (var (x, z, r) in ((float, float, float)[])[(-0.08f, 0.05f, 0.11f), (0.1f, -0.04f, 0.09f)])
            using (s.At(x, 0.27f, z, new(20, 40, 10))) s.Turn(6, (r * 0.7f, 0), (r, r * 0.6f), (r * 0.6f, r * 1.3f), (0.001f, r * 1.4f));
        s.Skin = Ruined.Painted("#6d5b45");
        foreach (var x in (ReadOnlySpan<float>)[-0.1f, 0.02f])
            Hull.Flat(s, new(x - 0.035f, 0.2f, -0.203f), new(x + 0.035f, 0.2f, -0.203f), new(x, 0.28f, -0.203f), new(x, 0.28f, -0.203f), -Vector3.UnitZ);
    }

    static void Sunken(Sculpture s)
    {
        // On its side, one edge burst, its flaps on the ground
        var since = s.VertexCount;
        // The tilt of -90 turns the mouth to -z and the front wall to the ground. The mouth lies
        // at z = 0.16 - 0.3 = -0.14, where the loose sheet at the end begins; that sheet replaces
        // the front flap, which is 0 here.
        using (s.At(0, 0.19f, 0.16f, new(-90, 0, 0))) Open(s, 0.5f, 0.3f, 0.36f, new(-62, -80, 0, 0), "#b59a70");
        s.Dent(since, new(0.05f, 0.38f, 0.02f), 0.3f, new(0, -0.09f, 0));
        s.Skin = Ruined.Soft("#a98a5f");
        s.Surface(3, 2, static (u, v) => new(0.48f * (u - 0.5f), 0.015f + 0.02f * MathF.Sin(u * 5 + v), -0.14f - 0.16f * v), true);
    }

    static void Pile(Sculpture s)
    {
        Crates.Pallet(s);
        for (var i = 0; i < 10; i++)
        {
            // Place 5 is right, front, second layer: x = 0.5 * 0.56 = 0.28 and y = 0.13 + 0.4 =
            // 0.53, which the open carton after the loop takes.
            if (i == 5) continue;
            var (x, layer, z) = (i % 2 - 0.5f, i / 4, i / 2 % 2 - 0.5f);
            using (s.At(x * 0.56f + (layer == 2 ? 0.08f : 0), 0.13f + layer * 0.4f, z * 0.48f, new(0, s.Chance(-5, 5), 0)))
                Closed(s, 0.53f, 0.385f, 0.45f, i % 3 == 0 ? "#977a54" : Kraft);
        }
        using (s.At(0.28f, 0.53f, -0.2f, new(0, 8, 0))) Open(s, 0.5f, 0.34f, 0.42f, new(-20, -50, -60, 15), "#b59a70");
        // Torn film around the lower row
        s.Skin = Ruined.Plastic("#c9c6b8");
        s.Surface(6, 2, static (u, v) => new(1.16f * (u - 0.5f), 0.14f + (0.3f + 0.08f * MathF.Sin(u * 17)) * v, -0.485f - 0.01f * MathF.Sin(u * 31)), true);
    }

    static void Covered(Sculpture s)
    {
        Crates.Pallet(s, "#8a7a60");
        // What the torn corner shows
        using (s.At(0.28f, 0.13f, -0.22f)) Closed(s, 0.54f, 0.44f, 0.46f, Kraft);
        using (s.At(0.27f, 0.57f, -0.23f, new(0, 7, 0))) Open(s, 0.5f, 0.4f, 0.42f, new(0, -60, -70, 0));
        using (s.At(0.2f, 0.98f, -0.1f)) Closed(s, 0.5f, 0.4f, 0.5f, "#977a54");
        s.Skin = Ruined.Soft("#7c8468");
        s.Surface(24, 5, static (u, v) =>
        {
            // Corners of boxes drawn through the cloth; it is open towards one of them.
            var a = (0.03f + 0.86f * u) * MathF.Tau - 0.86f;
            var (sin, cos) = MathF.SinCos(a);
            // Distance to the edge of a square with half-side 0.54: 0.54 straight ahead but 0.76
            // at 45 degrees, where the cap of 0.68 blunts the corner.
            var square = 0.54f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
            // Five rows put v at steps of 0.2. The row at 0.8 has full height already, as 0.8 *
            // 1.25 = 1, so the last one only draws in to 0.02 and closes the top. Another number
            // of rows needs other limits.
            var r = MathF.Min(square, 0.68f) * (v > 0.99f ? 0.02f : v > 0.7f ? 0.96f : 1.02f + 0.05f * MathF.Sin(a * 9) * (1 - v));
            return new(r * sin * 1.08f, 0.16f + 1.5f * MathF.Min(1, v * 1.25f) + 0.03f * MathF.Sin(a * 3), r * cos * 0.92f);
        }, true);
        s.Skin = Ruined.Soft("#b8a26a");
        // The cloth is stretched by 1.08 in x and shrunk by 0.92 in z, so the cord stands 0.6 out
        // on the first pass and 0.53 after the quarter turn.
        foreach (var turn in (ReadOnlySpan<float>)[0, 90])
            using (s.Turned(turn))
                s.Tube([new(turn > 0 ? -0.53f : -0.6f, 0.35f, 0.05f), new(turn > 0 ? -0.53f : -0.6f, 1.66f, 0.03f), new(0, 1.7f, 0), new(turn > 0 ? 0.53f : 0.6f, 1.66f, 0.02f), new(turn > 0 ? 0.53f : 0.6f, 0.6f, 0.05f)], 0.018f, 4);
    }
}
