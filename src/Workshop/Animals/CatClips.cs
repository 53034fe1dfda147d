/*
 * Makes the cat's motion clips from three held poses and a few sine formulas. All hands each
 * motion to Cats.Body.Clip as a function from a share of the clip, 0 to 1, to a Pose, and Clip
 * samples it in even steps with both ends included. A looping clip therefore needs the same pose
 * at 0 and at 1, which Live and Step reach through whole numbers of cycles. Towards and With
 * return new poses, so the static ones can be shared by many clips.
 */
namespace Reedhaven.Workshop;

/// <summary>What cats do all day. A held pose loops with its breath; what leads into it and out of it ends in it or in standing.</summary>
static class CatClips
{
    /// <summary>
    /// A bone without an entry has no turn, so the empty pose is the standing cat. A misspelt bone
    /// name is likewise passed over in silence.
    /// </summary>
    static readonly Pose Stand = new();

    /// <summary>
    /// Turns add up from parent to child: the foreleg gets -30 - 8 + 41 + 3 = 6 degrees and stays
    /// nearly upright under the raised chest, and the head gets -30 - 8 + 13 + 26 = 1 and looks
    /// level.
    /// </summary>
    static readonly Pose Sit = new()
    {
        ["hips"] = new(-30, 0, 0), ["chest"] = new(-8, 0, 0), ["neck"] = new(13, 0, 0), ["head"] = new(26, 0, 0), ["armL"] = new(41, 0, 0), ["armR"] = new(41, 0, 0),
        ["foreL"] = new(3, 0, 0), ["foreR"] = new(3, 0, 0), ["pawL"] = new(-8, 0, 0), ["pawR"] = new(-8, 0, 0),
        ["thighL"] = new(-64, 0, 0), ["thighR"] = new(-64, 0, 0), ["shinL"] = new(42, 0, 0), ["shinR"] = new(42, 0, 0), ["footL"] = new(-6, 0, 0), ["footR"] = new(-6, 0, 0),
        ["tail1"] = new(-44, 0, 25), ["tail2"] = new(-10, 0, 50), ["tail3"] = new(-23, 0, 55),
    };

    /// <summary>
    /// The forearm sums to -5 - 19 + 9 - 73 = -88 degrees and lies flat along the ground; the paw's
    /// 81 brings it back to -7.
    /// </summary>
    static readonly Pose Belly = new()
    {
        ["hips"] = new(-5, 0, 0), ["chest"] = new(-19, 0, 0), ["neck"] = new(11, 0, 0), ["head"] = new(11, 0, 0), ["armL"] = new(9, 0, 0), ["armR"] = new(9, 0, 0),
        ["foreL"] = new(-73, 0, 0), ["foreR"] = new(-73, 0, 0), ["pawL"] = new(81, 0, 0), ["pawR"] = new(81, 0, 0),
        ["thighL"] = new(-81, 0, 6), ["thighR"] = new(-81, 0, -6), ["shinL"] = new(74, 0, 0), ["shinR"] = new(74, 0, 0), ["footL"] = new(-47, 0, 0), ["footR"] = new(-47, 0, 0),
        ["tail1"] = new(-88, 0, 20), ["tail2"] = new(4, 0, 50), ["tail3"] = new(-18, 0, 50),
    };

    /// <summary>
    /// The roll at the hips lays the whole cat over, as every other bone descends from them. Paws
    /// and feet have no entry and follow the limb above.
    /// </summary>
    static readonly Pose Side = new()
    {
        ["hips"] = new(0, 0, 78), ["chest"] = new(28, 0, 0), ["neck"] = new(38, 0, 0), ["head"] = new(30, 0, -20), ["armL"] = new(-45, 0, 0), ["armR"] = new(-55, 0, 0),
        ["foreL"] = new(40, 0, 0), ["foreR"] = new(40, 0, 0), ["thighL"] = new(-75, 0, 0), ["thighR"] = new(-70, 0, 0), ["shinL"] = new(60, 0, 0), ["shinR"] = new(60, 0, 0),
        ["tail1"] = new(-110, 0, 0), ["tail2"] = new(-50, 0, 0), ["tail3"] = new(-50, 0, 0),
    };

    [Piece("Animals/cat_clips")]
    static MotionClip[] All()
    {
        var clips = new List<MotionClip>();
        // The number picks a habit, so that the eight idles glance, nod and flick at different
        // moments.
        for (var n = 1; n <= 8; n++) Hold("Idle_" + n, Stand, 4, n, 26, 14);
        Into("Sit", "Sit", Sit, 0.9f);
        for (var n = 1; n <= 4; n++) Hold("Sit_loop_" + n, Sit, 6, n + 2, 34, 8);
        Into("Lie_belly", "Lie_belly", Belly, 1.3f);
        for (var n = 1; n <= 3; n++) Hold("Lie_belly_loop_" + n, Belly, 6, n + 4, 24, 8);
        Into("Lie_side", "Lie_side", Side, 1.6f);
        // With a look of 0 the neck and head do not turn aside, but breath, a slight roll of the
        // head and the ear's flick remain.
        Hold("Lie_side_sleep", Side, 5, 0, 0, 3);
        Add("Lick", 3.2f, false, Lick);
        Add("Walk_F_IP", 0.84f, true, t => Step(t, 24, 0.25f));
        Add("Trot_F_IP", 0.46f, true, t => Step(t, 32, 0));
        return [.. clips];

        void Add(string name, float length, bool loop, Func<float, Pose> at) => clips.Add(Cats.Body.Clip(name, length, loop, at));

        void Into(string from, string to, Pose pose, float seconds)
        {
            // The ease is flat at both ends, so the motion starts and stops without a jerk.
            Add(from + "_start", seconds, false, t => Stand.Towards(pose, Maths.SmoothStep(0, 1, t)));
            Add(to + "_end", seconds, false, t => pose.Towards(Stand, Maths.SmoothStep(0, 1, t)));
        }

        void Hold(string name, Pose pose, float seconds, int habit, float look, float tail) =>
            Add(name, seconds, true, t => Live(pose, t, habit, look, tail));
    }

    /// <summary>Breath, a look around, a flick of ear and tail; each habit has its own moments.</summary>
    static Pose Live(Pose pose, float t, int habit, float look, float tail)
    {
        // Two breaths a clip: one in 2 seconds for a 4 second idle, one in 3 seconds for a 6
        // second sit.
        float breath = MathF.Sin(MathF.Tau * 2 * t), sway = MathF.Sin(MathF.Tau * t + habit);
        // Even habits glance one way, odd ones the other; the nod goes down, not at all or up by
        // the remainder of three. The latest glance starts at 0.36 and ends at 0.81, inside the
        // clip, so the loop has no seam.
        float glance = Moment(t, 0.15f + 0.07f * (habit % 4), 0.45f) * (habit % 2 == 0 ? 1 : -1), nod = Moment(t, 0.5f, 0.3f) * (habit % 3 - 1);
        var flick = Moment(t, 0.1f * (habit % 7) + 0.2f, 0.07f);
        return pose.With(
            ("chest", new(1.2f * breath, 0, 0)), ("neck", new(-0.8f * breath + 0.3f * look * nod, 0.5f * look * glance, 0)), ("head", new(0, 0.9f * look * glance, 4 * glance)),
            (habit % 2 == 0 ? "earL" : "earR", new(0, 0, 26 * flick)),
            ("tail1", new(0, 0.4f * tail * sway, 0)), ("tail2", new(0, 0, tail * sway)), ("tail3", new(0, 0, 1.6f * tail * MathF.Sin(MathF.Tau * t + habit - 0.8f) + 2 * tail * flick)));
    }

    /// <summary>Rises and falls again within a share of the clip; 0 at both ends of it.</summary>
    static float Moment(float t, float from, float length)
    {
        // A squared sine leaves and reaches 0 with no slope; the peak of 1 is at from + length /
        // 2.
        var at = (t - from) / length;
        return at is > 0 and < 1 ? MathF.Pow(MathF.Sin(MathF.PI * at), 2) : 0;
    }

    static Pose Lick(float t)
    {
        // The paw comes up to the mouth and is passed over the ear.
        float up = Maths.SmoothStep(0, 0.18f, t) * Maths.SmoothStep(1, 0.82f, t), lick = MathF.Sin(MathF.Tau * 6 * t) * up;
        // Every term carries up, which is 0 at both ends, so the clip begins and ends standing.
        return Stand.Towards(Sit, up).With(
            ("armR", new(-62 * up, 0, 10 * up)), ("foreR", new((-74 + 8 * lick) * up, 0, 0)), ("pawR", new(36 * up, 0, 0)),
            ("neck", new(10 * up, 8 * up, 0)), ("head", new((14 + 9 * lick) * up, 10 * up, 0)));
    }

    /// <summary>A stride; fore legs follow the hind legs by a share of it, diagonal pairs with none.</summary>
    static Pose Step(float t, float swing, float late)
    {
        var pose = Stand;
        foreach (var (side, start) in (ReadOnlySpan<(char, float)>)[('L', 0), ('R', 0.5f)])
        {
            // At a walk, late 0.25, left hind, left fore, right hind and right fore are at 0,
            // 0.25, 0.5 and 0.75 of the cycle. With 0 each fore leg matches the opposite hind leg,
            // a trot.
            float hind = MathF.Tau * (t + start), fore = hind + MathF.Tau * (0.5f - late);
            pose = pose.With(
                ("thigh" + side, new(swing * MathF.Sin(hind), 0, 0)), ("shin" + side, new(swing * 0.9f * Lift(hind), 0, 0)), ("foot" + side, new(-swing * 0.5f * Lift(hind), 0, 0)),
                ("arm" + side, new(swing * MathF.Sin(fore), 0, 0)), ("fore" + side, new(-swing * 1.5f * Lift(fore), 0, 0)), ("paw" + side, new(swing * 0.9f * Lift(fore), 0, 0)));
        }
        // The trunk bobs once for each of the two half strides, and the head takes the same pitch
        // back, as it hangs on the chest.
        var beat = MathF.Sin(MathF.Tau * 2 * t);
        return pose.With(("chest", new(1.5f * beat, 3 * MathF.Sin(MathF.Tau * t), 0)), ("head", new(-1.5f * beat, 0, 0)),
            ("tail1", new(-24, 0, 0)), ("tail2", new(0, 0, 9 * MathF.Sin(MathF.Tau * t))), ("tail3", new(10, 0, 12 * MathF.Sin(MathF.Tau * t - 0.9f))));

        // Off the ground while the leg comes forwards
        static float Lift(float phase) => MathF.Max(0, -MathF.Cos(phase));
    }
}
