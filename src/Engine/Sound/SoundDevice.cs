using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Reedhaven.Engine;

/// <summary>
/// Hands what is mixed to the loudspeakers. The system moves it on when another device is plugged in; where there is none,
/// or where the system's sound service has ended, it looks again every few seconds.
/// </summary>
public static unsafe class SoundDevice
{
    /// <summary>Held while sound begins or ends on its own thread, for then SDL must not be asked for events.</summary>
    internal static readonly Lock Changing = new();

    /// <summary>Since when that goes on, in milliseconds.</summary>
    static long since = long.MaxValue;

    /// <summary>The system's sound service does not answer. The delicate moment is over, and nobody can wait for the rest.</summary>
    internal static bool Hangs => Environment.TickCount64 - Volatile.Read(ref since) > 1000;

    static readonly float[] stretch = new float[Mixer.Rate / 100 * 2], scratch = new float[stretch.Length];
    static Thread? thread;
    static volatile bool ending, asked;

    public static void Begin()
    {
        ending = false;
        thread = new Thread(Run) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        thread.Start();
    }

    public static void Close()
    {
        ending = true;
        // A sound service that hangs must not hold the game back.
        thread?.Join(2000);
        thread = null;
    }

    static void Run()
    {
        while (!ending)
        {
            var begun = false;
            Change(() => begun = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO));
            var spec = Format;
            var device = begun ? SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec) : 0;
            if (device != 0)
            {
                Log.Info($"[Sound] plays through {SDL_GetCurrentAudioDriver()}");
                Play(device);
            }
            else
            {
                Log.Once($"[Sound] no device plays ({SDL_GetError()}); the game goes on in silence until there is one");
                HushAlsa();
            }

            // Time passes for music and loops all the same. A frame must follow, for in it SDL hears of the devices that
            // have gone, and would look for them after its end.
            asked = false;
            for (var n = 0; !ending && !asked; Thread.Sleep(10))
            {
                if (App.Paused) continue;
                Sound.Render(stretch, scratch);
                if (++n == 300) MainThread.Post(static () => asked = true);
            }
            if (begun) Change(static () => SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO));
        }
    }

    static void Change(Action step)
    {
        lock (Changing)
        {
            Volatile.Write(ref since, Environment.TickCount64);
            step();
            Volatile.Write(ref since, long.MaxValue);
        }
    }

    /// <summary>Until the game ends, or nothing has been heard for two seconds because the device has gone.</summary>
    static void Play(SDL_AudioDeviceID device)
    {
        var spec = Format;
        SDL_AudioStream* ahead = SDL_CreateAudioStream(&spec, null), prompt = SDL_CreateAudioStream(&spec, null);
        SDL_BindAudioStream(device, ahead);
        SDL_BindAudioStream(device, prompt);
        var gain = 0f;
        SDL_SetAudioDeviceGain(device, gain);
        for (var idle = 0; idle < 400 && (!ending || gain > 0); Thread.Sleep(5))
        {
            // Behind a minimised window the game is silent, and all sounds stand still. A sudden cut would click, and
            // so would a quick fade: the device takes a new level only every twenty milliseconds.
            var wanted = ending || Sound.Muted || App.Paused ? 0 : 1;
            if (gain != wanted) SDL_SetAudioDeviceGain(device, gain = Maths.MoveTowards(gain, wanted, ending ? 0.03f : 0.01f));
            if (App.Paused && gain == 0) continue;
            Fill(ahead, Sound.Ahead, 0.6f);
            // Some services stop without a word, and for others SDL itself goes on taking what nobody hears.
            idle = Fill(prompt, Sound.Prompt, 0.03f) && AnyDevice() ? 0 : idle + 1;
        }
    }

    static bool AnyDevice()
    {
        int count;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count > 0;
    }

    /// <summary>It would print eight lines for each look that finds nothing.</summary>
    static void HushAlsa()
    {
        if (NativeLibrary.TryLoad("libasound.so.2", out var alsa) && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)set)(&SayNothing);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void SayNothing() { }

    static SDL_AudioSpec Format => new() { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };

    /// <summary>Keeps so many seconds ready, and says whether some had been taken.</summary>
    static bool Fill(SDL_AudioStream* stream, Mixer mixer, float seconds)
    {
        var wanted = (int)(seconds * Mixer.Rate) * 2 * sizeof(float);
        var taken = false;
        while (SDL_GetAudioStreamQueued(stream) < wanted)
        {
            mixer.Render(stretch);
            fixed (float* samples = stretch)
                if (!SDL_PutAudioStreamData(stream, (nint)samples, stretch.Length * sizeof(float))) return false;
            taken = true;
        }
        return taken;
    }
}
