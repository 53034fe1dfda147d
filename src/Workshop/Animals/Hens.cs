/*
 * Makes two still meshes of a hen from one standing skin, built when the first of them is asked
 * for. Body gives bones and limbs, Trim adds the coloured parts before the skin is bound to the
 * bones, and Beast.Bake bends the result into a pose and sets it on the ground. Both meshes share
 * the order of their vertices.
 */
namespace Reedhaven.Workshop;

/// <summary>A hen, standing and with her head in the grain. The game gives her the colour of her feathers.</summary>
static class Hens
{
    static readonly Lazy<(Beast Body, Mesh Standing)> hen = new(() =>
    {
        var body = Body();
        return (body, body.Stand("hen", 0.02f, new Color(0.6f, 0.55f, 0.45f, 1), Trim));
    });

    [Piece("Animals/hen_stand")] static Mesh Stand() => hen.Value.Body.Bake(hen.Value.Standing, "hen_stand", new Pose());

    /// <summary>
    /// The legs' -22 cancels the body's 22 and keeps them upright. The head sums to 22 + 62 + 28 =
    /// 112 degrees, past straight down.
    /// </summary>
    [Piece("Animals/hen_peck")]
    static Mesh Peck() => hen.Value.Body.Bake(hen.Value.Standing, "hen_peck", new Pose
    {
        ["body"] = new(22, 0, 0), ["neck"] = new(62, 0, 0), ["head"] = new(28, 0, 0), ["legL"] = new(-22, 0, 0), ["legR"] = new(-22, 0, 0),
    });

    static Beast Body()
    {
        var b = new Beast();
        b.Bone("body", null, new(0, 0.25f, -0.02f));
        b.Bone("neck", "body", new(0, 0.3f, 0.09f));
        b.Bone("head", "neck", new(0, 0.43f, 0.16f));
        b.Bones2("leg", "body", new(0.045f, 0.19f, 0));

        b.Rod("body", new(0, 0.245f, -0.07f), new(0, 0.26f, 0.05f), 0.125f, 0.118f, 0.05f);
        b.Rod("body", new(0, 0.3f, -0.15f), new(0, 0.42f, -0.25f), 0.07f, 0.03f, 0.05f);
        // Both sides belong to the one body bone, so the wings cannot be posed alone.
        b.Rods2("body", new(0.105f, 0.275f, 0.03f), new(0.085f, 0.29f, -0.14f), 0.05f, 0.025f, 0.015f);
        b.Rod("neck", new(0, 0.31f, 0.09f), new(0, 0.43f, 0.155f), 0.075f, 0.046f, 0.04f);
        b.Rod("head", new(0, 0.455f, 0.17f), new(0, 0.455f, 0.18f), 0.052f, 0.05f, 0.02f);
        // The leg starts at 0.15, inside the belly, so that no gap opens between them.
        b.Rods2("leg", new(0.045f, 0.15f, 0), new(0.045f, 0.012f, 0.005f), 0.012f, 0.011f, 0.005f);
        return b;
    }

    static void Trim(CreatureMesh m)
    {
        // The comb's three lobes stand 26 mm apart, the middle one 12 mm higher.
        Color red = Geo.Hex("#c8302a"), yellow = Geo.Hex("#d9a03a"), eye = Geo.Hex("#1a1614");
        // Comb, wattle, beak
        for (var k = 0; k < 3; k++) m.Ellipsoid(new(0, 0.515f + (k == 1 ? 0.012f : 0), 0.2f - 0.026f * k), new(0.009f, 0.024f, 0.017f), red, default, 8, 6);
        m.Ellipsoid(new(0, 0.405f, 0.222f), new(0.011f, 0.022f, 0.011f), red, default, 8, 6);
        m.Tube(new(0, 0.452f, 0.215f), new(0, 0.443f, 0.262f), 0.017f, 0.003f, yellow, default, 6);
        foreach (var s in (ReadOnlySpan<float>)[-1, 1])
        {
            m.Ellipsoid(new(0.042f * s, 0.468f, 0.2f), new(0.008f), eye, default, 6, 4);
            // Legs over the skin's own, and three toes
            m.Tube(new(0.045f * s, 0.17f, 0), new(0.045f * s, 0.012f, 0.005f), 0.014f, 0.013f, yellow, default, 6);
            // The toes start at one point and spread to -28, 0 and 28 mm. Ground contact is
            // reckoned from the limbs and not from these tubes, so both have to end at about the
            // same height.
            for (var toe = -1; toe <= 1; toe++) m.Tube(new(0.045f * s, 0.012f, 0), new(0.045f * s + 0.028f * toe, 0.008f, 0.055f), 0.011f, 0.006f, yellow, default, 5);
        }
    }
}
