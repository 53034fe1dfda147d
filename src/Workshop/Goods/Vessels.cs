/*
 * Shapes round goods from turned profiles: lists of (radius, height) points that run from the foot
 * up and, on several open vessels, back down inside the rim. Each method tagged with Piece draws
 * one model into the Sculpture it is given, and sets Skin before the shapes that are to wear it.
 * Water and lids are often discs placed just above the point where the inner wall stops, so the
 * missing floor below stays hidden. Sealed, Paper and Pail draw parts that several pieces need;
 * Sealed and Pail leave their last Skin set, so choose a new one before drawing on.
 */
namespace Reedhaven.Workshop;

/// <summary>Jars, pots, tubs and table ware. Metres.</summary>
static class Vessels
{
    static readonly Skin Brown = Skin.Glaze("#6b4226");
    static readonly Skin Dark = Skin.Glaze("#3f2f26");

    /// <summary>The round wine jar under red cloth, with its red paper.</summary>
    [Piece("Goods/JarWine1")]
    static void JarWine1(Sculpture s)
    {
        s.Skin = Brown;
        s.Turn(14, true, (0.14f, 0), (0.235f, 0.14f), (0.25f, 0.27f), (0.2f, 0.4f), (0.115f, 0.47f));
        // The cloth starts below the rim: its lower edge has radius 0.15 at height 0.435, where
        // the shoulder is still 0.1575 wide, so the edge ends inside the clay and no gap shows.
        Sealed(s, 0.115f, 0.46f, "#b2382a");
        Paper(s, 0.25f, 0.25f, 0.15f);
    }

    /// <summary>Taller, dark, closed with a cap of clay.</summary>
    [Piece("Goods/JarWine2")]
    static void JarWine2(Sculpture s)
    {
        s.Skin = Dark;
        s.Turn(14, true, (0.12f, 0), (0.17f, 0.14f), (0.205f, 0.36f), (0.18f, 0.5f), (0.1f, 0.57f));
        s.Skin = Skin.Plaster("#b59a72");
        // The cap begins at 0.55, under the jar's rim at 0.57, and is about 2 mm wider than the
        // neck there, so it closes the open profile from outside.
        s.Turn(11, (0.125f, 0.55f), (0.13f, 0.61f), (0.08f, 0.67f), (0.001f, 0.68f));
        s.Skin = Skin.Rope("#a8926a");
        s.Hoop(0.118f, 0.56f, 0.012f, 9, 3);
        Paper(s, 0.205f, 0.33f, 0.13f);
    }

    /// <summary>Low and wide, ash-green, with two ears.</summary>
    [Piece("Goods/JarWine3")]
    static void JarWine3(Sculpture s)
    {
        s.Skin = Skin.Glaze("#7f8f74");
        s.Turn(14, true, (0.15f, 0), (0.24f, 0.1f), (0.26f, 0.2f), (0.21f, 0.3f), (0.13f, 0.345f));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            s.Tube([new(side * 0.2f, 0.31f, 0), new(side * 0.235f, 0.35f, 0), new(side * 0.25f, 0.27f, 0)], 0.014f, 3);
        Sealed(s, 0.13f, 0.335f, "#c9a25a");
    }

    /// <summary>The open water jar that stands at every wall.</summary>
    [Piece("Goods/ClayJar")]
    static void ClayJar(Sculpture s)
    {
        s.Skin = Skin.Glaze("#7a4c2e");
        s.Turn(14, true, (0.17f, 0), (0.25f, 0.17f), (0.27f, 0.33f), (0.235f, 0.45f), (0.255f, 0.49f), (0.22f, 0.485f), (0.205f, 0.4f));
        s.Skin = Skin.Glaze("#2c3a36");
        // The inner wall is about 0.207 wide at this height. The disc is a little larger because
        // its 12 straight edges cut inside the circle and would otherwise leave slits.
        s.Disc(0.212f, 0.41f, 12);
    }

    /// <summary>
    /// A tall, narrow-necked jar with a dark band round its widest part.
    /// </summary>
    [Piece("Goods/JarTall")]
    static void JarTall(Sculpture s)
    {
        s.Skin = Skin.Glaze("#8a6240");
        s.Turn(13, true, (0.11f, 0), (0.16f, 0.2f), (0.185f, 0.42f), (0.15f, 0.6f), (0.095f, 0.68f), (0.115f, 0.74f), (0.085f, 0.735f), (0.08f, 0.66f));
        s.Disc(0.084f, 0.69f, 8);
        s.Skin = Dark;
        // The band uses the same 13 sides as the body, so the facets line up, and it stands 4 to 6
        // mm outside the profile. Move it along if the belly at height 0.42 changes.
        s.Turn(13, (0.187f, 0.4f), (0.19f, 0.42f), (0.187f, 0.44f));
    }

    /// <summary>A great vat for soy or pickles under a pointed bamboo hat.</summary>
    [Piece("Goods/Urn")]
    static void Urn(Sculpture s)
    {
        s.Skin = Skin.Glaze("#5a3c2a");
        s.Turn(15, true, (0.24f, 0), (0.34f, 0.18f), (0.375f, 0.38f), (0.34f, 0.52f), (0.35f, 0.56f), (0.3f, 0.56f));
        s.Skin = Skin.Mat("#b99c62");
        // The hat starts at 0.53, below the vat's rim at 0.56, and reaches 0.4 against the rim's
        // 0.35. This overlap is why the vat needs no inner wall.
        s.Turn(15, true, (0.4f, 0.53f), (0.41f, 0.55f), (0.2f, 0.68f), (0.001f, 0.8f));
        s.Skin = Skin.Bamboo;
        s.Hoop(0.4f, 0.54f, 0.012f, 12, 3);
    }

    /// <summary>White with a blue band and a slender neck.</summary>
    [Piece("Goods/Vase")]
    static void Vase(Sculpture s)
    {
        s.Skin = Skin.Glaze("#e6e6dc");
        s.Turn(12, true, (0.075f, 0), (0.07f, 0.03f), (0.13f, 0.15f), (0.14f, 0.24f), (0.085f, 0.34f), (0.045f, 0.4f), (0.045f, 0.48f), (0.08f, 0.54f), (0.055f, 0.53f), (0.035f, 0.46f));
        s.Skin = Skin.Glaze("#34578a");
        // A band is straight between its two points while the body bends at 0.15, so that is the
        // tight spot: the band is 0.1305 wide there and the body 0.13. Check it when either
        // profile changes.
        s.Turn(12, (0.128f, 0.14f), (0.143f, 0.2f));
        s.Turn(12, (0.136f, 0.27f), (0.116f, 0.305f));
        s.Turn(12, (0.047f, 0.42f), (0.047f, 0.45f));
    }

    /// <summary>Two piles of rice bowls and one bowl in use.</summary>
    [Piece("Goods/Bowls")]
    static void Bowls(Sculpture s)
    {
        foreach (var (x, z, count) in ((float, float, int)[])[(-0.1f, -0.04f, 3), (0.1f, -0.05f, 2), (0.01f, 0.12f, 1)])
            for (var i = 0; i < count; i++)
                using (s.At(x, 0.035f * i, z))
                {
                    s.Skin = Skin.Glaze(i % 2 == 0 ? "#e8e4d6" : "#9db0b8");
                    // Only the uppermost bowl shows its inside. The ones below get just the outer
                    // wall, since the next bowl, 0.035 higher, sits in them.
                    var top = i == count - 1;
                    if (top) s.Turn(9, (0.035f, 0), (0.04f, 0.015f), (0.09f, 0.075f), (0.078f, 0.072f), (0.03f, 0.03f), (0.001f, 0.028f));
                    else s.Turn(9, (0.04f, 0.015f), (0.09f, 0.075f));
                }
        s.Skin = Skin.Glaze("#b98a4a");
        // The filling belongs to the single bowl, so it repeats that bowl's x and z from the list
        // above; move both together.
        using (s.At(0.01f, 0.058f, 0.12f)) s.Disc(0.066f, 0, 8);
        s.Skin = Skin.Bamboo;
        s.Rod(new(-0.08f, 0.08f, 0.14f), new(0.15f, 0.085f, 0.11f), 0.005f, 3);
    }

    /// <summary>
    /// A teapot with spout and handle, and two cups beside the spout.
    /// </summary>
    [Piece("Goods/Teapot")]
    static void Teapot(Sculpture s)
    {
        s.Skin = Skin.Glaze("#8a4b32");
        s.Turn(10, true, (0.07f, 0), (0.115f, 0.05f), (0.12f, 0.1f), (0.07f, 0.16f), (0.06f, 0.175f), (0.025f, 0.19f), (0.018f, 0.205f), (0.024f, 0.22f), (0.001f, 0.23f));
        // The spout starts inside the body, at x 0.105 where the wall is at 0.117, so its open end
        // is hidden. The last argument scales the radius along the way, from 0.022 down to 0.0121
        // at the tip.
        s.Tube([new(0.105f, 0.07f, 0), new(0.16f, 0.1f, 0), new(0.19f, 0.165f, 0)], 0.022f, 5, t => 1 - 0.45f * t);
        s.Tube([new(-0.1f, 0.15f, 0), new(-0.165f, 0.16f, 0), new(-0.175f, 0.1f, 0), new(-0.115f, 0.06f, 0)], 0.011f, 4);
        s.Skin = Skin.Glaze("#e8e4d6");
        foreach (var z in (ReadOnlySpan<float>)[-0.11f, 0.13f])
            using (s.At(0.12f, 0, z)) s.Turn(7, (0.022f, 0), (0.036f, 0.045f), (0.028f, 0.043f), (0.001f, 0.015f));
    }

    /// <summary>A lidded stew pot with two ears.</summary>
    [Piece("Goods/Pot")]
    static void Pot(Sculpture s)
    {
        s.Skin = Skin.Iron("#4a4642");
        s.Turn(11, (0.15f, 0), (0.2f, 0.06f), (0.205f, 0.2f), (0.215f, 0.215f));
        s.Skin = Skin.PaleWood;
        s.Turn(11, (0.21f, 0.21f), (0.2f, 0.245f), (0.001f, 0.25f));
        // The grip is centred at 0.265 and 0.03 high, so its underside meets the lid's top at 0.25
        // and that face can be left out.
        s.Box(0, 0.265f, 0, 0.2f, 0.03f, 0.035f, Faces.Bottom);
        s.Skin = Skin.Iron("#4a4642");
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            s.Tube([new(side * 0.19f, 0.15f, -0.05f), new(side * 0.25f, 0.165f, -0.04f), new(side * 0.25f, 0.165f, 0.04f), new(side * 0.19f, 0.15f, 0.05f)], 0.011f, 3);
    }

    /// <summary>An open wok with something frying in it and the ladle across.</summary>
    [Piece("Goods/Wok")]
    static void Wok(Sculpture s)
    {
        s.Skin = Skin.Iron("#3d3a37");
        s.Turn(12, (0.09f, 0), (0.2f, 0.06f), (0.29f, 0.15f), (0.275f, 0.15f), (0.19f, 0.075f), (0.001f, 0.05f));
        s.Skin = Skin.Glaze("#c08a3c");
        using (s.At(0, 0.08f, 0)) s.Turn(8, (0.2f, 0), (0.12f, 0.03f), (0.001f, 0.035f));
        s.Skin = Skin.PaleWood;
        s.Rod(new(0.02f, 0.11f, 0.04f), new(0.34f, 0.26f, 0.12f), 0.012f, 4, true);
        s.Skin = Skin.Iron("#3d3a37");
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            s.Tube([new(side * 0.27f, 0.145f, -0.06f), new(side * 0.34f, 0.17f, -0.04f), new(side * 0.34f, 0.17f, 0.04f), new(side * 0.27f, 0.145f, 0.06f)], 0.012f, 3);
    }

    /// <summary>
    /// A barrel with a sunken head and three iron hoops.
    /// </summary>
    [Piece("Goods/Barrel")]
    static void Barrel(Sculpture s)
    {
        s.Skin = Skin.Wood("#8c6238");
        s.Turn(14, true, (0.22f, 0), (0.275f, 0.2f), (0.28f, 0.36f), (0.235f, 0.68f), (0.21f, 0.68f), (0.21f, 0.64f));
        // The head lies at 0.645, 0.035 under the rim, and covers the end of the inner wall at
        // 0.64.
        s.Disc(0.215f, 0.645f, 10);
        s.Skin = Skin.Iron("#4d4740");
        foreach (var (r, y) in ((float, float)[])[(0.251f, 0.1f), (0.284f, 0.3f), (0.262f, 0.52f)])
            s.Turn(14, (r, y), (r + 0.004f, y + 0.035f));
    }

    /// <summary>
    /// The plain carrying bucket: a Pail at the origin, with its handle.
    /// </summary>
    [Piece("Goods/Bucket")]
    static void Bucket(Sculpture s) => Pail(s, 0, 0, 0, 0.17f, 0.26f);

    /// <summary>A wide tub for washing and for live fish.</summary>
    [Piece("Goods/BucketLow")]
    static void BucketLow(Sculpture s)
    {
        Pail(s, 0, 0, 0, 0.29f, 0.22f, false);
        s.Skin = Skin.Glaze("#56777a");
        // At three quarters of the tub's height the inner wall measures 0.239, so the water just
        // touches it. A change to the tub's size or to Pail's inner profile needs a new radius
        // here.
        s.Disc(0.24f, 0.165f, 10);
    }

    /// <summary>A bucket of staves with two hoops and a bent handle.</summary>
    internal static void Pail(Sculpture s, float x, float foot, float z, float radius, float height, bool handle = true)
    {
        // Holds until the method returns, also on the early return without a handle, so the
        // caller's position comes back either way.
        using var _ = s.At(x, foot, z);
        s.Skin = Skin.PaleWood;
        s.Turn(10, true, (radius * 0.82f, 0), (radius, height), (radius * 0.88f, height), (radius * 0.76f, height * 0.45f));
        s.Disc(radius * 0.78f, height * 0.46f, 8);
        s.Skin = Skin.Iron("#4d4740");
        foreach (var t in (ReadOnlySpan<float>)[0.22f, 0.74f])
        {
            // Follows the taper of the staves from 0.82 of the radius at the foot to the full
            // radius at the rim, then adds 4 mm to stand clear. For a radius of 0.17 the lower
            // hoop gets 0.17 * 0.8596 + 0.004 = 0.150.
            var r = radius * Maths.Lerp(0.82f, 1, t) + 0.004f;
            s.Turn(10, (r, height * (t - 0.05f)), (r + 0.003f, height * (t + 0.05f)));
        }
        if (!handle) return;
        s.Skin = Skin.Bamboo;
        s.Tube([new(-radius, height * 0.9f, 0), new(-radius * 0.8f, height * 1.5f, 0), new(0, height * 1.72f, 0), new(radius * 0.8f, height * 1.5f, 0), new(radius, height * 0.9f, 0)], radius * 0.07f, 4);
    }

    /// <summary>Cloth bound over the mouth of a jar.</summary>
    static void Sealed(Sculpture s, float mouth, float y, string hex)
    {
        s.Skin = Skin.Cloth(hex);
        // Four points: a flared skirt, a waist where the rope ties, a slight bulge, and a top that
        // closes almost to a point. The heights count from y, which callers set 1 cm below the
        // rim.
        s.Turn(12, (mouth + 0.035f, y - 0.025f), (mouth + 0.008f, y + 0.015f), (mouth + 0.012f, y + 0.05f), (0.001f, y + 0.075f));
        s.Skin = Skin.Rope("#c9b07a");
        s.Hoop(mouth + 0.012f, y + 0.014f, 0.009f, 10, 3);
    }

    /// <summary>Red paper with the word for wine, set on its corner as on every wine jar.</summary>
    static void Paper(Sculpture s, float radius, float y, float size) => s.Written('酒', 0, y, radius + 0.006f, size * 1.15f, diamond: true);
}
