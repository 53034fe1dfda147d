using Reedhaven.Desktop;

namespace Reedhaven.Shots;

/// <summary>A whole world, built as the game builds it.</summary>
public abstract class IslandShot : Shot
{
    protected Island Island { get; private set; } = null!;

    protected virtual WorldTheme Theme => WorldTheme.WaterTown;

    protected virtual bool ShowsInterface => false;

    /// <summary>What is painted before the town is built.</summary>
    protected virtual void Paint(World w) { }

    public override void Build()
    {
        Island = Open(Theme, ShowsInterface);
        Paint(Island.World);
        Island.Rebuild();
        while (WastelandTown.Waiting > 0) WastelandTown.Drain();
    }

    /// <summary>The scene of a world, whose clock and camera the shot holds itself.</summary>
    internal static Island Open(WorldTheme theme, bool showsInterface = false)
    {
        var island = IslandScene.Build(theme);
        // Pictures show what players with a graphics card see.
        GrassField.Share = 1;
        Scene.First<IslandCamera>()!.Enabled = false;
        Scene.First<DayNight>()!.Enabled = false;
        Scene.First<Toolbar>()!.Object.Active = showsInterface;
        WastelandLife.Quiet = true;
        return island;
    }

    public override void Before(Look look) => MoveIn(look.Hour);

    /// <summary>Puts the people where the hour finds them.</summary>
    protected void MoveIn(float hour)
    {
        if (Scene.First<Townsfolk>() is not { } town) return;
        Scene.First<DayNight>(inactive: true)!.hour = hour;
        town.Enabled = false;
        town.Enabled = true;
        Live();
    }

    /// <summary>Lets everybody find their place and live for some seconds.</summary>
    protected static void Live()
    {
        App.IsBatch = true;
        var loop = new FrameLoop();
        for (var n = 0; n < 150; n++) loop.Run(0.1f);
        App.IsBatch = false;
    }

    /// <summary>Lets the town follow what was built by hand.</summary>
    protected void CatchUp()
    {
        for (var n = 0; n < 600 && (n < 120 || !Island.UpToDate); n++) new FrameLoop().Run(0.05f);
    }

    /// <summary>Leaves nothing but one kind of ground.</summary>
    protected static void Clear(World w, Tool ground)
    {
        Fill(w, Tool.Erase, 18, 18, 60, 60);
        Fill(w, ground, 18, 18, 60, 60);
    }

    /// <summary>Paints a rectangle of cells.</summary>
    protected static void Fill(World w, Tool tool, int i, int j, int width, int depth) =>
        w.Apply(tool, Grid.Rectangle(i, j, width, depth), StreetDensity.Original, CellBiome.Default);

    /// <summary>Sculpts along a way, as a hand does that stays on it for a while.</summary>
    protected static void Shape(World w, SculptMode mode, float radius, float amount, int passes, params Vector2[] way)
    {
        w.BeginStroke();
        for (var n = 0; n < passes; n++)
            for (var i = 0; i < way.Length; i++) w.Sculpt(way[Math.Max(0, i - 1)], way[i], radius, mode, amount);
        w.EndStroke();
    }

    /// <summary>A view on a point, given as the game's own camera has it.</summary>
    protected static Look From(Vector3 target, float distance, float polar = 0.92f, float azimuth = 0.7f, float hour = 13) =>
        new(target + distance * new Vector3(MathF.Sin(polar) * MathF.Sin(azimuth), MathF.Cos(polar), MathF.Sin(polar) * MathF.Cos(azimuth)), target) { Hour = hour };
}
