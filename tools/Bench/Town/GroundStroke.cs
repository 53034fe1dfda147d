namespace Reedhaven.Bench.Town;

/// <summary>One frame of a stroke with the largest shaping brush: heights, shading and upload, on one core.</summary>
public sealed class GroundStroke : Measurement
{
    readonly World w = new();
    readonly IslandTerrain terrain = new();
    readonly byte[] emb = new byte[Grid.N * Grid.N];
    long allocated;
    int turn;

    public override string Note => $"{allocated} bytes allocated";

    public override void Prepare()
    {
        w.Activate();
        terrain.Rebuild(w, w.Embanked());
        w.BeginStroke();
    }

    public override void Run()
    {
        // Back and forth, so that the hill never grows out of the world
        var x = turn++ % 20 - 10;
        w.Sculpt(new Vector2(x, 0), new Vector2(x, 0), 10, turn / 40 % 2 == 0 ? SculptMode.Hill : SculptMode.Flatten, 0.3f);
        w.TakeDirty(out var r);
        var before = GC.GetAllocatedBytesForCurrentThread();
        terrain.UpdateRegion(w, w.Embanked(emb), r);
        allocated = GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
