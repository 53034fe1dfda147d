/*
 * Raises a mountain at one spot and views it from two sides, with the eye worked out by the
 * scene's own IslandCamera.
 */
namespace Reedhaven.Shots;

/// <summary>A mountain from as near as the game's own camera comes.</summary>
public sealed class Summit : IslandShot
{
    static readonly Vector3 peak = new(-22, 0, 20);

    protected override void Paint(World w) => Shape(w, SculptMode.Mountain, 8, 0.4f, 40, new Vector2(peak.X, peak.Z));

    public override IReadOnlyList<Look> Looks => [Near(0.7f), Near(2.3f)];

    static Look Near(float azimuth)
    {
        // Open has disabled this camera, hence the search among inactive ones; it needs a built
        // scene.
        var camera = Scene.First<IslandCamera>(inactive: true)!;
        camera.OnStart();
        camera.Set(peak, 4, 0.86f, azimuth);
        return new Look(camera.Object.Position, camera.Object.Position + camera.Object.Forward);
    }
}
