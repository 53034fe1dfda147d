namespace Reedhaven;

/// <summary>What the resource "Audio/audio-index" lists.</summary>
public sealed class AudioIndex
{
    public List<AmbientAudio.NoiseInfo> noises = [];
    public List<Music.Track> tracks = [];

    /// <summary>The list under a path; an empty one where there is none.</summary>
    public static AudioIndex Read(string path) =>
        Resources.Has<string>(path) && Res.Load<string>(path) is { } text ? Json.Read<AudioIndex>(text) : new AudioIndex();
}
