namespace Reedhaven;

/// <summary>
/// The built surfaces that feet stand on. Paving and quays lie a little above the ground, so their triangles are drawn into
/// a map of heights. When a part of the island shows another mesh, another core draws it while the game goes on.
/// </summary>
public sealed partial class WalkSurface(Island island)
{
    /// <summary>Edge of a cell of the map.</summary>
    const float Cell = 0.1f;

    /// <summary>What stands higher above the ground is not walked on, but for stairs before a cliff.</summary>
    const float Reach = 0.15f, StairReach = 2;

    const int Cells = 960, TileCells = 30, Tiles = Cells / TileCells;

    /// <summary>The highest surface over each cell, NaN where there is none.</summary>
    readonly float[] heights = new float[Cells * Cells];
    readonly bool[] stairs = new bool[Cells * Cells];

    readonly Dictionary<MeshRenderer, Surface> surfaces = [];
    readonly List<Surface> drawn = [];
    int taken = -1;

    /// <summary>The height to stand at, where the ground itself lies at the given one.</summary>
    public float At(float x, float z, float ground)
    {
        var k = Find(x, z);
        if (k < 0) return ground;
        var h = heights[k];
        return h >= ground && h <= ground + (stairs[k] ? StairReach : Reach) ? h : ground;
    }

    /// <summary>Whether paving or a quay lies over the water at a point.</summary>
    public bool CoversWater(float x, float z) => Find(x, z) is >= 0 and var k && heights[k] > -0.015f;

    /// <summary>The cell of the up-to-date map at a point, −1 beside it.</summary>
    int Find(float x, float z)
    {
        // A rebuild changes the parts one by one and has them drawn itself at its end.
        if (taken < 0 || island.UpToDate) Take();
        Finish();
        int ix = Index(x), iz = Index(z);
        return (uint)ix < Cells && (uint)iz < Cells ? ix + iz * Cells : -1;
    }

    static int Index(float x) => HeightRaster.Index(x, Cell);
    static float Centre(int i) => HeightRaster.Centre(i, Cell);

    /// <summary>Begins to draw all meshes that are new. Nobody reads them afterwards.</summary>
    public void Take()
    {
        // Asked for with every step that somebody takes
        if (taken == Island.MeshesShown) return;
        if (taken < 0) Array.Fill(heights, float.NaN);
        taken = Island.MeshesShown;
        foreach (var part in island.Walked)
        {
            if (!surfaces.TryGetValue(part, out var surface)) surfaces[part] = surface = new Surface();
            if (surface.Take(part) && !drawn.Contains(surface)) drawn.Add(surface);
        }
    }

    /// <summary>Waits for what was begun and puts it into the map.</summary>
    public void Finish()
    {
        if (drawn.Count == 0) return;
        var changed = new bool[Tiles * Tiles];
        foreach (var surface in drawn) surface.Finish(changed);
        drawn.Clear();
        for (var k = 0; k < changed.Length; k++)
            if (changed[k]) Join(k);

        Array.Clear(stairs);
        foreach (var flight in island.Flights) Mark(flight);
    }

    void Join(int tile)
    {
        for (var z = 0; z < TileCells; z++)
        {
            var row = heights.AsSpan((tile / Tiles * TileCells + z) * Cells + tile % Tiles * TileCells, TileCells);
            row.Fill(float.NaN);
            foreach (var surface in surfaces.Values)
            {
                if (surface.Tile(tile) is not { } other) continue;
                for (var x = 0; x < TileCells; x++)
                    if (other[x + z * TileCells] is var h && !(h <= row[x]) && !float.IsNaN(h)) row[x] = h;
            }
        }
    }

    void Mark(Bridges.Flight flight)
    {
        Vector2 end = flight.foot + flight.dir * flight.run, side = new(flight.width / 2);
        Vector2 min = Vector2.Min(flight.foot, end) - side, max = Vector2.Max(flight.foot, end) + side;
        for (var iz = Math.Max(0, Index(min.Y)); iz <= Math.Min(Cells - 1, Index(max.Y)); iz++)
            for (var ix = Math.Max(0, Index(min.X)); ix <= Math.Min(Cells - 1, Index(max.X)); ix++)
                stairs[ix + iz * Cells] |= flight.Under(Centre(ix), Centre(iz));
    }
}
