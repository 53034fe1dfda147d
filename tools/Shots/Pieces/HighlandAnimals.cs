namespace Reedhaven.Shots;

/// <summary>Every animal of the highland from four sides beside a person, and at dusk and at night.</summary>
public sealed class HighlandAnimals : Shot
{
    const float Apart = 0.5f;
    readonly List<Look> looks = [];

    public override int Frames => 20;
    public override IReadOnlyList<Look> Looks => looks;

    public override void Build()
    {
        Floor("#C9C9C4");
        HighlandSkin[] skins =
        [
            .. Enum.GetValues<HighlandSpecies>().Where(static s => s < HighlandSpecies.Yak).Select(SnowlandExtras.WildSkin),
            .. Enumerable.Range(0, 7).Select(SnowlandExtras.HerdSkin),
        ];
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < skins.Length; i++)
            {
                var at = new Vector3(i * Apart, i == 1 ? 0.2f : 0, row * Apart);
                Stand(skins[i], at, 35 + 90 * row).LocalScale = new Vector3(skins[i].names[^1] == "tail" && i is > 3 and < 8 ? 0.72f : 1);
            }
        new SceneObject("Town").Add<Townsfolk>(t => t.material = Of("Creature")).Lineup(new Vector3(-Apart, 0, 0), 1);

        var middle = new Vector3(5 * Apart, 0.1f, 1.5f * Apart);
        looks.Add(From(middle, 6.4f, 26));
        for (var half = 0; half < 4; half++) looks.Add(From(new Vector3((0.8f + 3 * half) * Apart, 0.12f, 0), 1.75f, 14));
    }

    SceneObject Stand(HighlandSkin skin, Vector3 at, float yaw)
    {
        var actor = new SceneObject(skin.mesh.Name) { Position = at, Rotation = Rotation.Euler(0, yaw, 0) };
        skin.Attach(actor, Of("Creature"));
        return actor;
    }

    static Look From(Vector3 middle, float far, float pitch, float hour = 13) =>
        new(middle + Vector3.Transform(-Vector3.UnitZ, Rotation.Euler(pitch, 0, 0)) * far, middle) { FieldOfView = 30, Hour = hour };
}
