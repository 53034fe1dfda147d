/*
 * Listens to the mixer by rendering it by hand: Hear pulls samples from Sound.Render, and sound
 * time passes by as much as was asked for. Clips are mostly made complete through Ready first, so
 * that the making does not disturb the timing. The mixer is static and shared by the tests, which
 * is why Dispose clears the scene and then renders the remains away. The device test instead runs
 * frames and watches which audio driver SDL has open.
 */
using static SDL.SDL3;

namespace Reedhaven.Engine.Tests;

public class SoundTests : IDisposable
{
    readonly SoundSource source = new SceneObject("Source").Add<SoundSource>();
    /// <summary>
    /// Two channels of one second, which is as long as the longest stretch Hear is asked for here.
    /// </summary>
    readonly float[] scratch = new float[2 * Sound.Rate];

    /// <summary>What fades out would be heard by the next test.</summary>
    public void Dispose()
    {
        Scene.Clear();
        for (var n = 0; n < 3; n++) Hear(1);
    }

    [Fact]
    public void AFinishedSourceIsAtZeroAndAPausedOneStaysWhereItIs()
    {
        // The clip lasts 0.5 s. After 0.3 s played and 0.3 s paused the time must still be near
        // 0.3, and the 0.4 s after resuming is more than the 0.2 s left.
        source.Clip = Ready(new Clip("tone", new float[Sound.Rate / 2], Sound.Rate));
        source.Play();
        Hear(0.3f);
        source.Pause();
        Hear(0.3f);
        Assert.False(source.Playing);
        Assert.Equal(0.3f, source.Time, 0.08f);

        source.Resume();
        Assert.True(source.Playing);
        Hear(0.4f);
        Assert.False(source.Playing);
        Assert.Equal(0, source.Time);
    }

    /// <summary>A sine of whole waves must come out as one endless sine, at any pitch.</summary>
    [Theory]
    [InlineData(1, Sound.Rate)]
    [InlineData(0.8f, 32000)]
    public void ALoopHasNoSeam(float pitch, int rate)
    {
        // Twenty waves in a tenth of a second make 200 Hz, and the last sample leads straight back
        // to the first.
        var wave = new float[rate / 10];
        for (var i = 0; i < wave.Length; i++) wave[i] = 0.2f * MathF.Sin(MathF.Tau * 20 * i / wave.Length);
        (source.Clip, source.Loop, source.Pitch) = (Ready(new Clip("sine", wave, rate)), true, pitch);
        source.Play();
        Hear(0.1f);
        var heard = Hear(0.5f);
        // A sine of amplitude 0.2 and frequency f changes by at most 0.2 · 2π · f / Rate from
        // sample to sample, with f = 160 Hz at pitch 0.8. A seam would show as a bigger jump. The
        // channels are interleaved, so neighbours in one channel lie two apart.
        var steepest = 0.2f * MathF.Tau * 200 * pitch / Sound.Rate;
        for (var i = 2; i < heard.Length; i += 2) Assert.InRange(MathF.Abs(heard[i] - heard[i - 2]), 0, 1.02f * steepest);
        Assert.True(source.Playing);
    }

    [Fact]
    public void ASourceWaitsForWhatIsStillBeingMade()
    {
        using var go = new ManualResetEventSlim();
        // The maker announces half a second as ready and then blocks, which leaves the clip
        // unfinished for as long as the test likes.
        source.Clip = new Clip("late", 1, Sound.Rate, 1, r =>
        {
            r.Left.AsSpan().Fill(0.25f);
            r.Ready = Sound.Rate / 2;
            go.Wait();
        });
        source.Play();
        Assert.Equal(0, source.Time);
        // The samples are made while the test goes on, so it renders in small steps until the
        // source has begun to move.
        SpinWait.SpinUntil(() =>
        {
            Hear(0.01f);
            return source.Time > 0;
        }, TimeSpan.FromSeconds(30));
        Hear(1);
        Assert.True(source.Playing);
        Assert.InRange(source.Time, 0.45f, 0.5f);

        go.Set();
        // Samples comes after the maker was let go, so the rest of the clip is there before the
        // next second is rendered.
        source.Clip.Samples();
        Hear(1);
        Assert.False(source.Playing);
    }

    [Fact]
    public void ManyLoudVoicesStayBelowTheCeiling()
    {
        var loud = new float[Sound.Rate];
        for (var i = 0; i < loud.Length; i++) loud[i] = MathF.Sin(MathF.Tau * 200 * i / Sound.Rate);
        var clip = Ready(new Clip("loud", loud, Sound.Rate));
        for (var n = 0; n < 12; n++) Sound.PlayAt(clip, default, 1);
        // Twelve equal voices of amplitude 1 would add up to 12. The upper bound shows that the
        // mix is held down, the lower one that it is not simply silent.
        Assert.InRange(Hear(0.5f).Max(MathF.Abs), 0.3f, 0.51f);
        Hear(1);
    }

    [Fact]
    public void ADeviceThatComesLaterIsFound()
    {
        // SDL has no driver called "none", so opening fails at first. Its "dummy" driver needs no
        // hardware, and the running frames must find it without a second Begin.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "none");
        SoundDevice.Begin();
        try
        {
            Assert.False(Plays(0.5f));
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
            Assert.True(Plays(20));
        }
        finally
        {
            SoundDevice.Close();
            SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        }
        Assert.Null(SDL_GetCurrentAudioDriver());

        static bool Plays(float seconds)
        {
            var frames = new FrameLoop();
            return SpinWait.SpinUntil(() =>
            {
                frames.Run(0.01f);
                return SDL_GetCurrentAudioDriver() is not null;
            }, TimeSpan.FromSeconds(seconds));
        }
    }

    static Clip Ready(Clip clip)
    {
        clip.Samples();
        return clip;
    }

    float[] Hear(float seconds)
    {
        // The count is cut to whole frames before it is doubled, so both channels get the same
        // number of samples.
        var heard = new float[2 * (int)(seconds * Sound.Rate)];
        Sound.Render(heard, scratch);
        return heard;
    }
}
