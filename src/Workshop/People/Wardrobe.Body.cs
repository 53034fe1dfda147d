using static Reedhaven.Workshop.Sculpture;

namespace Reedhaven.Workshop;

// Skin: the body that clothes are fitted to
sealed partial class Wardrobe
{
    /// <summary>Up through the head; the rays fan out over it.</summary>
    static readonly Func<float, Ring> skullLine = Upright(0.004f, 1.585f, Crown);

    Surface Skull => Pushed(figure.Head, skullLine, 0.2f);

    /// <summary>So far over the skin of the head.</summary>
    Vector3 Over(float turn, float height, float thick)
    {
        var skin = Skull(turn, height);
        return skin + Maths.Normalise(skin - skullLine(height).Middle) * thick;
    }

    void Body(Shape s)
    {
        s.Matter = Matter.Skin;
        // Head and neck
        s.Rings(Skull, [.. s.Steps(1.34f, 1.62f, 14), .. s.Steps(1.62f, Crown, 5)[1..]], 32);
        // Trunk
        s.Rings(Pushed(figure.Trunk, trunkLine, 0.25f), s.Steps(0.82f, Neckline, 7), 14);

        var right = s.Count;
        s.Rings(Pushed(figure.Arm, ArmLine, 0.09f), s.Steps(0.04f, Figure.UpperArm + Figure.Forearm - 0.03f, 7), 9);
        Hand(s);
        // Leg and foot; the few flat sides of cloth seen from afar need more room over them.
        var slim = s.Light ? 0.007f : 0;
        s.Rings(Pushed(p => figure.Leg(p) + slim, LegLine, 0.12f), s.Steps(0.87f, 0.09f, 8), 10);
        s.Rings(Pushed(p => BareFoot(p) + slim, FootLine, 0.1f), s.Steps(-0.05f, 0.12f, 7), 9);
        s.Mirror(right);
    }

    void Hand(Shape s)
    {
        var palm = Palm.Of(figure);
        var reach = Figure.UpperArm + Figure.Forearm;
        var from = reach - 0.035f;
        if (s.Light)
        {
            // A mitten with a thumb is all that is seen of it.
            s.Rings(Pushed(p => Melt(palm.Flat(p), Melt(Limb(p, palm.Joint(1, 0), palm.Joint(1, 2), 0.014f, 0.012f), Limb(p, palm.Joint(2, 0), palm.Joint(2, 2), 0.014f, 0.011f), 0.02f), 0.02f),
                ArmLine, 0.06f), [from, reach + 0.03f, reach + 0.07f, reach + 0.105f, reach + 0.122f], 10);
            return;
        }
        s.Rings(Pushed(palm.Flat, t => ArmLine(MathF.Min(t, reach + 0.060f)) with { Lean = t <= reach + 0.060f ? 0 : (t - reach - 0.060f) / 0.02f * MathF.PI / 2 }, 0.06f), s.Steps(from, reach + 0.080f, 5), 10);
        for (var f = 0; f < 5; f++)
        {
            var finger = f;
            float Field(Vector3 p)
            {
                var d = 9f;
                for (var k = 0; k < 3; k++) d = Melt(d, Limb(p, palm.Joint(finger, k), palm.Joint(finger, k + 1), palm.Thickness(finger, k), palm.Thickness(finger, k + 1)), 0.004f);
                return d;
            }
            Ring Line(float t)
            {
                var k = Math.Min(2, (int)t);
                var way = Vector3.Normalize(Vector3.Lerp(Way(k), Way(k + 1), MathF.Min(t - k, 1)));
                var front = Vector3.Normalize(Vector3.Cross(way, new Vector3(0.2f, 0.2f, 1)));
                return t <= 3 ? new(Vector3.Lerp(palm.Joint(finger, k), palm.Joint(finger, k + 1), t - k), way, front) : new(palm.Joint(finger, 3), way, front, (t - 3) * MathF.PI / 2);
            }
            // Between two joints the line turns, so that no ring lies across another.
            Vector3 Way(int joint) => Vector3.Normalize(palm.Joint(finger, Math.Min(joint + 1, 3)) - palm.Joint(finger, Math.Max(joint - 1, 0)));
            s.Rings(Pushed(Field, Line, 0.02f), [0, 1, 2, 3, 4], 5);
        }
    }

    static float BareFoot(Vector3 p)
    {
        var d = Melt(Limb(p, new(0.092f, 0.10f, -0.012f), new(0.093f, 0.037f, -0.018f), 0.029f, 0.028f), Limb(p, new(0.093f, 0.045f, -0.005f), new(0.096f, 0.022f, 0.080f), 0.030f, 0.020f), 0.03f);
        d = Melt(d, Figure.Ellipsoid(p, new(0.097f, 0.020f, 0.080f), new(0.037f, 0.016f, 0.036f)), 0.02f);
        return MathF.Max(d, 0.006f - p.Y);
    }

    /// <summary>From the heel to the toes; turn 0 is the instep.</summary>
    static Ring FootLine(float t) => new(new Vector3(0.094f, 0.026f, Maths.Clamp(t, -0.03f, 0.10f)), Vector3.UnitZ, Vector3.UnitY,
        t < -0.03f ? (t + 0.03f) / 0.02f * MathF.PI / 2 : t > 0.10f ? (t - 0.10f) / 0.02f * MathF.PI / 2 : 0);
}
