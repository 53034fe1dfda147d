namespace Reedhaven;

/// <summary>The one door through which the game takes art, sound and data by path. A missing thing is null.</summary>
public static class Res
{
    public static T? Load<T>(string path) where T : class => Resources.Load<T>(path);

    /// <summary>A new copy of a template material, else a new material on the shader, else null.</summary>
    public static Material? NewMaterial(string template, string shader)
    {
        if (Resources.Has<Material>(template) && Load<Material>(template) is { } found) return new Material(found);
        return Shader.Find(shader) is { } s ? new Material(s) : null;
    }

    /// <summary>A new material with one of the game's own shaders.</summary>
    public static Material Paint(string name, params ReadOnlySpan<(string Name, float Value)> properties)
    {
        var m = new Material(Shader.Find("Reedhaven/" + name) ?? throw new ArgumentException($"There is no shader \"{name}\""));
        foreach (var (property, value) in properties) m.Set(property, value);
        return m;
    }
}
