/*
 * Paints five parallel streets with a row of houses behind each, and reports on the console how
 * many of the placed houses are of the court kind. The count needs Island.Placed, so it follows
 * base.Build.
 */
namespace Reedhaven.Shots.Town;

/// <summary>Streets in which small compounds with a court stand among the other houses: some by chance, some chosen.</summary>
public sealed class CourtHouses : IslandShot
{
    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        for (var row = 0; row < 5; row++)
        {
            Fill(w, Tool.Path, 36, 40 + 4 * row, 22, 1);
            // The rows alternate between one and two cells deep: row 0 fills j = 41, row 1 fills
            // 45 and 46.
            Fill(w, Tool.House, 36, 41 + 4 * row, 22, row % 2 + 1);
        }
        w.BakeHeights();
    }

    public override void Build()
    {
        base.Build();
        var houses = Island.Placed.FindAll(static p => p.type == Reedhaven.Houses.PlacedType.House);
        Console.WriteLine($"{houses.Count(static p => p.kind == "院落")} of {houses.Count} houses");
    }

    /// <summary>
    /// The last look repeats the second at hour 20, for comparison by evening light.
    /// </summary>
    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(0, 0.4f, 0), 20, 0.7f, MathF.PI), From(new Vector3(2.8f, 0.7f, -6.8f), 4.6f, 1.15f, MathF.PI + 0.2f), From(new Vector3(6.8f, 0.7f, -2.2f), 5, 1.1f, MathF.PI),
        From(new Vector3(-7, 0.7f, 6.4f), 5, 1.1f, MathF.PI + 0.2f), From(new Vector3(2.8f, 0.7f, -6.5f), 5, 1, 0.2f), From(new Vector3(2.8f, 0.7f, -6.8f), 4.6f, 1.15f, MathF.PI + 0.2f, 20),
    ];
}
