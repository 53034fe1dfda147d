namespace Reedhaven.Shots.Lab;

/// <summary>Parts of the catalogue as the lab joins them: a run with a corner and a bend, a room under its roof, a court with its gallery. Behind them a house of the town.</summary>
public sealed class LabParts : IslandShot
{
    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.House, 44, 53, 3, 1);
        Fill(w, Tool.Path, 44, 52, 3, 1);
        w.BakeHeights();
    }

    public override void Before(Look look)
    {
        base.Before(look);
        var lab = Scene.First<BuildLab>()!;
        if (lab.pieces.built.Count > 0) return;

        // Where the hand lets go is always a little off
        void Put(string id, float x, float z, float yaw = 180) => lab.pieces.PlaceJoined(id, new(x, z), yaw);

        // A run of four, a corner, and on at 45 degrees
        foreach (var (x, id) in new[] { (0f, "part.wall.plaster"), (0.93f, "part.wall.windows"), (1.84f, "part.wall.screen"), (2.66f, "part.wall.boards") }) Put(id, x - 3, -2);
        Put("part.wall.plaster", -3.46f, -1.5f, 90);
        Put("part.wall.plaster", 0.42f, -1.66f, 135);

        // A room two bays long
        Put("part.door", 2, -2);
        Put("part.wall.windows", 2.7f, -2);
        Put("part.wall.short", 3.4f, -2);
        Put("part.wall.plaster", 3.56f, -1.5f, -90);
        Put("part.wall.boards", 3.06f, -1.08f, 0);
        Put("part.wall.plaster", 2.14f, -1.08f, 0);
        Put("part.wall.plaster", 1.74f, -1.56f, 90);
        Put("part.gable.wall", 1.74f, -1.6f, 90);
        Put("part.gable.wall", 3.57f, -1.5f, -90);
        foreach (var (z, yaw) in new[] { (-2f, 180f), (-1.08f, 0f) })
            foreach (var x in new[] { 2.24f, 3.14f }) Put("part.roof", x, z, yaw);

        // A court
        Put("court.gate", 0, 1);
        Put("court.wall.window", 0.92f, 1);
        Put("court.wall.window2", -0.92f, 1);
        Put("court.gate.moon", 1.8f, 1);
        Put("court.wall", 2.22f, 1.5f, 90);
        Put("court.wall", -1.34f, 1.5f, 90);
        foreach (var x in new[] { -0.9f, 0.02f, 0.92f }) Put("court.column.gallery", x, 2.6f);
        Put("court.railing", -2.6f, 1);
        Put("court.railing", -3.5f, 1.02f);
        Put("court.railing.bamboo", 3.2f, 1);
        Put("court.railing.bamboo", 4.1f, 1.02f);
        lab.history.Changed();
        lab.Finish();
    }

    public override int Frames => 20;

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(0, 0.5f, 0), 10, 0.95f, MathF.PI),
        From(new Vector3(-1.6f, 0.7f, -2), 3.6f, 1.15f, MathF.PI + 0.2f),
        From(new Vector3(-3.4f, 0.7f, -1.9f), 1.5f, 1.1f, MathF.PI + 0.8f),
        From(new Vector3(0.1f, 0.7f, -1.9f), 1.5f, 1.1f, MathF.PI - 0.3f),
        From(new Vector3(2.7f, 0.8f, -1.6f), 3, 1.1f, MathF.PI - 0.5f),
        From(new Vector3(2.7f, 0.8f, -1.4f), 3, 1.1f, 0.5f),
        From(new Vector3(0, 0.7f, 1.5f), 4.4f, 1, MathF.PI + 0.3f),
        From(new Vector3(0.4f, 0.8f, 1), 1.6f, 1.1f, MathF.PI + 0.3f),
        From(new Vector3(0, 0.8f, 2.6f), 2.4f, 1.1f, 0.3f),
        From(new Vector3(2, 0.6f, -1.5f), 5, 1.1f, MathF.PI - 0.3f, 20),
    ];
}
