using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>All low plants in two rows, with a post as high as a person, and from nearby.</summary>
public sealed class Nature : Shot
{
    const float Apart = 0.26f;

    public override IReadOnlyList<Look> Looks { get; } =
    [
        new(new Vector3(0.85f, 0.75f, -1.6f), new Vector3(0.85f, 0.02f, 0.2f)) { FieldOfView = 38 },
        new(new Vector3(0.5f, 0.35f, -0.8f), new Vector3(0.5f, 0.08f, 0)) { FieldOfView = 50 },
    ];

    public override void Build()
    {
        Workbench.Open();
        Floor("#7f8f58");
        var g = new GeoBuilder();
        g.Box(Matrix4x4.TRS(new Vector3(0, 0.135f, 0), Quaternion.Identity, new Vector3(0.05f, 0.27f, 0.05f)), Geo.Hex("#8a6a50"));
        Show("Person", g.ToMesh("Person"), Of("VertexColorLit")).Object.Position = new Vector3(-Apart, 0, 0);

        var material = Res.Paint("TexturedLit", ("_Cutoff", 0.4f), ("_Cull", 0));
        // As the game tints them
        material.Set("_Color", new Color(1, 0.93f, 0.66f, 1));
        var n = 0;
        foreach (var entry in Res.Load<BuildCatalog>("BuildCatalog")!.entries)
        {
            if (!entry.id.StartsWith("nature.", StringComparison.Ordinal)) continue;
            material.MainTexture = entry.parts[0].albedo;
            var at = new Vector3(n % 8 * Apart, 0, n / 8 * 0.5f);
            Show(entry.id, entry.parts[0].mesh!, material).Object.Position = at;
            captions.Add((at - new Vector3(0, 0, 0.1f), $"{entry.id["nature.".Length..].Replace('_', ' ')} {entry.size.Y:0.00}"));
            n++;
        }
    }
}
