using System.Collections;

namespace Reedhaven;

// Each bridge has meshes of its own, which stay until something changes that it is built from.
public sealed partial class Island
{
    /// <summary>A bridge that stands: its number, its points, and the paving before it, which belongs to the lanes.</summary>
    sealed record Standing(int Chunk, HouseParts Parts, GeoBuilder Approach);

    /// <summary>By the print of all that went into them.</summary>
    readonly Dictionary<long, Standing> standing = [];

    /// <summary>Chunks of bridges that are no more; they are shown until the town is through.</summary>
    readonly List<int> fallen = [];

    IEnumerator BuildBridges(HouseParts town, List<Bridges.Plan> plans)
    {
        var flights = Bridges.StreetStairs(World, Terrain, town.stone);
        if (Snowland)
            for (var paths = Bridges.LayFlagways(World, Terrain, town.stone, town.paving, plans, flights, town.workPadTiles, OverBudget); paths.MoveNext();) yield return null;
        else
        {
            var lanes = new Bridges.Lanes(World, Terrain, plans, flights, town.workPadTiles);
            for (var t = 0; t < PlantCount; t++)
            {
                BuildStonework(paving, LaneChunks + t, lanes.Print(PlantCells(t)), g => lanes.Pave(g, PlantCells(t)));
                if (OverBudget()) yield return null;
            }
        }

        var now = new HashSet<long>();
        foreach (var plan in plans)
        {
            var print = Bridges.Print(World, Terrain, plan);
            now.Add(print);
            if (!standing.TryGetValue(print, out var bridge))
            {
                var part = NewBucket();
                Bridges.BuildOne(World, Terrain, part, plan);
                bridge = new Standing(FreeChunk(), part, part.paving);
                part.paving = new GeoBuilder();
                for (var upload = UploadFinishedChunk(bridge.Chunk, part); upload.MoveNext();) yield return null;
                standing[print] = bridge;
                if (OverBudget()) yield return null;
            }
            town.paving.Add(bridge.Approach);
            town.placed.AddRange(bridge.Parts.placed);
            town.kit.lamps.AddRange(bridge.Parts.kit.lamps);
            town.kit.lampCells.AddRange(bridge.Parts.kit.lampCells);
        }
        Bridges.BuildFlatJunctions(World, town, plans);

        foreach (var (print, bridge) in standing)
            if (!now.Contains(print))
            {
                standing.Remove(print);
                fallen.Add(bridge.Chunk);
            }
    }

    int FreeChunk()
    {
        var chunk = BridgeChunks;
        while (fallen.Contains(chunk) || standing.Values.Any(b => b.Chunk == chunk)) chunk++;
        return chunk;
    }

    void ForgetBridges()
    {
        foreach (var bridge in standing.Values) fallen.Add(bridge.Chunk);
        standing.Clear();
    }

    void ClearFallenBridges()
    {
        if (fallen.Count == 0) return;
        foreach (var ((_, chunk), part) in chunkFilters)
            if (fallen.Contains(chunk)) ClearMesh(part);
        fallen.Clear();
    }
}
