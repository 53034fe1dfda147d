namespace Reedhaven.Engine;

public enum HumanBone
{
    Hips, Spine, Chest, Neck, Head,
    LeftUpperArm, LeftLowerArm, LeftHand, RightUpperArm, RightLowerArm, RightHand,
    LeftUpperLeg, LeftLowerLeg, LeftFoot, RightUpperLeg, RightLowerLeg, RightFoot,
}

/// <summary>Tells which bone of a model is which part of a body. Any may be missing.</summary>
public sealed class Humanoid : Component
{
    readonly Dictionary<string, SceneObject?> found = [];

    /// <summary>The model's own name for each part.</summary>
    public Dictionary<HumanBone, string> Names { get; set; } = [];

    public SceneObject? this[HumanBone bone] => Names.TryGetValue(bone, out var name) ? Find(name) : null;

    /// <summary>A finger's joint, 1 to 3 from the palm: index, middle, ring, pinky or thumb.</summary>
    public SceneObject? Finger(string finger, int joint, bool left) => Find($"{finger}_0{joint}_{(left ? 'l' : 'r')}");

    /// <summary>Looks everything up again, after nodes have come or gone.</summary>
    public void Refresh() => found.Clear();

    SceneObject? Find(string name)
    {
        if (!found.TryGetValue(name, out var bone) || bone is { IsDestroyed: true }) found[name] = bone = Below(Object, name);
        return bone;
    }

    /// <summary>The last node of a name below an object, switched off or not.</summary>
    public static SceneObject? Below(SceneObject model, string name)
    {
        SceneObject? last = null;
        foreach (var child in model.Children)
        {
            if (child.Name == name) last = child;
            last = Below(child, name) ?? last;
        }
        return last;
    }
}
