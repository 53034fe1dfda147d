/*
 * Plans the street details of small painted highlands and checks which pieces come up, where they
 * stand, and which kinds the pavilions take. Highland paints a world from rows of text and marks
 * it as snowland. Details joins the plan's lists into one sequence, and Plan keeps the PlainDetail
 * entries, which the tests tell apart by the name of their builder method.
 */
namespace Reedhaven.Game.Tests;

/// <summary>What stands between the houses of the highland.</summary>
public class HighlandDetailsTests
{
    /// <summary>
    /// Has to stay in alphabetical order, because the street test compares it with names sorted by
    /// Order().
    /// </summary>
    static readonly string[] pieces = [nameof(TibetanHouses.AddCarpetStall), nameof(TibetanHouses.AddManiWall), nameof(TibetanHouses.AddPlazaSangTower)];

    /// <summary>A long street, given by what lies behind its paths: each piece stands once, and only where nobody lives or walks.</summary>
    [Theory]
    [InlineData('.', 3)]
    [InlineData('#', 0)]
    [InlineData('=', 0)]
    [InlineData('~', 0)]
    public void StreetPiecesStandOnceAndOnOpenGround(char behind, int expected)
    {
        var w = Highland(new string('.', 30), new string(behind, 30), new string('=', 30), new string('#', 30));
        var standing = Plan(w).Select(static d => d.build.Method.Name).Where(pieces.Contains).Order().ToList();
        // A piece standing twice would lengthen the sorted list, so this one comparison checks
        // both that each is there and that it is there once.
        Assert.Equal(expected == 0 ? [] : pieces, standing);
    }

    [Fact]
    public void FlagsHangOnlyOverStreetsThatNothingElseHasTaken()
    {
        var w = Highland([.. Enumerable.Repeat("#=#", 30)]);
        var terrain = Sketch.Terrain(w);
        var plan = Houses.PlanDetails(w, terrain, Sketch.Bucket());
        // The street is one cell wide and runs along z, so the z cell alone tells which stretch of
        // it a piece takes.
        var flags = Details(plan).Where(static d => d is not (PlainDetail or Detail<DepositBed>)).Select(static d => Grid.Cell(d.frame.W.Z)).ToList();
        var lamps = Details(plan).OfType<PlainDetail>().Select(static d => Grid.Cell(d.frame.W.Z)).ToList();
        // Both lists must hold something, or the empty intersection below would prove nothing.
        Assert.NotEmpty(flags);
        Assert.NotEmpty(lamps);
        Assert.Empty(flags.Intersect(lamps));
    }

    [Fact]
    public void NoLampStandsBeforeADoor()
    {
        var w = Highland([.. Enumerable.Repeat("#=#", 40)]);
        var P = Sketch.Bucket();
        // The rows come first, since the lamps are planned around the houses that this leaves in
        // P.placed.
        foreach (var (cells, front, hasBack) in Sketch.Rows(w)) TibetanHouses.Row(w, P, cells, front, hasBack, null, null);
        var lamps = Plan(w, P.placed).Where(static d => d.build.Method.Name == nameof(TibetanHouses.AddButterLampPillar)).Select(static d => d.frame.Translation).ToList();
        Assert.NotEmpty(lamps);
        // Lamps are brought into each house's own space, where a door spans a range of x; the
        // strip kept free reaches 0.4 out from the ground floor's front wall.
        foreach (var body in P.placed.Select(static h => h.body).OfType<Houses.Body>())
            foreach (var door in body.storeys[0].holes.Where(static hole => hole is { Door: true, wall: 0 }))
                Assert.DoesNotContain(lamps.ConvertAll(body.frame.Inverse().Point), p => p.X > door.from && p.X < door.to && p.Z - body.storeys[0].walls.Bottom is > 0 and < 0.4f);
    }

    [Fact]
    public void PavilionsFollowEachOtherUntilOneIsChosen()
    {
        var w = Highland("PPPPPP", ".=....");
        var before = Kinds();
        Assert.Equal(6, before.Distinct().Count());
        // The second has a path at its +z side
        Assert.True(Sketch.Details(w).placed[1].frame.Vector(Vector3.UnitZ).Z > 0.99f);

        // Drawn again, one moves on to its neighbour's kind; a chosen one stays what it is, whatever the number
        w.Reseed(new() { ["pavilions"] = ["24.24"] }, joinLast: false);
        w.EditHouse("pavilions", static sheet =>
        {
            // Keys are the x and z cell. The row starts at 24.24, so this is the third pavilion,
            // read below as after[2].
            sheet.Set("26.24", "0");
            // The largest int, as kind and as seed, must still let Kinds() finish, though one more
            // would wrap below zero.
            sheet.Set("27.24", "2147483647");
            sheet.Set("27.24/seed", "2147483647");
        });
        var after = Kinds();
        Assert.Equal(before[1], after[0]);
        Assert.Equal(before[1], after[1]);
        Assert.Equal(Called.WhiteStupa, after[2]);

        List<string> Kinds() => [.. Sketch.Details(w).placed.Select(static p => p.kind)];
    }

    static IEnumerable<PlainDetail> Plan(World w, List<Houses.Placed>? houses = null) =>
        Details(Houses.PlanDetails(w, Sketch.Terrain(w), Sketch.Bucket(), houses)).OfType<PlainDetail>();

    static IEnumerable<Detail> Details(DetailPlan plan) => Enumerable.Range(0, RowGate.Count).SelectMany(c => plan[c]);

    static World Highland(params string[] lines)
    {
        var w = Sketch.Of(lines);
        w.snowland = true;
        return w;
    }
}
