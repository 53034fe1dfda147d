/*
 * Shapes three loose car parts, a door, a bumper and a bonnet, and offers their makers by id
 * through All. A maker sets the sculpture's Skin before the shapes that are to wear it, so moving
 * a shape past such a line changes its material. Door and Bonnet each send points through a local
 * function for the warped metal, which keeps attached pieces in place on it.
 */
namespace Reedhaven.Workshop;

/// <summary>What fell off cars and stayed in the road.</summary>
static class CarParts
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.door-front-red", Door),
        ("apoc.front-bumper",   Bumper),
        ("apoc.hood-scoop",     Bonnet),
    ];

    static void Door(Sculpture s)
    {
        // Flat on the ground, bent along its middle
        using var _ = s.At(0, 0.02f, 0, new(0, 0, 2));
        s.Skin = Ruined.Painted("#9a4236");
        // The sine is zero at v = 0 and v = 1, so the bulging panel comes down to 0.06 along both
        // long edges, just where the strips below it end. Changing that height here alone would
        // open a gap.
        s.Surface(6, 4, static (u, v) => Bend(new(0.52f * (2 * u - 1), 0.06f + 0.035f * MathF.Sin(v * MathF.PI), 0.02f - 0.46f * v)));
        foreach (var v in (ReadOnlySpan<float>)[0, 1]) s.Surface(6, 1, (u, w) => Bend(new(0.52f * (1 - 2 * u), 0.06f * w, 0.02f - 0.46f * v)), true);
        foreach (var x in (ReadOnlySpan<float>)[-0.52f, 0.52f]) s.Surface(4, 1, (u, w) => Bend(new(x, 0.06f * w, 0.02f - 0.46f * u)), true);
        // The frame around the hole of its window
        Vector3[] frame = [new(-0.5f, 0.06f, 0.02f), new(-0.46f, 0.06f, 0.26f), new(-0.22f, 0.06f, 0.46f), new(0.46f, 0.06f, 0.47f), new(0.5f, 0.06f, 0.02f)];
        // Only the ends of a beam are bent, the beam between them stays straight. The line begins
        // and ends at z = 0.02, the edge of the panel, which closes the frame.
        for (var i = 1; i < frame.Length; i++) s.Beam(Bend(frame[i - 1]), Bend(frame[i]), 0.05f, 0.035f);
        s.Skin = Ruined.Iron("#a5a29a");
        var grip = Bend(new(0.36f, 0.105f, -0.08f));
        s.Box(grip.X, grip.Y, grip.Z, 0.16f, 0.025f, 0.03f, Faces.None, 0.008f);
        s.Skin = Ruined.Iron("#5e5148");
        foreach (var z in (ReadOnlySpan<float>)[-0.1f, -0.36f]) { var p = Bend(new(-0.55f, 0.04f, z)); s.Box(p.X, p.Y, p.Z, 0.07f, 0.05f, 0.05f); }
        s.Skin = Ruined.Soft("#a98a5f");
        s.Surface(4, 2, static (u, v) => Bend(new(0.54f + 0.06f * u, 0.02f, -0.4f + 0.36f * v)), true);

        // Metal up to x = 0.05 stays level, beyond it rises evenly: at x = 0.52 by 0.09 * 0.47 /
        // 0.5, about 0.085.
        static Vector3 Bend(Vector3 p) => p with { Y = p.Y + 0.09f * MathF.Max(0, p.X - 0.05f) / 0.5f };
    }

    static void Bumper(Sculpture s)
    {
        s.Skin = Ruined.Iron("#a5a29a");
        Vector3[] line = [new(-0.84f, 0.08f, 0.2f), new(-0.76f, 0.08f, -0.02f), new(-0.3f, 0.07f, -0.1f), new(0.05f, 0.1f, -0.16f),
            new(0.25f, 0.12f, -0.03f), new(0.74f, 0.17f, 0.05f), new(0.84f, 0.18f, 0.22f)];
        s.Tube(line, 0.062f, 7);
        foreach (var (x, y, z, lean) in ((float, float, float, float)[])[(-0.42f, 0.08f, -0.13f, 0), (0.5f, 0.15f, -0.04f, 8)])
            using (s.At(x, y, z, new(0, 0, lean))) s.Box(0, 0, 0, 0.06f, 0.17f, 0.1f, Faces.None, 0.025f);
        // A number plate hangs by one screw.
        s.Skin = Ruined.Painted("#d3cdbb");
        using (s.At(-0.1f, 0.06f, -0.205f, new(-8, 0, -11))) { s.Box(0, 0, 0, 0.34f, 0.1f, 0.008f, Faces.None, 0); Letters.Write(s, "3017", 0, 0, -0.006f, 0.08f, "#2f2b24"); }
        s.Skin = Ruined.Iron("#5e5148");
        foreach (var x in (ReadOnlySpan<float>)[-0.55f, 0.45f]) s.Beam(new(x, 0.1f, 0), new(x * 0.95f, 0.06f, 0.22f), 0.05f, 0.02f);
    }

    static void Bonnet(Sculpture s)
    {
        s.Skin = Ruined.Painted("#93a58c");
        s.Surface(7, 6, static (u, v) => Skin(u, v), true);
        s.Skin = Ruined.Painted("#7c8e76");
        // This gives (0, 0.07, -0.056), on the crown of the dish. Scoop and felt take their height
        // from it and so follow when the dish is reshaped.
        var scoop = Skin(0.5f, 0.45f);
        using (s.At(scoop.X, scoop.Y, scoop.Z, new(4, 0, 0)))
        {
            s.Box(0, 0.03f, 0.05f, 0.34f, 0.07f, 0.3f, Faces.Bottom, 0.03f);
            s.Skin = Ruined.Dark;
            s.Box(0, 0.03f, -0.101f, 0.26f, 0.04f, 0.01f, Faces.Front, 0);
        }
        s.Skin = Ruined.Felt("#8a7448");
        using (s.At(0, scoop.Y + 0.005f, scoop.Z - 0.2f)) s.Surface(5, 2, static (u, v) => new(0.4f * (0.5f - u), 0.02f * MathF.Sin(u * 3) * MathF.Sin(v * 3), 0.16f * (v - 0.5f)));
        s.Skin = Ruined.Iron("#5e5148");
        foreach (var u in (ReadOnlySpan<float>)[0.15f, 0.85f]) { var p = Skin(u, 0.98f); s.Box(p.X, p.Y, p.Z, 0.05f, 0.06f, 0.1f); }

        // A shallow dish, one corner bent up
        static Vector3 Skin(float u, float v)
        {
            // Both run from -1 to 1. The lifted corner is x = z = -1, where the base is 1.3 and
            // the lift about 0.17; elsewhere Max holds the base at zero, since a negative one
            // raised to 1.4 would be NaN.
            float x = 1 - 2 * u, z = 2 * v - 1;
            return new(0.62f * x * (0.92f + 0.08f * v), 0.02f + 0.05f * (1 - x * x) + 0.12f * MathF.Pow(MathF.Max(0, -x - z - 0.7f), 1.4f), 0.56f * z);
        }
    }
}
