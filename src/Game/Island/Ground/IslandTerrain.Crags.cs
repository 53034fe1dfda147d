using System.IO.Hashing;
using System.Runtime.InteropServices;

namespace Reedhaven;

// Where rock stands out of the ground, and the ground that hides under it.
public sealed partial class IslandTerrain
{
    /// <summary>
    /// Three samples of rock fall on two vertices: how far each lies on the way to the next vertex, and the weights of the
    /// four vertices around it in a cubic spline.
    /// </summary>
    static readonly (float Way, Vector4 Weights)[] Between = [Spline(0), Spline(2 / 3f), Spline(1 / 3f)];

    /// <summary>How rocky the ground is at every vertex, and how far its rock may stand out there, from 0 to 1.</summary>
    readonly float[] rocky = new float[V * V], rugged = new float[V * V];

    /// <summary>A gentle place no wider than twice this many vertices between two steep ones is a shelf of rock.</summary>
    const int Shelf = 3;

    /// <summary>How steep the ground is around every vertex, as far as rock cares.</summary>
    readonly float[] steep = new float[V * V];

    /// <summary>The wild pines on rock, by cell.</summary>
    readonly Vector3?[] pines = new Vector3?[Grid.N * Grid.N];

    /// <summary>Whether a stream passes near a vertex, and the streams of the last rebuild.</summary>
    readonly bool[] inBed = new bool[V * V];
    List<List<Vector3>> streams = [];

    readonly Crags crags;

    /// <summary>Shows the rock over one square of steep ground in place of what was there, or takes it away. Without it none is made.</summary>
    public Action<int, Mesh?>? ShowRock { get; set; }

    /// <summary>Finds the rock around changed vertices, and returns how far it may have changed itself.</summary>
    Window FindRock(World w, int x0, int z0, int x1, int z1)
    {
        // As far as the roots of a pine are from the ground that decides where it stands
        const int Reach = 8;
        (x0, x1) = (Math.Max(x0 - Reach, 0), Math.Min(x1 + Reach, Last));
        (z0, z1) = (Math.Max(z0 - Reach, 0), Math.Min(z1 + Reach, Last));
        var found = new Window(x0, z0, x1, z1);
        for (var z = z0; z <= z1; z++)
        {
            inBed.AsSpan(x0 + V * z, x1 - x0 + 1).Clear();
            for (var v = x0 + V * z; v <= x1 + V * z; v++) rugged[v] = dTree[v] >= 0.5f ? 1 : Smoothstep(0, 0.5f, dTree[v]);
        }

        // Streams have worn their beds smooth, and wild pines hold on to the slope itself.
        foreach (var path in streams)
            for (var k = 0; k < path.Count; k += 2) Calm(path[k], 0.25f, found, least: 0, bed: true);
        if (!w.LandOutside)
            for (var j = Math.Max(z0 / 4 - 1, 0); j <= Math.Min(z1 / 4 + 1, Grid.N - 1); j++)
                for (var i = Math.Max(x0 / 4 - 1, 0); i <= Math.Min(x1 / 4 + 1, Grid.N - 1); i++)
                {
                    pines[i + Grid.N * j] = Trees.WildPine(w, this, i, j, out _);
                    if (pines[i + Grid.N * j] is { } root) Calm(root, 0.15f, found, least: 0.35f, bed: false);
                }

        for (var z = z0; z <= z1; z++) FindSteep(z, x0, x1);
        int left = Math.Max(x0 - Shelf, 0), width = Math.Min(x1 + Shelf, Last) + 1 - left;
        for (var z = z0; z <= z1; z++)
        {
            // Most ground is gentle.
            var any = false;
            for (var near = Math.Max(z - Shelf, 0); near <= Math.Min(z + Shelf, Last) && !any; near++) any = steep.AsSpan(left + V * near, width).ContainsAnyExcept(0);
            if (any) for (var x = x0; x <= x1; x++) rocky[x + V * z] = Rockiness(w, x, z);
            else rocky.AsSpan(x0 + V * z, x1 - x0 + 1).Clear();
        }
        return found;
    }

    /// <summary>Adds the roots of the wild pines in a rectangle of cells.</summary>
    internal void FindPines(int i0, int j0, int i1, int j1, List<Vector3> roots)
    {
        for (var j = Math.Max(j0, 0); j <= Math.Min(j1, Grid.N - 1); j++)
            for (var i = Math.Max(i0, 0); i <= Math.Min(i1, Grid.N - 1); i++)
                if (pines[i + Grid.N * j] is { } root) roots.Add(root);
    }

    /// <summary>Makes the rock around a point keep to the slope: most up to a distance, and ever less beyond.</summary>
    /// <param name="least">How far it may still stand out at the point itself.</param>
    void Calm(Vector3 point, float near, Window within, float least, bool bed)
    {
        var far = near + 0.45f;
        var at = (new Vector2(point.X, point.Z) + new Vector2(48)) * 4;
        for (var z = Math.Max(Maths.Ceil(at.Y - 4 * far), within.Z0); z <= Math.Min(Maths.Floor(at.Y + 4 * far), within.Z1); z++)
            for (var x = Math.Max(Maths.Ceil(at.X - 4 * far), within.X0); x <= Math.Min(Maths.Floor(at.X + 4 * far), within.X1); x++)
            {
                var v = x + V * z;
                rugged[v] = MathF.Min(rugged[v], MathF.Max(least, Smoothstep(near, far, Vector2.Distance(new Vector2(x, z), at) / 4)));
                inBed[v] |= bed;
            }
    }

    /// <summary>Sees how steep the ground is along a part of a row.</summary>
    void FindSteep(int z, int x0, int x1)
    {
        // Meadows run over hills; only what is higher and steeper turns into rock.
        const float Low = 0.75f, Gentle = 0.32f;
        var row = steep.AsSpan(x0 + V * z, x1 - x0 + 1);
        row.Clear();
        if (z <= 4 * trimmed.YMin + 1 || z >= 4 * trimmed.YMax - 1) return;
        (int from, int to) = (Math.Max(x0, 4 * trimmed.XMin + 2), Math.Min(x1, 4 * trimmed.XMax - 2));
        if (from > to) return;

        // The lowest and the highest of three vertices, one above the other
        var count = to - from + 3;
        Span<float> lows = stackalloc float[count], highs = stackalloc float[count];
        for (int n = 0, v = from - 1 + V * z; n < count; n++, v++)
        {
            float below = heights[v - V], here = heights[v], above = heights[v + V];
            lows[n] = MathF.Min(MathF.Min(below, here), above);
            highs[n] = MathF.Max(MathF.Max(below, here), above);
        }
        for (var n = 0; n < count - 2; n++)
        {
            var high = MathF.Max(MathF.Max(highs[n], highs[n + 1]), highs[n + 2]);
            if (high < Low) continue;
            var rise = high - MathF.Min(MathF.Min(lows[n], lows[n + 1]), lows[n + 2]);
            if (rise >= Gentle) row[from - x0 + n] = Smoothstep(Gentle, 0.6f, rise) * Smoothstep(Low, 1.1f, high);
        }
    }

    float Rockiness(World w, int x, int z)
    {
        var v = x + V * z;
        var rock = MathF.Max(steep[v], MathF.Max(Between(1), Between(V)));
        if (rock == 0) return 0;
        // Ice, gravel and whatever was built keep their own ground.
        if (layerA[v].Y < 0 || layerB[v].X < 0 || layerB[v].Y < 0) return 0;
        var quiet = MathF.Min(MathF.Min(inBed[v] ? dPave[v] : dPath[v], dYard[v]), dBuild[v]);
        return rock * (1 - FieldAt(w, 0.25f * x, 0.25f * z, 0.25f * x - 48, 0.25f * z - 48)) * Smoothstep(0.1f, 0.6f, quiet);

        // A shelf in the middle of a wall is rock as well.
        float Between(int step)
        {
            if (x < Shelf || z < Shelf || x > Last - Shelf || z > Last - Shelf) return 0;
            float before = 0, after = 0;
            for (var n = 1; n <= Shelf; n++) before = MathF.Max(before, steep[v - n * step]);
            if (before == 0) return 0;
            for (var n = 1; n <= Shelf; n++) after = MathF.Max(after, steep[v + n * step]);
            return MathF.Min(before, after);
        }
    }

    /// <summary>The ground, or about the highest that rock stands out of it there.</summary>
    public float RockTopAt(float x, float z)
    {
        const float Near = 0.25f, Thick = 0.35f;
        float h = HeightAt(x, z), rock = SampleHeight(rocky, x, z) * SampleHeight(rugged, x, z);
        if (rock == 0) return h;
        float east = HeightAt(x + Near, z), west = HeightAt(x - Near, z), north = HeightAt(x, z + Near), south = HeightAt(x, z - Near);
        var stretch = MathF.Sqrt(1 + ((east - west) * (east - west) + (north - south) * (north - south)) / (4 * Near * Near));
        var around = MathF.Max(MathF.Max(east, west), MathF.Max(north, south));
        return h + rock * MathF.Min(Thick * stretch, MathF.Max(around - h, 0) + 0.1f);
    }

    /// <summary>A number that changes with everything that the rock of a square is made from; 0 where there is none.</summary>
    internal ulong RockPrint(int square)
    {
        const int Side = 4 * Crags.Cells, Beside = 5;
        int x = square % Crags.Side * Side, from = Math.Max(x - Beside, 0), count = Math.Min(x + Side + Beside, Last) + 1 - from;
        int z = square / Crags.Side * Side, last = Math.Min(z + Side + Beside, Last);
        var any = false;
        for (var row = Math.Max(z - Beside, 0); row <= last && !any; row++) any = rocky.AsSpan(from + V * row, count).ContainsAnyExcept(0);
        if (!any) return 0;

        ulong print = 1;
        for (var row = Math.Max(z - Beside, 0); row <= last; row++)
        {
            Add(heights.AsSpan(from + V * row, count));
            Add(rocky.AsSpan(from + V * row, count));
            Add(rugged.AsSpan(from + V * row, count));
            Add(col.AsSpan(from + V * row, count));
        }
        return print;

        void Add<T>(ReadOnlySpan<T> numbers) where T : unmanaged => print = XxHash3.HashToUInt64(MemoryMarshal.AsBytes(numbers), (long)print);
    }

    /// <summary>The height at which the ground is drawn: deeper where rock covers it.</summary>
    float DrawnHeight(int x, int z)
    {
        var v = x + V * z;
        if (rocky[v] < 0.9f) return heights[v];
        for (var b = -V; b <= V; b += V)
            for (var a = -1; a <= 1; a++)
                if (rocky[v + a + b] < 0.8f) return heights[v];
        var low = float.MaxValue;
        for (var b = -2; b <= 2; b++)
            for (var a = -2; a <= 2; a++) low = MathF.Min(low, HeightAtGrid(x + a, z + b));
        return low;
    }

    static (float, Vector4) Spline(float t)
    {
        float s = 1 - t, t3 = t * t * t, s3 = s * s * s;
        return (t, new Vector4(s3, 3 * t3 - 6 * t * t + 4, 3 * s3 - 6 * s * s + 4, t3) / 6);
    }

    /// <summary>
    /// The ground at the samples of a square, how rocky it is there and how rugged its rock. Under rock the ground has none
    /// of its edges.
    /// </summary>
    internal void Survey(int x0, int z0, int side, float[] ground, float[] rock, float[] rough)
    {
        int first = Vertex(z0) - 1, rows = Vertex(z0 + side - 1) + 3 - first;
        Span<float> across = stackalloc float[side * rows];
        for (var row = 0; row < rows; row++)
            for (var n = 0; n < side; n++)
            {
                int i = Vertex(x0 + n), line = V * Math.Clamp(first + row, 0, Last);
                var weights = Between[Maths.Mod(x0 + n, 3)].Weights;
                across[n + side * row] = i >= 1 && i < Last - 1
                    ? Vector4.Dot(weights, new Vector4(heights.AsSpan(line + i - 1, 4)))
                    : heights[line + Math.Clamp(i, 0, Last)];
            }

        for (var m = 0; m < side; m++)
        {
            int j = Vertex(z0 + m), row = j - 1 - first;
            var (g, weights) = Between[Maths.Mod(z0 + m, 3)];
            for (var n = 0; n < side; n++)
            {
                var f = Between[Maths.Mod(x0 + n, 3)].Way;
                int v = Math.Clamp(Vertex(x0 + n), 0, Last - 1) + V * Math.Clamp(j, 0, Last - 1), at = n + side * m, up = n + side * row;
                var h = Blend(heights, v, f, g);
                rock[at] = Blend(rocky, v, f, g);
                rough[at] = Blend(rugged, v, f, g);
                var smooth = weights.X * across[up] + weights.Y * across[up + side] + weights.Z * across[up + 2 * side] + weights.W * across[up + 3 * side];
                ground[at] = Maths.Lerp(h, smooth, rock[at] * rough[at]);
            }
        }

        static int Vertex(int sample) => (2 * sample - Maths.Mod(2 * sample, 3)) / 3;
        static float Blend(float[] a, int v, float f, float g) => Noise.Blend(a[v], a[v + 1], a[v + V], a[v + V + 1], f, g);
    }

    /// <summary>The colour of a vertex. Ledges are green, though steep ground between them is bare.</summary>
    Color Mossy(int v, float height) =>
        endsInSea && rocky[v] > 0 ? Geo.Mix(col[v], Geo.Mix(Ledge, Shade, Smoothstep(0, 2, height)), rocky[v]).WithAlpha(col[v].W) : col[v];

    /// <summary>A mesh with the looks of the ground at its vertices.</summary>
    /// <param name="open">How much of the sky each vertex sees past the rock around it.</param>
    internal Mesh RockMesh(ReadOnlySpan<Vector3> positions, ReadOnlySpan<Vector3> normals, ReadOnlySpan<float> open, ReadOnlySpan<int> triangles)
    {
        var made = new Mesh("Crag");
        made.Allocate(positions.Length, Layout);
        var solid = made.Stream<PosNormal>(0);
        var surface = made.Stream<Surface>(1);
        Vector3 least = positions[0], most = positions[0];
        for (var n = 0; n < positions.Length; n++)
        {
            var p = positions[n];
            (least, most) = (Vector3.Min(least, p), Vector3.Max(most, p));
            solid[n] = new PosNormal(p, normals[n]);
            var v = Math.Clamp(Maths.Round((p.X + 48) * 4), 0, Last) + V * Math.Clamp(Maths.Round((p.Z + 48) * 4), 0, Last);
            var colour = Mossy(v, p.Y);
            surface[n] = Surface.From(colour.WithAlpha(col[v].W * open[n]), new Vector4(0, Smoothstep(0.9f, 0.57f, normals[n].Y), 0, 0));
        }
        made.SetIndices(triangles);
        made.Bounds = Bounds.FromMinMax(least, most);
        return made;
    }
}
