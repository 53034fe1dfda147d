/*
 * Furnishes a yard with a walled fuel corner (AdobeFuelBay) or a low bed of drying sheaves
 * (AdobeDryingBed), both placed by the matrix f and coloured by age. The fuel corner is set out
 * from fixed measures that rest on one another. The bed first builds its stones and bars, then
 * gathers stalks, ears and cords in one StoreFaces through local methods and emits them together
 * at the end. Its irregularity comes from a number worked out for each stalk, not from a random
 * generator, so the sheaves keep their shape from one call to the next.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// What stands in the yard of a house of earth
public static partial class SnowlandExtras
{
    /// <summary>A corner for fuel under a lean-to, with a chopping block.</summary>
    static void AdobeFuelBay(HouseParts p, Matrix4x4 f, float age, Color wash, Noise.Rng r)
    {
        // Two walls
        AddBatteredBox(p.plaster, f, new(-0.694f, 0.203f, 0.298f), new(0.097f, 0.406f, 0.349f), 0.048f, Aged(wash, age));
        AddBatteredBox(p.plaster, f, new(-0.486f, 0.216f, 0.166f), new(0.323f, 0.432f, 0.09f), 0.048f, Aged(wash, age));
        // The copings start just inside the walls, at 0.4015 under a top of 0.406 and at 0.4285
        // under 0.432, so no gap shows.
        p.stone.Box(f, -0.694f, 0.414f, 0.298f, 0.108f, 0.025f, 0.358f, StoneWarm);
        p.stone.Box(f, -0.486f, 0.44f, 0.166f, 0.341f, 0.023f, 0.1f, StoneWarm);

        // Roof on a post
        p.stone.Box(f, -0.279f, 0.035f, 0.456f, 0.088f, 0.075f, 0.093f, TibetanHouses.PlinthStone);
        p.timber.Box(f, -0.279f, 0.227f, 0.456f, 0.052f, 0.313f, 0.057f, TimberDark);
        p.timber.Box(f, -0.482f, 0.394f, 0.456f, 0.482f, 0.042f, 0.067f, TimberCedar);
        Straight(p.timber, f, new(-0.279f, 0.292f, 0.456f), new(-0.38f, 0.382f, 0.456f), 0.031f, 0.039f, TimberWarm);
        for (var i = 0; i < 5; i++)
        {
            var x = 0.102f * i - 0.72f;
            // The boards slope from 0.469 behind to 0.422 in front. Their undersides come to about
            // 0.449 over the rear coping and 0.414 over the beam, slightly inside both, so they
            // look carried. At 0.1 wide and 0.102 apart they leave narrow gaps.
            Straight(p.timber, f, new(x, 0.469f, 0.119f), new(x, 0.422f, 0.505f + 0.01f * (i % 3)), 0.1f, 0.028f, Aged(i % 3 == 1 ? TimberWarm : TimberCedar, age));
        }

        // Firewood on two stones
        foreach (var z in (ReadOnlySpan<float>)[0.291f, 0.462f]) p.stone.Box(f, -0.484f, 0.042f, z, 0.3f, 0.086f, 0.072f, TibetanHouses.PlinthStone);
        // The height 0.085 is the top of the two stones. The matrix also stretches the billets by
        // 1.26 and 1.37.
        SplitBillets(p, f * Geo.Mat(-0.484f, 0.085f, 0.38f, 1.26f, 1.37f, 1), r, 0.33f);

        // Chopping block
        var G = f * Matrix4x4.Translate(new Vector3(-0.557f, 0, 0.638f));
        p.timber.Add(Geo.CylClosed, G * Geo.Mat(0, 0.07f, 0, 0.093f, 0.14f, 0.108f), Aged(TimberDark, age));
        // The pale disc ends at 0.142, 0.002 above the block, so the two faces don't lie in one
        // plane.
        p.paint.Add(Geo.CylClosed, G * Geo.Mat(0, 0.1395f, 0, 0.093f, 0.005f, 0.108f), SplitEnd);
        foreach (var x in (ReadOnlySpan<float>)[0, 0.038f]) Straight(p.timber, G, new(x - 0.06f, 0.147f, -0.028f), new(x - 0.019f, 0.149f, 0.033f), 0.013f, 0.011f, TimberWarm);
    }

    // A stalk from its cut end to its ear: places along it as shares of its length, and how far it keeps from the sheaf's middle
    static readonly float[] stalkAlong = [-0.51f, -0.27f, -0.062f, 0.23f, 0.47f], stalkAside = [0.032f, 0.024f, 0.0185f, 0.0255f, 0.032f];

    /// <summary>The cord around a sheaf, from one side of its foot over its top to the other.</summary>
    static readonly Vector2[] binding =
    [
        new(-0.026f, 0.0008f), new(-0.041f, 0.021f), new(-0.048f, 0.038f), new(-0.034f, 0.063f), new(-0.023f, 0.077f),
        new(0.023f, 0.077f), new(0.034f, 0.063f), new(0.048f, 0.038f), new(0.041f, 0.021f), new(0.026f, 0.0008f),
    ];

    /// <summary>A low bed on which three sheaves dry.</summary>
    static void AdobeDryingBed(HouseParts p, Matrix4x4 f, float age)
    {
        // Deck is the top of the bars, 0.092 + 0.022, and everything on the bed is measured from
        // it. Thick is half a stalk's thickness.
        const float Deck = 0.114f, Thick = 0.0084f;
        var B = f * Matrix4x4.Translate(new Vector3(-0.486f, 0, 0.375f));
        foreach (var z in (ReadOnlySpan<float>)[-0.088f, 0.09f])
        {
            foreach (var side in BothSides) AddBatteredBox(p.stone, B, new(0.177f * side, 0.034f, z), new(0.107f, 0.076f, 0.105f), 0.079f, TibetanHouses.PlinthStone);
            p.timber.Box(B, 0, 0.092f, z, 0.498f, 0.044f, 0.047f, Aged(TimberCedar, age));
        }

        var batch = new StoreFaces();
        for (var h = 0; h < 3; h++)
        {
            float cx = (h - 1) * 0.158f, length = h == 1 ? 0.38f : 0.405f, shift = (h - 1) * 0.013f;
            for (var row = 0; row < 5; row++)
            {
                // Three to five stalks in a layer
                var last = 4 - Math.Abs(2 - row);
                for (var i = 0; i <= last; i++) Stalk(cx, length, shift, row, i - last / 2f, 17 * h + 7 * row + 13 * i);
            }
            // -0.062 repeats the third entry of stalkAlong, where the sheaf is narrowest. Change
            // both together, or the cord leaves the waist.
            Bind(cx, shift - 0.062f * length);
        }
        batch.Emit(p.paint, B);

        void Stalk(float cx, float length, float shift, int row, float lateral, int code)
        {
            var straw = Geo.Mix(Straw, code % 3 == 0 ? EarthOchre : SplitEnd, code % 6 * 0.085f + 0.12f);
            Span<Vector3> stem = stackalloc Vector3[5];
            for (var k = 0; k < stem.Length; k++)
            {
                // At the waist the rows are 0.015 apart instead of 0.018. The outermost stalk
                // there reaches 2 * 0.0185 + 0.0084 = 0.0454 aside, within the 0.048 of the cord.
                stem[k] = new Vector3(cx + stalkAside[k] * lateral, Deck + 0.009f + (k == 2 ? 0.015f : 0.018f) * row, stalkAlong[k] * length + shift);
                // Both ends stray a little. The lift stays between 0.0014 and 0.007, so it can't
                // push an end down into the bars.
                if (k is 0 or 4) stem[k] += new Vector3(0.0045f * MathF.Sin(code), 0.007f * (0.4f * MathF.Cos(code) + 0.6f), 0.018f * MathF.Sin(1.4f * code));
            }
            Vector3 foot = stem[0], up = new(0, Thick, 0), aside = new(Thick, 0, 0);
            batch.faces.Face(-Vector3.UnitZ, foot + up, foot + aside, foot - up, foot - aside);
            batch.Tint(Geo.Mix(straw, SplitEnd, 0.7f));
            for (var j = 0; j < 4; j++) Tube(stem[j], stem[j + 1], Thick, Thick, straw);

            // Ear with four grains, each with its awn
            var along = Maths.Normalise(new Vector3(0.15f * lateral, 0.1f * MathF.Sin(code) + 0.14f, 1));
            var ear = code % 4 * 0.008f + 0.041f;
            Tube(stem[4], stem[4] + ear * along, 0.007f, 0.0022f, straw);
            for (var k = 0; k < 4; k++)
            {
                // Grains sit left and right in turn, and an odd code starts on the other side.
                var side = (k + code) % 2 != 0 ? 1 : -1;
                var root = stem[4] + ear * ((k + 0.32f) / 5) * along;
                Vector3 tip = root + 0.015f * along + new Vector3(0.008f * side, 0.005f, 0), middle = (root + tip) / 2, half = new(0.0043f, 0.002f, 0);
                // Two triangles share the edge from root to tip and make a flat grain that faces
                // up.
                batch.faces.Face(Vector3.UnitY, root, middle + half, tip);
                batch.faces.Face(Vector3.UnitY, root, tip, middle - half);
                batch.Tint(Geo.Mix(straw, DryCut, 0.37f));
                batch.faces.Face(Vector3.UnitY, tip - 0.29f * half, tip + 0.29f * half, tip + (code % 4 * 0.003f + 0.019f) * along + new Vector3(0.006f * side, 0.005f, 0));
                batch.Tint(SplitEnd);
            }
        }

        void Bind(float cx, float z)
        {
            for (var k = 1; k < binding.Length; k++)
            {
                Vector2 a = binding[k - 1], b = binding[k];
                Vector3 from = new(cx + a.X, Deck + a.Y, z), to = new(cx + b.X, Deck + b.Y, z), half = new(0, 0, 0.006f);
                // The direction runs from a point 0.04 above the deck, inside the sheaf, to the
                // cord, so the band faces outwards all the way round.
                batch.faces.Face(new Vector3(a.X, a.Y - 0.04f, 0), from - half, to - half, to + half, from + half);
            }
            batch.Tint(Hemp);
        }

        // Four-sided, narrower at one end
        void Tube(Vector3 a, Vector3 b, float ra, float rb, Color c)
        {
            // Inside this method the name Tube means this one, not the rounder Tube of the class.
            // It needs two different points that don't lie upright over each other, or the cross
            // product below gives no side.
            var d = Maths.Normalise(b - a);
            var left = Maths.Normalise(Vector3.Cross(Vector3.UnitY, d));
            var up = Vector3.Cross(d, left);
            Span<Vector3> corners = [up, left, -up, -left];
            for (var i = 0; i < 4; i++)
            {
                Vector3 m = corners[i], n = corners[(i + 1) % 4];
                // A face lies between two neighbouring corners, and m + n points outwards halfway
                // between them. The ends stay open; the next piece or the cut end covers those of
                // the stem.
                batch.faces.Face(m + n, a + ra * m, a + ra * n, b + rb * n, b + rb * m);
            }
            batch.Tint(c);
        }
    }
}
