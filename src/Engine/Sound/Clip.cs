namespace Reedhaven.Engine;

/// <summary>
/// A piece of sound. Length and rate are known at once; the samples are made on another core when the clip is first
/// needed. Those of a long one go when nobody plays it any more, and are made again for the next play.
/// </summary>
public sealed class Clip : EngineObject
{
    /// <summary>So many seconds are worth their memory even while nobody hears them.</summary>
    const float Short = 10;

    readonly Action<Recording> recipe;
    readonly WeakReference<Recording?> recording = new(null);
    Recording? kept;

    /// <param name="seconds">Length at normal pitch.</param>
    /// <param name="channels">1, or 2 for left and right.</param>
    /// <param name="recipe">Fills the recording from its beginning to its end; runs on any thread.</param>
    public Clip(string name, float seconds, int rate, int channels, Action<Recording> recipe)
    {
        (Name, Rate, Channels, this.recipe) = (name, rate, channels, recipe);
        Frames = (int)(seconds * rate);
        LiveObjects.Add(this);
    }

    /// <summary>A clip of samples that exist already.</summary>
    public Clip(string name, float[] samples, int rate) : this(name, (samples.Length + 0.5f) / rate, rate, 1, r => samples.CopyTo(r.Left)) { }

    public int Rate { get; }
    public int Channels { get; }
    public int Frames { get; }
    public float Length => (float)Frames / Rate;

    /// <summary>
    /// A loop for one ear becomes wide for two: the right one hears another part of it. 1 keeps the ears apart, as rain
    /// does; the less it is, the more each ear hears of the other, and 0 leaves one sound in the middle.
    /// </summary>
    public float Width { get; init; }

    /// <summary>Bytes of the samples that are held now.</summary>
    public long Bytes => recording.TryGetTarget(out var r) ? r.Bytes : 0;

    /// <summary>Has the samples made if they are not there; returns at once.</summary>
    public void Prepare() => Record();

    /// <summary>The finished samples; waits for them.</summary>
    public Recording Samples()
    {
        var r = Record();
        r.Making.Wait();
        return r;
    }

    internal Recording Record()
    {
        if (recording.TryGetTarget(out var held)) return held;
        var made = new Recording(this);
        recording.SetTarget(made);
        if (Length < Short) kept = made;
        made.Making = Task.Run(() =>
        {
            made.Open();
            recipe(made);
            made.Finish();
        });
        made.Making.ContinueWith(t => Log.Warning($"[Sound] \"{Name}\" could not be made: {t.Exception!.InnerException!.Message}"), TaskContinuationOptions.OnlyOnFaulted);
        return made;
    }

    protected override void OnDestroying()
    {
        kept = null;
        recording.SetTarget(null);
    }
}
