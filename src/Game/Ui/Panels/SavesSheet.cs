/*
 * Lists the save slots and lets the player begin, open, rename, share, copy and delete them. Fill
 * builds the whole sheet from Saves and from the Doing object behind Now; the buttons change that
 * object and call Render, which runs Fill again. Opening clears most of that state and starts a
 * picture of the current island, which Update puts into the active card when it is done. New and
 * chosen slots both end in OpenSave, which has Hud load the scene.
 */
using System.Globalization;
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>The saves of the open world: begin, open, copy, name and delete them, and visit the islands of friends.</summary>
public sealed partial class SavesSheet : SheetPanel
{
    /// <summary>Seconds in which a second press deletes.</summary>
    const float ArmedFor = 3;

    /// <summary>A day before the calendar ends, for time zones are still to be added.</summary>
    static readonly long LastDay = DateTimeOffset.MaxValue.AddDays(-1).ToUnixTimeSeconds();

    /// <summary>What the player has begun on this sheet.</summary>
    sealed class Doing
    {
        /// <summary>The slot whose actions are open, whose name is being written, and that the next press deletes.</summary>
        public string? Menu, Renaming, Armed;
        /// <summary>
        /// The name as typed so far, kept here because a new build of the sheet replaces the field.
        /// </summary>
        public string Name = "";
        /// <summary>
        /// Unscaled clock time at which Armed lapses.
        /// </summary>
        public double ArmedUntil;
        public bool Importing;
        public string Code = "", Problem = "";
    }

    /// <summary>
    /// Not null while the picture begun by Opening is still awaited.
    /// </summary>
    Sequence? picturing;
    /// <summary>
    /// Picture box of the active slot's card, set by Card, so that Update can fill it without
    /// building the sheet again.
    /// </summary>
    Element? pictureOfActive;

    Doing Now => Kept<Doing>();
    Island? Land => Brush?.island;
    /// <summary>
    /// False as well when there is no island.
    /// </summary>
    bool Temporary => Land is { SaveIsProtected: true };

    protected override string Name => "存档";
    protected override float GreatestShare => 0.86f;

    protected override void Opening()
    {
        // Runs before the first Fill, so the sheet opens without a menu, a rename or an armed
        // delete left from last time. Code is left alone, so a pasted share code outlives closing
        // the sheet.
        var now = Now;
        (now.Menu, now.Renaming, now.Armed, now.Importing, now.Problem) = (null, null, null, false, "");
        if (!Temporary) picturing = Saves.TakePicture(Scene.MainCamera);
    }

    /// <summary>The picture that opening the sheet has taken is there a moment later.</summary>
    public override void Update()
    {
        // Clearing the field makes this happen once per picture. If the sheet has been closed
        // meanwhile, nothing is drawn here, and the next Fill asks for the picture through Card.
        if (picturing is not { Done: true }) return;
        picturing = null;
        if (Open && pictureOfActive is { } box) ShowPicture(box, Saves.ActiveId);
    }

    protected override void Fill()
    {
        Heading(Content, Loc.F("新建（{0}/{1}）", Saves.All.Count, Saves.Max));
        Beginnings();
        ImportPanel();
        if (Saves.Full) Note("存档满了，删掉一个再新建").MarginTop = 6;
        Heading(Content, Island.Desert ? "我的废土" : "我的小岛");
        // Runs backwards, so the last entry of Saves.All stands on top.
        for (var i = Saves.All.Count - 1; i >= 0; i--) Card(Saves.All[i]);
        var end = Note("改动会自动保存");
        (end.TextAlign, end.Opacity, end.Margin) = (TextAlign.MiddleCenter, 0.8f, new Sides(0, 4, 0, 8));
    }

    Label Note(string text)
    {
        var note = Content.Add(Text(text, FontS, InkSoft));
        note.TextAlign = TextAlign.MiddleLeft;
        return note;
    }

    void Beginnings()
    {
        var row = Content.Add(Box(Direction.Row));
        row.MarginBottom = 4;
        foreach (var (icon, label, start) in Island.Kind.Beginnings) Tile(icon, label, () => Begin(start), !Saves.Full);
        // Copying needs a free slot, and a temporary island cannot be copied. The last tile drops
        // its right margin so that the row ends flush with the sheet.
        Tile("copy", "复制这座岛", () => Begin(Saves.Start.Sample, copies: true), !Saves.Full && !Temporary).MarginRight = 0;

        Element Tile(string icon, string label, Action click, bool enabled)
        {
            var tile = row.Add(new Element
            {
                Name = "begin-" + icon, Grow = 1, Basis = 0, Height = 76, Radius = 18, MarginRight = 8, BackgroundColor = Well,
                AlignItems = Align.Center, Justify = Justify.Center, Opacity = enabled ? 1 : 0.55f,
            });
            var tone = enabled ? Ink : InkSoft;
            tile.Add(Icon(icon, 26, tone));
            tile.Add(Text(label, FontS, tone)).MarginTop = 6;
            // A disabled tile still receives the press; the check here swallows it.
            Press(tile, () => { if (enabled) click(); });
            return tile;
        }
    }

    /// <summary>
    /// Saves the current island first, for the new slot's scene replaces it; if that does not
    /// succeed, nothing is created. A copy also hands over the active slot's id and the island's
    /// CopySource, while the other beginnings pass null for both.
    /// </summary>
    void Begin(Saves.Start start, bool copies = false)
    {
        if (!Hud.Panel<Passage>().SaveBeforeLeaving()) return;
        GoOn(Saves.Create(start, copies ? Saves.ActiveId : null, copies ? Land?.CopySource : null));
    }

    /// <summary>Opens a slot that was just made, or says that the disk refused.</summary>
    void GoOn(string? id)
    {
        if (id is not null) OpenSave(id);
        else Toolbar.Notice(Loc.T("存档写入失败，岛上的改动还在。"));
    }

    void OpenSave(string id)
    {
        // An id that is not in the list does nothing. The scene is that of the current kind of
        // world, so slots opened here belong to it.
        if (Saves.Find(id) is { } entry) Hud.GoTo(Island.Kind.SceneName, Saves.NameOf(entry), id);
    }

    /// <summary>
    /// One slot: picture, name or name field, and the menu button, with the actions below when its
    /// menu is open. The active slot has a border, and its top row takes no press because it is
    /// open already.
    /// </summary>
    void Card(Saves.Entry e)
    {
        var active = e.id == Saves.ActiveId;
        var renaming = Now.Renaming == e.id;
        var card = Content.Add(new Element { Name = "save-" + e.id, MarginBottom = 10, Radius = 20, BackgroundColor = Well, Padding = 10 });
        Border(card, Accent, active ? 2 : 0);

        var top = card.Add(Box(Direction.Row));
        top.Pickable = !active;
        if (!active) Press(top, () => OpenSave(e.id), onRelease: true);
        // The picture is 4 to 3: 112 wide gives 84 high, 96 gives 72.
        var width = Phone && Portrait ? 112 : 96;
        var box = top.Add(new Element
        {
            Width = width, Height = MathF.Round(0.75f * width), Radius = 14, Clips = true, BackgroundColor = Paper, Shrink = 0, Pickable = false,
            AlignItems = Align.Center, Justify = Justify.Center,
        });
        ShowPicture(box, e.id);
        if (active) pictureOfActive = box;

        var words = top.Add(Box(Direction.Column));
        (words.Grow, words.Basis, words.MarginLeft) = (1, 0, 12);
        if (renaming) NameField(words, e);
        else Describe(words, e, active);

        var dots = top.Add(Coin("dots", 40, 22 / 40f));
        (dots.Name, dots.Tooltip) = ("menu-" + e.id, Loc.T("更多"));
        // A second press closes the menu. Either way a pending delete is disarmed, so it cannot
        // carry over to a menu opened later.
        Press(dots, () =>
        {
            (Now.Menu, Now.Armed) = (Now.Menu == e.id ? null : e.id, null);
            Render();
        });
        if (Now.Menu == e.id && !renaming) Actions(card, e, active);
    }

    void Describe(Element words, Saves.Entry e, bool active)
    {
        var name = words.Add(Text(Saves.NameOf(e), FontM, Ink, bold: true));
        (name.TextAlign, name.Ellipsis) = (TextAlign.MiddleLeft, true);
        name.AddClass("rh-noloc");
        var line = words.Add(Box(Direction.Row));
        (line.MarginTop, line.WrapsChildren) = (6, true);
        if (active)
        {
            var pill = line.Add(Text("正在用", FontS, AccentInk, bold: true));
            (pill.BackgroundColor, pill.Radius, pill.MarginRight, pill.Shrink) = (AccentTint, 10, 8, 0);
            Pad(pill, 3, 8);
        }
        var when = line.Add(Text(When(e.updated), FontS, InkSoft));
        when.AddClass("rh-noloc");
    }

    void NameField(Element words, Saves.Entry e)
    {
        var field = Field(words, Now.Name, Saves.NameOf(e), FontM, 40);
        field.Name = "save-name";
        // When the shortened name differs in length from the trimmed input, the field is set back
        // to the shortened one and a toast tells the limit. Otherwise the field is left alone, so
        // typing is not disturbed.
        field.Changed += name =>
        {
            Now.Name = Saves.Shorten(name);
            if (Now.Name.Length == name.Trim().Length) return;
            field.Value = Now.Name;
            Hud.ShowToast(Loc.F("名字最多 {0} 个字", Saves.NameLength));
        };
        field.Confirmed += Confirm;
        // Focus follows 50 ms later, not while the sheet is still being built.
        field.Schedule(50, field.Focus);
        var done = Button(words, "好", 34, 18, OnAccent, Accent, Confirm);
        (done.Name, done.AlignSelf, done.MarginTop) = ("save-named", Align.Start, 8);

        // Serves both the field's own confirmation and the button. Renaming is cleared before
        // Render, so the card comes back with its name as plain text.
        void Confirm()
        {
            Saves.Rename(e.id, Now.Name);
            Now.Renaming = null;
            Render();
        }
    }

    void Actions(Element card, Saves.Entry e, bool active)
    {
        var row = card.Add(Box(Direction.Row));
        row.MarginTop = 10;
        // The field starts from the stored e.name, while NameField gives the shown name from
        // NameOf as its hint. Closing the menu here hides the actions while the name is written.
        Button(row, "改名", 36, 16, Ink, Paper, () =>
        {
            (Now.Renaming, Now.Menu, Now.Name) = (e.id, null, e.name);
            Render();
        }).Name = "rename";
        Button(row, "分享码", 36, 16, AccentInk, AccentTint, () => Share(e, active)).Name = "share";
        if (active)
        {
            row.Add(Text("正在用的不能删", FontS, InkSoft));
            return;
        }
        // Both the slot and the time must match, so arming one slot leaves the others' buttons
        // plain.
        var armed = Now.Armed == e.id && Clock.UnscaledTime < Now.ArmedUntil;
        var delete = Button(row, armed ? "再点一次删除" : "删除", 36, 16, armed ? OnAccent : Alert, armed ? Alert : Paper, () => Delete(e));
        delete.Name = "delete";
        // Draws the plain button again when the time runs out. With 3 s left it waits 3020 ms; the
        // extra 20 ms put the clock past ArmedUntil, or the redraw could still find the button
        // armed.
        if (armed) delete.Schedule((int)((Now.ArmedUntil - Clock.UnscaledTime) * 1000) + 20, Render);
    }

    /// <summary>
    /// The first press arms, the second deletes. Armed at 10.0 s, a press at 12.0 deletes, but one
    /// at 13.0 is too late and arms anew.
    /// </summary>
    void Delete(Saves.Entry e)
    {
        if (Now.Armed == e.id && Clock.UnscaledTime < Now.ArmedUntil)
        {
            Saves.Delete(e.id);
            // A temporary island takes the free slot, and the sheet shows it.
            Land?.SaveNow();
            (Now.Armed, Now.Menu) = (null, null);
        }
        else (Now.Armed, Now.ArmedUntil) = (e.id, Clock.UnscaledTime + ArmedFor);
        Render();
    }

    static string When(long unix)
    {
        // Checked before the conversion, which throws for seconds outside the calendar's range.
        if (unix < 0 || unix > LastDay) return Loc.T("时间不详");
        var now = Clock.Calendar.GetLocalNow();
        var then = TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(unix), Clock.Calendar.LocalTimeZone);
        var hour = then.ToString("HH:mm", CultureInfo.InvariantCulture);
        // Compares local calendar dates, not hours passed: a save from 23:50 is yesterday's at
        // 00:10.
        if (then.Date == now.Date) return Loc.F("今天 {0}", hour);
        if (then.Date == now.Date.AddDays(-1)) return Loc.F("昨天 {0}", hour);
        // Within this year the time is shown, as "03-05 14:20"; other years give the date alone,
        // as "2023-03-05". The invariant culture keeps digits and calendar the same on all
        // devices.
        return then.ToString(then.Year == now.Year ? "MM-dd HH:mm" : "yyyy-MM-dd", CultureInfo.InvariantCulture);
    }
}
