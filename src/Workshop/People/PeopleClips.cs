namespace Reedhaven.Workshop;

/// <summary>How people walk, stand, talk, sit and wash, as formulas.</summary>
static class PeopleClips
{
    const int FramesASecond = 24;

    /// <param name="loop">Else it holds its last pose.</param>
    public static MotionClip Clip(string name, float length, Func<float, Puppet> at, bool loop = true)
    {
        var frames = Maths.Ceil(length * FramesASecond) + 1;
        var turns = new List<Quaternion>();
        var hips = new Vector3[frames];
        for (var f = 0; f < frames; f++)
        {
            var pose = at(f / (frames - 1f));
            turns.AddRange(pose.Turns());
            hips[f] = pose.Hips / 0.9f;
        }
        return new MotionClip(name, length, loop, Puppet.Bones, [.. turns], hips);
    }

    static float Wave(float t) => MathF.Sin(MathF.Tau * t);

    /// <summary>Rises and falls once within a share of the clip.</summary>
    static float Moment(float t, float from, float to)
    {
        var at = (t - from) / (to - from);
        return at is > 0 and < 1 ? Maths.SmoothStep(0, 0.3f, at) * Maths.SmoothStep(1, 0.7f, at) : 0;
    }

    /// <summary>A way of going: what the feet do decides the rest.</summary>
    /// <param name="Speed">Over the ground, in the model's units a second.</param>
    /// <param name="Stands">For what share of a stride each foot is on the ground.</param>
    /// <param name="Ahead">How far before the hips it comes down.</param>
    public readonly record struct Gait(float Speed, float Length, float Stands, float Ahead, float Height, float Rise, float HeelFirst, float HeelUp, float Lift);

    static void Feet(Puppet p, in Gait g, float t)
    {
        foreach (var side in "RL") Foot(p, g, side, t + (side == 'R' ? 0 : 0.5f));
    }

    public static void Foot(Puppet p, in Gait g, char side, float t)
    {
        var phase = Maths.Repeat(t, 1);
        var (ankle, pitch) = phase < g.Stands ? Standing(g, phase / g.Stands) : Swinging(g, (phase - g.Stands) / (1 - g.Stands));
        p.Step(side, new Vector3(side == 'R' ? 0.080f : -0.080f, ankle.X, ankle.Y), pitch);
    }

    // From the ankle, down and ahead
    static readonly Vector2 heel = new(-0.09f, -0.045f), ball = new(-0.075f, 0.095f);

    /// <summary>Height and place ahead of an ankle whose foot stands: it rolls from the heel over the sole to the ball.</summary>
    static (Vector2 Ankle, float Pitch) Standing(in Gait g, float share)
    {
        var flat = g.Ahead - g.Speed * g.Length * g.Stands * share;
        float down = -g.HeelFirst * Maths.SmoothStep(0.16f, 0, share), up = g.HeelUp * Maths.SmoothStep(0.55f, 1, share);
        var pivot = down < 0 ? heel : ball;
        var (sin, cos) = MathF.SinCos((down + up) * Maths.Radians);
        // The pivot stays where it is on the ground.
        var turned = new Vector2(pivot.X * cos - pivot.Y * sin, pivot.Y * cos + pivot.X * sin);
        return (new Vector2(0.09f, flat) + pivot - turned, down + up);
    }

    static (Vector2 Ankle, float Pitch) Swinging(in Gait g, float share)
    {
        var (from, pitch) = Standing(g, 1);
        var (to, toPitch) = Standing(g, 0);
        // It leaves the ground and meets it again at the ground's speed.
        float s = share, s2 = s * s, s3 = s2 * s, pull = -g.Speed * g.Length * (1 - g.Stands);
        var ahead = from.Y * (2 * s3 - 3 * s2 + 1) + to.Y * (3 * s2 - 2 * s3) + pull * 0.8f * (s3 - 2 * s2 + s) + pull * 0.8f * (s3 - s2);
        var high = Maths.Lerp(from.X, to.X, Maths.SmoothStep(0, 0.9f, s)) + g.Lift * MathF.Sin(MathF.PI * MathF.Pow(s, 0.8f));
        return (new(high, ahead), Maths.Lerp(pitch, toPitch, Maths.SmoothStep(0.05f, 0.85f, s)));
    }

    /// <summary>The hips are highest over the foot that stands.</summary>
    static Puppet Go(in Gait g, float t, float lean, float yaw)
    {
        float stride = MathF.Cos(MathF.Tau * t), over = MathF.Cos(2 * MathF.Tau * (t - g.Stands / 2));
        var p = new Puppet(new(0.014f * MathF.Sin(MathF.Tau * (t + 0.02f)), g.Height + g.Rise * over, 0), Rotation.Euler(lean, -yaw * stride, 2.2f * MathF.Sin(MathF.Tau * t)));
        p.Turn("Spine", 0.3f * lean, yaw * stride);
        p.Turn("Chest", 0, yaw * stride, -2 * MathF.Sin(MathF.Tau * t));
        p.Turn("Neck", -0.6f * lean, -0.5f * yaw * stride);
        p.Turn("Head", -0.6f * lean, -0.4f * yaw * stride);
        Feet(p, g, t);
        return p;
    }

    /// <param name="arms">How far ahead the arms hang, and <paramref name="swings"/> how far they swing from there.</param>
    /// <param name="bend">Of the elbows, and how much <paramref name="more"/> while the arm is ahead.</param>
    static MotionClip Going(string name, Gait gait, float lean, float yaw, float arms, float swings, float aside, float bend, float more = 0) => Clip(name, gait.Length, t =>
    {
        var p = Go(gait, t, lean, yaw);
        var swing = MathF.Cos(MathF.Tau * t);
        p.Hang('R', arms - swings * swing, aside, bend + more * MathF.Max(0, -swing));
        p.Hang('L', arms + swings * swing, aside, bend + more * MathF.Max(0, swing));
        return p;
    });

    [Piece("People/Walk")]
    static MotionClip Walk() => Going("Walk", new Gait(1.47f, 0.80f, 0.60f, 0.30f, 0.862f, 0.012f, 17, 46, 0.045f), 3, 5, -1, 19, 7, 17, 9);

    [Piece("People/WalkFormal")]
    static MotionClip WalkFormal() => Going("WalkFormal", new Gait(1.24f, 0.84f, 0.62f, 0.27f, 0.872f, 0.008f, 10, 34, 0.03f), 0, 3, 4, 9, 8, 20);

    [Piece("People/Jog")]
    static MotionClip Jog() => Going("Jog", new Gait(3.41f, 0.56f, 0.36f, 0.26f, 0.868f, -0.022f, 4, 50, 0.13f), 9, 8, 4, 38, 12, 78);

    /// <summary>Standing at ease: weight on one leg, then on the other, a breath, a look aside.</summary>
    public static Puppet Stand(float t, float look)
    {
        float weight = Maths.SmoothStep(-0.7f, 0.7f, Wave(t)) * 2 - 1, breath = Wave(2 * t);
        var p = new Puppet(new(0.022f * weight, 0.886f, -0.004f), Rotation.Euler(0, 2 * weight, 1.8f * weight));
        p.Turn("Spine", 0.6f * breath, 0, -1.6f * weight);
        p.Turn("Chest", -0.9f * breath, -1.5f * weight, -0.8f * weight);
        p.Turn("Neck", 0.5f * breath, 0.35f * look, 0);
        p.Turn("Head", 2, 0.65f * look, 1.2f * weight);
        p.Step('R', new(0.098f, 0.09f, 0.012f), 0, 9);
        p.Step('L', new(-0.094f, 0.09f, -0.010f), 0, 8);
        return p;
    }

    [Piece("People/Idle")]
    static MotionClip Idle() => Clip("Idle", 7, t =>
    {
        var p = Stand(t, 26 * Moment(t, 0.12f, 0.42f) - 18 * Moment(t, 0.6f, 0.85f));
        p.Hang('R', 4 + 1.2f * Wave(t), 7, 17 + 2 * Wave(2 * t));
        p.Hang('L', 3 - 1.2f * Wave(t), 7, 19 + 2 * Wave(2 * t + 0.1f));
        return p;
    });

    [Piece("People/Talk")]
    static MotionClip Talk() => Clip("Talk", 8, t =>
    {
        float one = Moment(t, 0.05f, 0.40f), both = Moment(t, 0.50f, 0.90f), beat = MathF.Sin(MathF.Tau * 7 * t);
        var p = Stand(t, 6 * Wave(t));
        p.Turn("Head", 2 + 3 * MathF.Abs(beat) * (one + both), 4 * Wave(t), 3 * one - 3 * both);
        // The hands speak before the belt, a little to the side, and open as they rise.
        p.Hang('R', 4 + (8 + 5 * beat) * (one + both), 7 + 9 * one + 13 * both, 17 + (72 - 8 * beat) * (one + both));
        p.Hang('L', 3 + (6 - 4 * beat) * both, 7 + 13 * both, 19 + (70 + 7 * beat) * both);
        p.Palm('R', -22 * (one + both), 10 * beat * (one + both));
        p.Palm('L', -22 * both, -9 * beat * both);
        return p;
    });

    [Piece("People/Sit")]
    static MotionClip Sit() => Clip("Sit", 7, t =>
    {
        float breath = Wave(2 * t), look = 20 * Moment(t, 0.15f, 0.45f) - 24 * Moment(t, 0.6f, 0.9f);
        var p = new Puppet(new(0, 0.50f, -0.03f), Rotation.Euler(-4, 0, 0));
        p.Turn("Spine", 5 + 0.6f * breath);
        p.Turn("Chest", 4 - 0.9f * breath);
        p.Turn("Neck", -2, 0.35f * look);
        p.Turn("Head", -1, 0.65f * look);
        p.Step('R', new(0.115f, 0.09f, 0.36f), 0, 10);
        p.Step('L', new(-0.120f, 0.09f, 0.34f), 0, 10);
        p.Reach('R', new(0.125f, 0.615f, 0.235f), new(0.7f, -0.3f, -0.5f));
        p.Reach('L', new(-0.130f, 0.612f, 0.215f), new(-0.7f, -0.3f, -0.5f));
        return p;
    });

    /// <summary>Bowing down: folded hands, on the knees, flat on the ground, and up again.</summary>
    [Piece("People/Bow")]
    static MotionClip Bow() => Clip("Bow", 5.3f, t =>
    {
        var b = 0.5f - 0.5f * MathF.Cos(MathF.Tau * t);
        float folds = Maths.SmoothStep(0, 0.12f, b), kneels = Maths.SmoothStep(0.1f, 0.42f, b), lies = Maths.SmoothStep(0.42f, 0.95f, b);
        var hips = Vector3.Lerp(Vector3.Lerp(new(0, 0.886f, -0.004f), new(0, 0.46f, 0.30f), kneels), new(0, 0.13f, 0.80f), lies);
        var p = new Puppet(hips, Rotation.Euler(Maths.Lerp(22 * kneels, 88, lies), 0, 0));
        p.Turn("Spine", Maths.Lerp(18 * kneels, 2, lies));
        p.Turn("Chest", Maths.Lerp(14 * kneels, -4, lies));
        p.Turn("Neck", Maths.Lerp(8 * folds, -8, lies));
        p.Turn("Head", Maths.Lerp(10 * folds, -8, lies));
        foreach (var side in "RL")
        {
            var s = side == 'R' ? 1 : -1;
            p.Step(side, new(0.09f * s, 0.09f, 0.01f), 72 * kneels, 6 * (1 - lies), 0.5f * kneels + 0.5f * lies);
            // Before the heart, to the ground, and far ahead
            Vector3 hang = new(0.26f * s, 0.73f, 0.04f), prayer = new(0.025f * s, 1.16f, 0.27f), ground = new(0.15f * s, 0.07f, 0.86f), ahead = new(0.10f * s, 0.06f, 1.62f);
            var hand = Vector3.Lerp(Vector3.Lerp(hang, prayer, folds), Vector3.Lerp(ground, ahead, Maths.SmoothStep(0.3f, 1, lies)), Maths.SmoothStep(0.2f, 0.5f, b));
            p.Reach(side, hand, new(s, -0.4f * (1 - lies), -0.3f));
        }
        return p;
    });

    [Piece("People/Crouch")]
    static MotionClip Crouch() => Clip("Crouch", 2.4f, t =>
    {
        float rub = MathF.Sin(MathF.Tau * 3 * t), other = MathF.Cos(MathF.Tau * 3 * t);
        var p = new Puppet(new(0, 0.30f + 0.004f * rub, -0.13f), Rotation.Euler(24, 0, 0));
        p.Turn("Spine", 22 + 2 * rub, 2 * other);
        p.Turn("Chest", 17 + 2 * rub, 2 * other);
        p.Turn("Neck", -10);
        p.Turn("Head", -10 - 2 * rub);
        // The arms go down before the knees.
        p.Step('R', new(0.120f, 0.09f, 0.03f), 0, 14);
        p.Step('L', new(-0.120f, 0.09f, 0.01f), 0, 14);
        p.Reach('R', new(0.055f, 0.17f + 0.012f * other, 0.50f + 0.045f * rub), new(0.9f, 0.2f, 0.3f));
        p.Reach('L', new(-0.060f, 0.16f, 0.50f - 0.030f * rub), new(-0.9f, 0.2f, 0.3f));
        foreach (var side in "RL") p.Palm(side, 100, 15 + 12 * rub);
        return p;
    });
}
