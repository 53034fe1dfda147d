/*
 * Turns the map into distances that shading, rock and plants read at each vertex. Height has
 * already filled the water and land masks when RebuildSteps calls Fields; the other sources are
 * stamped into the shared grid src. Each Distance call takes src as it stands at that moment, and
 * only MarkFeatures clears it, so the order of stamps and calls decides what a field measures.
 * Areas that moved gather in distancesMoved until FindChanges reads and empties the list.
 */
namespace Reedhaven;

// Distances from every vertex to the nearest water, land, path, building, tree, paving and yard.
public sealed partial class IslandTerrain
{
    readonly DistanceField dWater = new(), dLand = new(), dPath = new(), dBuild = new(), dTree = new(), dPave = new(), dYard = new();
    readonly bool[] src = new bool[V * V], water = new bool[V * V], land = new bool[V * V];

    /// <summary>Where distances may have changed since the shading last looked.</summary>
    readonly List<IntRect> distancesMoved = [];

    /// <summary>The cells on which bridges lay their own paving. Nothing grows there.</summary>
    public HashSet<int> PavedBanks { get; private set; } = [];

    void Fields(World w)
    {
        Distance(dWater, water);
        Distance(dLand, land);

        MarkFeatures(w, Feature.Path);
        if (!w.desert)
        {
            foreach (var k in Houses.PlazaCellsOf(w)) StampCell(k % Grid.N, k / Grid.N);
            // Slants come after the plain cells, since cutting a corner can only take away what is
            // already stamped.
            StampSlants(Houses.StreetSlants(w));
        }
        // Taken before the looser ground is added: src is not cleared here, so dPath below
        // measures to all of this paving and more.
        Distance(dPave);

        // Trodden ground around everything where people stand, and stream beds, join the paving.
        foreach (var spot in Houses.StallSpots(w)) StampDisc(spot.at, 0.3f);
        foreach (var spot in Houses.SceneSpots(w))
            if (spot.kind != Houses.Scene.Kite) StampDisc(spot.at, spot.kind == Houses.Scene.Story ? 0.55f : 0.38f);
        foreach (var spot in Houses.AnnexSpots(w))
            if (spot.kind != 2) StampDisc(new Vector2(Grid.CellX(spot.i) - 0.3f * spot.dx, Grid.CellZ(spot.j) - 0.3f * spot.dz), 0.45f);
        PavedBanks = [.. Bridges.Preview(w).SelectMany(static b => b.PavedBanks())];
        foreach (var k in PavedBanks) StampCell(k % Grid.N, k / Grid.N);
        if (!w.desert)
        {
            foreach (var spot in Houses.FootSpots(w)) StampDisc(spot.at, 0.34f);
            foreach (var bed in Houses.Beds(w)) StampDisc(bed.at, 0.5f);
            streams = Streams.Paths(w);
            // Discs widen downstream, from a radius of 0.117 at the first point to just under 0.26
            // at the last.
            foreach (var path in streams)
                for (var k = 0; k < path.Count; k += 2)
                    StampDisc(new Vector2(path[k].X, path[k].Z), (0.09f + 0.11f * k / path.Count) * 1.3f);
        }
        Distance(dPath);

        MarkFeatures(w, Feature.House, Feature.Pavilion, Feature.Custom);
        Distance(dBuild);
        var area = w.area;
        // The buildings are still in src, so dYard is the distance to a building or a courtyard,
        // whichever is nearer.
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
                if (w.yard[i + Grid.N * j] == Houses.Courtyard) StampCell(i, j);
        Distance(dYard);

        MarkFeatures(w, Feature.Tree);
        Distance(dTree);
    }

    /// <summary>Makes sources of the land cells that carry one of these.</summary>
    void MarkFeatures(World w, params ReadOnlySpan<Feature> which)
    {
        Array.Clear(src);
        var area = w.area;
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
            {
                var k = i + Grid.N * j;
                if (w.ground[k] == (byte)Ground.Land && which.Contains((Feature)w.feature[k])) StampCell(i, j);
            }
    }

    void StampCell(int i, int j)
    {
        // A cell owns the vertices on all four of its edges, 5 by 5, and shares them with its
        // neighbours: cell (2, 3) fills x 8 to 12 and z 12 to 16.
        for (var z = 4 * j; z <= 4 * j + 4; z++) src.AsSpan(4 * i + V * z, 5).Fill(true);
    }

    /// <summary>Takes the cut corners out of the streets and adds the filled ones.</summary>
    void StampSlants(Slants slants)
    {
        for (var k = 0; k < Grid.N * Grid.N; k++)
        {
            if (!slants.Touches(k)) continue;
            int i = k % Grid.N, j = k / Grid.N;
            for (var z = 0; z <= 4; z++)
                for (var x = 0; x <= 4; x++)
                {
                    // The small tolerance counts vertices lying on the slanted line itself as
                    // paved in both cases.
                    ref var paved = ref src[4 * i + x + V * (4 * j + z)];
                    if (slants.Way(i, j)) paved &= slants.Open(i, j, 0.25f * x, 0.25f * z, 1) > -0.01f;
                    else paved |= slants.Open(i, j, 0.25f * x, 0.25f * z, -1) > -0.01f;
                }
        }
    }

    void StampDisc(Vector2 at, float radius)
    {
        // From world units to vertices, four to a unit with the origin at 192. A radius of 0.3
        // there becomes 1.2 vertices and marks the middle one and its four direct neighbours, but
        // no diagonal ones.
        float cx = (at.X + 48) * 4, cz = (at.Y + 48) * 4, r = radius * 4;
        int x0 = Math.Max((int)(cx - r), 0), x1 = Math.Min((int)(cx + r) + 1, Last);
        int z0 = Math.Max((int)(cz - r), 0), z1 = Math.Min((int)(cz + r) + 1, Last);
        for (var z = z0; z <= z1; z++)
            for (var x = x0; x <= x1; x++)
                if ((x - cx) * (x - cx) + (z - cz) * (z - cz) <= r * r) src[x + V * z] = true;
    }

    void Distance(DistanceField d) => Distance(d, src);

    void Distance(DistanceField d, bool[] sources)
    {
        // The extra one takes in the far edge: 10 cells span 41 vertices.
        var moved = d.Update(sources, new IntRect(4 * trimmed.XMin, 4 * trimmed.YMin, 4 * trimmed.Width + 1, 4 * trimmed.Height + 1));
        if (moved.Width > 0) distancesMoved.Add(moved);
    }
}
