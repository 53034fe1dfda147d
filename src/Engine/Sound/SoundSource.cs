namespace Reedhaven.Engine;

/// <summary>Plays one clip at a time, the same wherever the camera is. Several may stand on one object.</summary>
public sealed class SoundSource : Component
{
    Voice? voice;
    float from;

    /// <summary>What the next <see cref="Play"/> begins.</summary>
    public Clip? Clip { get; set; }
    public bool Loop { get; set; }

    /// <summary>Heard at once, at the price of a gap when the machine is busy: for what answers the player's hand.</summary>
    public bool Prompt { get; set; }

    public float Volume { get; set { field = value; voice?.Volume = value; } } = 1;

    /// <summary>1 as recorded; higher is faster, too.</summary>
    public float Pitch { get; set { field = value; voice?.Pitch = value; } } = 1;

    public bool Playing => Sounding is { Held: false };

    /// <summary>Seconds of the clip that have been played; 0 again when it has ended. Set before a play, it begins there.</summary>
    public float Time
    {
        get => Sounding?.Time ?? from;
        set
        {
            from = value;
            if (Sounding is not { } v) return;
            Begin(v.Clip);
            voice!.Held = v.Held;
        }
    }

    public void Play()
    {
        if (Clip.Alive()) Begin(Clip);
        else Stop();
    }

    public void Pause()
    {
        if (Sounding is { } v) v.Held = true;
    }

    public void Resume()
    {
        if (Sounding is { } v) v.Held = false;
    }

    public void Stop()
    {
        voice?.Stop();
        voice = null;
        from = 0;
    }

    public override void OnDisable() => Stop();

    Voice? Sounding
    {
        get
        {
            if (voice is { Ended: true }) voice = null;
            return voice;
        }
    }

    void Begin(Clip clip)
    {
        voice?.Stop();
        voice = new Voice(clip, Loop, from, Volume, Pitch);
        from = 0;
        (Prompt ? Sound.Prompt : Sound.Ahead).Add(voice);
    }
}
