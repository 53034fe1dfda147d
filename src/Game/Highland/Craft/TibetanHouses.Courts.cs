/*
 * Furnishes courts with a seated lion on a plinth, a lamp altar and a tea table with provisions.
 * Each public method makes a frame T at pos and adds boxes and ready meshes to the builders of
 * HouseParts, so a whole group moves together. The lion's body is the exception to building in
 * place: CarveSnowLion sculpts it, SnowLionMesh keeps the result, and each lion adds that same
 * mesh.
 */
namespace Reedhaven;

// What stands before temples and gates, and in their courts
static partial class TibetanHouses
{
    /// <summary>A white snow lion that sits on a plinth and looks along +z.</summary>
    public static void AddGuardianSnowLion(HouseParts P, Matrix4x4 F, Vector3 pos, float sc)
    {
        // The scale sits in the frame, so plinth, lion and disc grow together and the heights
        // below hold for a scale of 1.
        var T = F * Geo.Mat(pos.X, pos.Y, pos.Z, sc, sc, sc);
        P.stone.Box(T, 0, 0.055f, 0, 0.22f, 0.11f, 0.26f, StoneDark);
        P.stone.Box(T, 0, 0.118f, 0, 0.2f, 0.016f, 0.24f, StoneLight);
        // The slab ends at 0.126, so the lion sinks in by 0.001. The sculpt carries its own
        // colours, hence the white tint.
        P.plaster.Add(SnowLionMesh, T * Matrix4x4.Translate(new(0, 0.125f, 0)), Colours.White);
        // The disc is placed from the ground and not from the lion: its 0.212 is 0.087 above the
        // lion's seat, in front of the chest. Whoever moves the lion must move it too.
        P.roof.Add(SnowlandExtras.DiscMesh, T * Geo.Mat(0, 0.212f, 0.073f, 0.018f, 0.01f, 0.018f, 0, 78 * Maths.Radians), GoldBright);
    }

    /// <summary>
    /// Carved at the first use, and again whenever the kept mesh is no longer Alive. All guardians
    /// share it, so it must not be changed for a single one.
    /// </summary>
    static Mesh SnowLionMesh => field.Alive() ? field : field = CarveSnowLion();

    static Mesh CarveSnowLion()
    {
        // Heights count from the lion's seat at 0, and +z is the way it looks. The parts overlap
        // instead of being joined.
        var m = new SnowlandExtras.AnimalSculpt();
        // Seated trunk, neck and chest
        m.Limb(LionWhite, 12,
            new(0, 0.006f, -0.052f, 0.05f, 0.03f),
            new(0, 0.036f, -0.045f, 0.06f, 0.05f),
            new(0, 0.08f, -0.018f, 0.052f, 0.046f),
            new(0, 0.124f, 0.012f, 0.046f, 0.04f),
            new(0, 0.155f, 0.024f, 0.03f, 0.028f));

        // Head with its muzzle, brow and open mouth
        m.Body(LionWhite, 10,
            new(0, 0.176f, -0.014f, 0.024f, 0.024f),
            new(0, 0.18f, 0.012f, 0.041f, 0.036f),
            new(0, 0.178f, 0.042f, 0.038f, 0.031f),
            new(0, 0.17f, 0.06f, 0.027f, 0.02f),
            new(0, 0.168f, 0.078f, 0.022f, 0.015f));
        // The red oval lies between the muzzle above and the white jaw below, and so reads as an
        // open mouth.
        m.Oval(RedWall, new(0, 0.158f, 0.066f), 0.018f, 0.006f, 0.016f, 8);
        m.Oval(LionWhite, new(0, 0.15f, 0.06f), 0.018f, 0.007f, 0.018f, 8);
        m.Oval(BronzeDark, new(0, 0.18f, 0.077f), 0.009f, 0.006f, 0.006f, 6);

        // Mane: curls in rings around the face and down the nape
        for (var ring = 0; ring < 3; ring++)
            for (var k = 0; k < 9; k++)
            {
                // The angle counts from the crown, so k = 4 is on top and the ends lie at ±2.12
                // radians, about 121 degrees. That leaves the ring open at the throat.
                var (sin, cos) = MathF.SinCos((k - 4) * 0.53f);
                var wide = 0.046f - 0.006f * ring;
                // Each further ring is 0.006 smaller, 0.012 lower and 0.021 further back, which
                // leads the mane down the nape.
                m.Oval(LionMane, new(wide * sin, 0.172f - 0.012f * ring + wide * cos, 0.016f - 0.021f * ring), 0.0125f, 0.0125f, 0.013f, 6);
            }

        foreach (var s in BothSides)
        {
            // Ear, eye, foreleg, haunch and paws
            m.Lock(LionWhite, new(0.03f * s, 0.205f, 0.016f), new(0.043f * s, 0.228f, 0.008f), new(0, 0, 0.011f), new(0.006f * s, 0, 0));
            m.Oval(BronzeDark, new(0.022f * s, 0.189f, 0.056f), 0.0055f, 0.0055f, 0.006f, 6);
            m.Limb(LionWhite, 8,
                new(0.03f * s, 0.11f, 0.022f, 0.02f, 0.022f),
                new(0.031f * s, 0.055f, 0.046f, 0.016f, 0.016f),
                new(0.031f * s, 0.012f, 0.052f, 0.015f, 0.015f));
            m.Oval(LionWhite, new(0.031f * s, 0.01f, 0.064f), 0.019f, 0.011f, 0.024f, 8);
            m.Oval(LionWhite, new(0.048f * s, 0.036f, -0.03f), 0.022f, 0.036f, 0.044f, 8);
            m.Oval(LionWhite, new(0.054f * s, 0.01f, 0.012f), 0.016f, 0.01f, 0.026f, 8);
        }

        // A tail like a flame
        m.Limb(LionMane, 8,
            new(0, 0.02f, -0.088f, 0.01f, 0.01f),
            new(0, 0.052f, -0.107f, 0.014f, 0.013f),
            new(0, 0.096f, -0.104f, 0.02f, 0.017f),
            new(0, 0.132f, -0.09f, 0.014f, 0.012f),
            new(0, 0.158f, -0.096f, 0.003f, 0.003f));
        return m.Finish("GuardianSnowLion");
    }

    /// <summary>A red table with a row of burning butter lamps, its front towards +z.</summary>
    public static void AddButterLampAltar(HouseParts P, Matrix4x4 F, Vector3 pos, float w)
    {
        var T = F * Matrix4x4.Translate(pos);
        P.timber.Box(T, 0, 0.145f, 0, w, 0.024f, 0.22f, TimberRed);
        P.paint.Box(T, 0, 0.145f, 0.112f, w - 0.03f, 0.01f, 0.005f, GoldBright);
        // The body reaches 0.135, just into the top that begins at 0.133. The cloth and gold on
        // its front each start inside the layer behind and stand out beyond it, so no two faces
        // coincide.
        P.timber.Box(T, 0, 0.0675f, 0, w - 0.06f, 0.135f, 0.16f, TimberDark);
        P.paint.Box(T, 0, 0.082f, 0.082f, w - 0.12f, 0.064f, 0.006f, FlagCols[2]);
        P.paint.Box(T, 0, 0.082f, 0.086f, w - 0.18f, 0.034f, 0.005f, GoldBright);

        // At least 5 lamps keep the divisor lamps - 1 above zero. A width of 0.6 gives 7 lamps,
        // 0.08 apart.
        var lamps = Maths.Clamp(Maths.Round(w / 0.085f), 5, 9);
        for (var i = 0; i < lamps; i++)
        {
            var x = 0.8f * w * i / (lamps - 1) - 0.4f * w;
            P.roof.Add(SnowlandExtras.BrazierMesh, T * Geo.Mat(x, 0.156f, 0.02f, 0.024f, 0.038f, 0.024f), GoldBright);
            Flicker(P, T, new(x, 0.19f, 0.02f), 0.008f, 0.03f);
            // The smaller bowls of the back row carry no flame.
            P.roof.Add(SnowlandExtras.BrazierMesh, T * Geo.Mat(x, 0.156f, -0.055f, 0.018f, 0.02f, 0.018f), SnowlandExtras.CopperWarm);
        }
        // One glow serves the whole row, however many lamps burn.
        Glow(P, T, new(0, 0.22f, 0.05f), 0.45f);
    }

    /// <summary>A rug with a low tea table, a bench, and provisions.</summary>
    public static void AddCourtyardLife(HouseParts P, Matrix4x4 F, Vector3 pos)
    {
        var T = F * Matrix4x4.Translate(pos);
        SnowlandExtras.WovenRunner(P, T, 0, 0.008f, -0.17f, 0.44f, 0.34f, 0, FlagCols[2], laidFlat: true);

        // Table with its kettle and two bowls
        P.timber.Box(T, 0, 0.092f, 0, 0.24f, 0.022f, 0.15f, TimberRed);
        P.timber.Box(T, 0, 0.048f, 0, 0.2f, 0.068f, 0.12f, TimberWarm);
        // Kettle and bowl stand at 0.103, the upper face of the table top (0.092 + 0.011).
        SnowlandExtras.Kettle(P, T, new(-0.03f, 0.103f, 0), 0.3f);
        P.plaster.Add(SnowlandExtras.DrinkingBowl, T * Geo.Mat(0.055f, 0.103f, 0.02f, 0.018f, 0.02f, 0.018f), WhiteWall);

        P.timber.Box(T, 0, 0.048f, -0.22f, 0.34f, 0.022f, 0.09f, TimberCedar);
        // The legs end at 0.044, inside the seat that begins at 0.037.
        foreach (var side in BothSides) P.timber.Box(T, 0.12f * side, 0.022f, -0.22f, 0.026f, 0.044f, 0.075f, TimberDark);

        P.timber.Add(SnowlandExtras.BagBody, T * Geo.Mat(0.32f, 0, -0.06f, 0.85f, 0.98f, 0.85f), BarleySack);
        // The same sack again, but smaller, turned and tinted, so that the pair does not look
        // copied.
        P.timber.Add(SnowlandExtras.BagBody, T * Geo.Mat(0.42f, 0, 0.02f, 0.7f, 0.75f, 0.7f, 1), Geo.Vary(BarleySack, 0.4f, 0.1f));
        P.roof.Add(SnowlandExtras.JarBody, T * Geo.Mat(-0.32f, 0, -0.04f, 0.85f, 0.85f, 0.85f), WineJar);
    }
}
