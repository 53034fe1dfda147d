namespace Reedhaven;

// What people of the highland work at. It is chosen anew in each frame and lasts as long as somebody stands where it can be done.
public sealed partial class Townsfolk
{
    /// <summary>Fetching water, turning a prayer wheel, raking barley, driving yaks, churning tea, bowing down.</summary>
    public enum HighlandTask { None, Carry, Turn, Dry, Herd, Churn, Prostrate }

    /// <summary>How far a herder's voice carries, and that of the shepherd who looks out over a pasture.</summary>
    const float CallReach = 1.55f, PastureReach = 3.6f;

    public sealed partial class Person
    {
        public HighlandTask task;

        /// <summary>The stop that a shepherd was sent to, or −1.</summary>
        public int workStop = -1;

        /// <summary>Where a water carrier has last looked for water, whether it is in reach, and where the pot dips in.</summary>
        public int waterStop = -1;
        public bool atWater;
        public Vector3 fillPoint;

        /// <summary>A yak that listens, and seconds until the next look for one.</summary>
        public bool haveYak;
        public Vector3 workYak;
        public float nextYakCheck;
    }

    /// <summary>The one who is sent to a pasture.</summary>
    Person? shepherd;
    float checkPastureAt;

    bool PastureInSight(Vector3 stand, out Vector3 yak)
    {
        yak = default;
        return Herds?.NearbyYak(OnGround(stand), PastureReach, urge: false, out yak) == true;
    }

    HighlandTask ChooseHighlandWork(Person p, bool idle, bool storm, float dt)
    {
        if (storm || p.fadeTarget < 0.99f || p.state is State.Shelter or State.Home or State.Indoors || p.chat is not null) return HighlandTask.None;
        if (p.role == Role.WaterCarrier) return Fetch(p, idle);
        if (!idle || !IsPoi(p.goal)) return HighlandTask.None;
        var g = pois[p.goal];
        if (g.siteTag != 0)
            return (p.role, g.siteTag - 1) switch
            {
                (Role.Man, YakTrough) when CallYak(p, CallReach, urge: false) => HighlandTask.Herd,
                (Role.Elder, Rollers) => HighlandTask.Turn,
                (Role.Scholar, BowingBoard) when HasTurned(p) && BowSpace(p, g.yaw) => HighlandTask.Prostrate,
                _ => HighlandTask.None,
            };
        if (g.kind is PoiKind.Bridge or PoiKind.Covered or PoiKind.Seat) return HighlandTask.None;

        if (p.role == Role.Man && Herd(p, dt)) return HighlandTask.Herd;
        if (!HasChore(p.role, g)) return HighlandTask.None;
        // At a door one sits and works with one's face to the street.
        if (g.kind == PoiKind.Door && p.role != Role.Scholar) p.targetYaw = g.yaw + 180;
        return p.role switch
        {
            Role.Elder => HighlandTask.Turn,
            Role.Scholar => Bow(p, g),
            Role.Man or Role.Porter => HighlandTask.Dry,
            _ => HighlandTask.Churn,
        };
    }

    /// <summary>Whether a place without a scene of its own is one where a trade can work.</summary>
    static bool HasChore(Role role, Poi g) => role switch
    {
        Role.Elder => g.kind is not (PoiKind.Bridge or PoiKind.Covered or PoiKind.Seat),
        Role.Scholar or Role.Man or Role.Porter => g.kind is PoiKind.Corner or PoiKind.Door,
        Role.Woman or Role.Peddler => g.kind is PoiKind.Door or PoiKind.Stall or PoiKind.Vendor,
        Role.WaterCarrier => g.kind == PoiKind.Water,
        _ => false,
    };

    /// <summary>Who bows gets up before going on.</summary>
    static bool LiesDown(Person p) => p.task == HighlandTask.Prostrate && p.taskBeat > 0.02f;

    /// <summary>The pot comes along everywhere; where water is in reach it is filled.</summary>
    HighlandTask Fetch(Person p, bool idle)
    {
        if (!idle || !IsPoi(p.goal) || pois[p.goal].kind != PoiKind.Water) (p.atWater, p.waterStop) = (false, -1);
        else if (p.waterStop != p.goal)
        {
            p.waterStop = p.goal;
            p.atWater = WaterInReach(p, pois[p.goal], out p.fillPoint);
        }
        return HighlandTask.Carry;
    }

    /// <summary>As near to the water as one can stand, so that the rope does not run through the quay.</summary>
    Vector3 AtBrink(Vector3 at, Poi g)
    {
        const float Step = 0.03f;
        var way = Facing(g.yaw);
        var feet = GroundY(at);
        for (var n = 0; n < 10 && MathF.Abs(GroundY(at + 1.5f * Step * way) - feet) < 0.06f; n++) at += Step * way;
        return at;
    }

    bool WaterInReach(Person p, Poi g, out Vector3 fill)
    {
        fill = default;
        var w = island!.World;
        for (var away = 0.13f; away <= 0.88f; away += 0.045f)
        {
            var at = p.pos + away * Facing(g.yaw);
            int i = Grid.Cell(at.X), j = Grid.Cell(at.Z);
            if (w.F(i, j) is Feature.House or Feature.Pavilion or Feature.Custom) return false;
            if (w.G(i, j) != Ground.Water || OnBridge(at) || !IsOpenWater(at)) continue;
            fill = at with { Y = -0.012f };
            return true;
        }
        return false;
    }

    /// <summary>Whether a pot finds room in the water.</summary>
    bool IsOpenWater(Vector3 at)
    {
        for (var n = 0; n < 9; n++)
        {
            float x = at.X + 0.029f * (n % 3 - 1), z = at.Z + 0.029f * (n / 3 - 1);
            if (island!.Terrain.HeightAt(x, z) > -0.02f || island.Surface.CoversWater(x, z)) return false;
        }
        return true;
    }

    /// <summary>Who faces a wall turns first, and bows when that is done.</summary>
    HighlandTask Bow(Person p, Poi g)
    {
        if (!HasTurned(p)) return HighlandTask.None;
        if (BowSpace(p, p.yaw)) return HighlandTask.Prostrate;
        foreach (var turn in (ReadOnlySpan<float>)[180, 90, -90])
        {
            if (!BowSpace(p, g.yaw + turn)) continue;
            p.targetYaw = g.yaw + turn;
            break;
        }
        return HighlandTask.None;
    }

    static bool HasTurned(Person p) => MathF.Abs(Maths.DeltaAngle(p.yaw, p.targetYaw)) < 1;

    /// <summary>Whether somebody can lie down before their feet.</summary>
    bool BowSpace(Person p, float yaw)
    {
        var w = island!.World;
        Vector3 ahead = Facing(yaw), right = new(ahead.Z, 0, -ahead.X);
        var feet = GroundY(p.pos);
        foreach (var (aside, away) in (ReadOnlySpan<(float, float)>)[(-0.035f, 0.27f), (0, 0.15f), (0.035f, 0.27f)])
        {
            var at = p.pos + aside * right + away * ahead;
            int i = Grid.Cell(at.X), j = Grid.Cell(at.Z);
            if (w.G(i, j) != Ground.Land || w.F(i, j) is not (Feature.None or Feature.Path) || MathF.Abs(GroundY(at) - feet) > 0.052f) return false;
        }
        return true;
    }

    bool Herd(Person p, float dt)
    {
        p.nextYakCheck -= dt;
        if (p.nextYakCheck <= 0)
        {
            p.nextYakCheck = 0.8f;
            p.haveYak = p == shepherd && p.goal == p.workStop ? PastureInSight(p.pos, out p.workYak) : CallYak(p, CallReach, urge: false);
        }
        if (p.haveYak) p.targetYaw = YawOf(p.workYak.X - p.pos.X, p.workYak.Z - p.pos.Z);
        return p.haveYak;
    }

    bool CallYak(Person p, float reach, bool urge) => Herds?.NearbyYak(OnGround(p.pos), reach, urge, out p.workYak) == true;

    /// <summary>Every few seconds the village sees to it that one herder is where yaks graze.</summary>
    void SchedulePasture()
    {
        var now = (float)Clock.Time;
        if (now < checkPastureAt || pois.Count == 0) return;
        checkPastureAt = now + 6;
        if (shepherd is { } old)
        {
            if (IsPoi(old.workStop) && PastureInSight(pois[old.workStop].stand, out _))
            {
                if (old is { state: State.Idle, chat: null, keeper: false, haveYak: false } && old.goal != old.workStop) SendOut(old);
                return;
            }
            old.workStop = -1;
            shepherd = null;
        }

        var lowest = float.PositiveInfinity;
        var (chosen, stop) = ((Person?)null, -1);
        for (var n = 0; n < pois.Count; n++)
        {
            var g = pois[n];
            if (g.kind is not (PoiKind.Corner or PoiKind.Door) || !PastureInSight(g.stand, out var yak)) continue;
            var far = ((yak - g.stand) with { Y = 0 }).LengthSquared();
            foreach (var p in people)
            {
                if (p.role != Role.Man || p.actor || p.keeper || p.leader is not null || p.chat is not null || p.state is State.Shelter or State.Home or State.Indoors) continue;
                if (!IsPoi(p.home) || pois[p.home].comp != g.comp) continue;
                var score = far + 0.1f * ((p.pos - g.stand) with { Y = 0 }).LengthSquared();
                if (score < lowest && FreeDayStop(p, n)) (lowest, chosen, stop) = (score, p, n);
            }
        }
        if (chosen is null) return;
        shepherd = chosen;
        (chosen.haveYak, chosen.nextYakCheck, chosen.workStop) = (false, 0, stop);
        if (!chosen.route.Contains(stop)) chosen.route.Insert(Math.Min(chosen.ri + 1, chosen.route.Count), stop);
        SendOut(chosen);
    }

    void SendOut(Person p)
    {
        if (PathTo(p, p.workStop)) Enter(p, State.Walk);
    }
}
