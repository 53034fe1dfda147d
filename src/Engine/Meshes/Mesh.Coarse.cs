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

        const int Side = CoarseCells + 1;
        var chosen = new int[Side * Side * Side];
        var cells = new int[VertexCount];
        var nearest = new float[chosen.Length];
        Array.Fill(nearest, float.MaxValue);
        for (var i = 0; i < cells.Length; i++)
        {
            var p = (at[i] - low) / cell;
            int x = (int)p.X, y = (int)p.Y, z = (int)p.Z;
            var c = cells[i] = x + Side * (y + Side * z);
            var away = Vector3.DistanceSquared(p, new Vector3(x + 0.5f, y + 0.5f, z + 0.5f));
            if (away < nearest[c]) (nearest[c], chosen[c]) = (away, i);
        }

        var fine = Triangles();
        var all = new int[2 * fine.Length];
        fine.CopyTo(all, 0);
        var count = fine.Length;
        for (var i = 0; i + 2 < fine.Length; i += 3)
        {
            int a = chosen[cells[fine[i]]], b = chosen[cells[fine[i + 1]]], c = chosen[cells[fine[i + 2]]];
            if (a != b && b != c && c != a) (all[count++], all[count++], all[count++]) = (a, b, c);
        }
        SetIndices(all.AsSpan(0, count), WideIndices, new SubMesh(0, fine.Length) { Levels = [(0, fine.Length), (fine.Length, count - fine.Length)] });
    }
}
