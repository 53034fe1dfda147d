namespace Reedhaven;

// How the free animals spend their time
public sealed partial class HighlandFauna
{
    static readonly Vector3[] compass =
    [
        new(1, 0, 0),  new(0.7071f, 0, 0.7071f),   new(0, 0, 1),  new(-0.7071f, 0, 0.7071f),
        new(-1, 0, 0), new(-0.7071f, 0, -0.7071f), new(0, 0, -1), new(0.7071f, 0, -0.7071f),
    ];

    void Step(Animal a, float dt)
    {
        a.alert = MathF.Max(0, a.alert - dt);
        a.phase = Maths.Repeat(a.phase + dt * (a.kind == HighlandSpecies.Marmot ? 9 : 5.2f), PhaseEnd);
        if (a.kind == HighlandSpecies.Eagle)
        {
            Fly(a, dt);
            return;
        }
        if (!Stands(a))
        {
            // It is off, and finds another home when the player's hand rests.
            a.root.Active = false;
            seen = -1;
            return;
        }
        if (a.drive != DriveBeat.Rest) DriveMeadow(a, dt);
        else if (a.alert <= 0)
        {
            // Nobody sets out over ground that is just being built.
            if (!a.walking && (a.rest -= dt) <= 0 && island.UpToDate) Wander(a);
            if (a.walking) Walk(a, dt);
        }
        Gait(a, dt);
        if (a.kind == HighlandSpecies.Marmot) SitUp(a, dt);
    }

    /// <summary>Keeps an animal on ground that is being shaped. False when the ground was dug away, raised or built on.</summary>
    bool Stands(Animal a)
    {
        var at = a.At;
        var y = island.Terrain.HeightAt(at.X, at.Z);
        a.lifted += y - at.Y;
        a.root.Position = at with { Y = y };
        return MathF.Abs(a.lifted) < 0.12f && IsFree(island.World, Grid.Cell(at.X), Grid.Cell(at.Z));
    }

    void Walk(Animal a, float dt)
    {
        var at = a.At;
        var way = (a.target - at) with { Y = 0 };
        if (way.LengthSquared() < 0.0005f)
        {
            a.walking = false;
            a.rest = a.choice % 4 * 0.4f + 1.5f;
            return;
        }
        var facing = GroundFrame(at, way);
        a.root.Rotation = Rotation.Towards(a.root.Rotation, facing, 140 * dt);
        if (Rotation.Angle(a.root.Rotation, facing) >= 20) return;
        var speed = a.kind switch { HighlandSpecies.Crane => 0.128f, HighlandSpecies.Marmot => 0.194f, _ => 0.172f };
        var length = way.Length();
        at += way * (MathF.Min(speed * dt, length) / length);
        a.root.Position = at with { Y = island.Terrain.HeightAt(at.X, at.Z) };
    }

    /// <summary>Looks for somewhere else to be, not far from home.</summary>
    bool Wander(Animal a)
    {
        var at = a.At;
        var choice = a.choice++;
        for (var i = 0; i < 8; i++)
        {
            var p = at + compass[(i + 3 * choice) % 8] * ((i + choice) % 6 * 0.13f + 0.45f);
            if (Vector3.DistanceSquared(p, a.home) > 6.25f || !GroundAt(a.kind, p.X, p.Z, out var y)) continue;
            p.Y = y;
            if (!Segment(a.kind, at, p) || Crowded(a.kind, at, p, 0.4f)) continue;
            a.target = p;
            return a.walking = true;
        }
        a.rest = 1.8f;
        return false;
    }

    /// <summary>Whether another free animal stands in the way from one point to another, or is about to.</summary>
    bool Crowded(HighlandSpecies kind, Vector3 from, Vector3 to, float room)
    {
        foreach (var other in wild)
            if (other is { Shown: true } && other.kind != kind && (Near(other.At) || other.walking && Near(other.target))) return true;
        return false;

        bool Near(Vector3 p)
        {
            var way = to - from;
            var t = way == Vector3.Zero ? 0 : Maths.Clamp01(Vector3.Dot(p - from, way) / way.LengthSquared());
            return Vector3.DistanceSquared(p, from + t * way) < room * room;
        }
    }

    /// <summary>An eagle goes round above its home, and takes its rounds to a new one. When startled it lifts and veers away from the viewer.</summary>
    void Fly(Animal a, float dt)
    {
        a.orbit = Maths.Repeat(a.orbit + 0.21f * dt, MathF.Tau);
        var moved = a.target - a.home;
        if (moved != Vector3.Zero) a.home += moved * MathF.Min(1, 0.8f * dt / moved.Length());
        var (sin, cos) = MathF.SinCos(a.orbit);
        var (sin2, cos2) = MathF.SinCos(2 * a.orbit);
        var left = a.alert / Startled;
        var scare = a.alert > 0 ? MathF.Sin(Maths.Clamp01(left) * MathF.PI) : 0;
        var aside = Vector3.UnitY * 0.145f + a.startleAway * 0.16f;
        a.root.Position = a.home + new Vector3(3.6f * cos, 0.11f * sin2, 2.7f * sin) + scare * scare * aside;

        var heading = 0.21f * new Vector3(-3.6f * sin, 0.22f * cos2, 2.7f * cos);
        if (a.alert > 0) heading += MathF.Sin((1 - left) * MathF.Tau) * 0.8f * MathF.PI * aside;
        a.root.Rotation = Rotation.Look(heading) * Rotation.Euler(-5 * scare, 0, 6 * sin + 13 + scare * (a.listenYaw < 0 ? 32 : -32));

        // It beats its wings three times in a round, and when it is startled; else it glides.
        var beat = MathF.Max(scare, Maths.SmoothStep(0.84f, 0.92f, MathF.Sin(3 * a.orbit + 0.2f)));
        var wing = 3 * MathF.Sin(a.phase) + 4 + 21 * beat * MathF.Sin(2 * a.phase);
        a.joints[1].LocalRotation = Rotation.Euler(0, 0, -wing);
        a.joints[2].LocalRotation = Rotation.Euler(0, 0, wing);
        a.joints[3].LocalRotation = Rotation.Euler(3, 5 * sin, 0);
        a.joints[4].LocalRotation = Rotation.Euler(13 * scare, a.listenYaw * scare, 0);
    }

    /// <summary>A marmot keeps watch on its haunches while it rests.</summary>
    static void SitUp(Animal a, float dt)
    {
        var watches = a.alert > 0 || !a.walking && a.rest > 0.7f;
        a.upright = Maths.MoveTowards(a.upright, watches ? 100 : 0, 220 * dt);
        a.poseRenderer.SetShape(0, a.upright);
        // The head is bound to its bone alone, which has to follow the back.
        a.joints[1].LocalPosition = a.upright <= 32
            ? Vector3.Lerp(a.skin.pivots[1], a.skin.lowNeck, a.upright / 32)
            : Vector3.Lerp(a.skin.lowNeck, a.skin.highNeck, (a.upright - 32) / 68);
    }
}
