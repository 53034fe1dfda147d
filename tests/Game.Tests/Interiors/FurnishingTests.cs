using static Reedhaven.Houses;

namespace Reedhaven.Game.Tests;

public class FurnishingTests
{
    /// <summary>
    /// The player's changes are kept by the names of pieces, so no improvement may furnish a house in another way: one house
    /// in every use that it can have. What moved shows when <see cref="Interiors.Snapshot"/> is written out.
    /// </summary>
    [Fact]
    public void AHouseKeepsItsFurniture()
    {
        (Recipe Use, Trade Trade, uint Arrangement)[] uses =
        [
            (Recipe.Home, Trade.None, 0xbcba9183),
            (Recipe.Shop, Trade.None, 0x95eccbed),
            (Recipe.Shop, Trade.Tea, 0x89e823cf),
            (Recipe.Shop, Trade.Wine, 0xd5e44443),
            (Recipe.Shop, Trade.Noodle, 0xb82e3008),
            (Recipe.Shop, Trade.Cloth, 0xcd162bac),
            (Recipe.Shop, Trade.Rice, 0xd565cefd),
            (Recipe.Restaurant, Trade.None, 0xb4b47ce8),
            (Recipe.Inn, Trade.Inn, 0x56370cab),
            (Recipe.TeaHouse, Trade.TeaHouse, 0x2cf07a9c),
            (Recipe.Workshop, Trade.None, 0x2b94c4ad),
            (Recipe.Workshop, Trade.Rice, 0xa6bfa6cf),
            (Recipe.Workshop, Trade.Sauce, 0x08d2d0bb),
            (Recipe.Gatehouse, Trade.None, 0x19e1539c),
            (Recipe.CanalHouse, Trade.None, 0x7973c4a1),
            (Recipe.Hall, Trade.None, 0x24ce5dad),
            (Recipe.Dyehouse, Trade.Cloth, 0x15ecd5fa),
            (Recipe.Apothecary, Trade.Medicine, 0x23817369),
            (Recipe.Study, Trade.None, 0x6a0a5b1d),
        ];
        var house = RoomPlanTests.Street().First(h => h.house is { courts: 2, FrontBays: 4 });
        var now = uses.Select(u => u with { Arrangement = HouseSpec.Hash(Furnished(house, u.Use, u.Trade).Snapshot(), HouseSpec.Basis) }).ToList();
        Assert.Equal([.. uses], now);
    }

    [Fact]
    public void ARoomHasWhatItIsFor()
    {
        var (bare, all) = (0, 0);
        foreach (var house in RoomPlanTests.Street())
            foreach (var use in Enum.GetValues<Recipe>())
            {
                var rooms = Furnished(house, use, Trade.None);
                bare += rooms.Check(out _).Split('\n').Count(line => line.Contains("nothing it is for"));
                all += rooms.rooms.Count;
            }
        // Some lobbies are nothing but doors.
        Assert.True(bare < all / 100, $"{bare} of {all} rooms have no main piece");
    }

    static Interiors Furnished(Interiors like, Recipe use, Trade trade)
    {
        // Homes keep their wing behind the courtyard; without it there are other rooms in front.
        (like.house.facade!.recipe, like.house.facade.trade, like.house.courts) = (use, trade, use == Recipe.Home ? 2 : 1);
        var rooms = new Interiors { house = like.house, spec = like.spec };
        rooms.Plan();
        rooms.Furnish();
        return rooms;
    }
}
