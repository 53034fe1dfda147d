/*
 * Paints a lakeside village with a hill behind it and places thirteen landmarks through BuildLab
 * around it. The hill is shaped in Paint, before Build places anything, so the palace finds its
 * ground ready. The pieces are placed one after another, and the lab's history and Finish are
 * called once for all of them. The looks run from late morning to night.
 */
namespace Reedhaven.Shots;

/// <summary>The highland's landmarks where players would put them, through the building lab: a palace on its hill above a village, and the others around the streets. By day, in the evening and by night.</summary>
public sealed class LandmarksInHighland : IslandShot
{
    /// <summary>
    /// Shared by Paint, which raises the hill here, and Build, which sets the palace on it. The
    /// looks carry their own numbers, such as (0, 4, -7), and have to be changed by hand if this
    /// moves.
    /// </summary>
    static readonly Vector2 hill = new(0, -7.5f);

    protected override WorldTheme Theme => WorldTheme.Snowland;

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.Water, 40, 61, 20, 8);
        Fill(w, Tool.Path, 27, 54, 36, 1);
        // Two columns wide, 47 and 48, and ends at row 53, where it meets the street in row 54.
        // The houses leave both columns free up to there.
        Fill(w, Tool.Path, 47, 45, 2, 9);
        Fill(w, Tool.Path, 40, 59, 18, 1);
        foreach (var (i, j, width) in ((int, int, int)[])[(36, 56, 5), (43, 56, 6), (51, 56, 4), (57, 56, 4), (36, 52, 4), (52, 52, 5), (58, 52, 4), (51, 49, 4), (41, 52, 2)]) Fill(w, Tool.House, i, j, width, 1);
        w.BakeHeights();
        Shape(w, SculptMode.Hill, 6.5f, 0.35f, 4, hill);
    }

    public override void Build()
    {
        base.Build();
        Live();
        var lab = Scene.First<BuildLab>()!;
        // Each entry is the end of a catalogue id, a place on the ground and a turn. Only the
        // palace takes its place from hill.
        foreach (var (id, x, z, yaw) in ((string, float, float, float)[])
        [
            ("potala", hill.X, hill.Y, 0), ("jokhang", -4.2f, 1.2f, 90), ("cliffmonastery", -12, -8, 20), ("khammanor", 9.5f, -1.5f, 0), ("citygate", -15.5f, 6.5f, 90), ("kumbum", 12, -8, 0),
            ("stupagrove", 6, -6.5f, 0), ("paifang", 0, 3.4f, 0), ("prayercorridor", -8.5f, 9.8f, 180), ("maniwall", 11.8f, 9.6f, 0), ("screenwall", -13, 1.5f, 0), ("sangaltar", -8, -3.6f, 0), ("tibetantent", 14, 0.5f, -30),
        ])
            lab.pieces.PlaceJoined("snow.extra." + id, new Vector2(x, z), yaw);
        lab.history.Changed();
        lab.Finish();
    }

    public override int Frames => 40;

    /// <summary>
    /// The view of the palace from (0, 4, -7) comes twice with the same numbers, at 11 and at 19.5,
    /// so that the two pictures differ by light alone.
    /// </summary>
    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(0, 1.5f, -1), 24, 1, 0.25f, 11),
        From(new Vector3(0, 4, -7), 11, 1.3f, 0.4f, 11),
        new Look(new Vector3(-0.5f, 0.75f, 6.5f), new Vector3(0, 2.8f, -6)) { FieldOfView = 50, Hour = 11 },
        From(new Vector3(-4.2f, 1.6f, 1.2f), 8, 1.2f, 1.8f, 11),
        From(new Vector3(-11.5f, 2, -7.5f), 11, 1.2f, -0.15f, 17),
        From(new Vector3(-15, 1.5f, 6), 10, 1.15f, 1, 11),
        From(new Vector3(0, 4, -7), 11, 1.3f, 0.4f, 19.5f),
        From(new Vector3(-3.4f, 0.8f, 1.2f), 5.5f, 1.3f, 1.75f, 21),
        From(new Vector3(0, 1.5f, -1), 20, 1.1f, -0.5f, 21),
    ];
}
