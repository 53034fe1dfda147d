/*
 * Moves the birds by one step a frame. Live first runs down the timers of the flocks, and Leave
 * sends a flock to its next perch by giving each bird a start, an end, a control point and a
 * duration. From then on the flying flag decides: Fly follows the curve until its end and clears
 * the flag, Sit keeps the bird at its spot. Both hand the result to Place.
 */
namespace Reedhaven;

// How they live, frame by frame
public sealed partial class Birds
{
    void Live(World w)
    {
        var dt = MathF.Min(Clock.Step, 0.1f);
        var hour = dayNight.Alive() ? dayNight.hour : 13;
        var day = hour is >= 5.5f and <= 19.2f;
        var grounded = Weather.Now >= Weather.Kind.Drizzle && Weather.Now != Weather.Kind.Flurry;
        foreach (var f in flocks)
        {
            // The timer runs on below zero at night and in rain, so a flock that is due leaves as
            // soon as it may.
            f.timer -= dt;
            if (f.timer <= 0 && day && !grounded && f.route.Count >= 2) Leave(w, f);
        }
        foreach (var b in birds)
        {
            b.fade = Maths.MoveTowards(b.fade, day ? 1 : 0, 0.4f * dt);
            b.phase += dt;
            if (b.flying) Fly(b, dt);
            else Sit(b, dt);
        }
    }

    void Leave(World w, Flock f)
    {
        // Near is asked only one time in four; a negative answer means the next stop of the old
        // round after all.
        if (R() < 0.25f && Near(f.perch, f.kind, f.route) is >= 0 and var elsewhere)
        {
            Route(f.route, elsewhere, f.kind);
            f.leg = 0;
        }
        else f.leg = (f.leg + 1) % f.route.Count;
        f.perch = f.route[f.leg];

        // Each bird starts 0.08 to 0.23 seconds after the one before. The delay is stored as a
        // negative t, which Fly counts up to zero.
        var delay = 0f;
        foreach (var b in f.birds)
        {
            (b.flying, b.from, b.to, b.t) = (true, b.pos, Spot(f, b), -delay);
            var late = R();
            var far = Vector3.Distance(b.from, b.to);
            b.dur = far / (b.kind == Kind.Swallow ? 2.2f : 1.4f) + 0.3f;
            b.ctrl = Over(w, b, far);
            b.rend.Mesh = MeshOf(b.kind, true);
            delay += 0.08f + 0.15f * late;
        }
        f.timer = f.kind switch { Kind.Swallow => 12 + 25 * R(), Kind.Magpie => 20 + 40 * R(), Kind.Kingfisher => 25 + 40 * R(), _ => 15 + 40 * R() };
    }

    /// <summary>The control point of a flight that clears all roofs on the way, or dips to the water between two banks.</summary>
    Vector3 Over(World w, Bird b, float far)
    {
        var ends = MathF.Max(b.from.Y, b.to.Y);
        var top = ends;
        // The fallback of -10 lies below the ends, so open ground does not raise the curve.
        for (var i = 1; i <= 9; i++) top = MathF.Max(top, RoofAt(Vector3.Lerp(b.from, b.to, i / 10f), -10));
        var mid = (b.from + b.to) / 2;
        var low = Wet(b.kind) && top < ends + 0.05f && WaterNear(w, mid, 1);
        var sway = low ? 1.2f : 0.6f;
        mid.X += (R() - 0.5f) * sway;
        // Twice as high as the middle of the curve is to be
        mid.Y = low ? 0.35f : 2 * (top + 0.3f + 0.05f * far) - mid.Y;
        mid.Z += (R() - 0.5f) * sway;
        return mid;
    }

    /// <summary>
    /// Halfway it takes a quarter of each end and half of the control point: ends at height 1 and
    /// control at 2 give 1.5.
    /// </summary>
    static Vector3 Bez(Vector3 a, Vector3 c, Vector3 b, float u) => Vector3.Lerp(Vector3.Lerp(a, c, u), Vector3.Lerp(c, b, u), u);

    void Fly(Bird b, float dt)
    {
        b.t += dt;
        if (b.t < 0)
        {
            Place(b, b.from, 0, default);
            return;
        }
        var u = Maths.Clamp01(b.t / b.dur);
        b.pos = Bez(b.from, b.ctrl, b.to, u);
        // Looks 2% ahead for the heading. At the end this is zero, and the bird keeps its last
        // yaw.
        var way = Bez(b.from, b.ctrl, b.to, MathF.Min(u + 0.02f, 1)) - b.pos;
        if (way.LengthSquared() > 1e-6f) b.yaw = MathF.Atan2(way.X, way.Z) * Maths.Degrees;

        var beat = b.kind switch { Kind.Swallow => 14, Kind.Dove => 16, Kind.Magpie => 12, Kind.Kingfisher => 26, _ => 22 };
        var glides = u is > 0.15f and < 0.85f && (b.kind == Kind.Swallow ? MathF.Sin(2.3f * b.phase) > 0.3f : MathF.Sin(4.1f * b.phase) > 0.6f);
        Place(b, b.pos, way.Y, new Vector4(beat * b.phase, 0, glides ? 0.15f : 1.1f, 0));
        if (u < 1) return;
        (b.flying, b.hop) = (false, 0);
        b.rend.Mesh = MeshOf(b.kind, false);
    }

    void Sit(Bird b, float dt)
    {
        var still = b.kind == Kind.Kingfisher;
        // Scaling by dt makes the chance independent of the frame rate: a hop about every 8
        // seconds.
        if (!still && R() < 0.12f * dt)
        {
            b.offset = Maths.Clamp(b.offset + (R() - 0.5f) * 0.12f, -0.25f, 0.25f);
            b.hop = 0.25f;
        }
        if (R() < (still ? 0.05f : 0.4f) * dt) b.yaw += (R() - 0.5f) * 120;
        var way = Spot(b.flock, b) - b.pos;
        var far = way.Length();
        // The last bit is taken whole, which also avoids dividing by a distance of zero.
        b.pos += far <= 0.4f * dt ? way : way * (0.4f * dt / far);
        b.hop = MathF.Max(0, b.hop - dt);
        // The hop is added only to what is drawn, so it does not pile up in b.pos. It peaks at
        // 0.03 halfway through its 0.25 seconds.
        Place(b, b.pos + new Vector3(0, MathF.Sin(b.hop * 4 * MathF.PI) * 0.03f, 0), 0, default);
    }

    /// <summary>
    /// One property block serves all birds, so both values are set anew before each override.
    /// </summary>
    void Place(Bird b, Vector3 p, float climb, Vector4 wings)
    {
        b.tr.LocalPosition = p;
        b.tr.LocalRotation = Rotation.Euler(-300 * climb, b.yaw, 0);
        mpb!.Set("_Fade", b.fade);
        mpb.Set("_Anim", wings);
        b.rend.Override(mpb);
        b.rend.Enabled = b.fade > 0.001f;
    }
}
