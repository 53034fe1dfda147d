using System.Globalization;

namespace Reedhaven;

/// <summary>
/// Now and then something happens in the water town: somebody has a story, a shower comes, a boat asks what to leave. One
/// event at a time is on offer for a while. The town remembers what the player has answered.
/// </summary>
public static partial class Events
{
    /// <summary>Seconds to the first event, for which one stays on offer, from one to the next, and to another look when nothing can happen.</summary>
    const double First = 75, Stay = 45, GapFrom = 180, GapTo = 330, Again = 20;

    /// <summary>How long a weather that passes by lasts.</summary>
    public const float WeatherSeconds = 100;

    const string SeenKey = "rh.events", ChoiceKey = "rh.choices";

    static int? seen;
    static Dictionary<string, int>? chosen;
    static double until;
    static double? next;

    /// <summary>The event on offer, by its row.</summary>
    public static int? Current { get; private set; }

    static int Seen
    {
        get => seen ??= Achieved.ReadInt(SeenKey);
        set => Achieved.Write(SeenKey, (seen = value).Value);
    }

    static Dictionary<string, int> Answers => chosen ??= ReadAnswers();

    public static bool HasSeen(int k) => (Seen >> k & 1) != 0;
    public static int SeenCount => Enumerable.Range(0, Kinds.Length).Count(HasSeen);

    static Dictionary<string, int> ReadAnswers()
    {
        var answers = new Dictionary<string, int>();
        foreach (var line in Achieved.Read(ChoiceKey).Split('\n'))
            if (line.IndexOf('=') is > 0 and var at && int.TryParse(line.AsSpan(at + 1), CultureInfo.InvariantCulture, out var answer)) answers[line[..at]] = answer;
        return answers;
    }

    /// <summary>Lets the time go on, which is counted in seconds.</summary>
    /// <param name="can">Whether an event can be played out now; one that no longer can is taken back.</param>
    public static void Tick(double now, float hour, Func<int, bool> can)
    {
        next ??= now + First;
        if (Current is { } offered)
        {
            if (now >= until || !can(offered)) End(now);
            return;
        }
        if (now < next) return;

        List<int> fresh = [], known = [];
        for (var k = 0; k < Kinds.Length; k++)
        {
            var kind = Kinds[k];
            if (kind.what == What.Choice && Answers.ContainsKey(kind.name) || kind.night && !Fireworks.Night(hour) || !can(k)) continue;
            (HasSeen(k) ? known : fresh).Add(k);
        }
        // What is new comes first, but not always.
        var from = fresh.Count > 0 && (known.Count == 0 || Chance.Value < 0.75f) ? fresh : known;
        if (from.Count == 0) next = now + Again;
        else Offer(from[Chance.Range(0, from.Count)], now);
    }

    public static void Offer(int k, double now) => (Current, until) = (k, now + Stay);

    /// <summary>Takes back what is on offer.</summary>
    public static void End(double now)
    {
        if (Current is null) return;
        Current = null;
        next = now + GapFrom + (GapTo - GapFrom) * Chance.Value;
    }

    /// <summary>The player turns to the event on offer. A question counts as seen only when it is answered.</summary>
    public static int? Take(double now)
    {
        if (Current is not { } k) return null;
        if (Kinds[k].what != What.Choice) Seen |= 1 << k;
        End(now);
        return k;
    }

    /// <param name="answer">0 for the first, 1 for the second.</param>
    public static void Choose(int k, int answer)
    {
        Answers[Kinds[k].name] = answer;
        Seen |= 1 << k;
        Achieved.Write(ChoiceKey, string.Join('\n', Answers.Select(static a => string.Create(CultureInfo.InvariantCulture, $"{a.Key}={a.Value}"))));
    }

    /// <summary>What people say about the player's answers.</summary>
    public static List<string> Gossip()
    {
        var lines = new List<string>();
        foreach (var kind in Kinds)
            if (kind.what == What.Choice && Answers.TryGetValue(kind.name, out var answer)) lines.Add((answer == 0 ? kind.a : kind.b).gossip);
        return lines;
    }

    /// <summary>The name that the player has given to the town; empty without one.</summary>
    public static string TownName => Answers.TryGetValue("别名", out var answer) ? answer == 0 ? "枕水镇" : "杏花镇" : "";

    /// <summary>Reads everything again, as the next start of the program will.</summary>
    public static void Reload()
    {
        (seen, chosen, Current, next) = (null, null, null, null);
    }
}
