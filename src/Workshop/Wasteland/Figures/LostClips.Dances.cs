namespace Reedhaven.Workshop;

// Six ways to sway around a fire, none in step with another
static partial class LostClips
{
    /// <summary>Feet that stay, a trunk that goes from side to side, and a head that comes later.</summary>
    static Puppet Swaying(float t, float aside, float lean, float bob)
    {
        var p = Standing(aside * Wave(t), 0.83f + bob * Wave(2 * t), lean, 100 * aside * Wave(t));
        p.Turn("Spine", 0.5f * lean, 8 * Wave(t), -90 * aside * Wave(t));
        p.Turn("Chest", 4, 10 * Wave(t, 0.1f), -90 * aside * Wave(t));
        p.Turn("Head", -4, 0, 14 * Wave(t, 0.2f));
        return p;
    }

    /// <summary>One arm up, the other at the belt.</summary>
    [Piece("Lost/Dance0")]
    static MotionClip Dance0() => PeopleClips.Clip("Dance0", 2, t =>
    {
        var p = Swaying(t, 0.07f, 2, 0.02f);
        p.Hang('R', 118 + 26 * Wave(t), 14, 58);
        p.Hang('L', 40 - 20 * Wave(t), 22, 68);
        return p;
    });

    /// <summary>Both arms wave over the head like reeds.</summary>
    [Piece("Lost/Dance1")]
    static MotionClip Dance1() => PeopleClips.Clip("Dance1", 2.6f, t =>
    {
        var p = Swaying(t, 0.09f, -4, 0.012f);
        p.Hang('R', 150, 12 + 22 * Wave(t), 26 + 14 * Wave(t, 0.2f));
        p.Hang('L', 150, 12 - 22 * Wave(t), 26 - 14 * Wave(t, 0.2f));
        return p;
    });

    /// <summary>Bent low, arms dangling from side to side.</summary>
    [Piece("Lost/Dance2")]
    static MotionClip Dance2() => PeopleClips.Clip("Dance2", 1.7f, t =>
    {
        var p = Swaying(t, 0.06f, 26, 0.03f);
        p.Turn("Head", 20, 0, 18 * Wave(t, 0.2f));
        p.Hang('R', 34, 8 + 34 * MathF.Max(0, Wave(t)), 12);
        p.Hang('L', 34, 8 + 34 * MathF.Max(0, -Wave(t)), 12);
        return p;
    });

    /// <summary>Stamping, fists before the chest.</summary>
    [Piece("Lost/Dance3")]
    static MotionClip Dance3() => PeopleClips.Clip("Dance3", 1.5f, t =>
    {
        var p = Swaying(t, 0.05f, 8, 0.015f);
        p.Step('R', new(0.12f, 0.09f + 0.16f * MathF.Max(0, -Wave(t)), 0.06f), 10 * MathF.Max(0, -Wave(t)), 12);
        p.Step('L', new(-0.12f, 0.09f + 0.16f * MathF.Max(0, Wave(t)), -0.02f), 10 * MathF.Max(0, Wave(t)), 12);
        p.Hang('R', 46 + 18 * Wave(2 * t), 14, 96);
        p.Hang('L', 46 - 18 * Wave(2 * t), 14, 96);
        return p;
    });

    /// <summary>Turning at the waist with arms that fly after it.</summary>
    [Piece("Lost/Dance4")]
    static MotionClip Dance4() => PeopleClips.Clip("Dance4", 2.2f, t =>
    {
        var p = Swaying(t, 0.03f, 3, 0.018f);
        p.Turn("Spine", 6, 30 * Wave(t));
        p.Turn("Chest", 4, 26 * Wave(t, -0.06f));
        p.Turn("Head", 6, -30 * Wave(t), 10);
        p.Hang('R', 10 + 30 * Wave(t, -0.15f), 52, 18);
        p.Hang('L', 10 - 30 * Wave(t, -0.15f), 52, 18);
        return p;
    });

    /// <summary>Only the head nods; the hands are held out to the warmth.</summary>
    [Piece("Lost/Dance5")]
    static MotionClip Dance5() => PeopleClips.Clip("Dance5", 1.3f, t =>
    {
        var p = Swaying(t, 0.03f, 10, 0.012f);
        p.Turn("Head", 12 + 16 * Wave(t), 0, 8);
        p.Hang('R', 62 + 6 * Wave(t), 6, 30);
        p.Hang('L', 56 - 6 * Wave(t), 6, 38);
        foreach (var side in "RL") p.Palm(side, 60, -40);
        return p;
    });
}
