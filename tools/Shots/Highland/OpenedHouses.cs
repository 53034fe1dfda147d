namespace Reedhaven.Shots;

/// <summary>Houses of the highland town whose roofs are lifted, storey by storey.</summary>
public abstract class OpenedHouses : IslandShot
{
    readonly List<(Look Look, Action Open)> views = [];

    protected override WorldTheme Theme => WorldTheme.Snowland;

    public override IReadOnlyList<Look> Looks => views.ConvertAll(static v => v.Look);

    /// <summary>All houses that can be opened, once the town stands.</summary>
    protected List<Houses.Placed> Buildings => Island.Placed.FindAll(Interiors.CanOpen);

    /// <summary>Makes broad houses of the town ones of these regions, in this order, and gives their keys. The town has none of some.</summary>
    protected string[] Settle(params ReadOnlySpan<(RegionalHome Kind, int Variant)> kinds)
    {
        var broad = Island.Placed.OfType<HighlandLot>().Where(h => h.size is { X: > 0.8f, Z: > 0.8f } && Island.World.BiomeAt(h.anchorCell) != CellBiome.Labrang).OrderByDescending(static h => h.size.X).ToList();
        var keys = new string[kinds.Length];
        for (var i = 0; i < kinds.Length; i++)
        {
            keys[i] = broad[i].key;
            Island.World.House(keys[i]).Set(Likeness.Key, new Likeness(9 + (int)kinds[i].Kind, kinds[i].Variant, broad[i].likeness.Seed).ToString());
        }
        Island.Rebuild();
        return keys;
    }

    /// <summary>A storey laid open, or the house as it stands.</summary>
    protected void Lifted(Houses.Placed house, int? storey, float hour, float turn = 0)
    {
        var rooms = Interiors.Open(Island, house, Interiors.View.Open)!;
        View(From(rooms.Centre, 3, 0.78f, rooms.FrontAzimuth + 0.35f + turn, hour), () =>
        {
            var open = Interiors.Open(Island, house, Interiors.View.Open)!;
            if (storey is { } k) open.SetLevel(k);
            else open.Close();
        });
    }

    /// <summary>Standing in the first room of a kind that is not too small.</summary>
    protected void Within(Interiors.RK kind, float hour, float turn = 0)
    {
        foreach (var house in Buildings)
        {
            var rooms = Interiors.Open(Island, house, Interiors.View.Inside)!;
            var found = rooms.rooms.FindIndex(r => r.kind == kind && r.W > 0.4f);
            if (found < 0) continue;
            rooms.room = found;
            var look = From(rooms.InsideTarget, 0.3f, 1.3f, rooms.InsideAzimuth + turn, hour);
            View(look with { Eye = rooms.KeepInside(look.Eye), FieldOfView = 58 }, () =>
            {
                Interiors.Open(Island, house, Interiors.View.Inside)!.room = found;
                Interiors.Open(Island, house, Interiors.View.Inside);
            });
            return;
        }
    }

    void View(Look look, Action open) => views.Add((look, open));

    public override void Before(Look look)
    {
        Scene.First<DayNight>(inactive: true)!.hour = look.Hour;
        views.Find(v => ReferenceEquals(v.Look, look)).Open();
    }
}
