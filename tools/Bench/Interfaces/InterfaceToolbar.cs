namespace Reedhaven.Bench;

/// <summary>The game's own panels are made anew and laid out, as in each frame in which the window is dragged larger. The yardstick is the sample of the same size.</summary>
public class InterfaceToolbar : Measurement
{
    readonly SampleInterface sample = new();
    protected Toolbar Bar { get; private set; } = null!;

    public override void Prepare()
    {
        OpenWorld();
        Bar = Scene.First<Toolbar>()!;
        Bar.brush!.SetTool(Tool.House);
        // Only the interface lives on.
        foreach (var root in Scene.Roots) root.Active = root == Bar.Object;
        Bar.Show<SettingsSheet>();
        for (var i = 0; i < 60; i++) Frame();
    }

    protected void Frame()
    {
        Clock.Advance(1 / 60f);
        Interface.Dispatch();
        Bar.OnFrame();
        Interface.Update();
    }

    public override void Run()
    {
        App.ScreenWidth = App.ScreenWidth == 1920 ? 1900 : 1920;
        Bar.OnFrame();
        (Bar.Root.Displayed, Bar.Root.Displayed) = (true, false);
        Interface.Update();
        Bar.Root.Displayed = true;
    }

    public override void Yardstick()
    {
        sample.Build();
        (sample.Panel.Root.Displayed, sample.Panel.Root.Displayed) = (true, false);
        Interface.Update();
    }

    public override void Finish() => Scene.Clear();
}

/// <summary>A thousand frames of the game's panels while nobody touches anything.</summary>
public sealed class InterfaceToolbarStill : InterfaceToolbar
{
    const int Frames = 1000;

    long bytes, pixels;

    public override void Run()
    {
        pixels = 0;
        bytes = SampleInterface.Bytes(() =>
        {
            for (var i = 0; i < Frames; i++)
            {
                Frame();
                pixels += Interface.PixelsDrawn;
            }
        }) / Frames;
    }

    public override string Note => $"for {Frames} frames; bytes per frame: {bytes}, pixels drawn: {pixels}";
}
