using System.Diagnostics;
using Reedhaven.Desktop;

namespace Reedhaven.Bench.Town;

/// <summary>One cell is painted and the town follows in steps; the yardstick is the same town built from nothing.</summary>
public class IslandDemo : Measurement
{
    readonly List<double> frames = [];
    readonly FrameLoop loop = Wiring.NewLoop();
    Island island = null!;
    int[]? homes;
    int turn, building;

    public override string Note
    {
        get
        {
            frames.Sort();
            return $"longest frame {frames[^1]:0.0} ms, 99 of 100 below {frames[(int)(0.99 * (frames.Count - 1))]:0.0} ms";
        }
    }

    protected virtual WorldKind Kind => WorldKind.WaterTown;
    protected virtual void Paint(World w) { }

    /// <summary>Makes land of the whole map, from edge to edge, and paints each row with its tool.</summary>
    internal static void PaintAll(World w, Func<int, Tool> toolOfRow)
    {
        foreach (var (x, z) in ((float, float)[])[(-44, -44), (44, 44), (-44, 44), (44, -44)])
            while (w.GrowToward(x, z)) { }
        w.BeginStroke();
        for (var j = 2; j < Grid.N - 2; j++)
        {
            var row = Enumerable.Range(2, Grid.N - 4).Select(i => i + Grid.N * j).ToArray();
            w.Apply(Tool.Land, row, StreetDensity.Original, CellBiome.Default);
            w.Apply(toolOfRow(j), row, StreetDensity.Original, CellBiome.Default);
        }
        w.EndStroke();
        w.BakeHeights();
    }

    public override void Prepare()
    {
        Island.SliceAlways = true;
        island = OpenWorld(Kind);
        Scene.First<Toolbar>()!.Object.Active = false;
        Paint(island.World);
        Settle();
        frames.Clear();
    }

    /// <summary>One house of the town, each time another one, goes and comes back.</summary>
    protected virtual void Change(World w)
    {
        if (turn++ % 2 != 0)
        {
            w.Undo();
            return;
        }
        homes ??= [.. Enumerable.Range(0, w.feature.Length).Where(k => w.feature[k] == (byte)Feature.House)];
        w.Paint(Tool.Erase, [homes[turn * 7919 % homes.Length]]);
    }

    public override void Run()
    {
        Change(island.World);
        // The game gives the hand a rest before it builds, and waiting is no work.
        Clock.Advance(Island.QuickStroke);
        Settle();
    }

    /// <summary>The town lives on while it is built, and that costs as much in any other frames.</summary>
    public override double Idle()
    {
        var from = Stopwatch.GetTimestamp();
        for (var i = 0; i < building; i++) loop.Run(1 / 60f);
        return Stopwatch.GetElapsedTime(from).TotalMilliseconds;
    }

    public override void Yardstick() => island.RebuildAll();

    void Settle()
    {
        for (building = 0; !island.UpToDate; building++)
        {
            var from = Stopwatch.GetTimestamp();
            loop.Run(1 / 60f);
            frames.Add(Stopwatch.GetElapsedTime(from).TotalMilliseconds);
        }
    }

    public override void Finish()
    {
        Island.SliceAlways = false;
        Scene.Clear();
    }
}
