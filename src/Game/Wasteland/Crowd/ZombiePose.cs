namespace Reedhaven;

/// <summary>
/// Bends a body after each pose that the animation gives it, so that nobody is hurt in the same way as his neighbour: his own
/// hunch and lean, a head that hangs or is thrown back, arms that reach out or dangle.
/// </summary>
public sealed class ZombiePose : Component, IReaches
{
    /// <summary>Whose arms are seen well enough to be worth the work.</summary>
    const float ArmsWithin = 22;

    public WastelandZombies.Zombie? zombie;

    public void OnReach(MotionPlayer body)
    {
        if (zombie is not { } z || z.trip > 0 || z.fall > 2) return;
        if (z.act is WastelandZombies.Do.Lie or WastelandZombies.Do.Convulse or WastelandZombies.Do.Dance or WastelandZombies.Do.Float) return;
        var t = (float)Clock.SceneTime;
        float s = z.phase, yaw = z.yaw * Maths.Radians;
        var (sin, cos) = MathF.SinCos(yaw);
        Vector3 f = new(sin, 0, cos), r = new(cos, 0, -sin), up = Vector3.UnitY;
        if (z.howl > 0 || z.sink > 0 || z.state == "Howl")
        {
            Turn(z.chest, r, -14);
            Turn(z.head, r, 5 * MathF.Sin(7 * t + 9 * s) - 38);
            return;
        }
        if (z.state is not ("Walk" or "Jog" or "Idle") || z.act is WastelandZombies.Do.Bang or WastelandZombies.Do.Fight or WastelandZombies.Do.Rummage) return;

        var sway = MathF.Sin(0.9f * t + 20 * s);
        Turn(z.spine, f, 4 * sway + 0.2f * z.roll);
        Turn(z.spine, r, z.hunch / 2);
        Turn(z.chest, r, z.hunch / 2);
        Turn(z.head, f, z.roll + 10 * MathF.Sin(0.6f * t + 5 * s));
        Turn(z.head, r, 8 * sway - 0.6f * z.hunch);
        if (z.act is not (WastelandZombies.Do.Wander or WastelandZombies.Do.Sway)) return;
        if (Scene.MainCamera is { } eye && Vector3.DistanceSquared(eye.Object.Position, z.root.Position) > ArmsWithin * ArmsWithin) return;
        if (z.reach > 0)
        {
            var e = 0.08f * MathF.Sin(1.3f * t + 9 * s);
            Aim(z.uaL, z.laL, 0.95f * f - (0.15f - e) * up - 0.12f * r, z.reach);
            Aim(z.uaR, z.laR, 0.95f * f - (0.1f + e) * up + 0.12f * r, 0.9f * z.reach);
            Aim(z.laL, z.handL, 0.8f * f - 0.5f * up, 0.7f * z.reach);
            Aim(z.laR, z.handR, 0.8f * f - 0.5f * up, 0.7f * z.reach);
        }
        else
        {
            Aim(z.uaR, z.laR, 0.15f * f - up, 0.8f);
            Aim(z.laR, z.handR, 0.05f * f - up, 0.8f);
        }
    }

    /// <summary>Turns a bone about a direction in the world, and all that hangs on it.</summary>
    static void Turn(SceneObject? bone, Vector3 about, float degrees)
    {
        if (bone is not null) bone.Rotation = Rotation.AxisAngle(about, degrees) * bone.Rotation;
    }

    /// <summary>Turns a bone so that the next one lies in a direction, as far as the weight says.</summary>
    static void Aim(SceneObject? bone, SceneObject? child, Vector3 way, float weight)
    {
        if (bone is null || child is null) return;
        var now = child.Position - bone.Position;
        if (now.LengthSquared() < 1e-10f) return;
        var turned = bone.Rotation;
        bone.Rotation = Rotation.Slerp(turned, Rotation.FromTo(now, Maths.Normalise(way)) * turned, weight);
    }
}
