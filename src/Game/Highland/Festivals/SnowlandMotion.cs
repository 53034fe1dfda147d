namespace Reedhaven;

/// <summary>The clock by which flags fly and prayer drums turn, the smoke of incense burners, and the bells of yaks.</summary>
public sealed partial class SnowlandMotion : Component
{
    /// <summary>All that moves by the clock is back where it was after so many seconds.</summary>
    const double ClockPeriod = 256;

    /// <summary>Burners smoke up to here from the eye, and yak bells are heard up to here.</summary>
    const float SmokeReach = 30, BellReach = 8;

    /// <summary>A place that a builder left behind: in the world, or in the frame of its owner and moving with it.</summary>
    readonly record struct Vent(SceneObject? Owner, Vector3 At)
    {
        public Vector3 Place => InWorld(Owner, At);
    }

    readonly List<Vent> vents = [], yakBells = [];
    double nextPuff;
    int cursor;

    public int SourceCount => vents.Count;

    /// <summary>Puffs of incense so far.</summary>
    public int Emitted { get; private set; }

    /// <summary>What shaders know as the time: small, so that motion stays smooth however long the game runs.</summary>
    public static float ClockAt(double seconds) => (float)(seconds % ClockPeriod);

    /// <summary>The burners of an owner, or all that stand in the world by themselves.</summary>
    public void ReplaceVents(SceneObject? owner, List<Vector3> locations) => Replace(vents, owner, locations);

    /// <summary>The places where yaks with bells stand.</summary>
    public void ReplaceBells(SceneObject? owner, List<Vector3> locations) => Replace(yakBells, owner, locations);

    static void Replace(List<Vent> list, SceneObject? owner, List<Vector3> locations)
    {
        list.RemoveAll(v => IsOf(v.Owner, owner));
        foreach (var at in locations) list.Add(new Vent(owner, at));
    }

    /// <summary>Whether something belongs to an owner, or to one that is gone.</summary>
    static bool IsOf(SceneObject? its, SceneObject? owner) => its == owner || IsGone(its);
    static bool IsGone(SceneObject? owner) => owner is not null && !owner.Alive();
    static bool IsShown(SceneObject? owner) => owner is null || owner.Alive() && owner.ActiveWithParents;
    static Vector3 InWorld(SceneObject? owner, Vector3 at) => owner is null ? at : owner.LocalToWorld.Point(at);

    public override void OnFrame()
    {
        var now = Clock.Time;
        TickDrums(now);
        ShaderGlobals.Set("_SnowCraftSeconds", ClockAt(now));
        if (now < nextPuff || vents.Count == 0) return;
        nextPuff = now + 0.22;
        if (Scene.MainCamera is { } camera && Object.Get<KitchenSmoke>() is { } smoke) Puff(smoke, camera.Object.Position);
    }

    public override void OnDisable() => Still();

    /// <summary>Leaves nothing that moves by the clock.</summary>
    public static void Still()
    {
        ShaderGlobals.Set("_SnowCraftSeconds", 0);
        ShaderGlobals.Set("_SnowDrumCount", 0);
    }

    /// <summary>A few burners near the eye smoke at a time, and each has its turn.</summary>
    void Puff(KitchenSmoke smoke, Vector3 eye)
    {
        var puffs = 0;
        for (var looked = Math.Min(12, vents.Count); looked > 0 && puffs < 3 && vents.Count > 0; looked--)
        {
            if (cursor >= vents.Count) cursor = 0;
            var vent = vents[cursor];
            if (IsGone(vent.Owner))
            {
                vents.RemoveAt(cursor);
                continue;
            }
            cursor++;
            if (!IsShown(vent.Owner) || vent.Place is var mouth && Vector3.DistanceSquared(mouth, eye) > SmokeReach * SmokeReach) continue;
            smoke.Incense(mouth, Emitted++);
            puffs++;
        }
    }

    /// <summary>How well the bells of a herd are heard at a point, from 0 to 1.</summary>
    public float YakNear(Vector3 focus)
    {
        var nearest = BellReach * BellReach;
        foreach (var bell in yakBells)
        {
            if (!IsShown(bell.Owner)) continue;
            var away = (bell.Place - focus) with { Y = 0 };
            nearest = MathF.Min(nearest, away.LengthSquared());
        }
        return MathF.Max(Object.Get<HighlandFauna>()?.HerdBellAt(focus) ?? 0, 1 - MathF.Sqrt(nearest) / BellReach);
    }
}
