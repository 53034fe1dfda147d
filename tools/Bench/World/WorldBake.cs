namespace Reedhaven.Bench;

/// <summary>The ground of a whole map, beside a bare loop over as many samples of noise.</summary>
public sealed class WorldBake : WorldMeasurement
{
    float sum;

    public override void Run() => world.BakeHeights();

    public override void Yardstick()
    {
        for (var z = 0; z < Grid.V; z++)
            for (var x = 0; x < Grid.V; x++)
                sum += Noise.Value2(x * 0.225f, z * 0.225f, 1) + Noise.Value2(x * 0.1f, z * 0.1f, 5);
    }
}
