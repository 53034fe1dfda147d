/*
 * Builds a roofed screen wall painted on both faces, a low wall at one end and a gate with open
 * leaves at the other. BuildScreenGateWall places everything in the frame f and hands the painted
 * panels to SunPanel and the leaves to StrappedLeaf, each called once for each side. Every part is
 * stacked by hand-matched heights: a stone base, the block on it, then cap, beam or canopy.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A painted screen wall with the gate of a court beside it
public static partial class SnowlandExtras
{
    static void BuildScreenGateWall(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        // Screen between two pilasters, under its own roof
        Footing(p, f, 0, -0.1f, 3.02f, 1.1f, -0.05f, r);
        const float X = -0.49f, Z = 0.14f;
        DockStone(p, f, X, Z, 2, 0.58f, -0.2f, 0.295f, 4);
        var wall = Block(p, f, X, Z, 1.86f, 0.4f, 0.295f, 1.02f, 0.05f, WhiteWall, 0.51f, false);
        Masonry(p, wall, WhiteWall, 0.22f, 0.48f, r, 5, 0.3f, true);
        foreach (var side in BothSides)
        {
            // Pilasters reach 0.967 from the middle against the wall's 0.93, and are 0.05 deeper
            // on each face, so they frame the wall. Their inner edges at 0.743 leave room for the
            // panel, which is 0.71 to each side.
            var x = X + 0.855f * side;
            Block(p, f, x, Z, 0.224f, 0.5f, 0.295f, 1.1f, 0.035f, EarthOchre, 0.53f, false);
            p.stone.Box(f, x, 1.42f, Z, 0.263f, 0.06f, 0.57f, StoneDark);
        }
        CourtCanopy(p, f, X, Z, 2, 0.74f, 1.318f, true);
        // Before the stones at the wall's foot
        foreach (var side in BothSides) SunPanel(p, f * Geo.Frame(X, 0.815f, Z + 0.208f * side, side < 0 ? MathF.PI : 0));

        // Low wall that turns back
        DockStone(p, f, -1.405f, -0.183f, 0.21f, 0.93f, -0.18f, 0.22f, 3);
        Block(p, f, -1.405f, -0.19f, 0.2f, 0.9f, 0.22f, 0.62f, 0.05f, WhiteWall, 0.51f, false);
        p.stone.Box(f, -1.405f, 0.865f, -0.2f, 0.23f, 0.053f, 0.93f, StoneDark);

        // Gate
        const float Gate = -0.191f;
        foreach (var x in (ReadOnlySpan<float>)[0.488f, 1.397f])
        {
            DockStone(p, f, x, Gate, 0.228f, 0.43f, -0.16f, 0.186f, 3);
            // The post ends at 0.186 + 0.99 = 1.176, where the beam's underside lies; the beam
            // ends at 1.242, where the canopy starts.
            Block(p, f, x, Gate, 0.206f, 0.4f, 0.186f, 0.99f, 0.03f, WhiteWall, 0.47f, false);
            p.timber.Box(f, x, 1.209f, Gate, 0.274f, 0.066f, 0.684f, TimberRed);
        }
        CourtCanopy(p, f, 1.028f, Gate, 1.064f, 0.81f, 1.242f, true);
        p.stone.Box(f, 0.943f, 0.041f, Gate, 0.92f, 0.082f, 0.47f, StoneWarm);
        p.stone.Box(f, 0.943f, 0.017f, 0.104f, 0.75f, 0.034f, 0.152f, StoneLight);
        // The leaves stand at 0.084, just clear of the threshold's top at 0.082, and their middle
        // lies halfway between the posts.
        foreach (var side in BothSides) StrappedLeaf(p, f * Matrix4x4.Translate(new Vector3(0.942f, 0.084f, -0.146f)), side);
    }

    /// <summary>A red panel in its frame, with a gilt sun and two chains of knots.</summary>
    static void SunPanel(HouseParts p, Matrix4x4 f)
    {
        p.paint.Box(f, 0, 0, 0.008f, 1.42f, 0.69f, 0.025f, Aged(RedWall, 0.51f));
        foreach (var side in BothSides)
        {
            p.timber.Box(f, 0, 0.32f * side, 0.037f, 1.41f, 0.049f, 0.05f, TimberDark);
            p.timber.Box(f, 0.686f * side, 0, 0.037f, 0.046f, 0.61f, 0.05f, TimberDark);
        }

        // Sun on a diamond
        p.stone.Box(f * Geo.Mat(0, 0, 0.045f, 0.39f, 0.39f, 0.042f, 0, 0, MathF.PI / 4), StoneWarm);
        Boss(p.roof, f, 0, 0, 0.087f, 0.148f, 0.061f, BurnishedGold);
        // The box lies off the centre of a frame that is itself turned, so eight steps of 45
        // degrees carry it round the sun as rays.
        for (var k = 0; k < 8; k++) p.roof.Box(f * Geo.Mat(0, 0, 0, 1, 1, 1, 0, 0, k * MathF.PI / 4), 0, 0.163f, 0.087f, 0.017f, 0.053f, 0.028f, BurnishedGold);
        Boss(p.roof, f, 0, 0, 0.122f, 0.081f, 0.041f, GoldTrim);

        foreach (var side in BothSides)
            for (var j = -1; j <= 1; j++)
            {
                // The knots are 0.098 apart but 0.152 high, so each overlaps the next and the
                // three read as one chain.
                var knot = f * Matrix4x4.Translate(new Vector3(0.462f * side, 0.098f * j, 0.018f));
                foreach (var x in BothSides)
                    foreach (var y in BothSides)
                        Straight(p.paint, knot, new(0.094f * x, 0, 0), new(0, 0.076f * y, 0), 0.021f, 0.026f, EarthOchre);
            }
    }

    /// <summary>A leaf of four planks that stands open.</summary>
    /// <param name="f">The middle of the threshold.</param>
    static void StrappedLeaf(HouseParts p, in Matrix4x4 f, int side)
    {
        // The frame's origin is the hinge. Planks are laid from it towards the middle by -side,
        // and the angle changes its sign too, so both leaves swing to the same face of the gate.
        // Closed, each would cover 0.328 of the 0.344 to the middle.
        var leaf = f * Geo.Frame(0.344f * side, 0, 0, -73 * side * Maths.Radians);
        for (var j = 0; j < 4; j++) p.timber.Box(leaf, -side * 0.082f * (j + 0.5f), 0.538f, 0, 0.081f, 1.076f, 0.043f, Aged(j % 2 == 0 ? TimberCedar : TimberWarm, 0.51f));
        foreach (var y in (ReadOnlySpan<float>)[0.23f, 0.77f])
        {
            // The hinge pin is placed in f and not in the leaf's frame, so it stays upright at the
            // post whatever the angle; the strap and its nails turn with the planks.
            p.paint.Add(Geo.CylClosed, f * Geo.Mat(0.349f * side, y, 0, 0.025f, 0.09f, 0.025f), Iron);
            p.paint.Box(leaf, -0.161f * side, y, 0.026f, 0.319f, 0.04f, 0.025f, Iron);
            for (var nail = 0; nail < 3; nail++) p.roof.Box(leaf, -side * (0.045f + 0.097f * nail), y, 0.044f, 0.021f, 0.022f, 0.013f, BurnishedGold);
        }
    }
}
