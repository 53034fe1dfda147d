/*
 * Paints a village between lake and lanes, moves people in and photographs them at their chores,
 * then the whole place at three hours. Build picks the workers and stores a view of each in
 * atWork, so Looks is complete only after Build. Before treats these stored views apart from the
 * general ones, since they are aimed at where people stood during Build.
 */
namespace Reedhaven.Shots;

/// <summary>A highland village at its lake: everybody at work from near, and the whole in the morning, at noon and in the evening.</summary>
public sealed class HighlandVillage : IslandShot
{
    readonly List<Look> atWork = [];

    protected override WorldTheme Theme => WorldTheme.Snowland;

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.Water, 36, 50, 24, 9);
        Fill(w, Tool.Path, 36, 49, 24, 1);
        Fill(w, Tool.Path, 38, 44, 20, 1);
        Fill(w, Tool.Path, 47, 40, 1, 10);
        // Column 47 stays free in all of these rows, as the lane painted above runs through it.
        foreach (var (i, j, width) in ((int, int, int)[])[(38, 48, 4), (43, 48, 4), (48, 48, 6), (55, 48, 4), (39, 45, 7), (49, 45, 6), (39, 43, 6), (49, 43, 6)]) Fill(w, Tool.House, i, j, width, 1);
        w.BakeHeights();
    }

    public override void Build()
    {
        base.Build();
        MoveIn(12);
        // Of each chore the first two people who are at it
        var hands = new List<VillagerIK>();
        Island.Object.GetAll(hands);
        // Grouping also by haulSpan splits one task further: those without a span, and those whose
        // span differs in Active, each get up to two pictures of their own.
        foreach (var chore in hands.Where(static h => h.Enabled && h.task != Townsfolk.HighlandTask.None).GroupBy(static h => (h.task, h.haulSpan?.Active)))
            foreach (var worker in chore.Take(2))
            {
                var at = worker.Object.Position;
                // The eye is 0.8 ahead of the worker and 0.5 to the right, so the face and the
                // hands are seen aslant from the front.
                atWork.Add(new Look(at + 0.8f * worker.Object.Forward + 0.5f * worker.Object.Right + new Vector3(0, 0.45f, 0), at + new Vector3(0, 0.1f, 0)) { FieldOfView = 26, Width = 640, Height = 480, Hour = 12 });
            }
    }

    public override void Before(Look look)
    {
        // Who is looked at stays where they are.
        if (!atWork.Contains(look)) base.Before(look);
    }

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            Vector3 shore = new(0, 0.4f, 0), corner = new(-1, 0.4f, 1.5f), street = new(-0.5f, 0.4f, -3.5f), eye = new(-1.6f, 0.66f, -2.6f), quay = new(-4.4f, 0.7f, 1.6f);
            // The workers come first, then five views for each of the hours 8, 13 and 19: three
            // from above and two from near the ground.
            return
            [
                .. atWork,
                .. ((float[])[8, 13, 19]).SelectMany(hour => (Look[])
                [
                    From(shore, 14, 0.95f, 0.25f, hour), From(corner, 5, 1.1f, 0.3f, hour), From(street, 5, 1.05f, 0.9f, hour),
                    new Look(eye, new Vector3(3, 0.5f, -3.6f)) { FieldOfView = 50, Hour = hour }, new Look(quay, new Vector3(2, 0.45f, 1.5f)) { FieldOfView = 50, Hour = hour },
                ]),
            ];
        }
    }
}
