/*
 * Runs the birds each frame: settles them if the town has changed, may invite swans, gathers the
 * boats and then steps through the list. Step lets egrets stand, while the others swim and then
 * float, or dive if they are grebes. Swim decides in layers, where later ones overrule earlier
 * ones: following or wandering, feed, boats, and last the banks. The list is walked backwards
 * because Step can remove a visitor that has faded out.
 */
namespace Reedhaven;

// How they live, frame by frame
public sealed partial class WaterBirds
{
    public override void OnFrame()
    {
        if (!Settled(out var w)) return;
        var t = island.Terrain;

        var dt = MathF.Min(Clock.Step, 0.1f);
        var hour = Hour;
        var resting = hour is < 5.5f or > 20.5f || Weather.Now == Weather.Kind.Storm;
        InviteSwans(w, t, dt, resting);
        FindBoats();
        // Visitors leave the list on the way.
        for (var i = birds.Count - 1; i >= 0; i--) Step(w, t, birds[i], dt, resting);
    }

    void InviteSwans(World w, IslandTerrain t, float dt, bool resting)
    {
        swanTimer -= dt;
        if (swanTimer > 0) return;
        // Wound up again before the checks, so a refused visit also waits another two to six
        // minutes.
        swanTimer = 120 + 240 * R();
        if (resting || birds.Exists(static b => b.kind == Kind.Swan)) return;
        var cells = WaterLife.CalmCells(w, t, 0.6f);
        if (cells.Count == 0) return;
        var swan = Visit(Spawn(Kind.Swan, Any(cells), 0.26f));
        // A visit lasts 150 to 300 seconds. In half the cases a mate comes along with the same
        // timer, so both fade together.
        swan.timer = 150 + 150 * R();
        if (R() < 0.5f) Visit(Spawn(Kind.Swan, swan.pos, 0.25f, swan, new Vector2(0.34f, -0.2f))).timer = swan.timer;

        static Bird Visit(Bird b)
        {
            (b.visitor, b.fade) = (true, 0);
            return b;
        }
    }

    void FindBoats()
    {
        boats.Clear();
        if (BoatPilot.Place is { } steered) boats.Add(steered);
        // Boats are known by the start of their names, so a child of the island named otherwise
        // doesn't scare the birds.
        var parts = island!.Object.Children;
        for (var i = 0; i < parts.Count; i++)
            if (parts[i].Name.StartsWith("Boat ", StringComparison.Ordinal)) boats.Add(new Vector2(parts[i].Position.X, parts[i].Position.Z));
    }

    void Step(World w, IslandTerrain t, Bird b, float dt, bool resting)
    {
        var wanted = 1f;
        if (b.visitor)
        {
            b.timer -= dt;
            if (b.timer <= 0) wanted = 0;
        }
        if (b.kind == Kind.Egret) Stand(t, b, dt);
        else
        {
            Swim(w, t, b, dt, resting);
            // A grebe under water must skip Float, which would put it back on the surface and run
            // feed down twice.
            if (b.kind == Kind.Grebe && Dive(b, dt)) return;
            Float(b, dt);
        }
        // Added after the position was set anew for this frame, so the hop doesn't pile up; it
        // peaks at 0.07 after 0.21 seconds.
        if (b == responding && (float)(Clock.SceneTime - responseAt) / 0.42f is < 1 and var hop) b.tr.LocalPosition += new Vector3(0, 0.07f * MathF.Sin(MathF.PI * hop), 0);

        b.fade = Maths.MoveTowards(b.fade, wanted, 0.4f * dt);
        // shown starts at −1, so the first frame writes the fade in any case; later frames write
        // it when it changes.
        if (!Maths.Nearly(b.fade, b.shown))
        {
            b.shown = b.fade;
            mpb!.Set("_Fade", b.fade);
            foreach (var r in b.rends)
            {
                r.Override(mpb);
                r.Enabled = b.fade > 0.001f;
            }
        }
        // A visitor goes when its time is up and it has faded fully. New ones also start at fade
        // 0, but wanted is still 1 for them.
        if (!b.visitor || wanted > 0 || b.fade > 0) return;
        b.tr.Destroy();
        birds.Remove(b);
    }

    void Stand(IslandTerrain t, Bird b, float dt)
    {
        b.timer -= dt;
        // The peck fills the last 0.6 seconds of the wait, with the head 70 degrees down at 0.3
        // and level again at the end.
        var dip = b.timer < 0.6f ? 70 * MathF.Sin(MathF.PI * Maths.Clamp01(b.timer / 0.6f)) : 0;
        if (b.timer <= 0)
        {
            b.timer = 4 + 10 * R();
            if (R() < 0.4f) b.heading += (R() - 0.5f) * 1.5f;
        }
        b.head.LocalRotation = Rotation.Euler(dip, 0, 0);
        b.tr.LocalPosition = new Vector3(b.pos.X, MathF.Max(t.HeightAt(b.pos.X, b.pos.Y), -0.02f), b.pos.Y);
        b.tr.LocalRotation = Heading.Upright(b.heading);
    }

    void Swim(World w, IslandTerrain t, Bird b, float dt, bool resting)
    {
        // The leader may have been removed; its follower then wanders by itself.
        if (b.leader is { tr.IsDestroyed: true }) b.leader = null;
        var pace = b.leader is { } leader ? Follow(b, leader, dt) : Wander(b, dt, resting);

        if (Clock.SceneTime < feedUntil && feedAt - b.pos is var way && way.Length() is var d && d < feedRadius)
        {
            if (d > 0.28f)
            {
                b.heading = Heading.Turn(b.heading, Heading.Of(way), Maths.Clamp01(4.5f * dt));
                pace = MathF.Max(pace, 2.1f * b.cruise);
            }
            else
            {
                // Within reach the bird nearly stops and dabbles, starting anew just before the
                // last dabble ends. Grebes are left out, as feed would send them under.
                pace = 0.01f;
                if (b.kind != Kind.Grebe && b.feed <= 0.1f) b.feed = 2.2f;
            }
        }
        foreach (var boat in boats)
        {
            var away = b.pos - boat;
            if (away.LengthSquared() >= 0.8f * 0.8f) continue;
            b.heading = Heading.Turn(b.heading, Heading.Of(away), Maths.Clamp01(3 * dt));
            pace = 2 * b.cruise;
        }

        // Comes after the other turns so that the bank has the last word.
        b.heading = WaterLife.Steer(w, t, b.pos, b.heading, 0.3f, resting ? 0.12f : b.kind == Kind.Swan ? 0.35f : 0.15f);
        b.speed += (pace - b.speed) * Maths.Clamp01(1.5f * dt);
        var next = b.pos + Heading.Dir(b.heading) * (b.speed * dt);
        if (WaterLife.Calm(w, t, next.X, next.Y, 0.05f)) b.pos = next;
        b.phase += dt;
    }

    static float Follow(Bird b, Bird leader, float dt)
    {
        var way = leader.pos + Koi.Rotate(b.offset, leader.heading) - b.pos;
        var d = way.Length();
        b.heading = Heading.Turn(b.heading, d > 0.03f ? Heading.Of(way) : leader.heading, Maths.Clamp01(3 * dt));
        // Keeps a mate's stay equal to its leader's.
        if (leader.visitor) b.timer = leader.timer;
        // The lower bound is zero, so a follower comes to rest at its place; behind a leader at
        // 0.06 it makes at most 0.15.
        var pace = Maths.Clamp(1.2f * d, 0, 2 * leader.speed + 0.03f);
        return b.kind == Kind.WhiteDuck ? pace * (0.8f + 0.4f * Perlin.At(0.1f * b.phase, 3)) : pace;
    }

    static float Wander(Bird b, float dt, bool resting)
    {
        b.turn += ((Perlin.At(0.03f * b.phase, 91 * b.size) - 0.5f) * 1.2f - b.turn) * Maths.Clamp01(dt);
        b.heading += dt * b.turn;
        return resting ? 0.01f : b.cruise;
    }

    /// <summary>A grebe goes under and comes up elsewhere. True while it is down.</summary>
    bool Dive(Bird b, float dt)
    {
        // Starts about every 12 seconds on average and lasts 4 to 7.
        if (b.feed <= 0 && R() < 0.08f * dt) b.feed = 4 + 3 * R();
        var sink = 0f;
        if (b.feed > 0)
        {
            b.feed -= dt;
            // Fully down until half a second is left, then up again; the bird shows from about 0.3
            // seconds on.
            sink = Maths.Clamp01(2 * MathF.Min(b.feed, 1.5f));
            b.tr.LocalPosition = new Vector3(b.pos.X, -0.06f * sink, b.pos.Y);
            b.pos += Heading.Dir(b.heading) * (0.08f * dt);
        }
        foreach (var r in b.rends) r.Enabled = sink < 0.6f && b.fade > 0.001f;
        return b.feed > 0;
    }

    void Float(Bird b, float dt)
    {
        // The kinds bind tighter than &&, so the wait and the chance, about once in 25 seconds,
        // hold for all four.
        if (b.kind is Kind.Duck or Kind.WhiteDuck or Kind.Goose or Kind.SpotBill && b.feed <= 0 && R() < 0.04f * dt) b.feed = 2.5f;
        b.feed = MathF.Max(0, b.feed - dt);
        // Half-way through a dabble of 2.5 seconds the bird is tipped 75 degrees forward.
        var tip = b.feed > 0 ? 75 * MathF.Sin(MathF.PI * b.feed / 2.5f) : 0;
        b.tr.LocalPosition = new Vector3(b.pos.X, 0.004f * MathF.Sin(50 * b.size + 2.1f * b.phase), b.pos.Y);
        b.tr.LocalRotation = Rotation.Euler(tip, b.heading * Maths.Degrees, 3 * MathF.Sin(1.7f * b.phase));
        b.head.LocalRotation = Rotation.Euler(6 * MathF.Sin(3.1f * b.phase), 20 * MathF.Sin(0.7f * b.phase), 0);
    }
}
