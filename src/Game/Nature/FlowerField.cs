/*
 * Draws wildflowers on the visible cells and builds the near and far meshes for them. DrawPlants
 * makes both meshes on its first call, then asks the drawer for the visible cells, settles the
 * number of flowers per cell and hands it to the material before drawing. FlowerMesh stores sides,
 * angles and part numbers instead of real positions, so its layout and the shader that reads it
 * must change together.
 */
namespace Reedhaven;

/// <summary>The wildflowers of the meadows. Their meshes hold only which part of a flower a vertex is; the shader grows it.</summary>
public sealed class FlowerField : MeadowField
{
    /// <summary>Flowers on a full cell.</summary>
    public int perCell = 64;

    readonly MeadowDrawer drawer = new(MeadowCells.Kind.Flowers, "MeadowFlowers", "_Ids", 4);
    Mesh? flower, flowerFar;
    int mobileTier;

    public int EffectivePerCell(int visibleCells) =>
        MeadowDrawer.Paced(MeadowDrawer.OnWeakDevices(perCell, visibleCells, ref mobileTier, 48, 32), coolsDown: false);

    private protected override MeadowDrawer Drawer => drawer;

    protected override long DrawPlants(Camera camera, Material material)
    {
        flower ??= FlowerMesh(4, 4, 8, "Flower");
        flowerFar ??= FlowerMesh(2, 1, 6, "FlowerFar");
        var visible = drawer.Look(camera);
        if (visible == 0) return 0;
        // Flowers thin out only once the grass share falls below a half: at 0.3 they keep 0.6, so
        // 64 become 38.
        var per = Math.Max(1, Maths.Round(EffectivePerCell(visible) * MathF.Min(1, 2 * GrassField.Share)));
        material.Set("_PerCell", per);
        var count = drawer.Draw(camera, material, flower, flowerFar, per);
        return (long)flower.IndexCount / 3 * count;
    }

    /// <summary>Each vertex holds place along its part, side and angle; then the part's number and how far along; then where a leaf sits.</summary>
    public static Mesh FlowerMesh(int petal, int stem, int centre, string name)
    {
        const float Stem = 0, Petals = 1, Disc = 2, Leaves = 3, InnerPetals = 4;
        List<Vector3> values = [];
        List<Vector2> parts = [], attached = [];
        List<int> triangles = [];

        for (var plane = 0; plane < 2; plane++)
        {
            for (var i = 0; i <= stem; i++)
            {
                // stem must be at least 1, as petal must in Strip: zero over zero would put NaN
                // into the vertices.
                var t = (float)i / stem;
                Add(new Vector3(-1, t, plane), Stem, t, 0);
                Add(new Vector3(1, t, plane), Stem, t, 0);
            }
            Join(stem);
        }
        Strip(Leaves, 0.4f, 0.25f);
        Strip(Leaves, 0.4f + MathF.PI, 0.45f);
        for (var k = 0; k < 6; k++) Strip(Petals, 2 * MathF.PI * k / 6, 0);
        // Turned by half a step, 30 degrees, so that they fall between the outer petals.
        for (var k = 0; k < 6; k++) Strip(InnerPetals, 2 * MathF.PI * (k + 0.5f) / 6, 0);

        var middle = values.Count;
        Add(Vector3.Zero, Disc, 0, 0);
        for (var m = 0; m < centre; m++) Add(new Vector3(1, 0, 2 * MathF.PI * m / centre), Disc, 1, 0);
        // The remainder closes the ring: with centre 8 the last triangle joins rim vertex 8 to rim
        // vertex 1.
        for (var m = 1; m <= centre; m++) triangles.AddRange([middle, middle + 1 + m % centre, middle + m]);

        var mesh = new Mesh(name);
        mesh.Set<Vector3>(VertexAttribute.Position, values.ToArray());
        mesh.Set<Vector2>(VertexAttribute.Uv0, parts.ToArray());
        mesh.Set<Vector2>(VertexAttribute.Uv1, attached.ToArray());
        mesh.SetIndices(triangles.ToArray());
        // Set by hand, since the positions hold sides and angles, from which no true extent could
        // be taken.
        mesh.Bounds = new Bounds(Vector3.Zero, Vector3.One);
        return mesh;

        void Add(Vector3 value, float part, float along, float attach)
        {
            values.Add(value);
            parts.Add(new Vector2(part, along));
            attached.Add(new Vector2(attach, 0));
        }

        void Strip(float part, float angle, float attach)
        {
            for (var i = 0; i <= petal; i++)
            {
                var a = (float)i / petal;
                Add(new Vector3(a, -1, angle), part, a, attach);
                Add(new Vector3(a, 1, angle), part, a, attach);
            }
            Join(petal);
        }

        // Counts back from the end of the list, so it must run right after its pairs of vertices
        // are added. With 4 segments it starts 10 vertices back and makes 8 triangles.
        void Join(int segments)
        {
            var s = values.Count - 2 * (segments + 1);
            for (var m = 0; m < segments; m++, s += 2) triangles.AddRange([s, s + 2, s + 1, s + 1, s + 2, s + 3]);
        }
    }
}
