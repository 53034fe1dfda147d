/*
 * Plays the wasteland's events through simulated frames and checks that they clean up after
 * themselves, give way to changed ground and weather, and stop with the world. The constructor
 * empties a square, lays a road six cells long, silences the events that come by themselves and
 * sets clear weather, so a test starts from a known state. Tests trigger an event by name, let
 * time run with Pass and compare Traces, a text of what an event can alter. The last three tests
 * look at the convoy's route alone, without driving it.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>What happens by itself in the wasteland, and that nothing of it is left over.</summary>
public sealed class WastelandEventTests : IDisposable
{
    const int Road = 6;

    readonly FrameLoop loop = new();
    readonly WastelandLife life;

    public WastelandEventTests()
    {
        Scene.Clear();
        var island = IslandScene.Build(WorldTheme.Wasteland);
        Paint(island, Tool.Erase, 18, 60);
        Paint(island, Tool.Path, 40, 1);
        // Set before the first frame runs, so that no event of its own accord disturbs the traces.
        // The flag is static and outlives the scene, which is why Dispose resets it.
        WastelandLife.Quiet = true;
        Weather.Instance!.Set(Weather.Kind.Clear);
        life = Scene.First<WastelandLife>()!;
        Pass(0.2f);
    }

    public void Dispose()
    {
        WastelandLife.Quiet = false;
        Scene.Clear();
    }

    static void Paint(Island island, Tool tool, int from, int depth)
    {
        island.World.Paint(tool, Grid.Rectangle(from, from, tool == Tool.Path ? Road : depth, depth));
        island.Rebuild();
    }

    void Pass(float seconds)
    {
        // Time moves in frames of 0.1, rounded up: 0.25 seconds take three frames.
        for (var t = 0f; t < seconds; t += 0.1f) loop.Run(0.1f);
    }

    /// <summary>All that an event may have changed; its crater stays.</summary>
    string Traces()
    {
        // Names are sorted, so children in another order give the same text, and craters are left
        // out, since they may outlast their event.
        var things = life.Object.Find("Wasteland Life")!.Children.Select(static o => o.Name).Where(static n => !n.Contains("Crater")).Order();
        return $"{string.Join(' ', things)}, {Light.All.Count} lights, {Weather.Current} {Weather.Instance!.auto} {WastelandLife.SandWallOn} {WastelandLife.Flash}";
    }

    [Theory]
    [InlineData("SandWall", 14, 70)]
    [InlineData("Convoy", 6, 60)]
    [InlineData("Drop", 13, 125)]
    [InlineData("Crash", 4, 75)]
    [InlineData("Lightning", 0.1f, 12)]
    public void AnEventTakesEverythingAlongWhenItEndsOrIsStopped(string name, float midst, float end)
    {
        var before = Traces();
        Assert.True(WastelandLife.Trigger(name));
        Pass(midst);
        Assert.NotEqual(before, Traces());
        // Disabling the component in the middle must clear up at once, with no frame in between.
        // The second half of the test lets the same event run to its own end.
        life.Enabled = false;
        life.Enabled = true;
        Assert.Equal(before, Traces());

        WastelandLife.Trigger(name);
        Pass(end);
        Assert.Equal(before, Traces());
    }

    [Theory]
    [InlineData("Drop", 14, "lake")]
    [InlineData("Drop", 5, "lake")]
    [InlineData("Crash", 4, "lake")]
    [InlineData("Crash", 1, "hill")]
    [InlineData("Crash", 4, "road")]
    public void WhatComesDownGoesWithItsGround(string name, float down, string change)
    {
        // The second argument is how many seconds the event has run when the ground changes, so
        // the same event is caught at different stages.
        WastelandLife.Trigger(name);
        Pass(down);
        Assert.Contains(Left(), o => o.Name == name);
        var island = Scene.First<Island>()!;
        if (change == "road") island.World.Paint(Tool.Path, Grid.Rectangle(18, 18, 60, 60));
        else island.World.Sculpt(default, default, 30, change == "lake" ? SculptMode.Water : SculptMode.Hill, 1);
        island.Rebuild();
        // Runs on to 12 seconds after the trigger: 7 more when the ground changed at 5. After 14
        // seconds the difference is negative, and 0.2 still gives the world two frames to react.
        Pass(MathF.Max(0.2f, 12 - down));
        Assert.DoesNotContain(Left(), o => o.Name == name || o.Name.Contains("Crater"));

        IReadOnlyList<SceneObject> Left() => life.Object.Find("Wasteland Life")!.Children;
    }

    [Theory]
    [InlineData(Weather.Kind.Clear, true)]
    [InlineData(Weather.Kind.Storm, false)]
    public void TheFirstEventComesByItselfUnlessTheWeatherIsBad(Weather.Kind kind, bool comes)
    {
        Weather.Instance!.Set(kind);
        WastelandLife.Quiet = false;
        Pass(69);
        var before = Traces();
        var came = false;
        for (var n = 0; n < 20; n++)
        {
            Pass(0.1f);
            // Looks after each frame, because a short event could be over again by the end of
            // these two seconds.
            came |= Traces() != before;
        }
        Assert.Equal(comes, came);
    }

    [Fact]
    public void AClosedWorldHasNoEvents()
    {
        var heard = new List<(Clip Clip, float Volume)>();
        foreach (var name in WastelandLife.Events) Assert.True(WastelandLife.Trigger(name));
        Pass(12);
        Assert.True(WastelandLife.SandWallOn && WastelandWeather.Dust > 0);
        // One thunder rolls and another is on its way.
        AmbientAudio.Thunder(1, 0);
        AmbientAudio.Thunder(1, 0.5f);
        Pass(0.2f);
        Sound.Playing(heard);
        Assert.Contains(heard, static v => v.Clip.Name == "thunder");
        Scene.Clear();
        // The second thunder was due after 0.5 seconds and 0.2 have passed, so this second would
        // bring it out if it were still waiting.
        Pass(1);
        Sound.Playing(heard);
        // What answers the player's hand is short and may ring out.
        Assert.DoesNotContain(heard, static v => v.Clip.Length > 3);
        // The tuple is filled from left to right, so the leftovers are read before Trigger is
        // tried. Without a world it must refuse.
        Assert.Equal((false, 0, 0, 0, false), (WastelandLife.SandWallOn, WastelandWeather.Dust, WastelandLife.Flash, Light.All.Count, WastelandLife.Trigger("Drop")));
    }

    /// <summary>
    /// Fog comes back after the wall. A sandstorm that was there before gives way to clear weather,
    /// and a choice made while the wall passes wins over the weather before it.
    /// </summary>
    [Theory]
    [InlineData(Weather.Kind.Fog, null, Weather.Kind.Fog)]
    [InlineData(Weather.Kind.Sandstorm, null, Weather.Kind.Clear)]
    [InlineData(Weather.Kind.Fog, Weather.Kind.Drizzle, Weather.Kind.Drizzle)]
    public void ASandWallGivesTheWeatherBack(Weather.Kind before, Weather.Kind? chosenMeanwhile, Weather.Kind after)
    {
        var weather = Weather.Instance!;
        weather.Set(before);
        WastelandLife.Trigger("SandWall");
        Pass(20);
        Assert.Equal(Weather.Kind.Sandstorm, Weather.Current);
        if (chosenMeanwhile is { } chosen) weather.Set(chosen);
        Pass(50);
        Assert.Equal((after, false), (Weather.Current, weather.auto));
    }

    [Fact]
    public void TheConvoyDrivesTheWholeRoadAndOnOverOpenLand()
    {
        var route = life.RoadRoute()!;
        Assert.InRange(route.Points.Count, Road + 2, Road + 28);
        // Neighbouring points lie about 1 apart. Distances before the start or past the end are
        // held at the first and last point, as the next two checks show.
        Assert.All(route.Points.Zip(route.Points.Skip(1)), static pair => Assert.InRange(Vector3.Distance(pair.First, pair.Second), 0.99f, 1.2f));
        Assert.Equal(route.Points[0], route.At(-1));
        Assert.Equal(route.Points[^1], route.At(route.Length + 1));
        Assert.Equal(1.5f, Vector3.Distance(route.Points[0], route.At(1.5f)), 0.01f);
    }

    [Fact]
    public void TheConvoyDrivesStraightAlongASlantedRoad()
    {
        var island = Scene.First<Island>()!;
        island.World.Paint(Tool.Erase, Grid.Rectangle(40, 40, Road, 1));
        // Each row has two cells and starts one further along. The old road is erased first, so
        // that the route can come from this one alone.
        for (var n = 0; n < 20; n++) island.World.Paint(Tool.Path, Grid.Rectangle(30 + n, 30 + n, 2, 1));
        island.Rebuild();
        // It begins at either end.
        for (var k = 0; k < 8; k++)
        {
            var points = life.RoadRoute()!.Points;
            for (var n = 2; n < points.Count; n++)
            {
                Vector3 before = points[n - 1] - points[n - 2], after = points[n] - points[n - 1];
                // The dot product over both lengths is the cosine of the turn, and 0.8 allows
                // about 37 degrees. A route that followed the cell steps would turn by 90 degrees
                // and give 0.
                Assert.True(Vector3.Dot(before, after) > 0.8f * before.Length() * after.Length(), $"a sharp turn at {points[n - 1]}");
            }
        }
    }

    [Fact]
    public void TheConvoyPassesAWreckWhereNothingElseStands()
    {
        var island = Scene.First<Island>()!;
        island.World.Paint(Tool.Erase, Grid.Rectangle(40, 40, Road, 1));
        island.World.Paint(Tool.Path, Grid.Rectangle(22, 18, 2, 56));
        island.Rebuild();
        Vector3[] standing = [.. WastelandTown.Things.Where(static t => t.id == "apoc.bus-shelter").Select(static t => t.at)];
        Assert.NotEmpty(standing);
        // Something that the player has moved onto the road
        var own = new Vector3(-25.2f, Grid.LandH, 5);
        var lab = Scene.First<BuildLab>()!;
        // Adopt leaves the new piece selected, which is how the next line reaches it to free it
        // from the grid and move it.
        lab.Adopt("td.TD_Fridge", default, 0, 1, null);
        (lab.pieces.sel!.free, lab.pieces.sel.c) = (true, new Vector2(own.X, own.Z));
        Pass(1);
        // It begins on either lane.
        for (var n = 0; n < 8; n++)
        {
            var route = life.RoadRoute()!;
            // The route is sampled each 0.1, since its points lie too far apart to show how
            // closely it passes between them.
            for (var s = 0f; s < route.Length; s += 0.1f) Assert.All([.. standing, own], at => Assert.True(Vector3.Distance(route.At(s), at) > 0.25f));
        }
    }
}
