/*
 * Joins parts of several meshes into one in two passes. Gather first lists the vertices that a
 * part's triangles use and renumbers the triangles to follow on from the earlier parts. Place then
 * writes one attribute at a time for those vertices in the same order, moved to where the part
 * stands. Mirrored parts have their winding and tangent sign turned.
 */
using System.Numerics;

namespace Reedhaven.Engine;

public sealed partial class Mesh
{
    /// <summary>A new mesh of one submesh that holds all parts, with every attribute that one of them has.</summary>
    /// <remarks>Vertices that a part does not use stay behind. Missing colours become white, other missing values 0.</remarks>
    public static Mesh Combine(string name, ReadOnlySpan<MeshPart> parts)
    {
        // Sorted, because Set must see positions first to get the vertex count; this relies on
        // Position having the lowest value. The widest form wins: 2 and 4 numbers give 4.
        var numbers = new SortedDictionary<VertexAttribute, int>();
        foreach (var part in parts)
            foreach (var e in part.Mesh.Layout.Elements)
                numbers[e.Attribute] = Math.Max(e.Numbers, numbers.GetValueOrDefault(e.Attribute));

        var triangles = new GrowList<int>();
        var used = new List<int[]>();
        var count = 0;
        foreach (var part in parts)
        {
            used.Add(Gather(part, triangles, count));
            count += used[^1].Length;
        }

        var mesh = new Mesh(name);
        // One buffer serves all attributes; the used lists add up to count, so each round
        // overwrites it whole.
        var values = new Vector4[count];
        foreach (var (attribute, n) in numbers)
        {
            var at = 0;
            for (var i = 0; i < parts.Length; i++)
            {
                Place(parts[i], attribute, used[i], values.AsSpan(at));
                at += used[i].Length;
            }
            if (n == 2) mesh.Set<Vector2>(attribute, Array.ConvertAll(values, v => new Vector2(v.X, v.Y)));
            else if (n == 3 || attribute is VertexAttribute.Normal) mesh.Set<Vector3>(attribute, Array.ConvertAll(values, v => v.AsVector3()));
            else mesh.Set<Vector4>(attribute, values);
        }
        // After the attributes, since the vertex count decides between 16 and 32 bits.
        mesh.SetIndices(triangles.Span);
        mesh.RecalculateBounds();
        return mesh;
    }

    /// <summary>Lets triangles be seen from their other side.</summary>
    public static void TurnOver(Span<int> triangles)
    {
        for (var i = 0; i + 2 < triangles.Length; i += 3)
            (triangles[i + 1], triangles[i + 2]) = (triangles[i + 2], triangles[i + 1]);
    }

    // Appends the part's triangles and tells which of its vertices they need, in that order.
    static int[] Gather(in MeshPart part, GrowList<int> triangles, int first)
    {
        var list = part.Mesh.Triangles(part.SubMesh);
        // Holds the new place plus 1, so that 0 means not met yet. With first at 100, a triangle
        // 7, 9, 12 becomes 100, 101, 102 when it comes first.
        var to = new int[part.Mesh.VertexCount];
        var used = new List<int>();
        foreach (ref var v in list.AsSpan())
        {
            if (to[v] == 0)
            {
                used.Add(v);
                to[v] = used.Count;
            }
            v = first + to[v] - 1;
        }
        if (part.Place.Determinant3() < 0) TurnOver(list);
        triangles.AddRange(list);
        return [.. used];
    }

    static void Place(in MeshPart part, VertexAttribute attribute, int[] used, Span<Vector4> into)
    {
        var own = part.Mesh.Get<Vector4>(attribute);
        // Under uneven scaling the placement itself would tilt normals off the surface.
        var normals = part.Place.NormalMatrix();
        var side = part.Place.Determinant3() < 0 ? -1 : 1;
        for (var i = 0; i < used.Length; i++)
        {
            var v = own.Length > 0 ? own[used[i]] : attribute == VertexAttribute.Colour ? Vector4.One : Vector4.Zero;
            into[i] = attribute switch
            {
                VertexAttribute.Position => new Vector4(part.Place.Point(v.AsVector3()), 0),
                VertexAttribute.Normal => new Vector4(Maths.Normalise(normals.Vector(v.AsVector3())), 0),
                VertexAttribute.Tangent => new Vector4(Maths.Normalise(part.Place.Vector(v.AsVector3())), v.W * side),
                _ => v,
            };
        }
    }
}
