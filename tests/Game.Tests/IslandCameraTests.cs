/*
 * Tests the orbiting camera in two situations: close to high ground, and while the view is
 * dragged. Both tests take their world from a Hand and add an IslandCamera to a new object. The
 * first sets the camera at several angles and measures its height over the terrain; the second
 * feeds input events through a frame loop that runs only the camera, then looks where a point of
 * the ground has gone on screen.
 */
namespace Reedhaven.Game.Tests;

public class IslandCameraTests
{
    [Fact]
    public void TheEyeStaysAboveMountains()
    {
        using var hand = new Hand(Tool.Look);
        var (w, ground) = (hand.World, hand.Island.Terrain);
        for (var n = 0; n < 40; n++) w.Sculpt(default, default, 8, SculptMode.Mountain, 0.4f);
        // HeightAt is asked about the terrain below, so it has to be rebuilt after the sculpting.
        ground.Rebuild(w, w.Embanked());
        var camera = new SceneObject("Orbit").Add<IslandCamera>();
        hand.Wait();
        // Steps of one radian from 0 to 7 go past a full turn of about 6.28, so the eye is tried
        // on all sides of the mountain.
        for (var side = 0; side < 8; side++)
        {
            camera.Set(default, 4, 0.86f, side);
            var eye = camera.Object.Position;
            Assert.InRange(eye.Y - ground.HeightAt(eye.X, eye.Z), 1, 9);
            // The view must still point down, between about 17 and 53 degrees, however far the eye
            // was lifted.
            Assert.InRange(camera.Object.Forward.Y, -0.8f, -0.3f);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheGroundFollowsAMiddleDragAndTwoFingers(bool fingers)
    {
        using var hand = new Hand(Tool.Look);
        var camera = new SceneObject("Orbit").Add<IslandCamera>();
        var lens = camera.Object.Get<Camera>()!;
        var loop = new FrameLoop([typeof(IslandCamera)], []);
        var (middle, drag) = (new Vector2(App.ScreenWidth, App.ScreenHeight) / 2, new Vector2(0.1f, 0.05f) * App.ScreenHeight);
        camera.Set(default, 20, 0.92f, 0.7f);

        var seen = Ground(middle);
        if (fingers)
        {
            Touch(InputEventKind.TouchDown, middle);
            Touch(InputEventKind.TouchMoved, middle + drag);
            Touch(InputEventKind.TouchUp, middle + drag);
        }
        else
        {
            Feed(new InputEvent(InputEventKind.MouseDown) { Button = MouseButton.Middle, Position = middle });
            Feed(new InputEvent(InputEventKind.MouseMoved) { Position = middle + drag });
            Feed(new InputEvent(InputEventKind.MouseUp) { Button = MouseButton.Middle, Position = middle + drag });
        }
        // The point first seen in the middle must follow the pointer to within 15%: on a screen
        // 1000 high the drag is (100, 50), about 112 long, and may miss by about 17.
        Assert.InRange(Vector2.Distance(Screen(seen), middle + drag), 0, 0.15f * drag.Length());

        void Touch(InputEventKind kind, Vector2 at)
        {
            // Both fingers keep 120 pixels between them and move in the same frame, so the gesture
            // is a pure drag and no pinch.
            var apart = new Vector2(60, 0);
            Feed(new InputEvent(kind) { Finger = 1, Position = at - apart }, new InputEvent(kind) { Finger = 2, Position = at + apart });
        }

        // The events count for one frame only, as NextFrame follows at once; the 40 further runs
        // give the camera two seconds to come to rest.
        void Feed(params InputEvent[] events)
        {
            Input.NextFrame();
            foreach (var e in events) Input.Feed(e);
            loop.Run(0.05f);
            Input.NextFrame();
            for (var n = 0; n < 40; n++) loop.Run(0.05f);
        }

        // Finds the point of flat land under a pointer position. Input and lens count Y from
        // opposite edges, so on a screen 1000 high 300 becomes 700, and Screen turns it back.
        Vector3 Ground(Vector2 at)
        {
            var ray = lens.RayThrough(at with { Y = App.ScreenHeight - at.Y });
            return ray.At(ray.Hit(new Vector3(0, Grid.LandH, 0), Vector3.UnitY)!.Value);
        }

        Vector2 Screen(Vector3 p) => lens.ToScreen(p) is var s ? new Vector2(s.X, App.ScreenHeight - s.Y) : default;
    }
}
