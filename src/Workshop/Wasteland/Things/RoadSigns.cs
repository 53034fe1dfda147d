/*
 * Models road and warning signs, plus two markings that lie flat on the road, and offers them by
 * id through one table. The three stop signs share Octagon and the two square warnings share
 * Square; these draw round the origin, so the caller opens a scope to place and tilt them first.
 * Signs face -z, and their paint is stacked in thin steps of z so that the layers don't share a
 * plane.
 */
namespace Reedhaven.Workshop;

/// <summary>Plates that told people what to do.</summary>
static class RoadSigns
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.stop-sign",              Stop),
        ("apoc.stop-sign-bent",         BentStop),
        ("apoc.stop-sign-fallen",       FallenStop),
        ("apoc.street-name-sign",       Names),
        ("ind.industrial-caution-sign", Caution),
        ("ind.industrial-danger-sign",  Danger),
        ("td.TD_Decals_Arrow",          Arrow),
        ("td.TD_Decals_Stop",           StopMark),
    ];

    /// <summary>The octagon with its word, its middle at the origin, looking to −z.</summary>
    static void Octagon(Sculpture s, string red = "#a33a2c")
    {
        // A disc faces up by itself; -90 about x turns it to -z. The further 22.5 degrees, half of
        // one eighth of a circle, brings flat sides to the top and bottom. The red disc is 0.035
        // smaller than the pale one, which leaves the border showing.
        using (s.At(0, 0, 0, new(-90, 0, 0)))
        using (s.Turned(22.5f))
        {
            s.Skin = Ruined.Painted("#d9d4c4");
            s.Disc(0.38f, 0, 8);
            s.Skin = Ruined.Painted(red);
            s.Disc(0.345f, 0.004f, 8);
            s.Skin = Ruined.Sheet("#8b8f8c");
            s.Disc(0.38f, -0.012f, 8, false);
            s.Turn(8, (0.38f, -0.012f), (0.38f, 0));
        }
        // Written after both turns are closed, since the word needs the upright frame. The red
        // face lies at z -0.004 there, so -0.009 is in front of it.
        Letters.Write(s, "停", 0, 0.01f, -0.009f, 0.46f, "#e4dfd0");
    }

    static void Stop(Sculpture s)
    {
        using var _ = s.At(0, 0, 0, new(0, 0, 2));
        s.Skin = Ruined.Iron("#8a8880");
        s.Rod(new(0, 0, 0), new(0, 2.38f, 0), 0.03f, 7, true);
        using (s.At(0, 2.01f, -0.045f))
        {
            // Taken after the pole is made, so the dents can't bend it. Their centres are measured
            // from the plate's middle, because the scope is still open.
            var since = s.VertexCount;
            Octagon(s);
            foreach (var at in (ReadOnlySpan<Vector2>)[new(0.25f, 0.12f), new(-0.2f, -0.24f)]) s.Dent(since, new(at, 0), 0.16f, new(0, 0, 0.025f));
        }
    }

    static void BentStop(Sculpture s)
    {
        s.Skin = Ruined.Iron("#8a8880");
        s.Tube([new(-0.42f, 0, 0.15f), new(-0.32f, 0.85f, 0.15f), new(-0.26f, 1.02f, 0.11f), new(0.1f, 1.95f, -0.2f), new(0.11f, 2.08f, -0.25f)], 0.03f, 7);
        // The -20 about x roughly follows the pole, whose upper stretch leans about 18 degrees
        // towards -z.
        using (s.At(0.09f, 1.75f, -0.17f, new(-20, -9, -7)))
        {
            var since = s.VertexCount;
            Octagon(s, "#b05a4a");
            // Folded in by one edge
            s.Dent(since, new(-0.42f, 0.1f, 0), 0.34f, new(0.06f, 0, -0.18f));
        }
    }

    static void FallenStop(Sculpture s)
    {
        s.Skin = Ruined.Iron("#8a8880");
        s.Rod(new(0, 0.05f, 1.05f), new(0.03f, 0.03f, -1.1f), 0.03f, 6, true);
        s.Skin = Ruined.Concrete();
        using (s.At(-0.01f, 0.03f, 1, new(6, 24, 9))) s.Box(0, -0.02f, 0, 0.3f, 0.12f, 0.3f, Faces.None, 0.04f);
        // Nearly a right angle about x lays the plate down with its word to the sky.
        using (s.At(0.02f, 0.07f, -0.74f, new(88, 7, 0))) Octagon(s, "#94392d");
        using (s.At(0.2f, 0.07f, -0.56f)) Heaps.Mound(s, 0.2f, 0.28f, 0.035f, "#a98f66");
    }

    static void Names(Sculpture s)
    {
        s.Skin = Ruined.Iron("#8a8880");
        s.Turn(8, (0.05f, 0), (0.035f, 0.1f), (0.03f, 2.62f), (0.045f, 2.62f), (0.04f, 2.68f), (0.001f, 2.7f));
        Plate("车站路", 2.5f, -8, 0);
        Plate("河东街", 2.3f, 74, 9);

        void Plate(string name, float y, float turn, float droop)
        {
            using var _ = s.At(0, y, 0, new(0, turn, droop));
            s.Skin = Ruined.Painted("#3f6284");
            s.Box(0, 0, 0, 0.86f, 0.19f, 0.02f, Faces.None, 0.006f);
            Letters.Write(s, name, 0, 0, -0.013f, 0.17f, "#e0dccb");
            // The half turn lets the name read properly from behind. The board's faces are at 0.01
            // either way, so 0.013 clears them on both sides.
            Letters.Write(s, name, 0, 0, 0.013f, 0.17f, "#e0dccb", 180);
        }
    }

    /// <summary>A square that hangs on two of its four screws.</summary>
    static void Square(Sculpture s, string ground)
    {
        s.Skin = Ruined.Painted(ground);
        s.Box(0, 0, 0, 0.52f, 0.52f, 0.016f, Faces.None, 0.006f);
        s.Skin = Ruined.Iron("#6a4a3a");
        foreach (var (x, y) in ((float, float)[])[(-0.22f, 0.22f), (0.22f, -0.22f)]) s.Box(x, y, -0.012f, 0.035f, 0.035f, 0.012f, Faces.Front, 0);
    }

    static void Caution(Sculpture s)
    {
        // The lift suits the tilt: half of 0.52 turned by 6 degrees reaches 0.286 down, so the
        // lowest corner stays just above the ground.
        using var _ = s.At(0, 0.3f, 0, new(0, 0, 6));
        Square(s, "#c79f3d");
        s.Skin = Ruined.Dark;
        s.Panel(new(-0.17f, -0.07f, -0.01f), new(0.17f, -0.07f, -0.01f), new(0, 0.2f, -0.01f), new(0, 0.2f, -0.01f), -Vector3.UnitZ);
        // The ground colour again, so the mark looks cut out of the dark triangle. It sits 0.002
        // in front of it.
        s.Skin = Ruined.Painted("#c79f3d");
        s.Panel(new(-0.022f, 0, -0.012f), new(0.022f, 0, -0.012f), new(0.022f, 0.12f, -0.012f), new(-0.022f, 0.12f, -0.012f), -Vector3.UnitZ);
        s.Panel(new(-0.02f, -0.05f, -0.012f), new(0.02f, -0.05f, -0.012f), new(0.02f, -0.02f, -0.012f), new(-0.02f, -0.02f, -0.012f), -Vector3.UnitZ);
        Letters.Write(s, "注意", 0, -0.165f, -0.01f, 0.15f, "#2c2b27");
    }

    static void Danger(Sculpture s)
    {
        using var _ = s.At(0, 0.29f, 0, new(0, 0, -3));
        Square(s, "#d9d4c4");
        s.Skin = Ruined.Painted("#a33a2c");
        s.Panel(new(-0.25f, 0.08f, -0.01f), new(0.25f, 0.08f, -0.01f), new(0.25f, 0.24f, -0.01f), new(-0.25f, 0.24f, -0.01f), -Vector3.UnitZ);
        Letters.Write(s, "危险", 0, 0.16f, -0.013f, 0.16f, "#e4dfd0");
        // The flash
        s.Skin = Ruined.Dark;
        // Two slivers, one coming down from the upper right and one ending in the low tip, overlap
        // in the middle to form a zigzag. Their third corner is given twice because Panel takes
        // four.
        foreach (var (a, b, c) in ((Vector2, Vector2, Vector2)[])[(new(0.05f, 0.04f), new(-0.07f, -0.11f), new(0.02f, -0.08f)), (new(-0.04f, -0.24f), new(0.08f, -0.06f), new(-0.02f, -0.09f))])
            s.Panel(new(a, -0.01f), new(b, -0.01f), new(c, -0.01f), new(c, -0.01f), -Vector3.UnitZ);
    }

    static void Arrow(Sculpture s)
    {
        s.Skin = Ruined.Painted("#cfc9b8");
        // Worn through where tyres ran
        foreach (var (x0, x1, z0, z1) in ((float, float, float, float)[])[(-0.13f, 0.13f, 1.5f, 0.62f), (-0.13f, 0.02f, 0.62f, 0.2f), (-0.13f, 0.13f, 0.05f, -0.55f)])
            s.Panel(new(x0, 0.005f, z0), new(x1, 0.005f, z0), new(x1 - 0.01f, 0.005f, z1), new(x0 + 0.01f, 0.005f, z1), Vector3.UnitY);
        // The head points to -z, with two separate corners at its tip that leave it blunt. Like
        // the shaft, it floats 0.005 above the ground so as not to share its plane.
        s.Panel(new(-0.5f, 0.005f, -0.55f), new(0.5f, 0.005f, -0.55f), new(0.05f, 0.005f, -1.5f), new(-0.02f, 0.005f, -1.48f), Vector3.UnitY);
    }

    static void StopMark(Sculpture s)
    {
        // Turns the word from facing -z to facing up. A full matrix is used here because the word
        // is also stretched, to 1.12 of its width.
        using var _ = s.In(Matrix4x4.TRS(new(0, 0.005f, 0), Rotation.Euler(90, 0, 0), new(1.12f, 1, 1)));
        Letters.Write(s, "停", 0, 0, 0, 2.2f, "#cfc9b8");
    }
}
