/*
 * Checks that pictures drawn on a Sheet have the right pixels, and that encoding and decoding
 * preserve them. Each test draws, turns the sheet into a Texture and reads single pixels through
 * At.
 */
namespace Reedhaven.Engine.Tests;

public class ImageTests
{
    static readonly Color vermilion = Colours.Parse("#A43A2B"), paper = Colours.Parse("#F7F1DF");

    /// <summary>
    /// Takes y from the top although rows are stored from the bottom: in a picture 30 high, y 0
    /// reads row 29.
    /// </summary>
    static Color At(Texture t, int x, int y)
    {
        var p = t.Pixels<byte>().Slice(((t.Height - 1 - y) * t.Width + x) * 4, 4);
        return new Color(p[0], p[1], p[2], p[3]) / 255;
    }

    [Fact]
    public void ADrawnSheetKeepsItsColoursThroughAFile()
    {
        using var sheet = new Sheet(40, 30, paper);
        sheet.Box(4, 2, 10, 5, vermilion);
        var png = Images.EncodePng(sheet.ToTexture("card"));
        var back = Images.Decode(png)!;
        Assert.Equal((40, 30), (back.Width, back.Height));
        // The box covers x 4 to 13 and y 2 to 6, so these are its first and last corners and the
        // nearest pixels outside.
        Assert.Equal((vermilion, vermilion, paper, paper), (At(back, 4, 2), At(back, 13, 6), At(back, 14, 6), At(back, 4, 7)));
        // A PNG ends with the IEND type and a four-byte checksum.
        Assert.Equal("IEND"u8, png.AsSpan(png.Length - 8, 4));

        var jpeg = Images.Decode(Images.EncodeJpeg(back, 86))!;
        Assert.True(Vector4.Distance(vermilion, At(jpeg, 9, 4)) < 0.05f);
        Assert.Null(Images.Decode(png.AsSpan(0, 40)));
        Assert.Null(Images.Decode("no picture"u8));
    }

    [Fact]
    public void APatternRepeatsWithHardEdges()
    {
        var braid = new Texture("braid", 2, 1, TextureFormat.Rgba8) { Filter = TextureFilter.Point };
        new byte[] { 255, 0, 0, 255, 0, 0, 255, 255 }.CopyTo(braid.Pixels<byte>());
        using var sheet = new Sheet(16, 4, paper);
        // Two repeats over 16 pixels give each of the two texels a run of 4.
        sheet.Picture(braid, 0, 0, 16, 4, timesAcross: 2);
        var t = sheet.ToTexture("");
        Assert.Equal(["r", "r", "r", "r", "b", "b", "b", "b", "r", "r", "r", "r", "b", "b", "b", "b"],
            Enumerable.Range(0, 16).Select(x => At(t, x, 2).X == 1 ? "r" : "b"));
    }

    [Fact]
    public void ALineOfTextEndsWithinItsWidth()
    {
        using var sheet = new Sheet(200, 40, Colours.White);
        sheet.Text("青苔镇的春天很长", 10, 30, 65, 20, Colours.Black);
        var t = sheet.ToTexture("");
        var inked = Enumerable.Range(0, 200).Where(x => Enumerable.Range(0, 40).Any(y => At(t, x, y).X < 0.5f)).ToList();
        Assert.InRange(inked[0], 10, 14);
        Assert.InRange(inked[^1], 60, 70);
    }
}
