namespace Reedhaven.Shots;

/// <summary>Two of each of the highland's roles in their robes, from the front, and from behind as they are seen from afar.</summary>
public sealed class HighlandPeople : Shot
{
    public override int Frames => 30;

    public override void Build()
    {
        Floor("#A9A594");
        var town = new SceneObject("Town").Add<Townsfolk>(t => t.material = Of("Creature"));
        town.TakeModels();
        town.Lineup(default, 5, highland: true);
        foreach (var p in town.Lineup(new Vector3(40, 0, 0), 5, highland: true, light: true).Children) p.LocalRotation = Rotation.Euler(0, -25, 0);
    }

    static Look Near(float x) => new(new Vector3(x, 0.2f, -0.95f), new Vector3(x, 0.115f, 0)) { FieldOfView = 24 };

    public override IReadOnlyList<Look> Looks => [Near(-0.7f), Near(0.0f), Near(0.6f), Near(39.3f), Near(40), Near(40.6f)];
}
