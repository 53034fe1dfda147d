namespace Reedhaven;

// How people of the highland work: the beat of each chore, and where it takes hands, back and tools
public sealed partial class Townsfolk
{
    public sealed partial class Person
    {
        /// <summary>What stands or hangs beside somebody at work, what is in the hand, and the rope between the hands and below them.</summary>
        public SceneObject? taskGear, taskTool, haulSpan, haulTail;

        /// <summary>What somebody carries who has nothing to do.</summary>
        public SceneObject? kit;

        /// <summary>Seconds since the chore began, and its beat, which comes and goes between 0 and 1.</summary>
        public float taskClock, taskBeat;

        /// <summary>For pictures: works at this wherever it stands.</summary>
        public HighlandTask? chore;
    }

    // How hands are held, by the way of the fingers and that of the palm
    static readonly Quaternion
        RightFist = Rotation.Look(Vector3.UnitZ, -Vector3.UnitX),
        PalmDown = Rotation.Look(Vector3.UnitZ, -Vector3.UnitY);

    /// <summary>How far before the feet churn and tray stand, so that the wide robes of the highland do not reach into them.</summary>
    const float ChurnAway = 0.45f, TrayAway = 0.65f;

    static float BeatOf(HighlandTask task) => task switch
    {
        HighlandTask.Prostrate => 5.3f,
        HighlandTask.Herd => 2.6f,
        HighlandTask.Churn => 1.22f,
        _ => 2.1f,
    };

    void BeginWorkFrame(Person p, HighlandTask task, float dt)
    {
        if (task != p.task) TakeUp(p, task);
        p.haulSpan?.Active = p.atWater && task == HighlandTask.Carry;
        p.haulTail?.Active = p.atWater && task == HighlandTask.Carry;
        if (task == HighlandTask.None)
        {
            p.taskBeat = 0;
            return;
        }
        var beat = BeatOf(task);
        var swings = MathF.Floor(p.taskClock / beat - 0.28f);
        p.taskClock += dt;
        p.taskBeat = 0.5f - 0.5f * MathF.Cos(MathF.Tau * Maths.Repeat(p.taskClock / beat, 1));
        // There a board lies already.
        if (task == HighlandTask.Prostrate) p.taskGear!.Active = !IsPoi(p.goal) || pois[p.goal].siteTag != TagOf(BowingBoard);
        // Once in each swing of the crook the yak is called.
        if (task == HighlandTask.Herd && MathF.Floor(p.taskClock / beat - 0.28f) != swings) p.haveYak = CallYak(p, p == shepherd ? PastureReach : CallReach, urge: true);
    }

    /// <summary>Takes the things of a chore in hand, and puts down those of the last one.</summary>
    void TakeUp(Person p, HighlandTask task)
    {
        (p.task, p.taskClock) = (task, 0);
        var carries = task == HighlandTask.Carry;
        var (things, barley) = (p.root!.Children.Count, p.ik!.barley);
        WorkObject(p, ref p.taskGear, task is not (HighlandTask.None or HighlandTask.Herd), moving: false);
        WorkObject(p, ref p.taskTool, task is not (HighlandTask.None or HighlandTask.Prostrate), moving: true);
        WorkObject(p, ref p.haulSpan, carries, moving: true);
        WorkObject(p, ref p.haulTail, carries, moving: true);
        // Nobody has two pots, or beads and a prayer wheel in one hand.
        p.kit?.Active = task is not (HighlandTask.Carry or HighlandTask.Turn);

        var ik = p.ik;
        if (task == HighlandTask.Dry)
        {
            ik.barley ??= new SceneObject("盘中的青稞", p.taskGear).Add<HighlandDryingGrain>();
            ik.barley.Fill(material!);
        }
        ik.barley?.Object.Active = task == HighlandTask.Dry;
        if (p.root.Children.Count == things && ik.barley == barley) return;
        p.rends.Clear();
        p.root.GetAll(p.rends);
        p.shownFade = -1;
    }

    void WorkObject(Person p, ref SceneObject? part, bool need, bool moving)
    {
        if (need)
        {
            part ??= new SceneObject(moving ? "Hand implement" : "Work station", p.root);
            var shown = part.Get<MeshRenderer>() ?? part.Add<MeshRenderer>();
            (shown.Mesh, shown.Material) = (ChoreMesh(p.task, moving), material);
            (part.LocalRotation, part.LocalScale) = (Quaternion.Identity, new Vector3(p.ik!.scale));
        }
        part?.Active = need;
    }

    static readonly Dictionary<(HighlandTask, bool), Mesh> workMeshes = [];

    /// <summary>Everybody at one chore has the same things.</summary>
    static Mesh ChoreMesh(HighlandTask task, bool moving)
    {
        if (workMeshes.TryGetValue((task, moving), out var mesh)) return mesh;
        var name = $"Village occupation {task} {(moving ? "implement" : "station")}";
        var m = new CreatureMesh();
        if (moving) ChoreTools.InHand(m, task);
        else ChoreTools.Beside(m, task);
        return workMeshes[(task, moving)] = common[(name, default)] = Finish(m, name);
    }

    static float Ease(float x) => Noise.Smooth(Maths.Clamp01(x));

    /// <summary>Where the beat has both hands. It moves what stands beside them, too; what they hold follows them later in the frame.</summary>
    (Grip left, Grip right) WorkHands(Person p, float dt)
    {
        var ik = p.ik!;
        float b = p.taskBeat, t = p.taskClock;
        (ik.task, ik.workTool, ik.workHandle, ik.haulSpan, ik.haulTail) = (p.task, p.taskTool, p.taskGear, p.haulSpan, p.haulTail);
        ik.loadShift = default;
        var (lean, beside) = (Vector3.Zero, Vector3.Zero);
        var (left, right) = p.task switch
        {
            HighlandTask.Carry when p.atWater => Fill(),
            HighlandTask.Carry => Carry(),
            HighlandTask.Turn => Turn(),
            HighlandTask.Dry => Dry(),
            HighlandTask.Herd => Herd(),
            HighlandTask.Churn => Churn(),
            HighlandTask.Prostrate => Bow(),
            _ => default,
        };
        p.taskGear?.LocalPosition = ik.scale * beside;
        ik.lean += Maths.Clamp01(8 * dt) * (lean - ik.lean);
        return (left, right);

        (Grip, Grip) Carry()
        {
            var hand = new Vector3(0.26f, 0.74f + 0.035f * b, 0.12f + 0.055f * b);
            lean = new Vector3(6, 0, -3);
            beside = new Vector3(0.29f, hand.Y - 0.53f, hand.Z - 0.025f * MathF.Cos(3 * t));
            return (new(new(-0.14f, 1.04f + 0.024f * b, 0.124f), 1), new(hand, 1));
        }

        // The pot goes down into the water on its rope, comes up, and swings to the side.
        (Grip, Grip) Fill()
        {
            var haul = Ease((b - 0.04f) / 0.79f);
            lean = new Vector3(25 - 24 * b, 15 * b - 8, 3 - 10 * b);
            var water = p.root!.WorldToLocal.Point(p.fillPoint) / ik.scale;
            // Close before the water lies the coping of the quay.
            ik.brim = (p.fillPoint - 0.03f * Facing(p.yaw)) with { Y = p.root.Position.Y + 0.012f };
            var swing = Ease((b - 0.65f) / 0.35f);
            beside = b < 0.65f ? water with { Y = Maths.Lerp(water.Y, 0.38f, Ease(b / 0.65f)) } : new Vector3(Maths.Lerp(water.X, 0.28f, swing), 0.38f - 0.05f * swing, Maths.Lerp(water.Z, 0.22f, swing));
            return (new(new(0.13f * haul - 0.21f, 0.68f + 0.34f * (1 - haul), 0.17f + 0.19f * (1 - haul)), 1), new(new(0.21f + 0.07f * haul, 0.68f + 0.43f * haul, 0.4f - 0.23f * haul), 1));
        }

        (Grip, Grip) Turn()
        {
            ik.gripToOrigin = new Vector3(0, 0.13f, 0);
            ik.toolTurn = Rotation.Euler(0, Maths.Repeat(245 * t, 360), 0);
            return (default, new(new(0.305f + 0.047f * MathF.Cos(4 * t), 0.86f + 0.12f * b - 0.4f * p.lower, 0.145f + 0.034f * MathF.Sin(4 * t)), 1, turn: RightFist));
        }

        (Grip, Grip) Dry()
        {
            beside = new Vector3(0, 0.015f, TrayAway);
            var ahead = TrayAway - 0.56f;
            var edge = ik.rakeEdge = new Vector3(0.047f + 0.066f * MathF.Sin(MathF.Tau * t / 2.1f), 0.66f + 0.072f * Ease((b - 0.81f) / 0.18f), 0.13f - 0.244f * b);
            lean = new Vector3(8 + 7 * (1 - b), 9 * b - 4, -3);
            ik.loadShift = (1 - b) * new Vector3(0.015f, -0.034f, 0.043f);
            return (new(new(-0.242f, 0.712f, 0.355f + ahead), 1, fist: 0.64f, turn: PalmDown), new(edge + new Vector3(0, 0.239f, 0.3315f + ahead), 1, turn: PalmDown));
        }

        // The crook swings up from the shoulder and points at the yak.
        (Grip, Grip) Herd()
        {
            float lift = Ease(b / 0.82f), reach = Ease((b - 0.12f) / 0.88f);
            var hand = new Vector3(0.24f + 0.039f * lift, 0.82f + 0.14f * lift, 0.12f + 0.25f * reach);
            lean = new Vector3(2 + 8 * lift, 23 * lift - 13, 4 - 8 * reach);
            ik.loadShift = new Vector3(0.091f * reach - 0.04f, -0.067f * reach - 0.026f, 0.125f * reach - 0.035f);
            var yak = p.root!.WorldToLocal.Point(p.workYak) / ik.scale - hand + new Vector3(0.2f, 0, 0);
            yak.Y = Maths.Clamp(yak.Y, 0.1f, 0.24f);
            ik.toolTurn = Rotation.FromTo(Vector3.UnitY, Rotation.Slerp(new Vector3(0.2243f, 0.9484f, 0.2243f), Maths.Normalise(yak), b));
            return (new(new(-0.205f - 0.125f * lift, 0.79f + 0.173f * lift, 0.18f - 0.16f * reach), 0.9f), new(hand, 1, turn: ik.toolTurn * RightFist));
        }

        (Grip, Grip) Churn()
        {
            beside = new Vector3(0, 0.02f, ChurnAway);
            var hands = new Vector3(0.132f, 0.81f + 0.26f * b, ChurnAway - 0.025f);
            var down = Ease(1 - b);
            lean = new Vector3(4 + 12 * down, 7 + 3 * down, -2 - 2 * down);
            ik.loadShift = down * new Vector3(-0.03f, -0.05f, 0.03f);
            return (new(hands with { X = -hands.X }, 1, turn: PalmDown), new(hands, 1, turn: PalmDown));
        }

        // The motion has it all.
        (Grip, Grip) Bow()
        {
            beside = new Vector3(0, 0.009f, 0.78f);
            return (new(default, 0, fist: 0), new(default, 0, fist: 0));
        }
    }
}
