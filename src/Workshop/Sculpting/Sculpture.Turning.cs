namespace Reedhaven.Workshop;

// Round things: what a potter, a turner or a rope maker makes.
public sealed partial class Sculpture
{
    /// <summary>
    /// Turns a profile of (radius, height) about the vertical axis. List it upwards for an outside;
    /// going on over the rim and down again makes the inside. Edges sharper than about 40° stay sharp.
    /// </summary>
    public void Turn(int sides, params (float R, float Y)[] profile) => Turn(sides, false, profile);

    /// <summary>As above, with the pattern once around instead of by size.</summary>
    public void Turn(int sides, bool whole, params (float R, float Y)[] profile)
    {
        const float sharp = 0.76f;
        float length = 0, widest = 0;
        for (var i = 0; i < profile.Length; i++)
        {
            widest = MathF.Max(widest, profile[i].R);
            if (i > 0) length += Way(profile, i).Length();
        }
        var patch = whole ? Whole() : Cut(MathF.Tau * widest, length);
        var shade = Shade();
        var along = 0f;
        var last = Ring(0, 1);
        for (var i = 1; i < profile.Length; i++)
        {
            along += Way(profile, i).Length();
            var ring = Ring(i, 0);
            for (var k = 0; k < sides; k++) Quad(last + k, last + k + 1, ring + k + 1, ring + k);
            var edge = i + 1 < profile.Length && Vector2.Dot(Direction(profile, i), Direction(profile, i + 1)) < sharp;
            last = edge ? Ring(i, 1) : ring;
        }

        // One ring of vertices at profile point i; its normal belongs to the stretch before or after a sharp edge.
        int Ring(int i, int side)
        {
            var p = profile[i];
            bool before = i > 0, after = i + 1 < profile.Length;
            var way = !before ? Direction(profile, 1) : !after ? Direction(profile, i)
                : Vector2.Dot(Direction(profile, i), Direction(profile, i + 1)) < sharp ? Direction(profile, i + side)
                : Direction(profile, i) + Direction(profile, i + 1);
            var first = positions.Count;
            for (var k = 0; k <= sides; k++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * k / sides);
                Vertex(new Vector3(sin * p.R, p.Y, cos * p.R), new Vector3(sin * way.Y, -way.X, cos * way.Y), shade,
                    patch[(float)k / sides, length > 0 ? along / length : 0]);
            }
            return first;
        }

        static Vector2 Way((float R, float Y)[] p, int i) => new(p[i].R - p[i - 1].R, p[i].Y - p[i - 1].Y);
        static Vector2 Direction((float R, float Y)[] p, int i) => Maths.Normalise(Way(p, i));
    }

    /// <summary>A flat disc that looks up, or down.</summary>
    public void Disc(float radius, float y, int sides, bool up = true)
    {
        var patch = Cut(2 * radius, 2 * radius);
        var shade = Shade();
        var normal = new Vector3(0, up ? 1 : -1, 0);
        var rim = positions.Count;
        for (var k = 0; k < sides; k++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * k / sides);
            Vertex(new Vector3(sin * radius, y, cos * radius), normal, shade, patch[0.5f + sin / 2, 0.5f + cos / 2]);
        }
        for (var k = 1; k < sides - 1; k++) Triangle(rim, rim + k, rim + k + 1);
    }

    /// <summary>A round rod between two points, open at its ends unless capped.</summary>
    public void Rod(Vector3 from, Vector3 to, float radius, int sides = 6, bool caps = false, float taper = 1)
    {
        var way = to - from;
        using (In(Matrix4x4.TRS(from, Rotation.FromTo(Vector3.UnitY, way), Vector3.One)))
        {
            var length = way.Length();
            Turn(sides, (radius, 0), (radius * taper, length));
            if (!caps) return;
            Disc(radius, 0, sides, false);
            Disc(radius * taper, length, sides);
        }
    }

    /// <summary>A tube along a line of points: rope, branch, handle, horn. The radius may change along it.</summary>
    public void Tube(ReadOnlySpan<Vector3> path, float radius, int sides = 5, Func<float, float>? swell = null)
    {
        var length = 0f;
        for (var i = 1; i < path.Length; i++) length += Vector3.Distance(path[i - 1], path[i]);
        var patch = Cut(length, MathF.Tau * radius);
        var shade = Shade();
        var across = Vector3.Zero;
        float along = 0;
        var last = -1;
        for (var i = 0; i < path.Length; i++)
        {
            var way = Maths.Normalise(path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)]);
            // The side is carried along the path, so that the tube does not twist.
            if (across == Vector3.Zero) across = MathF.Abs(way.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX;
            across = Maths.Normalise(across - way * Vector3.Dot(across, way));
            var other = Vector3.Cross(way, across);
            if (i > 0) along += Vector3.Distance(path[i - 1], path[i]);
            var t = length > 0 ? along / length : 0;
            var r = radius * (swell?.Invoke(t) ?? 1);
            var ring = positions.Count;
            for (var k = 0; k <= sides; k++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * k / sides);
                var n = across * cos + other * sin;
                Vertex(path[i] + n * r, n, shade, patch[t, (float)k / sides]);
            }
            if (last >= 0)
                for (var k = 0; k < sides; k++) Quad(last + k, last + k + 1, ring + k + 1, ring + k);
            last = ring;
        }
    }

    /// <summary>A ring of rope or wicker lying level.</summary>
    public void Hoop(float radius, float y, float thickness, int sides = 12, int round = 4)
    {
        Span<Vector3> path = stackalloc Vector3[sides + 1];
        for (var i = 0; i <= sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
            path[i] = new Vector3(sin * radius, y, cos * radius);
        }
        Tube(path, thickness, round);
    }
}
