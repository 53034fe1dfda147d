namespace Reedhaven.Shots;

/// <summary>Ruined pieces as large as they stand in the town: a picture for each shelf of the catalogue, with a person in it.</summary>
public abstract class RuinSheet(params string[] shelves) : Shot
{
    const float Apart = 100, Pitch = 30;
    readonly List<Bounds> pages = [];

    protected virtual float Hour => 16;

    /// <summary>By how many degrees all are turned, so that one sees two sides.</summary>
    protected virtual float Yaw => -28;

    /// <summary>What the years have done to a piece.</summary>
    protected virtual void Age(SceneObject piece, int number) { }

    public override IReadOnlyList<Look> Looks => [.. pages.Select(page =>
    {
        var away = Rotation.Euler(Pitch, 0, 0);
        var distance = MathF.Max(page.Half.X / 0.476f, (page.Half.Z * 0.5f + page.Half.Y) / 0.268f) * 0.95f + page.Half.Z * 0.8f;
        return new Look(page.Centre - Vector3.Transform(Vector3.UnitZ, away) * distance, page.Centre) { FieldOfView = 30, Hour = Hour, Width = 1600, Height = 900 };
    })];

    public override void Build()
    {
        Floor("#C9B899").Object.LocalScale = new Vector3(3000, 0.02f, 3000);
        var catalogue = Res.Load<BuildCatalog>("WastelandCatalog")!;
        BuildCatalog.Prepare(catalogue.entries.Where(e => shelves.Contains(e.group)));
        foreach (var shelf in shelves)
        {
            // Tall things stand behind low ones.
            var all = catalogue.entries.Where(e => e.group == shelf).OrderByDescending(static e => e.size.Y * e.scale > 0.5f ? e.size.Y : 0).ToArray();
            if (all.Length > 0) Page(all);
        }
    }

    void Page(BuildCatalog.Entry[] all)
    {
        var width = MathF.Sqrt(all.Sum(static e => (e.size.X * e.scale + 0.12f) * (e.size.Z * e.scale + 0.25f)) * 2.6f) + 0.3f;
        float left = pages.Count * Apart, x = 0.3f, z = 0, deep = 0.2f;
        Person(new Vector3(left, 0, -0.1f));
        var page = new Bounds(new Vector3(left, 0.13f, -0.1f), new Vector3(0.1f, 0.13f, 0.1f));
        for (var i = 0; i < all.Length; i++)
        {
            var (e, turn) = (all[i], Rotation.Euler(0, Yaw, 0));
            var box = new Bounds(Vector3.Zero, e.size * e.scale / 2).Placed(Matrix4x4.TRS(Vector3.Zero, turn, Vector3.One)).Size;
            if (x > 0.3f && x + box.X > width) (x, z, deep) = (0, z - deep - 0.16f, 0);
            var piece = e.prefab!.Clone();
            (piece.LocalPosition, piece.LocalRotation, piece.LocalScale) = (new Vector3(left + x + box.X / 2, 0, z - box.Z / 2), turn, new Vector3(e.scale));
            Age(piece, i);
            captions.Add((piece.Position - new Vector3(0, 0, box.Z / 2), e.name));
            page = page.Including(new Bounds(piece.Position + new Vector3(0, box.Y / 2, 0), box / 2));
            x += box.X + 0.12f;
            deep = MathF.Max(deep, box.Z);
        }
        pages.Add(page);
    }

    /// <summary>Somebody who passes by.</summary>
    internal static SceneObject Person(Vector3 at) => Bodies.Stand("Man",
        "Jacket:#6f7458 JacketHem:#4c4a3c JacketCuffs:#4c4a3c JacketFrontPlacket:#4c4a3c JacketButtons:#26262a Collar:#4c4a3c Trousers:#4a4438 Shoes:#26262a Soles:#3a3630 Ears:#ddb18c HairCap:#1e1a18", at, 200).Object;

    public override void Before(Look look) => Air(look.Hour);

    /// <summary>The light of the wasteland's own pieces, and the least that its air does to them.</summary>
    internal static void Air(float hour)
    {
        var night = hour is < 6 or > 19;
        ShaderGlobals.Set("_ApocRig", 1);
        ShaderGlobals.Set("_ApocExposure", 1.5f);
        ShaderGlobals.Set("_ApocKey", night ? new Vector4(0.375f, 0.375f, 0.6f, 1) : new Vector4(1.655f, 1.125f, 0.66f, 1));
        ShaderGlobals.Set("_ApocSky", night ? new Vector4(0.072f, 0.076f, 0.136f, 1) : new Vector4(0.223f, 0.24f, 0.286f, 1));
        ShaderGlobals.Set("_ApocGround", night ? new Vector4(0.079f, 0.06f, 0.043f, 1) : new Vector4(0.157f, 0.12f, 0.086f, 1));
        ShaderGlobals.Set("_ApocEnv", night ? new Vector4(0.125f, 0.132f, 0.237f, 1) : new Vector4(0.5f, 0.5f, 0.5f, 1));
        ShaderGlobals.Set("_ApocAgeMin", 0.22f);
        ShaderGlobals.Set("_ApocGrit", 0.22f);
        ShaderGlobals.Set("_ApocDustMin", 0.04f);
    }
}

/// <summary>All buildings of the ruined town.</summary>
public sealed class WastelandHouses() : RuinSheet("建筑", "棚屋", "住宅", "厂房", "苏式建筑");
