namespace Reedhaven.Shots;

/// <summary>Presses the controls of an interface by their names.</summary>
static class Pointer
{
    public static readonly FrameLoop Loop = new() { DispatchInterface = Engine.Interface.Dispatch, LayOutInterface = Engine.Interface.Update };

    public static void Wait(int frames = 20)
    {
        for (var i = 0; i < frames; i++) Loop.Run(0.05f);
    }

    public static void Click(string name)
    {
        var document = Scene.First<Document>()!;
        var button = document.Root.Find(name)!.Bounds;
        var at = document.Settings.Scale * new Vector2(button.X + button.Width / 2, button.Y + button.Height / 2);
        foreach (var kind in (InputEventKind[])[InputEventKind.MouseDown, InputEventKind.MouseUp])
        {
            Input.Feed(new InputEvent(kind) { Position = at });
            Loop.Run(0.05f);
            Input.NextFrame();
        }
    }
}
