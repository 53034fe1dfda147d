namespace Reedhaven;

public static partial class SnowlandExtras
{
    public static Color Dye(string hex) => Geo.Hex(hex);

    /// <summary>A cross-section of a body, from the lower to the upper outline at one place along it.</summary>
    public static Section Rib(float z, float low, float high, float width) => new(0, (low + high) / 2, z, width, (high - low) / 2);

    /// <summary>An elliptic cross-section: its middle, half its width and half its height.</summary>
    public readonly record struct Section(Vector3 p, float a, float b)
    {
        public Section(float x, float y, float z, float a, float b) : this(new Vector3(x, y, z), a, b) { }
    }

    /// <summary>What shaders know a coat by, in the spare numbers of its vertices.</summary>
    static readonly Vector2 Wool = new(0, -99), Hair = new(1, -99);

    /// <summary>Gathers the soft shapes that an animal is made of. It looks along +z and stands on y 0.</summary>
    public sealed partial class AnimalSculpt
    {
        public readonly List<Vector3> v = [];
        public readonly List<Color> colors = [];
        public readonly List<int> ix = [];

        /// <summary>Vertices so far; taken as a mark before adding what is to be tinted or bound to a bone.</summary>
        public int Count => v.Count;

        public int Vertex(Vector3 p, Color c)
        {
            v.Add(p);
            colors.Add(c);
            return v.Count - 1;
        }

        public void Tri(int a, int b, int c)
        {
            ix.Add(a);
            ix.Add(b);
            ix.Add(c);
        }

        /// <summary>Recolours every vertex from a mark on by its place.</summary>
        public void TintFrom(int start, Func<Vector3, Color, Color> tint)
        {
            for (var i = start; i < Count; i++) colors[i] = tint(v[i], colors[i]);
        }

        /// <summary>A tube through cross-sections, closed at both ends. In profile they all face along z, else they follow the path.</summary>
        public void Sweep(Color c, int sides, Vector3 widthAxis, bool profile, params ReadOnlySpan<Section> rings)
        {
            int s = Count, n = rings.Length;
            for (var i = 0; i < n; i++)
            {
                var (p, a, b) = rings[i];
                var along = profile ? Vector3.UnitZ : Maths.Normalise(rings[Math.Min(i + 1, n - 1)].p - rings[Math.Max(i - 1, 0)].p);
                var side = Maths.Normalise(widthAxis - along * Vector3.Dot(widthAxis, along));
                var up = Vector3.Cross(along, side);
                for (var j = 0; j < sides; j++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * j / sides);
                    // Bodies are lit from above, limbs from one side.
                    var shade = 0.91f + 0.09f * (profile ? sin : cos);
                    Vertex(p + side * (a * cos) + up * (b * sin), (c * shade).WithAlpha(1));
                }
                if (i > 0) Join(s + sides * (i - 1), s + sides * i, sides);
            }

            int first = Vertex(rings[0].p, c), last = Vertex(rings[^1].p, c), end = s + sides * (n - 1);
            for (var k = 0; k < sides; k++)
            {
                var next = (k + 1) % sides;
                Tri(first, s + next, s + k);
                Tri(last, end + k, end + next);
            }
        }

        void Join(int p, int q, int sides)
        {
            for (var k = 0; k < sides; k++)
            {
                var next = (k + 1) % sides;
                Tri(p + k, p + next, q + next);
                Tri(p + k, q + next, q + k);
            }
        }

        public void Body(Color c, int n, params ReadOnlySpan<Section> ribs) => Sweep(c, n, Vector3.UnitX, true, ribs);
        public void Limb(Color c, int n, params ReadOnlySpan<Section> nodes) => Sweep(c, n, Vector3.UnitX, false, nodes);

        /// <summary>An egg along z, fullest a little ahead of its middle.</summary>
        public void Oval(Color c, Vector3 p, float x, float y, float z, int n) => Body(c, n,
            new(p.X, p.Y, p.Z - z, 0.22f * x, 0.22f * y),
            new(p.X, p.Y, p.Z - 0.53f * z, 0.85f * x, 0.85f * y),
            new(p.X, p.Y, p.Z + 0.22f * z, x, y),
            new(p.X, p.Y, p.Z + z, 0.22f * x, 0.22f * y));

        /// <summary>A tuft of hair, or an ear, with a keel on one side.</summary>
        public void Lock(Color c, Vector3 root, Vector3 tip, Vector3 span, Vector3 ridge)
        {
            var m = root + 0.36f * (tip - root);
            var p = Vertex(root, c);
            Vertex(m + span, c);
            Vertex(m + ridge, c);
            Vertex(m - span, c);
            Vertex(m - 0.34f * ridge, c);
            Vertex(tip, c);
            var reverse = Vector3.Dot(root - m, Vector3.Cross(v[p + 1] - root, v[p + 2] - root)) < 0;
            Face(0, 1, 2);
            Face(0, 2, 3);
            Face(0, 3, 4);
            Face(0, 4, 1);
            Face(5, 2, 1);
            Face(5, 3, 2);
            Face(5, 4, 3);
            Face(5, 1, 4);

            void Face(int x, int y, int z)
            {
                if (reverse) (y, z) = (z, y);
                Tri(p + x, p + y, p + z);
            }
        }

        /// <summary>The mesh with a coat: wool on the fleece, if there is one, and hair on all else.</summary>
        public Mesh FinishFurred(string name)
        {
            Vector2[] place = new Vector2[Count], coat = new Vector2[Count];
            for (var i = 0; i < place.Length; i++)
            {
                place[i] = new(v[i].Z + 0.24f * v[i].X * v[i].X / 0.055f, v[i].Y + 0.43f * MathF.Abs(v[i].X));
                coat[i] = i < fleeceEnd ? Wool : Hair;
            }
            var mesh = Finish(name);
            mesh.Set<Vector2>(VertexAttribute.Uv0, place);
            mesh.Set<Vector2>(VertexAttribute.Uv1, coat);
            return mesh;
        }

        public Mesh Finish(string name)
        {
            var mesh = new Mesh("Snowland." + name + ".baked");
            mesh.Set<Vector3>(VertexAttribute.Position, v.ToArray());
            mesh.Set<Color>(VertexAttribute.Colour, colors.ToArray());
            mesh.SetIndices(ix.ToArray());
            mesh.RecalculateNormals();
            mesh.RecalculateBounds();
            return mesh;
        }
    }
}
