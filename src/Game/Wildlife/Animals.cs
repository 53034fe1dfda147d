namespace Reedhaven;

/// <summary>The animals on land: hens, cats, dogs, buffalo and geese. How many there are, how they look and how they live are in the other parts.</summary>
public sealed partial class Animals : Component
{
    // What the scene supplies. Without a clock it is always one in the afternoon.
    public Island? island;
    public DayNight? dayNight;
    public Material? material;

    sealed class Hen
    {
        public required SceneObject tr;
        public required MeshRenderer rend;
        public required Mesh stand, peck;
        public Vector2 pos, home;
        public float heading, speed, wait, hop, size, stay, stuck, fade = 1;
        public bool pecking, going;
        public readonly List<Vector2> route = new(8);
        public int leg;
    }

    sealed class Cat
    {
        public required SceneObject tr;
        public required MotionPlayer anim;
        public required MeshRenderer rend;
        public readonly Queue<(string clip, float seconds)> plan = new();
        public Vector2 pos, home;
        public float heading, size, left, speed, stuck, fade = 1;
        public bool going;
        public readonly List<Vector2> route = new(8);
        public int leg;
    }

    enum Rests { Stand, Sit, Lie }

    sealed class Dog
    {
        public required SceneObject tr;
        public required MeshRenderer rend;
        public required Mesh stand, walkA, walkB, sit, lie;
        public Vector2 pos;
        public float heading, size, left, stuck, stride, turnTo;
        public Rests pose;
        public bool going;
        public readonly List<Vector2> route = new(8);
        public int leg;
    }

    /// <summary>A buffalo or a goose.</summary>
    sealed class Wanderer
    {
        public required SceneObject tr;
        public required MeshRenderer rend;
        public Vector2 pos, home;
        public float heading, speed, wait, phase, size, fade = 1;
        public bool buffalo;
    }

    readonly List<Hen> hens = [];
    readonly List<Cat> cats = [];
    readonly List<Dog> dogs = [];
    readonly List<Wanderer> extras = [];

    int builtStructure = -1;
    PropertyBlock? mpb;

    // Where everybody stands and what they do draws from one stream, so that the same town has the same animals.
    readonly Random rng = new(23);

    static Animals? live;

    float R() => rng.NextSingle();

    /// <summary>The parent of all animals.</summary>
    SceneObject Holder => field.Alive() ? field : field = new SceneObject("Animals", Object);

    public override void OnEnable()
    {
        live = this;
        mpb ??= new PropertyBlock();
        StartArt();
    }

    public override void OnDisable()
    {
        if (live == this) live = null;
        Clear();
        builtStructure = -1;
    }

    void Clear()
    {
        foreach (var h in hens) h.tr.Destroy();
        foreach (var c in cats) c.tr.Destroy();
        foreach (var d in dogs) d.tr.Destroy();
        foreach (var e in extras) e.tr.Destroy();
        hens.Clear();
        cats.Clear();
        dogs.Clear();
        extras.Clear();
    }

    public override void OnFrame()
    {
        if (!App.IsPlaying || !island.Alive() || island.World is not { } w || !material.Alive()) return;
        if (w.StructureVersion != builtStructure && ArtReady && island.MaySettle())
        {
            builtStructure = w.StructureVersion;
            Populate(w);
        }

        var dt = MathF.Min(Clock.Step, 0.1f);
        var hour = dayNight.Alive() ? dayNight.hour : 13;
        var day = hour is >= 6 and <= 20;
        var now = Clock.SceneTime;
        foreach (var h in hens) Step(w, h, dt, now, day);
        foreach (var c in cats) Step(w, c, dt, now, day);
        foreach (var d in dogs) Step(w, d, dt, day);
        foreach (var e in extras) Step(w, e, dt, day);
    }
}
