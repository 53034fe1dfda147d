using System.Globalization;

namespace Reedhaven;

/// <summary>Whoever stays away from the water town for some hours finds a letter about what has happened there.</summary>
public static class Letters
{
    // The names and the order of the fields are the stored form.
    public sealed class Letter
    {
        public string from = "", text = "", day = "";
    }

    sealed class State
    {
        /// <summary>When the town was last seen, in ticks of the local time; 0 for never.</summary>
        public long seen;

        /// <summary>The oldest first.</summary>
        public List<Letter> kept = [];
        public int unread;
    }

    const string Key = "rh.letters";

    /// <summary>The level of the town from which on people write.</summary>
    public const int UnlockLevel = 2;

    const int HoursAway = 4, Most = 12;

    static readonly string[] writers = ["茶客老周", "船娘阿秀", "书生小林", "货郎阿福", "摆渡的老汉", "卖花的小梅", "更夫老郑", "周阿公"];
    static readonly string[] endings = ["有空回来看看。", "大家都念着你。", "等你回来添新屋。", "回来时，茶给你留着。"];

    static State? state;

    static State Now => state ??= Load();

    static State Load()
    {
        var s = Achieved.Read<State>(Key);
        s.kept.RemoveAll(static l => l is null || l.text.Length == 0);
        return s;
    }

    public static bool Active => Island.Kind.HasTownDays && Wishes.Level >= UnlockLevel;
    public static IReadOnlyList<Letter> Kept => Now.kept;
    public static bool Unread => Now.unread > 0 && Now.kept.Count > 0;

    public static void Read()
    {
        if (Now.unread == 0) return;
        Now.unread = 0;
        Save();
    }

    static void Save() => Achieved.Write(Key, Json.Write(Now));

    /// <summary>The town lies before the player, as it does every few seconds. True when a letter has come.</summary>
    public static bool Visit(DateTime now, Wishes.Census town, Weather.Season season)
    {
        var away = now.Ticks - Now.seen;
        if (Active && Now.seen > 0 && town.houses >= Wishes.StartHouses && away >= HoursAway * TimeSpan.TicksPerHour)
        {
            Write(away / (double)TimeSpan.TicksPerHour, town, season, now);
            Now.seen = now.Ticks;
            Save();
            return true;
        }
        // The clock may have been set back.
        if (Now.seen <= 0 || away is < 0 or > TimeSpan.TicksPerMinute)
        {
            Now.seen = now.Ticks;
            Save();
        }
        return false;
    }

    static void Write(double hours, Wishes.Census town, Weather.Season season, DateTime now)
    {
        var dice = new Random((int)(now.Ticks / TimeSpan.TicksPerMinute));
        var span = hours switch
        {
            < 20 => "半天",
            < 44 => "一天",
            < 144 => Maths.Round((float)hours / 24) + "天",
            _ => "好些日子",
        };
        var first = season switch
        {
            Weather.Season.Spring => "燕子回来了，在屋檐下做了窝",
            Weather.Season.Summer => "河上的荷花开了，满河都是香的",
            Weather.Season.Autumn => "桂花开了，香了一整条街",
            _ => "下了一场小雪，孩子们在街上堆了雪人",
        };
        List<string> others = ["货郎来过三趟，回回都问你什么时候回来", "阿婆晒了一院子的干菜", "孩子们学会了划船，在河上来回地划"];
        if (town.Kind(Called.TeaHouse) > 0) others.Add("茶馆天天坐满了人，说书的讲到了第三回");
        if (town.bridges > 0) others.Add("桥上天天有人站着看船");
        if (town.houses > 9) others.Add("镇上又搬来两户人家");
        if (town.pavilions > 0) others.Add("亭子里常有人下棋，一下就是一下午");
        if (town.trees > 9) others.Add("树都长高了，树下乘凉的人多了");
        var second = others[dice.Next(others.Count)];
        var gossip = Events.Gossip();
        var heard = gossip.Count > 0 && dice.Next(2) == 0 ? gossip[dice.Next(gossip.Count)] : "";
        var ending = endings[dice.Next(endings.Length)];

        Now.kept.Add(new Letter
        {
            from = writers[dice.Next(writers.Length)],
            text = $"你不在的这{span}，{first}。{second}。{heard}{ending}",
            day = now.ToString("M月d日", CultureInfo.InvariantCulture),
        });
        if (Now.kept.Count > Most) Now.kept.RemoveAt(0);
        Now.unread++;
    }

    /// <summary>Reads everything again, as the next start of the program will.</summary>
    public static void Reload() => state = null;
}
