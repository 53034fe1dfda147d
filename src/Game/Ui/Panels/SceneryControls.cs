/*
 * Offers two floating buttons: one hides the interface, the other boards or leaves a boat. Both
 * hang on Hud.Root rather than in InterfaceBody, which is what gets hidden. What they act on is in
 * the kept Ride: its camera, the boat on offer and the Hidden flag. Update works out from these,
 * the tool and the open sheet what is shown, so handlers change Ride and call Update to see the
 * effect at once.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>Puts all panels away for a clean view, and takes the player along in a boat.</summary>
public sealed class SceneryControls : HudPanel
{
    Element boat = null!, hide = null!;
    Label boatText = null!;

    Ride Ride => Kept<Ride>();

    public override void Build()
    {
        boat = Hud.Root.Add(Capsule());
        (boat.Name, boat.Absolute, boat.Top) = ("boat-action", true, Margin);
        boatText = boat.Add(Text("", FontM, Ink));
        Pad(boatText, 5, 12);
        Press(boat, ToggleBoatRide);

        hide = Hud.Root.Add(RoundButton("tools.hide", "", 44, () =>
        {
            Ride.Hidden = !Ride.Hidden;
            Update();
        }));
        (hide.Name, hide.Absolute, hide.Top, hide.Right) = ("hide-interface", true, Margin + SideD + 8, Margin + (Portrait ? 4 : 0));
        Update();
    }

    public override void Update()
    {
        var (riding, walking) = (Ride.Camera is { Riding: true }, Ride.Camera is { Walking: true });
        var veiled = Toolbar.Covered;
        var only = Hud.Panel<LookControls>().Only;
        // A ride or a covered toolbar ends the clean view. This comes before the lines below that
        // read Hidden.
        if (riding || veiled) Ride.Hidden = false;
        Hud.InterfaceBody.Displayed = !Ride.SceneryOnly;

        // An open sheet removes this button unless the interface is hidden, when it is the way
        // back.
        hide.Displayed = !riding && !walking && !only && !veiled && Lab is not { Replaying: true } && (Ride.Hidden || Hud.OpenSheet is null);
        var tip = Loc.T(Ride.Hidden ? "显示界面" : "隐藏界面");
        // The tooltip doubles as a record of the last state, so the button is restyled on a change
        // and not at every update.
        if (hide.Tooltip != tip)
        {
            hide.Tooltip = tip;
            MarkRound(hide, Ride.Hidden);
        }

        // A boat that no longer exists is dropped, so the button cannot offer it.
        if (!Ride.Boat.Alive()) Ride.Boat = null;
        // While riding, the button shows regardless of the rest, since it is the way off.
        // Otherwise it needs a boat on offer, the Look tool and a visible interface.
        boat.Displayed = riding || Ride.Boat is not null && Brush?.tool == Tool.Look && !only && !Ride.Hidden && !veiled;
        if (!boat.Displayed) return;
        boatText.Text = Loc.T((riding, Island.Snowland) switch
        {
            (true, true) => "离开皮筏",
            (true, false) => "下船",
            (false, true) => "乘牛皮筏游湖",
            (false, false) => "乘船游览",
        });
        // Centred anew at each update, because the width changes with the text: 120 wide in 400
        // gives 140.
        boat.Left = (SafeW - boat.ActualWidth) / 2;
    }

    void ToggleBoatRide()
    {
        if (Ride.Camera is not { } camera) return;
        if (camera.Riding) camera.ExitBoatRide();
        else if (Ride.Boat.Alive())
        {
            camera.RideBoat(Ride.Boat);
            if (!Island.Snowland) Almanac.Unlock("boatride");
        }
        // The offer is used up by boarding and leaving alike; the button returns when Ride.Boat is
        // set again.
        Ride.Boat = null;
        Update();
    }

    /// <summary>
    /// One step back undoes one thing, the ride before the hidden interface. False leaves the step
    /// to others.
    /// </summary>
    public override bool Back(BackStep step)
    {
        if (step != BackStep.Walk) return false;
        if (Ride.Camera is { Riding: true } camera) camera.ExitBoatRide();
        else if (Ride.Hidden) Ride.Hidden = false;
        else return false;
        return true;
    }

    /// <summary>Whoever takes up a tool wants to paint.</summary>
    public override void ToolChanged(Tool tool)
    {
        // Changing to Look withdraws the boat too, but leaves a ride and the hidden interface as
        // they are.
        Ride.Boat = null;
        if (tool == Tool.Look) return;
        Ride.Hidden = false;
        Ride.Camera?.ExitBoatRide();
    }
}
