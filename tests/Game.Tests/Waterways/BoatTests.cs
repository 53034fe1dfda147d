/*
 * Runs boats on painted towns and checks that they stay on water, do not lie in each other and
 * vanish with their canal. Town opens an island without its demo, adds BoatTraffic, lets the
 * caller paint and then rebuilds everything, and Boats finds the result by name. The long runs
 * drive a FrameLoop with fixed steps, so they do not depend on the clock. Chance.Dice is static
 * and the steering test seeds it, which is why Dispose puts Random.Shared back.
 */
namespace Reedhaven.Game.Tests;

public sealed class BoatTests : IDisposable
{
    public void Dispose()
    {
        Scene.Clear();
        Chance.Dice = Random.Shared;
    }

    static Island Town(Action<World> paint)
    {
        var island = IslandTests.Open(i => i.demoOnStart = false);
        island.Object.Add<BoatTraffic>();
        paint(island.World);
        island.RebuildAll();
        return island;
    }

    /// <summary>
    /// The list is a snapshot: after a rebuild it still holds the old objects, which lets a test
    /// ask whether they are alive.
    /// </summary>
    static List<SceneObject> Boats(Island island) => [.. island.Object.Children.Where(o => o.Name.StartsWith("Boat ", StringComparison.Ordinal))];

    /// <summary>An hour on the water of towns that nobody planned.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(11)]
    [InlineData(12)]
    public void NoBoatLeavesTheWaterOrLiesInAnother(int seed)
    {
        var island = Town(w =>
        {
            DemoLayout.Apply(w, true);
            // Seed 0 keeps the plain demo layout; the other seeds scatter 25 strokes over it.
            if (seed > 0) new Painter(w, seed).Strokes(25);
        });
        var boats = Boats(island);
        Assert.NotEmpty(boats);
        island.Enabled = false;
        var loop = new FrameLoop();
        var before = boats.ConvertAll(b => b.Position);
        var (travelled, together) = (0f, 0);
        for (var second = 0; second < 3600; second++)
        {
            // Four steps of 0.25 s make one second, so the outer loop covers an hour in 14,400
            // frames and looks at the boats once a second.
            for (var n = 0; n < 4; n++) loop.Run(0.25f);
            for (var n = 0; n < boats.Count; n++)
            {
                var at = boats[n].Position;
                // Round the corner of a narrow canal the bow swings over the bank
                foreach (var end in (float[])[-0.25f, 0, 0.25f])
                {
                    // A hull lies along its Right axis, so this tests one end, the middle and the
                    // other end. Ground below zero counts as water.
                    var p = at + boats[n].Right * end;
                    Assert.True(island.Terrain.HeightAt(p.X, p.Z) < 0, $"{boats[n].Name} is on land at {p} after {second} s");
                }
                // Taking only o below n counts each pair once, and a pair counts only while both
                // boats lie still.
                for (var o = 0; o < n; o++)
                    if (Lies(n) && Lies(o) && Touch(boats[n], boats[o])) together++;
            }
            // This needs a loop of its own: Lies compares with the positions of the second before,
            // so none may be overwritten until all pairs are checked.
            for (var n = 0; n < boats.Count; n++)
            {
                travelled += Flat(boats[n].Position - before[n]);
                before[n] = boats[n].Position;
            }
        }
        // Two that meet while a third is in their way
        Assert.True(together < 20, $"Boats lie in each other for {together} s");
        // This guards against boats that pass the checks above by never moving.
        Assert.True(travelled > 100 * boats.Count, $"{travelled} for {boats.Count} boats");

        static bool Touch(SceneObject a, SceneObject b)
        {
            // The centre of b is seen from a, long and narrow like the hull: an offset of 0.5
            // along and 0.1 across touches, 0.5 along and 0.3 across does not.
            var off = a.WorldToLocal.Point(b.Position);
            return MathF.Abs(off.X) < 0.8f && MathF.Abs(off.Z) < 0.2f;
        }

        bool Lies(int n) => Flat(boats[n].Position - before[n]) < 0.001f;
        static float Flat(Vector3 v) => new Vector2(v.X, v.Z).Length();
    }

    [Fact]
    public void WhoStillHasAWayStays()
    {
        // Height is set to zero, so only the place on the map is compared.
        static string Where(Island island) => string.Join(' ', Boats(island).Select(b => $"{b.Name} {b.Position with { Y = 0 }}"));

        var first = Where(Town(w => DemoLayout.Apply(w, true)));
        var island = Town(w => DemoLayout.Apply(w, true));
        Assert.Equal(first, Where(island));

        // A pond dug far inland changes nothing, a canal filled up sends its boats away
        var boats = Boats(island);
        island.World.Paint(Tool.Water, DemoLayout.Rect(24, 38, 24, 38));
        island.Rebuild();
        Assert.All(boats, b => Assert.True(b.Alive()));
        island.World.Paint(Tool.Land, DemoLayout.Rect(16, 31, 48, 32));
        island.Rebuild();
        // The boats are listed anew because some may be gone. Those that remain must be over a
        // water cell.
        Assert.All(Boats(island), b => Assert.Equal(Ground.Water, island.World.G(Grid.Cell(b.Position.X), Grid.Cell(b.Position.Z))));
    }

    /// <summary>A player who points anywhere, also at land, other boats and bridges.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void NobodySteersOutOfTheWater(int seed)
    {
        var island = Town(w =>
        {
            DemoLayout.Apply(w, true);
            new Painter(w, seed).Strokes(12);
        });
        island.Enabled = false;
        var loop = new FrameLoop();
        loop.Run(0.1f);
        BoatPilot.Boot();
        // Seeding just before the start makes the random targets below repeat for the same seed.
        Chance.Dice = new Random(seed);
        Assert.True(BoatPilot.StartAt(island));
        var boat = Scene.First<BoatPilot>()!.Object.Children.First(o => o.Name == "PilotWupengBoat");
        var (travelled, before) = (0f, boat.Position);
        for (var n = 0; n < 20_000; n++)
        {
            // At first it makes for a lantern by itself
            if (n == 2_000) Assert.True(BoatPilot.Collected > 0);
            // From frame 2,000 on, a new target comes every 100 frames, which is every 5 s at 0.05
            // s a frame. It is taken from the boat's present place, so it often points at a bank.
            if (n >= 2_000 && n % 100 == 0) BoatPilot.SteerTo(boat.Position + 8 * Chance.InSphere);
            if (n % 700 == 0) BoatPilot.Ring();
            loop.Run(0.05f);
            Assert.True(BoatPilot.Active);
            var p = boat.Position;
            Assert.True(island.Terrain.LandDistanceAt(p.X, p.Z) > 0.2f, $"Ashore at {p} after {n} frames");
            travelled += Vector3.Distance(p, before);
            before = p;
        }
        Assert.True(travelled > 50, $"Only {travelled}");

        // The water goes from under the boat
        island.Enabled = true;
        island.World.Paint(Tool.Land, island.World.AreaCells());
        island.RebuildAll();
        // The pilot gets one frame after the rebuild to end the ride, let go of the camera and
        // remove its boat.
        loop.Run(0.1f);
        Assert.False(BoatPilot.Active);
        Assert.False(IslandCamera.Hold);
        Assert.False(boat.Alive());
    }
}
