/*
 * Runs the town of a Menagerie for some seconds and checks where its animals are, whether they
 * react and whether they outlive a repainted world. The tests share a pattern: build, note
 * positions or objects, call or paint something, let time pass with Live, then compare. Objects
 * noted earlier stay usable as keys, and IsDestroyed tells whether a rebuild has replaced them.
 * Counts are checked beside the positions, because a check over an empty list would pass.
 */
namespace Reedhaven.Game.Tests;

public class WildlifeTests
{
    /// <summary>
    /// Both towns run through the same 200 steps, and the positions are written in round-trip form,
    /// so the smallest difference in a float fails the test.
    /// </summary>
    [Fact]
    public void TheSameTownHasTheSameAnimals()
    {
        string first;
        using (var m = new Menagerie())
        {
            m.Live(20);
            first = m.Describe();
        }
        using var again = new Menagerie();
        again.Live(20);
        Assert.Equal(first, again.Describe());
        foreach (var name in (string[])["Hen", "Cat", "Dog", "Koi", "Duckling", "MandarinM", "Sparrow", "Butterfly", "Firefly"]) Assert.Contains(name + " ", first);
    }

    /// <summary>
    /// Six rounds of 20 seconds at 0.4 hours a second are 48 hours, so the animals are watched
    /// through two whole days, with five strokes after each round.
    /// </summary>
    [Fact]
    public void EverybodyKeepsToTheirOwnGroundWhateverIsPainted()
    {
        using var m = new Menagerie();
        var painter = new Painter(m.Island.World, 5);
        for (var round = 0; round < 6; round++)
        {
            m.Live(20, rate: 0.4f, watch: Look);
            m.Paint(_ => painter.Strokes(5));
            // An unwatched step, in which the animals can answer to the rebuilt world before Look
            // judges them again.
            m.Live(0.1f);
        }

        void Look()
        {
            var w = m.Island.World;
            foreach (var o in m.Walkers)
            {
                int i = Grid.Cell(o.Position.X), j = Grid.Cell(o.Position.Z);
                // A yard counts as allowed ground whatever feature its cell has; elsewhere only
                // the four listed features will do, and the ground must be land in both cases.
                Assert.True(w.G(i, j) == Ground.Land && (w.F(i, j) is Feature.None or Feature.Tree or Feature.Path or Feature.Field || w.Yard(i, j) != 0), $"{o.Name} in {w.F(i, j)}");
                // Only the lower side is bounded, so an animal in the middle of a hop passes.
                Assert.True(o.Position.Y >= m.Island.Terrain.MeshHeightAt(o.Position.X, o.Position.Z) - 1e-4f, o.Name + " is in the ground");
            }
            foreach (var o in m.Swimmers)
                // A grebe may come up close to the bank.
                if (o.Name != "Grebe") Assert.True(WaterLife.Calm(w, m.Island.Terrain, o.Position.X, o.Position.Z, 0.04f), o.Name + " is not in calm water");
        }
    }

    [Fact]
    public void NoSwimmerIsStuck()
    {
        using var m = new Menagerie();
        var from = m.Swimmers.ToDictionary(o => o, o => o.Position);
        // Keeps the greatest distance from the start, not the last one, so a swimmer that circles
        // back to its first place still counts as moving. One that is destroyed keeps the value it
        // had reached.
        var far = from.Keys.ToDictionary(o => o, _ => 0f);
        m.Live(60, watch: () =>
        {
            foreach (var o in from.Keys)
                if (!o.IsDestroyed) far[o] = MathF.Max(far[o], Vector3.Distance(o.Position, from[o]));
        });
        Assert.True(from.Count > 50, $"{from.Count} swimmers");
        Assert.All(far, f => Assert.True(f.Value > 0.1f, $"{f.Key.Name} moved by {f.Value}"));
    }

    [Fact]
    public void AStrokeAtOneEndMovesNobodyAtTheOther()
    {
        using var m = new Menagerie();
        m.Live(5);
        var before = m.Walkers.Concat(m.Swimmers).Concat(m.Named("Sparrow")).ToDictionary(o => o, o => o.Position);
        // Cell numbers are positions plus 48, so this is the cell two in from the lowest corner of
        // the map: XMin - 46 lies in cell XMin + 2.
        var corner = new Vector3(m.Island.World.area.XMin - 46, 0, m.Island.World.area.YMin - 46);
        m.Paint(w => w.Paint(Tool.Land, [Grid.Cell(corner.X) + Grid.N * Grid.Cell(corner.Z)]));
        m.Live(0.1f);
        // Animals within 8 of the stroke may be moved or replaced. Those further off must be the
        // same objects, and 0.3 leaves room for what they walk or swim in the step.
        Assert.All(before.Where(b => Vector3.Distance(b.Value, corner) > 8), b =>
        {
            Assert.False(b.Key.IsDestroyed, b.Key.Name + " is gone");
            Assert.True(Vector3.Distance(b.Key.Position, b.Value) < 0.3f, b.Key.Name + " is elsewhere");
        });
    }

    [Fact]
    public void ANewCanalGetsItsFish()
    {
        // This paint runs before the town is populated, so the fish of the first canal belong to
        // the start.
        using var m = new Menagerie(paint: w =>
        {
            w.Paint(Tool.Erase, Grid.Rectangle(18, 18, 60, 60));
            w.Paint(Tool.Land, Grid.Rectangle(18, 18, 60, 60));
            w.Paint(Tool.Water, Grid.Rectangle(24, 30, 48, 4));
            w.BakeHeights();
        });
        var before = m.Named("Koi");
        Assert.NotEmpty(before);
        m.Paint(w =>
        {
            w.Paint(Tool.Water, Grid.Rectangle(24, 60, 48, 4));
            w.BakeHeights();
        });
        m.Live(0.1f);
        Assert.All(before, o => Assert.False(o.IsDestroyed));
        // The new canal starts at row 60, which is z = 12, and the old one at row 30, z = -18. A
        // koi beyond 10 can therefore only be in the new one.
        Assert.Contains(m.Named("Koi"), o => o.Position.Z > 10);
    }

    [Fact]
    public void AnimalsComeWhenTheyAreCalled()
    {
        using var m = new Menagerie();
        var (hen, cat, duck) = (m.Walkers.First(o => o.Name == "Hen"), m.Walkers.First(o => o.Name == "Cat"), m.Named("Duck")[0]);
        // The hen starts 0.4 from the grain and the cat 0.3 from the lure, both just outside the
        // distances checked below, so they pass only if they come nearer. The duck starts on its
        // feed and has to stay around.
        var (grain, lure, feed) = (hen.Position + new Vector3(0.4f, 0, 0), cat.Position + new Vector3(0, 0, 0.3f), duck.Position);
        Assert.True(Animals.CallHens(grain, 5.5f, 6) > 0);
        Assert.True(Animals.CallCats(lure, 6.5f, 4) > 0);
        Assert.True(WaterBirds.AttractFeed(feed, 6, 8) > 3);
        m.The<Koi>().Attract(m.Named("Koi")[0].Position, 6);
        Assert.Equal(1, ShaderGlobals.Vector("_FeedRipple").W);
        m.Live(3.5f);
        Assert.InRange(Flat(hen.Position - grain), 0, 0.3f);
        Assert.InRange(Flat(cat.Position - lure), 0, 0.25f);
        Assert.InRange(Flat(duck.Position - feed), 0, 0.6f);

        m.The<Animals>().Enabled = false;
        // The static call must find no cat while the component is disabled, even with a reach of
        // 99.
        Assert.Equal(0, Animals.CallCats(lure, 99, 4));
        m.The<Animals>().Enabled = true;
        m.Live(0.1f);
        Assert.NotEmpty(m.Walkers);

        // Leaves out the height, so slopes and hops do not count as distance.
        static float Flat(Vector3 v) => new Vector2(v.X, v.Z).Length();
    }

    [Fact]
    public void ATapOnAnAnimalMakesItHop()
    {
        using var m = new Menagerie();
        var eye = new SceneObject("Eye").Add<Camera>();
        foreach (var (animal, respond) in ((SceneObject, Func<Vector2, bool>)[])
            [(m.Walkers.First(o => o.Name == "Dog"), at => m.The<Animals>().Respond(eye, at)), (m.Named("Duck")[0], at => m.The<WaterBirds>().Respond(eye, at))])
        {
            eye.Object.Position = animal.Position + new Vector3(0, 2, -1);
            eye.Object.Rotation = Rotation.Look(animal.Position - eye.Object.Position);
            var at = eye.ToScreen(animal.Position);
            // A tap almost half a screen away from the animal must miss; without this a Respond
            // that says yes to everything would pass.
            Assert.False(respond(new Vector2(at.X, at.Y + 0.45f * App.ScreenHeight)));
            var before = animal.Position.Y;
            Assert.True(respond(new Vector2(at.X, at.Y)));
            m.Live(0.2f);
            Assert.True(animal.Position.Y > before + 0.04f, animal.Name);
        }
    }

    /// <summary>
    /// The first row has all that fireflies need; each of the others changes just one thing: the
    /// hour, the season or the weather.
    /// </summary>
    [Theory]
    [InlineData(21, Weather.Season.Summer, Weather.Kind.Clear, true)]
    [InlineData(13, Weather.Season.Summer, Weather.Kind.Clear, false)]
    [InlineData(21, Weather.Season.Spring, Weather.Kind.Clear, false)]
    [InlineData(21, Weather.Season.Summer, Weather.Kind.Rain, false)]
    public void FirefliesGatherOnMildSummerNights(float hour, Weather.Season season, Weather.Kind weather, bool come)
    {
        using var m = new Menagerie(hour, season);
        m.Sky.Set(weather);
        m.Live(3);
        Assert.Equal(come, m.The<Butterflies>().AttractFireflies(m.Named("Firefly")[0].Position, 6));
        // The objects exist even when no fireflies come, as the line above takes the first of them
        // in each case. What tells is whether their renderers are on.
        Assert.Equal(come, m.Named("Firefly").Count(o => o.Get<MeshRenderer>()!.Enabled) > 5);
    }

    [Fact]
    public void BirdsSitOnTheRoofsAndLeaveWhenStartled()
    {
        using var m = new Menagerie();
        var roofs = m.Island.Placed.Count;
        Assert.True(roofs > 10);
        var birds = m.Named("Sparrow");
        Assert.NotEmpty(birds);
        m.Live(1);
        Assert.All(birds, b => Assert.True(b.Position.Y > 0.6f, $"a sparrow at {b.Position}"));

        var before = birds.Select(b => b.Position).ToArray();
        // With a reach of 5, a fright at height 50 touches no bird, so nothing has flown before
        // the real one.
        Assert.Equal(0, Birds.Startle(new Vector3(0, 50, 0), 5));
        Assert.True(Birds.Startle(birds[0].Position, 1.5f) >= 3);
        m.Live(1.5f);
        Assert.True(Vector3.Distance(birds[0].Position, before[0]) > 0.3f);

        // At night they sleep out of sight.
        m.Live(10, rate: 1);
        // Ten seconds at one hour each have taken the clock from 13 to 23.
        Assert.All(m.Named("Sparrow"), b => Assert.False(b.Get<MeshRenderer>()!.Enabled));
    }

    [Fact]
    public void LeavesComeToRestOnTheGround()
    {
        using var m = new Menagerie(13, Weather.Season.Autumn);
        m.Live(60);
        var leaves = m.Island.Object.Find("Falling Leaves")!.Get<MeshRenderer>()!.Mesh!;
        // A leaf is six vertices in a row, and their mean is its middle. Vertices at the origin
        // are unused and dropped first; this holds as long as a leaf is either wholly there or
        // wholly at the origin, or the groups of six would shift.
        Vector3[] at = [.. leaves.Get<Vector3>(VertexAttribute.Position).Where(p => p != default).Chunk(6).Select(leaf => leaf.Aggregate((a, b) => a + b) / 6)];
        Assert.True(at.Length > 60, $"{at.Length} leaves");
        // Where the terrain lies below 0, a leaf has to stay at height 0 instead, less the same
        // small allowance.
        Assert.All(at, p => Assert.True(p.Y > MathF.Max(m.Island.Terrain.MeshHeightAt(p.X, p.Z), 0) - 0.02f, $"a leaf at {p}"));
    }
}
