using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>A window without a screen, in which a player's mouse and fingers find the elements by their names.</summary>
public abstract class PlayedInterface : IDisposable
{
    readonly FrameLoop loop = Wiring.NewLoop();
    readonly List<InputEvent> events = [];
    readonly (int, int) window = (App.ScreenWidth, App.ScreenHeight);

    protected PlayedInterface()
    {
        (App.ScreenWidth, App.ScreenHeight) = (1280, 800);
        Wiring.RegisterScenes();
        Scene.Clear();
        loop.ReadInput = () =>
        {
            Input.NextFrame();
            foreach (var e in events) Input.Feed(e);
            events.Clear();
        };
    }

    public virtual void Dispose()
    {
        Scene.Clear();
        (App.ScreenWidth, App.ScreenHeight) = window;
        (Input.Keyboard, Input.Mouse, Input.Touches) = (null, null, []);
    }

    protected void Frames(int count)
    {
        for (var i = 0; i < count; i++) loop.Run(1 / 60f);
    }

    /// <summary>Happens at the beginning of the next frame.</summary>
    protected void Next(InputEvent e) => events.Add(e);

    protected void Do(InputEventKind kind, Vector2 at, long finger = 0, MouseButton button = MouseButton.Left)
    {
        Next(new InputEvent(kind) { Position = at, Finger = finger, Button = button });
        Frames(1);
    }

    /// <summary>Presses the mouse at the first point and lets go at the last; a single one is a tap.</summary>
    protected void Pull(params ReadOnlySpan<Vector2> points)
    {
        Do(InputEventKind.MouseMoved, points[0]);
        Do(InputEventKind.MouseDown, points[0]);
        foreach (var p in points[1..]) Do(InputEventKind.MouseMoved, p);
        Do(InputEventKind.MouseUp, points[^1]);
        Frames(2);
    }

    protected void Write(string text)
    {
        events.Add(new InputEvent(InputEventKind.Text) { Text = text });
        Frames(1);
    }

    protected void Press(Key key, bool control = false)
    {
        Key[] keys = control ? [Key.Control, key] : [key];
        foreach (var k in keys) Next(new InputEvent(InputEventKind.KeyDown) { Key = k, Place = k });
        foreach (var k in keys) Next(new InputEvent(InputEventKind.KeyUp) { Key = k, Place = k });
        Frames(3);
    }

    /// <summary>Runs frames until the town has followed all that was painted.</summary>
    protected void Settle(int frames = 12)
    {
        var island = Scene.First<Island>()!;
        for (var n = 0; n < 3000 && (n < frames || !island.UpToDate); n++) Frames(1);
        Frames(2);
    }

    /// <summary>Where a point of the world is seen.</summary>
    protected static Vector2 Pixel(Vector3 p)
    {
        var seen = Scene.MainCamera!.ToScreen(p);
        return new Vector2(seen.X, App.ScreenHeight - seen.Y);
    }

    /// <summary>The same for a point of the level ground.</summary>
    protected static Vector2 Pixel(Vector2 at) => Pixel(new Vector3(at.X, Grid.LandH, at.Y));

    /// <summary>What the player sees under that name; each sheet has a button to close it.</summary>
    protected static Element? Find(string name) => Find(Scene.First<Document>()!.Root, name);

    static Element? Find(Element e, string name)
    {
        if (!e.Displayed || e.Name == name) return e.Displayed ? e : null;
        for (var i = 0; i < e.Count; i++)
            if (Find(e[i], name) is { } found) return found;
        return null;
    }

    protected static Vector2 At(string name)
    {
        var box = Find(name)!.Bounds;
        return Scene.First<Document>()!.Settings.Scale * new Vector2(box.X + box.Width / 2, box.Y + box.Height / 2);
    }

    protected void Click(string name)
    {
        // The press may take the element away.
        var at = At(name);
        Do(InputEventKind.MouseDown, at);
        Do(InputEventKind.MouseUp, at);
        Frames(2);
    }
}
