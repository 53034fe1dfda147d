/*
 * Plays through the decorating of rooms on a full island and checks that edits are single undo
 * steps, that pieces survive damaged sheets, and that a drag ends cleanly. OpenWith finds a
 * furnished house, edits go through Interiors into the sheets of the World, and Frames lets the
 * scene catch up. That rebuilds the rooms and replaces the item objects, so a piece held from
 * before an edit is old and has to be found again by name.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>What the player does to rooms must never be lost, and always be undone by one step.</summary>
public sealed class DecoratingTests : PlayedInterface
{
    readonly Island island;

    public DecoratingTests()
    {
        island = IslandScene.Build();
        Frames(3);
    }

    World World => island.World;

    /// <summary>Opens the first house that has such a piece, with the roof off and the piece's room shown.</summary>
    Interiors OpenWith(string id, out Interiors.Item piece)
    {
        // Houses that cannot be opened, or whose piece is boxed or deleted, are passed over. The
        // level is set from the piece's room, so a piece upstairs is in view as well.
        foreach (var p in island.Placed)
        {
            if (Interiors.Open(island, p, Interiors.View.Open) is not { } it || it.items.Find(i => i.id == id && !i.Gone) is not { } found) continue;
            it.decorating = true;
            (it.room, piece) = (found.room, found);
            it.SetLevel(it.RoomLevel(it.room));
            return it;
        }
        throw new InvalidOperationException($"No house has {id}");
    }

    static Interiors.Item Find(Interiors it, string name) => it.items.Find(i => i.name == name)!;

    [Fact]
    public void EveryEditIsOneStepAndOneUndoTakesItBack()
    {
        // The order matters, because each edit stays in place for the next. New pieces are named
        // by number: the vase is p0, the stool p1 and the scroll p2, so another Add in front would
        // shift the names used further down. Taking out of the box needs the step that put the
        // chests in, and deleting them comes after their last use.
        var it = OpenWith("chests", out var chests);
        (string Name, Func<bool> Edit)[] edits =
        [
            ("a vase on the chests", () => it.Add("vase")),
            ("a stool", () => it.Add("stool")),
            ("a scroll", () => it.Add("scroll")),
            ("a lantern", () => it.Add("lantern")),
            ("a second stool", () => it.Copy(Find(it, "p1"))),
            ("turned", () => it.Rotate(Find(it, "p1"))),
            ("moved with the vase", () => Done(() => it.Move(Now(), chests.room, Now().c + new Vector3(0, 0, 0.03f), Now().q))),
            ("hung elsewhere", () => Done(() => it.MoveOnWall(Find(it, "p2"), it.room, 1, it.rooms[it.room].Mid.X, 0.25f))),
            ("painted", () => Done(() => it.SetColour(Now(), 2))),
            ("into the box", () => Done(() => it.PutAway(Now()))),
            ("out of the box", () => it.TakeOut(Now())),
            ("deleted", () => Done(() => it.Delete(Now()))),
            ("a floor", () => Done(() => it.SetFloor(it.room, "tiles"))),
            ("a wall", () => Done(() => it.SetWall(it.room, "half"))),
            ("a ceiling", () => Done(() => it.SetCeil(it.room, "coffer"))),
            ("a partition", () => Done(() => it.SetPartition("0.0.1", "lattice"))),
            ("rearranged", () => Done(it.Rearrange)),
            ("cleared", () => Done(() => it.ClearAll())),
        ];
        foreach (var (name, edit) in edits)
        {
            var (json, rooms) = (World.ToJson(), it.Snapshot());
            Assert.True(edit(), name);
            Frames(1);
            var (changed, changedRooms) = (World.ToJson(), it.Snapshot());
            // The snapshot of the rooms need not show a new ceiling, so there only the stored
            // world has to change.
            Assert.True(json != changed && (rooms != changedRooms || name == "a ceiling"), name);

            World.Undo();
            Frames(1);
            Assert.True(json == World.ToJson() && rooms == it.Snapshot(), name);
            // Redo checks the way forward and also leaves the edit standing for the next one.
            World.Redo();
            Frames(1);
            Assert.True(changed == World.ToJson() && changedRooms == it.Snapshot(), name);
        }

        // Rooms are built anew after each edit, so a piece is looked up by its name.
        Interiors.Item Now() => Find(it, chests.name);
        static bool Done(Action edit)
        {
            edit();
            return true;
        }
    }

    [Fact]
    public void WhatStandsOnAPieceGoesWithIt()
    {
        var it = OpenWith("chests", out var chests);
        for (var i = 0; i < 2; i++)
        {
            Assert.True(it.Add("burner"));
            Frames(1);
        }
        Assert.All(Burners(), b => Assert.False(b.Gone));
        // Offsets from the middle of the chests, to be compared with those after the turn.
        var before = Burners().ConvertAll(b => b.c - chests.c);

        // Turned by a quarter, what was to the right is now behind.
        var here = Find(it, chests.name);
        var middle = it.rooms[here.room].Mid with { Y = here.c.Y };
        it.Move(here, here.room, middle, here.q + 1);
        Frames(1);
        Assert.Equal(2, Burners().Count(b => !b.Gone));
        // A quarter turn takes an offset (x, y, z) to (z, y, -x): a burner at (0.1, y, 0) ends at
        // (0, y, -0.1). Both lists are paired by position, so the order of the pieces must survive
        // the rebuild.
        Assert.All(Burners().Zip(before), p => Assert.True(Vector3.Distance(p.First.c - middle, new Vector3(p.Second.Z, p.Second.Y, -p.Second.X)) < 0.001f));

        it.Delete(Find(it, chests.name));
        Frames(1);
        // Deleting the chests does not delete what the player put on them: the burners go to the
        // box.
        Assert.All(Burners(), b => Assert.True(b.boxed && !b.deleted));

        List<Interiors.Item> Burners() => it.items.FindAll(i => i.id == "burner" && i.placed);
    }

    /// <summary>The house is painted over, sold, or read from a damaged file: whatever the player added is still there.</summary>
    [Fact]
    public void ThePlayersPiecesStandOrLieInTheBox()
    {
        var it = OpenWith("chests", out _);
        string[] added = ["vase", "counter", "scroll", "lantern", "bench", "wall_lamp", "canopy_bed"];
        foreach (var id in added)
        {
            it.Add(id);
            Frames(1);
        }
        var count = it.items.Count(i => i.placed);
        // Not each of the seven pieces has to find room in this house, but with too few the checks
        // below would mean little.
        Assert.True(count >= 5);

        var (saved, key, arrangement) = (World.ToJson(), it.house.key, it.Snapshot());
        Assert.True(World.FromJson(saved));
        it.Rebuild();
        Assert.Equal(arrangement, it.Snapshot());

        // The sheet under all other houses of the town
        foreach (var other in island.Placed.Where(Interiors.CanOpen))
        {
            var own = other.key;
            // Under the borrowed key the other house reads the furnished sheet, though its rooms
            // may differ in number and size. The own key is put back so that the next houses are
            // not mixed up.
            other.key = key;
            var there = Interiors.Open(island, other, Interiors.View.Open)!;
            AllStandOrLie(there, count);
            other.key = own;
        }

        var sheet = World.House(key);
        // Too few fields, a room that may not exist, words for numbers, NaN, 1e39 beyond a float,
        // a turn beyond an int, an unknown piece.
        string[] damaged =
        [
            "", "b", "vase", "vase b b b b", "vase 0.0.0", "bench 9.9.9 0.1 0.1 0", "bench 0.0.0 x 0.1 0", "bench 0.0.0 NaN 0.1 0", "bench 0.0.0 0.1 1e39 0",
            "bench 0.0.0 0.1 0.1 99999999999", "scroll 0.0.0 1 0.2 Infinity", "scroll 0.0.0 -7 0.2 9", "nothing 0.0.0 0.1 0.1 0", "vase 0.0.0 0.1 0.1 0 -5",
        ];
        // Numbers from 100 on keep clear of the pieces added above. A damaged entry may still
        // yield a piece, so the count is only a lower bound.
        for (var i = 0; i < damaged.Length; i++) sheet.Set($"in:p/{100 + i}", damaged[i]);
        var first = it.items.Find(i => !i.placed)!.name;
        // Moves of the house's own pieces begin with "m": "bench 9.9.9 0.1 0.1 0" becomes "m 9.9.9
        // 0.1 0.1 0". Each value overwrites the one before and is read afresh.
        foreach (var value in damaged) Read("in:x/" + first, value.Replace("bench", "m"));
        Read("in:c/" + first, "77");
        Read("in:n", "lost");
        Read("in:reroll", "-3");

        void Read(string slot, string value)
        {
            sheet.Set(slot, value);
            var again = Interiors.Open(island, island.Placed.First(p => p.key == key), Interiors.View.Open)!;
            again.Rebuild();
            AllStandOrLie(again, count);
        }

        static void AllStandOrLie(Interiors it, int count)
        {
            Assert.True(it.items.Count(i => i.placed) >= count);
            foreach (var i in it.items)
            {
                if (i.Gone) continue;
                var r = it.rooms[i.room];
                var middle = (i.lo + i.hi) / 2;
                // Clamp returns the point unchanged only inside the room. NaN equals nothing, not
                // even itself, so a piece at NaN fails too.
                Assert.True(Vector3.Clamp(middle, r.lo, r.hi) == middle, $"{i.name} {i.label} is at {middle} in a room from {r.lo} to {r.hi}");
            }
        }
    }

    /// <summary>A friend's code may hold anything, and each piece takes time and memory.</summary>
    [Fact]
    public void ARoomHoldsWhatFitsAndTheRestIsInTheBox()
    {
        var it = OpenWith("chests", out var chests);
        var (room, sheet) = (Interiors.RoomKey(it.rooms[chests.room]), World.House(it.house.key));
        string[] heap = [$"stool {room} 0.2 0.2 0", $"lantern {room} 0.2 0.2 0", $"scroll {room} 1 0.2 0.25"];
        // A thousand of each kind, all in one place: one of each can stand, and the others of its
        // kind find the place taken.
        for (var n = 0; n < 3000; n++) sheet.Set($"in:p/{n}", heap[n % 3]);
        it.Rebuild();

        Assert.Equal(["stool", "lantern", "scroll"], it.items.Where(i => i.placed && !i.Gone).Select(i => i.id));
        // Of the 2997 that cannot stand, only a part is held as items in the box, which bounds
        // time and memory. The last entry stays on the sheet all the same, so nothing is lost.
        Assert.InRange(it.Boxed.Count, 100, 500);
        Assert.True(sheet.Has("in:p/2999"));
        Assert.False(it.Add("stool"));
    }

    [Fact]
    public void NoPieceIsWrittenOverWhenTheNumberIsLost()
    {
        var it = OpenWith("chests", out _);
        it.Add("bench");
        Frames(1);
        // Without the stored number a new piece could begin at the first name again and replace
        // the bench.
        World.House(it.house.key).Clear("in:n");
        it.Add("stool");
        Frames(1);
        Assert.Equal(["bench", "stool"], it.items.Where(i => i.placed).Select(i => i.id));
    }

    /// <summary>An undo in the midst of a drag replaces all pieces under the hand.</summary>
    [Fact]
    public void ADragEndsWhereItMust()
    {
        var it = OpenWith("bench", out var bench);
        // Gives the world a step that the undo in the midst of the last drag can take back; the
        // colour -1 at the end shows that it did.
        it.SetColour(bench, 1);
        Frames(1);
        bench = Find(it, bench.name);
        var view = Scene.First<IslandCamera>()!;
        view.Set(it.house.frame.Point(bench.c), 4, 0.5f, it.FrontAzimuth);
        Frames(1);
        var (from, json) = (OnScreen(bench.c), World.ToJson());

        Do(InputEventKind.MouseDown, from);
        Assert.Equal(bench, it.Pressed);
        Assert.True(IslandCamera.Hold);
        Pull(30);
        Assert.NotEqual("-", it.DragAt);
        // Written in the form of DragAt, so the search below can tell a new place from the one
        // where the bench stands.
        var start = FormattableString.Invariant($"{bench.c:0.000} q {bench.q}");
        // The right button ends the drag while the left is still down; the later release of the
        // left must then change nothing.
        Do(InputEventKind.MouseDown, from, button: MouseButton.Right);
        Assert.Equal(("-", false), (it.DragAt, IslandCamera.Hold));
        Do(InputEventKind.MouseUp, from, button: MouseButton.Right);
        Do(InputEventKind.MouseUp, from);
        Assert.Equal(json, World.ToJson());

        // Let go over a free place, the piece stands there, and one step takes it back.
        Do(InputEventKind.MouseDown, from);
        var room = it.rooms[bench.room];
        // Tries up to 100 points on the floor, ten by ten: n = 37 lies at 7/10 of the width and
        // 3/10 of the depth. It stops where the piece may stand and has really moved.
        for (var n = 0; n < 100 && !(it.DragOk && it.DragAt != start); n++)
            Do(InputEventKind.MouseMoved, OnScreen(new Vector3(room.lo.X + room.W * (n % 10) / 10, room.lo.Y, room.lo.Z + room.Dp * (n / 10) / 10)));
        Assert.True(it.DragOk);
        // The release comes at the old pixel, yet the bench must have moved: the last mouse move
        // decides the place.
        Do(InputEventKind.MouseUp, from);
        Frames(1);
        Assert.NotEqual(bench.c, Find(it, bench.name).c);
        World.Undo();
        Frames(1);
        Assert.Equal((bench.c, json), (Find(it, bench.name).c, World.ToJson()));

        Do(InputEventKind.MouseDown, from);
        Pull(30);
        World.Undo();
        Frames(1);
        // The hand moves on after the undo, but the pressed piece is gone, so no drag may go on
        // and the camera must be free.
        Pull(60);
        Assert.Equal(("-", false), (it.DragAt, IslandCamera.Hold));
        Do(InputEventKind.MouseUp, from);
        Assert.Equal(-1, Find(it, bench.name).colour);

        Vector2 OnScreen(Vector3 p) => Pixel(it.house.frame.Point(p));

        void Pull(float far)
        {
            // Each step is measured from the first pixel, not from the last one: Pull(30) visits
            // 6, 12, 18, 24 and 30 to the right.
            for (var i = 1; i <= 5; i++) Do(InputEventKind.MouseMoved, from + new Vector2(far * i / 5, 0));
        }
    }
}
