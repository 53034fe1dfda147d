/*
 * Checks how SpaceStreet moves the houses of a row apart. Row makes touching houses between
 * neighbouring cuts, SpaceStreet writes each streetOffset, and Gaps measures the free space with
 * the offsets applied.
 */
namespace Reedhaven.Game.Tests;

public class StreetSpacingTests
{
    [Theory]
    [InlineData(StreetDensity.Compact, 0.05f)]
    [InlineData(StreetDensity.Balanced, 0.13f)]
    [InlineData(StreetDensity.Spacious, 0.23f)]
    public void HousesMoveApartIntoTheFreeLandAtTheEnds(StreetDensity density, float gap)
    {
        var units = Row(density, 0, 1, 2, 3);
        Houses.SpaceStreet(units, 0, 2, 0.4f, 0.4f);
        Assert.Equal([gap, gap], Gaps(units), (a, b) => MathF.Abs(a - b) < 0.0001f);
        Assert.Equal(-units[0].streetOffset, units[2].streetOffset, 4);
    }

    [Fact]
    public void WithoutRoomTheyTakeItFromWideGapsOrStay()
    {
        var closed = Row(StreetDensity.Spacious, 0, 1, 2);
        Houses.SpaceStreet(closed, 0, 1, 0, 0);
        Assert.All(closed, u => Assert.Equal(0, u.streetOffset));

        var wide = Row(StreetDensity.Spacious, 0, 1, 2, 3);
        // The gaps are now 0 and 0.5. With no land at the ends, the middle house moves by the
        // wanted 0.23 and leaves 0.5 - 0.23 = 0.27 behind it, while the outer two stay.
        wide[2].s0 += 0.5f;
        wide[2].s1 += 0.5f;
        Houses.SpaceStreet(wide, 0, 2, 0, 0);
        Assert.Equal([0.23f, 0.27f], Gaps(wide), (a, b) => MathF.Abs(a - b) < 0.0001f);
        Assert.Equal(0, wide[0].streetOffset);
        Assert.Equal(0, wide[2].streetOffset, 4);
    }

    static List<Houses.Unit> Row(StreetDensity density, params float[] cuts) =>
        [.. cuts.Zip(cuts.Skip(1), (a, b) => new Houses.Unit { s0 = a, s1 = b, spacing = density, left = Houses.End.Shared, right = Houses.End.Shared })];

    static IEnumerable<float> Gaps(List<Houses.Unit> units) =>
        units.Zip(units.Skip(1), (a, b) => b.s0 + b.streetOffset - a.s1 - a.streetOffset);
}
