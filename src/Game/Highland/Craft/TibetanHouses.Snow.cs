namespace Reedhaven;

// Snow that lies on roofs, walls and sills
static partial class TibetanHouses
{
    /// <summary>Snow on a level place: ragged at its rim, deeper towards −z, another one in each place.</summary>
    /// <param name="at">The middle of what it lies on.</param>
    /// <param name="high">Its depth where it is deepest.</param>
    /// <param name="round">How far its corners are drawn in at most.</param>
    /// <param name="thawed">How much of it is gone at its front edge, for each place across it.</param>
    public static void SnowBed(GeoBuilder g, in Matrix4x4 F, Vector3 at, float width, float depth, float high, float round = 0, Func<float, float>? thawed = null)
    {
        const int Most = 40;
        var least = MathF.Min(width, depth);
        if (least <= 0) return;

        // Close together where it falls off to its rim, far apart in between
        var soft = MathF.Min(0.3f * least, 1.2f * high + 0.008f);
        Span<float> xs = stackalloc float[Most], zs = stackalloc float[Most];
        xs = xs[..Steps(width, soft, thawed is null ? 0.1f : 0.035f, xs)];
        zs = zs[..Steps(depth, soft, 0.1f, zs)];

        // Neither may change along an edge faster than the net is wide, or it would fold over.
        float torn = MathF.Min(0.22f * least, 0.075f), corner = MathF.Max(MathF.Min(0.06f * least, 0.04f), MathF.Min(0.22f * least, round));
        var first = g.Count;
        foreach (var z in zs)
        {
            // Beside tongues it would fold over as well.
            float left = thawed is null ? Torn(F, new(-width / 2, z), z / depth) : 0, right = thawed is null ? Torn(F, new(width / 2, z), z / depth) : 0;
            foreach (var x in xs)
            {
                float back = Torn(F, new(x, -depth / 2), x / width), front = Torn(F, new(x, depth / 2), x / width) + (thawed?.Invoke(x) ?? 0);
                var p = new Vector2(Maths.Lerp(left - width / 2, width / 2 - right, x / width + 0.5f), Maths.Lerp(back - depth / 2, depth / 2 - front, z / depth + 0.5f));
                var ground = F.Point(at + new Vector3(p.X, 0, p.Y));
                var swell = Noise.Value2(3.1f * ground.X, 3.1f * ground.Z + ground.Y, 812);
                var deep = 0.2f + 0.45f * swell + 0.35f * (0.5f - z / depth);
                var rim = Round((width / 2 - MathF.Abs(x)) / soft) * Round((depth / 2 - MathF.Abs(z)) / soft);
                g.Corner(F.Point(at + new Vector3(p.X, high * deep * rim, p.Y)), default, SnowCap, default);
            }
        }
        g.Net(first, xs.Length, Maths.Normalise(F.Vector(Vector3.UnitY)));

        // How far the rim draws back at a point of an edge, most at its ends
        float Torn(in Matrix4x4 F, Vector2 edge, float along)
        {
            var p = F.Point(at + new Vector3(edge.X, 0, edge.Y));
            return torn * Noise.Value2(4.5f * p.X + p.Y, 4.5f * p.Z, 811) + corner * 16 * along * along * along * along;
        }

        static float Round(float t) => t >= 1 ? 1 : MathF.Sqrt(t * (2 - t));
    }

    /// <summary>Places from one edge to the other, three of them within the soft rim at each. Gives how many there are.</summary>
    static int Steps(float length, float soft, float apart, Span<float> at)
    {
        var inner = Maths.Clamp(Maths.Round((length - 2 * soft) / apart), 1, at.Length - 5);
        var n = 0;
        at[n++] = -length / 2;
        at[n++] = 0.3f * soft - length / 2;
        for (var i = 0; i <= inner; i++) at[n++] = Maths.Lerp(soft - length / 2, length / 2 - soft, (float)i / inner);
        at[n++] = length / 2 - 0.3f * soft;
        at[n++] = length / 2;
        return n;
    }
}
