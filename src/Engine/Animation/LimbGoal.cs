namespace Reedhaven.Engine;

public enum Limb { LeftHand, RightHand, LeftFoot, RightFoot }

/// <summary>
/// Where a hand or a foot is to be, in the world. What has not been set since the last frame is where the animation has
/// it; the weights stay until they are changed.
/// </summary>
public sealed class LimbGoal
{
    readonly Func<SceneObject?> end;
    Vector3? position;
    Quaternion? rotation;

    internal LimbGoal(Func<SceneObject?> end) => this.end = end;

    public Vector3 Position { get => position ?? end()?.LocalToWorld.Point(Point) ?? default; set => position = value; }
    public Quaternion Rotation { get => rotation ?? end()?.Rotation ?? Quaternion.Identity; set => rotation = value; }

    /// <summary>What of the hand or foot goes there, in its own frame: the wrist, or the middle of the palm.</summary>
    public Vector3 Point { get; set; }

    /// <summary>From 0, as animated, to 1, at the goal.</summary>
    public float PositionWeight { get; set; }
    public float RotationWeight { get; set; }

    internal bool Wanted => PositionWeight > 0 || RotationWeight > 0;

    /// <summary>Takes over the animated pose where nothing else was set, before anything moves.</summary>
    internal void Fix() => (position, rotation) = (Position, Rotation);

    internal void Forget() => (position, rotation) = (null, null);
}
