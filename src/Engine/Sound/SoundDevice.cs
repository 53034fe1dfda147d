using SDL;
using static SDL.SDL3;

namespace Reedhaven.Engine;

/// <summary>Hands what is mixed to the loudspeakers. The system moves it on when another device is plugged in.</summary>
public static unsafe class SoundDevice
{
    static readonly float[] stretch = new float[Mixer.Rate / 100 * 2];
    static Thread? thread;
    static volatile bool ending;

    /// <summary>Opens the device when the first pictures have been shown, for that takes a while.</summary>
    public static void Begin() => Sequence.Start(OpenLater());

    static IEnumerator<Wait?> OpenLater()
    {
        yield return null;
        yield return null;
        Open();
    }

    static void Open()
    {
        var device = OpenDefault();
        if (device == 0)
        {
            Log.Warning($"[Sound] no device plays ({SDL_GetError()}); the game goes on in silence");
            // Time passes for music and loops all the same.
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
            device = OpenDefault();
            if (device == 0) return;
        }
        var spec = Format;
        SDL_AudioStream* ahead = SDL_CreateAudioStream(&spec, null), prompt = SDL_CreateAudioStream(&spec, null);
        SDL_BindAudioStream(device, ahead);
        SDL_BindAudioStream(device, prompt);
        ending = false;
        thread = new Thread(() =>
        {
            for (var gain = 1f; !ending || gain > 0; Thread.Sleep(5))
            {
                // Behind a minimised window the game is silent, and all sounds stand still. A sudden cut would click, and
                // so would a quick fade: the device takes a new level only every twenty milliseconds.
                var wanted = ending || Sound.Muted || App.Paused ? 0 : 1;
                if (gain != wanted) SDL_SetAudioDeviceGain(device, gain = Maths.MoveTowards(gain, wanted, ending ? 0.03f : 0.01f));
                if (App.Paused && gain == 0) continue;
                Fill(ahead, Sound.Ahead, 0.6f);
                Fill(prompt, Sound.Prompt, 0.03f);
            }
        }) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        thread.Start();
    }

    public static void Close()
    {
        if (thread is null) return;
        ending = true;
        thread.Join();
        thread = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    static SDL_AudioSpec Format => new() { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };

    static SDL_AudioDeviceID OpenDefault()
    {
        var spec = Format;
        return SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) ? SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec) : 0;
    }

    static void Fill(SDL_AudioStream* stream, Mixer mixer, float seconds)
    {
        var wanted = (int)(seconds * Mixer.Rate) * 2 * sizeof(float);
        while (SDL_GetAudioStreamQueued(stream) < wanted)
        {
            mixer.Render(stretch);
            fixed (float* samples = stretch)
                if (!SDL_PutAudioStreamData(stream, (nint)samples, stretch.Length * sizeof(float))) return;
        }
    }
}
