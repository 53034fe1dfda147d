/*
 * Checks how path cells on water are grouped into bridges, which kind each gets and which slot its
 * settings are stored under, and what heights the deck formula gives. Describe writes the plans as
 * short text relative to the corner of the sketch, so an expected result fits on one line. Preview
 * only looks, while PlanAll also writes the chosen kind down for new bridges. These tests work on
 * the plans and formulas alone and build no geometry.
 */
using System.Globalization;

namespace Reedhaven.Game.Tests;

public class BridgePlanTests
{
    /// <summary>Each bridge as its first cell, its length and rows, and its kind.</summary>
    static string Describe(IEnumerable<Bridges.Plan> plans) => string.Join(", ", plans.Select(b =>
        string.Create(CultureInfo.InvariantCulture, $"{b.i - Sketch.I},{b.j - Sketch.J} {b.S}{(b.di == 1 ? 'x' : 'z')}{b.rows} {Bridges.KindName(b)} {b.hw:0.###}")));

    /// <summary>
    /// In the paintings = is a path on land, b a path on water and a dot is land. "2,0 5x2" reads
    /// as first cell in column 2, row 0, five cells along x and two rows. Four rows of "=bb=" split
    /// into a flat bridge of three rows and one of a single row, while three rows stay one arch. A
    /// path into open water is built for four cells only, counted from its bank.
    /// </summary>
    [Theory]
    [InlineData("1,0 2x1 石拱桥 0.28", "=bb=")]
    [InlineData("1,0 3x1 廊桥 0.256", "=bbb=")]
    [InlineData("1,0 6x1 平桥 0.25", "=bbbbbb=")]
    [InlineData("1,0 3x2 石拱桥 0.675", "=bbb=", "=bbb=")]
    [InlineData("1,0 2x3 平桥 1.05, 1,3 2x1 平桥 0.25", "=bb=", "=bb=", "=bb=", "=bb=")]
    [InlineData("1,0 2x3 石拱桥 1.075", "=bb=", "=bb=", "=bb=")]
    [InlineData("0,1 2z2 石拱桥 0.675", "==", "bb", "bb", "==")]
    // Rows of different length
    [InlineData("2,0 5x2 石拱桥 0.675", "==bbb====", "==bbbbb==")]
    [InlineData("2,0 5x2 石拱桥 0.675", "==bbbbb==", "==bbb====")]
    // Into open water, from either bank; the slot keeps the name of the whole span
    [InlineData("1,0 4x1 栈桥 0.25", "=bbbbbbb")]
    [InlineData("3,0 4x1 栈桥 0.25", "bbbbbbb=")]
    [InlineData("1,0 4x1 栈桥 0.25", "=bbbb")]
    // Whatever has corners or branches is flat
    [InlineData("2,0 3x1 平桥 0.25, 2,1 2z1 平桥 0.25", "==bbb", "..b  ", "  b  ", "  =  ")]
    [InlineData("1,0 3x1 平桥 0.25, 2,1 1z1 平桥 0.25", "=bbb.", "  b  ", "  =  ")]
    // Two banks that touch are one
    [InlineData("1,0 1x1 石拱桥 0.28", "=b=", "...")]
    public void PathsOnWaterBecomeBridges(string expected, params string[] painting) =>
        Assert.Equal(expected, Describe(Bridges.Preview(Sketch.Of(painting))));

    /// <summary>
    /// Three cells give 廊桥 when nothing is stored, so the other results show that the stored kind
    /// outranks the length.
    /// </summary>
    [Theory]
    [InlineData("0", "石拱桥")]
    [InlineData("2", "平桥")]
    [InlineData("3", "栈桥")]
    [InlineData("4", "廊桥")]
    [InlineData("", "廊桥")]
    public void AStoredKindWins(string stored, string expected)
    {
        var w = Sketch.Of("=bbb=");
        w.House(Bridges.Key).Set("25.24/type", stored);
        Assert.Equal(expected, Bridges.KindName(Bridges.Preview(w)[0]));
    }

    [Fact]
    public void AJettyCutAtItsStartKeepsItsName()
    {
        var w = Sketch.Of("bbbbbbb=");
        w.House(Bridges.Key).Set("24.24/type", "2");
        var plan = Assert.Single(Bridges.Preview(w));
        // The stored kind 2 makes the whole path one flat bridge, so all seven cells are built
        // instead of the four of a jetty.
        Assert.Equal(("24.24", 7, true), (plan.slot, plan.S, plan.flat));
        Assert.False(Bridges.ClippedByStroke(w, [Sketch.I + Grid.N * Sketch.J]));
        w.House(Bridges.Key).Clear("24.24/type");
        // Without the stored kind only the four cells next to the bank on the right are built. The
        // stroke's cell in column 0 is cut off, while the cell one row down belongs to no bridge.
        Assert.True(Bridges.ClippedByStroke(w, [Sketch.I + Grid.N * Sketch.J]));
        Assert.False(Bridges.ClippedByStroke(w, [Sketch.I + Grid.N * (Sketch.J + 1)]));
        Assert.Equal("24.24", Assert.Single(Bridges.Preview(w)).slot);
    }

    /// <summary>Only a bridge that was drawn while the world was open takes the brush's kind.</summary>
    [Fact]
    public void ANewBridgeTakesTheChosenKindOnce()
    {
        var w = Sketch.Of("=bbb=");
        var book = Bridges.Of(w);
        book.NewType = 0;
        string Kinds() => string.Concat(Bridges.PlanAll(w).Select(Bridges.KindName));
        // The first PlanAll takes the bridge that is already there as known, so it keeps 廊桥
        // although NewType is 0.
        Assert.Equal("廊桥", Kinds());
        Assert.False(book.Stamped);

        w.Paint(Tool.Path, [.. Enumerable.Range(0, 5).Select(n => Sketch.I + n + Grid.N * (Sketch.J + 2))]);
        // Turning both ends into land leaves three cells on water. Three cells would be 廊桥 by
        // length, so 石拱桥 shows that the brush's kind was taken.
        w.ground[Sketch.I + Grid.N * (Sketch.J + 2)] = w.ground[Sketch.I + 4 + Grid.N * (Sketch.J + 2)] = (byte)Ground.Land;
        // Whoever only looks sees the same, and writes nothing down.
        Assert.Equal(("廊桥石拱桥", false), (string.Concat(Bridges.Preview(w).Select(Bridges.KindName)), book.Stamped));
        Assert.Equal("廊桥石拱桥", Kinds());
        Assert.True(book.Stamped);

        // Rubbed out by mistake and brought back, it is not new
        book.NewType = 1;
        w.Paint(Tool.Erase, [Sketch.I + 2 + Grid.N * (Sketch.J + 2)]);
        // This call has to come between erasing and undoing, so that the planner sees the world
        // without the bridge. Otherwise its return would not be tested.
        Kinds();
        w.Undo();
        Assert.Equal("廊桥石拱桥", Kinds());
    }

    [Fact]
    public void NobodyCrossesWhereNothingIsBuilt()
    {
        var w = Sketch.Of("=bbb=");
        w.desert = true;
        Assert.Empty(Bridges.PlanAll(w));
    }

    /// <summary>
    /// The height does not simply grow with the span: two cells rise to 0.847 in 19 steps with
    /// 0.304 of flat, three only to 0.727 in 14 steps with 1.5424.
    /// </summary>
    [Theory]
    [InlineData(1, 0.507f, 5, 0.608f)]
    [InlineData(2, 0.847f, 19, 0.304f)]
    [InlineData(3, 0.727f, 14, 1.5424f)]
    [InlineData(5, 1.027f, 26, 2.1216f)]
    public void AnArchRisesWithItsSpan(int S, float top, int steps, float flat)
    {
        var (yTop, Lp, _, _, n) = Bridges.ArchDeck(S);
        Assert.Equal((top, steps, flat), (MathF.Round(yTop, 4), n, MathF.Round(Lp, 4)));
    }

    [Fact]
    public void FeetFollowTheDeck()
    {
        var w = Sketch.Of("=bbb=", "     ", "=bb=", "     ", "=bbbbbb=");
        // The variant belongs to slot 25.24 and so to the first of the three bridges only.
        w.House(Bridges.Key).Set("25.24", "0");
        var plans = Bridges.Preview(w);
        float At(int n, float x) => MathF.Round(Bridges.DeckHeight(plans[n], plans[n].F.Point(new Vector3(x, 0, 0))), 4);
        // Negative x lies on the approach before the bridge. The 0.847 in the middle of the
        // two-cell bridge is the top that ArchDeck gives for a span of 2.
        Assert.Equal([0.412f, 0.562f, 0.4137f, 0.847f, 0.398f], [At(0, -0.3f), At(0, 1.5f), At(1, -0.2f), At(1, 1), At(2, 3)]);
    }
}
