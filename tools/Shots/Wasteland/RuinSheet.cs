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
        Air();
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

    /// <summary>The least that the wasteland's air does to everything in it.</summary>
    internal static void Air()
    {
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
