namespace Reedhaven;

/// <summary>Marks what moves after it is built: cloth in the wind, and drums that turn.</summary>
public static class SnowCraftVertices
{
    /// <summary>A cloth that hangs from an edge, with a sheet for each side. The wind moves it most at its free end.</summary>
    /// <param name="sideTied">It is tied where the edge begins, like a pennant to its mast, instead of along the edge.</param>
    public static void Flag(GeoBuilder g, in Matrix4x4 f, Vector3 a, Vector3 b, float h, Color dye, bool sideTied)
    {
        const float Cloth = -92;
        var normal = Maths.Normalise(Vector3.Cross(b - a, -Vector3.UnitY));
        if (normal == Vector3.Zero) return;
        var billow = f.Vector(normal) * (h * 0.62f);
        var mirrored = f.Determinant3() < 0 ? -1 : 1;
        for (var side = -1; side <= 1; side += 2)
        {
            var facing = Maths.Normalise(f.Vector(normal) * side);
            for (var k = 0; k < 2; k++)
                for (var j = 0; j < 2; j++)
                {
                    int p = Knot(f, k, j), q = Knot(f, k + 1, j), r = Knot(f, k + 1, j + 1), s = Knot(f, k, j + 1);
                    if (side * mirrored < 0) (q, s) = (s, q);
                    g.Triangle(p, q, r);
                    g.Triangle(p, r, s);
                }

            int Knot(in Matrix4x4 f, int k, int j)
            {
                float u = sideTied ? 0.5f * k : 0.43f * k + 0.07f, t = 0.5f * j;
                var bulge = t * (0.045f * k + 0.07f) * h * (sideTied ? u : 1) + side * 0.0011f;
                var at = Vector3.Lerp(a, b, u) - new Vector3(0, h * t, 0) + normal * bulge;
                return g.Corner(f.Point(at), facing, dye, new Vector2(u, 1 - t), new Vector2(sideTied ? u : t, Cloth), billow);
            }
        }
    }

    /// <summary>A pennant on a mast, flying along +x.</summary>
    public static void Pennant(GeoBuilder g, in Matrix4x4 f, Vector3 mast, float width, float h, Color dye) =>
        Flag(g, f, mast, mast + new Vector3(width, 0, 0), h, dye, true);

    /// <summary>
    /// Turns what is added to roof, timber and paint before its end into a drum that spins about the y axis of its frame,
    /// and notes the drum so that it can be pushed.
    /// </summary>
    public readonly struct Roller(HouseParts p, in Matrix4x4 frame, float speed)
    {
        const float Spinning = -91;

        readonly HouseParts p = p;
        readonly Vector3 pivot = frame.Translation;
        readonly float speed = speed;
        readonly int a = p.roof.Count, b = p.timber.Count, c = p.paint.Count;

        public void End()
        {
            var fit = new PrayerDrum { axle = pivot, low = float.PositiveInfinity, high = float.NegativeInfinity };
            Span(p.roof, a, ref fit);
            Span(p.timber, b, ref fit);
            Span(p.paint, c, ref fit);
            if (!(fit.high > fit.low) || !(fit.radius > 0)) return;
            fit.radius = MathF.Sqrt(fit.radius);
            p.drums.Add(fit);
        }

        void Span(GeoBuilder g, int first, ref PrayerDrum fit)
        {
            g.aux.From(first).Fill(new Vector2(speed, Spinning));
            g.bb.From(first).Fill(pivot);
            foreach (var v in g.pos.From(first)) fit.Fit(v);
        }
    }
}
