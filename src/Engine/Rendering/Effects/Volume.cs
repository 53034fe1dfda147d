namespace Reedhaven.Engine;

/// <summary>Effects over the whole picture of a scene. The first global volume that runs is the one that counts.</summary>
public sealed class Volume : Component
{
    static readonly List<Volume> running = [];
    PictureProfile? own;

    public bool IsGlobal { get; set; } = true;

    /// <summary>The authored look; never changed by <see cref="Profile"/>.</summary>
    public PictureProfile? SharedProfile { get; set; }

    /// <summary>This volume's own copy, made when first asked for; null without an authored one.</summary>
    public PictureProfile? Profile
    {
        get => own ??= SharedProfile is null ? null : new PictureProfile(SharedProfile);
        set => own = value;
    }

    /// <summary>What is drawn with now.</summary>
    internal static PictureProfile? Current
    {
        get
        {
            foreach (var v in running)
                if (v.IsGlobal && (v.own ?? v.SharedProfile) is { } p) return p;
            return null;
        }
    }

    public override void OnEnable() => running.Add(this);
    public override void OnDisable() => running.Remove(this);
}
