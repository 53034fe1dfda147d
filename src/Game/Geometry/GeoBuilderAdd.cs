namespace Reedhaven;

// Placed copies of source meshes.
public sealed partial class GeoBuilder
{
    /// <summary>Gives the spare value of a vertex from its height in the world.</summary>
    public delegate float Aux(float y);

    /// <summary>Appends a placed copy of a mesh. With boxUV the texture is projected along the faces at its true size.</summary>
    public void Add(Mesh m, in Matrix4x4 t, Color c, float aux = 0, Aux? auxFn = null, bool boxUV = false)
    {
        var s = Source(m, true);
        if (s.n.Length != s.v.Length) throw new InvalidOperationException($"The mesh \"{m.Name}\" has no normals");
        if (Census != null) Note(SourceLabel(m), s.v.Length);
        var own = s.baked ? SourceColors(m) : [];
        Append(s.v, s.n, s.u, s.t!, own, t, c, aux, auxFn, boxUV);
    }

    /// <summary>Appends the unit cube, its texture projected along the faces.</summary>
    public void Box(in Matrix4x4 t, Color c, float aux = 0) => Add(Geo.Box, t, c, aux, null, true);

    /// <summary>Appends a list of free triangles; flat unless every vertex brought a normal.</summary>
    public void AddTris(TriList tl, in Matrix4x4 t, Color c, float aux = 0)
    {
        if (tl.pos.Count == 0) return;
        if (Census != null) Note($"(unnamed {tl.pos.Count})", tl.pos.Count);
        Append(tl.pos.Span, tl.Normals(), [], tl.idx.Span, [], t, c, aux, null, false);
    }

    void Append(ReadOnlySpan<Vector3> v, ReadOnlySpan<Vector3> n, ReadOnlySpan<Vector2> u, ReadOnlySpan<int> tris, ReadOnlySpan<Color> own,
        in Matrix4x4 t, Color c, float aux, Aux? auxFn, bool boxUV)
    {
        var first = Count;
        var normals = t.NormalMatrix();
        var k = t.AxisLengths;
        var p = pos.Append(v.Length);
        for (var i = 0; i < v.Length; i++) p[i] = t.Point(v[i]);
        var q = nor.Append(v.Length);
        for (var i = 0; i < v.Length; i++) q[i] = Maths.Normalise(normals.Vector(n[i]));

        var colours = col.Append(v.Length);
        colours.Fill(c);
        if (own.Length == v.Length) for (var i = 0; i < v.Length; i++) colours[i] *= own[i];

        var spare = this.aux.Append(v.Length);
        spare.Fill(new Vector2(aux, 0));
        if (auxFn != null) for (var i = 0; i < v.Length; i++) spare[i].X = auxFn(p[i].Y);
        bb.Append(v.Length).Clear();

        var w = uv.Append(v.Length);
        if (boxUV)
        {
            for (var i = 0; i < v.Length; i++)
                w[i] = MathF.Abs(n[i].Y) > 0.5f ? new Vector2(k.X * v[i].X, -k.Z * v[i].Z)
                    : MathF.Abs(n[i].X) > 0.5f ? new Vector2(k.Z * v[i].Z, k.Y * v[i].Y)
                    : new Vector2(k.X * v[i].X, k.Y * v[i].Y);
        }
        else if (u.Length == v.Length) u.CopyTo(w);
        else w.Clear();

        var list = idx.Append(tris.Length);
        if (t.Determinant3() >= 0) for (var i = 0; i < tris.Length; i++) list[i] = first + tris[i];
        else
            for (var i = 0; i + 2 < tris.Length; i += 3)
                (list[i], list[i + 1], list[i + 2]) = (first + tris[i], first + tris[i + 2], first + tris[i + 1]);
    }

    public void AddSub(Mesh m, int sub, in Matrix4x4 t, Color c) => AddSub(m, sub, t, c, Vector2.One, 0);

    // Where each source vertex went in the running call; entries of older calls carry another stamp.
    static int[] mapTo = [], mapStamp = [];
    static int stamp;

    /// <summary>Appends one submesh at one level of detail, its texture repeated by tile.</summary>
    public void AddSub(Mesh m, int sub, in Matrix4x4 t, Color c, Vector2 tile, int lod)
    {
        var tris = SubTris(m, sub, lod);
        var s = Source(m, false);
        if (mapTo.Length < s.v.Length) (mapTo, mapStamp) = (new int[s.v.Length], new int[s.v.Length]);
        if (++stamp == int.MaxValue)
        {
            stamp = 1;
            Array.Clear(mapStamp);
        }
        var first = Count;
        var normals = t.NormalMatrix();
        var mirrored = t.Determinant3() < 0;
        var list = idx.Append(tris.Length / 3 * 3);
        for (var i = 0; i < list.Length; i++)
        {
            var o = tris[i];
            if (mapStamp[o] != stamp)
            {
                mapStamp[o] = stamp;
                mapTo[o] = Corner(t.Point(s.v[o]), Maths.Normalise(normals.Vector(o < s.n.Length ? s.n[o] : Vector3.UnitY)),
                    c, o < s.u.Length ? s.u[o] * tile : default);
            }
            list[i] = mapTo[o];
        }
        if (mirrored)
            for (var i = 0; i < list.Length; i += 3) (list[i + 1], list[i + 2]) = (list[i + 2], list[i + 1]);
        if (Census != null) Note("sub " + m.Name, Count - first);
    }

    static string SourceLabel(Mesh m) => m.Name switch
    {
        "" => $"(unnamed {m.VertexCount})",
        "default" => $"default {m.VertexCount} {m.Bounds.Size.X:0.0}x{m.Bounds.Size.Y:0.0}x{m.Bounds.Size.Z:0.0}",
        var name => name,
    };
}
