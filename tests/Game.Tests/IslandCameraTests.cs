namespace Reedhaven.Game.Tests;

public class IslandCameraTests
{
    [Fact]
    public void TheEyeStaysAboveMountains()
    {
        using var hand = new Hand(Tool.Look);
        var (w, ground) = (hand.World, hand.Island.Terrain);
        for (var n = 0; n < 40; n++) w.Sculpt(default, default, 8, SculptMode.Mountain, 0.4f);
        ground.Rebuild(w, w.Embanked());
        var camera = new SceneObject("Orbit").Add<IslandCamera>();
        hand.Wait();
        for (var side = 0; side < 8; side++)
        {
            camera.Set(default, 4, 0.86f, side);
            var eye = camera.Object.Position;
            Assert.InRange(eye.Y - ground.HeightAt(eye.X, eye.Z), 1, 9);
            Assert.InRange(camera.Object.Forward.Y, -0.8f, -0.3f);
        }
    }
}
