namespace Reedhaven;

/// <summary>
/// Plain concrete below the buildings of the ruined town, down to the lowest ground on their lots, so that none hangs
/// over a slope. There is one mesh for each chunk of the map.
/// </summary>
static class Foundations
{
    /// <summary>How far the concrete reaches beyond the walls, above their foot, and into the ground.</summary>
    const float Ledge = 0.025f, Above = 0.004f, Below = 0.05f;

    /// <summary>On ground as level as this none is needed.</summary>
    const float Level = 0.012f;

    sealed class Chunk
    {
        public int print;
        public MeshRenderer? shown;
    }

    static readonly Dictionary<int, Chunk> chunks = [];
    static readonly GeoBuilder geometry = new("foundations");
    static readonly PropertyBlock aged = new();

    static Foundations()
    {
        aged.Set("_Age", 0.7f);
        aged.Set("_Dirt", 0.8f);
    }

    public static void Reset() => chunks.Clear();

    public static void Build(SceneObject root, IslandTerrain t, List<WastelandTown.Lot> lots, BuildCatalog catalog)
    {
        if (Res.Load<PrefabHolder>("WastelandParts/foundation")?.prefab?.Get<MeshRenderer>() is not { Mesh: { } block, Material: { } material }) return;
        var blocks = new Dictionary<int, List<Matrix4x4>>();
        foreach (var lot in lots)
        {
            if (catalog.Find(lot.id) is not { } e) continue;
            var lowest = lot.at.Y;
            foreach (var k in lot.cells)
                for (var corner = 0; corner < 9; corner++)
                    lowest = MathF.Min(lowest, t.HeightAt(k % Grid.N - 48 + corner % 3 / 2f, k / Grid.N - 48 + corner / 3 / 2f));
            if (lot.at.Y - lowest < Level) continue;
            var s = lot.scale * e.scale;
            var size = new Vector3(s * e.size.X + 2 * Ledge, lot.at.Y + Above - lowest + Below, s * e.size.Z + 2 * Ledge);
            var chunk = WastelandBatch.IdOf(lot.at);
            if (!blocks.TryGetValue(chunk, out var its)) blocks[chunk] = its = [];
            its.Add(Matrix4x4.TRS(lot.at with { Y = lot.at.Y + Above - size.Y }, Rotation.Euler(0, lot.yaw, 0), size));
        }

        foreach (var (id, its) in blocks)
        {
            var print = new HashCode();
            foreach (var place in its) print.Add(place);
            if (!chunks.TryGetValue(id, out var chunk)) chunks[id] = chunk = new Chunk();
            else if (chunk.print == print.ToHashCode() && chunk.shown.Alive()) continue;
            chunk.print = print.ToHashCode();
            Show(chunk, root, block, material, its);
        }
        foreach (var (id, chunk) in chunks)
        {
            if (blocks.ContainsKey(id)) continue;
            Clear(chunk);
            chunks.Remove(id);
        }
    }

    static void Show(Chunk chunk, SceneObject root, Mesh block, Material material, List<Matrix4x4> places)
    {
        Clear(chunk);
        foreach (var place in places)
        {
            var first = geometry.Count;
            geometry.Add(block, place, Colours.White);
            // The stains go by the place in the building, in metres.
            var own = geometry.bb.From(first);
            for (var n = 0; n < own.Length; n++) own[n] = GeoBuilder.Source(block, false).v[n] * place.AxisLengths / WastelandBatch.Metre;
            geometry.aux.From(first).Fill(new Vector2(1 + Noise.Hash(Maths.Round(50 * place.Translation.X), Maths.Round(50 * place.Translation.Z), 61), 0));
        }
        chunk.shown = new SceneObject("Foundations", root).Add<MeshRenderer>();
        (chunk.shown.Mesh, chunk.shown.Material) = (geometry.ToMesh("Foundations"), material);
        chunk.shown.Override(aged);
        chunk.shown.Mesh.UploadAndFree();
        geometry.Clear();
    }

    static void Clear(Chunk chunk)
    {
        if (!chunk.shown.Alive()) return;
        chunk.shown.Mesh?.Destroy();
        chunk.shown.Object.Destroy();
    }
}
