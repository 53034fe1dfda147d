/*
 * Turns the system's events into input for the game and into changes of the window and the app.
 * ReadEvents runs at the start of a frame, as the loop's ReadInput: it draws events through Next
 * and hands them to Take, which sorts them by type and feeds Input or calls App. One mouse event
 * may be held back in a field and then opens the next call, so that quick clicks and drags are
 * spread over frames. Positions reach Input in pixels, whatever unit the system uses.
 */
using SDL;
using static SDL.SDL3;

namespace Reedhaven.Engine;

// What the system tells the window
public sealed unsafe partial class Window
{
    /// <summary>
    /// What the system was last told, so that FollowTyping calls it only on a change.
    /// </summary>
    bool typing;
    Vector4 textCursor;
    /// <summary>
    /// What the current ReadEvents call has already taken; both start false in each call.
    /// </summary>
    bool buttonChanged, dragged;
    /// <summary>
    /// Only mouse events are put here. They carry no pointers to text, so a plain copy stays valid
    /// until the next call.
    /// </summary>
    SDL_Event late;
    bool hasLate;

    /// <summary>Brings the window before all others, from any thread, also when it is minimised.</summary>
    public static void ComeForward()
    {
        // Pushing copies the event into the queue, so a local is enough. The window itself is
        // touched only when Take meets the event on the thread that reads them.
        var e = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_USER };
        SDL_PushEvent(&e);
    }

    /// <summary>Feeds everything that happened since the last call to <see cref="Input"/> and <see cref="App"/>.</summary>
    public void ReadEvents()
    {
        FollowTyping();
        // Goes before any Feed of this call, including that of the event held back.
        Input.NextFrame();
        buttonChanged = dragged = false;
        if (hasLate)
        {
            // The held event is older than all still in the queue, so it goes first. Take sets the
            // flags for it too: a held button press makes the next movement wait again.
            hasLate = false;
            Take(late);
        }
        SDL_Event e;
        while (Next(&e))
        {
            // In a slow frame the mouse may already be elsewhere; the game must see it where a button was pressed,
            // and still held at the end of its way.
            var tooEarly = e.Type switch
            {
                SDL_EventType.SDL_EVENT_MOUSE_MOTION or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN => buttonChanged,
                SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP => dragged && !buttonChanged,
                _ => false,
            };
            // Move, press, move: the second move waits. Move, release: the release waits. Press
            // and release without a move between them stay in one call.
            if (tooEarly)
            {
                late = e;
                hasLate = true;
                return;
            }
            Take(e);
        }
    }

    /// <summary>What happened next, or happens within so many milliseconds. While sound begins or ends, it waits for a later call.</summary>
    static bool Next(SDL_Event* e, int milliseconds = 0)
    {
        // The wait applies to the lock and then again to the event, so 200 may take up to 400
        // milliseconds. False can therefore also mean that the lock was taken, not that the queue
        // is empty.
        var free = SoundDevice.Changing.TryEnter(milliseconds);
        // When the sound device hangs, events are read without the lock, or the window would stop
        // answering; free then stays false, so a lock not held is not released.
        if (!free && !SoundDevice.Hangs) return false;
        // With a null pointer the event stays in the queue. Run uses this while paused: the event
        // ends its wait, and ReadEvents takes it in the next frame.
        bool any = SDL_WaitEventTimeout(e, milliseconds);
        if (free) SoundDevice.Changing.Exit();
        return any;
    }

    void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                App.Quit();
                break;
            case SDL_EventType.SDL_EVENT_TERMINATING:
                // Run leaves its loop on this without asking App.MayQuit, which could refuse an
                // ordinary quit.
                mustEnd = true;
                App.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED:
                Measure();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN or SDL_EventType.SDL_EVENT_WILL_ENTER_BACKGROUND:
                App.Paused = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN or SDL_EventType.SDL_EVENT_DID_ENTER_FOREGROUND:
                App.Paused = false;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Input.Feed(new InputEvent(InputEventKind.FocusLost));
                App.LoseFocus();
                SpareMemory.GiveBack();
                break;
            case SDL_EventType.SDL_EVENT_USER:
                // Only a paused window is restored, since restoring would also shrink a maximised
                // one.
                if (App.Paused) SDL_RestoreWindow(window);
                SDL_RaiseWindow(window);
                break;
            case SDL_EventType.SDL_EVENT_LOW_MEMORY:
                App.RunLowOnMemory();
                break;

            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                dragged = true;
                Input.Feed(new InputEvent(InputEventKind.MouseMoved) { Position = Pixels(e.motion.x, e.motion.y) });
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                MouseButton? button = e.button.Button switch
                {
                    SDLButton.SDL_BUTTON_LEFT => MouseButton.Left,
                    SDLButton.SDL_BUTTON_RIGHT => MouseButton.Right,
                    SDLButton.SDL_BUTTON_MIDDLE => MouseButton.Middle,
                    _ => null,
                };
                // Leaves before buttonChanged is set, so other buttons neither reach the game nor
                // hold back later movement.
                if (button is null) break;
                buttonChanged = true;
                Input.Feed(new InputEvent(e.button.down ? InputEventKind.MouseDown : InputEventKind.MouseUp)
                {
                    Button = button.Value,
                    Position = Pixels(e.button.x, e.button.y),
                });
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Feed(new InputEvent(InputEventKind.Wheel) { Scroll = e.wheel.y, Position = Pixels(e.wheel.mouse_x, e.wheel.mouse_y) });
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                Input.Feed(new InputEvent(InputEventKind.MouseLeft));
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN: TakeFinger(InputEventKind.TouchDown, e.tfinger); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: TakeFinger(InputEventKind.TouchMoved, e.tfinger); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP: TakeFinger(InputEventKind.TouchUp, e.tfinger); break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED: TakeFinger(InputEventKind.TouchCancelled, e.tfinger); break;

            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                TakeKey(e.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Feed(new InputEvent(InputEventKind.Text) { Text = e.text.GetText() ?? "" });
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                // The system may give -1 for a start or length that is not set; Input gets 0
                // instead.
                Input.Feed(new InputEvent(InputEventKind.Composition)
                {
                    Text = e.edit.GetText() ?? "",
                    SelectionStart = Math.Max(0, e.edit.start),
                    SelectionLength = Math.Max(0, e.edit.length),
                });
                break;
        }
    }

    /// <summary>
    /// Fingers come as fractions of the window, not in its units like the mouse: x = 0.5 in a
    /// picture 1920 wide is pixel 960.
    /// </summary>
    void TakeFinger(InputEventKind kind, in SDL_TouchFingerEvent e) =>
        Input.Feed(new InputEvent(kind) { Finger = (long)e.fingerID, Position = new Vector2(e.x * Width, e.y * Height) });

    static void TakeKey(in SDL_KeyboardEvent e)
    {
        var place = Keys.At(e.scancode);
        var key = Keys.Printed(e.key);
        // The printed letter wins, and the place serves keys without one, such as arrows. On a
        // French keyboard the key right of Tab gives Key A and Place Q. Keys unknown both ways are
        // dropped.
        if (key == Key.None) key = place;
        if (key == Key.None) return;
        Input.Feed(new InputEvent(e.down ? InputEventKind.KeyDown : InputEventKind.KeyUp)
        {
            Key = key,
            Place = place,
            Repeat = e.repeat,
            Shift = (e.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0,
            Control = (e.mod & SDL_Keymod.SDL_KMOD_CTRL) != 0,
        });
    }

    /// <summary>The system's input method is on only while a text field has the keyboard, with its window at the cursor.</summary>
    void FollowTyping()
    {
        if (typing != Input.Typing)
        {
            typing = Input.Typing;
            if (typing) SDL_StartTextInput(window);
            else SDL_StopTextInput(window);
        }
        // The cursor is compared only while typing, and passed on only when it has moved or
        // changed size.
        if (!typing || textCursor == Input.TextCursor) return;
        textCursor = Input.TextCursor;
        // The reverse of Pixels: the input area is wanted in window units, so at density 2 a
        // cursor at pixel 300 is given as 150.
        var units = textCursor / SDL_GetWindowPixelDensity(window);
        var area = new SDL_Rect { x = (int)units.X, y = (int)units.Y, w = (int)units.Z, h = (int)units.W };
        SDL_SetTextInputArea(window, &area, 0);
    }

    /// <summary>
    /// Mouse positions come in window units; at density 2, (100, 50) becomes pixel (200, 100).
    /// </summary>
    Vector2 Pixels(float x, float y) => new Vector2(x, y) * SDL_GetWindowPixelDensity(window);
}
