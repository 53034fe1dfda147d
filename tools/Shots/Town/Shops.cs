namespace Reedhaven.Shots.Town;

using Town = Reedhaven.Houses;

/// <summary>What each trade and use sets before its house, with its name, seen from across the street; at last a street late in the evening, when only some are open.</summary>
public sealed class Shops : IslandShot
{
    const int Left = 27, Long = 10;

    readonly List<(Vector3 At, string Text)> captions = [];
    Vector3 shown;

    public override IEnumerable<(Vector3 At, string Text)> Captions => captions.Where(c => MathF.Abs(c.At.Z - shown.Z) < 2);

    public override void Before(Look look) => shown = look.Target;

    protected override void Paint(World w)
    {
        Fill(w, Tool.Erase, 18, 18, 60, 60);
        Fill(w, Tool.Land, 18, 18, 60, 60);
        (Town.Recipe use, Trade trade)[] kinds =
        [
            .. new[] { Trade.Noodle, Trade.Cloth, Trade.Medicine, Trade.Rice, Trade.Pawn, Trade.Sauce, Trade.Tea, Trade.Wine }.Select(t => (Town.Recipe.Shop, t)),
            (Town.Recipe.Restaurant, Trade.Wine), (Town.Recipe.Inn, Trade.Inn), (Town.Recipe.TeaHouse, Trade.TeaHouse), (Town.Recipe.Workshop, Trade.None),
            (Town.Recipe.Dyehouse, Trade.Cloth), (Town.Recipe.Apothecary, Trade.Medicine), (Town.Recipe.Study, Trade.None), (Town.Recipe.Hall, Trade.None),
            (Town.Recipe.Home, Trade.None),
        ];
        var number = 0;
        for (var street = 0; street < 4; street++)
        {
            var j = 30 + 8 * street;
            Fill(w, Tool.House, Left, j, Long, 1);
            Fill(w, Tool.Path, Left, j - 1, Long, 1);
            foreach (var house in new Town.StreetRow(w, [.. Enumerable.Range(1, Long).Select(n => (Left + Long - n, j))], 1, new bool[Grid.N * Grid.N]).units)
            {
                var (use, trade) = kinds[number++ % kinds.Length];
                house.spec.Set("recipe", use.ToString());
                house.spec.Set("trade", trade.ToString());
                house.spec.Set("landmark", "False");
                house.spec.Set("porch", "False");
                var x = Left - 48 + Long - (house.s0 + house.s1) / 2;
                captions.Add((new Vector3(x, Grid.LandH, Grid.CellZ(j) - 1.1f), Town.RecipeName(use) + (trade == Trade.None ? "" : " " + trade)));
            }
        }
        w.BakeHeights();
    }

    public override IReadOnlyList<Look> Looks =>
    [
        .. from street in Enumerable.Range(0, 4)
           from part in Enumerable.Range(0, 2)
           select Across(street, part, street == 3 ? 19 : 13),
        Across(0, 0, 21),
        Across(0, 1, 21),
    ];

    static Look Across(int street, int part, float hour)
    {
        var at = new Vector3(Left - 48 + (part + 0.5f) * Long / 2f, 0.7f, 30 - 48 + 8 * street);
        return new Look(at + new Vector3(0.5f, 0.15f, -3.6f), at) { Hour = hour, Width = 1600, Height = 800 };
    }
}
