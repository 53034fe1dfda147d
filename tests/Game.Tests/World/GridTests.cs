/*
 * Pins down how cells are named in saved slots and how coordinates map to height vertices, so that
 * names already stored keep leading to the same cell.
 */
namespace Reedhaven.Game.Tests;

public class GridTests
{
    /// <summary>
    /// Cells of the middle 64 by 64 block get one number, (79, 79) giving 63 + 64 * 63 = 4095;
    /// others get column and row less 16, so (15, 20) is "-1.4".
    /// </summary>
    [Theory]
    [InlineData(16, 16, "0")]
    [InlineData(79, 79, "4095")]
    [InlineData(80, 16, "64.0")]
    [InlineData(15, 20, "-1.4")]
    [InlineData(13, 86, "-3.70")]
    public void CellsHaveNamesThatLeadBack(int i, int j, string slot)
    {
        Assert.Equal(slot, Grid.CellSlot(i + 96 * j));
        Assert.True(Grid.CellFromSlot(slot, out var k));
        Assert.Equal(i + 96 * j, k);
    }

    [Theory]
    [InlineData("4096")]
    [InlineData("-1")]
    [InlineData("80.0")]
    [InlineData("-17.0")]
    [InlineData("1.2.3")]
    [InlineData("")]
    public void OtherNamesAreNoCells(string slot)
    {
        Assert.False(Grid.CellFromSlot(slot, out var k));
        Assert.Equal(-1, k);
    }

    /// <summary>
    /// Vertices lie four to a unit from -48: 0.125 gives 48.125 * 4 = 192.5. Far right, the index
    /// stops at 383 with a fraction just under 1.
    /// </summary>
    [Theory]
    [InlineData(-100, 0, 0)]
    [InlineData(-48, 0, 0)]
    [InlineData(0.125f, 192, 0.5f)]
    [InlineData(1000, 383, 0.999f)]
    public void VerticesStayOnTheMap(float x, int vertex, float fraction)
    {
        Grid.Vertex(x, out var i, out var f);
        Assert.Equal(vertex, i);
        Assert.Equal(fraction, f, 1e-4f);
    }
}
