using System.Diagnostics;

namespace Reedhaven;

// When the garden is planned anew, and from what
public sealed partial class LabGarden
{
    /// <summary>Frames between two looks around.</summary>
    const int Often = 8;

    readonly Stopwatch clock = new();
    BuildLab.KeyHash? gardenKey;
    Task<(Dictionary<long, Item> Items, List<Bed> Beds)>? planning;
    Dictionary<long, Item> planned = [];

    /// <summary>The scene time at which what has been loaded counts as grown; until the next plan.</summary>
    float? bornAt;

    /// <summary>The beds of the last plan.</summary>
    public List<Bed> Beds { get; private set; } = [];

    /// <summary>Notices that something stands differently, and has the garden planned anew beside the game.</summary>
    void UpdateGarden(float now)
    {
        if (Clock.Frame % Often == 0 && !Lab.hand.Busy && !Lab.island.World.Stroking)
        {
            if (LayoutKey() is var key && key != gardenKey)
            {
                gardenKey = key;
                var site = Site();
                planning = !gardenOn ? Task.FromResult(((Dictionary<long, Item>)[], (List<Bed>)[])) : Island.Slices ? Task.Run(() => Plan(site)) : Task.FromResult(Plan(site));
            }
            // What has been loaded is there; from now on plants are new.
            else if (planning is null) bornAt = null;
        }
        if (planning is not { IsCompleted: true } done) return;
        planning = null;
        Take(done.Result.Items, done.Result.Beds, now);
    }

    /// <summary>Everything on which the plan depends.</summary>
    BuildLab.KeyHash LayoutKey()
    {
        var key = BuildLab.KeyBuilder.Start();
        key.Add(gardenOn);
        key.Add(Lab.pathVersion);
        key.Add(Lab.island.Terrain.Version);
        key.Add(Lab.island.World.StructureVersion);
        key.Add(Painted.Count);
        Add(Default);
        foreach (var (c, look) in Overrides)
        {
            key.Add(c, 1000);
            Add(look);
        }
        foreach (var h in Lab.houses.built)
        {
            if (!h.Alive) continue;
            key.Add(h.c, 1000);
            key.Add(h.yaw, 10);
            key.Add(new Vector2(h.spec.Lf, h.spec.Wf), 1000);
            foreach (var (side, t, _) in h.spec.doors) key.Add(side + t, 1000);
        }
        foreach (var w in Lab.walls.built)
        {
            if (!w.Alive) continue;
            key.Add(w.spec.closed);
            foreach (var p in w.spec.pts) key.Add(p, 1000);
            foreach (var (s, _) in w.spec.gates) key.Add(s, 1000);
        }
        foreach (var p in Lab.pieces.built)
        {
            if (!p.Alive) continue;
            key.Add(p.id);
            key.Add(p.c, 1000);
            key.Add(new Vector2(p.yaw, p.y), 100);
            key.Add(p.scale, 1000);
        }
        return key.Build();

        void Add(in BedLook look)
        {
            key.Add((int)look.fence);
            key.Add(look.colour);
            key.Add(look.seed);
        }
    }

    /// <summary>What stands in the lab now, for a planner who reads it while the player builds on.</summary>
    public GardenSite Site()
    {
        var (plain, looks) = (Default, Overrides.ToArray());
        var site = new GardenSite { classify = Lab.Classify, ground = Lab.GroundAt, look = c => LookAt(c, looks, plain) };
        foreach (var plant in Painted)
            if (Grown(plant) is { } item) site.painted.Add((plant.at, 0.4f * item.size));
        // Planks on a beach close grass in, too.
        Lab.paths.AddPaved(site.path);
        foreach (var h in Lab.houses.Standing)
            site.houses.Add(new HouseBox(h.c, h.yaw, h.spec.Lf, h.spec.Wf, [.. h.spec.doors.Select(d =>
                h.c + LabHouses.Turned(new Vector2(d.t, h.spec.HalfDepth(d.side)), h.yaw + h.spec.FaceYaw(d.side)))]));
        foreach (var p in Lab.pieces.Standing)
            if (p.y < 0.05f && !Lab.pieces.IsPlant(p) && Lab.pieces.PropSize(p) is var size) site.houses.Add(new HouseBox(p.c, p.yaw, size.X, size.Y, []));
        Lab.paths.AddCrossings(site.houses);
        foreach (var w in Lab.walls.Standing)
        {
            if (w.spec.pts.Count < 2) continue;
            var gates = w.spec.gates.ConvertAll(g => w.spec.At(g.s).at);
            site.gates.AddRange(gates);
            if (!w.spec.closed)
            {
                site.walls.Add([.. w.spec.pts]);
                continue;
            }
            var (low, high) = Loops.Box(w.spec.pts);
            site.houses.Add(new HouseBox((low + high) / 2, 0, high.X - low.X, high.Y - low.Y, [.. gates]));
        }
        return site;
    }

    static (Dictionary<long, Item>, List<Bed>) Plan(GardenSite site)
    {
        var (items, beds) = (new Dictionary<long, Item>(), new List<Bed>());
        foreach (var stretch in site.Stretches())
        {
            var plan = new GardenPlan(site, stretch);
            foreach (var (key, item) in plan.items) items[key] = item;
            beds.AddRange(plan.beds);
        }
        return (items, beds);
    }

    /// <summary>Puts a plan in the place of the last one. What is in both goes on growing.</summary>
    void Take(Dictionary<long, Item> items, List<Bed> beds, float now)
    {
        foreach (var (key, item) in items)
        {
            var same = planned.TryGetValue(key, out var old) && old.kind == item.kind && old.fence == item.fence && Maths.Same(old.col, item.col);
            items[key] = item with { born = same ? old.born : (bornAt ?? now) + item.born };
        }
        (planned, Beds, bornAt) = (items, beds, null);
        changed = true;
    }
}
