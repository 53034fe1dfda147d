/*
 * Models three wooden utility poles, offered to callers as a table of ids and builders. A builder
 * raises the trunk with Post, hangs cross-arms on it with Arm, adds its own ironwork and ends with
 * loose wires from Wire. These helpers leave their own skin on the Sculpture, so the skin is set
 * again before shapes that follow them. Arm heights, knob positions and wire starts are separate
 * numbers that have to agree: move an arm and its wires and braces must move with it.
 */
namespace Reedhaven.Workshop;

/// <summary>Poles that carried wires.</summary>
static class Poles
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("fab.SM_Electric_Pole_01",       Old),
        ("apoc.utility-pole-double",      Double),
        ("apoc.utility-pole-transformer", Transformer),
    ];

    static void Post(Sculpture s, float height, string wood)
    {
        s.Skin = Ruined.Wood(wood);
        // Pairs are radius and height. The trunk tapers to 0.105 and then closes to a low point
        // 0.04 above the given height.
        s.Turn(8, (0.15f, 0), (0.14f, 1), (0.105f, height), (0.001f, height + 0.04f));
        // Tar at the foot
        s.Skin = Ruined.Felt("#4a4138");
        // The sleeve is wider than the wood at the foot, 0.17 against 0.15, but ends at 0.142
        // where the wood is still 0.144. Its upper edge therefore sinks into the trunk and shows
        // no gap.
        s.Turn(8, (0.17f, 0), (0.155f, 0.5f), (0.142f, 0.56f));
    }

    /// <summary>An arm from one place to another, and where along it the knobs still sit.</summary>
    static void Arm(Sculpture s, Vector3 from, Vector3 to, params ReadOnlySpan<float> knobs)
    {
        s.Skin = Ruined.Wood("#7a6850");
        s.Beam(from, to, 0.11f, 0.12f);
        s.Skin = Ruined.Painted("#d8d3c2");
        foreach (var t in knobs)
            using (s.At(0, 0, 0))
            {
                // A knob value is a fraction of the way along: 0.25 on the first arm of Old gives
                // x -0.425 and y 6.915. The knob is lifted 0.05, less than half the beam's
                // thickness, so its foot stays buried, and it stands upright even on a sloping
                // arm.
                var p = Vector3.Lerp(from, to, t);
                using (s.At(p.X, p.Y + 0.05f, p.Z)) s.Turn(6, (0.02f, 0), (0.055f, 0.05f), (0.035f, 0.09f), (0.05f, 0.13f), (0.001f, 0.17f));
            }
    }

    static void Wire(Sculpture s, params Vector3[] path)
    {
        s.Skin = Ruined.Rubber;
        s.Tube(path, 0.016f, 3);
    }

    static void Old(Sculpture s)
    {
        // Open to the end of the method, so trunk, arm, stay and wire lean together and keep
        // touching.
        using var _ = s.At(0, 0, 0, new(0, 0, 2.5f));
        Post(s, 7.4f, "#8a7a60");
        Arm(s, new(-0.85f, 6.98f, -0.12f), new(0.85f, 6.72f, -0.12f), 0.05f, 0.25f, 0.72f, 0.95f);
        s.Skin = Ruined.Iron();
        s.Beam(new(0.05f, 6.2f, -0.12f), new(0.55f, 6.75f, -0.12f), 0.04f, 0.05f);
        // Its stay runs along it, with a guard of wood
        s.Rod(new(0.12f, 5.9f, 0), new(0.75f, 0, 0), 0.016f, 4);
        s.Skin = Ruined.Wood("#b3a27c");
        // Both ends lie on the stay's line: at height 2 the rod is at x 0.536, at 0.3 it is at
        // 0.718. Recompute them if the stay moves.
        s.Beam(new(0.53f, 2, 0), new(0.72f, 0.3f, 0), 0.07f, 0.05f);
        s.Skin = Ruined.Soft("#d9cfae");
        using (s.At(0, 1.6f, -0.14f, new(8, 0, 5))) s.Box(0, 0, 0, 0.2f, 0.28f, 0.008f, Faces.Front, 0);
        Wire(s, new(-0.75f, 7.1f, -0.12f), new(-0.88f, 6.2f, -0.05f), new(-0.8f, 5.1f, 0.05f), new(-0.68f, 4.85f, 0));
    }

    static void Double(Sculpture s)
    {
        Post(s, 8.05f, "#75644c");
        Arm(s, new(-1.08f, 7.7f, -0.12f), new(1.08f, 7.7f, -0.12f), 0.04f, 0.3f, 0.7f, 0.96f);
        // The lower one hangs by a single bolt.
        Arm(s, new(-0.88f, 7.05f, -0.13f), new(0.92f, 6.5f, -0.13f), 0.05f, 0.28f, 0.95f);
        s.Skin = Ruined.Iron();
        // The lowest bit of i picks the side: even steps go to -0.25 and odd ones to 0.25, from
        // height 2.4 up to 5.76.
        for (var i = 0; i < 9; i++) { var (x, y) = ((i & 1) * 2 - 1, 2.4f + 0.42f * i); s.Rod(new(0, y, 0), new(x * 0.25f, y, 0), 0.016f, 4); }
        s.Skin = Ruined.Painted("#c9c2ab");
        s.Box(0, 2, -0.135f, 0.16f, 0.22f, 0.015f, Faces.Front, 0);
        Wire(s, new(1.0f, 7.85f, -0.12f), new(1.02f, 6.8f, -0.1f), new(0.88f, 6.0f, 0), new(1.0f, 5.8f, 0.08f), new(0.94f, 6.05f, 0.12f));
        Wire(s, new(-1.0f, 7.85f, -0.12f), new(-0.98f, 7.2f, -0.1f), new(-1.04f, 6.4f, 0.05f), new(-0.9f, 6.25f, 0));
    }

    static void Transformer(Sculpture s)
    {
        Post(s, 8.0f, "#6d5b45");
        Arm(s, new(-0.95f, 7.65f, 0.12f), new(0.95f, 7.65f, 0.12f), 0.04f, 0.35f, 0.96f);
        // The barrel leans out on one strap.
        using (s.At(0.1f, 5.85f, -0.36f, new(-7, 0, -9)))
        {
            s.Skin = Ruined.Painted("#7f8a86");
            s.Turn(12, (0.001f, -0.02f), (0.27f, 0), (0.29f, 0.04f), (0.29f, 0.84f), (0.32f, 0.86f), (0.3f, 0.93f), (0.001f, 0.99f));
            // The fins stand at 45, 99 and so on to 315 degrees, which leaves the side towards -z
            // bare. Their inner edges reach within the barrel's radius of 0.29.
            for (var i = 0; i < 6; i++) using (s.Turned(45 + 54 * i)) s.Box(0, 0.42f, -0.32f, 0.02f, 0.6f, 0.09f, Faces.Front, 0);
            s.Skin = Ruined.Painted("#8a4b35");
            foreach (var x in (ReadOnlySpan<float>)[-0.13f, 0.13f]) using (s.At(x, 0.95f, 0)) s.Turn(6, (0.04f, 0), (0.06f, 0.06f), (0.035f, 0.12f), (0.001f, 0.22f));
        }
        s.Skin = Ruined.Iron();
        s.Beam(new(0, 6.65f, 0), new(0.05f, 6.65f, -0.3f), 0.05f, 0.08f);
        s.Rod(new(-0.13f, 0.1f, 0), new(-0.11f, 5.9f, 0), 0.03f, 5);
        // Oil that ran down the wood
        s.Skin = Ruined.Felt("#3a332b");
        // The width narrows downwards: the angle spans 0.9 radians at the top and 0.4 at the
        // bottom. The radius 0.143 exceeds the wood's at these heights, at most 0.129, so the
        // stain isn't swallowed.
        s.Surface(2, 2, (u, v) => { var a = (0.5f - u) * (0.9f - 0.5f * (1 - v)); return new(0.143f * MathF.Sin(a), 3.2f + 2.7f * v, -0.143f * MathF.Cos(a)); });
        Wire(s, new(0.2f, 6.95f, -0.4f), new(0.55f, 7.3f, -0.2f), new(0.9f, 7.8f, 0.1f));
        Wire(s, new(-0.9f, 7.8f, 0.12f), new(-0.95f, 6.9f, 0.1f), new(-0.75f, 6.1f, 0), new(-0.85f, 5.8f, 0.05f));
    }
}
