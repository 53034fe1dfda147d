namespace Reedhaven.Shots;

/// <summary>
/// Two of each role in their clothes, by day and at night, near and as one meets them in a street; in the rain and on their
/// way; a face; and bodies of full detail beside those for a far eye.
/// </summary>
public sealed class People : Shot
{
    const float Step = 0.13f, Apart = 25;

    public override int Frames => 30;

    public override void Build()
    {
        Floor("#B9B09A");
        var town = new SceneObject("Town").Add<Townsfolk>(t => t.material = Of("Creature"));
        town.TakeModels();
        town.Lineup(default, 5);
        town.Lineup(At(0, 1), 5, rain: true);
        foreach (var p in town.Lineup(At(0, 2), 5, gait: 1).Children) p.LocalRotation = Rotation.Euler(0, 110, 0);
        // Each beside their double
        foreach (var light in new[] { false, true })
        {
            var row = town.Lineup(At(light ? 0.5f : 0, 3), 5, light: light);
            for (var n = 0; n < row.Children.Count; n++) row.Children[n].LocalPosition += new Vector3(Step * n, 0, 0);
        }
    }

    /// <summary>Where somebody of a row stands.</summary>
    static Vector3 At(float n, int row) => new(Step * n + Apart * row, 0, 0);

    static Look Towards(Vector3 at, float distance, float lens, float height = 0.118f) =>
        new(at + new Vector3(0, 0.09f + height, -distance), at + new Vector3(0, height, 0)) { FieldOfView = lens };

    /// <summary>Some people of a row, from where one would talk to them.</summary>
    static Look Near(float n, int row = 0) => Towards(At(n - 13, row), 0.95f, 24);

    static readonly Look street = new(At(-18, 0) + new Vector3(0, 0.27f, -0.5f), At(0, 0) + new Vector3(0, 0.12f, 0)) { FieldOfView = 30 };

    public override IReadOnlyList<Look> Looks =>
    [
        Near(2), Near(7.5f), Near(13), Near(18.3f), Near(23.5f), Near(23.5f) with { Hour = 21 }, street, street with { Hour = 21 },
        Near(4, 1) with { Weather = Weather.Kind.Rain }, Near(4, 2), Near(16, 2),
        Towards(At(-13, 0), 0.2f, 17, 0.212f) with { Eye = At(-13, 0) + new Vector3(0.03f, 0.215f, -0.2f) },
        Towards(At(6, 3), 1.3f, 20), Towards(At(6, 3), 5, 12),
    ];
}
