namespace Reedhaven;

/// <summary>
/// What the player does in the ruined town: drive, blast, and call the lost. It lives as long as the program; all that it
/// shows comes from pools that the first deed fills.
/// </summary>
public sealed partial class WastelandAction : Component
{
    static WastelandAction? instance;

    Island? island;
    SceneObject? root;
    Material? glowMat, dustMat;

    /// <summary>What the pooled things change between, ready to be handed over.</summary>
    Material[] flash = [], cloud = [], spark = [];
    Mesh? quad, ringMesh;
    readonly PropertyBlock mpb = new();

    /// <summary>Run once when the first scene stands.</summary>
    public static void Boot()
    {
        if (instance is null && App.IsPlaying) new SceneObject("WastelandAction") { Kept = true }.Add<WastelandAction>();
    }

    public override void OnCreate() => instance = this;

    public override void OnDisable()
    {
        StopDriving();
        ResetEffects();
        if (root is null) return;
        root.Destroy();
        ringMesh?.Destroy();
        quad?.Destroy();
        root = null;
    }

    public override void OnDestroy() => instance = null;

    /// <summary>The one that acts, if the wasteland is open and built.</summary>
    static WastelandAction? Ready()
    {
        if (instance is null || !Island.Desert) return null;
        if (!instance.island.Alive()) instance.island = Scene.First<Island>();
        return instance.island is { World: not null, Terrain: not null } ? instance : null;
    }

    void EnsureAssets()
    {
        if (root is not null) return;
        root = new SceneObject("WastelandActionRoot", Object);
        (glowMat, dustMat) = (WastelandLife.Glow(0), WastelandLife.Glow(12));
        (flash, spark, cloud) = ([glowMat], [WastelandLife.Glow(8)], [WastelandLife.Glow(12)]);
        dustMat.Set("_Vertex", 1);
        quad = Mesh.Make("Glow", [new(-0.5f, -0.5f, 0), new(0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0)],
            [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ], [new(0, 0), new(1, 0), new(0, 1), new(1, 1)], [0, 2, 1, 1, 2, 3]);
        ringMesh = WaterTownPlay.SoftRing(36, 0.4f, 0.86f, 1);
        FillPools();
    }

    void Tint(MeshRenderer r, Color colour)
    {
        mpb.Set("_Color", colour);
        r.Override(mpb);
    }

    float GroundY(Vector2 p) => WastelandDressing.GroundY(island!.Terrain, p.X, p.Y);

    public override void OnFrame()
    {
        if (!App.IsPlaying) return;
        if (!Island.Desert || !island.Alive())
        {
            StopDriving();
            ResetEffects();
            // A world that was left must not stay in memory.
            if (island is not null) (island, room) = (null, new CarRoom());
            return;
        }
        if (root is null) return;
        var dt = MathF.Min(Clock.Step, 0.08f);
        var facing = Scene.MainCamera?.Object.Rotation ?? Quaternion.Identity;
        BurnFuses();
        Fade(dt, facing);
        Drive(dt, facing);
    }
}
