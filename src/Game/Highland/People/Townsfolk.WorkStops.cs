/*
 * Turns the street scenes built on the island into places where people can stand and work, and
 * decides who may use them. AddBuiltHighlandStops gives each place a street cell to reach it by, a
 * direction to face and a scene tag. AddHighlandWorkStop then picks from indices into the same
 * list, so the places must be there first. FreeDayStop compares goals to keep two people from
 * claiming one spot.
 */
namespace Reedhaven;

// Places where people of the highland work: before its street scenes, at its tea shelter and its carpet stall
public sealed partial class Townsfolk
{
    // Scenes whose workers stand elsewhere than before them, or that somebody is needed for
    const int YakTrough = 0, Rollers = 3, Sheep = 7, BowingBoard = 23, CarpetStall = 25;

    /// <summary>The tag of the places under the tea shelter.</summary>
    const int TeaHouse = SnowlandExtras.TeaStop + 1;

    /// <summary>
    /// Shifted by one because 0 marks a place without a scene, while YakTrough is itself scene 0.
    /// Readers subtract 1 again.
    /// </summary>
    static int TagOf(int scene) => scene + 1;

    void AddBuiltHighlandStops(World w)
    {
        foreach (var (scene, at, front) in island!.BuiltStreetStops ?? [])
        {
            // A quarter turn of front on the ground: (0, 0, 1) gives (1, 0, 0).
            var side = new Vector3(front.Z, 0, -front.X);
            var (stand, partner) = scene switch
            {
                Sheep => (at + 0.36f * side + 0.073f * front, null),
                BowingBoard => (at + 0.135f * side, null),
                SnowlandExtras.TeaStop => (at + 0.07f * front - 0.135f * side, at + 0.038f * front + 0.142f * side),
                CarpetStall => (at + 0.32f * front, at - 0.29f * front),
                _ => (at + 0.225f * front, (Vector3?)null),
            };
            // A scene that no street cell leads to is left out altogether. A partner's place
            // shares the cell found for the first stand.
            if (StreetCellNear(w, stand) is not (>= 0 and var k)) continue;

            // Workers face the middle of their scene, but under the tea shelter they look along
            // side, towards the partner.
            var way = scene == SnowlandExtras.TeaStop ? side : at - stand;
            var yaw = YawOf(way.X, way.Z);
            stand.Y = 0;
            if (partner is not { } other)
            {
                pois.Add(new Poi(k, stand, yaw, PoiKind.Corner, comp[k], siteTag: TagOf(scene)));
                continue;
            }
            // The two places hold each other's index, n and n + 1, so nothing may be added between
            // them.
            var n = pois.Count;
            pois.Add(new Poi(k, stand, yaw, PoiKind.Stall, comp[k], n + 1, TagOf(scene)));
            pois.Add(new Poi(k, other with { Y = 0 }, yaw + 180, PoiKind.Vendor, comp[k], n, TagOf(scene)));
        }
    }

    /// <summary>The street cell from which one steps up to a place, or −1.</summary>
    int StreetCellNear(World w, Vector3 stand)
    {
        int i = Grid.Cell(stand.X), j = Grid.Cell(stand.Z), best = -1;
        // A squared distance: the centre of the cell must lie within about 1.2 of the stand.
        var nearest = 1.45f;
        for (var dj = -1; dj <= 1; dj++)
            for (var di = -1; di <= 1; di++)
            {
                int x = i + di, z = j + dj;
                if (!w.Inside(x, z) || !walk[Cell(x, z)] || w.G(x, z) != Ground.Land) continue;
                var c = Centre(Cell(x, z));
                var away = ((stand - c) with { Y = 0 }).LengthSquared();
                if (away >= nearest || !PlainWay(w, c, stand)) continue;
                (nearest, best) = (away, Cell(x, z));
            }
        return best;
    }

    static bool PlainWay(World w, Vector3 from, Vector3 to)
    {
        // Tests five points up to and including the goal. The start is left out, as the caller has
        // already checked its cell.
        for (var n = 1; n <= 5; n++)
        {
            var p = Vector3.Lerp(from, to, n / 5f);
            int i = Grid.Cell(p.X), j = Grid.Cell(p.Z);
            if (w.G(i, j) != Ground.Land || w.F(i, j) is Feature.House or Feature.Pavilion or Feature.Custom) return false;
        }
        return true;
    }

    /// <summary>Where one steps under the tea shelter.</summary>
    static Vector3 TeaMouth(Poi g)
    {
        int i = Grid.Cell(g.stand.X), j = Grid.Cell(g.stand.Z);
        var middle = new Vector3(Grid.CellX(i), 0, Grid.CellZ(j));
        var way = Maths.Normalise((Centre(g.cell) - middle) with { Y = 0 });
        // Moves the stand along way until it is 0.405 from the middle, keeping its sideways
        // offset. One that is 0.07 out moves 0.335 further.
        return g.stand + (0.405f - Vector3.Dot(g.stand - middle, way)) * way;
    }

    /// <summary>Begins somebody's day at the nearest place where their trade has work.</summary>
    void AddHighlandWorkStop(Person p, List<int> candidates)
    {
        var (best, nearest) = (-1, float.PositiveInfinity);
        foreach (var n in candidates)
        {
            if (!HasWork(p.role, pois[n])) continue;
            var away = Vector3.DistanceSquared(pois[n].stand, pois[p.home].stand);
            if (away < nearest) (nearest, best) = (away, n);
        }
        // Put first so that the day begins there; a route that already has the stop keeps its
        // order.
        if (best >= 0 && !p.route.Contains(best)) p.route.Insert(0, best);
    }

    bool HasWork(Role role, Poi g)
    {
        // Of the tagged scenes only these three pairings pass, and they must still meet the test
        // of kind or of a yak nearby below.
        if (g.siteTag != 0 && (role, g.siteTag - 1) is not ((Role.Elder, Rollers) or (Role.Scholar, BowingBoard) or (Role.Man, YakTrough))) return false;
        return role switch
        {
            Role.Woman or Role.Peddler or Role.Porter => g.kind is PoiKind.Door or PoiKind.Stall,
            Role.Man => Herds?.NearbyYak(OnGround(g.stand), 2.1f, urge: false, out _) == true,
            Role.Scholar or Role.Elder => g.kind is PoiKind.Door or PoiKind.Corner,
            Role.WaterCarrier => g.kind == PoiKind.Water,
            _ => false,
        };
    }

    /// <summary>
    /// Places are stored with height 0, so they are lifted to the ground before yaks are looked for
    /// around them.
    /// </summary>
    Vector3 OnGround(Vector3 p) => p with { Y = GroundY(p) };

    /// <summary>In the highland a place is one person's at a time.</summary>
    bool FreeDayStop(Person who, int target)
    {
        if (!Island.Snowland) return true;
        foreach (var p in people)
        {
            // A goal counts as taken even while its owner is still walking there. Followers,
            // people at home and those mostly faded out hold none.
            if (p == who || p.leader is not null || p.state is State.Home or State.Indoors || p.fadeTarget < 0.5f || !IsPoi(p.goal)) continue;
            // Nearness decides, not the index, so two places closer than 0.24 block each other.
            if (((pois[p.goal].stand - pois[target].stand) with { Y = 0 }).LengthSquared() < 0.24f * 0.24f) return false;
        }
        return true;
    }
}
