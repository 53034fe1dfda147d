/*
 * Covers the sheet of choices that belongs to a house: Pick reads a stored text or falls back to
 * the generated value, and Slot opens a random stream for a part of the house. Fixed numbers guard
 * those streams, since a changed seed would alter houses already built.
 */
namespace Reedhaven.Game.Tests;

public class HouseSpecTests
{
    [Fact]
    public void ChoicesThatCannotBeReadGiveWayToWhatIsGenerated()
    {
        var sheet = new HouseSpec { key = "row1.2.3" };
        foreach (var (slot, value) in new[] { ("a", "two"), ("b", " 2 "), ("c", "true"), ("d", "Lotus"), ("e", "4"), ("f", "lotus") })
            sheet.Set(slot, value);
        Assert.Equal(1, sheet.Pick("a", 1));
        Assert.Equal(2, sheet.Pick("b", 1));
        Assert.True(sheet.Pick("c", false));
        Assert.True(sheet.Pick("a", true));
        Assert.Equal(CellBiome.Lotus, sheet.Pick("d", CellBiome.Rice));
        // Enum choices are read by exact name: the number "4" and the lower-case "lotus" both give
        // way to the fallback.
        Assert.Equal(CellBiome.Rice, sheet.Pick("e", CellBiome.Rice));
        Assert.Equal(CellBiome.Rice, sheet.Pick("f", CellBiome.Rice));
        Assert.Equal(CellBiome.Rice, sheet.Pick("unset", CellBiome.Rice));
    }

    [Fact]
    public void SeedsNeverChange()
    {
        var sheet = new HouseSpec { key = "row3.4.5", reroll = 2 };
        Assert.Equal(0.3386216461658478f, Seed(sheet, "roof"));
        // Zero gives 2 to the power of -24 instead of 0, and a number close to 2 to the power of
        // 24 must not round up to 1.
        Assert.Equal(1 / 16777216f, HouseSpec.Frac(0));
        Assert.True(HouseSpec.Frac(16777212) < 1);
    }

    [Fact]
    public void DrawingOneRoofAgainChangesAllRoofsAndNothingElse()
    {
        var plain = new HouseSpec { key = "row1.2.3" };
        var redrawn = new HouseSpec { key = "row1.2.3" };
        redrawn.Set("salt/roof", "1");
        Assert.NotEqual(Seed(plain, "roof"), Seed(redrawn, "roof"));
        // The salt goes by the last part of the name, so it reaches "back/roof" too, but not
        // "front/walls".
        Assert.NotEqual(Seed(plain, "back/roof"), Seed(redrawn, "back/roof"));
        Assert.Equal(Seed(plain, "front/walls"), Seed(redrawn, "front/walls"));

        plain.reroll = 1;
        Assert.NotEqual(Seed(plain, "front/walls"), Seed(redrawn, "front/walls"));
    }

    /// <summary>The seed of a part's stream, told by the stream's first number.</summary>
    static float Seed(HouseSpec sheet, string part)
    {
        var first = sheet.Slot(part).N();
        // Slot must begin the stream anew at each call; a shared one would already give its second
        // number here.
        Assert.Equal(first, sheet.Slot(part).N());
        return first;
    }
}
