namespace Reedhaven;

// Cut stones. They are made in the frame of a bridge, x along it, and only with the faces that can be seen.
public static partial class Bridges
{
    /// <summary>An arched opening: its middle along the span, its radius and the height from which it springs.</summary>
    readonly record struct Opening(float c, float R, float yc);

    /// <summary>The river bed, on which piers stand.</summary>
    const float RiverBed = -0.75f;

    /// <summary>The faces of a ring segment that a builder asks for.</summary>
    [Flags]
    enum Ring { Inner = 1, Outer = 2, Front = 4, Ends = 8 }

    /// <summary>A piece of a ring about (cx, cy), from the angle a0 to a1. Its front lies at z1, its back at z0.</summary>
    static void Sector(TriList tl, Ring faces, float cx, float cy, float r0, float r1, float a0, float a1, float z0, float z1, int steps)
    {
        var ahead = new Vector3(0, 0, MathF.Sign(z1 - z0));
        if (faces.HasFlag(Ring.Inner)) Strip(r0, z0, r0, z1, -1);
        if (faces.HasFlag(Ring.Outer)) Strip(r1, z0, r1, z1, 1);
        if (faces.HasFlag(Ring.Front)) Strip(r0, z1, r1, z1, 0);
        if (!faces.HasFlag(Ring.Ends)) return;
        tl.Face(new Vector3(MathF.Sin(a0), -MathF.Cos(a0), 0), At(r0, a0, z0), At(r1, a0, z0), At(r1, a0, z1), At(r0, a0, z1));
        tl.Face(new Vector3(-MathF.Sin(a1), MathF.Cos(a1), 0), At(r0, a1, z0), At(r1, a1, z0), At(r1, a1, z1), At(r0, a1, z1));

        // Facing away from the middle, towards it, or ahead
        void Strip(float ra, float za, float rb, float zb, int away)
        {
            for (var i = 0; i <= steps; i++)
            {
                var a = a0 + (a1 - a0) * i / steps;
                var normal = away == 0 ? ahead : away * new Vector3(MathF.Cos(a), MathF.Sin(a), 0);
                tl.Knot(At(ra, a, za), normal);
                tl.Knot(At(rb, a, zb), normal);
            }
            tl.Net(steps + 1, 2);
        }

        Vector3 At(float r, float a, float z) => new(cx + r * MathF.Cos(a), cy + r * MathF.Sin(a), z);
    }

    /// <summary>An outline of (x, y) points drawn out from z0 to its front at z1. The back is left open unless it is asked for.</summary>
    static void PrismZ(TriList tl, float z0, float z1, ReadOnlySpan<Vector2> outline, bool back = false)
    {
        var middle = Vector2.Zero;
        foreach (var p in outline) middle += p / outline.Length;
        Span<Vector3> cap = stackalloc Vector3[outline.Length];
        for (var i = 0; i < outline.Length; i++)
        {
            Vector2 a = outline[i], b = outline[(i + 1) % outline.Length];
            cap[i] = new Vector3(a, z1);
            if (Vector2.DistanceSquared(a, b) > 1e-10f)
                tl.Face(new Vector3((a + b) / 2 - middle, 0), new Vector3(a, z0), new Vector3(b, z0), new Vector3(b, z1), new Vector3(a, z1));
        }
        var ahead = new Vector3(0, 0, z1 - z0);
        tl.Face(ahead, cap);
        if (!back) return;
        foreach (ref var p in cap) p.Z = z0;
        tl.Face(-ahead, cap);
    }

    /// <summary>The solid body behind the walls, from the river bed or the underside of an arch up to a line.</summary>
    static void Core(TriList tl, List<float> samples, List<Opening> openings, Func<float, float> top, float hw)
    {
        for (var k = 0; k + 1 < samples.Count; k++)
        {
            float xa = samples[k], xb = samples[k + 1], mid = (xa + xb) / 2;
            float ya = Bottom(openings, xa, mid), yb = Bottom(openings, xb, mid), ta = top(xa), tb = top(xb);
            if (ya >= ta && yb >= tb) continue;
            for (var s = 1; s >= -1; s -= 2)
                tl.Face(new Vector3(0, 0, s), new(xa, ya, s * hw), new(xb, yb, s * hw), new(xb, tb, s * hw), new(xa, ta, s * hw));
            Across(xa, ta, xb, tb, Vector3.UnitY);
            if (ya > RiverBed + 0.01f) Across(xa, ya, xb, yb, -Vector3.UnitY);
        }
        float first = samples[0], last = samples[^1];
        Across(first, RiverBed, first, top(first), -Vector3.UnitX);
        Across(last, RiverBed, last, top(last), Vector3.UnitX);
        foreach (var (c, R, yc) in openings)
        {
            Across(c - R, RiverBed, c - R, yc, Vector3.UnitX);
            Across(c + R, RiverBed, c + R, yc, -Vector3.UnitX);
        }

        void Across(float xa, float ya, float xb, float yb, Vector3 outward) =>
            tl.Face(outward, new(xa, ya, -hw), new(xb, yb, -hw), new(xb, yb, hw), new(xa, ya, hw));
    }

    /// <summary>Places along a span at which its body is cut: evenly, and closer at the openings.</summary>
    static List<float> Samples(float s0, float s1, int seg, List<Opening> openings)
    {
        var all = new List<float>();
        for (var i = 0; i <= seg; i++) all.Add(s0 + (s1 - s0) * i / seg);
        foreach (var (c, R, _) in openings)
            for (var i = 0; i <= 24; i++) all.Add(c - R + 2 * R * i / 24);
        all.Sort();
        var kept = new List<float>();
        foreach (var x in all)
            if (s0 <= x && x <= s1 && (kept.Count == 0 || x > kept[^1] + 1e-4f)) kept.Add(x);
        return kept;
    }

    /// <summary>Underside of the body at x, for a piece whose middle is given: an arch, or the bed.</summary>
    static float Bottom(List<Opening> openings, float x, float mid)
    {
        foreach (var (c, R, yc) in openings)
            if (R > MathF.Abs(mid - c)) return MathF.Sqrt(MathF.Max(0, R * R - (x - c) * (x - c))) + yc;
        return RiverBed;
    }

    /// <summary>Stone as the water leaves it at a height.</summary>
    static Color Weather(Palette look, Color c, float y, float chance) =>
        y < -0.03f ? Geo.Mix(c, look.WetStone, 0.6f) : y < 0.07f ? Geo.Mix(c, look.Algae, 0.35f + 0.3f * chance) : c;
}
