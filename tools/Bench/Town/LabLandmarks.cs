/*
 * Builds each catalogue entry into fresh HouseParts on every run and keeps the highest vertex
 * count with its id for Note; Prepare must come first, as it loads the kit and fills the
 * catalogue.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Bench.Town;

/// <summary>All landmarks that players can place, one after the other. None may have more than 40,000 vertices.</summary>
public sealed class LabLandmarks : Measurement
{
    readonly BuildCatalog catalogue = new();
    Mesh?[] kit = [];
    (int Vertices, string Name) largest;

    public override string Note => $"the largest is {largest.Name} with {largest.Vertices} vertices";

    public override void Prepare()
    {
        kit = Workbench.Meshes<KitPart>("Kit");
        JiangnanExtras.Register(catalogue);
    }

    public override void Run()
    {
        // Reset so that the result belongs to this run alone.
        largest = default;
        foreach (var e in catalogue.entries)
        {
            var P = new HouseParts { stone = new(), leaves = new(), kit = new Kit(kit) };
            Reedhaven.Houses.LabPiece(P, e, 1, 0);
            var vertices = P.Vertices;
            // Of two entries with equal counts the earlier one stays.
            if (vertices > largest.Vertices) largest = (vertices, e.id);
        }
    }
}
