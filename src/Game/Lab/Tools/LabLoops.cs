namespace Reedhaven;

/// <summary>
/// What a loop on the screen means for the things of the lab: those that it holds look different, and on open ground something
/// grows that fits into it. It only changes what stands; whoever shows the loop makes steps of the history out of that.
/// </summary>
public sealed class LabLoops(BuildLab lab) : LabTopic(lab)
{
    /// <summary>What can grow in a loop.</summary>
    public enum Growth { House, Wall, Plants }

    /// <summary>Parts of the screen's height between two points of a loop.</summary>
    const float Step = 0.004f;
    const int Fewest = 9;

    /// <summary>Ground below the first grows plants, above the second a wall.</summary>
    const float Small = 0.35f, Large = 9;

    /// <summary>The most plants that grow in one loop.</summary>
    const int MostPlants = 400;

    /// <summary>The loop that is being drawn, in pixels from the lower left.</summary>
    public readonly List<Vector2> Points = [];

    int sown;

    /// <summary>Things that a loop holds.</summary>
    public sealed record Held(List<BuildLab.LabHouse> Houses, List<BuildLab.LabWall> Walls, List<BuildLab.LabProp> Pieces, List<LabGarden.Plant> Plants)
    {
        public int Count => Houses.Count + Walls.Count + Pieces.Count + Plants.Count;
    }

    public override bool Press(in LabPointer at)
    {
        if (Lab.mode != BuildLab.Mode.Loop) return false;
        Points.Clear();
        Points.Add(at.Screen);
        return true;
    }

    public override void Hold(in LabPointer at)
    {
        if (Vector2.Distance(at.Screen, Points[^1]) > Step * App.ScreenHeight) Points.Add(at.Screen);
    }

    public override void Release()
    {
        List<Vector2> loop = [.. Points];
        Points.Clear();
        if (loop.Count >= Fewest) Lab.Brush?.Circle(loop);
    }

    // What a loop holds

    public Held Find(List<Vector2> loop, Camera camera)
    {
        var plants = Lab.garden.gardenOn ? Lab.garden.Painted.FindAll(p => Holds(p.at, 0.05f)) : [];
        return new(
            [.. Lab.houses.Standing.Where(h => Covered(h, loop, camera) >= 0.6f)],
            [.. Lab.walls.Standing.Where(w => w.spec.pts.Count > 1 && w.spec.pts.Count(p => Holds(p, 0.1f)) >= 0.8f * w.spec.pts.Count)],
            [.. Lab.pieces.Standing.Where(p => Holds(p.c, 0.1f))],
            plants.Count > 2 ? plants : []);

        bool Holds(Vector2 p, float up)
        {
            var at = camera.ToScreen(new Vector3(p.X, Lab.GroundAt(p) + up, p.Y));
            return at.Z > 0 && Loops.InLoop(new Vector2(at.X, at.Y), loop);
        }
    }

    /// <summary>How much of a house lies in a loop.</summary>
    float Covered(BuildLab.LabHouse h, List<Vector2> loop, Camera camera)
    {
        var (s, frame, inside) = (h.spec, Lab.houses.Frame(h), 0);
        for (var n = 0; n < 12; n++)
        {
            var high = n / 4 == 0 ? 0 : n / 4 == 1 || !s.roof ? s.H : s.H + s.rise;
            var at = camera.ToScreen(frame.Point(new Vector3((n % 2 - 0.5f) * s.Lf, high, (n / 2 % 2 - 0.5f) * (s.Polygon ? s.Lf : s.Wf))));
            if (at.Z > 0 && Loops.InLoop(new Vector2(at.X, at.Y), loop)) inside++;
        }
        return inside / 12f;
    }

    /// <summary>Whether any of it can look another way.</summary>
    public bool Varies(Held held) => held.Houses.Count + held.Walls.Count + held.Plants.Count > 0 || held.Pieces.Exists(Lab.pieces.Varies);

    /// <summary>Gives everything another look.</summary>
    public void DrawAgain(Held held)
    {
        foreach (var h in held.Houses) DrawAgain(h);
        foreach (var w in held.Walls) w.spec.seed = Lab.history.NextSeed(6151);
        foreach (var p in held.Pieces) Lab.pieces.Repaint(p);
        for (var n = 0; n < held.Plants.Count; n++) held.Plants[n] = Lab.garden.Replant(held.Plants[n]);
        Lab.history.Changed();
    }

    void DrawAgain(BuildLab.LabHouse h)
    {
        var s = h.spec;
        s.seed = Lab.history.NextSeed(7919);
        (s.ends, s.tiles, s.walls) = ((s.ends + 1) % 3, (s.tiles + 1) % 3, (s.walls + 1) % 3);
    }

    public void Erase(Held held)
    {
        foreach (var h in held.Houses) Lab.houses.Demolish(h);
        foreach (var w in held.Walls) Lab.walls.Demolish(w);
        foreach (var p in held.Pieces) Lab.pieces.Demolish(p);
        Lab.garden.PullOut(held.Plants);
    }

    /// <summary>Nearly all of a loop lies on one house: what that changes about it, and what the part is called.</summary>
    public (Action Change, string Part)? OnHouse(List<Vector2> loop, Vector2 mid, Camera camera)
    {
        if (Lab.houses.At(camera.RayThrough(mid)) is not { } h || Loops.ShareOn(loop, p => Lab.houses.At(camera.RayThrough(p)) == h) < 0.7f) return null;
        if (Lab.houses.PickWall(camera.RayThrough(mid)) is var (house, side, t, floor) && house == h)
            return (() =>
            {
                h.spec.ToggleWindow(side, floor, t);
                BuildSfx.Play("shutter", 1, 1, 0.06f);
                Lab.history.Changed();
            }, "窗");
        return (() => ChangeRoof(h), "屋顶");
    }

    void ChangeRoof(BuildLab.LabHouse h)
    {
        var s = h.spec;
        if (!s.roof)
        {
            Lab.houses.SetRoof(h, true);
            return;
        }
        (s.tiles, s.ridgeStyle, s.sweep) = ((s.tiles + 1) % 3, (Math.Max(s.ridgeStyle, 0) + 1) % 4, (s.Sweep + 1) % 3);
        Lab.history.Changed();
    }

    // What grows in one

    /// <summary>A loop on the ground; none where too little of it is land.</summary>
    public List<Vector2>? OnGround(List<Vector2> loop, out bool wet)
    {
        wet = false;
        var ground = new List<Vector2>();
        var step = Math.Max(1, loop.Count / 48);
        for (var n = 0; n < loop.Count; n += step)
        {
            if (Scene.MainCamera is { } camera && Lab.Pick(camera, loop[n]) is { } q && (!Lab.Main || !IsOffLand(q))) ground.Add(q);
            else wet = true;
        }
        return ground.Count > 3 && Area(ground) > 0.02f ? ground : null;
    }

    bool IsOffLand(Vector2 p) => Lab.island.World is var w && (!w.Inside(Grid.Cell(p.X), Grid.Cell(p.Y)) || w.G(Grid.Cell(p.X), Grid.Cell(p.Y)) == Ground.Water);

    static float Area(List<Vector2> ring) => MathF.Abs(LabWalls.Area(ring));

    /// <summary>The kinds in the order in which they suit a loop.</summary>
    public static Growth[] Wanted(List<Vector2> ground) =>
        Area(ground) switch { < Small => [Growth.Plants, Growth.House], > Large => [Growth.Wall, Growth.House, Growth.Plants], _ => [Growth.House, Growth.Plants] };

    /// <summary>Lets something grow that fits into a loop; false where there is no room for it.</summary>
    public bool Grow(Growth kind, List<Vector2> ground, bool wet, Vector3 eye) => kind switch
    {
        Growth.House => GrowHouse(ground, eye),
        Growth.Wall => !wet && GrowWall(ground),
        _ => GrowPlants(ground),
    };

    /// <summary>The house or wall that has grown last.</summary>
    public Held? Newest(Growth kind) => kind switch
    {
        Growth.House when Lab.houses.Standing.LastOrDefault() is { } h => new([h], [], [], []),
        Growth.Wall when Lab.walls.Standing.LastOrDefault() is { } w => new([], [w], [], []),
        _ => null,
    };

    /// <summary>A house that looks at the eye, with its length along that of the loop, as large as fits.</summary>
    bool GrowHouse(List<Vector2> ground, Vector3 eye)
    {
        var c = Vector2.Zero;
        foreach (var p in ground) c += p / ground.Count;
        var yaw = LabHouses.QuarterTurn(eye.X - c.X, eye.Z - c.Y);
        var (low, high) = Extent(yaw);
        if (high.Y - low.Y > 1.15f * (high.X - low.X))
        {
            yaw += 90;
            (low, high) = Extent(yaw);
        }
        var middle = c + LabHouses.Turned((low + high) / 2, yaw);
        foreach (var part in (ReadOnlySpan<float>)[0.85f, 0.7f, 0.55f, 0.4f])
        {
            var size = Vector2.Clamp(part * (high - low), new Vector2(0.7f, 0.55f), new Vector2(4, 2.5f));
            if (!SidesInLoop(middle, yaw, size, ground) || !HasRoom(middle, yaw, size)) continue;
            var h = Lab.houses.AddHouse(middle, yaw);
            (h.spec.Lf, h.spec.Wf, h.spec.roof, h.roofBorn) = (size.X, size.Y, true, (float)Clock.SceneTime);
            h.spec.rise = MathF.Min(h.spec.rise, size.Y * 0.85f);
            h.spec.DefaultWindows();
            Lab.houses.Settle(h, isNew: true);
            Lab.garden.PullOut(Lab.garden.Painted.FindAll(p => Lab.houses.Cover(p.at)));
            return true;
        }
        return false;

        (Vector2, Vector2) Extent(float yaw) => Loops.Box(ground.ConvertAll(p => LabHouses.Turned(p - c, -yaw)));
    }

    static bool SidesInLoop(Vector2 c, float yaw, Vector2 size, List<Vector2> ground)
    {
        foreach (var side in (ReadOnlySpan<Vector2>)[new(size.X / 2, 0), new(-size.X / 2, 0), new(0, size.Y / 2), new(0, -size.Y / 2)])
            if (!Loops.InLoop(c + LabHouses.Turned(side, yaw), ground)) return false;
        return true;
    }

    /// <summary>Whether a house can stand there, with a quarter of a cell between it and others.</summary>
    bool HasRoom(Vector2 c, float yaw, Vector2 size)
    {
        if (!Lab.Main) return true;
        var w = Lab.island.World;
        return LabHouses.CanStand(w, new BuildLab.LabHouse(), LabHouses.Footprint(w, c, yaw, size.X, size.Y)) &&
            LabHouses.Footprint(w, c, yaw, size.X + 0.5f, size.Y + 0.5f).TrueForAll(k => k < 0 || (Feature)w.feature[k] is not (Feature.House or Feature.Pavilion or Feature.Custom));
    }

    /// <summary>A wall along the whole loop.</summary>
    bool GrowWall(List<Vector2> ground)
    {
        if (ground.Exists(p => Lab.Classify(p) != 0)) return false;
        var w = Lab.walls.AddWall();
        w.spec.pts = LabWalls.Simplify(ground, 0.05f);
        w.spec.pts.Add(w.spec.pts[0]);
        Lab.history.Changed();
        return true;
    }

    bool GrowPlants(List<Vector2> ground)
    {
        var (low, high) = Loops.Box(ground);
        var step = MathF.Max(0.18f, MathF.Sqrt((high.X - low.X) * (high.Y - low.Y) / MostPlants));
        // Other plants each time, also after the last ones were taken back
        var r = new Noise.Rng(Noise.Hash(++sown, 3, 408) + 0.0001f);
        var plants = new List<LabGarden.Plant>();
        for (var z = low.Y + step / 2; z < high.Y; z += step)
            for (var x = low.X + step / 2; x < high.X; x += step)
            {
                var dx = r.Next();
                var dz = r.Next();
                var kind = r.Next();
                var seed = r.Next();
                var p = new Vector2(x + (dx - 0.5f) * step, z + (dz - 0.5f) * step);
                if (!Loops.InLoop(p, ground) || Lab.Classify(p) != 0 || Lab.paths.Paved(p) || Lab.houses.Cover(p)) continue;
                plants.Add(new(p, kind < 0.72f ? 0 : kind < 0.96f ? 1 : 2, seed));
            }
        return Lab.garden.Plants(plants);
    }
}
