/*
 * Rebuilds the street stairs, then the paving of each plant chunk, then each bridge as its own
 * chunk, yielding whenever it runs over budget.
 */
using System.Collections;

namespace Reedhaven;

// Lanes by chunk, and each bridge for itself.
public sealed partial class Island
{
    IEnumerator BuildBridges(List<Bridges.Plan> plans)
    {
        Flights = Bridges.StreetStairs(World, Terrain, town.stone);
        var lanes = new Bridges.Lanes(World, Terrain, plans, Flights, workPads);
        var flagway = new Bridges.Flagway(World, Terrain, plans, Flights, workPads);
        for (var t = 0; t < PlantCount; t++)
        {
            var cells = PlantCells(t);
            if (Snowland) Build(Built.Lanes, t, flagway.Print(cells), P => flagway.Pave(P, cells));
            else Build(Built.Lanes, t, lanes.Print(cells), P => lanes.Pave(P, cells));
            if (OverBudget()) yield return null;
        }

        // Keys taken in this pass. Plans that share i, j and dj would get the same number, so a
        // later one moves up by 2 · N · N until its key is free.
        var standing = new HashSet<(Built, int)>();
        foreach (var plan in plans)
        {
            // One cell can be the first of several, mostly along different axes
            var place = 2 * (plan.i + Grid.N * plan.j) + plan.dj;
            while (!standing.Add((Built.Bridges, place))) place += 2 * Grid.N * Grid.N;
            Build(Built.Bridges, place, Bridges.Print(World, Terrain, plan), P => Bridges.BuildOne(World, Terrain, P, plan));
            if (OverBudget()) yield return null;
        }
        // ToList copies the keys first, since chunks may not change while it is enumerated.
        // ShowChunks later clears the meshes.
        foreach (var bridge in chunks.Keys.Where(c => c.What == Built.Bridges && !standing.Contains(c)).ToList()) chunks.Remove(bridge);
        Bridges.BuildFlatJunctions(World, town, plans);
    }
}
