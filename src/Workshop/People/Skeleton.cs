namespace Reedhaven.Workshop;

/// <summary>The bones of a figure, and how much of each place's way goes with which bone.</summary>
sealed class Skeleton
{
    public readonly record struct Bone(string Name, int Parent, Vector3 At);

    static readonly string[] fingers = ["index", "middle", "ring", "pinky", "thumb"];

    readonly Figure figure;
    readonly List<Bone> bones = [];

    // Of the right side; the left side's are as many places later as the arm, or the leg, has bones.
    readonly int arm, armBones, leg;
    const int Hips = 0, Spine = 1, Chest = 2, Neck = 3, Head = 4, LegBones = 3;

    public Skeleton(Figure figure)
    {
        this.figure = figure;
        Add("Hips", -1, new(0, 0.90f, 0));
        Add("Spine", Hips, new(0, 1.02f, 0));
        Add("Chest", Spine, new(0, 1.14f, -0.005f));
        Add("Neck", Chest, new(0, 1.33f, -0.01f));
        Add("Head", Neck, new(0, 1.42f, 0));
        arm = bones.Count;
        foreach (var side in "RL")
        {
            var first = bones.Count;
            Add("Arm" + side, Chest, On(side, figure.Shoulder));
            Add("Fore" + side, first, On(side, figure.Elbow));
            Add("Hand" + side, first + 1, On(side, figure.Wrist));
            for (var f = 0; f < fingers.Length; f++)
                for (var k = 0; k < 3; k++)
                    Add($"{fingers[f]}_0{k + 1}_{char.ToLowerInvariant(side)}", k == 0 ? first + 2 : bones.Count - 1, On(side, Palm.Of(figure).Joint(f, k)));
        }
        leg = bones.Count;
        armBones = (leg - arm) / 2;
        foreach (var side in "RL")
        {
            var first = bones.Count;
            Add("Thigh" + side, Hips, On(side, figure.Hip));
            Add("Shin" + side, first, On(side, figure.Knee));
            Add("Foot" + side, first + 1, On(side, figure.Ankle));
        }

        void Add(string name, int parent, Vector3 at) => bones.Add(new(name, parent, at));
        static Vector3 On(char side, Vector3 right) => side == 'L' ? right with { X = -right.X } : right;
    }

    public IReadOnlyList<Bone> Bones => bones;

    public int this[string name] => bones.FindIndex(b => b.Name == name) is >= 0 and var i ? i : throw new ArgumentException($"There is no bone \"{name}\"");

    public static readonly Dictionary<HumanBone, string> Names = new()
    {
        [HumanBone.Hips] = "Hips", [HumanBone.Spine] = "Spine", [HumanBone.Chest] = "Chest", [HumanBone.Neck] = "Neck", [HumanBone.Head] = "Head",
        [HumanBone.LeftUpperArm] = "ArmL", [HumanBone.LeftLowerArm] = "ForeL", [HumanBone.LeftHand] = "HandL",
        [HumanBone.RightUpperArm] = "ArmR", [HumanBone.RightLowerArm] = "ForeR", [HumanBone.RightHand] = "HandR",
        [HumanBone.LeftUpperLeg] = "ThighL", [HumanBone.LeftLowerLeg] = "ShinL", [HumanBone.LeftFoot] = "FootL",
        [HumanBone.RightUpperLeg] = "ThighR", [HumanBone.RightLowerLeg] = "ShinR", [HumanBone.RightFoot] = "FootR",
    };

    /// <summary>The bones as nodes of a model, in the pose in which it is dressed.</summary>
    public SceneObject[] Nodes(SceneObject model) => Nodes(bones, model);

    /// <summary>Any bones as nodes of a model; parents come before their children.</summary>
    public static SceneObject[] Nodes(IReadOnlyList<Bone> bones, SceneObject model)
    {
        var made = new SceneObject[bones.Count];
        for (var i = 0; i < made.Length; i++)
        {
            var (name, parent, at) = bones[i];
            made[i] = parent < 0 ? new SceneObject(name, model) { LocalPosition = at } : new SceneObject(name, made[parent]) { LocalPosition = at - bones[parent].At };
        }
        return made;
    }

    /// <summary>
    /// How much each bone moves a place. All pieces ask here, so that cloth and what lies under it go the same way and
    /// nothing comes through anything.
    /// </summary>
    /// <param name="hangs">Skirts and gowns hang from the hips: between the legs they follow both, and below the knees not quite.</param>
    public void Weigh(Vector3 p, bool hangs, bool withFingers, Span<float> weights)
    {
        weights.Clear();
        var m = Figure.Right(p);
        var side = p.X < 0 ? armBones : 0;

        // The arm, where it is nearer than the trunk
        var along = Vector3.Dot(m - figure.Shoulder, Figure.ArmWay);
        var beside = Vector3.Distance(m, figure.Shoulder + Figure.ArmWay * Maths.Clamp(along, 0, 0.7f));
        var armShare = 1 / (1 + MathF.Exp((beside - 0.05f - figure.Trunk(p)) / 0.018f)) * Maths.SmoothStep(-0.07f, 0.07f, along) * Maths.SmoothStep(0.17f, 0.12f, beside);
        if (armShare > 0.001f)
        {
            var fore = Maths.SmoothStep(Figure.UpperArm - 0.05f, Figure.UpperArm + 0.05f, along);
            // Sleeves stay with the forearm where they reach over the hand.
            var hand = Maths.SmoothStep(Figure.UpperArm + Figure.Forearm - 0.025f, Figure.UpperArm + Figure.Forearm + 0.015f, along) * Maths.SmoothStep(0.062f, 0.05f, beside);
            weights[arm + side] = armShare * (1 - fore);
            weights[arm + side + 1] = armShare * fore * (1 - hand);
            if (withFingers && hand > 0.5f && Palm.Of(figure).Finger(m, out var share) is >= 0 and var finger)
            {
                weights[arm + side + 3 + finger] = armShare * hand * share;
                hand *= 1 - share;
            }
            weights[arm + side + 2] = armShare * fore * hand;
        }

        // The trunk from the head down
        var rest = 1 - armShare;
        // The chin belongs to the head, though it is as low as the neck.
        var high = p.Y + 0.6f * MathF.Max(0, p.Z - 0.045f);
        rest -= weights[Head] = rest * Maths.SmoothStep(1.385f, 1.45f, high);
        rest -= weights[Neck] = rest * Maths.SmoothStep(1.29f, 1.38f, p.Y);
        rest -= weights[Chest] = rest * Maths.SmoothStep(1.06f, 1.18f, p.Y);
        rest -= weights[Spine] = rest * Maths.SmoothStep(0.94f, 1.06f, p.Y);
        var legs = rest * Maths.SmoothStep(0.96f, 0.74f, p.Y);
        weights[Hips] = rest - legs;
        if (legs <= 0) return;

        var right = hangs ? Maths.SmoothStep(-0.07f, 0.07f, p.X) : Maths.SmoothStep(-0.012f, 0.012f, p.X);
        var shin = Maths.SmoothStep(0.54f, 0.36f, p.Y) * (hangs ? 0.85f : 1);
        var foot = hangs ? 0 : Maths.SmoothStep(0.135f, 0.075f, p.Y);
        for (var s = 0; s < 2; s++)
        {
            var mine = legs * (s == 0 ? right : 1 - right);
            weights[leg + s * LegBones] = mine * (1 - shin);
            weights[leg + s * LegBones + 1] = mine * shin * (1 - foot);
            weights[leg + s * LegBones + 2] = mine * shin * foot;
        }
    }
}
