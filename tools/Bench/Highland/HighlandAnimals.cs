/*
 * Measures the frame work of the highland's animals apart from the rest of the game. Prepare opens
 * a world, seats a herd, times how it settles and counts allocations after a long warm-up. Run
 * then calls the fauna directly and reads what each animal draws, and from time to time Startle
 * taps some sheep. The counter left, shared by Run and Startle, decides when that happens.
 */
using System.Diagnostics;

namespace Reedhaven.Bench.Highland;

/// <summary>One frame in the life of forty herd animals and the wild ones, while six sheep are startled and bend.</summary>
public sealed class HighlandAnimals : Measurement
{
    const int Herd = 40, Frames = 60;

    readonly List<SkinnedMeshRenderer> shown = [];
    HighlandFauna fauna = null!;
    Camera camera = null!;
    long allocated;
    double settling;
    int left, startled;

    public override string Note => $"{shown.Count} animals, {startled} startled, {allocated} bytes allocated in {Frames} frames; longest frame in which they settle: {settling:0.0} ms";

    public override void Prepare()
    {
        var island = OpenWorld(WorldKind.Highland);
        var loop = new FrameLoop();
        for (var n = 0; n < 5; n++) loop.Run(1 / 60f);

        camera = Scene.MainCamera!;
        fauna = Scene.First<HighlandFauna>()!;
        var seats = new List<HerdSeat>();
        for (var n = 0; n < Herd; n++)
        {
            // Forty seats make five rows of eight, each set on the terrain at its own height.
            float x = 14 + n % 8, z = -24 + n / 8;
            var place = Matrix4x4.Translate(new Vector3(x, island.Terrain.HeightAt(x, z), z));
            seats.Add(new HerdSeat(n % 7, place, place));
        }
        fauna.SyncYard(null, seats);
        loop.Run(1 / 60f);
        fauna.Object.GetAll(shown);
        // The best of five rounds counts, to keep chance delays out. The first round is taken as
        // it is, because the minimum with a starting 0 would stay 0.
        for (var round = 0; round < 5; round++) settling = round == 0 ? Settle(loop, seats) : Math.Min(settling, Settle(loop, seats));
        // Until each has been in all its poses
        for (var n = 0; n < 20 * Frames; n++) Run();

        // Setting left to 0 makes the next Run startle the sheep and set left to 61. The 60
        // counted frames then see 61 down to 2, so no tap falls among them.
        left = 0;
        Run();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var n = 0; n < Frames; n++) Run();
        allocated = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>The longest frame while all look for a home again, one kind after the other as in a running game.</summary>
    double Settle(FrameLoop loop, List<HerdSeat> seats)
    {
        Island.SliceAlways = true;
        foreach (var animal in fauna.Object.Children)
            if (animal.Name.StartsWith("Highland ", StringComparison.Ordinal)) animal.Active = false;
        fauna.SyncYard(null, seats);
        // While it is disabled the loop does not run the fauna itself, so the direct call to
        // OnFrame below is its only turn and can be timed alone.
        fauna.Enabled = false;
        var longest = 0.0;
        for (var n = 0; n < 10; n++)
        {
            loop.Run(2);
            var from = Stopwatch.GetTimestamp();
            fauna.OnFrame();
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(from).TotalMilliseconds);
        }
        fauna.Enabled = true;
        Island.SliceAlways = false;
        loop.Run(1 / 60f);
        return longest;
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
            if (startled == 6 || animal.Mesh!.Name is not ("Snowland.ram.baked" or "Snowland.ewe.baked")) continue;
            var at = animal.Object.Position + new Vector3(0, 0.1f, 0);
            // The camera stands close by and looks at a point just above the animal's position, so
            // that the middle of the screen, where the tap goes, falls on it. Only taps that are
            // answered count towards the six.
            camera.Object.Position = at + new Vector3(0.2f, 0.6f, 0.3f);
            camera.Object.Rotation = Rotation.Look(at - camera.Object.Position);
            if (fauna.Respond(Scene.First<Brush>(), camera, new Vector2(App.ScreenWidth, App.ScreenHeight) / 2)) startled++;
        }
    }

    public override void Finish()
    {
        shown.Clear();
        Scene.Clear();
    }
}
