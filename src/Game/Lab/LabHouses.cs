namespace Reedhaven;

/// <summary>The houses that were drawn by hand.</summary>
public sealed partial class LabHouses(BuildLab lab) : LabThings<BuildLab.LabHouse>(lab)
{
    /// <summary>More than fits on the walls of one house.</summary>
    const int MostOnWalls = 200;

    public BuildLab.LabHouse AddHouse(Vector2 c, float yaw)
    {
        var h = new BuildLab.LabHouse { c = c, yaw = yaw, born = (float)Clock.SceneTime };
        h.spec.seed = Lab.history.NextSeed(7919);
        built.Add(h);
        return h;
    }

    /// <summary>The cells whose middle lies under a rectangle, or else the one under its centre. −1 stands for each that cannot be built on.</summary>
    public static List<int> Footprint(World w, Vector2 c, float yaw, float Lf, float Wf)
    {
        var cells = new List<int>();
        var reach = MathF.Sqrt(Lf * Lf + Wf * Wf) / 2 + 1;
        var (sin, cos) = MathF.SinCos(yaw * Maths.Radians);
        for (var j = Grid.Cell(c.Y - reach); j <= Grid.Cell(c.Y + reach); j++)
            for (var i = Grid.Cell(c.X - reach); i <= Grid.Cell(c.X + reach); i++)
            {
                float x = Grid.CellX(i) - c.X, z = Grid.CellZ(j) - c.Y;
                if (MathF.Abs(x * cos - z * sin) <= Lf / 2 + 0.02f && MathF.Abs(x * sin + z * cos) <= Wf / 2 + 0.02f) cells.Add(Cell(i, j));
            }
        if (cells.Count == 0) cells.Add(Cell(Grid.Cell(c.X), Grid.Cell(c.Y)));
        return cells;

        int Cell(int i, int j) => w.Inside(i, j) ? i + Grid.N * j : -1;
    }

    /// <summary>Whether a house may stand there: on free land, or on cells that are its own. On stilts it may stand in water.</summary>
    public static bool CanStand(World w, BuildLab.LabHouse h, List<int> cells) => cells.TrueForAll(k =>
        k >= 0 && (w.ground[k] == (byte)Ground.Land || h.spec.elev >= 0.1f) &&
        ((Feature)w.feature[k] is Feature.None or Feature.Tree or Feature.Field || w.feature[k] == (byte)Feature.Custom && h.cells.Contains(k)));

    public override void Clear(HashSet<int> cells)
    {
        foreach (var h in Standing) Clear(cells, h.c, h.yaw, new Vector2(h.spec.Lf, h.spec.Polygon ? h.spec.Lf : h.spec.Wf) / 2);
    }

    /// <summary>Whether a point lies in a house or right at its walls.</summary>
    /// <param name="beyond">How far outside the walls it may lie.</param>
    public bool Cover(Vector2 p, float beyond = 0.01f)
    {
        foreach (var h in built)
        {
            if (!h.Alive || Vector2.Distance(p, h.c) > (h.spec.Lf + h.spec.Wf) / 2 + 2 * beyond) continue;
            var at = Turned(p - h.c, -h.yaw);
            if (MathF.Abs(at.X) < h.spec.Lf / 2 + beyond && MathF.Abs(at.Y) < h.spec.Wf / 2 + beyond) return true;
        }
        return false;
    }

    /// <summary>A way on the ground, turned by degrees about the vertical.</summary>
    public static Vector2 Turned(Vector2 v, float yaw)
    {
        var (sin, cos) = MathF.SinCos(yaw * Maths.Radians);
        return new Vector2(v.X * cos + v.Y * sin, v.Y * cos - v.X * sin);
    }

    /// <summary>The quarter turn, in degrees, that brings a front at +z nearest to a way on the ground.</summary>
    public static float QuarterTurn(float x, float z) => 90 * Maths.Round(MathF.Atan2(x, z) * Maths.Degrees / 90);

    // The stored form

    public override void Save(BuildLab.SaveAll all)
    {
        foreach (var h in Standing)
        {
            var s = h.spec;
            all.houses.Add(new BuildLab.SaveHouse
            {
                cx = h.c.X, cz = h.c.Y, yaw = h.yaw, Lf = s.Lf, Wf = s.Wf, H = s.H, rise = s.rise, ridge = s.ridge, elev = s.elev,
                roof = s.roof, seed = s.seed, kind = s.kind, walls = s.walls, ends = s.ends, tiles = s.tiles, poly = s.poly, recipe = s.recipe,
                upper1 = s.upper + 1, band1 = s.band + 1, trade1 = s.trade + 1, ridge1 = s.ridgeStyle + 1, sweep1 = s.sweep + 1,
                dormers = s.dormers, lanterns = s.lanterns, wallTint = s.wallTint, woodTint = s.woodTint, roofTint = s.roofTint,
                winSide = [.. s.windows.Select(static n => n.side)], winFloor = [.. s.windows.Select(static n => n.floor)],
                winT = [.. s.windows.Select(static n => n.t)], cells = [.. h.cells],
                ivySide = [.. s.ivy.Select(static n => n.side)], ivySeed = [.. s.ivy.Select(static n => n.seed)], ivyT = [.. s.ivy.Select(static n => n.t)],
                decorKind = [.. s.decor.Select(static n => n.kind)], decorSide = [.. s.decor.Select(static n => n.side)], decorT = [.. s.decor.Select(static n => n.t)],
            });
        }
    }

    public override void Load(BuildLab.SaveAll all, float born) => Follow(Uncrowded(all.houses.Select(s => Read(s, born)), static h => h.c));

    protected override BuildLab.KeyHash Sig(BuildLab.LabHouse h)
    {
        var (s, key) = (h.spec, BuildLab.KeyBuilder.Start());
        key.Add(h.c, 1000);
        key.Add(h.yaw, 10);
        key.Add(new Vector2(s.Lf, s.Wf), 1000);
        key.Add(s.H, 1000);
        key.Add(s.roof);
        key.Add(s.poly);
        key.Add(s.elev, 1000);
        return key.Build();
    }

    protected override void Redesign(BuildLab.LabHouse standing, BuildLab.LabHouse stored)
    {
        stored.spec.TakeSurroundings(standing.spec);
        standing.spec = stored.spec;
    }

    static BuildLab.LabHouse Read(BuildLab.SaveHouse s, float born)
    {
        var h = new BuildLab.LabHouse
        {
            c = new Vector2(s.cx, s.cz),
            yaw = s.yaw,
            cells = CellsIn(s.cells),
            born = born,
            roofBorn = s.roof ? born : -1,
            spec = new LabHouseSpec
            {
                Lf = s.Lf, Wf = s.Wf, H = s.H, rise = s.rise, ridge = s.ridge, elev = s.elev,
                roof = s.roof, seed = s.seed, kind = s.kind, walls = s.walls, ends = s.ends, tiles = s.tiles, recipe = s.recipe,
                poly = s.poly is 6 or 8 or 16 ? s.poly : 0,
                upper = s.upper1 - 1, band = s.band1 - 1, trade = s.trade1 - 1, ridgeStyle = s.ridge1 - 1, sweep = s.sweep1 - 1,
                dormers = s.dormers, lanterns = s.lanterns, wallTint = s.wallTint, woodTint = s.woodTint, roofTint = s.roofTint,
            },
        };
        // A list ends with its shortest column.
        foreach (var ((side, floor), t) in s.winSide.Zip(s.winFloor).Zip(s.winT).Take(MostOnWalls)) h.spec.windows.Add((side, floor, t));
        foreach (var ((side, seed), t) in s.ivySide.Zip(s.ivySeed).Zip(s.ivyT).Take(MostOnWalls)) h.spec.ivy.Add(new LabIvy { side = side, seed = seed, t = t });
        foreach (var ((kind, side), t) in s.decorKind.Zip(s.decorSide).Zip(s.decorT).Take(MostOnWalls)) h.spec.decor.Add(new LabDecor { kind = kind, side = side, t = t });
        return h;
    }
}
