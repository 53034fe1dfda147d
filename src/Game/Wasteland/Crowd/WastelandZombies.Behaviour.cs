/*
 * Runs the crowd frame by frame. OnFrame forgets old alerts, updates shadows and eyes, listens for
 * taps and lets the horde rise or fall with Blood; then Live handles each zombie that is Here.
 * Live tests his states in a fixed order: rising, falling, tripped, reeling, howling, then
 * hunting, going back, and last the daily business in Act. The timers on the zombie link the
 * methods: Trip, Rise, Dawn and Go set them, Live and Lying count them down, and Begin takes up
 * his act again after a trip, a reel or a howl.
 */
namespace Reedhaven;

// What each of them does in a frame
public sealed partial class WastelandZombies
{
    bool hordeUp;
    Brush? brush;
    Vector2 pressAt;
    double pressTime;

    /// <summary>Fades to another clip, and sets how fast it runs.</summary>
    static void Play(Zombie z, string state, float speed)
    {
        // Only a change of clip fades, so this may be called in every frame. The speed is set each
        // time, which also wakes a crawl that Rest has frozen at 0.
        if (z.state != state) z.anim.FadeTo(state, 0.25f);
        z.state = state;
        z.anim.Speed = speed;
    }

    /// <summary>Starts a clip anew, also where it is playing already.</summary>
    /// <param name="hold">Seconds until it stands still again.</param>
    static void Strike(Zombie z, string state, float speed, float hold)
    {
        z.anim.FadeTo(state, 0.1f, restart: true);
        (z.state, z.back) = (state, hold);
        z.anim.Speed = speed;
    }

    static void Trip(Zombie z)
    {
        (z.trip, z.fieldKey) = (4.4f, -1);
        Strike(z, "Fall", 1.1f, 0);
    }

    /// <summary>What a clip covers in a second at speed 1, so that feet stay where they stand.</summary>
    static float Covers(string gait) => Metre * gait switch { "Walk" => 0.44f, "Jog" => 2.0f, "Run" => 2.9f, _ => 0.17f };

    public override void OnFrame()
    {
        var blood = Blood;
        for (var n = alerts.Count - 1; n >= 0; n--)
            if (alerts[n].Until + Echo < Now) alerts.RemoveAt(n);
        Shadows();
        if (eyesOn != blood > 0.5f) Eyes(blood > 0.5f);
        HeardTap();
        // The gap between 0.6 and 0.3 keeps the horde from rising and falling in turn while blood
        // hovers around one value. With nobody made yet hordeUp stays false, so Nightfall still
        // comes once the crowd is there.
        if (blood > 0.6f && !hordeUp && dead.Count > 0) Nightfall();
        else if (blood < 0.3f && hordeUp) Dawn();
        if (hordeUp && Now > packTime) NewPackGoals();
        var dt = Clock.Step;
        // Nothing called from Live may make a zombie: Make adds to dead, and a list that changes
        // under foreach throws.
        foreach (var z in dead)
            if (z.Here) Live(z, blood, dt);
    }

    void Nightfall()
    {
        hordeUp = true;
        NewPackGoals();
        foreach (var z in dead)
        {
            if (z.horde) Rise(z);
            else if (z.act is Do.Wander or Do.Sway or Do.Sit or Do.Rummage or Do.Bang && z.trip <= 0)
            {
                z.howl = 3 + 3 * z.phase;
                Play(z, "Howl", 0.5f + 0.3f * z.phase);
            }
        }
    }

    void Dawn()
    {
        hordeUp = false;
        foreach (var z in dead)
        {
            // fall starts between 0 and 2 by phase, and Live drops him when it passes 2, so they
            // do not go down together: phase 0.25 starts at 0.501 and falls about 1.5 s later. The
            // 0.001 is there for phase 0, as Live needs a fall above zero.
            if (!z.horde || !z.Here) continue;
            (z.sink, z.fall, z.trip) = (0, 2 * z.phase + 0.001f, 0);
            if (z.act != Do.Dance) Play(z, "Idle", 0.6f);
        }
    }

    /// <summary>Out of the ground: dancers around their place, the others around some house or the besieged camp.</summary>
    void Rise(Zombie z)
    {
        (z.state, z.fall, z.trip, z.howl, z.hunting, z.fieldKey) = (null, 0, 0, 0, false, -1);
        if (z.dance >= 0)
        {
            z.root.Active = true;
            z.act = Do.Dance;
            var way = Ahead(90 - 360f * z.dance / Dancers);
            Place(z, partyAt + way * 0.24f, YawOf(-way));
            z.sink = 1;
            Play(z, "Dance" + z.dance, 0.9f + 0.2f * z.phase);
            return;
        }
        // Up to twelve random places are tried, 7 to 12 from the middle, within 47 on both axes
        // and not on a cell that NoWay refuses. If none will do, root.Active stays as it was.
        for (var tries = 0; tries < 12; tries++)
        {
            var turn = rng.Next();
            var far = rng.Next();
            // The night is too short for the way from the town to a camp.
            var middle = Now < siegeEnd ? besieged : WastelandTown.Lots.Count > 0 ? Pick(WastelandTown.Lots).at : default;
            var p = Flat(middle) + Ahead(90 - 360 * turn) * (7 + 5 * far);
            if (MathF.Abs(p.X) > 47 || MathF.Abs(p.Z) > 47 || NoWay(CellOf(p))) continue;
            z.root.Active = true;
            z.act = Do.Wander;
            Place(z, p, rng.Next() * 360);
            z.sink = 1;
            Play(z, "Howl", 0.5f);
            return;
        }
    }

    /// <summary>One frame of one of them; the first thing that holds him is all he does.</summary>
    void Live(Zombie z, float blood, float dt)
    {
        // The last cell that was not closed is kept: Go tests for walls from it, and Act turns
        // back to it.
        if (CellOf(z.At) is var cell && !Closed(cell)) z.open = cell;
        if (z.sink > 0)
        {
            // sink runs from 1 to 0 in 2.5 s, and he stands 0.28 * sink below the ground: 0.14 at
            // half time. Max catches the last step, which can end below zero.
            z.sink -= dt / 2.5f;
            z.At = z.At with { Y = Ground(terrain, z.At) - 0.28f * MathF.Max(z.sink, 0) };
            if (z.sink <= 0 && z.dance < 0) z.howl = 2 * z.phase + 1;
            return;
        }
        if (z.fall > 0)
        {
            // One clock runs the whole end: Death starts as it passes 2, he goes down from 3.5 on
            // at 0.07 a second and vanishes after 7.5, about 0.28 deep. Comparing the old value
            // with the new one starts Death a single time.
            var before = z.fall;
            z.fall += dt;
            if (before <= 2 && z.fall > 2) Strike(z, "Death", 1, 0);
            if (z.fall > 3.5f) z.At -= new Vector3(0, 0.07f * dt, 0);
            if (z.fall > 7.5f) z.root.Active = false;
            return;
        }
        if (z.trip > 0)
        {
            Lying(z, dt);
            return;
        }
        if (z.reel > 0)
        {
            z.reel -= dt;
            if (z.reel <= 0 && !z.hunting) Begin(z);
            return;
        }
        if (z.howl > 0)
        {
            z.howl -= dt;
            if (z.howl <= 0 && !z.hunting) Begin(z);
            return;
        }
        if (GoalOf(z, blood, out var goal, out var warm)) Hunt(z, goal, warm, blood, dt);
        else if (z.hunting) GoBack(z, dt);
        else Act(z, dt);
    }

    /// <summary>Flies, lies for a while, gets up and goes on with what he did.</summary>
    void Lying(Zombie z, float dt)
    {
        const float Flight = 0.4f;
        // trip counts down from 4.4, so before is the time since the fall began, and GetUp comes
        // after 2.8 s. A throw eases out along a low arc: at 0.1 s share is 0.25, and he is 0.4375
        // of the way and 0.094 up.
        var before = 4.4f - z.trip;
        z.trip -= dt;
        if (z.thrownTo != z.thrownFrom)
        {
            var share = Maths.Clamp01((before + dt) / Flight);
            var at = Vector3.Lerp(z.thrownFrom, z.thrownTo, 1 - (1 - share) * (1 - share));
            z.At = at + new Vector3(0, 0.5f * share * (1 - share), 0);
            if (share >= 1) z.thrownFrom = z.thrownTo;
        }
        // A hill may have grown where he lies.
        else z.At = z.At with { Y = Ground(terrain, z.At) };
        if (z.trip <= 1.6f) Play(z, "GetUp", 1);
        if (z.trip > 0 || z.hunting) return;
        // Thrown more than 0.03 from his place, he becomes a wanderer. With hunting set, Live
        // sends him through GoBack as long as he has no goal.
        if (Rooted(z.act) && Vector3.DistanceSquared(Flat(z.At), Flat(z.homeAt)) > 0.0009f)
        {
            // What he was busy with is over there.
            z.hunting = true;
            z.act = Do.Wander;
            return;
        }
        (z.ci, z.cj) = (CellOf(z.At) % N, CellOf(z.At) / N);
        // A target under his own feet makes Act ask NextCell for a new one, instead of leading him
        // to the one he had before the fall.
        if (z.act is Do.Wander or Do.Crawl) z.target = z.At;
        Begin(z);
    }

    /// <summary>Does something that can only be done at one place.</summary>
    static bool Rooted(Do act) => act is Do.Feed or Do.Kneel or Do.Push or Do.Sit or Do.Rummage or Do.Bang or Do.Fight;

    void Act(Zombie z, float dt)
    {
        switch (z.act)
        {
            case Do.Wander or Do.Crawl:
                // The chance is scaled by dt, so it does not hang on the frame rate: 0.012 a
                // second comes to about one fall in 83 s of walking.
                if (z.act == Do.Wander && rng.Next() < 0.012f * dt)
                {
                    Trip(z);
                    return;
                }
                var to = Flat(z.target - z.At);
                if (to.LengthSquared() < 0.0025f)
                {
                    NextCell(z, rng);
                    rng.Next();
                    to = Flat(z.target - z.At);
                    if (to.LengthSquared() < 0.0025f)
                    {
                        Rest(z);
                        return;
                    }
                }
                // A limp near 1 swings the pace between 0.4 and 1.6 times speed, once in 1.25 s;
                // with 0 he walks evenly. Go derives the speed of the clip from pace, so the feet
                // follow.
                var pace = z.speed * (1 + z.limp * 0.6f * MathF.Sin(MathF.PI * (1.6f * Now + 10 * z.phase)));
                if (Go(z, to, pace, z.act == Do.Crawl ? "Crawl" : "Walk", 60, dt)) break;
                // Before a new wall he stands for a while and turns back.
                var back = Closed(z.open) ? CellOf(z.At - Maths.Normalise(to)) : z.open;
                (z.target, z.ci, z.cj) = (Middle(back), back % N, back / N);
                z.reel = Rest(z);
                break;
            case Do.Sway:
                if (After(ref z.timer, dt))
                {
                    Play(z, rng.Next() < 0.5f ? "Hit" : "HitChest", 0.8f);
                    z.react = 1.2f;
                    z.timer = 4 + 8 * rng.Next();
                }
                else if (z.react > 0 && After(ref z.react, dt)) Play(z, "Idle", 0.6f);
                break;
            case Do.Lie or Do.Float:
                if (z.timer > 0 && After(ref z.timer, dt)) z.anim.Speed = 0;
                if (z.act == Do.Lie) break;
                z.At = z.At with { Y = -0.012f + 0.004f * MathF.Sin(0.8f * Now + 9 * z.phase) };
                z.Turn(z.yaw + dt * (z.phase - 0.5f) * 3);
                break;
            case Do.Rummage:
                if (After(ref z.timer, dt))
                {
                    Strike(z, "Rummage", 0.6f + 0.5f * z.phase, 2.4f);
                    z.timer = 3 + 3 * rng.Next();
                }
                else if (z.back > 0 && After(ref z.back, dt)) Play(z, "Idle", 0.5f);
                break;
            case Do.Bang or Do.Fight:
                if (After(ref z.timer, dt))
                {
                    var u = rng.Next();
                    // A fight gives 30 % HitChest, 35 % Cross and 35 % Jab; banging gives 65 %
                    // Cross and 35 % Jab.
                    if (z.act == Do.Fight && u < 0.3f) Strike(z, "HitChest", 1, 0.9f);
                    else Strike(z, u < 0.65f ? "Cross" : "Jab", 0.8f + 0.5f * rng.Next(), 1);
                    z.timer = (z.act == Do.Fight ? 0.9f : 1.6f) + 2.5f * rng.Next();
                }
                else if (z.back > 0 && After(ref z.back, dt)) Play(z, "Idle", 0.8f);
                break;
            case Do.Wade:
                Wade(z, dt);
                break;
        }
    }

    /// <summary>Stands still; for how many seconds when he had wanted to go on.</summary>
    static float Rest(Zombie z)
    {
        if (z.act == Do.Crawl) z.anim.Speed = 0;
        else Play(z, "Idle", 0.6f);
        return 1 + 2 * z.phase;
    }

    /// <summary>Counts down; true once the time is over.</summary>
    static bool After(ref float timer, float dt) => (timer -= dt) < 0;

    void Wade(Zombie z, float dt)
    {
        var to = Flat(z.target - z.At);
        if (to.LengthSquared() >= 0.0025f)
        {
            Turn(z, YawOf(to), 40 * dt);
            z.At += Maths.Normalise(to) * (0.018f * dt);
        }
        else if (z.state != "Idle")
        {
            // The state Idle marks that he has arrived, so the wait of 3 to 10 s is drawn once.
            // When it is over, a cell that lies beyond land leaves timer below zero, and another
            // is drawn in the next frame.
            Play(z, "Idle", 0.5f);
            z.timer = 3 + 7 * rng.Next();
        }
        else if (After(ref z.timer, dt) && waterCells.Count > 0 && Pick(waterCells) is var k && IsWater(z.At, Middle(k)))
        {
            z.target = Cell(k % N, k / N, rng);
            Play(z, "Walk", 0.32f + 0.1f * z.phase);
        }
        z.At = z.At with { Y = 0.004f * MathF.Sin(1.3f * Now + 9 * z.phase) - WaistDeep };
    }

    /// <summary>No land lies between two points; the way to another lake would lead below it.</summary>
    bool IsWater(Vector3 from, Vector3 to)
    {
        // Samples lie at most 0.5 apart: a distance of 1.3 gives 3 steps of 0.43. Heights from 0
        // up are land.
        var steps = (int)(2 * Vector3.Distance(Flat(from), Flat(to))) + 1;
        for (var n = 1; n <= steps; n++)
            if (Vector3.Lerp(from, to, (float)n / steps) is var p && terrain.HeightAt(p.X, p.Z) >= 0) return false;
        return true;
    }

    static void Turn(Zombie z, float to, float most)
    {
        var d = Maths.DeltaAngle(z.yaw, to);
        if (d != 0) z.Turn(z.yaw + Maths.Clamp(d, -most, most));
    }

    /// <summary>A step over the ground; false before a house, a wall or water.</summary>
    bool Go(Zombie z, Vector3 to, float pace, string gait, float turns, float dt)
    {
        var far = to.Length();
        if (far < 1e-5f) return true;
        var step = MathF.Min(far, pace * dt);
        var next = Past(z.At + to * (step / far));
        Turn(z, YawOf(to), turns * dt);
        // Past may have moved next aside. The dot product is the progress times far, so less than
        // half a step gained towards the goal counts as blocked. He has turned by then, even when
        // he may not go.
        if (Barred(z.open, z.At, next) || Vector3.Dot(next - z.At, to) < 0.5f * step * far) return false;
        z.At = next with { Y = Ground(terrain, next) };
        Play(z, gait, pace / Covers(gait));
        // walked adds up the steps since he last got about 0.14 away from mark; more than 0.4
        // without that means he is stuck, though each step succeeded.
        if (Vector3.DistanceSquared(Flat(z.At), Flat(z.mark)) > 0.02f) (z.mark, z.walked) = (z.At, 0);
        // Whoever gets no farther stands for a while.
        else if ((z.walked += step) > 0.4f) (z.walked, z.reel) = (0, Rest(z));
        return true;
    }

    /// <summary>A short tap on the ground is heard around it.</summary>
    void HeardTap()
    {
        if (Input.Mouse is { } mouse)
        {
            if (mouse.Pressed(MouseButton.Left)) Down(mouse.Position);
            if (mouse.Released(MouseButton.Left)) Up(mouse.Position);
        }
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began) Down(touch.Position);
            if (touch.Phase == TouchPhase.Ended) Up(touch.Position);
        }
        // Two fingers move the view.
        if (Toolbar.WorldTouches(out _, out _) > 1) pressTime = 0;

        void Down(Vector2 at) => (pressAt, pressTime) = (at, Clock.RealTime);

        void Up(Vector2 at)
        {
            // A tap lasts at most 0.4 s and ends within about 14 pixels of its start. Two fingers
            // set pressTime to 0, which looks like a very long press here.
            if (Clock.RealTime - pressTime > 0.4 || Vector2.DistanceSquared(at, pressAt) > 200 || Toolbar.PointerOverUI(at.X, at.Y)) return;
            if (!brush.Alive()) brush = Scene.First<Brush>();
            if (brush?.Pick(at) is { } ground) Call(ground, 7, 12, false);
        }
    }
}
