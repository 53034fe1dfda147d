namespace Reedhaven.Engine;

/// <summary>The textures that the engine itself gives to all scene shaders.</summary>
static class SceneTextures
{
    static readonly LampMap lamps = new();
    static Texture? paint;

    /// <summary>Once a frame, before anything is drawn.</summary>
    public static void Update()
    {
        if (paint is null)
        {
            ShaderGlobals.Set("_Brush", paint = PaintTexture.Make());
            ShaderGlobals.Set("_Cobbles", CobbleTexture.Make());
        }
        lamps.Update();
    }
}
