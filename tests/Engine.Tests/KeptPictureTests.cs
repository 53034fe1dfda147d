/*
 * Draws a fixed scene into a picture of 960 by 540 and compares it with the stored one. The
 * constructor starts Graphics on a hidden window and clears what other tests may have left in the
 * scene and the overlay; the test then builds the scene, draws and captures it twice, and passes
 * the first capture to WorstBlock. On too large a difference the new picture is written to the
 * artifacts folder for viewing.
 */
namespace Reedhaven.Engine.Tests;

/// <summary>
/// One small scene with a bit of everything, against the picture that was kept of it: light, shadow, cut-outs, clear
/// things, occlusion, glow. After a wanted change of the look, run it with REEDHAVEN_KEEP_PICTURES=1 and look at the new one.
/// </summary>
public sealed class KeptPictureTests : IDisposable
{
    /// <summary>
    /// Block must divide both Width and Height, or WorstBlock would read beyond the edge of a row
    /// or of the picture. Here it gives 48 by 27 blocks.
    /// </summary>
    const int Width = 960, Height = 540, Block = 20;
    readonly Window window = new("Test", 64, 64, hidden: true);

    public KeptPictureTests()
    {
        Graphics.Start(Window.GetProcAddress);
        Scene.Clear();
        Overlay.Quads.Clear();
        (App.ScreenWidth, App.ScreenHeight) = (Width, Height);
    }

    public void Dispose()
    {
        Scene.Clear();
        // Graphics is stopped while the window it was started on still exists.
        Graphics.Stop();
        window.Dispose();
    }

    static SceneObject Show(Mesh mesh, string shader, string colour, Vector3 at, Vector3 size, float turn = 0)
    {
        var o = new SceneObject(shader) { LocalPosition = at, LocalScale = size, LocalRotation = Rotation.Euler(0, turn, 0) };
        var r = o.Add<MeshRenderer>();
        (r.Mesh, r.Material) = (mesh, new Material(Shader.Find(shader)!));
        r.Material.Set("_Color", Colours.ToLinear(Colours.Parse(colour)));
        return o;
    }

    static void Build()
    {
        Show(Primitives.Cube, "Reedhaven/Paving", "#C9C2B0", new Vector3(0, -0.5f, 0), new Vector3(30, 1, 30));
        Show(Primitives.Cube, "Reedhaven/Plaster", "#F7F2E6", new Vector3(-1.2f, 0.6f, 0.6f), new Vector3(1.6f, 1.2f, 1.2f), 20);
        Show(Primitives.Cube, "Reedhaven/Timber", "#7A3B2E", new Vector3(-0.1f, 0.3f, -0.8f), new Vector3(0.2f, 0.6f, 0.2f), 45);
        Show(Primitives.Sphere, "Reedhaven/Stone", "#8C8F8A", new Vector3(0.9f, 0.45f, -0.4f), new Vector3(0.9f));
        var shine = Show(Primitives.Sphere, "Wasteland/Glow", "#FFB060", new Vector3(1.9f, 0.8f, 0.4f), new Vector3(0.4f));
        shine.Get<MeshRenderer>()!.Material!.Set("_Mode", 6);
        // Replaces the colour that Show has set. These values go in without ToLinear and exceed 1,
        // brighter than a parsed colour can be.
        shine.Get<MeshRenderer>()!.Material!.Set("_Color", new Color(4, 2, 0.6f, 0.8f));

        var sun = new SceneObject("Sun") { LocalRotation = Rotation.Euler(48, 35, 0) }.Add<Light>();
        (sun.Colour, sun.Intensity) = (Colours.Parse("#FFECCB"), 2.15f);
        var camera = new SceneObject("Camera") { LocalPosition = new Vector3(0.6f, 1.9f, -5), LocalRotation = Rotation.Euler(16, -3, 0) }.Add<Camera>();
        camera.Background = Colours.Parse("#AEDCEA");
    }

    [Fact]
    public void TheSceneLooksAsItDid()
    {
        Build();
        Graphics.Draw();
        var now = Graphics.Capture();
        // A second drawing must match to the byte, which catches anything carried over from one
        // frame into the next.
        Graphics.Draw();
        Assert.True(now.AsSpan().SequenceEqual(Graphics.Capture()), "Two pictures of one scene differ");

        // Climbs from the test's output folder to the one that holds the solution file, so the
        // test has to run from somewhere below it.
        var root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Reedhaven.slnx"))) root = Path.GetDirectoryName(root)!;
        var kept = Path.Combine(root, "tests", "Engine.Tests", "Pictures", "scene.png");
        var drawn = Path.Combine(root, "artifacts", "scene.png");
        var png = Images.EncodePng(Images.FromRows(now, Width, Height, "Scene"));
        // The new picture is stored before the comparison, which then reads it back and so also
        // tests the way through the PNG.
        if (Environment.GetEnvironmentVariable("REEDHAVEN_KEEP_PICTURES") == "1")
        {
            Directory.CreateDirectory(Path.GetDirectoryName(kept)!);
            File.WriteAllBytes(kept, png);
        }

        var before = Images.Decode(File.ReadAllBytes(kept))!.Pixels<byte>();
        var worst = WorstBlock(before, now);
        // A mean difference of up to 8 in the worst block and channel passes.
        if (worst.Difference <= 8) return;
        Directory.CreateDirectory(Path.GetDirectoryName(drawn)!);
        File.WriteAllBytes(drawn, png);
        Assert.Fail($"The picture differs by {worst.Difference:0} of 255 around ({worst.X}, {worst.Y}):\n{drawn}\nkept: {kept}");
    }

    /// <summary>Means of small squares: other drivers round other pixels, but a lost shadow changes a whole square.</summary>
    static (float Difference, int X, int Y) WorstBlock(ReadOnlySpan<byte> keptFromBelow, ReadOnlySpan<byte> nowFromAbove)
    {
        (float Difference, int X, int Y) worst = default;
        for (var y = 0; y < Height; y += Block)
            for (var x = 0; x < Width; x += Block)
                for (var channel = 0; channel < 3; channel++)
                {
                    var sum = 0;
                    // Signed differences are added up before the absolute value is taken, so
                    // scattered rounding up and down cancels out. If 100 of the 400 pixels darken
                    // by 40, the mean is 10 and the test fails. The kept rows run from below,
                    // hence the turned row index.
                    for (var v = y; v < y + Block; v++)
                        for (var u = x; u < x + Block; u++)
                            sum += nowFromAbove[(v * Width + u) * 4 + channel] - keptFromBelow[((Height - 1 - v) * Width + u) * 4 + channel];
                    var difference = MathF.Abs(sum) / (Block * Block);
                    if (difference > worst.Difference) worst = (difference, x + Block / 2, y + Block / 2);
                }
        return worst;
    }
}
