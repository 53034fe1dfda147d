namespace Reedhaven.Workshop;

// Trees, whose vertices carry other data than those of things made of one stuff.
public sealed partial class Sculpture
{
    /// <summary>Trunk or bough of a tree.</summary>
    public void Wood(ReadOnlySpan<Vector3> path, float radius, int sides, Func<float, float> swell)
    {
        var since = VertexCount;
        Tube(path, radius, sides, swell);
        for (var i = since; i < VertexCount; i++) colours[i] = new Color(0.5f, 0.5f, 1, 1);
    }

    /// <summary>A square with a cluster of leaves on it, turned about the way it faces and lit by a normal of its own.</summary>
    public void LeafCard(Vector3 middle, Vector3 facing, Vector3 normal, float size, float spin)
    {
        var turn = Rotation.Look(facing) * Rotation.Euler(0, 0, spin);
        Vector3 x = Vector3.Transform(Vector3.UnitX, turn) * size / 2, y = Vector3.Transform(Vector3.UnitY, turn) * size / 2;
        var first = VertexCount;
        for (var k = 0; k < 4; k++)
        {
            float u = k is 1 or 2 ? 1 : 0, v = k >= 2 ? 1 : 0;
            Vertex(middle + x * (2 * u - 1) + y * (2 * v - 1), normal, new Color(u, v, 0, 1), new Vector2(u, v));
        }
        Quad(first, first + 1, first + 2, first + 3);
    }
}
