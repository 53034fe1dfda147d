/*
 * Builds battered rubbish containers on a Sculpture, from a dumpster to a litter box on posts. A
 * caller picks an entry of the table and runs it; the methods then add shapes in order, each
 * taking the Skin and the At frame in force at that moment. Dents act on what was added since a
 * saved vertex count, so parts that should stay straight are added after the dent. Wheelie serves
 * both wheeled bins, and LeaningBlue calls it inside a tilted frame. The fronts look towards -z.
 */
namespace Reedhaven.Workshop;

/// <summary>Where rubbish was meant to go.</summary>
static class Bins
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.dumpster",          Dumpster),
        ("apoc.wheelie-bin-green", s => Wheelie(s, "#4a6b52", true)),
        ("apoc.wheelie-bin-blue",  LeaningBlue),
        ("apoc.trash-can-metal",   Zinc),
        ("fab.SM_Rubbish_Bin",     Slats),
        ("city.round-trash-can",   Tub),
        ("city.litter-bin",        Tipped),
    ];

    static void Dumpster(Sculpture s)
    {
        s.Skin = Ruined.Painted("#4f6f5a");
        var since = s.VertexCount;
        // The front wall is a grid of its own, so that there are vertices inside it to push in. It
        // covers the side that the block below leaves out, from y = 0.14 to 1.14.
        s.Surface(6, 3, (u, v) => new(2.05f * (0.5f - u), 0.14f + v, -0.6f));
        // Only the front sheet exists at this point, so the body, ribs and lids keep their shape.
        s.Dent(since, new(0.45f, 0.5f, -0.6f), 0.55f, new(0, 0, 0.14f));
        s.Block(0, 0.14f, 0, 2.05f, 1.0f, 1.2f, Faces.Bottom | Faces.Back, 0.03f);
        for (var i = 0; i < 5; i++) s.Block((i - 2) * 0.46f, 0.2f, -0.62f, 0.07f, 0.9f, 0.06f, Faces.Front | Faces.Bottom, 0.01f);
        foreach (var x in (ReadOnlySpan<float>)[-1.03f, 1.03f]) s.Box(x, 0.85f, 0, 0.06f, 0.16f, 0.8f, x > 0 ? Faces.Left : Faces.Right, 0.015f);
        s.Skin = Ruined.Plastic("#3d3b37");
        // The frame sits on the hinge at the back edge and the lid is shifted by -0.62 in z, so 14
        // degrees lifts its front edge by about 0.3 instead of tipping it about its middle.
        using (s.At(-0.52f, 1.16f, 0.6f, new(14, 0, 0))) s.Box(0, 0.02f, -0.62f, 1.0f, 0.05f, 1.25f, Faces.None, 0.015f);
        // The other lid hangs down behind.
        using (s.At(0.52f, 1.14f, 0.63f, new(3, 0, 4))) s.Box(0, -0.5f, 0, 1.0f, 1.0f, 0.05f, Faces.None, 0.015f);
        // The wheels' radius equals the height of their axle, 0.08, so they just touch the ground.
        foreach (var x in (ReadOnlySpan<float>)[-0.85f, 0.85f])
            foreach (var z in (ReadOnlySpan<float>)[-0.42f, 0.42f]) s.Rod(new(x - 0.04f, 0.08f, z), new(x + 0.04f, 0.08f, z), 0.08f, 8, true);
        Heaps.Bags(s, new(0.5f, 1.05f, 0), 3, 0.3f);
    }

    /// <summary>
    /// The flag decides more than the lid: an open bin also gets the bag, both wheels and the
    /// number 23, a closed one a single wheel at +x and the number 7.
    /// </summary>
    static void Wheelie(Sculpture s, string colour, bool open)
    {
        s.Skin = Ruined.Plastic(colour);
        Hull.Plate(s, new(-0.25f, 0.08f, 0.2f, 0.5f, 0.235f, 0.95f, 0.27f), new(0.22f, 0.08f, 0.2f, 0.5f, 0.235f, 0.95f, 0.27f));
        s.Box(0, 0.93f, -0.01f, 0.6f, 0.05f, 0.56f, Faces.None, 0.02f);
        foreach (var x in (ReadOnlySpan<float>)[-0.12f, 0, 0.12f]) s.Box(x, 0.75f, -0.255f, 0.03f, 0.28f, 0.02f, Faces.Front, 0.006f);
        s.Rod(new(-0.22f, 0.93f, 0.3f), new(0.22f, 0.93f, 0.3f), 0.022f, 5);
        // Its lid hangs behind by one hinge, a bag looks out.
        if (open)
        {
            using (s.At(0.03f, 0.95f, 0.29f, new(8, 0, 4))) s.Box(0, -0.27f, 0, 0.56f, 0.58f, 0.04f, Faces.None, 0.02f);
            s.Skin = Ruined.Dark;
            // A thin dark sheet just above the rim, whose top is at 0.955, stands for the opening;
            // the body is not hollowed out. The bag then comes up through it.
            s.Box(0, 0.957f, -0.02f, 0.5f, 0.006f, 0.44f, Faces.Bottom, 0);
            Heaps.Bags(s, new(0.03f, 0.78f, -0.02f), 1, 0, "#6b6a60");
        }
        else
        {
            // The frame is at the rear hinge, so the lid turns about its back edge.
            using (s.At(0, 0.96f, 0.28f, new(2, 0, 0))) s.Box(0, 0.04f, -0.3f, 0.6f, 0.07f, 0.64f, Faces.Bottom, 0.03f);
            s.Skin = Ruined.Dark;
            s.Box(0, 1.035f, -0.05f, 0.3f, 0.008f, 0.05f, Faces.Bottom, 0);
        }
        s.Skin = Ruined.Rubber;
        foreach (var x in open ? (ReadOnlySpan<float>)[-0.23f, 0.23f] : [0.23f]) s.Rod(new(x - 0.03f, 0.09f, 0.24f), new(x + 0.03f, 0.09f, 0.24f), 0.1f, 10, true);
        s.Block(0, 0, -0.18f, 0.3f, 0.09f, 0.06f);
        Letters.Write(s, open ? "23" : "7", 0, 0.42f, -0.255f, 0.17f, "#d3cdbb");
    }

    static void LeaningBlue(Sculpture s)
    {
        // It has lost a wheel and stands on its corner, a brick below.
        using (s.At(0, 0.03f, 0.02f, new(5, 0, 5)))
        {
            // The whole bin is built inside this frame, and its own frames stack on top of the
            // tilt. The roll lowers the -x side, where the closed form has no wheel.
            Wheelie(s, "#4f6f8c", false);
        }
        s.Skin = Ruined.Brick();
        // The brick is added after the tilt has ended, so it lies flat under the low side.
        s.Block(-0.17f, 0, 0.16f, 0.22f, 0.07f, 0.12f);
    }

    static void Zinc(Sculpture s)
    {
        var since = s.VertexCount;
        s.Skin = Ruined.Iron("#8b8f8c");
        s.Turn(14, (0.2f, 0), (0.21f, 0.1f), (0.225f, 0.14f), (0.235f, 0.42f), (0.25f, 0.7f), (0.268f, 0.72f), (0.262f, 0.75f));
        // The ribs sit half a step off, at about 12.9 degrees and then every 25.7. The wall widens
        // from 0.225 to 0.25 as they rise, and they lean out with it.
        for (var i = 0; i < 14; i++)
            using (s.Turned(360f / 14 * (i + 0.5f)))
                s.Beam(new(0, 0.14f, -0.222f), new(0, 0.68f, -0.25f), 0.03f, 0.016f, new(0, 0, -1), Faces.Ends | Faces.Bottom);
        // The count was taken before the wall and the ribs, so both bend together. Handles, bag
        // and lid come later and stay as they are.
        s.Dent(since, new(0.1f, 0.4f, -0.22f), 0.38f, new(-0.02f, 0, 0.11f));
        s.Skin = Ruined.Iron("#6d6862");
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
            s.Tube([new(x * 0.25f, 0.56f, -0.06f), new(x * 0.285f, 0.48f, -0.05f), new(x * 0.285f, 0.48f, 0.05f), new(x * 0.25f, 0.56f, 0.06f)], 0.012f, 4);
        Heaps.Bags(s, new(0.02f, 0.45f, 0.03f), 1, 0, "#6b6a60");
        s.Skin = Ruined.Iron("#979a94");
        // The lid has its own tilt and rests askew on the rim at 0.75. The last ring has a radius
        // of 0.001, which closes the knob almost to a point.
        using (s.At(0.05f, 0.76f, 0.03f, new(9, 0, -13))) s.Turn(14, (0.265f, -0.03f), (0.27f, 0), (0.2f, 0.045f), (0.03f, 0.06f), (0.03f, 0.09f), (0.001f, 0.095f));
    }

    static void Slats(Sculpture s)
    {
        s.Skin = Ruined.Iron("#5e5148");
        s.Turn(10, (0.2f, 0), (0.19f, 0.03f), (0.05f, 0.05f), (0.05f, 0.16f), (0.2f, 0.18f));
        s.Skin = Ruined.Painted("#4a4138");
        // The outline goes up the outside, over the rim and down inside to 0.45, so the bin has a
        // visible inner wall. The dark disc at 0.6 closes it across, where that wall is about
        // 0.178 from the axis.
        s.Turn(12, (0.19f, 0.2f), (0.21f, 0.82f), (0.19f, 0.82f), (0.17f, 0.45f));
        s.Skin = Ruined.Dark;
        s.Disc(0.18f, 0.6f, 12);
        s.Skin = Ruined.Painted("#6f7a60");
        // Slats 1, 2 and 5 are bent: their tips stand 0.33 from the axis, outside the upper hoop
        // of 0.26, while the straight ones end just within it.
        for (var i = 0; i < 12; i++)
            using (s.Turned(30 * i))
                if (i is 1 or 2 or 5) s.Tube([new(0, 0.2f, -0.23f), new(0.02f, 0.5f, -0.25f), new(0.05f, 0.82f, -0.33f)], 0.022f, 4);
                else s.Beam(new(0, 0.17f, -0.22f), new(0, 0.88f, -0.255f), 0.055f, 0.016f, new(0, 0, -1), Faces.Ends);
        foreach (var (r, y) in ((float, float)[])[(0.235f, 0.24f), (0.26f, 0.85f)]) s.Hoop(r, y, 0.013f, 12, 4);
    }

    static void Tub(Sculpture s)
    {
        s.Skin = Ruined.Concrete("#b0a48c");
        var since = s.VertexCount;
        s.Turn(14, (0.24f, 0), (0.28f, 0.06f), (0.29f, 0.66f), (0.26f, 0.72f), (0.22f, 0.7f), (0.2f, 0.4f));
        s.Dent(since, new(0.27f, 0.72f, -0.08f), 0.17f, new(-0.06f, -0.1f, 0));
        s.Skin = Ruined.Concrete("#7d7566");
        for (var i = 0; i < 34; i++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, keep the pebbles from lining up in
            // columns while they climb. Dividing by 33, one less than their number, puts the last
            // at y = 0.63.
            float a = i * 2.4f, y = 0.1f + 0.53f * (i / 33f);
            s.Box(0.288f * MathF.Sin(a), y, 0.288f * MathF.Cos(a), 0.035f, 0.03f, 0.035f, Faces.None, 0);
        }
        // The pail, pulled up halfway
        s.Skin = Ruined.Iron("#8b8f8c");
        // The pail is 0.46 high and starts at 0.42, so it rises to about 0.88, above the tub's rim
        // at 0.72.
        using (s.At(0.01f, 0.42f, 0, new(7, 0, 9)))
        {
            s.Turn(12, (0.19f, 0), (0.21f, 0.44f), (0.22f, 0.46f), (0.2f, 0.45f), (0.18f, 0.2f));
            s.Skin = Ruined.Dark;
            s.Disc(0.2f, 0.3f, 12);
        }
    }

    static void Tipped(Sculpture s)
    {
        s.Skin = Ruined.Iron("#6d6862");
        // The posts come before the tilted frame below, which lasts to the end of the method, so
        // they stand upright while the box hangs from them.
        s.Rod(new(-0.22f, 0, 0), new(-0.22f, 0.93f, 0), 0.025f, 6, true);
        s.Tube([new(0.22f, 0, 0), new(0.21f, 0.5f, 0.01f), new(0.25f, 0.72f, 0.05f), new(0.22f, 0.92f, 0.03f)], 0.025f, 6);
        // Its mouth looks at the ground.
        using var _ = s.At(0, 0.6f, 0, new(-38, 0, -3));
        s.Skin = Ruined.Painted("#4f6f5a");
        s.Box(0, -0.02f, 0, 0.37f, 0.52f, 0.28f, Faces.None, 0.03f);
        Letters.Write(s, "果皮箱", 0, -0.12f, -0.143f, 0.11f, "#cbbf9f");
        s.Skin = Ruined.Dark;
        // Within the tilted box the disc faces its front, and the tilt of -38 degrees turns that
        // front downwards.
        using (s.At(0, 0.1f, -0.142f, new(-90, 0, 0))) s.Disc(0.09f, 0.002f, 10);
        s.Skin = Ruined.Iron();
        s.Rod(new(-0.24f, 0.05f, 0), new(0.24f, 0.05f, 0), 0.02f, 5, true);
    }
}
