namespace Reedhaven.Shots;

/// <summary>Ruined pieces side by side, as large as they stand in the town, beside a person.</summary>
public abstract class RuinSheet(Func<BuildCatalog.Entry, bool> shown) : LineUp
{
    protected override float Gap => 0.14f;
    protected override float Hour => 16;
    protected override float Pitch => 24;

    /// <summary>By how many degrees all are turned, so that one sees two sides.</summary>
    protected virtual float Yaw => -28;

    /// <summary>What the years have done to a piece.</summary>
    protected virtual void Age(SceneObject piece, int number) { }

    protected sealed override void Fill()
    {
        var all = Res.Load<BuildCatalog>("WastelandCatalog")!.entries.Where(shown).ToArray();
        BuildCatalog.Prepare(all);
        Piece("一人", Person(default));
        for (var i = 0; i < all.Length; i++)
        {
            var piece = all[i].prefab!.Clone();
            (piece.LocalScale, piece.LocalRotation) = (new Vector3(all[i].scale), Rotation.Euler(0, Yaw, 0));
            Age(piece, i);
            Piece(all[i].name, piece);
        }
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
public sealed class WastelandHouses() : RuinSheet(e => e.group is "建筑" or "棚屋" or "住宅" or "厂房" or "苏式建筑")
{
    protected override float RowWidth => 13;
}

/// <summary>All that lies, stands and grows between them.</summary>
public sealed class WastelandThings() : RuinSheet(e => e.group is "营地" or "设施" or "围挡" or "车辆" or "街具" or "杂物" or "植物" or "岩石")
{
    protected override float RowWidth => 6;
}
