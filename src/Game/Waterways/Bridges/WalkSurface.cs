using System.Collections;

namespace Reedhaven;

/// <summary>
/// The built surfaces that feet stand on. Paving and quays lie a little above the ground, so their triangles are drawn into
/// one map of heights, which is renewed when the island shows other meshes.
/// </summary>
public static class WalkSurface
{
    /// <summary>Edge of a cell of the map.</summary>
    const float Cell = 0.1f;

    /// <summary>What stands higher above the ground is not walked on.</summary>
    const float Reach = 0.15f;

    const int Cells = 960, HalfWorld = Grid.N / 2;

    /// <summary>The island's parts that are walked on.</summary>
    static readonly string[] Parts = ["Paving", "Embankments"];

    // NaN is no surface. A refresh fills the spare map, so that one cut short spoils nothing.
    static float[]? map, spare;
    static Mesh?[] seen = new Mesh?[Parts.Length];

    static Island? owner;
    static readonly MeshRenderer?[] filters = new MeshRenderer?[Parts.Length];

    /// <summary>The height to stand at, where the ground itself lies at the given one.</summary>
    public static float At(Island island, float x, float z, float ground)
    {
        var h = Height(island, x, z);
        return h >= ground && h <= ground + Reach ? h : ground;
    }

    /// <summary>Whether paving or a quay lies over the water at a point.</summary>
    public static bool CoversWater(Island island, float x, float z) => Height(island, x, z) > -0.015f;

    static float Height(Island island, float x, float z)
    {
        // A rebuild changes the parts one by one and refreshes the map itself at its end.
        if (map is null || island.UpToDate) Refresh(island);
        int ix = Maths.Floor((x + HalfWorld) / Cell), iz = Maths.Floor((z + HalfWorld) / Cell);
        return (uint)ix < Cells && (uint)iz < Cells ? map![ix + iz * Cells] : float.NaN;
    }

    /// <summary>The island's part of a name, or null.</summary>
    public static MeshRenderer? Filter(Island island, string name)
    {
        foreach (var child in island.Object.Children)
            if (child.Name == name) return child.Get<MeshRenderer>();
        return null;
    }

    static Mesh? Shown(Island island, int part)
    {
        if (owner != island) Array.Clear(filters);
        owner = island;
        if (!filters[part].Alive()) filters[part] = Filter(island, Parts[part]);
        return filters[part]?.Mesh;
    }

    public static void Refresh(Island island)
    {
        for (var steps = RefreshSteps(island, null); steps.MoveNext();) { }
    }

    /// <summary>Draws the map anew if a part shows another mesh.</summary>
    /// <param name="over">Whether the time of this frame is spent.</param>
    public static IEnumerator RefreshSteps(Island island, Func<bool>? over)
    {
        var same = map is not null;
        for (var n = 0; n < Parts.Length; n++) same &= Shown(island, n) == seen[n];
        if (same) yield break;

        var shown = new Mesh?[Parts.Length];
        for (var n = 0; n < Parts.Length; n++) shown[n] = Shown(island, n);
        var into = spare ?? new float[Cells * Cells];
        spare = null;
        Array.Fill(into, float.NaN);
        for (var n = 0; n < Parts.Length; n++)
        {
            if (shown[n] is not { Readable: true } mesh) continue;
            var place = filters[n]!.Object.LocalToWorld;
            var points = mesh.Get<Vector3>(VertexAttribute.Position);
            for (var i = 0; i < points.Length; i++) points[i] = place.Point(points[i]);
            var triangles = mesh.Triangles();
            for (var t = 0; t + 2 < triangles.Length; t += 3)
            {
                if (t > 0 && t % 3000 == 0 && over?.Invoke() == true) yield return null;
                Draw(into, points[triangles[t]], points[triangles[t + 1]], points[triangles[t + 2]]);
            }
        }
        (map, spare, seen) = (into, map, shown);
    }

    /// <summary>Draws one triangle; the highest surface wins, and steep ones are walls.</summary>
    static void Draw(float[] into, Vector3 p0, Vector3 p1, Vector3 p2)
    {
        Vector3 e1 = p1 - p0, e2 = p2 - p0, n = Vector3.Cross(e1, e2);
        var size = n.Length();
        if (size * size < 1e-12f || size <= 1e-5f || MathF.Abs(n.Y) / size < 0.7f) return;
        var den = e1.X * e2.Z - e1.Z * e2.X;
        if (MathF.Abs(den) < 1e-7f) return;

        Vector3 min = Vector3.Min(p0, Vector3.Min(p1, p2)), max = Vector3.Max(p0, Vector3.Max(p1, p2));
        int x0 = Math.Max(0, Index(min.X)), x1 = Math.Min(Cells - 1, Index(max.X)), z0 = Math.Max(0, Index(min.Z)), z1 = Math.Min(Cells - 1, Index(max.Z));
        for (var iz = z0; iz <= z1; iz++)
            for (var ix = x0; ix <= x1; ix++)
            {
                float dx = (ix + 0.5f) * Cell - HalfWorld - p0.X, dz = (iz + 0.5f) * Cell - HalfWorld - p0.Z;
                float s = (e2.Z * dx - e2.X * dz) / den, t = (e1.X * dz - e1.Z * dx) / den;
                // A little beyond the edges, or seams between triangles would stay open
                if (s < -0.01f || t < -0.01f || s + t > 1.01f) continue;
                var h = p0.Y + s * e1.Y + t * e2.Y;
                ref var old = ref into[ix + iz * Cells];
                if (float.IsNaN(old) || h > old) old = h;
            }

        static int Index(float x) => Maths.Floor((x + HalfWorld) / Cell);
    }
}
