using System.Runtime.CompilerServices;

namespace Reedhaven;

/// <summary>Something read from a painting that many ask for: found once, it holds until the painting changes, and it goes with its world.</summary>
public sealed class Reading<T>(Func<World, T> find) where T : class
{
    sealed record Found(int Version, T What);

    readonly ConditionalWeakTable<World, Found> known = [];

    public T Of(World w)
    {
        if (known.TryGetValue(w, out var last) && last.Version == w.Version) return last.What;
        var what = find(w);
        known.AddOrUpdate(w, new Found(w.Version, what));
        return what;
    }

    public void Forget(World w) => known.Remove(w);
}
