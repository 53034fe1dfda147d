/*
 * Sets up a grid of all skins in four directions, a line of people beside it, and far off a row of
 * poses. Build fills the looks as it goes, so the list is empty before it has run. The order of
 * the skins matters: Poses and the raised second animal pick theirs by index.
 */
namespace Reedhaven.Shots;

/// <summary>
/// Every animal of the highland beside a person: from four sides, near by, at dusk and at night; then the poses of those that have some.
/// </summary>
public sealed class HighlandAnimals : Shot
{
    const float Apart = 0.55f;
    readonly List<Look> looks = [];

    public override int Frames => 20;
    public override IReadOnlyList<Look> Looks => looks;

    public override void Build()
    {
        Floor("#C9C9C4");
        // Wild species come first, then the seven of the herd. A new species before Yak shifts the
        // indices 3, 8 and 10 that Poses uses.
        HighlandSkin[] skins =
        [
            .. Enum.GetValues<HighlandSpecies>().Where(static s => s < HighlandSpecies.Yak).Select(SnowlandExtras.WildSkin),
            .. Enumerable.Range(0, 7).Select(SnowlandExtras.HerdSkin),
        ];
        // The directions are 35, 125, 215 and 305 degrees, each in a row 0.8 behind the last.
        for (var side = 0; side < 4; side++)
            for (var i = 0; i < skins.Length; i++)
                Stand(skins[i], new Vector3(i * Apart, i == 1 ? 0.15f : 0, side * 0.8f), 35 + 90 * side);
        new SceneObject("Town").Add<Townsfolk>(t => t.material = Of("Creature")).Lineup(new Vector3(5 * Apart, 0, -0.75f), 1, highland: true);

        foreach (var hour in (ReadOnlySpan<float>)[13, 18.5f, 21]) looks.Add(From(new Vector3(5 * Apart, 0, 1.2f), 6, 24, hour) with { Width = 1920, Height = 640, FieldOfView = 23 });
        foreach (var x in (ReadOnlySpan<float>)[0.5f, 2.5f, 5.5f, 9]) looks.Add(From(new Vector3(x * Apart, 0.13f, -0.1f), 1.6f, 12));
        Poses(skins);
    }

    /// <summary>A marmot low and sitting up, a sheep in five moments of its startle, and a mastiff on its feet and lying.</summary>
    void Poses(HighlandSkin[] skins)
    {
        // Twenty units before the grid, so that the poses have their pictures to themselves.
        var at = new Vector3(0, 0, -20);
        foreach (var (skin, shape, weight) in ((HighlandSkin, int, float)[])
            [(skins[3], 0, 0), (skins[3], 0, 32), (skins[3], 0, 100), (skins[8], 0, 40), (skins[8], 0, 100), (skins[8], 1, 50), (skins[8], 1, 100), (skins[8], 2, 100), (skins[10], 0, 0), (skins[10], 0, 100)])
        {
            var actor = Stand(skin, at, 145);
            actor.Get<SkinnedMeshRenderer>()!.SetShape(shape, weight);
            // Shape 1 is shown on top of shape 0 at full weight, not by itself.
            if (shape == 1) actor.Get<SkinnedMeshRenderer>()!.SetShape(0, 100);
            // The neck does not follow the shape by itself here: weight 32 takes the low position,
            // 100 the high one, and 0 leaves it alone.
            if (skin == skins[3] && weight > 0) actor.Find("neck")!.LocalPosition = weight > 32 ? skin.highNeck : skin.lowNeck;
            at.X += 0.34f;
        }
        // Poses are 0.34 apart, so this centres on the second of the three marmots. The next, at
        // 1.7, centres on the third of five sheep, and the last falls between the two mastiffs.
        looks.Add(From(new Vector3(0.34f, 0.08f, -20), 1.1f, 12));
        looks.Add(From(new Vector3(1.7f, 0.08f, -20), 1.7f, 12));
        looks.Add(From(new Vector3(2.85f, 0.08f, -20), 1.1f, 12));
    }

    static SceneObject Stand(HighlandSkin skin, Vector3 at, float yaw)
    {
        var yak = skin.mesh.Name.Contains("yak", StringComparison.Ordinal);
        var actor = new SceneObject(skin.mesh.Name) { Position = at, Rotation = Rotation.Euler(0, yaw, 0), LocalScale = new Vector3(yak ? 0.72f : 1) };
        skin.Attach(actor, Of("Creature"));
        return actor;
    }

    /// <summary>
    /// Steps back from the middle against the direction of view, so the middle stays in the centre
    /// at any pitch.
    /// </summary>
    static Look From(Vector3 middle, float far, float pitch, float hour = 13) =>
        new(middle + Vector3.Transform(-Vector3.UnitZ, Rotation.Euler(pitch, 0, 0)) * far, middle) { FieldOfView = 30, Hour = hour };
}
