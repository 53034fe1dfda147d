namespace Reedhaven;

// Shapes that need no source mesh, and lists of free triangles.
public sealed partial class GeoBuilder
{
    /// <summary>Four corners with one normal: triangles (a, b, cc) and (a, cc, d).</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 cc, Vector3 d, Vector3 n, Color c,
        Vector2 ua, Vector2 ub, Vector2 uc, Vector2 ud, Vector2 auxAll = default)
    {
        Note("quad", 4);
        var first = Count;
        Corner(a, n, c, ua, auxAll, default);
        Corner(b, n, c, ub, auxAll, default);
        Corner(cc, n, c, uc, auxAll, default);
        Corner(d, n, c, ud, auxAll, default);
        Triangle(first, first + 1, first + 2);
        Triangle(first, first + 2, first + 3);
    }

    /// <summary>A box about a centre whose shader knows its footprint: aux holds the half sizes, uv the centre.</summary>
    public void Slab(Vector3 c, Vector2 size, float h, float yawRadians, Color col)
    {
        var first = Count;
        Add(Geo.Box, Geo.Mat(c.X, c.Y, c.Z, size.X, h, size.Y, yawRadians), col);
        uv.From(first).Fill(new Vector2(c.X, c.Z));
        aux.From(first).Fill(size / 2);
    }

    /// <summary>A quad that the shader opens towards the camera about one point.</summary>
    public void Billboard(Vector3 p, float w, float h, float roll, Vector3 normal, Color c, float aux, float aux2)
    {
        var first = Count;
        Vector2 spare = new(aux, aux2);
        Vector3 size = new(w, h, roll);
        Corner(p, normal, c, new Vector2(0, 0), spare, size);
        Corner(p, normal, c, new Vector2(1, 0), spare, size);
        Corner(p, normal, c, new Vector2(1, 1), spare, size);
        Corner(p, normal, c, new Vector2(0, 1), spare, size);
        Triangle(first, first + 2, first + 1);
        Triangle(first, first + 3, first + 2);
    }

    /// <summary>A flat quad about a centre, seen from its own −z side.</summary>
    public void Card(Vector3 p, float w, float h, float yawRadians, float pitchRadians, Vector3 normal, Color c, float aux)
    {
        var first = Count;
        var turn = Geo.Mat(0, 0, 0, 1, 1, 1, yawRadians, pitchRadians);
        Vector3 right = turn.Vector(Vector3.UnitX) * w, up = turn.Vector(Vector3.UnitY) * h;
        Vector2 spare = new(aux, 0);
        Corner(p - right / 2 - up / 2, normal, c, new Vector2(0, 0), spare, default);
        Corner(p + right / 2 - up / 2, normal, c, new Vector2(1, 0), spare, default);
        Corner(p + right / 2 + up / 2, normal, c, new Vector2(1, 1), spare, default);
        Corner(p - right / 2 + up / 2, normal, c, new Vector2(0, 1), spare, default);
        Triangle(first, first + 2, first + 1);
        Triangle(first, first + 3, first + 2);
    }

    /// <summary>A round rod from one point to another, open at its ends.</summary>
    public void Rod(in Matrix4x4 t, Vector3 a, Vector3 b, float radius, Color c)
    {
        var d = b - a;
        if (d.LengthSquared() < 1e-8f) return;
        Add(Geo.Cyl10, t * Matrix4x4.TRS((a + b) / 2, Rotation.FromTo(Vector3.UnitY, d), new Vector3(radius, d.Length(), radius)), c);
    }

    /// <summary>Appends one vertex to all lists and gives its number.</summary>
    public int Corner(Vector3 p, Vector3 n, Color c, Vector2 uv, Vector2 aux = default, Vector3 bb = default)
    {
        pos.Add(p);
        nor.Add(n);
        col.Add(c);
        this.uv.Add(uv);
        this.aux.Add(aux);
        this.bb.Add(bb);
        return pos.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        var t = idx.Append(3);
        (t[0], t[1], t[2]) = (a, b, c);
    }
}
