namespace Reedhaven;

// Hand tools for generators. None allocates; t places the piece, as Geo.Frame and Geo.Mat give it (radians).
//   Box(t, colour)                      the unit box, placed and sized by t = F * Geo.Mat(x, y, z, length, height, depth, turn)
//   Box(F, x, y, z, l, h, d, colour)    the same for one that stands along the axes of F
//   Beam(F, a, b, width, depth, colour) a squared timber from point to point
//   Rod(F, a, b, radius, colour)        a round one, open at its ends; closed with round: Geo.Cyl10Closed
//   Disc(F, middle, towards, r, colour) a flat round plate
//   Face(a, b, c, towards, colour)      a triangle that is seen from the side named; with four corners a quad
//   Add(mesh, t, colour)                any other piece: Geo.Cone, Geo.Cyl16, Houses.Lathe(…)
// Many free triangles of one colour go through a TriList and AddTris.
public sealed partial class GeoBuilder
{
    /// <summary>A box about a point of a frame, along its axes.</summary>
    public void Box(in Matrix4x4 t, float x, float y, float z, float length, float height, float depth, Color c, float aux = 0) =>
        Box(t * Geo.Mat(x, y, z, length, height, depth), c, aux);

    /// <summary>A squared timber from one point to another.</summary>
    public void Beam(in Matrix4x4 t, Vector3 a, Vector3 b, float width, float depth, Color c)
    {
        if ((b - a).LengthSquared() < 1e-8f) return;
        Box(t * Geo.Along(a, b, width, depth), c);
    }

    /// <summary>A round rod from one point to another: open at its ends, unless a closed cylinder of <see cref="Geo"/> is named.</summary>
    public void Rod(in Matrix4x4 t, Vector3 a, Vector3 b, float radius, Color c, Mesh? round = null)
    {
        if ((b - a).LengthSquared() < 1e-8f) return;
        Add(round ?? Geo.Cyl10, t * Geo.Along(a, b, radius, radius), c);
    }

    /// <summary>A flat round plate, seen from the side it looks towards.</summary>
    public void Disc(in Matrix4x4 t, Vector3 middle, Vector3 towards, float radius, Color c) =>
        Add(Geo.Disc, t * Matrix4x4.TRS(middle, Rotation.FromTo(Vector3.UnitY, towards), new Vector3(radius, 1, radius)), c);

    /// <summary>A flat triangle that is seen from the side named; one without an area is left out.</summary>
    public void Face(Vector3 a, Vector3 b, Vector3 c, Vector3 towards, Color colour)
    {
        var n = Vector3.Cross(b - a, c - a);
        if (n.LengthSquared() < 1e-16f) return;
        if (Vector3.Dot(n, towards) < 0) (b, c, n) = (c, b, -n);
        n = Maths.Normalise(n);
        Triangle(Corner(a, n, colour, default), Corner(b, n, colour, default), Corner(c, n, colour, default));
    }

    /// <summary>Four corners in their order around, each half of them flat in itself.</summary>
    public void Face(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 towards, Color colour)
    {
        Face(a, b, c, towards, colour);
        Face(a, c, d, towards, colour);
    }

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
    /// <param name="rise">How steeply it rises along x and z.</param>
    public void Slab(Vector3 c, Vector2 size, float h, float yawRadians, Color col, Vector2 rise = default)
    {
        var first = Count;
        var lean = new Matrix4x4(new Vector4(1, rise.X, 0, 0), Vector4.UnitY, new Vector4(0, rise.Y, 1, 0), new Vector4(0, -rise.X * c.X - rise.Y * c.Z, 0, 1));
        Add(Geo.Box, lean * Geo.Mat(c.X, c.Y, c.Z, size.X, h, size.Y, yawRadians), col);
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

    /// <summary>Spans a smooth net between the corners since a mark, given row by row, and turns it to one side.</summary>
    public void Net(int first, int perRow, Vector3 outward)
    {
        var from = idx.Count;
        var facing = Vector3.Zero;
        nor.From(first).Clear();
        for (var v = first + perRow; v < Count; v++)
        {
            if ((v - first) % perRow == 0) continue;
            Face(v - perRow - 1, v - 1, v - perRow);
            Face(v - perRow, v - 1, v);
        }
        var turned = Vector3.Dot(facing, outward) < 0;
        if (turned) Mesh.TurnOver(idx.From(from));
        foreach (ref var n in nor.From(first))
        {
            var length = n.Length();
            n = length > 1e-12f ? n / (turned ? -length : length) : outward;
        }

        void Face(int a, int b, int c)
        {
            var n = Vector3.Cross(pos[b] - pos[a], pos[c] - pos[a]);
            nor[a] += n;
            nor[b] += n;
            nor[c] += n;
            facing += n;
            Triangle(a, b, c);
        }
    }

    public void Triangle(int a, int b, int c)
    {
        var t = idx.Append(3);
        (t[0], t[1], t[2]) = (a, b, c);
    }
}
