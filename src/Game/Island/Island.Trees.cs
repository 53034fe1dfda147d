using System.Collections;

namespace Reedhaven;

// The woods, in chunks that are built again only when something in them changed.
public sealed partial class Island
{
    /// <summary>Trees stand in chunks of 16 × 16 cells; the last one holds the street willows.</summary>
    const int TreeCells = 16, TreeSide = 6, TreeCount = TreeSide * TreeSide + 1;

    /// <summary>After so many milliseconds the planting gives way; what is begun then still ends within a frame.</summary>
    const double TreeMs = 5;

    IEnumerator BuildTrees()
    {
        var reseeds = World.CellSeeds('t');
        for (var t = 0; t < TreeCount; t++)
        {
            var signature = TreeSignature(t, reseeds);
            if (Stands(Built.Trees, t, signature)) continue;

            GeoBuilder wd = new(), lv = new();
            var sh = new ShellBuilder();
            var bucket = NewBucket();
            var to = new Trees.Woodland(wd, lv, bucket.crowns) { Shells = sh, Sculpted = shellMaterial is not null ? shellTrees : null };
            var paused = false;
            for (var row = 0; row < TreeCells; row++)
            {
                Plant(t, row, reseeds, to);
                if (Spent < TreeMs) continue;
                paused = true;
                yield return null;
                reseeds = World.CellSeeds('t');
            }
            SwapTrees(t, wd, lv, sh);
            // Remembered only now: a chunk that failed on the way is built again, and so is one painted on meanwhile.
            chunks[(Built.Trees, t)] = new Chunk(paused && TreeSignature(t, reseeds) != signature ? ~signature : signature, bucket);
            if (Spent < TreeMs) continue;
            yield return null;
            reseeds = World.CellSeeds('t');
        }
        GatherCrowns();
    }

    static (int I, int J) TreeCorner(int t) => (t % TreeSide * TreeCells, t / TreeSide * TreeCells);

    long TreeSignature(int t, Dictionary<int, int> reseeds)
    {
        if (t == TreeCount - 1) return Trees.WillowSignature(World, Terrain);
        var (i, j) = TreeCorner(t);
        return Trees.Signature(World, Terrain, reseeds, i, j, i + TreeCells, j + TreeCells);
    }

    /// <summary>Plants one row of a chunk, or with the first row all street willows.</summary>
    void Plant(int t, int row, Dictionary<int, int> reseeds, Trees.Woodland to)
    {
        var (i, j) = TreeCorner(t);
        if (t < TreeCount - 1) Trees.BuildCells(World, Terrain, to, reseeds, i, j + row, i + TreeCells, j + row + 1);
        else if (row == 0) Trees.StreetWillows(World, Terrain, to);
    }

    /// <summary>Puts wood and leaves in place together.</summary>
    void SwapTrees(int t, GeoBuilder wd, GeoBuilder lv, ShellBuilder sh)
    {
        if (ChunkPart(wood, Built.Trees, t, wd.Empty) is { } w) Swap(w, wd, "TreeWood." + t);
        if (ChunkPart(leaves, Built.Trees, t, lv.Empty) is { } l) Swap(l, lv, "Foliage." + t);
        if (ChunkPart(shells, Built.Trees, t, sh.Empty) is { } s)
        {
            s.Mesh?.Destroy();
            s.Mesh = sh.Empty ? null : sh.ToMesh("ShellTrees." + t);
        }
        wd.Release();
        lv.Release();
        sh.Release();
    }
}
