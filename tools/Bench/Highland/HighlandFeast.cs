/*
 * Measures whole frames of a festival on an island where nearly everything else is switched off.
 * Prepare sets up the burners, disables other components, warms up and then counts allocations and
 * puffs. Run starts the feast again through Begin whenever left has run out, and otherwise only
 * advances the loop.
 */
namespace Reedhaven.Bench.Highland;

/// <summary>One frame of a highland festival: papers in the air, a picture that unrolls, six drums that were pushed, and twelve burners that smoke.</summary>
public sealed class HighlandFeast : Measurement
{
    const int Drums = 6, Burners = 12, Frames = 200;

    readonly FrameLoop loop = new();
    HighlandFestivals feast = null!;
    SnowlandMotion motion = null!;
    Vector3 slope;
    long allocated;
    int left, puffs;

    public override string Note => $"{allocated} bytes allocated in {Frames} frames, {puffs} puffs of smoke";

    public override void Prepare()
    {
        var island = OpenWorld(WorldKind.Highland);
        loop.Run(1 / 60f);
        (feast, motion) = (HighlandFestivals.Of(island)!, island.Object.Get<SnowlandMotion>()!);
        slope = new Vector3(18.5f, island.Terrain.HeightAt(18.5f, 3), 3);
        Scene.MainCamera!.Object.Position = slope + new Vector3(-1, 2, -8);
        motion.ReplaceVents(null, [.. Enumerable.Range(0, Burners).Select(n => slope + new Vector3(n, 0, 0))]);

        // Nobody else lives on this island.
        var others = new List<Component>();
        foreach (var root in Scene.Roots) root.GetAll(others);
        foreach (var c in others)
            if (c is not (HighlandFestivals or SnowlandMotion or KitchenSmoke or ParticleSystem or Camera)) c.Enabled = false;

        // The 400 frames of warm-up hold two beginnings, at the first and the 203rd. The Run after
        // left = 0 begins once more before the counters are read, so the 200 counted frames
        // contain none.
        for (var n = 0; n < 2 * Frames; n++) Run();
        left = 0;
        Run();
        var (before, smoked) = (GC.GetAllocatedBytesForCurrentThread(), motion.Emitted);
        for (var n = 0; n < Frames; n++) Run();
        (allocated, puffs) = (GC.GetAllocatedBytesForCurrentThread() - before, motion.Emitted - smoked);
    }

    public override void Run()
    {
        if (left-- <= 0) Begin();
        loop.Run(1 / 60f);
    }

    void Begin()
    {
        left = Frames + 1;
        feast.Celebrate(0, slope, Scene.MainCamera, out _);
        // A refusal stops the benchmark with its reason, as the figures would otherwise stand for
        // a feast that lacks a part.
        if (!feast.Celebrate(1, slope, Scene.MainCamera, out var refused)) throw new InvalidOperationException(refused);
        for (var n = 0; n < Drums; n++) motion.PushDrum(n);
    }

    public override void Finish() => Scene.Clear();
}
