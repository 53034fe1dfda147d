/*
 * Draws paths in closed shapes to get flower beds, sets a fence for each bed in a row, and paints
 * plants of every kind. Paint makes a small street far enough to the south that the lab's work,
 * from about z = -0.8 on, does not touch it. Build draws with Walk, Ring and House, which all go
 * through the shared lab, then finishes, lets the town catch up and prints the counts.
 */
namespace Reedhaven.Shots.Lab;

/// <summary>Flower beds of several shapes in each fence, planting along paths, and every plant that can be painted, beside a street with the town's own beds.</summary>
public class LabGardens : IslandShot
{
    /// <summary>
    /// Set in Build after the base has made the scene; Walk and House cannot be called before that.
    /// </summary>
    BuildLab lab = null!;

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.House, 41, 38, 8, 1);
        Fill(w, Tool.Path, 40, 39, 10, 2);
        Fill(w, Tool.House, 41, 41, 6, 1);
        w.BakeHeights();
    }

    public override void Build()
    {
        base.Build();
        lab = Scene.First<BuildLab>()!;
        new FrameLoop().Run(1 / 60f);

        // Round, square, with a corner, and one that leans on a house
        Ring(-4, 0, 0.75f, 24);
        Walk(new(-2.6f, -0.7f), new(-1, -0.7f), new(-1, 0.9f), new(-2.6f, 0.9f), new(-2.6f, -0.7f));
        Walk(new(0, -0.8f), new(2, -0.8f), new(2, 0.2f), new(1, 0.2f), new(1, 1.2f), new(0, 1.2f), new(0, -0.8f));
        House(4.2f, -0.4f);
        // Open towards the house, whose wall takes the place of the fourth side.
        Walk(new(3.1f, -0.2f), new(3.1f, 1), new(5.3f, 1), new(5.3f, -0.2f));
        Walk(new(-5.5f, 1.9f), new(-3, 1.6f), new(0, 2.1f), new(3, 1.7f), new(6, 2.1f));
        Walk(new(4.2f, 1.7f), new(4.2f, 1));

        // A row of beds, one for each fence
        for (var n = 0; n <= 6; n++) Walk(new(-4.8f + 1.5f * n, 3), new(-4.8f + 1.5f * n, 4.4f));
        Walk(new(-4.8f, 3), new(4.2f, 3));
        Walk(new(-4.8f, 4.4f), new(4.2f, 4.4f));
        for (var n = 0; n < 6; n++)
        {
            var fence = (LabGarden.Fence)n;
            // The point is the middle of a bed: for n = 0 it is halfway between x = -4.8 and -3.3,
            // and between z = 3 and 4.4. If the paths move, it has to move with them.
            lab.garden.Overrides.Add((new(-4.05f + 1.5f * n, 3.7f), new(fence, LabGarden.Natural(fence), n)));
        }

        // Every brush
        for (var n = 0; n < LabGarden.PlantNames.Length; n++)
        {
            // The brush paints whatever kind is set here, so this comes before the strokes. Each
            // kind gets two strokes 0.7 long, with a gap of 0.4 to the next kind.
            lab.garden.plantKind = n;
            lab.garden.PaintPlants(new(-4.8f + 1.1f * n, 6), new(-4.1f + 1.1f * n, 6), erase: false);
            lab.garden.PaintPlants(new(-4.8f + 1.1f * n, 6.4f), new(-4.1f + 1.1f * n, 6.4f), erase: false);
        }
        lab.history.Changed();
        lab.Finish();
        CatchUp();
        // Counted last, when the frames of CatchUp have run.
        Console.WriteLine($"{lab.garden.Beds.Count} beds, " + string.Join(", ", lab.garden.Items.CountBy(static i => i.kind).Select(static k => $"{k.Value} {k.Key}")));
    }

    void House(float x, float z)
    {
        var h = lab.houses.AddHouse(new(x, z), 0);
        (h.spec.Lf, h.spec.Wf, h.spec.roof) = (1.94f, 0.9f, true);
        h.spec.DefaultWindows();
        lab.houses.Settle(h, isNew: true);
    }

    /// <summary>
    /// One point more than there are corners, so that the last falls on the first and the ring
    /// closes: 24 corners take 25 points.
    /// </summary>
    void Ring(float x, float z, float radius, int corners) =>
        Walk([.. Enumerable.Range(0, corners + 1).Select(n => new Vector2(x, z) + radius * new Vector2(MathF.Cos(n * MathF.Tau / corners), MathF.Sin(n * MathF.Tau / corners)))]);

    void Walk(params ReadOnlySpan<Vector2> line)
    {
        // Starts at the second point, so a line with fewer than two points paints nothing.
        for (var n = 1; n < line.Length; n++) lab.paths.Paint(line[n - 1], line[n], erase: false);
    }

    static Vector3 At(float x, float z) => new(x, 0.4f, z);

    public override IReadOnlyList<Look> Looks =>
    [
        From(At(0, 1), 13, 0.5f),
        From(At(-2.8f, 0.3f), 4.5f, 0.9f),
        From(At(1, 0.3f), 4, 0.9f),
        From(At(4.2f, 0.4f), 4, 0.95f, 0.3f),
        From(At(-2.6f, 3.7f), 4, 1),
        From(At(1.9f, 3.7f), 4, 1),
        From(At(-3, 6.1f), 4, 1.05f),
        From(At(2.8f, 6.1f), 3.6f, 1.05f),
        From(At(-4, 0), 2, 1.15f, 0.5f),
        From(At(-3, -7.2f), 5, 0.7f),
        new(new Vector3(-4.5f, 0.62f, 1.8f), new Vector3(-1.2f, 0.45f, 1.9f)) { FieldOfView = 55 },
        From(At(-2.8f, 0.3f), 4.5f, 0.95f, 0.4f, 18.5f),
        From(At(0, 1), 11, 0.8f, 0.2f, 18.5f),
    ];
}
