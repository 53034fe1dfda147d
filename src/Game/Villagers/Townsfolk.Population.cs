/*
 * Fills the town with people. PopulateSteps clears the old ones, makes parties in the number that
 * PopulationOf allows for the paths, then processions, keepers, tables and kites. It is an
 * iterator, so a caller can spread the work over frames, while Populate runs it through in one go.
 * Join ties companions to the leader they walk beside. People made before a pause are hidden,
 * counted by hiddenUpTo, and shown together once the clothes are done.
 */
using System.Collections;

namespace Reedhaven;

// How many people there are, and who belongs together.
public sealed partial class Townsfolk
{
    /// <summary>People up to this one wait unseen until the whole town is ready.</summary>
    int hiddenUpTo;

    // By liveliness: how often a woman takes a child along, and how often friends walk together
    static readonly float[] momChild = [0.3f, 0.42f, 0.5f], pairChance = [0.16f, 0.26f, 0.34f];

    bool PopulateOver() => populateClock.Elapsed.TotalMilliseconds > PopulateMs;

    /// <summary>
    /// Counts parties, not heads, as a party can have up to three people. With 60 path cells,
    /// liveliness 0, 1 and 2 give 20, 30 and 40. The upper limits stop the growth in a large town,
    /// and Lite lowers them for 1 and 2.
    /// </summary>
    static int PopulationOf(int pathCells, int live)
    {
        var lite = FramePacer.Lite;
        return live switch
        {
            0 => Math.Max(6, Math.Min(46, pathCells / 3)),
            1 => pathCells < 16 ? 8 : Math.Min(pathCells / 2, lite ? 68 : 82),
            _ => pathCells < 15 ? 10 : Math.Min(2 * pathCells / 3, lite ? 78 : 96),
        };
    }

    void Populate()
    {
        // With no limit on time the steps pause only for clothes still being sewn, so this loop
        // holds the thread until those tasks are over.
        for (var steps = PopulateSteps(null); steps.MoveNext();) { }
    }

    /// <summary>Makes everybody anew. It rests whenever the time of a frame is over.</summary>
    IEnumerator PopulateSteps(Func<bool>? over)
    {
        Clear();
        hiddenUpTo = 0;
        var pathCells = walk.AsSpan().Count(true);
        doors.Clear();
        for (var n = 0; n < pois.Count; n++)
            if (pois[n].kind == PoiKind.Door) doors.Add(n);
        // Clear has already run, so a town without doors or with fewer than four path cells stays
        // empty.
        if (doors.Count == 0 || pathCells < 4) yield break;

        var live = Liveliness;
        hourNow = Hour;
        for (var n = PopulationOf(pathCells, live); n > 0; n--)
        {
            if (over?.Invoke() == true) yield return Pause();
            MakeParty(live);
        }

        var processions = live == 0 || pathCells < 16 ? 0 : live == 2 && pathCells >= 40 ? 2 : 1;
        for (; processions > 0; processions--)
        {
            if (over?.Invoke() == true) yield return Pause();
            MakeProcession(live);
        }

        for (var n = 0; n < pois.Count; n++)
        {
            if (over?.Invoke() == true) yield return Pause();
            MakeKeeper(n);
        }

        foreach (var (at, chess) in sceneTables) chessPieces.Add(ChessTable(at, chess));
        // MakeKeeper has entered these kites with a child only, so keepers must come first. A Kite
        // is a value, so the finished one is written back by its index.
        for (var n = 0; n < kites.Count; n++)
        {
            var (kite, line) = MakeKite();
            kites[n] = kites[n] with { kite = kite, line = line };
        }
        if (!Island.Snowland) PlaceActors();
        // Nobody comes without clothes.
        while (people.Exists(static p => p.sewn is { IsCompleted: false })) yield return Pause();
        // Needed even after the wait: clothes that were ready without any pause have not been put
        // on yet.
        people.ForEach(PutOn);
        for (var n = 0; n < hiddenUpTo; n++) people[n].root!.Active = true;
        hiddenUpTo = 0;
    }

    /// <summary>
    /// Dresses whoever is ready, then hides those added since the last pause. hiddenUpTo counts
    /// from the front of the list, so newcomers must be appended and nobody removed while the steps
    /// are under way.
    /// </summary>
    object? Pause()
    {
        people.ForEach(PutOn);
        for (; hiddenUpTo < people.Count; hiddenUpTo++) people[hiddenUpTo].root!.Active = false;
        return null;
    }

    /// <summary>Somebody, with those who come along.</summary>
    void MakeParty(int live)
    {
        var d = R();
        if (d >= 0.91f)
        {
            MakeChildren();
            return;
        }
        // One draw falls into slices, and the first limit above it decides: 0.55 is past 0.51 but
        // below 0.58 and gives a peddler. Watchmen get 0.89 to 0.91, children all from there up.
        var role = d switch
        {
            < 0.20f => Role.Woman,
            < 0.36f => Role.Man,
            < 0.43f => Role.Scholar,
            < 0.51f => Role.Elder,
            < 0.58f => Role.Peddler,
            < 0.63f => Role.Porter,
            < 0.68f => Role.Fisher,
            < 0.74f => Role.Washer,
            < 0.79f => Role.FlowerGirl,
            < 0.84f => Role.WaterCarrier,
            < 0.89f => Role.BirdKeeper,
            _ => Role.Watchman,
        };
        // Make may give nobody; the attempt still counts as a party.
        if (Make(role) is not { } leader) return;
        switch (role)
        {
            case Role.Woman:
                if (R() < momChild[live]) Accompany(leader, Role.Child);
                break;
            case Role.Man or Role.Scholar or Role.Elder:
                if (R() < pairChance[live]) Accompany(leader, R() < 0.5f ? Role.Woman : role);
                break;
        }
    }

    void Accompany(Person leader, Role role)
    {
        if (Make(role, with: leader) is not { } p) return;
        Join(p, leader, R() < 0.5f ? -1 : 1, 0.1f, 0);
    }

    /// <summary>
    /// The offset follows the axes of the plan, not the way the leader faces. With side 0 it leaves
    /// only the distance behind.
    /// </summary>
    static void Join(Person p, Person leader, float side, float beside, float behind)
    {
        p.leader = leader;
        p.side = side;
        p.pos = leader.pos + new Vector3(side * beside, 0, -behind);
    }

    void MakeChildren()
    {
        if (Make(Role.Child) is not { } leader) return;
        leader.playful = true;
        var others = rng.Next(2) + 1;
        for (var n = 0; n < others; n++)
        {
            if (Make(Role.Child, with: leader) is not { } p) continue;
            p.playful = true;
            Join(p, leader, n == 0 ? -1 : 1, 0.1f, 0);
        }
    }

    /// <summary>A peddler with a lantern, and children after him.</summary>
    void MakeProcession(int live)
    {
        if (Make(Role.Peddler) is not { } leader) return;
        leader.lanternCarrier = true;
        for (var n = 0; n < (live == 2 ? 3 : 2); n++)
            if (Make(n < 2 ? Role.Child : Role.FlowerGirl, with: leader) is { } p)
                Join(p, leader, n switch { 0 => -1, 1 => 1, _ => 0 }, 0.11f, 0.08f * (n + 1));
    }

    void MakeKeeper(int n)
    {
        switch (pois[n].kind)
        {
            case PoiKind.Vendor:
                // The second draw divides what the first leaves over: of 100 vendors about 45 are
                // women, 33 peddlers (0.6 of 55) and 22 men.
                Make(R() < 0.45f ? Role.Woman : R() < 0.6f ? Role.Peddler : Role.Man, keeperAt: n);
                break;
            case PoiKind.Seat:
                Make(R() < 0.55f ? Role.Elder : R() < 0.5f ? Role.Woman : Role.Man, keeperAt: n);
                break;
            case PoiKind.Watch:
                Make(R() < 0.4f ? Role.Elder : R() < 0.5f ? Role.Man : Role.Woman, keeperAt: n);
                break;
            case PoiKind.Teller:
                Make(Role.Scholar, keeperAt: n);
                break;
            case PoiKind.Kite:
                if (Make(Role.Child, keeperAt: n) is { } child) kites.Add(new Kite(child, null, null, 10 * R()));
                break;
        }
    }
}
