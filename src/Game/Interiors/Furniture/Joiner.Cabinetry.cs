namespace Reedhaven;

using static Interiors;

// Panels, fittings and carcasses of cupboards, shelves and lanterns
public sealed partial class Joiner
{
    /// <summary>A frame around a raised panel, on a face of a cabinet.</summary>
    /// <param name="axis">2: the face runs along x at a depth z; else it runs along z at a place x.</param>
    /// <param name="sign">The way it looks along the other axis.</param>
    /// <param name="proud">How far the frame stands out.</param>
    public void FramedPanelOn(int axis, int sign, float u0, float u1, float y0, float y1, float face, float stile, float proud, Color col, Color panel)
    {
        var s = MathF.Min(stile, 0.3f * MathF.Min(u1 - u0, y1 - y0));

        // The frame
        Member(u0, u0 + s, y0, y1);
        Member(u1 - s, u1, y0, y1);
        Member(u0 + s, u1 - s, y1 - s, y1);
        Member(u0 + s, u1 - s, y0, y0 + s);

        // What one sees around the panel
        float back = face - 0.002f * sign, low = face + 0.08f * proud * sign, high = face + 0.75f * proud * sign;
        Vector3 a = At(u0 + s, y0 + s, back), b = At(u1 - s, y1 - s, low);
        BoxRaw(Vector3.Min(a, b), Vector3.Max(a, b), col * 0.55f, Kind.Paint);

        // The panel with its bevels
        var inset = s + MathF.Min(0.2f * s, 0.0011f);
        float p0 = u0 + inset, p1 = u1 - inset, q0 = y0 + inset, q1 = y1 - inset;
        if (p1 - p0 < 0.002f || q1 - q0 < 0.002f) return;
        float bevel = MathF.Min(0.22f * MathF.Min(p1 - p0, q1 - q0), 0.0026f), rise = 0.67f * proud;
        Vector3 n = (axis == 2 ? Forward : Right) * sign, along = axis == 2 ? Right : Forward;
        var first = g.Count;
        Vector3 f00 = At(p0 + bevel, q0 + bevel, high), f10 = At(p1 - bevel, q0 + bevel, high),
            f11 = At(p1 - bevel, q1 - bevel, high), f01 = At(p0 + bevel, q1 - bevel, high);
        Vector3 e00 = At(p0, q0, low), e10 = At(p1, q0, low), e11 = At(p1, q1, low), e01 = At(p0, q1, low);
        QuadN(f00, f10, f11, f01, n, panel);
        Bevel(e00, e10, f10, f00, -Up, panel * 0.97f);
        Bevel(e10, e11, f11, f10, along, panel);
        Bevel(e11, e01, f01, f11, Up, panel * 1.04f);
        Bevel(e01, e00, f00, f01, -along, panel);
        Tag(first, Kind.WoodY);

        Vector3 At(float u, float y, float across) => axis == 2 ? new Vector3(u, y, across) : new Vector3(across, y, u);
        void Member(float ua, float ub, float ya, float yb) => SoftWood(At(ua, ya, face - 0.002f * sign), At(ub, yb, face + proud * sign), col, 0.00055f);
        void Bevel(Vector3 c0, Vector3 c1, Vector3 c2, Vector3 c3, Vector3 outward, Color c) => QuadN(c0, c1, c2, c3, Maths.Normalise(n * bevel + outward * rise), c);
    }

    /// <summary>The same on a front.</summary>
    public void FramedPanel(float x0, float x1, float y0f, float y1f, float z, float stile, float proud, Color col, Color panel) =>
        FramedPanelOn(2, 1, x0, x1, y0f, y1f, z, stile, proud, col, panel);

    /// <summary>Two doors that meet in the middle of a front, with the dark line between them.</summary>
    /// <param name="half">Half the width of both.</param>
    /// <param name="front">Their face, seen from c.</param>
    public void PairOfDoors(Vector3 c, float half, float low, float high, float front, float stile, float proud, Color col, Color panel)
    {
        FramedPanel(c.X - half, c.X - 0.0004f, c.Y + low, c.Y + high, c.Z + front, stile, proud, col, panel);
        FramedPanel(c.X + 0.0004f, c.X + half, c.Y + low, c.Y + high, c.Z + front, stile, proud, col, panel);
        BoxRaw(c + new Vector3(-0.0003f, low, front - 0.002f), c + new Vector3(0.0003f, high, front + 0.0012f), col * 0.5f, Kind.Paint);
    }

    /// <summary>A brass plate across the meeting of two doors, round at its ends, with a pull for each.</summary>
    public void LockPlate(Vector3 middle, float half, float height, float apart, float pull, bool hasp = false)
    {
        Soft(middle - new Vector3(half, height / 2, 0), middle + new Vector3(half, height / 2, 0.0008f), Brass, Kind.Paint, 0.0012f);
        foreach (var s in Sides) Disc(middle + Up * s * height / 2, Forward, half, 0.0008f, Brass);
        if (hasp) Soft(middle + new Vector3(-0.0007f, 0.0015f, 0.0008f), middle + new Vector3(0.0007f, 0.0055f, 0.0024f), Brass, Kind.Paint, 0.0003f);
        foreach (var s in Sides) Pull(middle + new Vector3(apart * s, -0.002f, 0.0009f), Forward, pull);
    }

    /// <summary>An upright pane of lattice between two opposite corners.</summary>
    public void LatticeRect(Vector3 a, Vector3 b, Vector3 n, Kind kind)
    {
        var first = g.Count;
        float length = new Vector2(b.X - a.X, b.Z - a.Z).Length(), height = b.Y - a.Y;
        Quad(a, b with { Y = a.Y }, b, a with { Y = b.Y }, n, Frame, default, new Vector2(length, 0), new Vector2(length, height), new Vector2(0, height));
        Tag(first, kind);
    }

    /// <summary>Turns what was built at the origin since a mark, so that its top looks along n, and moves it to a point.</summary>
    public void Aim(int mark, Vector3 n, Vector3 at) => g.MoveFrom(mark, Matrix4x4.TRS(at, Rotation.FromTo(Up, n), Vector3.One));

    /// <summary>A brass plate with a bar that hangs from it.</summary>
    public void Pull(Vector3 at, Vector3 n, float r)
    {
        var first = g.Count;
        Lathe(default, [(r, 0), (r, 0.0005f), (0.8f * r, 0.0008f)], Brass, 14);
        Aim(first, n, at);
        var half = n * 0.0003f + Maths.Normalise(Vector3.Cross(Up, n)) * 0.001f + Up * 0.6f * r;
        var centre = at + n * 0.0011f - Up * 0.95f * r;
        BoxMM(centre - half, centre + half, Brass);
    }

    /// <summary>A thin round plate.</summary>
    public void Disc(Vector3 at, Vector3 n, float r, float t, Color col)
    {
        var first = g.Count;
        Lathe(default, [(r, 0), (r, 0.6f * t), (0.82f * r, t), (0.0001f, t)], col, 18);
        Aim(first, n, at);
    }

    /// <summary>An open shelf.</summary>
    /// <returns>The heights of its boards above the floor, from the lowest.</returns>
    public List<float> ShelfCase(Vector3 c, float w, float d, float h, int tiers, Color col)
    {
        float top = h - 0.0045f, x = w / 2, z = d / 2, inner = x - 0.005f;
        for (var sx = -1; sx <= 1; sx += 2)
            for (var sz = -1; sz <= 1; sz += 2) SW(c, sx * x, 0, sz * z, sx * inner, top, sz * (z - 0.005f), col, 0.0007f);
        for (var s = -1; s <= 1; s += 2)
            SW(c, s * (x - 0.0015f) - 0.0012f, 0.012f, -z + 0.005f, s * (x - 0.0015f) + 0.0012f, top, z - 0.005f, col * 0.9f, 0.0003f);
        BoxRaw(c + new Vector3(-inner, 0.012f, -z + 0.001f), c + new Vector3(inner, top, -z + 0.0025f), col * 0.72f, Kind.WoodY);
        SW(c, -x - 0.0025f, top, -z - 0.0025f, x + 0.0025f, h, z + 0.0025f, col, 0.0012f);
        SW(c, -x - 0.001f, h - 0.0068f, -z - 0.001f, x + 0.001f, top, z + 0.001f, col * 0.92f, 0.0006f);

        var boards = new List<float>(tiers);
        for (var i = 0; i < tiers; i++)
        {
            var y = (h - 0.024f) * i / tiers + 0.016f;
            SW(c, -inner, y - 0.0032f, -z + 0.0025f, inner, y, z - 0.0035f, col, 0.0005f);
            SW(c, -inner, y - 0.0046f, z - 0.0035f, inner, y + 0.0008f, z - 0.0005f, col * 1.05f, 0.0005f);
            boards.Add(y);
        }
        Apron(c + new Vector3(-inner, boards[0] - 0.0046f, z - 0.0016f), Right, w - 0.01f, 0.007f, 0.0035f, 0.0018f, col, arch: true);
        return boards;
    }

    /// <summary>A square lantern of gauze in a wooden frame, with a cap and a brass knob.</summary>
    /// <param name="s">Half its width.</param>
    public void GauzeBox(Vector3 foot, float s, float h, Color wood)
    {
        for (var turn = 0; turn < 4; turn++)
        {
            Vector3 f = Quarter(Forward, turn), t = Quarter(Right, turn);
            var first = g.Count;
            QuadN(foot + f * s - t * s, foot + f * s + t * s, foot + f * s + t * s + Up * h, foot + f * s - t * s + Up * h, f, Geo.Hex("#eadfc4"));
            Tag(first, Kind.Silk);
            foreach (var (rail, band) in (ReadOnlySpan<(float, float)>)[(0, 0.0045f), (h - 0.0035f, h - 0.0052f)])
            {
                SoftWood(On(s - 0.0016f, -s - 0.0012f, rail), On(s + 0.0004f, s + 0.0012f, rail + 0.0035f), wood, 0.0003f);
                Vector3 a = On(s + 0.0003f, -s, band), b = On(s + 0.0006f, s, band + 0.0007f);
                BoxRaw(Vector3.Min(a, b), Vector3.Max(a, b), Brass, Kind.Paint);
            }

            Vector3 On(float outwards, float across, float up) => foot + f * outwards + t * across + Up * up;
        }
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2) SW(foot, x * s - 0.0011f, -0.0008f, z * s - 0.0011f, x * s + 0.0011f, h + 0.0008f, z * s + 0.0011f, wood, 0.0003f);

        var cap = g.Count;
        Lathe(default, [(1.45f * s, 0), (1.45f * s, 0.0018f), (0.55f * s, 0.0075f), (0.0012f, 0.0105f)], wood, 4, Kind.WoodY);
        g.MoveFrom(cap, Matrix4x4.TRS(foot + Up * h, Rotation.Euler(0, 45, 0), Vector3.One));
        Lathe(foot + Up * (h + 0.0098f), Smooth([(0.0001f, 0), (0.0019f, 0.0012f), (0.0012f, 0.0034f), (0.0001f, 0.0042f)], 2), Brass, 8);
    }
}
