/*
 * Checks the pieces that the workbench makes: that they exist, have the sizes and places the game
 * needs, come out the same each time and survive the cache on disk. Some tests load finished
 * pieces through Resources by path, others call Make on a Piece directly, where anew asks for
 * fresh work and a plain call may use the cache. The cache tests make pieces of their own under
 * random names, count how often the maker runs and delete the file at the end.
 */
using System.Runtime.InteropServices;
using Reedhaven.Workshop;

namespace Reedhaven.Game.Tests;

public class WorkshopTests
{
    /// <summary>
    /// The test framework creates a new instance for each test, so this runs before every one and
    /// has to bear being called again.
    /// </summary>
    public WorkshopTests() => Workbench.Open();

    [Fact]
    public void EveryKindOfPieceThatTheGameCountsIsMade()
    {
        Assert.DoesNotContain(null, Workbench.Meshes<KitPart>("Kit"));
        Assert.DoesNotContain(null, Workbench.Meshes<Good>("Goods"));
        // The last name of the enum is left out, so a new decal set must stand before it to be
        // checked. A missing material and a material without texture both end up as null here.
        Assert.All(Enum.GetNames<DecalSet>().SkipLast(1), set => Assert.NotNull(Resources.Load<Material>("Materials/Decals/" + set)?.MainTexture));
    }

    /// <summary>The game adds panes, plants and wares at fixed places of these pieces.</summary>
    [Theory]
    [InlineData("Kit/Window", 1.6f, 2.06f, -0.11f)]
    [InlineData("Kit/Door", 2.05f, 2.59f, -0.105f)]
    [InlineData("Kit/MoonGate", 4.02f, 2.94f, null)]
    [InlineData("Goods/TableLong", 2, 0.78f, null)]
    public void PiecesHaveTheSizesTheGameReliesOn(string path, float width, float height, float? back)
    {
        var bounds = Resources.Load<Mesh>(path)!.Bounds;
        Assert.Equal(width, bounds.Size.X, 0.03f);
        Assert.Equal(height, bounds.Size.Y, 0.08f);
        // The back has the tightest limit: a window at -0.11 may lie between -0.115 and -0.105.
        // Rows with null leave it unchecked.
        if (back is { } z) Assert.Equal(z, bounds.Min.Z, 0.005f);
    }

    [Fact]
    public void PiecesStandOnTheGroundInTheMiddleAndStayLight()
    {
        var goods = Workbench.Meshes("Goods");
        foreach (var m in goods)
        {
            Assert.True(MathF.Abs(m.Bounds.Min.Y) < 0.02f, $"{m.Name} stands at {m.Bounds.Min.Y}");
            // The allowance grows with the piece: a table 2 wide may be 0.3 off its middle, a bowl
            // 0.2 wide only 0.03.
            Assert.True(MathF.Abs(m.Bounds.Centre.X) < 0.15f * m.Bounds.Size.X, $"{m.Name} is off its middle by {m.Bounds.Centre.X}");
        }
        // The limit is on the average, so a single ware may be heavier if others make up for it.
        Assert.InRange(goods.Average(m => m.VertexCount), 1, 250);
        Assert.InRange(Resources.Load<Mesh>("Kit/Window")!.VertexCount, 1, 300);
        Assert.InRange(Resources.Load<Mesh>("Kit/Door")!.VertexCount, 1, 500);
    }

    [Fact]
    public void PiecesComeOutTheSameWhenMadeAgainOnAnotherThread()
    {
        // One ruin in sixteen: they are many, and the same crafts shape them all.
        var ruins = Resources.Load<BuildCatalog>("WastelandCatalog")!.entries.Where((_, i) => i % 16 == 0).Select(e => "Wasteland/" + e.id).ToHashSet();
        var meshes = Workbench.Pieces.Where(p => p.Kind == typeof(Mesh) && (!p.Path.StartsWith("Wasteland/") || ruins.Contains(p.Path))).ToArray();
        // Asking for new work keeps the cache out of it; otherwise two equal hashes could come
        // from one and the same stored mesh.
        var first = Array.ConvertAll(meshes, p => Hash((Mesh)p.Make(anew: true)));
        // AsOrdered keeps each hash at the place of its piece. Without it the comparison below
        // could fail for equal meshes that were merely finished in another order.
        var second = meshes.AsParallel().AsOrdered().Select(p => Hash((Mesh)p.Make(anew: true))).ToArray();
        Assert.Equal(first, second);
        // The first of these calls may put it into the cache, the second takes it from there.
        foreach (var p in meshes) p.Make();
        Assert.Equal(first, Array.ConvertAll(meshes, p => Hash((Mesh)p.Make())));

        // Takes in the raw bytes of the vertex streams and the indices, so even a changed last bit
        // shows. HashCode has a new random seed in each process, so these values can be compared
        // within a run but not stored.
        static int Hash(Mesh m)
        {
            var hash = new HashCode();
            for (var s = 0; s < m.Layout.Streams; s++) hash.AddBytes(m.Stream<byte>(s));
            hash.AddBytes(m.IndexBytes);
            foreach (var f in MemoryMarshal.Cast<byte, float>(m.Layout == VertexLayout.Solid ? m.Stream<byte>(0)[..12] : default)) Assert.True(float.IsFinite(f));
            return hash.ToHashCode();
        }
    }

    /// <summary>After a power cut a file may have its length and hold nothing.</summary>
    [Fact]
    public void ADamagedPieceInTheCacheIsMadeAnew()
    {
        var made = 0;
        // The random name makes sure that no earlier run has left this piece in the cache, so the
        // first Make must call the maker.
        var piece = new Piece($"Test/{Guid.NewGuid():n}", typeof(Texture), keep: true, () =>
        {
            made++;
            var t = new Texture("chequered", 8, 8, TextureFormat.Rgba8, mips: 2);
            t.Pixels<int>().Fill(0x1234567);
            return t;
        });
        Take(1);
        // The file is there only after the first Make, so it can't be looked up sooner.
        var file = Kept(piece);
        var good = File.ReadAllBytes(file);
        Take(1);
        // Three kinds of damage follow: the right length but all zeros, one byte cut off the end,
        // and a single byte replaced at index 10 with the length unchanged. Each must be noticed
        // and lead to one more run of the maker.
        File.WriteAllBytes(file, new byte[good.Length]);
        Take(2);
        File.WriteAllBytes(file, good[..^1]);
        Take(3);
        File.WriteAllBytes(file, [.. good[..10], 0x7f, .. good[11..]]);
        Take(4);
        // Still four: the piece made anew was stored again, and this call takes it from the cache.
        Take(4);
        File.Delete(file);

        // The argument is the number of runs since the start of the test, not since the last call.
        // The last pixel is read, as it would be the first to suffer from a shortened file.
        void Take(int times)
        {
            Assert.Equal(0x1234567, ((Texture)piece.Make()).Pixels<int>()[^1]);
            Assert.Equal(times, made);
        }
    }

    [Fact]
    public void AKeptMeshComesBackWithItsCoarseLevel()
    {
        var made = 0;
        var piece = new Piece($"Test/{Guid.NewGuid():n}", typeof(Mesh), keep: true, () =>
        {
            made++;
            var mesh = new CreatureMesh();
            // Fine enough that the coarse level has other triangles than the full one, which is
            // checked below.
            mesh.Ellipsoid(default, Vector3.One, Vector4.One, seg: 40, rings: 30);
            return mesh.ToMesh("ball");
        });
        Mesh first = (Mesh)piece.Make(), second = (Mesh)piece.Make();
        // A single run of the maker proves that the second mesh was read back from the cache; only
        // then does comparing the levels say anything about storing.
        Assert.Equal(1, made);
        Assert.NotEqual(first.Triangles(), first.Triangles(level: 1));
        Assert.Equal(first.Triangles(level: 1), second.Triangles(level: 1));
        File.Delete(Kept(piece));
    }

    /// <summary>
    /// File names in the cache are the piece's path with dots for slashes, so "Test/abc" is sought
    /// as "Test.abc" in all folders below. Single makes the test fail if nothing was kept or if
    /// several files match.
    /// </summary>
    static string Kept(Piece piece) => Directory.GetFiles(Files.CacheFolder, piece.Path.Replace('/', '.'), SearchOption.AllDirectories).Single();

    /// <summary>All names that the interface asks for; a missing icon would be an empty square.</summary>
    [Fact]
    public void EveryIconOfTheInterfaceIsDrawn()
    {
        const string names = """
            ripple mountain tree plant home road eraser pointer build.hammer build.back chevron hand-stop arrow-back-up arrow-forward-up
            build.house build.wall build.path build.terrain build.plant build.decor build.bed build.lasso build.place build.snap build.garden build.reroll build.hide build.turn-left build.turn-right
            close sheet.collapse sheet.expand history music help refresh settings camera copy dots trash check plus minus move storey.up storey.down window tools.hide
            building-pavilion place.wasteland place.water-town wish lamp macro
            weather.auto weather.Clear weather.Partly weather.Cloudy weather.Fog weather.Drizzle weather.Rain weather.Storm weather.Flurry weather.Snow
            weather.Blizzard weather.Dust weather.Sandstorm sun moon player player-play player-pause player-next player-stop leaf
            music.note music.guofeng music.quiet music.lofi music.work music.wasteland
            scene.morning scene.market scene.rain-boat scene.study scene.summer-night scene.fireside
            scene.wl-noon scene.wl-storm scene.wl-camp scene.wl-horde scene.wl-radio scene.wl-rain
            noise.white noise.pink noise.brown noise.wind.howling noise.fireplace.crackle-short noise.rain.long noise.ocean.shore noise.waterfall.small-dam
            noise.birds.forest noise.insects.grass-night noise.fireplace.sustained-fire noise.wind.treetops noise.insects.cicada noise.frogs.pond-frogs
            noise.thunder.distant-thunder noise.room-tone.quiet-home noise.stream.mountain-stream noise.street.market noise.street.lane
            wl.amb_wind wl.amb_sandstorm wl.amb_metal wl.amb_fire wl.amb_crows wl.amb_dead wl.amb_radio wl.amb_night wl.amb_chime
            """;
        // A null separator splits at any white space, so line breaks and blanks in the list count
        // alike, and a new icon only needs its name added.
        Assert.All(names.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries), name => Assert.NotNull(Resources.Load<VectorImage>("UI/Icons/" + name)));
    }
}
