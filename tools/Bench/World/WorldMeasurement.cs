namespace Reedhaven.Bench;

/// <summary>Work on a whole demo town.</summary>
public abstract class WorldMeasurement : Measurement
{
    protected readonly World world = new();

    public override void Prepare() => DemoLayout.Apply(world, true);
}
