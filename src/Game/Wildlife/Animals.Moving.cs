/*
 * Moves the animals by one frame at a time, with one Step overload for each kind. A Step counts
 * down the animal's timers, lets it choose something new when they have run out, moves it if the
 * next spot is allowed, and then sets its place, pose and visibility. Hens, cats and dogs walk
 * rounds of places that Next supplies, and rest in between; buffalo and geese only roam about
 * their home. Grain and lures set by CallHens and CallCats take precedence over a hen's or cat's
 * own plans. The island and the property block mpb must exist before the first Step.
 */
namespace Reedhaven;

// How they live, frame by frame
public sealed partial class Animals
{
    /// <summary>Seconds against a wall after which a walk is given up.</summary>
    const float Patience = 2;

    /// <summary>The height at which an animal stands: on paving and quays where there are any, else on the ground as it is drawn.</summary>
    float GroundAt(Vector2 p)
    {
        // Heights below 0 count as 0.
        var drawn = MathF.Max(island!.Terrain.MeshHeightAt(p.X, p.Y), 0);
        var land = MathF.Max(drawn, Grid.LandH);
        // Asked first from at least Grid.LandH, and only a higher answer is taken. Otherwise it is
        // asked again from the drawn height, which may be lower, so the animal is not lifted off
        // low ground.
        var surface = island.Surface.At(p.X, p.Y, land);
        return surface > land ? surface : island.Surface.At(p.X, p.Y, drawn);
    }

    void Place(SceneObject tr, Vector2 pos, float heading, float above = 0)
    {
        // The second coordinate of a flat position is z in the world. The hop after a tap comes on
        // top of the bob of the walk.
        tr.LocalPosition = new Vector3(pos.X, GroundAt(pos) + above + Hop(tr), pos.Y);
        tr.LocalRotation = Heading.Upright(heading);
    }

    void Fade(MeshRenderer rend, float fade)
    {
        // One block serves all renderers, so both values are written anew before each override.
        mpb!.Set("_Fade", fade);
        mpb.Set("_Anim", default(Vector4));
        rend.Override(mpb);
        // A renderer switched off here also takes hens and wanderers out of reach of a tap, as
        // Respond looks at Enabled.
        rend.Enabled = fade > 0.001f;
    }

    /// <summary>Goes straight on, if one can walk there.</summary>
    static bool Walk(World w, ref Vector2 pos, float heading, float way)
    {
        // Only the end of the step is tested, and pos stays as it was when that is refused.
        var next = pos + Heading.Dir(heading) * way;
        if (!Walkable(w, next)) return false;
        pos = next;
        return true;
    }

    /// <summary>The next place of a round; now and then the round is another one first.</summary>
    bool Next(World w, List<Vector2> route, ref int leg, Vector2 pos, float reach, int least)
    {
        if (route.Count < 2) return false;
        if (R() < 0.15f)
        {
            Pool(route);
            // Refills the same list, so the animal's own route changes with it.
            Route(w, route, pos, pool, reach, least + rng.Next(3));
            // The advance below makes this 1, so a new round is begun with its second place.
            leg = 0;
        }
        // Asked again because the new round may have come out too short; with an empty one the
        // remainder below would divide by zero.
        if (route.Count < 2) return false;
        leg = (leg + 1) % route.Count;
        return true;
    }

    void Step(World w, Hen h, float dt, double now, bool day)
    {
        h.wait -= dt;
        // While she is called neither Idle nor Go runs, but going and leg are kept, so a hen takes
        // up her round again when the grain is gone.
        var called = now < henFeedUntil && h.fade > 0.5f && Vector2.Distance(henFeedAt, h.pos) < HenHearing;
        if (called) Feed(w, h, dt);
        else if (!h.going) Idle(w, h, dt);
        if (!called)
        {
            // Idle may have set going just now, so Go gives heading and speed before the step in
            // the same frame. On arrival it sets the speed to 0 and no step follows.
            if (h.going) Go(h, now);
            if (h.speed > 0 && !Walk(w, ref h.pos, h.heading, h.speed * dt)) Blocked(h, dt);
        }

        MakeRoom(w, h, dt);

        // The head is down for a little more than half of each peck.
        h.rend.Mesh = h.pecking && (now * 1.7 + h.size * 40) % 1 < 0.55 ? h.peck : h.stand;
        var bob = 0f;
        if (h.speed > 0)
        {
            // The sine without its sign peaks every half turn, so 12 a second makes nearly four
            // bobs a second.
            h.hop += dt * 12;
            bob = MathF.Abs(MathF.Sin(h.hop)) * h.size * 0.04f;
        }
        Place(h.tr, h.pos, h.heading, bob);
        // At 0.3 a second, coming or going takes a little over three seconds.
        h.fade = Maths.MoveTowards(h.fade, day ? 1 : 0, dt * 0.3f);
        Fade(h.rend, h.fade);
    }

    /// <summary>Hens step aside for dogs and for each other.</summary>
    void MakeRoom(World w, Hen h, float dt)
    {
        foreach (var dog in dogs) Leave(dog.pos, 0.16f);
        foreach (var other in hens)
            if (other != h) Leave(other.pos, 0.07f);

        void Leave(Vector2 from, float room)
        {
            // Two hens on one spot have no direction apart, so each takes one from her own size:
            // 0.15 gives 15 radians, 0.14 gives 14. The push of 0.1 a second is faster than her
            // walk of 0.045, so she does get out of the way.
            var way = h.pos - from;
            if (way.LengthSquared() < room * room) Walk(w, ref h.pos, way == Vector2.Zero ? h.size * 100 : Heading.Of(way), 0.1f * dt);
        }
    }

    /// <summary>Scratches about near home until it is time to go on.</summary>
    void Idle(World w, Hen h, float dt)
    {
        h.stay -= dt;
        // When Next has nowhere to go, she stays and asks again in the next frame.
        if (h.stay <= 0 && Next(w, h.route, ref h.leg, h.pos, 1.6f, 3))
        {
            (h.going, h.stuck) = (true, 0);
            return;
        }
        if (h.wait > 0) return;
        if (R() < 0.55f)
        {
            var home = h.home - h.pos;
            // More than 0.25 from home she turns back, with some scatter so that she does not walk
            // a straight line.
            if (home.Length() > 0.25f) h.heading = Heading.Of(home) + (R() - 0.5f);
            else h.heading += (R() - 0.5f) * 2.4f;
            h.speed = (R() * 0.4f + 0.8f) * 0.03f;
            h.pecking = false;
            h.wait = R() * 1.2f + 0.5f;
        }
        else
        {
            h.speed = 0;
            h.pecking = R() < 0.6f;
            h.wait = R() * 2.5f + 1;
        }
    }

    void Go(Hen h, double now)
    {
        var way = h.route[h.leg] - h.pos;
        // The place reached becomes her home, so Idle keeps her about it. A wait of 0 lets her
        // choose there at once.
        if (way.Length() < 0.06f)
        {
            (h.going, h.home, h.speed, h.wait) = (false, h.route[h.leg], 0, 0);
            h.stay = R() * 12 + 8;
            return;
        }
        // Weaves by up to 0.35 radians, about 20 degrees, to either side of the way.
        h.heading = Heading.Of(way) + (float)Math.Sin(now * 2.3 + h.size * 50) * 0.35f;
        (h.speed, h.pecking) = (0.045f, false);
    }

    void Blocked(Hen h, float dt)
    {
        // A hen scratching about turns away and pauses briefly. One on her round keeps pushing,
        // since Go sets her heading anew in each frame.
        if (!h.going)
        {
            h.heading += (R() * 0.5f + 0.5f) * MathF.PI;
            (h.speed, h.wait) = (0, 0.4f);
            return;
        }
        // Adds up over the whole way and is not reset by free steps in between. After giving up
        // she takes the spot where she stands for home and tries again in two seconds.
        h.stuck += dt;
        if (h.stuck > Patience) (h.going, h.home, h.stay) = (false, h.pos, 2);
    }

    void Feed(World w, Hen h, float dt)
    {
        var way = henFeedAt - h.pos;
        (h.speed, h.pecking) = (0, true);
        // Near enough to peck. The speed of 0 also stops the bob in Step.
        if (way.Length() <= 0.24f) return;
        h.heading = Heading.Turn(h.heading, Heading.Of(way), Maths.Clamp01(6 * dt));
        (h.speed, h.pecking) = (0.28f, false);
        // Step leaves out its own walk while she is called, so she is moved here. If the way is
        // barred she just waits.
        Walk(w, ref h.pos, h.heading, h.speed * dt);
    }

    void Step(World w, Cat c, float dt, double now, bool day)
    {
        var lure = catLureAt - c.pos;
        if (now < catLureUntil && c.fade > 0.5f && lure.Length() < CatHearing)
        {
            var far = lure.Length() > 0.18f;
            if (far)
            {
                c.heading = Heading.Turn(c.heading, Heading.Of(lure), Maths.Clamp01(8 * dt));
                // Cats go by their size: at 0.2 this is 0.29 a second.
                Walk(w, ref c.pos, c.heading, dt * c.size * 1.45f);
            }
            Play(c, far ? "Trot_F_IP" : "Idle_1", 0.15f);
            // Afterwards she thinks of something new.
            (c.going, c.left) = (false, 0);
            c.plan.Clear();
        }
        else
        {
            c.left -= dt;
            // Decide comes first so that a walk it has begun moves in this same frame.
            if (c.left <= 0) Decide(w, c);
            if (c.going) Go(w, c, dt);
        }
        Place(c.tr, c.pos, c.heading);
        c.fade = Maths.MoveTowards(c.fade, day ? 1 : 0, dt * 0.3f);
        // Cats do not fade but appear or vanish at one half.
        c.rend.Enabled = c.fade > 0.5f;
    }

    static void Play(Cat c, string clip, float fade)
    {
        if (clip.Length > 0 && c.anim.Has(clip)) c.anim.FadeTo(clip, fade);
    }

    void Decide(World w, Cat c)
    {
        // Only when the plan is used up, so that a cat who has sat down also gets up before she
        // walks.
        if (c.plan.Count == 0 && !c.going && Next(w, c.route, ref c.leg, c.pos, 3, 2))
        {
            (c.going, c.stuck) = (true, 0);
            // The time is only meant not to run out on the way; Go ends the walk by setting left
            // to 0.
            c.plan.Enqueue((R() < 0.2f ? "Trot_F_IP" : "Walk_F_IP", 999));
        }
        if (c.plan.Count == 0) Plan(c);
        var (clip, seconds) = c.plan.Dequeue();
        c.left = seconds;
        // Sizes per second, which Go multiplies by the cat's size.
        c.speed = !c.going ? 0 : clip.StartsWith("Trot", StringComparison.Ordinal) ? 1.1f : 0.45f;
        Play(c, clip, 0.25f);
    }

    void Go(World w, Cat c, float dt)
    {
        var way = c.route[c.leg] - c.pos;
        var step = dt * c.speed * c.size;
        // The margin of one step and a little more keeps her from overshooting the place and
        // circling it.
        if (way.Length() > step + 0.02f)
        {
            c.heading = Heading.Turn(c.heading, Heading.Of(way), Maths.Clamp01(4 * dt));
            if (Walk(w, ref c.pos, c.heading, step)) return;
            c.stuck += dt;
            // With her patience spent she falls through and is treated as if she had arrived.
            if (c.stuck <= Patience) return;
        }
        (c.going, c.left) = (false, 0);
        c.plan.Clear();
        // A rest is planned right away; with an empty plan Decide would send her straight on to
        // the next place.
        Plan(c);
    }

    // Made once: a name is asked for whenever a cat lies down.
    static readonly string[] idles = Numbered("Idle_", 8), sits = Numbered("Sit_loop_", 4), bellies = Numbered("Lie_belly_loop_", 3);
    /// <summary>
    /// Counts from 1: "Sit_loop_" and 4 give Sit_loop_1 to Sit_loop_4. The counts must match the
    /// bounds that Plan gives to rng.Next.
    /// </summary>
    static string[] Numbered(string name, int count) => [.. Enumerable.Range(1, count).Select(n => name + n)];

    /// <summary>What a cat does next where she is.</summary>
    void Plan(Cat c)
    {
        // The limits divide up the draw: 0.25 for two idles, 0.30 for sitting, 0.17 for lying on
        // the belly, 0.13 for sleeping, 0.08 for licking and the rest for one long idle. Start,
        // loop and end are queued in the order in which they play.
        var r = R();
        if (r < 0.25f)
        {
            for (var k = 0; k < 2; k++) Add(idles[rng.Next(8)], Length("Idle_1"));
        }
        else if (r < 0.55f)
        {
            Add("Sit_start", Length("Sit_start"));
            var loop = sits[rng.Next(4)];
            Add(loop, R() * 12 + 6);
            Add("Sit_end", Length("Sit_end"));
        }
        else if (r < 0.72f)
        {
            Add("Lie_belly_start", Length("Lie_belly_start"));
            var loop = bellies[rng.Next(3)];
            Add(loop, R() * 15 + 8);
            Add("Lie_belly_end", Length("Lie_belly_end"));
        }
        else if (r < 0.85f)
        {
            Add("Lie_side_start", Length("Lie_side_start"));
            Add("Lie_side_sleep", R() * 25 + 15);
            Add("Lie_side_end", Length("Lie_side_end"));
        }
        else if (r < 0.93f) Add("Lick", Length("Lick"));
        else Add(idles[rng.Next(8)], 2 * Length("Idle_1"));
        // When none of the clips exist, this pause keeps Dequeue in Decide from failing on an
        // empty queue.
        if (c.plan.Count == 0) c.plan.Enqueue(("", 2));

        float Length(string clip) => c.anim.Has(clip) ? c.anim.Length(clip) : 1;

        void Add(string clip, float seconds)
        {
            if (c.anim.Has(clip)) c.plan.Enqueue((clip, seconds));
        }
    }

    /// <summary>
    /// In world units a second, the same for dogs of any size.
    /// </summary>
    const float DogSpeed = 0.11f;

    void Step(World w, Dog d, float dt, bool day)
    {
        d.left -= dt;
        if (d.going)
        {
            var way = d.route[d.leg] - d.pos;
            if (way.Length() <= dt * DogSpeed + 0.02f) Rest(d);
            else
            {
                d.heading = Heading.Turn(d.heading, Heading.Of(way), Maths.Clamp01(5 * dt));
                if (!Walk(w, ref d.pos, d.heading, dt * DogSpeed)) d.stuck += dt;
                if (d.stuck > Patience) Rest(d);
            }
            // The steps of stride show walkA, stand, walkB, stand; at 9 a second a full round
            // takes about 0.44 seconds.
            d.stride += dt * 9;
        }
        if (!d.going && d.left <= 0)
        {
            // At night she lies down for five seconds at a time, but a walk already begun is
            // finished first.
            if (!day) (d.pose, d.left) = (Rests.Lie, 5);
            else if (d.pose != Rests.Stand)
            {
                // A dog sitting or lying gets up for a moment first, since only a standing one may
                // set out.
                d.pose = Rests.Stand;
                d.left = R() * 0.8f + 0.5f;
            }
            else if (d.route.Count >= 2 && R() < 0.7f && Next(w, d.route, ref d.leg, d.pos, 3.5f, 3)) (d.going, d.stuck, d.stride) = (true, 0, 0);
            else Rest(d);
        }
        if (!d.going && d.pose == Rests.Stand && d.left > 0) d.heading = Heading.Turn(d.heading, d.turnTo, Maths.Clamp01(2 * dt));

        d.rend.Mesh = d.going
            ? ((int)d.stride % 4) switch { 0 => d.walkA, 2 => d.walkB, _ => d.stand }
            : d.pose switch { Rests.Sit => d.sit, Rests.Lie => d.lie, _ => d.stand };
        // The bob is lowest when a walking pose begins and highest one step of stride later, when
        // the standing mesh comes in.
        Place(d.tr, d.pos, d.heading, d.going ? MathF.Abs(MathF.Sin(d.stride * MathF.PI * 0.5f)) * d.size * 0.02f : 0);
        Fade(d.rend, 1);
    }

    /// <summary>
    /// Also ends a walk, whether the dog arrived or got stuck. Each branch sets a new time, so Step
    /// does not choose again in the same frame.
    /// </summary>
    void Rest(Dog d)
    {
        d.going = false;
        var r = R();
        if (r < 0.35f)
        {
            d.pose = Rests.Stand;
            d.left = R() * 4 + 2;
            d.turnTo = d.heading + (R() - 0.5f) * 2.2f;
        }
        else if (r < 0.7f)
        {
            d.pose = Rests.Sit;
            d.left = R() * 14 + 8;
        }
        else
        {
            d.pose = Rests.Lie;
            d.left = R() * 26 + 14;
        }
    }

    void Step(World w, Wanderer e, float dt, bool day)
    {
        e.wait -= dt;
        if (e.wait <= 0) Decide(e);
        float roll = 0, pitch = 0;
        // The next spot is worked out only when there is speed, so the other branch serves both
        // standing still and being barred.
        if (e.speed > 0 && e.pos + Heading.Dir(e.heading) * (e.speed * dt) is var next && Roamable(w, next, e.buffalo))
        {
            e.pos = next;
            e.phase += dt * (e.buffalo ? 4 : 9);
            roll = (e.buffalo ? 2 : 6) * MathF.Sin(e.phase);
        }
        else
        {
            if (e.speed > 0)
            {
                // Turns by 126 degrees and stands for 0.6 seconds before Decide is asked again.
                e.heading += 0.7f * MathF.PI;
                (e.speed, e.wait) = (0, 0.6f);
            }
            e.phase += dt * 1.5f;
            // Grazing
            if (e.buffalo) pitch = MathF.Max(MathF.Sin(e.phase * 0.7f), 0) * 7;
        }
        // Set here and not through Place, which knows no roll or pitch.
        e.tr.LocalPosition = new Vector3(e.pos.X, GroundAt(e.pos) + Hop(e.tr), e.pos.Y);
        e.tr.LocalRotation = Rotation.Euler(pitch, e.heading * Maths.Degrees, roll);
        e.fade = Maths.MoveTowards(e.fade, day ? 1 : 0, dt * 0.3f);
        Fade(e.rend, e.fade);
    }

    void Decide(Wanderer e)
    {
        if (R() < 0.55f)
        {
            var home = e.home - e.pos;
            // Beyond this range it heads roughly home; within it, it only veers from its present
            // direction.
            if (home.Length() > (e.buffalo ? 1.4f : 0.9f)) e.heading = Heading.Of(home) + (R() - 0.5f) * 0.6f;
            else e.heading += (R() - 0.5f) * 1.8f;
            e.speed = e.buffalo ? 0.045f : 0.06f;
            e.wait = e.buffalo ? R() * 3.5f + 2.5f : R() * 2.5f + 1.5f;
        }
        else
        {
            e.speed = 0;
            e.wait = e.buffalo ? R() * 5 + 3.5f : R() * 3 + 1.5f;
        }
    }
}
