/*
 * Merges sculpted trees into one mesh and pictures it in two places: a row of the tree meshes
 * around the origin, and a grove of sixty around x = -20. Build first publishes the palettes as a
 * global shader array, then lets Plant add each tree with a palette number to a shared
 * ShellBuilder, and shows the result with a single material.
 */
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
        var colours = new Vector4[24];
        // Palette p takes entries 3p to 3p + 2, so the five palettes fill the first 15 of 24 and
        // the rest stay zero.
        for (var p = 0; p < palettes.Length; p++)
            for (var k = 0; k < 3; k++) colours[3 * p + k] = Geo.Hex(palettes[p][k]);
        ShaderGlobals.Set("_ShellPalette", colours);

        var trees = Workbench.Meshes("Trees");
        var all = new ShellBuilder();
        for (var i = 0; i < trees.Length; i++)
        {
            // Subtracting 2 centres a row of five, from x = -2.3 to 2.3.
            var at = new Vector3((i - 2) * 1.15f, 0, 0);
            Plant(all, trees[i], i, at, 1, 0);
            captions.Add((at, $"{trees[i].Name} {trees[i].VertexCount}"));
        }
        var r = new Noise.Rng(0.4f);
        for (var i = 0; i < 60; i++)
        {
            var at = new Vector3(-20 + (i % 10 - 4.5f) * 0.8f + 0.5f * r.Next(), 0, (i / 10 - 1) * 0.8f + 0.5f * r.Next());
            // The random draws happen in the order written, so adding or moving one changes every
            // later tree.
            Plant(all, trees[(int)(4.99f * r.Next())], r.Next() < 0.2f ? 1 : i % 13 == 5 ? 2 : 0, at, 0.9f + 0.5f * r.Next(), 360 * r.Next());
        }
        Show("Trees", all.ToMesh("Trees"), Of("ShellTree", LeafTexture.Make(814)));

        Floor("#a3a67e");
    }

    /// <summary>
    /// Divides by the mesh's top, so a mesh 2 high planted at height 1 is scaled by 0.5.
    /// </summary>
    static void Plant(ShellBuilder all, Mesh tree, int palette, Vector3 at, float height, float yaw) =>
        all.Add(tree, Matrix4x4.TRS(at, Rotation.Euler(0, yaw, 0), new Vector3(height / tree.Bounds.Max.Y)), palette);
}
