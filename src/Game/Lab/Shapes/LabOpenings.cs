namespace Reedhaven;

// Doors, gates, passages and windows of a house built by hand: from loose entries to openings that do not overlap.
// Every side has a frame of its own, in which x runs along it, y up from the floor, and the wall's face lies at HalfDepth.
public static partial class Houses
{
    /// <summary>An opening of one side: where it lies, and what closes it.</summary>
    /// <param name="bays">Bays of a row of windows, 1 for everything else.</param>
    /// <param name="openA">A row of windows that turns the corner at its left end.</param>
    /// <param name="openB">The same at its right end.</param>
    public readonly record struct LabOpening(
        float x0, float x1, float y0, float y1, int floor, int bays, GBay g, bool openA = false, bool openB = false, bool passage = false)
    {
        public float Middle => (x0 + x1) / 2;
        public float Width => x1 - x0;

        /// <summary>One window that keeps to its bay.</summary>
        public bool Single => bays == 1 && !openA && !openB;
    }

    /// <summary>The turn to a side, whose wall then looks along +z.</summary>
    public static Matrix4x4 SideFrame(LabHouseSpec h, int side) => Geo.Frame(0, 0, 0, h.FaceYaw(side) * Maths.Radians);

    /// <summary>Seeds for a part of a house that nobody edits.</summary>
    static HouseSpec LabSheet(LabHouseSpec h, string part = "") => new() { key = FormattableString.Invariant($"lab{h.seed}{part}") };

    /// <summary>Where the ground floor ends.</summary>
    static float GroundTop(LabHouseSpec h) => h.Floors > 1 ? Upper : h.H;

    /// <summary>Height of a passage through the house.</summary>
    public static float PassageTop(LabHouseSpec h) => MathF.Min(h.Floors > 1 ? 0.49f : h.H - 0.05f, 0.52f);

    /// <summary>What closes the ordinary doors of a side.</summary>
    public static GBay LabDoor(LabHouseSpec h, int side)
    {
        var front = MakeFacade(Recipe.Home, LabHouseSpec.Bays(h.Len(side)), 1, false, LabSheet(h, "/" + side));
        var door = front.ground[front.door];
        return door is GBay.Door or GBay.Grille ? door : GBay.BoardDoor;
    }

    /// <summary>All openings of a side. Ways in come before windows, and what finds its place taken is left out.</summary>
    /// <param name="door">What closes ordinary doors.</param>
    /// <param name="moon">There is a round gate for wide paths.</param>
    public static List<LabOpening> LabLayout(LabHouseSpec h, int side, GBay door, bool moon)
    {
        var openings = WaysIn(h, side, door, moon);
        float len = h.Len(side), top = GroundTop(h);
        var bays = LabHouseSpec.Bays(len);
        var bay = len / bays;
        for (var floor = 0; floor < h.Floors; floor++)
        {
            var (sill, head) = floor == 0 ? (0.14f, MathF.Min(0.45f, top - 0.04f)) : (0.61f, MathF.Min(0.92f, h.H - 0.04f));
            foreach (var (first, last) in WindowRows(h, side, floor, openings))
                openings.Add(new LabOpening(-len / 2 + first * bay, -len / 2 + (last + 1) * bay, sill, head, floor, last - first + 1, GBay.Window,
                    openA: first == 0 && CornerWindow(h, side, floor, false),
                    openB: last == bays - 1 && CornerWindow(h, side, floor, true)));
        }
        return openings;
    }

    /// <summary>Passages, then gates for broad paths, then doors.</summary>
    static List<LabOpening> WaysIn(LabHouseSpec h, int side, GBay door, bool moon)
    {
        var ways = new List<LabOpening>();
        float len = h.Len(side), head = MathF.Min(GroundTop(h) - 0.04f, 0.48f);
        var bays = LabHouseSpec.Bays(len);
        var bay = len / bays;

        foreach (var (s, x, _) in h.doors)
        {
            if (s != side || !h.IsPassage(side, x)) continue;
            const float wide = LabHouseSpec.PassageW;
            var from = Between(x - wide / 2, 0.04f - len / 2, len / 2 - 0.04f - wide);
            Add(new LabOpening(from, from + wide, 0, PassageTop(h), 0, 1, GBay.Arch, passage: true));
        }
        foreach (var (s, x, w) in h.doors)
        {
            if (s != side || w <= 0.3f || h.IsPassage(side, x)) continue;
            var wide = Between(w + 0.06f, 0.4f, len - 0.1f);
            var from = MathF.Min(MathF.Max(x - wide / 2, -len / 2), len / 2 - wide);
            Add(new LabOpening(from, from + wide, Plinth, head, 0, 1, moon && w > 0.5f ? GBay.MoonGate : GBay.Arch));
        }
        foreach (var (s, x, w) in h.doors)
        {
            if (s != side || w > 0.3f || h.IsPassage(side, x)) continue;
            var from = -len / 2 + Maths.Clamp(Maths.Floor((len / 2 + x) / bay), 0, bays - 1) * bay;
            Add(new LabOpening(from, from + bay, Plinth, head, 0, 1, door));
        }
        return ways;

        void Add(LabOpening way)
        {
            if (Free(ways, way.x0, way.x1)) ways.Add(way);
        }

        // On a side too short for both bounds, what lies below the lower one keeps to it
        static float Between(float v, float low, float high) => v < low ? low : v > high ? high : v;
    }

    static bool Free(List<LabOpening> openings, float from, float to) =>
        !openings.Exists(o => o.floor == 0 && from < o.x1 - 0.001f && to > o.x0 + 0.001f);

    /// <summary>Neighbouring bays with windows, by their first and last bay.</summary>
    /// <param name="taken">Openings of the ground floor, which displace windows.</param>
    static List<(int first, int last)> WindowRows(LabHouseSpec h, int side, int floor, List<LabOpening> taken)
    {
        var len = h.Len(side);
        var bays = LabHouseSpec.Bays(len);
        var bay = len / bays;
        var wanted = new bool[bays];
        foreach (var (s, f, t) in h.windows)
            if (s == side && f == floor) wanted[Maths.Clamp(Maths.Floor((t + 0.5f) * bays), 0, bays - 1)] = true;

        var rows = new List<(int first, int last)>();
        for (var i = 0; i < bays; i++)
        {
            if (!wanted[i] || floor == 0 && !Free(taken, -len / 2 + i * bay, -len / 2 + (i + 1) * bay)) continue;
            if (rows.Count > 0 && rows[^1].last == i - 1) rows[^1] = (rows[^1].first, i);
            else rows.Add((i, i));
        }
        return rows;
    }

    /// <summary>The windows of a floor go on around the corner at one end of a side: there really is one, not only the wish for it.</summary>
    /// <param name="plus">The right end.</param>
    public static bool CornerWindow(LabHouseSpec h, int side, int floor, bool plus)
    {
        if (h.Pavilion) return false;
        var corner = End(side, plus);
        for (var s = 0; s < h.Faces; s++)
        {
            if (s == side) continue;
            foreach (var right in (ReadOnlySpan<bool>)[false, true])
            {
                if (Vector3.DistanceSquared(End(s, right), corner) > 0.0004f) continue;
                if (s == 0 && h.FullFront) return false;
                var len = h.Len(s);
                var bays = LabHouseSpec.Bays(len);
                var rows = WindowRows(h, s, floor, WaysIn(h, s, GBay.Door, false));
                var row = rows.FindIndex(row => right ? row.last == bays - 1 : row.first == 0);
                if (row < 0) return false;
                var middle = ((rows[row].first + rows[row].last + 1f) / bays - 1) * len / 2;
                return !Buried(h, SideFrame(h, s), len, h.HalfDepth(s)).Exists(b => middle > b.from && middle < b.to);
            }
        }
        return false;

        Vector3 End(int s, bool right) => SideFrame(h, s).Point(new Vector3(h.Len(s) / (right ? 2 : -2), 0, h.HalfDepth(s)));
    }

    /// <summary>What an opening cuts out of its wall.</summary>
    /// <param name="top0">Where the ground floor ends.</param>
    public static WallHole HoleOf(LabOpening o, float top0)
    {
        float x = o.Middle, w = o.Width, height = o.y1 - o.y0;
        if (o.passage) return new WallHole(x - LabHouseSpec.PassageW / 2, x + LabHouseSpec.PassageW / 2, -0.01f, o.y1, 1);
        if (o.g != GBay.Window) return DoorHole(o.g, x, w, top0);
        if (o.Single)
        {
            var s = WindowScale(w, height);
            return new WallHole(x - 0.72f * s, x + 0.72f * s, o.y0 + 0.02f * s, o.y0 + 1.9f * s);
        }
        // Its foot lies behind the sill
        var half = (w - 0.1f) / 2;
        return new WallHole(o.openA ? o.x0 - 0.01f : x - half, o.openB ? o.x1 + 0.01f : x + half, o.y0 - 0.012f, o.y0 + MathF.Min(height, 0.3f));
    }

    /// <summary>The size of the kit's window in a bay.</summary>
    static float WindowScale(float w, float height = float.MaxValue) => MathF.Min(0.15f, MathF.Min(0.75f * w / 1.6f, height / 2.06f));

    static WallHole DoorHole(GBay g, float x, float w, float top0)
    {
        switch (g)
        {
            case GBay.BoardDoor:
                return Hole(MathF.Min(0.7f * w, 0.26f) / 2, 0.44f, 0);
            case GBay.Arch:
                var arch = MathF.Min(0.7f * w, 0.28f) / 2;
                return Hole(arch, 0.38f + arch, 1);
            case GBay.MoonGate:
                var (middle, radius) = RoundGate(w, top0);
                return new WallHole(x - radius, x + radius, middle - radius, middle + radius, 2);
            default:
                // A door before a narrow wall is lower too
                return Hole(MathF.Min(0.78f * w, 0.3f) / 2, MathF.Min(MathF.Min(top0 - 0.03f, 0.45f), Plinth + 1.05f * w), 0);
        }

        WallHole Hole(float half, float top, int shape) => new(x - half, x + half, Plinth, top, shape);
    }

    /// <summary>What a bay of a street front cuts out of the ground floor.</summary>
    public static WallHole? BayHole(GBay g, float x, float w, float top0)
    {
        var head = MathF.Min(top0 - 0.04f, 0.48f);
        var s = WindowScale(w);
        return g switch
        {
            GBay.Blank => null,
            GBay.Window => new WallHole(x - 0.72f * s, x + 0.72f * s, 0.15f, MathF.Min(head, 1.9f * s + 0.14f)),
            GBay.SmallWindow => new WallHole(x - 0.065f, x + 0.065f, 0.29f, MathF.Min(head, 0.45f)),
            GBay.Planks or GBay.Lattice or GBay.Counter or GBay.Open => new WallHole(x - w / 2 + 0.02f, x + w / 2 - 0.02f, Plinth, head),
            _ => DoorHole(g, x, w, top0),
        };
    }

    /// <summary>What a bay of a street front cuts out of the upper floor.</summary>
    public static WallHole? UpperHole(UBay u, float x, float w, float upper, float H)
    {
        var s = WindowScale(w);
        return u switch
        {
            UBay.Window or UBay.Propped => Hole(0.72f * s, 0.08f, 0.07f + 1.9f * s),
            UBay.SmallWindow => Hole(0.07f, 0.14f, 0.3f),
            UBay.Lattice => new WallHole(x - w / 2 + 0.02f, x + w / 2 - 0.02f, upper + 0.05f, upper + 0.05f + MathF.Min(H - upper - 0.08f, 0.34f)),
            UBay.Shutters => Hole(0.094f, 0.08f, 0.33f),
            _ => null,
        };

        WallHole Hole(float half, float foot, float head) => new(x - half, x + half, upper + foot, MathF.Min(H - 0.03f, upper + head));
    }

    /// <summary>The stretches of a wall that lie inside neighbouring houses.</summary>
    public static List<(float from, float to)> Buried(LabHouseSpec h, in Matrix4x4 S, float len, float fz)
    {
        const float step = 0.02f;
        var stretches = new List<(float from, float to)>();
        if (h.others.Count == 0) return stretches;
        float? start = null;
        for (float n = 0, x = -len / 2; x < len / 2 + 1.5f * step; x = ++n * step - len / 2)
        {
            var covered = x <= len / 2 && Covered(S.Point(new Vector3(x, 0, fz - LabWallT2 / 2)));
            if (covered) start ??= x;
            else if (start is { } from)
            {
                stretches.Add((from - 0.01f, MathF.Min(len / 2, x - 0.01f)));
                start = null;
            }
        }
        return stretches;

        bool Covered(Vector3 p)
        {
            foreach (var (offset, yaw, half) in h.others)
            {
                var at = Geo.Frame(0, 0, 0, -yaw * Maths.Radians).Point(p - new Vector3(offset.X, 0, offset.Y));
                if (MathF.Abs(at.X) < half.X - 0.01f && MathF.Abs(at.Z) < half.Y - 0.01f) return true;
            }
            return false;
        }
    }
}
