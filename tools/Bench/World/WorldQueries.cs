/*
 * Compares the world's query methods with direct reads of the arrays ground, feature and height.
 * Both sides make the same number of reads and add them to sum, which gives the reads a use.
 */
namespace Reedhaven.Bench;

/// <summary>Every cell asked for its ground and feature, beside the bare arrays.</summary>
public sealed class WorldQueries : WorldMeasurement
{
    long sum, allocated;

    public override void Run()
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var pass = 0; pass < 50; pass++)
            for (var j = 0; j < Grid.N; j++)
                for (var i = 0; i < Grid.N; i++) sum += (int)world.G(i, j) + (int)world.F(i, j);
        // Walks a diagonal from (-48, 48) to just short of (52, -52).
        for (var i = 0; i < 100_000; i++) sum += (int)world.HeightAt(i * 0.001f - 48, i * -0.001f + 48);
        allocated = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    public override void Yardstick()
    {
        for (var pass = 0; pass < 50; pass++)
            for (var j = 0; j < Grid.N; j++)
                for (var i = 0; i < Grid.N; i++) sum += world.ground[i + Grid.N * j] + world.feature[i + Grid.N * j];
        // Needs at least 100,000 entries in height, or it throws.
        for (var i = 0; i < 100_000; i++) sum += (int)world.height[i];
    }

    public override string Note => $"{allocated} bytes allocated";
}
