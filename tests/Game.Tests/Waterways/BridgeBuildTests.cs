/*
 * Builds the geometry of bridges from small painted maps and measures its triangles against the
 * height formula that walkers use. Build makes the terrain, takes the plans from Preview, builds
 * each plan and then adds the flat junctions, which need the whole list of plans. UnderFoot and
 * Top search the stone and timber triangles for the face a foot would stand on. The constructor
 * fills the static Houses.Asia with the timber meshes, and Dispose empties it again.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Game.Tests;

public sealed class BridgeBuildTests : IDisposable
{
    public BridgeBuildTests()
    {
        Workbench.Open();
        foreach (var mesh in Workbench.Meshes("Timber")) Houses.Asia[mesh.Name] = mesh;
    }

    public void Dispose() => Houses.Asia.Clear();

    static HouseParts Build(World w)
    {
        var terrain = new IslandTerrain();
        terrain.Rebuild(w, w.Embanked());
        var P = Sketch.FurnishedBucket();
        var plans = Bridges.Preview(w);
        foreach (var plan in plans) Bridges.BuildOne(w, terrain, P, plan);
        Bridges.BuildFlatJunctions(w, P, plans);
        return P;
    }

    /// <summary>A town has dozens of bridges, and each is drawn three times.</summary>
    [Theory]
    [InlineData("0", "", 30_000)]
    [InlineData("1", "0", 50_000)]
    [InlineData("1", "1", 50_000)]
    [InlineData("1", "2", 50_000)]
    public void ABridgeOfThreeCellsStaysLight(string kind, string variant, int most)
    {
        var w = Sketch.Of("=bbb=");
        // The slot is named after the first bridge cell. The sketch begins at 24.24 and one land
        // cell comes first, hence 25.24. The kind is stored under the slot with /type, the variant
        // under the slot alone.
        w.House(Bridges.Key).Set("25.24/type", kind);
        w.House(Bridges.Key).Set("25.24", variant);
        var count = Build(w).Vertices;
        // The lower limit catches a bridge that was hardly built at all, which would otherwise
        // pass as light.
        Assert.InRange(count, 1000, most);
    }

    /// <summary>Walkers take their height from a formula, so the planks must lie where it says.</summary>
    [Theory]
    [InlineData("0", "")]
    [InlineData("1", "0")]
    [InlineData("1", "1")]
    [InlineData("1", "2")]
    [InlineData("2", "")]
    [InlineData("3", "")]
    public void FeetTouchTheDeck(string kind, string variant)
    {
        var w = Sketch.Of("=bbb=");
        w.House(Bridges.Key).Set("25.24/type", kind);
        w.House(Bridges.Key).Set("25.24", variant);
        var plan = Assert.Single(Bridges.Preview(w));
        var P = Build(w);
        // The odd step makes the samples fall on different parts of the planks, and 0.031 keeps
        // them off the centre line.
        for (var x = 0.05f; x < 3; x += 0.0731f)
        {
            var at = plan.F.Point(new Vector3(x, 0, 0.031f));
            var feet = Bridges.DeckHeight(plan, at);
            var toe = plan.F.Point(new Vector3(x + 0.02f, 0, 0.031f));
            // The ceiling just above the feet keeps roofs and rails from being taken for the deck.
            // Where no face lies below, Top gives float.MinValue and the difference falls far
            // outside the range.
            Assert.InRange(feet - UnderFoot(P, at, toe, feet + 0.03f), -0.03f, 0.03f);
        }
    }

    /// <summary>The same in the highland, with the steps before each bridge.</summary>
    [Theory]
    [InlineData("0")]
    [InlineData("1")]
    [InlineData("2")]
    [InlineData("3")]
    public void FeetTouchTheStepsOfAHighlandBridge(string kind)
    {
        foreach (var span in (int[])[1, 3, 8])
        {
            // Two land cells come before the bridge here, so its slot is 26.24. The lane is
            // painted twice and gives a single bridge two rows wide.
            var lane = "==" + new string('b', span) + "==";
            var w = Sketch.Of(lane, lane);
            w.snowland = true;
            w.House(Bridges.Key).Set("26.24/type", kind);
            var plan = Assert.Single(Bridges.Preview(w));
            var P = Build(w);
            float? before = null;
            // The walk starts on the bank before the bridge and ends on the one behind it, so x
            // runs from below zero to beyond the span and takes in the steps on both sides.
            for (var x = 0.01f - plan.FootReach; x < span + plan.FootReach; x += 0.0473f)
            {
                var at = plan.F.Point(new Vector3(x, 0, 0.031f));
                var feet = Bridges.DeckHeight(plan, at);
                Assert.True(plan.Covers(at) || plan.flat || plan.jetty);
                // Between samples 0.0473 apart the height may change by no more than 0.035, so a
                // walker never jumps. The first sample has none before it and is held against
                // 0.39.
                Assert.InRange(feet - (before ?? 0.39f), -0.035f, 0.035f);
                before = feet;
                var top = UnderFoot(P, at, plan.F.Point(new Vector3(x + 0.02f, 0, 0.031f)), feet + 0.04f);
                // On the bank the ground carries flat bridges and piers.
                if (x > 0 && x < span || !plan.flat && !plan.jetty) Assert.True(MathF.Abs(feet - top) < 0.0305f, $"{span} cells, at {x}: {feet} over {top}");
            }
        }
    }

    /// <summary>The flag on its end is the highest thing on it.</summary>
    [Theory]
    [InlineData("=bbb", -4)]
    [InlineData("bbb=", -8)]
    public void APierOfTheHighlandEndsInTheLake(string painted, int end)
    {
        var w = Sketch.Of(painted);
        w.snowland = true;
        // The painting covers x from -8 to -4. With the bank on the left the pier ends at -4, with
        // the bank on the right at -8, and the highest roof vertex must be within 0.3 of that end.
        Assert.InRange(Build(w).roof.pos.ToArray().MaxBy(static p => p.Y).X, end - 0.3f, end + 0.3f);
    }

    [Theory]
    [InlineData("=b~~~/~b~~~/~bbb~/~~~b=")]
    [InlineData("=bbb=/~~b~~/~~b~~/~~=~~")]
    [InlineData("=~~~/b~~~/bbb=/b~~~/=~~~")]
    [InlineData("~=/~b/bb/bb/b~/=~")]
    [InlineData("=bbb~~~/=bbb~~~/=bbb~~~/~bbbbb~/~~bbbb=/~~bbbb=")]
    public void OneWalksAroundEveryCornerOfABridgeWithoutClimbingAKerb(string painted)
    {
        // A slash parts the rows, so a whole map fits into one string.
        var w = Sketch.Of(painted.Split('/'));
        var P = Build(w);
        var plans = Bridges.Preview(w);
        var cells = plans.SelectMany(static b => b.Cells()).Where(k => w.feature[k] == (byte)Feature.Path).ToHashSet();
        // Going only one cell right and one row down walks each pair of neighbouring cells once.
        // Where the neighbour is no bridge cell, the inner loop does not start.
        foreach (var k in cells)
            foreach (var step in (int[])[1, Grid.N])
                for (var s = 0f; cells.Contains(k + step) && s < 1; s += 0.03f)
                {
                    // Beside the joint in the middle of a narrow deck, but not yet on the outer kerb of a broad one
                    Vector3 way = step == 1 ? Vector3.UnitX : Vector3.UnitZ, across = 0.006f * (Vector3.One - way);
                    var at = new Vector3(Grid.CellX(k % Grid.N), 0, Grid.CellZ(k / Grid.N)) + s * way + across;
                    // The ceiling of 1 is far above the deck, so a kerb in the way is found as the
                    // top face and breaks the limit of 0.40.
                    Assert.InRange(UnderFoot(P, at, at + 0.02f * way, 1), 0.37f, 0.40f);
                    Assert.True(Bridges.Cover(plans, at), $"nobody steps onto {at}");
                }
    }

    /// <summary>Without a path there is no quay, and the bank slopes down before the stairs.</summary>
    [Fact]
    public void OneStepsFromAWoodOntoAnArch()
    {
        var w = Sketch.Of("tttt~~tttt", "ttttbbtttt", "tttt~~tttt");
        w.BakeHeights();
        var terrain = Sketch.Terrain(w);
        var plan = Assert.Single(Bridges.Preview(w));
        var P = Build(w);
        GeoBuilder trunks = new(), leaves = new();
        Trees.BuildCells(w, terrain, new Trees.Woodland(trunks, leaves, []), [], Sketch.I, Sketch.J, Sketch.I + 10, Sketch.J + 3);
        // Without trunks the check for trees in the way would pass on an empty list.
        Assert.True(trunks.Count > 0);
        // Both approaches are walked at once: with a span of 2, x = -1.3 is paired with 3.3,
        // equally far beyond the other end.
        for (var x = -1.3f; x < 0; x += 0.05f)
            foreach (var end in (float[])[x, plan.S - x])
            {
                var at = plan.F.Point(new Vector3(end, 0, 0.031f));
                // A walker stands on whichever is higher, the bank or the built steps. Faces from
                // 0.6 up are left out.
                Assert.InRange(MathF.Max(terrain.HeightAt(at.X, at.Z), Top(P.stone, P.timber, at, 0.6f)), 0.3f, 0.5f);
                // Only the foot of a trunk counts: a vertex below 0.5 may not come within 0.3 of
                // the way, measured flat.
                Assert.DoesNotContain(trunks.pos.ToArray(), p => p.Y < 0.5f && Vector2.Distance(new Vector2(p.X, p.Z), new Vector2(at.X, at.Z)) < 0.3f);
            }
    }

    /// <summary>A foot is longer than the joints between two planks.</summary>
    static float UnderFoot(HouseParts P, Vector3 heel, Vector3 toe, float ceiling) =>
        MathF.Max(Top(P.stone, P.timber, heel, ceiling), Top(P.stone, P.timber, toe, ceiling));

    /// <summary>The highest face that looks up at a point, below a ceiling.</summary>
    static float Top(GeoBuilder stone, GeoBuilder timber, Vector3 at, float ceiling)
    {
        // This value comes back when no face lies under the point, so callers must treat it as a
        // miss and not as a height.
        var top = float.MinValue;
        foreach (var g in (GeoBuilder[])[stone, timber])
            for (var t = 0; t < g.idx.Count; t += 3)
            {
                Vector3 a = g.pos[g.idx[t]], e1 = g.pos[g.idx[t + 1]] - a, e2 = g.pos[g.idx[t + 2]] - a, off = at - a;
                // This is the upward part of the cross product of the two edges, twice the
                // triangle's area seen from above. It is positive only for faces that look up, so
                // the next line drops walls and undersides and also prevents a division by almost
                // nothing.
                var area = e1.Z * e2.X - e1.X * e2.Z;
                if (area < 1e-7f) continue;
                // u and v say how far the point lies along each edge; it is inside when neither is
                // negative and their sum is at most 1. With e1 = (0,0,1), e2 = (1,0,0) and off =
                // (0.25,0,0.5), u is 0.5 and v is 0.25, so the point is inside and the height is
                // a.Y plus half of e1.Y and a quarter of e2.Y.
                float u = (off.Z * e2.X - off.X * e2.Z) / area, v = (e1.Z * off.X - e1.X * off.Z) / area;
                var y = a.Y + u * e1.Y + v * e2.Y;
                if (u >= 0 && v >= 0 && u + v <= 1 && y < ceiling) top = MathF.Max(top, y);
            }
        return top;
    }
}
