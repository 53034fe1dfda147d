/*
 * Photographs a dark floor in snowy weather and compares the red of one pixel under the roof with
 * one in the open. The heights are drawn before the picture, and the shader globals are set back
 * to zero at the end because they outlive the scene.
 */
namespace Reedhaven.Game.Tests;

public sealed class ShelterTests
{
    /// <summary>A dark floor, half of it under a roof that is higher than the picture.</summary>
    [Fact]
    public void SnowLiesInTheOpenAndNotUnderARoof()
    {
        using var room = new Darkroom(64, new Vector3(0, 1, -3));
        room.Camera.Object.Rotation = Rotation.Euler(25, 0, 0);
        Darkroom.Box("Stone", new Vector3(-4, -0.2f, -4), new Vector3(4, 0, 4), Geo.Hex("#303030"));
        Darkroom.Box("Timber", new Vector3(-4, 2.5f, -4), new Vector3(0, 2.6f, 4), Geo.Hex("#303030"));
        Daylight.Set(room.Sun, room.Camera, 13, 5);
        // Without shadows the roof cannot darken its side, which leaves the snow to make the
        // difference.
        room.Sun.ShadowStrength = 0;
        ShaderGlobals.Set("_IslandWeather", new Vector4(0, 1, 0, 0));
        try
        {
            Graphics.DrawHeights(new Vector4(-8, -8, 8, 8));
            var pixels = Darkroom.Develop();
            var row = 50 * 64;
            Assert.InRange(pixels[(row + 12) * 4], 0, 90);
            Assert.InRange(pixels[(row + 52) * 4], 180, 255);
        }
        finally
        {
            ShaderGlobals.Set("_IslandWeather", Vector4.Zero);
            ShaderGlobals.Set("_HeightsArea", Vector4.Zero);
        }
    }
}
