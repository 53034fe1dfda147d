using System.Buffers;

namespace Reedhaven;

/// <summary>The triangles of a mesh, taken while it can still be read, so that another core may work on them.</summary>
sealed class TakenMesh : IDisposable
{
    readonly Matrix4x4 place;
    readonly Vector3[] points;
    readonly int[] triangles;
    readonly int pointCount, indexCount;

    public TakenMesh(Mesh mesh, Matrix4x4 place)
    {
        (this.place, pointCount, indexCount) = (place, mesh.VertexCount, mesh.IndexCount);
        points = ArrayPool<Vector3>.Shared.Rent(pointCount);
        triangles = ArrayPool<int>.Shared.Rent(indexCount);
        mesh.Read(VertexAttribute.Position, points.AsSpan(0, pointCount));
        mesh.ReadIndices(0, triangles.AsSpan(0, indexCount));
    }

    public ReadOnlySpan<Vector3> Points => points.AsSpan(0, pointCount);

    /// <summary>Numbers of points, three for each triangle.</summary>
    public ReadOnlySpan<int> Triangles => triangles.AsSpan(0, indexCount);

    /// <summary>Moves the points to where the mesh lies in the world.</summary>
    public void Place()
    {
        foreach (ref var p in points.AsSpan(0, pointCount)) p = place.Point(p);
    }

    public void Dispose()
    {
        ArrayPool<Vector3>.Shared.Return(points);
        ArrayPool<int>.Shared.Return(triangles);
    }
}
