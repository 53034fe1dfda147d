namespace Reedhaven;

// What the rest of the game asks about people. Whoever it still holds when they are gone gets an empty answer.
public sealed partial class Townsfolk
{
    /// <summary>The crown of a grown-up's head above the feet, of which <see cref="Person.H"/> is a part.</summary>
    const float Crown = 0.263f, ModelCrown = 1.73f * ModelScale;

    static Vector3 At(Person p) => p.root.Alive() ? p.root.Position : p.pos;
    static Vector3 At(Person p, float share) => At(p) + new Vector3(0, share * (p.anim is null && p.npc is null ? Crown : ModelCrown) * p.H, 0);
    static bool IsVisible(Person p) => p.fade >= 0.9f && p.state != State.Indoors;

    Person? Ours(Person? who) => who is not null && people.Contains(who) ? who : null;

    public static Vector3 PersonPos(Person? who) => who is null ? default : At(who);

    /// <summary>The body, to hide it from a player who walks in it.</summary>
    public SceneObject? WalkModel(Person? who) => Ours(who)?.root;

    /// <summary>The villager under a tap. Who is large on the screen is hit from farther off.</summary>
    public Person? PersonAt(Vector2 screen, Camera cam, float radius)
    {
        Person? chosen = null;
        var best = radius;
        foreach (var p in people)
        {
            if (p.fade < 0.5f || p.state == State.Indoors) continue;
            var middle = cam.ToScreen(At(p, 0.55f));
            if (middle.Z <= 0) continue;
            var dist = Vector2.Distance(screen, new Vector2(middle.X, middle.Y));
            var reach = MathF.Max(1.2f * MathF.Abs(cam.ToScreen(At(p, 1)).Y - middle.Y), radius);
            if (dist >= reach || dist - (reach - radius) >= best) continue;
            best = dist - (reach - radius);
            chosen = p;
        }
        return chosen;
    }

    /// <summary>Who somebody is, what they are doing, and a point above their head.</summary>
    public bool Describe(Person? who, out string name, out string title, out string doing, out Vector3 head)
    {
        (name, title, doing, head) = ("", "", "", default);
        if (Ours(who) is not { } p || p.state == State.Indoors && p.fade <= 0.01f) return false;
        (title, var names) = Island.Snowland ? HighlandNames(p.role) : Who[(int)p.role];
        if (p.role == Role.Elder && !Island.Snowland) names = p.woman ? ElderWomen : ElderMen;
        var before = 0;
        foreach (var q in people)
        {
            if (q == p) break;
            if (q.role == p.role && (p.role != Role.Elder || q.woman == p.woman)) before++;
        }
        name = names[before % names.Length];
        doing = Doing(p);
        head = At(p, 1.12f);
        return true;
    }

    /// <summary>Somebody near the middle of the picture.</summary>
    /// <param name="pick">Which one, 0 to below 1.</param>
    public Person? SomeoneInView(Camera cam, float pick)
    {
        var seen = people.FindAll(p => IsVisible(p) && cam.ToPart(At(p, 1)) is { Z: > 0, X: > 0.12f and < 0.88f, Y: > 0.3f and < 0.8f });
        var first = (int)(seen.Count * pick);
        for (var n = 0; n < seen.Count; n++)
            if (seen[(first + n) % seen.Count] is var p && !IsCovered(p, cam)) return p;
        return null;
    }

    /// <summary>Whether a house or a wood stands between a head and the eye.</summary>
    bool IsCovered(Person p, Camera cam)
    {
        const float Treetops = 1.8f;
        if (island is null) return false;
        var (head, eye) = (At(p, 1), cam.Object.Position);
        var way = Maths.Normalise(eye - head);
        for (var at = head; at.Y < Treetops && Vector3.Dot(eye - at, way) > 0; at += 0.4f * way)
            if (island.World.F(Grid.Cell(at.X), Grid.Cell(at.Z)) == Feature.Tree) return true;
        // Who stands on a house's own gallery is not hidden by it.
        var far = Vector3.Distance(head, eye) - 0.4f;
        return island.Placed.Exists(house => Loops.EnterBox(house, new Ray(eye, -way), out _, out var t) && t < far);
    }

    public int CountInView(Camera cam) =>
        people.Count(p => IsVisible(p) && cam.ToPart(At(p, 0.5f)) is { Z: > 0, X: > 0.02f and < 0.98f, Y: > 0.02f and < 0.98f });

    public Person? NearestTo(Vector3 at) => people.Where(IsVisible).MinBy(p => Vector3.DistanceSquared(At(p), at));

    /// <summary>Any villager of a role, named as in <see cref="Role"/>.</summary>
    public Person? SomeoneOfRole(string role)
    {
        var all = people.FindAll(p => p.role.ToString() == role && p.fade > 0.9f && p.state != State.Indoors);
        return all.Count == 0 ? null : all[Chance.Range(0, all.Count)];
    }

    /// <summary>Where on the screen the villager nearest to its middle is.</summary>
    public Vector2? SomeoneOnScreen(Camera cam)
    {
        var size = new Vector2(cam.PixelWidth, cam.PixelHeight);
        Vector2? nearest = null;
        foreach (var p in people)
        {
            if (!IsVisible(p)) continue;
            var at = cam.ToScreen(At(p, 0.55f));
            if (at.Z <= 0 || at.X < 0 || at.Y < 0 || at.X > size.X || at.Y > size.Y) continue;
            var point = new Vector2(at.X, at.Y);
            if (nearest is not { } n || Vector2.Distance(point, size / 2) < Vector2.Distance(n, size / 2)) nearest = point;
        }
        return nearest;
    }

    /// <summary>Quiet stretches of path where something may lie that was lost.</summary>
    public List<Vector3> FindSpots()
    {
        var spots = new List<Vector3>();
        if (!island.Alive() || island.World is not { } w) return spots;
        Find(wide: true);
        if (spots.Count >= 8) return spots;
        spots.Clear();
        Find(wide: false);
        return spots;

        void Find(bool wide)
        {
            for (var j = 1; j < N - 1; j++)
                for (var i = 1; i < N - 1; i++)
                {
                    if (w.G(i, j) != Ground.Land || w.F(i, j) != Feature.Path || !Quiet(i, j, wide)) continue;
                    var at = new Vector3(Grid.CellX(i) + (Grid.Hash(i, j, 911) - 0.5f) * 0.5f, 0, Grid.CellZ(j) + (Grid.Hash(i, j, 912) - 0.5f) * 0.5f);
                    spots.Add(Object.LocalToWorld.Point(at with { Y = GroundY(at) }));
                }
        }

        bool Quiet(int i, int j, bool wide)
        {
            for (var dj = -1; dj <= 1; dj++)
                for (var di = -1; di <= 1; di++)
                {
                    if (!wide && di != 0 && dj != 0) continue;
                    var f = w.F(i + di, j + dj);
                    if (f is Feature.House or Feature.Custom || f == Feature.Path && w.G(i + di, j + dj) == Ground.Water) return false;
                }
            return true;
        }
    }
}
