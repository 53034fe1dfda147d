namespace Reedhaven;

/// <summary>The syllables om, ma, ni, padme and hum, numbered 0 to 4 and again from there, as raised letters.</summary>
public static partial class SnowlandInscription
{
    /// <summary>On a flat face: in its x-y plane, as large as fits, standing out of it by relief.</summary>
    public static void Stamp(GeoBuilder g, Matrix4x4 face, int group, float width, float height, float relief, Color tint)
    {
        var sample = Samples[Maths.Mod(group, Samples.Length)];
        var s = MathF.Min(width / (2 * sample.Half.X), height / (2 * sample.Half.Y));
        g.Add(sample.Mesh, face * Matrix4x4.Scale(new(s, s, relief)), tint);
    }

    /// <summary>Around a drum about the y axis, facing +z.</summary>
    public static void OnDrum(GeoBuilder g, Matrix4x4 frame, int group, float radius, Color color) =>
        g.Add(Samples[Maths.Mod(group, Samples.Length)].Wrapped, frame * Matrix4x4.Scale(new(radius)), color);

    /// <summary>One syllable, cast from the strokes of a pen.</summary>
    sealed class Sample
    {
        /// <summary>Half of its size.</summary>
        public readonly Vector2 Half;
        readonly Vector3[][] strokes;
        Mesh? mesh, wrapped;

        /// <param name="pen">How much broader than written. Tall syllables end up smaller and need it.</param>
        /// <param name="strokes">Points from left to right and up, with the stroke's breadth there.</param>
        public Sample(float halfWidth, float halfHeight, float pen, params Vector3[][] strokes)
        {
            Half = new(halfWidth, halfHeight);
            this.strokes = Array.ConvertAll(strokes, s => Smooth(Array.ConvertAll(s, p => p with { Z = pen * p.Z })));
            Fit();
        }

        /// <summary>The letters on a plane, one unit thick and without a back.</summary>
        public Mesh Mesh => mesh.Alive() ? mesh! : mesh = Cast();

        /// <summary>The letters around a drum of radius 1: their feet lie in its sheet.</summary>
        public Mesh Wrapped => wrapped.Alive() ? wrapped! : wrapped = Wrap(Mesh);

        /// <summary>Rounds a stroke through its points. One of two points is a bar.</summary>
        static Vector3[] Smooth(Vector3[] points)
        {
            const int Pieces = 3;
            if (points.Length == 2) return points;
            var smooth = new Vector3[(points.Length - 1) * Pieces + 1];
            for (var i = 0; i < smooth.Length; i++)
            {
                int k = Math.Min(i / Pieces, points.Length - 2), last = points.Length - 1;
                float t = (float)i / Pieces - k;
                Vector3 a = points[Math.Max(k - 1, 0)], b = points[k], c = points[k + 1], d = points[Math.Min(k + 2, last)];
                smooth[i] = b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
            }
            return smooth;
        }

        /// <summary>The two edges of a stroke at one of its points.</summary>
        static (Vector2 Left, Vector2 Right) Edges(Vector3[] stroke, int i)
        {
            Vector3 p = stroke[i], along = stroke[Math.Min(i + 1, stroke.Length - 1)] - stroke[Math.Max(i - 1, 0)];
            var aside = Vector2.Normalize(new(-along.Y, along.X)) * (p.Z / 2);
            var at = new Vector2(p.X, p.Y);
            return (at + aside, at - aside);
        }

        /// <summary>Brings the strokes to their size about the origin. Who reads a face has its +x on the left, so they are turned over.</summary>
        void Fit()
        {
            Vector2 min = new(float.MaxValue), max = new(float.MinValue);
            foreach (var stroke in strokes)
                for (var i = 0; i < stroke.Length; i++)
                {
                    var (left, right) = Edges(stroke, i);
                    min = Vector2.Min(min, Vector2.Min(left, right));
                    max = Vector2.Max(max, Vector2.Max(left, right));
                }
            var middle = (min + max) / 2;
            var scale = 2 * Half / (max - min);
            foreach (var stroke in strokes)
                foreach (ref var p in stroke.AsSpan())
                    p = new(-(p.X - middle.X) * scale.X, (p.Y - middle.Y) * scale.Y, p.Z * (scale.X + scale.Y) / 2);
        }

        Mesh Cast()
        {
            var cast = new TriList();
            foreach (var stroke in strokes)
            {
                for (var i = 0; i < stroke.Length; i++)
                {
                    var (left, right) = Edges(stroke, i);
                    cast.Knot(new(left, 1), Vector3.UnitZ);
                    cast.Knot(new(right, 1), Vector3.UnitZ);
                }
                cast.Net(stroke.Length, 2);

                // Its two flanks and its ends
                foreach (var side in TibetanHouses.BothSides)
                {
                    for (var i = 0; i < stroke.Length; i++)
                    {
                        var (left, right) = Edges(stroke, i);
                        var outward = new Vector3(side * Vector2.Normalize(left - right), 0);
                        var edge = side > 0 ? left : right;
                        cast.Knot(new(edge, 0), outward);
                        cast.Knot(new(edge, 1), outward);
                    }
                    cast.Net(stroke.Length, 2);
                }
                End(stroke, 0, 1);
                End(stroke, stroke.Length - 1, -1);
            }
            return Mesh.Make("Cast relief group", cast.pos.Span, cast.nrm.Span, [], cast.idx.Span);

            void End(Vector3[] stroke, int i, int inward)
            {
                var (left, right) = Edges(stroke, i);
                var across = inward * (left - right);
                cast.Face(new(-across.Y, across.X, 0), new(left, 0), new(right, 0), new(right, 1), new(left, 1));
            }
        }

        Mesh Wrap(Mesh flat)
        {
            var c = MathF.Min(1.05f / (2 * Half.X), 0.83f / (2 * Half.Y));
            Vector3[] at = flat.Get<Vector3>(VertexAttribute.Position), normals = flat.Get<Vector3>(VertexAttribute.Normal);
            for (var i = 0; i < at.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(c * at[i].X);
                var r = 0.946f + 0.042f * at[i].Z;
                at[i] = new(sin * r, c * at[i].Y, cos * r);
                var n = normals[i];
                normals[i] = new(cos * n.X + sin * n.Z, n.Y, cos * n.Z - sin * n.X);
            }
            return Mesh.Make("Curved copper inscription", at, normals, [], flat.Triangles());
        }
    }
}
