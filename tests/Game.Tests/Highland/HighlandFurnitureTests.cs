/*
 * Sets slots on the sheet of new rooms and checks whether they use the highland's kit: some
 * changes to a house's own pieces keep the town's, unless the sheet carries the kit mark.
 */
namespace Reedhaven.Game.Tests;

public sealed class HighlandFurnitureTests : IDisposable
{
    public void Dispose() => Island.Kind = WorldKind.WaterTown;

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false, "in:x/0.0.0#3=d")]
    [InlineData(true, false, "in:c/0.0.0#h1=2")]
    [InlineData(true, true, "in:c/p1=2", "in:p/1=stool b", "in:floor/0.0.0=wood")]
    [InlineData(true, true, "in:kit=highland.1", "in:x/0.0.0#3=d")]
    [InlineData(false, false, "in:kit=highland.1")]
    public void AHouseWhoseTownPiecesWereMovedKeepsThem(bool highland, bool expected, params string[] slots)
    {
        Island.Kind = highland ? WorldKind.Highland : WorldKind.WaterTown;
        var rooms = new Interiors();
        foreach (var slot in slots) rooms.spec.Set(slot.Split('=')[0], slot.Split('=')[1]);
        Assert.Equal(expected, rooms.HighlandKit);
        // The catalogue follows the island's kind alone, even where the rooms keep the town's
        // pieces.
        Assert.Equal(highland ? "sn_bed" : "armchair", rooms.Catalog[0].id);
    }
}
