/*
 * Picks the line a townsperson speaks, either in answer to somebody or as a bubble over their
 * head. Says adds the turn to the person's place in people, and the remainders of that sum choose
 * between an open wish, gossip, a line of their role and OfTheDay. BubbleLine has Observe refill
 * observations, mostly prefers one of those to what Says returns, and keeps the result in
 * lastBubble, which the whole town shares. In Snowland HighlandLine answers for a given person
 * before any of that runs.
 */
namespace Reedhaven;

// What people say when they are spoken to, and over their heads.
public sealed partial class Townsfolk
{
    // In the order of the roles
    static readonly string[][] RoleLines =
    [
        ["今天的菜新鲜，得早点去挑。", "对门又添了新瓦，真好看。"],
        ["忙完这一阵，去茶馆坐坐。", "这条街越来越热闹了。"],
        ["读书读累了，出来走走。", "桥上看水，最能想事情。"],
        ["这镇子，我看着它一点点大起来的。", "走慢点好，路边的花都看得见。"],
        ["我跑得比小船还快！", "你看见我的小木船了吗？"],
        ["针线、糖人、拨浪鼓，要点什么？", "走街串巷，哪家添了人我都知道。"],
        ["这担子不轻，让一让。", "码头到铺子，一天要走好几趟。"],
        ["今天的鱼肯咬钩。", "水清，鱼就多。"],
        ["河水凉，洗出来的衣裳干净。", "边洗边聊，一会儿就洗完了。"],
        ["刚摘的花，还带着露水。", "买一枝吧，放在窗台上好看。"],
        ["井水甜，泡茶最好。", "一天挑十几担，习惯了。"],
        ["听，它今天唱得多好。", "遛鸟要趁早，树下最凉快。"],
        ["天干物燥，小心火烛。", "夜里的镇子，另有一番样子。"],
    ];

    int talkRevision = -1, talkVersion = -1;
    Wishes.Census? talkCensus;
    readonly List<string> observations = [];
    string? lastBubble;

    /// <summary>What somebody says.</summary>
    /// <param name="turn">Grows by one with each line, so that the lines take turns.</param>
    public string Says(Person? who, int turn)
    {
        if (who is not { } p) return "";
        if (Island.Snowland) return HighlandLine(p, turn, overheard: false);
        // The place in the list lets neighbours say different things on the same turn; who is not
        // in it counts as place 0. Place 4 on turn 5 gives a = 9 and b = 3, so of two open wishes
        // the second is told.
        int a = Math.Max(people.IndexOf(p), 0) + Math.Max(turn, 0), b = a / 3;
        if (a % 3 == 0 && Wishes.Open3 is { Count: > 0 } open)
        {
            var wish = Wishes.Kinds[open[b % open.Count].kind];
            return $"听说{wish.who}想要{wish.ask}。";
        }
        // For a = 2, 6, 10 the index a / 4 is 0, 1, 2; 6 gets here only while no wish is open.
        if (a % 4 == 2 && Events.Gossip() is { Count: > 0 } gossip) return gossip[a / 4 % gossip.Count];
        // Rows are indexed by the number of the role, so a new role needs its own row, with two
        // lines for b % 2.
        return a % 3 != 1 ? RoleLines[(int)p.role][b % 2] : OfTheDay();
    }

    /// <summary>A word on the weather, the hour or the season.</summary>
    string OfTheDay()
    {
        // Heavy rain is tested first because it would also pass the next test.
        if (Weather.Lightning > 0.01f || Weather.Rain > 0.6f) return "这雨真大，快找个屋檐躲一躲。";
        if (Weather.Rain > 0.05f) return "下雨了，石板路都亮了。";
        if (Weather.Snowfall > 0.05f) return "下雪了，屋顶都白了。";
        if (Weather.FogAmount > 0.4f) return "起雾了，对岸都看不清了。";
        // The first arm that fits wins: night is taken out before, so < 8 means from 4.5 on.
        return hourNow switch
        {
            >= 19.2f or < 4.5f => "天黑了，灯笼都点上了。",
            >= 17.5f => "太阳要落了，水面上一片金色。",
            < 8 => "早上的空气真好。",
            _ => Weather.Instance?.season switch
            {
                Weather.Season.Summer => "天热，树下最凉快。",
                Weather.Season.Autumn => "叶子黄了，落得满街都是。",
                Weather.Season.Winter => "天冷了，要多穿一件。",
                _ => "花都开了，出来走走正好。",
            },
        };
    }

    /// <summary>What somebody says to nobody in particular: often what the town lacks, and never the same twice running if there is another.</summary>
    public string BubbleLine(Person? who, int turn)
    {
        if (Island.Snowland && who is { } p) return HighlandLine(p, turn, overheard: true);
        Observe();
        var text = Says(who, turn);
        // Observations get two turns of three; the third keeps the line from Says unless that was
        // the last bubble.
        if (observations.Count > 0 && (turn % 3 != 2 || text == lastBubble))
            for (var n = 0; n < observations.Count; n++)
            {
                var seen = observations[(Math.Max(turn, 0) + n) % observations.Count];
                if (seen == lastBubble) continue;
                text = seen;
                break;
            }
        if (text == lastBubble) text = Says(who, turn + 1);
        return lastBubble = text;
    }

    void Observe()
    {
        observations.Clear();
        if (!island.Alive() || island.World is not { } w) return;
        // Recounts only after a change of either number; the null test forces the first count.
        if (talkCensus is null || island.PlacedRevision != talkRevision || w.Version != talkVersion)
        {
            talkCensus = Wishes.Count(w, island.Placed);
            (talkRevision, talkVersion) = (island.PlacedRevision, w.Version);
        }
        var sky = Weather.Now;
        if (sky is Weather.Kind.Drizzle or Weather.Kind.Rain or Weather.Kind.Storm) observations.Add("檐下避避雨，等会儿再赶路。");
        else if (sky is Weather.Kind.Flurry or Weather.Kind.Snow or Weather.Kind.Blizzard) observations.Add("石阶上落了雪，脚下慢些。");
        if (dayNight.Alive() && dayNight.hour is >= 17 and <= 20) observations.Add("起风了，早些回家点灯。");
        if (talkCensus.houses > 0 && talkCensus.bridges == 0 && Walkways.Routes(w).Count == 0) observations.Add("要是有座桥过河，买菜就近多了。");
        if (talkCensus.Kind(Called.TeaHouse) == 0 && talkCensus.Kind(Called.Shop) == 0) observations.Add("巷口要是开家茶馆就好了。");
        if (talkCensus.trees <= 2) observations.Add("河边栽几棵柳树，夏天准凉快。");
    }
}
