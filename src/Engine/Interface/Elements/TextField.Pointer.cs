/*
 * Turns presses and drags into cursor and selection changes in the editing state, finding the
 * index through the box; only a single click captures the pointer, which Drag requires.
 */
namespace Reedhaven.Engine;

// The pointer sets the cursor, selects by dragging, a word by a double click and everything by a third.
public sealed partial class TextField
{
    const double ClickTime = 0.4;

    double pressedAt = double.NegativeInfinity;
    int clicks;

    void Press(PointerEvent e)
    {
        e.StopPropagation();
        if (e.Button != 0) return;
        Focus();
        // A pause of 0.4 s or more starts again at 1; a fourth quick press counts as 4 and still
        // selects everything.
        clicks = Clock.UnscaledTime - pressedAt < ClickTime ? clicks + 1 : 1;
        pressedAt = Clock.UnscaledTime;
        var place = PlaceAt(e);
        if (clicks == 1)
        {
            editing.MoveTo(place, Input.Keyboard?.IsDown(Key.Shift) == true);
            Capture(e.Pointer);
        }
        else if (clicks == 2) editing.SelectWord(place);
        else editing.SelectAll();
        ShowCursor();
    }

    void Drag(PointerEvent e)
    {
        if (!HasCapture(e.Pointer)) return;
        editing.MoveTo(PlaceAt(e), select: true);
        ShowCursor();
    }

    int PlaceAt(PointerEvent e) => ((FieldText)Box).PlaceAt(Box.FromPanel(e.Position));
}
