/*
 * Sets off drums and gas stations, spreads the fire between drums and starts the siege. A
 * detonation draws an explosion, hits the lost through WastelandZombies.Blast and may add fuses,
 * which BurnFuses sets off once their time has come. A drum's fuse leads back into DetonateBarrel
 * one level deeper, so a chain runs over several frames. The rest times in restsUntil keep a prop
 * from going off again too soon, and ForgetFuses clears both collections.
 */
namespace Reedhaven;

// Drums and stations that blow up, and the night of the siege
public sealed partial class WastelandAction
{
    /// <summary>A drum that the blast of another has reached, or a second blast of a station, which has no object of its own.</summary>
    readonly record struct Fuse(SceneObject? Drum, Vector3 At, double When, int Depth);

    /// <summary>Until when what has gone off cannot do so again.</summary>
    readonly Dictionary<SceneObject, double> restsUntil = [];
    readonly List<Fuse> fuses = [];

    void ForgetFuses()
    {
        restsUntil.Clear();
        fuses.Clear();
    }

    void BurnFuses()
    {
        // An index loop, because DetonateBarrel may append fuses while it runs. Those are due at
        // least 0.16 seconds later, so they wait for a later call.
        for (var n = 0; n < fuses.Count; n++)
        {
            var fuse = fuses[n];
            if (fuse.When > Clock.Time) continue;
            // Removed before it goes off, and n steps back because the next fuse has moved into
            // its place.
            fuses.RemoveAt(n--);
            if (fuse.Drum is not null) DetonateBarrel(fuse.Drum, fuse.At, fuse.Depth);
            else
            {
                SpawnExplosion(fuse.At, 4.2f);
                WastelandZombies.Blast(fuse.At, 4.2f, 1.9f);
                BuildSfx.Play("blast", 0.85f, 0.55f, 0.4f);
            }
        }
    }

    /// <summary>
    /// A prop without an entry yields 0 and so is not cooling.
    /// </summary>
    bool Cools(SceneObject prop) => restsUntil.GetValueOrDefault(prop) > Clock.Time;

    bool IsQueued(SceneObject drum)
    {
        foreach (var fuse in fuses)
            if (fuse.Drum == drum) return true;
        return false;
    }

    /// <summary>
    /// The map's second coordinate is world z. The point lies 0.14 above the ground.
    /// </summary>
    Vector3 PropAt(Vector2 c) => new(c.X, GroundY(c) + 0.14f, c.Y);

    BuildLab? Lab => island!.Object.Get<BuildLab>();

    void DetonateBarrel(SceneObject barrel, Vector3 pos, int depth)
    {
        // A drum may be gone or have gone off by another way since its fuse was lit.
        if (!barrel.Alive() || Cools(barrel)) return;
        EnsureAssets();
        // Set before the neighbours are searched, so a drum that this one lights cannot light it
        // again while it rests.
        restsUntil[barrel] = Clock.Time + 5.5;
        SpawnExplosion(pos, 3.4f);
        var thrown = WastelandZombies.Blast(pos, 3.4f, 1.85f);
        BuildSfx.Play("blast", 0.9f, 0.6f, 0.5f);
        Haptics.Medium();
        // Depths 0 to 2 pass the fire on; a drum at depth 3 still explodes but ends the chain.
        if (depth > 2) return;
        var k = 0;
        if (Lab is { } lab)
            foreach (var (id, c, go, _, _, _, _) in lab.HandProps())
            {
                if (!go.Alive() || go == barrel || !WastelandLife.IsDrum(id) || IsQueued(go) || Cools(go)) continue;
                var q = PropAt(c);
                // 7.84 is 2.8 squared. Drums in reach go off one after another, at 0.16, 0.32,
                // 0.48 seconds and so on, in the order of HandProps and not by distance.
                if (Vector3.DistanceSquared(q, pos) < 7.84f) fuses.Add(new(go, q, Clock.Time + 0.16 * ++k, depth + 1));
            }
        // The first drum alone gives a message, which counts just its own blast, so a chain does
        // not flood the player with notices.
        if (depth == 0) Toolbar.Notice(thrown > 0 ? Loc.F("油桶轰然引爆！炸飞了 {0} 只丧尸！", thrown) : Loc.T("油桶轰然引爆！烈焰冲击波震退荒漠！"));
    }

    void DetonateGasStation(SceneObject station, Vector3 pos)
    {
        if (!station.Alive() || Cools(station)) return;
        EnsureAssets();
        restsUntil[station] = Clock.Time + 7.5;
        SpawnExplosion(pos, 5.2f);
        var thrown = WastelandZombies.Blast(pos, 5.4f, 2.25f);
        BuildSfx.Play("blast", 1, 0.8f, 0.55f);
        Haptics.Medium();
        // Two further blasts follow on either side. Without a drum, BurnFuses gives them a fixed
        // radius of 4.2, no rest time and no message.
        fuses.Add(new(null, pos + new Vector3(0.95f, 0.1f, 0.55f), Clock.Time + 0.18, 0));
        fuses.Add(new(null, pos + new Vector3(-0.85f, 0.1f, -0.6f), Clock.Time + 0.36, 0));
        Toolbar.Notice(thrown > 0 ? Loc.F("加油站储油罐轰然引爆！炸飞了 {0} 只丧尸！", thrown) : Loc.T("加油站储油罐轰然引爆！烈焰吞没荒漠！"));
    }

    /// <summary>An explosion without sound or message.</summary>
    public static void DetonateAt(Vector3 pos)
    {
        if (Ready() is not { } action) return;
        action.EnsureAssets();
        action.SpawnExplosion(pos, 3.4f);
        WastelandZombies.Blast(pos, 3.4f, 1.85f);
    }

    /// <summary>Blows up the drum nearest to the middle of the view; without one, the ground under the nearest of the lost.</summary>
    public static bool DetonateNearestBarrel()
    {
        if (Ready() is not { } action) return false;
        action.EnsureAssets();
        action.DoDetonateNearest();
        // True means that the action was ready, not that a drum was found.
        return true;
    }

    void DoDetonateNearest()
    {
        // Without a camera the search starts from the map's origin.
        var target = Scene.MainCamera?.Object.Get<IslandCamera>()?.target ?? default;
        var f = new Vector2(target.X, target.Z);
        (SceneObject? drum, var at, var nearest) = (null, f, float.MaxValue);
        // Cooling drums are passed over, since DetonateBarrel would return without doing anything
        // for them.
        if (Lab is { } lab)
            foreach (var (id, c, go, _, _, _, _) in lab.HandProps())
                if (WastelandLife.IsDrum(id) && go.Alive() && !Cools(go) && Vector2.DistanceSquared(c, f) is var d && d < nearest) (drum, at, nearest) = (go, c, d);
        if (drum is not null)
        {
            DetonateBarrel(drum, PropAt(at), 0);
            return;
        }
        // If none of the lost is within 18, f stays at the middle of the view and the ground there
        // blows up.
        if (WastelandZombies.Nearest(PropAt(f), 18, out var z)) f = new Vector2(z.X, z.Z);
        var pos = PropAt(f);
        SpawnExplosion(pos, 3.2f);
        var thrown = WastelandZombies.Blast(pos, 4, 1.85f);
        BuildSfx.Play("blast", 0.9f, 0.6f, 0.5f);
        Haptics.Medium();
        if (thrown > 0) Toolbar.Notice(Loc.F("炸飞 {0} 只丧尸！", thrown));
    }

    /// <summary>Calls all the lost to the player's camp, at night.</summary>
    public static bool StartSiege() => Ready() is { } action && action.DoStartSiege();

    bool DoStartSiege()
    {
        EnsureAssets();
        var camp = Vector2.Zero;
        // Takes the first drum or searchlight in the order of HandProps as the camp; without one,
        // the camp is the map's origin.
        if (Lab is { } lab)
            foreach (var (id, c, _, _, _, _, _) in lab.HandProps())
                if (WastelandLife.IsDrum(id) || id.Contains("searchlight", StringComparison.Ordinal))
                {
                    camp = c;
                    break;
                }
        // Moves the clock just in daytime: 12 becomes 19.6, while 18.5 or 3 stays as it is.
        if (Scene.First<DayNight>() is { hour: > 6 and < 18.5f } clock) clock.hour = 19.6f;
        var came = WastelandZombies.SummonSiege(new Vector3(camp.X, GroundY(camp), camp.Y));
        BuildSfx.Play("lantern", 0.85f, 0.35f, 0.45f);
        Haptics.Medium();
        if (came > 0) Toolbar.Notice(Loc.F("尸潮来袭 · {0} 只", Math.Max(came, 8)));
        return true;
    }
}
