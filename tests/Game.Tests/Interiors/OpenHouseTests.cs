/*
 * Plays the interface by clicking buttons and pressing keys, and checks what becomes of the open
 * house, the camera and the values sent to the shaders. xUnit runs the constructor before each
 * test, so each begins with a new island, the edit tool in hand and the sheet of one chosen home
 * on screen, its rooms still closed. A test then opens the rooms, lets frames pass until the view
 * has caught up, and reads the state through Rooms.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>A house is opened, walked through and closed again from its sheet, while the town goes on around it.</summary>
public sealed class OpenHouseTests : PlayedInterface
{
    readonly Island island;
    readonly Camera eye;
    readonly Houses.Placed house;
    /// <summary>
    /// The camera's near distance before a house is opened, to which closing must return.
    /// </summary>
    readonly float near;

    public OpenHouseTests()
    {
        island = IslandScene.Build();
        Frames(3);
        Click("tool-Edit");
        (eye, near) = (Scene.MainCamera!, Scene.MainCamera!.Near);
        // The tests climb to a second storey, hence floors: 2. First throws if the island has no
        // such house.
        house = island.Placed.First(static p => Interiors.CanOpen(p) && p is { Recipe: Houses.Recipe.Home, floors: 2, FrontBays: > 2 });
        Scene.First<Toolbar>()!.Panel<EditSheet>().Choose(house.key);
        Frames(2);
    }

    /// <summary>
    /// Read anew at each use, because closing the house sets Interiors.Current to null; it can only
    /// be used while the rooms are open.
    /// </summary>
    static Interiors Rooms => Interiors.Current!;

    /// <summary>
    /// Either global is enough to count as a cut, so a closed house must have both switched off.
    /// </summary>
    static bool Cut => ShaderGlobals.Vector("_CutBox").W > 0 || ShaderGlobals.Vector("_CutRoomA").W > 0;

    [Fact]
    public void EachButtonLeadsWhereItSays()
    {
        Click("rooms-window");
        // The camera travels to its place over several frames, so its position is measured only
        // after 90 of them.
        Frames(90);
        Assert.Equal((Interiors.View.Open, 0, Rooms.MainRoom(0), near), (Rooms.view, Rooms.level, Rooms.room, eye.Near));
        Assert.True(Cut);
        LiesBesideTheSheet(Rooms.Corners());

        Rooms.Select(Rooms.items.First(static i => !i.Gone));
        Click("rooms-storey.up");
        // A change of storey must also move to a room up there and let go of the piece selected
        // below.
        Assert.Equal((1, 1, null), (Rooms.level, Rooms.RoomLevel(Rooms.room), Rooms.selected));
        Click("rooms-home");
        Frames(90);
        Assert.Equal((Interiors.View.Inside, 0.01f), (Rooms.view, eye.Near));
        // A point that KeepInside leaves unchanged already lies within its limits.
        Assert.Equal(eye.Object.Position, Rooms.KeepInside(eye.Object.Position));

        var seen = new HashSet<int>();
        // The moves must go round in a ring: with 3 rooms, three different ones are noted and the
        // third click leads back to one of them.
        for (var n = 0; n < Rooms.RoomsOnLevel; n++)
        {
            seen.Add(Rooms.room);
            Click("rooms-move");
        }
        Assert.Equal(Rooms.RoomsOnLevel, seen.Count);
        Assert.Contains(Rooms.room, seen);

        // Taken now, because after closing there is no Interiors left to ask.
        var floor = Rooms.Corners();
        (App.ScreenWidth, App.ScreenHeight) = (700, 500);
        Frames(3);
        Click("rooms-close");
        Assert.Equal((null, near, false), (Interiors.Current, eye.Near, Cut));
        Assert.NotNull(Find("rooms-home"));
        Frames(90);
        LiesBesideTheSheet(floor);
    }

    void LiesBesideTheSheet(Vector3[] floor)
    {
        // Bounds are in interface units, and the document's scale turns them into the pixels that
        // ToScreen gives.
        var head = Find("close")!.Parent!.Bounds;
        foreach (var corner in floor)
        {
            var at = eye.ToScreen(corner);
            Assert.InRange(at.X, 0, head.X * Scene.First<Document>()!.Settings.Scale);
            Assert.InRange(at.Y, 0, App.ScreenHeight);
        }
    }

    [Fact]
    public void TheOpenHouseOutlastsChangesAroundIt()
    {
        // Cells are numbered row by row, so k % N is the column and k / N the row.
        var far = Enumerable.Range(0, Grid.N * Grid.N).Last(k => island.World.Inside(k % Grid.N, k / Grid.N) && island.World.ground[k] == (byte)Ground.Water);
        // This stroke comes before the house is opened, so that the Undo further down changes the
        // town while the house is open.
        island.World.BeginStroke();
        island.World.Apply(Tool.Land, [far], StreetDensity.Original, CellBiome.Default);
        Assert.True(island.World.EndStroke());
        Settle();

        Click("rooms-home");
        Click("rooms-storey.up");
        Click("rooms-move");
        Click("rooms-build.decor");
        var chosen = Rooms.items.First(i => i.room == Rooms.room && !i.Gone);
        Rooms.Select(chosen);
        var (room, rooms) = (Rooms.room, Rooms);
        // A newly opened house shows MainRoom(0), so from another room a silent reopening would be
        // noticed.
        Assert.NotEqual(Rooms.MainRoom(0), room);

        island.World.Undo();
        Settle();
        Same();
        (App.ScreenWidth, App.ScreenHeight) = (700, 1000);
        Frames(3);
        Same();

        // With another tool in hand the house is closed, and the view stands before it.
        Scene.First<Brush>()!.SetTool(Tool.Tree);
        Frames(90);
        Assert.Null(Interiors.Current);
        Assert.False(Cut);
        Assert.InRange(Scene.First<IslandCamera>()!.polar, 0.8f, 1);

        // The Interiors itself is compared, so a replacement would fail even with equal state; the
        // piece is compared by name only.
        void Same() => Assert.Equal((rooms, room, 1, true, chosen.name, Interiors.View.Inside), (Rooms, Rooms.room, Rooms.level, Rooms.decorating, Rooms.selected?.name, Rooms.view));
    }

    [Fact]
    public void EscapeLetsGoOfThePieceThenOfTheFurnitureThenOfTheHouse()
    {
        Click("rooms-window");
        Click("rooms-build.decor");
        Rooms.Select(Rooms.items.First(static i => !i.Gone));
        // The pairs are decorating and whether a piece is selected. From (true, true) each Escape
        // takes one step back, and null stands for the closed house.
        foreach (var left in ((bool, bool)?[])[(true, false), (false, false), null])
        {
            Press(Key.Escape);
            Assert.Equal(left, Interiors.Current is { } rooms ? (rooms.decorating, rooms.selected is not null) : null);
        }
    }

    [Fact]
    public void LampsBurnWhenItIsDarkAndSomebodyIsAwake()
    {
        Click("rooms-window");
        var clock = Scene.First<DayNight>()!;
        // The clock is stopped and the weather no longer changes by itself, so only the values set
        // in each case decide about the lamps.
        clock.rate = 0;
        var weather = Weather.Instance!;
        (weather.auto, weather.autoSeason, weather.season) = (false, false, Weather.Season.Summer);
        foreach (var (hour, rain, share) in new[] { (20f, false, 1f), (23, false, 0), (5, false, 0), (12, true, 1), (12, false, 0.6f) })
        {
            clock.hour = hour;
            weather.kind = rain ? Weather.Kind.Storm : Weather.Kind.Clear;
            weather.Snap();
            Frames(2);
            var sent = ShaderGlobals.Array("_InLamp");
            // Dividing by the lamp's own strength leaves the share: 0.3 sent for a strength of 0.5
            // is 0.6. At most 24 lamps are compared.
            for (var n = 0; n < Math.Min(Rooms.joiner.lamps.Count, 24); n++)
            {
                // By day only dim rooms need them.
                var part = sent[n].W / Rooms.joiner.lamps[n].strength;
                Assert.True(MathF.Abs(part - share) < 0.001f || hour == 12 && !rain && part == 0, $"lamp {n} at {hour} burns at {part}");
            }
        }
    }
}
