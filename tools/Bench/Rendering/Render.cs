/*
 * Times Graphics.Draw for a large scene while the device's functions do nothing but count their
 * calls. Prepare opens a hidden window, builds the scene and draws it a few times with the real
 * driver, and only then swaps the functions. Run applies Change, which subclasses may override,
 * and draws once, keeping the calls and bytes of that frame for the note. The yardstick walks over
 * the bounds of the visible pieces.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Reedhaven.Bench;

/// <summary>
/// One frame of a whole town on the main thread: 3,000 visible renderers, 20 materials, 5 million vertices in 4,000
/// meshes, with shadows and mirror. The device's functions are replaced by empty ones, so that the program's own work
/// is timed and not a software driver's.
/// </summary>
public unsafe class Render : Measurement
{
    const int Meshes = 4000, Visible = 3000, VerticesEach = 1250;

    /// <summary>
    /// Static, because the functions handed to the device are static and have no instance to reach.
    /// </summary>
    static int calls, fences;
    Window? window;
    Bounds[] boxes = [];
    readonly List<MeshRenderer> renderers = [];
    int seen;
    long allocated;

    public override string Note => $"{calls} OpenGL calls ({Graphics.DrawCalls} draws), {allocated} bytes allocated a frame";

    public override void Prepare()
    {
        window = new Window("Reedhaven bench", 64, 64, hidden: true);
        (App.ScreenWidth, App.ScreenHeight) = (320, 180);
        Graphics.Start(Window.GetProcAddress);
        Build();
        // These frames still reach the real driver, so that shaders and buffers are made before
        // its functions are replaced.
        for (var i = 0; i < 6; i++)
        {
            Change();
            Graphics.Draw();
        }
        // Waits and fences need answers of their own; zero, which suits the rest, would tell the
        // caller that no fence was made.
        Gpu.Reroute(static name => name switch
        {
            "glClientWaitSync" => Pointer(&Signaled),
            "glFenceSync" => Pointer(&NewFence),
            _ => Pointer(&Nothing),
        });
    }

    protected virtual void Build()
    {
        string[] shaders = ["Reedhaven/Plaster", "Reedhaven/Timber", "Reedhaven/Roof", "Reedhaven/Stone"];
        var materials = new Material[20];
        for (var i = 0; i < materials.Length; i++) materials[i] = new Material(Shader.Find(shaders[i % shaders.Length])!);
        // The root of 3000 is cut to 54, so the visible pieces stand in rows of 54, with x from
        // -27 to 26 and z from 0 to 55.
        var side = (int)MathF.Sqrt(Visible);
        for (var i = 0; i < Meshes; i++)
        {
            var o = new SceneObject("Piece");
            // What is not visible stands behind the camera.
            o.LocalPosition = i < Visible ? new Vector3(i % side - side / 2, 0, i / side) : new Vector3(i % side, 0, -500);
            var r = o.Add<MeshRenderer>();
            (r.Mesh, r.Material) = (Strip(i), materials[i % materials.Length]);
            // The vertices go to the device here, while the real driver still answers.
            r.Mesh.UploadAndFree();
            renderers.Add(r);
        }
        // Copied once, so the yardstick stays the same work even if a subclass moves the pieces.
        boxes = [.. renderers.Take(Visible).Select(r => r.WorldBounds)];

        var sun = new SceneObject("Sun");
        sun.Add<Light>();
        sun.LocalRotation = Rotation.Euler(50, 30, 0);
        var eye = new SceneObject("Camera");
        eye.Add<Camera>().FieldOfView = 60;
        (eye.LocalPosition, eye.LocalRotation) = (new Vector3(0, 40, -30), Rotation.Euler(45, 0, 0));
        var mirror = new SceneObject("Mirror").Add<Camera>();
        (mirror.IsMain, mirror.IsMirror, mirror.FieldOfView) = (false, true, 60);
        mirror.Target = new RenderTexture("Mirror", 112, 63);
        (mirror.Object.LocalPosition, mirror.Object.LocalRotation) = (eye.LocalPosition, eye.LocalRotation);
    }

    public override void Finish()
    {
        // The scene goes first, while graphics and window still exist, and the window last.
        Scene.Clear();
        renderers.Clear();
        Graphics.Stop();
        window?.Dispose();
    }

    public override void Run()
    {
        // Starts anew for each pass, so the note tells the calls of the last frame and not their
        // sum.
        calls = 0;
        Change();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Graphics.Draw();
        allocated = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>One plain pass over the same bounds.</summary>
    public override void Yardstick()
    {
        // The count is kept in a field so that the loop has a result.
        foreach (var b in boxes)
            if (b.Centre.X + b.Half.X > 0 && b.Centre.Y + b.Half.Y > 0 && b.Centre.Z + b.Half.Z > 0) seen++;
    }

    /// <summary>What happens to the scene between two frames.</summary>
    protected virtual void Change() { }

    protected IReadOnlyList<MeshRenderer> Renderers => renderers;

    /// <summary>
    /// Makes a mesh of 1250 vertices whose data is all zero, so only its size and bounds matter.
    /// The seed varies the half height in seven steps from 0.5 to 1.1.
    /// </summary>
    protected static Mesh Strip(int seed)
    {
        var mesh = new Mesh("Strip");
        mesh.Allocate(VerticesEach, VertexLayout.Solid);
        mesh.Stream<byte>(0).Clear();
        mesh.Stream<byte>(1).Clear();
        var indices = new int[(VerticesEach - 2) * 3];
        // Neighbouring triangles share two vertices: 0 1 2, then 1 2 3, up to 1247 1248 1249,
        // which makes 3744 indices.
        for (var i = 0; i < VerticesEach - 2; i++) (indices[i * 3], indices[i * 3 + 1], indices[i * 3 + 2]) = (i, i + 1, i + 2);
        mesh.SetIndices(indices);
        mesh.Bounds = new Bounds(new Vector3(0, 0.5f, 0), new Vector3(0.4f, 0.5f + seed % 7 * 0.1f, 0.4f));
        return mesh;
    }

    // Every function of the device may be called with more arguments than these take.
    static unsafe nint Pointer(delegate* unmanaged[Cdecl]<nint> f) => (nint)f;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint Nothing() { calls++; return 0; }

    /// <summary>
    /// Counts up, so that each fence gets a handle that is not zero and differs from the one
    /// before.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint NewFence()
    {
        calls++;
        return ++fences;
    }

    /// <summary>
    /// Answers at once, so a wait for a fence costs no more than another counted call.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint Signaled() { calls++; return 0x911A; }
}
