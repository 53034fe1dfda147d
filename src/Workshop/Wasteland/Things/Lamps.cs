/*
 * Builds street lamps and traffic lights from simple shapes on a Sculpture, with y up and the
 * front towards −z. The table pairs an id with the builder for it. Slim, Bent and Fallen end in
 * the shared Head, while the traffic lights share Lenses: Signal hangs it from an arm,
 * LeaningSignal tilts a whole Signal, and FallenSignal lays Lenses on the ground itself. The
 * current Skin colours what is made after it, so it must be set before the shapes it is meant for,
 * and a place opened with At holds until it is disposed.
 */
namespace Reedhaven.Workshop;

/// <summary>Posts with a light. Light is drawn over the middle of the piece, so no arm is longer than 0.8 m.</summary>
static class Lamps
{
    /// <summary>
    /// Signal takes a swing and a state besides the sculpture, so it needs a lambda to fit the
    /// table; default means no swing, and the state falls back to "o/.".
    /// </summary>
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.street-lamp",            Slim),
        ("apoc.street-lamp-bent",       Bent),
        ("apoc.street-lamp-fallen",     Fallen),
        ("td.TD_Street_Lamp_01",        Concrete),
        ("td.TD_Concrete_Block_Lamp",   OnBlock),
        ("apoc.traffic-light-standing", s => Signal(s, default)),
        ("apoc.traffic-light-leaning",  LeaningSignal),
        ("apoc.traffic-light-fallen",   FallenSignal),
    ];

    const string Grey = "#5c6a62";

    /// <summary>A flat head like a spoon; its foot is where the arm ends, and it looks to −z.</summary>
    static void Head(Sculpture s, bool open = false)
    {
        // Head sets its own skins and leaves the lamp's skin behind, so a caller that goes on
        // building must set Skin again.
        s.Skin = Ruined.Painted(Grey);
        // v runs 0.62 m outwards and u across. The half width swells from 0.1 at the foot to 0.17
        // near v = 0.6 and is about 0.14 at the tip; sin(uπ) brings the height to nothing at both
        // rims, which makes the back a vault.
        s.Surface(4, 4, (u, v) => new((0.1f + 0.07f * MathF.Sin(v * 2.6f)) * (2 * u - 1), 0.09f * MathF.Sin(u * MathF.PI) * MathF.Sin(0.4f + v * 2.5f), -0.62f * v), true);
        s.Skin = Ruined.Lamp("#e4d9b8");
        // The lens starts at its own origin and reaches 0.4 m outwards, so the −64 degrees swing
        // it down about its near edge like a hinged lid. Centring the box would make it spin
        // through the shell.
        using (s.At(0, -0.01f, -0.16f, new(open ? -64 : 0, 0, 0))) s.Box(0, -0.02f, -0.2f, 0.24f, 0.05f, 0.4f, Faces.None, 0.015f);
    }

    static void Slim(Sculpture s)
    {
        s.Skin = Ruined.Painted(Grey);
        s.Turn(8, (0.15f, 0), (0.15f, 0.05f), (0.105f, 0.07f), (0.1f, 1), (0.075f, 1.02f), (0.05f, 5.7f));
        // The arm begins at 5.65, inside the post that ends at 5.7, and the head's foot at z −0.38
        // overlaps the arm's end at −0.4, so neither joint shows a gap.
        s.Tube([new(0, 5.65f, 0), new(0, 5.9f, -0.12f), new(0, 5.97f, -0.4f)], 0.042f, 5);
        using (s.At(0, 5.94f, -0.38f)) Head(s);
        // Hatch at the foot with its wires out, and what was pasted on at eye height
        s.Skin = Ruined.Dark;
        s.Box(0, 0.62f, -0.098f, 0.1f, 0.3f, 0.02f, Faces.Front, 0);
        s.Skin = Ruined.Painted(Grey).Darker(0.1f);
        // The origin is the edge of the 0.1 m wide opening and the door reaches from there to x =
        // 0.1, so the turn opens it on that edge.
        using (s.At(0.055f, 0.62f, -0.11f, new(0, -68, 0))) s.Box(0.05f, 0, 0, 0.1f, 0.3f, 0.012f, Faces.None, 0);
        s.Skin = Ruined.Soft("#d9cfae");
        s.Surface(4, 1, (u, v) => { var a = (u - 0.5f) * 2.4f; return new(0.083f * MathF.Sin(a), 1.62f + 0.34f * v + 0.02f * u, -0.083f * MathF.Cos(a)); }, true);
        s.Skin = Ruined.Soft("#a3594a");
        // This one spans angles 0.3 to 1.9 and overlaps the paper before it, which ends at 1.2.
        // Its radius of 0.086 against 0.083 keeps it on top.
        s.Surface(3, 1, (u, v) => { var a = 1.1f + (u - 0.5f) * 1.6f; return new(0.086f * MathF.Sin(a), 1.45f + 0.26f * v - 0.03f * u, -0.086f * MathF.Cos(a)); }, true);
    }

    /// <summary>Bowed by a car; its head hangs again above its foot.</summary>
    static void Bent(Sculpture s)
    {
        s.Skin = Ruined.Iron();
        using (s.At(0, 0.02f, 0, new(4, 0, 0))) s.Box(0, 0, 0, 0.34f, 0.03f, 0.34f);
        s.Skin = Ruined.Painted(Grey);
        // The path leans out to z = 1.6 and comes back to 0.45, where the head is put; the radius
        // tapers from 0.09 to about 0.05.
        s.Tube([new(0, 0, 0), new(0, 0.8f, 0.04f), new(0, 1.05f, 0.14f), new(0.06f, 2.4f, 1.05f), new(0.14f, 3.7f, 1.6f), new(0.12f, 4.7f, 1.4f), new(0.05f, 5.05f, 0.9f), new(0, 5.1f, 0.45f)], 0.09f, 8, t => Maths.Lerp(1, 0.55f, t));
        using (s.At(0, 5.06f, 0.47f, new(-7, 0, 9))) Head(s, open: true);
    }

    static void Fallen(Sculpture s)
    {
        s.Skin = Ruined.Painted(Grey);
        s.Tube([new(-0.1f, 0.1f, 2.9f), new(-0.05f, 0.08f, 0.5f), new(0.05f, 0.05f, -1.8f), new(0.1f, 0.1f, -2.2f), new(0.4f, 0.09f, -2.55f)], 0.08f,
            8, t => Maths.Lerp(1, 0.6f, t));
        s.Skin = Ruined.Iron();
        using (s.At(-0.1f, 0.15f, 2.92f, new(82, 0, 10)))
        {
            s.Box(0, 0, 0, 0.34f, 0.03f, 0.34f);
            foreach (var x in (ReadOnlySpan<float>)[-0.12f, 0.12f]) s.Rod(new(x, 0, 0.12f), new(x * 1.2f, 0.14f, 0.13f), 0.016f, 4, true);
        }
        // A roll of 168 degrees leaves the head almost on its back, with the lens upwards.
        using (s.At(-0.25f, 0.07f, -2.3f, new(0, 42, 168))) Head(s);
        s.Skin = Ruined.Rubber;
        s.Tube([new(-0.1f, 0.1f, 2.95f), new(0.1f, 0.02f, 2.98f), new(0.35f, 0.02f, 2.8f), new(0.42f, 0.03f, 2.5f)], 0.018f, 4);
    }

    static void Concrete(Sculpture s)
    {
        s.Skin = Ruined.Concrete();
        s.Beam(new(0, 0, 0), new(0, 5.9f, 0), 0.15f, 0.15f, Vector3.UnitZ);
        s.Block(0, 0, 0, 0.26f, 1.1f, 0.26f, Faces.Bottom, 0.03f);
        s.Skin = Ruined.Iron();
        foreach (var y in (ReadOnlySpan<float>)[5.3f, 5.75f]) s.Box(0, y, 0, 0.2f, 0.06f, 0.2f, Faces.None, 0.01f);
        s.Tube([new(0, 5.4f, -0.08f), new(0, 5.95f, -0.2f), new(0, 6.25f, -0.45f), new(0, 6.3f, -0.85f)], 0.03f, 5);
        s.Rod(new(0, 5.75f, -0.1f), new(0, 6.24f, -0.6f), 0.016f, 4);
        // Hood like a hat, white within
        s.Skin = Ruined.Painted("#66705a");
        // Pairs are radius and height. The last radius of 0.001 closes the top to a point.
        using (s.At(0, 6.12f, -0.95f)) s.Turn(12, (0.24f, 0), (0.2f, 0.07f), (0.08f, 0.14f), (0.05f, 0.24f), (0.001f, 0.25f));
        s.Skin = Ruined.Lamp("#e4d9b8");
        using (s.At(0, 6.13f, -0.95f)) { s.Disc(0.2f, -0.01f, 12, false); s.Turn(8, (0.001f, -0.1f), (0.07f, -0.05f), (0.05f, 0)); }
        // A nest on the arm, and the iron where an edge has split off
        s.Skin = Ruined.Soft("#7a6848");
        // The profile climbs outwards to 0.07, then turns inwards and down to 0.03, which leaves a
        // hollow.
        using (s.At(0, 6.3f, -0.5f)) s.Turn(8, (0.06f, 0), (0.15f, 0.07f), (0.1f, 0.06f), (0.001f, 0.03f));
        s.Skin = Ruined.Iron("#6a4a3a");
        s.Rod(new(0.085f, 1.3f, -0.085f), new(0.085f, 2.3f, -0.088f), 0.016f, 4);
    }

    static void OnBlock(Sculpture s)
    {
        // Holds to the end of the method, so block and post tilt together. At 4 degrees the side
        // 0.4 m from the middle rises by 0.028, and sinking the piece by 0.03 keeps that side on
        // the ground.
        using var _ = s.At(0, -0.03f, 0, new(2, 0, -4));
        s.Skin = Ruined.Concrete();
        s.Block(0, 0, 0, 0.8f, 0.72f, 0.8f, Faces.Bottom, 0.04f);
        s.Skin = Ruined.Painted("#b8923f");
        foreach (var (x, turn) in ((float, float)[])[(-0.22f, 32), (0.14f, 32)])
            using (s.At(x, 0.36f, -0.405f, new(0, 0, turn))) s.Box(0, 0, 0, 0.11f, 0.72f, 0.01f, Faces.Front, 0);
        // The 4 degrees undo the block's −4, so the post stands upright sideways. It starts 0.02
        // below the block's top to hide the joint.
        using var post = s.At(0, 0.7f, 0, new(0, 0, 4));
        s.Skin = Ruined.Iron("#7a756a");
        s.Rod(new(0, 0, 0), new(0, 1.1f, 0), 0.05f, 8);
        s.Rod(new(0.08f, 0, 0), new(0.07f, 1.05f, 0), 0.018f, 4);
        s.Turn(10, (0.05f, 1.06f), (0.14f, 1.1f), (0.14f, 1.13f), (0.001f, 1.14f));
        s.Skin = Ruined.Lamp("#e4d9b8");
        using (s.At(0, 1.13f, 0)) s.Turn(8, (0.09f, 0), (0.1f, 0.12f), (0.07f, 0.24f), (0.001f, 0.28f));
        s.Skin = Ruined.Iron("#6d6862");
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            // One bar of the six is bent out to 0.24; the others pass the glass, at most 0.1 wide
            // from its middle, at 0.135.
            var wide = i == 1 ? 0.24f : 0.135f;
            s.Tube([new(0.13f * cos, 1.12f, 0.13f * sin), new(wide * cos, 1.27f, wide * sin), new(0.11f * cos, 1.4f, 0.11f * sin), new(0, 1.47f, 0)], 0.012f, 3);
        }
    }

    /// <summary>Three lamps in a box with its middle at a place; each a lens, a hole, or a hood that has turned.</summary>
    static void Lenses(Sculpture s, string state)
    {
        s.Skin = Ruined.Painted("#55584c");
        s.Box(0, 0, 0, 0.36f, 0.98f, 0.2f, Faces.None, 0.03f);
        s.Skin = Ruined.Painted("#c9c2ab");
        s.Box(0, 0, 0.06f, 0.47f, 1.1f, 0.02f, Faces.None, 0.005f);
        for (var i = 0; i < 3; i++)
        {
            // Reads state from the top lamp down: '.' is a dark hole, '/' a lamp whose hood has
            // turned, anything else a plain lamp. It needs at least three characters, or the index
            // throws; more are ignored.
            s.Skin = state[i] == '.' ? Ruined.Dark : Ruined.Lamp(i switch { 0 => "#a33a2c", 1 => "#b8862f", _ => "#3d7a55" });
            // Turning by −90 makes up point to −z, so disc and hood can be built as if lying flat.
            // The middles are at 0.31, 0 and −0.31.
            using var lamp = s.At(0, 0.31f - 0.31f * i, -0.102f, new(-90, 0, 0));
            s.Disc(0.11f, 0.005f, 10);
            s.Skin = Ruined.Painted("#45483e");
            // The turn is about the lens's own axis. The hood covers 198 degrees and is deepest,
            // 0.2, at its middle, thinning to 0.05 at its ends.
            using (s.Turned(state[i] == '/' ? 130 : 0))
                s.Surface(6, 1, (u, v) => { var a = MathF.PI * (0.5f + 1.1f * (u - 0.5f)); return new(0.135f * MathF.Cos(a), 0.2f * v * (0.35f + 0.65f * MathF.Sin(a)), 0.135f * MathF.Sin(a)); }, true);
        }
    }

    static void Signal(Sculpture s, Vector3 swing, string state = "o/.")
    {
        s.Skin = Ruined.Painted("#6b6e62");
        s.Turn(8, (0.13f, 0), (0.12f, 0.12f), (0.075f, 0.18f), (0.07f, 2), (0.055f, 4.25f), (0.001f, 4.3f));
        s.Tube([new(0, 4.1f, 0), new(0, 4.22f, -0.4f), new(0, 4.2f, -0.95f)], 0.04f, 6);
        // The swing is applied at the arm's end and only then the box is moved down by 0.48, about
        // half its height, so it swings like a pendulum. The other order would spin it about its
        // own middle.
        using (s.At(0, 4.16f, -0.95f, swing)) using (s.At(0, -0.48f, 0)) Lenses(s, state);
        s.Skin = Ruined.Painted("#b8923f");
        s.Box(0, 1.15f, -0.09f, 0.13f, 0.22f, 0.08f, Faces.Front, 0.02f);
        s.Skin = Ruined.Dark;
        s.Box(0, 1.12f, -0.132f, 0.05f, 0.05f, 0.01f, Faces.Front, 0);
    }

    static void LeaningSignal(Sculpture s)
    {
        s.Skin = Ruined.Concrete();
        using (s.At(0, 0, 0.08f, new(12, 20, 6))) s.Block(0, 0, 0, 0.46f, 0.24f, 0.42f, Faces.None, 0.06f);
        // The swing of 27 comes on top of the post's lean of 8, so the box hangs some 35 degrees
        // askew. Only the lowest lamp is left.
        using (s.At(0, 0.08f, 0, new(7, 0, 8), 0.9f)) Signal(s, new(0, 0, 27), "..o");
        s.Skin = Ruined.Rubber;
        s.Tube([new(-0.1f, 0.2f, 0.05f), new(-0.28f, 0.04f, 0.1f), new(-0.4f, 0.02f, -0.1f)], 0.018f, 4);
    }

    static void FallenSignal(Sculpture s)
    {
        s.Skin = Ruined.Painted("#6b6e62");
        // The post is kinked at z = −0.1, which Signal's straight one can't be, so it is built
        // here.
        s.Tube([new(0.12f, 0.09f, 2.0f), new(0.1f, 0.08f, 0.4f), new(0.02f, 0.14f, -0.1f), new(-0.08f, 0.08f, -1.1f), new(-0.1f, 0.08f, -2.05f)], 0.065f, 8);
        s.Skin = Ruined.Iron();
        using (s.At(0.12f, 0.14f, 2.02f, new(80, 0, 8))) s.Turn(8, (0.13f, -0.03f), (0.13f, 0.02f), (0.07f, 0.03f));
        // The box beside it, face up and full of sand
        using (s.At(0.2f, 0.1f, -1.3f, new(90, 9, 0))) Lenses(s, "o.o");
        s.Skin = Ruined.Felt("#a98f66");
        // Lies in the middle lamp, the hole in "o.o": the lamp's face is at about 0.207 and the
        // sand at 0.214, just above it.
        using (s.At(0.2f, 0.19f, -1.28f)) s.Disc(0.1f, 0.024f, 8);
    }
}
