using Reedhaven.Workshop;

namespace Reedhaven.Bench.Town;

/// <summary>A chunk of 16 × 16 cells full of trees, from its first draw to its meshes, on one core.</summary>
public class Trees : Measurement
{
    readonly World w;
    readonly IslandTerrain terrain = new();
    readonly Dictionary<int, int> reseeds = [];
    Mesh[]? sculptures;
    int vertices, turn;

    /// <summary>What grows there, and whether sculpted trees do.</summary>
    protected virtual (CellBiome, bool) Wood => (CellBiome.Default, true);

    public Trees() => w = new World { snowland = Highland };

    protected virtual bool Highland => false;

    public override string Note => $"for {vertices} vertices";

    public override void Prepare()
    {
        var (biome, sculpted) = Wood;
        Workbench.Open();
        sculptures = sculpted ? Workbench.Meshes("Trees") : null;
        Array.Fill(w.ground, (byte)Ground.Land);
        Array.Fill(w.feature, (byte)Feature.Tree);
        Array.Fill(w.cellBiome, (byte)biome);
        w.BakeHeights();
        w.Activate();
        terrain.Rebuild(w, w.Embanked());
    }

    public override void Run()
    {
        // One chunk after the other, for they differ.
        int t = turn++ % 16, i = 16 + t % 4 * 16, j = 16 + t / 4 * 16;
        GeoBuilder wood = new(), leaves = new();
        var shell = new ShellBuilder();
        Reedhaven.Trees.BuildCells(w, terrain, new Reedhaven.Trees.Woodland(wood, leaves, []) { Sculpted = sculptures, Shells = shell }, reseeds, i, j, i + 16, j + 16);
        foreach (var b in (GeoBuilder[])[wood, leaves])
        {
            b.ContentHash();
            b.ToMesh("Trees").Destroy();
        }
        if (!shell.Empty) shell.ToMesh("Shells").Destroy();
        vertices = wood.Count + leaves.Count + shell.pos.Count;
        wood.Release();
        leaves.Release();
        shell.Release();
    }
}

/// <summary>The same where no sculpted trees are.</summary>
public sealed class TreesGrown : Trees
{
    protected override (CellBiome, bool) Wood => (CellBiome.Default, false);
}

/// <summary>The same of bamboo.</summary>
public sealed class TreesBamboo : Trees
{
    protected override (CellBiome, bool) Wood => (CellBiome.Bamboo, false);
}

/// <summary>The same of the highland's spruces.</summary>
public sealed class TreesSpruce : Trees
{
    protected override bool Highland => true;
    protected override (CellBiome, bool) Wood => (CellBiome.Default, false);
}
