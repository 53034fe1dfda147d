/*
 * Builds four models, man and woman each in a full and a light form, by giving one skeleton a
 * separate skin for every piece of the wardrobe.
 */
namespace Reedhaven.Workshop;

/// <summary>The townspeople as models: a skeleton, and all that can be worn on it as one skin each.</summary>
static class People
{
    [Piece("People/Man")] static SceneObject Man() => Model("Man", Figure.Man, false);
    [Piece("People/Woman")] static SceneObject Woman() => Model("Woman", Figure.Woman, false);
    [Piece("People/ManLight")] static SceneObject ManLight() => Model("Man from afar", Figure.Man, true);
    [Piece("People/WomanLight")] static SceneObject WomanLight() => Model("Woman from afar", Figure.Woman, true);

    static SceneObject Model(string name, Figure figure, bool light)
    {
        var model = SceneObject.Template(name);
        var skeleton = new Skeleton(figure);
        var bones = skeleton.Nodes(model);
        model.Add<Humanoid>().Names = new(Skeleton.Names);
        // The piece's name becomes the object's name, by which Actors later picks what a person
        // wears.
        foreach (var (piece, mesh, used) in new Wardrobe(figure, skeleton, light).Pieces())
        {
            // The bones are listed in the order of used, which the mesh's bone numbers must
            // follow.
            var skin = new SceneObject(piece, model).Add<SkinnedMeshRenderer>();
            (skin.Mesh, skin.Bones, skin.RootBone) = (mesh, [.. used.Select(b => bones[b])], bones[0]);
        }
        return model;
    }
}
