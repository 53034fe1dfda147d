namespace Reedhaven;

// The plants of the water, in chunks that are built again only when something in them changed.
public sealed partial class Island
{
    /// <summary>Chunks as large as those of the trees, numbered from 2000.</summary>
    const int PlantChunks = 2000, PlantCount = TreeSide * TreeSide;

    readonly long?[] plantSeen = new long?[PlantCount];

    void BuildWaterPlants()
    {
        if (!kind.HasShrubs) return;
        for (var t = 0; t < PlantCount; t++)
        {
            var (i, j) = TreeCorner(t);
            var cells = new IntRect(i, j, TreeCells, TreeCells);
            var signature = WaterPlants.Signature(World, Terrain, emb, cells);
            if (plantSeen[t] == signature) continue;
            plantSeen[t] = signature;

            GeoBuilder plants = new(), lotus = new();
            WaterPlants.InkLotus = lotusMaterial is not null ? lotus : null;
            WaterPlants.Build(World, Terrain, emb, plants, cells);
            if (ChunkFilter(waterPlants, PlantChunks + t, plants.Empty) is { } p) Swap(p, plants, "WaterPlants." + t);
            if (ChunkFilter(inkLotus, PlantChunks + t, lotus.Empty) is { } l) Swap(l, lotus, "InkLotus." + t);
        }
    }
}
