namespace Reedhaven;

// All that can happen in the town. What was seen is stored by row, so the order never changes.
public static partial class Events
{
    public enum What { Person, Weather, Fireworks, Choice }

    /// <summary>One of two ways to answer a question.</summary>
    /// <param name="said">The town's reply, right away.</param>
    /// <param name="gossip">What people say about it from then on.</param>
    public readonly record struct Answer(string button, string said, string gossip);

    /// <param name="name">Short, and the key under which an answer is stored.</param>
    /// <param name="news">Announces it.</param>
    /// <param name="role">Who plays it, as the villagers name their roles.</param>
    /// <param name="line">What that person says, or the question.</param>
    /// <param name="night">It happens only in the dark.</param>
    public readonly record struct Kind(What what, string name, string news, string role, string line, bool night, Weather.Kind weather, Answer a, Answer b)
    {
        public Kind(string name, string news, string role, string line, bool night = false) : this(What.Person, name, news, role, line, night, default, default, default) { }
        public Kind(string name, string news, Weather.Kind weather) : this(What.Weather, name, news, "", "", false, weather, default, default) { }
        public Kind(string name, string news) : this(What.Fireworks, name, news, "", "", true, default, default, default) { }
        public Kind(string name, string news, string question, Answer a, Answer b) : this(What.Choice, name, news, "", question, false, default, a, b) { }
    }

    public static readonly Kind[] Kinds =
    [
        // name, news, role, line
        new("大鱼", "渔夫钓到了一条大鱼",     "Fisher",     "这么大的鱼，今晚全家有口福了！"),
        new("新货", "货郎进了一批新货",       "Peddler",    "苏州来的丝线，杭州来的扇子，来看看！"),
        new("送花", "卖花姑娘在送花",         "FlowerGirl", "今天的花开得太多，送你一枝。"),
        new("新诗", "书生写了一首新诗",       "Scholar",    "小桥流水人家，我写的就是这里。"),
        new("旧事", "老人家在讲从前的事",     "Elder",      "那年发大水，全镇人一起修的岸。"),
        new("追跑", "孩子们在街上追着玩",     "Child",      "抓到你啦！轮到你来追我！"),
        new("新调", "遛鸟人的鸟学会了新调",   "BirdKeeper", "你听，这一声多亮。"),
        new("远货", "挑夫运来了远方的货",     "Porter",     "这一担是从码头挑来的，沉着呢。"),
        new("打更", "更夫开始打更了",         "Watchman",   "平安无事——", night: true),

        new("阵雨", "天边来了一片云，要下阵雨", Weather.Kind.Drizzle),
        new("起雾", "河上要起雾了",             Weather.Kind.Fog),
        new("喜事", "有人家办喜事，要放烟花"),

        new("商船", "一艘商船靠了岸", "船老大问：货只能留一样，留哪样？",
            new Answer("留下茶叶", "茶叶留下了，茶香飘了半条街", "自从商船留下茶叶，茶馆天天坐满了人。"),
            new Answer("留下丝绸", "丝绸留下了，铺子里挂得五颜六色", "商船留下的丝绸真好，大家都做了新衣裳。")),
        new("别名", "老人家想给镇子起个别名", "老人家说：咱们镇该有个好听的别名，你来挑一个。",
            new Answer("枕水", "从今天起，这里也叫枕水镇", "枕水镇，这名字起得好，夜里听得见水声。"),
            new Answer("杏花", "从今天起，这里也叫杏花镇", "杏花镇，这名字起得好，春天满街都是花。")),
        new("小猫", "孩子们捡到一只小猫", "孩子们问：这只小猫没有家，能留在镇上吗？",
            new Answer("留下来", "小猫留下了，孩子们轮流喂它", "那只小猫如今胖了一圈，见人就蹭。"),
            new Answer("送它回家", "孩子们划船把小猫送回了对岸", "对岸的人家找回了小猫，托船带来一篮橘子。")),
        new("戏班", "一个戏班路过镇上", "班主问：要不要留下来唱一晚？",
            new Answer("请他们唱", "戏班留下了，今晚有戏看", "那晚的戏真好，到现在还有人哼那几句。"),
            new Answer("让他们赶路", "戏班赶路去了，说明年再来", "戏班说明年开春再来，大家都盼着呢。")),
    ];
}
