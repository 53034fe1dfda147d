namespace Reedhaven;

/// <summary>Models figures, animals and small play things from rounded primitives, placed by a current transform.</summary>
public sealed partial class CreatureMesh
{
    public readonly GrowList<Vector3> pos = new();
    public readonly GrowList<Vector3> nor = new();
    public readonly GrowList<Color> col = new();
    /// <summary>The caller's animation weights.</summary>
    public readonly GrowList<Vector2> aux = new();
    /// <summary>The pattern number of the vertex, and 0.</summary>
    public readonly GrowList<Vector2> pat = new();
    public readonly GrowList<int> idx = new();

    /// <summary>Placement of every vertex added from now on.</summary>
    public Matrix4x4 M = Matrix4x4.Identity;
    /// <summary>Cloth pattern of every vertex added from now on.</summary>
    public float Pattern;

    public bool Empty => pos.Count == 0;
    public int Count => pos.Count;

    /// <summary>Appends one vertex and gives its number.</summary>
    public int V(Vector3 p, Vector3 n, Color c, Vector2 a)
    {
        pos.Add(M.Point(p));
        nor.Add(Maths.Normalise(M.Vector(n)));
        col.Add(c);
        aux.Add(a);
        pat.Add(new Vector2(Pattern, 0));
        return pos.Count - 1;
    }

    /// <summary>Recolours every vertex from a mark on by its place.</summary>
    public void Paint(int from, Func<Vector3, Color, Color> f)
    {
        for (var i = from; i < Count; i++) col[i] = f(pos[i], col[i]);
    }

    /// <summary>Weights every vertex from a mark on by its place.</summary>
    public void Weights(int from, Func<Vector3, Vector2> f)
    {
        for (var i = from; i < Count; i++) aux[i] = f(pos[i]);
    }

    /// <summary>Gives the storage back when the mesh is made; the builder is empty again.</summary>
    public void Release()
    {
        pos.Release();
        nor.Release();
        col.Release();
        aux.Release();
        pat.Release();
        idx.Release();
    }

    static readonly VertexLayout layout = VertexLayout.Of(
        new(VertexAttribute.Position, VertexFormat.Float32, 3, 0),
        new(VertexAttribute.Normal, VertexFormat.Float32, 3, 0),
        new(VertexAttribute.Colour, VertexFormat.Float32, 4, 1),
        new(VertexAttribute.Uv1, VertexFormat.Float32, 2, 2),
        new(VertexAttribute.Uv2, VertexFormat.Float32, 2, 2));

    public Mesh ToMesh(string name)
    {
        var mesh = new Mesh(name);
        mesh.Allocate(Count, layout);
        mesh.Set<Vector3>(VertexAttribute.Position, pos.Span);
        mesh.Set<Vector3>(VertexAttribute.Normal, nor.Span);
        mesh.Set<Color>(VertexAttribute.Colour, col.Span);
        mesh.Set<Vector2>(VertexAttribute.Uv1, aux.Span);
        mesh.Set<Vector2>(VertexAttribute.Uv2, pat.Span);
        mesh.SetIndices(idx.Span, Count > 65000);
        mesh.RecalculateBounds();
        mesh.AddCoarseLevel();
        return mesh;
    }

    void Tri(int a, int b, int c)
    {
        var t = idx.Append(3);
        (t[0], t[1], t[2]) = (a, b, c);
    }
}
