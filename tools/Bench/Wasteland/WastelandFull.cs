using System.Diagnostics;
using Reedhaven.Bench.Town;
using Reedhaven.Desktop;

namespace Reedhaven.Bench.Wasteland;

/// <summary>A ruined town from edge to edge of the map is planned and put up while the player looks on. No frame may take much longer than a step of a build.</summary>
public sealed class WastelandFull : Measurement
{
    readonly List<double> frames = [];
    readonly FrameLoop loop = Wiring.NewLoop();
    Island island = null!;

    public override void Prepare()
    {
        Island.SliceAlways = true;
        island = OpenWorld(WorldKind.Wasteland);
        Scene.First<Toolbar>()!.Object.Active = false;
        IslandDemo.PaintAll(island.World, static j => j % 12 == 0 ? Tool.Path : Tool.House);
        Run();
        frames.Clear();
    }

    public override void Run()
    {
        // A painting that was never seen before has no plan.
        island.World.House(WastelandTown.PlanSheet).slots.Clear();
        island.World.House(WastelandTown.PlanSheet).values.Clear();
        WastelandTown.Forget();
        island.World.HousesChanged();
        do
        {
            var from = Stopwatch.GetTimestamp();
            loop.Run(1 / 60f);
            frames.Add(Stopwatch.GetElapsedTime(from).TotalMilliseconds);
        }
        while (!island.UpToDate || WastelandTown.Waiting > 0);
    }

    public override string Note
    {
        get
        {
            frames.Sort();
            return $"{WastelandTown.Lots.Count} lots, {island.Object.Find("Wasteland Town")!.Children.Count} objects; longest frame {frames[^1]:0.0} ms, 99 of 100 below {frames[(int)(0.99 * (frames.Count - 1))]:0.0} ms";
        }
    }

    public override void Finish()
    {
        Island.SliceAlways = false;
        Scene.Clear();
    }
}
