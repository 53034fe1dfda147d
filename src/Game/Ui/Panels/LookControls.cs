/*
 * Switches between the normal panels and a bare view with a shutter, a postcard switch, a macro
 * switch and a button for the weather sheet. HideInterface remembers the current tool and takes up
 * the looking tool; ShowInterface undoes both. The state sits in the kept View, from which
 * ShowView derives which of the two layers is displayed. Update tells a tap from a drag or a
 * two-finger gesture, because only a tap brings the panels back, and it keeps the macro focus up
 * to date.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>Only looking: the panels go away, and a shutter with what belongs to photographs takes their place.</summary>
public sealed class LookControls : HudPanel
{
    /// <summary>A press shorter than this, in seconds, is a tap and brings the panels back.</summary>
    const double TapTime = 0.3;

    /// <summary>Whether the player only looks, and which tool comes back afterwards.</summary>
    sealed class View
    {
        public bool Only, Macro;
        public Tool Tool;
        /// <summary>
        /// Unscaled clock time until which the hint on how to move and return stays visible.
        /// </summary>
        public double TipUntil;
    }

    Element lookTip = null!, macroButton = null!;
    bool pressed, pressedOverUI;
    /// <summary>
    /// Start of the press. The value -10 marks a press that can no longer be a tap, since its age
    /// then exceeds TapTime.
    /// </summary>
    double downAt;
    Vector2 down;
    /// <summary>
    /// Distance that is kept sharp; 0 until the middle of the view has met something for the first
    /// time.
    /// </summary>
    float macroFocus;

    public override void Build()
    {
        Hud.LookLayer.AlignItems = Align.Center;
        lookTip = Hud.LookLayer.Add(new Element { Radius = 14, BackgroundColor = Paper, MarginTop = Margin + 4, Opacity = 0, Pickable = false });
        Pad(lookTip, 7, 14);
        Ease(lookTip, 0.35f, Eased.Opacity);
        lookTip.Add(Text(Device.HasTouchscreen ? "单指转动，双指移动缩放，轻点画面回来" : "左键转动，中键平移，滚轮缩放，轻点画面回来", FontS, Ink));

        var s = Portrait ? 46 : 52;
        var line = Hud.LookLayer.Add(Box(Portrait ? Direction.Row : Direction.Column));
        (line.Absolute, line.AlignItems, line.Justify) = (true, Align.Center, Portrait ? Justify.SpaceBetween : Justify.Center);
        if (Portrait) (line.Left, line.Right, line.Bottom) = (16, 16, 24);
        else (line.Right, line.Top, line.Bottom) = (Margin, 0, 0);

        line.Add(RoundButton("build.hide", "显示界面", s, ShowInterface)).Name = "look-back";
        AddShutter(line);
        var postcard = line.Add(Capsule());
        Pad(postcard.Add(Text("明信片", FontS, Ink)), 4, 6);
        Press(postcard, () => Mark(postcard, PhotoMode.Postcard = !PhotoMode.Postcard));
        Mark(postcard, PhotoMode.Postcard);
        var view = Kept<View>();
        macroButton = line.Add(RoundButton("macro", "微距", s, () => Mark(macroButton, view.Macro = !view.Macro)));
        Mark(macroButton, view.Macro);
        var sun = line.Add(RoundButton("sun", "时间和天气", s, Hud.Show<WeatherSheet>));
        if (!Portrait) macroButton.MarginTop = sun.MarginTop = 10;

        // The layers must match the kept state as soon as the panel is built, not only after the
        // next switch.
        ShowView();

        static void Mark(Element e, bool on) => e.BackgroundColor = on ? AccentTint : Paper;
    }

    void AddShutter(Element line)
    {
        float outer = Portrait ? 64 : 72, inner = Portrait ? 50 : 56;
        var shutter = line.Add(new Element { Tooltip = Loc.T("拍照"), Width = outer, Height = outer, Radius = outer / 2, BackgroundColor = Paper, AlignItems = Align.Center, Justify = Justify.Center });
        Lip(shutter, PaperEdge, 4);
        if (!Portrait) shutter.Margin = new Sides(14, 0);
        // The inner coin takes no presses itself, so a press on it reaches the round shutter,
        // which carries the action.
        var button = shutter.Add(Coin("camera", inner, Portrait ? 0.52f : 0.54f));
        (button.Pickable, button.BackgroundColor, button[0].ImageTint) = (false, Accent, OnAccent);
        Lip(button, AccentEdge, 3);
        Press(shutter, () => PhotoMode.Take(Hud));
    }

    /// <summary>Whether the panels are away.</summary>
    public bool Only => Kept<View>().Only;

    public void HideInterface()
    {
        var view = Kept<View>();
        // Without this check a second call would store the looking tool as the one to come back
        // to.
        if (Brush is null || view.Only) return;
        (view.Only, view.Tool, view.TipUntil) = (true, Brush.tool, Clock.UnscaledTime + 3.5);
        // Forgets a press that was under way, so that its release does not bring the panels
        // straight back.
        pressed = false;
        Brush.SetTool(Tool.Look);
        ShowView();
    }

    void ShowInterface()
    {
        if (!Kept<View>().Only) return;
        // Only must be false before the tool is set; otherwise ToolChanged would see the view
        // still bare and leave it a second time.
        LeaveView();
        Brush!.SetTool(Kept<View>().Tool);
    }

    /// <summary>
    /// Leaves the tool alone, because ToolChanged calls this when the player has just chosen a new
    /// one.
    /// </summary>
    void LeaveView()
    {
        Kept<View>().Only = false;
        Hud.CloseSheets();
        ShowView();
    }

    void ShowView() => (Hud.MainLayer.Displayed, Hud.LookLayer.Displayed) = (!Kept<View>().Only, Kept<View>().Only);

    /// <summary>
    /// Takes the step back only while the panels are away, and returns true to report it as used.
    /// </summary>
    public override bool Back(BackStep step)
    {
        if (step != BackStep.Look || !Kept<View>().Only) return false;
        ShowInterface();
        return true;
    }

    /// <summary>Whoever takes up a tool by its key wants to paint.</summary>
    public override void ToolChanged(Tool tool)
    {
        if (tool != Tool.Look && Kept<View>().Only) LeaveView();
    }

    public override void Update()
    {
        // Runs before the early return, so that the blur is switched off once the panels are back.
        UpdateMacro();
        if (!Kept<View>().Only) return;
        var now = Clock.UnscaledTime;
        lookTip.Opacity = now < Kept<View>().TipUntil ? 1 : 0;

        var touches = Toolbar.WorldTouches(out var touch, out _);
        var mouse = Input.Mouse;
        // Two fingers move or zoom. The press stays spoiled when one of them lifts first, so the
        // remaining finger does not count as a tap.
        if (touches == 2) (pressed, downAt) = (true, -10);
        else if (touch is not null || mouse?.Held(MouseButton.Left) == true)
        {
            var at = touch?.Position ?? mouse!.Position;
            if (!pressed)
            {
                (pressed, down, downAt) = (true, at, now);
                // Only the mouse is tested here; the touch already comes from WorldTouches.
                pressedOverUI = touch is null && Toolbar.MousePressOverUI(at.X, at.Y);
            }
            else if (Vector2.Distance(at, down) > 0.02f * App.ScreenHeight) downAt = -10;
        }
        else if (pressed)
        {
            pressed = false;
            // A press held for 0.2 seconds in one place returns the panels; one of 0.4 seconds, or
            // one that went further than 2% of the screen's height, does nothing.
            if (!pressedOverUI && now - downAt < TapTime) ShowInterface();
        }
    }

    /// <summary>Keeps what stands in the middle of the view sharp and blurs the rest, as lenses do with small things.</summary>
    void UpdateMacro()
    {
        var on = Kept<View>() is { Only: true, Macro: true };
        // The first distance is taken as it is, later ones are approached smoothly: a step of 1/60
        // second covers about 10% of the way. If the middle meets nothing, the last focus stays.
        if (on && Scene.MainCamera is { } camera && InTheMiddle(camera) is { } d)
            macroFocus = macroFocus > 0 ? Maths.Lerp(macroFocus, d, Maths.Clamp01(1 - MathF.Exp(-6 * Clock.UnscaledStep))) : d;
        PictureSettings.Macro(on, macroFocus);
    }

    /// <summary>How far away the first thing stands that the middle of the view meets; water counts.</summary>
    float? InTheMiddle(Camera camera)
    {
        var middle = new Vector2(App.ScreenWidth, App.ScreenHeight) / 2;
        var solid = Graphics.DistanceAt(camera, middle);
        if (Brush!.Pick(middle) is not { } ground) return solid;
        // The nearer of the two wins: a wall at 12 behind water at 9 gives 9. Without a solid
        // thing the ground's distance counts alone.
        return MathF.Min(solid ?? float.MaxValue, Vector3.Distance(camera.Object.Position, ground));
    }
}
