namespace Reedhaven;

/// <summary>Ducks with their young, geese, mandarins, grebes and egrets on calm water, and now and then a swan on a visit.</summary>
public sealed partial class WaterBirds : Settlers
{
    public enum Kind { Duck, Duckling, WhiteDuck, MandarinM, MandarinF, Swan, Egret, Goose, SpotBill, Grebe }

    sealed class Bird
    {
        public Kind kind;
        public required SceneObject tr, head;
        public required MeshRenderer[] rends;
        public Vector2 pos, offset;
        public float heading, speed, cruise, size, phase, turn, fade = 1, shown = -1;

        /// <summary>Seconds left of a dabble, or of a grebe's dive.</summary>
        public float feed;

        /// <summary>Seconds that a visitor stays, or until an egret pecks.</summary>
        public float timer;
        public Bird? leader;
        public bool visitor;

        /// <summary>Which of the town's groups it belongs to; −1 for egrets and visitors.</summary>
        public int group = -1;
    }

    readonly List<Bird> birds = [];
    readonly List<Vector2> boats = [];
    readonly Random rng = new(23);
    float swanTimer = 20;
    PropertyBlock? mpb;

    Bird? responding;
    double responseAt, feedUntil;
    Vector2 feedAt;
    float feedRadius;

    static WaterBirds? live;

    float R() => rng.NextSingle();

    public override void OnEnable()
    {
        live = this;
        mpb ??= new PropertyBlock();
    }

    public override void OnDisable()
    {
        if (live == this) live = null;
        foreach (var b in birds) b.tr.Destroy();
        birds.Clear();
        builtStructure = -1;
    }

    /// <summary>A tap on the picture: the bird there hops aside. False when there is none.</summary>
    public bool Respond(Camera cam, Vector2 screen)
    {
        var best = Animals.TapReach();
        Bird? hit = null;
        foreach (var b in birds)
            if (b.fade > 0.5f && b.rends[0].Enabled && Animals.NearTap(cam, screen, b.tr, ref best)) hit = b;
        if (hit is null) return false;
        (responding, responseAt) = (hit, Clock.SceneTime);
        hit.heading += 0.8f;
        BuildSfx.Play("water", 0.3f, 0.32f, 0.06f);
        return true;
    }

    /// <summary>Calls the birds to feed on the water for some seconds; how many come.</summary>
    public static int AttractFeed(Vector3 at, float radius, float duration)
    {
        if (!live.Alive()) return 0;
        live.feedAt = new Vector2(at.X, at.Z);
        live.feedRadius = radius;
        live.feedUntil = Clock.SceneTime + duration;
        return live.birds.Count(b => b.kind != Kind.Egret && b.fade >= 0.5f && Vector2.Distance(b.pos, live.feedAt) <= radius);
    }

    /// <summary>Takes out the birds whose water is gone, groups with their leaders, and fills up with new groups.</summary>
    protected override void Populate(World w, IslandTerrain t)
    {
        foreach (var b in birds)
            if (b.kind == Kind.Egret ? !Shallow(t, b.pos) : !WaterLife.Calm(w, t, b.pos.X, b.pos.Y, 0.05f)) b.tr.Destroy();
        birds.RemoveAll(static b =>
        {
            if (b.leader is { tr.IsDestroyed: true }) b.tr.Destroy();
            return b.tr.IsDestroyed;
        });

        var cells = WaterLife.CalmCells(w, t, 0.3f);
        if (cells.Count == 0) return;
        var groups = Math.Clamp(cells.Count / 30, 2, 10);
        for (var g = 0; g < groups; g++)
            if (!birds.Exists(b => b.group == g)) AddGroup(w, t, g, cells);
        if (cells.Count < 60) return;
        for (var k = birds.Count(static b => b.kind == Kind.Egret); k < Math.Min(cells.Count / 60, 4); k++) AddEgret(t, cells);
    }

    static bool Shallow(IslandTerrain t, Vector2 p) => t.LandDistanceAt(p.X, p.Y) is > 0.1f and < 0.4f && t.HeightAt(p.X, p.Y) > -0.18f;

    Vector2 Any(List<Vector2> cells) => cells[rng.Next(cells.Count)];

    /// <summary>Of eight places the one nearest to the middle of the map.</summary>
    Vector2 Central(List<Vector2> cells)
    {
        var best = Any(cells);
        for (var k = 0; k < 7; k++)
            if (Any(cells) is var other && other.LengthSquared() < best.LengthSquared()) best = other;
        return best;
    }

    void AddGroup(World w, IslandTerrain t, int g, List<Vector2> cells)
    {
        // In the middle of the town there is always a pair of mandarins and a duck with her young.
        var what = g switch { 0 => 0.6f, 1 => 0.1f, _ => R() };
        var at = g < 2 ? Central(cells) : Any(cells);
        var first = birds.Count;
        if (what < 0.3f)
        {
            var mother = Spawn(Kind.Duck, at, 0.16f);
            var young = 3 + rng.Next(4);
            for (var j = 0; j < young; j++) Spawn(Kind.Duckling, at, 0.075f, mother, new Vector2((j % 2 - 0.5f) * 0.05f, -0.1f * j - 0.17f));
        }
        else if (what < 0.5f)
        {
            var leader = Spawn(Kind.WhiteDuck, at, 0.16f);
            var more = 3 + rng.Next(5);
            for (var j = 0; j < more; j++) InVee(Kind.WhiteDuck, leader, j, 0.145f, 0.2f);
        }
        else if (what < 0.72f)
        {
            var drake = Spawn(Kind.MandarinM, at, 0.15f);
            Spawn(Kind.MandarinF, at, 0.14f, drake, new Vector2(0.14f, -0.03f));
        }
        else if (what < 0.82f)
        {
            var leader = Spawn(Kind.Goose, at, 0.2f);
            var more = 2 + rng.Next(3);
            for (var j = 0; j < more; j++) InVee(Kind.Goose, leader, j, 0.19f, 0.27f);
        }
        else if (what < 0.92f)
        {
            var one = Spawn(Kind.SpotBill, at, 0.16f);
            if (R() < 0.7f) Spawn(Kind.SpotBill, at, 0.15f, one, new Vector2(0.16f, -0.12f));
        }
        else
        {
            var count = 1 + rng.Next(3);
            for (var j = 0; j < count; j++)
            {
                var x = R() - 0.5f;
                Spawn(Kind.Grebe, at + new Vector2(x, R() - 0.5f), 0.1f);
            }
        }
        for (var i = first; i < birds.Count; i++)
        {
            var b = birds[i];
            b.group = g;
            // From a place in the bank no way leads out.
            if (!WaterLife.Calm(w, t, b.pos.X, b.pos.Y, 0.05f)) b.pos = b.leader?.pos ?? at;
        }
    }

    void InVee(Kind k, Bird leader, int j, float size, float gap)
    {
        size += 0.02f * R();
        var offset = Vee(j, gap);
        Spawn(k, leader.pos, size, leader, offset);
    }

    /// <summary>The place of a follower in a wedge: in turn to the left and to the right, farther out and back with each rank.</summary>
    Vector2 Vee(int k, float gap)
    {
        var rank = k / 2 + 1;
        var x = rank * gap * (0.8f + 0.3f * R());
        var y = -rank * gap * (0.85f + 0.3f * R());
        return new Vector2(k % 2 == 0 ? -x : x, y);
    }

    void AddEgret(IslandTerrain t, List<Vector2> cells)
    {
        for (var tries = 0; tries < 40; tries++)
        {
            var p = Any(cells);
            p.X += R() - 0.5f;
            p.Y += R() - 0.5f;
            if (!Shallow(t, p)) continue;
            Spawn(Kind.Egret, p, 0.2f).timer = 10 * R();
            return;
        }
    }

    Bird Spawn(Kind k, Vector2 at, float size, Bird? leader = null, Vector2 offset = default)
    {
        var (body, head) = Make(k);
        var tr = new SceneObject(k.ToString(), Object) { LocalScale = new Vector3(size) };
        var b = new Bird
        {
            kind = k, tr = tr, rends = [Part("Body", body, default), Part("Head", head, HeadAt(k))], head = tr.Children[1],
            pos = at, size = size, leader = leader, offset = offset,
        };
        b.heading = MathF.Tau * R();
        b.phase = 10 * R();
        if (leader is not null)
        {
            b.heading = leader.heading;
            b.pos = leader.pos + Koi.Rotate(offset, leader.heading);
        }
        b.cruise = k switch { Kind.Duckling => 0.07f, Kind.Swan or Kind.Goose or Kind.Grebe => 0.05f, _ => 0.06f + 0.02f * R() };
        birds.Add(b);
        return b;

        MeshRenderer Part(string name, Mesh mesh, Vector3 place)
        {
            var r = new SceneObject(name, tr) { LocalPosition = place }.Add<MeshRenderer>();
            (r.Mesh, r.Material) = (mesh, material);
            return r;
        }
    }
}
