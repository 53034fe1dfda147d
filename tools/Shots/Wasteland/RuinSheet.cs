namespace Reedhaven.Shots;

/// <summary>What all pictures of ruined pieces share: somebody beside them, and the air.</summary>
static class RuinSheet
{
    /// <summary>Somebody who passes by.</summary>
    internal static SceneObject Person(Vector3 at) => Bodies.Stand("Man",
        "Jacket:#6f7458 JacketHem:#4c4a3c JacketCuffs:#4c4a3c JacketFrontPlacket:#4c4a3c JacketButtons:#26262a Collar:#4c4a3c Trousers:#4a4438 Shoes:#26262a Soles:#3a3630 Ears:#ddb18c HairCap:#1e1a18", at, 200).Object;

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
