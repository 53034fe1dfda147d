/*
 * Finds the nearest yak within earshot of a caller and, when urged, drives it a short way off.
 * NearbyYak picks the animal and cues it through CueMeadow for the free yak or CueYard for one in
 * a yard. Both go through HearHerder, which starts the listening, and then set guidedLength. From
 * there DriveMeadow or Driven advances the drive by one time step per call, from Attend over Turn
 * to Move. A guidedLength still at zero means that the yak only looks up and then rests.
 */
namespace Reedhaven;

// A herder's call: a yak listens, turns away from the herder and walks a little way
public sealed partial class HighlandFauna
{
    enum DriveBeat { Rest, Attend, Turn, Move }

    /// <summary>
    /// Degrees and distances in the order they are tried: straight away first, then ever wider, and
    /// all turns at the longer distance before the shorter one.
    /// </summary>
    static readonly float[] driveTurns = [0, -30, 30, -58, 58], driveLengths = [0.56f, 0.3f];

    /// <summary>The nearest yak that can hear a caller; an urging call drives it away from them.</summary>
    public bool NearbyYak(Vector3 caller, float radius, bool urge, out Vector3 point)
    {
        point = default;
        var nearest = radius * radius;
        Tame? best = null;
        foreach (var t in yards)
            if (t.seat.Species == HighlandSpecies.Yak && Hears(t.actor, ref point)) best = t;
        // Hears has narrowed the radius to the nearest yard yak by now, so a free yak that passes
        // is nearer still and takes the call.
        if (wild[(int)HighlandSpecies.Yak] is { } free && Hears(free, ref point))
        {
            if (urge) CueMeadow(free, caller);
            return true;
        }
        if (best is not null && urge) CueYard(best, caller);
        return best is not null;

        bool Hears(Animal a, ref Vector3 point)
        {
            if (!a.Shown || Vector3.DistanceSquared(caller, a.At) is var away && away >= nearest || !VoiceReaches(caller, a.At)) return false;
            (nearest, point) = (away, a.At);
            return true;
        }
    }

    /// <summary>How loud yak bells are at a point, from 0 (eight away) to 1.</summary>
    public float HerdBellAt(Vector3 focus)
    {
        // The square of eight, so that anything farther counts as silent. Height is left out: a
        // yak two away gives 1 - 2/8 = 0.75.
        var nearest = 64f;
        if (wild[(int)HighlandSpecies.Yak] is { } free) Listen(free);
        foreach (var t in yards)
            if (t.seat.Species == HighlandSpecies.Yak) Listen(t.actor);
        return 1 - MathF.Sqrt(nearest) / 8;

        void Listen(Animal a)
        {
            if (a.Shown) nearest = MathF.Min(nearest, ((a.At - focus) with { Y = 0 }).LengthSquared());
        }
    }

    /// <summary>Whether neither a building nor a ridge stands between a caller and a yak.</summary>
    bool VoiceReaches(Vector3 from, Vector3 to)
    {
        // While the island is not up to date, no voice carries.
        if (island.World is not { } w || !island.UpToDate) return false;
        var mouth = MathF.Max(from.Y, island.Terrain.HeightAt(from.X, from.Z));
        var n = Math.Max(2, Maths.Ceil(((to - from) with { Y = 0 }).Length() / 0.15f));
        for (var k = 1; k < n; k++)
        {
            var c = k / (float)n;
            var p = Vector3.Lerp(from, to, c);
            int i = Grid.Cell(p.X), j = Grid.Cell(p.Z);
            if (w.G(i, j) != Ground.Land || w.F(i, j) is Feature.House or Feature.Pavilion or Feature.Custom) return false;
            // The line from mouth to yak is sampled between its ends, and ground may rise up to
            // 0.25 above it. Water blocks the voice too, by the test before.
            if (island.Terrain.HeightAt(p.X, p.Z) > Maths.Lerp(mouth, to.Y, c) + 0.25f) return false;
        }
        return true;
    }

    static void HearHerder(Animal a, Vector3 caller)
    {
        a.cueYaw = Maths.Clamp(YawTo(a, caller), -57, 57);
        a.drive = DriveBeat.Attend;
        a.guideLook = a.guideTime = a.guidedLength = a.rest = 0;
        a.walking = false;
    }

    /// <summary>Degrees from an animal's nose to a point, positive to its right.</summary>
    static float YawTo(Animal a, Vector3 point)
    {
        // Turned into the animal's own frame, where z is ahead and x is right: a point at (1, 0,
        // 1) there gives 45.
        var v = Vector3.Transform(point - a.At, Quaternion.Inverse(a.root.Rotation));
        return MathF.Atan2(v.X, v.Z) * Maths.Degrees;
    }

    /// <summary>True while the yak only listens.</summary>
    static bool ListenBeat(Animal a, float dt)
    {
        if (a.drive != DriveBeat.Attend) return false;
        a.guideTime += dt;
        a.guideLook = Maths.SmoothStep(0, 0.26f, a.guideTime);
        if (a.guideTime < 0.46f) return true;
        // The way was chosen when the call came, so its length alone decides between setting out
        // and resting.
        if (a.guidedLength > 0) a.drive = DriveBeat.Turn;
        else FinishCall(a);
        return true;
    }

    static void ReleaseLook(Animal a, float dt) => a.guideLook = MathF.Max(0, a.guideLook - 2.3f * dt);

    static void FinishCall(Animal a)
    {
        EndDrive(a);
        // Keeps a free yak standing for a while, as Step counts this down before it lets it
        // wander.
        a.rest = 1.35f;
    }

    static void EndDrive(Animal a)
    {
        a.drive = DriveBeat.Rest;
        a.guideLook = a.guidedLength = 0;
        a.walking = false;
    }

    /// <summary>Looks for a way over the pasture that leads the free yak away from the caller.</summary>
    void CueMeadow(Animal a, Vector3 caller)
    {
        // A startled yak or one already being driven ignores the call, so repeated calls do not
        // start it over.
        if (a.alert > 0 || a.drive != DriveBeat.Rest) return;
        HearHerder(a, caller);
        var at = a.At;
        a.target = at;
        var away = Maths.Normalise((at - caller) with { Y = 0 });
        if (away == Vector3.Zero) return;
        foreach (var length in driveLengths)
            foreach (var turn in driveTurns)
            {
                var p = at + length * Vector3.Transform(away, Rotation.Euler(0, turn, 0));
                // GroundAt also fills in the height that Segment needs, so it has to come first.
                // 6.25 is 2.5 squared, the same reach from home that Wander keeps.
                if (!GroundAt(a.kind, p.X, p.Z, out p.Y) || Vector3.DistanceSquared(p, a.home) > 6.25f || !Segment(a.kind, at, p)) continue;
                (a.guidedLength, a.target) = (length, p);
                return;
            }
    }

    void DriveMeadow(Animal a, float dt)
    {
        if (ListenBeat(a, dt)) return;
        ReleaseLook(a, dt);
        var at = a.At;
        var way = (a.target - at) with { Y = 0 };
        var length = way.Length();
        // Leaving here also keeps the division by length further down from meeting zero.
        if (length < 0.004f)
        {
            FinishCall(a);
            return;
        }
        var facing = GroundFrame(at, way);
        a.root.Rotation = Rotation.Towards(a.root.Rotation, facing, 142 * dt);
        if (a.drive == DriveBeat.Turn)
        {
            if (Rotation.Angle(a.root.Rotation, facing) < 3) a.drive = DriveBeat.Move;
            return;
        }
        var next = at + way * (MathF.Min(length, 0.215f * dt) / length);
        // The ground may have changed since the way was chosen, so each step is tested again and
        // the drive ends where it fails.
        if (!GroundAt(a.kind, next.X, next.Z, out next.Y) || MathF.Abs(next.Y - at.Y) > 0.09f)
        {
            FinishCall(a);
            return;
        }
        a.walking = true;
        a.root.Position = next;
        if (Vector3.DistanceSquared(next, a.target) < 0.000016f) FinishCall(a);
    }

    /// <summary>Sends a yak of a yard along its lane, away from the caller.</summary>
    static void CueYard(Tame t, Vector3 caller)
    {
        var a = t.actor;
        if (a.alert > 0 || a.drive != DriveBeat.Rest) return;
        HearHerder(a, caller);
        t.driveSign = Vector3.Dot(a.At - caller, t.Frame.Vector(Vector3.UnitZ)) >= 0 ? 1 : -1;
        // Travel runs from 0 to YakLane. With less than 0.014 left on the side away from the
        // caller the yak just listens, otherwise it goes 0.19 at most.
        var room = t.driveSign > 0 ? YakLane - t.travel : t.travel;
        a.guidedLength = room < 0.014f ? 0 : MathF.Min(room, 0.19f);
        t.driveEnd = t.travel + t.driveSign * a.guidedLength;
    }

    /// <summary>
    /// Gives the new travel along the lane without storing it. The yak stays in place until it has
    /// listened and the caller reports it turned.
    /// </summary>
    static float Driven(Tame t, bool turned, float dt)
    {
        var a = t.actor;
        if (ListenBeat(a, dt)) return t.travel;
        ReleaseLook(a, dt);
        t.direction = t.driveSign;
        if (a.drive == DriveBeat.Turn && turned) a.drive = DriveBeat.Move;
        if (a.drive == DriveBeat.Move) a.walking = true;
        return a.walking ? Maths.MoveTowards(t.travel, t.driveEnd, 0.13f * dt) : t.travel;
    }
}
