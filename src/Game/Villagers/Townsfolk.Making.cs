/*
 * Draws a new inhabitant at random and puts them into the town. Make fixes the role, takes
 * measures and hours, finds a home, plans a route of stops, and only then builds the body and adds
 * the person to people. The steps build on each other: the route is limited to places with the
 * same comp as the home, and Settle needs the finished route and hours. They share one random
 * source, so an added, dropped or moved draw changes everybody made after it. The places and doors
 * must be known before the first call.
 */
namespace Reedhaven;

// One person: measures, hours, a home and the stops of the day. The order of the draws is the order of the lines.
public sealed partial class Townsfolk
{
    /// <summary>
    /// These hold indexes into pois. All but doors are scratch space, cleared for the next person,
    /// so nobody may keep a reference to them.
    /// </summary>
    readonly List<int> doors = [], homes = [], stops = [], favourites = [];

    // By liveliness: who carries a lantern at night, and how often a stop of the day is a stall
    static readonly float[] lanternChance = [0.35f, 0.48f, 0.62f];

    /// <summary>Adds somebody to the town; null when there is no place to live or nothing to do.</summary>
    /// <param name="with">Starts out beside this one.</param>
    /// <param name="keeperAt">The place that the person keeps, or −1.</param>
    Person? Make(Role role, Person? with = null, int keeperAt = -1)
    {
        var live = Liveliness;
        // The role is exchanged before anything depends on it: a Fisher in the snow is measured,
        // housed and dressed as a Man.
        if (Island.Snowland) role = HighlandRole(role);
        var p = new Person { role = role, keeper = keeperAt >= 0, snowFolk = Island.Snowland };
        Measure(p);
        p.lane = (R() - 0.5f) * 0.5f;
        p.rUmb = R();
        p.rShelter = R();
        // The && binds tighter than the ||: peddlers and fishers always have a hat, men and
        // porters in four cases of ten.
        p.hat = role is Role.Peddler or Role.Fisher || role is Role.Man or Role.Porter && R() < 0.4f;
        p.stairs = role != Role.Porter;
        p.lanternCarrier = role switch
        {
            Role.Watchman => true,
            Role.Porter or Role.Child or Role.WaterCarrier => false,
            _ => R() < lanternChance[live],
        };
        SetHours(p, live);
        p.wobble = 10 * R();

        // The home comes first because PlanDay compares places with it. On failure nobody has been
        // added and no body built, but the draws are spent.
        if (!FindHome(p, keeperAt) || !PlanDay(p, keeperAt, live)) return null;
        // The home closes the route, so it is one of the stops that Settle may pick.
        p.route.Add(p.home);
        BuildBody(p);
        if (with is null) Settle(p);
        else
        {
            // The same pace as the companion, instead of the one drawn in Measure, keeps the two
            // from drifting apart.
            p.speed = with.speed;
            p.state = State.Walk;
            p.pos = with.pos;
            // At night both are indoors.
            (p.fade, p.fadeTarget) = (with.fade, with.fadeTarget);
        }
        p.lastPos = p.pos;
        people.Add(p);
        return p;
    }

    void BuildBody(Person p)
    {
        if (HasVillagers) BuildVillager(p);
        else if (HasNpcs) BuildNpc(p, PickWalker(p.role));
        else BuildFigure(p);
    }

    void Measure(Person p)
    {
        p.H = p.role switch
        {
            Role.Woman or Role.Washer => 0.9f + 0.09f * R(),
            Role.Elder or Role.BirdKeeper => 0.9f + 0.07f * R(),
            Role.Child => 0.58f + 0.16f * R(),
            Role.FlowerGirl => 0.86f + 0.07f * R(),
            _ => 0.95f + 0.11f * R(),
        };
        p.build = p.role == Role.Child ? 0.9f + 0.15f * R() : 0.86f + 0.32f * R();
        // The watchman's pace is fixed and takes no draw, unlike the others.
        p.speed = p.role switch
        {
            Role.Child => 0.26f + 0.06f * R(),
            Role.Scholar => 0.14f + 0.02f * R(),
            Role.Elder => 0.1f + 0.02f * R(),
            Role.Peddler => 0.15f + 0.02f * R(),
            Role.Porter => 0.12f + 0.02f * R(),
            Role.FlowerGirl => 0.19f + 0.03f * R(),
            Role.WaterCarrier => 0.13f + 0.02f * R(),
            Role.BirdKeeper => 0.11f + 0.02f * R(),
            Role.Watchman => 0.12f,
            _ => 0.16f + 0.05f * R(),
        };
    }

    void SetHours(Person p, int live)
    {
        p.bed = p.role switch
        {
            Role.Elder or Role.Child => 19.5f + R(),
            Role.BirdKeeper => 10.5f + 1.5f * R(),
            Role.Watchman => 4.5f,
            _ => (live == 2 ? 21 : 20.5f) + 2 * R(),
        };
        // Hours are decimal. Somebody with bed at 19.5 and a draw of 0.5 sleeps at 21.1; the cap
        // keeps late ones before midnight, as 23 plus 2.4 would be 25.4. Those whose bed is before
        // 19, bird keepers and watchmen, get an evening hour of their own.
        p.sleep = p.bed < 19 ? 20.5f + 2.5f * R() : MathF.Min(p.bed + 0.8f + 1.6f * R(), 23.9f);
        // A watchman wakes in the evening and has his bed at 4.5, so his wake is greater than his
        // bed and the span crosses midnight.
        p.wake = p.role switch
        {
            Role.Elder => 5.2f + R(),
            Role.BirdKeeper => 5.5f + R(),
            Role.Watchman => 19.5f + 0.5f * R(),
            _ => 6 + 1.5f * R(),
        };
        // Keepers replace the hours of their role with those of the shop, after the draws above
        // have been made.
        if (!p.keeper) return;
        p.wake = 6.3f + 0.5f * R();
        p.bed = 18.6f + 0.8f * R();
        p.sleep = MathF.Min(p.bed + 1 + R(), 23.5f);
    }

    /// <summary>A keeper lives where the way to work is.</summary>
    bool FindHome(Person p, int keeperAt)
    {
        homes.Clear();
        foreach (var door in doors)
            if (keeperAt < 0 || pois[door].comp == pois[keeperAt].comp) homes.Add(door);
        // Leaves before the pick, which would fail on an empty list.
        if (homes.Count == 0) return false;
        p.home = homes[rng.Next(homes.Count)];
        return true;
    }

    bool PlanDay(Person p, int keeperAt, int live)
    {
        if (p.keeper)
        {
            // Four entries for the place and one for the home, added by Make, keep the keeper at
            // work for most of the route.
            for (var n = 0; n < 4; n++) p.route.Add(keeperAt);
            return true;
        }
        stops.Clear();
        favourites.Clear();
        for (var n = 0; n < pois.Count; n++)
        {
            var g = pois[n];
            // Visits comes after the cheap test of comp, so places out of reach cost no draw.
            // Stepped cells are closed only to those who take no stairs.
            if (g.comp != pois[p.home].comp || !Visits(p.role, g.kind) || !p.stairs && stepped[g.cell]) continue;
            stops.Add(n);
            // Stalls are what draws people; in the highland it is their work.
            if (p.snowFolk ? g.siteTag == 0 && HasChore(p.role, g) : g.kind == PoiKind.Stall) favourites.Add(n);
        }
        if (stops.Count == 0) return false;
        // Three to five stops, and the same one may come up more than once.
        for (var n = rng.Next(3) + 3; n > 0; n--)
        {
            // Favourites are also among the stops, so their real share is higher than the chance.
            // With 2 favourites in 10 stops and a chance of 0.48 it is 0.48 + 0.52 * 0.2, about
            // 0.58.
            var among = favourites.Count > 0 && R() < (p.snowFolk ? 0.7f : lanternChance[live]) ? favourites : stops;
            p.route.Add(among[rng.Next(among.Count)]);
        }
        if (Island.Snowland) AddHighlandWorkStop(p, stops);
        return true;
    }

    /// <summary>
    /// Not a fixed answer: a fisher draws anew for each bridge, so asking twice about the same one
    /// may give different results.
    /// </summary>
    bool Visits(Role role, PoiKind kind) => role switch
    {
        Role.Child => kind is not (PoiKind.Vendor or PoiKind.Stall),
        Role.Peddler or Role.FlowerGirl => kind is PoiKind.Door or PoiKind.Bridge or PoiKind.Corner,
        Role.Porter => kind is PoiKind.Door or PoiKind.Corner,
        Role.Fisher => kind == PoiKind.Water || kind == PoiKind.Bridge && R() < 0.3f,
        Role.Washer => kind == PoiKind.Water,
        Role.WaterCarrier => kind is PoiKind.Door or PoiKind.Water,
        Role.BirdKeeper => kind is PoiKind.Bridge or PoiKind.Corner or PoiKind.Covered,
        Role.Watchman => kind is PoiKind.Bridge or PoiKind.Corner,
        _ => kind != PoiKind.Vendor,
    };

    /// <summary>Puts somebody where this hour finds them.</summary>
    void Settle(Person p)
    {
        p.ri = p.keeper ? 0 : rng.Next(p.route.Count);
        // Moves on to the first stop that FreeDayStop accepts. If none is, a full round leads back
        // to the one drawn, which is then kept.
        for (var n = 0; n < p.route.Count && !FreeDayStop(p, p.route[p.ri]); n++) p.ri = (p.ri + 1) % p.route.Count;
        p.goal = p.route[p.ri];
        p.yaw = p.targetYaw = pois[p.goal].yaw;
        if (IsAwake(p, hourNow))
        {
            p.state = State.Idle;
            // Only a random part of the wait is left, so that people do not all set off together.
            p.timer = (p.snowFolk ? IdleTime(p, pois[p.goal]) : 6) * R();
            p.pos = StandAt(p, pois[p.goal]);
            return;
        }
        p.state = State.Indoors;
        // Both values are zero, so somebody asleep starts out hidden instead of fading away before
        // one's eyes.
        p.fade = p.fadeTarget = 0;
        p.pos = pois[p.home].stand;
    }
}
