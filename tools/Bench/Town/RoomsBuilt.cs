namespace Reedhaven.Bench.Town;

/// <summary>The largest house of some streets is furnished, as after every edit by the player.</summary>
public sealed class RoomsBuilt : Measurement
{
    readonly World w = new();
    readonly List<Interiors> opened = [];
    Interiors largest = null!;

    public override string Note => $"for {largest.rooms.Count} rooms with {largest.items.Count} pieces, {largest.g.Count} vertices";

    public override void Prepare()
    {
        Array.Clear(w.feature);
        Array.Fill(w.ground, (byte)Ground.Land);
        for (var j = 30; j < 62; j++)
            for (var i = 20; i < 76; i++) w.feature[i + Grid.N * j] = (byte)(j % 6 == 0 ? Feature.Path : Feature.House);
        w.BakeHeights();
        w.Activate();
        Reedhaven.Houses.FindYards(w);
        var P = new HouseParts { stone = new(), leaves = new(), kit = new Kit(null) };
        Reedhaven.Houses.Terraces(w, null, P, null, null, null);
        foreach (var house in P.placed.Where(Interiors.CanOpen)) opened.Add(Furnished(house));
        largest = opened.MaxBy(o => o.g.Count)!;
    }

    Interiors Furnished(Reedhaven.Houses.Placed house)
    {
        var rooms = new Interiors { house = house, spec = w.House(house.key) };
        rooms.Plan();
        rooms.Shell();
        rooms.Furnish();
        return rooms;
    }

    public override void Run() => Furnished(largest.house).g.ToMesh("").Destroy();
}
