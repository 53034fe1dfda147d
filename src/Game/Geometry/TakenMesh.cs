namespace Reedhaven;

/// <summary>The triangles of a mesh, taken while it can still be read, so that another core may work on them.</summary>
sealed class TakenMesh : IDisposable
{
    readonly Matrix4x4 place;
    readonly GrowList<Vector3> points = new();
    readonly GrowList<int> triangles = new();

    public TakenMesh(Mesh mesh, Matrix4x4 place)
    {
        this.place = place;
        mesh.Read(VertexAttribute.Position, points.Append(mesh.VertexCount));
        mesh.ReadIndices(0, triangles.Append(mesh.IndexCount));
    }

    public ReadOnlySpan<Vector3> Points => points.Span;

    /// <summary>Numbers of points, three for each triangle.</summary>
    public ReadOnlySpan<int> Triangles => triangles.Span;

    /// <summary>Moves the points to where the mesh lies in the world.</summary>
    public void Place()
    {
        foreach (ref var p in points.Span) p = place.Point(p);
    }

    public void Dispose()
    {
        points.Release();
        triangles.Release();
    }
}
