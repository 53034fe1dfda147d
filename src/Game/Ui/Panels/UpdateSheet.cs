/*
 * Polls UpdateCheck from Update and brings up the sheet when there is news. Fill then lists the
 * notes of the version found, with a button that opens the download and one that puts it off.
 * HasNews is the signal between the two sides, and Found holds what is shown.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>Tells of a newer version, what is new in it, and where to get it.</summary>
public sealed class UpdateSheet : SheetPanel
{
    protected override string Name => "有新版本";

    public override void Update()
    {
        UpdateCheck.Update();
        if (!UpdateCheck.HasNews) return;
        // Taken down before showing, so one piece of news opens the sheet once and not again on
        // each Update after the player has closed it.
        UpdateCheck.HasNews = false;
        if (Open) Render();
        else Hud.Show<UpdateSheet>();
    }

    protected override void Fill()
    {
        // Nothing found leaves the sheet without content.
        if (UpdateCheck.Found is not { } found) return;
        Sub.Text = App.Version + " → " + found.version;
        if (found.notes.Count > 0) Heading(Content, "这一版");
        foreach (var note in found.notes)
        {
            var row = Content.Add(Box(Direction.Row));
            (row.AlignItems, row.MarginTop) = (Align.Start, 4);
            var dot = row.Add(Text("·", FontM, AccentInk, bold: true));
            (dot.Width, dot.Shrink) = (16, 0);
            row.Add(Para(note, FontM, Ink));
        }
        Content.Add(Para("下载后直接打开新版本就好，不用先卸载。你的小岛和存档都会留着。", FontS, InkSoft)).MarginTop = 12;

        var get = Content.Add(new Element { Height = 52, Radius = 26, AlignItems = Align.Center, Justify = Justify.Center, MarginTop = 16, BackgroundColor = Accent });
        Lip(get, AccentEdge, 4);
        get.Add(Text("去下载", FontM + 2, OnAccent, bold: true));
        // An empty url falls back to the general download address.
        Press(get, () => Web.Open(found.url.Length > 0 ? found.url : Addresses.Download));

        var later = Content.Add(Text("以后再说", FontS, AccentInk));
        (later.Name, later.Pickable, later.AlignSelf, later.MarginTop, later.Height) = ("update-later", true, Align.Center, 12, 32);
        Press(later, () =>
        {
            UpdateCheck.PutOff();
            Hud.CloseSheets();
        });
    }
}
