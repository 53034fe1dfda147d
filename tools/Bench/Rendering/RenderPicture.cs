using Reedhaven.Desktop;

namespace Reedhaven.Bench;

/// <summary>The town that a new player finds, drawn at 1280 × 720 to the last pixel by this machine's own driver.</summary>
public class RenderPicture : Measurement
{
    readonly FrameLoop loop = new() { Render = Graphics.Draw };
    Window? window;

    public override string Note => $"{Graphics.DeviceName}, {Graphics.Triangles / 1e6:0.0} million triangles";

    public override void Prepare()
    {
        window = new Window("Reedhaven bench", 64, 64, hidden: true);
        (App.ScreenWidth, App.ScreenHeight) = (1280, 720);
        Graphics.Start(Window.GetProcAddress);
        foreach (var step in Wiring.BeforeFirstScene) step();
        Wiring.RegisterScenes();
        var island = IslandScene.Build(Theme);
        Paint(island.World);
        island.Rebuild();
        // Bare crowns and rain take another time than a clear summer's day.
        var weather = Scene.First<Weather>()!;
        (weather.auto, weather.autoSeason, weather.kind, weather.season) = (false, false, Weather.Kind.Clear, Weather.Season.Summer);
        weather.Snap();
    }

    protected virtual WorldTheme Theme => WorldTheme.WaterTown;

    /// <summary>What is painted before the town is built.</summary>
    protected virtual void Paint(World w) { }

    public override void Run()
    {
        loop.Run(1 / 60f);
        Gpu.Gl.Finish();
    }

    public override void Finish()
    {
        Scene.Clear();
        Graphics.Stop();
        window?.Dispose();
    }
}
