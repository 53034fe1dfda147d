/*
 * Checks how painted pavilion cells become towers and small pavilions, which way they look, and
 * how the "pavilions" sheet picks their kind. Each test builds a small painting with
 * Sketch.Details and reads the placed list. Slots begin with big or small and name a cell, counted
 * from 24,24 at the corner of the painting.
 */
namespace Reedhaven.Game.Tests;

public class PavilionTests
{
    // T tower, p small pavilion
    public static TheoryData<string[], string[]> Paintings => new()
    {
        { ["....", ".P..", "...."], ["    ", " p  ", "    "] },
        { [".PP.", ".PP.", "...."], [" TT ", " TT ", "    "] },
        { ["PPP.", "PPP.", "PPP."], ["TTp ", "TTp ", "ppp "] },
        { ["PPPP", "PPPP", "...."], ["TTTT", "TTTT", "    "] },
    };

    [Theory, MemberData(nameof(Paintings))]
    public void FourCellsMakeATower(string[] painting, string[] expected)
    {
        var placed = Sketch.Details(Sketch.Of(painting)).placed;
        // Letters are picked by index, 0 for a tower and 1 for anything else placed there. In the
        // square of three by three one tower takes four cells, and the five left over stay small.
        Assert.Equal(expected, Sketch.Read(4, 3, k => placed.Find(p => p.cells.Contains(k)) is { } p ? "Tp"[p.type == Houses.PlacedType.Tower ? 0 : 1] : ' '));
    }

    [Theory]
    [InlineData("....|.P..|....", 0, 1)]
    [InlineData(".=..|=P~.|.=..", 1, 0)]
    [InlineData(".=..|.P..|....", 0, -1)]
    [InlineData("....|=P..|....", -1, 0)]
    public void PavilionsLookAtTheWaterAndThePath(string painting, int x, int z)
    {
        var placed = Assert.Single(Sketch.Details(Sketch.Of(painting.Split('|'))).placed, p => p.type == Houses.PlacedType.Pavilion);
        // The frame's z axis is the front. Columns run towards +x and rows towards +z, so a path
        // in the row above gives 0, -1. Water wins over paths on three sides, and with neither the
        // front is +z.
        Assert.True(Vector3.Distance(placed.frame.Vector(Vector3.UnitZ), new Vector3(x, 0, z)) < 0.01f);
    }

    // Numbers without a kind of their own are a tower and a kiosk
    [Theory]
    [InlineData("0", "楼阁", "方亭")]
    [InlineData("1", "塔", "六角亭")]
    [InlineData("2", "宝塔", "半亭")]
    [InlineData("-7", "楼阁", "方亭")]
    [InlineData("2147483647", "楼阁", "方亭")]
    public void TheSheetChoosesOneOfThem(string number, string tower, string pavilion)
    {
        var w = Sketch.Of("PP..P.P", "PP.....");
        var before = Sketch.Details(w).placed.Select(p => p.kind).ToList();
        w.EditHouse("pavilions", sheet =>
        {
            sheet.Set("big/24.24", number);
            sheet.Set("big/24.24/seed", number);
            // The second small pavilion, at 30.24, is not named and has to keep its kind.
            sheet.Set("small/28.24", number);
        });
        Assert.Equal([tower, pavilion, before[2]], Sketch.Details(w).placed.Select(p => p.kind));
    }

    [Fact]
    public void PaintingOverATowerShowsEveryKind()
    {
        var w = Sketch.Of("PP", "PP");
        var kinds = new HashSet<string>();
        for (var n = 0; n < 3; n++)
        {
            kinds.Add(Assert.Single(Sketch.Details(w).placed, p => p.type == Houses.PlacedType.Tower).kind);
            // Each new seed has to bring a kind not yet seen, as three rounds leave no room for a
            // repeat.
            w.Reseed(new() { ["pavilions"] = ["big/24.24"] }, joinLast: false);
        }
        Assert.Equal(3, kinds.Count);
    }
}
