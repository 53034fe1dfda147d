namespace Reedhaven.Engine;

/// <summary>All that is heard together.</summary>
public static class Sound
{
    /// <summary>How far a sound at a point of the world carries before it is half as loud.</summary>
    const float HalfWay = 10;

    /// <summary>Loops and music are mixed well ahead, for the garbage collector stops all threads for a while; what follows the finger must not wait so long.</summary>
    internal static readonly Mixer Ahead = new(), Prompt = new();

    static readonly List<Voice> listed = [];

    /// <summary>Frames in a second of what is put out.</summary>
    public const int Rate = Mixer.Rate;

    /// <summary>Nothing is heard, while music and loops go on.</summary>
    public static bool Muted { get; set; }

    /// <summary>Plays a clip once at a point of the world: full at the camera, still audible forty away.</summary>
    public static void PlayAt(Clip clip, Vector3 at, float volume)
    {
        var pan = 0f;
        if (Scene.MainCamera is { } camera)
        {
            var seen = camera.WorldToView.Point(at);
            var distance = seen.Length();
            volume *= HalfWay / (HalfWay + distance);
            if (distance > 0.01f) pan = 0.6f * seen.X / distance;
        }
        Prompt.Add(new Voice(clip, loop: false, 0, volume, 1, pan));
    }

    /// <summary>What plays now, with its volume.</summary>
    public static void Playing(List<(Clip Clip, float Volume)> into)
    {
        into.Clear();
        Ahead.List(listed);
        Prompt.List(listed);
        foreach (var v in listed)
            if (!v.Ending) into.Add((v.Clip, v.Held ? 0 : v.Volume));
        listed.Clear();
    }

    /// <summary>The next stretch of everything, as it would leave the device: for tests and recordings. Half of the second buffer is for the mixer's own use.</summary>
    public static void Render(Span<float> stereo, Span<float> scratch)
    {
        Ahead.Render(stereo);
        Prompt.Render(scratch[..stereo.Length]);
        for (var i = 0; i < stereo.Length; i++) stereo[i] += scratch[i];
    }
}
