/*
 * Builds by hand in the wasteland through the lab's buttons, mouse and panel, and checks what is
 * placed, saved, drawn and chosen. The constructor clears the ground around yard, points the
 * camera at it, lets the scene settle and opens the lab, in that order. Some tests place pieces
 * with the mouse, others put them straight into lab.pieces. Either way frames must run before the
 * result is read, as the lab takes up changes while they pass.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>What is built by hand in the wasteland, with the mouse on the lab's own buttons.</summary>
public sealed class WastelandLabTests : PlayedInterface
{
    static readonly Vector2 yard = new(9, 9);

    readonly Island island;
    readonly BuildLab lab;
    World World => island.World;

    public WastelandLabTests()
    {
        island = IslandScene.Build(WorldTheme.Wasteland);
        World.Paint(Tool.Erase, Grid.Rectangle(50, 50, 16, 16));
        lab = Scene.First<BuildLab>()!;
        Scene.First<IslandCamera>()!.Set(new Vector3(yard.X, Grid.LandH, yard.Y), 4, 0.6f, 0);
        Settle(120);
        Click("tool-Custom");
    }

    public override void Dispose()
    {
        // This preference is kept outside the scene and would carry over into the next test.
        Preferences.Delete("lab.free.wasteland");
        base.Dispose();
    }

    [Fact]
    public void ACarIsPlacedPaintedRustedAndTakenBack()
    {
        Assert.Equal([BuildLab.Mode.Place, BuildLab.Mode.Terrain, BuildLab.Mode.Loop, BuildLab.Mode.Erase], BuildLab.ToolsNow.Select(static t => t.Mode));
        Assert.Equal(BuildLab.Mode.Place, lab.mode);
        Click("lab-Place");
        Click("lab-全部");
        Click("lab-丧尸互动");
        Click("lab-废弃警车路障");
        Scene.First<Toolbar>()!.CloseSheets();
        Frames(2);
        Pull(Pixel(yard));
        var car = Assert.Single(lab.pieces.Standing);
        Assert.True(car.free);

        var plain = World.ToJson();
        // The panel is asked for anew at each press, so the row belongs to the piece as it now is.
        Press(lab.Panel().Single(static r => r.head == "车漆").swatches[3].action);
        Press(() => lab.Panel().Single(static r => r.slider == "锈蚀").set(0.8f));
        Assert.Equal((true, 0.8f), (car.paint.A > 0, car.look[(int)PieceLook.Knob.Rust]));
        var aged = World.ToJson();
        Assert.NotEqual(plain, aged);
        Assert.True(World.FromJson(aged));
        Frames(3);
        // Looked up again through Standing, because loading may have put another object in place
        // of car.
        Assert.Equal(0.8f, lab.pieces.Standing.Single().look[(int)PieceLook.Knob.Rust]);
        Assert.Equal(aged, World.ToJson());
    }

    /// <summary>Its walls may reach over the last row of the map.</summary>
    [Fact]
    public void APieceAtTheRimLeavesTheBrushAlone()
    {
        World.GrowToward(0, 47, 9);
        lab.snap = false;
        // The last row of cells ends at z 48, so a diner centred at 47.7 reaches beyond the map.
        // Painting trees elsewhere must neither throw nor remove it.
        var diner = lab.pieces.AddProp("apoc.diner", new Vector2(0, 47.7f), 0);
        lab.pieces.SettleProp(diner, isNew: true);
        Frames(2);
        World.Paint(Tool.Tree, [50 + Grid.N * 50]);
        Assert.True(diner.Alive);
    }

    /// <summary>The player must never see a piece twice, or not at all; what stands further away is left alone.</summary>
    [Fact]
    public void PiecesAtRestAreDrawnTogetherUntilOneIsTouched()
    {
        Click("lab-Place");
        foreach (var (id, x) in ((string, float)[])[("apoc.barrel-red", 0), ("apoc.wooden-crate", 0.3f), ("apoc.armchair", -0.3f), ("apoc.barrel-red", 0.6f), ("apoc.barrel-red", 3)])
            Put(id, new(x, 0));
        var pieces = lab.pieces.built;
        // Its changed look keeps this barrel from being drawn with the others, so it stays alone
        // even at rest.
        pieces[3].look = [0.9f];
        lab.history.Changed();
        Expect([false, false, false, true, false]);

        lab.pieces.sel = pieces[1];
        Frames(1);
        // Choosing one piece frees the near ones within a frame, while the barrel at 3 stays
        // joined. After a rest just the chosen and the changed piece are alone.
        Assert.Equal([true, true, true, true, false], Seen());
        Expect([false, true, false, true, false]);

        lab.pieces.Demolish(pieces[0]);
        Frames(1);
        // The demolished piece is still in the list one frame later, hence five flags. After the
        // next rest it is gone, and the four left have moved up by one.
        Assert.Equal([true, true, true, true, false], Seen());
        lab.Unpick();
        Expect([false, false, true, false]);

        void Expect(bool[] alone)
        {
            Frames(140);
            Assert.Equal(alone, Seen());
            // Each piece is drawn either by itself or in the joined mesh, so the two counts must
            // add up.
            Assert.Equal(alone.Count(static a => !a), lab.pieces.Joined);
        }

        bool[] Seen() => [.. pieces.Select(static p =>
        {
            var own = new List<MeshRenderer>();
            p.copy!.GetAll(own);
            return own.TrueForAll(static r => !r.ForcedOff);
        })];
    }

    /// <summary>A mast is thin, and the box around it is mostly air.</summary>
    [Fact]
    public void WhatIsSeenThroughAnotherPieceCanBeChosen()
    {
        Click("lab-Place");
        Click("lab-调整");
        Scene.First<Toolbar>()!.CloseSheets();
        var mast = Put("apoc.flood-light-tower", default);
        var barrel = Put("apoc.barrel-red", new(-0.1f, -0.22f));
        Frames(2);
        // The mouse goes to the barrel's own pixel, though the mast's box lies in the way.
        // Choosing and erasing must both go by what is seen there.
        Pull(Pixel(barrel.c));
        Assert.Same(barrel, lab.pieces.sel);
        Pull(Pixel(mast.c));
        Assert.Same(mast, lab.pieces.sel);
        Click("lab-Erase");
        Pull(Pixel(barrel.c));
        Assert.Equal((true, false), (mast.Alive, barrel.Alive));

        // The editing tool says where it is changed.
        Click("lab-back");
        Click("tool-Edit");
        Pull(Pixel(mast.c));
        Assert.True(Scene.First<Toolbar>()!.Panel<Toast>().Showing);
    }

    /// <summary>
    /// Takes a place relative to yard, which keeps the pieces on cleared ground and in the camera's
    /// view.
    /// </summary>
    BuildLab.LabProp Put(string id, Vector2 at)
    {
        var p = lab.pieces.AddProp(id, yard + at, 0);
        p.free = true;
        return p;
    }

    void Press(Action action)
    {
        action();
        Frames(3);
    }
}
