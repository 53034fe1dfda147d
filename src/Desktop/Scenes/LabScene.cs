/*
 * Sets up a reduced scene in which one building can be tried out, always with the water town's
 * kind. It shares IslandScene.Furnish but adds no weather, sound, brush or toolbar; BuildLab gets
 * the island, and LabBench gets the lab.
 */
namespace Reedhaven.Desktop;

/// <summary>The building lab on a round ground of its own, without a town, without tools for painting and without saves.</summary>
public static class LabScene
{
    /// <summary>
    /// Wiring registers the scene under this name and -lab opens it by the same one.
    /// </summary>
    public const string Name = "Lab";

    public static Island Build()
    {
        Island.Kind = WorldKind.WaterTown;
        new SceneObject("Sun").Add<Light>();
        new SceneObject("Look").Add<Volume>(static v => v.SharedProfile = new PictureProfile { Bloom = new Bloom(), Colours = new ColourAdjustments() });
        var eye = new SceneObject("Camera");
        eye.Add<Camera>();
        eye.Add<IslandCamera>(static c => (c.target, c.distance, c.polar, c.azimuth) = (Vector3.Zero, 9, 0.9f, 0.5f));

        var land = new SceneObject("Island");
        land.Add<DayNight>();
        var island = land.Add<Island>(static i =>
        {
            // Set in the same callback as the materials, ahead of them.
            i.labMode = true;
            IslandScene.Furnish(i);
        });
        land.Add<GrassField>(static g => g.material = Res.Paint("Grass"));
        land.Add<SkyDome>(static s => s.material = Res.Paint("Sky"));
        land.Add<PlanarReflection>();
        var lab = land.Add<BuildLab>(l => l.island = island);
        land.Add<LabBench>(b => b.lab = lab);
        return island;
    }
}
