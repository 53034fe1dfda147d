/*
 * Lets the player walk through the town and swaps the interface for the few controls that a walk
 * needs. StartFreeWalk asks the camera to begin and the exit button asks it to stop; the state
 * itself stays with the camera. UpdateWalkControls reads it, shows either walkPanel or
 * interfaceBody, and places the stick. It also finds rideCamera, without which StartFreeWalk does
 * nothing.
 */
namespace Reedhaven;

// Walking through the town: the way in, and what stays on the screen while the rest is away.
public sealed partial class Toolbar
{
    IslandCamera? rideCamera;
    Element walkPanel = null!, walkStick = null!, walkThumb = null!, walkViewButton = null!;

    void BuildWalkChip(Element parent)
    {
        walkViewButton = parent.Add(Capsule());
        (walkViewButton.Name, walkViewButton.MarginBottom) = ("walk-view", 8);
        Pad(walkViewButton, 0, 10);
        walkViewButton.Add(Icon("road", 18, AccentInk));
        Pad(walkViewButton.Add(Text("小人视角", FontS, AccentInk, bold: true)), 0, 6);
        Press(walkViewButton, StartFreeWalk);
    }

    void BuildWalkControls()
    {
        walkPanel = root.Add(Layer());
        var top = walkPanel.Add(Box(Direction.Row));
        (top.Justify, top.MarginTop) = (Justify.Center, Margin);
        var exit = top.Add(Capsule());
        exit.Name = "walk-exit";
        Pad(exit.Add(Text("退出漫步", FontM, Ink)), 6, 12);
        Press(exit, () => rideCamera?.ExitWalk());
        top.Add(RoundButton("camera", 40, () => PhotoMode.Take(this))).MarginLeft = 8;

        walkStick = walkPanel.Add(new Element { Absolute = true, Radius = 70, BackgroundColor = Paper.WithAlpha(0.43f), Pickable = false });
        walkThumb = walkStick.Add(new Element { Absolute = true, Radius = 30, BackgroundColor = Ink.WithAlpha(0.55f), Pickable = false });
        UpdateWalkControls();
    }

    void StartFreeWalk()
    {
        if (rideCamera is null || brush is null) return;
        CloseSheets();
        if (rideCamera.EnterFreeWalk(null)) Haptics.Light();
        else ShowToast(Loc.T("先画一块陆地就能进小人视角漫步啦"));
        Refresh();
    }

    void UpdateWalkControls()
    {
        // Looks the camera up again once the old one is gone; without a main camera it becomes
        // null, which counts as not walking.
        if (!rideCamera.Alive()) rideCamera = Scene.MainCamera?.Object.Get<IslandCamera>();
        var walking = rideCamera is { Walking: true };
        walkPanel.Displayed = walking;
        interfaceBody.Displayed = !walking;
        if (!walking) return;

        // The stick lies where the thumb has come down, else where it would.
        var at = rideCamera!.StickOrigin ?? new Vector2(0.19f * App.ScreenWidth, 0.2f * App.ScreenHeight);
        // Pixels divided by scale give interface units: a window of 1920 by 1080 at scale 2 makes
        // r 51.3.
        var r = 0.095f * Math.Min(App.ScreenWidth, App.ScreenHeight) / scale;
        // The thumb is 0.68 r wide: at stick 0 it starts at 0.66 r, which centres it, and at 1 it
        // ends at 2 r, the rim.
        var stick = rideCamera.WalkStick;
        (walkStick.Width, walkStick.Height, walkStick.Left, walkStick.Bottom) = (2 * r, 2 * r, at.X / scale - r, at.Y / scale - r);
        (walkThumb.Width, walkThumb.Height) = (0.68f * r, 0.68f * r);
        (walkThumb.Left, walkThumb.Bottom) = (r * (0.66f * stick.X + 0.66f), r * (0.66f * stick.Y + 0.66f));
    }
}
