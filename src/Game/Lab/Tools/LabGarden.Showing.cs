namespace Reedhaven;

// What is shown of the garden. Each plant grows as an object of its own and ends as a part of the mesh of its plot.
public sealed partial class LabGarden
{
    /// <summary>Side of a plot, in units of the world.</summary>
    const float PlotSide = 2.4f;

    /// <summary>Milliseconds of a frame in which plants are built.</summary>
    const double Share = 2;

    /// <summary>So many plants grow before one's eyes; all others are there at once.</summary>
    const int MostSprouts = 300;

    /// <summary>A plant that stands, or will at its time.</summary>
    sealed class Stand(long key, Item item)
    {
        public readonly long Key = key;
        public readonly Item Item = item;

        /// <summary>While it grows, and since when.</summary>
        public SceneObject? sprout;
        public float since;

        /// <summary>It is in the mesh of its plot.</summary>
        public bool rooted;
    }

    sealed class Plot
    {
        public readonly List<Stand> stands = [];
        public SceneObject? part;

        /// <summary>Its mesh holds something that is gone; and it is among the busy ones.</summary>
        public bool stale, waits;
    }

    readonly Dictionary<long, Stand> stands = [];
    readonly Dictionary<(int, int), Plot> plots = [];

    /// <summary>Plots on which something grows or has changed.</summary>
    readonly List<Plot> busy = [];

    /// <summary>Another plan, or other painted plants, have to be shown.</summary>
    bool changed;

    public override bool Growing => busy.Count > 0;

    /// <summary>How many plots there are, and how often one of them was built.</summary>
    public int Plots => plots.Count;
    public int Built { get; private set; }

    /// <summary>All that grows or stands, by its lasting key.</summary>
    public IEnumerable<Item> Items => stands.Values.Select(static s => s.Item);

    public override void Animate(float now)
    {
        UpdateGarden(now);
        clock.Restart();
        if (changed) Compare(now);
        for (var n = busy.Count - 1; n >= 0; n--)
        {
            if (!Grow(busy[n], now)) continue;
            busy[n].waits = false;
            busy.RemoveAt(n);
        }
    }

    /// <summary>Runs a little past its end and back, less than houses do.</summary>
    public static float EaseOutBack(float t)
    {
        var u = t - 1;
        return 1 + 2.5f * u * u * u + 1.5f * u * u;
    }

    /// <summary>Finds what is new, what has gone and what stays.</summary>
    void Compare(float now)
    {
        changed = false;
        var wanted = new Dictionary<long, Item>(gardenOn ? planned : []);
        if (gardenOn)
            foreach (var plant in Painted)
                if (Grown(plant) is { } item) wanted[KeyOf(plant)] = item with { born = bornAt ?? now };

        foreach (var stand in stands.Values.ToArray())
        {
            if (wanted.TryGetValue(stand.Key, out var item) && item with { born = stand.Item.born } == stand.Item) continue;
            stands.Remove(stand.Key);
            var plot = PlotOf(stand.Item);
            plot.stands.Remove(stand);
            plot.stale |= stand.rooted;
            LabMeshes.Destroy(stand.sprout);
            // The same plant in another place or another form does not grow again.
            if (wanted.ContainsKey(stand.Key) && item.kind == stand.Item.kind && item.kind != Kind.Rail) wanted[stand.Key] = item with { born = stand.Item.born };
        }
        var sprouting = stands.Values.Count(static s => !s.rooted);
        foreach (var (key, item) in wanted)
        {
            if (stands.ContainsKey(key)) continue;
            var here = item;
            if (now - here.born < LabGrowth.Rising && ++sprouting > MostSprouts) here.born = now - 1;
            stands[key] = new Stand(key, here);
            PlotOf(here).stands.Add(stands[key]);
        }
    }

    /// <summary>The lasting key of a painted plant.</summary>
    static long KeyOf(in Plant plant) => 0x7F00000000000000 + ((long)Maths.Round((plant.at.X + 48) * 1000) << 24) + Maths.Round((plant.at.Y + 48) * 1000);

    /// <summary>The plot on which something stands, which is looked at again from now on.</summary>
    Plot PlotOf(in Item item)
    {
        var at = (Maths.Floor(item.p.X / PlotSide), Maths.Floor(item.p.Z / PlotSide));
        if (!plots.TryGetValue(at, out var plot)) plots[at] = plot = new Plot();
        if (!plot.waits) busy.Add(plot);
        plot.waits = true;
        return plot;
    }

    /// <summary>Lets everything on a plot grow; true when it has become one mesh.</summary>
    bool Grow(Plot plot, float now)
    {
        var (ripe, fresh) = (true, plot.stale);
        foreach (var s in plot.stands)
        {
            if (s.rooted) continue;
            fresh = true;
            if (Ripe(s, now)) continue;
            ripe = false;
            if (s.Item.born > now) continue;
            if (s.sprout is null)
            {
                if (Late) continue;
                s.since = now;
                s.sprout = new SceneObject("Plant", Lab.Object);
                LabMeshes.Build(Lab.island, s.sprout, s.Item, static (P, item) => GardenPlants.Add(P, item));
            }
            Raise(s, now);
        }
        if (!fresh) return true;
        if (!ripe && !plot.stale || Late) return false;

        // What still grows keeps its own object.
        plot.part ??= new SceneObject("Lab Garden", Lab.Object);
        LabMeshes.Build(Lab.island, plot.part, (plot, now), static (P, of) =>
        {
            foreach (var s in of.plot.stands)
                if (Ripe(s, of.now)) GardenPlants.Add(P, s.Item);
        });
        plot.stale = false;
        Built++;
        foreach (var s in plot.stands)
        {
            if (!Ripe(s, now)) continue;
            s.rooted = true;
            LabMeshes.Destroy(s.sprout);
            s.sprout = null;
        }
        return ripe;
    }

    /// <summary>This frame has done enough for the garden.</summary>
    bool Late => Island.Slices && clock.Elapsed.TotalMilliseconds > Share;

    static bool Ripe(Stand s, float now) => s.rooted || now - (s.sprout is null ? s.Item.born : s.since) >= LabGrowth.Rising + (s.sprout is null ? 0.5f : 0);

    /// <summary>Plants grow out of their foot, fences out of the ground.</summary>
    static void Raise(Stand s, float now)
    {
        var size = MathF.Max(EaseOutBack(LabGrowth.Risen(s.since, now)), 0.02f);
        var scale = s.Item.kind == Kind.Rail ? new Vector3(1, size, 1) : new Vector3(size);
        (s.sprout!.LocalScale, s.sprout.LocalPosition) = (scale, s.Item.p * (Vector3.One - scale));
    }
}
