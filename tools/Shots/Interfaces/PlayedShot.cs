/*
 * Lets a subclass play the town with the mouse. Build switches on the island camera; See, Tap and
 * Mouse then turn places of the world into pointer events, and Release and Settle finish a stroke.
 * The last pointer position is kept, so that Release lets go where Mouse last was.
 */
namespace Reedhaven.Shots;

/// <summary>The game with its interface, worked with the mouse at places of the world.</summary>
public abstract class PlayedShot : IslandShot
{
    protected Vector2 pointer;

    protected override bool ShowsInterface => true;
    public override int Frames => 2;

    public override void Build()
    {
        base.Build();
        Scene.First<IslandCamera>(inactive: true)!.Enabled = true;
    }

    protected void Tap(Houses.Placed h)
    {
        See(h.frame.Translation);
        Mouse(h.frame.Point(new Vector3(0, 0.7f * h.size.Y, 0)), InputEventKind.MouseMoved, InputEventKind.MouseDown, InputEventKind.MouseUp);
        Pointer.Wait();
    }

    protected static void See(Vector3 p)
    {
        Scene.First<IslandCamera>()!.Set(p, 9, 0.6f, 0.5f);
        Pointer.Wait();
    }

    protected void Mouse(Vector3 at, params ReadOnlySpan<InputEventKind> kinds)
    {
        var seen = Scene.MainCamera!.ToScreen(at);
        // ToScreen counts from the bottom and Pointer.Feed from the top, so y is turned over.
        pointer = new Vector2(seen.X, App.ScreenHeight - seen.Y);
        Pointer.Feed(pointer, kinds);
    }

    protected void Release()
    {
        Pointer.Feed(pointer, InputEventKind.MouseUp);
        Settle();
    }

    /// <summary>Until the town has caught up with what was done.</summary>
    protected void Settle()
    {
        // Runs at least 12 frames, or 0.6 seconds, even if the town already seems up to date, and
        // gives up after 3000, or 150 seconds.
        for (var n = 0; n < 3000 && (n < 12 || !Island.UpToDate); n++) Pointer.Loop.Run(0.05f);
    }
}
