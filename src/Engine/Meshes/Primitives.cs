/*
 * Builds a cube, a quad and a sphere, and keeps one shared mesh of each. A property hands out the
 * kept mesh while Alive() accepts it and otherwise calls its Make method; a direct call to a Make
 * method gives a mesh that is not kept. Each Make method fills lists of positions, normals,
 * texture coordinates and indices in step and passes their spans to Mesh.Make.
 */
namespace Reedhaven.Engine;

/// <summary>The plain solids, each made once and never changed.</summary>
public static class Primitives
{
    /// <summary>Edge 1 about the origin; every face has its own four vertices and spans the texture once.</summary>
    public static Mesh Cube => cube.Alive() ? cube : cube = MakeCube();

    /// <summary>Radius 0.5 about the origin.</summary>
    public static Mesh Sphere => sphere.Alive() ? sphere : sphere = MakeSphere(24, 16);

    /// <summary>Edge 1 about the origin, seen from the −z side, the texture's corner bottom left.</summary>
    public static Mesh Quad => quad.Alive() ? quad : quad = MakeQuad();

    static Mesh? cube, sphere, quad;

    /// <summary>
    /// Bottom left, top left, top right, bottom right: Face relies on this order, which makes both
    /// triangles run clockwise around the upright texture.
    /// </summary>
    static readonly Vector2[] corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

    public static Mesh MakeCube()
    {
        Vector3[] normals = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];
        var (pos, nor, uv, idx) = (new GrowList<Vector3>(), new GrowList<Vector3>(), new GrowList<Vector2>(), new GrowList<int>());
        foreach (var n in normals)
        {
            // Y would be parallel to the normals of top and bottom, and a cross product of zero
            // would flatten those faces to lines.
            var up = n.Y == 0 ? Vector3.UnitY : Vector3.UnitZ;
            var right = Vector3.Cross(up, -n);
            // Must come before the vertices are added, while pos.Count is still the number of this
            // face's first one.
            Face(pos.Count, idx);
            foreach (var c in corners)
            {
                // Stretches 0..1 to -1..1 and halves the sum: normal +X has right +Z, so corner
                // (0, 1) lands at (0.5, 0.5, -0.5).
                pos.Add((n + right * (c.X * 2 - 1) + up * (c.Y * 2 - 1)) / 2);
                nor.Add(n);
                uv.Add(c);
            }
        }
        return Mesh.Make("Cube", pos.Span, nor.Span, uv.Span, idx.Span);
    }

    public static Mesh MakeQuad()
    {
        var (pos, nor, uv, idx) = (new GrowList<Vector3>(), new GrowList<Vector3>(), new GrowList<Vector2>(), new GrowList<int>());
        Face(0, idx);
        foreach (var c in corners)
        {
            pos.Add(new Vector3(c.X - 0.5f, c.Y - 0.5f, 0));
            nor.Add(-Vector3.UnitZ);
            uv.Add(c);
        }
        return Mesh.Make("Quad", pos.Span, nor.Span, uv.Span, idx.Span);
    }

    public static Mesh MakeSphere(int around, int rows)
    {
        var (pos, nor, uv, idx) = (new GrowList<Vector3>(), new GrowList<Vector3>(), new GrowList<Vector2>(), new GrowList<int>());
        for (var r = 0; r <= rows; r++)
            for (var a = 0; a <= around; a++)
            {
                var (sinTurn, cosTurn) = MathF.SinCos(MathF.Tau * a / around);
                var (sinRise, cosRise) = MathF.SinCos(MathF.PI * (r / (float)rows - 0.5f));
                var n = new Vector3(cosTurn * cosRise, sinRise, sinTurn * cosRise);
                pos.Add(n / 2);
                nor.Add(n);
                uv.Add(new Vector2(a / (float)around, r / (float)rows));
            }
        for (var r = 0; r < rows; r++)
            for (var a = 0; a < around; a++)
            {
                // A row holds around + 1 vertices, as the seam needs both u = 0 and u = 1; with 24
                // around, the vertex above number 3 is 28.
                int low = r * (around + 1) + a, high = low + around + 1;
                // At either pole a whole row shares one point, so the triangle with two corners
                // there is left out.
                if (r > 0) idx.AddRange([low, high, low + 1]);
                if (r < rows - 1) idx.AddRange([low + 1, high, high + 1]);
            }
        return Mesh.Make("Sphere", pos.Span, nor.Span, uv.Span, idx.Span);
    }

    static void Face(int first, GrowList<int> idx) => idx.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
}
