/*
 * Builds shrubs and water plants by square chunks of cells, and skips a chunk whose signature
 * agrees with the one kept in chunks. Otherwise the new signature is stored, temporary builders
 * are filled, and their meshes are swapped into the chunk's parts before the builders are
 * released. Shrubs have a part for each picture besides their wood, while water plants use two
 * fixed parts.
 */
namespace Reedhaven;

// Low plants on land and in the water, in chunks that are built again only when something in them changed.
public sealed partial class Island
{
    /// <summary>Chunks as large as those of the trees.</summary>
    const int PlantCount = TreeSide * TreeSide;

    static IntRect PlantCells(int t)
    {
        var (i, j) = TreeCorner(t);
        return new IntRect(i, j, TreeCells, TreeCells);
    }

    /// <summary>
    /// Chunks count along x first: the third column of the second row is 2 + TreeSide.
    /// </summary>
    static int PlantChunk(Vector3 at) => Grid.CellOnMap(at.X) / TreeCells + TreeSide * (Grid.CellOnMap(at.Z) / TreeCells);

    void BuildShrubs()
    {
        if (!kind.HasShrubs) return;
        for (var t = 0; t < PlantCount; t++)
        {
            var signature = Shrubs.Signature(World, Terrain, PlantCells(t));
            if (Stands(Built.Plants, t, signature)) continue;
            chunks[(Built.Plants, t)] = new Chunk(signature, null);

            var bark = new GeoBuilder();
            var textured = new Dictionary<(Texture, Texture?), GeoBuilder>();
            Shrubs.Build(World, Terrain, textured, bark, PlantCells(t));
            // An empty builder still goes to a part that exists, since Swap then takes its old
            // mesh away.
            if (ChunkPart(wood, Built.Plants, t, bark.Empty) is { } w) Swap(w, bark, "PlantWood." + t);
            // Pictures that this chunk no longer uses have no builder, so the swaps below would
            // leave their old meshes standing.
            foreach (var (key, whole) in plantFilters)
                if (!textured.ContainsKey(key) && ChunkPart(whole, Built.Plants, t, true) is { } gone) ClearMesh(gone);
            foreach (var (key, b) in textured)
            {
                Swap(ChunkPart(PlantFilter(key.Item1), Built.Plants, t, false)!, b, "Plants." + t);
                b.Release();
            }
            bark.Release();
        }
    }

    /// <summary>The part from which all chunks copy the material of one picture of plants.</summary>
    MeshRenderer PlantFilter(Texture picture)
    {
        // A part that was destroyed since is made again and replaces the old entry.
        if (plantFilters.TryGetValue((picture, null), out var known) && known.Alive()) return known;
        var material = Res.Paint("TexturedLit", ("_Cutoff", 0.4f), ("_Cull", 0), ("_VertexTint", 1), ("_Withers", 1));
        material.MainTexture = picture;
        return plantFilters[(picture, null)] = Show("Plants " + picture.Name, material, ShadowCasting.Off, reflected: false);
    }

    void BuildWaterPlants()
    {
        if (!kind.HasShrubs) return;
        for (var t = 0; t < PlantCount; t++)
        {
            // The signature also covers emb, which BuildIsland fills, so a full build has to come
            // first.
            var signature = WaterPlants.Signature(World, Terrain, emb, PlantCells(t));
            if (Stands(Built.WaterPlants, t, signature)) continue;
            chunks[(Built.WaterPlants, t)] = new Chunk(signature, null);

            GeoBuilder plants = new(), lotus = new();
            // Without a lotus material the lotus builder stays empty, and its part ends up without
            // a mesh.
            WaterPlants.Build(World, Terrain, emb, plants, lotusMaterial is not null ? lotus : null, PlantCells(t));
            if (ChunkPart(waterPlants, Built.WaterPlants, t, plants.Empty) is { } p) Swap(p, plants, "WaterPlants." + t);
            if (ChunkPart(inkLotus, Built.WaterPlants, t, lotus.Empty) is { } l) Swap(l, lotus, "InkLotus." + t);
            plants.Release();
            lotus.Release();
        }
    }
}
