using static Reedhaven.Houses;

namespace Reedhaven.Shots;

/// <summary>Highland houses before and after their roofs are lifted, and their rooms from within.</summary>
public sealed class HighlandRooms : IslandShot
{
    readonly List<(Look Look, Action Open)> views = [];

    protected override WorldTheme Theme => WorldTheme.Snowland;

    public override IReadOnlyList<Look> Looks => views.ConvertAll(static v => v.Look);

    public override void Build()
    {
        base.Build();
        var own = Island.Placed.First(static h => Interiors.CanOpen(h) && ((HighlandLot)h).likeness.Slot % 21 < 9 && h is { floors: 2, size.X: > 1.3f });
        var (court, tea) = (Turned(RegionalHome.TsangGate, own.key), Turned(RegionalHome.Teahouse, own.key));
        Island.Rebuild();
        Placed[] houses = [.. Island.Placed.Where(Interiors.CanOpen)];
        foreach (var key in (ReadOnlySpan<string>)[own.key, court, tea])
        {
            var house = houses.First(h => h.key == key);
            Console.WriteLine($"{house.key} {house.kind} {house.size} {house.floors} storeys");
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

        void Within(Interiors.RK kind, float hour)
        {
            foreach (var house in houses)
            {
                var rooms = Interiors.Open(Island, house, Interiors.View.Inside)!;
                var found = rooms.rooms.FindIndex(r => r.kind == kind && r.W > 0.4f);
                if (found < 0) continue;
                rooms.room = found;
                var look = From(rooms.InsideTarget, 0.3f, 1.3f, rooms.InsideAzimuth, hour);
                views.Add((look with { Eye = rooms.KeepInside(look.Eye), FieldOfView = 58 }, () => Interiors.Open(Island, house, Interiors.View.Inside)!.room = found));
                return;
            }
        }
    }

    readonly HashSet<string> turned = [];

    /// <summary>Makes a broad house of the town one of a region. The town has none of some.</summary>
    string Turned(RegionalHome kind, string except)
    {
        var house = Island.Placed.OfType<HighlandLot>().Where(h => h.key != except && !turned.Contains(h.key)).MaxBy(static h => h.size.X)!;
        turned.Add(house.key);
        Island.World.House(house.key).Set(Likeness.Key, new Likeness(9 + (int)kind, 0, house.likeness.Seed).ToString());
        return house.key;
    }

    /// <summary>A storey laid open, or the house as it stands.</summary>
    void Lifted(Placed house, int? storey, float hour, float turn = 0)
    {
        var rooms = Interiors.Open(Island, house, Interiors.View.Open)!;
        views.Add((From(rooms.Centre, 3, 0.78f, rooms.FrontAzimuth + 0.35f + turn, hour), () =>
        {
            var open = Interiors.Open(Island, house, Interiors.View.Open)!;
            if (storey is { } k) open.SetLevel(k);
            else open.Close();
        }));
    }

    public override void Before(Look look)
    {
        base.Before(look);
        views.First(v => v.Look == look).Open();
    }
}
