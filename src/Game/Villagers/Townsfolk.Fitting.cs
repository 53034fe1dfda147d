using System.Buffers;

namespace Reedhaven;

// Makes pieces that were modelled one by one sit on each other: trims lie on their cloth, and nothing comes through it.
public sealed partial class Townsfolk
{
    /// <summary>Where the vertices and the triangles of a piece lie in a merged mesh; ends are exclusive.</summary>
    public record struct PieceRange(string name, int firstVertex, int endVertex, int firstIndex, int endIndex);

    /// <summary>Endings of the names of what is sewn onto cloth.</summary>
    static readonly string[] Trims = ["Yoke", "Hem", "Placket", "Buttons", "Cuffs", "Band", "Collar"];

    /// <summary>Cloth that may have a lining, which nobody sees.</summary>
    static readonly HashSet<string> Cloths =
    [
        "Jacket", "JacketRolled", "Vest", "GownTop", "GownSkirt", "Magua", "Trousers", "TrousersRolled", "LongSkirt", "WorkSkirt", "WrapSkirt", "Apron",
    ];

    /// <summary>What hides the skin below it.</summary>
    static readonly HashSet<string> Covers = ["Jacket", "JacketRolled", "Vest", "GownTop", "Magua", "Trousers", "TrousersRolled", "Shoes", "HairCap"];

    /// <param name="light">The coarse mesh for an eye far away, in which edges would show as seams of light.</param>
    public static void Tidy(List<PieceRange> ranges, Span<Vector3> pos, Span<Vector3> nor, GrowList<int> tris, bool light)
    {
        if (light)
            foreach (var piece in ranges) WeldNormals(piece, pos, nor, tris.Span);
        var lift = light ? 0.011f : 0.005f;
        foreach (var piece in ranges)
        {
            if (piece.name != "Sash" && !Array.Exists(Trims, t => piece.name.EndsWith(t, StringComparison.Ordinal))) continue;
            var k = piece.name.EndsWith("Buttons", StringComparison.Ordinal) ? 1.5f : 1;
            for (var v = piece.firstVertex; v < piece.endVertex; v++) pos[v] += Maths.Normalise(nor[v]) * (lift * k);
        }
        Unline(ranges, pos, tris, light);
        Uncover(ranges, pos, nor, tris, "Body");
        Uncover(ranges, pos, nor, tris, "Underlayer");
    }

    /// <summary>Vertices of a piece that lie at one place share the mean direction of their faces, large ones counting more.</summary>
    static void WeldNormals(PieceRange piece, Span<Vector3> pos, Span<Vector3> nor, Span<int> tris)
    {
        var count = piece.endVertex - piece.firstVertex;
        var places = new Dictionary<(int, int, int), int>(count);
        var place = ArrayPool<int>.Shared.Rent(count);
        var sums = ArrayPool<Vector3>.Shared.Rent(count);
        sums.AsSpan(0, count).Clear();
        for (var v = 0; v < count; v++)
        {
            var p = 2000 * pos[piece.firstVertex + v];
            var key = (Maths.Round(p.X), Maths.Round(p.Y), Maths.Round(p.Z));
            if (!places.TryGetValue(key, out place[v])) places[key] = place[v] = v;
        }
        for (var t = piece.firstIndex; t + 2 < piece.endIndex; t += 3)
        {
            var n = FaceNormal(pos, tris, t);
            for (var corner = 0; corner < 3; corner++) sums[place[tris[t + corner] - piece.firstVertex]] += n;
        }
        for (var v = 0; v < count; v++)
        {
            var sum = sums[place[v]];
            if (sum.LengthSquared() > 1e-12f) nor[piece.firstVertex + v] = Maths.Normalise(sum);
        }
        ArrayPool<int>.Shared.Return(place);
        ArrayPool<Vector3>.Shared.Return(sums);
    }

    static Vector3 FaceNormal(ReadOnlySpan<Vector3> pos, ReadOnlySpan<int> tris, int t)
    {
        var a = pos[tris[t]];
        return Vector3.Cross(pos[tris[t + 1]] - a, pos[tris[t + 2]] - a);
    }

    /// <summary>Takes away the inside of cloth: all triangles that face the body.</summary>
    /// <param name="coarse">A coarse body has few vertices, and the nearest one may well lie aside of what is seen.</param>
    public static void Unline(List<PieceRange> ranges, ReadOnlySpan<Vector3> pos, GrowList<int> tris, bool coarse = false)
    {
        var b = ranges.FindIndex(static r => r.name == "Body");
        if (b < 0) return;
        using var grid = new PointGrid(pos, ranges[b].firstVertex, ranges[b].endVertex, 0.05f);
        for (var r = 0; r < ranges.Count; r++)
        {
            var piece = ranges[r];
            if (!Cloths.Contains(piece.name)) continue;
            var list = tris.Span;
            var kept = piece.firstIndex;
            for (var t = piece.firstIndex; t + 2 < piece.endIndex; t += 3)
            {
                var middle = (pos[list[t]] + pos[list[t + 1]] + pos[list[t + 2]]) / 3;
                Vector3 face = FaceNormal(pos, list, t), inwards = grid.Nearest(middle) - middle;
                if (Vector3.Dot(face, inwards) > (coarse ? 0.5f : 0) * face.Length() * inwards.Length()) continue;
                (list[kept], list[kept + 1], list[kept + 2]) = (list[t], list[t + 1], list[t + 2]);
                kept += 3;
            }
            Shorten(ranges, r, kept, tris);
        }
    }

    /// <summary>Takes away what lies hidden under the clothes.</summary>
    /// <param name="under">The piece that is thinned.</param>
    public static void Uncover(List<PieceRange> ranges, ReadOnlySpan<Vector3> pos, ReadOnlySpan<Vector3> nor, GrowList<int> tris, string under)
    {
        const float Close = 0.05f;
        var u = ranges.FindIndex(r => r.name == under);
        if (u < 0) return;
        var piece = ranges[u];
        var first = piece.firstVertex;
        var list = tris.Span;
        var hidden = ArrayPool<bool>.Shared.Rent(piece.endVertex - first);
        Array.Clear(hidden);
        using var grid = new PointGrid(pos, first, piece.endVertex, 0.06f);
        var near = new GrowList<int>();
        foreach (var cover in ranges)
        {
            if (!Covers.Contains(cover.name)) continue;
            for (var t = cover.firstIndex; t + 2 < cover.endIndex; t += 3)
            {
                Vector3 a = pos[list[t]], b = pos[list[t + 1]], c = pos[list[t + 2]];
                Vector3 low = Vector3.Min(a, Vector3.Min(b, c)) - new Vector3(Close), high = Vector3.Max(a, Vector3.Max(b, c)) + new Vector3(Close);
                near.Clear();
                grid.Near(low, high, near);
                foreach (var v in near)
                {
                    if (hidden[v]) continue;
                    var p = pos[first + v];
                    if (Vector3.Min(p, low) != low || Vector3.Max(p, high) != high) continue;
                    var way = ClosestOnTriangle(p, a, b, c) - p;
                    var d = way.Length();
                    hidden[v] = d < Close && (d < 1e-5f || MathF.Abs(Vector3.Dot(Maths.Normalise(nor[first + v]), way / d)) > 0.55f);
                }
            }
        }
        // One can look into a wide sleeve, so the arm goes on for a little in there.
        for (var round = 0; round < 2; round++)
        {
            near.Clear();
            for (var t = piece.firstIndex; t + 2 < piece.endIndex; t += 3)
            {
                int a = list[t] - first, b = list[t + 1] - first, c = list[t + 2] - first;
                if (hidden[a] && hidden[b] && hidden[c] || !hidden[a] && !hidden[b] && !hidden[c]) continue;
                near.AddRange([a, b, c]);
            }
            foreach (var v in near) hidden[v] = false;
        }
        near.Release();

        var kept = piece.firstIndex;
        for (var t = piece.firstIndex; t + 2 < piece.endIndex; t += 3)
        {
            if (hidden[list[t] - first] && hidden[list[t + 1] - first] && hidden[list[t + 2] - first]) continue;
            (list[kept], list[kept + 1], list[kept + 2]) = (list[t], list[t + 1], list[t + 2]);
            kept += 3;
        }
        ArrayPool<bool>.Shared.Return(hidden);
        Shorten(ranges, u, kept, tris);
    }

    /// <summary>Ends the triangles of a piece earlier; those of later pieces close up.</summary>
    static void Shorten(List<PieceRange> ranges, int r, int end, GrowList<int> tris)
    {
        var old = ranges[r].endIndex;
        var gone = old - end;
        if (gone == 0) return;
        tris.Span[old..].CopyTo(tris.Span[end..]);
        tris.Cut(tris.Count - gone);
        for (var n = 0; n < ranges.Count; n++)
        {
            var piece = ranges[n];
            if (n == r) ranges[n] = piece with { endIndex = end };
            else if (piece.firstIndex >= old) ranges[n] = piece with { firstIndex = piece.firstIndex - gone, endIndex = piece.endIndex - gone };
        }
    }

    /// <summary>The point of a triangle that is nearest to another point.</summary>
    public static Vector3 ClosestOnTriangle(Vector3 p, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a, ac = c - a, ap = p - a;
        float d1 = Vector3.Dot(ab, ap), d2 = Vector3.Dot(ac, ap);
        if (d1 <= 0 && d2 <= 0) return a;

        var bp = p - b;
        float d3 = Vector3.Dot(ab, bp), d4 = Vector3.Dot(ac, bp);
        if (d3 >= 0 && d4 <= d3) return b;
        var vc = d1 * d4 - d3 * d2;
        if (vc <= 0 && d1 >= 0 && d3 <= 0) return a + ab * (d1 / (d1 - d3));

        var cp = p - c;
        float d5 = Vector3.Dot(ab, cp), d6 = Vector3.Dot(ac, cp);
        if (d6 >= 0 && d5 <= d6) return c;
        var vb = d5 * d2 - d1 * d6;
        if (vb <= 0 && d2 >= 0 && d6 <= 0) return a + ac * (d2 / (d2 - d6));

        var va = d3 * d6 - d5 * d4;
        if (va <= 0 && d4 - d3 >= 0 && d5 - d6 >= 0) return b + (c - b) * ((d4 - d3) / (d4 - d3 + d5 - d6));
        var whole = va + vb + vc;
        return a + ab * (vb / whole) + ac * (vc / whole);
    }
}
