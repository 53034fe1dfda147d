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

    /// <summary>What stands higher above the ground is not walked on, but for stairs before a cliff.</summary>
    const float Reach = 0.15f, StairReach = 2;

    const int Cells = 960;

    /// <summary>The island's parts that are walked on.</summary>
    static readonly string[] Parts = ["Paving", "Embankments"];

    /// <summary>Heights, NaN where there is no surface, and where stairs are.</summary>
    sealed class Map
    {
        public readonly float[] Heights = new float[Cells * Cells];
        public readonly bool[] Stairs = new bool[Cells * Cells];
    }

    // A refresh fills the spare map, so that one cut short spoils nothing.
    static Map? map, spare;
    static Mesh?[] seen = new Mesh?[Parts.Length];

    static Island? owner;
    static readonly MeshRenderer?[] filters = new MeshRenderer?[Parts.Length];

    /// <summary>The height to stand at, where the ground itself lies at the given one.</summary>
    public static float At(Island island, float x, float z, float ground)
    {
        var k = Find(island, x, z);
        if (k < 0) return ground;
        var h = map!.Heights[k];
        return h >= ground && h <= ground + (map.Stairs[k] ? StairReach : Reach) ? h : ground;
    }

    /// <summary>Whether paving or a quay lies over the water at a point.</summary>
    public static bool CoversWater(Island island, float x, float z) => Find(island, x, z) is >= 0 and var k && map!.Heights[k] > -0.015f;

    /// <summary>The cell of the up-to-date map at a point, −1 beside it.</summary>
    static int Find(Island island, float x, float z)
    {
        // A rebuild changes the parts one by one and refreshes the map itself at its end.
        if (map is null || island.UpToDate) Refresh(island);
        int ix = Index(x), iz = Index(z);
        return (uint)ix < Cells && (uint)iz < Cells ? ix + iz * Cells : -1;
    }

    static int Index(float x) => HeightRaster.Index(x, Cell);
    static float Centre(int i) => HeightRaster.Centre(i, Cell);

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

    static bool IsCurrent(Island island)
    {
        if (map is null) return false;
        for (var n = 0; n < Parts.Length; n++)
            if (Shown(island, n) != seen[n]) return false;
        return true;
    }

    public static void Refresh(Island island)
    {
        // Asked for with every step that somebody takes, so nothing may be made for it.
        if (IsCurrent(island)) return;
        for (var steps = RefreshSteps(island, null); steps.MoveNext();) { }
    }

    /// <summary>Draws the map anew if a part shows another mesh.</summary>
    /// <param name="over">Whether the time of this frame is spent.</param>
    public static IEnumerator RefreshSteps(Island island, Func<bool>? over)
    {
        if (IsCurrent(island)) yield break;

        var shown = new Mesh?[Parts.Length];
        for (var n = 0; n < Parts.Length; n++) shown[n] = Shown(island, n);
        var into = spare ?? new Map();
        spare = null;
        Array.Fill(into.Heights, float.NaN);
        Array.Clear(into.Stairs);
        foreach (var flight in Bridges.Flights) Mark(into, flight);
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
                Draw(into.Heights, points[triangles[t]], points[triangles[t + 1]], points[triangles[t + 2]]);
            }
        }
        (map, spare, seen) = (into, map, shown);
    }

    static void Mark(Map into, Bridges.Flight flight)
    {
        Vector2 end = flight.foot + flight.dir * flight.run, side = new(flight.width / 2);
        Vector2 min = Vector2.Min(flight.foot, end) - side, max = Vector2.Max(flight.foot, end) + side;
        for (var iz = Math.Max(0, Index(min.Y)); iz <= Math.Min(Cells - 1, Index(max.Y)); iz++)
            for (var ix = Math.Max(0, Index(min.X)); ix <= Math.Min(Cells - 1, Index(max.X)); ix++)
                into.Stairs[ix + iz * Cells] |= flight.Under(Centre(ix), Centre(iz));
    }

    /// <summary>Draws one triangle; the highest surface wins, and steep ones are walls.</summary>
    static void Draw(float[] into, Vector3 p0, Vector3 p1, Vector3 p2)
    {
        Vector3 e1 = p1 - p0, e2 = p2 - p0, n = Vector3.Cross(e1, e2);
        var size = n.Length();
        if (size * size < 1e-12f || size <= 1e-5f || MathF.Abs(n.Y) / size < 0.7f) return;
        HeightRaster.Draw(into, new IntRect(0, 0, Cells, Cells), Cell, p0, p1, p2);
    }
}
