using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>The broadleaf trees of the forests, each in a palette of its own, and a grove of them.</summary>
public sealed class ShellTrees : Shot
{
    static readonly string[][] palettes =
    [
        ["#4a6b3a", "#7c9a52", "#a9b86a"], ["#4f6a34", "#88994a", "#c9a850"], ["#a86a74", "#e0a8ac", "#f2d2cc"], ["#8a3f26", "#c9703a", "#e0a04c"], ["#8f8f7c", "#e6e2d2", "#f2d6d8"],
    ];


    public override IReadOnlyList<Look> Looks =>
    [
        new(new Vector3(0, 1.1f, -4.6f), new Vector3(0, 0.42f, 0)) { FieldOfView = 32, Width = 1600, Height = 720 },
        new(new Vector3(-20, 1.6f, -5), new Vector3(-20, 0.5f, 0)),
        new(new Vector3(-20, 7, -13), new Vector3(-20, 0, 0)) { Hour = 18 },
    ];

    public override void Build()
    {
        Workbench.Open();
        var material = Of("ShellTree", LeafTexture.Make(814));
        var colours = new Vector4[24];
        for (var p = 0; p < palettes.Length; p++)
            for (var k = 0; k < 3; k++) colours[3 * p + k] = Colours.ToLinear(Colours.Parse(palettes[p][k]));
        ShaderGlobals.Set("_ShellPalette", colours);

        var trees = Workbench.Meshes("Trees");
        for (var i = 0; i < trees.Length; i++)
        {
            var at = new Vector3((i - 2) * 1.15f, 0, 0);
            Plant(trees[i], i, at, 1, 0, material);
            captions.Add((at, $"{trees[i].Name} {trees[i].VertexCount}"));
        }
        var r = new Noise.Rng(0.4f);
        for (var i = 0; i < 60; i++)
        {
            var at = new Vector3(-20 + (i % 10 - 4.5f) * 0.8f + 0.5f * r.Next(), 0, (i / 10 - 1) * 0.8f + 0.5f * r.Next());
            Plant(trees[(int)(4.99f * r.Next())], r.Next() < 0.2f ? 1 : i % 13 == 5 ? 2 : 0, at, 0.9f + 0.5f * r.Next(), 360 * r.Next(), material);
        }

        Floor("#a3a67e");
    }

    static void Plant(Mesh tree, int palette, Vector3 at, float height, float yaw, Material material)
    {
        var o = Show(tree.Name, Placed(tree, palette), material).Object;
        (o.Position, o.LocalScale, o.LocalRotation) = (at, new Vector3(height / tree.Bounds.Max.Y), Rotation.Euler(0, yaw, 0));
    }

    /// <summary>A tree as the planter hands it to the shader.</summary>
    static Mesh Placed(Mesh tree, int palette)
    {
        var data = tree.Get<Color>(VertexAttribute.Colour);
        var clumps = tree.Get<Vector3>(VertexAttribute.Uv2);
        var crown = Vector3.Zero;
        var leaves = 0;
        for (var i = 0; i < data.Length; i++)
            if (data[i].B < 0.5f) (crown, leaves) = (crown + clumps[i], leaves + 1);
        var mesh = new Mesh(tree.Name);
        mesh.Set<Vector3>(VertexAttribute.Position, tree.Get<Vector3>(VertexAttribute.Position));
        mesh.Set<Vector3>(VertexAttribute.Normal, tree.Get<Vector3>(VertexAttribute.Normal));
        mesh.Set<Vector2>(VertexAttribute.Uv0, Array.ConvertAll(data, c => new Vector2(c.R, c.G)));
        mesh.Set<Vector2>(VertexAttribute.Uv1, Array.ConvertAll(data, c => new Vector2(c.B > 0.5f ? 1 : 0, palette)));
        mesh.Set<Vector3>(VertexAttribute.Uv2, clumps);
        mesh.Set<Vector3>(VertexAttribute.Uv3, Array.ConvertAll(data, _ => crown / leaves));
        mesh.SetIndices(tree.Triangles());
        mesh.RecalculateBounds();
        return mesh;
    }
}
