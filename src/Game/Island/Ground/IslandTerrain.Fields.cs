namespace Reedhaven;

// Distances from every vertex to the nearest water, land, path, building, tree, paving and yard.
public sealed partial class IslandTerrain
{
    const float Side = 0.25f;
    const float Diagonal = 0.3535525f;

    /// <summary>Distances never reach further than this many vertices.</summary>
    const int Reach = 32;

    readonly float[] dWater = new float[V * V];
    readonly float[] dLand = new float[V * V];
    readonly float[] dPath = new float[V * V];
    readonly float[] dBuild = new float[V * V];
    readonly float[] dTree = new float[V * V];
    readonly float[] dPave = new float[V * V];
    readonly float[] dYard = new float[V * V];

    readonly bool[] src = new bool[V * V];
    IntRect distanceArea;
    float[] localDistance = [];

    /// <summary>Some distance changed since the shading last looked.</summary>
    bool distancesMoved;

    void Fields(World w)
    {
        for (var v = 0; v < src.Length; v++) src[v] = heights[v] < 0;
        Distance(dWater);
        for (var v = 0; v < src.Length; v++) src[v] = heights[v] >= 0;
        Distance(dLand);

        MarkFeatures(w, Feature.Path);
        if (!w.desert)
            foreach (var k in Houses.PlazaCellsOf(w)) StampCell(k % Grid.N, k / Grid.N);
        Distance(dPave);

        // Trodden ground around everything where people stand, and stream beds, join the paving.
        foreach (var spot in Houses.StallSpots(w)) StampDisc(spot.at, 0.3f);
        foreach (var spot in Houses.SceneSpots(w))
            if (spot.kind != Houses.Scene.Kite) StampDisc(spot.at, spot.kind == Houses.Scene.Story ? 0.55f : 0.38f);
        foreach (var spot in Houses.AnnexSpots(w))
            if (spot.kind != 2) StampDisc(new Vector2(Grid.CellX(spot.i) - 0.3f * spot.dx, Grid.CellZ(spot.j) - 0.3f * spot.dz), 0.45f);
        if (!w.desert)
        {
            foreach (var spot in Houses.FootSpots(w)) StampDisc(spot.at, 0.34f);
            foreach (var bed in Houses.Beds(w)) StampDisc(bed.at, 0.5f);
            foreach (var path in Streams.Paths(w))
                for (var k = 0; k < path.Count; k += 2)
                    StampDisc(new Vector2(path[k].X, path[k].Z), (0.09f + 0.11f * k / path.Count) * 1.3f);
        }
        Distance(dPath);

        MarkFeatures(w, Feature.House, Feature.Pavilion, Feature.Custom);
        Distance(dBuild);
        var area = Grid.Area;
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
                if (w.yard[i + Grid.N * j] == Houses.Courtyard) StampCell(i, j);
        Distance(dYard);

        MarkFeatures(w, Feature.Tree);
        Distance(dTree);
        distanceArea = area;
    }

    /// <summary>Makes sources of the land cells that carry one of these.</summary>
    void MarkFeatures(World w, params ReadOnlySpan<Feature> which)
    {
        Array.Clear(src);
        var area = Grid.Area;
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
            {
                var k = i + Grid.N * j;
                if (w.ground[k] == (byte)Ground.Land && which.Contains((Feature)w.feature[k])) StampCell(i, j);
            }
    }

    void StampCell(int i, int j)
    {
        for (var z = 4 * j; z <= 4 * j + 4; z++) src.AsSpan(4 * i + V * z, 5).Fill(true);
    }

    void StampDisc(Vector2 at, float radius)
    {
        float cx = (at.X + 48) * 4, cz = (at.Y + 48) * 4, r = radius * 4;
        int x0 = Math.Max((int)(cx - r), 0), x1 = Math.Min((int)(cx + r) + 1, Last);
        int z0 = Math.Max((int)(cz - r), 0), z1 = Math.Min((int)(cz + r) + 1, Last);
        for (var z = z0; z <= z1; z++)
            for (var x = x0; x <= x1; x++)
                if ((x - cx) * (x - cx) + (z - cz) * (z - cz) <= r * r) src[x + V * z] = true;
    }

    /// <summary>Brings one field up to date with the marked sources; unchanged sources cost one look.</summary>
    void Distance(float[] d)
    {
        var area = Grid.Area;
        int x0 = 4 * area.XMin, x1 = 4 * area.XMax, z0 = 4 * area.YMin, z1 = 4 * area.YMax;
        if (area != distanceArea)
        {
            distancesMoved = true;
            Array.Fill(d, DistanceCap);
        }
        else
        {
            var (firstX, firstZ) = FirstMismatch(d, x0, z0, x1, z1);
            if (firstX < 0) return;
            distancesMoved = true;
            if (TryLocalDistance(d, x0, z0, x1, z1, firstX, firstZ)) return;
        }
        for (var z = z0; z <= z1; z++)
            for (var v = x0 + V * z; v <= x1 + V * z; v++) d[v] = src[v] ? 0 : DistanceCap;
        Chamfer(d, V, x0 + V * z0, x1 - x0 + 1, z1 - z0 + 1);
    }

    (int X, int Z) FirstMismatch(float[] d, int x0, int z0, int x1, int z1)
    {
        for (var z = z0; z <= z1; z++)
            for (var x = x0; x <= x1; x++)
                if (src[x + V * z] != (d[x + V * z] == 0)) return (x, z);
        return (-1, -1);
    }

    /// <summary>Mends the field in a window around the changed sources; false when that would not pay.</summary>
    bool TryLocalDistance(float[] d, int x0, int z0, int x1, int z1, int firstX, int firstZ)
    {
        int left = firstX, right = firstX, bottom = firstZ;
        var onlyAdded = true;
        for (var z = firstZ; z <= z1; z++)
            for (var x = x0; x <= x1; x++)
            {
                var v = x + V * z;
                if (src[v] == (d[v] == 0)) continue;
                (left, right, bottom) = (Math.Min(left, x), Math.Max(right, x), z);
                if (!src[v]) onlyAdded = false;
            }

        int ix0 = Math.Max(left - Reach, x0), ix1 = Math.Min(right + Reach, x1);
        int iz0 = Math.Max(firstZ - Reach, z0), iz1 = Math.Min(bottom + Reach, z1);
        var margin = onlyAdded ? 0 : Reach;
        int wx0 = Math.Max(left - Reach - margin, x0), wx1 = Math.Min(right + Reach + margin, x1);
        int wz0 = Math.Max(firstZ - Reach - margin, z0), wz1 = Math.Min(bottom + Reach + margin, z1);
        int width = wx1 - wx0 + 1, height = wz1 - wz0 + 1, count = width * height;
        if (count > 65536 || 4 * count >= 3 * (x1 - x0 + 1) * (z1 - z0 + 1)) return false;
        if (localDistance.Length < count) localDistance = new float[(int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)count)];

        for (var z = 0; z < height; z++)
            for (var x = 0; x < width; x++)
            {
                var v = wx0 + x + V * (wz0 + z);
                localDistance[x + width * z] = src[v] && !(onlyAdded && d[v] == 0) ? 0 : DistanceCap;
            }
        Chamfer(localDistance, width, 0, width, height);
        for (var z = iz0; z <= iz1; z++)
            for (var x = ix0; x <= ix1; x++)
            {
                var near = localDistance[x - wx0 + width * (z - wz0)];
                ref var old = ref d[x + V * z];
                old = onlyAdded ? MathF.Min(old, near) : near;
            }
        return true;
    }

    /// <summary>Spreads distances from the zeros over a rectangle, forwards and then backwards.</summary>
    static void Chamfer(float[] d, int stride, int start, int width, int height)
    {
        for (var z = 0; z < height; z++)
        {
            var row = d.AsSpan(start + stride * z, width);
            var above = z > 0 ? d.AsSpan(start + stride * (z - 1), width) : default;
            for (var x = 0; x < row.Length; x++)
            {
                var m = row[x];
                if (m == 0) continue;
                if (x > 0) m = MathF.Min(m, row[x - 1] + Side);
                if (z > 0)
                {
                    m = MathF.Min(m, above[x] + Side);
                    if (x > 0) m = MathF.Min(m, above[x - 1] + Diagonal);
                    if (x + 1 < above.Length) m = MathF.Min(m, above[x + 1] + Diagonal);
                }
                row[x] = m;
            }
        }
        for (var z = height - 1; z >= 0; z--)
        {
            var row = d.AsSpan(start + stride * z, width);
            var below = z + 1 < height ? d.AsSpan(start + stride * (z + 1), width) : default;
            for (var x = row.Length - 1; x >= 0; x--)
            {
                var m = row[x];
                if (m == 0) continue;
                if (x + 1 < row.Length) m = MathF.Min(m, row[x + 1] + Side);
                if (below.Length > 0)
                {
                    m = MathF.Min(m, below[x] + Side);
                    if (x + 1 < below.Length) m = MathF.Min(m, below[x + 1] + Diagonal);
                    if (x > 0) m = MathF.Min(m, below[x - 1] + Diagonal);
                }
                row[x] = m;
            }
        }
    }
}
