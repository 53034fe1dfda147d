/*
 * Puts hand-made SDL events into SDL's own queue and checks what the window makes of them in Input
 * and App. A call of window.ReadEvents stands for the start of one frame, and window.Run drives a
 * whole loop until it is told to quit. Input and App are static, so the constructor and Dispose
 * put them back. Window coordinates count from the top, those of the game from the bottom.
 */
using SDL;
using static SDL.SDL3;

namespace Reedhaven.Engine.Tests;

/// <summary>The real window, fed with events as the system would send them.</summary>
public sealed unsafe class WindowTests : IDisposable
{
    readonly Window window = new("Test", 400, 300);

    public WindowTests()
    {
        // Opening a window queues events of its own. They are read away first, and the devices
        // they may have brought are removed, so a test sees just what it pushes.
        window.ReadEvents();
        Input.Keyboard = null;
        Input.Mouse = null;
    }

    public void Dispose()
    {
        window.Dispose();
        App.QuitRequested = App.Paused = Input.Typing = false;
        Input.Keyboard = null;
        Input.Mouse = null;
        Input.Touches = [];
    }

    static void Push(SDL_EventType type, Action<Changer>? fill = null)
    {
        // SDL copies the event into its queue, so a local is enough.
        var e = new SDL_Event { type = (uint)type };
        fill?.Invoke(new Changer(&e));
        SDL_PushEvent(&e);
    }

    /// <summary>
    /// A pointer cannot be a type argument of Action, so this struct wraps it. The ref return lets
    /// a lambda write into the event itself; it must not be kept beyond Push, whose stack holds the
    /// event.
    /// </summary>
    readonly struct Changer(SDL_Event* e) { public ref SDL_Event E => ref *e; }

    [Fact]
    public void TheGameSeesTheMouseWhereAButtonWasPressed()
    {
        Push(SDL_EventType.SDL_EVENT_MOUSE_MOTION, c => (c.E.motion.x, c.E.motion.y) = (100, 50));
        Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, c => (c.E.button.button, c.E.button.down, c.E.button.x, c.E.button.y) = (1, true, 100, 50));
        Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, c => (c.E.button.button, c.E.button.x, c.E.button.y) = (1, 100, 50));
        Push(SDL_EventType.SDL_EVENT_MOUSE_MOTION, c => (c.E.motion.x, c.E.motion.y) = (300, 50));

        // The first read goes as far as the release and holds the later motion back. Otherwise the
        // game would find the click at 300 instead of at 100. Press and release may share a frame,
        // so a quick click is not lost.
        window.ReadEvents();
        var mouse = Input.Mouse!;
        Assert.Equal(new Vector2(100, window.Height - 50), mouse.Position);
        Assert.True(mouse.Pressed(MouseButton.Left) && mouse.Released(MouseButton.Left) && !mouse.Held(MouseButton.Left));

        window.ReadEvents();
        Assert.Equal(new Vector2(300, window.Height - 50), mouse.Position);
        Assert.False(mouse.Pressed(MouseButton.Left));
    }

    [Fact]
    public void ADragIsHeldToItsEnd()
    {
        Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, c => (c.E.button.button, c.E.button.down, c.E.button.x, c.E.button.y) = (1, true, 100, 50));
        window.ReadEvents();
        Push(SDL_EventType.SDL_EVENT_MOUSE_MOTION, c => (c.E.motion.x, c.E.motion.y) = (200, 50));
        Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, c => (c.E.button.button, c.E.button.x, c.E.button.y) = (1, 200, 50));
        // The button was already held and has moved, so the release waits for the next read. The
        // game gets one frame in which it is still held at 200, the end of the drag.
        window.ReadEvents();
        Assert.Equal((200f, true), (Input.Mouse!.Position.X, Input.Mouse.Held(MouseButton.Left)));
        window.ReadEvents();
        Assert.True(Input.Mouse.Released(MouseButton.Left));
    }

    [Fact]
    public void TheGameStaysWhileSomebodyHasSomethingToLose()
    {
        var (frames, asked) = (0, 0);
        // Refuses the first time and agrees the second. Quit is called in frames 3 and 6, so the
        // loop must survive the first and end with the sixth frame.
        bool Agree() => ++asked == 2;
        App.Quitting += Agree;
        try
        {
            window.Run(new FrameLoop { Render = () => { if (++frames % 3 == 0) App.Quit(); } });
        }
        finally { App.Quitting -= Agree; }
        Assert.Equal((6, 2), (frames, asked));
    }

    [Fact]
    public void KeysCountByPlaceOrByLetter()
    {
        // A French keyboard: the key in the place of W says Z.
        Push(SDL_EventType.SDL_EVENT_KEY_DOWN, c => (c.E.key.scancode, c.E.key.key, c.E.key.down) = (SDL_Scancode.SDL_SCANCODE_W, SDL_Keycode.SDLK_Z, true));
        window.ReadEvents();
        // The letter of this key is Z, so it can count as W only by its place.
        Assert.True(Input.Keyboard!.Held(Key.W));

        // Here it is the other way round: the place is that of Y, and Z can be found only by its
        // letter.
        Push(SDL_EventType.SDL_EVENT_KEY_DOWN, c => (c.E.key.scancode, c.E.key.key, c.E.key.down) = (SDL_Scancode.SDL_SCANCODE_Y, SDL_Keycode.SDLK_Z, true));
        window.ReadEvents();
        Assert.True(Input.Keyboard.Pressed(Key.Z));
    }

    [Fact]
    public void ATapWithinOneFrameIsATouchThatBeginsAndEnds()
    {
        // SDL gives finger positions as shares of the window, from the top: 0.25 becomes 0.75 of
        // the height from the bottom.
        Push(SDL_EventType.SDL_EVENT_FINGER_DOWN, c => (c.E.tfinger.fingerID, c.E.tfinger.x, c.E.tfinger.y) = ((SDL_FingerID)7, 0.5f, 0.25f));
        Push(SDL_EventType.SDL_EVENT_FINGER_UP, c => (c.E.tfinger.fingerID, c.E.tfinger.x, c.E.tfinger.y) = ((SDL_FingerID)7, 0.5f, 0.25f));
        window.ReadEvents();
        var touch = Input.Touches[0];
        Assert.Equal((TouchPhase.Began, new Vector2(window.Width * 0.5f, window.Height * 0.75f)), (touch.Phase, touch.Position));
        // Both events were in the queue at the first read, but the end is reported a frame later,
        // on the same touch object. The finger must not bring up a mouse either.
        window.ReadEvents();
        Assert.Equal(TouchPhase.Ended, touch.Phase);
        Assert.Null(Input.Mouse);
    }

    [Fact]
    public void TheSystemCanPauseAndEndTheProgram()
    {
        Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
        window.ReadEvents();
        Assert.True(App.Paused);
        Push(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
        window.ReadEvents();
        Assert.False(App.Paused);

        Push(SDL_EventType.SDL_EVENT_QUIT);
        var frames = 0;
        // The quit event is still unread when Run begins. The loop takes it in, renders that one
        // frame and returns.
        window.Run(new FrameLoop { Render = () => frames++ });
        Assert.Equal(1, frames);
    }

    [Fact]
    public void TheClipboardTakesLongTextsWhole()
    {
        // 140,000 UTF-16 units or 380,000 bytes of UTF-8, with surrogate pairs among them, which a
        // cut or a wrong conversion would spoil.
        var text = string.Concat(Enumerable.Repeat("垭口的牦牛🐂", 20_000));
        Input.Clipboard = text;
        Assert.Equal(text, Input.Clipboard);
    }
}
