namespace Reedhaven;

/// <summary>Something read from a painting that many ask for: it is found once and holds until the painting changes.</summary>
public sealed class Reading<T>(Func<World, T> find) where T : class
{
    World? of;
    int version;
    T? found;

    public T Of(World w)
    {
        if (found is not null && of == w && version == w.Version) return found;
        found = find(w);
        (of, version) = (w, w.Version);
        return found;
    }

    public void Forget() => (of, found) = (null, null);
}
