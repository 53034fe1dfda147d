/*
 * Moves each person through the day as a small state machine that Think advances once a frame. The
 * usual round is Walk to a stop, Arrive, Idle until the timer runs out, then Next, which picks
 * another stop and has a path to it before the state changes. Bedtime breaks into this round
 * through Home and Indoors, and a wish for cover through Shelter. Two people who talk point at
 * each other through chat, and Link, Unlink and Enter keep both ends in step.
 */
namespace Reedhaven;

// What people do with their day.
public sealed partial class Townsfolk
{
    // By liveliness: how often neighbours begin to talk in the street
    static readonly float[] talkChance = [0.55f, 0.68f, 0.78f];

    /// <summary>
    /// The cast turns a negative index into a huge number, so one comparison rejects both -1 and an
    /// index past the end.
    /// </summary>
    bool IsPoi(int n) => (uint)n < (uint)pois.Count;

    /// <summary>
    /// With bed after wake the waking hours lie between the two. Otherwise they run over midnight:
    /// with wake 18 and bed 4, hours 23 and 2 count as awake and noon does not.
    /// </summary>
    static bool IsAwake(Person p, float hour) =>
        p.bed > p.wake ? hour > p.wake && hour < p.bed : hour > p.wake || hour < p.bed;

    /// <summary>When the days fly by, some are still on their way when the light goes out at home. They are not seen again before the morning.</summary>
    static bool IsLate(Person p, float hour) => p.bed > p.wake && (hour >= p.sleep || hour < p.wake);

    /// <summary>One frame of somebody who follows nobody.</summary>
    void Think(Person p, float dt, float hour, bool wantShelter, bool childHome)
    {
        var goHome = childHome || !IsAwake(p, hour);
        switch (p.state)
        {
            case State.Home:
                // Somebody whose reason to go home ends on the way picks a new stop at once,
                // without going in first.
                if (!goHome) Next(p);
                else if (Walk(p, dt) || IsLate(p, hour))
                {
                    p.fadeTarget = 0;
                    // Home is kept until the fade has reached zero, so nobody vanishes in plain
                    // view. The branch runs again each frame until then.
                    if (p.fade == 0) Enter(p, State.Indoors);
                }
                return;
            case State.Indoors:
                if (!goHome) ComeOut(p);
                return;
        }

        if (goHome)
        {
            // Without a path home the person fades where they stand and counts as indoors at once;
            // ComeOut later puts them at their own door.
            if (PathTo(p, p.home)) Enter(p, State.Home);
            else
            {
                p.fadeTarget = 0;
                Enter(p, State.Indoors);
            }
            return;
        }
        if (wantShelter && p.state != State.Shelter)
        {
            var roof = (p.stairs ? shelters : levelShelters)[CellOf(p.pos)];
            // If there is no roof, or no way to it, the person carries on with the switch below
            // and asks again next frame.
            if (roof >= 0 && PathTo(p, roof))
            {
                Enter(p, State.Shelter);
                // Doing takes a timer above zero in this state to mean already under the roof, so
                // what is left of an idle time must go.
                p.timer = 0;
            }
        }
        else if (!wantShelter && p.state == State.Shelter)
        {
            Enter(p, State.Idle);
            p.timer = 3 * R();
        }

        switch (p.state)
        {
            case State.Walk:
                if (Walk(p, dt)) Arrive(p);
                break;
            case State.Shelter:
                // An empty path means already under the roof. Clearing it on arrival makes later
                // frames stop here, and Doing reads the same sign.
                if (p.path.Count == 0 || !Walk(p, dt)) break;
                // Looking out from under the roof
                p.targetYaw = pois[p.goal].yaw + 180;
                p.path.Clear();
                break;
            case State.Idle:
                p.timer -= dt;
                if (p.chat is { } other)
                {
                    var way = other.pos - p.pos;
                    // Two people on nearly the same spot give no usable direction, so the old
                    // heading stays.
                    if (way.LengthSquared() > 0.0001f) p.targetYaw = YawOf(way.X, way.Z);
                }
                // Children with kites look where these fly.
                else if (p.keeper && IsPoi(p.goal) && pois[p.goal].kind != PoiKind.Kite) p.targetYaw = pois[p.goal].yaw;
                // LiesDown is asked only once the time is up, and a yes from it holds back the
                // next walk.
                if (p.timer <= 0 && !LiesDown(p)) Next(p);
                break;
        }
    }

    /// <summary>Every change of what somebody does goes through here: who no longer stands no longer talks.</summary>
    static void Enter(Person p, State now)
    {
        // Going from Idle to Idle keeps the partner, so whoever wants the talk to end there must
        // call Unlink first, as Wait does.
        if (now != State.Idle) Unlink(p);
        p.state = now;
    }

    /// <summary>
    /// Both must be free beforehand, or a former partner would go on pointing at one of them.
    /// </summary>
    static void Link(Person a, Person b)
    {
        a.chat = b;
        b.chat = a;
    }

    static void Unlink(Person p)
    {
        // The partner's end is cleared first, while p still knows who it is.
        p.chat?.chat = null;
        p.chat = null;
    }

    void ComeOut(Person p)
    {
        var door = pois[p.home];
        Enter(p, State.Idle);
        p.fadeTarget = 1;
        p.timer = 1 + 2 * R();
        p.pos = PlaceAt(p, door);
        // Both headings are set, so the person appears facing out of the door and does not turn
        // there from an old direction.
        p.yaw = p.targetYaw = door.yaw + 180;
    }

    void Arrive(Person p)
    {
        var g = pois[p.goal];
        Enter(p, State.Idle);
        // Must come before MeetNeighbour, which reads this time and may lengthen it. A vendor
        // found by CallVendor fills chat, and then no neighbour is sought.
        p.timer = IdleTime(p, g);
        p.targetYaw = g.yaw;
        if (g.kind == PoiKind.Stall && g.pair >= 0) CallVendor(p, g.pair);
        if (!p.keeper && p.chat is null) MeetNeighbour(p, g.kind);
    }

    /// <summary>
    /// The first idle keeper whose goal is this counter and who talks to nobody is taken; if there
    /// is none, the customer simply stands there.
    /// </summary>
    void CallVendor(Person p, int counter)
    {
        foreach (var q in people)
            if (q.keeper && q.state == State.Idle && q.goal == counter && q.chat is null)
            {
                Link(p, q);
                return;
            }
    }

    void MeetNeighbour(Person p, PoiKind kind)
    {
        var live = Liveliness;
        // The reach is compared with a squared distance: 0.95 is about 0.97 units, 0.3 about 0.55.
        // Liveliness also indexes talkChance, so it must stay within 0 to 2.
        var (reach, chance) = kind switch
        {
            PoiKind.Bridge or PoiKind.Covered => (0.95f, 0.85f),
            PoiKind.Corner or PoiKind.Stall => (live == 0 ? 0.3f : 0.55f, talkChance[live]),
            _ => (0.3f, talkChance[live]),
        };
        foreach (var q in people)
        {
            if (q == p || q.keeper || q.actor || q.leader is not null || q.state != State.Idle || q.chat is not null) continue;
            // Each neighbour in reach gets a roll of their own, so company adds up: three of them
            // at 0.55 give about 91 percent.
            if (Vector3.DistanceSquared(q.pos, p.pos) >= reach || R() >= chance) continue;
            Link(p, q);
            // Both get the same time, so they part together. With 3 seconds left and a roll of 0.5
            // it becomes 10 for both, whatever q had left.
            p.timer = q.timer = MathF.Max(p.timer, 6 + 8 * R());
            return;
        }
    }

    /// <summary>Chooses and starts the next walk. Trips on the side do not count as stops of the day.</summary>
    void Next(Person p)
    {
        if (pois.Count == 0 || p.route.Count == 0)
        {
            Wait();
            return;
        }
        // The home is checked first because Try compares components with it. A side trip leaves ri
        // alone, so the planned stop is still next afterwards.
        if (IsPoi(p.home) && (VisitStall(p) || TakeDetour(p)))
        {
            SetOut();
            return;
        }
        // Tries each stop once, beginning after the current one: with four stops and ri at 2 the
        // order is 3, 0, 1, 2. If all fail, ri ends where it began.
        for (var n = 0; n < p.route.Count; n++)
        {
            p.ri = (p.ri + 1) % p.route.Count;
            if (!IsPoi(p.route[p.ri]) || !DayRoute(p, p.route[p.ri])) continue;
            SetOut();
            return;
        }
        Wait();

        void SetOut()
        {
            Enter(p, State.Walk);
            // Somebody who had all but gone in turns round at the door.
            p.fadeTarget = 1;
        }

        // Nothing could be reached, so the person stands for five seconds, after which Think calls
        // Next again.
        void Wait()
        {
            Unlink(p);
            Enter(p, State.Idle);
            p.fadeTarget = 1;
            p.timer = 5;
        }
    }

    /// <summary>
    /// The path is sought only for a stop that is free. True means the way is ready to be walked.
    /// </summary>
    bool DayRoute(Person who, int target) => FreeDayStop(who, target) && PathTo(who, target);

    /// <summary>
    /// Looks ahead without moving ri. The route must not be empty, which Next has checked.
    /// </summary>
    int NextStop(Person p) => p.route[(p.ri + 1) % p.route.Count];

    bool VisitStall(Person p)
    {
        var live = Liveliness;
        // The morning market opens the stalls at any liveliness; otherwise it takes at least 1 and
        // an hour between 7.5 and 19.5.
        var open = MorningMarket || live >= 1 && hourNow is > 7.5f and < 19.5f;
        if (p.keeper || NextStop(p) == p.home || !open || p.leader is not null) return false;
        var chance = live == 2 ? 0.45f : MorningMarket ? 0.35f : 0.18f;
        if (R() >= chance || p.role is Role.Child or Role.Porter or Role.Fisher or Role.Washer or Role.Watchman) return false;
        // No index is negative, so -1 excludes nothing.
        return Try(p, PoiKind.Stall, 8, -1);
    }

    /// <summary>Now and then somebody goes to another place of the same kind.</summary>
    bool TakeDetour(Person p)
    {
        var next = NextStop(p);
        return IsPoi(next) && next != p.home && R() < 0.15f && p.leader is null && Try(p, pois[next].kind, 12, next);
    }

    /// <summary>
    /// Draws places at random and may miss one that would do: if a tenth of all places fit, eight
    /// tries succeed about 57 percent of the time. Only places in the same component as the home
    /// count, and people without stairs skip stepped cells.
    /// </summary>
    bool Try(Person p, PoiKind kind, int tries, int except)
    {
        for (; tries > 0; tries--)
        {
            var n = rng.Next(pois.Count);
            if (n == except || pois[n].kind != kind || pois[n].comp != pois[p.home].comp) continue;
            if ((p.stairs || !stepped[pois[n].cell]) && DayRoute(p, n)) return true;
        }
        return false;
    }

    /// <summary>
    /// A chore of the snow folk overrides the table below. Otherwise midday stretches stops at
    /// doors and covered places for all but the playful: 6.5 seconds at a door become 16.25.
    /// </summary>
    float IdleTime(Person p, Poi g) => p.snowFolk && HasChore(p.role, g) ? 30 + 40 * R() :
        IdleTimeBase(p, g) * (g.kind is PoiKind.Door or PoiKind.Covered && Midday && !p.playful ? 2.5f : 1);

    /// <summary>Seconds that somebody stays at a place.</summary>
    float IdleTimeBase(Person p, Poi g) => (g.kind, p.role) switch
    {
        (PoiKind.Vendor or PoiKind.Seat or PoiKind.Watch or PoiKind.Teller or PoiKind.Kite, _) => 600,
        (PoiKind.Door or PoiKind.Corner, _) when p.playful => 0.5f + 2 * R(),
        (PoiKind.Door, Role.Porter) => 6 + 6 * R(),
        (PoiKind.Door, _) => 3 + 7 * R(),
        (PoiKind.Bridge or PoiKind.Covered, Role.BirdKeeper) => 20 + 25 * R(),
        (PoiKind.Bridge or PoiKind.Covered, _) => 4 + 8 * R(),
        (PoiKind.Water, Role.WaterCarrier) => 6 + 5 * R(),
        (PoiKind.Water, Role.Washer) => 30 + 40 * R(),
        (PoiKind.Water, Role.Fisher) => 40 + 60 * R(),
        (PoiKind.Water, _) => 3 + 6 * R(),
        (PoiKind.Corner, Role.Peddler or Role.FlowerGirl) => 8 + 10 * R(),
        (PoiKind.Corner, Role.BirdKeeper) => 25 + 30 * R(),
        (PoiKind.Corner, Role.Watchman) => 4 + 3 * R(),
        (PoiKind.Corner, _) => 1 + 3 * R(),
        _ => 6 + 8 * R(),
    };
}
