namespace Reedhaven.Engine;

// What comes after the animation: the body's place, where it looks, and where hands and feet go
public sealed partial class MotionPlayer
{
    readonly LimbGoal?[] goals = new LimbGoal?[4];
    Vector3? bodyPosition;
    Vector3 lookPoint;
    float lookWeight, lookBody, lookHead, lookClamp;

    /// <summary>Where a hand or foot is to be.</summary>
    public LimbGoal Goal(Limb limb) => goals[(int)limb] ?? NewGoal(limb);

    LimbGoal NewGoal(Limb limb) => goals[(int)limb] = new LimbGoal(() => End(limb));

    /// <summary>The hips in the world. Set, it moves them and all above before the limbs find their way.</summary>
    public Vector3 BodyPosition
    {
        get => bodyPosition ?? hips?.Position ?? Object.Position;
        set => bodyPosition = value;
    }

    /// <summary>What the head turns to.</summary>
    public void LookAt(Vector3 point) => lookPoint = point;

    /// <param name="weight">For all of it.</param>
    /// <param name="body">The share that the back takes.</param>
    /// <param name="clamp">0 may turn right round, 0.6 up to 72 degrees, 1 not at all.</param>
    public void SetLookWeight(float weight, float body, float head, float clamp) =>
        (lookWeight, lookBody, lookHead, lookClamp) = (weight, body, head, clamp);

    SceneObject? End(Limb limb)
    {
        if (!bound) Bind();
        return human?[HumanBone.LeftHand + 3 * (int)limb];
    }

    void Reach()
    {
        for (var i = 0; i < Object.Components.Count; i++)
        {
            if (Object.Components[i] is not IReaches component) continue;
            try { component.OnReach(this); }
            catch (Exception e) { Log.Exception(e); }
        }
        // Goals that nobody set are where the animation has them, not where a moved body takes them.
        foreach (var goal in goals)
            if (goal is { Wanted: true }) goal.Fix();
        if (bodyPosition is { } place && hips.Alive()) hips.Position = place;
        bodyPosition = null;
        if (lookWeight > 0) Look();
        for (var i = 0; i < goals.Length; i++)
        {
            if (goals[i] is not { } goal) continue;
            if (goal.Wanted) Solve((Limb)i, goal);
            goal.Forget();
        }
    }

    void Look()
    {
        if (human?[HumanBone.Head] is not { } head) return;
        Vector3 ahead = Object.Forward, wanted = Maths.Normalise(lookPoint - head.Position);
        if (wanted == Vector3.Zero) return;
        var turn = Rotation.FromTo(ahead, wanted);
        var angle = Rotation.Angle(Quaternion.Identity, turn);
        var limit = 180 * (1 - Maths.Clamp01(lookClamp));
        // Behind its back the head gives up slowly, or it would jump from one shoulder to the other.
        var willing = Maths.Clamp01((179 - angle) / 20);
        if (angle > limit) turn = Rotation.Slerp(Quaternion.Identity, turn, limit / angle);

        Turn(human[HumanBone.Spine], lookBody / 2);
        Turn(human[HumanBone.Chest], lookBody / 2);
        Turn(human[HumanBone.Neck], 0.35f * lookHead);
        Turn(head, 0.65f * lookHead);

        void Turn(SceneObject? bone, float share)
        {
            if (bone is not null) bone.Rotation = Rotation.Slerp(Quaternion.Identity, turn, lookWeight * willing * share) * bone.Rotation;
        }
    }

    /// <summary>
    /// Bends a limb of two bones so that its end lands on its goal. All is worked out in the frame in which the limb is
    /// rigid: in the world, a body that is scaled unevenly changes its lengths as it turns.
    /// </summary>
    void Solve(Limb limb, LimbGoal goal)
    {
        var hand = limb < Limb.LeftFoot;
        if (End(limb) is not { Parent: { } lower } end || lower.Parent is not { Parent: { } frame } upper) return;
        var turned = end.Rotation;
        if (goal.PositionWeight > 0)
        {
            var toFrame = frame.WorldToLocal;
            var point = end.LocalToWorld.Point(goal.Point);
            Vector3 root = upper.LocalPosition, joint = toFrame.Point(lower.Position), tip = toFrame.Point(point);
            var wanted = toFrame.Point(Vector3.Lerp(point, goal.Position, Maths.Clamp01(goal.PositionWeight)));
            var outwards = limb is Limb.LeftHand ? -Object.Right : Object.Right;
            var side = Maths.Normalise(toFrame.Vector(hand ? outwards - Object.Up : Object.Forward));

            var (elbow, reached) = Bend(root, joint, tip, wanted, side);
            var first = Rotation.FromTo(joint - root, elbow - root);
            upper.LocalRotation = first * upper.LocalRotation;
            var second = Rotation.FromTo(Vector3.Transform(tip - joint, first), reached - elbow);
            lower.LocalRotation = Quaternion.Inverse(upper.LocalRotation) * second * upper.LocalRotation * lower.LocalRotation;
        }
        end.Rotation = Rotation.Slerp(turned, goal.Rotation, goal.RotationWeight);
    }

    /// <summary>Where the middle joint and the end of a limb go.</summary>
    /// <param name="side">To which a straight limb bends.</param>
    static (Vector3 Joint, Vector3 End) Bend(Vector3 root, Vector3 joint, Vector3 end, Vector3 wanted, Vector3 side)
    {
        float upper = Vector3.Distance(root, joint), lower = Vector3.Distance(joint, end);
        Vector3 was = Maths.Normalise(end - root), way = Maths.Normalise(wanted - root);
        if (way == Vector3.Zero) way = was == Vector3.Zero ? -side : was;
        var reach = Maths.Clamp(Vector3.Distance(root, wanted), MathF.Abs(upper - lower) + 1e-4f * upper, (upper + lower) * 0.99999f);

        // The limb keeps the side to which it bends. Nearly straight it has none, and turned right round it loses it.
        var bent = joint - root;
        bent -= was * Vector3.Dot(bent, was);
        var kept = Vector3.Transform(bent, Rotation.FromTo(was, way)) / upper;
        var certain = Maths.SmoothStep(0.02f, 0.15f, kept.Length()) * Maths.SmoothStep(-0.95f, -0.4f, Vector3.Dot(was, way));
        var across = certain * Maths.Normalise(kept) + (1 - certain) * Square(side, way);
        across = Maths.Normalise(across - way * Vector3.Dot(across, way));
        if (across == Vector3.Zero) across = Square(side, way);

        var along = (upper * upper + reach * reach - lower * lower) / (2 * reach);
        var out_ = MathF.Sqrt(MathF.Max(0, upper * upper - along * along));
        return (root + way * along + across * out_, root + way * reach);
    }

    /// <summary>The part of a direction that stands square to another; any such where both are one.</summary>
    static Vector3 Square(Vector3 direction, Vector3 to)
    {
        var square = direction - to * Vector3.Dot(direction, to);
        if (square.LengthSquared() < 1e-6f) square = Vector3.Cross(to, MathF.Abs(to.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX);
        return Maths.Normalise(square);
    }
}
