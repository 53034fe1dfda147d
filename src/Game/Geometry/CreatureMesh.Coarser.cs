namespace Reedhaven;

// The same shape for an eye far away
public sealed partial class CreatureMesh
{
    /// <summary>A mesh in which all vertices within a cell of this size have become one. What is thinner is gone.</summary>
    public CreatureMesh Coarser(float cell)
    {
        var coarse = new CreatureMesh();
        if (Empty) return coarse;
        Vector3 low = pos[0], high = low;
        foreach (var p in pos)
        {
            low = Vector3.Min(low, p);
            high = Vector3.Max(high, p);
        }
        var size = (high - low) / cell;
        int nx = (int)size.X + 2, ny = (int)size.Y + 2;

        // One vertex more than the number in the cell, 0 while it is empty
        var cells = new int[nx * ny * ((int)size.Z + 2)];
        var to = new int[Count];
        var merged = new int[Count];
        for (var i = 0; i < Count; i++)
        {
            var p = (pos[i] - low) / cell + new Vector3(0.5f);
            ref var vertex = ref cells[(int)p.X + nx * ((int)p.Y + ny * (int)p.Z)];
            if (vertex == 0)
            {
                coarse.pos.Add(default);
                coarse.nor.Add(default);
                coarse.col.Add(default);
                coarse.aux.Add(aux[i]);
                coarse.pat.Add(pat[i]);
                vertex = coarse.Count;
            }
            var v = to[i] = vertex - 1;
            merged[v]++;
            coarse.pos[v] += pos[i];
            coarse.nor[v] += nor[i];
            coarse.col[v] += col[i];
        }
        for (var v = 0; v < coarse.Count; v++)
        {
            coarse.pos[v] /= merged[v];
            coarse.nor[v] = Maths.Normalise(coarse.nor[v]);
            coarse.col[v] /= merged[v];
        }

        var triangles = new HashSet<long>();
        for (var i = 0; i < idx.Count; i += 3)
        {
            int a = to[idx[i]], b = to[idx[i + 1]], c = to[idx[i + 2]];
            if (a == b || b == c || c == a) continue;
            // Creatures are seen from both sides, so one of two that lie back to back is enough.
            long first = Math.Min(a, Math.Min(b, c)), last = Math.Max(a, Math.Max(b, c));
            if (triangles.Add((first * coarse.Count + (a + b + c - first - last)) * coarse.Count + last)) coarse.Tri(a, b, c);
        }
        return coarse;
    }
}
