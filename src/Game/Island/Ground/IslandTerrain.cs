using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Reedhaven;

/// <summary>
/// The ground of one world: a mesh of 385 × 385 vertices, four to a cell, with the distances and the shading that
/// grass, flowers, water and every placing generator read.
/// </summary>
public sealed partial class IslandTerrain
{
    const int V = Grid.V;
    const int Last = V - 1;

    /// <summary>How far the distance fields reach.</summary>
    public const float DistanceCap = 8;

    /// <summary>Nudges that find the cells around a vertex.</summary>
    static readonly float[] Eps = [-0.001f, 0.001f];

    static readonly VertexLayout Layout = VertexLayout.Of(
        new(VertexAttribute.Position, VertexFormat.Float32, 3, 0),
        new(VertexAttribute.Normal, VertexFormat.Float32, 3, 0),
        new(VertexAttribute.Colour, VertexFormat.Float16, 4, 1),
        new(VertexAttribute.Uv0, VertexFormat.Float16, 2, 1),
        new(VertexAttribute.Uv1, VertexFormat.Float16, 2, 1));

    public readonly float[] heights = new float[V * V];
    /// <summary>For each cell the share of water around it.</summary>
    public readonly float[] openness = new float[Grid.N * Grid.N];
    public readonly Mesh mesh = new("Island");

    /// <summary>Height and distance to land.</summary>
    public readonly Texture heightTex = Map("Island Height", TextureFormat.Rg32F);
    /// <summary>Grass: density, openness, stature, tone.</summary>
    public readonly Texture fieldTex = Map("Island Field", TextureFormat.Rgba16F);
    /// <summary>In place of a kind of flower: none grows there, but rice.</summary>
    const float Paddy = -1;

    /// <summary>Flowers, water weed (below 0 how far a hot spring warms the water), nearness to trees, kind of flower.</summary>
    public readonly Texture floraTex = Map("Island Flora", TextureFormat.Rgba16F);

    readonly Color[] col = new Color[V * V];
    readonly Vector2[] layerA = new Vector2[V * V];
    readonly Vector2[] layerB = new Vector2[V * V];
    readonly Color[] fieldPx = new Color[V * V];
    readonly Color[] floraPx = new Color[V * V];

    // What the last height pass was made of
    readonly float[] seenHeight = new float[V * V];
    readonly int[] seenCell = new int[Grid.N * Grid.N];
    readonly byte[] seenGround = new byte[Grid.N * Grid.N];
    readonly bool[] movedRows = new bool[V];
    int movedFrom, movedTo;
    readonly float[] rowLowest = new float[V], rowHighest = new float[V];

    readonly float[] shadedH = new float[V * V];
    readonly int[] shadedFields = new int[V * V];
    readonly int[] shadedCell = new int[Grid.N * Grid.N];
    byte[]? shadedBiome;
    readonly bool[] reshade = new bool[V * V];
    bool shaded;

    /// <summary>Quads that are cut from their first corner to the one across, by that first corner.</summary>
    readonly bool[] turned = new bool[V * V];

    float lowest, highest;
    int shadeRow;
    static readonly IntRect nowhere = new(-1, -1, 0, 0);

    /// <summary>The cells that are drawn, and those that the last rebuild was made for.</summary>
    IntRect trimmed = nowhere, rebuiltArea = nowhere;
    bool endsInSea;

    /// <summary>Somewhere the ground lies below the water. On dry land nobody sees that there is any.</summary>
    public bool ShowsWater { get; private set; }

    HashSet<int>? plantPadTiles;
    HashSet<int>? plantPadVerts;

    public IslandTerrain()
    {
        crags = new Crags(this);
        RockRelief.Begin();
        mesh.Allocate(V * V, Layout);
        mesh.Stream<PosNormal>(0).Clear();
        mesh.Stream<Surface>(1).Clear();
        Trim(new IntRect(0, 0, Grid.N, Grid.N));
        trimmed = nowhere;
    }

    /// <summary>Highest ground of the last finished height pass.</summary>
    public float Highest => highest;

    /// <summary>Counts uploads; readers of the textures look again when it changes.</summary>
    public int Version { get; private set; }

    record struct PosNormal(Vector3 P, Vector3 N);

    /// <summary>Four numbers of 16 bits.</summary>
    public readonly record struct Half4(Half R, Half G, Half B, Half A)
    {
        public static Half4 From(Color c) => Unsafe.BitCast<long, Half4>(Halves.From(Vector256.Create(c.AsVector128(), default)).AsInt64().ToScalar());
    }

    record struct Surface(Half4 Col, Half Sand, Half Rock, Half Path, Half Yard)
    {
        public static Surface From(Color colour, Vector4 layers) =>
            Unsafe.BitCast<Vector128<short>, Surface>(Halves.From(Vector256.Create(colour.AsVector128(), layers.AsVector128())));
    }

    static Texture Map(string name, TextureFormat format) => new(name, V, V, format);

    /// <summary>The ground's height at a point of the world, blended between the four vertices around it.</summary>
    public float HeightAt(float x, float z) => SampleHeight(heights, x, z);

    public static float SampleHeight(float[] heights, float x, float z)
    {
        Grid.Vertex(x, out var i, out var f);
        Grid.Vertex(z, out var j, out var g);
        var at = i + j * V;
        return Noise.Blend(heights[at], heights[at + 1], heights[at + V], heights[at + V + 1], f, g);
    }

    /// <summary>Where a ray meets the ground from above. Whatever lies lower than the least height counts as that high.</summary>
    public Vector3? Hit(Ray ray, float least)
    {
        if (ray.Direction.Y >= -0.0001f) return null;
        // March down from above the highest ground to the first point below it, then close in
        var far = (least - ray.Origin.Y) / ray.Direction.Y;
        if (far < 0) return null;
        var near = MathF.Max(0, (Highest + 0.05f - ray.Origin.Y) / ray.Direction.Y);
        var across = new Vector2(ray.Direction.X, ray.Direction.Z).Length();
        var step = MathF.Max(0.25f / MathF.Max(0.05f, across), (far - near) / 256);
        for (var t = near + step; t < far; t += step)
        {
            if (IsAbove(t)) near = t;
            else far = t;
        }
        for (var n = 0; n < 6; n++)
        {
            var middle = (near + far) / 2;
            if (IsAbove(middle)) near = middle;
            else far = middle;
        }
        var p = ray.At(far);
        return p with { Y = MathF.Max(least, HeightAt(p.X, p.Z)) };

        bool IsAbove(float t)
        {
            var at = ray.At(t);
            return at.Y > MathF.Max(least, HeightAt(at.X, at.Z));
        }
    }

    /// <summary>How the drawn ground lies between points so far from its middle.</summary>
    public Vector3 MeshNormalAt(float x, float z, float step) => Maths.Normalise(new Vector3(
        MeshHeightAt(x - step, z) - MeshHeightAt(x + step, z), 2 * step, MeshHeightAt(x, z - step) - MeshHeightAt(x, z + step)));

    /// <summary>The height on the triangles as they are drawn.</summary>
    public float MeshHeightAt(float x, float z)
    {
        Grid.Vertex(x, out var i, out var f);
        Grid.Vertex(z, out var j, out var g);
        var at = i + j * V;
        float h00 = heights[at], h10 = heights[at + 1], h01 = heights[at + V], h11 = heights[at + V + 1];
        return f + g <= 1
            ? h00 + f * (h10 - h00) + g * (h01 - h00)
            : h11 + (1 - f) * (h01 - h11) + (1 - g) * (h10 - h11);
    }

    public float HeightAtGrid(int gx, int gz) => heights[Math.Clamp(gx, 0, Last) + V * Math.Clamp(gz, 0, Last)];

    public float LandDistanceAtGrid(int gx, int gz) => dLand.values[Math.Clamp(gx, 0, Last) + V * Math.Clamp(gz, 0, Last)];

    public float LandDistanceAt(float x, float z) => SampleHeight(dLand.values, x, z);

    /// <summary>How densely flowers grow at the nearest vertex.</summary>
    public float FlowerAt(float x, float z)
    {
        var gx = Math.Clamp(Maths.Round((x + 48) * 4), 0, Last);
        var gz = Math.Clamp(Maths.Round((z + 48) * 4), 0, Last);
        return floraPx[gx + V * gz].X;
    }

    /// <summary>The broken coasts of this ground, piece by piece, as they were last traced.</summary>
    public Bluffs[] Coasts { get; set; } = [];

    /// <summary>The piece of coast that holds a cell; null before any were traced.</summary>
    public Bluffs? CoastAt(int i, int j)
    {
        foreach (var coast in Coasts)
            if (coast.Holds(i, j)) return coast;
        return null;
    }

    /// <summary>The height of what one stands on at the water: the ground, or the sand before it.</summary>
    public float ShoreAt(float x, float z) =>
        MathF.Max(MeshHeightAt(x, z), CoastAt(Grid.CellOnMap(x), Grid.CellOnMap(z))?.SandAt(x, z) ?? float.MinValue);

    /// <summary>Whether a beach covers a point where the map has water.</summary>
    public bool Sandy(float x, float z) => CoastAt(Grid.CellOnMap(x), Grid.CellOnMap(z))?.Sandy(x, z) == true;

    public float OpenAt(float u, float v) => World.OpenAt(openness, trimmed, u, v);

    /// <summary>Makes the next rebuild shade every vertex.</summary>
    public void ForgetShading() => shaded = false;

    /// <summary>Whether the cell carries something that wants level ground.</summary>
    static bool Built(World w, byte[] emb, int k) =>
        emb[k] != 0
        || w.ground[k] == (byte)Ground.Land && w.feature[k] is (byte)Feature.House or (byte)Feature.Pavilion
        || w.yard[k] == Houses.Courtyard;

    /// <summary>Keeps grass and flowers off the given quads (row · 384 + column).</summary>
    public void SetStreetPlantExclusions(HashSet<int>? tiles)
    {
        if (ReferenceEquals(tiles, plantPadTiles)) return;
        if (tiles is not null && plantPadTiles is not null && tiles.SetEquals(plantPadTiles)) return;

        var field = fieldTex.Pixels<Half4>();
        var flora = floraTex.Pixels<Half4>();
        if (plantPadVerts is not null)
            foreach (var v in plantPadVerts)
            {
                field[v] = Half4.From(fieldPx[v]);
                flora[v] = Half4.From(floraPx[v]);
            }
        plantPadTiles = tiles;
        plantPadVerts ??= [];
        plantPadVerts.Clear();
        if (tiles is not null)
            foreach (var tile in tiles)
            {
                int row = tile / Last, column = tile % Last;
                for (var dz = 0; dz < 2; dz++)
                    for (var dx = 0; dx < 2; dx++)
                    {
                        int x = column + dx, z = row + dz;
                        if (x is < 0 or > Last || z is < 0 or > Last || !plantPadVerts.Add(x + V * z)) continue;
                        ClearStems(field, flora, x + V * z, flowers: true);
                    }
            }
        fieldTex.Apply();
        floraTex.Apply();
        Version++;
    }

    /// <summary>Takes the plants away from one vertex of the textures.</summary>
    public static void ClearStems(Span<Half4> field, Span<Half4> flora, int k, bool flowers)
    {
        field[k] = field[k] with { R = default };
        if (flowers) flora[k] = flora[k] with { R = default, G = default };
    }
}
