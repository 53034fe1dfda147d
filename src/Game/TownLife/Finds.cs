using System.Globalization;
using System.Numerics;

namespace Reedhaven;

/// <summary>Three things that villagers of the water town have lost today. They lie on its paths until the player taps them.</summary>
public sealed partial class Finds : Component
{
    public const int Daily = 3;

    /// <summary>The level of the town from which on people ask for help.</summary>
    public const int UnlockLevel = 1;

    const string Key = "rh.finds";

    /// <summary>Things are larger than life, so that they are seen on a path.</summary>
    public const float Large = 1.5f;

    const float PopTime = 0.45f, Apart = 3;

    /// <summary>The town has to have so many places before anything gets lost.</summary>
    const int FewestSpots = 6;

    static Finds? instance;

    readonly int[] kinds = new int[Daily];
    readonly Vector3[] at = new Vector3[Daily];
    readonly SceneObject?[] shown = new SceneObject?[Daily];
    readonly double?[] popped = new double?[Daily];

    /// <summary>Where the things could lie when they were laid out; null while they are not.</summary>
    List<Vector3>? spots;
    (World?, int) seen;
    string day = "";
    int found;
    double nextDate, nextLook;
    string today = "";

    Island? island;
    Townsfolk? folk;

    public static bool Active => Island.Kind.HasTownDays && Wishes.Level >= UnlockLevel;

    /// <summary>The things of the open scene.</summary>
    public static Finds Ensure() => instance ?? new SceneObject("Finds").Add<Finds>();

    /// <summary>The things lie in the town.</summary>
    public bool Ready => spots is not null;

    /// <summary>Of all days.</summary>
    public int Total { get; private set; }
    public int FoundToday => BitOperations.PopCount((uint)found);
    public bool Found(int k) => (found >> k & 1) != 0;
    public Thing ThingOf(int k) => Things[kinds[k]];
    public Vector3 Where(int k) => at[k];

    public override void OnCreate()
    {
        instance = this;
        if (Achieved.Read(Key).Split('|') is not [var date, var bits, var total]) return;
        day = date;
        found = Number(bits) & (1 << Daily) - 1;
        Total = Number(total);

        static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var n) ? n : 0;
    }

    public override void OnDestroy()
    {
        Clear();
        if (instance == this) instance = null;
    }

    void Save() => Achieved.Write(Key, string.Create(CultureInfo.InvariantCulture, $"{day}|{found}|{Total}"));

    /// <summary>The date, read now and then.</summary>
    public string Today
    {
        get
        {
            if (today.Length > 0 && Clock.UnscaledTime < nextDate) return today;
            nextDate = Clock.UnscaledTime + 30;
            return today = Clock.Calendar.GetLocalNow().ToString("yyyyMMdd", CultureInfo.InvariantCulture);
        }
    }

    public override void OnFrame()
    {
        if (!island.Alive()) island = Scene.First<Island>();
        if (!folk.Alive()) folk = Scene.First<Townsfolk>();
        if (!Active || folk is null || island is not { World: { } world })
        {
            Clear();
            return;
        }
        if (day != Today)
        {
            (day, found) = (Today, 0);
            Clear();
            Save();
        }
        // People who have not moved in yet know no places, so one looks again, but not in every frame.
        if (island.UpToDate && (seen != (world, world.Version) || !Ready && Clock.UnscaledTime >= nextLook))
        {
            (seen, nextLook) = ((world, world.Version), Clock.UnscaledTime + 1);
            var now = folk.FindSpots();
            if (now.Count < FewestSpots) Clear();
            else if (spots?.SequenceEqual(now) != true) Lay(now);
        }
        for (var k = 0; k < Daily; k++)
            if (popped[k] is { } since) Pop(k, (float)(Clock.UnscaledTime - since) / PopTime);
    }

    /// <summary>Lays the things out. The day alone says which they are, and with the town where.</summary>
    void Lay(List<Vector3> places)
    {
        Clear();
        spots = places;
        var seed = 17;
        foreach (var c in day) seed = unchecked(31 * seed + c);
        var dice = new Random(seed);

        List<int> left = [.. Enumerable.Range(0, Things.Length)];
        for (var k = 0; k < Daily; k++)
        {
            var n = dice.Next(left.Count);
            kinds[k] = left[n];
            left.RemoveAt(n);
        }

        List<Vector3> free = [.. places];
        for (var k = 0; k < Daily; k++)
        {
            var n = dice.Next(free.Count);
            for (var tries = 0; tries < 12 && TooNear(free[n], k); tries++) n = dice.Next(free.Count);
            at[k] = free[n];
            free.RemoveAt(n);
            // What was found takes its turn too, or the others would lie differently after a restart.
            var turn = 360 * dice.NextSingle();
            if (!Found(k)) Show(k, turn);
        }

        bool TooNear(Vector3 p, int k)
        {
            for (var other = 0; other < k; other++)
                if (Vector3.DistanceSquared(p, at[other]) <= Apart * Apart) return true;
            return false;
        }
    }

    void Show(int k, float turn)
    {
        var thing = shown[k] = new SceneObject("Find " + ThingOf(k).name, Object)
        {
            Position = at[k] + new Vector3(0, 0.012f, 0), Rotation = Rotation.Euler(0, turn, 0), LocalScale = new Vector3(Large), Layer = Island.NotReflected,
        };
        thing.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (Build(kinds[k]), island!.woodMaterial));
    }

    void Clear()
    {
        for (var k = 0; k < Daily; k++) Remove(k);
        spots = null;
    }

    void Remove(int k)
    {
        popped[k] = null;
        if (shown[k] is not { } thing) return;
        thing.Get<MeshRenderer>()?.Mesh?.Destroy();
        thing.Destroy();
        shown[k] = null;
    }

    /// <summary>A thing that was found jumps up and is gone.</summary>
    /// <param name="done">0 at the tap, 1 at the end.</param>
    void Pop(int k, float done)
    {
        if (done >= 1 || shown[k] is not { } thing)
        {
            Remove(k);
            return;
        }
        thing.LocalScale = new Vector3(Large * (1 + 0.8f * MathF.Sin(MathF.PI * done)) * (1 - done * done));
        thing.Position = at[k] + new Vector3(0, 0.25f * done, 0);
    }

    /// <summary>Where a thing is seen on the screen, if it still lies there.</summary>
    public Vector2? OnScreen(int k, Camera camera)
    {
        if (shown[k] is null || popped[k] is not null) return null;
        var p = camera.ToScreen(at[k] + new Vector3(0, 0.04f, 0));
        return p.Z > 0 ? new Vector2(p.X, p.Y) : null;
    }

    /// <summary>Finds the thing under a tap, or none.</summary>
    public int? TapAt(Vector2 screen, Camera camera, float radius)
    {
        int? nearest = null;
        for (var k = 0; k < Daily; k++)
        {
            if (OnScreen(k, camera) is not { } p || Vector2.Distance(p, screen) >= radius) continue;
            (nearest, radius) = (k, Vector2.Distance(p, screen));
        }
        if (nearest is not { } hit) return null;
        found |= 1 << hit;
        Total++;
        popped[hit] = Clock.UnscaledTime;
        Save();
        return hit;
    }
}
