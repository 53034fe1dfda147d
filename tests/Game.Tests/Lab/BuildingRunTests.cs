/*
 * Runs sixty random turns of town painting, lab building and card changes, and checks after each
 * that the map and the lab agree. Check compares the cells marked Custom with the cells held by
 * standing things, and reads the written text back to see that it stays the same. At the end the
 * whole history is undone and redone, with the same check at each step, and Things must match the
 * snapshots from the beginning and the end. The random choices come from the seed.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>Houses, walls, pieces and paths are built between, over and under whatever a hand without a plan paints.</summary>
public sealed class BuildingRunTests : PlayedInterface
{
    [Theory]
    [InlineData(WorldTheme.WaterTown, 1)]
    [InlineData(WorldTheme.WaterTown, 2)]
    [InlineData(WorldTheme.WaterTown, 3)]
    [InlineData(WorldTheme.Snowland, 4)]
    [InlineData(WorldTheme.Wasteland, 5)]
    public void TextAndCellsAgreeWhateverIsPaintedBuiltAndTakenBack(WorldTheme theme, int seed)
    {
        var island = IslandScene.Build(theme);
        Frames(3);
        var (w, lab, r) = (island.World, Scene.First<BuildLab>()!, new Random(seed));
        // The area is remembered from before the first turn, because the map may grow and Things
        // must compare the same ground each time.
        var (painter, area) = (new Painter(w, seed), w.area);
        var before = Things();
        // On average a third of the turns paint the town, two ninths change a standing thing and
        // four ninths build.
        for (var n = 0; n < 60; n++)
        {
            if (r.Next(3) == 0) painter.Strokes(1);
            else if (r.Next(3) == 0) Change();
            else Build();
            lab.OnFrame();
            Check();
        }
        while (w.CanRedo) Step(w.Redo);
        var after = Things();
        while (w.CanUndo) Step(w.Undo);
        Assert.Equal(before, Things());
        while (w.CanRedo) Step(w.Redo);
        Assert.Equal(after, Things());

        void Build()
        {
            // Centres of cells, from -19.5 to 19.5.
            var at = new Vector2(r.Next(-20, 20) + 0.5f, r.Next(-20, 20) + 0.5f);
            // A guarded case that does not hold passes its number on: 0 without a living house
            // goes to default, and 5 with two ridges or fewer goes to the next case and adds one.
            // Default otherwise takes 8 < n < 13.
            switch (r.Next(13))
            {
                case 0 when lab.houses.built.Find(static h => h.Alive) is { } old:
                    lab.houses.Demolish(old);
                    break;
                case 1:
                    lab.paths.Paint(at, at + new Vector2(r.Next(-3, 4), r.Next(-3, 4)), erase: r.Next(3) == 0);
                    break;
                case 2 or 3:
                    var wall = lab.walls.AddWall();
                    var (wide, closes) = (r.Next(1, 4), r.Next(2) == 0);
                    // Three sides of a rectangle 1.5 deep, then either back to the first point or
                    // to a spot on the fourth side that leaves a gap of 0.8.
                    wall.spec.pts.AddRange([at, at + new Vector2(wide, 0), at + new Vector2(wide, 1.5f), at + new Vector2(0, 1.5f), closes ? at : at + new Vector2(0, 0.8f)]);
                    lab.walls.Finish(wall);
                    lab.history.Changed();
                    break;
                case 4:
                    lab.pieces.PlaceHouse(lab.catalog!.entries[r.Next(lab.catalog.entries.Count)].id, at);
                    break;
                case 5 when lab.ridges.ridges.Count > 2:
                    lab.ridges.RemoveRidge(lab.ridges.ridges[r.Next(lab.ridges.ridges.Count)]);
                    break;
                case 5 or 6:
                    var ridge = new BuildLab.LabRidge { height = 0.3f + r.NextSingle(), pts = [at, at + new Vector2(r.Next(-3, 4), r.Next(-3, 4))] };
                    lab.ridges.ridges.Add(ridge);
                    lab.ridges.Reapply(ridge);
                    break;
                case 7:
                    lab.garden.plantKind = r.Next(LabGarden.PlantNames.Length);
                    lab.garden.PaintPlants(at, at + new Vector2(r.Next(-3, 4), r.Next(-3, 4)), erase: r.Next(3) == 0);
                    break;
                case 8:
                    // Nine points 40 degrees apart. The radius is drawn anew for each, from 1 to
                    // 3, so the loop is ragged and may jump in and out.
                    List<Vector2> loop = [.. Enumerable.Range(0, 9).Select(n => at + r.Next(1, 4) * new Vector2(MathF.Cos(n * MathF.Tau / 9), MathF.Sin(n * MathF.Tau / 9)))];
                    lab.loops.Grow((LabLoops.Growth)r.Next(3), loop, wet: false, Vector3.UnitZ);
                    break;
                default:
                    var h = lab.houses.AddHouse(at, 90 * r.Next(4));
                    h.spec.roof = r.Next(2) == 0;
                    lab.houses.Settle(h, isNew: true);
                    break;
            }
            lab.Finish();
        }

        // Anything that the card of anything offers, chosen blindly
        void Change()
        {
            var things = lab.houses.Standing.Concat<BuildLab.LabThing>(lab.walls.Standing).Concat(lab.pieces.Standing).ToArray();
            if (things.Length == 0) return;
            var thing = things[r.Next(things.Length)];
            // The tool has to fit the chosen thing and the other two selections be null, so that
            // the panel shows this thing's card.
            lab.SetTool(thing switch { BuildLab.LabHouse => BuildLab.Mode.House, BuildLab.LabWall => BuildLab.Mode.Wall, _ => BuildLab.Mode.Place });
            (lab.houses.sel, lab.walls.sel, lab.pieces.sel) = (thing as BuildLab.LabHouse, thing as BuildLab.LabWall, thing as BuildLab.LabProp);
            var rows = lab.Panel().FindAll(static row => row.selection);
            var row = rows[r.Next(rows.Count)];
            // Sets the row to 0, 0.5 or 1.
            row.set(r.Next(3) / 2f);
            // The filter runs lazily, so whether a chip is enabled is asked after the chips before
            // it have acted.
            foreach (var chip in row.chips.Where(c => c.enabled && r.Next(3) == 0)) chip.action();
            lab.Finish();
        }

        void Step(Action step)
        {
            step();
            lab.OnFrame();
            Check();
        }

        void Check()
        {
            // Sorted but not made distinct: a cell held by two things appears twice and fails the
            // comparison, as does a marked cell that nobody holds.
            var standing = lab.houses.Standing.SelectMany(static h => h.cells)
                .Concat(lab.walls.Standing.SelectMany(static t => t.cells)).Concat(lab.pieces.Standing.SelectMany(static p => p.cells)).Order();
            Assert.Equal(Enumerable.Range(0, World.Cells).Where(k => w.feature[k] == (byte)Feature.Custom), standing);

            // What was written is read as it was.
            var text = w.customJson;
            // Show reads the text, Changed and Finish write it again.
            lab.history.Show(text, grown: true);
            lab.history.Changed();
            lab.Finish();
            Assert.Equal(text, w.customJson);
        }

        // The map stays as large as it has grown, and where it ended it may lie higher.
        string Things()
        {
            // Folds the exact bits of the heights into one number, so that even the smallest
            // difference counts. Two cells along each edge of the first area are left out.
            var heights = 0L;
            for (var z = (area.YMin + 2) * Grid.Sub; z <= (area.YMax - 2) * Grid.Sub; z++)
                for (var x = (area.XMin + 2) * Grid.Sub; x <= (area.XMax - 2) * Grid.Sub; x++) heights = heights * 31 + BitConverter.SingleToInt32Bits(w.height[x + Grid.V * z]);
            return Convert.ToHexString(w.feature) + w.customJson + heights;
        }
    }
}
