namespace Reedhaven;

/// <summary>
/// Plans what grows on one stretch of ground: flower beds where paths, walls and houses close grass in, and loose planting
/// along the paths. It works on the squares of which paths are made. The same ground always gets the same garden.
/// </summary>
public sealed partial class GardenPlan
{
    /// <summary>Open ground around everything that is planned, in squares.</summary>
    public const int Margin = 11;

    const float Cell = PathGrid.Cell, SmallestBed = 0.2f, LargestBed = 8;
    const byte Open = 0, Paved = 1, Blocked = 2;

    /// <summary>What becomes of open squares that belong to no bed.</summary>
    const int Wild = -2;

    readonly GardenSite site;
    readonly int i0, j0, wide, deep;
    readonly byte[] block;

    /// <summary>The number of the bed to which a square belongs, from 1 on.</summary>
    readonly int[] bedAt;

    /// <summary>Distances in squares: to the nearest path, the nearest obstacle, and to the rim of the bed.</summary>
    readonly float[] toPath, toWall, inside;
    readonly List<List<int>> patches = [];
    readonly Footprints placed = new();

    /// <summary>All that grows here by its lasting key, born so many seconds after the plan; and the beds.</summary>
    public readonly Dictionary<long, LabGarden.Item> items = [];
    public readonly List<LabGarden.Bed> beds = [];

    public GardenPlan(GardenSite site, IntRect ground)
    {
        this.site = site;
        (i0, j0, wide, deep) = (ground.XMin, ground.YMin, ground.Width, ground.Height);
        block = new byte[wide * deep];
        bedAt = new int[wide * deep];
        toPath = new float[wide * deep];
        toWall = new float[wide * deep];
        inside = new float[wide * deep];
        foreach (var (at, radius) in site.painted) placed.Add(at, radius);

        MarkGround();
        MarkObstacles();
        for (var k = 0; k < block.Length; k++) (toPath[k], toWall[k]) = (block[k] == Paved ? 0 : Far, block[k] == Blocked ? 0 : Far);
        Spread(toPath);
        Spread(toWall);
        FindBeds();
        for (var k = 0; k < block.Length; k++) inside[k] = bedAt[k] < 1 ? 0 : Far;
        Spread(inside);
        for (var n = 0; n < patches.Count; n++) PlantBed(n + 1, patches[n]);
        for (var j = 0; j < deep; j++) PlantAlongPaths(j);
    }

    Vector2 Centre(int k) => PathGrid.Centre(k % wide + i0, k / wide + j0);

    bool Exists(int i, int j) => (uint)(i - i0) < (uint)wide && (uint)(j - j0) < (uint)deep;
    int At(int i, int j) => i - i0 + wide * (j - j0);

    /// <summary>The lasting name of what grows on a square; each kind of thing has a number of its own.</summary>
    static long Key(int i, int j, int slot) => unchecked(((long)i << 32 | (uint)j) * 31 + slot);

    void MarkGround()
    {
        for (var j = 0; j < deep; j++)
        {
            // What the world says of a point holds for its whole cell.
            int cell = int.MinValue;
            byte here = 0;
            for (var i = 0; i < wide; i++)
            {
                var p = PathGrid.Centre(i + i0, j + j0);
                if (Grid.Cell(p.X) != cell) (cell, here) = (Grid.Cell(p.X), (byte)site.classify(p));
                block[i + wide * j] = here;
            }
        }
        foreach (var (i, j) in site.path)
            if (Exists(i, j)) block[At(i, j)] = Paved;
    }

    void MarkObstacles()
    {
        foreach (var h in site.houses)
        {
            var reach = new Vector2(MathF.Sqrt(h.Lf * h.Lf + h.Wf * h.Wf) / 2 + 0.03f);
            foreach (var k in Between(h.c - reach, h.c + reach))
                if (h.Covers(Centre(k), 0.02f)) block[k] = Blocked;
        }
        foreach (var wall in site.walls)
            for (var n = 1; n < wall.Count; n++)
            {
                var (a, b) = (wall[n - 1], wall[n]);
                foreach (var k in Between(Vector2.Min(a, b) - new Vector2(0.08f), Vector2.Max(a, b) + new Vector2(0.08f)))
                    if (block[k] == Open && LabWallSpec.Distance(Centre(k), a, b) < 0.06f) block[k] = Blocked;
            }
    }

    /// <summary>The squares of a rectangle that are planned here.</summary>
    IEnumerable<int> Between(Vector2 low, Vector2 high)
    {
        for (var j = Math.Max(PathGrid.At(low.Y), j0); j <= Math.Min(PathGrid.At(high.Y), j0 + deep - 1); j++)
            for (var i = Math.Max(PathGrid.At(low.X), i0); i <= Math.Min(PathGrid.At(high.X), i0 + wide - 1); i++) yield return At(i, j);
    }

    const float Far = 1e6f;

    /// <summary>Fills in distances from the squares that are 0, there and back over the ground.</summary>
    void Spread(float[] d)
    {
        const float diagonal = 1.4142f;
        for (var y = 0; y < deep; y++)
            for (var x = 0; x < wide; x++)
            {
                var k = x + y * wide;
                var least = d[k];
                if (x > 0) least = MathF.Min(least, d[k - 1] + 1);
                if (y > 0)
                {
                    least = MathF.Min(least, d[k - wide] + 1);
                    if (x > 0) least = MathF.Min(least, d[k - wide - 1] + diagonal);
                    if (x < wide - 1) least = MathF.Min(least, d[k - wide + 1] + diagonal);
                }
                d[k] = least;
            }
        for (var y = deep - 1; y >= 0; y--)
            for (var x = wide - 1; x >= 0; x--)
            {
                var k = x + y * wide;
                var least = d[k];
                if (x < wide - 1) least = MathF.Min(least, d[k + 1] + 1);
                if (y < deep - 1)
                {
                    least = MathF.Min(least, d[k + wide] + 1);
                    if (x < wide - 1) least = MathF.Min(least, d[k + wide + 1] + diagonal);
                    if (x > 0) least = MathF.Min(least, d[k + wide - 1] + diagonal);
                }
                d[k] = least;
            }
    }

    /// <summary>Grass that is closed in all around is a bed, unless it is very small or very large.</summary>
    void FindBeds()
    {
        var patch = new List<int>();
        for (var first = 0; first < block.Length; first++)
        {
            if (block[first] != Open || bedAt[first] != 0) continue;
            patch.Clear();
            patch.Add(first);
            bedAt[first] = -1;
            var closed = true;
            for (var n = 0; n < patch.Count; n++)
            {
                var k = patch[n];
                var (x, y) = (k % wide, k / wide);
                if (x == 0 || y == 0 || x == wide - 1 || y == deep - 1)
                {
                    closed = false;
                    continue;
                }
                Visit(k - 1);
                Visit(k + 1);
                Visit(k - wide);
                Visit(k + wide);
            }
            var isBed = closed && Cell * Cell * patch.Count is > SmallestBed and < LargestBed;
            if (isBed) patches.Add([.. patch]);
            foreach (var k in patch) bedAt[k] = isBed ? patches.Count : Wild;
        }

        void Visit(int k)
        {
            if (block[k] != Open || bedAt[k] != 0) return;
            bedAt[k] = -1;
            patch.Add(k);
        }
    }

    /// <summary>Lets something grow where there is room for it.</summary>
    /// <param name="r">Radius of the room that it takes.</param>
    void Put(long key, LabGarden.Kind kind, Vector2 p, float size, float r, float yaw, float seed, float delay)
    {
        if (!placed.Room(p, r)) return;
        placed.Add(p, r);
        items[key] = new LabGarden.Item(kind, On(p), default, size, yaw, delay, seed, 0, default);
    }

    Vector3 On(Vector2 p) => new(p.X, site.ground(p), p.Y);

    /// <summary>Shrubs, stones and bamboo here and there beside the paths of one row of squares, most of them near doors and gates.</summary>
    void PlantAlongPaths(int row)
    {
        for (var x = 0; x < wide; x++)
        {
            var k = x + wide * row;
            var f = toPath[k] * Cell;
            if (block[k] != Open || bedAt[k] >= 1 || f is < 0.1f or > 0.55f || toWall[k] * Cell < 0.04f) continue;
            int i = x + i0, j = row + j0;
            var h = Noise.Hash(i, j, 403);
            if (h > 0.3f) continue;
            var c = Centre(k);
            var thick = Noise.Value2(c.X * 1.7f, c.Y * 1.7f, 977);
            if (thick < 0.4f) continue;
            var e = ToEntrance(c);
            if (e < 0.28f || e >= 1.3f && thick < 0.52f) continue;

            var g = new Noise.Rng(Noise.Hash(i, j, 404) + 0.0001f);
            var r2 = g.Next();
            var r3 = g.Next();
            var delay = 1.2f * h;
            if (f < 0.22f)
            {
                if (r2 < 0.75f)
                {
                    var z = g.Next() * 0.08f + 0.14f;
                    if (f > z * 0.4f + 0.02f) Shrub(z);
                }
                else Put(Key(i, j, 21), LabGarden.Kind.Flowers, c, g.Next() * 0.03f + 0.07f, 0.04f, 0, r3, delay);
            }
            else if (f < 0.4f)
            {
                if (r2 < 0.25f)
                {
                    var z = g.Next() * 0.08f + 0.08f;
                    Put(Key(i, j, 22), LabGarden.Kind.LowRock, c, z, z * 0.5f, g.Next() * 360, r3, delay);
                }
                else if (r2 < 0.8f) Shrub(g.Next() * 0.1f + 0.18f);
                else Bamboo(g.Next() * 0.12f + 0.28f, 0.12f);
            }
            else if (r2 < 0.35f) Bamboo(g.Next() * 0.12f + 0.3f, 0.14f);
            else
            {
                var size = g.Next();
                if (r2 < 0.55f)
                {
                    var z = size * 0.16f + 0.2f;
                    Put(Key(i, j, 24), LabGarden.Kind.TallRock, c, z, z * 0.35f, g.Next() * 360, r3, delay);
                }
                else Shrub(size * 0.1f + 0.2f);
            }

            void Shrub(float z) => Put(Key(i, j, 20), LabGarden.Kind.Shrub, c, z, z * 0.38f, 0, r3, delay);

            // So low, and so far from the edge, that it does not hide the path
            void Bamboo(float z, float r)
            {
                if (f > 0.3f) Put(Key(i, j, 23), LabGarden.Kind.Bamboo, c, 0.6f * z, r, 0, r3, delay);
            }
        }
    }

    float ToEntrance(Vector2 p)
    {
        var least = 81f;
        foreach (var h in site.houses)
            foreach (var door in h.doors) least = MathF.Min(least, Vector2.DistanceSquared(door, p));
        foreach (var gate in site.gates) least = MathF.Min(least, Vector2.DistanceSquared(gate, p));
        return MathF.Sqrt(least);
    }

    /// <summary>The room that is taken already.</summary>
    sealed class Footprints
    {
        /// <summary>Larger than any two neighbours can be apart.</summary>
        const float Side = 0.6f;

        readonly Dictionary<(int, int), List<(Vector2 At, float Radius)>> near = [];

        static (int I, int J) Square(Vector2 p) => (Maths.Floor(p.X / Side), Maths.Floor(p.Y / Side));

        public void Add(Vector2 p, float r)
        {
            if (!near.TryGetValue(Square(p), out var here)) near[Square(p)] = here = [];
            here.Add((p, r));
        }

        public bool Room(Vector2 p, float r)
        {
            var (i, j) = Square(p);
            for (var n = 0; n < 9; n++)
            {
                if (!near.TryGetValue((i + n % 3 - 1, j + n / 3 - 1), out var here)) continue;
                foreach (var (at, other) in here)
                    if (Vector2.DistanceSquared(at, p) < (other + r) * (other + r) * 0.72f) return false;
            }
            return true;
        }
    }
}
