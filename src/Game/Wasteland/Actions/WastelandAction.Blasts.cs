/*
 * Draws explosions, sparks, smoke and car dust from fixed pools, so that no objects are made
 * during play. FillPools has to run first, since the other methods use its renderers unchecked.
 * SpawnExplosion claims a blast slot, throws embers and turns on the flash light; Fade then ages
 * whatever is active, with Grow, Roll and Fly setting the look from age over life. ResetEffects
 * hides everything at once and drops waiting fuses.
 */
namespace Reedhaven;

// Fire, sparks, dust and smoke
public sealed partial class WastelandAction
{
    /// <summary>
    /// One explosion throws 28 embers, which fit into the pool of 36 without overwriting each
    /// other.
    /// </summary>
    const int Sparks = 18, Wisps = 10;

    struct BlastFx
    {
        public MeshRenderer ball, ring;
        public Vector3 pos;
        public float age, life, radius;
        public bool active;
    }

    /// <summary>A spark, or a puff of dust or smoke.</summary>
    struct Ember
    {
        public MeshRenderer r;
        public Vector3 p, v;
        public float age, life, scale, roll;
        public Color color;
        public bool active, smoke;
    }

    readonly BlastFx[] blasts = new BlastFx[4];
    readonly Ember[] embers = new Ember[36];
    Light? blastFlash;
    double flashUntil;
    /// <summary>
    /// Set by SpawnExplosion and by the car's dust, so that ResetEffects can return at once when
    /// nothing was shown. Fuses are added just after an explosion, so the flag covers them too.
    /// </summary>
    bool effectsDirty;

    void FillPools()
    {
        // The items are structs: without ref over the span, changes would go to a copy and not to
        // the array.
        foreach (ref var b in blasts.AsSpan())
            b = new BlastFx { ball = Hidden("BlastBall", quad, glowMat), ring = Hidden("BlastRing", ringMesh, dustMat) };
        foreach (ref var e in embers.AsSpan()) e = new Ember { r = Hidden("Ember", quad, glowMat) };
        blastFlash = new SceneObject("BlastFlashLight", root).Add<Light>(static l => (l.Kind, l.Colour, l.Range, l.Intensity) = (LightKind.Point, new Color(1, 0.65f, 0.25f, 1), 7.5f, 0));
        blastFlash.Enabled = false;

        MeshRenderer Hidden(string name, Mesh? mesh, Material? material)
        {
            var r = WastelandLife.Show(name, root, mesh, material);
            r.Object.Active = false;
            return r;
        }
    }

    /// <summary>Starts an explosion whose ring of dust grows to a radius.</summary>
    void SpawnExplosion(Vector3 pos, float radius)
    {
        effectsDirty = true;
        var slot = 0;
        for (var n = 0; n < blasts.Length; n++)
        {
            if (!blasts[n].active)
            {
                slot = n;
                break;
            }
            // Reached while the slots so far are all busy, and keeps the oldest. With ages 0.5,
            // 0.1, 0.6 and 0.2, slot 2 is cut short and used again.
            if (blasts[n].age > blasts[slot].age) slot = n;
        }
        ref var b = ref blasts[slot];
        (b.pos, b.radius, b.age, b.life, b.active) = (pos, radius, 0, 0.72f, true);
        b.ball.Object.Active = b.ring.Object.Active = true;
        b.ring.Object.Position = pos - new Vector3(0, 0.1f, 0);
        // Sets size and colour for age 0, or the slot would show the end of its last blast. Fade
        // supplies the real facing later.
        Grow(b, Quaternion.Identity);

        for (var j = 0; j < Sparks; j++)
        {
            var life = 0.55f + 0.45f * Chance.Value;
            var scale = 0.07f + 0.08f * Chance.Value;
            // Despite the name, a higher value gives a redder spark: green falls from 0.85 to 0.42
            // and blue from 0.35 to 0.12.
            var hot = Chance.Value;
            var (sin, cos) = MathF.SinCos(MathF.Tau * Chance.Value);
            var h = 1.6f + 3.2f * Chance.Value;
            var up = 1.8f + 2.4f * Chance.Value;
            Throw(j, pos + new Vector3(0, 0.12f, 0), new Vector3(cos * h, up, sin * h), life, scale, 2.2f * new Color(1, 0.85f - 0.43f * hot, 0.35f - 0.23f * hot, 1));
        }
        // The smoke rises from where the fire was, with the wind, and stays longest.
        for (var j = 0; j < Wisps; j++)
        {
            // Steps of 2.4 radians, about 137 degrees, spread the puffs around the circle without
            // lining them up.
            var (sin, cos) = MathF.SinCos(2.4f * j);
            var far = 0.1f + 0.35f * Chance.Value;
            var at = pos + new Vector3(cos * far, 0.12f + 0.07f * j, sin * far);
            // Later puffs start higher, rise faster and live longer, from 2 up to 3.44 seconds,
            // which draws the smoke out into a column.
            Throw(Sparks + j, at, new Vector3(0.5f * cos, 0.35f + 0.16f * j, 0.5f * sin) + 0.2f * WastelandLife.WindDir, 2 + 0.16f * j, 0.75f + 0.06f * j, Airborne(0.15f, 0.13f, 0.115f, 0.9f), smoke: true);
        }
        if (blastFlash is null) return;
        blastFlash.Object.Position = pos + new Vector3(0, 0.55f, 0);
        (blastFlash.Intensity, blastFlash.Enabled) = (10, true);
        flashUntil = Clock.Time + 0.35;
    }

    /// <summary>What floats in the air is as bright as the hour, and blue at night.</summary>
    static Color Airborne(float r, float g, float b, float a) => (new Color(r, g, b, 0) * Vector4.Lerp(Vector4.One, new Vector4(0.14f, 0.16f, 0.25f, 1), WastelandLook.Blood)).WithAlpha(a);

    /// <param name="smoke">It floats and spreads; all else is a spark that falls.</param>
    void Throw(int number, Vector3 p, Vector3 v, float life, float scale, Color color, bool smoke = false)
    {
        // The frame number shifts the starting slot. In frame 100 an explosion takes slots 28 to
        // 35 and 0 to 19. A second one in the same frame takes the same slots and replaces those
        // embers.
        ref var e = ref embers[(Clock.Frame + number) % embers.Length];
        (e.p, e.v, e.age, e.life, e.scale, e.color, e.active, e.smoke, e.roll) = (p, v, 0, life, scale, color, true, smoke, 2.4f * (Clock.Frame + number));
        // Set on every throw, because the slot may last have held the other kind.
        e.r.Materials = smoke ? cloud : spark;
        var o = e.r.Object;
        (o.Position, o.LocalScale, o.Active) = (p, new Vector3(smoke ? 0.3f * scale : scale), true);
        // Smoke starts clear and at 0.3 of its scale, matching what Roll gives at age 0, so it
        // does not pop in.
        Tint(e.r, smoke ? color.WithAlpha(0) : color);
    }

    void Fade(float dt, Quaternion facing)
    {
        foreach (ref var b in blasts.AsSpan())
        {
            if (!b.active) continue;
            b.age += dt;
            if (b.age >= b.life) b.ball.Object.Active = b.ring.Object.Active = b.active = false;
            else Grow(b, facing);
        }
        foreach (ref var e in embers.AsSpan())
        {
            if (!e.active) continue;
            e.age += dt;
            if (e.age >= e.life)
            {
                e.r.Object.Active = e.active = false;
                continue;
            }
            // The exponential makes the slowing independent of frame rate: about 41% of the speed
            // is left after a second. A spark thrown up at 1.8 stops rising after 0.75 seconds.
            if (e.smoke) e.v *= MathF.Exp(-0.9f * dt);
            else e.v.Y -= 2.4f * dt;
            e.p += e.v * dt;
            e.r.Object.Position = e.p;
            if (e.smoke) Roll(e, facing);
            else Fly(e, facing);
        }
        if (blastFlash is not { Enabled: true }) return;
        // Falls evenly from 10 over 0.35 seconds: with 0.07 left it is 2.
        blastFlash.Intensity = 10 * Maths.Clamp01((float)(flashUntil - Clock.Time) / 0.35f);
        blastFlash.Enabled = blastFlash.Intensity > 0;
    }

    /// <summary>Smoke turns as it spreads, each puff another way, and is thin at last.</summary>
    void Roll(in Ember e, Quaternion facing)
    {
        var t = e.age / e.life;
        e.r.Object.Rotation = facing * Rotation.EulerRadians(0, 0, e.roll + 0.4f * MathF.Sin(e.roll) * t);
        // Spreads from 0.3 to 1.8 times its scale, quickly at first.
        e.r.Object.LocalScale = new Vector3(e.scale * (0.3f + 1.5f * MathF.Sqrt(t)));
        // Fades in over the first eighth of its life, then out to nothing.
        Tint(e.r, e.color.WithAlpha(e.color.W * MathF.Sqrt(1 - t) * Maths.Clamp01(8 * t)));
    }

    /// <summary>A spark draws a tail, the longer the faster it is.</summary>
    void Fly(in Ember e, Quaternion facing)
    {
        var t = e.age / e.life;
        // Brings the velocity into the sprite's own plane, where X and Y are the movement across
        // the view.
        var way = Vector3.Transform(e.v, Quaternion.Inverse(facing));
        // Turns the sprite's up axis onto that movement: flying right, (1, 0), gives -90 degrees.
        e.r.Object.Rotation = facing * Rotation.EulerRadians(0, 0, MathF.Atan2(-way.X, way.Y));
        // Swells from 0.8 to 0.98 of its scale at t = 0.6, then shrinks to 0.9.
        var size = e.scale * (0.8f + t) * (1 - 0.5f * t);
        e.r.Object.LocalScale = new Vector3(0.4f * size, size * (0.7f + 0.5f * new Vector2(way.X, way.Y).Length()), 1);
        Tint(e.r, e.color * (1 - t));
    }

    void Grow(in BlastFx b, Quaternion facing)
    {
        // The fireball reaches full growth g at half its life, while e lets the ring start fast
        // and slow down. At t = 0.5 a ring of radius 3.4 has scale 0.25 + 3.15 * 0.75, about 2.6.
        float t = b.age / b.life, g = MathF.Min(1, 2 * t), e = 1 - (1 - t) * (1 - t);
        // White for a moment, before it is a fire
        var white = b.age < 0.05f;
        var ball = b.ball.Object;
        ball.LocalScale = new Vector3((1 - 0.25f * t) * (0.45f + 1.8f * g) * (white ? 2.4f : 1));
        (ball.Position, ball.Rotation) = (b.pos + new Vector3(0, 0.28f + 0.45f * t, 0), facing);
        b.ball.Materials = white ? flash : cloud;
        // Alpha is set after the colour is brightened, so the factor 2.4 does not reach it. It
        // stays at 1 or more until t = 0.375.
        Tint(b.ball, white ? new Color(2.6f, 2.4f, 2.1f, 1) : (2.4f * new Color(1, 0.86f - 0.52f * t, 0.42f - 0.34f * t, 1)).WithAlpha(1.6f * (1 - t)));
        var s = 0.25f + (b.radius - 0.25f) * e;
        b.ring.Object.LocalScale = new Vector3(s, 1, s);
        Tint(b.ring, Airborne(0.62f, 0.5f, 0.36f, 0.8f * (1 - t)));
    }

    void ResetEffects()
    {
        if (!effectsDirty) return;
        foreach (ref var b in blasts.AsSpan()) b.ball.Object.Active = b.ring.Object.Active = b.active = false;
        foreach (ref var e in embers.AsSpan()) e.r.Object.Active = e.active = false;
        if (blastFlash is not null) blastFlash.Enabled = false;
        ForgetFuses();
        effectsDirty = false;
    }
}
