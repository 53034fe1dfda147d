using System.Buffers;
using System.Collections;

namespace Reedhaven;

// Where the roofs are, and which of their ridges a bird can sit on. The finished meshes are drawn as seen from above.
public sealed partial class Birds
{
    /// <summary>Edge of a cell of the roof map, and how many of them each way.</summary>
    const float Cell = 0.05f;
    const int Cells = 1920;

    /// <summary>Cells of the map in one of the coarse grid that flights are planned by.</summary>
    const int TopCell = 8, TopCells = Cells / TopCell;

    /// <summary>Ridges between two looks at the clock.</summary>
    const int RidgesAtOnce = 8;

    /// <summary>The cells that one mesh covers, and its height in each, as soon as another core has drawn it.</summary>
    sealed record RoofPiece(Mesh mesh, Task<(int[] at, float[] y)> drawn);

    /// <summary>A level stretch of a ridge: its middle, its ends, and whether water is near.</summary>
    readonly record struct Perch(Vector3 p, Vector3 a, Vector3 b, bool water);

    /// <summary>Two roofs at most are drawn at once: nobody waits for them, and the next edit wants the other cores.</summary>
    static readonly TaskFactory drawers = new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, 2).ConcurrentScheduler);

    readonly Dictionary<MeshRenderer, RoofPiece> roofPieces = [];
    readonly float[] roofTops = new float[TopCells * TopCells];
    List<Perch> perches = [];

    // Filled only while perches are looked for. It is large, so it stays and is wiped where it was written.
    static float[]? roofMap;

    /// <summary>Looks at all new roofs of the island at once. Their meshes can be read only until they are shown.</summary>
    public void TakeIslandRoofs()
    {
        for (var steps = TakeIslandRoofsSteps(null); steps.MoveNext();) { }
    }

    /// <param name="over">Whether the time of this frame is spent.</param>
    public IEnumerator TakeIslandRoofsSteps(Func<bool>? over)
    {
        if (Island is not { } island) yield break;
        foreach (var child in island.Object.Children.ToArray())
        {
            if (over?.Invoke() == true) yield return null;
            if (!child.Alive() || !IsRoof(child.Name) || child.Get<MeshRenderer>() is not { } part) continue;
            if (part.Mesh is not { } mesh) roofPieces.Remove(part);
            else if (mesh.Readable && !(roofPieces.TryGetValue(part, out var known) && known.mesh == mesh))
                roofPieces[part] = new RoofPiece(mesh, DrawPiece(part, mesh));
        }
    }

    /// <summary>Looks at the new mesh of a part before it is shown; false where the part is no roof.</summary>
    public bool TakeRoof(MeshRenderer part, Mesh mesh)
    {
        if (!IsRoof(part.Object.Name)) return false;
        roofPieces[part] = new RoofPiece(mesh, DrawPiece(part, mesh));
        return true;
    }

    static bool IsRoof(string name) => name.StartsWith("House Roofs", StringComparison.Ordinal) || name.StartsWith("House Roof Fields", StringComparison.Ordinal);

    /// <summary>Takes what it needs of a mesh at once, for this can be read only now.</summary>
    static Task<(int[] at, float[] y)> DrawPiece(MeshRenderer part, Mesh mesh)
    {
        var bounds = mesh.Bounds.Placed(part.Object.LocalToWorld);
        var area = IntRect.Between(Index(bounds.Min.X), Index(bounds.Min.Z), Index(bounds.Max.X) + 1, Index(bounds.Max.Z) + 1);
        var roof = new TakenMesh(mesh, part.Object.LocalToWorld);
        return drawers.StartNew(() =>
        {
            var window = ArrayPool<float>.Shared.Rent(area.Width * area.Height);
            Array.Fill(window, float.NaN);
            DrawRoof(roof, window, area);

            List<int> covered = [];
            List<float> heights = [];
            for (var z = 0; z < area.Height; z++)
                for (var x = 0; x < area.Width; x++)
                {
                    if (window[x + z * area.Width] is not (var h and not float.NaN)) continue;
                    covered.Add(area.XMin + x + (area.YMin + z) * Cells);
                    heights.Add(h);
                }
            ArrayPool<float>.Shared.Return(window);
            return (covered.ToArray(), heights.ToArray());
        });

        static int Index(float x) => Math.Clamp(HeightRaster.Index(x, Cell), 0, Cells - 1);
    }

    static void DrawRoof(TakenMesh taken, float[] into, IntRect area)
    {
        using var roof = taken;
        roof.Place();
        var points = roof.Points;
        var corners = roof.Triangles;
        for (var t = 0; t < corners.Length; t += 3) HeightRaster.Draw(into, area, Cell, points[corners[t]], points[corners[t + 1]], points[corners[t + 2]]);
    }

    static float RoofMap(float x, float z)
    {
        int i = HeightRaster.Index(x, Cell), j = HeightRaster.Index(z, Cell);
        return (uint)i < Cells && (uint)j < Cells ? roofMap![i + j * Cells] : float.NaN;
    }

    /// <summary>How high the roofs around a point are, or the fallback where there are none.</summary>
    float RoofAt(Vector3 p, float fallback)
    {
        int i = HeightRaster.Index(p.X, Cell * TopCell), j = HeightRaster.Index(p.Z, Cell * TopCell);
        return (uint)i < TopCells && (uint)j < TopCells && roofTops[i + j * TopCells] is > float.NegativeInfinity and var top ? top : fallback;
    }

    /// <summary>Draws the map of all roofs, follows their ridges, and wipes the map again.</summary>
    IEnumerator FindPerches(World w, List<Perch> found, Func<bool>? over)
    {
        if (roofPieces.Count == 0) TakeIslandRoofs();
        if (roofMap is null)
        {
            roofMap = new float[Cells * Cells];
            Array.Fill(roofMap, float.NaN);
        }
        List<RoofPiece> pieces = [.. roofPieces.Where(static r => r.Key.Alive() && r.Key.Mesh == r.Value.mesh).Select(static r => r.Value)];
        foreach (var roof in BuildLab.HandRoofs.ToArray())
        {
            if (over?.Invoke() == true) yield return null;
            if (roof.Alive() && roof.Mesh is { Readable: true } mesh) pieces.Add(new RoofPiece(mesh, DrawPiece(roof, mesh)));
        }
        Array.Fill(roofTops, float.NegativeInfinity);
        foreach (var piece in pieces)
        {
            while (over is not null && !piece.drawn.IsCompleted) yield return null;
            Lay(piece.drawn.Result);
            if (over?.Invoke() == true) yield return null;
        }

        (Vector3 from, Vector3 to)[] ridges = [.. Island!.Ridges, .. BuildLab.HandRidges];
        for (var i = 0; i < ridges.Length; i++)
        {
            if (i % RidgesAtOnce == 0 && over?.Invoke() == true) yield return null;
            if (PerchOn(w, ridges[i].from, ridges[i].to) is { } perch) found.Add(perch);
        }

        foreach (var piece in pieces)
        {
            foreach (var at in piece.drawn.Result.at) roofMap[at] = float.NaN;
            if (over?.Invoke() == true) yield return null;
        }
    }

    /// <summary>The search for perches ends halfway, so that nobody wipes the map: the next world would have the roofs of this one.</summary>
    static void AbandonRoofMap() => roofMap = null;

    void Lay((int[] at, float[] y) piece)
    {
        for (var i = 0; i < piece.at.Length; i++)
        {
            int at = piece.at[i], row = at / Cells, top = (at - row * Cells) / TopCell + row / TopCell * TopCells;
            var y = piece.y[i];
            if (!(roofMap![at] >= y)) roofMap[at] = y;
            if (roofTops[top] < y) roofTops[top] = y;
        }
    }

    readonly List<float> samples = [], sorted = [];

    /// <summary>The longest stretch of a ridge that lies at its usual height.</summary>
    Perch? PerchOn(World w, Vector3 a, Vector3 b)
    {
        var length = Vector3.Distance(a, b);
        if (length < 0.25f) return null;
        var n = Math.Max(Maths.Ceil(length / 0.03f), 2);
        samples.Clear();
        sorted.Clear();
        for (var i = 0; i <= n; i++)
        {
            var at = Vector3.Lerp(a, b, i / (float)n);
            var h = RoofMap(at.X, at.Z);
            samples.Add(h);
            if (!float.IsNaN(h)) sorted.Add(h);
        }
        if (sorted.Count < 4) return null;
        sorted.Sort();
        var top = sorted[sorted.Count * 2 / 3];

        int first = 0, most = 0, run = 0;
        for (var i = 0; i <= n; i++)
        {
            run = MathF.Abs(samples[i] - top) < 0.025f ? run + 1 : 0;
            if (run > most) (first, most) = (i - run + 1, run);
        }
        if (length * (most - 1) / n < 0.22f) return null;
        Vector3 from = Vector3.Lerp(a, b, (first + 1) / (float)n) with { Y = top }, to = Vector3.Lerp(a, b, (first + most - 2) / (float)n) with { Y = top };
        var p = (from + to) / 2;
        return new Perch(p, from, to, WaterNear(w, p, 2));
    }

    static bool WaterNear(World w, Vector3 p, int r)
    {
        int i = Grid.Cell(p.X), j = Grid.Cell(p.Z);
        for (var z = j - r; z <= j + r; z++)
            for (var x = i - r; x <= i + r; x++)
                if (w.G(x, z) == Ground.Water) return true;
        return false;
    }
}
