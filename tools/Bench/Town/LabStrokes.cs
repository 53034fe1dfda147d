using System.Diagnostics;

namespace Reedhaven.Bench.Town;

/// <summary>
/// One more move of a wall that is drawn on and on without letting go, after 3,000 others. Beside it what a move costs earlier
/// on, and the longest frame when the hand lets go and when that is taken back and done again.
/// </summary>
public class LabWallStroke : Measurement
{
    protected BuildLab Lab { get; private set; } = null!;
    string note = "";
    int moves;

    public override string Note => note;

    protected virtual BuildLab.Mode Mode => BuildLab.Mode.Wall;
    protected virtual LabTopic Topic => Lab.walls;

    public override void Prepare()
    {
        Island.SliceAlways = true;
        var island = OpenWorld();
        var world = island.World;
        IslandDemo.PaintAll(world, static _ => Tool.Erase);
        island.Rebuild();
        Lab = Scene.First<BuildLab>()!;
        Scene.First<IslandCamera>()!.Set(Vector3.Zero, 60, 1.5f, 0);
        new FrameLoop().Run(0.1f);

        // A short one first, for code that runs for the first time is slow
        foreach (var marks in (int[][])[[200], [500, 1000, 1750, 3000]])
        {
            note = "";
            Begin();
            foreach (var mark in marks)
            {
                DrawTo(mark - 20);
                note += $"{mark}: {Time(() => DrawTo(mark)) / 20:0.0} ms, ";
            }
            note += $"release {Longest(LetGo):0}, undo {Longest(world.Undo):0}, redo {Longest(world.Redo):0} ms";
            world.Undo();
            Frame();
        }
        Begin();
        DrawTo(3000);
    }

    void DrawTo(int move)
    {
        while (moves < move) Run();
    }

    void Begin()
    {
        (Lab.mode, moves) = (Mode, 0);
        // The hand is busy until it lets go.
        Lab.hand.Sliding = true;
        Topic.Press(Hand());
    }

    void LetGo()
    {
        Topic.Release();
        Lab.hand.Sliding = false;
    }

    public override void Run()
    {
        moves++;
        Topic.Hold(Hand());
        Frame();
    }

    /// <summary>Back and forth over the island, in lines of 150 moves.</summary>
    LabPointer Hand()
    {
        var (row, along) = (moves / 150, moves % 150);
        var at = new Vector3(0.18f * (row % 2 == 0 ? along : 150 - along) - 13.5f, Grid.LandH, 0.66f * row - 7 + 0.05f * MathF.Sin(along));
        var screen = Scene.MainCamera!.ToScreen(at);
        return new LabPointer(Lab, Scene.MainCamera, new Vector2(screen.X, screen.Y), false);
    }

    void Frame()
    {
        Lab.OnFrame();
        Clock.Advance(1 / 60f);
    }

    double Longest(Action change)
    {
        var longest = Time(() =>
        {
            change();
            Frame();
        });
        for (var n = 0; n < 60; n++) longest = Math.Max(longest, Time(Frame));
        return longest;
    }

    static double Time(Action what)
    {
        var from = Stopwatch.GetTimestamp();
        what();
        return Stopwatch.GetElapsedTime(from).TotalMilliseconds;
    }

    public override void Finish()
    {
        Island.SliceAlways = false;
        Scene.Clear();
    }
}

/// <summary>The same for a path.</summary>
public sealed class LabPathStroke : LabWallStroke
{
    protected override BuildLab.Mode Mode => BuildLab.Mode.Path;
    protected override LabTopic Topic => Lab.paths;
}

/// <summary>The same for a ridge, which ends after a thousand points.</summary>
public sealed class LabRidgeStroke : LabWallStroke
{
    protected override BuildLab.Mode Mode => BuildLab.Mode.Terrain;
    protected override LabTopic Topic => Lab.ridges;
}
