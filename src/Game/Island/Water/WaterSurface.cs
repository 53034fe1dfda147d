namespace Reedhaven;

/// <summary>The flat water around and between the land: fine where the town is, four wide quads beyond.</summary>
public static class WaterSurface
{
    /// <param name="inner">Side of the finely divided square.</param>
    /// <param name="innerSeg">Quads along that side.</param>
    /// <param name="outer">Side of the whole surface.</param>
    public static Mesh Build(float inner, int innerSeg, float outer)
    {
        float h = inner / 2, step = inner / innerSeg, o = outer / 2;
        var side = innerSeg + 1;
        var positions = new Vector3[side * side + 16];
        var indices = new int[innerSeg * innerSeg * 6 + 24];
        int v = 0, n = 0;
        for (var i = 0; i < side; i++)
            for (var j = 0; j < side; j++)
                positions[v++] = new Vector3(step * j - h, 0, step * i - h);
        for (var i = 0; i < innerSeg; i++)
            for (var j = 0; j < innerSeg; j++)
                Split(i * side + j, side);

        Quad(-o, -o, o, -h);
        Quad(-o, h, o, o);
        Quad(-o, -h, -h, h);
        Quad(h, -h, o, h);

        var mesh = new Mesh("Water");
        mesh.Allocate(positions.Length, VertexLayout.Solid);
        mesh.Set(VertexAttribute.Position, positions);
        mesh.Stream<byte>(1).Clear();
        mesh.SetIndices(indices, wide: true);
        mesh.RecalculateNormals();
        mesh.Bounds = new Bounds(Vector3.Zero, new Vector3(o, 1, o));
        return mesh;

        void Quad(float x0, float z0, float x1, float z1)
        {
            Split(v, 2);
            positions[v++] = new Vector3(x0, 0, z0);
            positions[v++] = new Vector3(x1, 0, z0);
            positions[v++] = new Vector3(x0, 0, z1);
            positions[v++] = new Vector3(x1, 0, z1);
        }

        // Two triangles on the diagonal that the ground has too.
        void Split(int a, int row)
        {
            indices[n++] = a;
            indices[n++] = a + row;
            indices[n++] = a + 1;
            indices[n++] = a + 1;
            indices[n++] = a + row;
            indices[n++] = a + row + 1;
        }
    }
}
