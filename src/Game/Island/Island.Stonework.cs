namespace Reedhaven;

// Quays, lanes and broken coasts, in chunks as large as those of the trees, and terraces as a whole: built again only when something has changed that they are made of.
public sealed partial class Island
{
    MeshRenderer quays = null!, bluffs = null!, terraces = null!, terraceTurf = null!;

    /// <summary>What each part was last made of, as a number.</summary>
    readonly Dictionary<MeshRenderer, long> stonework = [];

    /// <summary>The parts that feet may stand on.</summary>
    internal IEnumerable<MeshRenderer> Walked => stonework.Keys.Append(paving).Append(stones);

    internal void BuildQuays()
    {
        town = NewBucket();
        Houses.Asia.Clear();
        foreach (var m in asiaMeshes)
            if (m is not null) Houses.Asia[GoodsLean.Base(m)] = m;
        bridges = Bridges.PlanAll(World);
        Rocks.Meshes = rockMeshes;

        var landings = new Fold();
        foreach (var plan in bridges.Concat(Bridges.Free)) landings.Add(Bridges.Print(World, Terrain, plan));
        for (var t = 0; t < PlantCount; t++)
        {
            var cells = PlantCells(t);
            var print = Embankment.Print(World, emb, Terrain, cells);
            BuildStonework(quays, QuayChunks + t, print == 0 ? 0 : print ^ landings.Value, g =>
                Embankment.Build(World, emb, Terrain, g, p => Bridges.Lands(bridges, p) || Bridges.Lands(Bridges.Free, p), cells));
        }
    }

    internal void PlanRocks()
    {
        planned = [];
        var coast = Rocks.Coast(World, Terrain, emb, Bridged);
        Rocks.Plan(World, Terrain, emb, coast, planned, Bridged);
        BuildBluffs(coast);
    }

    /// <summary>Few edits give the land another shape, without which its coasts need not be traced again.</summary>
    void BuildBluffs(List<(int i, int j)> coast)
    {
        var shape = Bluffs.Print(World, Terrain, coast);
        if (!stonework.TryGetValue(bluffs, out var traced) || traced != shape) Terrain.Coasts = Bluffs.Trace(World, Terrain, coast, TreeCells);
        stonework[bluffs] = shape;
        for (var t = 0; t < Terrain.Coasts.Length; t++) BuildStonework(bluffs, BluffChunks + t, Terrain.Coasts[t].Print(), Terrain.Coasts[t].Build);
    }

    void BuildTerraces()
    {
        var print = Reedhaven.Fields.Print(World, Terrain);
        hasTerraces = print != 0;
        BuildStonework(terraces, print, g =>
        {
            var turf = new GeoBuilder("turf");
            Reedhaven.Fields.Build(World, Terrain, g, turf);
            BuildStonework(terraceTurf, print, own => own.Add(turf));
            turf.Release();
        });
    }

    /// <summary>Builds one chunk of a part; a print of 0 stands for nothing at all.</summary>
    void BuildStonework(MeshRenderer whole, int chunk, long print, Action<GeoBuilder> build)
    {
        if (ChunkFilter(whole, chunk, print == 0) is { } part) BuildStonework(part, print, build);
    }

    /// <summary>Makes a part's mesh, which is shown with the rest of the town.</summary>
    void BuildStonework(MeshRenderer part, long print, Action<GeoBuilder> build)
    {
        if (stonework.TryGetValue(part, out var before) && before == print) return;
        var g = new GeoBuilder("stone");
        build(g);
        if (Make(part, g, part.Object.Name) is { } made) waiting.Add(made);
        g.Release();
        stonework[part] = print;
    }
}
