using System.Runtime.InteropServices;

namespace Reedhaven;

// The same shape for an eye far away
public sealed partial class CreatureMesh
{
    /// <summary>A mesh in which all vertices within a cell of this size have become one. What is thinner is gone.</summary>
    public CreatureMesh Coarser(float cell)
    {
        var coarse = new CreatureMesh();
        var cells = new Dictionary<(int, int, int), int>();
        var to = new int[Count];
        List<int> merged = [];
        for (var i = 0; i < Count; i++)
        {
            var p = pos[i] / cell;
            ref var place = ref CollectionsMarshal.GetValueRefOrAddDefault(cells, (Maths.Round(p.X), Maths.Round(p.Y), Maths.Round(p.Z)), out var known);
            if (!known)
            {
                place = merged.Count;
                merged.Add(0);
                coarse.pos.Add(default);
                coarse.nor.Add(default);
                coarse.col.Add(default);
                coarse.aux.Add(aux[i]);
                coarse.pat.Add(pat[i]);
            }
            to[i] = place;
            merged[place]++;
            coarse.pos[place] += pos[i];
            coarse.nor[place] += nor[i];
            coarse.col[place] += col[i];
        }
        for (var i = 0; i < merged.Count; i++)
        {
            coarse.pos[i] /= merged[i];
            coarse.nor[i] = Maths.Normalise(coarse.nor[i]);
            coarse.col[i] /= merged[i];
        }

        var triangles = new HashSet<(int, int, int)>();
        for (var i = 0; i < idx.Count; i += 3)
        {
            int a = to[idx[i]], b = to[idx[i + 1]], c = to[idx[i + 2]];
            if (a == b || b == c || c == a) continue;
            // Seen from both sides, so that one of two that lie back to back is enough.
            int low = Math.Min(a, Math.Min(b, c)), high = Math.Max(a, Math.Max(b, c));
            if (triangles.Add((low, a + b + c - low - high, high))) coarse.Tri(a, b, c);
        }
        return coarse;
    }
}
