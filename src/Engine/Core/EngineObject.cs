using System.Diagnostics.CodeAnalysis;

namespace Reedhaven.Engine;

/// <summary>Something with a name and an end: scene objects, components, meshes, materials, textures, clips.</summary>
public abstract class EngineObject
{
    public string Name { get; set; } = "";

    public bool IsDestroyed { get; private set; }

    /// <summary>True from the first moment of <see cref="Destroy"/>.</summary>
    protected bool Ending { get; private set; }

    /// <summary>Ends the object. Kept references test as missing from now on; graphics memory is freed later.</summary>
    public void Destroy()
    {
        if (Ending) return;
        Ending = true;
        OnDestroying();
        IsDestroyed = true;
    }

    protected virtual void OnDestroying() { }
}

public static class EngineObjects
{
    /// <summary>Whether the reference leads to an object that still exists.</summary>
    public static bool Alive([NotNullWhen(true)] this EngineObject? o) => o is { IsDestroyed: false };
}
