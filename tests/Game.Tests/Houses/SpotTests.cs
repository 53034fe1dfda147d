/*
 * Checks where squares, sheds, stalls, scenes, flower beds and shrines stand between the houses.
 * Small maps drawn as text become a world through Sketch; the tests ask Houses for its spots or
 * for a whole detail plan, edit a sheet with EditHouse and ask again. A cell has the index i +
 * Grid.N * j, while a sheet names the same cell by i - 16 and j - 16, joined by a dot. The exact
 * counts and list positions used here depend on the pattern that Town paints.
 */
namespace Reedhaven.Game.Tests;

/// <summary>Places between the houses, as ground, villagers and builders ask for them.</summary>
public class SpotTests
{
    // s square
    public static TheoryData<string[], string[]> Junctions => new()
    {
        { ["   =   ", "   =   ", "  .=.  ", "=======", "  .=.  ", "   =   ", "   =   "], ["       ", "       ", "  s s  ", "       ", "  s s  ", "       ", "       "] },
        // A bend is no junction, nor is a broad path with a bulge, and two free cells are no square
        { ["  ...  ", "  .====", "  .=.  ", "   =   "], ["       ", "       ", "       ", "       "] },
        { [".......", "...=...", "=======", "=======", "......."], ["       ", "       ", "       ", "       ", "       "] },
        { ["   =   ", "   =   ", "  .=.  ", "======="], ["       ", "       ", "       ", "       "] },
        // Broad streets cross, and one of them passes a bulge
        { ["    ===    ", "    ===    ", "   .===.   ", "  ..===..  ", "===========", "===========", "===========", "  .====..  ", "   .===.   ", "    ===    ", "    ===    "],
            ["           ", "           ", "       s   ", "   s   s   ", "           ", "           ", "           ", "       ss  ", "           ", "           ", "           "] },
        // A bridge does not count as a street
        { ["   =   ", "   =   ", "  .=.  ", "====bbb", "  ...  "], ["       ", "       ", "       ", "       ", "       "] },
    };

    [Theory, MemberData(nameof(Junctions))]
    public void ASquareLiesWhereThreeStreetsMeetOnLand(string[] painting, string[] expected)
    {
        var w = Sketch.Of(painting);
        // Squares are read back only after FindYards has looked at the painting. The reading has
        // the painting's size, so both compare line by line.
        Houses.FindYards(w);
        Assert.Equal(expected, Sketch.Read(painting[0].Length, painting.Length, k => Houses.PlazaCell(w, k) ? 's' : ' '));
    }

    /// <summary>Houses that were spaced out stand partly on the cells beside them.</summary>
    [Theory]
    [InlineData(StreetDensity.Original)]
    [InlineData(StreetDensity.Spacious)]
    public void ShedsAndStacksStandOutsideTheHousesAndBeforeNoDoor(StreetDensity spacing)
    {
        var w = new World();
        w.Activate();
        DemoLayout.Apply(w, pavilions: true);
        // Only cells that already hold a house are painted again, so the layout stays and just
        // takes the spacing under test.
        w.Apply(Tool.House, [.. Enumerable.Range(0, Grid.N * Grid.N).Where(k => w.feature[k] == (byte)Feature.House)], spacing, CellBiome.Default);
        var houses = Sketch.Town(w).placed;
        var plan = Houses.PlanDetails(w, Sketch.Terrain(w), Sketch.FurnishedBucket(), houses);
        var annexes = All(plan).OfType<Detail<(int, IslandTerrain)>>().ToList();
        // With an empty list the checks below would pass without testing anything.
        Assert.True(annexes.Count > 15, $"only {annexes.Count} stand");
        foreach (var house in houses)
        {
            // The middle of the door's bay, measured from the middle of the front: with three
            // bays, door 0 lies a third of the width to the negative side (0.5 / 3 - 0.5) and door
            // 1 at 0. Without a facade the middle is used.
            var door = house.facade is { } f ? house.size.X * ((f.door + 0.5f) / f.ground.Length - 0.5f) : 0;
            Assert.DoesNotContain(annexes, a =>
            {
                // A point 0.2 ahead of the annex, seen from the house. The front wall lies at half
                // the depth, so before is negative behind it and positive in front.
                var p = house.frame.Inverse().Point(a.frame.Point(new Vector3(0, 0, 0.2f)));
                var before = p.Z - house.size.Z / 2;
                // Forbidden are the inside of the house and a strip 0.7 deep before the door, 0.3
                // to either side. With depth 0.85 and a door in the middle, Z 0.6 and X 0.2 give
                // before = 0.175 and fail; at X 0.4 the point is beside the door and passes.
                return before < 0 && before > -house.size.Z && MathF.Abs(p.X) < house.size.X / 2 || before is >= 0 and < 0.7f && MathF.Abs(p.X - door) < 0.3f;
            });
        }
    }

    /// <summary>Streets that cross, with houses, trees and meadow between them.</summary>
    static World Town() => Sketch.Of([.. Enumerable.Range(0, 30).Select(z =>
        z % 6 == 0 ? new string('=', 40) : "##..=.t.##..=...##..=..t.#..=...##..=..#")]);

    [Fact]
    public void PlacesKeepClearOfEachOtherAndFollowTheSheets()
    {
        var w = Town();
        Houses.FindYards(w);
        var stalls = Houses.StallSpots(w);
        Assert.Equal(24, stalls.Count);
        // An unchanged world hands out the very same list, so a caller that altered it would alter
        // the answer for the next one.
        Assert.Same(stalls, Houses.StallSpots(w));
        Assert.All(stalls, s => Assert.DoesNotContain(stalls, o => o != s && Vector2.Distance(o.at, s.at) < 2));

        var scenes = Houses.SceneSpots(w);
        Assert.All(scenes, s => Assert.DoesNotContain(scenes, o => o != s && Vector2.Distance(o.at, s.at) < 6));
        Assert.All(scenes, s => Assert.DoesNotContain(stalls, o => Vector2.Distance(o.at, s.at) < 2));

        var annexes = Houses.AnnexSpots(w).Select(a => a.i + Grid.N * a.j).ToHashSet();
        var beds = Houses.Beds(w).Select(b => b.k).ToList();
        Assert.NotEmpty(annexes);
        Assert.NotEmpty(beds);
        Assert.DoesNotContain(beds, k => annexes.Contains(k) || Houses.PlazaCell(w, k));
        Assert.DoesNotContain(Houses.FootSpots(w), f => annexes.Contains(f.i + Grid.N * f.j) || beds.Contains(f.i + Grid.N * f.j));

        var (_, i, j, _, _) = stalls[5];
        w.EditHouse("stalls", sheet => sheet.Set($"{i - 16}.{j - 16}", "False"));
        Assert.DoesNotContain(Houses.StallSpots(w), s => (s.i, s.j) == (i, j));
        // Closing stall 5 leaves the five before it as they were and in order; nothing is asked of
        // those after it.
        Assert.Equal(stalls[..5], Houses.StallSpots(w)[..5]);
    }

    [Fact]
    public void AShrineLeavesItsPlaceToAFlowerBed()
    {
        var w = Town();
        // In squares there are no beds
        int[] junctions = [.. Houses.Squares(w).Values.Distinct()];
        w.EditHouse("plazas", sheet => Array.ForEach(junctions, k => sheet.Set(Slot(k), "False")));
        var before = Shrines();
        Assert.NotEmpty(before);
        w.EditHouse("beds", sheet => before.ForEach(k => sheet.Set(Slot(k), "True")));
        var beds = Houses.Beds(w).Select(b => b.k).ToList();
        Assert.Contains(before, beds.Contains);
        // One bed in place of a shrine is enough above, but here no shrine may share a cell with a
        // bed.
        Assert.DoesNotContain(Shrines(), beds.Contains);

        static string Slot(int k) => $"{k % Grid.N - 16}.{k / Grid.N - 16}";

        // Plans the town anew on each call, so it sees the latest edit. Shrines are known by the
        // name of the method that builds them: after a rename they would no longer be found here.
        List<int> Shrines() =>
        [
            .. All(Houses.PlanDetails(w, Sketch.Terrain(w), Sketch.FurnishedBucket())).OfType<PlainDetail>()
                .Where(d => d.build.Method.Name is "WaysideShrine" or "Temple").Select(d => Grid.Cell(d.frame.W.X) + Grid.N * Grid.Cell(d.frame.W.Z)),
        ];
    }

    static IEnumerable<Detail> All(DetailPlan plan) => Enumerable.Range(0, RowGate.Count).SelectMany(c => plan[c]);

    [Fact]
    public void StallsNearEachOtherSellDifferentThingsUnlessTheSheetSaysOtherwise()
    {
        var w = Town();
        var before = Stalls();
        Assert.True(before.Count > 20);
        Assert.Equal(20, before.Values.Select(s => s.ware).Distinct().Count());

        // What is no ware and no kind changes nothing
        var (at, i, j, _, _) = Houses.StallSpots(w)[2];
        foreach (var (ware, kind) in new[] { ("Count", "Count"), ("77", "-1"), ("Tofu", "Cart") })
        {
            w.EditHouse("stalls", sheet =>
            {
                sheet.Set($"{i - 16}.{j - 16}/ware", ware);
                sheet.Set($"{i - 16}.{j - 16}/kind", kind);
            });
            var after = Stalls();
            // Dictionaries compare by content, so a value that cannot be used must leave place,
            // ware and kind of each stall as they were, not just those of the edited one.
            if (ware == "Tofu") Assert.Equal((Houses.Ware.Tofu, Houses.StallKind.Cart), after[at]);
            else Assert.Equal(before, after);
        }

        // Smoke rises over cooks only
        var stoves = Sketch.Details(w).stoves;
        Assert.NotEmpty(stoves);
        // A stove need not stand at the exact place of its stall, so the nearest stall is taken as
        // its owner.
        Assert.All(stoves, p => Assert.True(Stalls().MinBy(s => Vector2.Distance(s.Key, new Vector2(p.X, p.Z))).Value.ware is Houses.Ware.Snack or Houses.Ware.Wonton or Houses.Ware.Tea));

        // Keyed by the place on the ground, which must equal the spot's own place exactly for
        // after[at] to find it; two stalls in one place would throw.
        Dictionary<Vector2, (Houses.Ware ware, Houses.StallKind kind)> Stalls()
        {
            var plan = Houses.PlanDetails(w, Sketch.Terrain(w), Sketch.FurnishedBucket());
            return All(plan).OfType<Detail<(Houses.Ware, Houses.StallKind)>>()
                .ToDictionary(d => new Vector2(d.frame.W.X, d.frame.W.Z), d => d.choice);
        }
    }
}
