using Reedhaven.Desktop;

namespace Reedhaven.Bench;

/// <summary>
/// Something whose speed matters. Each subclass is found by itself and is called by its class name:
/// <c>WorldToJson</c> runs as <c>./bench world-to-json</c>.
/// </summary>
public abstract class Measurement
{
    /// <summary>Sets up what <see cref="Run"/> needs; not timed.</summary>
    public virtual void Prepare() { }

    /// <summary>Takes down what <see cref="Prepare"/> set up.</summary>
    public virtual void Finish() { }

    /// <summary>One timed pass, best between 1 and 500 ms.</summary>
    public abstract void Run();

    /// <summary>Milliseconds of the last pass that would have passed without its work too, found out right after it.</summary>
    public virtual double Idle() => 0;

    /// <summary>Known work in the same run, so that figures of different machines can be compared.</summary>
    public virtual void Yardstick() => yardstick.Run();

    /// <summary>A fact to print behind the time, such as a size; empty for none.</summary>
    public virtual string Note => "";

    static readonly PlainWork yardstick = new();

    /// <summary>A new world of a kind, the water town when none is named, with all that lives in it. Nothing is drawn or saved.</summary>
    protected static Island OpenWorld(WorldKind? kind = null)
    {
        App.Arguments = ["-freshIsland", "-noSave"];
        App.IsBatch = true;
        Wiring.RegisterScenes();
        Scene.Open((kind ?? WorldKind.WaterTown).SceneName);
        return Scene.First<Island>()!;
    }
}
