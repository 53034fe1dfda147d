namespace Reedhaven.Engine;

/// <summary>
/// Moves the bones below its object by clips: one state at a time, with fades of fixed length between them. Each frame
/// every bone gets its pose anew, so that whoever turns bones afterwards starts from the animation.
/// </summary>
public sealed partial class MotionPlayer : Component
{
    sealed class State(MotionClip clip)
    {
        public readonly MotionClip Clip = clip;

        /// <summary>For each track its place in the pose; −1 without such a bone.</summary>
        public int[]? Tracks;
    }

    /// <summary>One playing of a state; without one, the pose that was caught when a fade was cut short.</summary>
    struct Playback
    {
        public State? State;

        /// <summary>Share of the clip: seconds would lose their fractions after an hour.</summary>
        public double Share;

        public void Advance(double seconds)
        {
            if (State is null) return;
            Share += seconds / Math.Max(State.Clip.Length, 1e-4);
            Share = State.Clip.Loop ? Share - Math.Floor(Share) : Math.Clamp(Share, 0, 1);
        }
    }

    readonly Dictionary<string, State> states = [];
    Playback now, before;
    float faded = 1, fadeLength;

    /// <summary>How fast the clips run, on both sides of a fade; 0 holds the pose.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The state that plays or is faded in.</summary>
    public string Playing => now.State?.Clip.Name ?? "";

    /// <summary>Share of that state's clip, 0 to 1.</summary>
    public float Share => (float)now.Share;

    public void Add(MotionClip clip)
    {
        states[clip.Name] = new State(clip);
        bound = false;
    }

    public bool Has(string state) => states.ContainsKey(state);
    public bool IsPlaying(string state) => Playing == state;
    public float Length(string state) => Find(state)?.Clip.Length ?? 0;

    /// <summary>Starts a state at once, at a share of its clip.</summary>
    public void Play(string state, float share = 0)
    {
        if (Find(state) is not { } found) return;
        now = new Playback { State = found, Share = Maths.Clamp01(share) };
        faded = 1;
    }

    /// <summary>Fades to a state in so many seconds, whatever the clips' lengths and speeds.</summary>
    /// <param name="restart">Begins anew also where that state is playing already: the new run fades in over the old one.</param>
    public void FadeTo(string state, float seconds, bool restart = false)
    {
        if (Find(state) is not { } found || found == now.State && !restart) return;
        if (now.State is null || seconds <= 0)
        {
            Play(state);
            return;
        }
        // What is shown now, a half-done fade included, is what the new state takes over from.
        if (faded < 1)
        {
            Sample();
            pose.CopyTo(caught, 0);
            caughtHips = hipsAt;
            before = default;
        }
        else before = now;
        now = new Playback { State = found };
        (faded, fadeLength) = (0, seconds);
    }

    /// <summary>Runs on by so many seconds at once.</summary>
    public void Advance(float seconds)
    {
        now.Advance(seconds);
        if (faded < 1) before.Advance(seconds);
    }

    public override void OnAnimate()
    {
        if (now.State is null) return;
        Advance(Clock.Step * Speed);
        if (faded < 1) faded = MathF.Min(1, faded + Clock.Step / fadeLength);
        if (!InSight()) return;
        Sample();
        Show();
        Reach();
    }

    State? Find(string state)
    {
        if (states.TryGetValue(state, out var found)) return found;
        Log.Once($"[Motion] {Object.Name} has no state \"{state}\"");
        return null;
    }

    protected internal override void CopyFrom(Component original, IReadOnlyDictionary<EngineObject, EngineObject> clones)
    {
        base.CopyFrom(original, clones);
        foreach (var (name, state) in ((MotionPlayer)original).states) states[name] = new State(state.Clip);
    }
}
