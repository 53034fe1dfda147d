namespace Reedhaven.Workshop;

/// <summary>How far each bone is turned from standing, in degrees about x, y and z; positive x tips forwards.</summary>
sealed class Pose
{
    readonly Dictionary<string, Vector3> turns = [];

    public Vector3 this[string bone]
    {
        get => turns.GetValueOrDefault(bone);
        init => turns[bone] = value;
    }

    public Quaternion Turn(string bone)
    {
        var t = this[bone];
        return Rotation.Euler(t.X, t.Y, t.Z);
    }

    /// <summary>On the way to another pose.</summary>
    public Pose Towards(Pose other, float share)
    {
        var mixed = new Pose();
        foreach (var bone in turns.Keys.Union(other.turns.Keys)) mixed.turns[bone] = Vector3.Lerp(this[bone], other[bone], share);
        return mixed;
    }

    /// <summary>With some bones turned further.</summary>
    public Pose With(params ReadOnlySpan<(string Bone, Vector3 Turn)> more)
    {
        var mixed = Towards(this, 0);
        foreach (var (bone, turn) in more) mixed.turns[bone] = mixed[bone] + turn;
        return mixed;
    }
}
