/*
 * Keeps two populations in one list, koi in calm water and goldfish in inner canals, and moves
 * them frame by frame. Settled calls Populate when the town's structure has changed; that drops
 * fish whose water is gone and lets AddSchools fill up to a cap taken from the number of calm
 * cells. OnFrame then sends each fish through Follow or Wander for heading and speed, tests the
 * step against the water and shows the result in Place. Leaders stand before their followers in
 * the list, and a feeding place set by Attract overrules both following and watchers.
 */
namespace Reedhaven;

/// <summary>Schools of koi in canals and ponds, and goldfish in the narrow canals within the town.</summary>
public sealed partial class Koi : Settlers
{
    /// <summary>From how far fish see feed, and people who look into the water.</summary>
    const float FeedSight = 3.5f, WatcherSight = 2.5f;

    public Material? goldfish;

    sealed class Fish
    {
        public required SceneObject tr;
        public required MeshRenderer rend;
        /// <summary>
        /// Map places with z in Y; offset is a follower's place to the right and ahead of its
        /// leader, so a negative Y lies behind.
        /// </summary>
        public Vector2 pos, offset;
        /// <summary>
        /// rise and burst are seconds left, counted down each frame; turn is in radians per second.
        /// </summary>
        public float heading, speed, cruise, size, phase, depth, turn, rise, burst, fade = 1;
        public Fish? leader;

        /// <summary>Keeps to inner canals.</summary>
        public bool inner;
    }

    readonly List<Fish> fish = [];
    /// <summary>
    /// The seed is fixed, but swimming draws from the same sequence as spawning, so later schools
    /// depend on the frames before them.
    /// </summary>
    readonly Random rng = new(11);
    PropertyBlock? mpb;
    Vector2 food;
    double foodUntil;

    float R() => rng.NextSingle();

    public override void OnEnable() => mpb ??= new PropertyBlock();

    public override void OnDisable()
    {
        Clear();
        // Makes the next Settled see a changed structure and populate the emptied list again.
        builtStructure = -1;
        ShaderGlobals.Set("_FeedRipple", default(Vector4));
    }

    void Clear()
    {
        foreach (var f in fish) f.tr.Destroy();
        fish.Clear();
    }

    /// <summary>Feed falls into the water: the fish around come for some seconds.</summary>
    public void Attract(Vector3 position, float seconds)
    {
        food = new Vector2(position.X, position.Z);
        foodUntil = Clock.SceneTime + seconds;
        ShaderGlobals.Set("_FeedRipple", new Vector4(food.X, food.Y, (float)Clock.SceneTime, 1));
    }

    /// <summary>Calm water between banks that are near.</summary>
    public static bool InnerCanal(World w, IslandTerrain t, float x, float z, float margin) =>
        WaterLife.Calm(w, t, x, z, margin) && t.openness[Grid.Cell(x) + Grid.N * Grid.Cell(z)] < 0.5f;

    /// <summary>An offset to the right and ahead, seen from a heading.</summary>
    public static Vector2 Rotate(Vector2 v, float a)
    {
        // Ahead (0, 1) at a heading of π/2 becomes (1, 0), which is what Heading.Dir gives for
        // that heading.
        var (sin, cos) = MathF.SinCos(a);
        return new Vector2(v.X * cos + v.Y * sin, v.Y * cos - v.X * sin);
    }

    static bool Free(World w, IslandTerrain t, Vector2 at, bool inner, float margin) =>
        inner ? InnerCanal(w, t, at.X, at.Y, margin) : WaterLife.Calm(w, t, at.X, at.Y, margin);

    /// <summary>Takes out the fish whose water is gone, schools with their leaders, and fills up with new schools.</summary>
    protected override void Populate(World w, IslandTerrain t)
    {
        foreach (var f in fish)
            if (!Free(w, t, f.pos, f.inner, 0.05f)) f.tr.Destroy();
        // One pass is enough: a leader has no leader itself, so the loop above has already
        // destroyed each one that must go.
        fish.RemoveAll(static f =>
        {
            if (f.leader is { tr.IsDestroyed: true }) f.tr.Destroy();
            return f.tr.IsDestroyed;
        });

        var cells = WaterLife.CalmCells(w, t, 0.25f);
        if (cells.Count == 0) return;
        // 30 cells allow 10 koi, and from 390 cells on the cap stays at 130.
        if (cells.Count > 2) AddSchools(w, t, cells, Math.Clamp(cells.Count / 3, 0, 130), inner: false);
        if (!goldfish.Alive()) return;
        cells = WaterLife.CalmCells(w, t, 0.15f);
        cells.RemoveAll(c => !InnerCanal(w, t, c.X, c.Y, 0.15f));
        if (cells.Count >= 2) AddSchools(w, t, cells, Math.Clamp(cells.Count / 2, 0, 80), inner: true);
    }

    void AddSchools(World w, IslandTerrain t, List<Vector2> cells, int cap, bool inner)
    {
        // Survivors count towards the cap; a surplus after water was lost is left alone.
        var count = fish.Count(f => f.inner == inner);
        if (count >= cap) return;
        // Later schools come to new canals, where none swims yet.
        if (count > 0 && cells.FindAll(c => !fish.Exists(f => f.inner == inner && Vector2.DistanceSquared(f.pos, c) < 9)) is { Count: > 0 } empty) cells = empty;
        // Where canals are too narrow for any point to have its room, the search ends.
        for (var tries = 0; count < cap && tries < 10_000; tries++)
        {
            var at = cells[rng.Next(cells.Count)];
            at.X += (R() - 0.5f) * (inner ? 0.4f : 0.5f);
            at.Y += (R() - 0.5f) * (inner ? 0.4f : 0.5f);
            // Asks for more room than the 0.05 needed for swimming, so a school doesn't start hard
            // against a bank.
            if (!Free(w, t, at, inner, inner ? 0.12f : 0.2f)) continue;
            // Goldfish come in schools of 5 to 10 in 85% of cases, koi in schools of 7 to 15 in
            // 75%; the rest swim alone. The cap can cut a school short: with 28 of 30 fish there,
            // a school of 9 gets 2.
            var size = R() < (inner ? 0.85f : 0.75f) ? inner ? 5 + rng.Next(6) : 7 + rng.Next(9) : 1;
            Fish? leader = null;
            for (var k = 0; k < size && count < cap; k++, count++)
            {
                var f = inner ? AddGoldfish(at, leader) : AddKoi(at, leader);
                // In a narrow canal the place behind the first one may lie in the bank, from where no way leads out.
                if (leader is not null && !Free(w, t, f.pos, inner, 0.05f)) f.pos = at;
                leader ??= f;
            }
        }
    }

    Fish AddKoi(Vector2 at, Fish? leader)
    {
        // The material is there, because Populate runs from Settled, which has checked it.
        var f = Add("Koi", material!, at);
        f.heading = MathF.Tau * R();
        f.size = 0.17f + 0.09f * R();
        f.phase = 10 * R();
        f.depth = 0.12f + 0.05f * R();
        f.speed = f.cruise = 0.05f + 0.04f * R();
        if (leader is not null)
        {
            f.offset.X = (R() - 0.5f) * 0.5f;
            f.offset.Y = -0.1f - 0.45f * R();
        }
        // Must come after size and offset, which Join uses for scale and place; it also replaces
        // the random heading with the leader's.
        Join(f, leader);
        f.rend.Mesh = Varieties[rng.Next(Varieties.Length)];
        return f;
    }

    Fish AddGoldfish(Vector2 at, Fish? leader)
    {
        var f = Add("Goldfish", goldfish!, at);
        // Puts the fish under the goldfish cap and makes Free hold it to inner canals from now on.
        f.inner = true;
        f.heading = MathF.Tau * R();
        f.size = 0.11f + 0.04f * R();
        f.phase = 10 * R();
        f.depth = 0.02f + 0.02f * R();
        f.speed = f.cruise = 0.03f + 0.025f * R();
        if (leader is not null)
        {
            f.offset.X = (R() - 0.5f) * 0.3f;
            f.offset.Y = -0.07f - 0.25f * R();
        }
        Join(f, leader);
        f.rend.Mesh = Cards[rng.Next(Cards.Length)];
        return f;
    }

    Fish Add(string name, Material paint, Vector2 at)
    {
        var tr = new SceneObject(name, Object);
        var rend = tr.Add<MeshRenderer>();
        (rend.Material, rend.Shadows) = (paint, ShadowCasting.Off);
        var f = new Fish { tr = tr, rend = rend, pos = at };
        fish.Add(f);
        return f;
    }

    static void Join(Fish f, Fish? leader)
    {
        f.tr.LocalScale = new Vector3(f.size);
        if (leader is null) return;
        f.leader = leader;
        f.pos += f.offset;
        f.heading = leader.heading;
    }

    public override void OnFrame()
    {
        if (!Settled(out var w)) return;
        var t = island.Terrain;

        // After a long pause the fish make up at most 0.1 seconds, so one step can't carry them
        // far past a bank.
        var dt = MathF.Min(Clock.Step, 0.1f);
        var hour = Hour;
        var day = hour is >= 5.5f and <= 20.5f;
        var feeding = Clock.SceneTime < foodUntil;
        foreach (var f in fish)
        {
            var feeds = feeding && Vector2.DistanceSquared(f.pos, food) < FeedSight * FeedSight;
            if (f.leader is { } leader && !feeds) Follow(w, t, f, leader, dt);
            else Wander(w, t, f, feeds, dt);

            var next = f.pos + Heading.Dir(f.heading) * (f.speed * dt);
            // A blocked step is dropped and the fish stays where it was. A goldfish that leads or
            // swims alone also turns by 108 degrees, to find a way out of a dead end over the next
            // frames; followers rely on their leader.
            if (Free(w, t, next, f.inner, 0.05f)) f.pos = next;
            else if (f.inner && f.leader is null) f.heading += 0.6f * MathF.PI;
            Place(f, dt, day);
        }
    }

    static void Follow(World w, IslandTerrain t, Fish f, Fish leader, float dt)
    {
        var way = leader.pos + Rotate(f.offset, leader.heading) - f.pos;
        var d = way.Length();
        // Close to its place the direction to it would jump about, so within 0.05 the fish takes
        // its leader's heading.
        f.heading = Heading.Turn(f.heading, d > 0.05f ? Heading.Of(way) : leader.heading, Maths.Clamp01(3 * dt));
        // Behind a leader at 0.06 the speed runs from 0.036 to 0.152, and both match when the fish
        // trails its place by 0.04.
        f.speed = Maths.Clamp(1.5f * d, 0.6f * leader.speed, 2.2f * leader.speed + 0.02f);
        f.heading = WaterLife.Steer(w, t, f.pos, f.heading, 0.2f, 0.08f);
    }

    void Wander(World w, IslandTerrain t, Fish f, bool feeds, float dt)
    {
        // Noise of 0.75 draws the turn towards 0.4 radians per second. Size picks the row of
        // noise, so fish of one school don't turn alike.
        f.turn += ((Perlin.At(0.05f * f.phase, 37 * f.size) - 0.5f) * 1.6f - f.turn) * Maths.Clamp01(dt);
        var wanted = f.heading + dt * f.turn;
        // Stands for no target; it must stay above both sight ranges, as far < nothing below tells
        // whether there is one.
        const float nothing = 9;
        var far = nothing;
        foreach (var person in Townsfolk.Watchers)
        {
            var way = new Vector2(person.X, person.Z) - f.pos;
            if (way.Length() is var d && d < WatcherSight && d < far) (wanted, far) = (Heading.Of(way), d);
        }
        // Comes after the watchers so that feed wins. Setting rise to 1.5 each frame holds the
        // fish at the top of its lift.
        if (feeds)
        {
            var way = food - f.pos;
            (wanted, far, f.rise) = (Heading.Of(way), way.Length(), 1.5f);
        }
        // Without a target, wanted is already this frame's small turn and is taken whole; a target
        // is turned to bit by bit.
        f.heading = Heading.Turn(f.heading, wanted, far < nothing ? Maths.Clamp01(1.5f * dt) : 1);
        f.heading = WaterLife.Steer(w, t, f.pos, f.heading, 0.35f, 0.12f);

        var pace = far < 0.35f ? 0.01f : f.cruise;
        // Scaling the chance by dt gives a burst about every 20 seconds at any frame rate. Pace
        // starts at 2.5 times and falls back within 1.5 seconds.
        if (R() < 0.05f * dt) f.burst = 1.5f;
        f.burst = MathF.Max(0, f.burst - dt);
        f.speed += (pace * (1 + f.burst) - f.speed) * Maths.Clamp01(2 * dt);
        if (R() < 0.01f * dt) f.rise = 3;
    }

    void Place(Fish f, float dt, bool day)
    {
        f.rise = MathF.Max(0, f.rise - dt);
        // A full rise of 3 seconds goes up, stays at the surface while rise runs from about 2.24
        // to 0.76, and sinks again.
        var lift = f.rise > 0 ? Maths.Clamp01(1.4f * MathF.Sin(MathF.PI * f.rise / 3)) : 0;
        f.phase += dt * (60 * f.speed + 5);
        f.tr.LocalPosition = new Vector3(f.pos.X, -(0.05f * Weather.Rain + Maths.Lerp(f.depth, 0.025f, lift)), f.pos.Y);
        f.tr.LocalRotation = Heading.Upright(f.heading);
        // Takes a little over three seconds between shown and hidden; by night the fish swim on
        // unseen.
        f.fade = Maths.MoveTowards(f.fade, day ? 1 : 0, 0.3f * dt);
        mpb!.Set("_Fade", f.fade);
        mpb.Set("_Anim", new Vector4(f.phase, 0, 0.5f * f.speed + 0.09f, 0));
        f.rend.Override(mpb);
        f.rend.Enabled = f.fade > 0.001f;
    }
}
