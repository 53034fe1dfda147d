namespace Reedhaven;

// What the rest of the wasteland asks of the lost and does to them
public sealed partial class WastelandZombies
{
    readonly record struct Heard(Vector3 At, float Radius, float Until, bool Flare, float Since);

    /// <summary>For how many seconds a call is remembered: sirens and searchlights call again and again.</summary>
    const float Echo = 2;

    readonly List<Heard> alerts = [];

    void Call(Vector3 at, float radius, float seconds, bool flare)
    {
        var since = Now;
        // A light that burns on is no new call.
        foreach (var old in alerts)
            if (old.Flare == flare && Vector3.DistanceSquared(old.At, at) < 0.25f) since = MathF.Min(since, old.Since);
        alerts.Add(new(at, radius, Now + seconds, flare, since));
    }

    /// <summary>Draws everybody within a radius to a place for some seconds.</summary>
    public static void Alert(Vector3 at, float r, float seconds) => Crowd?.Call(at, r, seconds, false);

    /// <summary>The same for a burning light, which is called again every second.</summary>
    public static void FlareAlert(Vector3 at) => Crowd?.Call(at, 20, 1.12f, true);

    public static void ClearFlareAlerts() => Crowd?.alerts.RemoveAll(static a => a.Flare);

    /// <summary>Calls everybody to a camp who is out and not in the water; how many come.</summary>
    public static int SummonSiege(Vector3 camp)
    {
        if (Crowd is not { } crowd) return 0;
        crowd.Call(camp, 36, 24, true);
        // Most are farther away than they run in that time.
        (crowd.besieged, crowd.siegeEnd) = (camp, Now + Watch);
        crowd.NewPackGoals();
        var count = 0;
        for (var n = 0; n < crowd.dead.Count; n++)
        {
            var z = crowd.dead[n];
            if (!z.Here || z.Afloat) continue;
            if (z.act is Do.Lie or Do.Crawl or Do.Convulse && z.trip <= 0)
            {
                z.trip = 1.6f;
                Play(z, "GetUp", 1);
            }
            // Whoever was busy with something leaves it.
            if (Rooted(z.act)) z.act = Do.Wander;
            if (z.Stands) crowd.SetDown(z);
            (z.hunting, z.followsFlare, z.runner) = (true, true, n % 3 == 0);
            count++;
        }
        return count;
    }

    /// <summary>Throws down everybody within a radius, up to the next wall; how many fell.</summary>
    public static int Blast(Vector3 at, float radius, float push)
    {
        if (Crowd is not { } crowd) return 0;
        var count = 0;
        foreach (var z in crowd.dead)
        {
            var away = Flat(z.At - at);
            var d = away.Length();
            if (!z.Here || z.Afloat || z.sink > 0 || z.trip > 0.8f || d > radius) continue;
            var n = d > 0.01f ? away / d : Vector3.UnitZ;
            z.thrownFrom = z.At;
            var to = crowd.Reach(z.At, z.At + (1 - d / (1.4f * radius)) * push * n, ref z.open);
            z.thrownTo = to with { Y = Ground(crowd.terrain, to) };
            z.Turn(YawOf(-n));
            Trip(z);
            count++;
        }
        return count;
    }

    /// <summary>A strong light makes everybody within a radius reel; how many.</summary>
    public static int BeamStun(Vector3 at, float radius)
    {
        if (Crowd is not { } crowd) return 0;
        var count = 0;
        foreach (var z in crowd.dead)
        {
            if (!z.Stands || z.Afloat || Vector3.DistanceSquared(Flat(z.At), Flat(at)) > radius * radius) continue;
            if (z.reel <= 0) Strike(z, "HitChest", 0.9f, 0);
            z.reel = 0.8f;
            count++;
        }
        return count;
    }

    /// <summary>Whether somebody stands within a distance, and where the nearest one does.</summary>
    public static bool Nearest(Vector3 from, float maxDist, out Vector3 pos)
    {
        pos = default;
        if (Crowd is not { } crowd) return false;
        var found = false;
        foreach (var z in crowd.dead)
        {
            // Who lies or floats would be the nearest for ever.
            if (!z.Stands || z.Afloat || z.act is Do.Lie or Do.Convulse || Vector3.Distance(from, z.At) is var d && d >= maxDist) continue;
            (maxDist, pos, found) = (d, z.At + new Vector3(0, 0.16f, 0), true);
        }
        return found;
    }

    /// <summary>How many are within a distance.</summary>
    public static int Near(Vector3 p, float r)
    {
        var count = 0;
        if (Crowd is { } crowd)
            foreach (var z in crowd.dead)
                if (z.Here && Vector3.DistanceSquared(z.At, p) < r * r) count++;
        return count;
    }

    /// <summary>The whole crowd, those too who wait under the ground.</summary>
    public static IReadOnlyList<Zombie> Everybody => Crowd?.dead ?? [];

    /// <summary>How many are out, how many of them belong to the horde, and how many are after something.</summary>
    public static (int Out, int Horde, int Hunting) Stats() =>
        Crowd is { } crowd ? (crowd.dead.Count(static z => z.Here), crowd.dead.Count(static z => z.Here && z.horde), crowd.dead.Count(static z => z.Here && z.hunting)) : default;
}
