namespace Reedhaven;

// Everybody side by side, to look at
public sealed partial class Animals
{
    static readonly string[] catPoses = ["Idle_1", "Walk_F_IP", "Trot_F_IP", "Sit_loop_1", "Lick", "Lie_belly_loop_1", "Lie_side_sleep"];

    /// <summary>Rows of one coat each, in all poses, at the size they have in the town.</summary>
    public List<List<SceneObject>> Lineup()
    {
        OnEnable();
        var rows = new List<List<SceneObject>>();
        foreach (var coat in Art.Cats)
            rows.Add([.. catPoses.Select(pose =>
            {
                var c = AddCat(default);
                (c.rend.Mesh, c.tr.LocalScale) = (coat, new Vector3(CatSize));
                c.anim.Play(pose, 0.3f);
                return c.tr;
            })]);
        foreach (var coat in Art.Dogs) rows.Add([.. coat.Select(pose => Show("Dog", pose, 0.139f).Object)]);
        foreach (var coat in Art.Hens) rows.Add([.. coat.Select(pose => Show("Hen", pose, 0.154f).Object)]);
        rows.Add([Show("Water buffalo", Art.Buffalo, 0.72f).Object, Show("White goose", Art.Goose, 1).Object]);
        cats.Clear();
        return rows;
    }
}
