namespace Reedhaven;

/// <summary>
/// What the villagers wish for, and how the town grows by what comes true. Each island has open wishes of its own; the level
/// and the small goals belong to the world.
/// </summary>
public static partial class Wishes
{
    /// <summary>Houses before anybody wishes for anything, and how many wishes are open then.</summary>
    public const int StartHouses = 3;
    const int Open = 3;

    public enum Event { Granted, LevelUp, Goal }

    /// <summary>Kinds that have come true and whose villager has not said thanks yet.</summary>
    public static List<int> JustGranted { get; } = [];

    /// <summary>Grows with every change.</summary>
    public static int Revision { get; private set; }

    /// <summary>All that is wished for in one world.</summary>
    /// <param name="Key">Where its progress is kept.</param>
    public sealed record Book(string Key, string[] Levels, string[] Unlocks, Kind[] Kinds, Goal[] Goals);

    static Book Ours => Island.Kind.Wishes;
    public static IReadOnlyList<Kind> Kinds => Ours.Kinds;
    public static IReadOnlyList<string> Levels => Ours.Levels;
    public static IReadOnlyList<string> Unlocks => Ours.Unlocks;
    public static IReadOnlyList<Goal> Goals => Ours.Goals;

    /// <summary>The open wishes of this island.</summary>
    public static IReadOnlyList<Wish> Open3 => OpenNow;

    public static int Granted => Now.granted;

    public static int Level
    {
        get
        {
            var level = 0;
            while (level + 1 < LevelAt.Length && Now.granted >= LevelAt[level + 1]) level++;
            return level;
        }
    }

    public static string LevelName => Levels[Level];

    /// <summary>Wishes that came true since the last level, and how many the next one takes; twice 0 at the end.</summary>
    public static (int Have, int Need) ToNext =>
        Level is var l && l + 1 < LevelAt.Length ? (Now.granted - LevelAt[l], LevelAt[l + 1] - LevelAt[l]) : (0, 0);

    /// <summary>The player has the tool that a wish or a goal takes.</summary>
    static bool Possible(Kind k) => !k.how.StartsWith(EditHow, StringComparison.Ordinal) || Island.Kind.Offers(Tool.Edit);
    static bool Possible(Goal g) => g.key != "custom" || Island.Kind.Offers(Tool.Custom);

    /// <summary>How the hint begins for all that is done by changing a building.</summary>
    public const string EditHow = "修改工具";

    public static bool GoalDone(int g) => Now.goals.Contains(g);

    /// <summary>The goals that can be reached, by their rows.</summary>
    public static IEnumerable<int> GoalsHere => Enumerable.Range(0, Goals.Count).Where(g => GoalDone(g) || Possible(Goals[g]));

    public static int GoalProgress(int g, Census? c)
    {
        var (_, key, n) = Goals[g];
        if (GoalDone(g)) return n;
        return Math.Min(n, key switch
        {
            "rain" => Now.rain ? 1 : 0,
            "snow" => Now.snow ? 1 : 0,
            "night" => Now.night ? 1 : 0,
            "photo" => Now.photo ? 1 : 0,
            "granted" => Now.granted,
            _ => c?.Value(key) ?? 0,
        });
    }

    /// <summary>Whether a figure changes with the bridges.</summary>
    public static bool BridgeKey(string key) =>
        key is "bridges" or Called.StoneArch or Called.CoveredBridge or Called.Jetty or Called.FlagBridge or Called.LogBridge or Called.LakePier;

    /// <summary>Turns to the wishes of an island. What was built there in between does not count for them.</summary>
    public static void EnterIsland(string id, Census census)
    {
        JustGranted.Clear();
        Revision++;
        Here = null;
        if (id.Length == 0) return;
        Here = Now.islands.Find(i => i.id == id);
        if (Here is null)
        {
            // The first island takes over what was wished for before there was any.
            Here = new IslandWishes { id = id, wishes = Now.wishes };
            Now.wishes = [];
            Now.islands.Add(Here);
            Rebase(census);
            Save();
            return;
        }
        Rebase(census, onlyUp: true);
    }

    /// <summary>Keeps the progress of every wish where the town has gone back or forward in its history.</summary>
    public static void Rebase(Census census, bool onlyUp = false)
    {
        var moved = false;
        foreach (var w in OpenNow)
        {
            var from = census.Value(Kinds[w.kind].key) - w.got;
            if (from == w.from || onlyUp && from < w.from) continue;
            (w.from, moved) = (from, true);
        }
        if (moved) Save();
    }

    /// <summary>After a stroke that has taken something away: what is built from now on counts at once.</summary>
    /// <param name="before">The painted cells as they were.</param>
    public static void ObserveStroke(World world, List<Houses.Placed> placed, IReadOnlyDictionary<int, byte> before)
    {
        if (OpenNow.Count == 0) return;
        bool removed = false, spans = false;
        foreach (var (k, packed) in before)
        {
            Feature was = (Feature)(packed & 15), now = (Feature)world.feature[k];
            var (wasLand, land) = ((packed >> 4 & 1) == (int)Ground.Land, world.ground[k] == (byte)Ground.Land);
            removed |= wasLand && !land || was != Feature.None && was != now;
            spans |= wasLand != land || was != now && (was == Feature.Path || now == Feature.Path);
        }
        var planned = spans && OpenNow.Exists(static w => BridgeKey(Kinds[w.kind].key)) ? Bridges.Preview(world) : null;
        if (planned is null && !removed) return;

        var c = Count(world, placed, planned, afterRemoval: true, null);
        var moved = false;
        foreach (var w in OpenNow)
        {
            var key = Kinds[w.kind].key;
            if (!(BridgeKey(key) ? planned is not null : removed) || c.Value(key) >= w.from) continue;
            (w.from, moved) = (c.Value(key), true);
        }
        if (moved) Save();
    }

    /// <summary>Looks at how the island stands now: wishes come true, new ones are voiced, goals are reached. Gives back what there is to tell.</summary>
    public static List<(Event Event, string Text)> Tick(Census c, Weather.Kind weather, float hour)
    {
        var news = new List<(Event, string)>();
        var changed = See(c, weather, hour);
        for (var n = OpenNow.Count - 1; n >= 0; n--) changed |= Advance(n, c, news);

        while (c.houses >= StartHouses && OpenNow.Count < Open && Pick(c, -1) is { } next)
        {
            OpenNow.Add(new Wish { kind = next, from = c.Value(Kinds[next].key) });
            changed = true;
        }

        for (var g = 0; g < Goals.Count; g++)
        {
            if (GoalDone(g) || GoalProgress(g, c) < Goals[g].n) continue;
            Now.goals.Add(g);
            // What a town had before anybody counted is no news.
            if (Now.started) news.Add((Event.Goal, "完成小目标：" + Goals[g].title));
            changed = true;
        }
        if (changed || !Now.started)
        {
            Now.started = true;
            Save();
        }
        return news;
    }

    /// <summary>Notes what the player has seen for the first time.</summary>
    static bool See(Census c, Weather.Kind weather, float hour)
    {
        var s = Now;
        var before = (s.rain, s.snow, s.night, s.photo);
        s.rain |= weather is Weather.Kind.Drizzle or Weather.Kind.Rain or Weather.Kind.Storm;
        s.snow |= weather is Weather.Kind.Flurry or Weather.Kind.Snow or Weather.Kind.Blizzard;
        s.night |= IsNight(hour) && c.houses > 0;
        s.photo |= PhotoMode.FromWorld(World.Active);
        return before != (s.rain, s.snow, s.night, s.photo);
    }

    public static bool IsNight(float hour) => hour is >= 19.5f or < 4.5f;

    static bool Advance(int index, Census c, List<(Event, string)> news)
    {
        var wish = OpenNow[index];
        var kind = Kinds[wish.kind];
        var got = Math.Max(wish.got, c.Value(kind.key) - wish.from);
        var changed = got != wish.got;
        wish.got = got;
        if (got < kind.n) return changed;

        var level = Level;
        OpenNow.RemoveAt(index);
        Now.granted++;
        news.Add((Event.Granted, kind.who + "的心愿实现了"));
        JustGranted.Add(wish.kind);
        if (Level == level) return true;
        news.Add((Event.LevelUp, "小岛升级了：" + LevelName));
        if (Unlocks[Level].Length > 0) news.Add((Event.LevelUp, Unlocks[Level]));
        return true;
    }

    /// <summary>A wish that may be voiced now, other than a given one.</summary>
    public static int? Pick(Census c, int not)
    {
        var fits = new List<int>();
        for (var k = 0; k < Kinds.Count; k++)
        {
            var kind = Kinds[k];
            if (k == not || c.houses < kind.minHouses || kind.need.Length > 0 && c.Value(kind.need) < 1 || !Possible(kind)) continue;
            if (!OpenNow.Exists(w => w.kind == k || Kinds[w.kind].who == kind.who)) fits.Add(k);
        }
        return fits.Count == 0 ? null : fits[Chance.Range(0, fits.Count)];
    }

    /// <summary>Puts another wish in the place of an open one, if there is any.</summary>
    public static bool Swap(int index, Census c)
    {
        if (index < 0 || index >= OpenNow.Count) return false;
        var old = OpenNow[index];
        OpenNow.RemoveAt(index);
        var next = Pick(c, old.kind);
        OpenNow.Insert(index, next is { } k ? new Wish { kind = k, from = c.Value(Kinds[k].key) } : old);
        if (next is null) return false;
        Save();
        return true;
    }
}
