/*
 * Checks shops and what goes with them: goods and shutters, holes in the wall, landmark towers and
 * decks. Built writes the same choices into the sheet of each house of a painting and builds the
 * town again, so a test can force the case it needs. Each choice is a slot and a value with one
 * space between.
 */
namespace Reedhaven.Game.Tests;

public class ShopTests
{
    // Tea, noodles; cloth and the like; wine and inns: each group opens and closes at its own hours
    [Theory]
    [InlineData(Trade.Tea, 0)]
    [InlineData(Trade.Noodle, 0)]
    [InlineData(Trade.Cloth, 1)]
    [InlineData(Trade.Rice, 1)]
    [InlineData(Trade.Wine, 2)]
    [InlineData(Trade.None, -1)]
    public void GoodsAndShuttersFollowTheHoursOfTheirTrade(Trade trade, int group)
    {
        var P = Built("recipe Shop", $"trade {trade}", "front/bay0/ground Open", "front/bay1/ground Counter", "landmark False", "porch False");
        // Only the group of the trade may have goods and shutters. Without a trade all three stay
        // empty, and the goods go to the common builder instead.
        for (var g = 0; g < 3; g++) Assert.Equal((g == group, g == group), (!P.shopGoods[g].Empty, !P.shutters[g].Empty));
        Assert.Equal(group < 0, !P.goods!.g.Empty);
        Assert.Null(P.goods.into);
    }

    [Fact]
    public void OnlyCountersAndOpenBaysOpenTheWall()
    {
        var f = new Houses.Facade { ground = [Houses.GBay.Counter, Houses.GBay.Door, Houses.GBay.Open, Houses.GBay.Window] };
        // Four bays on 1.6 are 0.4 wide each, with middles at -0.6, -0.2, 0.2 and 0.6. Only the
        // first and third are a counter and an open bay.
        Assert.Equal([-0.6f, 0.2f], Houses.ShopCorners(f, 1.6f, 0.54f).Select(hole => MathF.Round((hole.u0 + hole.u1) / 2, 3)));
        // At 0.79 the same bays are just under 0.2 wide, too narrow for any hole.
        Assert.Empty(Houses.ShopCorners(f, 0.79f, 0.54f));
        Assert.Equal(0.36f, Houses.ShopCorners(f, 1.6f, 0.4f)[0].v1, 5);
    }

    // Tiers outside 1 to 4 are held to them; a tower is as high as its storeys
    [Theory]
    [InlineData("9", "4")]
    [InlineData("0", "1")]
    [InlineData("-2147483648", "1")]
    public void ALandmarkHasOneToFourTiers(string asked, string built)
    {
        // Distinct leaves one entry only if all landmarks are equally high, so Single fails when
        // two differ.
        float Height(string tiers) => Assert.Single(Built("landmark True", "lou/tiers " + tiers).placed.Select(p => (p.kind, p.size.Y)).Distinct(), p => p.kind == "楼阁").Y;
        Assert.Equal(Height(built), Height(asked));
        Assert.True(Height("2") > Height("1") + 0.3f);
    }

    [Fact]
    public void ADeckStandsOverTheWaterBeforeItsHouse()
    {
        var w = Sketch.Of("....", "####");
        var P = Built(w, "deck True", "landmark False");
        Assert.NotEmpty(P.decks);
        // The world's middle is at 0, so adding 48 and rounding down gives the cell: -20.5 lies in
        // cell 27.
        Assert.All(P.decks, deck => Assert.Equal(Ground.Water, w.G(Maths.Floor(deck.at.X + 48), Maths.Floor(deck.at.Z + 48))));
        // Lamps and their cells are kept in two lists, which have to stay equally long.
        Assert.Equal(P.kit.lamps.Count, P.kit.lampCells.Count);
    }

    static HouseParts Built(params string[] choices) => Built(Sketch.Of("##", "==", ".."), choices);

    /// <summary>Builds the painting after every house has been given the same choices.</summary>
    static HouseParts Built(World w, params string[] choices)
    {
        // The first town is built only to learn the keys of its houses. The choices are then in
        // the sheets before the second one is built.
        foreach (var house in Sketch.Town(w).placed)
            foreach (var choice in choices) w.House(house.key).Set(choice.Split(' ')[0], choice.Split(' ')[1]);
        return Sketch.Town(w, Sketch.FurnishedBucket());
    }
}
