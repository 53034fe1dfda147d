namespace Reedhaven;

/// <summary>The way of floating lotus lanterns over the water and under the arches of bridges, and their shape.</summary>
public static class RiverLantern
{
    /// <summary>Half the width of an arch, from the middle of its bridge.</summary>
    const float Opening = 0.55f;

    /// <summary>Right, up, left, down. The order decides between ways of equal length.</summary>
    static readonly (int I, int J)[] neighbours = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    /// <summary>The cell under a point; −1 outside the map.</summary>
    public static int Cell(Vector3 point)
    {
        var (i, j) = (Grid.Cell(point.X), Grid.Cell(point.Z));
        return (uint)i < Grid.N && (uint)j < Grid.N ? i + Grid.N * j : -1;
    }

    /// <summary>Where a lantern floats in the middle of a cell.</summary>
    public static Vector3 Centre(int k) => new(Grid.CellX(k % Grid.N), 0.065f, Grid.CellZ(k / Grid.N));

    /// <summary>
    /// The shortest way over the water from one cell to another, both included; null without one. The arches found on the
    /// whole map go out in any case, each cell with the slot of its bridge.
    /// </summary>
    public static List<int>? Route(World world, int from, int to, List<Houses.Placed> structures, out Dictionary<int, string> arches)
    {
        var blocked = new HashSet<int>();
        var alongX = new HashSet<int>();
        arches = FindArches(structures, blocked, alongX);
        var open = arches;
        if (from == to || !IsWater(from) || !IsWater(to)) return null;

        // Each reached cell knows the one before it.
        var before = new int[Grid.N * Grid.N];
        Array.Fill(before, -1);
        before[from] = from;
        var reached = new Queue<int>([from]);
        while (before[to] < 0 && reached.TryDequeue(out var at))
            foreach (var (di, dj) in neighbours)
            {
                int i = at % Grid.N + di, j = at / Grid.N + dj, next = i + Grid.N * j;
                if (!world.Inside(i, j) || before[next] >= 0 || !IsWater(next) || !Passes(at, di) || !Passes(next, di)) continue;
                before[next] = at;
                reached.Enqueue(next);
            }
        if (before[to] < 0) return null;

        var way = new List<int> { to };
        while (way[^1] != from) way.Add(before[way[^1]]);
        way.Reverse();
        return way;

        bool IsWater(int k)
        {
            if ((uint)k >= Grid.N * Grid.N || blocked.Contains(k)) return false;
            var (i, j) = (k % Grid.N, k / Grid.N);
            return world.Inside(i, j) && world.G(i, j) == Ground.Water && (world.F(i, j) != Feature.Path || open.ContainsKey(k));
        }

        // Under an arch lanterns keep to its direction.
        bool Passes(int k, int di) => !open.ContainsKey(k) || alongX.Contains(k) == (di != 0);
    }

    /// <summary>Only the middle of a bridge is open, and nothing of a jetty.</summary>
    static Dictionary<int, string> FindArches(List<Houses.Placed> structures, HashSet<int> blocked, HashSet<int> alongX)
    {
        var arches = new Dictionary<int, string>();
        foreach (var bridge in structures)
        {
            if (bridge.type is not (Houses.PlacedType.CoveredBridge or Houses.PlacedType.ArchBridge)) continue;
            var inside = bridge.frame.Inverse();
            var crossesX = MathF.Abs(bridge.frame.Vector(Vector3.UnitZ).X) > 0.5f;
            foreach (var k in bridge.cells)
            {
                if (bridge.kind == "栈桥" || MathF.Abs(inside.Point(Centre(k)).X) > Opening)
                {
                    blocked.Add(k);
                    continue;
                }
                arches[k] = bridge.slot;
                if (crossesX) alongX.Add(k);
            }
        }
        return arches;
    }

    /// <summary>Two rings of paper petals that stand open.</summary>
    public static Mesh MakeLotus()
    {
        var petals = new GeoBuilder();
        Ring(0.43f, 0.14f, 0.075f, 0, "#e96d79");
        Ring(0.27f, 0.24f, 0.145f, MathF.PI / 8, "#ffd19d");
        return petals.ToMesh("Lotus petals");

        void Ring(float reach, float tipHeight, float sideHeight, float turn, string colour)
        {
            var ring = new TriList();
            for (var petal = 0; petal < 8; petal++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI / 4 * petal + turn);
                Vector3 away = new(cos, 0, sin), aside = new Vector3(-sin, 0, cos) * (0.34f * reach);
                var middle = 0.7f * reach * away + new Vector3(0, sideHeight, 0);
                var tip = reach * away + new Vector3(0, tipHeight, 0);
                var up = new Vector3(-0.55f * cos, 1, -0.55f * sin);
                ring.Quad(0.035f * away, middle - aside, tip, middle + aside, up);
                // Two faces at one place would flicker.
                var thick = 0.004f * up;
                ring.Quad(0.035f * away - thick, middle + aside - thick, tip - thick, middle - aside - thick, -up);
            }
            petals.AddTris(ring, Matrix4x4.Identity, Geo.Hex(colour).WithAlpha(SkyLanterns.Paper));
        }
    }

    /// <summary>The candle in the middle.</summary>
    public static Mesh MakeFlame()
    {
        var flame = new GeoBuilder();
        flame.Add(Geo.CylClosed, Geo.Mat(0, 0.09f, 0, 0.1f, 0.09f, 0.1f), new Color(1, 0.87f, 0.6f, 0.24f), -1);
        flame.Add(Geo.Cone, Geo.Mat(0, 0.2f, 0, 0.065f, 0.14f, 0.065f), new Color(1, 0.75f, 0.21f, 0.08f), -1);
        return flame.ToMesh("Lotus flame");
    }
}
