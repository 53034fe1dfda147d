/*
 * Builds the island's stone and earth chunk by chunk, and its terraces as one piece. Each pass
 * hands Build a print computed from what the geometry depends on, with the callback that makes it;
 * 0 stands for a place with nothing to build. PlanRocks has to run before LayRocks, which reads
 * the list it fills in planned.
 */
namespace Reedhaven;

// Quays, broken coasts and rocks, in chunks as large as those of the trees, and terraces as a whole.
public sealed partial class Island
{
    /// <summary>The shape whose coasts were traced last.</summary>
    long coastShape;

    internal void BuildQuays()
    {
        town = NewBucket();
        Houses.Asia.Clear();
        foreach (var m in asiaMeshes)
            if (m is not null) Houses.Asia[GoodsLean.Base(m)] = m;
        bridges = Bridges.PlanAll(World);
        Rocks.Meshes = rockMeshes;

        // Quays are built around the places where bridges land, so the prints of planned and free
        // bridges are folded into one value for the whole island.
        var landings = new Fold();
        foreach (var plan in bridges.Concat(Bridges.Of(World).Free)) landings.Add(Bridges.Print(World, Terrain, plan));
        for (var t = 0; t < PlantCount; t++)
        {
            var cells = PlantCells(t);
            var print = Embankment.Print(World, emb, Terrain, cells);
            // A chunk without a quay keeps 0 whatever the bridges do; in the others a changed
            // landing alters the print though their own cells are the same.
            Build(Built.Quays, t, print == 0 ? 0 : print ^ landings.Value, P =>
                Embankment.Build(World, emb, Terrain, P.stone, p => Bridges.Lands(bridges, p) || Bridges.Lands(Bridges.Of(World).Free, p), cells));
        }
    }

    internal void PlanRocks()
    {
        planned = [];
        var coast = Rocks.Coast(World, Terrain, emb, Bridged);
        BuildBluffs(coast);
        Rocks.Plan(World, Terrain, emb, coast, planned, Bridged);
    }

    /// <summary>Few edits give the land another shape, without which its coasts need not be traced again.</summary>
    void BuildBluffs(List<(int i, int j)> coast)
    {
        var shape = Bluffs.Print(World, Terrain, coast);
        if (coastShape != shape) Terrain.Coasts = Bluffs.Trace(World, Terrain, coast, TreeCells);
        coastShape = shape;
        for (var t = 0; t < Terrain.Coasts.Length; t++) Build(Built.Bluffs, t, Terrain.Coasts[t].Print(), P => Terrain.Coasts[t].Build(P.earth));
    }

    void BuildTerraces()
    {
        var print = Reedhaven.Fields.Print(World, Terrain);
        hasTerraces = print != 0;
        Build(Built.Terraces, 0, print, P => Reedhaven.Fields.Build(World, Terrain, P.stone, P.earth));
    }

    void LayRocks()
    {
        var places = planned.ToLookup(static rock => PlantChunk(rock.At));
        for (var t = 0; t < PlantCount; t++)
        {
            var print = new Fold();
            foreach (var rock in places[t]) print.Add(rock.GetHashCode());
            // The lookup yields an empty sequence for a chunk without rocks, so Contains decides
            // that its print is 0 and not that of an empty fold.
            Build(Built.Rocks, t, places.Contains(t) ? print.Value : 0, P =>
            {
                foreach (var rock in places[t]) rock.Build(P.stone);
            });
        }
    }
}
