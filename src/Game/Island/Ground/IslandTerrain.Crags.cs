namespace Reedhaven;

// Where rock stands out of the ground, and the ground that hides under it.
public sealed partial class IslandTerrain
{
    /// <summary>How rocky the ground is at every vertex, from 0 to 1.</summary>
    readonly float[] rocky = new float[V * V];

    /// <summary>The rock that is drawn over steep ground.</summary>
    internal Crags Crags { get; }

    void FindRock(int x0, int z0, int x1, int z1)
    {
        for (var z = z0; z <= z1; z++)
            for (var x = x0; x <= x1; x++) rocky[x + V * z] = Rockiness(x, z);
    }

    float Rockiness(int x, int z)
    {
        if (x <= 4 * trimmed.XMin + 1 || z <= 4 * trimmed.YMin + 1 || x >= 4 * trimmed.XMax - 1 || z >= 4 * trimmed.YMax - 1) return 0;
        var v = x + V * z;
        float low = float.MaxValue, high = float.MinValue;
        for (var b = -V; b <= V; b += V)
            for (var a = -1; a <= 1; a++)
            {
                low = MathF.Min(low, heights[v + a + b]);
                high = MathF.Max(high, heights[v + a + b]);
            }
        if (high < 0.6f || high - low < 0.25f) return 0;
        // Ice, gravel and whatever was built keep their own ground.
        if (layerA[v].Y < 0 || layerB[v].X < 0 || layerB[v].Y < 0) return 0;
        var quiet = MathF.Min(MathF.Min(dPath[v], dYard[v]), dBuild[v]);
        return Smoothstep(0.25f, 0.5f, high - low) * Smoothstep(0.6f, 0.9f, high) * Smoothstep(0.1f, 0.6f, quiet);
    }

    /// <summary>The height at which the ground is drawn: deeper where rock covers it.</summary>
    float DrawnHeight(int x, int z)
    {
        var v = x + V * z;
        if (rocky[v] < 0.6f) return heights[v];
        for (var b = -V; b <= V; b += V)
            for (var a = -1; a <= 1; a++)
                if (rocky[v + a + b] < 0.5f) return heights[v];
        var low = float.MaxValue;
        for (var b = -2; b <= 2; b++)
            for (var a = -2; a <= 2; a++) low = MathF.Min(low, HeightAtGrid(x + a, z + b));
        return low;
    }

    /// <summary>How rocky it is at an eighth of a unit.</summary>
    internal float RockAt(int x, int z)
    {
        int i = Math.Clamp(x >> 1, 0, Last - 1), j = Math.Clamp(z >> 1, 0, Last - 1), v = i + V * j;
        float f = (x & 1) * 0.5f, g = (z & 1) * 0.5f;
        return Noise.Blend(rocky[v], rocky[v + 1], rocky[v + V], rocky[v + V + 1], f, g);
    }

    /// <summary>The ground at an eighth of a unit, rounded.</summary>
    internal float SmoothHeight(int x, int z)
    {
        int i = x >> 1, j = z >> 1;
        // A cubic spline at a vertex and half way between two
        var (p, q, r, s) = (z & 1) == 0 ? (1 / 6f, 4 / 6f, 1 / 6f, 0f) : (1 / 48f, 23 / 48f, 23 / 48f, 1 / 48f);
        return p * Row(j - 1) + q * Row(j) + r * Row(j + 1) + (s == 0 ? 0 : s * Row(j + 2));

        float Row(int z) => (x & 1) == 0
            ? (HeightAtGrid(i - 1, z) + 4 * HeightAtGrid(i, z) + HeightAtGrid(i + 1, z)) / 6
            : (HeightAtGrid(i - 1, z) + 23 * HeightAtGrid(i, z) + 23 * HeightAtGrid(i + 1, z) + HeightAtGrid(i + 2, z)) / 48;
    }

    /// <summary>A mesh with the looks of the ground at its vertices.</summary>
    internal Mesh RockMesh(ReadOnlySpan<Vector3> positions, ReadOnlySpan<Vector3> normals, ReadOnlySpan<int> triangles)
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
            var v = Maths.Round((p.X + 48) * 4) + V * Maths.Round((p.Z + 48) * 4);
            surface[n] = new Surface(Half4.From(col[v]), (Half)0, (Half)Smoothstep(0.85f, 0.55f, normals[n].Y), (Half)0, (Half)0);
        }
        made.SetIndices(triangles);
        made.Bounds = new Bounds((least + most) / 2, (most - least) / 2);
        return made;
    }
}
