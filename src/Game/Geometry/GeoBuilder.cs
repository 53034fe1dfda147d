namespace Reedhaven;

/// <summary>Gathers the vertices and triangles of one material until they become a mesh.</summary>
public sealed partial class GeoBuilder
{
    // One entry for each vertex in all six lists. Generators may write to them directly, but must keep them equally long.
    public readonly GrowList<Vector3> pos = new();
    public readonly GrowList<Vector3> nor = new();
    /// <summary>Linear and unclamped; alpha is free for the writer.</summary>
    public readonly GrowList<Color> col = new();
    public readonly GrowList<Vector2> uv = new();
    /// <summary>Spare channel of the material; a negative second number is the code of an animated vertex.</summary>
    public readonly GrowList<Vector2> aux = new();
    /// <summary>Width, height and roll of a billboard, or the writer's own data.</summary>
    public readonly GrowList<Vector3> bb = new();
    public readonly GrowList<int> idx = new();

    /// <summary>The material's name in the vertex census.</summary>
    public readonly string tag;

    /// <summary>Counts added vertices by material and source when somebody puts a map here.</summary>
    public static Dictionary<string, long>? Census { get; set; }

    Mark released;

    public GeoBuilder(string tag = "") => this.tag = tag;

    public bool Empty => End.Vertices == 0;

    /// <summary>Vertices so far; taken as a mark before adding what is to be changed afterwards.</summary>
    public int Count => pos.Count;

    public void Reserve(int vertices, int indices)
    {
        pos.Capacity = nor.Capacity = col.Capacity = uv.Capacity = aux.Capacity = bb.Capacity = vertices;
        idx.Capacity = indices;
    }

    /// <summary>Bytes that <see cref="Reserve"/> would newly take.</summary>
    public long ReservationBytes(int vertices, int indices)
    {
        long bytes = 0;
        if (pos.Capacity < vertices) bytes += 12L * vertices;
        if (nor.Capacity < vertices) bytes += 12L * vertices;
        if (bb.Capacity < vertices) bytes += 12L * vertices;
        if (col.Capacity < vertices) bytes += 16L * vertices;
        if (uv.Capacity < vertices) bytes += 8L * vertices;
        if (aux.Capacity < vertices) bytes += 8L * vertices;
        if (idx.Capacity < indices) bytes += 4L * indices;
        return bytes;
    }

    /// <summary>Empties the builder and keeps its storage for the next use.</summary>
    public void Clear()
    {
        pos.Clear();
        nor.Clear();
        col.Clear();
        uv.Clear();
        aux.Clear();
        bb.Clear();
        idx.Clear();
        ForgetTaken();
    }

    /// <summary>Takes as much room as another builder had filled before its release.</summary>
    public void ReserveLike(GeoBuilder other) => Reserve(other.released.Vertices, other.released.Indices);

    /// <summary>Empties the builder and gives its storage back.</summary>
    public void Release()
    {
        released = End;
        ForgetTaken();
        pos.Release();
        nor.Release();
        col.Release();
        uv.Release();
        aux.Release();
        bb.Release();
        idx.Release();
    }

    /// <summary>Scales every vertex from a mark on about a point, billboards included.</summary>
    public void ScaleFrom(int vertMark, Vector3 root, float s)
    {
        foreach (ref var p in pos.From(vertMark)) p = root + (p - root) * s;
        foreach (ref var b in bb.From(vertMark)) b = new Vector3(b.X * s, b.Y * s, b.Z);
    }

    /// <summary>Turns and moves everything from a mark on; a mirroring placement keeps faces seen from the same side.</summary>
    public void MoveFrom(int vertMark, in Matrix4x4 t)
    {
        var normals = t.NormalMatrix();
        foreach (ref var p in pos.From(vertMark)) p = t.Point(p);
        foreach (ref var n in nor.From(vertMark)) n = Maths.Normalise(normals.Vector(n));
        if (t.Determinant3() >= 0) return;
        var first = idx.Count;
        while (first >= 3 && idx[first - 3] >= vertMark) first -= 3;
        Mesh.TurnOver(idx.From(first));
    }

    void Note(string kind, long vertices)
    {
        if (Census is not { } census) return;
        var key = tag + ":" + kind;
        census[key] = census.GetValueOrDefault(key) + vertices;
    }
}
