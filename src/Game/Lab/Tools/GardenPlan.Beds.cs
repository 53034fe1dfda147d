namespace Reedhaven;

// One flower bed: a tall stone in the middle, low ones beside it, bamboo, a planted rim, and a fence around all
public sealed partial class GardenPlan
{
    /// <summary>Fences stand so far within the rim, follow it so closely, and have no shorter pieces.</summary>
    const float Inset = 0.03f, Straight = 0.055f, Crumb = 0.15f;

    void PlantBed(int bed, List<int> patch)
    {
        var middle = patch[0];
        foreach (var k in patch)
            if (inside[k] > inside[middle]) middle = k;
        var R = inside[middle] * Cell;
        if (R < 0.08f) return;

        int ci = middle % wide + i0, cj = middle / wide + j0;
        var p = Centre(middle);
        var look = site.look(p);
        beds.Add(new LabGarden.Bed(p, R, look));
        var again = look.seed * 131;
        var r = new Noise.Rng(Noise.Hash(ci + again, cj, 401) + 0.0001f);
        var s = Maths.Clamp(R * 1.5f, 0.16f, 0.62f);

        // Stones
        var turn = r.Next();
        var form = r.Next();
        Put(Key(ci, cj, 1), LabGarden.Kind.TallRock, p, s, s * 0.35f, turn * 360, form, 0);
        for (var t = 0; t < 2; t++)
        {
            var (sin, cos) = MathF.SinCos(r.Next() * MathF.Tau);
            var beside = p + R * 0.55f * new Vector2(cos, sin);
            var size = s * (r.Next() * 0.15f + 0.38f);
            if (!Inside(bed, beside, size * 0.4f)) continue;
            turn = r.Next() * 360;
            form = r.Next();
            Put(Key(ci, cj, 2 + t), LabGarden.Kind.LowRock, beside, size, size * 0.45f, turn, form, 0.1f + 0.08f * t);
        }

        // Bamboo, before the nearest house
        if (R > 0.2f)
        {
            var x = MathF.Cos(r.Next() * 6.28f);
            var z = MathF.Sin(r.Next() * 6.28f);
            var way = new Vector2(x, z);
            var least = 2.5f;
            foreach (var h in site.houses)
                if (Vector2.Distance(h.c, p) is var far && far < least) (least, way) = (far, Maths.Normalise(h.c - p));
            var at = p + R * 0.6f * way;
            if (Inside(bed, at, 0.06f)) Put(Key(ci, cj, 4), LabGarden.Kind.Bamboo, at, Maths.Clamp(R * 1.1f, 0.25f, 0.45f), 0.1f, 0, r.Next(), 0.2f);
        }

        // Small stones and flowers along the rim, shrubs between
        foreach (var k in patch)
        {
            int i = k % wide + i0, j = k / wide + j0;
            var d = inside[k] * Cell;
            float h1 = Noise.Hash(i + again, j, 402), h2 = Noise.Hash(i + again, j, 405);
            if (d < 1.5f * Cell)
            {
                if (h1 < 0.4f) Put(Key(i, j, 5), LabGarden.Kind.Edge, Centre(k), h2 * 0.03f + 0.045f, 0.028f, h2 * 360, h2, h1 * 0.4f + 0.25f);
                else if (h1 > 0.86f) Put(Key(i, j, 6), LabGarden.Kind.Flowers, Centre(k), h2 * 0.03f + 0.06f, 0.035f, 0, h2, h1 * 0.3f + 0.35f);
            }
            else if (d < 0.9f * R && h1 < 0.35f)
            {
                var z = h2 * 0.12f + 0.14f;
                Put(Key(i, j, 7), LabGarden.Kind.Shrub, Centre(k), z, z * 0.5f, 0, h2, h1 + 0.3f);
            }
        }
        if (look.fence != LabGarden.Fence.None)
            foreach (var line in Rims(bed, patch)) FenceOff(line, look);
    }

    /// <summary>Whether a point lies in a bed, so far from its rim.</summary>
    bool Inside(int bed, Vector2 p, float margin)
    {
        var (i, j) = (PathGrid.At(p.X), PathGrid.At(p.Y));
        return In(bed, i, j) && inside[At(i, j)] * Cell >= margin;
    }

    bool In(int bed, int i, int j) => Exists(i, j) && bedAt[At(i, j)] == bed;

    /// <summary>The lines along which a bed meets paths, in corners of squares, with the bed to their left. Walls and houses need no fence.</summary>
    List<List<(int I, int J)>> Rims(int bed, List<int> patch)
    {
        // From each corner to the next
        var next = new Dictionary<(int, int), List<(int, int)>>();
        var starts = new List<(int, int)>();
        var reached = new HashSet<(int, int)>();
        foreach (var k in patch)
        {
            int i = k % wide + i0, j = k / wide + j0;
            Edge(i, j - 1, (i, j), (i + 1, j));
            Edge(i + 1, j, (i + 1, j), (i + 1, j + 1));
            Edge(i, j + 1, (i + 1, j + 1), (i, j + 1));
            Edge(i - 1, j, (i, j + 1), (i, j));
        }

        // Open lines from their ends, then rings
        var lines = new List<List<(int I, int J)>>();
        foreach (var from in starts)
            if (!reached.Contains(from)) Follow(from);
        foreach (var from in starts) Follow(from);
        return lines;

        void Edge(int i, int j, (int, int) from, (int, int) to)
        {
            if (In(bed, i, j) || !Exists(i, j) || block[At(i, j)] == Blocked) return;
            if (!next.TryGetValue(from, out var ways)) next[from] = ways = [];
            ways.Add(to);
            starts.Add(from);
            reached.Add(to);
        }

        void Follow((int, int) from)
        {
            var line = new List<(int I, int J)>();
            while (next.TryGetValue(from, out var ways) && ways.Count > 0)
            {
                line.Add(from);
                from = ways[^1];
                ways.RemoveAt(ways.Count - 1);
            }
            if (line.Count == 0) return;
            line.Add(from);
            lines.Add(line);
        }
    }

    /// <summary>Sets straight fences along a line of corners.</summary>
    void FenceOff(List<(int I, int J)> corners, in LabGarden.BedLook look)
    {
        var line = corners.ConvertAll(static c => new Vector2(c.I, c.J) * Cell);
        var ring = line[0] == line[^1];
        if (ring)
        {
            // It is cut open at a corner, which stays one.
            line.RemoveAt(line.Count - 1);
            var middle = line.Aggregate(Vector2.Zero, static (sum, p) => sum + p) / line.Count;
            var corner = 0;
            for (var n = 1; n < line.Count; n++)
                if (Vector2.DistanceSquared(line[n], middle) > Vector2.DistanceSquared(line[corner], middle)) corner = n;
            line = [.. line[corner..], .. line[..(corner + 1)]];
        }
        line = LabWalls.Simplify(line, Straight);
        for (var n = line.Count - 2; n > 0; n--)
            if (Vector2.Distance(line[n], line[n + 1]) < Crumb || Vector2.Distance(line[n], line[n - 1]) < Crumb) line.RemoveAt(n);

        // Moved into the bed, where each corner stays one
        var posts = new Vector2[line.Count];
        for (var n = 0; n < line.Count; n++)
        {
            var before = n > 0 ? line[n] - line[n - 1] : ring ? line[^1] - line[^2] : line[1] - line[0];
            var after = n < line.Count - 1 ? line[n + 1] - line[n] : ring ? line[1] - line[0] : before;
            Vector2 a = Left(before), b = Left(after);
            posts[n] = line[n] + Inset * (a + b) / MathF.Max(1 + Vector2.Dot(a, b), 0.5f);
        }
        for (var n = 1; n < posts.Length; n++)
            if (Vector2.Distance(line[n - 1], line[n]) >= Crumb) Rail(posts[n - 1], posts[n], look);

        static Vector2 Left(Vector2 way) => Maths.Normalise(new Vector2(-way.Y, way.X));
    }

    /// <summary>A fence that bends where the ground does.</summary>
    void Rail(Vector2 a, Vector2 b, in LabGarden.BedLook look)
    {
        var (from, to, middle) = (On(a), On(b), On((a + b) / 2));
        if (Vector2.Distance(a, b) > 2 * Crumb && MathF.Abs(middle.Y - (from.Y + to.Y) / 2) > 0.01f)
        {
            Rail(a, (a + b) / 2, look);
            Rail((a + b) / 2, b, look);
            return;
        }
        // Two rails may begin at one point, in different directions.
        int i = Maths.Round(a.X * 100), j = Maths.Round(a.Y * 100), way = b.X > a.X ? b.Y > a.Y ? 0 : 1 : b.Y > a.Y ? 2 : 3;
        items[RailKey(i, j, way)] = new LabGarden.Item(LabGarden.Kind.Rail, from, to, 0, 0, 0.3f, Noise.Hash(i, j, 406 + way), look.fence, look.colour);
    }

    /// <summary>Rails have names of their own, apart from those of plants.</summary>
    static long RailKey(int i, int j, int way) => 0x4000000000000000 + ((long)(i & 0xFFFFF) << 24 | (long)(j & 0xFFFFF) << 4 | (uint)way);
}
