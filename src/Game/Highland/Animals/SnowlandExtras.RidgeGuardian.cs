/*
 * Builds the mesh of one small gilt lion out of overlapping primitives that a single AnimalSculpt
 * collects until Finish turns them into a mesh. Trunk, head and tail lie on the plane x = 0, while
 * ears, eyes and legs come from one loop that runs once per side. All coordinates are absolute, so
 * moving the head means moving the muzzle, ears and eyes with it.
 */
namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>The small gilt snow lion that sits on the ridges of temples and palaces.</summary>
    public static Mesh CastRidgeGuardian()
    {
        Color gold = TibetanHouses.Gold, bright = TibetanHouses.GoldBright, bronze = TibetanHouses.BronzeDark;
        var m = new AnimalSculpt();
        // Trunk and mane
        m.Body(gold, 8,
            new(0, 0.0255f, -0.066f, 0.014f, 0.0145f),
            new(0, 0.0345f, -0.044f, 0.029f, 0.0265f),
            new(0, 0.0355f, -0.018f, 0.027f, 0.0215f),
            new(0, 0.038f,  0.007f,  0.026f, 0.024f),
            new(0, 0.052f,  0.028f,  0.021f, 0.027f));
        m.Oval(bright, new(0, 0.068f, 0.025f), 0.032f, 0.03f, 0.028f, 8);

        // Head
        m.Body(gold, 8,
            new(0, 0.0765f, 0.023f, 0.023f, 0.0155f),
            new(0, 0.0785f, 0.044f, 0.026f, 0.0155f),
            new(0, 0.0725f, 0.061f, 0.016f, 0.0085f),
            new(0, 0.075f,  0.074f, 0.012f, 0.005f));
        m.Oval(bronze, new(0, 0.078f, 0.071f), 0.009f, 0.004f, 0.006f, 6);

        // The x positions carry the sign of s, so the two sides mirror each other. The ear's root
        // sits at 0.021 and its tip at 1.18 times that, about 0.025, which splays the ears
        // outwards.
        for (var s = -1; s <= 1; s += 2)
        {
            // Ear, eye, foreleg and hind paw
            var x = 0.021f * s;
            m.Lock(gold, new(x, 0.083f, 0.033f), new(1.18f * x, 0.108f, 0.024f), new(0, 0, 0.009f), new(0.006f * s, 0, 0));
            m.Oval(bronze, new(x, 0.082f, 0.051f), 0.0044f, 0.0043f, 0.0048f, 6);
            m.Limb(gold, 6,
                new(x, 0.042f, 0.017f, 0.011f, 0.012f),
                new(x, 0.017f, 0.022f, 0.008f, 0.008f),
                new(x, 0.006f, 0.034f, 0.01f,  0.011f));
            m.Oval(bright, new(x, 0.006f, -0.044f), 0.012f, 0.007f, 0.016f, 6);
        }

        // Tail
        m.Limb(gold, 7,
            new(0, 0.029f, -0.056f, 0.008f, 0.008f),
            new(0, 0.038f, -0.073f, 0.006f, 0.006f),
            new(0, 0.062f, -0.082f, 0.007f, 0.008f),
            new(0, 0.074f, -0.07f,  0.009f, 0.008f),
            new(0, 0.07f,  -0.062f, 0.003f, 0.003f));
        return m.Finish("GiltRidgeLion");
    }
}
