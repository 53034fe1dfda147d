/*
 * Selects what Input.Feed updates; MouseLeft, Text and Composition are only queued in Events.
 */
namespace Reedhaven.Engine;

public enum InputEventKind
{
    MouseMoved, MouseDown, MouseUp, MouseLeft, Wheel,
    TouchDown, TouchMoved, TouchUp, TouchCancelled,
    KeyDown, KeyUp, Text, Composition, FocusLost,
}
