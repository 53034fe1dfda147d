using System.Collections;
using System.Diagnostics;

namespace Reedhaven;

// The staged rebuild: everything that stands on the ground is built again in steps that fit into frames.
public sealed partial class Island
{
    /// <summary>Milliseconds that a rebuild may take of one frame.</summary>
    public static double StepMs { get; set; } = 24;

    /// <summary>Where an edit changes more chunks of rows, their meshes do not stay in main memory for the next one: they would fill it.</summary>
    const int FewChunks = 8;

    /// <summary>After so many milliseconds a highland row gives way.</summary>
    const double RowMs = 6;

    RowGate rows = new();
    int built = -1, builtStructure = -1;
    IEnumerator? rebuilding;
    bool rebuildAllPending;
    int failedVersion = -1, rebuildFailures;
    int waterHash = int.MinValue;

    static long resumedAt;
    static long markAlloc;
    static double Spent => Stopwatch.GetElapsedTime(resumedAt).TotalMilliseconds;
    internal static readonly Func<bool> OverBudget = () => Spent >= StepMs;
    static readonly Func<bool> RowTimeUp = () => Spent >= RowMs;
    static bool PastBudget => Spent > StepMs;

    IEnumerator RebuildSteps() => BuildIsland(streamChunks: App.IsPlaying && built < 0, allowRowSlices: Slices);

    /// <summary>Advances the running rebuild by one frame's share.</summary>
    void StepRebuild()
    {
        if (rebuilding is null) return;
        try
        {
            resumedAt = Stopwatch.GetTimestamp();
            if (rebuilding.MoveNext()) return;
            rebuilding = null;
            failedVersion = -1;
            rebuildFailures = 0;
        }
        catch (Exception e)
        {
            rebuildFailures = failedVersion == World.Version ? rebuildFailures + 1 : 1;
            failedVersion = World.Version;
            Diagnostics.Record($"rebuild-failure version={failedVersion} attempt={rebuildFailures} {e}");
            Log.Exception(e);
            if (rebuildFailures > 1) Toolbar.Notice(Loc.T("这个地方暂时建不出来，请撤销或换个位置试试"));
            rebuilding = null;
            built = builtStructure = -1;
            rows = new RowGate();
            Terrain.ForgetShading();
        }
    }

    static void Run(IEnumerator steps)
    {
        resumedAt = Stopwatch.GetTimestamp();
        while (steps.MoveNext()) resumedAt = Stopwatch.GetTimestamp();
    }

    public void FinishRebuilding()
    {
        if (rebuilding is not { } steps) return;
        rebuilding = null;
        Run(steps);
    }

    /// <summary>Builds at once what is not up to date.</summary>
    public void Rebuild()
    {
        KeepChoices();
        if (rebuildAllPending)
        {
            RebuildAll();
            return;
        }
        FinishRebuilding();
        Run(BuildIsland(streamChunks: App.IsPlaying, allowRowSlices: false));
        Surface.Finish();
    }

    /// <summary>Builds everything anew at once.</summary>
    public void RebuildAll()
    {
        rebuilding = null;
        rebuildAllPending = false;
        ForgetBuilt();
        Rebuild();
    }

    /// <summary>Builds everything anew, in steps where the game is being played.</summary>
    public void RebuildAllStaged()
    {
        if (!Slices)
        {
            RebuildAll();
            return;
        }
        rebuilding = null;
        rebuildAllPending = true;
    }

    void ForgetBuilt()
    {
        yardsOf = -1;
        rows = new RowGate();
        chunks.Clear();
        swapped.Clear();
        Terrain.ForgetShading();
    }

    static void Mark(string label)
    {
        if (!Profile) return;
        var memory = GC.GetTotalMemory(false);
        Log.Info($"[Profile] {label}: {Spent:0.0} ms, {memory - markAlloc >> 20} MB");
        markAlloc = memory;
        resumedAt = Stopwatch.GetTimestamp();
    }

    // What the running build has found and made so far; its steps hand it on.
    bool streamChunks, allowRowSlices;
    int building;
    byte[] emb = [];
    HouseParts town = null!;

    /// <summary>Quarter-cell tiles where no flagstones lie and no street plants grow.</summary>
    HashSet<int> workPads = [];
    List<Bridges.Plan> bridges = [];
    List<WaterDeck> decks = [];

    List<Rocks.Rock> planned = [];

    /// <summary>Rocks, broken coasts and terrace walls lie on the open ground and follow it when it is shaped.</summary>
    bool HasRocks => planned.Count > 0 || hasTerraces || Array.Exists(Terrain.Coasts, static coast => !coast.Empty);
    bool hasTerraces;

    /// <summary>Seconds after a short build until what it left out is built too, so that strokes in a row do not wait for it.</summary>
    const double RocksRest = 1;
    double rocksDue = double.PositiveInfinity;

    /// <summary>The ground, what grows on it, and then all that the open world builds, in its own order.</summary>
    IEnumerator BuildIsland(bool streamChunks, bool allowRowSlices)
    {
        (this.streamChunks, this.allowRowSlices) = (streamChunks, allowRowSlices);
        DropFinishedChunks();
        building = World.Version;
        rocksDue = double.PositiveInfinity;
        var structure = World.StructureVersion;
        if (yardsOf != World.Version) Houses.FindYards(World);
        emb = World.Embanked(null);
        if (App.IsPlaying && built < 0) yield return null;
        for (var ground = BuildGround(); ground.MoveNext();) yield return null;

        for (var greens = kind.Greens(this).Run(); greens.MoveNext();) yield return null;
        Diagnostics.Stage("trees");
        Mark("trees");
        yield return null;

        foreach (var step in kind.Steps(this))
            for (var part = step.Run(); part.MoveNext();) yield return null;
        PublishGlobals();
        (built, builtStructure) = (building, structure);
        town = null!;
        Diagnostics.Stage("done");
    }

    IEnumerator BuildGround()
    {
        if (streamChunks)
            for (var ground = Terrain.RebuildSteps(World, emb, OverBudget); ground.MoveNext();) yield return null;
        else Terrain.Rebuild(World, emb);
        // The first ground is seen long before its build is over.
        if (built < 0) PublishGlobals();
        Diagnostics.Stage("terrain");
        Mark("terrain");
        yield return null;
    }

    bool Bridged(Vector3 p) => Bridges.Cover(bridges, p) || Bridges.Cover(Bridges.Of(World).Free, p);

    internal IEnumerator BuildFields()
    {
        BuildTerraces();
        Houses.WallKit = wallKitMeshes;
        Diagnostics.Stage("embankments");
        Mark("embankments");
        yield return null;
    }

    /// <summary>What the streets and yards say to walkers and plants.</summary>
    internal IEnumerator TakeStreets()
    {
        BuiltStreetStops = All(static b => b.builtStreetStops);
        workPads = [.. All(static b => b.workPadTiles)];
        Walkways.TakeGround(World, workPads);
        Terrain.SetStreetPlantExclusions(workPads);
        Mark("houses");
        yield return null;
    }

    /// <summary>Bridges, and everyone who lives on the side lists of the buckets.</summary>
    internal IEnumerator ListTown()
    {
        for (var steps = BuildBridges(bridges); steps.MoveNext();) yield return null;
        GatherSideLists();
        Placed.Clear();
        LampPosts.Clear();
        foreach (var bucket in Buckets)
        {
            Placed.AddRange(bucket.placed);
            foreach (var (kind, at, _) in bucket.showcase)
                if (kind == Houses.StreetLampName) LampPosts.Add(at);
        }
        PlacedChanged();
        Diagnostics.Stage("bridges");
        Mark("bridges");
    }

    /// <summary>The builders stamped new sheets; they become the base line, or the next edit would build every new chunk again.</summary>
    internal IEnumerator KeepRowPrints()
    {
        var sheets = CellSheets();
        if (World.Version == building && !SameSheets(sheets, rows.cellSheets))
        {
            rows.cellSheets = sheets;
            rows.BeginSurvey();
            Houses.SurveyRows(World, Terrain, rows);
            rows.Rebaseline();
            Mark("row prints");
            yield return null;
        }
    }

    internal IEnumerator BuildWaterfront()
    {
        WaterfrontProps.Build(World, emb, Terrain, town.kit);
        BuildBoats(emb, decks);
        Mark("boats");
        yield return null;
    }

    /// <summary>Puts the meshes of the whole island and of finished chunks on the screen.</summary>
    internal IEnumerator ShowTown()
    {
        GrowBegin();
        foreach (var (part, b, _, tangents) in PartsOf(town))
        {
            Swap(part, b, part.Object.Name, tangents);
            if (streamChunks && PastBudget) yield return null;
        }
        LayRocks();
        if (PastBudget) yield return null;
        BuildWaterPlants();
        BuildStreams();
        ShowChunks();
        GatherLamps(town.kit);
        GrowStart();
        Diagnostics.Stage("swaps");
        Mark("  swaps");
        yield return null;
    }

    /// <summary>Gives memory back, and surfaces to birds and walkers.</summary>
    internal IEnumerator FinishTown()
    {
        town.ReleaseGeometry(keepLeaves: true);
        Mark("  release");
        for (var copies = LetGoOfCopies(); copies.MoveNext();) yield return null;
        Mark("meshes");
    }

    /// <summary>The rows of houses, chunk by chunk where something changed.</summary>
    internal IEnumerator BuildRows()
    {
        rows.cellSheets = CellSheets();
        rows.BeginSurvey();
        Houses.SurveyRows(World, Terrain, rows);
        var count = rows.EndSurvey(!App.IsPlaying || chunkParts.Count == 0 && built < 0);
        Diagnostics.Stage($"rows dirty={count}");
        var sliced = false;
        for (var c = 0; c < RowGate.Count; c++)
        {
            if (!rows.dirty[c]) continue;
            if (rows.TakeRows(c) is not { } plans)
            {
                chunks.Remove((Built.Rows, c));
                continue;
            }
            var (part, before) = (NewBucket(), Bucket(Built.Rows, c));
            if (before is not null)
                foreach (var (now, old) in part.Builders.Zip(before.Builders)) now.ReserveLike(old);
            for (var n = 0; n < plans.Count; n++)
            {
                var (cells, front, hasBack) = plans[n];
                if (Snowland)
                {
                    sliced = allowRowSlices;
                    for (var row = TibetanHouses.RowSteps(World, part, cells, front, hasBack, null, null, RowTimeUp, before); row.MoveNext();)
                        if (sliced) yield return null;
                }
                else part.Fill(rows.Prints(c)[n], before, P => Houses.Row(World, P, cells, front, hasBack, null, null));
                if (App.IsPlaying && OverBudget()) yield return null;
            }
            for (var finish = Finish(Built.Rows, c, part, edited: before is not null && count <= FewChunks); finish.MoveNext();) yield return null;
            if (streamChunks) ShowFinishedChunks();
            if (OverBudget()) yield return null;
        }
        if (sliced && Spent >= 1) yield return null;
        Mark("terrace rows");
    }

    /// <summary>The short way for edits that left every cell as it was.</summary>
    IEnumerator TerrainAndTreesSteps()
    {
        var v = World.Version;
        Terrain.Rebuild(World, World.Embanked(null));
        yield return null;
        if (DetailsMoved())
        {
            for (var all = RebuildSteps(); all.MoveNext();) yield return null;
            yield break;
        }
        for (var greens = kind.Greens(this).Run(); greens.MoveNext();) yield return null;
        BuildWaterPlants();
        BuildStreams();
        built = v;
        for (var copies = LetGoOfCopies(); copies.MoveNext();) yield return null;
        if (HasRocks) rocksDue = Clock.UnscaledTime + RocksRest;
    }

    HouseParts NewBucket() => new()
    {
        stone = new GeoBuilder("stone"),
        leaves = new GeoBuilder(),
        kit = new Kit(kitMeshes),
        goods = new Goods(goodsMeshes),
        collectHerd = App.IsPlaying && Snowland,
    };

    /// <summary>Hands ridges, decks, chimneys, vents, bells, drums and herds to those who use them.</summary>
    void GatherSideLists()
    {
        Ridges.Clear();
        Ridges.AddRange(All(static b => b.ridges));
        decks = All(static b => b.decks);
        Object.Get<HighlandFauna>()?.SyncYard(null, All(static b => b.herd));
        if (Object.Get<SnowlandMotion>() is { } motion)
        {
            motion.ReplaceVents(null, All(static b => b.incense));
            motion.ReplaceBells(null, All(static b => b.yakBells));
            motion.ForgetDrums(null);
            foreach (var bucket in Buckets) motion.AddDrums(null, bucket);
        }
        if (Object.Get<KitchenSmoke>() is { } smoke)
        {
            smoke.Set(All(static b => b.chimneys));
            smoke.SetStalls(All(static b => b.stoves));
            if (Snowland) smoke.SetSprings(World);
        }
    }

    void BuildBoats(byte[] emb, List<WaterDeck> decks)
    {
        GeoBuilder hulls = new(), paint = new(), paper = new();
        var moored = new Boats(hulls, paint, paper).Moored(World, emb, Terrain, decks);
        Swap(boats, hulls, "MooredBoats");
        Swap(boatPaint, paint, "MooredBoatPaint");
        Swap(boatLanterns, paper, "MooredBoatLanterns");
        foreach (var done in (ReadOnlySpan<GeoBuilder>)[hulls, paint, paper]) done.Release();
        Mark("  moored boats");

        if (Object.Get<BoatTraffic>() is not { } traffic) return;
        traffic.Moored = moored;
        var water = new HashCode();
        for (var k = 0; k < World.ground.Length; k++)
            water.Add(World.ground[k] | (World.feature[k] == (byte)Feature.Path ? 2 : 0) | (World.BiomeAt(k) == CellBiome.Lotus ? 4 : 0));
        foreach (var deck in decks) water.Add(deck);
        foreach (var route in Walkways.Routes(World)) water.Add((route.id, route.cells.Count));
        water.Add(World.houses.GetValueOrDefault(Bridges.Key)?.ContentHash());
        var hash = water.ToHashCode();
        if (hash == waterHash && App.IsPlaying) return;
        waterHash = hash;
        traffic.material ??= timberMaterial;
        traffic.paintMaterial ??= woodMaterial;
        traffic.Rebuild(World, Terrain, decks);
    }

    void GatherLamps(Kit kit)
    {
        lampsAll.Clear();
        lampCellsAll.Clear();
        lampsAll.AddRange(kit.lamps);
        lampCellsAll.AddRange(kit.lampCells);
        foreach (var p in Buckets)
        {
            lampsAll.AddRange(p.kit.lamps);
            lampCellsAll.AddRange(p.kit.lampCells);
        }
        RelightNow();
    }

    /// <summary>For each cell with row houses a hash of their sheets.</summary>
    Dictionary<int, long> CellSheets()
    {
        var sheets = new Dictionary<int, long>(rows.cellSheets.Count);
        foreach (var p in Placed)
        {
            if (p.type != Houses.PlacedType.House) continue;
            var h = (int)World.House(p.key).ContentHash();
            foreach (var k in p.cells)
                sheets[k] = sheets.TryGetValue(k, out var old) ? unchecked(old * 31 + h) : h;
        }
        return sheets;
    }

    static bool SameSheets(Dictionary<int, long> a, Dictionary<int, long> b)
    {
        if (a.Count != b.Count) return false;
        foreach (var (k, h) in a)
            if (!b.TryGetValue(k, out var other) || other != h) return false;
        return true;
    }
}
