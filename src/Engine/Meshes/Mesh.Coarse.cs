namespace Reedhaven.Engine;

// The same shape for an eye far away
public sealed partial class Mesh
{
    /// <summary>How many cells of the coarse shape lie along the diagonal of the whole.</summary>
    internal const int CoarseCells = 15;

    /// <summary>
    /// Gives a mesh of one piece a second, coarse level, which the renderer takes where its cells are about as small as pixels.
    /// Both share the vertices: the one nearest to the middle of a cell stands for all others in it.
    /// </summary>
    public void AddCoarseLevel()
    {
        if (VertexCount == 0) return;
        var at = Channel<Vector3>(VertexAttribute.Position);
        Vector3 low = at[0], high = low;
        for (var i = 1; i < at.Count; i++) (low, high) = (Vector3.Min(low, at[i]), Vector3.Max(high, at[i]));
        var cell = Vector3.Distance(low, high) / CoarseCells;
        if (cell == 0) return;

        // On the stack and from the pool: villagers bring dozens of small meshes with them.
        const int Side = CoarseCells + 1;
        Span<int> chosen = stackalloc int[Side * Side * Side];
        Span<float> nearest = stackalloc float[chosen.Length];
        nearest.Fill(float.MaxValue);
        GrowList<int> cells = new(), all = new();
        for (var i = 0; i < at.Count; i++)
        {
            var p = (at[i] - low) / cell;
            int x = (int)p.X, y = (int)p.Y, z = (int)p.Z, c = x + Side * (y + Side * z);
            cells.Add(c);
            var away = Vector3.DistanceSquared(p, new Vector3(x + 0.5f, y + 0.5f, z + 0.5f));
            if (away < nearest[c]) (nearest[c], chosen[c]) = (away, i);
        }

        var fine = subMeshes[0].IndexCount;
        ReadIndices(0, all.Append(fine));
        for (var i = 0; i + 2 < fine; i += 3)
        {
            int a = chosen[cells[all[i]]], b = chosen[cells[all[i + 1]]], c = chosen[cells[all[i + 2]]];
            if (a != b && b != c && c != a) all.AddRange([a, b, c]);
        }
        SetIndices(all.Span, WideIndices, new SubMesh(0, fine) { Levels = [(0, fine), (fine, all.Count - fine)] });
        cells.Release();
        all.Release();
    }
}
