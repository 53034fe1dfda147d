namespace Reedhaven;

// What is shown of the paths, in tiles of which only those are built again around which something changes
public sealed partial class LabPaths
{
    /// <summary>Squares along a side of a tile; and how far beyond it its meshes depend on paths.</summary>
    public const int TileSide = 48, Margin = 8;

    const int Tiles = (PathGrid.Side + TileSide - 1) / TileSide;

    /// <summary>A part of the ground, and the meshes of its paths.</summary>
    sealed class Tile(int i, int j)
    {
        /// <summary>Its first square.</summary>
        public readonly int I = i, J = j;

        public SceneObject? part;
        public bool dirty;

        /// <summary>Its squares on water, without those on bridges of the town.</summary>
        public readonly List<(int I, int J)> wet = [];

        /// <summary>Counts its builds.</summary>
        public int version;

        /// <summary>Stands for the ground and the houses in it.</summary>
        public BuildLab.KeyHash around;
    }

    readonly Tile?[] tiles = new Tile?[Tiles * Tiles];
    BuildLab.KeyHash surroundings;

    /// <summary>Notes that a square has changed, for all tiles that look at it.</summary>
    void Touch(int i, int j)
    {
        for (var b = TileAt(j - Margin); b <= TileAt(j + Margin); b++)
            for (var a = TileAt(i - Margin); a <= TileAt(i + Margin); a++)
                (tiles[a + Tiles * b] ??= new Tile(a * TileSide - PathGrid.Half, b * TileSide - PathGrid.Half)).dirty = true;
    }

    static int TileAt(int i) => Math.Clamp((i + PathGrid.Half) / TileSide, 0, Tiles - 1);

    /// <summary>Changes with the paths near a point.</summary>
    public int VersionAround(Vector2 p, float reach)
    {
        var sum = 0;
        for (var b = TileAt(PathGrid.At(p.Y - reach)); b <= TileAt(PathGrid.At(p.Y + reach)); b++)
            for (var a = TileAt(PathGrid.At(p.X - reach)); a <= TileAt(PathGrid.At(p.X + reach)); a++) sum += tiles[a + Tiles * b]?.version ?? 0;
        return sum;
    }

    public override void Animate(float now)
    {
        LookAround();
        var (w, replan) = (Lab.island.World, false);
        foreach (var tile in tiles)
            if (tile is { dirty: true }) replan |= FindWet(tile);
        // The sheet of bridges may have changed, too.
        if (replan || bridges.Count > 0 && w.Version != seenWorld) PlanBridges(now);
        ListBridges();
        foreach (var b in bridges) LabGrowth.Raise(b.go, LabGrowth.Risen(b.born, now));

        var changed = false;
        foreach (var tile in tiles)
        {
            if (tile is not { dirty: true }) continue;
            tile.dirty = false;
            tile.version++;
            changed = true;
            tile.part ??= new SceneObject("Lab Path", Lab.Object);
            LabMeshes.Build(Lab.island, tile.part, (this, tile), static (P, of) =>
            {
                var (paths, tile) = of;
                new LabPaving(paths.Lab, tile.I, tile.J).Lay(P);
                paths.LayPlanks(P.timber, tile);
            });
        }
        if (changed) Lab.pathVersion++;
    }

    /// <summary>Lists the squares of a tile that lie on water; true when there are or were any.</summary>
    bool FindWet(Tile tile)
    {
        var any = tile.wet.Count > 0;
        tile.wet.Clear();
        foreach (var (i, j) in grid.Paved(tile.I, tile.J, tile.I + TileSide, tile.J + TileSide))
            if (PathGrid.Centre(i, j) is var p && LabCrossings.Wet(Lab, p) && !LabCrossings.Bridged(Lab, p) && !Lab.houses.Cover(p)) tile.wet.Add((i, j));
        return any || tile.wet.Count > 0;
    }

    /// <summary>Finds the tiles in which the ground, the water or a house has changed.</summary>
    void LookAround()
    {
        var (w, terrain) = (Lab.island.World, Lab.island.Terrain);
        var key = BuildLab.KeyBuilder.Start();
        key.Add(terrain.Version);
        key.Add(w.StructureVersion);
        key.Add(Lab.history.Version);
        if (key.Build() is var now && now == surroundings) return;
        surroundings = now;

        const float side = TileSide * PathGrid.Cell;
        foreach (var tile in tiles)
        {
            if (tile is null) continue;
            var corner = PathGrid.Centre(tile.I, tile.J);
            key = BuildLab.KeyBuilder.Start();
            for (var z = -0.25f; z <= side + 0.25f; z += 0.25f)
                for (var x = -0.25f; x <= side + 0.25f; x += 0.25f) key.Add(terrain.HeightAt(corner.X + x, corner.Y + z), 1000);
            for (var j = Grid.Cell(corner.Y); j <= Grid.Cell(corner.Y + side); j++)
                for (var i = Grid.Cell(corner.X); i <= Grid.Cell(corner.X + side); i++) key.Add(w.Inside(i, j) ? (int)w.G(i, j) + 2 * (w.F(i, j) == Feature.Path ? 1 : 0) : -1);
            foreach (var h in Lab.houses.built)
            {
                if (!h.Alive || Vector2.Distance(h.c, corner + new Vector2(side / 2)) > side + h.spec.Lf + h.spec.Wf) continue;
                key.Add(h.c, 1000);
                key.Add(h.yaw, 10);
                key.Add(new Vector2(h.spec.Lf, h.spec.Wf), 1000);
            }
            if (key.Build() is var around && around == tile.around) continue;
            tile.around = around;
            tile.dirty = true;
        }
    }
}
