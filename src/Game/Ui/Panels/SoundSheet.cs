/*
 * Fills the sheet with either noises or music, as the kept Tab says. The noise half is built from
 * one snapshot of the audible noises, which Presets, Listening and the tiles share. Clicks write
 * to AmbientAudio and then build again, because marks and captions are fixed at build time. The
 * sliders write their levels straight through without a rebuild.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>What is heard: the sounds of the place, mixed by the player or following the weather, and music.</summary>
public sealed partial class SoundSheet : SheetPanel
{
    /// <summary>A sound fainter than this counts as silent, and one that is turned down stays a little above it.</summary>
    const float Silent = 0.01f, Faint = 0.02f;

    sealed class Tab
    {
        public bool Music;
    }

    protected override string Name => "声音";

    protected override void Fill()
    {
        // Forgets the label of an earlier music tab, so that Update writes no track until
        // FillMusic has set it again.
        title = null;
        var tab = Kept<Tab>();
        Segments(Content, ["环境声", "音乐"], tab.Music ? 1 : 0, i =>
        {
            // Stored before Render, since Fill reads it to pick the half to build.
            tab.Music = i == 1;
            Render();
        });
        if (tab.Music) FillMusic();
        else if (AmbientAudio.Instance is { } audio) FillNoises(audio);
    }

    void FillNoises(AmbientAudio audio)
    {
        // The test is strict: a level of exactly 0.01 is silent and gets no slider.
        var heard = audio.Noises.Where(n => audio.NoiseLevel(n.id) > Silent).ToArray();
        Presets(audio, heard);
        Listening(audio, heard);
        Following(audio);

        Heading(Content, "声音");
        var grid = Grid(Content);
        foreach (var noise in audio.Noises)
        {
            var on = heard.Contains(noise);
            Tile(grid, ContentW, 4, IconOf(noise), NameOf(noise), on, () =>
            {
                // A lit tile silences its noise, an unlit one starts it at 0.6. The value of on
                // dates from the build, so it has to be built anew after a click.
                audio.SetNoise(noise.id, on ? 0 : 0.6f);
                AmbientAudio.Muted = false;
                RenderAbove();
            }).Name = noise.id;
        }

        Heading(Content, "音量");
        Level(Content, Island.Kind.Sounds.Level, audio.Ambience, v => audio.Ambience = v);
        Level(Content, "白噪音总量", audio.NoiseMaster, v => audio.NoiseMaster = v);
    }

    void Presets(AmbientAudio audio, AmbientAudio.NoiseInfo[] heard)
    {
        var grid = Grid(Content);
        grid.MarginTop = 10;
        foreach (var (icon, name, mix) in Island.Kind.Sounds.Scenes)
        {
            // Equal counts and every sound of the mix audible mean that nothing else is heard,
            // provided a mix names each sound once. With two sounds in the mix and three heard, 3
            // != 2 leaves the pill unlit. Levels are not compared, so turning one down keeps the
            // scene lit.
            var on = heard.Length == mix.Length && Array.TrueForAll(mix, m => audio.NoiseLevel(m.id) > Silent);
            Pill(grid, ContentW, icon, name, on, () =>
            {
                // Clears whatever else was playing, so that a scene replaces the mix instead of
                // adding to it. A press on a lit scene stops here and leaves silence.
                Silence(audio);
                if (!on)
                    foreach (var (id, level) in mix) audio.SetNoise(id, level);
                AmbientAudio.Muted = false;
                Render();
            }).Name = icon;
        }
    }

    static void Silence(AmbientAudio audio)
    {
        foreach (var noise in audio.Noises) audio.SetNoise(noise.id, 0);
    }

    void Listening(AmbientAudio audio, AmbientAudio.NoiseInfo[] heard)
    {
        (string, Action) mute = (AmbientAudio.Muted ? "恢复" : "静音", () =>
        {
            // Flips the mute and leaves the levels as they are; Render then swaps the caption.
            AmbientAudio.Muted = !AmbientAudio.Muted;
            Render();
        });
        if (heard.Length == 0)
        {
            Heading(Content, "正在听", mute);
            Content.Add(Para(Island.Kind.Sounds.Nothing, FontS, InkSoft)).MarginBottom = 4;
            return;
        }
        // The last one keeps its place when the other comes and goes.
        Heading(Content, "正在听", ("全部停止", () =>
        {
            Silence(audio);
            Render();
        }), mute);
        // A slider pulled to 0 stores 0.02, which is above the 0.01 limit, so its row survives the
        // next build and can be turned up again.
        foreach (var noise in heard)
            Level(Content, NameOf(noise), audio.NoiseLevel(noise.id), v => audio.SetNoise(noise.id, MathF.Max(Faint, v)), IconOf(noise), labelWidth: 72);
    }

    /// <summary>Kinds that follow the weather: those that sound now, and those that are switched off.</summary>
    void Following(AmbientAudio audio)
    {
        Heading(Content, "跟着天气");
        var grid = Grid(Content);
        foreach (var (kind, name, icon) in Island.Kind.Sounds.Auto)
        {
            var on = audio.AutoOn(kind);
            // A kind that is switched on but not sounding now is left out. One that is switched
            // off stays in view, so that it can be switched on again.
            if (on && !audio.AutoNow.Contains(kind)) continue;
            Tile(grid, ContentW, 4, icon, name, on, () =>
            {
                audio.SetAuto(kind, !on);
                Render();
            }).Name = "auto-" + kind;
        }
        // An empty grid means that no kind is switched off and none sounds now, which calls for
        // the other text.
        Content.Add(Para(grid.Count > 0 ? Island.Kind.Sounds.Following : Island.Kind.Sounds.Quiet, FontS, InkSoft));
    }

    static string IconOf(AmbientAudio.NoiseInfo noise) => Island.Kind.Sounds.IconOf(noise.id);

    /// <summary>Some titles go on with where the sound was taken.</summary>
    static string NameOf(AmbientAudio.NoiseInfo noise) => noise.title.Split('·')[0].Trim();
}
