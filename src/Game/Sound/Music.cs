/*
 * Keeps a shuffled order of track indices and two sound sources that trade roles: a plays the
 * current track while b carries the one that fades out. Next walks the order through Advance, and
 * Begin swaps the sources and restarts the fade; OnFrame then moves both volumes and calls Next
 * again near the end of a clip. The sources and the first order are made in OnCreate, which has to
 * run before the rest. As order holds indices into Tracks, Shuffle must follow each change of
 * Tracks or Playlist.
 */
namespace Reedhaven;

/// <summary>Plays a shuffled list of tracks, each faded into the next.</summary>
public sealed class Music : Component
{
    /// <summary>Seconds in which one track hands over to the next.</summary>
    const float Crossfade = 4;

    /// <summary>One piece of music.</summary>
    public sealed class Track
    {
        public string id = "", title = "", artist = "", mood = "", license = "", licenseUrl = "", sourceUrl = "", file = "";
        public List<string> playlists = [];
        public float gainDb;
        public bool attributionRequired;
    }

    public static Music? Instance { get; private set; }

    readonly List<int> order = [];
    SoundSource a = null!, b = null!;
    int pos = -1;
    float fade = 1;

    /// <summary>How loud the last track was when the next one began.</summary>
    float tail;

    public List<Track> Tracks { get; private set; } = [];

    /// <summary>The track that plays.</summary>
    public Track? Now { get; private set; }

    public bool Playing
    {
        // This is the player's wish as kept in the preferences, not whether a source sounds at the
        // moment.
        get => Preferences.Int("rh.music.on") == 1;
        private set => Preferences.Set("rh.music.on", value ? 1 : 0);
    }

    public float Volume
    {
        get => Preferences.Float("rh.music.volume", 0.5f);
        set => Preferences.Set("rh.music.volume", Maths.Clamp01(value));
    }

    /// <summary>Some worlds have one list only.</summary>
    public string Playlist
    {
        get => Island.Kind.Sounds.Playlist ?? Preferences.String("rh.music.list", "guofeng");
        // Where the world fixes the list, nothing is stored, so the player's choice for other
        // worlds stays as it was.
        private set { if (Island.Kind.Sounds.Playlist is null) Preferences.Set("rh.music.list", value); }
    }

    public string Credit => Now is not { } t ? "" : $"{t.title} · {t.artist}" + (t.attributionRequired ? $"（{t.license}）" : "");

    /// <summary>
    /// Decibels become a factor on a base of 0.45: a gain of 3.4 gives 0.45 × 1.48, about 0.67, and
    /// 0.33 at the default volume. The volume is applied after the clamp, so 0 still mutes.
    /// </summary>
    public float Level(Track? track) => track is null ? 0 : Volume * Maths.Clamp(0.45f * MathF.Pow(10, track.gainDb / 20), 0.1f, 1);

    public override void OnCreate()
    {
        Tracks = AudioIndex.Read("Audio/audio-index").tracks;
        (a, b) = (Source(), Source());
        Shuffle();
    }

    public override void OnEnable() => Instance = this;

    public override void OnDisable()
    {
        // Another instance may have taken the place by now, and it must not be cleared.
        if (Instance == this) Instance = null;
    }

    public override void OnStart()
    {
        if (Island.Kind.Sounds.Playlist is not null)
        {
            Tracks = Island.Kind.Sounds.Tracks(Tracks);
            // The order made in OnCreate points into the replaced list and would be wrong or out
            // of range.
            Shuffle();
        }
        if (App.IsPlaying && Playing) Next();
    }

    public override void OnFrame()
    {
        if (!App.IsPlaying) return;
        var step = Clock.UnscaledStep / Crossfade;
        fade = MathF.Min(fade + step, 1);
        a.Volume = Level(Now) * fade;
        // Scaling the step by the starting loudness brings any tail to zero in the same four
        // seconds, quiet or loud.
        b.Volume = Maths.MoveTowards(b.Volume, 0, tail * step);
        if (b is { Volume: 0, Clip: not null }) DropTail();

        if (!Playing || a.Clip is not { } clip) return;
        // A playing clip hands over four seconds before its end. A silent source counts as
        // finished only at time 0 and after the full fade, so a track that has just begun is not
        // skipped.
        if (a.Playing ? a.Time > clip.Length - Crossfade : a.Time == 0 && fade >= 1) Next();
    }

    /// <summary>Starts the next track that can be played; the same again only where there is no other.</summary>
    public void Next()
    {
        if (order.Count == 0) return;
        Playing = true;
        // Tracks whose clip does not load are passed over, and the count of tries ends the loop
        // when none does.
        for (var tries = order.Count; tries > 0; tries--)
        {
            Advance();
            if (Tracks[order[pos]] != Now && Begin(Tracks[order[pos]])) return;
        }
        if (Now is not null) Begin(Now);
    }

    void Advance()
    {
        var last = pos < 0 ? -1 : order[pos];
        pos = (pos + 1) % order.Count;
        // Only a wrap from the last place to the first shuffles again; the first step after a
        // Shuffle has no last track and keeps the fresh order.
        if (order.Count < 2 || pos != 0 || last < 0) return;
        Shuffle();
        pos = 0;
        // No track follows itself.
        if (order[0] == last) (order[0], order[^1]) = (order[^1], order[0]);
    }

    bool Begin(Track track)
    {
        if (Res.Load<Clip>("Audio/" + Path.ChangeExtension(track.file, null)) is not { } clip) return false;
        // Frees b before the swap; a tail still fading from an earlier change is cut off here.
        DropTail();
        (a, b) = (b, a);
        tail = b.Volume;
        (a.Clip, a.Volume, a.Time) = (clip, 0, 0);
        a.Play();
        Now = track;
        fade = 0;
        return true;
    }

    public void SetPlaylist(string id)
    {
        if (id == Playlist) return;
        Playlist = id;
        Shuffle();
        // While the music is off, the old clip stays in its source: Toggle resumes it, and the new
        // list is heard from the next track on.
        if (Playing) Next();
    }

    public void Toggle()
    {
        Playing = !Playing;
        if (!Playing)
        {
            a.Pause();
            DropTail();
        }
        else if (a.Clip is not null) a.Resume();
        else Next();
    }

    void DropTail()
    {
        b.Stop();
        (b.Clip, b.Volume) = (null, 0);
    }

    void Shuffle()
    {
        order.Clear();
        for (var i = 0; i < Tracks.Count; i++)
            if (Tracks[i].playlists.Contains(Playlist)) order.Add(i);
        // A list that no track belongs to falls back to all tracks instead of silence.
        if (order.Count == 0)
            for (var i = 0; i < Tracks.Count; i++) order.Add(i);
        for (var n = order.Count; n >= 2; n--)
        {
            // Draws from the first n places and moves the pick to the end of them, where later
            // rounds leave it alone.
            var j = Chance.Range(0, n);
            (order[j], order[n - 1]) = (order[n - 1], order[j]);
        }
        pos = -1;
    }

    SoundSource Source() => Object.Add<SoundSource>(static s => s.Volume = 0);
}
