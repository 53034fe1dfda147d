/*
 * Checks MakeFacade, which lays out the front of a house from its use, its number of bays and its
 * sheet. The first test leaves the sheet empty but for its key and goes through many keys, to see
 * that rules hold for whatever is drawn. The second sets one slot at a time and checks that the
 * sheet wins, within limits.
 */
namespace Reedhaven.Game.Tests;

public class FacadeTests
{
    [Fact]
    public void EveryUseHasADoorInsideAndWhatItIsKnownFor()
    {
        foreach (var use in Enum.GetValues<Houses.Recipe>())
            for (var bays = 1; bays < 7; bays++)
                for (var n = 0; n < 40; n++)
                {
                    var f = Houses.MakeFacade(use, bays, 1 + n % 2, n % 5 == 0, new HouseSpec { key = $"house {n}" });
                    Assert.Equal((bays, bays), (f.ground.Length, f.upper.Length));
                    // From three bays on the door keeps off both ends: with three it can only be
                    // bay 1, with six it is one of 1 to 4.
                    Assert.InRange(f.door, bays > 2 ? 1 : 0, bays > 2 ? bays - 2 : bays - 1);
                    if (n % 2 == 0 || n % 5 == 0) Assert.True(f.band is not (Houses.Band.Balcony or Houses.Band.Veranda));
                    // With four bays the first arch is at index 2, right of the middle.
                    if (use == Houses.Recipe.Gatehouse) Assert.Equal(bays / 2, Array.IndexOf(f.ground, Houses.GBay.Arch));
                    if (use == Houses.Recipe.Home) Assert.Equal(Trade.None, f.trade);

                    // Not without the imported pieces
                    Assert.DoesNotContain(Houses.GBay.Grille, f.ground);
                    Assert.NotEqual(5, f.upperWhole);
                }
    }

    [Theory]
    [InlineData("front/door", "99", "3")]
    [InlineData("front/door", "-4", "0")]
    [InlineData("front/lattice", "12", "7")]
    [InlineData("front/lattice", "-5", "-1")]
    [InlineData("front/upperWhole", "5", "-1")]
    [InlineData("front/upperWhole", "2", "2")]
    [InlineData("front/band", "Terrace", "Terrace")]
    [InlineData("front/band", "4", "PentEave")]
    [InlineData("trade", "Pawn", "Pawn")]
    [InlineData("front/bay2/ground", "MoonGate", "MoonGate")]
    public void TheSheetDecidesWithinReason(string slot, string value, string becomes)
    {
        // Four bays make 3 the last door, so 99 is held to 3 and -4 to 0. The sheet may thus
        // choose an end bay, which a drawn front of this width avoids. A band may be given by name
        // or by number.
        var sheet = new HouseSpec { key = "shop" };
        sheet.Set(slot, value);
        var f = Houses.MakeFacade(Houses.Recipe.Shop, 4, 2, false, sheet);
        object read = slot switch
        {
            "front/door" => f.door,
            "front/lattice" => f.lattice,
            "front/upperWhole" => f.upperWhole,
            "front/band" => f.band,
            "trade" => f.trade,
            _ => f.ground[2],
        };
        Assert.Equal(becomes, read.ToString());
    }
}
