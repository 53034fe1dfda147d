namespace Reedhaven.Engine;

// The bones: which there are, and what pose they take
public sealed partial class MotionPlayer
{
    /// <summary>How each bone stood when it was first seen; that is what a clip without a track for it leaves.</summary>
    readonly Dictionary<SceneObject, (Quaternion Turn, Vector3 Place)> rest = [];

    readonly List<SkinnedMeshRenderer> skins = [];
    SceneObject[] bones = [];
    Quaternion[] resting = [], pose = [], caught = [];
    Humanoid? human;
    SceneObject? hips;
    Vector3 hipsAt, caughtHips, hipsRest;

    /// <summary>From the body's frame, in hip heights, to the frame of the hips' parent.</summary>
    Matrix4x4 hipsFrame;

    /// <summary>The bones are known, and each state knows which of them it turns.</summary>
    bool bound;

    /// <summary>Looks for the bones again, after nodes were added or destroyed. What plays goes on.</summary>
    public void Rebind() => bound = false;

    /// <summary>The shorter way between two turns.</summary>
    internal static Quaternion Blend(Quaternion a, Quaternion b, float t)
    {
        if (Quaternion.Dot(a, b) < 0) b = -b;
        return Quaternion.Normalize(a * (1 - t) + b * t);
    }

    void Bind()
    {
        bound = true;
        human = Object.Get<Humanoid>();
        human?.Refresh();
        skins.Clear();
        var wanted = new HashSet<string>();
        foreach (var state in states.Values) wanted.UnionWith(state.Clip.Bones);
        if (human is not null) wanted.UnionWith(human.Names.Values);

        // Parents come before their children.
        var all = new List<SceneObject>();
        Collect(Object, all);
        var skinned = new HashSet<SceneObject>(skins.SelectMany(static s => s.Bones));
        bones = [.. all.Where(o => wanted.Contains(o.Name) || skinned.Contains(o))];
        foreach (var gone in rest.Keys.Where(static o => o.IsDestroyed).ToArray()) rest.Remove(gone);
        foreach (var bone in bones) rest.TryAdd(bone, (bone.LocalRotation, bone.LocalPosition));

        resting = Array.ConvertAll(bones, b => rest[b].Turn);
        (pose, caught) = ([.. resting], Keep(caught));
        var places = new Dictionary<string, int>();
        for (var i = 0; i < bones.Length; i++) places[bones[i].Name] = i;
        foreach (var state in states.Values) state.Tracks = Array.ConvertAll(state.Clip.Bones, name => places.GetValueOrDefault(name, -1));
        BindHips();

        Quaternion[] Keep(Quaternion[] old)
        {
            var kept = (Quaternion[])resting.Clone();
            if (old.Length == kept.Length) old.CopyTo(kept, 0);
            return kept;
        }
    }

    void BindHips()
    {
        hips = human?[HumanBone.Hips];
        if (hips?.Parent is not { } parent) return;
        hipsRest = rest.TryGetValue(hips, out var r) ? r.Place : hips.LocalPosition;
        var toBody = Object.WorldToLocal * parent.LocalToWorld;
        var height = toBody.Point(hipsRest).Y;
        hipsFrame = toBody.Inverse() * Matrix4x4.Scale(new Vector3(height));
        (hipsAt, caughtHips) = (Vector3.UnitY, Vector3.UnitY);
    }

    void Collect(SceneObject from, List<SceneObject> all)
    {
        if (from.Get<SkinnedMeshRenderer>() is { } skin) skins.Add(skin);
        foreach (var child in from.Children)
        {
            all.Add(child);
            Collect(child, all);
        }
    }

    /// <summary>Works out the pose of this moment; no bone moves yet.</summary>
    void Sample()
    {
        if (!bound) Bind();
        Fill(now, pose, out hipsAt);
        if (faded >= 1) return;
        var t = Maths.SmoothStep(0, 1, faded);
        Span<Quaternion> from = caught;
        var fromHips = caughtHips;
        if (before.State is not null)
        {
            from = Scratch(bones.Length);
            Fill(before, from, out fromHips);
        }
        for (var i = 0; i < pose.Length; i++) pose[i] = Blend(from[i], pose[i], t);
        hipsAt = Vector3.Lerp(fromHips, hipsAt, t);
    }

    void Fill(in Playback run, Span<Quaternion> into, out Vector3 hipsAt)
    {
        resting.CopyTo(into);
        hipsAt = Vector3.UnitY;
        if (run.State is not { Tracks: { } tracks, Clip: var clip }) return;
        var (frame, next) = clip.At((float)run.Share);
        for (var i = 0; i < tracks.Length; i++)
            if (tracks[i] >= 0) into[tracks[i]] = clip.Turn(i, frame, next);
        if (clip.MovesHips) hipsAt = clip.Hips(frame, next);
    }

    void Show()
    {
        for (var i = 0; i < bones.Length; i++)
            if (!bones[i].IsDestroyed) bones[i].LocalRotation = pose[i];
        if (hips.Alive()) hips.LocalPosition = hipsRest + hipsFrame.Vector(hipsAt - Vector3.UnitY);
    }

    // All bodies move on the main thread, one after the other.
    static Quaternion[] scratch = new Quaternion[128];
    static Span<Quaternion> Scratch(int count)
    {
        if (scratch.Length < count) scratch = new Quaternion[count];
        return scratch.AsSpan(0, count);
    }

    /// <summary>Whether any of the body's skins can be seen, its shadow and its mirror image included.</summary>
    bool InSight()
    {
        if (!bound || skins.Count == 0) return true;
        foreach (var skin in skins)
            if (skin.IsDestroyed || Sight.Reaches(skin.WorldBounds)) return true;
        return false;
    }
}
