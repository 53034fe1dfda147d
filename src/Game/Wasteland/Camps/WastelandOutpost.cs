namespace Reedhaven;

/// <summary>
/// Brings to life what the player has placed in the wasteland: searchlights that sweep the ground, turrets, masts that blink,
/// and survivors who sit around a fire.
/// </summary>
public sealed partial class WastelandOutpost : Component
{
    /// <summary>What belongs to one placed piece, and goes with it.</summary>
    abstract class Post
    {
        public required SceneObject Piece, Own;
        public float Seed;
        public bool Seen;

        /// <summary>The place where it shines or shoots, in the space of the piece.</summary>
        public Vector3 Offset;
        bool measured;

        /// <summary>How tall a piece must be for its place to be found by its shape.</summary>
        protected abstract float Least { get; }

        /// <summary>That place, on a piece that fills a box.</summary>
        protected abstract Vector3 Spot(in Bounds box);

        public abstract void Step(WastelandOutpost outposts);

        /// <summary>Where it shines or shoots. Pieces grow when they are placed, so it is measured until they have.</summary>
        protected Vector3 Head()
        {
            if (!measured && BoxOf(Piece) is { } box && box.Size.Y > Least)
            {
                Offset = Piece.WorldToLocal.Point(Spot(box));
                // What grows is the body in the piece.
                measured = Piece.Children is not [{ LocalScale.Y: not 1 }, ..];
            }
            return Piece.LocalToWorld.Point(Offset);
        }
    }

    static readonly List<MeshRenderer> parts = [];
    static readonly PropertyBlock block = new();

    static WastelandOutpost? live;

    readonly Dictionary<SceneObject, Post> posts = [];

    Island island = null!;
    DayNight? dayNight;
    SceneObject root = null!;
    Mesh? ballMesh, coneMesh;
    Material? softGlow, coneGlow, plainGlow;

    static float Now => (float)Clock.SceneTime;

    /// <summary>0 by day, 1 in full night: how brightly fires, beams and lamps burn.</summary>
    public static float Night => live is { dayNight: { } clock } ? NightAt(clock.hour) : 0;

    public static float NightAt(float hour) => Maths.Clamp01(hour >= 17 ? (hour - 17) / 2.2f : hour <= 6.8f ? (6.8f - hour) / 2.2f : 0);

    public static bool IsTower(string id) => WastelandLife.Names(id, "searchlight", "flood-light", "floodlight", "watchtower");
    public static bool IsTurret(string id) => WastelandLife.Names(id, "autoturret", "turret_bastion");
    public static bool IsRadioTower(string id) => WastelandLife.Names(id, "radiotower", "control-tower");
    public static bool IsTent(string id) => WastelandLife.Names(id, "survivor-tent", "td_tent");

    public override void OnEnable()
    {
        // The scene's clock begins anew.
        (live, manualAimUntil) = (this, 0);
        island = Scene.First<Island>()!;
        dayNight = Scene.First<DayNight>(inactive: true);
        root = new SceneObject("Outposts", Object);
    }

    public override void OnDisable()
    {
        if (live == this) live = null;
        root.Destroy();
        posts.Clear();
    }

    public override void OnFrame()
    {
        if (tracer is { Object.Active: true } && Now > tracerEnd) tracer.Object.Active = false;
        foreach (var post in posts.Values)
            if (post.Piece.Alive()) post.Step(this);
    }

    /// <summary>Gives each piece what belongs to it, and takes it from those that are gone or were put out.</summary>
    internal void Sync(List<HandProp> props)
    {
        foreach (var post in posts.Values) post.Seen = false;
        foreach (var prop in props)
        {
            if (!posts.TryGetValue(prop.Piece, out var post))
            {
                if (Make(prop, props) is not { } made) continue;
                posts.Add(prop.Piece, post = made);
            }
            post.Seen = post is not Camp camp || (camp.IsTent || WastelandLife.Burns(prop)) && camp.HasRoom(this, props, prop);
        }
        foreach (var (piece, post) in posts)
        {
            if (post.Seen) continue;
            post.Own.Destroy();
            posts.Remove(piece);
        }
    }

    Post? Make(in HandProp prop, List<HandProp> props) =>
        IsTurret(prop.Id) ? new AutoTurret { Piece = prop.Piece, Own = new("Turret", root), Seed = Seed(), Offset = new(0, 0.56f, 0) }
        : IsRadioTower(prop.Id) ? new RadioBeacon { Piece = prop.Piece, Own = new("Radio tower", root), Seed = Seed(), Offset = new(0, 1.82f, 0) }
        : IsTower(prop.Id) ? new TowerBeam { Piece = prop.Piece, Own = new("Searchlight", root), Seed = Seed(), Offset = new(0, WastelandLife.Names(prop.Id, "watchtower") ? 1.45f : 0.36f, 0) }
        : IsTent(prop.Id) || WastelandLife.IsDrum(prop.Id) ? Settle(prop, props)
        : null;

    static float Seed() => MathF.Tau * Random.Shared.NextSingle();

    float Ground(float x, float z) => WastelandDressing.GroundY(island.Terrain, x, z);

    static Bounds? BoxOf(SceneObject piece)
    {
        parts.Clear();
        piece.GetAll(parts);
        Bounds? box = null;
        foreach (var part in parts)
            if (part is { Enabled: true, Object.ActiveWithParents: true }) box = box?.Including(part.WorldBounds) ?? part.WorldBounds;
        return box;
    }

    /// <summary>A soft ball of light, as large as its size on each side.</summary>
    MeshRenderer Ball(string name, SceneObject parent, float size)
    {
        var ball = WastelandLife.Show(name, parent, ballMesh ??= WastelandLife.Balls("Ball of light", [Vector3.Zero], 1), softGlow ??= WastelandLife.Glow(0));
        ball.Object.LocalScale = new Vector3(size);
        return ball;
    }

    static void Colour(MeshRenderer shown, Color colour)
    {
        block.Clear();
        block.Set("_Color", colour);
        shown.Override(block);
    }
}
