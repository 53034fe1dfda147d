namespace Reedhaven;

/// <summary>Pieces of the catalogue that were placed by hand.</summary>
public sealed partial class LabPieces(BuildLab lab) : LabThings<BuildLab.LabProp>(lab)
{
    /// <summary>What the next press places.</summary>
    public string placeId = "";

    BuildCatalog? Catalogue => Lab.catalog;

    public BuildLab.LabProp AddProp(string id, Vector2 c, float yaw)
    {
        var p = new BuildLab.LabProp { id = id, c = c, yaw = yaw, Seed = Lab.history.NextSeed(3571), born = (float)Clock.SceneTime };
        built.Add(p);
        return p;
    }

    /// <summary>Length and depth.</summary>
    public Vector2 PropSize(BuildLab.LabProp p) =>
        Catalogue?.Find(p.id) is { } e ? new Vector2(e.size.X, e.size.Z) * (e.scale * p.scale) : new Vector2(0.5f);

    /// <summary>Where it stands.</summary>
    public Vector3 PropFoot(BuildLab.LabProp p)
    {
        if (p.free) return new(p.c.X, FreeBase(p) + p.y, p.c.Y);
        if (HasTerrace(p)) return new(p.c.X, GroundUnder(p).Y, p.c.Y);
        var deck = Catalogue?.Find(p.id) is { } e ? e.deck * e.scale * p.scale : 0;
        return new(p.c.X, Lab.GroundAt(p.c) - deck + p.y, p.c.Y);
    }

    /// <summary>It has a floor of its own. On a slope that lies level with the highest ground, and stone carries it.</summary>
    bool HasTerrace(BuildLab.LabProp p) =>
        !p.free && Catalogue?.Find(p.id) is { spans: false, alike: false, HasPrefab: false } e &&
        (e.group is "房屋" or "亭塔" or "院落" or "门墙" || e.id.StartsWith("extra.", StringComparison.Ordinal));

    /// <summary>The lowest and the highest ground under a piece; over water the lowest is its bed.</summary>
    Vector2 GroundUnder(BuildLab.LabProp p)
    {
        var (low, high, half) = (float.MaxValue, 0f, PropSize(p) / 2);
        for (var z = -1; z <= 1; z++)
            for (var x = -1; x <= 1; x++)
            {
                var at = p.c + LabHouses.Turned(new Vector2(x, z) * half, p.yaw);
                low = MathF.Min(low, Lab.island.Terrain.HeightAt(at.X, at.Y));
                high = MathF.Max(high, Lab.GroundAt(at));
            }
        return new(low, high);
    }

    public bool IsPart(BuildLab.LabProp p) => Catalogue?.Find(p.id)?.group is "构件" or "院落构件";
    public bool IsPlant(BuildLab.LabProp p) => Catalogue?.Find(p.id)?.group is "花木";

    /// <summary>Gives a piece its cells, or refuses the place.</summary>
    public void SettleProp(BuildLab.LabProp p, bool isNew)
    {
        if (!p.Alive) return;
        if (!Lab.Main || p.free || IsPlant(p)) p.cells = [];
        else if (CellsFor(p) is { } cells) p.cells = cells;
        else
        {
            Lab.NoRoom();
            if (isNew)
            {
                Refuse(p);
                return;
            }
            (p.c, p.yaw, p.scale, p.y, p.pier, p.pierH) = kept;
        }
        Lab.history.Changed();
    }

    /// <summary>The cells that a piece takes where it is, or none where it cannot stand. What spans water or a road leaves these alone.</summary>
    List<int>? CellsFor(BuildLab.LabProp p)
    {
        var (w, size) = (Lab.island.World, PropSize(p));
        var cells = LabHouses.Footprint(w, p.c, p.yaw, size.X, size.Y);
        var e = Catalogue?.Find(p.id);
        var (spans, part) = (e?.spans == true, IsPart(p));
        var overRoad = spans || e?.gate == true;
        // What bars a road stands on it, and leaves it a road.
        var bars = Island.Desert && WastelandLife.MayStandOnRoad(p.id);
        if (!cells.TrueForAll(Stands) || IsCrossing(p) && Banks(p) is null) return null;
        if (bars) return [];
        return overRoad ? cells.FindAll(k => w.ground[k] == (byte)Ground.Land && w.feature[k] != (byte)Feature.Path) : cells;

        bool Stands(int k) => k >= 0 && (spans || w.ground[k] != (byte)Ground.Water) && (Feature)w.feature[k] switch
        {
            Feature.House or Feature.Pavilion => false,
            Feature.Path => overRoad || bars,
            // Parts of one wall meet within a cell.
            Feature.Custom => p.cells.Contains(k) || part && built.Exists(o => o != p && o.Alive && IsPart(o) && o.cells.Contains(k)),
            _ => true,
        };
    }

    /// <summary>It stands only where it finds a bank at its ends.</summary>
    bool IsCrossing(BuildLab.LabProp p) => !p.free && Catalogue?.Find(p.id)?.ends is not null;

    /// <summary>The heights of the banks under a crossing, in its own units, or none where one is missing.</summary>
    Vector2? Banks(BuildLab.LabProp p)
    {
        var (island, at) = (Lab.island, (Lab.island.World.Version, Lab.island.UpToDate, p.c, p.yaw, p.scale, p.y));
        if (at == p.banksOf) return p.banks;
        p.banksOf = at;
        var scale = Catalogue!.Find(p.id)!.scale * p.scale;
        return p.banks = SnowlandExtras.LandingHeights(island.World, island.Terrain, p.id, p.c, p.yaw, scale, PropFoot(p).Y, out var banks) ? banks : null;
    }

    public override void Clear(HashSet<int> cells)
    {
        foreach (var p in Standing)
            if (!p.free && p.cells.Count > 0) Clear(cells, p.c, p.yaw, PropSize(p) / 2);
    }

    /// <summary>Lays a piece on the grid, or a part at its neighbours.</summary>
    public void SnapProp(BuildLab.LabProp p, Vector2 c)
    {
        p.c = c;
        if (p.free) return;
        (p.y, p.pier, p.pierH) = (0, default, 0);
        if (IsPlant(p)) return;
        if (IsPart(p))
        {
            var place = LabJoints.Join(Box(p), c, [.. Standing.Where(o => o != p && !o.free && IsPart(o)).Select(Box)]);
            (p.c, p.yaw, p.y, p.pier, p.pierH) = (place.Centre, place.Yaw, place.Y, place.Pier, place.PierHeight);
            return;
        }
        var size = PropSize(p);
        p.c = LabHouses.SnapCentre(c, p.yaw, MathF.Max(size.X, 0.94f) - 0.06f, MathF.Max(size.Y, 0.9f) - 0.1f);
        if (Catalogue?.Find(p.id)?.gate == true) LabDoors.CentreOnRoad(Lab, p, c);
        FitBanks(p, mayTurn: false);
    }

    /// <summary>A crossing that has no banks at its ends looks for them near by, and in other directions.</summary>
    void FitBanks(BuildLab.LabProp p, bool mayTurn)
    {
        if (!IsCrossing(p)) return;
        var (c, yaw) = (p.c, p.yaw);
        for (var turn = 0; turn < (mayTurn ? 4 : 1); turn++)
            foreach (var along in (ReadOnlySpan<float>)[0, 0.25f, -0.25f, 0.5f, -0.5f])
                foreach (var aside in (ReadOnlySpan<float>)[0, 0.25f, -0.25f])
                {
                    p.yaw = yaw + 90 * turn;
                    var (sin, cos) = MathF.SinCos(p.yaw * Maths.Radians);
                    p.c = c + along * new Vector2(sin, cos) + aside * new Vector2(cos, -sin);
                    if (Banks(p) is not null) return;
                }
        (p.c, p.yaw) = (c, yaw);
    }

    public LabJoints.Beam Box(BuildLab.LabProp p)
    {
        if (Catalogue?.Find(p.id) is not { } e) return new(p.id, p.c, p.yaw, 0, 0.25f, 0.25f, p.y, p.y);
        var size = e.size * (e.scale * p.scale);
        var (length, width) = e.axis == 1 ? (size.Z, size.X) : (size.X, size.Z);
        return new(p.id, p.c, p.yaw, e.axis == 1 ? 90 : 0, length / 2, width / 2, p.y, p.y + size.Y);
    }

    /// <summary>Whether there are others of a piece. Most always look the same.</summary>
    public bool Varies(BuildLab.LabProp p) => Catalogue?.Find(p.id) is { } e && (e.wooden || Catalogue.Family(e).Count > 1);

    /// <summary>Gives a piece another look: another one of its family, or another wood.</summary>
    public void Repaint(BuildLab.LabProp p)
    {
        if (!Varies(p)) return;
        var chance = Noise.Hash(Lab.history.NextSeed(3571), 3, 813);
        if (Catalogue!.Family(Catalogue.Find(p.id)!).FindAll(o => o.id != p.id) is { Count: > 0 } others)
            p.id = others[(int)(chance * others.Count) % others.Count].id;
        else
        {
            var woods = Houses.Look.Woods.Length;
            p.wood = (p.wood + 1 + (int)(chance * (woods - 1))) % woods;
        }
        Lab.history.Changed();
    }

    /// <summary>Puts a piece up that is grown at once, turned towards a path.</summary>
    public void PlaceHouse(string id, Vector2 at)
    {
        var p = AddProp(id, at, 0);
        LabDoors.FacePath(Lab, p);
        PutUp(p, at);
    }

    /// <summary>Puts a part up at its neighbours.</summary>
    public void PlaceJoined(string id, Vector2 at, float yaw) => PutUp(AddProp(id, at, yaw), at);

    void PutUp(BuildLab.LabProp p, Vector2 at)
    {
        SnapProp(p, at);
        SettleProp(p, isNew: true);
        p.born -= 5;
    }

    /// <summary>Takes over a piece that stood in a ruined town.</summary>
    public void Adopt(string id, Vector2 c, float yaw, float scale, float[]? look)
    {
        var p = AddProp(id, c, yaw);
        (p.scale, p.look, p.born) = (scale, PieceLook.Of(look), p.born - 5);
        Lab.SetTool(BuildLab.Mode.Place);
        placeId = id;
        SettleProp(p, isNew: true);
        if (p.Alive) sel = p;
    }

    public IEnumerable<(string id, Vector2 c, SceneObject go, List<int> cells, bool free, bool lit, float y)> Listed()
    {
        foreach (var p in built)
        {
            if (!p.Alive || !p.go.Alive()) continue;
            var size = PropSize(p);
            var under = LabHouses.Footprint(Lab.island.World, p.c, p.yaw, size.X, size.Y).FindAll(static k => k >= 0);
            yield return (p.id, p.c, p.go, under, p.free, p.lit, Lift(p));
        }
    }

    // The stored form

    public override void Save(BuildLab.SaveAll all)
    {
        foreach (var p in Standing)
            all.props.Add(new BuildLab.SaveProp
            {
                id = p.id, free = p.free, lit = p.lit, pitch = p.pitch, roll = p.roll, x = p.c.X, z = p.c.Y, yaw = p.yaw, scale = p.scale, y = p.y,
                pierH = p.pierH, pier = p.pier, seed = p.Seed, wood1 = p.wood + 1, cells = [.. p.cells],
                look = Array.ConvertAll(p.look, static v => float.IsNaN(v) ? -1 : v), paint = p.paint,
            });
    }

    public override void Load(BuildLab.SaveAll all, float born)
    {
        // Undo leaves a group chosen, as it leaves a single piece.
        var grouped = group.Select(static p => p.Seed).ToHashSet();
        Follow(all.props.Select(s => new BuildLab.LabProp
        {
            id = s.id, free = s.free, lit = s.lit, pitch = s.pitch, roll = s.roll, c = new Vector2(s.x, s.z), yaw = s.yaw, y = s.y,
            scale = s.scale >= 0.1f ? s.scale : 1, pier = s.pier, pierH = s.pierH, Seed = s.seed, wood = s.wood1 - 1, cells = CellsIn(s.cells),
            look = PieceLook.Of(s.look), paint = s.paint, born = born,
        }));
        group.Clear();
        group.UnionWith(Standing.Where(p => grouped.Contains(p.Seed)));
    }

    protected override BuildLab.KeyHash Sig(BuildLab.LabProp p)
    {
        var key = BuildLab.KeyBuilder.Start();
        key.Add(p.id);
        key.Add(p.c, 1000);
        key.Add(p.yaw, 10);
        key.Add(p.scale, 1000);
        key.Add(p.y, 1000);
        key.Add(new Vector2(p.pitch, p.roll), 10);
        return key.Build();
    }

    protected override void Redesign(BuildLab.LabProp standing, BuildLab.LabProp stored)
    {
        (standing.free, standing.lit, standing.Seed, standing.wood) = (stored.free, stored.lit, stored.Seed, stored.wood);
        (standing.pier, standing.pierH, standing.look, standing.paint) = (stored.pier, stored.pierH, stored.look, stored.paint);
    }
}
