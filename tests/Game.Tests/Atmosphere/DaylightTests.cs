/*
 * Fills a Darkroom picture with a box of one material and colour, lit for hour 12.4, and compares
 * the average of all pixels with that colour.
 */
namespace Reedhaven.Game.Tests;

public sealed class DaylightTests
{
    /// <summary>The palette is the truth: if a wall in the noon sun looks otherwise, the light is wrong.</summary>
    [Theory]
    [InlineData("Plaster", "#F7F2E6")]
    [InlineData("Paint", "#A8432F")]
    [InlineData("Stone", "#9A958A")]
    [InlineData("VertexColorLit", "#4F7A74")]
    public void ColoursShowAsPaintedInTheNoonSun(string material, string hex)
    {
        using var room = new Darkroom(96, new Vector3(0, 1.6f, -2.5f));
        // The average takes in the whole picture, so the box has to fill it: 4 by 4, with its
        // front 2.5 from the eye.
        Darkroom.Box(material, new Vector3(-2, -1, 0), new Vector3(2, 3, 1), Geo.Hex(hex));
        Daylight.Set(room.Sun, room.Camera, 12.4f, 25);

        var pixels = Darkroom.Develop();
        var seen = Vector3.Zero;
        for (var i = 0; i < pixels.Length; i += 4) seen += new Vector3(pixels[i], pixels[i + 1], pixels[i + 2]) / 255;
        seen /= pixels.Length / 4;
        var wanted = Colours.Parse(hex);
        var off = Vector3.Abs(seen - new Vector3(wanted.X, wanted.Y, wanted.Z));
        Assert.True(MathF.Max(off.X, MathF.Max(off.Y, off.Z)) <= 0.04f, $"{hex} shows as {seen * 255}");
    }
}
