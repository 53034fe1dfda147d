namespace Reedhaven.Bench.Town;

/// <summary>The whole ground shaded anew on all cores; the yardstick is a rebuild after which nothing has changed.</summary>
public sealed class GroundShading : Measurement
{
    readonly World w = new();
    readonly IslandTerrain terrain = new();
    byte[] emb = [];

    public override void Prepare()
    {
        w.Activate();
        emb = w.Embanked();
    }

    public override void Run()
    {
        terrain.ForgetShading();
        terrain.Rebuild(w, emb);
    }

    public override void Yardstick() => terrain.Rebuild(w, emb);
}
