namespace Reedhaven;

// What one sees of the roads: a mesh that follows the ground, and a map from which the shader paints asphalt and lines
public static partial class WastelandRoads
{
    /// <summary>Steps of the surface along the side of a cell.</summary>
    const int Sub = 10, Side1 = Sub + 1, Corners = Side1 * Side1;

    static Texture? map;
    static MeshRenderer? surface;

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

    static void Pave(IslandTerrain t, SceneObject parent, Material? material)
    {
        if (!surface.Alive() || surface.Object.Parent != parent)
        {
            surface = new SceneObject("Wasteland Roads", parent).Add<MeshRenderer>();
            (surface.Material, surface.Shadows) = (material, ShadowCasting.Off);
        }
        surface.Mesh?.Destroy();
        surface.Mesh = null;
        var cells = Enumerable.Range(0, N * N).Count(static k => Reaches(k % N, k / N));
        if (cells == 0) return;

        var positions = new Vector3[cells * Corners];
        var normals = new Vector3[cells * Corners];
        var curbs = new Vector2[cells * Corners];
        var triangles = new int[cells * Sub * Sub * 6];
        var done = 0;
        for (var k = 0; k < road.Length; k++)
        {
            if (!Reaches(k % N, k / N)) continue;
            var first = done * Corners;
            Lay(t, k % N, k / N, positions.AsSpan(first, Corners), normals.AsSpan(first, Corners), curbs.AsSpan(first, Corners));
            var into = triangles.AsSpan(done * Sub * Sub * 6);
            var at = 0;
            for (var row = 0; row < Sub; row++)
                for (var column = 0; column < Sub; column++)
                {
                    var b = first + row * Side1 + column;
                    (into[at++], into[at++], into[at++]) = (b, b + Side1, b + 1);
                    (into[at++], into[at++], into[at++]) = (b + 1, b + Side1, b + Side1 + 1);
                }
            done++;
        }
        var mesh = new Mesh("Roads");
        mesh.Set<Vector3>(VertexAttribute.Position, positions);
        mesh.Set<Vector3>(VertexAttribute.Normal, normals);
        mesh.Set<Vector2>(VertexAttribute.Uv0, curbs);
        mesh.SetIndices(triangles);
        mesh.RecalculateBounds();
        mesh.UploadAndFree();
        surface.Mesh = mesh;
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
}
