/*
 * Builds a flat mesh through a list of world points, turned towards the camera that Build is
 * given. SetPoints only stores the points; Build then empties the lists, adds a strip for each
 * segment with fans at corners and ends, and hands the result to the mesh. Indices count from the
 * length of the positions at that moment, so the four vertex lists must grow together, which Add
 * sees to.
 */
namespace Reedhaven.Engine;

/// <summary>A ribbon along points of the world that always shows its broad side.</summary>
public sealed class LineRenderer : MeshRenderer, IFacesEye
{
    readonly List<Vector3> points = [];
    readonly GrowList<Vector3> positions = new(), normals = new();
    readonly GrowList<Vector2> uvs = new();
    readonly GrowList<Vector4> colours = new();
    readonly GrowList<int> indices = new();

    public float Width { get; set; } = 0.1f;
    public Color StartColour { get; set; } = Colours.White;
    public Color EndColour { get; set; } = Colours.White;

    /// <summary>Further vertices that round the corners and the ends.</summary>
    public int CornerVertices { get; set; }
    public int CapVertices { get; set; }

    public LineRenderer() => (Shadows, ReceiveShadows) = (ShadowCasting.Off, false);

    public void SetPoints(ReadOnlySpan<Vector3> list)
    {
        points.Clear();
        foreach (var p in list) points.Add(p);
    }

    /// <summary>
    /// The points are in world space already, so the object's own placement must not move them
    /// again.
    /// </summary>
    internal override Matrix4x4 Placement => Matrix4x4.Identity;

    void IFacesEye.Build(Camera camera)
    {
        positions.Clear();
        normals.Clear();
        uvs.Clear();
        colours.Clear();
        indices.Clear();
        var length = 0f;
        for (var i = 1; i < points.Count; i++) length += Vector3.Distance(points[i - 1], points[i]);
        // True for no points, a single one, or several in one place. Past this check there are at
        // least two points and a length to divide by.
        if (length <= 0)
        {
            IndexLimit = 0;
            return;
        }

        var eye = camera.Object.Position;
        // Length covered so far; zero also marks the first real segment, which gets a cap instead
        // of a corner. Points at 0, 1 and 4 on a line put the corner at 1 / 4 = 0.25.
        var gone = 0f;
        Vector3 before = default;
        for (var i = 1; i < points.Count; i++)
        {
            Vector3 a = points[i - 1], b = points[i];
            var step = Vector3.Distance(a, b);
            if (step <= 0) continue;
            var along = (b - a) / step;
            // Square to both the segment and the line of sight to its middle, and half the width
            // long.
            var side = Maths.Normalise(Vector3.Cross(along, (a + b) / 2 - eye)) * (Width / 2);
            if (gone == 0) Fan(a, side, -along, CapVertices, 0);
            else Fan(a, before, side, gone / length);
            // Taken after the fan, which adds vertices of its own; the two pairs then fill v to v
            // + 3.
            var v = positions.Count;
            Pair(a, side, gone / length);
            gone += step;
            Pair(b, side, gone / length);
            Quad(v);
            before = side;
        }
        // Side and outwards are both reversed against the first cap, a half turn that keeps the
        // winding.
        Fan(points[^1], -before, Maths.Normalise(points[^1] - points[^2]), CapVertices, 1);

        Mesh ??= new Mesh(Name) { Dynamic = true };
        Mesh.Set<Vector3>(VertexAttribute.Position, positions.Span);
        Mesh.Set<Vector3>(VertexAttribute.Normal, normals.Span);
        Mesh.Set<Vector4>(VertexAttribute.Colour, colours.Span);
        Mesh.Set<Vector2>(VertexAttribute.Uv0, uvs.Span);
        Mesh.SetIndices(indices.Span);
        Vector3 min = points[0], max = points[0];
        foreach (var p in points) (min, max) = (Vector3.Min(min, p), Vector3.Max(max, p));
        // Padded by the full width, which covers the edges and caps that reach half of it beyond
        // the points.
        Mesh.Bounds = new Bounds((min + max) / 2, (max - min) / 2 + new Vector3(Width));
        IndexLimit = int.MaxValue;
    }

    void Pair(Vector3 at, Vector3 side, float t)
    {
        Add(at - side, t, 0);
        Add(at + side, t, 1);
    }

    void Quad(int v)
    {
        foreach (var k in (ReadOnlySpan<int>)[0, 1, 2, 2, 1, 3]) indices.Add(v + k);
    }

    /// <summary>A half disc at an end.</summary>
    void Fan(Vector3 at, Vector3 side, Vector3 outwards, int vertices, float t)
    {
        var v = positions.Count;
        if (vertices == 0) return;
        // The triangles spread from the first rim point, so they begin at k = 2: one extra vertex
        // gives angles of 0, 90 and 180 degrees and one triangle.
        for (var k = 0; k <= vertices + 1; k++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * k / (vertices + 1));
            Add(at + side * cos + outwards * (sin * Width / 2), t, 0.5f + cos / 2);
            if (k < 2) continue;
            indices.Add(v);
            indices.Add(v + k - 1);
            indices.Add(v + k);
        }
    }

    /// <summary>Closes the gap on the outside of a corner.</summary>
    void Fan(Vector3 at, Vector3 from, Vector3 to, float t)
    {
        // Both sides are filled without asking which is the outer one. Even with no corner
        // vertices each gets one triangle.
        for (var sign = -1; sign <= 1; sign += 2)
        {
            var v = positions.Count;
            Add(at, t, 0.5f);
            for (var k = 0; k <= CornerVertices + 1; k++)
            {
                // Normalised again, or the points between would fall inside the half width.
                var side = Maths.Normalise(Vector3.Lerp(from, to, k / (CornerVertices + 1f))) * (Width / 2);
                Add(at + side * sign, t, sign < 0 ? 0 : 1);
                if (k == 0) continue;
                indices.Add(v);
                indices.Add(v + k);
                indices.Add(v + k + 1);
            }
        }
    }

    void Add(Vector3 at, float t, float v)
    {
        positions.Add(at);
        normals.Add(Vector3.UnitY);
        uvs.Add(new Vector2(t, v));
        colours.Add(Vector4.Lerp(StartColour, EndColour, t));
    }
}
