namespace Reedhaven.Bench.Wasteland;

/// <summary>
/// One frame of the lost at night, all that there can be and all in sight: what they decide, how they move, and the program's
/// own part of drawing them.
/// </summary>
public class Lost : Render
{
    readonly List<MotionPlayer> bodies = [];
    protected WastelandZombies Crowd { get; private set; } = null!;
    long allocated;

    public override string Note => $"{bodies.Count} of the lost, {bodies.Count(static b => Sight.Reaches(b.Object.Get<ZombiePose>()!.zombie!.farSkin!.WorldBounds))} seen, {allocated} bytes allocated by them in a frame; {base.Note}";

    protected override void Build()
    {
        var island = OpenWorld(WorldKind.Wasteland);
        Town.IslandDemo.PaintAll(island.World, static j => j is < 24 or > 70 ? Tool.Erase : j % 8 == 0 ? Tool.Path : j < 62 ? Tool.House : Tool.Water);
        island.Rebuild();
        Scene.First<DayNight>()!.hour = 23;
        var loop = new FrameLoop();
        for (var n = 0; n < 100; n++) loop.Run(0.1f);
        Crowd = Scene.First<WastelandZombies>()!;

        var others = new List<MeshRenderer>();
        Scene.All(others);
        foreach (var z in WastelandZombies.Everybody)
        {
            if (!z.Here) continue;
            bodies.Add(z.anim);
            others.Remove(z.skin!);
            others.Remove(z.farSkin!);
        }
        foreach (var r in others) r.Enabled = false;
        var eye = Scene.MainCamera!;
        eye.Object.Position = new Vector3(0, 150, 0);
        eye.Object.Rotation = Rotation.Look(-Vector3.UnitY, Vector3.UnitZ);
        (eye.FieldOfView, eye.Far) = (60, 400);
    }

    protected override void Change()
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        Sight.Refresh();
        Crowd.OnFrame();
        foreach (var body in bodies) body.OnAnimate();
        allocated = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    public override void Yardstick() => new PlainWork().Run();
}

/// <summary>The same while twenty of them are called to twenty new places at once, all ways to be found in this one frame.</summary>
public sealed class LostGoals : Lost
{
    int turn;

    protected override void Change()
    {
        // A wall that comes and goes makes all known ways void.
        WastelandZombies.SetHand(turn++ % 2 == 0 ? [0] : [], [], []);
        if (turn == 1)
            foreach (var z in WastelandZombies.Everybody.Where(static z => z is { Here: true, act: WastelandZombies.Do.Wander }).Take(20))
                WastelandZombies.Alert(z.At + new Vector3(1.5f, 0, 0), 2, 1e6f);
        base.Change();
    }
}

/// <summary>The same with forty things that the player has placed: fires, searchlights, turrets and tents.</summary>
public sealed class LostOutposts : Lost
{
    WastelandOutpost outpost = null!;

    protected override void Build()
    {
        base.Build();
        var lab = Scene.First<BuildLab>()!;
        string[] kinds = ["wl.extra.brazier", "wl.extra.searchlight", "wl.extra.autoturret", "td.TD_Tent_01"];
        for (var n = 0; n < 40; n++)
        {
            lab.Adopt(kinds[n % kinds.Length], new Vector2(Grid.CellX(26 + n % 10 * 5), Grid.CellZ(72 + n / 10 * 4)), 0, 1, null);
            lab.pieces.sel!.lit = true;
        }
        var loop = new FrameLoop();
        for (var n = 0; n < 30; n++) loop.Run(0.1f);
        outpost = Scene.First<WastelandOutpost>()!;
    }

    protected override void Change()
    {
        base.Change();
        outpost.OnFrame();
    }
}
