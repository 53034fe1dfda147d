/*
 * Builds the cat's bones and limbs once, melts them into one standing skin, and derives both the
 * boned model and the painted coats from it. Build runs when the class is first used; the skin
 * waits in a Lazy until a coat or the model asks for it. Painted works on a copy and multiplies
 * fur into the colours already there, so the shading of the skin stays. CatClips bakes its motions
 * from the same Body, so bone names and order here have to suit its poses and the model alike.
 */
namespace Reedhaven.Workshop;

/// <summary>A town cat with bones, and her skin in five coats.</summary>
static class Cats
{
    /// <summary>
    /// Shared with CatClips and not altered once Build has returned.
    /// </summary>
    internal static readonly Beast Body = Build();

    // All coats are painted on one skin.
    static readonly Lazy<Mesh> standing = new(() => Body.Stand("cat", 0.011f, Color.One, Face));

    /// <summary>
    /// Stripes repeat every 2π / 62, about 0.1 m along the body, and cover some 39 percent of it,
    /// where the sine is above 0.35.
    /// </summary>
    [Piece("Animals/Coats/orange")] static Mesh Orange() => Painted("Orange cat", Tabby("#dd9448", "#b8642a", "#f3ead8"));
    [Piece("Animals/Coats/grey")] static Mesh Grey() => Painted("Grey cat", Tabby("#8f887c", "#55504a", "#d8d2c4"));
    [Piece("Animals/Coats/black")] static Mesh Black() => Painted("Black cat", (_, under, _) => Geo.Hex(under ? "#efeae0" : "#2c2a2b"));
    [Piece("Animals/Coats/white")] static Mesh White() => Painted("White cat", (_, _, _) => Geo.Hex("#f2ede3"));
    /// <summary>
    /// A cloud of 0.3 gives white, 0.5 orange and 0.7 dark; the underside is white whatever the
    /// cloud.
    /// </summary>
    [Piece("Animals/Coats/calico")]
    static Mesh Calico() => Painted("Calico cat", (_, under, cloud) => Geo.Hex(under || cloud < 0.42f ? "#f1ece2" : cloud < 0.62f ? "#d98a3e" : "#33302e"));

    [Piece("Animals/cat")]
    static SceneObject Model()
    {
        var model = SceneObject.Template("Cat");
        var bones = Body.Nodes(model);
        // The first bone is the one whose height Beast.Clip uses to keep the cat on the ground.
        model.Add<Humanoid>().Names = new() { [HumanBone.Hips] = Body.Bones[0] };
        // The vertices refer to bones by their place in Body's list, and Nodes is made from that
        // same list.
        var skin = new SceneObject("Skin", model).Add<SkinnedMeshRenderer>();
        (skin.Mesh, skin.Bones, skin.Shadows) = (standing.Value, bones, ShadowCasting.Near);
        // Room for every pose
        skin.LocalBounds = new Bounds(new Vector3(0, 0.2f, 0), new Vector3(0.35f, 0.3f, 0.45f));
        return model;
    }

    /// <summary>Stripes across the back.</summary>
    static Func<Vector3, bool, float, Color> Tabby(string fur, string stripe, string belly) =>
        (p, under, cloud) => Geo.Hex(under ? belly : MathF.Sin(62 * p.Z + 20 * MathF.Abs(p.X) + 9 * cloud) > 0.35f ? stripe : fur);

    /// <param name="fur">The colour at a place, on the light underside or not, in a soft pattern from 0 to 1.</param>
    static Mesh Painted(string name, Func<Vector3, bool, float, Color> fur)
    {
        // The copy keeps one coat's paint out of the shared skin and out of the next coat.
        var mesh = standing.Value.Copy(name);
        Vector3[] at = mesh.Get<Vector3>(VertexAttribute.Position), normals = mesh.Get<Vector3>(VertexAttribute.Normal);
        var colours = mesh.Get<Color>(VertexAttribute.Colour);
        // Face parts are told from skin by colour alone: grey has red equal to blue, iris and nose
        // have far more red. A new part whose colour passes neither test is painted over with fur.
        for (var i = 0; i < at.Length; i++)
        {
            // The bare skin is grey; eyes and nose have their colours.
            if (colours[i].X < 0.05f || colours[i].X - colours[i].Z > 0.1f) continue;
            var p = at[i];
            // Belly, paws, bib and muzzle
            var under = p.Y < 0.16f && normals[i].Y < -0.2f || p.Y < 0.032f
                || p.Z > 0.13f && p.Y < 0.235f && normals[i].Z > 0.25f || Vector3.Distance(p, new(0, 0.276f, 0.262f)) < 0.034f;
            // The length of the name shifts the pattern, so a renamed coat may get other patches;
            // names of equal length, such as the orange and calico ones, share theirs.
            var cloud = Noise.Value2(9 * p.X + name.Length, 11 * p.Z + 4 * p.Y, 5);
            colours[i] = (fur(p, under, cloud) * colours[i]).WithAlpha(1);
        }
        mesh.Set<Color>(VertexAttribute.Colour, colours);
        return mesh;
    }

    static Beast Build()
    {
        // A parent has to be added before its children, and a bone before its rods, or Beast
        // throws an ArgumentException.
        var b = new Beast();
        // Hips come first because Clip measures against the first bone's height: a pose whose
        // lowest point is 0.05 above the ground gives 1 - 0.05 / 0.2 = 0.75.
        b.Bone("hips", null, new(0, 0.2f, -0.12f));
        b.Bone("chest", "hips", new(0, 0.205f, 0.02f));
        b.Bone("neck", "chest", new(0, 0.235f, 0.13f));
        b.Bone("head", "neck", new(0, 0.275f, 0.175f));
        // Right side given, left mirrored in x. Both ears hang on the one head, while foreL
        // further down finds no plain "arm" and takes armL.
        b.Bones2("ear", "head", new(0.036f, 0.35f, 0.195f));
        b.Bone("tail1", "hips", new(0, 0.23f, -0.17f));
        b.Bone("tail2", "tail1", new(0, 0.285f, -0.235f));
        b.Bone("tail3", "tail2", new(0, 0.36f, -0.25f));
        b.Bones2("arm", "chest", new(0.04f, 0.18f, 0.115f));
        b.Bones2("fore", "arm", new(0.042f, 0.1f, 0.105f));
        b.Bones2("paw", "fore", new(0.042f, 0.03f, 0.115f));
        b.Bones2("thigh", "hips", new(0.045f, 0.185f, -0.115f));
        b.Bones2("shin", "thigh", new(0.048f, 0.11f, -0.08f));
        b.Bones2("foot", "shin", new(0.046f, 0.055f, -0.14f));

        // Rods shape the skin and also weigh its vertices, so moving one changes how the cat
        // bends. The trunk melts widely, ears and paws little, which keeps them distinct.
        b.Rod("hips", new(0, 0.2f, -0.125f), new(0, 0.2f, -0.03f), 0.064f, 0.06f, 0.04f);
        b.Rod("chest", new(0, 0.2f, -0.03f), new(0, 0.205f, 0.105f), 0.06f, 0.064f, 0.04f);
        b.Rod("neck", new(0, 0.225f, 0.12f), new(0, 0.275f, 0.175f), 0.052f, 0.046f, 0.03f);
        b.Rod("head", new(0, 0.305f, 0.2f), new(0, 0.3f, 0.205f), 0.069f, 0.069f, 0.015f);
        b.Rod("head", new(-0.02f, 0.283f, 0.252f), new(0.02f, 0.283f, 0.252f), 0.022f, 0.022f, 0.015f);
        b.Rods2("ear", new(0.036f, 0.35f, 0.195f), new(0.053f, 0.4f, 0.185f), 0.026f, 0.004f, 0.008f);
        // Limbs of bones named "tail…" are left out when the lowest point is sought, so a hanging
        // tail does not lift the cat.
        b.Rod("tail1", new(0, 0.225f, -0.17f), new(0, 0.285f, -0.235f), 0.02f, 0.018f, 0.02f);
        b.Rod("tail2", new(0, 0.285f, -0.235f), new(0, 0.36f, -0.25f), 0.018f, 0.017f, 0.02f);
        b.Rod("tail3", new(0, 0.36f, -0.25f), new(0, 0.43f, -0.225f), 0.017f, 0.014f, 0.02f);
        b.Rods2("arm", new(0.04f, 0.18f, 0.11f), new(0.042f, 0.1f, 0.105f), 0.034f, 0.021f, 0.025f);
        b.Rods2("fore", new(0.042f, 0.1f, 0.105f), new(0.042f, 0.03f, 0.115f), 0.021f, 0.017f, 0.015f);
        // Paw and foot rods both reach down to 0.018 - 0.019 = -0.001, so all four feet meet the
        // ground together.
        b.Rods2("paw", new(0.042f, 0.02f, 0.115f), new(0.042f, 0.018f, 0.135f), 0.019f, 0.019f, 0.012f);
        b.Rods2("thigh", new(0.042f, 0.18f, -0.12f), new(0.048f, 0.11f, -0.08f), 0.046f, 0.027f, 0.025f);
        b.Rods2("shin", new(0.048f, 0.11f, -0.08f), new(0.046f, 0.055f, -0.14f), 0.025f, 0.016f, 0.015f);
        b.Rods2("foot", new(0.046f, 0.055f, -0.14f), new(0.046f, 0.018f, -0.115f), 0.016f, 0.019f, 0.012f);
        return b;
    }

    /// <summary>
    /// Runs before the mesh is bound, so eyes and nose get their weights from the nearest rods,
    /// those of the head.
    /// </summary>
    static void Face(CreatureMesh m)
    {
        foreach (var s in (ReadOnlySpan<float>)[-1, 1])
        {
            m.Ellipsoid(new(0.03f * s, 0.315f, 0.258f), new(0.013f, 0.015f, 0.009f), Geo.Hex("#c8b04a"), default, 8, 6);
            // The pupil sits 6 mm further forward than the iris, or it would be hidden inside it.
            m.Ellipsoid(new(0.031f * s, 0.315f, 0.264f), new(0.006f, 0.012f, 0.005f), Geo.Hex("#1a1614"), default, 6, 4);
        }
        m.Ellipsoid(new(0, 0.293f, 0.275f), new(0.008f, 0.006f, 0.005f), Geo.Hex("#c87a72"), default, 6, 4);
    }
}
