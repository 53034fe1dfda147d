/*
 * Lets the crowd of the ruined town live through days, nights, blasts, new walls and floods, and
 * checks where its members end up. Open builds the same small town each time and sets the clock to
 * 13, Live moves the whole game on in steps of a tenth of a second, and Misplaced lists those who
 * stand where they can't be. The crowd is static and belongs to the current scene, so the tests
 * read it through WastelandZombies, and Dispose clears the scene and the static Quiet switch.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>The crowd of the ruined town: who stands where, how they find a way, and that nothing throws them off for good.</summary>
public sealed class LostTests : IDisposable
{
    readonly FrameLoop loop = new();
    Island island;
    /// <summary>
    /// Set by Open, which the constructor calls before any test runs.
    /// </summary>
    DayNight clock = null!;

    public LostTests() => island = Open();

    public void Dispose()
    {
        Scene.Clear();
        // The switch is static and would otherwise stay on for tests of other classes.
        WastelandLife.Quiet = false;
    }

    /// <summary>A road with houses on both sides, and a lake at its end.</summary>
    Island Open()
    {
        // Open is also called in the middle of a test, where the old world has to go first.
        Scene.Clear();
        // No crash or convoy draws them away.
        WastelandLife.Quiet = true;
        island = IslandScene.Build(WorldTheme.Wasteland);
        Fill(Tool.Erase, 18, 18, 60, 60);
        Fill(Tool.Path, 26, 46, 40, 1);
        Fill(Tool.Path, 44, 34, 1, 12);
        Fill(Tool.House, 28, 47, 14, 5);
        Fill(Tool.House, 46, 38, 10, 8);
        Fill(Tool.Water, 48, 50, 6, 4);
        island.Rebuild();
        clock = Scene.First<DayNight>()!;
        WastelandLife.Quiet = true;
        clock.hour = 13;
        Live(0.1f);
        return island;
    }

    void Fill(Tool tool, int i, int j, int width, int depth) => island.World.Paint(tool, Grid.Rectangle(i, j, width, depth));

    void Live(float seconds)
    {
        // Three seconds are 30 steps of 0.1.
        for (var n = 0; n < seconds * 10; n++) loop.Run(0.1f);
    }

    /// <summary>
    /// Column plus Grid.N times row, the same numbering that plots use; the remainder and the
    /// quotient by Grid.N give the two back.
    /// </summary>
    static int CellOf(Vector3 p) => Grid.CellOnMap(p.X) + Grid.N * Grid.CellOnMap(p.Z);

    /// <summary>Who is where he cannot be: in a house, in a pond on foot, or under the ground by day.</summary>
    List<string> Misplaced()
    {
        var houses = WastelandTown.Lots.SelectMany(static l => l.cells).ToHashSet();
        var wrong = new List<string>();
        foreach (var z in WastelandZombies.Everybody)
        {
            var cell = CellOf(z.At);
            var water = island.World.G(cell % Grid.N, cell / Grid.N) == Ground.Water;
            // The comparison works both ways: it finds somebody on foot in the water and also
            // somebody afloat on dry land. Those who are not Here are passed over.
            if (z.Here && (houses.Contains(cell) || water != z.Afloat)) wrong.Add($"{z.act} (at home {z.homeAct}) at {z.At}");
        }
        return wrong;
    }

    [Fact]
    public void TheSameTownHasTheSameCrowd()
    {
        var first = Crowd();
        Assert.True(first.Count > 60, $"only {first.Count}");
        Assert.Empty(Misplaced());
        Open();
        // Compares homes, seeds and bodies as text and in order, so a change in the order in which
        // the crowd is made fails too.
        Assert.Equal(first, Crowd());

        static List<string> Crowd() => [.. WastelandZombies.Everybody.Select(static z => $"{z.homeAct} {z.homeAt} {z.homeYaw} {z.seed} {z.body}")];
    }

    [Fact]
    public void AfterBlastsAndANightEachGoesOnWithWhatHeDid()
    {
        var busy = WastelandZombies.Everybody.Where(static z => z.Here).ToDictionary(static z => z, static z => (z.act, z.At));
        // The places are copied before the first blast, as each blast may move others whose turn
        // is still to come.
        foreach (var at in busy.Keys.Select(static z => z.At).ToArray()) WastelandZombies.Blast(at + new Vector3(0.1f, 0, 0.05f), 1.2f, 1.8f);
        Live(3);
        Assert.Contains(busy.Keys, static z => z.trip > 0);
        Assert.Empty(Misplaced());

        clock.hour = 23;
        Live(25);
        var (_, horde, hunting) = WastelandZombies.Stats();
        Assert.True(horde > 15 && hunting > 20, $"{horde} of the horde are out, {hunting} hunt");
        Assert.Empty(Misplaced());

        clock.hour = 10;
        // The way home may be long.
        Live(20);
        // Waits in steps of ten seconds, up to 400 in all, and stops as soon as nobody hunts any
        // more.
        for (var n = 0; n < 40 && WastelandZombies.Stats().Hunting > 0; n++) Live(10);
        Assert.Equal((busy.Count, 0, 0), WastelandZombies.Stats());
        Assert.Empty(Misplaced());
        foreach (var (z, (act, at)) in busy)
        {
            // Those who wander or sway may have changed over to something else. All others must be
            // at their old work, and those who push, sit or feed must be back on the very spot.
            if (act is not (WastelandZombies.Do.Wander or WastelandZombies.Do.Sway)) Assert.Equal(act, z.act);
            if (act is WastelandZombies.Do.Push or WastelandZombies.Do.Sit or WastelandZombies.Do.Feed) Assert.True(Vector3.Distance(at, z.At) < 0.03f, $"{act} is not back at {at}");
        }
    }

    /// <summary>A hill under the dancers, and a pond under somebody far outside, where neither road nor house changes with it.</summary>
    [Theory]
    [InlineData(Tool.Land)]
    [InlineData(Tool.Water)]
    public void WhatIsPaintedWhileTheyAreOutBuriesNobody(Tool tool)
    {
        clock.hour = 23;
        Live(4);
        var horde = WastelandZombies.Everybody.Where(static z => z is { Here: true, horde: true });
        // The one farthest from the middle gets a pond of a single cell under him. In the other
        // case the pattern always matches and only gives the dancer's place a name.
        if (tool == Tool.Water && horde.MaxBy(static z => z.At.Length()) is { } far) Fill(tool, Grid.CellOnMap(far.At.X), Grid.CellOnMap(far.At.Z), 1, 1);
        else if (horde.First(static z => z.dance >= 0).At is var at)
        {
            // One of them lies.
            Assert.Equal(1, WastelandZombies.Blast(at, 0.1f, 0.01f));
            Live(1);
            for (var n = 0; n < 4; n++) island.World.Sculpt(new Vector2(at.X, at.Z), new Vector2(at.X + 1, at.Z), 3, SculptMode.Hill, 0.6f);
        }
        island.Rebuild();
        Live(0.3f);
        Assert.Empty(Misplaced());
        // Feet may be at most 0.06 below the ground. Swimmers and those who are just sinking or
        // rising are left out.
        Assert.All(WastelandZombies.Everybody.Where(static z => z is { Here: true, sink: <= 0, Afloat: false }), z => Assert.True(z.At.Y > WastelandDressing.GroundY(island.Terrain, z.At.X, z.At.Z) - 0.06f, $"{z.act} at {z.At}"));
    }

    [Fact]
    public void ACallLeadsAroundALake()
    {
        // Beyond the water from the road
        var goal = new Vector3(Grid.CellX(51), 0, Grid.CellZ(57));
        var came = false;
        for (var n = 0; n < 150 && !came; n++)
        {
            // The call is renewed every second, since a single one would end before the way round
            // is done.
            WastelandZombies.Alert(goal, 13, 2);
            Live(1);
            Assert.Empty(Misplaced());
            came = WastelandZombies.Near(goal, 1.2f) > 0;
        }
        Assert.True(came);
    }

    [Fact]
    public void WhoIsShutOutBattersTheWall()
    {
        var goal = new Vector3(Grid.CellX(38), 0, Grid.CellZ(42));
        List<int> cells = [];
        // Gathers the rim of a square of five by five cells, 16 in all, with the goal in its
        // middle cell.
        for (var j = 40; j <= 44; j++)
            for (var i = 36; i <= 40; i++)
                if (i is 36 or 40 || j is 40 or 44) cells.Add(i + Grid.N * j);
        // Each wall is narrower than its cell, so gaps remain between neighbours. Nobody may use
        // them.
        var walls = cells.ConvertAll(static k => new Footing(new Vector2(Grid.CellX(k % Grid.N), Grid.CellZ(k / Grid.N)), Vector2.UnitX, new Vector2(0.3f, 0.05f)));
        WastelandZombies.SetHand(cells, [], walls);
        var strikes = 0;
        for (var n = 0; n < 60 && strikes < 3; n++)
        {
            WastelandZombies.Alert(goal, 9, 2);
            Live(1);
            Assert.Equal(0, WastelandZombies.Near(goal, 1.4f));
            // Counts those who hunt and are striking while closer than 0.15 to a wall. One who is
            // seen at it in three different seconds is enough.
            strikes += WastelandZombies.Everybody.Count(z => z.hunting && z.state is "Claw" or "Jab" or "Cross" && z.act == WastelandZombies.Do.Wander && walls.Exists(w => w.To(z.At) < 0.15f));
        }
        Assert.True(strikes >= 3);

        // Not even a blast throws somebody through a gap.
        for (var n = 0; n < 6; n++)
        {
            WastelandZombies.Alert(goal, 9, 6);
            Live(6);
            // The blast goes off just behind each of them as seen from the goal: for one 3 away it
            // is at 3.3, which throws him inwards against the walls.
            foreach (var z in WastelandZombies.Everybody)
                if (Vector3.Distance(z.At, goal) < 4) WastelandZombies.Blast(goal + 1.1f * (z.At - goal), 0.6f, 2);
            Live(1);
            Assert.Equal(0, WastelandZombies.Near(goal, 1.4f));
        }
    }

    /// <summary>By day before those who walk, at night before those who run to a house.</summary>
    [Theory]
    [InlineData(13)]
    [InlineData(23)]
    public void NobodyStaysInANewWallOrWalksOnTheSpotBeforeIt(float hour)
    {
        clock.hour = hour;
        Live(12);
        var walls = new List<Footing>();
        foreach (var z in WastelandZombies.Everybody.Where(static (z, n) => n % 4 == 0 && z is { Stands: true, Afloat: false }))
        {
            var (sin, cos) = MathF.SinCos(z.yaw * Maths.Radians);
            // One who walks gets the wall 0.3 before him, one who stands gets it right where he
            // is. This tests both being stopped and being pushed out.
            var ahead = Gait(z) ? 0.3f : 0;
            // The wall's axis (cos, -sin) is at right angles to the heading (sin, cos), so it lies
            // across the way.
            walls.Add(new Footing(new Vector2(z.At.X + ahead * sin, z.At.Z + ahead * cos), new Vector2(cos, -sin), new Vector2(0.4f, 0.05f)));
        }
        var cells = walls.ConvertAll(static w => CellOf(new Vector3(w.At.X, 0, w.At.Y))).Distinct().ToList();
        WastelandZombies.SetHand(cells, [], walls);

        var last = new Dictionary<WastelandZombies.Zombie, (Vector3 At, int Stuck)>();
        for (var n = 0; n < 40; n++)
        {
            Live(1);
            foreach (var z in WastelandZombies.Everybody.Where(static z => z is { Stands: true, Afloat: false }))
            {
                Assert.DoesNotContain(walls, w => w.To(z.At) <= 0);
                var (at, stuck) = last.GetValueOrDefault(z);
                // Somebody is stuck if he shows a moving gait but covers less than 0.03 in a
                // second at a run, or 0.002 at a walk or crawl. One good second sets the count
                // back to 0, and four bad ones in a row fail.
                stuck = Gait(z) && Vector3.Distance(at, z.At) < (z.state is "Jog" or "Run" ? 0.03f : 0.002f) ? stuck + 1 : 0;
                Assert.True(stuck < 4, $"{z.act}, {z.state} at {z.At}");
                last[z] = (z.At, stuck);
            }
        }

        // A gait whose animation stands still, or during a howl, is no walking on the spot.
        static bool Gait(WastelandZombies.Zombie z) => z.state is "Walk" or "Jog" or "Run" or "Crawl" && z.anim.Speed > 0 && z.howl <= 0;
    }

    [Fact]
    public void AtNightTheyFillTheMainRoadFromEndToEnd()
    {
        Fill(Tool.Path, 26, 45, 40, 2);
        Fill(Tool.House, 28, 40, 16, 5);
        island.Rebuild();
        clock.hour = 23;
        Live(90);
        // Seven stretches of four from x = -20 to 8, each with at least two on the road; its rows
        // 45 and 46 lie between z = -3 and -1.
        for (var x = -20; x < 8; x += 4)
        {
            var there = WastelandZombies.Everybody.Count(z => z.Here && z.At.Z is > -3 and < -1 && z.At.X >= x && z.At.X < x + 4);
            Assert.True(there > 1, $"{there} from {x} on");
        }
    }

    [Fact]
    public void APackWhosePlaceIsFloodedGoesElsewhere()
    {
        clock.hour = 23;
        Live(15);
        var before = WastelandZombies.Stats().Hunting;
        Fill(Tool.Water, 28, 45, 14, 1);
        island.Rebuild();
        Live(15);
        // Of 30 hunters at least 24 must still hunt: a pack whose place is under water looks for a
        // new one and does not give up.
        Assert.InRange(WastelandZombies.Stats().Hunting, 0.8f * before, before + 100);
    }

    /// <summary>The call itself is over before they are there.</summary>
    [Fact]
    public void ASiegeByNightReachesAFarCamp()
    {
        clock.hour = 23;
        Live(3);
        var camp = new Vector3(Grid.CellX(34), 0, Grid.CellZ(61));
        // The number summoned is only a promise; who really stands within 2 of the camp is counted
        // 90 seconds later.
        Assert.True(WastelandZombies.SummonSiege(camp) > 30);
        Live(90);
        var come = WastelandZombies.Near(camp, 2);
        Assert.True(come > 10, $"only {come} came");
    }

    [Fact]
    public void LeavingTheWorldEndsEverything()
    {
        Assert.True(WastelandZombies.Near(default, 60) > 0);
        Scene.Clear();
        // With the crowd gone a call must pass without an error, and every question below must
        // find nobody.
        WastelandZombies.Alert(default, 60, 10);
        Assert.Equal((0, 0, 0, 0, false), (WastelandZombies.Near(default, 60), WastelandZombies.SummonSiege(default), WastelandZombies.Blast(default, 60, 1), WastelandZombies.BeamStun(default, 60), WastelandZombies.Nearest(default, 60, out _)));
    }
}
