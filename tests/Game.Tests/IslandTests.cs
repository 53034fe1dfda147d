/*
 * Checks that an island's meshes follow its world through edits, undo and full rebuilds, and that
 * a world that was left can be collected. The tests change the world through its tools, then build
 * either by running frames or by calling Rebuild or RebuildAll directly. What stands afterwards is
 * compared with an earlier snapshot by object name, mesh, vertex count or content hash. The scene
 * is shared static state, so Open clears it before building and Dispose clears it after each test.
 */
using System.IO.Hashing;
using System.Runtime.CompilerServices;
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

public class IslandTests : IDisposable
{
    public void Dispose() => Scene.Clear();

    /// <summary>
    /// Columns 41 to 43 of row 54, as column + 96 * row: cells 5225, 5226 and 5227.
    /// </summary>
    static readonly int[] threeCells = [41 + 96 * 54, 42 + 96 * 54, 43 + 96 * 54];

    internal static Island Open(Action<Island>? given = null)
    {
        Scene.Clear();
        return new SceneObject("Island").Add<Island>(given);
    }

    static void Paint(Island island, Tool tool) => island.World.Paint(tool, threeCells);

    static void Frames(int count)
    {
        // Each frame lasts 0.1 seconds, so Frames(5) is half a second and Frames(25) two and a
        // half.
        var loop = new FrameLoop();
        for (var n = 0; n < count; n++) loop.Run(0.1f);
    }

    /// <summary>
    /// Maps object names to meshes. ToDictionary throws on a repeated name, so names of drawn parts
    /// must be unique within an island.
    /// </summary>
    static Dictionary<string, Mesh?> Shown(Island island)
    {
        var all = new List<MeshRenderer>();
        island.Object.GetAll(all);
        return all.ToDictionary(r => r.Object.Name, r => r.Mesh);
    }

    [Fact]
    public void TheTownFollowsItsPaintingAndKeepsWhatDidNotChange()
    {
        var island = Open();
        var before = Shown(island);
        // Nothing was painted, so this rebuild must leave the same meshes under the same names.
        island.Rebuild();
        Assert.Equal(before, Shown(island));

        Paint(island, Tool.House);
        // Painting alone builds nothing; the frames that follow do.
        Assert.False(island.UpToDate);
        Frames(5);
        Assert.True(island.UpToDate);
        // A name that is new looks up null and so counts as changed once it has a mesh. Parts that
        // vanished are not counted.
        var changed = Shown(island).Where(s => before.GetValueOrDefault(s.Key) != s.Value).Select(s => s.Key).ToList();
        Assert.Contains(changed, name => name.StartsWith("House Plaster ", StringComparison.Ordinal));
        Assert.True(changed.Count < before.Count / 3, $"{changed.Count} of {before.Count} parts are new");
    }

    /// <summary>Nothing of the game may remember a world that the player has left.</summary>
    [Theory]
    [InlineData(WorldTheme.WaterTown, WorldTheme.Snowland)]
    [InlineData(WorldTheme.Snowland, WorldTheme.Wasteland)]
    [InlineData(WorldTheme.Wasteland, WorldTheme.WaterTown)]
    public void AWorldThatWasLeftGoesOutOfMemory(WorldTheme first, WorldTheme next)
    {
        // They outlast their scene.
        WaterTownPlay.Boot();
        BoatPilot.Boot();
        WastelandAction.Boot();
        // Weak references let the test ask for the old island and world without keeping them alive
        // itself.
        var (island, world) = Leave(first);
        // The next world runs before the collection, so a reference that it replaces by then does
        // no harm.
        IslandScene.Build(next);
        Frames(2);
        // The second collection takes what the finalizers after the first one let go.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        // Read while the next world still stands, since tearing it down could release the old one
        // too.
        var remembered = (island.TryGetTarget(out _), world.TryGetTarget(out _));
        // Copied first, because destroying a root changes the list being walked.
        foreach (var left in Scene.Roots.ToArray()) left.Destroy();
        Assert.Equal((false, false), remembered);

        // Inlined into the test, the strong local could stay alive in the caller's frame and spoil
        // the result.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static (WeakReference<Island>, WeakReference<World>) Leave(WorldTheme theme)
        {
            Scene.Clear();
            var island = IslandScene.Build(theme);
            Frames(10);
            // Photo mode, feeding, boat and car are each used once, so that whatever they remember
            // of the island is in place when the scene is cleared.
            PhotoMode.Hide(true);
            PhotoMode.Hide(false);
            WaterTownPlay.TossWaterFeed(island, default, out _);
            BoatPilot.StartAt(island);
            WastelandAction.StartDrivingAt();
            Frames(2);
            Scene.Clear();
            return (new(island), new(island.World));
        }
    }

    /// <summary>An edit builds little anew, and yet the town must look as if all of it had been.</summary>
    [Theory]
    [InlineData(WorldTheme.WaterTown, 5)]
    [InlineData(WorldTheme.WaterTown, 6)]
    [InlineData(WorldTheme.Snowland, 5)]
    public void AnEditedTownIsTheSameAsOneBuiltAnew(WorldTheme theme, int seed)
    {
        Scene.Clear();
        Wiring.RegisterScenes();
        var island = IslandScene.Build(theme);
        var painter = new Painter(island.World, seed);
        for (var n = 0; n < 3; n++)
        {
            painter.Strokes(2);
            island.Rebuild();
        }
        // Houses go one by one, so that their neighbours are taken over as they stand, and then some in many chunks at once.
        int[] homes = [.. Enumerable.Range(0, Grid.N * Grid.N).Where(k => island.World.feature[k] == (byte)Feature.House)];
        // Starts at the middle of the list and takes every third house, wrapping at the end: of
        // 100 houses, numbers 50, 53 and so on to 83. The town must have houses, or the remainder
        // divides by zero.
        for (var n = 0; n < 12; n++) Erase(homes[(homes.Length / 2 + 3 * n) % homes.Length]);
        // Each round erases the first house still standing in each chunk, in a single rebuild.
        for (var n = 0; n < 4; n++)
            Erase([.. homes.Where(k => island.World.feature[k] == (byte)Feature.House).GroupBy(static k => RowGate.ChunkOf(k % Grid.N, k / Grid.N)).Select(static chunk => chunk.First())]);
        // Both snapshots must be taken before RebuildAll replaces the meshes. Sizes cuts trailing
        // digits and spaces off the names and sorts, so parts are matched by kind and size.
        var (edited, contents) = (Sizes(), Contents());
        island.RebuildAll();
        Assert.Equal(Sizes(), edited);
        // Contents can be compared just where a mesh was readable both before and after. The count
        // below keeps the check from passing on next to nothing.
        var compared = Contents().Where(c => contents.ContainsKey(c.Key)).ToList();
        Assert.True(compared.Count > 30, $"only {compared.Count} meshes are still in memory");
        Assert.All(compared, c => Assert.Equal(c.Value, contents[c.Key]));

        void Erase(params int[] cells)
        {
            island.World.Paint(Tool.Erase, cells);
            island.Rebuild();
        }

        // Bridges may have other numbers than before.
        List<string> Sizes() => [.. island.Object.Children.Select(c => (c.Name, c.Get<MeshRenderer>()?.Mesh)).Where(c => c.Mesh is { VertexCount: > 0 })
            .Select(c => $"{c.Name.TrimEnd([.. "0123456789 "])} {c.Mesh!.VertexCount} {c.Mesh.IndexCount} {c.Mesh.Bounds}").Order(StringComparer.Ordinal)];

        // Of the chunks edited last, parts of whose meshes were taken over from the meshes before.
        Dictionary<string, UInt128> Contents() => island.Object.Children.Select(c => (c.Name, c.Get<MeshRenderer>()?.Mesh))
            .Where(c => c.Mesh is { Readable: true } && c.Name.StartsWith("House", StringComparison.Ordinal)).ToDictionary(c => c.Name, c => Content(c.Mesh!));

        static UInt128 Content(Mesh mesh)
        {
            // Vertex streams go in by number and the indices last, so a changed order of vertices
            // or triangles changes the hash as well.
            var hash = new XxHash128();
            for (var s = 0; s < mesh.Layout.Streams; s++) hash.Append(mesh.Stream<byte>(s));
            hash.Append(mesh.IndexBytes);
            return hash.GetCurrentHashAsUInt128();
        }
    }

    [Fact]
    public void PlantsStayWhenBridgesAreBuiltAnew()
    {
        var island = Open(i => i.demoOnStart = false);
        Fill(Tool.Land, 18, 18, 30, 40);
        // Two canals two cells wide, at columns 29 and 36. The twelve lanes run from column 24 to
        // 43 and cross both, which makes 24 crossings.
        for (var canal = 0; canal < 2; canal++) Fill(Tool.Water, 29 + 7 * canal, 18, 2, 40);
        for (var lane = 0; lane < 12; lane++) Fill(Tool.Path, 24, 20 + 3 * lane, 20, 1);
        island.Rebuild();
        var planted = Plants();
        Assert.True(planted.Count > 3, $"{planted.Count} chunks of plants");
        island.RebuildAll();
        Assert.Equal(planted, Plants());

        void Fill(Tool tool, int i, int j, int width, int depth) =>
            island.World.Apply(tool, Grid.Rectangle(i, j, width, depth), StreetDensity.Original, CellBiome.Default);

        // A missing mesh counts as 0 vertices and drops out, so a chunk that gains or loses its
        // plants altogether shows up as a difference too.
        List<(string, int)> Plants() => [.. island.Object.Children.Select(c => (c.Name, c.Get<MeshRenderer>()?.Mesh?.VertexCount ?? 0))
            .Where(static c => c.Item2 > 0 && (c.Name.StartsWith("Plants", StringComparison.Ordinal) || c.Name.StartsWith("Water Plants", StringComparison.Ordinal))).Order()];
    }

    [Fact]
    public void NothingIsLeftOfATownThatSankBeforeAllIsBuiltAnew()
    {
        var island = Open();
        // No rebuild runs between the two strokes, so RebuildAll still finds the houses of the old
        // town standing.
        foreach (var tool in (Tool[])[Tool.Water, Tool.Erase]) island.World.Paint(tool, Grid.Rectangle(0, 0, Grid.N, Grid.N));
        island.RebuildAll();
        // House objects may remain, provided that their mesh is null or empty.
        Assert.DoesNotContain(Shown(island), static part => part.Key.StartsWith("House", StringComparison.Ordinal) && part.Value is { VertexCount: > 0 });
    }

    /// <summary>Shaping the ground builds only ground and trees at first; a second later the rocks follow, once.</summary>
    [Fact]
    public void RocksFollowTheGround()
    {
        var island = Open(i => i.demoOnStart = false);
        Shape(SculptMode.Steps, 4);
        Frames(3);
        // Taken 0.3 seconds after the first stroke. The second stroke must leave it alone for
        // another 0.3 seconds and raise it by exactly one in the 2.5 seconds after that.
        var builds = island.PlacedRevision;
        Shape(SculptMode.Hill, -3);
        Frames(3);
        Assert.Equal((true, builds), (island.UpToDate, island.PlacedRevision));
        Frames(25);
        Assert.Equal((true, builds + 1), (island.UpToDate, island.PlacedRevision));

        void Shape(SculptMode mode, float x)
        {
            island.World.BeginStroke();
            // Twenty touches on one spot between BeginStroke and EndStroke make up a single
            // stroke.
            for (var n = 0; n < 20; n++) island.World.Sculpt(new Vector2(x, 0), new Vector2(x, 0), 2, mode, 0.5f);
            island.World.EndStroke();
        }
    }

    [Fact]
    public void APaintingThatCannotBeBuiltIsSaidOnceAndUndoHealsIt()
    {
        // A window whose vertices are gone fails every house that wants one.
        var broken = Primitives.MakeCube();
        broken.UploadAndFree();
        // The test keeps this array and fills it with the broken mesh later, relying on the island
        // to read its kit from the same array.
        var kit = new Mesh?[21];
        var island = Open(i =>
        {
            i.kitMeshes = kit;
            i.demoOnStart = false;
        });
        // With the kit still empty, bare land builds, which shows that the later failure comes
        // from the houses.
        Paint(island, Tool.Land);
        Frames(3);
        Assert.True(island.UpToDate);

        var said = new List<string>();
        void Listen(string text, string stack, LogKind kind) => said.Add(text);
        Log.Written += Listen;
        try
        {
            Array.Fill(kit, broken);
            Paint(island, Tool.House);
            Frames(6);
            Assert.True(island.RebuildStopped);
            // Six frames pass, yet exactly one message may match, so a failed build must not be
            // reported again each frame.
            Assert.Single(said, text => text.Contains("这个地方暂时建不出来，请撤销或换个位置试试"));

            // The kit stays broken; the island recovers because the houses that needed it are
            // gone.
            island.World.Undo();
            Frames(3);
            Assert.True(island.UpToDate);
        }
        finally { Log.Written -= Listen; }
    }
}
