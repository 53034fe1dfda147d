/*
 * Builds each scene twice, turned to one side and then to the other, and puts a person beside it
 * for scale. Fill lays them out four to a row by plain arithmetic, and Row works out its camera
 * from the same constants, so the two must stay in step.
 */
namespace Reedhaven.Shots;

/// <summary>Every scene of the highland's corners beside a person, from both sides by day and by night.</summary>
public sealed class StreetScenes : KitSheet
{
    const int PerRow = 4;
    /// <summary>
    /// Deep has to stay above the 6 units that the camera stands back in Row, or the next row would
    /// come between the camera and its own.
    /// </summary>
    const float Wide = 1.15f, Deep = 8;

    public override int Frames => 20;

    protected override void Fill()
    {
        var town = new SceneObject("Town").Add<Townsfolk>(t => t.material = Of("Creature"));
        // There must be at least two people for each scene, as people[n] is read for every place.
        // Those left over are hidden after the loop.
        var people = Enumerable.Range(1, 4).SelectMany(seed => town.Lineup(default, seed, highland: true).Children).ToArray();
        var scenes = SnowlandExtras.Scenes;
        for (var n = 0; n < 2 * scenes.Length; n++)
        {
            var kind = n % scenes.Length;
            // With n = 5 this gives column 1 of row 1, at (1.15, 0, -8).
            var at = new Vector3(n % PerRow * Wide, 0, -(n / PerRow) * Deep);
            var scene = Make(scenes[kind].name, (P, F) => SnowlandExtras.StreetScene(P, F, kind, new Noise.Rng(0.3f)));
            (scene.Position, scene.Rotation) = (at, Rotation.Euler(0, n < scenes.Length ? 32 : -32, 0));
            captions.Add((at + new Vector3(0, 0, -0.42f), $"{kind} {scenes[kind].name}"));
            people[n].Position = at + new Vector3(-0.46f, 0, 0);
        }
        foreach (var spare in people[(2 * scenes.Length)..]) spare.Active = false;
    }

    public override IReadOnlyList<Look> Looks =>
    [
        .. from hour in (float[])[11, 20]
           from row in Enumerable.Range(0, 2 * SnowlandExtras.Scenes.Length / PerRow)
           select Row(row, hour),
    ];

    static Look Row(int row, float hour)
    {
        // The middle of four columns is 1.5 steps along, at x 1.725.
        var middle = new Vector3((PerRow - 1) / 2f * Wide, 0.12f, -row * Deep);
        return new Look(middle + new Vector3(0, 2.2f, -6), middle) { FieldOfView = 10, Hour = hour, Width = 1920, Height = 440 };
    }
}
