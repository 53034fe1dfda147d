namespace Reedhaven;

// What the hands of the highland work with. It goes where they are, after the arms have found their way.
public sealed partial class VillagerIK
{
    public Townsfolk.HighlandTask task;

    /// <summary>The thing in the hand, the one beside it, and the rope between both hands and below them.</summary>
    public SceneObject? workTool, workHandle, haulSpan, haulTail;

    /// <summary>How the tool is turned against <see cref="space"/>, and how far above the grip it begins.</summary>
    public Quaternion toolTurn = Quaternion.Identity;
    public Vector3 gripToOrigin;

    /// <summary>The edge over which a pot is let down, in the world.</summary>
    public Vector3 brim;

    /// <summary>Where the edge of the rake is to be, in the tray's frame.</summary>
    public Vector3 rakeEdge;
    public HighlandDryingGrain? barley;

    /// <summary>How far the back bends, in degrees, and how far a load draws the body.</summary>
    public Vector3 lean, loadShift;

    bool plantedWork;
    readonly (Vector3 seat, Quaternion turn)[] feet = new (Vector3, Quaternion)[2];

    /// <summary>Who works with all their weight keeps both feet where they were when it began, and lets them go in the very next frame.</summary>
    void Plant(MotionPlayer body)
    {
        var planted = task is Townsfolk.HighlandTask.Dry or Townsfolk.HighlandTask.Herd or Townsfolk.HighlandTask.Churn;
        if (!planted && !plantedWork) return;
        for (var n = 0; n < 2; n++)
        {
            var goal = body.Goal(Limb.LeftFoot + n);
            if (planted && !plantedWork) feet[n] = (space!.WorldToLocal.Point(goal.Position), Quaternion.Inverse(space.Rotation) * goal.Rotation);
            goal.PositionWeight = goal.RotationWeight = planted ? 1 : 0;
            if (planted) (goal.Position, goal.Rotation) = (space!.LocalToWorld.Point(feet[n].seat), space.Rotation * feet[n].turn);
        }
        plantedWork = planted;
        if (planted) body.BodyPosition += space!.LocalToWorld.Vector(scale * loadShift);
    }

    /// <summary>Bends the back. The hips take part where the feet stay.</summary>
    void Lean()
    {
        if (lean.LengthSquared() < 0.01f || Object.Get<Humanoid>() is not { } human) return;
        var turn = space!.Rotation * Rotation.Euler(lean.X, lean.Y, lean.Z) * Quaternion.Inverse(space.Rotation);
        if (plantedWork) Bend(HumanBone.Hips, 0.5f);
        Bend(HumanBone.Spine, 0.6f);
        Bend(HumanBone.Chest, 0.5f);
        // One looks at what one does, not at one's feet.
        Bend(HumanBone.Neck, -0.4f);

        void Bend(HumanBone part, float share)
        {
            if (human[part] is { } bone) bone.Rotation = Quaternion.Slerp(Quaternion.Identity, share < 0 ? Quaternion.Inverse(turn) : turn, MathF.Abs(share)) * bone.Rotation;
        }
    }

    void SeatImplement()
    {
        if (workTool is not { Active: true } tool || Object.Get<Humanoid>() is not { } human) return;
        if (human[HumanBone.RightHand] is not { } rightHand || human[HumanBone.LeftHand] is not { } leftHand) return;
        Vector3 grip = rightHand.LocalToWorld.Point(rightGrip), other = leftHand.LocalToWorld.Point(leftGrip);
        switch (task)
        {
            case Townsfolk.HighlandTask.Carry:
                var pot = workHandle!.LocalToWorld.Point(new Vector3(0, ChoreTools.PotBail, 0));
                if (haulSpan is { Active: true } span && haulTail is { } tail)
                {
                    Span(span, grip, other);
                    // All of the rope is out while the pot is below the quay, and it runs over its edge.
                    if (pot.Y < brim.Y) Span(tail, brim, pot);
                    else Span(tail, other, other + space!.LocalToWorld.Vector(scale * new Vector3(-0.027f, -0.23f, 0.028f)));
                    if (pot.Y < brim.Y) pot = brim;
                }
                Span(tool, grip, pot);
                break;
            case Townsfolk.HighlandTask.Turn:
                tool.Position = workHandle!.Position = grip + space!.LocalToWorld.Vector(scale * gripToOrigin);
                tool.Rotation = space.Rotation * toolTurn;
                break;
            case Townsfolk.HighlandTask.Herd:
                (tool.Position, tool.Rotation) = (grip, space!.Rotation * toolTurn);
                break;
            case Townsfolk.HighlandTask.Churn:
                // The rod goes through the middle of the lid, its handle from hand to hand.
                tool.Position = (grip + other) / 2;
                var rod = tool.Position - workHandle!.LocalToWorld.Point(new Vector3(0, 0.45f, 0));
                var ahead = Vector3.Cross(grip - other, rod);
                if (ahead.LengthSquared() > 1e-12f) tool.Rotation = Rotation.Look(Vector3.Normalize(ahead), Vector3.Normalize(rod));
                break;
            case Townsfolk.HighlandTask.Dry:
                tool.Position = grip;
                Rake(tool, workHandle!);
                break;
        }
    }

    /// <summary>Turns the rake so that its edge, as far from the hand as it always is, lies at its height above the tray.</summary>
    void Rake(SceneObject tool, SceneObject tray)
    {
        var way = rakeEdge - tray.WorldToLocal.Point(tool.Position);
        var flat = way with { Y = 0 };
        flat = flat.LengthSquared() < 1e-5f ? Vector3.UnitZ : Vector3.Normalize(flat);
        const float Reach = ChoreTools.RakeLength;
        var down = Maths.Clamp(way.Y, -0.992f * Reach, 0.992f * Reach);
        tool.Rotation = Rotation.Look(Maths.Normalise(tray.LocalToWorld.Vector(flat * MathF.Sqrt(Reach * Reach - down * down) + new Vector3(0, down, 0))), tray.Up);
        barley?.Sweep(tool);
    }

    /// <summary>Stretches a piece of rope from one point to another.</summary>
    void Span(SceneObject rope, Vector3 from, Vector3 to)
    {
        rope.Position = from;
        var way = rope.Parent!.WorldToLocal.Vector(to - from);
        if (way.LengthSquared() < 1e-12f) return;
        rope.LocalRotation = Rotation.FromTo(Vector3.UnitY, way);
        rope.LocalScale = new Vector3(scale, way.Length(), scale);
    }
}
