namespace Reedhaven;

/// <summary>Paths on a grid much finer than the map's, so that they may be narrow and run in any direction.</summary>
public sealed class LabPaths(BuildLab lab) : LabTopic(lab)
{
    const float Cell = BuildLab.PathCell;

    /// <summary>Sides of the tiles that are built one by one, in cells; and how many cells a text may hold.</summary>
    const int Side = 54, Most = 200_000;

    /// <summary>A tile of ground with its cells, and the part that shows them.</summary>
    sealed class Tile
    {
        public readonly HashSet<long> cells = [];
        public MeshRenderer? part;
        public bool dirty;
    }

    readonly Dictionary<(int, int), Tile> tiles = [];
    Vector2? last;

    public float pathWidth = 0.24f;

    /// <summary>Column above, row below, both counted from the middle of the map.</summary>
    public static long Key(int i, int j) => (long)i << 32 | (uint)j;
    public static Vector2 CellCentre(long k) => new(((int)(k >> 32) + 0.5f) * Cell, ((int)k + 0.5f) * Cell);

    static (int, int) TileOf(long k) => ((int)MathF.Floor((int)(k >> 32) / (float)Side), (int)MathF.Floor((int)k / (float)Side));

    /// <summary>Whether a path lies at a point.</summary>
    public bool Paved(Vector2 p)
    {
        var k = Key(Maths.Floor(p.X / Cell), Maths.Floor(p.Y / Cell));
        return tiles.TryGetValue(TileOf(k), out var tile) && tile.cells.Contains(k);
    }

    void Set(long k, bool on)
    {
        var at = TileOf(k);
        if (!tiles.TryGetValue(at, out var tile))
        {
            if (!on) return;
            tiles[at] = tile = new Tile();
        }
        tile.dirty |= on ? tile.cells.Add(k) : tile.cells.Remove(k);
    }

    public override bool Press(in LabPointer at)
    {
        if (Lab.mode != BuildLab.Mode.Path || at.Ground is not { } q) return false;
        last = q;
        Paint(q, q, at.Shift);
        return true;
    }

    public override void Hold(in LabPointer at)
    {
        if (at.Ground is not { } q || last is not { } from || q == from) return;
        Paint(from, q, at.Shift);
        BuildSfx.Stroke(at.Shift ? "unbuild" : "path");
        last = q;
    }

    public override void Release() => last = null;

    /// <summary>Paves the ground along a line, or clears it.</summary>
    public void Paint(Vector2 a, Vector2 b, bool erase)
    {
        var r = pathWidth * (erase ? 0.75f : 0.5f);
        var n = Math.Max(1, Maths.Ceil(Vector2.Distance(a, b) / 0.03f));
        for (var step = 0; step <= n; step++)
        {
            var q = Vector2.Lerp(a, b, step / (float)n);
            for (var j = Maths.Floor((q.Y - r) / Cell); j <= Maths.Floor((q.Y + r) / Cell); j++)
                for (var i = Maths.Floor((q.X - r) / Cell); i <= Maths.Floor((q.X + r) / Cell); i++)
                    if (Key(i, j) is var k && Vector2.Distance(CellCentre(k), q) <= r) Set(k, !erase);
        }
        Lab.history.Changed();
    }

    public override void Save(BuildLab.SaveAll all)
    {
        all.path = [.. tiles.Values.SelectMany(static t => t.cells)];
        // The same paths give the same text, whichever way they were drawn.
        Array.Sort(all.path);
    }

    public override void Load(BuildLab.SaveAll all, float born)
    {
        var now = all.path.Take(Most).Where(static k => Vector2.Abs(CellCentre(k)) is { X: < 48, Y: < 48 }).ToHashSet();
        foreach (var tile in tiles.Values)
            if (tile.cells.RemoveWhere(k => !now.Contains(k)) > 0) tile.dirty = true;
        foreach (var k in now) Set(k, true);
    }

    public override void Animate(float now)
    {
        var changed = false;
        foreach (var tile in tiles.Values)
        {
            if (!tile.dirty) continue;
            tile.dirty = false;
            changed = true;
            Show(tile);
        }
        if (changed) Lab.pathVersion++;
    }

    void Show(Tile tile)
    {
        var slabs = new GeoBuilder();
        foreach (var k in tile.cells)
        {
            var (p, shade) = (CellCentre(k), 0.42f + 0.14f * Noise.Hash((int)(k >> 32), (int)k, 913));
            slabs.Slab(new Vector3(p.X, Lab.GroundAt(p) + 0.008f, p.Y), new Vector2(0.92f * Cell), 0.016f, 0, new Color(shade, shade, 0.98f * shade, 1));
        }
        tile.part ??= new SceneObject("Lab Path", Lab.Object).Add<MeshRenderer>();
        tile.part.Mesh?.Destroy();
        (tile.part.Mesh, tile.part.Material, tile.part.Shadows) = (slabs.Empty ? null : slabs.ToMesh("LabPath"), Lab.island.pavingMaterial ?? Lab.island.stoneMaterial, ShadowCasting.Off);
    }

    public override void Mark(LabMask mask)
    {
        foreach (var tile in tiles.Values)
            foreach (var k in tile.cells) mask.Mark(CellCentre(k), 0, new Vector2(0.0625f), 255);
    }

    /// <summary>A cell of the map can be walked when a fifth of it is paved.</summary>
    public override void AddWalkCells(Dictionary<int, Vector3> spots)
    {
        var paved = new Dictionary<int, (Vector2 Sum, int Count)>();
        foreach (var tile in tiles.Values)
            foreach (var k in tile.cells)
            {
                var p = CellCentre(k);
                var cell = Grid.Cell(p.X) + Grid.N * Grid.Cell(p.Y);
                if (Lab.houses.CellsAt(cell) is not null) continue;
                var (sum, count) = paved.GetValueOrDefault(cell);
                paved[cell] = (sum + p, count + 1);
            }
        foreach (var (cell, (sum, count)) in paved)
            if (count >= 36) spots[cell] = new Vector3(sum.X / count, 0, sum.Y / count);
    }
}
