namespace Reedhaven;

// Animals that live where a scene or piece has a seat for them, and walk up and down there
public sealed partial class HighlandFauna
{
    sealed class Tame
    {
        /// <summary>The piece that the seat belongs to and moves with; null for seats of the island.</summary>
        public SceneObject? owner;
        public bool local, touched;
        public HerdSeat seat;
        /// <summary>Where the owner was when the animal was last posed.</summary>
        public Matrix4x4 followed;
        public required Animal actor;
        /// <summary>How far it has gone along its lane, and which way it goes.</summary>
        public float travel, direction = 1;
        /// <summary>How far a mastiff has lain down, to 100.</summary>
        public float restPose;
        /// <summary>Degrees that it is turned against its seat.</summary>
        public float returnYaw;
        public float driveSign, driveEnd;

        /// <summary>The seat as it is in the world.</summary>
        public Matrix4x4 Frame => local ? owner!.LocalToWorld * seat.frame : seat.frame;
        public Matrix4x4 Yard => local ? owner!.LocalToWorld * seat.yard : seat.yard;

        /// <summary>Length of its lane, in the seat's units.</summary>
        public float Lane => seat.Species switch { HighlandSpecies.Yak => YakLane, HighlandSpecies.Mastiff => 0.32f, _ => 0.25f };
    }

    const float YakLane = 0.37f;
    readonly List<Tame> yards = [];

    /// <summary>Keeps one living animal for each seat of an owner; the island itself has none.</summary>
    public void SyncYard(SceneObject? owner, List<HerdSeat>? seats)
    {
        foreach (var t in yards)
            if (Owns(t)) t.touched = false;
        foreach (var seat in seats ?? [])
        {
            if (Find(seat) is not { } t)
            {
                if (Make("Highland yard " + seat.Species, seat.Species, seat.coat) is not { } actor) continue;
                (actor.phase, actor.rest) = (Maths.Repeat(seat.Position.X, PhaseEnd), 0.8f);
                t = new Tame { owner = owner, local = owner is not null, actor = actor, restPose = seat.coat == 7 ? 100 : 0 };
                yards.Add(t);
            }
            else if (t.actor.drive != DriveBeat.Rest && !Maths.Same(t.seat.frame, seat.frame)) EndDrive(t.actor);
            (t.seat, t.touched) = (seat, true);
            PoseYard(t, 0);
        }
        for (var n = yards.Count - 1; n >= 0; n--)
            if (Owns(yards[n]) && !yards[n].touched) Remove(n);
        seen = -1;

        bool Owns(Tame t) => t.owner == owner;

        Tame? Find(HerdSeat seat)
        {
            foreach (var t in yards)
                if (Owns(t) && t.seat.coat == seat.coat && Vector3.DistanceSquared(t.seat.Position, seat.Position) < 0.00001f) return t;
            return null;
        }
    }

    void Remove(int n)
    {
        yards[n].actor.root.Destroy();
        yards.RemoveAt(n);
    }

    /// <summary>Whether an animal of a kind stands in a yard that can be seen.</summary>
    bool HasSeat(HighlandSpecies kind)
    {
        foreach (var t in yards)
            if (t.seat.Species == kind && (!t.local || t.owner.Alive() && t.owner.ActiveWithParents)) return true;
        return false;
    }

    void StepYards(float dt)
    {
        for (var n = yards.Count - 1; n >= 0; n--)
        {
            var t = yards[n];
            if (t.local && !t.owner.Alive())
            {
                Remove(n);
                seen = -1;
                continue;
            }
            t.actor.root.Active = !t.local || t.owner!.ActiveWithParents;
            if (t.actor.root.Active) PoseYard(t, dt);
        }
    }

    /// <summary>Animals keep to their pieces while these are dragged.</summary>
    public override void OnAfterFrame()
    {
        foreach (var t in yards)
            if (t.local && t.owner.Alive() && !Maths.Same(t.followed, t.owner.LocalToWorld)) PoseYard(t, 0);
    }

    /// <summary>How far somebody who walks a step has to keep to the side, so that they pass a herd animal instead of walking through it.</summary>
    /// <param name="next">Where they want to go; who wants to go to the animal itself may.</param>
    public Vector3 Aside(Vector3 at, Vector3 next, float step)
    {
        var way = Maths.Normalise((next - at) with { Y = 0 });
        var right = new Vector3(way.Z, 0, -way.X);
        foreach (var t in yards)
            if (Blocks(t.actor, out var aside)) return aside;
        for (var kind = HighlandSpecies.Yak; kind <= HighlandSpecies.Mastiff; kind++)
            if (wild[(int)kind] is { } free && Blocks(free, out var aside)) return aside;
        return default;

        bool Blocks(Animal a, out Vector3 aside)
        {
            aside = default;
            var room = a.kind == HighlandSpecies.Yak ? 0.3f : 0.2f;
            var there = (a.At - at) with { Y = 0 };
            if (there.LengthSquared() > 0.5f || !a.Shown || ((a.At - next) with { Y = 0 }).LengthSquared() < room * room) return false;
            float ahead = Vector3.Dot(there, way), across = Vector3.Dot(there, right);
            if (ahead < -room || ahead > 2 * room || MathF.Abs(across) >= room) return false;
            aside = right * (across > 0 ? -1 : 1) * MathF.Min(step, room - MathF.Abs(across));
            return true;
        }
    }

    void PoseYard(Tame t, float dt)
    {
        var a = t.actor;
        var frame = t.Frame;
        if (t.local) t.followed = t.owner!.LocalToWorld;
        // Sheep walk along the yard, all others the way their seat faces.
        var lane = Maths.Normalise((a.kind == HighlandSpecies.Sheep ? t.Yard : frame).Vector(Vector3.UnitZ));
        var seat = Rotation.Of(frame);
        a.alert = MathF.Max(0, a.alert - dt);
        a.phase = Maths.Repeat(a.phase + dt * (a.kind == HighlandSpecies.Yak ? 3.7f : 5.2f), PhaseEnd);

        var turned = Face(t, seat, lane, dt);
        if (a.kind == HighlandSpecies.Mastiff)
        {
            t.restPose = Maths.MoveTowards(t.restPose, a.alert <= 0 && a.rest > 0.7f && turned ? 100 : 0, 160 * dt);
            a.poseRenderer.SetShape(0, t.restPose);
        }
        var driven = a.drive != DriveBeat.Rest;
        var travel = driven ? Driven(t, turned, dt) : Strolled(t, turned, dt);
        var at = Place(t, frame, lane, ref travel);

        if (driven && a.walking && MathF.Abs(travel - t.driveEnd) < 0.0001f)
        {
            FinishCall(a);
            if (travel >= t.Lane || travel <= 0) t.direction = -t.direction;
        }
        else if (dt > 0 && a.walking && (travel >= t.Lane || travel <= 0))
        {
            t.direction = travel <= 0 ? 1 : -1;
            a.walking = false;
            a.rest = a.choice++ % 4 * 0.35f + 2;
        }
        t.travel = travel;
        a.root.Position = at;
        a.root.LocalScale = frame.AxisLengths;
        a.root.Rotation = seat * Rotation.Euler(0, t.returnYaw, 0);
        Gait(a, dt);
    }

    /// <summary>Turns the animal the way it is going to walk, or as it is seated while it rests at the start of its lane. True when it has turned.</summary>
    static bool Face(Tame t, Quaternion seat, Vector3 lane, float dt)
    {
        var a = t.actor;
        if (a.alert > 0 || a.drive == DriveBeat.Attend) return false;
        var driven = a.drive != DriveBeat.Rest;
        var ahead = Vector3.Transform(lane, Quaternion.Inverse(seat)) * (driven ? t.driveSign : t.direction);
        var seated = !driven && t.travel <= 0 && a.rest > 0.7f;
        var to = seated ? 0 : MathF.Atan2(ahead.X, ahead.Z) * Maths.Degrees;
        var left = Maths.DeltaAngle(t.returnYaw, to);
        // A dog does not spin on its belly.
        if (t.restPose < 8) t.returnYaw += Maths.Clamp(left, -Turn(), Turn());
        return MathF.Abs(Maths.DeltaAngle(t.returnYaw, to)) < 3;

        float Turn() => (driven ? 164 : 210) * dt;
    }

    static float Strolled(Tame t, bool turned, float dt)
    {
        var a = t.actor;
        if (a.alert > 0) a.walking = false;
        else if (a.rest > 0) a.rest -= dt;
        else
        {
            a.walking = t.restPose < 8 && turned;
            if (a.walking) return Maths.Clamp(t.travel + t.direction * dt * (a.kind == HighlandSpecies.Yak ? 0.092f : 0.13f), 0, t.Lane);
        }
        return t.travel;
    }

    /// <summary>Where an animal is on its lane. On the island it follows the ground, and turns back where its way is blocked.</summary>
    Vector3 Place(Tame t, in Matrix4x4 frame, Vector3 lane, ref float travel)
    {
        var seat = frame.Translation;
        var step = lane * frame.Vector(Vector3.UnitY).Length();
        var at = seat + step * travel;
        if (t.local) return at;

        var (w, terrain) = (island.World, island.Terrain);
        if (travel != t.travel)
        {
            int i = Grid.Cell(at.X), j = Grid.Cell(at.Z);
            var open = w.Editable(i, j) && w.G(i, j) == Ground.Land && w.F(i, j) is Feature.None or Feature.Path;
            if (!open || MathF.Abs(terrain.HeightAt(at.X, at.Z) - seat.Y) > 0.075f)
            {
                var a = t.actor;
                travel = t.travel;
                at = seat + step * travel;
                if (a.drive != DriveBeat.Rest) FinishCall(a);
                t.direction = -t.direction;
                (a.rest, a.walking) = (1.4f, false);
            }
        }
        at.Y += terrain.HeightAt(at.X, at.Z) - terrain.HeightAt(seat.X, seat.Z);
        return at;
    }
}
