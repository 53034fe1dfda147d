/*
 * Adds houses to the running lab itself, on ground that Paint has flooded in one place and raised
 * in another. Before does this through Add and then reports to the lab with Changed and Finish; a
 * call that finds houses in built returns early, so further views don't add them twice.
 */
namespace Reedhaven.Shots.Lab;

/// <summary>Houses built by hand where the ground is not level: on a slope, over water, against each other.</summary>
public sealed class LabSites : IslandShot
{
    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.Water, 44, 40, 9, 5);
        w.BakeHeights();
        // The hill is raised on heights that are already baked, the same order as in LabWalls and
        // LabWays.
        Shape(w, SculptMode.Hill, 4, 0.1f, 5, new Vector2(6, 4));
    }

    public override void Before(Look look)
    {
        base.Before(look);
        var lab = Scene.First<BuildLab>()!;
        if (lab.houses.built.Count > 0) return;
        Add(new(-4, 2), 180, static h => (h.Lf, h.Wf) = (1.94f, 0.9f));
        Add(new(-3.4f, 2.9f), 90, static h => (h.Lf, h.Wf) = (1.6f, 0.8f));
        // Shares an end wall with the first house: -4 + 0.97 and -2.06 - 0.97 both give x -3.03. A
        // change to either length opens a gap or an overlap.
        Add(new(-2.06f, 2), 180, static h => (h.Lf, h.Wf, h.H) = (1.94f, 0.9f, 1.02f));
        Add(new(4.2f, 2.4f), 180, static h => (h.Lf, h.Wf, h.lanterns) = (1.94f, 0.9f, true));
        Add(new(7, 2.6f), 160, static h => (h.Lf, h.Wf, h.poly, h.ridge) = (1.5f, 1.5f, 6, 0));
        Add(new(-2.6f, -4.6f), 180, static h => (h.Lf, h.Wf, h.elev) = (1.4f, 0.9f, 0.3f));
        Add(new(-0.5f, -4.6f), 180, static h => (h.Lf, h.Wf, h.elev) = (1.6f, 0.9f, 0.3f));
        Add(new(1.9f, -4.6f), 180, static h => (h.Lf, h.Wf, h.elev, h.poly, h.kind, h.ridge) = (1.5f, 1.5f, 0.3f, 8, 1, 0));
        lab.history.Changed();
        lab.Finish();

        void Add(Vector2 at, float yaw, Action<LabHouseSpec> design)
        {
            var h = lab.houses.AddHouse(at, yaw);
            (h.born, h.roofBorn, h.spec.roof) = (-10, -10, true);
            design(h.spec);
            // Comes after design, so the windows are laid out for the final size, outline and
            // height.
            h.spec.DefaultWindows();
        }
    }

    public override int Frames => 20;

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(1, 0.4f, 0), 14, 0.95f, MathF.PI),
        From(new Vector3(-3, 0.7f, 2.2f), 4.4f, 1.05f, MathF.PI - 0.5f),
        From(new Vector3(-3, 0.7f, 2.6f), 4.4f, 0.95f, 0.5f),
        From(new Vector3(5.6f, 0.9f, 2.4f), 5, 1.15f, MathF.PI + 0.3f),
        From(new Vector3(-0.6f, 0.4f, -4.6f), 5.4f, 1.2f, MathF.PI - 0.3f),
        From(new Vector3(0.6f, 0.5f, -4.6f), 4, 1.35f, MathF.PI - 0.5f, 20),
    ];
}
