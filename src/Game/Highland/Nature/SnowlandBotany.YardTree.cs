/*
 * Grows one tree, poplar or juniper, from a trunk in two pieces, three roots and a spiral of bent
 * branches. YardTree first turns the place and scale of the frame into a root point and one size
 * s, then measures nearly everything in s or in the trunk's thickness. Both kinds share the same
 * steps and differ in their proportions until the foliage, where the code splits. Wood, single
 * leaves and needles go to the timber builder, and the shrub clumps to the leaves builder.
 */
namespace Reedhaven;

// Trees of yards and temples
static partial class SnowlandBotany
{
    static readonly Color leafGold = Geo.Hex("#d4a633");
    static readonly Color[] juniperLeaves = Trees.P("#314a3d", "#49614b", "#2b4138"), poplarLeaves = Trees.P("#d4a139", "#e0b64c", "#be8a35");

    /// <summary>A whole poplar or juniper at a place of a frame.</summary>
    public static void YardTree(HouseParts p, in Matrix4x4 f, Vector3 at, float size, Noise.Rng rng, bool poplar)
    {
        var s = MathF.Max(f.AxisLengths.X, 0.02f) * size;
        // Only the root point comes through the frame; up is the plain vertical, so a tree stands
        // upright even in a tilted frame.
        var (root, up, wood) = (f.Point(at), Vector3.UnitY, p.timber);
        // Seeds above 1 would all give the same tree.
        var r = new Noise.Rng(((poplar ? 0.57f : 0.31f) + rng.Next()) % 1);
        var lean = r.Next() * 6.28f;

        // Trunk and roots
        var (low, lowOut, high, highOut) = poplar ? (0.38f, 0.012f, 0.58f, 0.03f) : (0.11f, 0.05f, 0.1f, 0.09f);
        // A poplar forks at 0.38 s and ends at 0.96 s, while a juniper ends at only 0.21 s.
        Vector3 fork = root + s * (low * up + lowOut * Geo.Around(lean)), top = fork + s * (high * up + highOut * Geo.Around(lean));
        var thick = s * (poplar ? 0.028f : 0.026f);
        // Starts a little below the root point, so that the foot of the trunk is sunk in the
        // ground.
        SnowlandRelief.Twig(wood, root - 0.012f * s * up, fork, thick, 0.77f * thick, bark);
        // Begins a little lower, so that no gap opens where the trunk bends
        SnowlandRelief.Twig(wood, fork - 0.35f * thick * Maths.Normalise(top - fork), top, 0.8f * thick, 0.25f * thick, bark);
        for (var j = 0; j < 3; j++)
            SnowlandRelief.Twig(wood, root + 1.8f * thick * up, root + 2.5f * thick * Geo.Around(lean + 2.1f * j) - 0.25f * thick * up, 0.64f * thick, 0.17f * thick, bark);

        // Branches with their leaves
        var branches = poplar ? 9 : 5;
        var (elbowOut, elbowUp, tipOut, tipUp) = poplar ? (0.062f, 0.042f, 0.033f, 0.145f) : (0.085f, 0.009f, 0.068f, 0.045f);
        for (var k = 0; k < branches; k++)
        {
            // 2.39996 radians is the golden angle, about 137.5 degrees, which keeps successive
            // branches from standing above each other; the random part breaks the regularity.
            var out_ = Geo.Around(lean + 2.39996f * k + 0.42f * r.Next());
            var side = Vector3.Cross(out_, up);
            // The half step keeps branches off both ends of the upper trunk: nine of them run from
            // t = 0.06 to 0.94.
            var t = (k + 0.5f) / branches;
            var foot = Vector3.Lerp(fork, top, t);
            Vector3 elbow = foot + s * (elbowOut * out_ + elbowUp * up), tip = elbow + s * (tipOut * out_ + tipUp * up);
            SnowlandRelief.Twig(wood, foot, elbow, 0.49f * thick * (1 - 0.44f * t), 0.3f * thick, bark);
            SnowlandRelief.Twig(wood, elbow, tip, 0.31f * thick, 0.1f * thick, bark);
            if (poplar)
            {
                var twig = elbow + 0.55f * (tip - elbow) + 0.041f * s * side;
                SnowlandRelief.Twig(wood, elbow, twig, 0.16f * thick, 0.05f * thick, bark);
                // The sine makes the crown fullest halfway up: the first of these widths is 0.15 s
                // at t = 0.5, but about 0.12 s for the lowest and highest branches.
                Trees.Shrub(p.leaves, (twig + tip) / 2, s * (0.115f + 0.035f * MathF.Sin(MathF.PI * t)), 0.17f * s, 18, poplarLeaves, ref r, root.Y);
                for (var j = 0; j < 4; j++)
                    Leaf(wood, elbow + 0.25f * (j + 1) * (tip - elbow), 0.038f * s * (out_ + (j % 2 == 0 ? 0.8f : -0.8f) * side) + 0.016f * s * up, 0.014f * s * side, leafGold);
            }
            else
            {
                // Three boughs fan out from one point just short of the branch's middle, one
                // straight on and one to each side.
                for (var j = -1; j <= 1; j++)
                    NeedleBough(wood, elbow + 0.48f * (tip - elbow), tip + s * (0.058f * out_ + 0.048f * j * side), 0.022f * s, false);
                Trees.Shrub(p.leaves, tip, 0.098f * s, 0.043f * s, 8, juniperLeaves, ref r, root.Y);
            }
        }
    }
}
