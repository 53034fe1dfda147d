namespace Reedhaven;

/// <summary>
/// Strings of prayer flags and fences that the player draws from cell to cell. The sheet of the walkways keeps each as a slot; what has
/// lost its ground since stays stored, without being built or in anybody's way.
/// </summary>
public static partial class HighlandFieldLines
{
    public enum Kind { None, Flags, Fence }

    /// <summary>One line between two cells, the smaller number first.</summary>
    public readonly record struct Span
    {
        public readonly Kind kind;
        public readonly int a, b;

        public Span(Kind kind, int i, int j) => (this.kind, a, b) = (kind, Math.Min(i, j), Math.Max(i, j));

        /// <summary>The slot that stores it.</summary>
        public string Key => $"{(kind == Kind.Flags ? "flags" : "fence")}/{Grid.CellSlot(a)}/{Grid.CellSlot(b)}";
    }

    const int LongestFlags = 10, LongestFence = 14;

    /// <summary>The longest piece of a fence between two posts.</summary>
    const float Panel = 0.79f;

    /// <summary>What is said while such lines are drawn.</summary>
    public static string Hint(Kind kind) => kind == Kind.Flags ? "从空地拖到另一端挂起经幡" : "在草场拖出木栏，可接着围下一边";

    public static bool Parse(string id, out Span span)
    {
        span = default;
        var kind = id.StartsWith("flags/", StringComparison.Ordinal) ? Kind.Flags : id.StartsWith("fence/", StringComparison.Ordinal) ? Kind.Fence : Kind.None;
        var parts = id.Split('/');
        if (kind == Kind.None || parts.Length != 3 || !Grid.CellFromSlot(parts[1], out var a) || !Grid.CellFromSlot(parts[2], out var b) || a == b) return false;
        span = new Span(kind, a, b);
        return true;
    }

    /// <summary>Whether a post can stand on a cell: bare land without a yard.</summary>
    public static bool Anchor(World w, int k) =>
        k is >= 0 and < Grid.N * Grid.N && w.Editable(k % Grid.N, k / Grid.N) && w.ground[k] == (byte)Ground.Land && Bare(w, k);

    static bool Bare(World w, int k) => w.feature[k] == (byte)Feature.None && w.cottage[k] == 0;

    /// <summary>Whether nothing stands in a line's way, and the ground lets it pass.</summary>
    public static bool Clear(World w, IslandTerrain terrain, Span s)
    {
        if (!Anchor(w, s.a) || !Anchor(w, s.b)) return false;
        Vector3 a = Walkways.Centre(s.a), b = Walkways.Centre(s.b);
        var length = Vector3.Distance(a, b);
        if (length < 1 || length > (s.kind == Kind.Flags ? LongestFlags : LongestFence)) return false;

        (a.Y, b.Y) = (terrain.HeightAt(a.X, a.Z), terrain.HeightAt(b.X, b.Z));
        var way = Maths.Normalise(b - a);
        var side = 0.07f * new Vector3(way.Z, 0, -way.X);
        var routes = Walkways.Cells(w);
        var samples = Maths.Ceil(8 * length);
        for (var i = 0; i <= samples; i++)
        {
            var t = (float)i / samples;
            var p = Vector3.Lerp(a, b, t);
            if (!Pass(Cell(p)) || !Pass(Cell(p + side)) || !Pass(Cell(p - side)) || routes.Contains(Cell(p))) return false;
            var ground = terrain.HeightAt(p.X, p.Z);
            // The string sags; a fence stands upright
            if (s.kind == Kind.Flags ? ground > p.Y + 0.78f - 0.88f * t * (1 - t) : MathF.Abs(terrain.HeightAt(p.X + side.X, p.Z + side.Z) - ground) > 0.12f) return false;
        }
        return s.kind == Kind.Flags || PanelsFit(terrain, a, b, length);

        bool Pass(int k) =>
            Anchor(w, k) || s.kind == Kind.Flags && k is >= 0 and < Grid.N * Grid.N && w.ground[k] == (byte)Ground.Water && Bare(w, k);
    }

    /// <summary>No panel of a fence meets a hump.</summary>
    static bool PanelsFit(IslandTerrain terrain, Vector3 a, Vector3 b, float length)
    {
        var panels = Maths.Ceil(length / Panel);
        for (var n = 0; n < panels; n++)
        {
            Vector3 from = Vector3.Lerp(a, b, (float)n / panels), to = Vector3.Lerp(a, b, (n + 1f) / panels);
            (from.Y, to.Y) = (terrain.HeightAt(from.X, from.Z), terrain.HeightAt(to.X, to.Z));
            for (var q = 1; q < 4; q++)
            {
                var p = Vector3.Lerp(from, to, q / 4f);
                if (terrain.HeightAt(p.X, p.Z) > p.Y + 0.085f) return false;
            }
        }
        return true;
    }

    /// <summary>Whether two lines meet. Those of one kind may go on from a common end.</summary>
    public static bool Intersects(Span u, Span v)
    {
        var shared = u.a == v.a || u.a == v.b || u.b == v.a || u.b == v.b;
        if (shared && u.kind != v.kind) return true;
        Vector2 p = At(u.a), q = At(v.a), r = At(u.b) - p, s = At(v.b) - q;
        var turn = Cross(r, s);
        if (turn != 0)
        {
            float along = Cross(q - p, s) / turn, across = Cross(q - p, r) / turn;
            return !shared && along is >= 0 and <= 1 && across is >= 0 and <= 1;
        }
        if (Cross(q - p, r) != 0) return false;

        // On one straight line
        float from = Vector2.Dot(q - p, r), to = Vector2.Dot(At(v.b) - p, r);
        var overlap = MathF.Min(r.LengthSquared(), MathF.Max(from, to)) - MathF.Max(0, MathF.Min(from, to));
        return overlap > 0 || overlap == 0 && !shared;

        static Vector2 At(int k) => new(k % Grid.N, k / Grid.N);
        static float Cross(Vector2 x, Vector2 y) => x.X * y.Y - x.Y * y.X;
    }

    /// <summary>All stored lines that can stand, in their order. One that meets an earlier one is left out.</summary>
    public static List<Span> Standing(World w, IslandTerrain terrain)
    {
        var lines = new List<Span>();
        if (!w.houses.TryGetValue(Walkways.Key, out var sheet)) return lines;
        foreach (var slot in sheet.slots)
            if (Parse(slot, out var span) && Clear(w, terrain, span) && !lines.Exists(other => Intersects(other, span))) lines.Add(span);
        return lines;
    }

    public static bool Fits(Island island, Span span)
    {
        var w = island.World;
        return w.snowland && span.kind != Kind.None && Clear(w, island.Terrain, span) && !Standing(w, island.Terrain).Exists(other => Intersects(other, span));
    }

    /// <summary>Stores a line as one undo step; false when it does not fit.</summary>
    public static bool Place(Island island, Kind kind, int a, int b)
    {
        var span = new Span(kind, a, b);
        if (!Fits(island, span)) return false;
        var w = island.World;
        w.BeginStroke();
        w.EditWalkways(sheet =>
        {
            // None that fits crosses it, so these are hidden.
            foreach (var slot in sheet.slots.FindAll(slot => Parse(slot, out var other) && Intersects(other, span))) sheet.Clear(slot);
            sheet.Set(span.Key, "1");
        });
        w.EndStroke();
        return true;
    }

    /// <summary>Removes every line that passes over a cell.</summary>
    public static void Erase(World w, HouseSpec sheet, int cell)
    {
        var over = sheet.slots.FindAll(slot => Parse(slot, out var span) && Under(span).Contains(cell));
        if (over.Count > 0) w.EditWalkways(stored => over.ForEach(slot => stored.Clear(slot)));
    }

    /// <summary>The cells below a line.</summary>
    static HashSet<int> Under(Span s)
    {
        Vector3 a = Walkways.Centre(s.a), b = Walkways.Centre(s.b);
        var samples = Maths.Ceil(8 * Vector3.Distance(a, b));
        var cells = new HashSet<int>();
        for (var i = 0; i <= samples; i++) cells.Add(Cell(Vector3.Lerp(a, b, (float)i / samples)));
        return cells;
    }

    static int Cell(Vector3 at) => Grid.Cell(at.X) + Grid.N * Grid.Cell(at.Z);
}
