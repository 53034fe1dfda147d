namespace Reedhaven.Engine;

/// <summary>
/// The components that share one moment of the frame, in the order of a list of types. <see cref="Component"/> in it stands
/// for all that are not named, as created; without it they come last.
/// </summary>
sealed class CallOrder
{
    readonly Type[] order;
    readonly Func<ComponentTraits, bool> takesPart;
    readonly Dictionary<ComponentTraits, int> ranks = [];
    readonly List<Component>[] ranked;
    int version = -1;

    public CallOrder(Type[] order, Func<ComponentTraits, bool> takesPart)
    {
        (this.order, this.takesPart) = (order.Contains(typeof(Component)) ? order : [.. order, typeof(Component)], takesPart);
        ranked = new List<Component>[this.order.Length];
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
                if (c is { Running: true, Started: false }) c.Start();
                if (!c.Running) continue;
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
        rank = Array.FindIndex(order, t => t != typeof(Component) && t.IsInstanceOfType(c));
        return ranks[c.Traits] = rank >= 0 ? rank : Array.IndexOf(order, typeof(Component));
    }
}
