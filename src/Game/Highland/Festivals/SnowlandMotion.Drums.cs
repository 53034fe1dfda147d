namespace Reedhaven;

// Prayer drums that the player gives a push
public sealed partial class SnowlandMotion
{
    /// <summary>So many drums can run on at a time, and so long each does.</summary>
    const int TapCap = 6;
    const double Glide = 2.25;

    /// <summary>A drum comes to rest after two whole turns.</summary>
    const float WholeRun = 2 * MathF.Tau;

    readonly record struct Seat(SceneObject? Owner, PrayerDrum Drum)
    {
        public Vector3 Pivot => InWorld(Owner, Drum.axle);
        public bool IsSame(in Seat other) => Owner == other.Owner && Vector3.DistanceSquared(Drum.axle, other.Drum.axle) < 1e-8f;
    }

    /// <summary>A drum that was pushed, when, and how far it had turned by then.</summary>
    readonly record struct Push(Seat Seat, double Start, float Initial)
    {
        public bool IsOver(double now) => !IsShown(Seat.Owner) || now - Start >= Glide;

        public float Angle(double now)
        {
            var left = 1 - Maths.Clamp01((float)((now - Start) / Glide));
            return WholeRun - left * left * left * (WholeRun - Initial);
        }
    }

    readonly List<Seat> drums = [];
    readonly Push?[] pushes = new Push?[TapCap];

    /// <summary>What shaders read: the pivot of each pushed drum in the world, and its angle.</summary>
    readonly Vector4[] stream = new Vector4[TapCap];
    int published;

    public int DrumCount => drums.Count;

    /// <summary>Forgets the drums of an owner, or all that stand in the world by themselves. One that is built anew in its place runs on.</summary>
    public void ForgetDrums(SceneObject? owner) => drums.RemoveAll(s => IsOf(s.Owner, owner));

    public void AddDrums(SceneObject? owner, HouseParts parts)
    {
        foreach (var drum in parts.drums) drums.Add(new Seat(owner, drum));
    }

    /// <summary>A tap on the picture: the drum there turns. False when none is there, or ground or a house hides it.</summary>
    public bool TapDrum(Brush? brush, Camera? cam, Vector2 screen)
    {
        if (!cam.Alive() || !brush.Alive() || !brush.island.UpToDate) return false;
        var ray = cam.RayThrough(screen);
        var (nearest, hit) = (float.PositiveInfinity, -1);
        for (var i = 0; i < drums.Count; i++)
            if (Hit(drums[i], ray) is { } far && far < nearest) (nearest, hit) = (far, i);
        if (hit < 0) return false;
        if (brush.Pick(screen) is { } ground && Vector3.Dot(ground - ray.Origin, ray.Direction) + 0.035f < nearest) return false;
        if (Sight.Blocked(brush.island, ray, nearest - 0.025f, new Vector3(0.43f, 0.44f, 0.43f))) return false;
        if (PushDrum(hit)) Haptics.Light();
        return true;
    }

    /// <summary>Gives a drum a push. One that still runs goes on from where it is; false when too many others do.</summary>
    public bool PushDrum(int drum)
    {
        var (now, seat) = (Clock.Time, drums[drum]);
        var (slot, initial) = (-1, 0f);
        for (var i = 0; i < TapCap; i++)
        {
            if (pushes[i] is not { } push || push.IsOver(now))
            {
                if (slot < 0) slot = i;
            }
            else if (push.Seat.IsSame(seat))
            {
                (slot, initial) = (i, push.Angle(now) % MathF.Tau);
                break;
            }
        }
        if (slot < 0) return false;
        pushes[slot] = new Push(seat, now, initial);
        TickDrums(now);
        return true;
    }

    void TickDrums(double now)
    {
        var count = 0;
        for (var i = 0; i < TapCap; i++)
        {
            if (pushes[i] is not { } push) continue;
            if (push.IsOver(now)) pushes[i] = null;
            else stream[count++] = new Vector4(push.Seat.Pivot, push.Angle(now));
        }
        if (count > 0) ShaderGlobals.Set("_SnowDrumPush", stream);
        if (count != published) ShaderGlobals.Set("_SnowDrumCount", published = count);
    }

    /// <summary>How far along a ray it meets a drum, in units of the ray; null for a miss.</summary>
    static float? Hit(in Seat seat, in Ray ray)
    {
        if (!IsShown(seat.Owner)) return null;
        var (from, way, drum) = (ray.Origin, ray.Direction, seat.Drum);
        if (seat.Owner is { } owner) (from, way) = (owner.WorldToLocal.Point(from), owner.WorldToLocal.Vector(way));
        from -= drum.axle with { Y = 0 };

        // Within the round wall
        var (near, far) = (0f, float.PositiveInfinity);
        var a = way.X * way.X + way.Z * way.Z;
        var outside = from.X * from.X + from.Z * from.Z - drum.radius * drum.radius;
        if (a > 1e-9f)
        {
            var half = from.X * way.X + from.Z * way.Z;
            var root = half * half - a * outside;
            if (root < 0) return null;
            root = MathF.Sqrt(root);
            (near, far) = (MathF.Max(0, (-half - root) / a), (-half + root) / a);
        }
        else if (outside > 0) return null;

        // Between foot and top
        if (MathF.Abs(way.Y) > 1e-6f)
        {
            var (low, high) = ((drum.low - from.Y) / way.Y, (drum.high - from.Y) / way.Y);
            near = MathF.Max(near, MathF.Min(low, high));
            far = MathF.Min(far, MathF.Max(low, high));
        }
        else if (from.Y < drum.low || from.Y > drum.high) return null;
        return far < near ? null : near;
    }
}
