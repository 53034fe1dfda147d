using Reedhaven.Workshop;

namespace Reedhaven.Desktop;

public static class Program
{
    public static int Main(string[] args)
    {
        if (Options.Answer(args) is { } code) return code;
        App.Arguments = args;
        // Two games that write the same saves would undo each other's work, so a second start only shows the first.
        var writes = !App.HasArgument("-noSave") && !App.HasArgument("-freshIsland") && !App.HasArgument("-lab");
        using var run = writes ? OnlyRun.Take(Files.DataFolder, Window.ComeForward) : null;
        if (writes && run is null)
        {
            Console.WriteLine($"The game already runs on {Files.DataFolder}, and its window comes to the front. Beside it only -freshIsland, -noSave and -lab can be started.");
            return 0;
        }
        try
        {
            using var window = new Window(Font.HasChinese ? "泽国" : "Reedhaven needs a Chinese font: please install fonts-noto-cjk", 1280, 800);
            Graphics.Start(Window.GetProcAddress);
            App.IsBatch = false;
            Play(window);
            Graphics.Stop();
            return 0;
        }
        catch (PlatformNotSupportedException e)
        {
            // One sentence says what is missing; a stack would hide it.
            Window.ShowProblem("泽国", e.Message);
            return 1;
        }
    }

    static void Play(Window window)
    {
        App.VerticalSync = true;
        var loop = Wiring.NewLoop();
        loop.Render = Graphics.Draw;
        loop.Present = () =>
        {
            Graphics.Show();
            window.Present();
        };

        Wiring.RegisterScenes();
        Workbench.StartEarly();
        if (Resources.Load<Texture>("UI/Seal") is { } seal) window.SetIcon(seal);
        ShowVeil(loop);
        new StartReport(loop).Begin();
        foreach (var hook in Wiring.BeforeFirstScene) hook();
        Scene.Open(App.HasArgument("-lab") ? LabScene.Name : "Island");
        foreach (var hook in Wiring.AfterFirstScene) hook();
        SoundDevice.Begin();
        try
        {
            window.Run(loop);
        }
        catch (Exception e)
        {
            // Components catch their own mistakes, so this one came from the picture. The world is whole.
            Log.Exception(e);
            Scene.First<Island>()?.SaveNow();
            throw;
        }
        finally
        {
            SoundDevice.Close();
        }
    }

    /// <summary>The first world takes a while to build, and the window stands open from the start.</summary>
    static void ShowVeil(FrameLoop loop)
    {
        Passage.VeilNext = true;
        var document = new SceneObject("Veil").Add<Document>();
        var size = new Measures(ScreenShape.Now(Toolbar.PhoneWanted));
        document.Settings.Scale = size.Scale;
        new Veil().Hang(document.Root, size.W, size.H);
        loop.Run(0);
    }
}
