namespace Reedhaven;

/// <summary>Brings a villager's hands to what they hold, and the eyes to whom they talk with.</summary>
public sealed class VillagerIK : Component, IReaches
{
    /// <summary>Hands are sent to places in this frame, in units of the model times <see cref="scale"/>.</summary>
    public SceneObject? space;
    public float scale = 1;

    public Vector3 left, right;
    public float leftW, rightW;

    /// <summary>In the world.</summary>
    public Vector3 lookAt;
    public float lookW;

    public void OnReach(MotionPlayer body)
    {
        if (!space.Alive()) return;
        Hand(Limb.LeftHand, left, leftW);
        Hand(Limb.RightHand, right, rightW);
        body.SetLookWeight(lookW, 0.1f, 0.6f, 0.6f);
        if (lookW > 0) body.LookAt(lookAt);

        void Hand(Limb limb, Vector3 at, float weight)
        {
            var goal = body.Goal(limb);
            goal.PositionWeight = weight;
            if (weight > 0) goal.Position = space.LocalToWorld.Point(scale * at);
        }
    }
}
