/*
 * Compares a frame drawn inside the largest house that can be opened with one drawn from the
 * street before it. Prepare needs the window first, because graphics gets its functions through
 * it, then builds the island and opens the house. Run and Yardstick each set the view they need
 * before they share Draw, so they may follow each other in either order.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Bench.Town;

/// <summary>The picture from within a room; the yardstick is that of the street before the house.</summary>
public sealed class RoomsDrawn : Measurement
{
    readonly FrameLoop loop = new() { Render = Graphics.Draw };
    Window? window;

    public override string Note => $"{Interiors.Current!.Pieces} pieces, {Interiors.Current.Triangles} triangles";

    public override void Prepare()
    {
        window = new Window("Reedhaven bench", 64, 64, hidden: true);
        (App.ScreenWidth, App.ScreenHeight) = (960, 540);
        Graphics.Start(Window.GetProcAddress);
        App.Arguments = ["-freshIsland", "-noSave"];
        Scene.Clear();
        var island = IslandScene.Build();
        island.Rebuild();
        var largest = island.Placed.Where(Interiors.CanOpen).MaxBy(p => Interiors.Open(island, p, Interiors.View.Open)!.Triangles)!;
        Interiors.Open(island, largest, Interiors.View.Open);
        // Draw poses the main camera itself before the loop runs, so the island camera must not
        // steer it.
        Scene.First<IslandCamera>()!.Enabled = false;
    }

    public override void Run()
    {
        var rooms = Interiors.Current!;
        Interiors.Open(rooms.island, rooms.house, Interiors.View.Inside);
        // At azimuth 0 this is (0, 0.27, 1), which puts the eye 0.3 along Z and 0.081 above the
        // target before KeepInside has its say.
        var towards = new Vector3(MathF.Sin(rooms.FrontAzimuth), 0.27f, MathF.Cos(rooms.FrontAzimuth));
        Draw(rooms.KeepInside(rooms.InsideTarget + 0.3f * towards), rooms.InsideTarget);
    }

    public override void Yardstick()
    {
        var house = Interiors.Current!.house;
        Interiors.Current.view = Interiors.View.None;
        Draw(house.frame.Point(new Vector3(-house.size.X, 0.6f, house.size.Z / 2 + 1)), house.frame.Point(new Vector3(house.size.X, 0.5f, house.size.Z / 2)));
    }

    void Draw(Vector3 eye, Vector3 to)
    {
        var camera = Scene.MainCamera!.Object;
        (camera.Position, camera.Rotation) = (eye, Rotation.Look(to - eye));
        loop.Run(1 / 60f);
        // Blocks until the device has finished, so the measured time covers the drawing and not
        // just handing over the commands.
        Gpu.Gl.Finish();
    }

    public override void Finish()
    {
        Scene.Clear();
        Graphics.Stop();
        window!.Dispose();
    }
}
