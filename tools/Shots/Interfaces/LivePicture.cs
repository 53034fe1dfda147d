/*
 * Tests a texture that a second camera renders into and that two elements use as their background.
 * Three blocks of rising height stand in the scene; the first element shows the view whole, the
 * second a half-transparent slice of it. Texts and an overlapping box show the drawing order.
 */
namespace Reedhaven.Shots;

/// <summary>What another camera sees as the background of an element, with texts below and above it.</summary>
public sealed class LivePicture : Page
{
    protected override void Fill(Element root)
    {
        var material = Of("VertexColorLit");
        foreach (var (x, height) in new[] { (-1.5f, 0.5f), (0, 1f), (1.5f, 2f) })
        {
            // Half the height as centre puts the foot of each block at 0.
            var block = Show("Block", Primitives.Cube, material).Object;
            (block.LocalPosition, block.LocalScale) = (new Vector3(x, height / 2, 0), new Vector3(1, height, 1));
        }
        var seen = new RenderTexture("Seen", 480, 270);
        // The second camera draws into the texture and is not the main one, so the page itself is
        // still seen through the other.
        var eye = new SceneObject("Second camera") { LocalPosition = new Vector3(0, 1, -7) }.Add<Camera>();
        (eye.Target, eye.IsMain) = (seen, false);

        var frame = root.Add(new Element { Absolute = true, Left = 100, Top = 100, Width = 800, Height = 450, Radius = 40, BackgroundColor = Paper, BackgroundImage = seen, ImageFit = ImageFit.Cover });
        frame.Add(Text("台阶向右升高", 40, Ink, bold: true));
        root.Add(new Element { Absolute = true, Left = 800, Top = 500, Width = 200, Height = 100, BackgroundColor = Accent, Radius = 30 }).Add(Text("盖在上面", 30, OnAccent));
        // Covering 200 by 450 scales the 480 by 270 picture to 800 by 450, so 300 is cut from
        // either side.
        var tall = root.Add(new Element { Absolute = true, Left = 1100, Top = 100, Width = 200, Height = 450, BackgroundImage = seen, ImageFit = ImageFit.Cover, Opacity = 0.5f });
        tall.Add(Text("只见中间", 30, Ink));
    }

    public override IReadOnlyList<Look> Looks => [new(new Vector3(0, 1, -9), Vector3.Zero) { Width = 1280, Height = 720 }];
}
