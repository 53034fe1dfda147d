/*
 * Guards the fixed patterns of house plots, one for each street density, that repeat every 128
 * cells in both directions.
 */
namespace Reedhaven.Game.Tests;

public class StreetPlotsTests
{
    // Painted towns stand on these plots: the sums over their indices may never change
    [Theory]
    [InlineData(StreetDensity.Compact, 3380, 304172419970)]
    [InlineData(StreetDensity.Balanced, 1879, 167290215755)]
    [InlineData(StreetDensity.Spacious, 1349, 120239356676)]
    public void PlotsNeverMove(StreetDensity density, int count, long sum)
    {
        var plots = StreetPlots.Build(density);
        var found = Enumerable.Range(0, plots.Length).Where(c => plots[c]).ToList();
        // The count alone would miss a plot that moved; the sum of squared indices notices it. It
        // needs a long, being far beyond the range of an int.
        Assert.Equal((count, sum), (found.Count, found.Sum(c => (long)c * c)));
        Assert.Equal(plots[StreetPlots.Cell(3, -7)], StreetPlots.Contains(3 + 128, -7 - 128, density));
    }

    [Fact]
    public void PlotsStandAloneOrInPairs()
    {
        foreach (var density in new[] { StreetDensity.Compact, StreetDensity.Balanced, StreetDensity.Spacious })
            for (var z = 0; z < 128; z++)
                for (var x = 0; x < 128; x++)
                {
                    if (!StreetPlots.Contains(x, z, density)) continue;
                    var neighbours = 0;
                    // n runs through a 3 by 3 block: 5 is the cell to the right, 4 the plot
                    // itself. At the edges x or z becomes -1 or 128, which wraps to the far side.
                    for (var n = 0; n < 9; n++)
                        if (n != 4 && StreetPlots.Contains(x + n % 3 - 1, z + n / 3 - 1, density)) neighbours++;
                    Assert.InRange(neighbours, 0, 1);
                }
    }
}
