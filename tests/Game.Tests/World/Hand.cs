/*
 * Drives the brush through the real input path, so tests can play mouse, touch and keys in world
 * coordinates. The constructor opens an island, adds a brush and hangs a camera above them; each
 * gesture then queues an event and runs the frame loop, which feeds the queue to Input. Input, the
 * scene and the dice are shared statics, so a test must dispose its hand before another starts.
 */
namespace Reedhaven.Game.Tests;

/// <summary>A player's hand over an island seen from straight above: one call is one frame.</summary>
sealed class Hand : IDisposable
{
    readonly FrameLoop loop = new([typeof(Brush)], []);
    readonly List<InputEvent> events = [];
    readonly Camera camera;

    public Hand(Tool tool, World? painted = null, WorldTheme theme = WorldTheme.WaterTown)
    {
        Island = IslandTests.Open(i =>
        {
            i.kind = WorldKind.Of(theme);
            i.demoOnStart = false;
        });
        // The town behind the painting is not what is tested, and building it takes long
        Island.Enabled = false;
        // The painted world travels as JSON, so strokes land in the island's own world and leave
        // the caller's untouched.
        if (painted is not null) Assert.True(World.FromJson(painted.ToJson()));
        Brush = Island.Object.Add<Brush>(b => b.island = Island);
        var eye = new SceneObject("Eye") { Position = new Vector3(0, 100, 0), Rotation = Rotation.Euler(90, 0, 0) };
        camera = eye.Add<Camera>();
        camera.FieldOfView = 60;
        // NextFrame has to come before the feeding, so that the new events belong to the frame
        // about to run; clearing the queue keeps them from arriving again in the next.
        loop.ReadInput = () =>
        {
            Input.NextFrame();
            foreach (var e in events) Input.Feed(e);
            events.Clear();
        };
        Brush.SetTool(tool);
    }

    public Island Island { get; }
    public Brush Brush { get; }
    public World World => Island.World;

    public Hand Mouse(InputEventKind kind, float x, float z) => Do(new(kind) { Position = Screen(x, z) });
    public Hand Touch(InputEventKind kind, int finger, float x, float z) => Do(new(kind) { Position = Screen(x, z), Finger = finger });
    public Hand Press(Key key) => Do(new(InputEventKind.KeyDown) { Key = key, Place = key });
    public Hand Lift(Key key) => Do(new(InputEventKind.KeyUp) { Key = key, Place = key });

    /// <summary>Keys whose events all arrive in one slow frame.</summary>
    public Hand Together(InputEventKind[] kinds, Key[] keys)
    {
        foreach (var (kind, key) in kinds.Zip(keys)) events.Add(new(kind) { Key = key, Place = key });
        return Wait();
    }

    public Hand Wait(int frames = 1)
    {
        for (var n = 0; n < frames; n++) loop.Run(1 / 60f);
        return this;
    }

    Hand Do(InputEvent e)
    {
        events.Add(e);
        return Wait();
    }

    Vector2 Screen(float x, float z)
    {
        // The point is projected at terrain height, since a raised spot appears elsewhere on
        // screen than flat ground; y is then flipped, because ToScreen and input events count it
        // from opposite edges.
        var p = camera.ToScreen(new Vector3(x, Island.Terrain.HeightAt(x, z), z));
        return new Vector2(p.X, App.ScreenHeight - p.Y);
    }

    public void Dispose()
    {
        Scene.Clear();
        (Input.Mouse, Input.Keyboard, Input.Touches) = (null, null, []);
        Chance.Dice = Random.Shared;
    }
}
