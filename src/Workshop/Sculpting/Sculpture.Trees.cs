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

    /// <summary>A cluster of leaves that unfolds towards the eye, twice as wide as it stands from the middle of its clump.</summary>
    public void LeafCard(Vector3 middle, Vector3 normal)
    {
        var first = VertexCount;
        for (var k = 0; k < 4; k++)
        {
            float u = k is 1 or 2 ? 1 : 0, v = k >= 2 ? 1 : 0;
            Vertex(middle, normal, new Color(u, v, 0, 1), new Vector2(u, v));
        }
        // Not by Quad, which leaves out what has no area
        triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    /// <summary>A flat twig with leaves, from its foot to its tip; the shader of the ruined world cuts away all around them.</summary>
    public void Sprig(ReadOnlySpan<Vector3> line, float half, Vector3 facing)
    {
        var shade = Shade();
        // No two beside each other are alike.
        float middle = 2 + 2 * (int)Chance(0, 30), left = 0;
        for (var i = 1; i < line.Length; i++) left += Vector3.Distance(line[i - 1], line[i]) / half;
        for (var i = 0; i < line.Length; i++)
        {
            if (i > 0) left -= Vector3.Distance(line[i - 1], line[i]) / half;
            var way = line[Math.Min(i + 1, line.Length - 1)] - line[Math.Max(i - 1, 0)];
            // The last leaves are small.
            var across = Maths.Normalise(Vector3.Cross(way, facing)) * (half * (1 - 0.5f * i / (line.Length - 1)));
            var corner = Vertex(line[i] - across, facing, shade, new(middle - 1, -left));
            Vertex(line[i] + across, facing, shade, new(middle + 1, -left));
            if (i > 0) Quad(corner - 2, corner - 1, corner + 1, corner);
        }
    }
}
