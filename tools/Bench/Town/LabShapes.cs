using Reedhaven.Workshop;
using Shapes = Reedhaven.Houses;

namespace Reedhaven.Bench.Town;

/// <summary>A house built by hand, two storeys and a shop front, with its roof and what hangs on it.</summary>
public class LabShapes : Measurement
{
    protected HouseParts P { get; private set; } = null!;

    readonly LabHouseSpec house = new()
    {
        seed = 7919, Lf = 1.94f, Wf = 0.9f, H = 1.02f, recipe = 1, trade = 1, ends = 1, lanterns = true, roof = true,
        doors = [(0, 0, 0.24f)], decor = [new() { kind = 8 }], ivy = [new() { side = 3 }],
    };

    public override string Note => $"{P.Vertices} vertices";

    Mesh?[] kit = [];

    public override void Prepare()
    {
        kit = Workbench.Meshes<KitPart>("Kit");
        house.DefaultWindows();
    }

    public override void Run()
    {
        P = new HouseParts { stone = new(), leaves = new(), kit = new Kit(kit) };
        Build();
    }

    protected virtual void Build()
    {
        Shapes.LabBody(P, house);
        Shapes.LabRoof(P, house);
        Shapes.LabIvyParts(P, house, 0, moon: true);
        Shapes.LabDecorParts(P, house, 0);
    }
}

/// <summary>A house around a court, while somebody pulls at its roof.</summary>
public class LabShapesFree : LabShapes
{
    protected readonly LabWallSpec wall = new()
    {
        seed = 5, height = 0.57f, closed = true, gates = [(1.2f, 0.24f)],
        pts = [new(0, 0), new(2.4f, 0), new(2.4f, 2), new(1.7f, 2), new(1.7f, 0.7f), new(0.7f, 0.7f), new(0.7f, 2), new(0, 2), new(0, 0)],
    };

    protected override void Build()
    {
        wall.pitch = 2 - wall.pitch * 0.9f;
        Shapes.FreeHouseParts(P, wall);
        Shapes.FreeRoofParts(P, wall);
    }
}

/// <summary>The same while its outline changes.</summary>
public sealed class LabShapesOutline : LabShapesFree
{
    protected override void Build()
    {
        wall.pts[2] = new Vector2(2.4f, 4 - wall.pts[2].Y * 0.99f);
        base.Build();
    }
}
