namespace Reedhaven.Engine;

/// <summary>
/// How bones turn over time. It writes no places and no sizes but the hips' way, which counts in hip heights, so that one
/// clip serves bodies of other proportions.
/// </summary>
public sealed class MotionClip
{
    readonly Quaternion[] turns;
    readonly Vector3[] hips;

    /// <param name="length">In seconds.</param>
    /// <param name="loop">Begins again at its end; else it holds its last pose. A loop ends in the pose in which it begins.</param>
    /// <param name="turns">Frame by frame, evenly over the length, the local turn of each bone.</param>
    /// <param name="hips">For each frame where the hips are, seen from the body's foot: (0, 1, 0) is standing. May be empty.</param>
    public MotionClip(string name, float length, bool loop, string[] bones, Quaternion[] turns, Vector3[]? hips = null)
    {
        (Name, Length, Loop, Bones, this.turns, this.hips) = (name, length, loop, bones, turns, hips ?? []);
        Frames = turns.Length / Math.Max(1, bones.Length);
        if (Frames == 0 || turns.Length != Frames * bones.Length || this.hips.Length != 0 && this.hips.Length != Frames)
            throw new ArgumentException($"The motion \"{name}\" has {turns.Length} turns and {this.hips.Length} places of the hips for {bones.Length} bones");
    }

    public string Name { get; }
    public float Length { get; }
    public bool Loop { get; }
    public string[] Bones { get; }
    public int Frames { get; }
    public bool MovesHips => hips.Length > 0;

    /// <summary>The turn of one bone between two frames.</summary>
    internal Quaternion Turn(int bone, int frame, float next)
    {
        var a = turns[frame * Bones.Length + bone];
        return next == 0 ? a : MotionPlayer.Blend(a, turns[(frame + 1) * Bones.Length + bone], next);
    }

    internal Vector3 Hips(int frame, float next) => next == 0 ? hips[frame] : Vector3.Lerp(hips[frame], hips[frame + 1], next);

    /// <summary>The frame at a share of the length, and how far the next one is reached.</summary>
    internal (int Frame, float Next) At(float share)
    {
        var at = Maths.Clamp01(share) * (Frames - 1);
        var frame = Math.Min((int)at, Math.Max(0, Frames - 2));
        return (frame, at - frame);
    }
}
