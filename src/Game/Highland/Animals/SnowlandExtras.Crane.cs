/*
 * Sculpts the crane into the one builder `s.m`: the trunk, then wings folded against it, then the
 * neck with the head, then the legs. The wings are drawn outside any joint and so belong to the
 * trunk, while the neck and each leg are built in their own `s.Joint` callback around a pivot.
 * Parts overlap on purpose, since colour changes and joins are made by one shape covering the end
 * of another.
 */
namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>The black-necked crane.</summary>
    static void BlackNeck(WildlifeSculpt s)
    {
        Color grey = Dye("#474849"), black = Dye("#282a2d"), pearl = Dye("#e5e3d8"), body = Dye("#b9bab4"), bill = Dye("#afb2a1"), leg = Dye("#484d49");
        var m = s.m;
        m.Body(body, 10,
            new(0, 0.2005f, -0.148f, 0.012f, 0.0145f),
            new(0, 0.204f,  -0.082f, 0.047f, 0.037f),
            new(0, 0.2055f, 0.004f,  0.054f, 0.0475f),
            new(0, 0.2215f, 0.076f,  0.036f, 0.0325f));

        for (var side = -1; side <= 1; side += 2)
        {
            // Folded wing, its flight feathers, and plumes over them
            m.Oval(pearl, new(0.032f * side, 0.218f, -0.01f), 0.027f, 0.034f, 0.089f, 8);
            for (var j = 0; j < 6; j++)
            {
                // Runs from 0 for the topmost feather to 1 for the lowest. At 1 the root has moved
                // in to x 0.038 and down to y 0.214, and the tip ends at y 0.147 and z -0.143
                // instead of -0.159.
                var t = j / 5f;
                var root = new Vector3((0.051f - 0.013f * t) * side, 0.235f - 0.021f * t, -0.013f);
                Feather(m, Geo.Mix(grey, black, 0.8f * t), root, new(root.X + 0.006f * side, 0.175f - 0.028f * t, -0.159f + 0.016f * t), 0.013f, 0.006f, 0.004f * side);
            }
            for (var j = 0; j < 4; j++)
            {
                // Steps each plume down and outwards by 0.006 and shortens its reach to the rear
                // by as much: the last has `low` 0.018, so its tip stops at z -0.082 rather than
                // -0.1.
                var low = 0.006f * j;
                Feather(m, Geo.Mix(pearl, body, 0.25f + 0.16f * j),
                    new((0.034f + low) * side, 0.244f - low, 0.049f), new((0.042f + 0.004f * j) * side, 0.215f - 0.009f * j, low - 0.1f), 0.013f, 0.005f, 0);
            }
        }

        s.Joint("neck", new(0, 0.217f, 0.061f), () =>
        {
            m.Limb(pearl, 8,
                new(0, 0.212f, 0.061f, 0.03f,  0.028f),
                new(0, 0.25f,  0.085f, 0.021f, 0.024f),
                new(0, 0.287f, 0.08f,  0.017f, 0.018f));
            // The black starts at y 0.269, below the pearl's end at 0.287, and is slightly wider
            // there, so it covers the join.
            m.Limb(black, 9,
                new(0, 0.269f, 0.084f, 0.02f,  0.02f),
                new(0, 0.31f,  0.075f, 0.014f, 0.016f),
                new(0, 0.367f, 0.082f, 0.013f, 0.014f),
                new(0, 0.401f, 0.105f, 0.017f, 0.018f));
            // Head and red crown, then cheeks, eyes and bill
            m.Oval(black, new(0, 0.4f, 0.112f), 0.019f, 0.021f, 0.029f, 9);
            // Reaches y 0.4218 where the head oval ends at 0.421, so it shows only as a thin cap.
            m.Oval(Dye("#984438"), new(0, 0.417f, 0.115f), 0.013f, 0.0048f, 0.016f, 8);
            for (var side = -1; side <= 1; side += 2)
            {
                m.Lock(pearl, new(0.013f * side, 0.4f, 0.105f), new(0.013f * side, 0.375f, 0.087f), new(0, 0, 0.006f), new(0.004f * side, 0, 0));
                m.Oval(Dye("#d4b467"), new(0.017f * side, 0.403f, 0.124f), 0.003f, 0.003f, 0.004f, 6);
            }
            m.Body(bill, 6,
                new(0, 0.399f, 0.13f,  0.008f,  0.008f),
                new(0, 0.398f, 0.153f, 0.006f,  0.006f),
                new(0, 0.394f, 0.195f, 0.0008f, 0.0008f));
        });

        for (var side = -1; side <= 1; side += 2)
        {
            // The offset in z puts the right leg 0.024 ahead of the left. Both values are declared
            // inside the loop, which gives each leg's callback its own pair.
            float x = 0.023f * side, z = 0.012f * side;
            s.Joint(side < 0 ? "left leg" : "right leg", new(x, 0.174f, z), () =>
            {
                m.Limb(leg, 6,
                    new(x, 0.184f, z,          0.007f,  0.009f),
                    new(x, 0.101f, z - 0.008f, 0.0043f, 0.005f),
                    new(x, 0.084f, z - 0.01f,  0.006f,  0.006f),
                    new(x, 0.012f, z + 0.002f, 0.004f,  0.004f));
                // Toes
                for (var k = -1; k <= 1; k++)
                    m.Limb(leg, 5, new(x, 0.011f, z + 0.002f, 0.004f, 0.004f), new(x + 0.014f * k, 0.003f, z + 0.035f - 0.006f * Math.Abs(k), 0.002f, 0.0015f));
                // The hind toe reaches back just 0.015, while the middle front toe reaches 0.035
                // forward and the outer two 0.029.
                m.Limb(leg, 5, new(x, 0.009f, z, 0.003f, 0.003f), new(x, 0.004f, z - 0.015f, 0.001f, 0.001f));
            });
        }
    }
}
