using Reedhaven.Bench.Town;

namespace Reedhaven.Bench.Highland;

/// <summary>A highland town of some 250 houses in which one goes and comes back; the yardstick is the same town built from nothing.</summary>
public class HighlandHouses : IslandDemo
{
    World? w;

    protected override WorldKind Kind => WorldKind.Highland;

    protected override void Paint(World w)
    {
        this.w = w;
        w.Paint(Tool.Land, Grid.Rectangle(22, 24, 52, 40));
        for (var j = 28; j < 60; j += 8)
        {
            w.Paint(Tool.House, Grid.Rectangle(28, j, 38, 3));
            w.Paint(Tool.Path, Grid.Rectangle(28, j + 1, 38, 1));
        }
        w.BakeHeights();
    }

    public override string Note
    {
        get
        {
            var sizes = Sizes().Order().ToArray();
            return $"{base.Note}; {sizes.Length} houses of {sizes.Average():0} vertices on average, the largest {sizes[^1]}";
        }
    }

    /// <summary>The vertices of each house, built alone.</summary>
    IEnumerable<int> Sizes()
    {
        var gate = new RowGate();
        gate.BeginSurvey();
        Reedhaven.Houses.SurveyRows(w!, new IslandTerrain(), gate);
        gate.EndSurvey(true);
        foreach (var (cells, front, hasBack) in gate.Reported)
            for (var street = new TibetanHouses.Street(w!, cells, front, hasBack); street.Next() is { } house;)
            {
                var P = new HouseParts { stone = new(), leaves = new(), kit = new Kit(null) };
                house.Build(P);
                yield return P.Vertices;
            }
    }
}

/// <summary>The same for a street of 38 cells that is painted with one stroke and taken back.</summary>
public sealed class HighlandStreet : HighlandHouses
{
    bool painted;

    protected override void Change(World w)
    {
        painted = !painted;
        if (!painted)
        {
            w.Undo();
            return;
        }
        w.Paint(Tool.House, Grid.Rectangle(28, 63, 38, 1));
    }
}
