namespace Reedhaven.Bench.Town;

/// <summary>One frame of raising a mountain: the ground and all rock that changes with it.</summary>
public sealed class MountainStroke : Measurement
{
    readonly World w = new();
    readonly IslandTerrain terrain = new();
    readonly byte[] emb = new byte[Grid.N * Grid.N];
    readonly Dictionary<int, int> triangles = [];
    int turn;

    public override string Note => $"{triangles.Values.Sum()} triangles of rock";

    public override void Prepare()
    {
        w.Activate();
        terrain.ShowRock = (square, mesh) =>
        {
            triangles[square] = mesh is null ? 0 : mesh.IndexCount / 3;
            mesh?.Destroy();
        };
        terrain.Rebuild(w, w.Embanked());
        w.BeginStroke();
        for (var n = 0; n < 60; n++) Raise();
    }

    public override void Run() => Raise();

    void Raise()
    {
        // There and back along a range, which is made level again before it ends in the clouds
        var x = turn++ % 20 - 10;
        w.Sculpt(new Vector2(x, 0), new Vector2(x, 0), 6, SculptMode.Mountain, turn / 200 % 2 == 0 ? 0.3f : 0.05f);
        if (w.TakeDirty(out var r)) terrain.UpdateRegion(w, w.Embanked(emb), r);
    }
}
