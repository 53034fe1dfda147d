/*
 * Builds the looping and one-shot clips for pushing, searching, striking, being struck, dying and
 * falling. Each clip hands PeopleClips.Clip a function that makes a fresh Puppet for a moment t,
 * so a pose depends on t alone and not on the pose before. Loops move by Wave with whole multiples
 * of t and therefore close on themselves; most one-shots blend overlapping Between envelopes that
 * are 0 at both ends. Struck, Sinking and Toppling hold poses shared by several clips, and some
 * clips begin in the very pose where another ends.
 */
namespace Reedhaven.Workshop;

// What the lost do to walls, to each other, and what happens to them
static partial class LostClips
{
    [Piece("Lost/Push")]
    static MotionClip Push() => PeopleClips.Clip("Push", 2, t =>
    {
        // Does without Standing because the feet are in a stride, the left one far behind with its
        // heel up.
        var p = new Puppet(new(0, 0.80f, -0.02f + 0.02f * Wave(t)), Rotation.Euler(16, 0, 0));
        p.Turn("Chest", 8 + 3 * Wave(t), 5 * Wave(t));
        p.Turn("Head", 14, 0, 8);
        p.Step('R', new(0.09f, 0.09f, 0.10f), 0);
        p.Step('L', new(-0.10f, 0.13f, -0.34f), 35);
        // The hands keep their distance of 0.56 while the hips rock between -0.04 and 0, so the
        // body works against a fixed surface. They slide up and down in turn: at t = 0.25 the
        // right is at 1.32, the left at 1.20.
        p.Reach('R', new(0.15f, 1.30f + 0.02f * Wave(t), 0.56f), new(0.8f, -0.6f, 0));
        p.Reach('L', new(-0.17f, 1.22f - 0.02f * Wave(t), 0.56f), new(-0.8f, -0.6f, 0));
        foreach (var side in "RL") p.Palm(side, 60, -60);
        return p;
    });

    /// <summary>Both arms into a heap up to the elbows, a find is held up, and let go again.</summary>
    [Piece("Lost/Rummage")]
    static MotionClip Rummage() => PeopleClips.Clip("Rummage", 2.4f, t =>
    {
        // The find starts to rise at 0.66, before the arms are fully out at 0.80, so the two
        // movements run into each other. Multiplying by down lets the four digging swings fade in
        // and out with the stoop.
        float down = Between(t, 0, 0.16f, 0.62f, 0.80f), found = Between(t, 0.66f, 0.80f, 0.88f, 1), dig = down * Wave(4 * t);
        var p = Standing(0, 0.84f - 0.10f * down, 8 + 26 * down);
        p.Turn("Spine", 8 + 22 * down, 5 * dig);
        p.Turn("Chest", 10 + 14 * down, 7 * dig);
        p.Turn("Head", 8 - 16 * down + 6 * found, 0, 9);
        p.Hang('R', 14 + 44 * down + 62 * found + 10 * dig, 10, 18 + 12 * down + 40 * found);
        p.Hang('L', 8 + 50 * down + 30 * found - 10 * dig, 9, 12 + 14 * down + 40 * found);
        return p;
    }, loop: false);

    [Piece("Lost/Claw")]
    static MotionClip Claw() => PeopleClips.Clip("Claw", 1, t =>
    {
        // The blow starts at 0.4 while the arm is still raised, and the raise is gone by 0.62. The
        // first value of the right arm thus goes from 150 at t = 0.4 through about 130 at 0.55 to
        // 82 at 0.62.
        float up = Between(t, 0, 0.35f, 0.45f, 0.62f), hit = Between(t, 0.4f, 0.55f, 0.7f, 1);
        var p = Standing(0, 0.84f, 6 + 10 * hit);
        p.Turn("Spine", 8 - 10 * up + 10 * hit, -14 * up + 16 * hit);
        p.Turn("Chest", 10 - 8 * up + 8 * hit, -16 * up + 18 * hit);
        p.Turn("Head", 4 - 8 * hit, 10 * up - 10 * hit, 8);
        p.Hang('R', 20 + 130 * up + 62 * hit, 12 + 14 * up, 20 + 50 * up + 8 * hit);
        p.Hang('L', 22 - 12 * hit, 14, 24);
        return p;
    }, loop: false);

    /// <summary>The right fist, straight from the shoulder; the body falls after it.</summary>
    [Piece("Lost/Jab")]
    static MotionClip Jab() => PeopleClips.Clip("Jab", 0.9f, t =>
    {
        // The fist is fully out at 0.46, just when the draw has faded to 0.
        float draw = Between(t, 0, 0.26f, 0.32f, 0.46f), hit = Between(t, 0.30f, 0.46f, 0.60f, 1);
        var p = Standing(0, 0.84f, 4 + 12 * hit);
        p.Turn("Spine", 8 + 6 * hit, 12 * draw - 16 * hit);
        p.Turn("Chest", 10, 14 * draw - 18 * hit);
        p.Turn("Head", 2, -10 * draw + 16 * hit, 8);
        // Drawn back, the first value is -12 and the last 110; at full hit they are 90 and 6,
        // which is what makes the arm shoot out straight.
        p.Hang('R', 12 - 24 * draw + 78 * hit, 8, 14 + 96 * draw - 8 * hit);
        p.Hang('L', 10 + 12 * hit, 9, 16 + 20 * draw);
        return p;
    }, loop: false);

    /// <summary>The left arm swung around like a wet sleeve.</summary>
    [Piece("Lost/Cross")]
    static MotionClip Cross() => PeopleClips.Clip("Cross", 1.1f, t =>
    {
        float draw = Between(t, 0, 0.32f, 0.38f, 0.54f), hit = Between(t, 0.36f, 0.54f, 0.66f, 1);
        var p = Standing(0.03f * hit, 0.84f, 5 + 8 * hit, -6 * hit);
        // The trunk winds up the opposite way to Jab, since the left arm strikes: spine and chest
        // together go from -38 to 42.
        p.Turn("Spine", 8, -18 * draw + 20 * hit);
        p.Turn("Chest", 10 + 5 * hit, -20 * draw + 22 * hit);
        p.Turn("Head", 6, 16 * draw - 14 * hit, 8);
        p.Hang('L', 8 + 30 * draw + 70 * hit, 6 + 60 * draw + 6 * hit, 10 + 34 * draw + 14 * hit);
        p.Hang('R', 14, 10 + 12 * draw, 22 + 16 * hit);
        return p;
    }, loop: false);

    /// <summary>Arms wide. How far the head goes back is each one's own affair.</summary>
    [Piece("Lost/Howl")]
    static MotionClip Howl() => PeopleClips.Clip("Howl", 1.6f, t =>
    {
        var p = Standing(0, 0.85f, -3);
        p.Turn("Spine", -4 + 2 * Wave(2 * t));
        p.Turn("Chest", -5);
        p.Turn("Head", 0, 6 * Wave(t));
        foreach (var side in "RL") p.Hang(side, 14, 40 + 3 * Wave(2 * t), 40);
        foreach (var side in "RL") p.Palm(side, -50, -20);
        return p;
    });

    /// <summary>
    /// Hit mostly twists, HitChest mostly folds: spine and chest together turn 44 and fold 8 in the
    /// first, turn -12 and fold 32 in the second.
    /// </summary>
    [Piece("Lost/Hit")] static MotionClip Hit() => Struck("Hit", 1, 22, 4);
    [Piece("Lost/HitChest")] static MotionClip HitChest() => Struck("HitChest", 1.1f, -6, 16);

    /// <summary>A step back, as if somebody had run into it.</summary>
    /// <param name="around">How far the trunk turns away, and how far it <paramref name="folds"/>.</param>
    static MotionClip Struck(string name, float length, float around, float folds) => PeopleClips.Clip(name, length, t =>
    {
        var hit = Between(t, 0, 0.16f, 0.30f, 1);
        // The step lags behind the blow and is held until 0.6, while hit already fades from 0.30.
        // At its fullest it puts the left foot 0.20 and the hips 0.12 back; the right foot stays.
        var p = Standing(0, 0.85f - 0.03f * hit, 5 - 14 * hit, 0, 0.20f * Between(t, 0.05f, 0.25f, 0.6f, 1));
        p.Turn("Spine", 10 + folds * hit, around * hit, 6);
        p.Turn("Chest", 12 + folds * hit, around * hit, 3);
        // Turns against the trunk at half of around, so the head lags behind the twist.
        p.Turn("Head", 12 + 0.6f * folds * hit - 20 * hit, -0.5f * around * hit, 10);
        p.Hang('R', 12 + 34 * hit, 4 + 22 * hit, 13 + 24 * hit);
        p.Hang('L', 6 + 26 * hit, 5 + 28 * hit, 8 + 16 * hit);
        return p;
    }, loop: false);

    /// <summary>The knees give way, it sits down, and then it lies on its back.</summary>
    static Puppet Sinking(float t, float shiver = 0)
    {
        // Lying back begins at 0.4, before the sitting down ends at 0.45, so there is no halt
        // between them. From 0.85 on the body lies still unless shiver moves it.
        float down = Maths.SmoothStep(0, 0.45f, t), back = Maths.SmoothStep(0.4f, 0.85f, t);
        // The inner Lerp leads from standing to sitting, the outer one from there to lying: hip
        // height goes 0.86, 0.20, 0.11. The same nesting is used for the joints below.
        var p = new Puppet(new(0, Maths.Lerp(Maths.Lerp(0.86f, 0.20f, down), 0.11f, back), -0.22f * down), Rotation.Euler(Maths.Lerp(10 * down, -88, back), 0, 3 * shiver));
        p.Turn("Spine", Maths.Lerp(10 + 16 * down, 0, back) + 5 * MathF.Abs(shiver));
        p.Turn("Chest", Maths.Lerp(12 + 10 * down, 0, back) + 4 * shiver);
        p.Turn("Head", Maths.Lerp(16 + 20 * down, 4, back), 30 * back + 9 * shiver);
        p.Turn("ThighR", -Maths.Lerp(70 * down, 4, back) - 6 * shiver, 0, 7);
        p.Turn("ShinR", Maths.Lerp(95 * down, 8, back) + 8 * shiver);
        // The left leg stays drawn up at the end, 34 at the thigh and 66 at the shin, while the
        // right lies almost straight.
        p.Turn("ThighL", -Maths.Lerp(86 * down, 34, back) + 7 * shiver, 0, -7);
        p.Turn("ShinL", Maths.Lerp(100 * down, 66, back));
        p.Hang('R', 10 + 5 * shiver, 8 + 30 * back, 14 + 10 * back + 12 * shiver);
        p.Hang('L', 6 - 5 * shiver, 6 + 44 * back, 10 + 30 * back - 10 * shiver);
        return p;
    }

    /// <summary>
    /// Ends in Sinking(1) without shiver, which is also the first pose of Convulse, so the one can
    /// follow the other without a jump.
    /// </summary>
    [Piece("Lost/Death")] static MotionClip Death() => PeopleClips.Clip("Death", 2.6f, t => Sinking(t), loop: false);

    /// <summary>Lying, in two fits of shivering with a rest between them.</summary>
    [Piece("Lost/Convulse")]
    static MotionClip Convulse() => PeopleClips.Clip("Convulse", 3, t =>
        Sinking(1, Wave(12 * t) * (Between(t, 0.05f, 0.15f, 0.30f, 0.42f) + 0.6f * Between(t, 0.60f, 0.66f, 0.74f, 0.84f))));

    /// <summary>From standing over the knees onto its face, and the same way up again.</summary>
    static Puppet Toppling(float down, float reach)
    {
        // Here down is a position along the fall and not time: 0 stands, about 0.45 kneels, 0.95
        // and more lies. Run backwards it gives the way up.
        float kneels = Maths.SmoothStep(0, 0.45f, down), lies = Maths.SmoothStep(0.4f, 0.95f, down);
        var hips = Vector3.Lerp(Vector3.Lerp(new(0, 0.85f, 0), new(0, 0.46f, 0.26f), kneels), new(0.04f, 0.13f, 0.74f), lies);
        // The roll is 0 both standing and lying; it only shows on the way through the knees.
        var p = new Puppet(hips, Rotation.Euler(Maths.Lerp(5 + 20 * kneels, 88, lies), 0, 6 * kneels * (1 - lies)));
        p.Turn("Spine", Maths.Lerp(10 + 14 * kneels, 2, lies), 0, 6);
        p.Turn("Chest", Maths.Lerp(12 + 8 * kneels, -4, lies));
        p.Turn("Head", Maths.Lerp(12 - 20 * kneels, -4, lies), 50 * lies, 8);
        foreach (var side in "RL")
        {
            var s = side == 'R' ? 1 : -1;
            // The feet keep their place on the ground while the hips travel 0.74 ahead, and the
            // heels come up with the kneeling.
            p.Step(side, new(0.10f * s, 0.09f, 0.01f - 0.05f * s), 72 * kneels, 8 * (1 - lies), 0.5f * kneels + 0.5f * lies);
            Vector3 hang = new(0.24f * s, 0.70f, 0.10f), ahead = new(0.20f * s, 0.75f, 0.75f), ground = new(0.22f * s, 0.05f, side == 'R' ? 1.42f : 1.10f);
            // A reach of 1 throws the hands fully ahead by 0.35, one of 0.4 only part of the way:
            // z 0.36 instead of 0.75. From 0.75 on both hands are on the ground and reach no
            // longer counts.
            var hand = Vector3.Lerp(Vector3.Lerp(hang, ahead, Maths.SmoothStep(0, 0.35f, down) * reach), ground, Maths.SmoothStep(0.35f, 0.75f, down));
            p.Reach(side, hand, new(s, -0.2f, -0.5f));
        }
        return p;
    }

    /// <summary>It trips over nothing and lies there for a while.</summary>
    [Piece("Lost/Fall")] static MotionClip Fall() => PeopleClips.Clip("Fall", 1.4f, t => Toppling(t * t * (1.6f - 0.6f * t), 1), loop: false);
    /// <summary>
    /// The reversed edges take down from 1 to 0. Fall ends at down = 1, where reach has no effect,
    /// so the two clips join in the same pose despite their different reach.
    /// </summary>
    [Piece("Lost/GetUp")] static MotionClip GetUp() => PeopleClips.Clip("GetUp", 1.6f, t => Toppling(Maths.SmoothStep(1, 0, t), 0.4f), loop: false);
}
