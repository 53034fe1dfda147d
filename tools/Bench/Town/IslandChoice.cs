namespace Reedhaven.Bench.Town;

/// <summary>The player gives a house another use in its sheet: that must not cost more than the edit of a cell.</summary>
public sealed class IslandChoice : IslandDemo
{
    static readonly string[] uses = ["TeaHouse", "Home", "Restaurant"];

    string[]? houses;
    int turn;

    protected override void Change(World w)
    {
        houses ??= [.. Scene.First<Island>()!.Placed.Where(p => p.type == Reedhaven.Houses.PlacedType.House).Select(p => p.key).Distinct()];
        turn++;
        w.EditHouse(houses[turn * 7919 % houses.Length], s => s.Set("recipe", uses[turn % uses.Length]));
    }
}
