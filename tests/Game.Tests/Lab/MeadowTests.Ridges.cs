/*
 * Checks hills drawn as ridges: that they can be moved, reshaped and removed, and what happens to
 * the ground, landmarks and houses on them. Strokes go through Draw in Terrain mode, and Height
 * samples the ground relative to the middle of the meadow. Comparing the world's text before and
 * after an undo shows that a ridge and whatever depends on it change in one step.
 */
namespace Reedhaven.Game.Tests;

// Hills that are drawn
public sealed partial class MeadowTests
{
    [Fact]
    public void ARidgeIsDrawnMovedAndTakenAwayWithoutATrace()
    {
        var flat = World.ToJson();
        lab.SetTool(BuildLab.Mode.Terrain);
        Draw(new(-2, 0), new(1, 0.5f));
        var ridge = Assert.Single(lab.ridges.ridges);
        // This point is halfway along the drawn line, where the ridge has to rise above the land.
        Assert.InRange(Height(-0.5f, 0.25f), Grid.LandH + 0.3f, Grid.LandH + 0.5f);
        var hill = World.ToJson();

        // One step each: drawing, moving, shaping by a slider, removing
        var top = Pixel(new Vector3(middle.X - 1.5f, Height(-1.5f, 0.08f), middle.Y + 0.08f));
        Pull(top, top - new Vector2(0, 60), top - new Vector2(0, 120));
        Assert.Single(lab.ridges.ridges);
        Assert.Equal(Grid.LandH, Height(-0.5f, 0.6f), 0.001f);
        World.Undo();
        Frames(2);
        Assert.Equal(hill, World.ToJson());
        // The ridge is fetched from the list again after the undo, and chosen so that the panel
        // offers its slider.
        lab.ridges.sel = lab.ridges.ridges.Single();
        // While Sliding is set, the three heights count as one step, so the single undo below
        // leads back to the first hill.
        lab.hand.Sliding = true;
        foreach (var high in (float[])[0.6f, 0.8f, 1]) lab.Panel().Find(static r => r.slider == "高度")!.set(high);
        lab.hand.Sliding = false;
        Frames(2);
        Assert.True(Height(-0.5f, 0.25f) > 1.3f);
        World.Undo();
        Frames(2);
        Assert.Equal(hill, World.ToJson());
        lab.ridges.RemoveRidge(lab.ridges.ridges.Single());
        Frames(2);
        Assert.Equal(Grid.LandH, Height(-0.5f, 0.25f), 0.001f);
        // The move and the slider are already undone. What remains are the removal and the
        // drawing, hence two undos.
        World.Undo();
        World.Undo();
        Frames(2);
        Assert.Equal(flat, World.ToJson());
    }

    /// <summary>A landmark on a slope neither hangs in the air nor sinks into the hill, also when that rises under it.</summary>
    [Fact]
    public void ALandmarkStandsOnATerrace()
    {
        lab.catalog = new BuildCatalog { entries = [new() { id = "hall", group = "房屋", size = new Vector3(1.9f, 1, 1.9f) }] };
        var hall = lab.pieces.AddProp("hall", middle + new Vector2(1, 1), 0);
        lab.pieces.SettleProp(hall, isNew: true);
        Frames(2);
        Assert.Equal((Grid.LandH, 0), (hall.go!.LocalPosition.Y, hall.steps!.Children.Count));
        lab.SetTool(BuildLab.Mode.Terrain);
        // The hall covers 0.05 to 1.95 in both directions, so this ridge runs along one edge of it
        // and leaves the opposite corner low.
        Draw(new(-2, 0), new(2, 0));
        Frames(60);
        var stone = Assert.Single(hall.steps.Children).Get<MeshRenderer>()!.WorldBounds;
        Assert.True(hall.go.LocalPosition.Y >= Height(1, 0.1f) - 0.02f);
        // The stone has to reach up to the hall's floor and down below the ground at the low
        // corner, so that no gap shows.
        Assert.True(stone.Max.Y >= hall.go.LocalPosition.Y - 0.01f && stone.Min.Y < Height(1.9f, 1.9f));
    }

    /// <summary>Whatever the brush does to a hill in between, taking the ridge away neither digs a trench nor fills a pit.</summary>
    [Theory]
    [InlineData(SculptMode.Land, Grid.LandH)]
    [InlineData(SculptMode.Water, -0.1f)]
    public void ARidgeLeavesNoTrench(SculptMode mode, float most)
    {
        lab.SetTool(BuildLab.Mode.Terrain);
        Draw(new(-2, 0), new(1, 0));
        // The twenty passes of the brush are bracketed as one stroke.
        World.BeginStroke();
        for (var n = 0; n < 20; n++) World.Sculpt(middle, middle, 1.4f, mode, 1);
        World.EndStroke();
        var after = Height(0, 0);
        Frames(2);
        lab.ridges.RemoveRidge(lab.ridges.ridges.Single());
        Frames(2);
        // The ground may end anywhere between what the brush left and the given level. If digging
        // left it at -0.3, below the land, -0.3 to -0.1 is allowed, each with 0.001 to spare.
        Assert.InRange(Height(0, 0), MathF.Min(after, Grid.LandH) - 0.001f, MathF.Max(most, after) + 0.001f);
    }

    /// <summary>A dam over the canal carries a house, which goes with it and comes back with it.</summary>
    [Fact]
    public void AHouseOnADamFallsWithIt()
    {
        World.BeginStroke();
        for (var n = 0; n < 20; n++) World.Sculpt(middle + new Vector2(-4, 6.5f), middle + new Vector2(4, 6.5f), 0.9f, SculptMode.Water, 1);
        World.EndStroke();
        lab.SetTool(BuildLab.Mode.Terrain);
        // The canal runs from 6 to 7, so the dam reaches half a cell onto either bank.
        Draw(new(0, 5.5f), new(0, 7.5f));
        lab.SetTool(BuildLab.Mode.House);
        Assert.Equal(Ground.Land, World.G(Grid.Cell(middle.X), Grid.Cell(middle.Y + 6.5f)));
        lab.houses.Settle(lab.houses.AddHouse(middle + new Vector2(0, 6.5f), 0), isNew: true);
        Frames(2);
        Assert.Single(lab.houses.Standing);
        var before = World.ToJson();
        lab.ridges.RemoveRidge(lab.ridges.ridges.Single());
        Frames(2);
        Assert.Empty(lab.houses.Standing);
        // One undo has to restore the ridge and the house that fell with it.
        World.Undo();
        Frames(2);
        Assert.Single(lab.houses.Standing);
        Assert.Equal(before, World.ToJson());
    }

    float Height(float x, float z) => World.HeightAt(middle.X + x, middle.Y + z);
}
