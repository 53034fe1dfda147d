namespace Reedhaven;

/// <summary>Loose four-cornered pieces that are drawn anew in every frame. Room for them is made only when they become more.</summary>
public sealed class QuadMesh(string name)
{
    static readonly VertexLayout layout = VertexLayout.Of(new VertexElement(VertexAttribute.Position, VertexFormat.Float32, 3, 0));

    readonly GrowList<Vector3> corners = new();

    public Mesh Mesh { get; } = new(name) { Dynamic = true };
    public int Count => corners.Count / 4;

    public void Clear() => corners.Clear();

    /// <summary>Two corners of one side, and the two of the other side in the same order.</summary>
    public void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        var quad = corners.Append(4);
        (quad[0], quad[1], quad[2], quad[3]) = (a, b, c, d);
    }

    /// <summary>Hands the pieces over to be drawn.</summary>
    public void Finish()
    {
        if (corners.Count == 0) return;
        if (Mesh.VertexCount < corners.Count) MakeRoom();
        var vertices = Mesh.Stream<Vector3>(0);
        corners.Span.CopyTo(vertices);
        // Quads without area do not show
        vertices[corners.Count..].Fill(corners[0]);
        Mesh.Touch();
        Mesh.RecalculateBounds();
    }

    void MakeRoom()
    {
        var count = Math.Max(64, Mesh.VertexCount / 4);
        while (count < Count) count *= 2;
        Mesh.Allocate(4 * count, layout);
        var indices = new int[6 * count];
        for (var q = 0; q < count; q++)
        {
            ReadOnlySpan<int> quad = [0, 1, 2, 1, 3, 2];
            for (var n = 0; n < 6; n++) indices[6 * q + n] = 4 * q + quad[n];
        }
        Mesh.SetIndices(indices);
    }
}
