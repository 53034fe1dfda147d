namespace Reedhaven;

/// <summary>
/// The boats that are under way: on the canals from stop to stop or wherever the water leads, on open water under sail, and
/// in the highland a ferry across the largest lake.
/// </summary>
public sealed partial class BoatTraffic : Component
{
    /// <summary>Of hulls, and of painted parts.</summary>
    public Material? material, paintMaterial;
    Material? lanternMaterial;

    public float speed = 0.22f;

    /// <summary>The water that boats at the quays take up.</summary>
    public List<WaterDeck> Moored { get; set; } = [];

    sealed class Boat
    {
        public required int Number;
        public required SceneObject Hull;
        public SceneObject? Oar;
        public required Boats.Kind Kind;
        public required Course Course;

        /// <summary>Distance along the path, and which way the boat goes.</summary>
        public float S;
        public int Dir = 1;

        /// <summary>Seconds left at a stop, and seconds spent behind another boat.</summary>
        public float Wait, Held;
        public float Phase, Heading;

        /// <summary>How far it still is from its path after it has changed to another one.</summary>
        public Vector3 Drift;

        public bool Sails => Kind.Sails;

        /// <summary>Built along x, this is the way its bow points.</summary>
        public Vector3 Ahead => Hull.Right;
    }

    /// <summary>Where a boat goes: the cells of its walk, the smooth path, and the stops of its round.</summary>
    sealed class Course
    {
        public required List<int> Cells;
        public required Vector3[] Path;
        public required float[] Far;
        public List<int> Round = [];

        /// <summary>The stop at which the present leg began.</summary>
        public int Leg;

        public float Length => Far[^1];
    }

    readonly List<Boat> boats = [];

    // Rounds and waits differ each time, starts do not.
    readonly Random chance = new(52);

    World? world;
    Fairway? fairway;

    public override void OnFrame()
    {
        if (!App.IsPlaying) return;
        foreach (var b in boats)
        {
            if (!b.Hull.Alive()) continue;
            Move(b, Clock.Step);
            Place(b, Clock.Step, snap: false);
        }
    }

    void Move(Boat b, float dt)
    {
        if (b.Wait > 0)
        {
            b.Wait -= dt;
            if (b.Wait <= 0) Leave(b);
            else MakeRoom(b, dt);
            return;
        }
        if (Blocked(b))
        {
            b.Held += dt;
            // Nobody waits for ever behind somebody who waits for him
            if (b.Held > 20) (b.Dir, b.Held) = (-b.Dir, 0);
            else MakeRoom(b, dt);
            return;
        }
        b.Held = 0;
        b.S += dt * b.Dir * speed * (b.Sails ? 0.55f : 1);
        if (b.S > 0 && b.S < b.Course.Length) return;
        b.S = Maths.Clamp(b.S, 0, b.Course.Length);
        b.Wait = Crowded(b) ? 0.01f : b.Course.Round.Count > 1 ? 5 + 10 * chance.NextSingle() : 2.5f;
    }

    void Leave(Boat b)
    {
        b.Wait = 0;
        var course = b.Course;
        if (course.Round.Count < 2 || b.Dir < 0)
        {
            b.Dir = -b.Dir;
            return;
        }
        var (round, leg) = (course.Round, (course.Leg + 1) % course.Round.Count);
        if (chance.NextSingle() < 0.2f && RoundFrom(round[leg]) is { Count: > 1 } other) (round, leg) = (other, 0);
        if (PlanLeg(round, leg, b.Kind.Grand) is { } next)
        {
            // Somebody may lie where this boat would come round; both of them cannot wait for ever
            if (b.Held < 10 && Taken(next.Path[0], b))
            {
                b.Held += b.Wait = 2;
                return;
            }
            b.Drift = b.Hull.LocalPosition with { Y = 0 } - next.Path[0];
            (b.Course, b.S, b.Dir, b.Held) = (next, 0, 1, 0);
            return;
        }
        course.Round = [];
        b.Dir = -1;
    }

    /// <summary>Whether another boat lies at a place.</summary>
    bool Taken(Vector3 at, Boat b)
    {
        foreach (var o in boats)
            if (o != b && Lies(o) && Vector3.DistanceSquared(o.Hull.Position with { Y = 0 }, at) < 0.04f) return true;
        return false;
    }

    /// <summary>Whether there is no room to lie still.</summary>
    bool Crowded(Boat b)
    {
        foreach (var o in boats)
            if (o != b && o.Hull.Alive() && Vector3.Distance(o.Hull.Position, b.Hull.Position) < (b.Kind.Length + o.Kind.Length) / 2) return true;
        return false;
    }

    /// <summary>A boat that had to stop in the midst of another one backs out, if it is the one behind.</summary>
    void MakeRoom(Boat b, float dt)
    {
        var inside = b.Hull.WorldToLocal;
        foreach (var o in boats)
        {
            if (o == b || !Lies(o)) continue;
            var off = inside.Point(o.Hull.Position);
            if (MathF.Abs(off.Z) > 0.25f || off.X > 0.85f || off.X < (o.Number < b.Number ? -0.05f : 0.05f)) continue;
            b.S = Maths.Clamp(b.S - 0.6f * dt * b.Dir * speed, 0, b.Course.Length);
            return;
        }
    }

    static bool Lies(Boat b) => (b.Wait > 0 || b.Held > 0) && b.Hull.Alive();

    /// <summary>Whether another boat is close ahead on the way of this one and lies still or goes the same way.</summary>
    bool Blocked(Boat b)
    {
        var at = b.Hull.Position with { Y = 0 };
        foreach (var o in boats)
        {
            if (o == b || !o.Hull.Alive() || o.Wait <= 0 && Vector3.Dot(o.Ahead, b.Ahead) < 0.5f) continue;
            var other = o.Hull.Position with { Y = 0 };
            var room = (b.Kind.Length + o.Kind.Length) / 2 + 0.25f;
            var apart = Vector3.Distance(at, other);
            if (apart > room + 0.25f) continue;
            if (apart < 0.6f * room)
            {
                // They met where there was no room; the one behind lets the other go
                var along = Vector3.Dot(other - at, b.Ahead);
                if (o.Wait <= 0 && Vector3.Dot(o.Ahead, b.Ahead) > 0.5f && (along > 0.05f || along > -0.05f && o.Number < b.Number)) return true;
                continue;
            }
            // Round bends too
            for (var look = 0.35f; look < room; look += 0.25f)
                if (Vector3.DistanceSquared(At(b.Course, b.S + b.Dir * look, out _), other) < 0.0625f) return true;
        }
        return false;
    }

    /// <summary>The point of a path at a distance, and its direction there.</summary>
    static Vector3 At(Course c, float s, out Vector3 ahead)
    {
        s = Maths.Clamp(s, 0, c.Length);
        var i = 0;
        while (i < c.Path.Length - 2 && s > c.Far[i + 1]) i++;
        var piece = c.Far[i + 1] - c.Far[i];
        ahead = Maths.Normalise(c.Path[i + 1] - c.Path[i]);
        return Vector3.Lerp(c.Path[i], c.Path[i + 1], piece > 0 ? Maths.Clamp01((s - c.Far[i]) / piece) : 0);
    }

    /// <summary>Puts a boat where it is, swaying a little.</summary>
    static void Place(Boat b, float dt, bool snap)
    {
        var p = At(b.Course, b.S, out var ahead);
        ahead *= b.Dir;
        var wanted = MathF.Atan2(-ahead.Z, ahead.X) * Maths.Degrees;
        b.Heading = snap ? wanted : b.Heading + Maths.Clamp(Maths.DeltaAngle(b.Heading, wanted), -90 * dt, 90 * dt);
        var time = App.IsPlaying ? (float)Clock.Time + b.Phase : b.Phase;
        if (b.Oar is not null) Boats.PosePaddle(b.Oar, 0, time * MathF.PI / 2, b.Wait > 0 ? 0.12f : 1);
        b.Drift *= MathF.Exp(-1.5f * dt);
        p += b.Drift;
        b.Hull.LocalPosition = p with { Y = 0.006f * MathF.Sin(1.3f * time) };
        b.Hull.LocalRotation = Rotation.Euler(1.5f * MathF.Sin(0.9f * time), b.Heading, 1.2f * MathF.Sin(1.1f * time));
    }

    /// <summary>The boat that a ray meets first and in which one can sit down: a covered one, in the highland a coracle.</summary>
    public SceneObject? PickPassenger(Ray ray, bool highland)
    {
        SceneObject? picked = null;
        var nearest = float.MaxValue;
        var (kind, room) = highland
            ? (Boats.Kind.Coracle, new Bounds(new Vector3(0, 0.125f, 0), new Vector3(0.335f, 0.18f, 0.265f)))
            : (Boats.Kind.Wupeng, new Bounds(new Vector3(0, 0.13f, 0), new Vector3(0.775f, 0.25f, 0.275f)));
        foreach (var b in boats)
        {
            if (b.Kind != kind || !b.Hull.Alive()) continue;
            var inside = b.Hull.WorldToLocal;
            var local = new Ray(inside.Point(ray.Origin), Maths.Normalise(inside.Vector(ray.Direction)));
            if (room.Hit(local) is not { } distance || distance >= nearest) continue;
            (picked, nearest) = (b.Hull, distance);
        }
        return picked;
    }

    /// <summary>How many boats a camera sees.</summary>
    public int CountInView(Camera camera)
    {
        var count = 0;
        foreach (var b in boats)
        {
            if (!b.Hull.Alive()) continue;
            var p = camera.ToPart(b.Hull.Position);
            if (p.Z > 0 && Within(p.X) && Within(p.Y)) count++;
        }
        return count;

        static bool Within(float v) => v is > 0.02f and < 0.98f;
    }

    /// <summary>Where boats pass a cell of water (x, z).</summary>
    public Vector2? Lane(int k) => fairway?.Lane(k);

    public bool LakeRoom(float x, float z, float margin) => fairway?.LakeRoom(x, z, margin) == true;

    /// <summary>Whether something other than land stands in the way of a boat at a point (x, z).</summary>
    public bool Closed(Vector2 p)
    {
        if (fairway?.Closed(p) != false) return true;
        foreach (var boat in Moored)
            if (boat.Distance(p) < 0.15f) return true;
        return false;
    }

    public bool AwayFromFerries(Vector2 p)
    {
        foreach (var b in boats)
            if (b.Hull.Alive() && Vector2.DistanceSquared(new Vector2(b.Hull.Position.X, b.Hull.Position.Z), p) < 1.44f) return false;
        return true;
    }
}
