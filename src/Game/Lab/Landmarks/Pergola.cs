/*
 * Builds a trellis in layers, each lying on the one below: slab, posts, long beams, joists across
 * them, slats along the top. Leaves are then heaped over the slats, and strings of blossom hang
 * from the height of the beams. Posts, beams and benches share half and deep, while the lengths of
 * joists, slats and rails are numbers of their own that must follow if those two change.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A red trellis overgrown with wisteria, a bench along each side.</summary>
    public static void ExtraPergola(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float half = 0.7392f, deep = 0.5544f;
        P.stone.Box(T, 0, 0.035f, 0, 1.94f, 0.07f, 1.58f, Geo.Vary(Stone * 0.94f, r.N(), 0.04f));
        Posts(P, T, [-half, half], [-deep, deep], 0.07f, 1.32f, 0.032f, ExtraLacquer, true, r);
        var across = T * Geo.Frame(0, 0, 0, MathF.PI / 2);
        for (var side = -1; side <= 1; side += 2)
        {
            P.timber.Box(T, half * side, 0.25f, 0, 0.16f, 0.03f, 1.056f, Plank);
            Rail(P, across, -0.528f, 0.528f, 0.26f, half * side, 0, 0.11f);
        }

        // Beams, joists and slats
        for (var side = -1; side <= 1; side += 2) P.timber.Box(T, 0, 1.36f, deep * side, 1.98f, 0.065f, 0.06f, ExtraLacquer);
        // Seven joists need six gaps, hence k / 6: they run from -0.8064 to 0.8064, 0.2688 apart.
        // The five slats above divide by 4 for the same reason.
        for (var k = 0; k < 7; k++) P.timber.Box(T, -0.8064f + 1.6128f * k / 6, 1.425f, 0, 0.045f, 0.055f, 1.66f, Lintel);
        for (var k = 0; k < 5; k++) P.timber.Box(T, 0, 1.465f, -0.5808f + 1.1616f * k / 4, 1.9f, 0.028f, 0.032f, Plank);

        // Leaves above
        var leaves = r.Fork();
        ReadOnlySpan<Vector3> crowns = [new(-0.56f, 1.53f, -0.22f), new(0.02f, 1.57f, 0.08f), new(0.58f, 1.53f, -0.12f), new(-0.28f, 1.55f, 0.32f), new(0.36f, 1.54f, 0.28f)];
        for (var m = 0; m < crowns.Length; m++)
        {
            // Shrub takes no frame, so the crown is carried through T first, and the height in the
            // last argument is taken from the result.
            var c = T.Point(crowns[m]);
            Trees.Shrub(P.leaves, c, 0.36f, 0.18f, 24, Trees.ShellPalettes[m % 2], ref leaves, c.Y - 0.14f);
        }

        // Blossoms below: strings of beads that grow smaller as they wind down
        for (var m = 0; m < 26; m++)
        {
            var x = (r.N() - 0.5f) * 1.58f;
            var z = (r.N() - 0.5f) * 1.24f;
            var drop = 0.18f + 0.22f * r.N();
            for (var j = 0; j < 6; j++)
            {
                var t = j / 5f;
                // Each bead turns 2.1 radians further round the string, and m gives every string
                // its own start, so neighbours do not wind in step. From first to last bead s
                // shrinks from 0.026 to 0.009.
                var (sin, cos) = MathF.SinCos(2.1f * j + m);
                var s = 0.026f - 0.017f * t;
                P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(x + 0.012f * sin, 1.37f - drop * t, z + 0.012f * cos, s, 1.5f * s, s), WisteriaBlossoms[m % 4]);
            }
        }
        for (var side = -1; side <= 1; side += 2) Lantern(P, T, new Vector3(0.4368f * side, 1.34f, deep), 0.058f);
    }
}
