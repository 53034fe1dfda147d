namespace Reedhaven.Shots;

/// <summary>All low plants in two rows, beside a post as high as a person, and then where they grow: at walls, on a bank, under trees and in the meadow.</summary>
public sealed class Nature : IslandShot
{
    const float Apart = 0.26f;

    /// <summary>Where the first plant stands, on a board that keeps the grass away.</summary>
    static readonly Vector3 board = new(6, 0.5f, 10);

    static readonly Look[] day =
    [
        From(board + new Vector3(3.1f * Apart, 0.05f, 0.2f), 2.2f, 1.05f, MathF.PI),
        From(board + new Vector3(1.5f * Apart, 0.08f, 0.1f), 0.9f, 1.2f, MathF.PI),
        From(new Vector3(-10.9f, 0.45f, -8.2f), 1.5f, 1.25f, 3.4f),
        From(new Vector3(-15.2f, 0.25f, -0.1f), 1.4f, 1.2f, 0.3f),
        From(new Vector3(7.6f, 0.4f, -8.6f), 1.2f, 1.2f, 3.3f),
        From(new Vector3(-2.7f, 0.4f, -10.3f), 1.6f, 1.15f, 3.4f),
    ];

    public override IReadOnlyList<Look> Looks => [.. day, .. day[2..].Select(look => look with { Hour = 18.5f })];

    /// <summary>Names stand only before the row itself.</summary>
    public override IEnumerable<(Vector3 At, string Text)> Captions => named ? captions : [];
    bool named;

    public override void Before(Look look)
    {
        base.Before(look);
        named = Vector3.Distance(look.Eye, board) < 4;
    }

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.House, 36, 40, 12, 1);
        Fill(w, Tool.Path, 36, 41, 12, 1);
        Fill(w, Tool.Water, 32, 48, 14, 6);
        Fill(w, Tool.Tree, 54, 40, 6, 5);
        w.BakeHeights();
    }

    public override void Build()
    {
        base.Build();
        var g = new GeoBuilder();
        g.Box(Matrix4x4.TRS(board + new Vector3(3.5f * Apart, -0.25f, 0.25f), Quaternion.Identity, new Vector3(2.7f, 0.5f, 1.1f)), Geo.Hex("#7f8f58"));
        g.Box(Matrix4x4.TRS(board + new Vector3(-Apart, 0.135f, 0), Quaternion.Identity, new Vector3(0.05f, 0.27f, 0.05f)), Geo.Hex("#8a6a50"));
        Show("Board", g.ToMesh("Board"), Of("VertexColorLit"));

        var material = Res.Paint("TexturedLit", ("_Cutoff", 0.4f), ("_Cull", 0));
        // As the game tints them
        material.Set("_Color", new Color(1, 0.93f, 0.66f, 1));
        var n = 0;
        foreach (var entry in Res.Load<BuildCatalog>("BuildCatalog")!.entries)
        {
            if (!entry.id.StartsWith("nature.", StringComparison.Ordinal)) continue;
            material.MainTexture = entry.parts[0].albedo;
            var at = board + new Vector3(n % 8 * Apart, 0, n / 8 * 0.5f);
            Show(entry.id, entry.parts[0].mesh!, material).Object.Position = at;
            captions.Add((at - new Vector3(0, 0, 0.1f), $"{entry.id["nature.".Length..].Replace('_', ' ')} {entry.size.Y:0.00}"));
            n++;
        }
    }
}
