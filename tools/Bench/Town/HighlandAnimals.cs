/*
 * Measures the animals of the snow land by calling their OnFrame directly. Prepare opens the
 * scene, seats a herd of 40, gathers the renderers and runs 1200 frames before it counts bytes.
 * Run startles sheep whenever its countdown has run out, then reads Drawn of each animal so that
 * this work belongs to the frame.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Bench.Town;

/// <summary>One frame in the life of forty herd animals and the wild ones, while six sheep are startled and bend.</summary>
public sealed class HighlandAnimals : Measurement
{
    const int Herd = 40, Frames = 60;

    readonly List<SkinnedMeshRenderer> shown = [];
    HighlandFauna fauna = null!;
    Camera camera = null!;
    long allocated;
    int left, startled;

    public override string Note => $"{shown.Count} animals, {startled} startled, {allocated} bytes allocated in {Frames} frames";

    public override void Prepare()
    {
        App.Arguments = ["-freshIsland", "-noSave"];
        App.IsBatch = true;
        Wiring.RegisterScenes();
        Scene.Open("Snowland");
        var loop = new FrameLoop();
        for (var n = 0; n < 5; n++) loop.Run(1 / 60f);

        var island = Scene.First<Island>()!;
        camera = Scene.MainCamera!;
        fauna = Scene.First<HighlandFauna>()!;
        var seats = new List<HerdSeat>();
        for (var n = 0; n < Herd; n++)
        {
            // Eight to a row, one unit apart, with n / 8 in whole numbers: number 10 stands at
            // (16, -23).
            float x = 14 + n % 8, z = -24 + n / 8;
            var place = Matrix4x4.Translate(new Vector3(x, island.Terrain.HeightAt(x, z), z));
            seats.Add(new HerdSeat(n % 7, place, place));
        }
        fauna.SyncYard(null, seats);
        loop.Run(1 / 60f);
        // Only now, after a frame with the herd seated, are the renderers gathered; later animals
        // would not be in the list.
        fauna.Object.GetAll(shown);
        // Until each has been in all its poses
        for (var n = 0; n < 20 * Frames; n++) Run();

        // Makes the next Run startle, just before the counting. That sets left to 61, the 60
        // counted frames see 61 down to 2, and so no tap falls among them.
        left = 0;
        Run();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var n = 0; n < Frames; n++) Run();
        allocated = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    public override void Run()
    {
        if (left-- <= 0) Startle();
        fauna.OnFrame();
        foreach (var animal in shown) _ = animal.Drawn;
    }

    /// <summary>Taps on six sheep from near by.</summary>
    void Startle()
    {
        (left, startled) = (Frames + 1, 0);
        foreach (var animal in shown)
        {
            // Other kinds are passed over, and so are all that follow once six have answered.
            if (startled == 6 || animal.Mesh!.Name is not ("Snowland.ram.baked" or "Snowland.ewe.baked")) continue;
            var at = animal.Object.Position + new Vector3(0, 0.1f, 0);
            camera.Object.Position = at + new Vector3(0.2f, 0.6f, 0.3f);
            camera.Object.Rotation = Rotation.Look(at - camera.Object.Position);
            // The camera stands 0.7 units away and looks at the sheep, so a tap at the middle of
            // the screen is aimed at it. Only taps that were answered count.
            if (fauna.Respond(Scene.First<Brush>(), camera, new Vector2(App.ScreenWidth, App.ScreenHeight) / 2)) startled++;
        }
    }

    public override void Finish()
    {
        shown.Clear();
        Scene.Clear();
    }
}
