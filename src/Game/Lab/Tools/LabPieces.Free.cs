namespace Reedhaven;

// Pieces that are placed without a grid: on top of each other, side by side, turned and tilted
public sealed partial class LabPieces
{
    /// <summary>The most pieces that stand freely.</summary>
    public const int MostFree = 600;

    /// <summary>Pieces pull at each other within this distance.</summary>
    const float Pull = 0.035f;

    /// <summary>What was placed last, the newest first.</summary>
    const string RecentKey = "lab.free.recent";
    const int MostRecentFree = 16;

    static string FreeKey => Island.Desert ? "lab.free.wasteland" : "lab.free.island";

    /// <summary>Pieces are placed freely. Each kind of world remembers it.</summary>
    public bool FreeOn
    {
        get => Preferences.Int(FreeKey, Island.Desert ? 1 : 0) == 1;
        set
        {
            Preferences.Set(FreeKey, value ? 1 : 0);
            Unpick();
        }
    }

    /// <summary>A press adds the chosen piece; otherwise it only chooses one that stands.</summary>
    public bool freeAdding = true;

    /// <summary>A press only chooses one of the pieces that stand.</summary>
    bool Adjusts => FreeOn && (grouping || !freeAdding);

    /// <summary>The next press on the ground puts down another piece.</summary>
    public bool Adds => !Adjusts && Catalogue?.Find(placeId) is not null;

    /// <summary>The ray of the last press, behind whose first piece there may be others; where that was on the screen, until the hand moves, and from there to the foot of the piece.</summary>
    Ray lastPick;
    Vector2? pressedOn;
    Vector2 toFoot;

    /// <summary>The press was on a piece that may be moved; a tap puts another one onto it.</summary>
    bool mayAdd;

    public int FreeCount => built.Count(static p => p is { Alive: true, free: true });

    Vector3 FreeSize(BuildLab.LabProp p) => Catalogue?.Find(p.id) is { } e ? e.size * (e.scale * p.scale) : new Vector3(0.2f);

    static Quaternion PropTurn(BuildLab.LabProp p) => Rotation.Euler(p.pitch, p.yaw, p.roll);

    /// <summary>The lowest ground under a piece.</summary>
    float FreeBase(BuildLab.LabProp p)
    {
        var least = Lab.GroundAt(p.c);
        if (!p.free) return least;
        var half = FreeSize(p) / 2;
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2) least = MathF.Min(least, Lab.GroundAt(p.c + LabHouses.Turned(new Vector2(x * half.X, z * half.Z), p.yaw)));
        return least;
    }

    /// <summary>How high a piece hangs over the ground below its middle. One that stands on a slope is far above its lowest corner.</summary>
    float Lift(BuildLab.LabProp p) => p.free ? PropFoot(p).Y - Lab.GroundAt(p.c) : p.y;

    // Asked by the camera, which comes close to single pieces

    public float FocusY(Vector3 target) => sel is { Alive: true, free: true } p && Vector2.Distance(p.c, new Vector2(target.X, target.Z)) < 1.5f
        ? PropFoot(p).Y + FreeSize(p).Y / 2
        : Lab.GroundAt(new Vector2(target.X, target.Z));

    /// <summary>The piece that a ray meets first from outside, where, and the way its face looks.</summary>
    (BuildLab.LabProp Piece, Vector3 At, Vector3 Normal)? FreeHit(in Ray ray, BuildLab.LabProp except)
    {
        (BuildLab.LabProp, Vector3, Vector3)? found = null;
        var least = float.PositiveInfinity;
        foreach (var p in built)
        {
            // What has fallen carries nothing.
            if (p == except || !p.Alive || p.go is not { Active: true } || InGroup(except) && InGroup(p)) continue;
            var (turn, size) = (PropTurn(p), FreeSize(p));
            var back = Quaternion.Conjugate(turn);
            var local = new Ray(Vector3.Transform(ray.Origin - PropFoot(p), back), Vector3.Transform(ray.Direction, back));
            var half = size / 2 + new Vector3(0.01f, 0.005f, 0.01f);
            if (new Bounds(new Vector3(0, half.Y, 0), half).Hit(local) is not { } t || t <= 0 || t >= least) continue;
            // The face on which the point lies
            var at = local.At(t) - new Vector3(0, half.Y, 0);
            var beyond = Vector3.Abs(at) - half;
            var normal = beyond.X > beyond.Y && beyond.X > beyond.Z ? new Vector3(MathF.Sign(at.X), 0, 0)
                : beyond.Y > beyond.Z ? new Vector3(0, MathF.Sign(at.Y), 0) : new Vector3(0, 0, MathF.Sign(at.Z));
            (found, least) = ((p, ray.At(t), Vector3.Transform(normal, turn)), t);
        }
        return found;
    }

    /// <summary>Moves a piece to where a ray points: onto another one, to its side, or over the ground; false when it points out of the map.</summary>
    bool FreeMove(BuildLab.LabProp p, in Ray ray)
    {
        var size = FreeSize(p);
        Vector3 foot;
        if (FreeHit(ray, p) is var (other, at, n))
        {
            if (Lab.SnapNow) p.yaw = other.yaw + 90 * Maths.Round(Maths.DeltaAngle(other.yaw, p.yaw) / 90);
            if (n.Y > 0.6f) foot = at;
            else
            {
                var turn = PropTurn(p);
                var reach = size.X * MathF.Abs(Vector3.Dot(Vector3.Transform(Vector3.UnitX, turn), n)) / 2 + size.Z * MathF.Abs(Vector3.Dot(Vector3.Transform(Vector3.UnitZ, turn), n)) / 2;
                foot = at + n * reach - new Vector3(0, n.Y * reach + size.Y / 2, 0);
                // Small things hang where the hand is; tall ones stand level with their neighbour, wherever that was touched.
                if (Lab.SnapNow && MathF.Abs(foot.Y - PropFoot(other).Y) < MathF.Max(0.15f, 0.6f * size.Y)) foot.Y = PropFoot(other).Y;
            }
        }
        else if (Lift(p) > 0.01f)
        {
            // What hangs in the air keeps its height.
            if (ray.Hit(PropFoot(p), Vector3.UnitY) is not { } t) return false;
            foot = ray.At(t);
        }
        else if (Lab.island.Terrain.Hit(ray, Grid.LandH) is { } ground) foot = ground;
        else return false;
        var c = new Vector2(foot.X, foot.Z);
        if (Lab.SnapNow) EdgeSnap(p, size, ref c, ref foot.Y);
        if (MathF.Max(MathF.Abs(c.X), MathF.Abs(c.Y)) > Grid.N / 2) return false;
        p.c = c;
        SetFoot(p, foot.Y);
        return true;
    }

    void SetFoot(BuildLab.LabProp p, float height)
    {
        p.y = MathF.Max(height - FreeBase(p), 0);
        if (p.y < 0.006f) p.y = 0;
    }

    /// <summary>Puts a piece elsewhere, as high above the ground there as it is above this here.</summary>
    void Carry(BuildLab.LabProp p, Vector2 to, float up = 0)
    {
        var height = MathF.Max(Lift(p) + up, 0);
        p.c = to;
        SetFoot(p, Lab.GroundAt(to) + height);
    }

    /// <summary>Turns or scales a piece, whose foot stays where it is though another corner may be the lowest now.</summary>
    void Reshape(BuildLab.LabProp p, float yaw, float scale)
    {
        var foot = PropFoot(p).Y;
        (p.yaw, p.scale) = (yaw, scale);
        if (p.free) SetFoot(p, foot);
    }

    /// <summary>Lays a piece flush with the edges, middles and tops of its neighbours.</summary>
    void EdgeSnap(BuildLab.LabProp p, Vector3 size, ref Vector2 c, ref float foot)
    {
        var (right, forward) = (LabHouses.Turned(Vector2.UnitX, p.yaw), LabHouses.Turned(Vector2.UnitY, p.yaw));
        float x = 0, z = 0, y = 0, leastX = Pull, leastZ = Pull, leastY = Pull;
        foreach (var q in built)
        {
            if (q == p || !q.Alive || InGroup(p) && InGroup(q) || MathF.Abs(q.pitch) > 1 || MathF.Abs(q.roll) > 1) continue;
            var angle = MathF.Abs(Maths.DeltaAngle(q.yaw, p.yaw));
            if (MathF.Min(angle % 90, 90 - angle % 90) > 1) continue;
            var (there, its) = (PropFoot(q), FreeSize(q));
            var apart = new Vector2(there.X, there.Z) - c;
            if (MathF.Abs(apart.X) > 2 || MathF.Abs(apart.Y) > 2) continue;
            var (wide, deep) = MathF.Abs(angle - 90) < 45 ? (its.Z / 2, its.X / 2) : (its.X / 2, its.Z / 2);
            Along(Vector2.Dot(right, apart), size.X / 2, wide, ref x, ref leastX);
            Along(Vector2.Dot(forward, apart), size.Z / 2, deep, ref z, ref leastZ);
            Try(there.Y - foot, ref y, ref leastY);
            Try(there.Y + its.Y - foot, ref y, ref leastY);
        }
        c += right * x + forward * z;
        foot += y;

        // End to end, flush, or middle to middle
        static void Along(float o, float half, float its, ref float move, ref float least)
        {
            Try(o + half + its, ref move, ref least);
            Try(o - half - its, ref move, ref least);
            Try(o + its - half, ref move, ref least);
            Try(o + half - its, ref move, ref least);
            Try(o, ref move, ref least);
        }

        static void Try(float way, ref float move, ref float least)
        {
            if (MathF.Abs(way) < least) (move, least) = (way, MathF.Abs(way));
        }
    }

    /// <summary>A press while pieces are placed freely.</summary>
    bool FreePress(in LabPointer at)
    {
        (lastPick, pressedOn, toFoot, mayAdd) = (at.Ray, at.Screen, Vector2.Zero, false);
        var item = FreeUnder(at.Ray).FirstOrDefault();
        if (grouping && (item is null || !InGroup(item)))
        {
            if (item is { free: true }) GroupTap(item);
            return true;
        }
        var adds = Adds;
        if (item is not null && (!adds || item == sel || InGroup(item)))
        {
            Drag(item, at);
            mayAdd = adds;
            if (at.Camera.ToScreen(PropFoot(item)) is { Z: > 0 } foot) toFoot = new Vector2(foot.X, foot.Y) - at.Screen;
            return true;
        }
        if (!adds)
        {
            sel = null;
            return false;
        }
        FreeAdd(at.Ray);
        return true;
    }

    /// <summary>Puts a piece of the chosen kind where a ray points, looking at the eye.</summary>
    void FreeAdd(in Ray ray)
    {
        if (FreeCount >= MostFree)
        {
            Lab.NoRoom();
            return;
        }
        var p = AddProp(placeId, Vector2.Zero, LabHouses.QuarterTurn(-ray.Direction.X, -ray.Direction.Z));
        p.free = true;
        if (!FreeMove(p, ray))
        {
            Refuse(p);
            Lab.NoRoom();
            return;
        }
        Used(placeId);
        Drag(p);
    }

    /// <summary>Takes a piece that stands; on the grid it is moved by the point of the ground that is seen behind the hand.</summary>
    void Drag(BuildLab.LabProp p, in LabPointer at)
    {
        (pressedOn, grabOffset) = (at.Screen, at.Ground is { } grabbed ? p.c - grabbed : Vector2.Zero);
        Drag(p);
    }

    void Drag(BuildLab.LabProp p)
    {
        (sel, dragging, pressedAt) = (p, true, Clock.UnscaledTime);
        Remember(p);
    }

    void FreeDrag(BuildLab.LabProp p, in LabPointer at)
    {
        var (c, lift) = (p.c, Lift(p));
        FreeMove(p, (at with { Screen = at.Screen + toFoot }).Ray);
        if (InGroup(p)) GroupShift(p, p.c - c, Lift(p) - lift);
    }

    static void Used(string id)
    {
        var ids = Preferences.String(RecentKey).Split(',', StringSplitOptions.RemoveEmptyEntries).Where(old => old != id);
        Preferences.Set(RecentKey, string.Join(',', ids.Prepend(id).Take(MostRecentFree)));
    }

    /// <summary>Chooses the next piece behind the chosen one.</summary>
    void PickBehind()
    {
        var list = FreeUnder(lastPick);
        if (list.Count > 0) sel = list[(sel is null ? 0 : list.IndexOf(sel) + 1) % list.Count];
    }
}
