namespace Reedhaven.Game.Tests;

/// <summary>An empty scene with a sun and a camera whose small square picture a test can look at.</summary>
sealed class Darkroom : IDisposable
{
    readonly Window window = new("Test", 64, 64, hidden: true);
    readonly (int, int) before = (App.ScreenWidth, App.ScreenHeight);

    public Darkroom(int size, Vector3 eye)
    {
        Graphics.Start(Window.GetProcAddress);
        Scene.Clear();
        (App.ScreenWidth, App.ScreenHeight) = (size, size);
        Camera = new SceneObject("Camera") { Position = eye }.Add<Camera>();
        Sun = new SceneObject("Sun").Add<Light>();
    }

    public Camera Camera { get; }
    public Light Sun { get; }

    /// <summary>A box between two corners in one of the town's materials.</summary>
    public static MeshRenderer Box(string material, Vector3 low, Vector3 high, Color colour)
    {
        var g = new GeoBuilder();
        g.Box(Matrix4x4.TRS((low + high) / 2, Quaternion.Identity, high - low), colour);
        var box = new SceneObject(material).Add<MeshRenderer>();
        (box.Mesh, box.Material) = (g.ToMesh(material), new Material(Shader.Find("Reedhaven/" + material)!));
        return box;
    }

    /// <summary>Red, green, blue and alpha from the top left.</summary>
    public static byte[] Develop()
    {
        Graphics.Draw();
        return Graphics.Capture();
    }

    public void Dispose()
    {
        Scene.Clear();
        Graphics.Stop();
        window.Dispose();
        (App.ScreenWidth, App.ScreenHeight) = before;
    }
}
