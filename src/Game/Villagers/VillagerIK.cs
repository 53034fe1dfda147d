namespace Reedhaven;

/// <summary>Brings a villager's hands to what they hold, and the eyes to whom they talk with.</summary>
public sealed partial class VillagerIK : Component, IReaches
{
    /// <summary>Hands are sent to places in this frame, in units of the model times <see cref="scale"/>.</summary>
    public SceneObject? space;
    public float scale = 1;

    public Vector3 left, right;
    public float leftW, rightW;

    /// <summary>What a hand holds lies here, in the frame of its wrist.</summary>
    public Vector3 leftGrip, rightGrip;

    /// <summary>How fingers and palm lie in the frame of the wrist, and how they are wanted in <see cref="space"/>; null leaves them to the arm.</summary>
    public Quaternion leftFrame = Quaternion.Identity, rightFrame = Quaternion.Identity;
    public Quaternion? leftTurn, rightTurn;

    /// <summary>How far the hands are closed, 0 to 1. Only bodies of full detail have fingers.</summary>
    public float leftFist, rightFist;
    public bool fingers;

    /// <summary>In the world.</summary>
    public Vector3 lookAt;
    public float lookW;

    /// <summary>What hangs from a hand, and how it is turned against <see cref="space"/>, whatever the arm does.</summary>
    public readonly List<(SceneObject thing, Quaternion turn)> hanging = [];

    WorkPalm? leftPalm, rightPalm;

    public void OnReach(MotionPlayer body)
    {
        if (!space.Alive()) return;
        Plant(body);
        Lean();
        Hand(body.Goal(Limb.LeftHand), left, leftW, leftGrip, leftTurn * Quaternion.Inverse(leftFrame));
        Hand(body.Goal(Limb.RightHand), right, rightW, rightGrip, rightTurn * Quaternion.Inverse(rightFrame));
        body.SetLookWeight(lookW, 0.1f, 0.6f, 0.6f);
        if (lookW > 0) body.LookAt(lookAt);

        if (!fingers || Object.Get<Humanoid>() is not { } human) return;
        (leftPalm ??= new WorkPalm(human, right: false)).Close(leftFist);
        (rightPalm ??= new WorkPalm(human, right: true)).Close(rightFist);

        void Hand(LimbGoal goal, Vector3 at, float weight, Vector3 grip, Quaternion? turn)
        {
            goal.PositionWeight = weight;
            goal.RotationWeight = turn is null ? 0 : weight;
            if (weight == 0) return;
            (goal.Point, goal.Position) = (grip, space.LocalToWorld.Point(scale * at));
            if (turn is not { } wanted) return;
            // The wrist turns when it has arrived, so it goes to where the grip will then be right.
            goal.Rotation = space.Rotation * wanted;
            goal.Point = default;
            goal.Position -= Vector3.Transform(grip * Object.WorldScale, goal.Rotation);
        }
    }

    public override void OnAfterFrame()
    {
        foreach (var (thing, turn) in hanging)
            if (thing.Alive()) thing.Rotation = space!.Rotation * turn;
        SeatImplement();
    }
}
