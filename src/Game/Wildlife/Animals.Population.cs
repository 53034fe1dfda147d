/*
 * Keeps the animals in step with the town. OnFrame calls Populate once the structure version has
 * changed: Leave drops animals whose place or round no longer holds, FindCells sorts the land
 * cells anew, and the Settle methods add newcomers up to a number that grows with the cells. Each
 * Settle method refills the shared pool before drawing from it. All of them add to taken, which
 * starts with those that stayed, so newcomers keep their distance across kinds. The order of calls
 * matters, as places and rounds come from one random stream.
 */
namespace Reedhaven;

// Where animals stand, and how many
public sealed partial class Animals
{
    // The centres of land cells by what is around them
    readonly List<Vector2> yards = [], houseSides = [], lanes = [], fields = [], watersides = [], pool = [], taken = [];

    /// <summary>Takes out those whose ground or way was painted over, and fills up to as many as the town has room for.</summary>
    void Populate(World w)
    {
        // Leaving comes first, so that the places of those gone are free again and their number is
        // made up below.
        Leave(w);
        FindCells(w);
        taken.Clear();
        foreach (var h in hens) taken.Add(h.pos);
        foreach (var c in cats) taken.Add(c.pos);
        foreach (var d in dogs) taken.Add(d.pos);
        foreach (var e in extras) taken.Add(e.pos);

        SettleHens(w);
        SettleWanderers(w);
        SettleCats(w);
        SettleDogs(w);
    }

    void Leave(World w)
    {
        hens.RemoveAll(h => Gone(h.tr, Walkable(w, h.pos) && Open(w, h.route)));
        cats.RemoveAll(c => Gone(c.tr, Walkable(w, c.pos) && Open(w, c.route)));
        dogs.RemoveAll(d => Gone(d.tr, Walkable(w, d.pos) && Open(w, d.route)));
        // These have no round, so only the ground under them counts.
        extras.RemoveAll(e => Gone(e.tr, Roamable(w, e.pos, e.buffalo)));

        // Destroys the scene object within the test itself, so that an animal leaves its list and
        // the scene together.
        static bool Gone(SceneObject tr, bool stays)
        {
            if (!stays) tr.Destroy();
            return !stays;
        }
    }

    /// <summary>
    /// A route is a closed round, so the last place is also checked against the first.
    /// </summary>
    static bool Open(World w, List<Vector2> route)
    {
        for (var i = 0; i < route.Count; i++)
            if (!Walkable(w, route[i]) || !Clear(w, route[i], route[(i + 1) % route.Count])) return false;
        return true;
    }

    void FindCells(World w)
    {
        yards.Clear();
        houseSides.Clear();
        lanes.Clear();
        fields.Clear();
        watersides.Clear();
        var a = w.area;
        for (var j = a.YMin; j < a.YMax; j++)
            for (var i = a.XMin; i < a.XMax; i++)
            {
                if (w.G(i, j) != Ground.Land) continue;
                var at = new Vector2(Grid.CellX(i), Grid.CellZ(j));
                var feature = w.F(i, j);
                bool nearHouse = false, nearWater = false;
                foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(i + 1, j), (i - 1, j), (i, j + 1), (i, j - 1)])
                {
                    nearHouse |= w.F(x, z) == Feature.House;
                    nearWater |= w.Inside(x, z) && w.G(x, z) == Ground.Water;
                }
                if (feature == Feature.Field) fields.Add(at);
                else if (feature == Feature.None && nearWater) watersides.Add(at);
                // A cell can be in several lists: bare ground in a yard by the water is in
                // watersides and yards, a path in a yard beside a house in yards and lanes.
                if (w.Yard(i, j) != 0) yards.Add(at);
                else if (feature == Feature.None && nearHouse) houseSides.Add(at);
                if (feature == Feature.Path && nearHouse) lanes.Add(at);
            }
    }

    /// <summary>
    /// A cell that is in two of the lists comes in twice, so it counts twice and is drawn twice as
    /// often.
    /// </summary>
    void Pool(params ReadOnlySpan<List<Vector2>> kinds)
    {
        pool.Clear();
        foreach (var kind in kinds) pool.AddRange(kind);
    }

    /// <summary>As many as there are of so many cells each, between two bounds; the lower one also where there are few cells.</summary>
    static int Count(int cells, int each, int least, int most) => cells == 0 ? 0 : cells < each * least ? least : Math.Min(cells / each, most);

    void SettleHens(World w)
    {
        Pool(yards, houseSides, lanes);
        // 10 cells give 8 hens, 60 give 20, and 96 or more give 32. No cells give 0, which keeps
        // Somewhere from drawing from an empty pool.
        var count = Art.Hens.Length == 0 ? 0 : Count(pool.Count, 3, 8, 32);
        // Counts on from those that stayed. A failed search uses up its turn, so there can be
        // fewer than count; a surplus is left alone.
        for (var k = hens.Count; k < count; k++)
        {
            if (!Scatter(w, pool, taken, out var at)) continue;
            var h = AddHen(at);
            Route(w, h.route, at, pool, 1.6f, 3 + rng.Next(3));
            if (h.route.Count <= 1) Route(w, h.route, at, pool, 3, 3);
            h.stay = R() * 6;
        }
    }

    void SettleWanderers(World w)
    {
        Pool(fields.Count > 0 ? fields : watersides);
        var count = Count(pool.Count, 14, 1, 3);
        // Buffalo and geese share one list, so each kind is counted by the flag.
        for (var k = extras.Count(static e => e.buffalo); k < count; k++)
            if (Scatter(w, pool, taken, out var at, buffalo: true)) AddBuffalo(at);

        Pool(watersides.Count > 0 ? watersides : houseSides);
        count = Count(pool.Count, 8, 2, 6);
        for (var k = extras.Count(static e => !e.buffalo); k < count; k++)
            if (Scatter(w, pool, taken, out var at, buffalo: false)) AddGoose(at);
    }

    void SettleCats(World w)
    {
        Pool(lanes, yards);
        var count = Art.Cats.Length == 0 ? 0 : Count(pool.Count, 9, 3, 10);
        for (var k = cats.Count; k < count; k++)
        {
            if (!Scatter(w, pool, taken, out var at)) continue;
            var c = AddCat(at);
            Route(w, c.route, at, pool, 3, 2 + rng.Next(3));
        }
    }

    void SettleDogs(World w)
    {
        Pool(lanes);
        // The added house sides can also raise the number: 8 lanes alone give 2 dogs, with 32
        // house sides they give 4.
        if (pool.Count <= 11) pool.AddRange(houseSides);
        var count = Art.Dogs.Length == 0 ? 0 : Count(pool.Count, 10, 2, 4);
        for (var k = dogs.Count; k < count; k++)
        {
            if (!Scatter(w, pool, taken, out var at)) continue;
            var d = AddDog(at);
            Route(w, d.route, at, pool, 3.5f, 3 + rng.Next(3));
        }
    }

    /// <summary>
    /// A yard cell is walkable whatever its feature, a field outside a yard only where the caller
    /// allows it. The Y of the point is Z in the world.
    /// </summary>
    static bool Walkable(World w, Vector2 at, bool fields = false)
    {
        int i = Grid.Cell(at.X), j = Grid.Cell(at.Y);
        if (!w.Inside(i, j) || w.G(i, j) != Ground.Land) return false;
        return w.F(i, j) is Feature.None or Feature.Tree or Feature.Path || w.Yard(i, j) != 0 || fields && w.F(i, j) == Feature.Field;
    }

    /// <summary>Whether one can walk straight from a place to another.</summary>
    static bool Clear(World w, Vector2 a, Vector2 b)
    {
        // Tests a place at least every 0.08, so a way of length 1 has 13 tests. The start is left
        // out, and a way of no length passes untested.
        var n = Maths.Ceil((b - a).Length() / 0.08f);
        for (var k = 1; k <= n; k++)
            if (!Walkable(w, a + (b - a) * (k / (float)n))) return false;
        return true;
    }

    Vector2 Somewhere(List<Vector2> pool)
    {
        var at = pool[rng.Next(pool.Count)];
        at.X += (R() - 0.5f) * 0.7f;
        at.Y += (R() - 0.5f) * 0.7f;
        return at;
    }

    /// <summary>Where a buffalo or a goose can be: not where the bank has already sunk into the water. Buffalo also work the fields.</summary>
    bool Roamable(World w, Vector2 at, bool buffalo) => Walkable(w, at, buffalo) && GroundAt(at) > 0;

    /// <summary>Finds a place with room around it.</summary>
    bool Scatter(World w, List<Vector2> pool, List<Vector2> taken, out Vector2 at, bool? buffalo = null)
    {
        for (var tries = 0; tries < 30; tries++)
        {
            at = Somewhere(pool);
            // With buffalo left null, walkable ground is enough; true or false also asks for
            // ground above 0.
            if (!(buffalo is { } b ? Roamable(w, at, b) : Walkable(w, at)) || Near(taken, at, 0.5f)) continue;
            taken.Add(at);
            return true;
        }
        at = default;
        return false;
    }

    static bool Near(List<Vector2> points, Vector2 at, float distance)
    {
        foreach (var p in points)
            if (Vector2.DistanceSquared(p, at) < distance * distance) return true;
        return false;
    }

    /// <summary>Finds a round of places in sight of each other. Where the last one does not see the first, it leads back the same way.</summary>
    void Route(World w, List<Vector2> route, Vector2 start, List<Vector2> pool, float reach, int length)
    {
        route.Clear();
        route.Add(start);
        // The tries are limited, so a cramped place can end with the start alone.
        for (var tries = 0; tries < 80 && route.Count < length; tries++)
        {
            var at = Somewhere(pool);
            var d = (at - route[^1]).Length();
            if (d >= 0.5f && d <= reach && Walkable(w, at) && Clear(w, route[^1], at) && !Near(route, at, 0.4f)) route.Add(at);
        }
        // Whoever walks the list goes from its end to its start. If C does not see A, the round A,
        // B, C becomes A, B, C, B, and the step from B to A is known to be clear.
        if (route.Count >= 3 && !Clear(w, route[^1], start))
            for (var i = route.Count - 2; i > 0; i--) route.Add(route[i]);
    }
}
