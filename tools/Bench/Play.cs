namespace Reedhaven.Bench;

/// <summary>A frame of a sky full of sparks, stepped and made into a mesh.</summary>
public sealed class Play : Measurement
{
    const float Frame = 1 / 60f;

    float age = 2;
    int sparks;
    long bytes;

    public override void Prepare()
    {
        Chance.Dice = new Random(1);
        new SceneObject("Camera").Add<Camera>();
        // Storage grows to its size first.
        for (var n = 0; n < 300; n++) Run();
        Fill();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var n = 0; n < 30; n++) Fireworks.Advance(Frame);
        bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / 30;
        sparks = Fireworks.Burning().Count;
    }

    public override void Run()
    {
        if ((age += Frame) > 0.8f) Fill();
        Fireworks.Advance(Frame);
    }

    /// <summary>Lets the stars of many rockets stand in the sky at once.</summary>
    void Fill()
    {
        age = 0;
        Fireworks.Advance(5);
        Fireworks.LaunchNow(20);
        Fireworks.Advance(1.15f);
    }

    public override void Finish() => Scene.Clear();

    public override string Note => $"with {sparks} sparks and {bytes} bytes";
}
