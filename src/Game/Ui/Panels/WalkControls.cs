/*
 * Shows an exit, a photo button and a walking stick while the ride camera walks. Build makes the
 * layer once, and Update shows or hides it and lays out the stick from the camera's state. Leaving
 * goes through the camera's ExitWalk, whether by the button, a step back or a tool; the next
 * Update then hides the layer.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>What stays on the screen during a walk, while the rest is away.</summary>
public sealed class WalkControls : HudPanel
{
    Element layer = null!, stick = null!, thumb = null!;

    public override void Build()
    {
        layer = Hud.Root.Add(Toolbar.Layer());
        var top = layer.Add(Box(Direction.Row));
        (top.Justify, top.MarginTop) = (Justify.Center, Margin);
        var exit = top.Add(Capsule());
        exit.Name = "walk-exit";
        Pad(exit.Add(Text("退出漫步", FontM, Ink)), 6, 12);
        Press(exit, () => Kept<Ride>().Camera?.ExitWalk());
        top.Add(RoundButton("camera", "拍照", 40, () => PhotoMode.Take(Hud))).MarginLeft = 8;
        // Without a touchscreen a hint names the keys.
        if (!Device.HasTouchscreen)
        {
            var keys = top.Add(Capsule());
            (keys.Name, keys.MarginLeft) = ("walk-keys", 8);
            Pad(keys.Add(Text("WASD 走动，按住右半边拖动转头", FontS, InkSoft)), 6, 12);
        }

        stick = layer.Add(new Element { Absolute = true, BackgroundColor = Paper.WithAlpha(0.43f), Pickable = false });
        thumb = stick.Add(new Element { Absolute = true, BackgroundColor = Ink.WithAlpha(0.55f), Pickable = false });
        Update();
    }

    public override void Update()
    {
        var camera = Kept<Ride>().Camera;
        var walking = camera is { Walking: true };
        // Set before the early return, so the layer goes away however the walk ended.
        layer.Displayed = walking;
        if (!walking) return;
        Almanac.Unlock(Island.Snowland ? "pass-walk" : "walk");

        // Who has keys needs the stick only while the mouse holds it.
        stick.Displayed = Device.HasTouchscreen || camera!.StickOrigin is not null;

        // The stick lies where the thumb has come down, else where it would.
        var (scale, width, height) = (Size.Scale, Size.Screen.Width, Size.Screen.Height);
        // Screen pixels, with Y counted from the bottom, as its use for Bottom shows.
        var at = camera!.StickOrigin ?? new Vector2(0.19f * width, 0.2f * height);
        // Dividing by the scale turns pixels into interface units. On a screen of 1000 by 2000 at
        // scale 2, r is 0.095 * 1000 / 2 = 47.5.
        var r = 0.095f * Math.Min(width, height) / scale;
        // The thumb is 0.68 r wide in a stick of 2 r, so 0.66 r on either side centres it. A push
        // of 1 puts it at 1.32 r, touching the far edge, and -1 puts it at 0.
        var pushed = camera.WalkStick;
        (stick.Width, stick.Height, stick.Left, stick.Bottom) = (2 * r, 2 * r, at.X / scale - r, at.Y / scale - r);
        (thumb.Width, thumb.Height) = (0.68f * r, 0.68f * r);
        (stick.Radius, thumb.Radius) = (r, 0.34f * r);
        (thumb.Left, thumb.Bottom) = (r * (0.66f * pushed.X + 0.66f), r * (0.66f * pushed.Y + 0.66f));
    }

    public override bool Back(BackStep step)
    {
        if (step != BackStep.Walk || Kept<Ride>().Camera is not { Walking: true } camera) return false;
        camera.ExitWalk();
        return true;
    }

    /// <summary>Whoever takes up a tool wants to paint.</summary>
    public override void ToolChanged(Tool tool)
    {
        // Tool.Look paints nothing, so changing to it lets the walk go on.
        if (tool != Tool.Look) Kept<Ride>().Camera?.ExitWalk();
    }
}
