namespace Reedhaven;

/// <summary>Which water belongs to the plants and which to the boats.</summary>
public static class Ponds
{
    /// <summary>Closed water of fewer cells is a pond; boats stay away, and its plants may grow in the middle.</summary>
    const int Largest = 60;

    /// <summary>On all other water plants stay this close to the bank.</summary>
    public const float BankOnly = 0.6f;

    static readonly Reading<bool[]> ponds = new(Find);

    public static bool IsPond(World w, int cell) => ponds.Of(w)[cell];

    static bool[] Find(World w)
    {
        var pond = new bool[World.Cells];
        var seen = new bool[World.Cells];
        var body = new List<int>();
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
            {
                if (seen[i + Grid.N * j] || w.G(i, j) != Ground.Water) continue;
                var closed = Follow(w, i, j, seen, body);
                if (!closed || body.Count >= Largest) continue;
                foreach (var k in body) pond[k] = true;
            }
        return pond;
    }

    /// <summary>Gathers all water that hangs together; false when it goes on past the edge of the map.</summary>
    static bool Follow(World w, int i, int j, bool[] seen, List<int> body)
    {
        body.Clear();
        var closed = true;
        Take(i, j);
        for (var n = 0; n < body.Count; n++)
        {
            var (x, z) = (body[n] % Grid.N, body[n] / Grid.N);
            Take(x + 1, z);
            Take(x - 1, z);
            Take(x, z + 1);
            Take(x, z - 1);
        }
        return closed;

        void Take(int x, int z)
        {
            if (!w.Inside(x, z))
            {
                closed = false;
                return;
            }
            var k = x + Grid.N * z;
            if (seen[k] || w.G(x, z) != Ground.Water) return;
            seen[k] = true;
            body.Add(k);
        }
    }
}
