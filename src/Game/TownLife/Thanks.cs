namespace Reedhaven;

/// <summary>A villager whose wish has come true wants to say so, beside what was built for it.</summary>
public sealed class Thanks
{
    /// <summary>Seconds for which somebody waits.</summary>
    const double Waits = 60;

    /// <summary>What stood at the last look.</summary>
    readonly HashSet<Houses.Placed> known = new(new Wishes.SameBuilding());
    double until;
    int? kind;

    /// <summary>The wish, by its row, while somebody waits.</summary>
    public int? Waiting(double now) => now < until ? kind : null;

    /// <summary>What the wish was granted with, where that is a building.</summary>
    public Vector3? Place { get; private set; }

    /// <summary>Looks for granted wishes, and remembers what stands for the next time.</summary>
    public void Note(List<Houses.Placed> placed, double now)
    {
        if (Wishes.JustGranted.Count > 0)
        {
            kind = Wishes.JustGranted[^1];
            Wishes.JustGranted.Clear();
            (Place, until) = (Newest(placed, Wishes.Kinds[kind.Value].key)?.frame.Translation, now + Waits);
        }
        known.Clear();
        foreach (var p in placed) known.Add(p);
    }

    public void Done() => kind = null;

    /// <summary>The last new building that counts for a wish, else the first one that does.</summary>
    Houses.Placed? Newest(List<Houses.Placed> placed, string key)
    {
        Houses.Placed? newest = null;
        foreach (var p in placed)
            if (Counts(p, key) && (newest is null || !known.Contains(p))) newest = p;
        return newest;
    }

    static bool Counts(Houses.Placed p, string key) => key switch
    {
        "bridges" => p.type is Houses.PlacedType.CoveredBridge or Houses.PlacedType.ArchBridge,
        "pavilions" => p.type == Houses.PlacedType.Pavilion,
        "houses" => p.type == Houses.PlacedType.House,
        _ => Wishes.NameOf(p) == key,
    };
}
