namespace Reedhaven.Bench.Highland;

/// <summary>A highland quarter with 700 cells of paving, in which a lane grows by one cell and loses it again.</summary>
public sealed class HighlandLanes : Town.IslandDemo
{
    bool longer;

    protected override WorldKind Kind => WorldKind.Highland;

    protected override void Paint(World w)
    {
        w.Paint(Tool.Land, Grid.Rectangle(28, 28, 40, 40));
        for (var j = 30; j < 66; j += 2) w.Paint(Tool.Path, Grid.Rectangle(29, j, 38, 1));
        w.BakeHeights();
    }

    protected override void Change(World w)
    {
        longer = !longer;
        w.Paint(longer ? Tool.Path : Tool.Erase, Grid.Rectangle(40, 31, 1, 1));
    }
}
