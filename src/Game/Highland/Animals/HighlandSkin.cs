namespace Reedhaven;

/// <summary>One kind of animal, shared by all that look like it: its mesh, and the bones by which it moves.</summary>
public sealed class HighlandSkin(Mesh mesh, string[] names, Vector3[] pivots)
{
    public readonly Mesh mesh = mesh;
    public readonly string[] names = names;
    public readonly Vector3[] pivots = pivots;

    /// <summary>Where the marmot's neck is when it crouches, and when it sits up.</summary>
    public Vector3 lowNeck, highNeck;

    /// <summary>Shows the animal on an object of its own; the bones, of which the first is that object.</summary>
    public SceneObject[] Attach(SceneObject actor, Material? coat)
    {
        var bones = new SceneObject[names.Length];
        bones[0] = actor;
        for (var i = 1; i < bones.Length; i++) bones[i] = new SceneObject(names[i], actor) { LocalPosition = pivots[i] };

        var shown = actor.Add<SkinnedMeshRenderer>();
        (shown.Mesh, shown.Material, shown.Bones, shown.RootBone) = (mesh, coat, bones, actor);
        // Room for raised necks and swinging legs
        shown.LocalBounds = mesh.Bounds with { Half = mesh.Bounds.Half * 1.55f + new Vector3(0.04f) };
        return bones;
    }
}
