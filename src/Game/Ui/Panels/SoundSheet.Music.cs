/*
 * Builds the music half of the sound sheet and keeps it current. Fill calls FillMusic when the
 * music tab is chosen, and that makes the labels and the toggle button. ShowTrack then rewrites
 * just those three, after the build, after a press on a player button, and from Update while the
 * sheet is open.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

// The music player
public sealed partial class SoundSheet
{
    /// <summary>
    /// Null unless the music half is built. Update takes a value here as the sign that artist and
    /// toggle exist too.
    /// </summary>
    Label? title;
    Label artist = null!;
    Element toggle = null!;

    void FillMusic()
    {
        if (Music.Instance is not { } music) return;
        var row = Content.Add(Box(Direction.Row));
        row.Margin = new Sides(0, 10, 0, 6);
        var cover = row.Add(new Element { Width = 56, Height = 56, Radius = 16, Shrink = 0, BackgroundColor = AccentTint, AlignItems = Align.Center, Justify = Justify.Center, Pickable = false });
        cover.Add(Icon("music.note", 28, AccentInk));
        var words = row.Add(Box(Direction.Column));
        (words.Grow, words.Basis, words.MarginLeft) = (1, 0, 12);
        title = words.Add(Text("", FontM, Ink));
        artist = words.Add(Text("", FontS, InkSoft));
        artist.MarginTop = 2;
        foreach (var line in (Label[])[title, artist]) (line.TextAlign, line.TextWraps) = (TextAlign.MiddleLeft, true);

        toggle = row.Add(Coin("player-play", 46));
        (toggle.Name, toggle.Tooltip, toggle.BackgroundColor, toggle[0].ImageTint) = ("music-toggle", Loc.T("播放或暂停"), Accent, OnAccent);
        Lip(toggle, AccentEdge, 3);
        Press(toggle, () => Do(music.Toggle));
        var next = row.Add(Coin("player-next", 46));
        (next.MarginLeft, next.Tooltip) = (4, Loc.T("下一首"));
        Press(next, () => Do(music.Next));

        Level(Content, "音量", music.Volume, v => music.Volume = v, labelWidth: 72);
        Level(Content, "建造音效", BuildSfx.Volume, v => BuildSfx.Volume = v);

        Heading(Content, "歌单");
        var grid = Grid(Content);
        // A playlist with no icon asset of its own gets the plain note. The mark on the chosen
        // tile is set while building, so a choice needs a Render to move it.
        foreach (var (id, name) in Island.Kind.Sounds.Playlists)
            Tile(grid, ContentW, 4, IconAsset("music." + id) is null ? "music.note" : "music." + id, name, music.Playlist == id, () =>
            {
                music.SetPlaylist(id);
                Render();
            });
        ShowTrack(music);

        void Do(Action act)
        {
            act();
            // The mute is lifted just when music plays after the act; a press that pauses leaves
            // it alone.
            if (music.Playing) AmbientAudio.Muted = false;
            ShowTrack(music);
        }
    }

    void ShowTrack(Music music)
    {
        title!.Text = music.Now?.title ?? "—";
        // With no track this line is empty while the title shows a dash.
        artist.Text = music.Now is not { } track ? "" : track.attributionRequired ? "Music by " + track.artist : track.artist;
        SetIcon(toggle[0], music.Playing ? "player-pause" : "player-play");
    }

    /// <summary>Tracks follow each other by themselves.</summary>
    public override void Update()
    {
        if (Open && title is not null && Music.Instance is { } music) ShowTrack(music);
    }
}
