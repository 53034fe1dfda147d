namespace Reedhaven.Engine;

/// <summary>What all components of one class have in common: the moments they use, and the lists they stand in.</summary>
sealed class ComponentTraits
{
    static readonly Dictionary<Type, ComponentTraits> known = [];
    static readonly List<ComponentList> lists = [];

    readonly Type type;
    readonly List<ComponentList> memberOf = [];

    ComponentTraits(Type type)
    {
        this.type = type;
        HasStart = Overrides(nameof(Component.OnStart));
        HasFrame = Overrides(nameof(Component.OnFrame));
        HasAnimate = Overrides(nameof(Component.OnAnimate));
        HasAfterFrame = Overrides(nameof(Component.OnAfterFrame));
        foreach (var list in lists)
            if (list.Type.IsAssignableFrom(type)) memberOf.Add(list);
    }

    public bool HasStart { get; }
    public bool HasFrame { get; }
    public bool HasAnimate { get; }
    public bool HasAfterFrame { get; }

    /// <summary>Uses a moment of every frame.</summary>
    public bool HasCalls => HasFrame || HasAnimate || HasAfterFrame;

    /// <summary>Templates are also built on other threads.</summary>
    public static ComponentTraits Of(Type type)
    {
        lock (known) return known.TryGetValue(type, out var t) ? t : known[type] = new ComponentTraits(type);
    }

    public void Enlist(Component c)
    {
        foreach (var list in memberOf) list.Add(c);
    }

    public void Dismiss()
    {
        foreach (var list in memberOf) list.Lose();
    }

    /// <summary>A list that from now on holds every component of a type.</summary>
    public static ComponentList ListOf(Type type)
    {
        var list = new ComponentList(type);
        lock (known)
        {
            lists.Add(list);
            foreach (var traits in known.Values)
                if (type.IsAssignableFrom(traits.type)) traits.memberOf.Add(list);
        }
        return list;
    }

    bool Overrides(string moment) => type.GetMethod(moment)!.DeclaringType != typeof(Component);
}
