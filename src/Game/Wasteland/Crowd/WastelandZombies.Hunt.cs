namespace Reedhaven;

// What they do when something has drawn them, and how they find back
public sealed partial class WastelandZombies
{
    /// <summary>How near they come to a flare and to a burning drum.</summary>
    const float FlareRoom = 0.48f, FireRoom = 0.24f;

    void Hunt(Zombie z, Vector3 goal, bool warm, float blood, float dt)
    {
        if (!z.hunting)
        {
            (z.hunting, z.fieldKey) = (true, -1);
            z.act = Do.Wander;
            SetDown(z);
        }

        // A police car that calls is a wall too, but nobody beats at it while it does.
        var wall = warm ? null : WallAt(goal);
        if (PlaceAt(z, goal, warm, wall) is not { } place)
        {
            Play(z, "Howl", 0.25f);
            return;
        }
        if (Vector3.DistanceSquared(Flat(z.At), place) < 0.0036f)
        {
            Besiege(z, goal, warm, dt);
            return;
        }
        if (!Step(z, goal, place))
        {
            Besiege(z, goal, true, dt);
            return;
        }
        var room = !warm ? 0 : z.followsFlare ? FlareRoom : FireRoom;
        Vector3 to = Flat(goal - z.At), way = Flat(z.target - z.At);
        if (warm && to.Length() < room + 0.02f && Vector3.Dot(to, way) > 0.9f * to.Length() * way.Length())
        {
            // His place lies behind the fire.
            Besiege(z, goal, warm, dt);
            return;
        }
        var night = blood > 0.5f;
        var (gait, speed) = !night ? ("Jog", 0.2f) : z.runner ? ("Run", 0.36f) : ("Jog", 0.22f);
        var pace = speed * (1 + z.limp * 0.35f * MathF.Sin(5 * Now + 10 * z.phase));
        if (!Go(z, way, pace, gait, 220, dt))
        {
            z.fieldKey = -1;
            // Whoever sees a fire behind a wall beats at the wall.
            Besiege(z, wall is null ? goal : place, warm && !AtWall(z.At), dt);
            return;
        }
        if (warm) KeepAway(z, goal, room);
        if (rng.Next() < (night ? 0.015f : 0.006f) * dt) Trip(z);
    }

    /// <summary>Each has a place of his own around a goal, and along a wall; none where a flare burns out of reach.</summary>
    Vector3? PlaceAt(Zombie z, Vector3 goal, bool warm, Footing? wall)
    {
        var k = Maths.Repeat(7.3f * z.phase, 1);
        // Those whom nothing calls stand all over the street.
        var spread = warm || z.heard is not null ? 0.62f : 1.3f;
        float far = 0.14f + spread * k, a = 37 * z.phase;
        var from = Flat(z.At - goal);
        if (z.followsFlare && from.Length() > 0.1f) (a, far) = (MathF.Atan2(from.Z, from.X), MathF.Max(far, 0.6f));
        if (warm) far = MathF.Max(far, FireRoom + 0.06f);
        var place = Around(a);
        if (wall is { } w)
        {
            // Side by side along it
            var beside = w.At + (2 * k - 1) * w.Half.X * w.Along;
            place = new Vector3(beside.X, 0, beside.Y);
        }
        else if (NoWay(CellOf(place)))
        {
            if (z.followsFlare)
            {
                var m = 1;
                while (m <= 8 && NoWay(CellOf(place = Around(a + m * MathF.PI / 4)))) m++;
                if (m > 8) return null;
            }
            // Before a house, not in it
            else if (NoWay(CellOf(place = 2 * Flat(goal) - place))) place = Flat(goal) + 0.3f * (place - Flat(goal));
        }
        return place;

        Vector3 Around(float angle)
        {
            var (sin, cos) = MathF.SinCos(angle);
            return Flat(goal) + new Vector3(cos, 0, sin) * far;
        }
    }

    /// <summary>The wall that has its middle at a goal.</summary>
    Footing? WallAt(Vector3 goal)
    {
        foreach (var wall in standing)
            if (wall.At.X == goal.X && wall.At.Y == goal.Z) return wall;
        return null;
    }

    bool AtWall(Vector3 p)
    {
        foreach (var wall in standing)
            if (wall.To(p) < 0.15f) return true;
        return false;
    }

    /// <summary>Nobody steps into a fire.</summary>
    void KeepAway(Zombie z, Vector3 goal, float room)
    {
        var off = Flat(z.At - goal);
        var d = off.Length();
        if (d >= room) return;
        var at = Flat(goal) + (d < 0.01f ? Vector3.UnitX : off / d) * room;
        if (!Closed(CellOf(at))) z.At = at with { Y = Ground(terrain, at) };
    }

    /// <summary>There: howls at fires and lights, and beats at everything else.</summary>
    void Besiege(Zombie z, Vector3 goal, bool warm, float dt)
    {
        var to = Flat(goal - z.At);
        if (to.LengthSquared() > 1e-5f) Turn(z, YawOf(to), 120 * dt);
        if (warm)
        {
            Play(z, "Howl", 0.25f);
            return;
        }
        var over = After(ref z.timer, dt);
        if (z.state is "Jog" or "Run" or "Walk" or "Howl" || z.back > 0 && After(ref z.back, dt)) Play(z, "Idle", 0.8f);
        if (!over) return;
        var state = rng.Next() < 0.4f ? "Claw" : rng.Next() < 0.5f ? "Jab" : "Cross";
        Strike(z, state, 0.8f + 0.4f * rng.Next(), 1.1f);
        WastelandLife.Struck(z.At);
        z.timer = 1.6f + 3 * rng.Next();
    }

    /// <summary>Nothing draws him any more. Who had a place walks back to it, the others stay on the road where they are.</summary>
    void GoBack(Zombie z, float dt)
    {
        if (Rooted(z.homeAct) && !Closed(CellOf(z.homeAt)))
        {
            var to = Flat(z.homeAt - z.At);
            if (to.LengthSquared() < 0.0004f)
            {
                if (MathF.Abs(Maths.DeltaAngle(z.yaw, z.homeYaw)) > 3)
                {
                    Play(z, "Idle", 0.8f);
                    Turn(z, z.homeYaw, 120 * dt);
                    return;
                }
                (z.hunting, z.act) = (false, z.homeAct);
                Place(z, z.homeAt, z.homeYaw);
                return;
            }
            // A day is short, and the way may be long.
            var (gait, pace) = to.LengthSquared() > 1 ? ("Jog", 0.2f) : ("Walk", 0.07f);
            if (Step(z, z.homeAt, z.homeAt) && Go(z, Flat(z.target - z.At), pace, gait, 220, dt)) return;
            // Something new stands in his way.
            z.homeAct = Do.Wander;
        }
        if (Start(z) is var open && open != CellOf(z.At) && Go(z, Flat(Middle(open) - z.At), 0.07f, "Walk", 220, dt)) return;
        var cell = CellOf(z.At);
        (z.hunting, z.ci, z.cj) = (false, cell % N, cell / N);
        z.act = z.homeAct != Do.Sway && WastelandRoads.IsRoad(z.ci, z.cj) ? Do.Wander : Do.Sway;
        z.target = z.At;
        Begin(z);
        if (z.act == Do.Wander)
        {
            NextCell(z, rng);
            rng.Next();
        }
    }
}
