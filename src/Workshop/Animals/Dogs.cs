/*
 * Makes five still meshes of one dog by bending a single standing skin into different poses. The
 * first piece asked for builds the body and the skin through the Lazy; later ones reuse both. In
 * passes a pose to Beast.Bake, which blends the bone turns at each vertex, sets the lowest limb on
 * the ground and writes a new mesh. Vertices keep their order, so they correspond from one pose to
 * the next.
 */
namespace Reedhaven.Workshop;

/// <summary>A village dog with pricked ears and a curled tail, in light grey fur that the game recolours.</summary>
static class Dogs
{
    /// <summary>
    /// Body and skin are kept as a pair because the skin's bone indices count into this body's
    /// list.
    /// </summary>
    static readonly Lazy<(Beast Body, Mesh Standing)> dog = new(() =>
    {
        var body = Body();
        // An even grey leaves the hue open, while Face adds its dark parts in their own colour.
        return (body, body.Stand("dog", 0.026f, new Color(0.72f, 0.72f, 0.72f, 1), Face));
    });

    /// <summary>
    /// Even the empty pose goes through Bake, which brings the paws to the ground as in the other
    /// poses.
    /// </summary>
    [Piece("Animals/dog_stand")] static Mesh Stand() => In("dog_stand", new Pose());
    /// <summary>
    /// Negative turns bring a leg forwards: here the left fore and right hind leg lead, at -25, and
    /// the other two trail at 20. The second step swaps the sides.
    /// </summary>
    [Piece("Animals/dog_walk_a")] static Mesh WalkA() => In("dog_walk_a", Step('L', 'R'));
    [Piece("Animals/dog_walk_b")] static Mesh WalkB() => In("dog_walk_b", Step('R', 'L'));

    /// <summary>
    /// Down the chain the turns add up: the forearm gets -51 - 9 + 42 + 16 = -2 degrees and stands
    /// upright, the head -51 - 9 + 26 + 34 = 0 and looks straight ahead.
    /// </summary>
    [Piece("Animals/dog_sit")]
    static Mesh Sit() => In("dog_sit", new Pose
    {
        ["hips"] = new(-51, 0, 0), ["chest"] = new(-9, 0, 0), ["neck"] = new(26, 0, 0), ["head"] = new(34, 0, 0), ["armL"] = new(42, 0, 0), ["armR"] = new(42, 0, 0),
        ["foreL"] = new(16, 0, 0), ["foreR"] = new(16, 0, 0), ["pawL"] = new(-5, 0, 0), ["pawR"] = new(-5, 0, 0),
        ["thighL"] = new(-53, 0, 0), ["thighR"] = new(-53, 0, 0), ["shinL"] = new(56, 0, 0), ["shinR"] = new(56, 0, 0), ["footL"] = new(-15, 0, 0), ["footR"] = new(-15, 0, 0),
        ["tail1"] = new(-59, 0, 20), ["tail2"] = new(-28, 0, 40),
    });

    /// <summary>
    /// The forearm sums to -3 - 21 - 30 - 36 = -90 degrees and lies flat forwards. The head has no
    /// entry and follows the neck, at -3.
    /// </summary>
    [Piece("Animals/dog_lie")]
    static Mesh Lie() => In("dog_lie", new Pose
    {
        ["hips"] = new(-3, 0, 0), ["chest"] = new(-21, 0, 0), ["neck"] = new(21, 0, 0), ["armL"] = new(-30, 0, 0), ["armR"] = new(-30, 0, 0),
        ["foreL"] = new(-36, 0, 0), ["foreR"] = new(-36, 0, 0), ["pawL"] = new(75, 0, 0), ["pawR"] = new(75, 0, 0),
        ["thighL"] = new(-105, 0, 6), ["thighR"] = new(-105, 0, -6), ["shinL"] = new(90, 0, 0), ["shinR"] = new(90, 0, 0), ["footL"] = new(-46, 0, 0), ["footR"] = new(-46, 0, 0),
        ["tail1"] = new(-134, 0, 20), ["tail2"] = new(-24, 0, 40),
    });

    /// <summary>Diagonal legs swing together.</summary>
    static Pose Step(char a, char b) => new()
    {
        ["arm" + a] = new(-25, 0, 0), ["arm" + b] = new(20, 0, 0), ["fore" + b] = new(-15, 0, 0),
        ["thigh" + a] = new(20, 0, 0), ["thigh" + b] = new(-25, 0, 0), ["shin" + a] = new(10, 0, 0),
    };

    /// <summary>
    /// Bake leaves the standing skin as it is, so the pieces can be made in any order.
    /// </summary>
    static Mesh In(string name, Pose pose) => dog.Value.Body.Bake(dog.Value.Standing, name, pose);

    static Beast Body()
    {
        var b = new Beast();
        // Parents come before children, as Bone looks the parent up by name at once and throws if
        // it is missing.
        b.Bone("hips", null, new(0, 0.47f, -0.2f));
        b.Bone("chest", "hips", new(0, 0.48f, 0.02f));
        b.Bone("neck", "chest", new(0, 0.53f, 0.2f));
        b.Bone("head", "neck", new(0, 0.64f, 0.29f));
        b.Bone("tail1", "hips", new(0, 0.54f, -0.29f));
        b.Bone("tail2", "tail1", new(0, 0.66f, -0.34f));
        b.Bones2("arm", "chest", new(0.085f, 0.43f, 0.17f));
        b.Bones2("fore", "arm", new(0.09f, 0.25f, 0.15f));
        b.Bones2("paw", "fore", new(0.09f, 0.06f, 0.16f));
        b.Bones2("thigh", "hips", new(0.085f, 0.43f, -0.2f));
        b.Bones2("shin", "thigh", new(0.09f, 0.27f, -0.14f));
        b.Bones2("foot", "shin", new(0.09f, 0.13f, -0.25f));

        // Each trunk rod starts where the last one ends, with nearly the same radius, so no step
        // shows in the back.
        b.Rod("hips", new(0, 0.47f, -0.21f), new(0, 0.47f, -0.05f), 0.115f, 0.105f, 0.06f);
        b.Rod("chest", new(0, 0.465f, -0.05f), new(0, 0.47f, 0.14f), 0.108f, 0.135f, 0.06f);
        b.Rod("neck", new(0, 0.52f, 0.18f), new(0, 0.645f, 0.28f), 0.105f, 0.085f, 0.04f);
        b.Rod("head", new(0, 0.68f, 0.31f), new(0, 0.675f, 0.325f), 0.105f, 0.1f, 0.03f);
        b.Rod("head", new(0, 0.645f, 0.39f), new(0, 0.635f, 0.475f), 0.056f, 0.042f, 0.03f);
        // The ears are rods of the head with no bones of their own, so a pose cannot move them
        // apart from it. Rods2 finds a bone with the plain name "head" and gives it both sides.
        b.Rods2("head", new(0.065f, 0.75f, 0.29f), new(0.1f, 0.83f, 0.28f), 0.045f, 0.012f, 0.015f);
        b.Rod("tail1", new(0, 0.53f, -0.28f), new(0, 0.66f, -0.34f), 0.04f, 0.045f, 0.03f);
        b.Rod("tail2", new(0, 0.66f, -0.34f), new(0, 0.74f, -0.24f), 0.046f, 0.026f, 0.02f);
        b.Rods2("arm", new(0.08f, 0.43f, 0.16f), new(0.09f, 0.25f, 0.15f), 0.072f, 0.046f, 0.04f);
        b.Rods2("fore", new(0.09f, 0.25f, 0.15f), new(0.09f, 0.06f, 0.16f), 0.044f, 0.033f, 0.025f);
        // The lowest point of the paw is 0.036 - 0.037 = -0.001 and that of the foot 0.038 - 0.037
        // = 0.001, so the standing dog is raised by 1 mm.
        b.Rods2("paw", new(0.09f, 0.04f, 0.165f), new(0.09f, 0.036f, 0.2f), 0.038f, 0.037f, 0.02f);
        b.Rods2("thigh", new(0.08f, 0.43f, -0.2f), new(0.09f, 0.27f, -0.14f), 0.092f, 0.055f, 0.04f);
        b.Rods2("shin", new(0.09f, 0.27f, -0.14f), new(0.09f, 0.13f, -0.25f), 0.05f, 0.032f, 0.025f);
        b.Rods2("foot", new(0.09f, 0.13f, -0.25f), new(0.09f, 0.038f, -0.2f), 0.032f, 0.037f, 0.02f);
        return b;
    }

    static void Face(CreatureMesh m)
    {
        var dark = Geo.Hex("#1a1614");
        foreach (var s in (ReadOnlySpan<float>)[-1, 1]) m.Ellipsoid(new(0.045f * s, 0.69f, 0.405f), new(0.014f, 0.016f, 0.012f), dark, default, 8, 6);
        // The nose is centred close to the tip of the muzzle rod, 0.475 + 0.042 = 0.517, so about
        // half of it stands out.
        m.Ellipsoid(new(0, 0.65f, 0.515f), new(0.019f, 0.015f, 0.013f), dark, default, 8, 6);
    }
}
