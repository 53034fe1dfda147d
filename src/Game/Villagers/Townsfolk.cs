using System.Collections;
using System.Diagnostics;

namespace Reedhaven;

/// <summary>The people of a town: who they are, where they go, and how they look.</summary>
public sealed partial class Townsfolk : Component
{
    /// <summary>People and their things are modelled at one size and shown at this one.</summary>
    public const float Scale = 0.16f;

    /// <summary>Milliseconds of a frame that go into new people; the party that was begun last is finished.</summary>
    const double PopulateMs = 7;

    const string LivelinessKey = "rh.liveliness";

    // What the scene supplies. Without a clock it is always one in the afternoon.
    public Island? island;
    public DayNight? dayNight;
    public Material? material;

    readonly List<Person> people = [];
    readonly List<Poi> pois = [];

    // Every decision draws from this one stream, so that the same painting always has the same people.
    Random rng = new(7);

    // What the places and the people were last made for
    int builtStructure = -1, builtWalk = -1;
    long populatedPrint;

    IEnumerator? populating;
    readonly Stopwatch populateClock = new();
    PropertyBlock? mpb;
    float hourNow = 13;
    Vector4 wind;

    /// <summary>Where people stand and look at the water; fish gather there.</summary>
    public static List<Vector3> Watchers { get; } = [];

    /// <summary>House cells in which somebody lives, and those of them with a light in the window.</summary>
    public static HashSet<int> Residents { get; } = [];
    public static HashSet<int> LitHomes { get; } = [];

    /// <summary>How busy the town is: 0 quiet, 1, 2 crowded.</summary>
    public static int Liveliness => Math.Clamp(Preferences.Int(LivelinessKey, 1), 0, 2);

    public static void SetLiveliness(int level)
    {
        level = Math.Clamp(level, 0, 2);
        if (level == Liveliness) return;
        Preferences.Set(LivelinessKey, level);
        Preferences.Save();
        var all = new List<Townsfolk>();
        Scene.All(all, inactive: true);
        foreach (var town in all) town.builtStructure = -1;
    }

    float Hour => dayNight.Alive() ? dayNight.hour : 13;
    bool MorningMarket => hourNow is > 6.5f and < 10.5f;
    bool Midday => hourNow is > 12 and < 14;

    /// <summary>A draw from 0 to below 1.</summary>
    float R() => rng.NextSingle();

    public override void OnEnable() => mpb ??= new PropertyBlock();

    public override void OnDisable()
    {
        populating = null;
        builtStructure = -1;
        Clear();
        // The next world has windows of its own.
        Watchers.Clear();
        Residents.Clear();
        LitHomes.Clear();
    }

    void Clear()
    {
        foreach (var p in people)
        {
            ReleaseDetail(p);
            p.body?.Mesh = null;
            Discard(p.root!);
        }
        people.Clear();
        (shepherd, checkPastureAt) = (null, 0);
        used.Clear();
        foreach (var o in chessPieces) Discard(o);
        chessPieces.Clear();
        kites.Clear();

        // Each has meshes of its own, which would stay on the device for a while. Bodies and common things are shared.
        static void Discard(SceneObject o)
        {
            var shown = new List<MeshRenderer>();
            o.GetAll(shown);
            foreach (var r in shown)
                if (r is not SkinnedMeshRenderer && r.Mesh is { } own && !common.ContainsValue(own)) own.Destroy();
            o.Destroy();
        }
    }

    public override void OnFrame()
    {
        if (!App.IsPlaying || !island.Alive() || island.World is not { } w || !material.Alive()) return;
        if (populating is not null)
        {
            // A stroke shares its frames with no other work.
            if (w.Stroking) return;
            populateClock.Restart();
            if (populating.MoveNext()) return;
            populating = null;
        }
        if (clothed && villagerMaterial is null)
        {
            StartModels();
            // Only a running game need not wait.
            if (Island.Slices && !making!.IsCompleted) return;
            TakeModels();
        }
        // Only one part of the town may settle in a frame, so ask for it only when there is something to do.
        if ((w.StructureVersion != builtStructure || HandBuiltChanged) && island.MaySettle() && Settle(w)) return;

        var dt = MathF.Min(Clock.Step, 0.1f);
        hourNow = Hour;
        wind = ShaderGlobals.Vector("_Wind");
        if (Island.Snowland) SchedulePasture();
        FindWatchers();
        FlyKites();
        UpdateHomes(hourNow);
        if (HasVillagers) DetailVillagers();
        Live(dt);
    }

    /// <summary>Finds the places anew, and new people where they have changed. True when these arrive over the next frames.</summary>
    bool Settle(World w)
    {
        builtStructure = w.StructureVersion;
        BuildGraph(w);
        var print = GraphPrint();
        if (print == populatedPrint && people.Count > 0) return false;
        populatedPrint = print;
        if (!Island.Slices)
        {
            Populate();
            return false;
        }
        populating = PopulateSteps(PopulateOver);
        Watchers.Clear();
        return true;
    }

    void FindWatchers()
    {
        Watchers.Clear();
        foreach (var p in people)
        {
            if (p.actor || p.state != State.Idle || p.fade <= 0.5f || !IsPoi(p.goal)) continue;
            var g = pois[p.goal];
            if (g.kind is PoiKind.Bridge or PoiKind.Water or PoiKind.Covered) Watchers.Add(g.stand + 0.45f * Facing(g.yaw));
        }
    }

    /// <summary>One frame of everybody's life.</summary>
    void Live(float dt)
    {
        var sky = Sky.Now;
        var lanterns = ShaderGlobals.Float("_NightGlow") > 0.35f;
        foreach (var p in people)
        {
            if (p.actor)
            {
                Stand(p, sky, dt);
                continue;
            }
            var umbrella = !p.hat && p.rUmb < sky.umbrellas && p.role != Role.Porter;
            var exposed = !p.hat && !umbrella && (sky.Rains || sky.Snows);
            p.hurry = exposed ? sky.rain >= 1 ? 1.7f : 1.15f : sky.Snows ? 0.85f : 1;
            if (p.playful) p.hurry = MathF.Max(p.hurry, 1.6f);

            if (p.leader is { } leader) Follow(p, leader, dt);
            else
            {
                var wantShelter = p.rShelter < sky.shelters && (sky.rain >= 2 || !p.hat);
                Think(p, dt, hourNow, wantShelter, childHome: sky.Storms && p.role == Role.Child);
            }
            p.fade = Maths.MoveTowards(p.fade, p.fadeTarget, 1.2f * dt);
            Animate(p, dt, umbrella && p.fade > 0, shield: exposed && p.state == State.Walk && sky.rain >= 1, lanterns && p.lanternCarrier, sky.Storms);
        }
    }

    /// <summary>What the weather makes people do.</summary>
    /// <param name="rain">Drizzle 0, rain 1, storm 2, or −1.</param>
    /// <param name="snow">Flurry 0, snow 1, blizzard 2, or −1.</param>
    /// <param name="umbrellas">The share of people who open one.</param>
    /// <param name="shelters">The share of people who look for a roof.</param>
    readonly record struct Sky(int rain, int snow, float umbrellas, float shelters)
    {
        public bool Rains => rain >= 0;
        public bool Snows => snow >= 0;
        public bool Storms => rain == 2;

        // umbrellas, shelters
        static readonly (float, float)[] inRain = [(0.35f, 0), (0.8f, 0.12f), (0.85f, 0.45f)];
        static readonly (float, float)[] inSnow = [(0.12f, 0), (0.35f, 0), (0.6f, 0.4f)];

        public static Sky Now
        {
            get
            {
                var kind = Weather.Now;
                if (kind <= Weather.Kind.Fog) return new Sky(-1, -1, 0, 0);
                var snows = kind >= Weather.Kind.Flurry;
                var level = Math.Min(kind - (snows ? Weather.Kind.Flurry : Weather.Kind.Drizzle), 2);
                var (umbrellas, shelters) = (snows ? inSnow : inRain)[level];
                return snows ? new Sky(-1, level, umbrellas, shelters) : new Sky(level, -1, umbrellas, shelters);
            }
        }
    }
}
