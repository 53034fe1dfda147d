namespace Reedhaven;

/// <summary>Where in the ruined town there is room for a car. Plots, water, cliffs and the map's edge are walls, and so is what stands taller than a car.</summary>
public sealed class CarRoom
{
    /// <summary>A box that is larger by Round on all sides, with round corners.</summary>
    /// <param name="Holds">It does not give way to a car that is wedged in.</param>
    readonly record struct Wall(Vector2 At, Vector2 Along, Vector2 Half, float Round = 0, bool Holds = false);

    /// <summary>The car as round spots along its middle: the ram ahead is wider than the body.</summary>
    static readonly (float Ahead, float Radius)[] body = [(0.2f, 0.26f), (-0.04f, 0.17f), (-0.28f, 0.17f)];

    /// <summary>What a car climbs within a cell.</summary>
    const float Steepest = 0.85f;

    /// <summary>Lower things give way.</summary>
    const float Tall = 0.3f;

    /// <summary>What may overlap before it counts, and what a car that is wedged in may overlap to come free.</summary>
    const float Slack = 0.012f, MostSlack = 0.07f;

    /// <summary>Nothing that the player has placed gives way, however small, and no gate is driven through.</summary>
    public bool Careful { get; init; }

    float slack = Slack;

    /// <summary>How far wrecks, lamps and scrub give way to a car that does not come free even so.</summary>
    float give;

    readonly bool[] closed = new bool[Grid.N * Grid.N];
    readonly List<Wall>?[] walls = new List<Wall>?[Grid.N * Grid.N];
    (World? World, int Version, int Built, int Revision, int Walls) seen;
    World? world;

    /// <summary>Looks at the town again when it has changed.</summary>
    public void Survey(Island island)
    {
        var w = island.World;
        // What the player builds counts too, and what the lost have battered down.
        var now = (w, w.Version, w.CustomVersion, island.PlacedRevision, WastelandLife.HandCounts().Walls);
        if (seen == now) return;
        (seen, world) = (now, w);
        for (var k = 0; k < closed.Length; k++)
        {
            closed[k] = !w.Inside(k % Grid.N, k / Grid.N) || w.G(k % Grid.N, k / Grid.N) != Ground.Land || Climb(island.Terrain, k) > Steepest;
            walls[k]?.Clear();
        }
        foreach (var lot in WastelandTown.Lots) Close(lot.cells);
        foreach (var (id, at, yaw, height, length, _) in WastelandTown.Things)
        {
            if (WastelandTown.IsVehicle(id))
            {
                // A lorry is longer than a car, but hardly wider. Round ends let the car glide past.
                var width = 0.14f + 0.05f * length;
                Add(new(new(at.X, at.Z), WastelandAction.Way(yaw * Maths.Radians), new Vector2(0, 0.48f * length - width), width));
            }
            else if (at.Y < WastelandDressing.GroundY(island.Terrain, at.X, at.Z) + Tall && WastelandTown.PieceOf(id) is { } e) AddStanding(at, yaw, e.size * (height / e.size.Y));
        }
        foreach (var cell in WastelandScatter.Cells.Values)
            foreach (var plant in cell.Joined) AddStanding(plant.at, 0, plant.e.size * plant.s);
        if (island.Object.Get<BuildLab>() is not { } lab) return;
        lab.CollectWalkWalls((frame, size) =>
        {
            var (at, along) = (frame.Point(default), frame.Vector(Vector3.UnitZ));
            Add(new(new(at.X, at.Z), Vector2.Normalize(new(along.X, along.Z)), new Vector2(size.X, size.Z) / 2));
        });
        foreach (var (id, c, go, cells, _, _, _) in lab.HandProps())
        {
            // The lost have battered it down.
            if (!go.Active) continue;
            if ((Careful || WastelandLife.IsWall(id)) && lab.catalog?.Find(id) is { } e)
            {
                var (at, along, half) = Footing.Of(go, c, e.size * e.scale);
                Add(new(at, along, new(half.Y, half.X), Holds: true));
            }
            // Small things give way.
            else if (cells.Count > 2) Close(cells);
        }
    }

    void AddStanding(Vector3 at, float yaw, Vector3 size)
    {
        if (size.Y < Tall) return;
        // Lamps and trees are wider above than where a car can touch them.
        if (size.Y > 2 * MathF.Max(size.X, size.Z)) Add(new(new(at.X, at.Z), Vector2.UnitY, default, MathF.Min(0.05f, MathF.Min(size.X, size.Z) / 2)));
        else Add(new(new(at.X, at.Z), WastelandAction.Way(yaw * Maths.Radians), new Vector2(size.X, size.Z) / 2));
    }

    /// <summary>How much higher one corner of a cell lies than another.</summary>
    static float Climb(IslandTerrain terrain, int k)
    {
        float x = Grid.CellX(k % Grid.N), z = Grid.CellZ(k / Grid.N), low = float.MaxValue, high = float.MinValue;
        for (var corner = 0; corner < 4; corner++)
        {
            var y = terrain.HeightAt(x + corner % 2 - 0.5f, z + corner / 2 - 0.5f);
            (low, high) = (MathF.Min(low, y), MathF.Max(high, y));
        }
        return high - low;
    }

    void Close(List<int> cells)
    {
        foreach (var k in cells)
            if ((uint)k < closed.Length) closed[k] = true;
    }

    void Add(Wall wall)
    {
        var reach = wall.Half.Length() + wall.Round + body[0].Radius;
        for (var j = Grid.CellOnMap(wall.At.Y - reach); j <= Grid.CellOnMap(wall.At.Y + reach); j++)
            for (var i = Grid.CellOnMap(wall.At.X - reach); i <= Grid.CellOnMap(wall.At.X + reach); i++)
                (walls[i + Grid.N * j] ??= []).Add(wall);
    }

    bool Closed(int i, int j) => (uint)i >= Grid.N || (uint)j >= Grid.N || closed[i + Grid.N * j];

    /// <summary>Whether a building stands on the cell of a point.</summary>
    public bool IsBuilt(Vector2 p) => Closed(Grid.Cell(p.X), Grid.Cell(p.Y)) && world!.G(Grid.CellOnMap(p.X), Grid.CellOnMap(p.Y)) == Ground.Land;

    public bool Fits(Vector2 p, float heading) => Deepest(p, heading) == default;

    /// <summary>Gives a car that cannot move a little more room, and takes it back when the car is out.</summary>
    public void Loosen(bool wedged, Vector2 p, float heading, float dt)
    {
        if (wedged)
        {
            if (slack == MostSlack) give = Maths.MoveTowards(give, 0.5f, 0.3f * dt);
            slack = Maths.MoveTowards(slack, MostSlack, 0.1f * dt);
            return;
        }
        var before = (slack, give);
        (slack, give) = (Maths.MoveTowards(slack, Slack, 0.1f * dt), Maths.MoveTowards(give, 0, 0.3f * dt));
        if ((slack, give) != before && !Fits(p, heading)) (slack, give) = before;
    }

    /// <summary>Moves a car off what it has come too near to; false when there is no room for it.</summary>
    public bool Settle(ref Vector2 p, float heading)
    {
        var at = p;
        for (var n = 0; n < 8; n++)
        {
            if (Deepest(at, heading) is var push && push == default)
            {
                p = at;
                return true;
            }
            at += push;
        }
        return false;
    }

    /// <summary>The free place nearest to a point, on which a car can stand and look ahead.</summary>
    public Vector2? Nearest(Vector2 wanted, float heading)
    {
        if (Fits(wanted, heading)) return wanted;
        (Vector2? best, var nearest) = (null, float.MaxValue);
        for (var k = 0; k < closed.Length; k++)
        {
            if (closed[k]) continue;
            var p = new Vector2(Grid.CellX(k % Grid.N), Grid.CellZ(k / Grid.N));
            var d = Vector2.DistanceSquared(p, wanted);
            if (d < nearest && Fits(p, heading)) (best, nearest) = (p, d);
        }
        return best;
    }

    /// <summary>The way out of the wall into which the car reaches farthest, or none.</summary>
    Vector2 Deepest(Vector2 p, float heading)
    {
        var (sin, cos) = MathF.SinCos(heading);
        var (push, depth) = (Vector2.Zero, slack);
        foreach (var (ahead, radius) in body)
        {
            var c = p + ahead * new Vector2(sin, cos);
            for (var j = Grid.Cell(c.Y - radius); j <= Grid.Cell(c.Y + radius); j++)
                for (var i = Grid.Cell(c.X - radius); i <= Grid.Cell(c.X + radius); i++)
                    if (Closed(i, j)) Meet(new(new(i - 47.5f, j - 47.5f), Vector2.UnitY, new(0.5f)), c, radius);
            if (walls[Grid.CellOnMap(c.X) + Grid.N * Grid.CellOnMap(c.Y)] is { } near)
                foreach (var wall in near) Meet(wall, c, radius + wall.Round - (wall.Holds ? 0 : give));
        }
        return push;

        void Meet(in Wall wall, Vector2 c, float radius)
        {
            var across = new Vector2(wall.Along.Y, -wall.Along.X);
            var off = c - wall.At;
            var local = new Vector2(Vector2.Dot(off, across), Vector2.Dot(off, wall.Along));
            var way = local - Vector2.Clamp(local, -wall.Half, wall.Half);
            var d = way.Length();
            if (d >= radius - depth) return;
            if (d > 0.0001f) (way, depth) = (way * ((radius - d) / d), radius - d);
            else
            {
                // Its middle is inside: out by the nearer side
                var left = wall.Half - Vector2.Abs(local);
                way = left.X < left.Y ? new(MathF.CopySign(left.X + radius, local.X), 0) : new(0, MathF.CopySign(left.Y + radius, local.Y));
                depth = way.Length();
            }
            push = across * way.X + wall.Along * way.Y;
        }
    }
}
