/*
 * Holds for each vertex of a V by V grid an approximate distance to the nearest source, limited to
 * Cap. Update compares the new sources with its own copy: TakeSources boxes the differences,
 * Reached widens that box by means of the old distances, and TryLocalDistance recomputes only
 * there, with MeasureAll as the fallback. Both measure through Chamfer. Measuring stays inside
 * distanceArea, and a different area starts the field afresh. RunOn fills the vertices outside it,
 * so it has to follow the Update whose border values it should carry.
 */
using System.Numerics;

namespace Reedhaven;

/// <summary>The distance from every ground vertex to the nearest of some sources, kept up to date while sources come and go.</summary>
public sealed class DistanceField
{
    const int V = Grid.V;
    const float Side = 0.25f;
    /// <summary>
    /// Just under 0.25 times the root of 2. It must not drop below Side, because Reached takes a
    /// diagonal step to cost at least as much as a straight one.
    /// </summary>
    const float Diagonal = 0.3535525f;
    const float Cap = IslandTerrain.DistanceCap;

    /// <summary>Distances never reach further than this many vertices.</summary>
    const int Reach = 32;

    /// <summary>
    /// Scratch for TryLocalDistance, shared by all instances, so updates of two fields must not
    /// overlap.
    /// </summary>
    static float[] localDistance = [];

    public readonly float[] values = new float[V * V];
    /// <summary>
    /// Copy of the last input, current only inside distanceArea; TakeSources leaves the rest alone
    /// until a new area copies it whole.
    /// </summary>
    readonly bool[] sources = new bool[V * V];
    IntRect distanceArea;

    public float this[int v] => values[v];

    /// <summary>Measures again from new sources inside an area of vertices, and returns the part of it where distances may have moved.</summary>
    public IntRect Update(bool[] now, IntRect within)
    {
        if (distanceArea != within)
        {
            distanceArea = within;
            Array.Fill(values, Cap);
            now.CopyTo(sources, 0);
            MeasureAll();
            return new IntRect(0, 0, V, V);
        }

        // The order matters: sources is already new here while values is still old, and both
        // Reached and TryLocalDistance rely on that difference.
        if (TakeSources(now, out var onlyAdded) is not { } changed) return default;
        var reached = Reached(changed);
        if (!TryLocalDistance(reached, onlyAdded)) MeasureAll();
        return reached;
    }

    /// <summary>Carries the distances at the border of the measured area outward, until more is measured.</summary>
    public void RunOn()
    {
        // x1 and z1 are inclusive. Before the first Update the area is empty and x1 would be -1,
        // so an area must have been measured.
        int x0 = distanceArea.XMin, x1 = distanceArea.XMax - 1, z0 = distanceArea.YMin, z1 = distanceArea.YMax - 1;
        for (var z = 0; z < V; z++)
        {
            var row = values.AsSpan(V * z, V);
            // Rows beyond the area first take the nearest measured row; the two fills then stretch
            // its end values sideways.
            if (z < z0 || z > z1) values.AsSpan(V * Math.Clamp(z, z0, z1) + x0, x1 - x0 + 1).CopyTo(row[x0..]);
            row[..x0].Fill(row[x0]);
            row[(x1 + 1)..].Fill(row[x1]);
        }
    }

    /// <summary>Takes the new sources over and returns the box around all that differ, if any.</summary>
    IntRect? TakeSources(bool[] now, out bool onlyAdded)
    {
        onlyAdded = true;
        int left = V, right = -1, bottom = V, top = -1;
        for (var z = distanceArea.YMin; z < distanceArea.YMax; z++)
        {
            var old = sources.AsSpan(distanceArea.XMin + V * z, distanceArea.Width);
            var row = now.AsSpan(distanceArea.XMin + V * z, distanceArea.Width);
            // The common prefix skips the equal start of a row at once; an unchanged row never
            // enters the loop.
            for (var x = old.CommonPrefixLength(row); x < row.Length; x++)
            {
                if (old[x] == row[x]) continue;
                old[x] = row[x];
                if (!row[x]) onlyAdded = false;
                (left, right) = (Math.Min(left, distanceArea.XMin + x), Math.Max(right, distanceArea.XMin + x));
                (bottom, top) = (Math.Min(bottom, z), z);
            }
        }
        return right < 0 ? null : new IntRect(left, bottom, right - left + 1, top - bottom + 1);
    }

    /// <summary>The box around all vertices that may lie as near to the changed sources as to any other.</summary>
    IntRect Reached(IntRect changed)
    {
        var within = Around(changed, Reach);
        int left = within.XMax, right = left - 1, bottom = within.YMax, top = bottom - 1;
        for (var z = within.YMin; z < within.YMax; z++)
        {
            var deep = Math.Max(Math.Max(changed.YMin - z, z - changed.YMax + 1), 0);
            for (var x = within.XMin; x < within.XMax; x++)
            {
                // Side times the larger of the two axis offsets is the least a path from the
                // changed box can cost. Five columns and two rows away that is 1.25: an old value
                // of 1 cannot change, one of 1.25 is kept. Inside the box the bound is 0, so the
                // result always contains it.
                if (values[x + V * z] < Side * Math.Max(deep, Math.Max(changed.XMin - x, x - changed.XMax + 1))) continue;
                (left, right) = (Math.Min(left, x), Math.Max(right, x));
                (bottom, top) = (Math.Min(bottom, z), z);
            }
        }
        return new IntRect(left, bottom, right - left + 1, top - bottom + 1);
    }

    IntRect Around(IntRect r, int margin)
    {
        int x0 = Math.Max(r.XMin - margin, distanceArea.XMin), x1 = Math.Min(r.XMax + margin, distanceArea.XMax);
        int z0 = Math.Max(r.YMin - margin, distanceArea.YMin), z1 = Math.Min(r.YMax + margin, distanceArea.YMax);
        return new IntRect(x0, z0, x1 - x0, z1 - z0);
    }

    void MeasureAll()
    {
        for (var z = distanceArea.YMin; z < distanceArea.YMax; z++)
            for (var v = distanceArea.XMin + V * z; v < distanceArea.XMax + V * z; v++) values[v] = sources[v] ? 0 : Cap;
        Chamfer(values, V, distanceArea.XMin + V * distanceArea.YMin, distanceArea.Width, distanceArea.Height);
    }

    /// <summary>Mends the field in a window; false when that would not pay.</summary>
    bool TryLocalDistance(IntRect reached, bool onlyAdded)
    {
        // Where a source is gone, others from outside take its place.
        var window = onlyAdded ? reached : Around(reached, Reach);
        int width = window.Width, height = window.Height, count = width * height;
        // Declining happens before values is touched. In an area of 200 by 200, a window of 173 by
        // 173 is mended, one of 174 by 174 is not.
        if (count > 65536 || 4 * count >= 3 * distanceArea.Width * distanceArea.Height) return false;
        if (localDistance.Length < count) localDistance = new float[(int)BitOperations.RoundUpToPowerOf2((uint)count)];

        for (var z = 0; z < height; z++)
            for (var x = 0; x < width; x++)
            {
                var v = window.XMin + x + V * (window.YMin + z);
                // With additions only, just the new sources are seeds: they still have an old
                // value above 0. The old distances already account for the others.
                localDistance[x + width * z] = sources[v] && !(onlyAdded && values[v] == 0) ? 0 : Cap;
            }
        Chamfer(localDistance, width, 0, width, height);
        for (var z = reached.YMin; z < reached.YMax; z++)
            for (var x = reached.XMin; x < reached.XMax; x++)
            {
                var near = localDistance[x - window.XMin + width * (z - window.YMin)];
                ref var old = ref values[x + V * z];
                // Additions can only shorten a distance, so the minimum is enough. After a removal
                // distances may grow, so they are replaced, but only in reached; the margin around
                // it merely supplies sources.
                old = onlyAdded ? MathF.Min(old, near) : near;
            }
        return true;
    }

    /// <summary>Spreads distances from the zeros over a rectangle, forwards and then backwards.</summary>
    internal static void Chamfer(float[] d, int stride, int start, int width, int height)
    {
        // Forwards, each vertex looks left and at the row above. With a source at (0, 0), vertex
        // (2, 1) gets one straight and one diagonal step, 0.6035525. Neighbours outside the
        // rectangle are not read.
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
        // Backwards, the right and lower neighbours bring in sources that the first pass had not
        // yet met.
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
