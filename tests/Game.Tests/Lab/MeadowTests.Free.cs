/*
 * Places, stacks, tilts, groups and drags pieces that keep to no grid, with a small catalogue of
 * its own so that sizes are known. Draw works in map units from the middle, Pull in pixels, and
 * Pixel leads from a point in space to the picture. Each stage compares the stored world or the
 * group with what it was before, so later stages build on the pieces left by earlier ones.
 */
namespace Reedhaven.Game.Tests;

// Pieces that stand without a grid
public sealed partial class MeadowTests
{
    public override void Dispose()
    {
        // FreeOn is remembered in the preferences, and would otherwise reach into the tests that
        // follow.
        Preferences.Delete("lab.free.island");
        base.Dispose();
    }

    [Fact]
    public void PartsAreStackedTiltedCopiedAndTakenBack()
    {
        // The box is 0.3 high, which gives the heights 0, 0.3 and 0.6 expected of the tower.
        lab.catalog = new BuildCatalog { entries = [new() { id = "box", name = "box", group = "构件", size = new Vector3(0.4f, 0.3f, 0.4f) }] };
        lab.SetTool(BuildLab.Mode.Place);
        lab.pieces.FreeOn = true;
        lab.pieces.placeId = "box";
        See(middle, 4);

        // On the ground, on top of that, and at its side
        var empty = World.ToJson();
        Draw(new Vector2(0));
        Tap(0, 0.3f, 0);
        Tap(0, 0.6f, 0);
        var tower = lab.pieces.Standing.ToArray();
        Assert.Equal([0, 0.3f, 0.6f], tower.Select(static p => p.y), (a, b) => MathF.Abs(a - b) < 0.02f);
        Assert.All(tower, p => Assert.True(Vector2.Distance(p.c, tower[0].c) < 0.04f));
        Assert.All(tower, static p => Assert.Empty(p.cells));

        // A piece that is pulled to the side of another stands beside it, level and flush.
        Draw(new Vector2(0.9f, -0.5f));
        Chip("调整");
        var loose = lab.pieces.Standing.Last();
        Assert.Equal(0, loose.y);
        var before = World.ToJson();
        See(middle, 4);
        // The places are read once and used for three pulls, which holds only while the view stays
        // as it was just set.
        var handles = lab.hand.Handles(Scene.MainCamera!).Select(static h => (h.Handle.kind, Flip(h.Place))).ToArray();
        Assert.Equal([BuildLab.Drag.Height, BuildLab.Drag.Turn, BuildLab.Drag.Tilt], handles.Select(static h => h.kind));
        foreach (var (kind, at) in handles)
        {
            // One slanting pull serves all three handles, and because it goes both sideways and
            // up, the tilt must show in pitch and roll alike.
            Pull(at, at + new Vector2(20, -30), at + new Vector2(40, -60));
            Assert.True(kind switch { BuildLab.Drag.Height => loose.y > 0.1f, BuildLab.Drag.Turn => loose.yaw % 360 != 0, _ => loose.pitch != 0 && loose.roll != 0 }, kind.ToString());
            World.Undo();
            Frames(2);
            Assert.Equal(before, World.ToJson());
            // The piece is fetched and chosen anew after the undo, because the next handle acts on
            // the selection.
            loose = lab.pieces.sel = lab.pieces.Standing.Last();
        }

        // The whole tower is gathered, copied and turned; four quarter turns change nothing.
        lab.pieces.sel = lab.pieces.Standing.First();
        Chip("选整栋");
        // The loose box does not touch the tower and stays out, so copying makes 4 + 3 = 7 pieces
        // and removing the group leaves 4.
        Assert.Equal(3, lab.pieces.Group.Count());
        Chip("整组复制");
        Assert.Equal(7, lab.pieces.Standing.Count());
        var places = lab.pieces.Group.Select(static p => p.c).ToArray();
        for (var n = 0; n < 4; n++) Chip("整组转90°");
        Assert.Equal(places, lab.pieces.Group.Select(static p => p.c), (a, b) => Vector2.Distance(a, b) < 0.001f);
        Chip("整组拆掉");
        Assert.Equal(4, lab.pieces.Standing.Count());
        while (World.ToJson() != empty && World.CanUndo) World.Undo();
        Frames(30);
        Assert.Empty(lab.pieces.built);

        // Aims at a height above the ground, so that the tap meets the top of the box below and
        // not the land behind it.
        void Tap(float x, float y, float z) => Pull(Pixel(new Vector3(middle.X + x, Grid.LandH + y, middle.Y + z)));
    }

    /// <summary>
    /// Runs the action of the chip directly, so it need not be on the screen; a label that is not
    /// there throws.
    /// </summary>
    void Chip(string label)
    {
        lab.Panel().SelectMany(static r => r.chips).First(c => c.label == label).action();
        Frames(2);
    }

    /// <summary>What lay out there would come back somewhere else.</summary>
    [Fact]
    public void NothingIsPlacedOutsideTheMap()
    {
        lab.catalog = new BuildCatalog { entries = [new() { id = "crate", name = "crate", group = "小品", size = new Vector3(0.3f) }] };
        lab.SetTool(BuildLab.Mode.Place);
        (lab.pieces.FreeOn, lab.pieces.placeId) = (true, "crate");
        var before = World.ToJson();
        foreach (var tilt in (float[])[1.3f, 1.5f])
        {
            Scene.First<IslandCamera>()!.Set(new Vector3(middle.X, Grid.LandH, middle.Y), 3, tilt, 0);
            Frames(2);
            Scene.First<Toolbar>()!.CloseSheets();
            // Near the upper edge of the picture, where the view goes out beyond the map.
            Pull(new Vector2(640, 30));
            Frames(40);
            Assert.Equal((before, 0), (World.ToJson(), lab.pieces.built.Count));
        }
    }

    /// <summary>A foot on a slope is above the lowest corner, and yet the piece does not hang in the air.</summary>
    [Fact]
    public void PiecesAreDraggedOverAHillAndStandOnIt()
    {
        World.BeginStroke();
        // Six passes within one stroke raise a hill in the middle; the crates are set down to the
        // left of it.
        for (var n = 0; n < 6; n++) World.Sculpt(middle, middle + new Vector2(0.1f, 0), 2, SculptMode.Hill, 0.1f);
        World.EndStroke();
        Settle();
        lab.catalog = new BuildCatalog { entries = [new() { id = "crate", name = "crate", group = "小品", size = new Vector3(0.3f) }] };
        lab.SetTool(BuildLab.Mode.Place);
        (lab.pieces.FreeOn, lab.pieces.placeId) = (true, "crate");
        See(middle, 7);
        foreach (var z in (float[])[0, 0.8f]) Draw(new Vector2(-2.4f, z));
        var (beside, crate) = (lab.pieces.built[0], lab.pieces.built[1]);
        Chip("选整栋");
        // From here on a tap adds a piece to the group or takes it out, instead of choosing it
        // alone.
        Chip("点选多件");
        Pull(Ground(beside.c));
        Assert.Equal(2, lab.pieces.Group.Count());
        Assert.DoesNotContain(lab.Panel(), static r => r.selection);
        var heights = new List<float>();
        Do(InputEventKind.MouseDown, Ground(crate.c));
        // Steps of 0.2 lead from -2.4 to 2.4, right across the hill, and both feet are checked at
        // every step.
        for (var n = 1; n <= 24; n++)
        {
            Do(InputEventKind.MouseMoved, Ground(middle + new Vector2(-2.4f + 0.2f * n, 0.8f)));
            foreach (var p in lab.pieces.Group) Assert.Equal(lab.GroundAt(p.c), lab.pieces.PropFoot(p).Y, 0.01f);
            heights.Add(lab.GroundAt(crate.c) - Grid.LandH);
        }
        Do(InputEventKind.MouseUp, Ground(crate.c));
        // The crate must really have been up on the hill and down again, or the checks on the way
        // would have proved little.
        Assert.True(heights.Max() > 0.3f && heights[^1] < 0.1f, string.Join(", ", heights));
        // A tap takes out what a pull has moved.
        Assert.Equal(2, lab.pieces.Group.Count());
        See(crate.c, 7);
        Pull(Ground(crate.c));
        Assert.Equal([beside], lab.pieces.Group);

        Vector2 Ground(Vector2 at) => Pixel(new Vector3(at.X, lab.GroundAt(at), at.Y));
    }
}
