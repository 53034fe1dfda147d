namespace Reedhaven;

// Two of each role side by side, to look at.
public sealed partial class Townsfolk
{
    /// <summary>Clothes are shared as long as somebody has them.</summary>
    readonly List<Person> linedUp = [];

    /// <param name="rain">Opens the umbrellas.</param>
    /// <param name="gait">0 standing to 1 walking, each in another phase of the stride.</param>
    /// <param name="highland">In the clothes of the highland, and only the roles that it has.</param>
    /// <param name="light">As they are seen from afar, however near one looks.</param>
    public SceneObject Lineup(Vector3 at, int seed, bool rain = false, float gait = 0, bool highland = false, bool light = false)
    {
        rng = new Random(seed);
        mpb ??= new PropertyBlock();
        var row = new SceneObject("Lineup", Object);
        var roles = Array.FindAll(Enum.GetValues<Role>(), r => !highland || HighlandRole(r) == r);
        var n = 0;
        Person? neighbour = null;
        foreach (var role in roles)
            for (var twin = 0; twin < 2; twin++, n++)
            {
                var p = new Person
                {
                    role = role,
                    H = role switch { Role.Elder or Role.BirdKeeper => 0.94f, Role.Child => 0.66f, _ => 1 },
                    build = 0.85f + 0.3f * R(),
                    lanternCarrier = role == Role.Watchman,
                    snowFolk = highland,
                    wobble = n,
                    gait = gait,
                };
                linedUp.Add(p);
                BuildBody(p);
                var root = p.root!;
                root.Attach(row, keepWorldPose: false);
                root.LocalPosition = at + new Vector3(0.13f * (n - roles.Length), 0, 0.04f * (n % 2));
                root.LocalRotation = Rotation.Euler(0, 180, 0);
                p.umbrella = rain && !p.hat && role != Role.Porter ? 1 : 0;
                if (p.anim is not null) Strike(p, light);
                else
                {
                    if (p.lamp is { } lamp) Grow(lamp, Vector3.One);
                    Pose(p, 0, n, gait, 0, idle: gait == 0, PoiKind.Door, shield: false, p.lamp is not null, talking: false);
                    OpenUmbrella(p, storm: false);
                }
                ShowAll(p);
                // The last two talk with each other.
                if (n == 2 * roles.Length - 1 && p.anim is not null)
                {
                    (p.chat, neighbour!.chat) = (neighbour, p);
                    Strike(p, light);
                    Strike(neighbour, light);
                }
                neighbour = p;
            }
        return row;
    }

    /// <summary>All chores of the highland side by side; fetching water is shown on the way and at the shore.</summary>
    /// <param name="moment">Of the beat, from 0 to 1.</param>
    public SceneObject AtWork(Vector3 at, int seed, float moment)
    {
        rng = new Random(seed);
        mpb ??= new PropertyBlock();
        var row = new SceneObject("At work", Object) { LocalPosition = at };
        ReadOnlySpan<(Role, HighlandTask)> work =
        [
            (Role.WaterCarrier, HighlandTask.Carry), (Role.WaterCarrier, HighlandTask.Carry), (Role.Elder, HighlandTask.Turn), (Role.Porter, HighlandTask.Dry),
            (Role.Man, HighlandTask.Herd), (Role.Woman, HighlandTask.Churn), (Role.Scholar, HighlandTask.Prostrate),
        ];
        for (var n = 0; n < work.Length; n++)
        {
            var (role, task) = work[n];
            var p = new Person { role = role, H = 1, snowFolk = true, wobble = n, chore = task, atWater = n == 1 };
            BuildBody(p);
            p.root!.Attach(row, keepWorldPose: false);
            p.root.LocalPosition = new Vector3(0.3f * (n - 3), 0, 0);
            p.fillPoint = p.root.LocalToWorld.Point(new Vector3(0.1f, 0, 1.1f));
            p.workYak = p.root.LocalToWorld.Point(new Vector3(0, 0.5f, 6));
            BeginWorkFrame(p, task, 0);
            // The pose takes a second to be struck.
            p.taskClock = 0.5f * moment * BeatOf(task) - 1;
            Strike(p, light: false);
            p.anim!.Play(p.animState, p.taskClock / BeatOf(task));
            p.anim.Speed = 0;
            ShowAll(p);
        }
        return row;
    }

    /// <summary>All who only stand about, side by side.</summary>
    public void LineupActors(Vector3 at, int seed)
    {
        rng = new Random(seed);
        mpb ??= new PropertyBlock();
        foreach (var e in Lib!.actors)
        {
            var p = new Person { role = Cast[e.name].Sex == Sex.Woman ? Role.Woman : Role.Man, actor = true };
            BuildNpc(p, e);
            (p.root!.LocalPosition, p.root.LocalRotation) = (at, Rotation.Euler(0, 180, 0));
            ShowAll(p);
            at.X += 0.13f;
        }
    }

    /// <summary>Brings somebody with bones into the pose of the moment at once.</summary>
    void Strike(Person p, bool light)
    {
        p.sewn?.Wait();
        PutOn(p);
        if (!light && !p.detailed) Refine(p);
        p.sewn?.Wait();
        PutOn(p);
        p.state = p.gait > 0.5f ? State.Walk : State.Idle;
        Act(p, 1, p.gait * WalkClipSpeed * p.H * Scale, p.umbrella > 0, shield: false, p.lanternCarrier, storm: false);
        p.anim!.Play(p.animState, Maths.Repeat(0.37f * p.wobble, 1));
    }
}
