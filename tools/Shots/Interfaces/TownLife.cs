/*
 * Shows letters, questions, residents, games and the wish sheet over a living town. Build first
 * stores a town's progress and has the classes concerned reload it, and only then builds the
 * island. Before takes one pair of window and page at a time by counting turns, so it must run
 * once for each look, in order. The pages share one town and one toolbar, and a page may find what
 * the page before it left.
 */
namespace Reedhaven.Shots;

/// <summary>What the town has to tell and to play with, over its streets, in all kinds of windows.</summary>
public sealed class TownLife : IslandShot
{
    static readonly (int Width, int Height, bool Phone, float Hour)[] windows =
    [
        (1280, 720, false, 13),
        (1280, 720, false, 21),
        (800, 600, false, 13),
        (700, 1000, false, 21),
        (590, 1278, true, 13),
    ];

    static readonly Action<Toolbar>[] pages =
    [
        Letter,
        Question,
        Resident,
        static t => Play("play-interact"),
        static t => Open(t, "tab-0", atEnd: false),
        static t => Open(t, "tab-0", atEnd: true),
        static t => Open(t, "tab-1", atEnd: false),
    ];

    int turn;

    protected override bool ShowsInterface => true;

    /// <summary>
    /// All pages of one window come before the next window, in step with the division by
    /// pages.Length in Before.
    /// </summary>
    public override IReadOnlyList<Look> Looks =>
        [.. windows.SelectMany(static w => pages.Select(_ => From(new Vector3(0, 0.3f, 0), 9, 0.8f, hour: w.Hour) with { Width = w.Width, Height = w.Height }))];

    public override void Build()
    {
        // A town on its way
        Preferences.Set("rh.wishes", """{"started":true,"granted":10,"goals":[0,1,2,3,4,5,6,7,8,10,14,15],"wishes":[{"kind":18},{"kind":12,"got":2},{"kind":3}]}""");
        Preferences.Set("rh.almanac.v1", "walk,skylantern");
        // A set of flags in one number: bits 0, 9 and 13 give 1 + 512 + 8192 = 8705.
        Preferences.Set("rh.events", 1 << 0 | 1 << 9 | 1 << 13);
        Preferences.Set("rh.choices", "别名=0");
        Preferences.Set("rh.letters", """{"seen":1,"unread":1,"kept":[{"from":"船娘阿秀","day":"12月20日","text":"你不在的这好些日子，下了一场小雪，孩子们在街上堆了雪人。货郎来过三趟，回回都问你什么时候回来。枕水镇，这名字起得好，夜里听得见水声。大家都念着你。"}]}""");
        Preferences.Set("rh.finds", "");
        Preferences.Set("rh.photos", 1 << 0 | 1 << 4);
        // The reloads come after all the values are stored, so that each class reads the finished
        // state.
        Wishes.Reload();
        Almanac.Reload();
        Events.Reload();
        Letters.Reload();
        PhotoTasks.Reload();
        // The town moves in without anything stored.
        _ = (Wishes.Granted, Almanac.Count, Events.SeenCount, Events.TownName, Letters.Unread, PhotoTasks.DoneCount);
        base.Build();
    }

    public override void Before(Look look)
    {
        var (window, page) = (windows[turn / pages.Length], pages[turn % pages.Length]);
        turn++;
        var bar = Scene.First<Toolbar>()!;
        bar.forcePhone = window.Phone;
        bar.CloseSheets();
        bar.Panel<ResidentCard>().Close();
        bar.brush!.SetTool(Tool.Tree);
        bar.brush.SetTool(Tool.Look);
        // True on the first page of each window, at turns 0, 7, 14 and so on. The other pages go
        // on with the camera as it stands.
        if (page == pages[0]) base.Before(look);
        Pointer.Wait(2);
        page(bar);
        Pointer.Wait();
    }

    static void Letter(Toolbar bar) => bar.Panel<AskCard>().OpenLetter();

    static void Question(Toolbar bar)
    {
        bar.Kept<WishWatch>().News.Enqueue((Wishes.Event.Granted, "雨天出门的阿婆的心愿实现了"));
        bar.Panel<EventPill>().Say("三样都找到了，大家都谢谢你");
        bar.brush!.SetTool(Tool.Tree);
        bar.Panel<AskCard>().Ask(14);
    }

    /// <summary>
    /// Click needs "ask-first" to be in the document already, so the place of this page, right
    /// after Question, matters.
    /// </summary>
    static void Resident(Toolbar bar)
    {
        Pointer.Click("ask-first");
        var (people, camera) = (Scene.First<Townsfolk>()!, Scene.MainCamera!);
        var who = people.SomeoneInView(camera, 0.5f);
        if (who is null)
        {
            who = people.NearestTo(Vector3.Zero)!;
            // The camera looks near the origin, so moving it by the person's position puts the
            // person where the origin was in the picture.
            camera.Object.Position += Townsfolk.PersonPos(who);
        }
        bar.Panel<ResidentCard>().Meet(who, "这么大的鱼，今晚全家有口福了！");
    }

    static void Play(string chip)
    {
        // Together with the comment's wait below, 45 frames of 0.05 seconds make 2.25 seconds.
        Pointer.Click(chip);
        // Somebody speaks after a while.
        Pointer.Wait(45);
    }

    static void Open(Toolbar bar, string tab, bool atEnd)
    {
        bar.Show<WishSheet>();
        // The sheet goes back to the top first, so a position left by an earlier page doesn't
        // carry over. Frames pass on both sides of the change, so that Range is current when read
        // and the new position is laid out.
        Scroll(0);
        Pointer.Click(tab);
        if (atEnd) Scroll(1);

        void Scroll(float part)
        {
            Pointer.Wait(2);
            var views = new List<ScrollView>();
            bar.Root.FindAll(views);
            foreach (var view in views) view.Position = part * view.Range;
            Pointer.Wait(2);
        }
    }
}
