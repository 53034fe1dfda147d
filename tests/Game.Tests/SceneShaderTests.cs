/*
 * Renders one wall in a Darkroom under different shader settings and checks which parts of it stay
 * visible. The state picks the globals or the property block to set, then the picture is sampled
 * in the middle of sixteen fields and written as rows of text, the top row first. Globals outlive
 * the test, so the finally block switches growing and cutting off again.
 */
namespace Reedhaven.Game.Tests;

public sealed class SceneShaderTests
{
    /// <summary>A wall that fills the picture, looked at in four by four fields.</summary>
    [Theory]
    [InlineData("whole", "####/####/####/####")]
    [InlineData("rising", "..../..../####/####")]
    [InlineData("opened", "..../####/####/####")]
    [InlineData("hidden", "..../..../..../....")]
    public void AWallIsShownAsFarAsItStands(string state, string seen)
    {
        using var room = new Darkroom(64, new Vector3(0, 1, -3));
        // The front of the wall is 3.4 away from the camera, so a half height of 1 at that
        // distance makes the wall, from 0 to 2, fill the picture exactly. Each field is 0.5 high.
        room.Camera.FieldOfView = 2 * MathF.Atan(1 / 3.4f) / Maths.Radians;
        var wall = Darkroom.Box("Plaster", new Vector3(-1.2f, 0, 0.4f), new Vector3(1.2f, 2, 0.6f), Colours.White);
        try
        {
            switch (state)
            {
                case "rising":
                    var cells = new Texture("Grow", Grid.N, Grid.N, TextureFormat.Rgba16F) { Filter = TextureFilter.Point };
                    var values = cells.Pixels<Half>();
                    // Four values make a cell and only the first is set; at 0.5 the lower half of
                    // the wall is seen.
                    for (var i = 0; i < values.Length; i += 4) values[i] = (Half)0.5f;
                    cells.Apply();
                    ShaderGlobals.Set("_GrowMap", cells);
                    ShaderGlobals.Set("_GrowOn", 1);
                    break;
                case "opened":
                    ShaderGlobals.Set("_CutW2L", Matrix4x4.Identity);
                    // The matrix is the identity, so 1.5 is a world height, and the top field,
                    // from 1.5 to 2, vanishes.
                    ShaderGlobals.Set("_CutBox", new Vector4(3, 1.5f, 3, 1));
                    ShaderGlobals.Set("_CutLeft", 3);
                    ShaderGlobals.Set("_CutBack", 3);
                    break;
                case "hidden":
                    var block = new PropertyBlock();
                    block.Set("_Fade", 0);
                    wall.Override(block);
                    break;
            }
            var pixels = Darkroom.Develop();
            var rows = Enumerable.Range(0, 4).Select(y => string.Concat(Enumerable.Range(0, 4).Select(x => pixels[((16 * y + 8) * 64 + 16 * x + 8) * 4] > 40 ? '#' : '.')));
            Assert.Equal(seen, string.Join('/', rows));
        }
        finally
        {
            ShaderGlobals.Set("_GrowOn", 0);
            ShaderGlobals.Set("_CutBox", Vector4.Zero);
        }
    }
}
