/*
 * Fills the running lab with houses, a wall and paths, in that order, so that each path is painted
 * with its surroundings already in place. House and Walk wrap the lab's own calls: one settles a
 * finished spec, the other paints a line piece by piece. The brush and width live in lab.paths and
 * hold for every later stroke. Finish and CatchUp come last, when all strokes are done.
 */
namespace Reedhaven.Shots.Lab;

/// <summary>Paths drawn by hand beside a painted street: to a door, through a wall, up a slope, over a canal, and in each paving.</summary>
public sealed class LabWays : IslandShot
{
    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.House, 40, 46, 3, 1);
        Fill(w, Tool.Path, 38, 45, 8, 1);
        Fill(w, Tool.Water, 44, 52, 12, 2);
        w.BakeHeights();
        Shape(w, SculptMode.Hill, 3, 0.08f, 6, new Vector2(8, -2), new Vector2(9, -1));
    }

    public override void Build()
    {
        base.Build();
        var lab = Scene.First<BuildLab>()!;
        // One frame passes before the first house is added, as in LandmarksInTown.
        new FrameLoop().Run(1 / 60f);
        House(0, 0, static _ => { });
        House(3.5f, 1, static s => s.elev = 0.3f, 20);
        House(6, 1.9f, static s => s.elev = 0.3f, 20);
        var wall = lab.walls.AddWall();
        wall.spec.pts.AddRange([new(-5, 2.4f), new(1.5f, 2.8f)]);
        lab.walls.Finish(wall);

        Walk(new(-4, -2.2f), new(-2, -1.2f), new(-0.5f, 1.6f), new(0, 0.5f));
        // Crosses the wall: near x -0.57 the wall runs at z 2.67, between this line's first two
        // points at 1.2 and 3.
        Walk(new(-0.4f, 1.2f), new(-0.6f, 3), new(-0.2f, 8));
        Walk(new(4, 3), new(4.1f, 4.6f), new(5.2f, 5), new(5.4f, 6));
        Walk(new(-5, 7), new(-4.7f, 5.2f));
        Walk(new(7.2f, 2.9f), new(7.5f, 3.6f), new(8.1f, 4.6f), new(8.3f, 6), new(8.1f, 7), new(8.6f, 8));
        Walk(new(2, 3), new(3.6f, 2.4f), new(3.8f, 1.9f));
        Walk(new(3, -4), new(7, -2.5f), new(9.5f, -1));
        // One strip for each brush from 0 to 4, 0.9 apart, starting at x -9, -8.1 and so on to
        // -5.4. Afterwards the brush goes back to 0, while the width stays 0.4.
        for (var n = 0; n < 5; n++)
        {
            lab.paths.pathBrush = n;
            lab.paths.pathWidth = 0.4f;
            Walk(new(-9 + n * 0.9f, 1), new(-8.7f + n * 0.9f, 2.2f), new(-8 + n * 0.9f, 3.2f));
        }
        lab.paths.pathBrush = 0;
        lab.Finish();
        CatchUp();

        // The yaw is passed on as it is, without the half turn that LabShot adds, and the views
        // below look from the opposite side to match.
        void House(float x, float z, Action<LabHouseSpec> design, float yaw = 0)
        {
            var h = lab.houses.AddHouse(new(x, z), yaw);
            (h.spec.Lf, h.spec.Wf, h.spec.roof) = (1.94f, 0.9f, true);
            design(h.spec);
            h.spec.DefaultWindows();
            lab.houses.Settle(h, isNew: true);
        }

        void Walk(params ReadOnlySpan<Vector2> line)
        {
            // A line of four points gives three strokes, each starting where the one before ended.
            // Fewer than two points paint nothing.
            for (var n = 1; n < line.Length; n++) lab.paths.Paint(line[n - 1], line[n], erase: false);
        }
    }

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(0, 0.4f, 1.5f), 14, 0.8f),
        From(new Vector3(-2, 0.4f, 0), 6, 0.9f),
        From(new Vector3(-7, 0.4f, 1.8f), 4, 0.8f),
        From(new Vector3(-0.3f, 0.4f, 5), 5, 1.1f, 0.6f),
        From(new Vector3(4.6f, 0.4f, 4.6f), 4, 0.9f, 0.4f),
        From(new Vector3(8, 0.4f, 5), 6, 0.7f, 0.4f),
        From(new Vector3(7.5f, 0.8f, -2), 5, 1.1f, 0.3f),
        From(new Vector3(3.8f, 0.4f, 2), 4, 1.1f, 0.3f),
        new(new Vector3(-0.1f, 0.62f, 2.2f), new Vector3(0, 0.5f, 0)),
        new(new Vector3(-0.65f, 0.62f, 2), new Vector3(-0.45f, 0.62f, 5)) { Hour = 18 },
    ];
}
