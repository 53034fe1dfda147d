using Reedhaven.Workshop;

namespace Reedhaven.Desktop;

/// <summary>The few orders on which parts of the game depend, each in one list.</summary>
public static class Wiring
{
    /// <summary>
    /// Whose per-frame calls come before all others: what owns a press, then what moves the camera, the camera
    /// itself, and the sky from the weather down.
    /// </summary>
    static readonly Type[] firstOnFrame = [typeof(Brush), typeof(IslandCamera), typeof(DayNight)];

    /// <summary>Whose after-frame calls come before all others.</summary>
    static readonly Type[] firstAfterFrame = [typeof(Island)];

    /// <summary>Run once before the first scene is built.</summary>
    public static readonly Action[] BeforeFirstScene = [FramePacer.Early];

    /// <summary>Run once when the first scene stands.</summary>
    public static readonly Action[] AfterFirstScene = [FramePacer.Begin, GpuBench.Begin, MemoryCensus.Boot, PictureSettings.Begin, Diagnostics.Begin];

    public static FrameLoop NewLoop() => new(firstOnFrame, firstAfterFrame)
    {
        DispatchInterface = Interface.Dispatch,
        LayOutInterface = Interface.Update,
    };

    public static void RegisterScenes()
    {
        Workbench.Open();
        Scene.Register("Island", static () => IslandScene.Build());
        Scene.Register("Snowland", static () => IslandScene.Build(WorldTheme.Snowland));
        Scene.Register("Wasteland", static () => IslandScene.Build(WorldTheme.Wasteland));
    }
}
