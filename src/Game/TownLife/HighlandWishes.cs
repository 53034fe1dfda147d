/*
 * Supplies the highland's wishes, long-term goals and level names as plain tables, bundled into
 * one Wishes.Book under a storage key of its own. Nothing is counted or granted here: each row
 * only names what is to be counted and how much of it is wanted. Since wishes are stored by row,
 * new ones belong at the end, and moving or removing a row would attach stored progress to another
 * wish.
 */
namespace Reedhaven;

/// <summary>What the villagers of the highland wish for, stored by row like that of the water town.</summary>
static class HighlandWishes
{
    /// <summary>
    /// These three hints are shared by the rows whose wishes are met with the same tool; rows that
    /// need another action carry their own text.
    /// </summary>
    const string Tree = "用树木画笔选择相应的高原植被，刷在陆地上";
    const string Shrine = "用亭阁画笔点在空地上，沿路换一格会换一种地标";
    const string House = "沿街画一段新房，点房子查看用途";

    /// <summary>
    /// Names run from the smallest settlement to the largest, and the array below has a place for
    /// each of the eight, so a new level needs an entry in both.
    /// </summary>
    static readonly string[] levels = ["帐边人家", "湖畔小寨", "山口藏寨", "转山驿站", "青稞村落", "雪谷集镇", "高原重镇", "雪域家园"];
    static readonly string[] unlocks = ["", "", "", "", "", "", "", ""];

    /// <summary>
    /// A row gives the villager, the plea, a short title, the key of what is counted, the amount
    /// and the hint. Two rows may count the same key with different amounts: the white stupa is
    /// wished for once with 1 and again with 3. Where a text names an amount, as the two stone
    /// houses or the six cells of path do, it has to be changed together with the number.
    /// </summary>
    static readonly Wishes.Kind[] kinds =
    [
        new("转经老人", "过垭口时，想听一听风吹经幡。",         "经幡垭口",   "flagGroves",          1, Tree,                                   3),
        new("牧村孩子", "想让格桑花一直开到我家门口。",         "格桑花海",   "meadows",             5, Tree,                                   3),
        new("牧民",     "想给牛群留一小片背风的冷杉林。",       "冷杉林",     "firs",                4, Tree,                                   3),
        new("背水姑娘", "我认得金杨，有它们就找得到回家的路。", "红桦金杨",   "birches",             3, Tree,                                   3),
        new("喇嘛",     "山口起雾时，一座白塔也能指路。",       "藏式白塔",   Called.WhiteStupa,     1, Shrine,                                 3),
        new("马帮脚夫", "想一路望见白塔，不用停下来问路。",     "山口塔林",   Called.WhiteStupa,     3, Shrine,                                 6),
        new("转经老人", "想在转山路上多停一处转经亭。",         "转经亭",     Called.PrayerWheels,   1, Shrine,                                 3),
        new("牧民",     "清早出门前，想见桑炉升起第一缕烟。",   "煨桑祭台",   Called.IncenseAltar,   1, Shrine,                                 3),
        new("背水姑娘", "回寨的弯口，想有一堆玛尼石作记号。",   "玛尼经堆",   Called.ManiStones,     1, Shrine,                                 3),
        new("喇嘛",     "晚课散场，希望归人还能听见钟声。",     "金顶钟鼓亭", Called.BellPavilion,   1, Shrine,                                 3),
        new("集市商贩", "赶集的人站累了，想给他们搭个茶棚。",   "藏式茶棚亭", Called.TeaShelter,     1, Shrine,                                 3),
        new("牧村孩子", "吹过山风，最想捧一碗热甜茶。",         "甜茶馆",     Called.SweetTeaHouse,  1, House,                                  3),
        new("马帮脚夫", "今晚驮队进寨，想找一间客栈。",         "雪域客栈",   Called.HighlandInn,    1, House,                                  3),
        new("转经老人", "街口有间药铺，冬天就不用翻山取药。",   "藏药铺",     Called.HerbShop,       1, House,                                  3),
        new("牧民",     "青稞快收了，想添一座粮仓。",           "青稞粮仓",   Called.BarleyStore,    1, House,                                  3),
        new("喇嘛",     "想给抄经的人留一间明亮的房。",         "经书坊",     Called.ScriptureHouse, 1, House,                                  3),
        new("牧村孩子", "想看看画师怎么给唐卡上色。",           "唐卡画坊",   Called.ThangkaStudio,  1, House,                                  3),
        new("背水姑娘", "铜壶该修了，希望村里也有铜匠。",       "铜器作坊",   Called.Coppersmith,    1, House,                                  3),
        new("马帮脚夫", "想在两岸之间架一座经幡吊桥。",         "经幡吊桥",   Called.FlagBridge,     1, "道路选经幡吊桥，从岸上画过一段水面",   3),
        new("集市商贩", "想让驮盐的小马走木桥过河。",           "藏式木桥",   Called.LogBridge,      1, "道路选藏式木桥，从岸上画过一段水面",   3),
        new("背水姑娘", "取水时想从岸边的栈桥下壶。",           "雪湖栈桥",   Called.LakePier,       1, "从湖岸往水里画一小段路，不接对岸",     3),
        new("牧民",     "远牧的人快回来了，想再添两栋石屋。",   "藏式石屋",   "houses",              2, House,                                  3),
        new("转经老人", "今天还想把脚下的转山路往前续一段。",   "转山路",     "paths",               6, "沿着陆地画六格新路",                   3),
        new("喇嘛",     "若见金光照上山尖，能替我留张照片吗？", "雪峰来信",   "peakPhotos",          1, "等晨昏金光亮起，用快门拍下入镜的高峰", 3),
    ];

    /// <summary>
    /// Goals use the same kind of keys as the wishes, but with amounts of their own: paths asks for
    /// 12 here and 6 above. The amounts are also spelled out in the texts, so both must agree.
    /// </summary>
    static readonly Wishes.Goal[] goals =
    [
        new("在山脚画三栋藏式石屋",   "houses",          3),
        new("在路口立一座白塔",       Called.WhiteStupa, 1),
        new("在山口挂起经幡",         "flagGroves",      1),
        new("种出一片格桑花海",       "meadows",         5),
        new("把小路续到十二格",       "paths",           12),
        new("架起一座经幡吊桥",       Called.FlagBridge, 1),
        new("在寨里等一场雪",         "snow",            1),
        new("留下一张金色雪峰的照片", "peakPhotos",      1),
        new("在藏寨实现十个心愿",     "granted",         10),
    ];

    /// <summary>
    /// Static fields are initialised in the order they are written, so this has to stay below the
    /// four arrays; above them it would receive null. Changing the key would leave progress stored
    /// under the old one unread.
    /// </summary>
    public static readonly Wishes.Book Book = new("rh.wishes.snow.v1", levels, unlocks, kinds, goals);
}
