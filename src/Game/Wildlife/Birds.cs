using System.Collections;
using System.Diagnostics;

namespace Reedhaven;

/// <summary>Small birds in flocks, which live on the ridges of the roofs and fly rounds from one to the next.</summary>
public sealed partial class Birds : Component
{
    public enum Kind { Sparrow, Swallow, Dove, Magpie, Bulbul, Myna, Kingfisher }

    /// <summary>Milliseconds of a frame that go into looking for new perches.</summary>
    const double SettleMs = 2;

    // What the scene supplies. The island is the one on the same object.
    public DayNight? dayNight;
    public Material? material;

    sealed class Bird
    {
        public Kind kind;
        public required SceneObject tr;
        public required MeshRenderer rend;
        public required Flock flock;
        public Vector3 pos, from, to, ctrl;

        /// <summary>Its place along the perch, −0.25 to 0.25.</summary>
        public float offset;

        /// <summary>Seconds since it left, negative before its turn, and how many the flight takes.</summary>
        public float t, dur;
        public float yaw, phase, hop, size, fade = 1;
        public bool flying;
    }

    sealed class Flock
    {
        public Kind kind;
        public readonly List<Bird> birds = [];

        /// <summary>The perch it sits on or flies to, and its round of perches.</summary>
        public int perch, leg;
        public readonly List<int> route = new(8);

        /// <summary>Seconds until it may leave.</summary>
        public float timer;
    }

    readonly List<Bird> birds = [];
    readonly List<Flock> flocks = [];
    readonly Random rng = new(41);
    int builtVersion = -1, handVersion = -1;
    IEnumerator? settling;
    readonly Stopwatch clock = new();
    PropertyBlock? mpb;

    static Birds? live;

    Island? Island => field.Alive() ? field : field = Object.Get<Island>();
    float R() => rng.NextSingle();

    /// <summary>Prefers perches by the water, and flies low over it.</summary>
    static bool Wet(Kind k) => k is Kind.Swallow or Kind.Kingfisher;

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
        flocks.Clear();
        if (settling is not null) AbandonRoofMap();
        settling = null;
        builtVersion = -1;
    }

    /// <summary>Scares up the flocks around a point; how many birds they have.</summary>
    public static int Startle(Vector3 at, float radius)
    {
        var count = 0;
        if (!live.Alive()) return count;
        foreach (var f in live.flocks)
        {
            if (Vector3.Distance(live.perches[f.perch].p, at) > radius) continue;
            f.timer = 0;
            count += f.birds.Count;
        }
        return count;
    }

    public override void OnFrame()
    {
        if (!App.IsPlaying || Island is not { World: { } w } island || !material.Alive()) return;
        if (settling is null && (w.Version != builtVersion || BuildLab.HandVersion != handVersion) && island.MaySettle())
        {
            (builtVersion, handVersion) = (w.Version, BuildLab.HandVersion);
            settling = Settle(w, Reedhaven.Island.Slices ? () => clock.Elapsed.TotalMilliseconds > SettleMs : null);
        }
        // A stroke shares its frames with no other work.
        if (settling is not null && !w.Stroking)
        {
            clock.Restart();
            if (!settling.MoveNext()) settling = null;
        }
        Live(w);
    }

    IEnumerator Settle(World w, Func<bool>? over)
    {
        List<Perch> found = [];
        for (var steps = FindPerches(w, found, over); steps.MoveNext();) yield return null;
        Resettle(found);
    }

    /// <summary>Flocks whose perch still stands stay; others leave, and new ones come to as many as there is room for.</summary>
    void Resettle(List<Perch> found)
    {
        var now = new Dictionary<Vector3, int>();
        for (var i = 0; i < found.Count; i++) now.TryAdd(found[i].p, i);
        var before = perches;
        perches = found;
        flocks.RemoveAll(f =>
        {
            if (found.Count >= 2 && now.TryGetValue(before[f.perch].p, out var perch))
            {
                int[] still = [.. f.route.Select(i => now.GetValueOrDefault(before[i].p, -1)).Where(static i => i >= 0).Distinct()];
                f.route.Clear();
                f.route.AddRange(still);
                if (f.route.Count < 2 || !f.route.Contains(perch)) Route(f.route, perch, f.kind);
                (f.perch, f.leg) = (perch, f.route.IndexOf(perch));
                return false;
            }
            foreach (var b in f.birds) b.tr.Destroy();
            return true;
        });
        birds.RemoveAll(static b => b.tr.IsDestroyed);
        if (found.Count >= 2) Populate();
    }

    void Populate()
    {
        var first = flocks.Count;
        var p = perches.Count;
        // Over snow there are only those that stay through the winter.
        var warm = !Reedhaven.Island.Snowland;
        Group(Kind.Sparrow, p < 24 ? 2 : Math.Min(p / 12, 7), 3, 7);
        if (warm) Group(Kind.Swallow, p < 30 ? 1 : Math.Min(p / 30, 3), 2, 2);
        Group(Kind.Dove, p < 8 ? 1 : 2, 2, 2);
        Group(Kind.Magpie, p < 8 ? 1 : 2, 1, 2);
        if (warm && p > 5)
        {
            Group(Kind.Bulbul, 2, 3, 5);
            Group(Kind.Myna, 1, 3, 6);
        }
        if (warm && perches.Exists(static x => x.water)) Group(Kind.Kingfisher, 1, 1, 1);
        for (var i = first; i < flocks.Count; i++)
            foreach (var b in flocks[i].birds)
            {
                b.pos = Spot(flocks[i], b);
                b.yaw = 360 * R();
            }
    }

    void Group(Kind k, int count, int min, int max)
    {
        for (var n = flocks.Count(f => f.kind == k); n < count; n++)
        {
            var f = new Flock { kind = k, perch = PerchFor(k) };
            f.timer = 4 + 20 * R();
            Route(f.route, f.perch, k);
            var size = min + rng.Next(max - min + 1);
            for (var i = 0; i < size; i++) f.birds.Add(Spawn(k, f));
            flocks.Add(f);
        }
    }

    Bird Spawn(Kind k, Flock f)
    {
        var tr = new SceneObject(k.ToString(), Object);
        var rend = tr.Add<MeshRenderer>();
        (rend.Material, rend.Mesh) = (material, MeshOf(k, false));
        var b = new Bird { kind = k, tr = tr, rend = rend, flock = f };
        b.phase = 10 * R();
        b.size = looks[(int)k].Size * (0.92f + 0.16f * R());
        b.offset = (R() - 0.5f) * 0.5f;
        // Where it would stand across the ridge; there is no room to choose.
        R();
        tr.LocalScale = new Vector3(b.size);
        birds.Add(b);
        return b;
    }

    int PerchFor(Kind k)
    {
        var i = rng.Next(perches.Count);
        if (!Wet(k)) return i;
        for (var tries = 0; tries < 60 && !perches[i].water; tries++) i = rng.Next(perches.Count);
        return perches[i].water ? i : rng.Next(perches.Count);
    }

    /// <summary>A perch one flight away, the nearer the likelier; −1 when there is none.</summary>
    int Near(int cur, Kind k, List<int> skip)
    {
        var wet = Wet(k) && perches.Exists(static p => p.water);
        var (best, least) = (-1, float.MaxValue);
        for (var i = 0; i < perches.Count; i++)
        {
            if (i == cur || skip.Contains(i) || wet && !perches[i].water) continue;
            var d = Vector3.Distance(perches[i].p, perches[cur].p);
            if (d is < 1.5f or > 7) continue;
            var score = d + 3 * R();
            if (score < least) (least, best) = (score, i);
        }
        return best;
    }

    /// <summary>Finds a round of perches, each one flight from the last.</summary>
    void Route(List<int> route, int home, Kind k)
    {
        route.Clear();
        route.Add(home);
        var length = 3 + rng.Next(3);
        while (route.Count < length && Near(route[^1], k, route) is >= 0 and var next) route.Add(next);
        if (route.Count > 1 || perches.Count < 2) return;
        var nearest = home == 0 ? 1 : 0;
        for (var i = 0; i < perches.Count; i++)
            if (i != home && Vector3.DistanceSquared(perches[i].p, perches[home].p) < Vector3.DistanceSquared(perches[nearest].p, perches[home].p)) nearest = i;
        route.Add(nearest);
    }

    /// <summary>The place of a bird on its flock's perch.</summary>
    Vector3 Spot(Flock f, Bird b)
    {
        var perch = perches[f.perch];
        return Vector3.Lerp(perch.a, perch.b, Maths.Clamp01(b.offset * 2 + 0.5f)) + new Vector3(0, 0.004f, 0);
    }
}
