using Reedhaven.Workshop;

namespace Reedhaven.Desktop;

/// <summary>The few orders on which parts of the game depend, each in one list.</summary>
public static class Wiring
{
    /// <summary>What owns a press comes before what moves the camera, then the camera itself, then the sky from the weather down.</summary>
    static readonly Type[] frameOrder = [typeof(Brush), typeof(BuildLab), typeof(Interiors), typeof(IslandCamera), typeof(Weather), typeof(DayNight)];

    /// <summary>The island settles first, then who stands on it; rooms, sky and mirror follow the camera when nothing moves it any more.</summary>
    static readonly Type[] afterFrameOrder = [typeof(Island), typeof(BuildLab), typeof(HighlandFauna), typeof(Component), typeof(Interiors), typeof(SkyDome), typeof(PlanarReflection), typeof(WetStreets)];

    /// <summary>Run once before the first scene is built.</summary>
    public static readonly Action[] BeforeFirstScene = [FramePacer.Early];

    /// <summary>Run once when the first scene stands.</summary>
    public static readonly Action[] AfterFirstScene = [FramePacer.Begin, GpuBench.Begin, MemoryCensus.Boot, PictureSettings.Begin, Diagnostics.Begin, BuildSfx.Begin, WaterTownPlay.Boot, BoatPilot.Boot, WastelandAction.Boot];

    public static FrameLoop NewLoop() => new(frameOrder, afterFrameOrder)
    {
        DispatchInterface = Interface.Dispatch,
        LayOutInterface = Interface.Update,
    };

    public static void RegisterScenes()
    {
        Workbench.Open();
        foreach (var kind in WorldKind.All) Scene.Register(kind.SceneName, () => IslandScene.Build(kind));
        Scene.Register(LabScene.Name, static () => LabScene.Build());
    }
}
