/*
 * Fills the lower part of the wishes tab with sections that depend on the town's level and on what
 * the days have brought. TownDays is the entry: it calls one method per section, and since each
 * appends to Content, the order of calls is the order on screen. A section whose feature is not
 * active yet gives a promise or leaves itself out. The sheet holds no copy of this state, so a new
 * render is what shows a change.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

// What the days bring beside wishes: lost things, letters, photos to take, and news.
public sealed partial class WishSheet
{
    /// <summary>
    /// HasTownDays is asked twice because Photos, which does not depend on it, stands between Mail
    /// and News.
    /// </summary>
    void TownDays()
    {
        if (Island.Kind.HasTownDays)
        {
            Missing();
            Mail();
        }
        Photos();
        if (Island.Kind.HasTownDays) News();
    }

    void Note(string text) => Content.Add(Para(text, FontS, InkSoft)).MarginTop = 2;

    /// <summary>
    /// Both the level's name and the promise are translated here, so pass the promise untranslated.
    /// </summary>
    static string From(int level, string promise) => Loc.F("小岛升到“{0}”，{1}", Loc.T(Wishes.Levels[level]), Loc.T(promise));

    void Missing()
    {
        if (!Finds.Active)
        {
            Heading(Content, "找东西");
            Note(From(Finds.UnlockLevel, "每天会有三样东西等你帮忙找"));
            return;
        }
        var finds = Finds.Ensure();
        // Until the finds are ready, the section is left out together with its heading.
        if (!finds.Ready) return;
        Heading(Content, Loc.F("今天帮忙找 {0}/{1}", finds.FoundToday, Finds.Daily));
        for (var k = 0; k < Finds.Daily; k++)
        {
            // The loop variable k is shared by the closures of all passes; without this copy a
            // later press would ask for Finds.Daily, one past the last thing.
            var (which, done) = (k, finds.Found(k));
            var line = Checked(finds.ThingOf(k).owner, done);
            if (done) continue;
            (line.Name, line.Pickable) = ("find-" + k, true);
            line.Add(Text("去附近看看", FontS, AccentInk)).Shrink = 0;
            Press(line, () => Hud.Panel<LostThings>().Hint(which), onRelease: true);
        }
        Note(finds.Total == 0 ? "它们就落在镇上的石板路上。空手时点到就算找到" : Loc.F("空手时点到它就算找到。一共帮忙找回了 {0} 样", finds.Total));
    }

    void Mail()
    {
        if (!Letters.Active)
        {
            // The promise appears just one level ahead: with an UnlockLevel of 4 it shows at Level
            // 3, and at 2 there is not even a heading.
            if (Wishes.Level != Letters.UnlockLevel - 1) return;
            Heading(Content, "来信");
            Note(From(Letters.UnlockLevel, "你不在的时候居民会给你写信"));
            return;
        }
        Heading(Content, Letters.Kept.Count == 0 ? "来信" : Loc.F("来信 {0} 封", Letters.Kept.Count));
        if (Letters.Kept.Count == 0) Note("离开半天再回来，会有人给你写信");
        // Takes from the end of Kept, last letter first: of five kept, indexes 4, 3 and 2 are
        // shown, while the heading still says five.
        foreach (var letter in Letters.Kept.Reverse().Take(3))
        {
            var card = Card();
            var top = Spread(card);
            Beside(top, letter.from, FontS, AccentInk, bold: true);
            top.Add(Text(letter.day, FontS, InkSoft));
            card.Add(Para(letter.text, FontS, Ink)).MarginTop = 4;
        }
    }

    void Photos()
    {
        if (PhotoTasks.Active)
        {
            Heading(Content, Loc.F("拍照任务 {0}/{1}", PhotoTasks.DoneCount, PhotoTasks.Tasks.Count));
            // Done goes by a task's position in the list, hence Index.
            foreach (var (k, task) in PhotoTasks.Tasks.Index()) Checked(task.text, PhotoTasks.Done(k));
            Note("点右上角的相机看景，按快门拍下来就算");
        }
        else if (Wishes.Level == Island.Kind.Photos.Level - 1)
        {
            Heading(Content, "拍照任务");
            Note(From(Island.Kind.Photos.Level, "会有几张照片等你去拍"));
        }
    }

    void News()
    {
        Heading(Content, Loc.F("见闻 {0}/{1}", Events.SeenCount, Events.Kinds.Length));
        var chips = Grid(Content);
        foreach (var (k, kind) in Events.Kinds.Index())
        {
            // A kind not yet seen keeps its place under question marks, so the chips agree in
            // number with the heading.
            var seen = Events.HasSeen(k);
            var chip = chips.Add(Text(seen ? kind.name : "？？", FontS, seen ? AccentInk : InkSoft));
            (chip.Height, chip.Radius, chip.BackgroundColor) = (32, 16, seen ? AccentTint : Well);
            (chip.MarginRight, chip.MarginBottom) = (6, 6);
            Pad(chip, 0, 12);
        }
        Note("镇上时不时有新鲜事，点左上角冒出来的那一条去看");
    }
}
