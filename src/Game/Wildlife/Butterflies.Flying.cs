/*
 * Moves the insects and builds their shapes. Once a frame, after it has advanced an insect's
 * phase, OnFrame hands a visible one to Fly if it is a butterfly, to Dart if a dragonfly and to
 * Glow if a firefly. Each of these works out the new pos and then writes the scene object's
 * position from it; Fly and Dart also turn the insect through Face, while Glow sets its scale to
 * make it blink. Fly leaves landing and the choice of a next target to Decide. The meshes are made
 * on first use and then kept in static properties.
 */
namespace Reedhaven;

// How they fly, and how they look
public sealed partial class Butterflies
{
    /// <summary>
    /// Only a butterfly without a mate calls Decide. One that has a mate never lands, and its
    /// target stays the home that Add gave it, so that is where it heads while its mate rests.
    /// </summary>
    void Fly(Bug b, float dt, IslandTerrain t)
    {
        var ground = t.HeightAt(b.pos.X, b.pos.Z);
        b.timer -= dt;
        if (b.resting)
        {
            // With the timer at 0 the next frame goes straight to Decide, which picks a new target
            // or lands it again.
            if (b.timer <= 0) (b.resting, b.timer) = (false, 0);
            b.tr.LocalPosition = b.pos;
            return;
        }
        // Below 0 lies water, so over it the surface is the floor and not the bed.
        ground = MathF.Max(ground, 0);
        var goal = b.target;
        // The goal circles the mate at 0.06. The height swings at another rate, so the path does
        // not close after each turn.
        if (b.mate is { resting: false } mate) goal = mate.pos + new Vector3(MathF.Sin(b.phase * 3) * 0.06f, MathF.Sin(b.phase * 4.3f) * 0.03f, MathF.Cos(b.phase * 3) * 0.06f);
        else if (b.mate is null && (b.timer <= 0 || Vector3.Distance(b.pos, b.target) < 0.04f) && Decide(b, t, ground)) return;

        // Carried about by the air as much as by its will
        var wish = Maths.Normalise(goal - b.pos) * 0.11f;
        // The shifts of 7 and 13 read the noise elsewhere, so that the three axes do not sway in
        // step.
        var air = new Vector3(
            (Perlin.At(b.seed, b.phase * 2.5f) - 0.5f) * 0.25f,
            (Perlin.At(b.seed + 7, b.phase * 3.1f) - 0.5f) * 0.35f,
            (Perlin.At(b.seed + 13, b.phase * 2.5f) - 0.5f) * 0.25f);
        // OnFrame keeps dt to 0.1 at most, so no more than 0.3 of the difference is made up in a
        // frame.
        b.vel += (air + wish - b.vel) * Maths.Clamp01(dt * 3);
        b.pos += b.vel * dt;
        b.pos.Y = MathF.Max(b.pos.Y, ground + 0.03f);
        // The bob goes into the drawn position only; in pos it would feed back into the flight.
        b.tr.LocalPosition = b.pos + new Vector3(0, MathF.Sin(b.phase * 26) * 0.004f, 0);
        Face(b, b.vel, 1e-5f, dt * 6);
    }

    /// <summary>Lands on a flower, or chooses where to fly next. True when it has landed.</summary>
    bool Decide(Bug b, IslandTerrain t, float ground)
    {
        // Flowers thinner than 0.3 are never landed on, and even over thick ones three times in
        // four it flies on.
        if (R() < 0.25f && t.FlowerAt(b.pos.X, b.pos.Z) > 0.3f)
        {
            b.resting = true;
            b.timer = R() * 6 + 2;
            b.pos.Y = ground + 0.035f;
            return true;
        }
        var (sin, cos) = MathF.SinCos(R() * MathF.Tau);
        var distance = R() * 0.8f;
        float x = b.home.X + cos * distance, z = b.home.Z + sin * distance;
        // The height is 0.05 to 0.21 above the ground or the water, and the place at most 0.8 from
        // home.
        b.target = new Vector3(x, MathF.Max(t.HeightAt(x, z), 0) + 0.05f + R() * 0.16f, z);
        b.timer = R() * 2 + 1.5f;
        return false;
    }

    /// <summary>
    /// Turns by a share of the way towards a direction on the level. The least is compared with a
    /// squared length: 1e-4 means that a way shorter than 0.01 leaves the heading alone, as there
    /// is hardly a direction in it.
    /// </summary>
    static void Face(Bug b, Vector3 way, float least, float share)
    {
        way.Y = 0;
        if (way.LengthSquared() > least) b.tr.LocalRotation = Rotation.Slerp(b.tr.LocalRotation, Rotation.Look(way), share);
    }

    /// <summary>A dragonfly hangs in the air and darts to another place.</summary>
    void Dart(Bug b, float dt, World w, IslandTerrain t)
    {
        b.timer -= dt;
        if (b.timer <= 0)
        {
            // If none of the six places is calm water, the old target stands and it hovers there
            // until the timer runs out again.
            for (var tries = 0; tries < 6; tries++)
            {
                var (sin, cos) = MathF.SinCos(R() * MathF.Tau);
                var distance = R() * 0.7f + 0.2f;
                float x = b.home.X + cos * distance, z = b.home.Z + sin * distance;
                if (!WaterLife.Calm(w, t, x, z, 0.05f)) continue;
                b.target = new Vector3(x, R() * 0.12f + 0.06f, z);
                break;
            }
            b.timer = R() * 3 + 1;
        }
        // The exponential makes the motion independent of the frame rate: 0.1 seconds cover 45% of
        // the way, in one step or in two.
        b.pos += (b.target - b.pos) * Maths.Clamp01(1 - MathF.Exp(-6 * dt));
        b.tr.LocalPosition = b.pos + new Vector3(0, MathF.Sin(b.phase * 5) * 0.004f, 0);
        Face(b, b.target - b.pos, 1e-4f, dt * 10);
    }

    void Glow(Bug b, float dt)
    {
        var goal = b.home + new Vector3(
            (Perlin.At(b.seed, b.phase * 0.3f) - 0.5f) * 0.8f,
            (Perlin.At(b.seed + 3, b.phase * 0.4f) - 0.5f) * 0.32f,
            (Perlin.At(b.seed + 5, b.phase * 0.3f) - 0.5f) * 0.8f);
        // 0 is wandering about home and 1 is circling the focus. With 0.75 seconds left it is 0.5,
        // halfway between the two.
        var called = 0f;
        if (Clock.SceneTime < fireflyFocusUntil && Vector3.Distance(b.home, fireflyFocus) < 6)
        {
            // In the last moments the swarm comes apart again.
            called = Maths.Clamp01((float)(fireflyFocusUntil - Clock.SceneTime) / 1.5f);
            // The seed gives each firefly its own angle, speed and radius, 0.25 to about 0.85, so
            // that they form a cloud and not a single ring.
            var (sin, cos) = MathF.SinCos(b.seed + b.phase * (b.seed % 5 * 0.22f + 1.8f));
            var radius = b.seed % 7 * 0.085f + 0.25f;
            var lift = MathF.Sin(b.phase * 2.1f + b.seed) * 0.22f + 0.12f;
            goal = Vector3.Lerp(goal, fireflyFocus + new Vector3(cos * radius, lift, sin * radius), called);
        }
        b.pos += (goal - b.pos) * Maths.Clamp01(1 - MathF.Exp(-4.5f * dt));
        b.tr.LocalPosition = b.pos;
        // The negative half of the wave is cut off, so it is dim half of the time, and the cube
        // shortens the flash. The scale never falls below a fifth of the size.
        var blink = MathF.Max(MathF.Sin(b.seed + b.phase * (b.seed * 0.01f + 1.1f)), 0);
        b.tr.LocalScale = new Vector3(b.size * (blink * blink * blink + 0.2f + called * 0.45f));
    }

    // The meshes come out alike every time, so that all worlds share them.
    static Mesh[] ButterflyMeshes => field ??= [.. wings.Select(static c => ButterflyMesh(Geo.Hex(c.wing), Geo.Hex(c.tip)))];
    static Mesh[] DragonflyMeshes => field ??= [DragonflyMesh("#3f7fc0"), DragonflyMesh("#c8402c"), DragonflyMesh("#5a8a3a")];
    static Mesh FireflyMesh => field ??= MakeFirefly();

    /// <summary>
    /// AddButterflies draws from as many meshes as there are rows here, so a new row is enough for
    /// a new colouring.
    /// </summary>
    static readonly (string wing, string tip)[] wings =
        [("#f4f1e6", "#2a2a2a"), ("#f2d14a", "#3a3226"), ("#e88a2c", "#2a2420"), ("#6f8fd8", "#2a3350"), ("#2b2a2c", "#e8c94a"), ("#f0e3c8", "#b8743a")];

    public static Mesh ButterflyMesh(Color wing, Color tip)
    {
        var m = new CreatureMesh();
        m.Tube(new(0, 0, -0.22f), new(0, 0, 0.18f), 0.035f, 0.03f, Geo.Hex("#2a2622"), default, 5);
        foreach (var s in (ReadOnlySpan<float>)[-1, 1])
        {
            m.Flat([new(0.03f * s, 0, 0.1f), new(0.5f * s, 0, 0.26f), new(0.58f * s, 0, 0.02f), new(0.05f * s, 0, -0.02f)], wing, new(0, s));
            // The tips lie 0.004 higher than the wings, as surfaces in one plane would flicker.
            m.Flat([new(0.38f * s, 0.004f, 0.22f), new(0.52f * s, 0.004f, 0.26f), new(0.58f * s, 0.004f, 0.06f), new(0.45f * s, 0.004f, 0.12f)], tip, new(0, s));
            m.Flat([new(0.04f * s, 0, -0.02f), new(0.42f * s, 0, -0.1f), new(0.28f * s, 0, -0.36f), new(0.03f * s, 0, -0.18f)], wing, new(0, s));
        }
        return m.ToMesh("Butterfly");
    }

    public static Mesh DragonflyMesh(string body)
    {
        var c = Geo.Hex(body);
        var m = new CreatureMesh();
        m.Tube(new(0, 0, -0.6f), new(0, 0, 0.1f), 0.025f, 0.04f, c, default, 5);
        m.Ellipsoid(new(0, 0, 0.16f), new(0.07f, 0.06f, 0.07f), Geo.Mix(c, Colours.Black, 0.3f));
        foreach (var s in (ReadOnlySpan<float>)[-1, 1])
            foreach (var o in (ReadOnlySpan<float>)[0.06f, -0.06f])
                m.Flat([new(0.03f * s, 0.02f, o + 0.02f), new(0.5f * s, 0.02f, o + 0.04f), new(0.5f * s, 0.02f, o - 0.04f), new(0.03f * s, 0.02f, o - 0.02f)], Geo.Hex("#e8eef0"), new(0, 0.3f * s));
        return m.ToMesh("Dragonfly");
    }

    static Mesh MakeFirefly()
    {
        var m = new CreatureMesh();
        // This alpha glows at night, as lantern paper does; a spark has to be brighter to be seen from afar.
        m.Ellipsoid(default, new(0.5f), (Geo.Hex("#c8f06a") * 3).WithAlpha(0.15f), default, 6, 4);
        return m.ToMesh("Firefly");
    }
}
