/*
 * Paints a small town around a pond and a canal, then sets landmarks from the catalogue into it.
 * Paint and the positions in Before, At and Walking all count in grid cells, so a landmark can be
 * matched to the ground by its numbers. Before adds the landmarks only while the lab has no
 * pieces, but prepares each view through the base.
 */
namespace Reedhaven.Shots.Lab;

/// <summary>Landmarks where players would put them: by the pond, on a quay, before a square and among houses. Seen from above and by somebody who walks there.</summary>
public sealed class LandmarksInTown : IslandShot
{
    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.Water, 44, 48, 9, 7);
        // The pond covers columns 44 to 52, so a canal from column 53 joins it without a gap.
        Fill(w, Tool.Water, 53, 51, 16, 2);
        foreach (var (i, j, wide, deep) in new[] { (34, 46, 1, 11), (34, 46, 20, 1), (34, 57, 30, 1), (56, 46, 1, 4), (56, 46, 12, 1) }) Fill(w, Tool.Path, i, j, wide, deep);
        Fill(w, Tool.House, 35, 44, 9, 2);
        Fill(w, Tool.House, 36, 58, 9, 2);
        Fill(w, Tool.House, 50, 58, 9, 2);
        Fill(w, Tool.House, 57, 47, 10, 1);
        Fill(w, Tool.House, 32, 48, 2, 7);
        Fill(w, Tool.Tree, 41, 55, 2, 1);
        w.BakeHeights();
    }

    public override void Before(Look look)
    {
        var lab = Scene.First<BuildLab>()!;
        if (lab.pieces.built.Count == 0)
        {
            new FrameLoop().Run(1 / 60f);
            foreach (var (id, i, j, yaw) in new[]
            {
                ("extra.zigzagpavilion", 48f, 51f, 0f), ("extra.pier", 48, 47.6f, 0), ("extra.stoneplank", 55.5f, 51.5f, 0), ("bridge", 60.5f, 51.5f, 90), ("extra.teahouse", 42.2f, 50, 90),
                ("extra.dyeyard", 37.5f, 49.5f, 180), ("extra.stage", 37.5f, 53.5f, 0), ("extra.pagoda3", 65.5f, 55, 0), ("extra.archway", 47.5f, 55.9f, 0), ("arbor", 42, 53.5f, 90),
            })
            {
                // Turns cell numbers into map coordinates, fractions included. The pavilion at
                // (48, 51) is in the middle of the pond, whose columns run from 44 to 52 and rows
                // from 48 to 54; the bridge at 51.5 lies between the canal's rows 51 and 52.
                var at = new Vector2(Grid.CellX(0) + i, Grid.CellZ(0) + j);
                var p = lab.pieces.AddProp(id, at, yaw);
                p.born = -10;
                lab.pieces.SettleProp(p, isNew: true);
            }
            lab.history.Changed();
            lab.Finish();
            CatchUp();
        }
        // Stands outside the condition because each view needs it, and after it so that the
        // landmarks are there when the view is prepared.
        base.Before(look);
    }

    static Vector3 At(float i, float y, float j) => new(Grid.CellX(0) + i, y, Grid.CellZ(0) + j);

    /// <summary>
    /// The eye is at 0.62 and the default target at 0.65, an almost level gaze; taller things are
    /// given a higher target.
    /// </summary>
    static Look Walking(float i, float j, float toI, float toJ, float up = 0.65f, float hour = 13) =>
        new(At(i, 0.62f, j), At(toI, up, toJ)) { FieldOfView = 55, Hour = hour };

    public override IReadOnlyList<Look> Looks =>
    [
        From(At(48, 0.4f, 51), 17, 0.9f, 0.4f),
        From(At(48, 0.4f, 50.5f), 6, 1.1f, 0.5f),
        From(At(59.5f, 0.4f, 51.8f), 4.4f, 1.1f, 0.5f),
        Walking(43.6f, 52.6f, 48, 51),
        Walking(37.5f, 56.2f, 37.5f, 53.5f, 0.9f),
        Walking(39.6f, 51.6f, 37.5f, 49.5f, 0.9f),
        Walking(53.6f, 50.6f, 60.5f, 51.5f),
        Walking(43.6f, 52.6f, 48, 51, hour: 20),
        From(At(48, 0.4f, 51), 12, 1, 0.4f, 20),
    ];
}
