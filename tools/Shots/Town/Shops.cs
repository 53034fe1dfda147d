/*
 * Gives each house a use and a trade by its number alone, from one fixed table. Dress writes both
 * into the spec as text and returns a name made from them, which leaves the trade out where it is
 * None.
 */
namespace Reedhaven.Shots.Town;

using Town = Reedhaven.Houses;

/// <summary>What each trade and use sets before its house, and which shops are closed late in the evening.</summary>
public sealed class Shops() : NamedHouses(10)
{
    static readonly (Town.Recipe Use, Trade Trade)[] kinds =
    [
        .. new[] { Trade.Noodle, Trade.Cloth, Trade.Medicine, Trade.Rice, Trade.Pawn, Trade.Sauce, Trade.Tea, Trade.Wine }.Select(t => (Town.Recipe.Shop, t)),
        (Town.Recipe.Restaurant, Trade.Wine), (Town.Recipe.Inn, Trade.Inn), (Town.Recipe.TeaHouse, Trade.TeaHouse), (Town.Recipe.Workshop, Trade.None),
        (Town.Recipe.Dyehouse, Trade.Cloth), (Town.Recipe.Apothecary, Trade.Medicine), (Town.Recipe.Study, Trade.None), (Town.Recipe.Hall, Trade.None),
        (Town.Recipe.Home, Trade.None),
    ];

    /// <summary>
    /// Street 2 gets 21 and street 3 gets 19, while the others stay at 13.
    /// </summary>
    public override IReadOnlyList<Look> Looks => [.. Halves(0.7f, new Vector3(0.5f, 0.15f, -3.6f), (street, _) => street switch { 2 => 21, 3 => 19, _ => 13 })];

    protected override string Dress(HouseSpec spec, int street, int number)
    {
        // The table holds 17 pairs, shops first, so number 8 is the restaurant and 17 starts over
        // with the noodle shop.
        var (use, trade) = kinds[number % kinds.Length];
        spec.Set("recipe", use.ToString());
        spec.Set("trade", trade.ToString());
        return Town.RecipeName(use) + (trade == Trade.None ? "" : " " + trade);
    }
}
