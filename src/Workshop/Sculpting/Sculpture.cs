using System.Runtime.InteropServices;

namespace Reedhaven.Workshop;

/// <summary>
/// A thing in the making. Shapes are added one after the other, in metres, in the current frame and skin;
/// <see cref="Finish"/> lays soft shade into its corners and gives the mesh. The other parts of the class
/// hold the crafts: joinery, turning, cloth, carving.
/// </summary>
public sealed partial class Sculpture
{
    readonly List<Vector3> positions = [];
    readonly List<Vector3> normals = [];
    readonly List<Color> colours = [];
    readonly List<Vector2> uvs = [];
    readonly List<int> triangles = [];
    readonly List<Vector3> clumps = [];
    Noise.Rng random;

    /// <summary>Until the shade is laid, the alpha of what ages is this and the number of its kind.</summary>
    const float Aged = 16;

    public Sculpture(string name)
    {
        // The platform's text hash differs from run to run.
        var seed = 2166136261u;
        foreach (var c in name) seed = (seed ^ c) * 16777619u;
        random = new Noise.Rng { s = seed | 1 };
    }

    /// <summary>What the following shapes are made of.</summary>
    public Skin Skin { get; set; } = Skin.Joinery;

    /// <summary>Where the following shapes stand.</summary>
    public Matrix4x4 Frame { get; private set; } = Matrix4x4.Identity;

    /// <summary>Whether the piece stands on ground that darkens its foot.</summary>
    public bool Grounded { get; set; } = true;

    /// <summary>How many rays feel for the sky from each vertex. Walls of houses need fewer than what one holds in the hand.</summary>
    public int Rays { get; set; } = 24;

    /// <summary>How far away something may stand and still throw a shade; large houses need a bound.</summary>
    public float Reach { get; set; } = float.MaxValue;

    /// <summary>
    /// Set for trees: the middle of the clump to which the following shapes belong. Each vertex then carries it,
    /// and its colour holds the leaf picture's coordinates and whether it is wood.
    /// </summary>
    public Vector3? Clump { get; set; }

    /// <summary>Leaves the atlas alone: such a piece takes its grain from where it stands.</summary>
    public bool Unmapped { get; set; }

    public int VertexCount => positions.Count;

    /// <summary>The next random number of this piece, 0 to 1.</summary>
    public float Chance() => random.Next();

    /// <summary>The next random number between two bounds.</summary>
    public float Chance(float from, float to) => from + (to - from) * random.Next();

    /// <summary>Moves, turns (degrees about x, y, z) and scales the frame until the result is disposed.</summary>
    public FrameScope At(float x, float y, float z, Vector3 turn = default, float scale = 1) =>
        In(Matrix4x4.TRS(new Vector3(x, y, z), Rotation.Euler(turn.X, turn.Y, turn.Z), new Vector3(scale)));

    public FrameScope Turned(float yaw) => At(0, 0, 0, new Vector3(0, yaw, 0));

    public FrameScope In(in Matrix4x4 placement)
    {
        var scope = new FrameScope(this, Frame);
        Frame *= placement;
        return scope;
    }

    public readonly struct FrameScope(Sculpture of, Matrix4x4 before) : IDisposable
    {
        public void Dispose() => of.Frame = before;
    }

    /// <summary>Bends everything added since a vertex count was read; positions are those of the finished piece.</summary>
    public void Warp(int since, Func<Vector3, Vector3> bend)
    {
        const float step = 0.002f;
        for (var i = since; i < positions.Count; i++)
        {
            Vector3 p = positions[i], n = normals[i];
            var a = Maths.Normalise(Vector3.Cross(MathF.Abs(n.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX, n));
            var b = Vector3.Cross(n, a);
            var q = bend(p);
            positions[i] = q;
            normals[i] = Maths.Normalise(Vector3.Cross((bend(p + a * step) - q) / step, (bend(p + b * step) - q) / step));
        }
    }

    /// <summary>Presses in what was added since a vertex count was read: around a point, as far as a blow reaches.</summary>
    public void Dent(int since, Vector3 at, float reach, Vector3 push)
    {
        var (middle, way) = (Frame.Point(at), Frame.Vector(push));
        Warp(since, p => p + way * Maths.SmoothStep(1, 0, Vector3.Distance(p, middle) / reach));
    }

    /// <summary>Moves everything until the middle of its box lies over the pivot, and stretches it where a size is given.</summary>
    public void Centre(Vector3? size = null)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var p in positions) (min, max) = (Vector3.Min(min, p), Vector3.Max(max, p));
        var (off, stretch) = ((min + max) / 2 * new Vector3(1, 0, 1), Vector3.One);
        // What is flat stays flat.
        for (var i = 0; i < 3 && size is not null; i++) if (max[i] - min[i] > 0.01f) stretch[i] = size.Value[i] / (max[i] - min[i]);
        foreach (ref var p in CollectionsMarshal.AsSpan(positions)) p = (p - off) * stretch;
        foreach (ref var n in CollectionsMarshal.AsSpan(normals)) n = Maths.Normalise(n / stretch);
    }

    /// <summary>The mean brightness of everything upright, each face by its size; panes and openings aside.</summary>
    public float WallBrightness()
    {
        float sum = 0, all = 0;
        for (var i = 0; i < triangles.Count; i += 3)
        {
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            if (MathF.Abs(normals[a].Y) > 0.5f || colours[a].A is Aged + (float)Ageing.Glass or Aged + (float)Ageing.Soft) continue;
            var size = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]).Length();
            sum += size * Colours.Brightness(colours[a]) * Skin.PatternMean;
            all += size;
        }
        return all == 0 ? 0 : sum / all;
    }

    /// <summary>Shades the corners and writes the mesh.</summary>
    public Mesh Finish(string name)
    {
        var tree = clumps.Count > 0;
        if (tree && clumps.Count != positions.Count) throw new InvalidOperationException($"\"{name}\" has shapes outside of all clumps");
        if (!tree) LayShade();
        if (Unmapped) CollectionsMarshal.AsSpan(uvs).Clear();

        var mesh = new Mesh(name);
        mesh.Allocate(positions.Count, tree ? VertexLayout.SolidWithExtras : VertexLayout.Solid);
        mesh.Set<Vector3>(VertexAttribute.Position, CollectionsMarshal.AsSpan(positions));
        mesh.Set<Vector3>(VertexAttribute.Normal, CollectionsMarshal.AsSpan(normals));
        mesh.Set<Color>(VertexAttribute.Colour, CollectionsMarshal.AsSpan(colours));
        mesh.Set<Vector2>(VertexAttribute.Uv0, CollectionsMarshal.AsSpan(uvs));
        if (tree)
        {
            mesh.Set<Vector2>(VertexAttribute.Uv1, new Vector2[positions.Count]);
            mesh.Set<Vector3>(VertexAttribute.Uv2, CollectionsMarshal.AsSpan(clumps));
        }
        mesh.SetIndices(CollectionsMarshal.AsSpan(triangles));
        mesh.RecalculateBounds();
        // Leaves reach beyond the points from which they unfold.
        if (tree) mesh.Bounds = mesh.Bounds with { Half = mesh.Bounds.Half + new Vector3(0.1f) };
        return mesh;
    }

    void LayShade()
    {
        var light = new Occlusion(positions, triangles, Grounded, Reach).Light(positions, normals, Rays);
        for (var i = 0; i < light.Length; i++)
        {
            // Corners keep a little of the warm light that the surfaces throw at each other.
            var shade = light[i];
            var c = colours[i];
            // A piece that ages keeps its kind and how open it lies; the shader shades it itself.
            if (c.W >= Aged) colours[i] = c with { W = c.W - Aged + 0.98f * shade };
            else colours[i] = c * new Vector4(Maths.Lerp(shade, 1, 0.08f), Maths.Lerp(shade, 1, 0.03f), shade, 1);
        }
    }

    // The smallest steps from which all crafts build.

    /// <summary>Turns directions of the current frame into those of the piece.</summary>
    Matrix4x4 normalFrame => Frame.NormalMatrix();

    int Vertex(Vector3 p, Vector3 n, Color c, Vector2 uv)
    {
        positions.Add(Frame.Point(p));
        normals.Add(Maths.Normalise(normalFrame.Vector(n)));
        colours.Add(c);
        uvs.Add(uv);
        if (Clump is { } clump) clumps.Add(clump);
        return positions.Count - 1;
    }

    /// <summary>A triangle seen from the side to which its corners' normals point.</summary>
    void Triangle(int a, int b, int c)
    {
        var face = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
        if (face.LengthSquared() < 1e-14f) return;
        triangles.Add(a);
        if (Vector3.Dot(face, normals[a] + normals[b] + normals[c]) < 0) (b, c) = (c, b);
        triangles.Add(b);
        triangles.Add(c);
    }

    void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>The colour of the next board, stone or strand.</summary>
    Color Shade()
    {
        if (Skin.Area.Coloured) return Skin.Colour;
        var k = (1 + (Chance() - 0.5f) * 2 * Skin.Variety) / Skin.PatternMean;
        return (Skin.Colour * k).WithAlpha(Skin.Ages == Ageing.None ? 1 : Aged + (float)Skin.Ages);
    }

    /// <summary>A place in the atlas for a surface of this size in metres: u along the first, v along the second.</summary>
    Patch Cut(float length, float width)
    {
        var area = Skin.Area;
        var scale = area.Size.X / area.Metres;
        var size = Vector2.Min(new Vector2(length, width) * scale, area.Size);
        var room = area.Size - size;
        return new Patch(area.Min + room * new Vector2(Chance(), Chance()), size);
    }

    /// <summary>The whole pattern once over the surface, whatever its size.</summary>
    Patch Whole() => new(Skin.Area.Min, Skin.Area.Size);

    internal readonly record struct Patch(Vector2 Origin, Vector2 Size)
    {
        public Vector2 this[float u, float v] => Origin + Size * new Vector2(u, v);
    }
}
