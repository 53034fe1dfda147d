namespace Reedhaven;

// Puts the body where the person is, and lets it walk as far as that has moved.
public sealed partial class Townsfolk
{
    /// <summary>Takes note of how far somebody has gone since the last frame, and turns them where they want to look.</summary>
    /// <returns>Their speed over the ground.</returns>
    static float Turn(Person p, float dt)
    {
        var way = p.pos - p.lastPos;
        var speed = MathF.Sqrt(way.X * way.X + way.Z * way.Z) / MathF.Max(dt, 0.0001f);
        p.lastPos = p.pos;
        p.gait = Maths.MoveTowards(p.gait, speed > 0.02f ? 1 : 0, 4 * dt);
        var turn = Maths.DeltaAngle(p.yaw, p.targetYaw);
        p.yaw = MathF.Abs(turn) < 280 * dt ? p.targetYaw : p.yaw + 280 * dt * MathF.Sign(turn);
        return speed;
    }

    void Animate(Person p, float dt, bool umbrella, bool shield, bool lantern, bool storm)
    {
        if (p.anim is not null) AnimateVillager(p, dt, umbrella, shield, lantern, storm);
        else if (p.npc is not null) AnimateNpc(p, dt, umbrella, lantern, storm);
        else AnimateFigure(p, dt, umbrella, shield, lantern, storm);
    }

    void AnimateFigure(Person p, float dt, bool umbrella, bool shield, bool lantern, bool storm)
    {
        var root = p.root!;
        // One full stride for each 0.224 of the person's height
        p.phase += Turn(p, dt) / (p.H * 0.7f * Scale) * MathF.PI * dt;
        p.umbrella = Maths.MoveTowards(p.umbrella, umbrella ? 1 : 0, 1.6f * dt);

        Show(p);
        // Nobody sees how people stand inside.
        if (p.fade <= 0.001f) return;
        root.LocalPosition = p.pos with { Y = GroundY(p.pos) };
        root.LocalRotation = Rotation.Euler(0, p.yaw, 0);

        var idle = p.state == State.Idle && p.gait < 0.5f;
        var at = IsPoi(p.goal) ? pois[p.goal].kind : PoiKind.Door;
        Pose(p, dt, p.phase, p.gait, (p.hurry - 1.2f) * 2, idle, at, shield, p.lamp?.LocalScale.X > 0.01f, p.chat is not null);

        OpenUmbrella(p, storm);
        if (p.lamp is { } lamp) Grow(lamp, new Vector3(Maths.MoveTowards(lamp.LocalScale.X, lantern ? 1 : 0, dt)));
        p.rod?.LocalRotation = Rotation.Euler(p.role == Role.Fisher && idle && at == PoiKind.Water ? 62 : 8, 0, 0);
        // They roll as far as the person has walked.
        foreach (var wheel in p.wheels) wheel.LocalRotation = Rotation.EulerRadians(p.phase * 0.7f / (0.33f * MathF.PI), 0, 0);
    }

    /// <summary>An umbrella leans with the wind, and in a storm it tugs.</summary>
    Quaternion Tugged(Person p, bool storm)
    {
        var v = Vector3.Transform(new Vector3(wind.X, 0, wind.Y), Quaternion.Inverse(p.root!.Rotation));
        var tilt = storm ? 14 + 6 * MathF.Sin(2.1f * ((float)Clock.Time + p.wobble)) : 3;
        return Rotation.Euler(-v.Z * tilt, 0, v.X * tilt);
    }

    void OpenUmbrella(Person p, bool storm)
    {
        var u = Maths.Clamp01(p.umbrella);
        var h = 3 * u * u - 2 * u * u * u;
        var umb = p.umb!;
        Grow(umb, h > 0.001f ? new Vector3(h, 0.75f * h + 0.25f, h) : Vector3.Zero);
        if (!umb.Active) return;
        umb.LocalRotation = Tugged(p, storm);
        // The grip lies in the hand, however that is held.
        var hand = p.root!.WorldToLocal.Point(p.elR.LocalToWorld.Point(new Vector3(0, -0.29f, 0.01f)));
        umb.LocalPosition = hand - Vector3.Transform(umb.LocalScale * new Vector3(0.08f, -0.74f, 0.195f), umb.LocalRotation);
    }

    void Show(Person p)
    {
        if (Maths.Nearly(p.fade, p.shownFade)) return;
        ShowAll(p);
    }

    void ShowAll(Person p)
    {
        p.shownFade = p.fade;
        mpb!.Clear();
        mpb.Set("_Fade", p.fade);
        foreach (var r in p.rends)
        {
            if (r is not SkinnedMeshRenderer && r != p.body) r.Override(mpb);
            r.Enabled = p.fade > 0.001f;
        }
        if (p.anim is not null) p.anim.Enabled = p.ik!.Enabled = p.fade > 0.001f;
        if (p.body is not null) ShowDyes(p);
        if (p.palette is null) return;
        mpb.Set("_Palette", p.palette);
        p.bodyR!.Override(mpb);
        p.farR?.Override(mpb);
    }
}
