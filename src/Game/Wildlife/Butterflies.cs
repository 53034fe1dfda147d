/*
 * Keeps butterflies, dragonflies and fireflies where the island has flowers or calm shore water,
 * and shows as many as hour, season and weather allow. Populate removes those that have lost their
 * place, has FindPlaces list the places there are, and fills up each kind. OnFrame then fades each
 * insect in or out by comparing its seed with the share of its kind that is out, and moves only
 * those that can be seen. AttractFireflies merely stores a point and an end time, which Glow reads
 * in the frames that follow.
 */
namespace Reedhaven;

/// <summary>Small insects: butterflies over flowers, dragonflies by the water, and fireflies on summer nights.</summary>
public sealed partial class Butterflies : Settlers
{
    public enum Kind { Butterfly, Dragonfly, Firefly }

    /// <summary>
    /// The place is what Populate tests to see whether the insect may remain; home is the point it
    /// moves around. For a butterfly they are equal, for a dragonfly home is 0.12 higher, and for a
    /// firefly it is also shifted sideways.
    /// </summary>
    sealed class Bug
    {
        public Kind kind;
        public required SceneObject tr;
        public required MeshRenderer rend;
        public Vector3 home, pos, target, vel;

        /// <summary>The flowers or the water it belongs to.</summary>
        public Vector3 place;
        /// <summary>
        /// The phase counts seconds, but only while the insect is visible. The fade runs from 0,
        /// hidden, to 1.
        /// </summary>
        public float phase, timer, fade, size;

        /// <summary>0 to 100: its rank when few are out, its own noise, and how a firefly blinks.</summary>
        public float seed;

        /// <summary>Sits on a flower.</summary>
        public bool resting;

        /// <summary>The butterfly it dances around.</summary>
        public Bug? mate;
    }

    readonly List<Bug> bugs = [];
    /// <summary>
    /// Filled anew by each FindPlaces; the Add methods pick from them by index and need them not to
    /// be empty.
    /// </summary>
    readonly List<Vector3> flowers = [], waters = [];
    /// <summary>
    /// One fixed sequence serves placing and flying alike, so one more or one fewer draw anywhere
    /// changes all the later ones.
    /// </summary>
    readonly Random rng = new(31);
    PropertyBlock? mpb;
    Vector3 fireflyFocus;
    double fireflyFocusUntil;

    float R() => rng.NextSingle();
    /// <summary>
    /// Without a Weather it is spring: all butterflies may be out, but no dragonflies or fireflies.
    /// </summary>
    static Weather.Season Season => Weather.Instance?.season ?? Weather.Season.Spring;
    /// <summary>
    /// The hours run over midnight, from 19:48 to 3:30, hence the "or". The test of the weather
    /// relies on the order of Weather.Kind.
    /// </summary>
    static bool FirefliesOut(float hour) => Season == Weather.Season.Summer && Weather.Now <= Weather.Kind.Drizzle && hour is > 19.8f or < 3.5f;

    public override void OnEnable() => mpb ??= new PropertyBlock();

    public override void OnDisable()
    {
        foreach (var b in bugs) b.tr.Destroy();
        bugs.Clear();
        builtStructure = -1;
    }

    /// <summary>Gathers the fireflies around a point for some seconds. False when there are none.</summary>
    public bool AttractFireflies(Vector3 worldPoint, float radius)
    {
        if (!FirefliesOut(Hour)) return false;
        // At least one firefly must be visible enough, and it is its home that counts, not where
        // it is just now.
        if (!bugs.Exists(b => b.kind == Kind.Firefly && b.fade >= 0.2f && Vector3.Distance(b.home, worldPoint) <= radius)) return false;
        fireflyFocus = worldPoint + new Vector3(0, 0.45f, 0);
        // Of the 6.5 seconds, Glow uses the last 1.5 to let the swarm go.
        fireflyFocusUntil = Clock.SceneTime + 6.5;
        return true;
    }

    /// <summary>Takes out those whose flowers or water are gone, and fills up to as many as there is room for.</summary>
    protected override void Populate(World w, IslandTerrain t)
    {
        // Fireflies are tested like dragonflies, since their place is a shore point too.
        foreach (var b in bugs)
            if (b.kind == Kind.Butterfly ? !Flowers(t, b.place.X, b.place.Z) : !Shore(w, t, b.place.X, b.place.Z)) b.tr.Destroy();
        bugs.RemoveAll(static b =>
        {
            // One pass is enough, because a mate never has a mate of its own.
            if (b.mate is { tr.IsDestroyed: true }) b.tr.Destroy();
            return b.tr.IsDestroyed;
        });

        FindPlaces(w, t);
        // The limits keep each count at 1 or more and the lists filled: 5 flower places give one
        // butterfly, 225 or more give 45. Insects beyond the count are not taken away as long as
        // their own place holds.
        if (flowers.Count > 4) AddButterflies(Math.Min(flowers.Count / 5, 45));
        if (waters.Count > 11) AddDragonflies(Math.Min(waters.Count / 12, 14));
        if (waters.Count >= 3) AddFireflies(t, Math.Min(waters.Count / 3, 120));
    }

    static bool Flowers(IslandTerrain t, float x, float z) => t.HeightAt(x, z) > 0.05f && t.FlowerAt(x, z) > 0.35f;
    static bool Shore(World w, IslandTerrain t, float x, float z) =>
        t.HeightAt(x, z) < 0 && t.LandDistanceAt(x, z) is > 0.1f and < 0.7f && WaterLife.Calm(w, t, x, z, 0.1f);

    /// <summary>
    /// Samples the island every 0.5 units, 188 by 188 points, so the lengths of the lists stand for
    /// areas.
    /// </summary>
    void FindPlaces(World w, IslandTerrain t)
    {
        flowers.Clear();
        waters.Clear();
        for (var z = -47f; z < 47; z += 0.5f)
            for (var x = -47f; x < 47; x += 0.5f)
            {
                if (Flowers(t, x, z)) flowers.Add(new Vector3(x, t.HeightAt(x, z), z));
                if (Shore(w, t, x, z)) waters.Add(new Vector3(x, 0, z));
            }
    }

    void AddButterflies(int count)
    {
        // Those with a mate are not counted, so the companions added below come on top of the
        // count.
        for (var k = bugs.Count(static b => b.kind == Kind.Butterfly && b.mate is null); k < count; k++)
        {
            var at = flowers[rng.Next(flowers.Count)];
            var mesh = ButterflyMeshes[rng.Next(ButterflyMeshes.Length)];
            var size = R() * 0.02f + 0.045f;
            var b = Add(Kind.Butterfly, mesh, at, at, size);
            // The link goes one way: the smaller one follows, and the first flies as if alone.
            if (R() < 0.3f) Add(Kind.Butterfly, mesh, at, at, size * 0.95f).mate = b;
        }
    }

    void AddDragonflies(int count)
    {
        for (var k = bugs.Count(static b => b.kind == Kind.Dragonfly); k < count; k++)
        {
            var mesh = DragonflyMeshes[rng.Next(DragonflyMeshes.Length)];
            var at = waters[rng.Next(waters.Count)];
            Add(Kind.Dragonfly, mesh, at, at + new Vector3(0, 0.12f, 0), 0.06f);
        }
    }

    void AddFireflies(IslandTerrain t, int count)
    {
        for (var k = bugs.Count(static b => b.kind == Kind.Firefly); k < count; k++)
        {
            var at = waters[rng.Next(waters.Count)];
            var x = at.X + (R() - 0.5f);
            // The ground at a shore point is below 0, so this comes to 0.1 to 0.35 above the
            // water.
            var y = MathF.Max(t.HeightAt(at.X, at.Z), 0) + 0.1f + R() * 0.25f;
            var z = at.Z + (R() - 0.5f);
            Add(Kind.Firefly, FireflyMesh, at, new Vector3(x, y, z), 0.035f);
        }
    }

    /// <summary>
    /// The renderer starts switched off and the fade at 0, so a new insect appears gradually, once
    /// OnFrame finds that it should be out.
    /// </summary>
    Bug Add(Kind k, Mesh mesh, Vector3 place, Vector3 home, float size)
    {
        var tr = new SceneObject(k.ToString(), Object) { LocalScale = new Vector3(size), LocalPosition = home };
        var rend = tr.Add<MeshRenderer>();
        (rend.Mesh, rend.Material, rend.Shadows, rend.Enabled) = (mesh, material, ShadowCasting.Off, false);
        var b = new Bug { kind = k, tr = tr, rend = rend, place = place, home = home, pos = home, target = home, size = size };
        b.phase = R() * 10;
        b.seed = R() * 100;
        b.timer = R() * 3;
        bugs.Add(b);
        return b;
    }

    public override void OnFrame()
    {
        if (!Settled(out var w)) return;
        var t = island.Terrain;

        // After a long pause the insects take one short step instead of a leap.
        var dt = MathF.Min(Clock.Step, 0.1f);
        var hour = Hour;
        var (butterflies, dragonflies, fireflies) = (Butterflying(hour), Dragonflying(hour), Fireflying(hour));
        foreach (var b in bugs)
        {
            var out_ = b.kind switch { Kind.Butterfly => butterflies, Kind.Dragonfly => dragonflies, _ => fireflies };
            // At a share of 0.3 those with a seed below 30 are out, the same ones each time. A
            // full fade takes two seconds.
            b.fade = Maths.MoveTowards(b.fade, b.seed / 100 < out_ ? 1 : 0, dt * 0.5f);
            // Hidden insects are not moved, and go on later from where they stopped.
            if (b.fade <= 0.001f)
            {
                b.rend.Enabled = false;
                continue;
            }
            b.phase += dt;
            var (beat, width) = (60f, 0.5f);
            if (b.kind == Kind.Butterfly)
            {
                Fly(b, dt, t);
                (beat, width) = b.resting ? (1.5f, 0.5f) : (26, 1.25f);
            }
            else if (b.kind == Kind.Dragonfly) Dart(b, dt, w, t);
            else Glow(b, dt);

            mpb!.Set("_Fade", b.fade);
            mpb.Set("_Anim", new Vector4(b.phase * beat, 0, width, 0));
            b.rend.Override(mpb);
            b.rend.Enabled = true;
        }
    }

    // The share of each kind that is out

    static float Butterflying(float hour)
    {
        if (hour is <= 7 or >= 18.5f || Weather.Now > Weather.Kind.Cloudy) return 0;
        return Season switch { Weather.Season.Spring => 1, Weather.Season.Summer => 0.85f, Weather.Season.Autumn => 0.3f, _ => 0 };
    }

    static float Dragonflying(float hour)
    {
        if (hour is <= 8 or >= 18 || Weather.Now > Weather.Kind.Cloudy) return 0;
        return Season switch { Weather.Season.Summer => 1, Weather.Season.Autumn => 0.4f, _ => 0 };
    }

    /// <summary>
    /// In fog or drizzle only the fireflies with a seed below 50 are out.
    /// </summary>
    static float Fireflying(float hour) => !FirefliesOut(hour) ? 0 : Weather.Now is Weather.Kind.Fog or Weather.Kind.Drizzle ? 0.5f : 1;
}
