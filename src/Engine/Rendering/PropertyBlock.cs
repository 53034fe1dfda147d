namespace Reedhaven.Engine;

/// <summary>Values that override a material's for one renderer. Applying copies them, so one block can be reused.</summary>
public sealed class PropertyBlock
{
    readonly Dictionary<string, object> values = [];

    public void Clear() => values.Clear();
    public void Set(string property, float value) => values[property] = value;
    public void Set(string property, Vector4 value) => values[property] = value;
    public void Set(string property, Vector4[] value) => values[property] = value.Clone();
    public void Set(string property, Texture value) => values[property] = value;

    public float Float(string property) => values.GetValueOrDefault(property) is float f ? f : 0;
    public Vector4 Vector(string property) => values.GetValueOrDefault(property) is Vector4 v ? v : default;
    internal IReadOnlyDictionary<string, object> Values => values;

    internal PropertyBlock Copy()
    {
        var copy = new PropertyBlock();
        foreach (var (k, v) in values) copy.values[k] = v;
        return copy;
    }
}
