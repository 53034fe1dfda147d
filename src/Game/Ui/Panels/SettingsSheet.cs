/*
 * Builds the settings list: cards for the worlds, links to other sheets and pages, the update
 * check, market mood and picture quality. Rows appear where they have something to act on, such as
 * an address, an audio instance or townsfolk in the scene. Settings are written straight to their
 * owners; choices then call Render so that the new selection shows. Fill notes the state of the
 * update check and report in shown, and Update builds the sheet again when that state moves on.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>The way to the other worlds and to the other sheets, and how the picture looks.</summary>
public sealed class SettingsSheet : SheetPanel
{
    (int, bool) shown;

    protected override string Name => "设置";

    protected override void Fill()
    {
        // Noted before the rows are built, so a change that comes afterwards differs from it and
        // is caught by Update.
        shown = (UpdateCheck.Revision, Reports.Sending);
        Heading(Content, "世界");
        WorldCards();
        Link("history", "存档", Hud.Show<SavesSheet>).Name = "saves";
        if (AmbientAudio.Instance is not null) Link("music", "声音", Hud.Show<SoundSheet>).Name = "sound";
        Link("help", "怎么玩", () =>
        {
            Hud.CloseSheets();
            Hud.Panel<FirstTips>().Show();
        });
        if (Addresses.Privacy.Length > 0) Link("help", "隐私政策", () => Web.Open(Addresses.Privacy));
        UpdateRow();
        MarketMood();
        Picture();
        if (Music.Instance is { Tracks: [var track, ..] }) Heading(Content, "致谢：Music by " + track.artist);
        Link("help", "复制诊断信息", Toolbar.CopyDiagnostics);
        if (Addresses.Reports.Length > 0) Link("help", Reports.Sending ? "正在发送诊断…" : "发送诊断", Reports.Send);
    }

    void WorldCards()
    {
        var row = Spread(Content);
        // Takes the gaps of 10 off before dividing: 320 wide with three worlds gives (320 - 20) /
        // 3 = 100. Rounding down keeps the cards from outgrowing the row.
        var width = MathF.Floor((ContentW - 10 * (WorldKind.All.Length - 1)) / WorldKind.All.Length);
        foreach (var place in WorldKind.All)
        {
            // A world whose scene cannot be loaded gets no card, yet it was counted in the width,
            // so the others do not grow.
            if (!Scene.CanLoad(place.SceneName)) continue;
            var here = place == Island.Kind;
            var card = row.Add(new Element
            {
                Name = "world-" + place.SceneName, Width = width, Height = Phone && !Portrait ? 92 : 126, Radius = 20, Clips = true,
                BackgroundColor = Well, ImageFit = ImageFit.Cover,
            });
            // The picture comes through a callback; until then the card shows its plain
            // background.
            Resources.Later<Texture>(place.Card, picture => card.BackgroundImage = picture);
            Border(card, Accent, here ? 3 : 0);
            var name = card.Add(Text(place.Title, FontS, Ink));
            (name.Absolute, name.Left, name.Bottom, name.BackgroundColor, name.Radius) = (true, 10, 10, Paper, 12);
            Pad(name, 5, 12);
            Press(card, () => { if (!here) Hud.GoTo(place.SceneName, place.Title); });
        }
    }

    Element Link(string icon, string label, Action click) => Link(icon, label, Ink, Icon("chevron", 18, Ink), click);

    /// <summary>
    /// A tone other than Ink also makes the label bold, which is how a found update stands out.
    /// </summary>
    Element Link(string icon, string label, Color tone, Element end, Action click)
    {
        var row = Content.Add(Box(Direction.Row));
        (row.Pickable, row.Height, row.MarginTop) = (true, 48, 4);
        row.Add(Icon(icon, 24, Ink));
        var name = row.Add(Text(label, FontM, tone, bold: tone != Ink));
        (name.MarginLeft, name.Grow, name.TextAlign) = (12, 1, TextAlign.MiddleLeft);
        // The chevron is turned half round to serve as the row's arrow; text at the end stays
        // upright.
        if (end is not Label) end.Rotation = 180;
        row.Add(end);
        Press(row, click, onRelease: true);
        return row;
    }

    void UpdateRow()
    {
        if (UpdateCheck.Source.Length == 0) return;
        var found = UpdateCheck.Found;
        // The first that applies wins: a running check, a found version, the note of the last
        // check, then the plain invitation.
        var label = UpdateCheck.Busy ? "正在检查…" : found is not null ? "有新版本 " + found.version : UpdateCheck.Note.Length > 0 ? UpdateCheck.Note : "检查更新";
        // The press acts on the version known when the row was built: it opens the update sheet if
        // there was one, and otherwise starts a check.
        Link("refresh", label, found is not null && !UpdateCheck.Busy ? AccentInk : Ink, Text("当前 " + App.Version, FontS, InkSoft), () =>
        {
            if (found is not null) Hud.Show<UpdateSheet>();
            else UpdateCheck.Begin(byHand: true);
        }).Name = "update";
    }

    void MarketMood()
    {
        // The desert and scenes without townsfolk have no market to set.
        if (Island.Desert || Scene.First<Townsfolk>() is null) return;
        Heading(Content, "市集氛围");
        Choice(Content, 38, ["清幽", "热闹", "赶集"], Townsfolk.Liveliness, level =>
        {
            Townsfolk.SetLiveliness(level);
            Render();
        }, "mood-");
    }

    void Picture()
    {
        // Resetting covers the three sliders' settings and both choices: preset 1 is the standard
        // picture, grass 0 the lush one.
        Heading(Content, "画面", ("恢复默认", () =>
        {
            PictureSettings.Reset();
            (FramePacer.Preset, GrassField.Quality) = (1, 0);
            Render();
        }));
        var line = Spread(Content);
        line.Margin = new Sides(0, 2, 0, 6);
        line.Add(Text("画质", FontS, Ink)).Shrink = 0;
        var hint = line.Add(Text(Device.HasTouchscreen ? "简洁手机更凉快，精细画面更细" : "简洁更省电，精细画面更细", FontS, InkSoft));
        (hint.TextWraps, hint.TextAlign, hint.MarginLeft) = (true, TextAlign.MiddleRight, 12);
        // The preset also moves the grass. Simple (0) sets it to 2 and fine (2) to 0. Standard (1)
        // restores 0 if the player comes from simple with grass at 2; coming from simple with
        // grass at 1, the player's own choice stays.
        Choice(Content, 44, ["简洁", "标准", "精细"], FramePacer.Preset, preset =>
        {
            // Who leaves the simple picture gets back the grass that it took
            if (preset != 1 || FramePacer.Preset == 0 && GrassField.Quality == 2) GrassField.Quality = preset == 0 ? 2 : 0;
            // Set after the grass, because the condition above needs the preset that is being
            // left.
            FramePacer.Preset = preset;
            Render();
        }, "quality-").MarginBottom = 8;

        // The sliders write their value without Render, as a new build would replace the control
        // being dragged.
        Level(Content, "亮度", PictureSettings.Brightness, v => PictureSettings.Brightness = v, labelWidth: 60);
        Level(Content, "对比度", PictureSettings.Contrast, v => PictureSettings.Contrast = v, labelWidth: 60);
        Level(Content, "饱和度", PictureSettings.Saturation, v => PictureSettings.Saturation = v, labelWidth: 60);

        var grass = Spread(Content);
        grass.Margin = new Sides(0, 6, 0, 4);
        grass.Add(Text("草地效果", FontS, Ink));
        // Changes the grass alone and leaves the preset, so the two can be combined freely until a
        // preset moves the grass again.
        Choice(Content, 36, ["茂密", "适中", "简洁"], GrassField.Quality, quality =>
        {
            GrassField.Quality = quality;
            Render();
        }, "grass-").MarginBottom = 8;
    }

    /// <summary>A check or a report may end while the sheet is open.</summary>
    public override void Update()
    {
        // Render runs Fill, which notes the new state, so one change does not keep rebuilding the
        // sheet.
        if (Open && shown != (UpdateCheck.Revision, Reports.Sending)) Render();
    }
}
