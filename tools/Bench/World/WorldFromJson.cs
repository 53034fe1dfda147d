/*
 * Times reading the demo town's own JSON back into the same world that wrote it.
 */
namespace Reedhaven.Bench;

/// <summary>A save read back.</summary>
public sealed class WorldFromJson : WorldMeasurement
{
    string text = "";

    public override void Prepare()
    {
        base.Prepare();
        text = world.ToJson();
    }

    public override void Run() => world.FromJson(text);
}
