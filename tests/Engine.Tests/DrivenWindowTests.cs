/*
 * Drives a slider, a scrolling list and a text field by pushing SDL events into the queue of a
 * real window. The FrameLoop built in the constructor reads those events, dispatches them to the
 * Interface, lays it out and presents it, so nothing a test pushes takes effect until Frames runs.
 * Helpers build the mouse, finger, key and text events. Dispose closes the panel before the window
 * and resets the static Input and App state for later tests.
 */
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Reedhaven.Engine.Tests;

/// <summary>An interface in the real window, used as a player would: every event takes the system's own road.</summary>
public sealed unsafe class DrivenWindowTests : IDisposable
{
    readonly Window window = new("Test", 600, 400);
    readonly Panel panel = new();
    readonly FrameLoop loop;
    /// <summary>
    /// Unmanaged UTF-8 copies of pushed texts. An event carries only a pointer, so a copy has to
    /// live until the loop has read it; Dispose frees them all.
    /// </summary>
    readonly List<nint> texts = [];

    public DrivenWindowTests()
    {
        loop = new FrameLoop { ReadInput = window.ReadEvents, DispatchInterface = Interface.Dispatch, LayOutInterface = Interface.Update, Present = window.Present };
        Interface.Open(panel);
    }

    public void Dispose()
    {
        Interface.Close(panel);
        window.Dispose();
        foreach (var text in texts) Marshal.FreeCoTaskMem(text);
        (Input.Keyboard, Input.Mouse, Input.Touches, Input.Typing, App.Paused) = (null, null, [], false, false);
    }

    void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++) loop.Run(0.02f);
    }

    static void Mouse(SDL_EventType type, float x, float y)
    {
        var e = new SDL_Event { type = (uint)type };
        // SDL_Event is a union whose members share memory, so only the member belonging to the
        // event's type may be filled.
        if (type == SDL_EventType.SDL_EVENT_MOUSE_MOTION) (e.motion.x, e.motion.y) = (x, y);
        else (e.button.button, e.button.down, e.button.x, e.button.y) = (1, type == SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, x, y);
        SDL_PushEvent(&e);
    }

    static void Drag(float x, float y, float toX, float toY)
    {
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, x, y);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, toX, toY);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, toX, toY);
    }

    /// <summary>
    /// SDL gives finger positions as fractions of the window, hence the division by its 600 by 400
    /// size. The constant finger ID joins down, motion and up into one touch.
    /// </summary>
    static void Finger(SDL_EventType type, float x, float y)
    {
        var e = new SDL_Event { type = (uint)type };
        (e.tfinger.fingerID, e.tfinger.x, e.tfinger.y) = ((SDL_FingerID)3, x / 600, y / 400);
        SDL_PushEvent(&e);
    }

    /// <summary>
    /// Pushes the press and then the release from one struct, which works because SDL_PushEvent
    /// copies the event into the queue.
    /// </summary>
    static void Press(SDL_Keycode key, SDL_Scancode place, SDL_Keymod with = 0)
    {
        var e = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_KEY_DOWN };
        (e.key.key, e.key.scancode, e.key.mod, e.key.down) = (key, place, with, true);
        SDL_PushEvent(&e);
        (e.type, e.key.down) = ((uint)SDL_EventType.SDL_EVENT_KEY_UP, false);
        SDL_PushEvent(&e);
    }

    void Write(SDL_EventType type, string text)
    {
        var copy = Marshal.StringToCoTaskMemUTF8(text);
        texts.Add(copy);
        var e = new SDL_Event { type = (uint)type };
        if (type == SDL_EventType.SDL_EVENT_TEXT_INPUT) e.text.text = (byte*)copy;
        else
        {
            e.edit.text = (byte*)copy;
            e.edit.start = text.Length;
        }
        SDL_PushEvent(&e);
    }

    [Fact]
    public void APlayerClicksDragsScrollsTypesAndPastes()
    {
        var builds = 0;
        Slider slider = null!;
        ScrollView list = null!;
        TextField field = null!;
        Build();
        Frames(2);

        // Each click builds everything anew, under the pointer that pressed it.
        Drag(50, 30, 50, 30);
        Frames(3);
        Drag(50, 30, 50, 30);
        Frames(3);
        // One build comes from the direct call and one from each of the two presses, which replace
        // the very element whose handler is running.
        Assert.Equal(3, builds);

        // The pointer ends at y 390, far below the slider, so the slider that was pressed must
        // keep following it.
        Drag(132, 60, 232, 390);
        Frames(3);
        Assert.Equal(0.6f, slider.Value, 0.001f);

        var wheel = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_MOUSE_WHEEL };
        (wheel.wheel.y, wheel.wheel.mouse_x, wheel.wheel.mouse_y) = (-2, 50, 150);
        SDL_PushEvent(&wheel);
        Frames(40);
        // Two notches move the list by 120, 60 each. The content is 1000 high in a view of 100, so
        // no end of the list is reached.
        Assert.Equal(120, list.Position);
        // The finger rises 35 in two moves of 15 and 20, but the list goes only from 120 to 140:
        // the first 15 start the drag without scrolling. The finger then rests before it lifts,
        // and the list must stay put afterwards.
        foreach (var y in new[] { 180, 165, 145 })
        {
            Finger(y == 180 ? SDL_EventType.SDL_EVENT_FINGER_DOWN : SDL_EventType.SDL_EVENT_FINGER_MOTION, 50, y);
            Frames();
        }
        Frames(10);
        Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 50, 145);
        Frames(10);
        Assert.Equal(140, list.Position);

        Drag(400, 30, 400, 30);
        Frames(3);
        Assert.True(field.HasFocus && SDL_TextInputActive(SDL_GetWindows()![0]));
        Write(SDL_EventType.SDL_EVENT_TEXT_EDITING, "qing tai");
        Frames();
        // Text still being composed must not reach Value; only the later input event commits
        // characters.
        Assert.Equal("", field.Value);
        Write(SDL_EventType.SDL_EVENT_TEXT_EDITING, "");
        Write(SDL_EventType.SDL_EVENT_TEXT_INPUT, "青苔镇🌾");
        Frames();
        Assert.Equal("青苔镇🌾", field.Value);

        // Each repeat is 9 UTF-16 units and 15 bytes in UTF-8, so 90,000 units or 150,000 bytes
        // must pass through the clipboard uncut.
        var code = string.Concat(Enumerable.Repeat("水乡town🌾!", 10_000));
        SDL_SetClipboardText(code);
        Press(SDL_Keycode.SDLK_A, SDL_Scancode.SDL_SCANCODE_A, SDL_Keymod.SDL_KMOD_LCTRL);
        Press(SDL_Keycode.SDLK_V, SDL_Scancode.SDL_SCANCODE_V, SDL_Keymod.SDL_KMOD_LCTRL);
        Frames();
        Assert.Equal(code, field.Value);
        // Emptying the clipboard first ensures that the text read at the end was put there by the
        // copy command.
        SDL_SetClipboardText("");
        Press(SDL_Keycode.SDLK_A, SDL_Scancode.SDL_SCANCODE_A, SDL_Keymod.SDL_KMOD_LCTRL);
        Press(SDL_Keycode.SDLK_C, SDL_Scancode.SDL_SCANCODE_C, SDL_Keymod.SDL_KMOD_LCTRL);
        Frames();
        Assert.Equal(code, SDL_GetClipboardText());

        // Reassigns the captured variables as well, so the later checks look at the controls now
        // in the panel and not at those removed by Clear.
        void Build()
        {
            builds++;
            panel.Root.Clear();
            panel.Root.Add(Stage.Box(10, 10, 80, 40)).PointerDown += _ => Build();
            slider = panel.Root.Add(new Slider { Absolute = true, Left = 100, Top = 50, Width = 224 });
            list = panel.Root.Add(new ScrollView { Absolute = true, Left = 0, Top = 100, Width = 300, Height = 100 });
            list.Add(new Element { Height = 1000 });
            field = panel.Root.Add(new TextField { Absolute = true, Left = 350, Top = 10, Width = 200 });
            field.Box.Height = 40;
        }
    }
}
