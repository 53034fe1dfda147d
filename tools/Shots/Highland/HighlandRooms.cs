namespace Reedhaven.Shots;

/// <summary>An own house, a court and a tea house before and after their roofs are lifted, and highland rooms from within.</summary>
public sealed class HighlandRooms : OpenedHouses
{
    public override void Build()
    {
        base.Build();
        var keys = Settle((RegionalHome.TsangGate, 0), (RegionalHome.Teahouse, 0));
        var own = Buildings.Find(h => !keys.Contains(h.key) && ((HighlandLot)h).likeness.Slot % 21 < 9 && h is { floors: 2, size.X: > 1.1f })!;
        foreach (var key in (ReadOnlySpan<string>)[own.key, .. keys])
        {
            var house = Buildings.Find(h => h.key == key)!;
            Lifted(house, null, 10);
            for (var storey = 0; storey < house.floors; storey++) Lifted(house, storey, 10);
            Lifted(house, 0, 10, turn: MathF.PI);
            Lifted(house, 0, 20);
        }
        foreach (var hour in (ReadOnlySpan<float>)[10, 20])
        {
            Within(Interiors.RK.Kitchen, hour);
            Within(Interiors.RK.Bedroom, hour);
            Within(Interiors.RK.Study, hour);
        }
        // Out of the door
        Within(Interiors.RK.TeaRoom, 10, 0.85f * MathF.PI);
    }
}

/// <summary>A house of each region as it stands, and its storeys laid open.</summary>
public sealed class HighlandRoomsRegions : OpenedHouses
{
    public override void Build()
    {
        base.Build();
        var kinds = Enum.GetValues<RegionalHome>();
        var keys = Settle(Array.ConvertAll(kinds, static k => (k, (int)k % 3)));
        foreach (var key in keys)
        {
            if (Buildings.Find(h => h.key == key) is not { } house) continue;
            Lifted(house, null, 10);
            Lifted(house, 0, 10);
            Lifted(house, house.floors - 1, 10);
        }
    }
}
