namespace Reedhaven.Workshop;

/// <summary>
/// How the lost go about: bent, crooked, one leg behind. At speed 1 a body 1.7 high covers the ground so fast that no foot
/// slides: Walk 0.44 a second, Jog 2.0, Run 2.9, Crawl 0.17.
/// </summary>
static partial class LostClips
{
    // The second gait of each pair is that of the leg that drags.
    static readonly PeopleClips.Gait shuffle = new(0.44f, 1.2f, 0.62f, 0.17f, 0.835f, 0.008f, 4, 26, 0.03f), drag = shuffle with { Ahead = 0.04f, HeelUp = 38, Lift = 0.004f };
    static readonly PeopleClips.Gait hurry = new(2.0f, 0.62f, 0.42f, 0.24f, 0.845f, -0.02f, 3, 45, 0.11f), limp = hurry with { Stands = 0.34f, Ahead = 0.15f, Lift = 0.08f };
    static readonly PeopleClips.Gait chase = new(2.9f, 0.54f, 0.34f, 0.27f, 0.838f, -0.024f, 4, 52, 0.13f), lame = chase with { Stands = 0.29f, Ahead = 0.19f, Lift = 0.11f };

    static float Wave(float t, float shift = 0) => MathF.Sin(MathF.Tau * (t + shift));

    /// <summary>Rises from 0 to 1 between two moments, and falls again between two later ones.</summary>
    static float Between(float t, float from, float full, float still, float gone) => Maths.SmoothStep(from, full, t) * Maths.SmoothStep(gone, still, t);

    /// <summary>The body falls onto the good leg and is hauled after it; the left shoulder hangs.</summary>
    static Puppet Going(float t, in PeopleClips.Gait good, in PeopleClips.Gait bad, float lean, float sway)
    {
        var p = new Puppet(new(0.03f * Wave(t, 0.1f), good.Height + 0.012f * Wave(2 * t), 0), Rotation.Euler(0.4f * lean, 6 * Wave(t), 4 * Wave(t, 0.1f)));
        p.Turn("Spine", 0.45f * lean, -3 * Wave(t), 6);
        p.Turn("Chest", 0.5f * lean, -5 * Wave(t), 3 + sway * Wave(t));
        p.Turn("Neck", -0.2f * lean);
        p.Turn("Head", -0.35f * lean, 6 * Wave(t), 10 + sway * Wave(t, 0.3f));
        PeopleClips.Foot(p, good, 'R', t);
        PeopleClips.Foot(p, bad, 'L', t + 0.5f);
        return p;
    }

    [Piece("Lost/Walk")]
    static MotionClip Walk() => PeopleClips.Clip("Walk", shuffle.Length, t =>
    {
        var p = Going(t, shuffle, drag, 18, 4);
        p.Hang('R', 8 + 7 * Wave(t), 8, 16);
        p.Hang('L', 3 - 5 * Wave(t), 5, 9);
        return p;
    });

    [Piece("Lost/Jog")]
    static MotionClip Jog() => PeopleClips.Clip("Jog", hurry.Length, t =>
    {
        var p = Going(t, hurry, limp, 24, 4);
        p.Hang('R', 72 + 8 * Wave(t), 10, 26);
        p.Hang('L', 56 - 9 * Wave(t), 7, 34);
        foreach (var side in "RL") p.Palm(side, 30, 22);
        return p;
    });

    [Piece("Lost/Run")]
    static MotionClip Run() => PeopleClips.Clip("Run", chase.Length, t =>
    {
        var p = Going(t, chase, lame, 32, 6);
        p.Hang('R', 88 + 14 * Wave(t), 12, 18);
        p.Hang('L', 78 - 14 * Wave(t), 9, 24);
        foreach (var side in "RL") p.Palm(side, 30, 25);
        return p;
    });

    /// <summary>On the forearms. One stays where it lies while the body is pulled past it; the legs trail.</summary>
    [Piece("Lost/Crawl")]
    static MotionClip Crawl() => PeopleClips.Clip("Crawl", 1.8f, t =>
    {
        var p = new Puppet(new(0.02f * Wave(t), 0.13f, -0.25f), Rotation.Euler(84, 7 * Wave(t), 0));
        p.Turn("Spine", -12, 0, 6 * Wave(t));
        p.Turn("Chest", -18, 0, 6 * Wave(t));
        p.Turn("Neck", -22);
        p.Turn("Head", -24, 0, 8 * Wave(t));
        p.Turn("ThighR", 2, 0, 8 + 6 * Wave(t));
        p.Turn("ThighL", -2, 0, -6);
        p.Turn("ShinR", 10 + 8 * Wave(t));
        p.Turn("ShinL", 4);
        foreach (var side in "RL") p.Turn("Foot" + side, 60);
        foreach (var side in "RL")
        {
            const float Pulled = 0.17f * 1.8f * 0.6f;
            var s = Maths.Repeat(t + (side == 'R' ? 0 : 0.5f), 1);
            float x = side == 'R' ? 1 : -1, z = 0.56f - Pulled * (s < 0.6f ? s / 0.6f : Maths.SmoothStep(1, 0.6f, s)),
                up = s < 0.6f ? 0 : 0.07f * MathF.Sin(MathF.PI * (s - 0.6f) / 0.4f);
            p.Reach(side, new(0.13f * x, 0.04f + up, z), new(x, -0.3f, -0.4f));
        }
        return p;
    });

    [Piece("Lost/Idle")]
    static MotionClip Idle() => PeopleClips.Clip("Idle", 4.2f, t =>
    {
        var p = Standing(0.02f * Wave(t), 0.85f, 5, 3 * Wave(t));
        p.Turn("Spine", 10 + Wave(2 * t), 0, 6);
        p.Turn("Chest", 12, 4 * Wave(t, 0.2f), 3);
        p.Turn("Head", 12 + 3 * Wave(2 * t), 8 * Wave(t, 0.4f), 10);
        p.Hang('R', 12 + 3 * Wave(t), 4, 13);
        p.Hang('L', 6 - 3 * Wave(t), 5, 8);
        return p;
    });

    /// <summary>On its heels over something, with busy hands.</summary>
    [Piece("Lost/Crouch")]
    static MotionClip Crouch() => PeopleClips.Clip("Crouch", 1.9f, t =>
    {
        var p = new Puppet(new(0.01f * Wave(t), 0.30f, -0.13f), Rotation.Euler(26, 0, 3 * Wave(t)));
        p.Turn("Spine", 24 + 2 * Wave(2 * t), 3 * Wave(t));
        p.Turn("Chest", 18, 4 * Wave(t));
        p.Turn("Head", 8 + 5 * Wave(2 * t), 0, 8);
        p.Step('R', new(0.130f, 0.09f, 0.04f), 0, 18);
        p.Step('L', new(-0.115f, 0.11f, -0.03f), 22, 12);
        Pick(p, t, 0.50f);
        return p;
    });

    [Piece("Lost/Kneel")]
    static MotionClip Kneel() => PeopleClips.Clip("Kneel", 1.8f, t =>
    {
        var p = new Puppet(new(0, 0.235f, -0.10f), Rotation.Euler(16, 0, 0));
        p.Turn("Spine", 22 + 2 * Wave(2 * t));
        p.Turn("Chest", 20, 4 * Wave(t));
        p.Turn("Head", 10 + 6 * Wave(2 * t), 0, 6);
        foreach (var side in "RL")
        {
            p.Turn("Thigh" + side, -84, 0, side == 'R' ? 9 : -9);
            p.Turn("Shin" + side, 150);
            p.Turn("Foot" + side, 40);
        }
        Pick(p, t, 0.42f);
        return p;
    });

    /// <summary>Both hands at the ground before the knees, one after the other.</summary>
    static void Pick(Puppet p, float t, float ahead)
    {
        p.Reach('R', new(0.07f, 0.15f + 0.05f * Wave(2 * t), ahead), new(0.9f, 0.2f, 0.2f));
        p.Reach('L', new(-0.07f, 0.15f - 0.05f * Wave(2 * t), ahead - 0.02f), new(-0.9f, 0.2f, 0.2f));
        foreach (var side in "RL") p.Palm(side, 80, 20);
    }

    /// <summary>Against a wall, knees drawn up, hands in the dust. Seat and soles are 0.29 above the place it is put at.</summary>
    [Piece("Lost/Sit")]
    static MotionClip Sit() => PeopleClips.Clip("Sit", 6, t =>
    {
        const float Seat = 0.29f;
        var p = new Puppet(new(0, Seat + 0.115f, -0.12f), Rotation.Euler(-14, 0, 2 * Wave(t)));
        p.Turn("Spine", 10 + Wave(2 * t), 0, 4);
        p.Turn("Chest", 12 - Wave(2 * t), 3 * Wave(t), 5);
        p.Turn("Neck", 10);
        p.Turn("Head", 6, 5 * Wave(t, 0.3f), 8);
        p.Step('R', new(0.12f, Seat + 0.09f, 0.34f), 0, 14);
        p.Step('L', new(-0.13f, Seat + 0.08f, 0.60f), -12, 22);
        p.Reach('R', new(0.15f, Seat + 0.46f, 0.21f), new(0.9f, -0.2f, -0.4f));
        p.Reach('L', new(-0.30f, Seat + 0.05f, 0.06f), new(-0.7f, 0, -0.7f));
        return p;
    });

    /// <summary>Half on its way to falling over, whichever way it stands.</summary>
    static Puppet Standing(float aside, float height, float pitch, float roll = 0, float back = 0)
    {
        var p = new Puppet(new(aside, height, -0.6f * back), Rotation.Euler(pitch, 0, roll));
        p.Step('R', new(0.11f, 0.09f, 0.05f), 0, 10);
        p.Step('L', new(-0.10f, 0.09f, -0.05f - back), 0, 16);
        return p;
    }
}
