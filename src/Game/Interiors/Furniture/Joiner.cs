namespace Reedhaven;

// Within the namespace, so that the colours of rooms come before those of houses
using static Interiors;

/// <summary>
/// Makes furniture, and the walls and floors around it. It gathers the mesh of an interior in the house's own frame (x along
/// its front, y up, z towards the street), draws from the stream of the piece at hand and knows in what that stands; it needs
/// no house. Each piece is a method that faces +z.
/// </summary>
public sealed partial class Joiner
{
    /// <summary>Takes everything that is built.</summary>
    public GeoBuilder g = new("Interior");

    /// <summary>The stream of the piece being built.</summary>
    public Houses.Rand rnd = new(1);

    /// <summary>In what the piece stands: the number of the room, its floor and its ceiling, and what the house sells.</summary>
    public int curRoom;
    public float y0, y1;
    public Trade trade;

    public float ceilingTop => y1 + 0.012f;

    /// <summary>Number of the box of the piece being built, so that it does not shade itself; 0 between pieces.</summary>
    public int self;

    /// <summary>Boxes of furniture have worn edges, those of the building are sharp.</summary>
    public bool softBoxes;

    /// <summary>What the piece being built is called, and whether it makes its room what it is.</summary>
    public string? curLabel;
    public bool main;

    /// <summary>Boxes that keep off light: centres, with flags and room in w, and half sizes.</summary>
    public readonly List<Vector4> boxC = [], boxH = [];

    /// <summary>Lamps: place, room, strength; and the lanterns under the ceilings: place, room.</summary>
    public readonly List<(Vector3 at, int room, float strength)> lamps = [];
    public readonly List<(Vector3 at, int room)> lanterns = [];

    /// <summary>Place and radius of the soot above the kitchen fire.</summary>
    public Vector4 soot;

    /// <summary>What is built from now on stands in this room.</summary>
    public void Enter(Room r) => (curRoom, y0, y1) = (r.id, r.lo.Y, r.hi.Y);

    /// <summary>Begins a new piece.</summary>
    public void Begin(Room r, Houses.Rand stream)
    {
        Enter(r);
        (rnd, curLabel, main) = (stream, null, false);
    }

    /// <summary>One piece of the catalogue by itself, under a ceiling so low that cords are short. May run on any thread.</summary>
    public static GeoBuilder Alone(Cat cat)
    {
        var joiner = new Joiner { softBoxes = true };
        var room = new Room { lo = new Vector3(-1, 0, -1), hi = new Vector3(1, cat.hung ? 0.3f : 0.329f, 1) };
        joiner.Enter(room);
        cat.build?.Invoke(joiner, default);
        if (cat.draw is { } draw)
        {
            var (p, n, right) = WallPoint(room, 1, 0, cat.h + cat.band / 2);
            draw(joiner, p, n, right);
        }
        return joiner.g;
    }

    /// <summary>Where all that a piece can leave behind stood before it.</summary>
    public readonly record struct Mark(int Vertices, int Indices, int Boxes, int Lamps, int Lanterns, Vector4 Soot);

    public Mark Now => new(g.Count, g.idx.Count, boxC.Count, lamps.Count, lanterns.Count, soot);

    public void TakeBack(in Mark m)
    {
        g.pos.Cut(m.Vertices);
        g.nor.Cut(m.Vertices);
        g.col.Cut(m.Vertices);
        g.uv.Cut(m.Vertices);
        g.aux.Cut(m.Vertices);
        g.bb.Cut(m.Vertices);
        g.idx.Cut(m.Indices);
        Cut(boxC, m.Boxes);
        Cut(boxH, m.Boxes);
        Cut(lamps, m.Lamps);
        Cut(lanterns, m.Lanterns);
        (soot, self) = (m.Soot, 0);

        static void Cut<T>(List<T> list, int count)
        {
            if (list.Count > count) list.RemoveRange(count, list.Count - count);
        }
    }

    /// <summary>Says of all vertices from a mark on what they are made of.</summary>
    public void Tag(int from, Kind kind) => g.aux.From(from).Fill(new Vector2((int)kind, self));

    /// <summary>Names the piece; the first name wins, so a set keeps its own over those of its parts.</summary>
    public void Label(string s) => curLabel ??= s;

    /// <summary>The room has what it is for.</summary>
    public void MarkMain() => main = true;

    /// <param name="flags">1 a raised slab, 2 a small standing thing, 3 a body on the floor.</param>
    /// <returns>The number of this box, from 1.</returns>
    public int Occ(Vector3 lo, Vector3 hi, int flags)
    {
        boxC.Add(new Vector4((lo + hi) / 2, flags + 4 * curRoom));
        boxH.Add(new Vector4((hi - lo) / 2, 0));
        return boxC.Count;
    }

    public void BoxRaw(Vector3 lo, Vector3 hi, Color c, Kind kind)
    {
        var first = g.Count;
        g.Box(Matrix4x4.TRS((lo + hi) / 2, Quaternion.Identity, hi - lo), c);
        Tag(first, kind);
    }

    /// <summary>A box of painted or plain wood has worn edges when it belongs to a piece.</summary>
    public void Box(Vector3 lo, Vector3 hi, Color c, Kind kind = Kind.Paint)
    {
        if (kind <= Kind.WoodZ && softBoxes)
        {
            var size = Vector3.Abs(hi - lo);
            var e = MathF.Min(MathF.Min(size.X, size.Y), size.Z);
            // On an upper floor a board of exactly that measures a little more or less.
            if (e > 0.00201f)
            {
                Soft(Vector3.Min(lo, hi), Vector3.Max(lo, hi), c, kind, Maths.Clamp(0.14f * e, 0.00025f, 0.0009f));
                return;
            }
        }
        BoxRaw(lo, hi, c, kind);
    }

    public void Wood(Vector3 lo, Vector3 hi, Color c) => Box(lo, hi, c, Grain(hi - lo));

    public void SoftWood(Vector3 lo, Vector3 hi, Color c, float r)
    {
        (lo, hi) = (Vector3.Min(lo, hi), Vector3.Max(lo, hi));
        Soft(lo, hi, c, Grain(hi - lo), r);
    }

    /// <summary>Wood is cut along its grain.</summary>
    static Kind Grain(Vector3 d) => d.X >= d.Y && d.X >= d.Z ? Kind.WoodX : d.Y >= d.Z ? Kind.WoodY : Kind.WoodZ;

    /// <summary>A box with chamfered edges, over which the light turns softly.</summary>
    public void Soft(Vector3 lo, Vector3 hi, Color c, Kind kind, float r)
    {
        var size = hi - lo;
        r = MathF.Min(r, 0.45f * MathF.Min(MathF.Min(size.X, size.Y), size.Z));
        if (r < 0.00015f)
        {
            BoxRaw(lo, hi, c, kind);
            return;
        }
        // Each corner has a vertex for each of its three faces.
        var first = g.Count;
        for (var ix = 0; ix < 2; ix++)
            for (var iy = 0; iy < 2; iy++)
                for (var iz = 0; iz < 2; iz++)
                {
                    var side = new Vector3(Side(ix), Side(iy), Side(iz));
                    var inner = new Vector3(ix == 0 ? lo.X : hi.X, iy == 0 ? lo.Y : hi.Y, iz == 0 ? lo.Z : hi.Z) - side * r;
                    foreach (var axis in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ])
                        g.Corner(inner + axis * side * r, axis * side, c, default);
                }

        for (var s = 0; s < 2; s++)
        {
            Face(V(s, 0, 0, 0), V(s, 1, 0, 0), V(s, 1, 1, 0), V(s, 0, 1, 0), new Vector3(Side(s), 0, 0));
            Face(V(0, s, 0, 1), V(1, s, 0, 1), V(1, s, 1, 1), V(0, s, 1, 1), new Vector3(0, Side(s), 0));
            Face(V(0, 0, s, 2), V(1, 0, s, 2), V(1, 1, s, 2), V(0, 1, s, 2), new Vector3(0, 0, Side(s)));
        }
        for (var i = 0; i < 2; i++)
            for (var j = 0; j < 2; j++)
            {
                Face(V(i, j, 0, 0), V(i, j, 0, 1), V(i, j, 1, 1), V(i, j, 1, 0), new Vector3(Side(i), Side(j), 0));
                Face(V(0, i, j, 1), V(0, i, j, 2), V(1, i, j, 2), V(1, i, j, 1), new Vector3(0, Side(i), Side(j)));
                Face(V(i, 0, j, 0), V(i, 0, j, 2), V(i, 1, j, 2), V(i, 1, j, 0), new Vector3(Side(i), 0, Side(j)));
            }
        for (var ix = 0; ix < 2; ix++)
            for (var iy = 0; iy < 2; iy++)
                for (var iz = 0; iz < 2; iz++)
                    Face(V(ix, iy, iz, 0), V(ix, iy, iz, 1), V(ix, iy, iz, 2), new Vector3(Side(ix), Side(iy), Side(iz)));
        Tag(first, kind);

        int V(int ix, int iy, int iz, int axis) => first + 12 * ix + 6 * iy + 3 * iz + axis;
        static float Side(int i) => i == 0 ? -1 : 1;
    }

    /// <summary>A triangle of vertices that exist, seen from the side to which n points.</summary>
    void Face(int a, int b, int c, Vector3 n)
    {
        if (Faces(a, b, c, n)) g.Triangle(a, b, c);
        else g.Triangle(a, c, b);
    }

    /// <summary>The same for four corners, always cut from the first to the third.</summary>
    void Face(int a, int b, int c, int d, Vector3 n)
    {
        if (!Faces(a, b, c, n)) (b, d) = (d, b);
        g.Triangle(a, b, c);
        g.Triangle(a, c, d);
    }

    bool Faces(int a, int b, int c, Vector3 n) => Faces(g.pos[a], g.pos[b], g.pos[c], n);
    static bool Faces(Vector3 a, Vector3 b, Vector3 c, Vector3 n) => Vector3.Dot(Vector3.Cross(b - a, c - a), n) > 0;

    public void Tri(Vector3 a, Vector3 b, Vector3 c, Vector3 n, Color col)
    {
        var first = g.Corner(a, n, col, default);
        g.Corner(b, n, col, default);
        g.Corner(c, n, col, default);
        Face(first, first + 1, first + 2, n);
    }

    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 n, Color col, Vector2 ua, Vector2 ub, Vector2 uc, Vector2 ud)
    {
        if (!Faces(a, b, c, n)) (b, d, ub, ud) = (d, b, ud, ub);
        g.Quad(a, b, c, d, n, col, ua, ub, uc, ud);
    }

    public void QuadN(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 n, Color col) => Quad(a, b, c, d, n, col, default, default, default, default);

    /// <summary>A picture of the atlas; right and up reach from its middle to its edges.</summary>
    public void Picture(Vector3 centre, Vector3 right, Vector3 up, Vector3 n, Rect uv, Color tint)
    {
        var first = g.Count;
        Quad(centre - right - up, centre + right - up, centre + right + up, centre - right + up, n, tint,
            new Vector2(uv.X, uv.Y), new Vector2(uv.Right, uv.Y), new Vector2(uv.Right, uv.Bottom), new Vector2(uv.X, uv.Bottom));
        Tag(first, Kind.Picture);
    }

    /// <summary>A lattice in a wall along x; neighbours with one origin share their pattern.</summary>
    public void LatticePanel(float x0, float x1, float ya, float yb, float zc, Kind kind, Vector2 origin)
    {
        var first = g.Count;
        Quad(new Vector3(x0, ya, zc), new Vector3(x1, ya, zc), new Vector3(x1, yb, zc), new Vector3(x0, yb, zc), Vector3.UnitZ, Frame,
            new Vector2(x0, ya) - origin, new Vector2(x1, ya) - origin, new Vector2(x1, yb) - origin, new Vector2(x0, yb) - origin);
        Tag(first, kind);
    }

    /// <summary>Turns what was built since two marks by quarters about an upright axis: the front comes to the right.</summary>
    public void Turn(int vmark, int bmark, Vector3 pivot, int quarters)
    {
        var turns = Maths.Mod(quarters, 4);
        if (turns == 0) return;
        foreach (ref var p in g.pos.From(vmark)) p = pivot + Quarter(p - pivot, turns);
        foreach (ref var n in g.nor.From(vmark)) n = Quarter(n, turns);
        var odd = turns % 2 == 1;
        if (odd)
            foreach (ref var a in g.aux.From(vmark))
                if (MathF.Abs(a.X - (int)Kind.WoodX) < 0.1f) a.X = (int)Kind.WoodZ;
                else if (MathF.Abs(a.X - (int)Kind.WoodZ) < 0.1f) a.X = (int)Kind.WoodX;
        for (var i = bmark; i < boxC.Count; i++)
        {
            var c = boxC[i];
            boxC[i] = new Vector4(pivot + Quarter(new Vector3(c.X, c.Y, c.Z) - pivot, turns), c.W);
            if (odd) boxH[i] = new Vector4(boxH[i].Z, boxH[i].Y, boxH[i].X, 0);
        }
    }
}
