/*
 * Lets tests work the interface frame by frame through a FrameLoop whose hooks lead to Interface
 * and Input. Events given to Frame wait in a list until the loop reads its input, so they arrive
 * at the point of the frame where a window would deliver them. The screen size, the input devices
 * and the open panel are static state, so a test has to dispose its stage when it is done.
 */
namespace Reedhaven.Engine.Tests;

/// <summary>A panel of 400 × 300 with a mouse, a keyboard and fingers, without a window.</summary>
sealed class Stage : IDisposable
{
    readonly FrameLoop loop = new() { DispatchInterface = Interface.Dispatch, LayOutInterface = Interface.Update };
    readonly List<InputEvent> waiting = [];

    public Stage()
    {
        (App.ScreenWidth, App.ScreenHeight) = (400, 300);
        (Input.Keyboard, Input.Mouse) = (new Keyboard(), new Mouse());
        Interface.Open(Panel);
        loop.ReadInput = () =>
        {
            // Input steps on before it is fed, so the events belong to the frame now running. The
            // list is emptied afterwards, or they would arrive again in the next frame.
            Input.NextFrame();
            foreach (var e in waiting) Input.Feed(e);
            waiting.Clear();
        };
    }

    public Panel Panel { get; } = new();
    public Element Root => Panel.Root;

    public static Element Box(float x, float y, float width, float height) =>
        new() { Absolute = true, Left = x, Top = y, Width = width, Height = height };

    /// <summary>Runs one frame with these events.</summary>
    public void Frame(params InputEvent[] events)
    {
        waiting.AddRange(events);
        loop.Run(1 / 50f);
    }

    /// <summary>Runs one frame in which the game does something.</summary>
    public void Frame(Action game)
    {
        // Posting makes the action run inside the frame that follows, not between two frames.
        MainThread.Post(game);
        Frame();
    }

    /// <summary>Runs frames of 20 ms.</summary>
    public void Wait(int milliseconds)
    {
        // Rounds up to whole frames: 100 ms are 5 frames, 50 ms would be 3.
        for (var t = 0; t < milliseconds; t += 20) Frame();
    }

    public static InputEvent Mouse(InputEventKind kind, float x, float y) => new(kind) { Position = new Vector2(x, y) };
    /// <summary>
    /// The events of one touch must carry the same finger number, which the default takes care of.
    /// </summary>
    public static InputEvent Finger(InputEventKind kind, float x, float y, int finger = 7) => new(kind) { Position = new Vector2(x, y), Finger = finger };
    public static InputEvent Press(Key key, bool control = false, bool shift = false) => new(InputEventKind.KeyDown) { Key = key, Place = key, Control = control, Shift = shift };

    public void Click(float x, float y) => Frame(Mouse(InputEventKind.MouseDown, x, y), Mouse(InputEventKind.MouseUp, x, y));

    public void Dispose()
    {
        Interface.Close(Panel);
        (Input.Keyboard, Input.Mouse, Input.Touches, Input.Typing) = (null, null, [], false);
    }
}
