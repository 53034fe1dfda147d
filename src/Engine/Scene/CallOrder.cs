namespace Reedhaven.Engine;

/// <summary>The components that share one moment of the frame: first the named types in their order, then all others as created.</summary>
sealed class CallOrder
{
    readonly Type[] first;
    readonly Func<ComponentTraits, bool> takesPart;
    readonly Dictionary<ComponentTraits, int> ranks = [];
    readonly List<Component>[] ranked;
    int version = -1;

    public CallOrder(Type[] first, Func<ComponentTraits, bool> takesPart)
    {
        (this.first, this.takesPart) = (first, takesPart);
        ranked = new List<Component>[first.Length + 1];
        for (var i = 0; i < ranked.Length; i++) ranked[i] = [];
    }

    /// <summary>Calls each running component that is in the scene now; ones made meanwhile wait for the next time.</summary>
    public void Call(Action<Component> moment)
    {
        Refresh();
        foreach (var group in ranked)
        {
            foreach (var c in group)
            {
                if (!c.Running) continue;
                if (!c.Started) c.Start();
                try { moment(c); }
                catch (Exception e) { Log.Exception(e); }
            }
        }
    }

    void Refresh()
    {
        if (version == Scene.CallsVersion) return;
        version = Scene.CallsVersion;
        foreach (var group in ranked) group.Clear();
        foreach (var c in Scene.Components)
            if (takesPart(c.Traits)) ranked[Rank(c)].Add(c);
    }

    int Rank(Component c)
    {
        if (ranks.TryGetValue(c.Traits, out var rank)) return rank;
        while (rank < first.Length && !first[rank].IsInstanceOfType(c)) rank++;
        return ranks[c.Traits] = rank;
    }
}
