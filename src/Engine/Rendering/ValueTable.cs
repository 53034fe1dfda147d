namespace Reedhaven.Engine;

/// <summary>Numbers by name, as shaders read them: a float is the first of a vector, a matrix is four vectors.</summary>
sealed class ValueTable
{
    readonly Dictionary<string, Vector4[]> values = new(StringComparer.Ordinal);

    /// <summary>Grows with every real change.</summary>
    public int Version { get; private set; }

    public ReadOnlySpan<Vector4> this[string name] => values.TryGetValue(name, out var held) ? held : [];
    public bool Has(string name) => values.ContainsKey(name);

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));

    public void Set(string name, Vector4 value) => Set(name, new ReadOnlySpan<Vector4>(in value));

    public void Set(string name, in Matrix4x4 m)
    {
        ReadOnlySpan<Vector4> columns = [m.X, m.Y, m.Z, m.W];
        Set(name, columns);
    }

    /// <summary>Copies the values; a longer list that was there before keeps its end.</summary>
    public void Set(string name, ReadOnlySpan<Vector4> list)
    {
        if (!values.TryGetValue(name, out var held) || held.Length < list.Length)
        {
            var old = held;
            values[name] = held = new Vector4[list.Length];
            old?.CopyTo(held, 0);
        }
        else if (list.SequenceEqual(held.AsSpan(0, list.Length))) return;
        list.CopyTo(held);
        Version++;
    }

    public void CopyFrom(ValueTable other)
    {
        foreach (var (name, list) in other.values) Set(name, list);
    }
}
