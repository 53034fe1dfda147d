/*
 * Sets up three line-ups of villagers once, and before each picture switches on the ones it needs.
 * Before chooses by the look's weather and by how far off its target lies, so the looks and the
 * places in Build depend on each other.
 */
namespace Reedhaven.Shots;

/// <summary>Two of each kind of villager: by day, at night, in the rain, and on their way.</summary>
public sealed class Villagers : Shot
{
    SceneObject dry = null!, wet = null!, walking = null!;

    public override void Build()
    {
        Floor("#B9B09A");
        var town = new SceneObject("Town").Add<Townsfolk>(t => t.material = Of("Creature"));
        dry = town.Lineup(default, 5);
        // Stands on the very spot of the dry group, so the two must not be active together.
        wet = town.Lineup(default, 5, rain: true);
        walking = town.Lineup(new Vector3(0, 0, 20), 5, gait: 1);
        foreach (var p in walking.Children) p.LocalRotation = Rotation.Euler(0, 110, 0);
    }

    public override void Before(Look look)
    {
        wet.Active = look.Weather != Weather.Kind.Clear;
        // The walkers stand at z = 20 and their looks aim there, while the others aim at z = 0.
        walking.Active = look.Target.Z > 0;
        dry.Active = !wet.Active && !walking.Active;
    }

    static Look Part(float x, float hour, Weather.Kind weather = default) =>
        new(new Vector3(x, 0.22f, -1.25f), new Vector3(x, 0.14f, 0)) { FieldOfView = 30, Hour = hour, Weather = weather };

    public override IReadOnlyList<Look> Looks =>
    [
        new(new Vector3(-0.06f, 0.6f, -3.7f), new Vector3(-0.06f, 0.1f, 0)) { FieldOfView = 15.5f, Height = 360 },
        Part(-1.15f, 13), Part(-0.4f, 13), Part(0.4f, 13), Part(1.15f, 13),
        Part(1.15f, 21), Part(-0.4f, 13, Weather.Kind.Rain),
        .. new[] { -1.15f, -0.4f, 0.4f, 1.15f }.Select(x => Part(x, 13)).Select(l => l with { Eye = l.Eye + new Vector3(0, 0, 20), Target = l.Target + new Vector3(0, 0, 20) }),
    ];
}
