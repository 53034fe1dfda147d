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
        Feed(at, InputEventKind.MouseDown, InputEventKind.MouseUp);
    }

    /// <summary>What the mouse does at a point of the window, counted from the upper left, one event in a frame.</summary>
    public static void Feed(Vector2 at, params ReadOnlySpan<InputEventKind> kinds)
    {
        foreach (var kind in kinds)
        {
            Input.Feed(new InputEvent(kind) { Position = at });
            Loop.Run(0.05f);
            Input.NextFrame();
        }
    }
}
