using System.Collections;

namespace Reedhaven;

// What one sees of the roads: a mesh that follows the ground, and a map from which the shader paints asphalt and lines
public static partial class WastelandRoads
{
    /// <summary>Steps of the surface along the side of a cell.</summary>
    const int Sub = 10, Side1 = Sub + 1, Corners = Side1 * Side1;

    static Texture? map;

    /// <summary>The cells with road in them.</summary>
    internal static readonly GroundCover<int> surface = new("Wasteland Roads");

    /// <summary>For each cell a number that changes with its ground and with any road on it.</summary>
    static readonly int[] prints = new int[N * N];

    /// <summary>
    /// A texel for each road cell: its class; its direction with the crossings it leads into; the place of the line in its
    /// middle, 0 for none; chance.
    /// </summary>
    static void DrawMap()
    {
        if (!map.Alive()) map = new Texture("RoadMap", N, N, TextureFormat.Rgba8) { Filter = TextureFilter.Point, Wrap = TextureWrap.Clamp };
        var texels = map.Pixels<byte>();
        texels.Clear();
        for (var k = 0; k < road.Length; k++)
        {
            if (!road[k]) continue;
            int i = k % N, j = k / N;
            var texel = texels.Slice(4 * k, 4);
            texel[0] = cls[k] switch { Class.Main => 255, Class.Small => 170, _ => 85 };
            texel[1] = (byte)(axis[k] switch { Axis.X => 16, Axis.Z => 32, _ => 0 } | Crossings(i, j));
            texel[2] = MiddleLine(k);
            texel[3] = (byte)(Grid.Hash(i, j, 433) * 255);
        }
        map.Apply();
        ShaderGlobals.Set("_RoadMap", map);
    }

    /// <summary>A bit for each end of a main road's cell at which a real crossing begins.</summary>
    static int Crossings(int i, int j)
    {
        var k = i + N * j;
        if (cls[k] != Class.Main || axis[k] is not (Axis.X or Axis.Z)) return 0;
        // Stripes would lie aslant across a slanted road.
        var ((length, place), across) = axis[k] == Axis.X ? (alongZ[k], N) : (alongX[k], 1);
        for (var n = -place; n < length - place; n++)
            if (Slants.Touches(k + n * across)) return 0;
        var bits = 0;
        for (var d = axis[k] == Axis.X ? 0 : 2; d < (axis[k] == Axis.X ? 2 : 4); d++)
        {
            int ni = i + around[d].I, nj = j + around[d].J;
            if (IsRoad(ni, nj) && axis[ni + N * nj] == Axis.Junction && JunctionArms(ni, nj) >= 3) bits |= 1 << d;
        }
        return bits;
    }

    static byte MiddleLine(int k)
    {
        if (cls[k] == Class.Lane || axis[k] is not (Axis.X or Axis.Z)) return 0;
        var (width, place) = (axis[k] == Axis.X ? alongZ : alongX)[k];
        var at = width / 2f - place;
        return width > 4 || at is < 0 or > 1 ? (byte)0 : (byte)Maths.Clamp(Maths.Round(at * 254) + 1, 1, 255);
    }

    /// <summary>Lays the surface; gives way where a frame is full.</summary>
    public static IEnumerator Pave(IslandTerrain t, SceneObject root)
    {
        surface.Clear();
        for (var k = 0; k < road.Length; k++)
            if (Reaches(k % N, k / N)) surface.Add(new Vector3(Grid.CellX(k % N), 0, Grid.CellZ(k / N)), k, prints[k]);
        return surface.Show(root, cells => Lay(t, cells), static r => (r.Material, r.Shadows) = (Res.Load<Material>("WastelandRoad"), ShadowCasting.Off));
    }

    static Mesh Lay(IslandTerrain t, List<int> cells)
    {
        var positions = new Vector3[cells.Count * Corners];
        var normals = new Vector3[cells.Count * Corners];
        var curbs = new Vector2[cells.Count * Corners];
        var triangles = new int[cells.Count * Sub * Sub * 6];
        var at = 0;
        for (var n = 0; n < cells.Count; n++)
        {
            var first = n * Corners;
            Lay(t, cells[n] % N, cells[n] / N, positions.AsSpan(first, Corners), normals.AsSpan(first, Corners), curbs.AsSpan(first, Corners));
            for (var row = 0; row < Sub; row++)
                for (var column = 0; column < Sub; column++)
                {
                    var b = first + row * Side1 + column;
                    (triangles[at++], triangles[at++], triangles[at++]) = (b, b + Side1, b + 1);
                    (triangles[at++], triangles[at++], triangles[at++]) = (b + 1, b + Side1, b + Side1 + 1);
                }
        }
        return Mesh.Make("Roads", positions, normals, curbs, triangles);
    }

    /// <summary>The height of a point of the surface. The kerb falls to the road within one step, so that it is straight along a slant too.</summary>
    static float SurfaceLift(Class kind, float curb) =>
        kind == Class.Lane ? LiftAt(kind, curb) : Lift + CurbH * Maths.Clamp((0.3f - curb) * Sub, 0, 1);

    /// <summary>The surface of one cell, and how far each of its points is from the edge of the road.</summary>
    static void Lay(IslandTerrain t, int i, int j, Span<Vector3> positions, Span<Vector3> normals, Span<Vector2> curbs)
    {
        for (var row = 0; row < Side1; row++)
            for (var column = 0; column < Side1; column++)
            {
                float fx = column / (float)Sub, fz = row / (float)Sub, x = i - 48 + fx, z = j - 48 + fz;
                // Right on the line between two cells nobody could tell which of them a slant belongs to.
                var curb = CurbDistance(i, j, Maths.Clamp(fx, 0.001f, 0.999f), Maths.Clamp(fz, 0.001f, 0.999f));
                curbs[row * Side1 + column].X = curb;
                positions[row * Side1 + column] = new Vector3(x, t.HeightAt(x, z) + SurfaceLift(ClassOf(i, j), curb), z);
            }
        for (var row = 0; row < Side1; row++)
            for (var column = 0; column < Side1; column++)
            {
                int west = Math.Max(0, column - 1), east = Math.Min(Sub, column + 1), south = Math.Max(0, row - 1), north = Math.Min(Sub, row + 1);
                var dx = positions[row * Side1 + east].Y - positions[row * Side1 + west].Y;
                var dz = positions[north * Side1 + column].Y - positions[south * Side1 + column].Y;
                normals[row * Side1 + column] = Vector3.Normalize(new Vector3(-dx * Sub / (east - west), 1, -dz * Sub / (north - south)));
            }
    }

    static void TakePrints(IslandTerrain t)
    {
        for (var k = 0; k < prints.Length; k++)
        {
            int i = k % N, j = k / N, print = 0;
            for (var row = 0; row <= Grid.Sub; row++)
                foreach (var height in t.heights.AsSpan(Grid.Sub * i + Grid.V * (Grid.Sub * j + row), Grid.Sub + 1))
                    print = unchecked(31 * print + BitConverter.SingleToInt32Bits(height));
            if (Reaches(i, j)) print = HashCode.Combine(print, cls[k], RoadAround(i, j));
            prints[k] = print;
        }

        // The kerb may lie in the next cell.
        static int RoadAround(int i, int j)
        {
            var print = new HashCode();
            for (var b = j - 1; b <= j + 1; b++)
                for (var a = i - 1; a <= i + 1; a++) print.Add(IsRoad(a, b));
            print.Add(Slants.Print(i, j));
            return print.ToHashCode();
        }
    }

    /// <summary>Changes with the ground within a distance, and with any road on it.</summary>
    internal static int PrintAround(Vector3 at, float reach)
    {
        var print = 0;
        for (var j = Grid.CellOnMap(at.Z - reach); j <= Grid.CellOnMap(at.Z + reach); j++)
            for (var i = Grid.CellOnMap(at.X - reach); i <= Grid.CellOnMap(at.X + reach); i++) print = unchecked(31 * print + prints[i + N * j]);
        return print;
    }
}
