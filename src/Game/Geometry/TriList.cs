namespace Reedhaven;

/// <summary>Free triangles on their way into a builder, each facing the side that its maker names.</summary>
public sealed class TriList
{
    public readonly GrowList<Vector3> pos = new();
    public readonly GrowList<int> idx = new();

    /// <summary>Normals of the vertices that brought one.</summary>
    public readonly GrowList<Vector3> nrm = new();

    public void Tri(Vector3 a, Vector3 b, Vector3 c, Vector3 outward)
    {
        if (Vector3.Dot(Vector3.Cross(b - a, c - a), outward) < 0) (b, c) = (c, b);
        Append(a, b, c);
    }

    /// <summary>A triangle with a normal at each corner, facing where these point together.</summary>
    public void TriN(Vector3 a, Vector3 b, Vector3 c, Vector3 na, Vector3 nb, Vector3 nc)
    {
        if (Vector3.Dot(Vector3.Cross(b - a, c - a), na + nb + nc) < 0) (b, c, nb, nc) = (c, b, nc, nb);
        Append(a, b, c);
        nrm.AddRange([na, nb, nc]);
    }

    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 outward)
    {
        Tri(a, b, c, outward);
        Tri(a, c, d, outward);
    }

    /// <summary>A flat face, its corners in order around it. The triangles fan out from the first and share them all.</summary>
    public void Face(Vector3 outward, params ReadOnlySpan<Vector3> corners)
    {
        var across = Vector3.Zero;
        for (var i = 2; i < corners.Length; i++) across += Vector3.Cross(corners[i - 1] - corners[0], corners[i] - corners[0]);
        var turned = Vector3.Dot(across, outward) < 0;
        var normal = across == Vector3.Zero ? outward : Vector3.Normalize(turned ? -across : across);
        var first = pos.Count;
        foreach (var corner in corners) Knot(corner, normal);
        for (var i = first + 2; i < pos.Count; i++) idx.AddRange(turned ? [first, i, i - 1] : [first, i - 1, i]);
    }

    /// <summary>One point of a net, with its normal.</summary>
    public void Knot(Vector3 p, Vector3 n)
    {
        pos.Add(p);
        nrm.Add(n);
    }

    /// <summary>Spans a net between the last knots, given row by row. Triangles share them and face where their normals point.</summary>
    public void Net(int rows, int perRow)
    {
        var first = pos.Count - rows * perRow;
        for (var k = first; k < pos.Count - perRow; k++)
        {
            if ((k - first) % perRow == perRow - 1) continue;
            Join(k, k + 1, k + perRow + 1);
            Join(k, k + perRow + 1, k + perRow);
        }

        void Join(int a, int b, int c)
        {
            if (Vector3.Dot(Vector3.Cross(pos[b] - pos[a], pos[c] - pos[a]), nrm[a] + nrm[b] + nrm[c]) < 0) (b, c) = (c, b);
            idx.AddRange([a, b, c]);
        }
    }

    /// <summary>An outline of (z, y) points drawn out along x, closed at both ends.</summary>
    public void PrismX(float x0, float x1, params ReadOnlySpan<Vector2> pts)
    {
        var centre = Vector2.Zero;
        foreach (var p in pts) centre += p;
        centre /= pts.Length;
        for (var i = 0; i < pts.Length; i++)
        {
            Vector2 p = pts[i], q = pts[(i + 1) % pts.Length], out2 = (p + q) / 2 - centre;
            var outward = new Vector3(0, out2.Y, out2.X);
            Tri(At(x0, p), At(x1, p), At(x1, q), outward);
            Tri(At(x0, p), At(x1, q), At(x0, q), outward);
            if (i == 0 || i > pts.Length - 2) continue;
            Tri(At(x0, pts[0]), At(x0, p), At(x0, q), -Vector3.UnitX);
            Tri(At(x1, pts[0]), At(x1, p), At(x1, q), Vector3.UnitX);
        }

        static Vector3 At(float x, Vector2 p) => new(x, p.Y, p.X);
    }

    /// <summary>Empties the list and keeps its storage. Gives the list itself.</summary>
    public TriList Clear()
    {
        pos.Clear();
        idx.Clear();
        nrm.Clear();
        return this;
    }

    // The normals as given when every vertex has one, else those of the faces.
    internal ReadOnlySpan<Vector3> Normals()
    {
        if (nrm.Count == pos.Count) return nrm.Span;
        flat ??= new();
        flat.Clear();
        var p = pos.Span;
        var n = flat.Append(p.Length);
        for (var i = 0; i + 2 < p.Length; i += 3)
        {
            var face = Vector3.Cross(p[i + 1] - p[i], p[i + 2] - p[i]);
            var length = face.Length();
            n[i] = n[i + 1] = n[i + 2] = length > 0 ? face / length : Vector3.Zero;
        }
        return n;
    }

    // Pieces are built on several threads.
    [ThreadStatic] static GrowList<Vector3>? flat;

    void Append(Vector3 a, Vector3 b, Vector3 c)
    {
        var n = pos.Count;
        var corners = pos.Append(3);
        (corners[0], corners[1], corners[2]) = (a, b, c);
        var numbers = idx.Append(3);
        (numbers[0], numbers[1], numbers[2]) = (n, n + 1, n + 2);
    }
}
