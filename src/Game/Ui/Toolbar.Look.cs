/*
 * Switches between the panels and a bare view for taking photographs. HideInterface remembers the
 * tool, takes the empty hand and swaps the two layers; ShowInterface undoes all three. Meanwhile
 * UpdateViewOnly, which must run every frame, watches for a short tap on the picture that brings
 * the panels back. LeaveView is the way back without restoring the tool, for when another one has
 * just been chosen.
 */
namespace Reedhaven;

// Only looking: the panels go away, and a shutter with what belongs to photographs takes their place.
public sealed partial class Toolbar
{
    /// <summary>A press shorter than this, in seconds, is a tap and brings the panels back.</summary>
    const double TapTime = 0.3;

    Element lookLayer = null!, lookTip = null!, macroButton = null!;
    bool viewOnly, viewPressed, viewOverUI, macroOn;
    Tool viewOnlyTool;
    /// <summary>
    /// A viewDownAt of -10 marks a press that can no longer be a tap, because its age is then far
    /// above TapTime.
    /// </summary>
    double lookTipUntil, viewDownAt;
    Vector2 viewDown;
    float macroFocus;

    void BuildLook(Element parent)
    {
        // Being part of mainLayer, which must exist by now, this button goes away with the panels.
        var corner = mainLayer.Add(RoundButton("camera", SideD, HideInterface));
        corner.Name = "look";
        (corner.Absolute, corner.Top, corner.Right) = (true, Margin, Margin + (portrait ? 4 : 0));

        lookLayer = parent.Add(Layer());
        lookLayer.AlignItems = Align.Center;
        lookTip = lookLayer.Add(new Element { Radius = 14, BackgroundColor = Paper, MarginTop = Margin + 4, Opacity = 0, Pickable = false });
        Pad(lookTip, 7, 14);
        Ease(lookTip, 0.35f, Eased.Opacity);
        lookTip.Add(Text("单指转动，双指移动缩放，轻点画面回来", FontS, Ink));

        var s = portrait ? 46 : 52;
        var line = lookLayer.Add(Box(portrait ? Direction.Row : Direction.Column));
        (line.Absolute, line.AlignItems, line.Justify) = (true, Align.Center, portrait ? Justify.SpaceBetween : Justify.Center);
        if (portrait) (line.Left, line.Right, line.Bottom) = (16, 16, 24);
        else (line.Right, line.Top, line.Bottom) = (Margin, 0, 0);

        line.Add(RoundButton("build.hide", s, ShowInterface)).Name = "look-back";
        AddShutter(line);
        var postcard = line.Add(Capsule());
        Pad(postcard.Add(Text("明信片", FontS, Ink)), 4, 6);
        // The assignment yields the new value, so one expression both flips the setting and paints
        // it.
        Press(postcard, () => Mark(postcard, PhotoMode.Postcard = !PhotoMode.Postcard));
        Mark(postcard, PhotoMode.Postcard);
        macroButton = line.Add(RoundButton("macro", s, () => Mark(macroButton, macroOn = !macroOn)));
        Mark(macroButton, macroOn);
        var sun = line.Add(RoundButton("sun", s, ShowTime));
        if (!portrait) macroButton.MarginTop = sun.MarginTop = 10;

        // Comes last because it needs both layers; from here on just one of them is displayed.
        ShowView();

        static void Mark(Element e, bool on) => e.BackgroundColor = on ? AccentTint : Paper;
    }

    void AddShutter(Element line)
    {
        float outer = portrait ? 64 : 72, inner = portrait ? 50 : 56;
        var shutter = line.Add(new Element { Width = outer, Height = outer, Radius = outer / 2, BackgroundColor = Paper, AlignItems = Align.Center, Justify = Justify.Center });
        Lip(shutter, PaperEdge, 4);
        if (!portrait) shutter.Margin = new Sides(14, 0);
        // The inner disc is not pickable, so a press on it reaches the shutter around it.
        var button = shutter.Add(Coin("camera", inner, portrait ? 0.52f : 0.54f));
        (button.Pickable, button.BackgroundColor, button[0].ImageTint) = (false, Accent, OnAccent);
        Lip(button, AccentEdge, 3);
        Press(shutter, () => PhotoMode.Take(this));
    }

    void HideInterface()
    {
        // A second call would store Look as the tool to return to and lose the real one.
        if (brush is null || viewOnly) return;
        (viewOnly, viewPressed, viewOnlyTool) = (true, false, brush.tool);
        lookTipUntil = Clock.UnscaledTime + 3.5;
        brush.SetTool(Tool.Look);
        ShowView();
    }

    void ShowInterface()
    {
        if (!viewOnly) return;
        LeaveView();
        // Only after LeaveView has cleared viewOnly, or OnToolChanged would leave the view a
        // second time for a painting tool.
        brush!.SetTool(viewOnlyTool);
    }

    void LeaveView()
    {
        viewOnly = false;
        CloseSheets();
        ShowView();
    }

    void ShowView() => (mainLayer.Displayed, lookLayer.Displayed) = (!viewOnly, viewOnly);

    void UpdateViewOnly()
    {
        // Runs even while the panels are shown, for that is how the blur gets switched off.
        UpdateMacro();
        if (!viewOnly) return;
        var now = Clock.UnscaledTime;
        lookTip.Opacity = now < lookTipUntil ? 1 : 0;

        var touches = WorldTouches(out var touch, out _);
        var mouse = Input.Mouse;
        // Two fingers move the camera. The press stays open but is spoilt, so lifting one finger
        // before the other does not pass for a tap.
        if (touches == 2) (viewPressed, viewDownAt) = (true, -10);
        else if (touch is not null || mouse?.Held(MouseButton.Left) == true)
        {
            var at = touch?.Position ?? mouse!.Position;
            // The first frame of a press notes its place, time and whether the mouse began on a
            // panel. After that, straying more than 2 percent of the screen height, 20 pixels on
            // 1000, makes it a drag.
            if (!viewPressed)
            {
                (viewPressed, viewDown, viewDownAt) = (true, at, now);
                viewOverUI = touch is null && MousePressOverUI(at.X, at.Y);
            }
            else if (Vector2.Distance(at, viewDown) > 0.02f * App.ScreenHeight) viewDownAt = -10;
        }
        else if (viewPressed)
        {
            viewPressed = false;
            // Down at 10.0 and up at 10.2 is a tap; up at 10.4 is not.
            if (!viewOverUI && now - viewDownAt < TapTime) ShowInterface();
        }
    }

    /// <summary>Keeps what stands in the middle of the view sharp and blurs the rest, as lenses do with small things.</summary>
    void UpdateMacro()
    {
        var on = macroOn && viewOnly;
        // The brush exists whenever viewOnly is set, since HideInterface checks it. If nothing is
        // hit in the middle, the last focus stays.
        if (on && Scene.MainCamera is { } camera && brush!.Pick(new Vector2(App.ScreenWidth, App.ScreenHeight) / 2) is { } p)
        {
            var d = Vector3.Distance(camera.Object.Position, p);
            // Closes a share of the gap that follows the elapsed time, about 10 percent in a frame
            // of 1/60 second, so the speed does not hang on the frame rate. The very first focus
            // is taken at once.
            macroFocus = macroFocus > 0 ? Maths.Lerp(macroFocus, d, Maths.Clamp01(1 - MathF.Exp(-6 * Clock.UnscaledStep))) : d;
        }
        PictureSettings.Macro(on, macroFocus);
    }
}
