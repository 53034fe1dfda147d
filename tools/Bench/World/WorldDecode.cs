/*
 * Times the decoding of a share code that Prepare makes once from the demo town, so encoding stays
 * outside the measurement.
 */
namespace Reedhaven.Bench;

/// <summary>A share code unpacked and checked.</summary>
public sealed class WorldDecode : WorldMeasurement
{
    string code = "";

    public override void Prepare()
    {
        base.Prepare();
        code = IslandShare.Encode(world.ToJson(), "", false)!;
    }

    public override void Run() => IslandShare.Decode(code, out _, out _, out _, out _);
}
