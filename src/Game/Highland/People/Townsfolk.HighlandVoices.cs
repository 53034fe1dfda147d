/*
 * Supplies the titles, names and Chinese phrases for highland people. HighlandBio turns a role
 * into its entry in one shared table, and names, idle descriptions and spoken lines are all read
 * through it. HighlandDoing puts where somebody is heading, shelter and talk before the current
 * chore, and falls back on the role's idle phrase.
 */
namespace Reedhaven;

// Who people of the highland are, and what they say
public sealed partial class Townsfolk
{
    /// <param name="work">What somebody is about who has nothing in hand.</param>
    sealed record HighlandVoice(string title, string[] names, string work, string first, string second);

    static readonly Dictionary<Role, HighlandVoice> highlandVoices = new()
    {
        [Role.Man] = new("牧民", ["索朗", "尼玛"], "在看草坡的风向", "听，领头那头牛的铃声比别的低。", "午后去背风坡，草还软。"),
        [Role.Elder] = new("转经老人", ["平措", "曲珍"], "在转经路上歇脚", "不赶路。等前面的人转过弯，再慢慢走。", "这串珠子，手里握久了就暖了。"),
        [Role.WaterCarrier] = new("背水姑娘", ["央金", "德吉"], "背着水壶走山路", "铜壶灌到肩线就好，满到口，过桥要洒。", "我把背带收短了一扣，下坡稳多了。"),
        [Role.Scholar] = new("喇嘛", ["洛桑", "格桑"], "沿寺旁小路散步", "清晨的第一缕光，总先落在山尖。", "风把经幡吹响了，廊下倒很安静。"),
        [Role.Peddler] = new("集市商贩", ["拉姆", "扎西"], "带着货包去赶集", "今天的酥油包在布里，还凉着呢。", "我带了两卷氆氇，留一卷给对岸。"),
        [Role.Child] = new("牧村孩子", ["卓玛", "达瓦"], "在寨口玩耍", "快看，山影已经爬到我脚边了！", "我能分清自家牦牛的铃声。你呢？"),
        [Role.Porter] = new("马帮脚夫", ["次仁", "强巴"], "背着行囊赶路", "先理好驮绳，过桥就不用停。", "过了山口就歇，让马也喘口气。"),
    };

    /// <summary>
    /// Role.Woman has no entry of her own and borrows the herder's. Whatever HighlandRole returns
    /// for the others must be a key of the table, or the lookup throws.
    /// </summary>
    static HighlandVoice HighlandBio(Role role) => highlandVoices[role == Role.Woman ? Role.Man : HighlandRole(role)];

    static (string title, string[] names) HighlandNames(Role role) => (HighlandBio(role).title, HighlandBio(role).names);

    static string HighlandTaskLabel(HighlandTask task) => task switch
    {
        HighlandTask.Carry => "正在背水",
        HighlandTask.Turn => "正在转经",
        HighlandTask.Dry => "正在翻晒青稞",
        HighlandTask.Herd => "正在赶牦牛",
        HighlandTask.Churn => "正在打酥油茶",
        HighlandTask.Prostrate => "正在磕长头",
        _ => "",
    };

    static string HighlandDoing(Person p)
    {
        if (p.state is State.Home or State.Indoors) return "往藏寨家里走";
        if (p.state == State.Shelter) return "在石墙背风处歇脚";
        if (p.chat is not null) return "站在路边摆谈";
        return p.task != HighlandTask.None ? HighlandTaskLabel(p.task) : HighlandBio(p.role).work;
    }

    /// <param name="overheard">Said to nobody in particular.</param>
    string HighlandLine(Person p, int turn, bool overheard)
    {
        // An unlisted person (index −1) and a negative turn both count as 0. Person 2, overheard
        // at turn 1, gives 1 + 1 + 2 = 4, so k is 0 and the first line is spoken.
        var k = ((overheard ? 1 : 0) + Math.Max(turn, 0) + Math.Max(people.IndexOf(p), 0)) % 4;
        var voice = HighlandBio(p.role);
        // Snow is tested before the hour, so it wins at dawn and dusk. When no special case holds,
        // even k takes the first line and odd k the second.
        return Loc.T(k switch
        {
            1 when Weather.Snowfall > 0.08f => "雪压得幡绳低了一截，走这边。",
            1 when hourNow is < 7.5f or (> 17 and < 19) => "抬头，山尖的颜色正在变。",
            3 when overheard => "听见铜铃，就知道桥那头有人来了。",
            _ => k % 2 == 0 ? voice.first : voice.second,
        });
    }
}
