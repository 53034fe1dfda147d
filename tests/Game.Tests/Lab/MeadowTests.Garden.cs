/*
 * Draws paths and plants in the running lab and follows what grows there through restyling,
 * erasing and undo. Beds are compared by the number of items of each kind and by the items
 * themselves, the stored state by World.ToJson. Plants take time to appear, so frames pass before
 * they are counted.
 */
using System.Collections.Immutable;

namespace Reedhaven.Game.Tests;

// Gardens
public sealed partial class MeadowTests
{
    [Fact]
    public void APathAroundGrassMakesABedThatCanBeStyled()
    {
        lab.SetTool(BuildLab.Mode.Path);
        // The line ends where it began, since only a closed path makes a bed.
        Draw(new(-1, -1), new(0.6f, -1), new(0.6f, 0.6f), new(-1, 0.6f), new(-1, -1));
        Frames(120);
        Assert.Single(lab.garden.Beds);
        var before = Kinds();
        Assert.Contains(LabGarden.Kind.Rail, before.Keys);

        // Another look keeps the plants; the same once more lays the bed out anew; and all of it can be taken back.
        lab.SetTool(BuildLab.Mode.Bed);
        lab.garden.bedBrush = new(LabGarden.Fence.None, Colours.White, 0);
        var planted = World.ToJson();
        Draw(new Vector2(-0.2f));
        Frames(60);
        Assert.Equal(before.Remove(LabGarden.Kind.Rail), Kinds());
        // To choose it changes nothing.
        var (plants, styled) = (lab.garden.Items.ToHashSet(), World.ToJson());
        Draw(new Vector2(-0.2f));
        Assert.Equal(styled, World.ToJson());
        // Nor does it after a new start, when no look was chosen yet.
        lab.garden.Unpick();
        lab.garden.bedBrush = null;
        Draw(new Vector2(-0.2f));
        Assert.Equal(styled, World.ToJson());
        // A tap on the bed that is already chosen lays it out anew: other plants, same look.
        Pull(Pixel(middle - new Vector2(0.2f)));
        Frames(60);
        Assert.False(plants.SetEquals(lab.garden.Items));
        Assert.Equal(LabGarden.Fence.None, lab.garden.LookAt(middle - new Vector2(0.2f)).fence);
        // One undo for the new layout and one for the look.
        World.Undo();
        World.Undo();
        Frames(60);
        Assert.Equal(planted, World.ToJson());
        Assert.Equal(before, Kinds());

        // Sorted, so that two counts compare equal whatever the order of the items.
        ImmutableSortedDictionary<LabGarden.Kind, int> Kinds() =>
            lab.garden.Items.CountBy(static i => i.kind).ToImmutableSortedDictionary(static k => k.Key, static k => k.Value);
    }

    [Fact]
    public void PlantsArePaintedAndPulledOut()
    {
        lab.SetTool(BuildLab.Mode.Plant);
        lab.garden.plantKind = 1;
        Draw(new(-1, 0), new(1, 0));
        var planted = lab.garden.Painted.Count;
        Assert.InRange(planted, 6, 14);
        Frames(60);
        Assert.Equal(planted, lab.garden.Items.Count());

        // Nothing grows in water or houses.
        var before = World.ToJson();
        Draw(new(-1, 6.5f), new(1, 6.5f));
        Draw(new Vector2(-3.5f, 5.5f));
        Assert.Equal(before, World.ToJson());

        // Erases only the middle 0.6 of a row 2 long, so at least two plants go and some remain at
        // the ends.
        lab.garden.PaintPlants(middle - new Vector2(0.3f, 0), middle + new Vector2(0.3f, 0), erase: true);
        Frames(2);
        Assert.InRange(lab.garden.Painted.Count, 1, planted - 2);
        World.Undo();
        Frames(2);
        Assert.Equal(before, World.ToJson());
        Assert.Equal(planted, lab.garden.Painted.Count);
        // The row was painted as one step, so a single undo clears it.
        World.Undo();
        Frames(2);
        Assert.Empty(lab.garden.Painted);
    }
}
