/*
 * Sculpts the eagle in flight into the one builder `s.m`, with trunk and feet drawn directly and
 * each wing, the tail and the head built in an `s.Joint` callback around its own pivot. Both wings
 * come from the local function `Wing`, which multiplies X by its `side` to mirror the shape.
 * Within a wing a solid arm is laid down first and three groups of feathers are spread over it.
 */
namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>The golden eagle, on the wing.</summary>
    static void GoldenEagle(WildlifeSculpt s)
    {
        Color umber = Dye("#534033"), dark = Dye("#342d29"), golden = Dye("#9f794d"), cere = Dye("#bb9951");
        var m = s.m;
        m.Body(umber, 10,
            new(0, 0.001f, -0.112f, 0.015f, 0.016f),
            new(0, 0,      -0.053f, 0.041f, 0.036f),
            new(0, 0.008f, 0.042f,  0.048f, 0.039f),
            new(0, 0.012f, 0.097f,  0.026f, 0.022f));

        for (var side = -1; side <= 1; side += 2)
        {
            // Foot and talons, drawn in
            m.Oval(dark, new(0.017f * side, -0.032f, -0.032f), 0.011f, 0.009f, 0.019f, 6);
            for (var j = 0; j < 3; j++)
                m.Lock(cere,
                    new(0.018f * side + 0.002f * j, -0.035f, -0.026f), new(0.023f * side + 0.002f * j, -0.04f, -0.057f), new(0.002f, 0, 0), new(0, 0.003f, 0));
            // A `for` variable is shared by all passes of its loop, so the callback captures this
            // copy, which keeps the side of its own pass.
            var wing = side;
            s.Joint(side < 0 ? "left wing" : "right wing", new(0.036f * side, 0.017f, 0.027f), () => Wing(wing));
        }

        s.Joint("tail", new(0, 0.003f, -0.076f), () =>
        {
            // Nine feathers fan out from roots 0.004 apart to tips 0.012 apart. The middle one is
            // darkest and reaches z -0.201, the outermost are browner and end at -0.177.
            for (var i = -4; i <= 4; i++)
                Feather(m, Geo.Mix(dark, umber, 0.25f + 0.08f * Math.Abs(i)),
                    new(0.004f * i, 0.014f, -0.063f), new(0.012f * i, 0.003f, -0.201f + 0.006f * Math.Abs(i)), 0.011f, 0.0045f, 0);
        });

        s.Joint("gaze", new(0, 0.018f, 0.084f), () =>
        {
            // Nape, face and beak
            m.Oval(golden, new(0, 0.023f, 0.098f), 0.028f, 0.027f, 0.038f, 9);
            m.Oval(umber, new(0, 0.024f, 0.122f), 0.023f, 0.021f, 0.026f, 8);
            m.Body(cere, 7, new(0, 0.023f, 0.138f, 0.014f, 0.011f), new(0, 0.021f, 0.158f, 0.009f, 0.009f));
            m.Lock(dark, new(0, 0.026f, 0.151f), new(0, 0.005f, 0.163f), new(0.009f, 0, 0), new(0, 0, 0.011f));
            for (var side = -1; side <= 1; side += 2)
            {
                m.Oval(Dye("#d8af62"), new(0.022f * side, 0.03f, 0.125f), 0.003f, 0.004f, 0.005f, 6);
                // The pupil ends at x 0.0257, just outside the iris at 0.025, or it would be
                // hidden within it.
                m.Oval(dark, new(0.0243f * side, 0.03f, 0.126f), 0.0014f, 0.0026f, 0.0029f, 6);
            }
        });

        void Wing(int side)
        {
            m.Sweep(umber, 9, Vector3.UnitZ, false,
                new(0.025f * side, 0.013f, 0.032f, 0.056f, 0.02f),
                new(0.103f * side, 0.028f, 0.05f,  0.058f, 0.016f),
                new(0.208f * side, 0.039f, 0.061f, 0.038f, 0.012f),
                new(0.316f * side, 0.027f, 0.041f, 0.014f, 0.007f));
            // Primaries
            for (var i = 0; i < 7; i++)
            {
                // Feather 0 points almost straight out, with its tip at x 0.465 and z 0.031. By
                // feather 6 the tip has swung in to x 0.338 and back to z -0.12, which spreads the
                // wing's end.
                var t = i / 6f;
                Feather(m, Geo.Mix(dark, umber, 0.18f + 0.56f * t),
                    new((0.22f + 0.075f * t) * side, 0.032f, 0.06f - 0.049f * t),
                    new((0.465f - 0.127f * t) * side, 0.013f + 0.01f * t, 0.031f - 0.151f * t), 0.0165f + 0.0035f * t, 0.006f, 0.006f * side);
            }
            // Secondaries
            for (var i = 0; i < 10; i++)
            {
                // The sine rounds the trailing edge: tips lie at z -0.098 at both ends of the row
                // and near -0.122 in the middle.
                var t = i / 9f;
                Feather(m, Geo.Mix(umber, golden, 0.08f + 0.17f * (i % 3)),
                    new((0.038f + 0.212f * t) * side, 0.034f + 0.01f * t, 0.061f),
                    new((0.073f + 0.248f * t) * side, 0.012f - 0.009f * t, -0.098f - 0.024f * MathF.Sin(MathF.PI * t)), 0.02f, 0.0063f, 0.003f * side);
            }
            // Coverts
            for (var r = 0; r < 2; r++)
                for (var j = 0; j < 8; j++)
                {
                    // Row 1 sits further forward than row 0, with roots at z 0.077 against 0.061.
                    // Adding `r` to the colour index shifts the cycle of four shades by one, so
                    // feathers with the same `j` differ between rows.
                    var t = j / 7f;
                    var x = (0.049f + 0.221f * t) * side;
                    Feather(m, Geo.Mix(umber, golden, 0.16f + 0.1f * ((r + j) % 4)),
                        new(x, 0.04f + 0.013f * t, 0.061f + 0.016f * r), new(x + (0.023f + 0.023f * t) * side, 0.028f + 0.009f * t, -0.044f + 0.047f * r), 0.022f, 0.0055f, 0.002f * side);
                }
        }
    }
}
