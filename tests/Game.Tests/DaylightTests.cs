/*
 * Draws a wall in one material and colour at hour 12.4 and holds the average colour of the picture
 * against the painted one. The test does its own setting up: the hidden window exists before
 * Graphics.Start, and the finally block clears the scene, stops the graphics and restores the
 * screen size before the window itself is disposed of.
 */
namespace Reedhaven.Game.Tests;

public sealed class DaylightTests
{
    /// <summary>The palette is the truth: if a wall in the noon sun looks otherwise, the light is wrong.</summary>
    [Theory]
    [InlineData("Plaster", "#F7F2E6", 0.04f)]
    [InlineData("Paint", "#A8432F", 0.04f)]
    [InlineData("Stone", "#9A958A", 0.04f)]
    [InlineData("VertexColorLit", "#4F7A74", 0.04f)]
    public void ColoursShowAsPaintedInTheNoonSun(string material, string hex, float tolerance)
    {
        using var window = new Window("Test", 64, 64, hidden: true);
        Graphics.Start(Window.GetProcAddress);
        Scene.Clear();
        // The screen size is static, so a changed one would reach the tests that follow.
        var (width, height) = (App.ScreenWidth, App.ScreenHeight);
        try
        {
            (App.ScreenWidth, App.ScreenHeight) = (96, 96);
            var g = new GeoBuilder();
            g.Box(Geo.Mat(0, 1, 0.5f, 4, 4, 1), Geo.Hex(hex));
            var wall = new SceneObject("Wall").Add<MeshRenderer>();
            (wall.Mesh, wall.Material) = (g.ToMesh("Wall"), new Material(Shader.Find("Reedhaven/" + material)!));
            var camera = new SceneObject("Camera") { Position = new Vector3(0, 1.6f, -2.5f) }.Add<Camera>();
            var sun = new SceneObject("Sun").Add<Light>();
            Daylight.Set(sun, camera, 12.4f, default, 25);

            Graphics.Draw();
            var pixels = Graphics.Capture();
            var seen = Vector3.Zero;
            // Four bytes make a pixel, and the alpha is left out.
            for (var i = 0; i < pixels.Length; i += 4) seen += new Vector3(pixels[i], pixels[i + 1], pixels[i + 2]) / 255;
            seen /= pixels.Length / 4;
            var wanted = Colours.Parse(hex);
            var off = Vector3.Abs(seen - new Vector3(wanted.X, wanted.Y, wanted.Z));
            // The worst channel decides; 0.04 is about 10 of 255 steps.
            Assert.True(MathF.Max(off.X, MathF.Max(off.Y, off.Z)) <= tolerance, $"{hex} shows as {seen * 255}");
        }
        finally
        {
            Scene.Clear();
            Graphics.Stop();
            (App.ScreenWidth, App.ScreenHeight) = (width, height);
        }
    }
}
