namespace Reedhaven.Game.Tests;

/// <summary>Places between the houses, as ground, villagers and builders ask for them.</summary>
public class SpotTests
{
    // s square, from the first junction in reading order
    public static TheoryData<string[], string[]> Junctions => new()
    {
        { ["       ", "  ...  ", "  .=.  ", "  ===  ", "  .=.  ", "       "], ["       ", "  sss  ", "  s s  ", "       ", "  s s  ", "       "] },
        // A bend is no junction, and two free cells are no square
        { ["  ...  ", "  .==  ", "  .=.  "], ["       ", "       ", "       "] },
        { ["  .=.  ", "  ===  "], ["       ", "       "] },
        // A bridge does not count as a street
        { ["  .=.  ", "  ==b  ", "  ...  "], ["       ", "       ", "       "] },
    };

    [Theory, MemberData(nameof(Junctions))]
    public void ASquareLiesWhereThreeStreetsMeetOnLand(string[] painting, string[] expected)
    {
        var w = Sketch.Of(painting);
        Houses.FindYards(w);
        Assert.Equal(expected, Sketch.Read(7, painting.Length, k => Houses.PlazaCell(w, k) ? 's' : ' '));
    }

    [Fact]
    public void PlacesKeepClearOfEachOtherAndFollowTheSheets()
    {
        var w = Sketch.Of([.. Enumerable.Range(0, 30).Select(z => z % 6 == 0 ? new string('=', 40) : "##..=.t.##..=...##..=..t.#..=...##..=..#")]);
        Houses.FindYards(w);
        var stalls = Houses.StallSpots(w);
        Assert.Equal(24, stalls.Count);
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
        Assert.Equal(stalls[..5], Houses.StallSpots(w)[..5]);
    }
}
