namespace Reedhaven.Shots;

/// <summary>Two of each kind of villager: by day, at night, and in the rain.</summary>
public sealed class Villagers : Shot
{
    SceneObject dry = null!, wet = null!;

    public override void Build()
    {
        Floor("#B9B09A");
        var town = new SceneObject("Town").Add<Townsfolk>(t => t.material = Of("Creature"));
        dry = town.Lineup(default, 5);
        wet = town.Lineup(default, 5, rain: true);
    }

    public override void Before(Look look)
    {
        wet.Active = look.Weather != Weather.Kind.Clear;
        dry.Active = !wet.Active;
    }

    static Look Part(float x, float hour, Weather.Kind weather = default) =>
        new(new Vector3(x, 0.22f, -1.25f), new Vector3(x, 0.14f, 0)) { FieldOfView = 30, Hour = hour, Weather = weather };

    public override IReadOnlyList<Look> Looks =>
    [
        new(new Vector3(-0.06f, 0.6f, -3.7f), new Vector3(-0.06f, 0.1f, 0)) { FieldOfView = 15.5f, Height = 360 },
        Part(-1.15f, 13), Part(-0.4f, 13), Part(0.4f, 13), Part(1.15f, 13),
        Part(1.15f, 21), Part(-0.4f, 13, Weather.Kind.Rain),
    ];
}
