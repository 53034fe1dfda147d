namespace Reedhaven;

/// <summary>Where boats can go in a painting, worked out once for all of them.</summary>
public sealed class Fairway
{
    /// <summary>Quiet water of fewer cells than this, cut off from the rest, belongs to the plants.</summary>
    const int LeastWater = 60;

    /// <summary>Room that a boat needs beside a deck.</summary>
    const float Clearance = 0.2f;

    /// <summary>A lane runs no further than this from the middle of its cell.</summary>
    const float Aside = 0.6f;

    readonly World w;
    readonly IslandTerrain t;
    readonly List<WaterDeck> decks;

    /// <summary>Canals for boats with oars, and open water for junks.</summary>
    public readonly bool[] Canal = new bool[Grid.N * Grid.N], Sea = new bool[Grid.N * Grid.N];
    public readonly List<int> CanalCells = [], SeaCells = [];

    /// <summary>Cells under a bridge that is too low for a pleasure boat.</summary>
    public readonly bool[] Low = new bool[Grid.N * Grid.N];

    /// <summary>Cells that no boat enters although they are water.</summary>
    readonly bool[] closed = new bool[Grid.N * Grid.N];

    /// <summary>Where boats pass a cell: in the middle of the water, or of the opening under a bridge.</summary>
    readonly Vector2[] lane = new Vector2[Grid.N * Grid.N];
    readonly bool[] bridged = new bool[Grid.N * Grid.N];

    /// <summary>The span of the bridge over a cell runs along x; boats cross below it and never follow it.</summary>
    readonly bool[] spansX = new bool[Grid.N * Grid.N];

    public Fairway(World w, IslandTerrain t, List<WaterDeck> decks)
    {
        (this.w, this.t, this.decks) = (w, t, decks);
        CloseBridges();
        foreach (var route in Walkways.Routes(w))
            foreach (var k in route.cells) closed[k] = true;
        CloseQuietWater();

        var area = w.area;
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
            {
                var k = i + Grid.N * j;
                closed[k] |= w.BiomeAt(k) == CellBiome.Lotus;
                if (w.ground[k] != (byte)Ground.Water || closed[k]) continue;
                var land = t.LandDistanceAt(Grid.CellX(i), Grid.CellZ(j));
                if (land > 1.1f && i is >= 3 and <= Grid.N - 4 && j is >= 3 and <= Grid.N - 4 && !PathNear(i, j)) Take(Sea, SeaCells, k);
                if (t.openness[k] >= 0.72f || land <= 0.3f) continue;
                if (!Decked(k)) Take(Canal, CanalCells, k);
            }
    }

    static void Take(bool[] map, List<int> cells, int k)
    {
        map[k] = true;
        cells.Add(k);
    }

    /// <summary>Finds the openings under all bridges; jetties have none.</summary>
    void CloseBridges()
    {
        foreach (var b in Bridges.Preview(w))
            foreach (var k in b.Cells())
            {
                (bridged[k], spansX[k]) = (true, b.di == 1);
                Low[k] = !b.Stepped || b.S == 1;
                var centre = new Vector2(Grid.CellX(k % Grid.N), Grid.CellZ(k / Grid.N));
                lane[k] = centre;
                if (b.jetty) closed[k] = true;
                // Piers of a flat bridge stand between the cells, those of all others beside the middle of the span
                if (b.flat || b.jetty) continue;
                var along = b.inv.Point(new Vector3(centre.X, 0, centre.Y)).X - b.S / 2f;
                if (MathF.Abs(along) > 0.55f) closed[k] = true;
                else lane[k] = centre - along * new Vector2(b.di, b.dj);
            }
    }

    void CloseQuietWater()
    {
        var seen = new bool[Grid.N * Grid.N];
        var pool = new List<int>();
        for (var first = 0; first < seen.Length; first++)
        {
            if (seen[first] || !Water(first)) continue;
            pool.Clear();
            pool.Add(first);
            seen[first] = true;
            for (var n = 0; n < pool.Count; n++)
                foreach (var (dx, dz) in Embankment.Sides)
                {
                    int i = pool[n] % Grid.N + dx, j = pool[n] / Grid.N + dz, k = i + Grid.N * j;
                    if (!w.Inside(i, j) || seen[k] || !Water(k)) continue;
                    seen[k] = true;
                    pool.Add(k);
                }
            if (pool.Count < LeastWater)
                foreach (var k in pool) closed[k] = true;
        }

        bool Water(int k) => w.Inside(k) && w.ground[k] == (byte)Ground.Water;
    }

    bool PathNear(int i, int j)
    {
        for (var b = -1; b <= 1; b++)
            for (var a = -1; a <= 1; a++)
                if (w.F(i + a, j + b) == Feature.Path && w.G(i + a, j + b) == Ground.Water) return true;
        return false;
    }

    bool Decked(int k)
    {
        var cell = new Vector2(Grid.CellX(k % Grid.N), Grid.CellZ(k / Grid.N));
        foreach (var deck in decks)
            if (deck.along == default
                ? Vector2.Distance(cell, new Vector2(deck.at.X, deck.at.Z)) < 0.5f * deck.radius + 0.6f
                : deck.Distance(cell) < Clearance + Aside && deck.Distance(Lane(k)) < Clearance) return true;
        return false;
    }

    /// <summary>A cell's middle, moved towards open water.</summary>
    Vector2 Middle(int i, int j)
    {
        var p = new Vector2(Grid.CellX(i), Grid.CellZ(j));
        for (var n = 0; n < 8; n++)
        {
            const float step = 0.08f;
            var here = t.LandDistanceAt(p.X, p.Y);
            var slope = new Vector2(
                t.LandDistanceAt(p.X + step, p.Y) - t.LandDistanceAt(p.X - step, p.Y),
                t.LandDistanceAt(p.X, p.Y + step) - t.LandDistanceAt(p.X, p.Y - step));
            if (slope.LengthSquared() < 1e-6f) break;
            var next = p + 0.07f * Vector2.Normalize(slope);
            if (t.LandDistanceAt(next.X, next.Y) <= here + 0.005f) break;
            p = next;
        }
        return p;
    }

    /// <summary>The neighbour of a cell in a direction, −1 where boats cannot go there.</summary>
    /// <param name="map">One of the two kinds of water.</param>
    /// <param name="high">Low bridges are closed.</param>
    public int Next(bool[] map, int k, int dx, int dz, bool high = false)
    {
        int i = k % Grid.N + dx, j = k / Grid.N + dz, to = i + Grid.N * j;
        if (!w.Inside(i, j) || !map[to] || high && Low[to]) return -1;
        var alongX = dx != 0;
        return bridged[k] && spansX[k] == alongX || bridged[to] && spansX[to] == alongX ? -1 : to;
    }

    /// <summary>The smooth way along a walk of cells, to the right of the middle where there is room.</summary>
    public Vector3[] Path(List<int> walk)
    {
        // Straight through under a bridge: the cells before and after it keep its line
        var points = new List<Vector2>(walk.Count);
        for (var n = 0; n < walk.Count; n++)
        {
            var p = Lane(walk[n]);
            for (var o = Math.Max(0, n - 1); !bridged[walk[n]] && o <= Math.Min(walk.Count - 1, n + 1); o++)
                if (bridged[walk[o]] && o != n)
                {
                    var gate = lane[walk[o]];
                    p = walk[n] % Grid.N == walk[o] % Grid.N ? p with { X = gate.X } : p with { Y = gate.Y };
                }
            points.Add(p);
        }

        // Corners are cut twice
        for (var pass = 0; pass < 2; pass++)
        {
            var smooth = new List<Vector2>(2 * points.Count) { points[0] };
            for (var n = 0; n + 1 < points.Count; n++)
            {
                smooth.Add(Vector2.Lerp(points[n], points[n + 1], 0.25f));
                smooth.Add(Vector2.Lerp(points[n], points[n + 1], 0.75f));
            }
            smooth.Add(points[^1]);
            points = smooth;
        }

        var path = new Vector3[points.Count];
        for (var n = 0; n < path.Length; n++)
        {
            var p = points[n];
            var ahead = Maths.Normalise(points[Math.Min(n + 1, path.Length - 1)] - points[Math.Max(n - 1, 0)]);
            var right = BridgeNear(p) ? 0 : Maths.Clamp(t.LandDistanceAt(p.X, p.Y) - 0.42f, 0, 0.14f);
            path[n] = new Vector3(p.X + right * ahead.Y, 0, p.Y - right * ahead.X);
        }
        return path;
    }

    /// <summary>Where boats pass a cell of water.</summary>
    public Vector2 Lane(int k) => lane[k] != default ? lane[k] : lane[k] = Middle(k % Grid.N, k / Grid.N);

    bool BridgeNear(Vector2 p)
    {
        int i = Grid.CellOnMap(p.X), j = Grid.CellOnMap(p.Y);
        if (bridged[i + Grid.N * j]) return true;
        foreach (var (dx, dz) in Embankment.Sides)
            if (w.Inside(i + dx, j + dz) && bridged[i + dx + Grid.N * (j + dz)]) return true;
        return false;
    }

    /// <summary>The water is wide enough for a large boat.</summary>
    public bool Wide(int k) => t.LandDistanceAt(Grid.CellX(k % Grid.N), Grid.CellZ(k / Grid.N)) >= 0.5f;

    /// <summary>Whether something stands in the way of a boat at a point.</summary>
    public bool Closed(Vector2 p)
    {
        int i = Grid.Cell(p.X), j = Grid.Cell(p.Y);
        if (!w.Inside(i, j) || w.G(i, j) != Ground.Water || closed[i + Grid.N * j]) return true;
        foreach (var deck in decks)
            if (deck.along != default && deck.Distance(p) < 0.15f) return true;
        return false;
    }

    /// <summary>Whether small boats have room at a point of a lake.</summary>
    public bool LakeRoom(float x, float z, float margin)
    {
        int i = Grid.Cell(x), j = Grid.Cell(z);
        if (!w.Editable(i, j) || w.G(i, j) != Ground.Water || w.F(i, j) != Feature.None || t.LandDistanceAt(x, z) < margin) return false;
        foreach (var deck in decks)
            if (Vector2.Distance(new Vector2(x, z), new Vector2(deck.at.X, deck.at.Z)) < 0.5f * deck.radius + margin) return false;
        return true;
    }
}
