namespace Reedhaven.Engine;

/// <summary>The scene's components of one type in order of creation.</summary>
sealed class ComponentList(Type type)
{
    readonly List<Component> components = [];
    int lost;

    public Type Type => type;

    public List<Component> Components
    {
        get
        {
            if (lost > 0) Tidy();
            return components;
        }
    }

    public void Add(Component c) => components.Add(c);

    /// <summary>One of the components has left the scene. It stays listed for a while, for searching each one would take long.</summary>
    public void Lose()
    {
        lost++;
        // A list that nobody asks for must not keep old scenes in memory.
        if (lost * 2 >= components.Count) Tidy();
    }

    void Tidy()
    {
        components.RemoveAll(static c => !c.InScene);
        lost = 0;
    }
}
