/*
 * Drives a World through editing strokes and checks what is built from it: ground, water, streams,
 * rocky coasts and distance fields. The usual path is to activate the world, edit between
 * BeginStroke and EndStroke, rebuild an IslandTerrain from the world and its embanked cells, and
 * then build meshes from that terrain. Several tests compare a result that was kept up to date
 * with one made from nothing. Random strokes come from fixed seeds, so a failing round can be
 * repeated.
 */
namespace Reedhaven.Game.Tests;

public class GroundTests
{
    /// <summary>
    /// Strokes draw from these two arrays by index. Changing their order or length changes each
    /// seeded sequence, and with it how often the coast test below meets the same piece again.
    /// </summary>
    static readonly Tool[] Tools = [Tool.Water, Tool.Land, Tool.Tree, Tool.House, Tool.Path, Tool.Pavilion, Tool.Erase];
    static readonly SculptMode[] Modes = [SculptMode.Land, SculptMode.Water, SculptMode.Hill, SculptMode.Flatten, SculptMode.Cliff, SculptMode.Mountain, SculptMode.Steps];

    /// <summary>Live updates, undone strokes and partial rebuilds must end in the ground that a fresh one shows.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void GroundAfterAnyStrokesEqualsAFreshOne(bool snowland)
    {
        var w = new World { snowland = snowland };
        w.Activate();
        var terrain = new IslandTerrain();
        terrain.Rebuild(w, w.Embanked());
        var r = new Random(7);
        for (var round = 0; round < 12; round++)
        {
            for (var stroke = 0; stroke < 3; stroke++) Stroke(w, terrain, r);
            // The live updates have already shown the stroke that is undone here, so the rebuild
            // has to take it back out of the terrain.
            if (r.Next(2) == 0) w.Undo();
            terrain.Rebuild(w, w.Embanked());
        }
        var fresh = new IslandTerrain();
        fresh.Rebuild(w, w.Embanked());

        // Compared without tolerance: a partial update must arrive at exactly the same numbers as
        // a full one.
        Assert.Equal(fresh.heights, terrain.heights);
        Same(fresh.heightTex, terrain.heightTex, "height");
        Same(fresh.fieldTex, terrain.fieldTex, "field");
        Same(fresh.floraTex, terrain.floraTex, "flora");
        for (var s = 0; s < 2; s++) Assert.True(fresh.mesh.Stream<byte>(s).SequenceEqual(terrain.mesh.Stream<byte>(s)), $"stream {s}");
        Assert.True(fresh.mesh.IndexBytes.SequenceEqual(terrain.mesh.IndexBytes), "triangles");
    }

    /// <summary>
    /// Follows the order of live editing: open the stroke, grow the area, show the grown ground,
    /// edit, update the dirty region, close the stroke. The number of random draws depends on the
    /// branch taken.
    /// </summary>
    static void Stroke(World w, IslandTerrain terrain, Random r)
    {
        float x = r.Next(-30, 30), z = r.Next(-30, 30);
        w.BeginStroke();
        w.GrowAround(new Vector2(x, z), new Vector2(x + 5, z), 7, SculptMode.Mountain);
        // The mesh must cover the new area before UpdateRegion below writes into a part of it.
        if (terrain.Outgrown(w)) terrain.ShowGrown(w, w.Embanked());
        if (r.Next(2) == 0)
        {
            var cells = new List<int>();
            for (var j = 0; j < 4; j++)
                for (var i = 0; i < 5; i++) cells.Add((int)x + 48 + i + Grid.N * ((int)z + 48 + j));
            // A block of 5 by 4 cells. World coordinates become cells by adding 48, so x = −30
            // starts at column 18, and the highest column reached is 29 + 48 + 4 = 81.
            w.Apply(Tools[r.Next(Tools.Length)], cells, StreetDensity.Original, CellBiome.Default);
        }
        else
        {
            var mode = Modes[r.Next(Modes.Length)];
            // The start stays while the end moves on by one unit each time, like a brush being
            // dragged.
            for (var n = 0; n < 6; n++) w.Sculpt(new Vector2(x, z), new Vector2(x + n, z), 2 + r.Next(6), mode, 0.5f);
        }
        // Only the region that changed is updated, and this happens while the stroke is still
        // open.
        if (w.TakeDirty(out var dirty)) terrain.UpdateRegion(w, w.Embanked(), dirty);
        w.EndStroke();
    }

    static void Same(Texture expected, Texture actual, string name)
    {
        var a = expected.Pixels<byte>();
        var b = actual.Pixels<byte>();
        var at = a.CommonPrefixLength(b);
        // The first differing byte, divided by the bytes per pixel, gives the vertex; its
        // remainder by Grid.V is the column and its quotient the row.
        Assert.True(at == a.Length, $"{name} differs at vertex {at / expected.PixelBytes % Grid.V}, {at / expected.PixelBytes / Grid.V}");
    }

    [Fact]
    public void GrownGroundIsDrawnWhileTheStrokeGoesOn()
    {
        var w = new World();
        w.Activate();
        var terrain = new IslandTerrain();
        terrain.Rebuild(w, w.Embanked());
        var drawn = terrain.mesh.IndexCount;
        w.BeginStroke();
        w.GrowToward(-30, 0);
        Assert.True(terrain.Outgrown(w));
        terrain.ShowGrown(w, w.Embanked());
        Assert.False(terrain.Outgrown(w));
        // Growing to one side widens the ground from 64 to 72 cells at the same depth, so the
        // indices grow in that ratio. Multiplying first keeps the integer division from losing a
        // remainder.
        Assert.Equal(72 * drawn / 64, terrain.mesh.IndexCount);
        // The old edge ended in a cliff; now it lies as deep as the sea around it.
        Assert.All(terrain.mesh.Get<Vector3>(VertexAttribute.Position).Where(p => p.X == -32 && MathF.Abs(p.Z) < 30), p => Assert.InRange(p.Y, -0.9f, -0.6f));
    }

    [Fact]
    public void UnchangedGroundUploadsNothing()
    {
        var w = new World();
        w.Activate();
        var terrain = new IslandTerrain();
        terrain.Rebuild(w, w.Embanked());
        var version = terrain.Version;
        terrain.Rebuild(w, w.Embanked());
        // The version stands for uploads: a rebuild that finds nothing new may not raise it.
        Assert.Equal(version, terrain.Version);
    }

    [Fact]
    public void LandAtTheEdgeOfTheMapGoesDownIntoTheSea()
    {
        var w = new World();
        w.Activate();
        w.Paint(Tool.Land, w.AreaCells());
        // Painting sets only the kind of ground here; the heights have to be baked before the
        // terrain reads them.
        w.BakeHeights();
        var terrain = new IslandTerrain();
        terrain.Rebuild(w, w.Embanked());
        // Subtracting 48 turns the cell column of the area's western edge into a world x.
        var edge = terrain.mesh.Get<Vector3>(VertexAttribute.Position).Where(p => p.X == w.area.XMin - 48 && MathF.Abs(p.Z) < 20).ToList();
        Assert.All(edge, p => Assert.True(p.Y < 0));
        // Only the drawn mesh bends down at the edge. HeightAt must still report land there, at
        // least in places.
        Assert.Contains(edge, p => terrain.HeightAt(p.X, p.Z) > 0);
    }

    [Fact]
    public void WaterHasItsFixedSizeAndLooksUp()
    {
        var water = WaterSurface.Build(80, 160, 600);
        Assert.Equal((25937, 51208 * 3), (water.VertexCount, water.IndexCount));
        // The normals are compared exactly, since a flat surface needs no rounding.
        Assert.All(water.Get<Vector3>(VertexAttribute.Normal), n => Assert.Equal(Vector3.UnitY, n));
    }

    [Fact]
    public void AMountainSendsAStreamToTheSea()
    {
        var w = new World();
        w.Activate();
        w.BeginStroke();
        for (var n = 0; n < 60; n++) w.Sculpt(default, default, 5, SculptMode.Mountain, 0.3f);
        w.EndStroke();
        var terrain = new IslandTerrain();
        terrain.Rebuild(w, w.Embanked());
        var mesh = Streams.Build(w, terrain, null, []);
        Assert.NotNull(mesh);
        // Sea level is y = 0, so a path whose last point lies below it has reached the sea.
        Assert.All(Streams.Paths(w), p => Assert.True(p[^1].Y < 0));
        // Water may run down steeply but must not face downwards; the small margin allows for
        // rounding.
        Assert.All(mesh.Get<Vector3>(VertexAttribute.Normal), n => Assert.True(n.Y > -0.01f, $"{n}"));
    }

    [Fact]
    public void AGroundThatWasLeftHalfDoneIsMadeWhole()
    {
        var w = new World();
        w.Activate();
        w.BeginStroke();
        for (var n = 0; n < 20; n++) w.Sculpt(default, default, 6, SculptMode.Mountain, 0.3f);
        w.EndStroke();
        IslandTerrain whole = new(), left = new();
        whole.Rebuild(w, w.Embanked());

        // The callback asks for a pause at each chance. MoveNext returning true shows that work
        // was left over, and the enumerator is then dropped, which leaves the terrain half built.
        Assert.True(left.RebuildSteps(w, w.Embanked(), static () => true).MoveNext());
        left.ForgetShading();
        // This has to start over from the half-built state and not take it for finished.
        left.Rebuild(w, w.Embanked());
        Assert.Equal(whole.heights, left.heights);
    }

    /// <summary>What turns its back to the eye is not drawn: terraces and cliffs would have holes.</summary>
    [Fact]
    public void TerracesAndBrokenCoastsTurnTheirFacesOutwards()
    {
        var w = new World();
        w.Activate();
        w.BeginStroke();
        // Terraces at the origin give walls and turf, and the mountain beside them gives a broken
        // coast, so that all three builders have something to show.
        for (var n = 0; n < 20; n++) w.Sculpt(default, default, 4, SculptMode.Steps, 0.5f);
        for (var n = 0; n < 60; n++) w.Sculpt(new Vector2(-6, 0), new Vector2(-6, 0), 5, SculptMode.Mountain, 0.3f);
        w.EndStroke();
        var terrain = new IslandTerrain();
        terrain.Rebuild(w, w.Embanked());
        GeoBuilder walls = new(), turf = new(), coast = new();
        Fields.Build(w, terrain, walls, turf);
        foreach (var piece in Bluffs.Trace(w, terrain, Rocks.Coast(w, terrain, w.Embanked(), _ => false), Grid.N)) piece.Build(coast);
        Assert.All([walls, turf, coast], g =>
        {
            int seen = 0, turned = 0;
            for (var i = 0; i < g.idx.Count; i += 3)
            {
                int a = g.idx[i], b = g.idx[i + 1], c = g.idx[i + 2];
                seen++;
                // The same measure as in the facing tests, but only clear disagreement counts; a
                // triangle without area gives 0 and passes.
                if (Vector3.Dot(Vector3.Cross(g.pos[b] - g.pos[a], g.pos[c] - g.pos[a]), g.nor[a] + g.nor[b] + g.nor[c]) < 0) turned++;
            }
            // Folds in the rock may hide some.
            Assert.True(seen > 400 && turned < seen / 20, $"{turned} of {seen}");
        });
    }

    [Fact]
    public void AStreamRunsOutBetweenTheRocksOfTheCoast()
    {
        var w = new World();
        w.Activate();
        // The ground is written directly, past the tools: sea everywhere but for an island of 26
        // by 20 cells. BakeHeights below must follow before anything is sculpted on it.
        Array.Fill(w.ground, (byte)Ground.Water);
        for (var j = 38; j < 58; j++)
            for (var i = 36; i < 62; i++) w.ground[i + Grid.N * j] = (byte)Ground.Land;
        w.BakeHeights();
        w.BeginStroke();
        // Close to a corner of the island, so that a stream has only a short way to the rocky
        // coast.
        for (var n = 0; n < 60; n++) w.Sculpt(new Vector2(-9, -6), new Vector2(-9, -6), 4.5f, SculptMode.Mountain, 0.35f);
        w.EndStroke();
        var terrain = new IslandTerrain();
        terrain.Rebuild(w, w.Embanked());
        var coast = new GeoBuilder();
        foreach (var piece in Bluffs.Trace(w, terrain, Rocks.Coast(w, terrain, w.Embanked(), _ => false), Grid.N)) piece.Build(coast);

        // Without a stream the loops below would check nothing.
        Assert.NotEmpty(Streams.Paths(w));
        foreach (var p in Streams.Paths(w).SelectMany(static path => path))
            Assert.DoesNotContain(coast.pos.Span.ToArray(), rock => new Vector2(rock.X - p.X, rock.Z - p.Z).Length() < 0.12f && rock.Y > MathF.Max(p.Y, 0) + 0.05f);
        var water = Streams.Build(w, terrain, null, [])!.Get<Vector3>(VertexAttribute.Position);
        foreach (var path in Streams.Paths(w))
        {
            // The horizontal direction of the last stretch, taken over three steps so that one
            // short step does not decide it.
            var way = Maths.Normalise((path[^1] - path[^4]) with { Y = 0 });
            // The water has to run on by more than 0.4 beyond the end of the path, so that it does
            // not stop at the shoreline.
            Assert.Contains(water, p => Vector3.Dot(p - path[^1], way) > 0.4f);
        }
    }

    /// <summary>The town builds a piece only when its number changes, and traces coasts only when that of their shape does.</summary>
    [Fact]
    public void ABrokenCoastWithTheSameNumberLooksTheSame()
    {
        var w = new World();
        w.Activate();
        var terrain = new IslandTerrain();
        terrain.Rebuild(w, w.Embanked());
        var r = new Random(2);
        // Number 0 is tied to the look of an empty builder from the start, so a piece with that
        // number must draw nothing.
        var looks = new Dictionary<long, UInt128> { [0] = Look(_ => { }) };
        Bluffs[] kept = [];
        int again = 0, reused = 0;
        long shape = 0;
        for (var round = 0; round < 60; round++)
        {
            Stroke(w, terrain, r);
            terrain.Rebuild(w, w.Embanked());
            var coast = Rocks.Coast(w, terrain, w.Embanked(), _ => false);
            var traced = Bluffs.Trace(w, terrain, coast, 16);
            // Pieces are traced afresh in each round, but the kept ones are replaced only when the
            // number of the coast's shape changes. The kept ones therefore stand for what the town
            // would still be showing.
            if (Bluffs.Print(w, terrain, coast) == shape) reused++;
            else (kept, shape) = (traced, Bluffs.Print(w, terrain, coast));
            for (var n = 0; n < traced.Length; n++)
            {
                var look = Look(traced[n].Build);
                // Fails when the ground changed in a way that the shape's number did not notice.
                Assert.Equal(look, Look(kept[n].Build));
                // A number met for the first time is only recorded. When it comes back, the look
                // must be the one recorded.
                if (looks.TryAdd(kept[n].Print(), look)) continue;
                Assert.Equal(look, looks[kept[n].Print()]);
                if (!kept[n].Empty) again++;
            }
        }
        // The test means something only if numbers really do repeat, so it asks for enough
        // repetitions of both kinds.
        Assert.True(again > 100 && reused > 5, $"{again} pieces and {reused} coasts were met again");

        // Compares pieces by the hash of all their content, which also notices changes in
        // triangles and aux.
        static UInt128 Look(Action<GeoBuilder> build)
        {
            var g = new GeoBuilder();
            build(g);
            return g.ContentHash();
        }
    }

    /// <summary>Sources come and go in patches, as houses and trees do.</summary>
    [Fact]
    public void DistancesKeptUpToDateEqualThoseMeasuredAnew()
    {
        var all = new IntRect(0, 0, Grid.V, Grid.V);
        var r = new Random(4);
        var sources = new bool[Grid.V * Grid.V];
        var kept = new DistanceField();
        // The first update measures the whole field with no sources in it; later rounds build on
        // these values.
        kept.Update(sources, all);
        for (var round = 0; round < 60; round++)
        {
            for (var patch = r.Next(1, 3); patch > 0; patch--)
            {
                int x = r.Next(100, 220), z = r.Next(100, 220), width = r.Next(1, 20), depth = r.Next(1, 20);
                // Each row of a patch is switched on or off as a whole, so that sources appear and
                // vanish within the same update.
                for (var row = z; row < z + depth; row++) sources.AsSpan(x + Grid.V * row, width).Fill(r.Next(2) == 0);
            }
            // A copy is needed, because the update changes the field that is compared with it
            // below.
            var before = kept.values.ToArray();
            var moved = kept.Update(sources, all);
            var anew = new DistanceField();
            anew.Update(sources, all);
            Assert.Equal(anew.values, kept.values);
            // The returned rectangle must hold each entry that changed. It may be larger, but a
            // change outside it would go unseen by whoever relies on it.
            for (var v = 0; v < before.Length; v++)
                if (before[v] != kept[v]) Assert.True(moved.Contains(v % Grid.V, v / Grid.V), $"round {round} at {v % Grid.V}, {v / Grid.V}");
        }
    }

    /// <summary>Behind the stones of a quay the ground stands steep, and nowhere else.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void OnlyAQuayDrawsTheBedTowardsIt(int seed)
    {
        var w = new World();
        w.Activate();
        DemoLayout.Apply(w, pavilions: true);
        new Painter(w, seed).Strokes(30);
        var emb = w.Embanked();
        var terrain = new IslandTerrain();
        terrain.Rebuild(w, emb);
        // The middle of each quay wall: the centre of its cell, moved half a cell towards the side
        // on which the wall stands.
        var walls = Embankment.Edges(w, emb).Select(static wall =>
        {
            var (x, z) = Embankment.Sides[wall.side];
            return new Vector2(Grid.CellX(wall.i) + 0.5f * x, Grid.CellZ(wall.j) + 0.5f * z);
        }).ToList();
        // Ground vertices normally lie on a grid of quarter units: 4 · 1.25 = 5 has no remainder,
        // while 4 · 1.3 = 5.2 has one. What is off that grid has been drawn towards a quay.
        var drawn = terrain.mesh.Get<Vector3>(VertexAttribute.Position).Where(static p => 4 * p.X % 1 != 0 || 4 * p.Z % 1 != 0).ToList();
        // Without drawn vertices the check below would pass on an empty list.
        Assert.NotEmpty(drawn);
        // A wall reaches 0.5 from its middle to either end, so 0.6 allows only vertices right
        // beside it.
        Assert.All(drawn, p => Assert.Contains(walls, wall => Vector2.Distance(wall, new Vector2(p.X, p.Z)) < 0.6f));
    }
}
