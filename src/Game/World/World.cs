using System.Runtime.CompilerServices;

namespace Reedhaven;

/// <summary>
/// Everything the player has painted, sculpted and edited in one world. Generators only read it;
/// each change moves a counter that tells the island what to build again.
/// </summary>
public sealed partial class World
{
    public const int Cells = Grid.N * Grid.N;

    /// <summary>The world of the open scene.</summary>
    public static World? Active { get; private set; }

    // One entry for each height vertex or cell, rows along z.
    public readonly float[] height = new float[Grid.V * Grid.V];
    public readonly byte[] ground = new byte[Cells];
    public readonly byte[] feature = new byte[Cells];
    public readonly byte[] houseSpacing = new byte[Cells];
    public readonly byte[] cellBiome = new byte[Cells];

    // Found anew by each full build and never saved: the two kinds of yard, the size of the yard that
    // a cell belongs to, and the side of a cottage plot counted from 1.
    public readonly byte[] yard = new byte[Cells];
    public readonly short[] yardArea = new short[Cells];
    public readonly byte[] cottage = new byte[Cells];

    /// <summary>The editable cells. They grow as the player builds towards their edge.</summary>
    public IntRect area = Grid.First;

    /// <summary>Set right after construction, where the world is the wasteland or the highland.</summary>
    public bool desert, snowland;

    /// <summary>The building lab's state as its own JSON; opaque here.</summary>
    public string customJson = "";
    public int customVersion;

    public World() => Seed();

    /// <summary>Counts every change that needs a build.</summary>
    public int Version { get; set; }

    /// <summary>Counts changes of cells and sheets, after which more than ground and trees is built.</summary>
    public int StructureVersion { get; set; }

    /// <summary>Counts edits of rooms, which no build outside them shows.</summary>
    public int InteriorVersion { get; set; }

    /// <summary>Moves with whatever must be saved although nothing outside is built again.</summary>
    public int CustomVersion => customVersion + InteriorVersion;

    /// <summary>Unpainted cells beyond the area count as land.</summary>
    public bool LandOutside => desert || snowland;

    public void Activate() => Active = this;

    public void SetCustomJson(string? json)
    {
        if (string.Equals(json, customJson, StringComparison.Ordinal)) return;
        customJson = json ?? "";
        customVersion++;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Inside(int i, int j) => area.Contains(i, j);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Inside(int k) => area.Contains(k % Grid.N, k / Grid.N);

    /// <summary>All cells of the area.</summary>
    public List<int> AreaCells()
    {
        var cells = new List<int>(area.Width * area.Height);
        for (var k = 0; k < Cells; k++)
            if (Inside(k)) cells.Add(k);
        return cells;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Ground G(int i, int j) =>
        area.Contains(i, j) ? (Ground)ground[i + Grid.N * j] : snowland ? Ground.Land : Ground.Water;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Feature F(int i, int j) => area.Contains(i, j) ? (Feature)feature[i + Grid.N * j] : Feature.None;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public byte Yard(int i, int j) => area.Contains(i, j) ? yard[i + Grid.N * j] : (byte)0;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public CellBiome BiomeAt(int k) => (CellBiome)cellBiome[k];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public CellBiome BiomeAt(int i, int j) =>
        area.Contains(i, j) ? (CellBiome)cellBiome[i + Grid.N * j] : CellBiome.Default;

    /// <summary>The player builds everywhere but on the outermost two cells.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Editable(int i, int j) =>
        (uint)(i - area.XMin - 2) < (uint)(area.Width - 4) && (uint)(j - area.YMin - 2) < (uint)(area.Height - 4);

    public StreetDensity SpacingAt(int k) => houseSpacing[k] switch
    {
        1 => StreetDensity.Compact,
        2 => StreetDensity.Spacious,
        3 => StreetDensity.Balanced,
        _ => StreetDensity.Original,
    };

    /// <summary>Marks with 1 the built land cells at the water's edge, where a quay wall stands.</summary>
    public byte[] Embanked(byte[]? into = null)
    {
        if (into == null) into = new byte[Cells];
        else Array.Clear(into);
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
            {
                var k = i + Grid.N * j;
                if (ground[k] != (byte)Ground.Land) continue;
                if ((Feature)feature[k] is not (Feature.House or Feature.Path or Feature.Pavilion)) continue;
                if (G(i - 1, j) == Ground.Water || G(i + 1, j) == Ground.Water ||
                    G(i, j - 1) == Ground.Water || G(i, j + 1) == Ground.Water)
                    into[k] = 1;
            }
        return into;
    }

    /// <summary>Paints the wooded island that a new world begins with.</summary>
    void Seed()
    {
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
            {
                if (!Editable(i, j)) continue;
                var (ii, jj) = (Grid.Seed(i), Grid.Seed(j));
                var (x, z) = (Grid.CellX(i), Grid.CellZ(j) * 1.25f);
                if (MathF.Sqrt(z * z + x * x) >= Noise.Value2(ii * 0.25f, jj * 0.25f, 3) * 4 + 7) continue;
                var k = i + Grid.N * j;
                ground[k] = (byte)Ground.Land;
                if (Noise.Value2(ii * 0.3f, jj * 0.3f, 9) > 0.62f && Noise.Hash(ii, jj, 2) > 0.3f)
                    feature[k] = (byte)Feature.Tree;
            }
        BakeHeights();
    }
}
