namespace Reedhaven;

// Cells and the brush
public sealed partial class World
{
    IntRect dirty;
    bool hasDirty;

    /// <summary>Cells that the open stroke passed over although they held already what it paints.</summary>
    public readonly HashSet<int> Repainted = [];
    public Tool RepaintTool;

    /// <summary>Paints cells as a tool does. The caller passes editable cells only.</summary>
    public void Apply(Tool tool, IEnumerable<int> cells, StreetDensity density, CellBiome biome)
    {
        var changed = false;
        foreach (var k in cells)
        {
            if (tool == Tool.Erase && !desert) Walkways.Erase(this, k);
            changed |= PaintCell(tool, k, density, biome);
        }
        if (changed) Changed();
    }

    /// <summary>One stroke of a tool that is set to nothing special.</summary>
    public void Paint(Tool tool, IEnumerable<int> cells)
    {
        BeginStroke();
        Apply(tool, cells, StreetDensity.Original, CellBiome.Default);
        EndStroke();
    }

    bool PaintCell(Tool tool, int k, StreetDensity density, CellBiome biome)
    {
        var (oldGround, oldFeature, oldBiome) = ((Ground)ground[k], (Feature)feature[k], (CellBiome)cellBiome[k]);
        var (g, f, b) = (oldGround, oldFeature, oldBiome);
        var land = g == Ground.Land;
        switch (tool)
        {
            case Tool.Water:
                // A path stays and becomes a bridge
                g = Ground.Water;
                f = f == Feature.Path ? f : Feature.None;
                b = CellBiome.Default;
                break;
            case Tool.Land:
                g = Ground.Land;
                b = b == CellBiome.Lotus ? CellBiome.Default : b;
                break;
            case Tool.Tree when land:
                (f, b) = (Feature.Tree, biome);
                break;
            case Tool.House when land:
                (f, b) = (Feature.House, CellBiome.Default);
                break;
            case Tool.Path:
                f = Feature.Path;
                b = snowland && land && biome == CellBiome.PilgrimPath ? biome : CellBiome.Default;
                break;
            case Tool.Pavilion when land:
                (f, b) = (Feature.Pavilion, CellBiome.Default);
                break;
            case Tool.Erase:
                (f, b) = (Feature.None, CellBiome.Default);
                break;
        }
        var spacing = f != Feature.House ? (byte)0 : tool == Tool.House ? SpacingByte(density) : houseSpacing[k];

        if (g == oldGround && f == oldFeature && b == oldBiome && spacing == houseSpacing[k])
        {
            if (stroke != null && f != Feature.None && !stroke.ContainsKey(k) &&
                tool is Tool.Tree or Tool.House or Tool.Path or Tool.Pavilion)
            {
                Repainted.Add(k);
                RepaintTool = tool;
            }
            return false;
        }

        RecordCell(k);
        RecordBiome(k);
        houseSpacing[k] = spacing;
        ground[k] = (byte)g;
        feature[k] = (byte)f;
        cellBiome[k] = (byte)b;
        MarkCell(k);
        return true;
    }

    static byte SpacingByte(StreetDensity density) => density switch
    {
        StreetDensity.Compact => 1,
        StreetDensity.Balanced => 3,
        StreetDensity.Spacious => 2,
        _ => 0,
    };

    /// <summary>Sets the biome of cells. Lotus grows only on water without a path.</summary>
    public void ApplyBiome(IEnumerable<int> cells, CellBiome biome)
    {
        var changed = false;
        foreach (var k in cells)
        {
            if (biome == CellBiome.Lotus && (ground[k] != (byte)Ground.Water || feature[k] == (byte)Feature.Path)) continue;
            if (cellBiome[k] == (byte)biome) continue;
            SetBiome(k, biome);
            changed = true;
        }
        if (changed) Changed();
    }

    void SetBiome(int k, CellBiome biome)
    {
        RecordBiome(k);
        cellBiome[k] = (byte)biome;
        MarkCell(k);
    }

    /// <summary>
    /// Gives the building lab a new text and exactly these cells, as one undo step or as a part of the newest one. So one
    /// undo takes back painting and building in the order in which they were done, and text and cells always agree.
    /// </summary>
    /// <param name="cleared">Cells that lose their trees.</param>
    public void EditCustom(string json, HashSet<int> cells, HashSet<int> cleared, bool joinLast)
    {
        if (!joinLast) StepEnds?.Invoke();
        var changed = new List<int>();
        for (var k = 0; k < Cells; k++)
            if (cells.Contains(k) != (feature[k] == (byte)Feature.Custom) || feature[k] == (byte)Feature.Tree && cleared.Contains(k)) changed.Add(k);
        if (changed.Count == 0 && json == customJson) return;

        var joins = joinLast && undoStack.Count > 0;
        var step = joins ? undoStack[^1] : new Stroke();
        foreach (var k in changed)
        {
            step.before.TryAdd(k, PackedCell(k));
            SetFeature(k, cells.Contains(k) ? Feature.Custom : Feature.None);
            step.after[k] = PackedCell(k);
        }
        if (changed.Count > 0) Changed();
        step.custom = TextChange.Between(step.custom?.Undo(customJson) ?? customJson, json);
        SetCustomJson(json);
        if (!joins) Push(step);
        redoStack.Clear();
    }

    void SetFeature(int k, Feature f)
    {
        feature[k] = (byte)f;
        MarkCell(k);
    }

    /// <summary>Feature, ground and spacing of a cell in one byte, as the history keeps them.</summary>
    public byte PackedCell(int k) => (byte)(feature[k] | ground[k] << 4 | houseSpacing[k] << 5);

    public static Ground StrokeGround(byte packed) => (Ground)(packed >> 4 & 1);

    /// <summary>Notes that the ground must be drawn again between two corners, in vertices. They may lie off the map.</summary>
    public void MarkDirty(int x0, int z0, int x1, int z1)
    {
        dirty = hasDirty
            ? IntRect.Between(
                Math.Min(dirty.XMin, Math.Min(x0, x1)), Math.Min(dirty.YMin, Math.Min(z0, z1)),
                Math.Max(dirty.XMax, Math.Max(x0, x1)), Math.Max(dirty.YMax, Math.Max(z0, z1)))
            : IntRect.Between(x0, z0, x1, z1);
        hasDirty = true;
    }

    public void MarkCell(int k)
    {
        var (x, z) = (k % Grid.N * Grid.Sub, k / Grid.N * Grid.Sub);
        MarkDirty(x - Grid.Sub, z - Grid.Sub, x + 2 * Grid.Sub, z + 2 * Grid.Sub);
    }

    /// <summary>What was marked since the last call; false when nothing was.</summary>
    public bool TakeDirty(out IntRect r)
    {
        r = dirty;
        var any = hasDirty;
        hasDirty = false;
        return any;
    }
}
