namespace Reedhaven;

// How people hold themselves. Angles are degrees; a negative shoulder lifts the arm forward.
public sealed partial class Townsfolk
{
    /// <summary>Shoulder, elbow and roll of both arms.</summary>
    record struct Arms(float Rx, float Lx, float Re, float Le, float Rz, float Lz);

    /// <summary>Turns all joints for this moment.</summary>
    /// <param name="phase">Of the stride, in radians.</param>
    /// <param name="gait">0 standing to 1 walking.</param>
    /// <param name="run">0 walking to 1 running.</param>
    /// <param name="at">What place the person stands at.</param>
    /// <param name="shield">Holds both arms over the head.</param>
    void Pose(Person p, float dt, float phase, float gait, float run, bool idle, PoiKind at, bool shield, bool lantern, bool talking)
    {
        // Nobody runs in a gown: it would not give way to the legs.
        run = p.longCloth ? 0 : Maths.Clamp01(run);
        var room = p.longCloth ? 0.25f : 1;
        var t = (float)Clock.Time + p.wobble;
        var rest = 1 - gait;
        var (sin, cos) = MathF.SinCos(phase);
        var old = p.role is Role.Elder or Role.BirdKeeper;
        var stride = (24 + 14 * run) * gait * (p.role == Role.Elder ? 0.7f : 1);

        // Legs
        p.hipL.LocalRotation = Rotation.Euler(-stride * sin * room, 0, 0);
        p.hipR.LocalRotation = Rotation.Euler(stride * sin * room, 0, 0);
        p.knL.LocalRotation = Rotation.Euler(Knee(cos), 0, 0);
        p.knR.LocalRotation = Rotation.Euler(Knee(-cos), 0, 0);

        // Trunk and head
        p.pelvis.LocalPosition = new Vector3(0.015f * gait * sin + 0.01f * rest * MathF.Sin(0.4f * t), 0.888f + 0.025f * gait * MathF.Abs(cos), 0);
        p.pelvis.LocalRotation = Rotation.Euler(0, 6 * gait * sin, 2 * gait * sin);
        var atWater = idle && at == PoiKind.Water;
        var lean = atWater && p.role is Role.Washer or Role.WaterCarrier ? 38 : (p.role == Role.Porter ? 10 : 0) + 10 * run * gait + (old ? 14 : 3);
        p.spine.LocalRotation = Rotation.Euler(0.8f * rest * MathF.Sin(1.6f * t) + lean, -9 * gait * sin, 0);
        p.head!.LocalRotation = Rotation.Euler(3 * MathF.Sin(0.37f * t) - (old ? 10 : 0), 14 * rest * MathF.Sin(0.23f * t) + (talking ? 6 * MathF.Sin(1.7f * t) : 0), 0);

        // Arms: the umbrella is always in the right hand, the lantern in the left.
        var a = ArmsOf(p, t, 0.8f * stride * sin, idle, at);
        if (p.extra?.Name == "Basket") a = a with { Rx = -8, Re = -80, Rz = 10 };
        if (idle && talking && p.role is not (Role.Peddler or Role.Fisher or Role.Washer or Role.WaterCarrier or Role.BirdKeeper))
            a = a with { Rx = -30, Re = 25 * MathF.Sin(2.6f * t) - 70, Rz = 10 };
        if (shield) a = new Arms(-150, -150, -70, -70, 15, -15);
        var open = Maths.Clamp01(2 * p.umbrella);
        p.shL.LocalRotation = lantern ? Rotation.Euler(-25, 0, -8) : Rotation.Euler(a.Lx, 0, a.Lz);
        p.shR.LocalRotation = Rotation.Euler(Maths.Lerp(a.Rx, -20, open), 0, Maths.Lerp(a.Rz, 6, open));
        p.elL.LocalRotation = Rotation.Euler(lantern ? -50 : a.Le, 0, 0);
        p.elR.LocalRotation = Rotation.Euler(Maths.Lerp(a.Re, -80, open), 0, 0);

        // What opens or hangs
        if (p.extra is { Name: "Fan" } fan) fan.LocalScale = new Vector3(Maths.MoveTowards(fan.LocalScale.X, idle ? 1 : 0.15f, 2 * dt), 1, 1);
        p.lamp?.Rotation = p.root!.Rotation * Rotation.Euler(8 * gait * sin, 0, 0);
        if (p.extra is { Name: "Cage" or "Gong" or "Basket" or "Tray" or "Cane" } hung) hung.Rotation = p.root!.Rotation * Rotation.Euler(6 * gait * sin, 0, 0);

        float Knee(float forward) => MathF.Pow(MathF.Max(forward, 0), 1.5f) * gait * (42 + 20 * run) * room * room + 4;
    }

    static Arms ArmsOf(Person p, float t, float swing, bool idle, PoiKind at)
    {
        var a = new Arms(swing, -swing, -12 + 0.4f * MathF.Min(swing, 0), -12 + 0.4f * MathF.Min(-swing, 0), 5, -5);
        var corner = idle && at is PoiKind.Corner or PoiKind.Bridge;
        var water = idle && at == PoiKind.Water;
        switch (p.role)
        {
            // Fanning
            case Role.Scholar when idle: return a with { Rx = -30, Re = 15 * MathF.Sin(2.2f * t) - 80, Rz = 8 };
            case Role.Scholar: return a with { Lx = -10, Le = -95, Lz = -6 };
            case Role.Elder: return a with { Rx = 0.2f * swing - 8, Re = -18, Rz = 6 };

            // One hand on the pole, the other calls out
            case Role.Peddler when corner: return a with { Rx = -20, Re = -115, Lx = -60, Le = 8 * MathF.Sin(3 * t) - 120, Rz = 12, Lz = -10 };
            case Role.Peddler: return a with { Rx = -20, Re = -115, Rz = 12 };
            case Role.WaterCarrier: return new Arms(-20, -20, -115, -115, 12, -12);
            case Role.Porter: return new Arms(-18, -18, -25, -25, 8, -8);
            case Role.Fisher: return a with { Rx = water ? -45 : -15, Re = -50, Rz = 8 };

            // Scrubbing, or the tub on the hip
            case Role.Washer when water:
                var s = 12 * MathF.Sin(6 * t);
                return new Arms(-55 - s, s - 55, -40, -40, 10, -10);
            case Role.Washer: return a with { Lx = 5, Le = -70, Lz = -28 };

            // Offering a flower
            case Role.FlowerGirl when corner: return a with { Lx = -10, Le = -85, Rx = -55, Re = 10 * MathF.Sin(2.6f * t) - 115, Rz = 10, Lz = -10 };
            case Role.FlowerGirl: return a with { Lx = -10, Le = -85, Lz = -10 };

            // Holding up the cage
            case Role.BirdKeeper when idle: return a with { Lx = -10, Le = -95, Rx = 6 * MathF.Sin(0.8f * t) - 75, Re = -40, Rz = 8, Lz = -6 };
            case Role.BirdKeeper: return a with { Lx = -10, Le = -95, Rx = -22, Re = -70, Rz = 8, Lz = -6 };

            // Striking the gong
            case Role.Watchman:
                return a with { Rx = -30, Re = idle && at == PoiKind.Corner ? 35 * MathF.Max(MathF.Sin(4 * t), 0) - 70 : -60, Rz = 10 };
            default: return a;
        }
    }
}
