/*
 * Sets up a plain cube and lays four rectangles over it, one for each way of drawing that is to be
 * compared. The quads go into the shared list Overlay.Quads, which is emptied first so that none
 * are left from before.
 */
namespace Reedhaven.Shots;

/// <summary>Rectangles of the interface over the scene: plain, textured, clipped, turned, half clear.</summary>
public sealed class OverlayQuads : Shot
{
    public override void Build()
    {
        var o = new SceneObject("Cube");
        var r = o.Add<MeshRenderer>();
        (r.Mesh, r.Material) = (Primitives.Cube, new Material(Shader.Find("Reedhaven/Plaster")!));

        var picture = new Texture("Steps", 4, 4, TextureFormat.Rgba8);
        var pixels = picture.Pixels<byte>();
        for (var i = 0; i < 16; i++)
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((byte)(i * 16), (byte)(i / 4 * 60), 120, 255);
        picture.Apply();

        var red = Colours.Parse("#B4402F");
        Overlay.Quads.Clear();
        Overlay.Quads.Add(new OverlayQuad(null, new Vector4(40, 40, 200, 120)) { Tint = red, Clip = new Vector4(40, 40, 200, 120), ClipRadius = 24 });
        Overlay.Quads.Add(new OverlayQuad(picture, new Vector4(280, 40, 120, 120)));
        Overlay.Quads.Add(new OverlayQuad(picture, new Vector4(420, 40, 120, 120)) { Clip = new Vector4(420, 40, 120, 120), ClipRadius = 60, Opacity = 0.5f });
        // Right and Down are square to each other and of length 1, so the quad turns by about 37
        // degrees without stretching. Its rectangle is centred on 0, which makes Origin its
        // middle.
        Overlay.Quads.Add(new OverlayQuad(null, new Vector4(-60, -30, 120, 60)) { Tint = red, Origin = new Vector2(640, 100), Right = new Vector2(0.8f, 0.6f), Down = new Vector2(-0.6f, 0.8f) });
    }
}
