namespace Reedhaven;

// What a villager with bones does in a frame: which motion plays, where the hands go, whom the eyes meet.
public sealed partial class Townsfolk
{
    /// <summary>Ground that the feet cover at normal speed, in the height of a grown-up times <see cref="Scale"/> a second.</summary>
    const float WalkClipSpeed = 1.25f, FormalClipSpeed = 1.05f, JogClipSpeed = 2.9f;

    /// <summary>Where a hand is wanted, how much, how far it is closed, and how it is turned if that matters.</summary>
    record struct Grip(Vector3 at, float weight, float fist = 1, Quaternion? turn = null);

    static void Play(Person p, string state, float speed = 1)
    {
        if (p.animState != state) p.anim!.FadeTo(state, 0.3f);
        p.animState = state;
        p.anim!.Speed = speed;
    }

    void AnimateVillager(Person p, float dt, bool umbrella, bool shield, bool lantern, bool storm)
    {
        var move = Turn(p, dt);
        if (p.fade <= 0.001f)
        {
            // Nobody sees how people stand inside.
            p.umbrella = 0;
            Show(p);
            return;
        }
        p.root!.LocalPosition = p.pos with { Y = GroundY(p.pos) };
        p.root.LocalRotation = Rotation.Euler(0, p.yaw, 0);
        // Who comes out has everything in hand already; only the umbrella opens on the doorstep.
        var comesOut = !p.anim!.Enabled;
        Act(p, comesOut ? 10 : dt, move, umbrella && !comesOut, shield, lantern, storm);
        Show(p);
    }

    /// <param name="move">Speed over the ground.</param>
    void Act(Person p, float dt, float move, bool umbrella, bool shield, bool lantern, bool storm)
    {
        var ik = p.ik!;
        var at = IsPoi(p.goal) ? pois[p.goal].kind : PoiKind.Door;
        var idle = p.state == State.Idle && p.gait < 0.5f;
        var seated = false;
        if (p.snowFolk) BeginWorkFrame(p, p.chore ?? ChooseHighlandWork(p, idle, storm, dt), dt);
        if (p.gait >= 0.5f) Stride(p, move / (p.H * Scale));
        else if (p.task == HighlandTask.Prostrate) Play(p, "Bow");
        else if (p.task is not (HighlandTask.None or HighlandTask.Turn)) Play(p, "Idle");
        else Play(p, Standing(p, at, idle, out seated));
        if (seated && p.seat is null) BringStool(p);
        p.seat?.Active = seated;

        var (left, right) = !p.snowFolk ? Grips(p, idle, seated, at) : HighlandGrips(p, seated, dt);
        if (lantern && !p.snowFolk) left = new Grip(new(-0.22f, 0.98f, 0.2f), 1);
        var u = Maths.Clamp01(p.umbrella);
        var open = u * u * (3 - 2 * u);
        // Who sits holds it as much lower as they are.
        p.lower = Maths.MoveTowards(p.lower, seated ? 0.42f : 0, dt);
        var shaft = OnUmbrella - new Vector3(0, p.lower, 0);
        if (open > 0.01f) right = new Grip(Vector3.Lerp(right.weight > 0 ? right.at : shaft, shaft, open), MathF.Max(right.weight, open));
        if (shield) (left, right) = (new Grip(new(-0.08f, 1.68f, 0.06f), 1, fist: 0.2f), new Grip(new(0.08f, 1.68f, 0.06f), 1, fist: 0.2f));
        ik.leftW = Maths.MoveTowards(ik.leftW, left.weight, 3 * dt);
        ik.rightW = Maths.MoveTowards(ik.rightW, right.weight, 3 * dt);
        ik.leftFist = Maths.MoveTowards(ik.leftFist, left.fist, 3 * dt);
        ik.rightFist = Maths.MoveTowards(ik.rightFist, right.fist, 3 * dt);
        if (left.weight > 0) (ik.left, ik.leftTurn) = (left.at, left.turn);
        if (right.weight > 0) (ik.right, ik.rightTurn) = (right.at, right.turn);

        ik.lookW = Maths.MoveTowards(ik.lookW, p.chat is null ? 0 : 0.8f, 2 * dt);
        if (p.chat?.root is { } other) ik.lookAt = other.Position + new Vector3(0, EyesOf(p.chat), 0);

        p.umbrella = Maths.MoveTowards(p.umbrella, umbrella && !p.snowFolk ? 1 : 0, 1.6f * dt);
        MoveThings(p, dt, move, idle, at, open, lantern && !p.snowFolk, storm);
    }

    /// <summary>How high somebody's eyes are above their feet.</summary>
    static float EyesOf(Person p) => p.H * (p.anim is null ? 0.235f : 1.546f * ModelScale);

    static void Stride(Person p, float speed)
    {
        // Small legs run where tall ones walk, or the feet would slide.
        var runs = p.hurry > 1.3f || speed > 1.7f * WalkClipSpeed;
        if (runs && p.role != Role.Porter) Play(p, "Jog", Maths.Clamp(speed / JogClipSpeed, 0.6f, p.role == Role.Child ? 1.9f : 1.4f));
        else if (p.hurry <= 1.3f && p.role is Role.Scholar or Role.Elder or Role.BirdKeeper) Play(p, "WalkFormal", Maths.Clamp(speed / FormalClipSpeed, 0.5f, 1.6f));
        else Play(p, "Walk", Maths.Clamp(speed / WalkClipSpeed, 0.5f, 1.6f));
    }

    static string Standing(Person p, PoiKind at, bool idle, out bool seated)
    {
        seated = false;
        if (!idle) return p.chat is null ? "Idle" : "Talk";
        switch (at)
        {
            case PoiKind.Water when p.role == Role.Washer: return "Crouch";
            case PoiKind.Seat:
            case PoiKind.Door or PoiKind.Covered when p.role is Role.Elder or Role.BirdKeeper && p.chat is null:
                seated = true;
                return "Sit";
            case PoiKind.Teller: return "Talk";
            case PoiKind.Bridge or PoiKind.Corner when p.role is Role.Peddler or Role.FlowerGirl: return "Talk";
            default: return p.chat is null ? "Idle" : "Talk";
        }
    }

    void BringStool(Person p)
    {
        var m = new CreatureMesh();
        m.Box(new(0, 0.42f, -0.05f), new(0.36f, 0.04f, 0.3f), Wood);
        for (var x = -1; x <= 1; x += 2)
            foreach (var z in (ReadOnlySpan<float>)[-0.15f, 0.05f]) m.Box(new(0.14f * x, 0.2f, z), new(0.035f, 0.4f, 0.035f), Wood);
        p.seat = Part(p.root!, "Stool", m, default);
        p.seat.LocalScale = new Vector3(1, p.ik!.scale * 0.92f, 1);
        p.rends.Add(p.seat.Get<MeshRenderer>()!);
        p.shownFade = -1;
    }

    /// <summary>From where the figures carry their pole to where it rests on the shoulder of a body.</summary>
    static readonly Vector3 OnShoulder = new(-0.025f, -0.1f, 0);

    /// <summary>On the carrying pole, before the shoulder.</summary>
    static readonly Vector3 OnPole = new Vector3(0.17f, 1.44f, 0.24f) + OnShoulder;

    /// <summary>On the shaft of the open umbrella.</summary>
    static readonly Vector3 OnUmbrella = new(0.17f, 1.3f, 0.32f);

    /// <summary>What the hands of each trade hold, in the frame of the person.</summary>
    static (Grip left, Grip right) Grips(Person p, bool idle, bool seated, PoiKind at)
    {
        Grip none = default;
        if (p.extra is { Name: "Basket" }) return (none, new(new(0.17f, 1, 0.3f), 1, fist: 0.4f));
        var atWater = idle && at == PoiKind.Water;
        return p.role switch
        {
            // With a fan
            Role.Scholar when idle && p.chat is null => (none, new(new(0.14f, 1.2f, 0.3f), 0.9f)),
            Role.Scholar => (none, none with { fist = 1 }),
            Role.Elder => (none, new(new(0.22f, seated ? 0.8f : 0.86f, seated ? 0.42f : 0.2f), 1)),
            Role.Peddler or Role.WaterCarrier => (none, new(OnPole, 1)),
            Role.Porter => (new(new(-0.22f, 0.84f, 0.28f), 1), new(new(0.22f, 0.84f, 0.28f), 1)),
            Role.Fisher => (none, new(atWater ? new(0.24f, 0.91f, 0.27f) : new(0.24f, 0.98f, 0.168f), 1)),
            Role.Washer when !atWater => (new(new(-0.41f, 0.96f, 0.1f), 1, fist: 0.6f), none),
            Role.FlowerGirl => (new(new(-0.16f, 1, 0.26f), 1, fist: 0.2f), none),
            // Seated, the cage hangs beside the knees.
            Role.BirdKeeper when seated => (none, new(new(0.33f, 0.8f, 0.2f), 1)),
            Role.BirdKeeper when idle => (none, new(new(0.12f, 1.15f, 0.36f), 1)),
            Role.BirdKeeper => (none, new(new(0.22f, 0.92f, 0.24f), 1)),
            Role.Watchman => (none, new(new(0.18f, 1.05f, 0.3f), 0.9f)),
            _ => default,
        };
    }

    (Grip left, Grip right) HighlandGrips(Person p, bool seated, float dt)
    {
        var work = WorkHands(p, dt);
        return p.task != HighlandTask.None ? work : p.role switch
        {
            Role.Porter or Role.WaterCarrier => (new(new(-0.12f, 1.19f, 0.12f), 0.7f), default),
            Role.Elder => (default, new(seated ? new(0.16f, 0.72f, 0.3f) : new(0.19f, 1, 0.19f), 0.75f)),
            _ => default,
        };
    }

    /// <summary>Everything that opens, hangs or rolls.</summary>
    void MoveThings(Person p, float dt, float move, bool idle, PoiKind at, float open, bool lantern, bool storm)
    {
        if (p.umb is { } umb)
        {
            Grow(umb, open > 0.001f ? new Vector3(open, 0.75f * open + 0.25f, open) : Vector3.Zero);
            umb.LocalPosition = new Vector3(0.1f, 1.98f - p.lower, 0.15f);
            if (umb.Active) umb.LocalRotation = Tugged(p, storm);
        }
        var swing = Rotation.Euler(6 * (float)Math.Sin((Clock.Time + p.wobble) * 3) * p.gait, 0, 0);
        var hanging = p.ik!.hanging;
        hanging.Clear();
        if (p.lamp is { } lamp)
        {
            Grow(lamp, new Vector3(Maths.MoveTowards(lamp.LocalScale.X, lantern ? 1 : 0, dt)));
            hanging.Add((lamp, swing));
        }
        p.rod?.LocalRotation = Rotation.Euler(p.role == Role.Fisher && idle && at == PoiKind.Water ? 62 : 8, 0, 0);
        foreach (var wheel in p.wheels) wheel.LocalRotation *= Rotation.EulerRadians(move / (p.H * 0.0528f) * dt, 0, 0);
        if (p.extra is { Name: "Cage" or "Gong" or "Basket" or "Tray" or "Cane" }) hanging.Add((p.extra, swing));
        if (p.extra is not { Name: "Fan" } fan) return;
        // Open it moves the air, folded it lies along the arm.
        fan.LocalScale = new Vector3(Maths.MoveTowards(fan.LocalScale.X, idle ? 1 : 0.15f, 2 * dt), 1, 1);
        if (idle) hanging.Add((fan, Rotation.Euler(14 * (float)Math.Sin((Clock.Time + p.wobble) * 2.2) - 20, 0, 0)));
        else fan.LocalRotation = Quaternion.Identity;
    }
}
