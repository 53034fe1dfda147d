namespace Reedhaven.Engine;

// Templates and their clones
public sealed partial class SceneObject
{
    /// <summary>The root of an object tree outside the scene, of which clones are made. Its components never run.</summary>
    public static SceneObject Template(string name) => new(name, null, inScene: false);

    /// <summary>
    /// Makes a copy of the whole tree in the scene, inactive children included. Meshes and materials are shared.
    /// The components' "created" and "enabled" moments run when everything is in place.
    /// </summary>
    public SceneObject Clone(SceneObject? parent = null)
    {
        var clones = new Dictionary<EngineObject, EngineObject>();
        var root = CloneTree(parent, clones);
        foreach (var (original, clone) in clones)
            if (clone is Component c) c.CopyFrom((Component)original, clones);
        if (!root.inScene) return root;
        var components = new List<Component>();
        root.GetAll(components);
        foreach (var c in components) c.EnterScene();
        return root;
    }

    SceneObject CloneTree(SceneObject? parent, Dictionary<EngineObject, EngineObject> clones)
    {
        var clone = new SceneObject(Name, parent)
        {
            position = position,
            rotation = rotation,
            scale = scale,
            active = active,
            Layer = Layer,
        };
        clone.ActiveWithParents &= active;
        clones.Add(this, clone);
        foreach (var original in components)
        {
            var c = (Component)Activator.CreateInstance(original.GetType())!;
            clone.Add(c);
            c.Enabled = original.Enabled;
            clones.Add(original, c);
        }
        foreach (var child in children) child.CloneTree(clone, clones);
        return clone;
    }
}
