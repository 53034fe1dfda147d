/*
 * Peoples the town after a build and sends people on when their place is lost. Populate finds or
 * adds the component, then calls Fill and after it Waders. Fill closes cells, hashes the town, and
 * either leaves the crowd alone, lets MoveOn shift a few, or destroys it and makes it anew group
 * by group. Place and Begin give those whom Make returns their height, home and clip, except the
 * horde, which stays inactive. The random streams are seeded by cell counts and read in a fixed
 * order, so an extra draw changes whoever comes after it.
 */
namespace Reedhaven;

// Who stands where. The same town always has the same crowd.
public sealed partial class WastelandZombies
{
    const float WaistDeep = 0.125f, SitDrop = -0.055f;
    const int SmallChange = 23;

    static int HordeSize => FramePacer.Lite ? 12 : 20;

    readonly List<int> roadCells = [], waterCells = [];
    /// <summary>
    /// They are in dead as well, so whoever destroys them has to take them out of both lists.
    /// </summary>
    readonly List<Zombie> waders = [];
    HashSet<string>? lotKeys;
    /// <summary>
    /// The hash of the town last seen, the number of road cells at the last full fill, and the
    /// water cells last counted, where −1 matches no count and forces new waders.
    /// </summary>
    int built = -1, peopled, waterCount = -1;

    /// <summary>Fills the streets after a build.</summary>
    public static void Populate(SceneObject parent, World w, IslandTerrain t)
    {
        if (Crowd is not { } crowd || crowd.Object != parent) crowd = live = parent.Get<WastelandZombies>() ?? parent.Add<WastelandZombies>();
        crowd.Fill(w, t);
        // Has to follow Fill, which may have destroyed the waders with everybody else and set
        // waterCount back to −1.
        crowd.Waders(w);
    }

    void Fill(World w, IslandTerrain t)
    {
        (world, terrain) = (w, t);
        kit ??= Res.Load<ZombieKit>("WastelandZombies");
        // Comes first, because the pack goals, the hash and the checks for a free cell below read
        // what it writes.
        CloseCells(w);
        if (hordeUp) MovePackGoals();
        HearNewLots();
        if (kit is null) return;
        // Whoever stands still would be left inside a new hill.
        foreach (var z in dead)
            if (z.Stands && z.fall <= 0 && !z.Afloat) SetDown(z);

        var lots = WastelandTown.Lots;
        var roads = 0;
        var town = new HashCode();
        for (var k = 0; k < N * N; k++)
        {
            // The complement keeps the two kinds apart: a blocked cell 5 goes in as −6, a road
            // cell 5 as 5.
            if (blocked[k]) town.Add(~k);
            if (!WastelandRoads.IsRoad(k % N, k / N)) continue;
            roads++;
            town.Add(k);
        }
        foreach (var lot in lots) town.Add(lot.key);
        town.Add(WastelandDressing.BloodSpots.Count);
        // HashCode is seeded anew in each process, so this value can be compared within one run
        // but not stored.
        var now = town.ToHashCode();
        if (now == built && dead.Count > 0) return;
        built = now;

        // MoveOn leaves peopled as it is, so small changes add up: filled at 100 roads, the crowd
        // is kept at 123 and made anew at 124.
        if (dead.Count > 0 && roads > 0 && Math.Abs(roads - peopled) <= SmallChange)
        {
            MoveOn(roads);
            return;
        }
        foreach (var z in dead) z.root.Destroy();
        dead.Clear();
        waders.Clear();
        roadCells.Clear();
        (hordeUp, packTime, waterCount, peopled, bodyTurn) = (false, 0, -1, roads, 0);
        // OnRoad takes a remainder by the number of road cells and would throw with none.
        if (roads == 0) return;
        for (var k = 0; k < N * N; k++)
            if (WastelandRoads.IsRoad(k % N, k / N)) roadCells.Add(k);

        var r = new Noise.Rng(roads * 0.0001f + 0.37f);
        Wanderers(ref r);
        AtStains(ref r);
        Pushers(ref r);
        Sitters(ref r);
        AtJunk(ref r);
        AtWrecks(ref r);
        for (var i = 0; i < HordeSize + Dancers; i++)
        {
            // Make gets a copy of r, which does not move on in this loop. They all start from the
            // same draws, which is why GoalOf picks their pack by phase and not by seed.
            var z = Make(r, Do.Wander);
            z.horde = true;
            z.dance = i < HordeSize ? -1 : i - HordeSize;
            z.root.Active = false;
        }
        for (var i = 0; i < 3; i++) OnRoad(ref r, Do.Convulse);
        // With 70 roads this gives 70 / 20 + 1 = 4, and never more than 6. The first one crawls
        // without a draw.
        for (int i = 0, count = Math.Min(roads / 20, 5) + 1; i < count; i++)
        {
            var crawls = i == 0 || r.Next() < 0.35f;
            var z = OnRoad(ref r, crawls ? Do.Crawl : Do.Lie);
            if (crawls) NextCell(z, r);
        }
    }

    /// <summary>People come to look at one to three new houses, but not at a new town.</summary>
    void HearNewLots()
    {
        var keys = new HashSet<string>();
        var fresh = 0;
        Vector3 last = default;
        foreach (var lot in WastelandTown.Lots)
        {
            keys.Add(lot.key);
            // On the first build there is nothing to compare with, so no lot counts as new.
            if (lotKeys is null || lotKeys.Contains(lot.key)) continue;
            fresh++;
            last = lot.at;
        }
        lotKeys = keys;
        if (fresh is > 0 and < 4) Call(last, 8, 20, false);
    }

    /// <summary>After a small change only those are sent on whose place is gone.</summary>
    void MoveOn(int roads)
    {
        var r = new Noise.Rng(roads * 0.0001f + 0.71f);
        foreach (var z in dead)
        {
            // Sent on are those in a blocked cell, those whose way would begin in a closed one,
            // and pushers and sitters at rest who have lost their wall. Who beats at a placed wall
            // stays, since Start falls back to the open cell he came from.
            if (!z.Here || z.Afloat || !blocked[CellOf(z.At)] && !Closed(Start(z)) && !(z.homeAct is Do.Push or Do.Sit && !z.hunting && Alone(z))) continue;
            var k = PickRoad(ref r);
            if (k < 0) continue;
            (z.state, z.act, z.hunting, z.ci, z.cj) = (null, Do.Wander, false, k % N, k / N);
            (z.trip, z.back, z.reel) = (0, 0, 0);
            // The act is set before Place, which takes the height from it and stores it as
            // homeAct. That way GoBack no longer leads to the lost place.
            var at = Cell(z.ci, z.cj, r);
            Place(z, at, r.Next() * 360);
            NextCell(z, r);
        }
    }

    /// <summary>The wall against which it pushed or leant has gone.</summary>
    bool Alone(Zombie z) => !Closed(CellOf(z.At + Ahead(z.yaw) * (z.homeAct == Do.Push ? 0.2f : -0.2f)));

    /// <summary>Some road that still leads somewhere; −1 without any.</summary>
    int PickRoad(ref Noise.Rng r)
    {
        if (roadCells.Count == 0) return -1;
        var k = roadCells[(int)(r.Next() * roadCells.Count) % roadCells.Count];
        // The list dates from the last full fill, so a cell drawn from it may be built over by
        // now. The search goes on from there, wraps at the end and stops after one round.
        for (var n = 0; n < roadCells.Count && (Closed(k) || !WastelandRoads.IsRoad(k % N, k / N)); n++) k = roadCells[(roadCells.IndexOf(k) + 1) % roadCells.Count];
        return Closed(k) ? -1 : k;
    }

    /// <summary>
    /// Cell reads a copy of the stream, so the yaw comes from the same draw as the x within the
    /// cell.
    /// </summary>
    Zombie OnRoad(ref Noise.Rng r, Do act)
    {
        var k = roadCells[(int)(r.Next() * roadCells.Count) % roadCells.Count];
        var z = Make(r, act);
        (z.ci, z.cj) = (k % N, k / N);
        var at = Cell(z.ci, z.cj, r);
        Place(z, at, r.Next() * 360);
        return z;
    }

    /// <summary>
    /// A third of the road cells plus 4, up to the cap: 30 cells give 14 people, and 144 or more
    /// give 52, or 32 in the lite setting.
    /// </summary>
    void Wanderers(ref Noise.Rng r)
    {
        for (int i = 0, count = Math.Min(FramePacer.Lite ? 32 : 52, roadCells.Count / 3 + 4); i < count; i++)
        {
            var k = roadCells[(int)(r.Next() * roadCells.Count) % roadCells.Count];
            var traits = r;
            var z = Make(traits, r.Next() >= 0.75f ? Do.Sway : Do.Wander);
            (z.ci, z.cj) = (k % N, k / N);
            var at = Cell(z.ci, z.cj, r);
            Place(z, at, r.Next() * 360);
            NextCell(z, r);
        }
    }

    /// <summary>
    /// Below 0.45 a draw makes a pair that fights face to face, up to 0.8 one or two who feed or
    /// kneel, and above that nobody. The limit is tested before a spot, so a pair can bring 13 up
    /// to 15.
    /// </summary>
    void AtStains(ref Noise.Rng r)
    {
        var placed = 0;
        foreach (var spot in WastelandDressing.BloodSpots)
        {
            if (placed > 13) return;
            var u = r.Next();
            if (u > 0.8f) continue;
            if (u < 0.45f)
            {
                var aside = new Vector3(0.085f, 0, 0);
                if (Closed(CellOf(spot - aside)) || Closed(CellOf(spot + aside))) continue;
                Place(Make(r, Do.Fight), spot - aside, 90);
                Place(Make(r, Do.Fight), spot + aside, -90);
                placed += 2;
                continue;
            }
            var second = r.Next();
            for (var n = 0; n < (second < 0.35f ? 2 : 1); n++)
            {
                var traits = r;
                var act = r.Next() < 0.6f ? Do.Feed : Do.Kneel;
                var way = Ahead(90 - r.Next() * 360);
                var at = spot + way * 0.05f;
                if (Closed(CellOf(at))) continue;
                Place(Make(traits, act), at, YawOf(-way));
                placed++;
            }
        }
    }

    /// <summary>The middle of a building's front; false where another house stands before it, or only its yard.</summary>
    /// <param name="off">How far from the wall.</param>
    bool Front(in WastelandTown.Lot lot, float off, out Vector3 at, out Vector3 outwards)
    {
        outwards = -Ahead(lot.yaw);
        var half = MathF.Abs(Vector3.Dot(lot.size, outwards)) / 2;
        var wall = WastelandTown.PieceOf(lot.id) is { } e ? MathF.Min(half, e.size.Z * e.scale * lot.scale / 2) : half;
        // Just outside the lot even if the house is set back. With half 0.5, wall 0.4 and off
        // 0.088 he stands at 0.52, not at 0.488.
        at = lot.at + outwards * MathF.Max(wall + off, half + 0.02f);
        // In that example the yard is 0.1 deep, less than 0.148, and passes; with the wall at 0.3
        // it would be 0.2 and fail. The out values are set either way.
        return half - wall < off + 0.06f && !Closed(CellOf(at));
    }

    void Pushers(ref Noise.Rng r)
    {
        // As far from the wall as their hands reach
        const float Reach = 0.088f;
        var placed = 0;
        foreach (var lot in WastelandTown.Lots)
        {
            if (placed > 4) return;
            if (r.Next() > 0.18f) continue;
            var pair = r.Next() < 0.5f;
            if (!Front(lot, Reach, out var front, out var f)) continue;
            for (var n = 0; n < (pair ? 2 : 1); n++)
            {
                // A pair stands 0.07 to each side of the middle, along the front.
                var at = front + new Vector3(f.Z, 0, -f.X) * (pair ? 0.07f * (2 * n - 1) : 0);
                if (!Free(at) || Closed(CellOf(at))) continue;
                Place(Make(r, Do.Push), at, YawOf(-f));
                placed++;
            }
        }
    }

    /// <summary>In the shade of the houses.</summary>
    void Sitters(ref Noise.Rng r)
    {
        // Points towards the sun; without one, +Z stands in, and they sit on the −Z side.
        var sun = Light.Sun is { } light ? -light.Object.Forward : Vector3.UnitZ;
        var placed = 0;
        foreach (var lot in WastelandTown.Lots)
        {
            if (placed > 5) return;
            if (r.Next() > 0.3f) continue;
            var j = r.Next() - 0.5f;
            Vector3 at;
            float yaw;
            if (MathF.Abs(sun.X) > MathF.Abs(sun.Z))
            {
                // The stronger axis picks the side away from the sun: with the sun at +X, g is 1,
                // the seat lies at −X and yaw −90 turns his back to the wall, where Alone looks
                // for it.
                var g = sun.X >= 0 ? 1 : -1;
                (at, yaw) = (lot.at + new Vector3(-g * (lot.size.X / 2 + 0.05f), 0, j * g * 0.5f), -90 * g);
            }
            else
            {
                var g = sun.Z >= 0 ? 1 : -1;
                (at, yaw) = (lot.at + new Vector3(-g * j * 0.5f, 0, -g * (lot.size.Z / 2 + 0.05f)), g > 0 ? 180 : 0);
            }
            if (!Free(at) || Closed(CellOf(at))) continue;
            Place(Make(r, Do.Sit), at, yaw);
            placed++;
        }
    }

    void AtJunk(ref Noise.Rng r)
    {
        var placed = 0;
        foreach (var (heap, _, length) in WastelandDressing.Junk)
        {
            if (placed > 3) return;
            if (r.Next() > 0.5f) continue;
            var way = Ahead(90 - r.Next() * 360);
            var at = heap + way * (length / 2 + 0.05f);
            if (Closed(CellOf(at))) continue;
            Place(Make(r, Do.Rummage), at, YawOf(-way));
            placed++;
        }
    }

    void AtWrecks(ref Noise.Rng r)
    {
        var placed = 0;
        foreach (var (wreck, d, length) in WastelandDressing.Wrecks)
        {
            if (placed > 2) return;
            if (r.Next() > 0.6f) continue;
            var side = r.Next() < 0.5f ? 1 : -1;
            var along = r.Next() - 0.5f;
            var out_ = new Vector3(d.Z, 0, -d.X) * side;
            // Beside the wreck and up to a quarter of its length from the middle: for length 1
            // that is 0.29 out and at most 0.25 along.
            var at = wreck + out_ * (length * 0.22f + 0.07f) + d * (along * length / 2);
            if (Closed(CellOf(at))) continue;
            Place(Make(r, Do.Bang), at, YawOf(-out_));
            placed++;
        }
    }

    /// <summary>Those who wade through open water, and one or two who float in it.</summary>
    void Waders(World w)
    {
        if (kit is null) return;
        var water = 0;
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
                if (w.G(i, j) == Reedhaven.Ground.Water) water++;
        // Only the number of water cells is compared, so an unchanged count keeps the waders where
        // they are.
        if (water == waterCount) return;
        waterCount = water;
        foreach (var z in waders)
        {
            dead.Remove(z);
            z.root.Destroy();
        }
        waders.Clear();
        waterCells.Clear();
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
                if (w.G(i, j) == Reedhaven.Ground.Water && !NearLand(w, i, j)) waterCells.Add(i + N * j);
        var open = waterCells.Count;
        if (open == 0) return;

        var r = new Noise.Rng(open * 0.001f + 0.53f);
        // Whole-number division: 20 open cells give 20 / 8 + 1 = 3 who wade and 1 + 1 = 2 who
        // float; 10 give 2 and 1.
        int wading = Math.Min(FramePacer.Lite ? 3 : 5, open / 8 + 1), floating = Math.Min(open / 16, 1) + 1;
        for (var n = 0; n < wading + floating; n++)
        {
            var z = Make(r, n < wading ? Do.Wade : Do.Float);
            var k = waterCells[(int)(r.Next() * open) % open];
            var at = Cell(k % N, k / N, r);
            Place(z, at, r.Next() * 360);
            z.target = z.At;
            waders.Add(z);
        }

        static bool NearLand(World w, int i, int j)
        {
            for (var b = -1; b <= 1; b++)
                for (var a = -1; a <= 1; a++)
                    if (w.Inside(i + a, j + b) && w.G(i + a, j + b) == Reedhaven.Ground.Land) return true;
            return false;
        }
    }

    /// <summary>Some point within a cell; the caller's stream does not move on.</summary>
    static Vector3 Cell(int i, int j, Noise.Rng r)
    {
        // Keeps a fifth of the cell free at each edge. The height stays 0 until Place sets it.
        var x = r.Next();
        var z = r.Next();
        return new(i - 48 + 0.2f + 0.6f * x, 0, j - 48 + 0.2f + 0.6f * z);
    }

    /// <summary>No small thing lies here.</summary>
    static bool Free(Vector3 p)
    {
        foreach (var (at, radius) in WastelandDressing.Small)
            if (Vector3.DistanceSquared(Flat(at), Flat(p)) < (radius + 0.05f) * (radius + 0.05f)) return false;
        return true;
    }

    /// <summary>
    /// Reads the act, so a sitter who gets up needs his new act first, or he stays sunk by SitDrop.
    /// </summary>
    void SetDown(Zombie z) => z.At = z.At with { Y = Ground(terrain, z.At) + (z.act == Do.Sit ? SitDrop : 0) };

    /// <summary>
    /// Wants the act set already, and makes this spot the home to which GoBack returns. In water
    /// the height is fixed and does not follow the ground.
    /// </summary>
    void Place(Zombie z, Vector3 p, float yaw)
    {
        z.At = p with
        {
            Y = z.act switch
            {
                Do.Float => -0.012f,
                Do.Wade => -WaistDeep,
                Do.Sit => Ground(terrain, p) + SitDrop,
                _ => Ground(terrain, p),
            }
        };
        z.Turn(yaw);
        (z.homeAt, z.homeAct, z.homeYaw) = (z.At, z.act, yaw);
        // Equal ends mean that no throw is under way; SetHand tests for just that.
        z.thrownTo = z.thrownFrom;
        Begin(z);
        // Shifts the clip by phase, so that neighbours with the same act do not move in step.
        z.anim.Advance(z.phase * 3);
    }

    /// <summary>Starts the clip of what it does, from the beginning.</summary>
    void Begin(Zombie z)
    {
        var s = z.phase;
        // A phase of 0.5 gives 2 seconds here and 5 for Sway. An act without a case below, such as
        // Wade, gets this timer but no clip.
        z.timer = 4 * s;
        z.state = null;
        switch (z.act)
        {
            case Do.Wander: Play(z, "Walk", 0.45f + 0.2f * s); break;
            case Do.Sway: Play(z, "Idle", 0.6f); z.timer = 2 + 6 * s; break;
            case Do.Feed: Play(z, "Crouch", 0.8f); break;
            case Do.Kneel: Play(z, "Kneel", 0.5f); break;
            case Do.Push: Play(z, "Push", 0.7f + 0.3f * s); break;
            case Do.Lie or Do.Float: Play(z, "Death", 1); z.timer = 5; break;
            case Do.Crawl: Play(z, "Crawl", 0.5f); break;
            case Do.Sit: Play(z, "Sit", 0.5f); break;
            case Do.Rummage: Play(z, "Rummage", 0.7f); break;
            case Do.Bang or Do.Fight: Play(z, "Idle", 0.8f); break;
            case Do.Convulse: Play(z, "Convulse", 0.7f + 0.5f * s); break;
        }
    }
}
