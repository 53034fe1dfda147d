namespace Reedhaven.Shots;

/// <summary>Those who only stand about, each between two people with bones, from near and from down the street.</summary>
public sealed class Actors : Shot
{
    public override int Frames => 30;

    public override void Build()
    {
        Floor("#B9B09A");
        var town = new SceneObject("Town").Add<Townsfolk>(t => t.material = Of("Creature"));
        town.TakeModels();
        town.Lineup(default, 5);
        town.LineupActors(new Vector3(-1.625f, 0, -0.12f), 3);
    }

    static Look From(float distance, float lens) => new(new Vector3(-1.43f, 0.2f + 0.05f * distance, -0.12f - distance), new Vector3(-1.43f, 0.115f, -0.12f)) { FieldOfView = lens };

    public override IReadOnlyList<Look> Looks => [From(0.95f, 20), From(5, 5)];
}
