/*
 * Paints a basin and sets boats into it by hand, each built straight from its kind and shown as
 * separate meshes for hull, paint and lanterns. The base build has to come first, as the meshes
 * use the island's materials.
 */
namespace Reedhaven.Shots;

/// <summary>Three boats of each kind, under way and moored, in a basin between two quays, and a shoal at its end.</summary>
public sealed class Fleet : IslandShot
{
    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.Water, 24, 42, 48, 10);
        Fill(w, Tool.Path, 24, 41, 48, 1);
        // Columns 62 and 63 lie at x 14 to 16, where the last look is aimed.
        Fill(w, Tool.Land, 62, 46, 2, 1);
        w.BakeHeights();
    }

    public override void Build()
    {
        base.Build();
        foreach (var (i, kind) in Boats.Kind.All.Index())
            for (var n = 0; n < 3; n++)
            {
                // Kinds stand 2.2 apart along x and the three boats of a kind 1.9 apart along z,
                // at -4.2, -2.3 and -0.4.
                var at = new Vector3(-6.6f + 2.2f * i, 0, -4.2f + 1.9f * n);
                GeoBuilder hull = new(), paint = new(), lanterns = new();
                // The boats turn by -8, 0 and 8 degrees, and the third is the moored one. The seed
                // comes from n and i alone, so a boat looks the same in each run.
                new Boats(hull, paint, lanterns).Build(Matrix4x4.TRS(at, Rotation.Euler(0, 8 * (n - 1), 0), Vector3.One), kind, new Noise.Rng(0.13f + 0.29f * n + 0.017f * i), underway: n < 2);
                Log.Info($"{kind} {n}: {hull.Count + paint.Count} vertices");
                Show($"{kind} {n}", hull.ToMesh("hull"), Island.timberMaterial!);
                Show($"{kind} {n} paint", paint.ToMesh("paint"), Island.woodMaterial!);
                if (lanterns.Count > 0) Show($"{kind} {n} lanterns", lanterns.ToMesh("lanterns"), Res.Paint("Creature"));
            }
    }

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(0, 0, -1), 15, 0.9f, 0.1f),
        From(new Vector3(-5, 0.1f, -2.3f), 4.5f, 1.1f, 0.3f),
        From(new Vector3(0, 0.2f, -2.3f), 4.5f, 1.15f, 0.3f),
        From(new Vector3(5, 0.1f, -2.3f), 4.5f, 1.1f, 0.3f),
        new(new Vector3(-1.2f, 0.12f, 0.8f), new Vector3(0.6f, 0.3f, -2.4f)) { FieldOfView = 55 },
        From(new Vector3(0, 0.2f, -2.3f), 4.5f, 1.15f, 0.3f, 20),
        From(new Vector3(15, 0, -1.5f), 6, 0.9f, 0.3f),
    ];
}
