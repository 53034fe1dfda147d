namespace Reedhaven.Shots;

/// <summary>Two of each role in their clothes, near and as one sees them down a street, by day and at night, and one face.</summary>
public class People : Shot
{
    protected virtual bool Highland => false;
    protected virtual int Count => 26;

    protected SceneObject Row { get; private set; } = null!;

    public override int Frames => 30;

    public override void Build()
    {
        Floor("#B9B09A");
        var town = new SceneObject("Town").Add<Townsfolk>(t => t.material = Of("Creature"));
        town.TakeModels();
        Row = town.Lineup(default, 5, highland: Highland);
    }

    protected static Look Part(float x, float hour = 13) => new(new Vector3(x, 0.2f, -1.05f), new Vector3(x, 0.118f, 0)) { FieldOfView = 30, Hour = hour };

    public override IReadOnlyList<Look> Looks =>
    [
        .. Enumerable.Range(0, (Count + 6) / 7).Select(n => Part(0.13f * (7 * n + 3 - Count / 2f))),
        new(new Vector3(-0.13f * 13, 0.215f, -0.3f), new Vector3(-0.13f * 13, 0.2f, 0)) { FieldOfView = 24 },
        new(new Vector3(0.13f * 0, 0.2f, -0.5f), new Vector3(0.13f * 0, 0.12f, 0)) { FieldOfView = 30 },
    ];
}
