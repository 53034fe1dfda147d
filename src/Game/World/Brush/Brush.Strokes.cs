namespace Reedhaven;

// How a press becomes a stroke
public sealed partial class Brush
{
    /// <summary>A finger paints after this many seconds, or after this part of the screen's height.</summary>
    const float PressTime = 0.05f, PressMove = 0.015f;

    /// <summary>A stroke is open, and the point of the ground that it has reached.</summary>
    bool painting;
    Vector3? last;

    /// <summary>Where the stroke was when it was last heard.</summary>
    Vector3? heard;

    /// <summary>A finger is down that has not begun to paint.</summary>
    bool pending;
    float pendingT;
    Vector2 pendingStart;
    Vector3? downHit;

    /// <summary>The open stroke belongs to a finger, and to which.</summary>
    bool touchStroke;
    Touch? owner;
    int ownerId;
    double ownerTime;

    /// <summary>Nothing paints until all fingers have lifted.</summary>
    bool gesture;

    /// <summary>The height at which a mountain stroke holds its point, or it would climb the slope that it raises.</summary>
    float? mountainLevel;

    /// <summary>Whether fingers own the input of this frame.</summary>
    bool HandleTouch()
    {
        var count = Toolbar.WorldTouches(out var touch, out _);
        if (touch is null)
        {
            if (!pending && !touchStroke && !gesture) return FingerDown();
            LiftTouch();
        }
        else if (count > 1 || gesture)
        {
            EndTouchStroke();
            pending = false;
            gesture = true;
            ForgetTouch();
        }
        else HoldTouch(touch);
        return true;
    }

    /// <summary>A finger on the interface keeps the mouse that the system makes of it from painting.</summary>
    static bool FingerDown()
    {
        foreach (var touch in Input.Touches)
            if (touch.InProgress) return true;
        return false;
    }

    void HoldTouch(Touch touch)
    {
        if ((pending || touchStroke) && !SameContact(touch))
        {
            EndTouchStroke();
            pending = false;
        }
        hit = Pick(touch.Position);
        if (painting && !pending)
        {
            if (touchStroke && hit is { } to) AdvanceTouch(to);
            return;
        }
        if (!pending)
        {
            (owner, ownerId, ownerTime) = (touch, touch.Id, touch.StartTime);
            pending = true;
            pendingT = 0;
            pendingStart = touch.StartPosition;
            downHit = touch.StartPosition == touch.Position ? hit : Pick(touch.StartPosition);
        }
        pendingT += Clock.UnscaledStep;
        var moved = Vector2.Distance(touch.Position, pendingStart) > PressMove * App.ScreenHeight;
        if ((pendingT > PressTime || moved) && hit is not null) BeginTouchStroke(touch);
    }

    void LiftTouch()
    {
        if (owner is { Phase: TouchPhase.Ended } touch && SameContact(touch))
        {
            hit = Pick(touch.Position);
            if (pending && (downHit ?? hit) is not null) BeginTouchStroke(touch);
            if (touchStroke && hit is { } to && !(last is { } from && Maths.Same(from, to))) AdvanceTouch(to);
        }
        EndTouchStroke();
        pending = gesture = false;
        ForgetTouch();
    }

    void ForgetTouch()
    {
        owner = null;
        hit = downHit = null;
    }

    /// <summary>The slots of fingers are reused, so the slot alone does not tell.</summary>
    bool SameContact(Touch touch) => touch == owner && touch.Id == ownerId && touch.StartTime == ownerTime;

    /// <summary>The stroke begins where the finger came down, and then follows to where it is.</summary>
    void BeginTouchStroke(Touch touch)
    {
        var current = hit;
        hit = downHit ?? hit;
        if (hit is not { } start) return;
        pending = false;
        painting = touchStroke = true;
        Haptics.Light();
        BeginPaint();
        if (MountainBrush(alt)) mountainLevel = start.Y;
        last = start;
        if (!Sculpting) Paint(Cells(start));

        if (current is { } now) hit = mountainLevel is null ? now : Pick(touch.Position) ?? now;
        if (hit is { } to && (Sculpting || !Maths.Same(to, start))) AdvanceTouch(to);
    }

    void AdvanceTouch(Vector3 to)
    {
        var from = last ?? to;
        if (Sculpting) Sculpt(from, to, alt);
        else if (!Maths.Same(from, to)) Paint(Sweep(from, to));
        last = to;
    }

    void EndTouchStroke()
    {
        if (!touchStroke) return;
        touchStroke = false;
        FinishStroke();
    }

    /// <summary>A brush that rests is silent.</summary>
    void SoundStroke()
    {
        if (last is not { } at || heard is { } before && Vector3.Distance(before, at) < 0.3f) return;
        if (BuildSfx.Stroke(StrokeSound)) heard = at;
    }

    void FinishStroke()
    {
        last = heard = null;
        mountainLevel = null;
        painting = false;
        CommitPaint();
    }

    /// <summary>Ends whatever is under way; the finger that did it paints no more until it has lifted.</summary>
    public void BreakOff()
    {
        gesture |= touchStroke || pending;
        pending = touchStroke = false;
        if (painting) FinishStroke();
    }

    void HandleMouse()
    {
        if (Input.Mouse is not { } mouse) return;
        hit = Pick(mouse.Position);
        var shift = alt || Input.Keyboard is { } keys && keys.Held(Key.Shift);
        if (mouse.Pressed(MouseButton.Left) && hit is { } start && !Toolbar.MousePressOverUI(mouse.Position.X, mouse.Position.Y))
        {
            // Lifted and pressed again within a frame
            if (painting) FinishStroke();
            painting = true;
            BeginPaint();
            if (MountainBrush(shift)) mountainLevel = start.Y;
            if (Sculpting) Sculpt(start, start, shift);
            else Paint(Cells(start));
            last = start;
        }
        else if (painting && mouse.Held(MouseButton.Left) && hit is { } to)
        {
            if (Sculpting) Sculpt(last ?? to, to, shift);
            else if (last is { } from) Paint(Sweep(from, to));
            else Paint(Cells(to));
            last = to;
        }

        if (!painting)
        {
            if (Toolbar.PointerOverUI(mouse.Position.X, mouse.Position.Y)) hit = null;
            return;
        }
        if (mouse.Held(MouseButton.Left)) SoundStroke();
        else FinishStroke();
    }
}
