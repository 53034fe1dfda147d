/*
 * Moves the thrown toys on by one step per frame and shows where they are. OnFrame limits the step
 * and hands each toy to the method for its kind, where a hidden one drops out at once. Toy.Lives
 * ends most kinds by age, while Hop ends a stone by where it lands, its bounces or its speed. Hop
 * and Swim start new ripples on their way, and Count keeps the best run. Nothing moves until
 * Assemble has set root.
 */
namespace Reedhaven;

// How everything that was thrown moves on
public sealed partial class WaterTownPlay
{
    readonly PropertyBlock mpb = new();

    public override void OnFrame()
    {
        if (root is null || !App.IsPlaying) return;
        // The wasteland has no use for toys; they wait behind the scene.
        root.Active = !Island.Desert;
        if (Island.Desert) return;
        // A frame of 0.2 s counts as 0.08 s, so a hitch cannot carry a stone or a koi far in one
        // step.
        var dt = MathF.Min(Clock.Step, 0.08f);
        foreach (var r in ripples) Widen(r, dt);
        foreach (var d in droplets) Fall(d, dt);
        foreach (var s in stones) Hop(s, dt);
        foreach (var c in crumbs) Float(c, dt);
        foreach (var k in kois) Swim(k, dt);
        Pulse(dt);
    }

    void Widen(Ripple r, float dt)
    {
        if (!r.Lives(dt)) return;
        var t = r.age / r.life;
        // Quick at first, then slow: at half its life a ripple has gone 0.75 of the way from
        // startR to endR.
        var size = Maths.Lerp(r.startR, r.endR, 1 - (1 - t) * (1 - t));
        r.tr.LocalScale = new Vector3(size, 1, size);
        Tint(r, r.color.WithAlpha(r.color.W * (1 - t) * Maths.Clamp01(6 * t)));
    }

    void Tint(Toy toy, Color colour)
    {
        mpb.Set("_Color", colour);
        toy.r.Override(mpb);
    }

    static void Fall(Droplet d, float dt)
    {
        if (!d.Lives(dt)) return;
        d.v.Y -= 5.8f * dt;
        d.tr.Position = d.p += d.v * dt;
        d.tr.LocalScale = new Vector3(d.scale * (1 - d.age / d.life));
    }

    void Hop(SkipPebble s, float dt)
    {
        if (!s.active) return;
        s.v.Y -= 7.8f * dt;
        s.spin += 880 * dt;
        s.p += s.v * dt;
        s.tr.Position = s.p;
        s.tr.Rotation = Rotation.Euler(10, s.spin, 0);
        if (s.p.Y > 0.015f) return;
        if (!IsWater(s.p.X, s.p.Z))
        {
            // A stone that comes down on land goes without Count, so its earlier bounces set no
            // record.
            s.Hide();
            return;
        }

        s.bounces++;
        Ripples(s.p, 0.05f, 0.42f + 0.04f * s.bounces, 0.85f, new Color(0.95f, 0.99f, 1, 0.65f));
        Splash(s.p, 5, 0.85f);
        BuildSfx.Play("water", 0.42f + 0.06f * s.bounces, 0.45f, 0.2f);
        Haptics.Light();
        if (s.bounces is 1 or 4) Birds.Startle(s.p, 5.5f);
        if (s.bounces < s.maxBounces && s.v.X * s.v.X + s.v.Z * s.v.Z >= 0.35f)
        {
            // Starts again above the 0.015 that counts as touching. With 6 bounces allowed, the
            // third leaves upward at 1.15 − 0.63 × 0.5 = 0.835.
            s.p.Y = 0.02f;
            s.v = new Vector3(0.82f * s.v.X, 1.15f - 0.63f * Maths.Clamp01(s.bounces / (float)s.maxBounces), 0.82f * s.v.Z);
            return;
        }
        Ripples(s.p, 0.07f, 0.68f, 1.25f, new Color(0.92f, 0.97f, 1, 0.55f));
        s.Hide();
        Count(s.bounces);
    }

    /// <summary>Tells how well a stone went, and keeps the best run.</summary>
    void Count(int bounces)
    {
        // An equal run is no record. A new best of 2 is saved too, but without a notice.
        var best = bounces > bestSkips;
        if (best)
        {
            bestSkips = bounces;
            Preferences.Set(BestSkipsKey, bounces);
            Preferences.Save();
        }
        if (bounces < 3) return;
        Toolbar.Notice(best ? Loc.F("打水漂 {0} 连跳！刷新本岛最高纪录", bounces) : Loc.F("打水漂 {0} 连跳！（最高 {1} 连跳）", bounces, bestSkips));
    }

    static void Float(Crumb c, float dt)
    {
        if (!c.Lives(dt)) return;
        var bob = c.onWater ? 0.005f * MathF.Sin((float)(3.2 * Clock.SceneTime) + c.phase) : 0;
        c.tr.Position = c.p + new Vector3(0, bob, 0);
        c.tr.LocalScale = new Vector3(0.9f * (1 - Maths.Clamp01((c.age - (c.life - 0.8f)) / 0.8f)));
    }

    void Swim(Koi k, float dt)
    {
        if (!k.Lives(dt)) return;
        var d = k.target - k.pos;
        var far = d.Length();
        // Y of these vectors is the world's Z, and heading 0 looks along +Z; the sine and cosine
        // below keep to the same rule.
        var want = MathF.Atan2(d.X, d.Y);
        // At the feed it circles instead of stopping.
        if (far <= 0.24f) want += 1.35f * k.orbitSign;
        k.heading += Maths.DeltaAngle(k.heading * Maths.Degrees, want * Maths.Degrees) * Maths.Radians * Maths.Clamp01(4.5f * dt);
        var (sin, cos) = MathF.SinCos(k.heading);
        var next = k.pos + new Vector2(sin, cos) * (k.speed * dt);
        // Before land it stays where it is and turns by 135°, to try another way in the next
        // frame.
        if (IsWater(next.X, next.Y)) k.pos = next;
        else k.heading += 0.75f * MathF.PI;
        k.phase += 9.5f * dt;
        // Nobody swims through another.
        foreach (var other in kois)
            if (other != k && other.active && k.pos - other.pos is var apart && apart.Length() is > 0.001f and < Koi.Room and var near)
                k.pos += apart * ((Koi.Room - near) * 3 * dt / near);

        // Rises within 0.45 s and sinks again in the last 0.9 s, between −0.07 and −0.016.
        var seen = Maths.Clamp01(Maths.Clamp01(k.age / 0.45f) * Maths.Clamp01((k.life - k.age) / 0.9f));
        k.tr.Position = new Vector3(k.pos.X, Koi.Hidden + 0.054f * seen, k.pos.Y);
        k.tr.Rotation = Rotation.Euler(0, k.heading * Maths.Degrees + 14 * MathF.Sin(k.phase), 0);
        if (far < 0.26f && Chance.Value < 0.9f * dt) Ripples(new Vector3(k.pos.X, 0, k.pos.Y), 0.03f, 0.22f, 0.65f, new Color(0.95f, 0.99f, 1, 0.42f));
    }

    void Pulse(float dt)
    {
        if (!lure.Lives(dt)) return;
        var size = 0.14f + 0.035f * MathF.Sin((float)(6.5 * Clock.SceneTime));
        lure.tr.LocalScale = new Vector3(size, 1, size);
        // Fades over the last 0.83 s, which is 1 / 1.2.
        Tint(lure, new Color(1, 0.88f, 0.48f, 0.55f * Maths.Clamp01(1.2f * (lure.life - lure.age))));
    }
}
