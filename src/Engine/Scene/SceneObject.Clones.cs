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
        var clones = new Dictionary<SceneObject, SceneObject>();
        var root = CloneObjects(parent, clones);
        CloneComponents(clones);
        root.EnterScene();
        return root;
    }

    SceneObject CloneObjects(SceneObject? parent, Dictionary<SceneObject, SceneObject> clones)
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
        foreach (var child in children) child.CloneObjects(clone, clones);
        return clone;
    }

    void CloneComponents(Dictionary<SceneObject, SceneObject> clones)
    {
        foreach (var original in components)
        {
            var c = (Component)Activator.CreateInstance(original.GetType())!;
            clones[this].Add(c);
            c.Enabled = original.Enabled;
            c.CopyFrom(original, clones);
        }
        foreach (var child in children) child.CloneComponents(clones);
    }

    void EnterScene()
    {
        if (!inScene) return;
        for (var i = 0; i < components.Count; i++) components[i].EnterScene();
        for (var i = 0; i < children.Count; i++) children[i].EnterScene();
    }
}
