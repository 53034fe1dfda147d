/*
 * Works out bounds, normals and tangents from the stored positions and, for the latter two, the
 * level 0 triangles of the submeshes. Normals and tangents are summed over the faces at each
 * vertex, then brought to length 1 and stored with Set. Tangents need texture coordinates and
 * normals to be there already.
 */
namespace Reedhaven.Engine;

// What can be worked out from positions and triangles.
public sealed partial class Mesh
{
    public void RecalculateBounds()
    {
        if (VertexCount == 0) { Bounds = default; return; }
        var p = Channel<Vector3>(VertexAttribute.Position);
        Vector3 min = p[0], max = min;
        for (var i = 1; i < p.Count; i++) (min, max) = (Vector3.Min(min, p[i]), Vector3.Max(max, p[i]));
        Bounds = Bounds.FromMinMax(min, max);
    }

    /// <summary>Smooth over shared vertices, flat where a triangle has its own.</summary>
    public void RecalculateNormals()
    {
        var p = Channel<Vector3>(VertexAttribute.Position);
        var normals = new Vector3[VertexCount];
        for (var s = 0; s < subMeshes.Count; s++)
        {
            var t = Triangles(s);
            for (var i = 0; i + 2 < t.Length; i += 3)
            {
                // Longer for larger faces, so that these decide where faces meet.
                var face = Vector3.Cross(p[t[i + 1]] - p[t[i]], p[t[i + 2]] - p[t[i]]);
                normals[t[i]] += face;
                normals[t[i + 1]] += face;
                normals[t[i + 2]] += face;
            }
        }
        foreach (ref var n in normals.AsSpan())
        {
            var length = n.Length();
            // A sum of zero, as at a vertex that no triangle uses, stays zero; dividing would give
            // NaN.
            if (length > 0) n /= length;
        }
        // Last, because adding the attribute can replace the streams that p points into.
        Set<Vector3>(VertexAttribute.Normal, normals);
    }

    /// <summary>Directions of growing u along the surface, the sign of growing v in w.</summary>
    public void RecalculateTangents()
    {
        var p = Channel<Vector3>(VertexAttribute.Position);
        var uv = Get<Vector2>(VertexAttribute.Uv0);
        var normals = Get<Vector3>(VertexAttribute.Normal);
        if (uv.Length == 0 || normals.Length == 0) return;
        Vector3[] along = new Vector3[VertexCount], up = new Vector3[VertexCount];
        for (var s = 0; s < subMeshes.Count; s++)
        {
            var t = Triangles(s);
            for (var i = 0; i + 2 < t.Length; i += 3)
            {
                int a = t[i], b = t[i + 1], c = t[i + 2];
                Vector3 e1 = p[b] - p[a], e2 = p[c] - p[a];
                Vector2 d1 = uv[b] - uv[a], d2 = uv[c] - uv[a];
                var area = d1.X * d2.Y - d2.X * d1.Y;
                // Without area in the texture plane there is no direction of u to solve for.
                if (area == 0) continue;
                // Solves e1 = u * d1.X + v * d1.Y and likewise e2. With d1 (2, 0) and d2 (0, 1)
                // the area is 2, so u is e1 / 2 and v is e2.
                Vector3 u = (e1 * d2.Y - e2 * d1.Y) / area, v = (e2 * d1.X - e1 * d2.X) / area;
                along[a] += u; along[b] += u; along[c] += u;
                up[a] += v; up[b] += v; up[c] += v;
            }
        }
        var tangents = new Vector4[VertexCount];
        for (var i = 0; i < tangents.Length; i++)
        {
            var n = normals[i];
            var t = Maths.Normalise(along[i] - n * Vector3.Dot(n, along[i]));
            // Any direction across the normal will do here; the axis is chosen not to be parallel
            // to n, or the cross product would vanish.
            if (t == Vector3.Zero) t = Maths.Normalise(Vector3.Cross(MathF.Abs(n.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX, n));
            tangents[i] = new Vector4(t, Vector3.Dot(Vector3.Cross(n, t), up[i]) < 0 ? -1 : 1);
        }
        Set<Vector4>(VertexAttribute.Tangent, tangents);
    }
}
