/*
 * Lays out a paved yard with two cloth racks at the back, vats in front and a small roofed booth
 * to the right. ExtraDyeYard calls ClothRack once per row; that raises posts, struts and pole, and
 * calls DyedCloth for each of its four cloths. The row number selects the colours and shifts the
 * place and swing of the cloths, so the racks do not look alike. DyedCloth fills both shared
 * scratch lists and empties them into P.paint before it returns, which lets the next cloth use
 * them again.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A dyer's yard: two racks of long cloths, four vats, and a booth that sells them.</summary>
    public static void ExtraDyeYard(HouseParts P, Matrix4x4 T, Rand r)
    {
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        var lacquer = Geo.Vary(ExtraLacquer, r.N(), 0.04f);
        var stone = Geo.Vary(Stone, r.N(), 0.04f);

        // The yard
        P.stone.Box(T, 0, -0.022f, 0, 2.55f, 0.156f, 1.95f, stone * 0.88f);
        P.paving.Box(T, 0, 0.058f, 0, 2.45f, 0.02f, 1.85f, Geo.Vary(stone, r.N(), 0.03f));
        for (var side = -1; side <= 1; side += 2) P.stone.Box(T, 0, 0.072f, 0.885f * side, 2.47f, 0.038f, 0.08f, stone);
        PlankDeck(P, T, -0.1f, 0.076f, 0.44f, 1.911f, 0.34f, 12, r);

        // The row further back is taller, 1.72 against 1.54, so its cloths show above those in
        // front.
        ClothRack(P, T, 0, -0.58f, 1.72f, r);
        ClothRack(P, T, 1, -0.06f, 1.54f, r);

        // Vats: the third holds red dye, every other one a stick to stir with
        for (var i = 0; i < 4; i++)
        {
            // The vats stand 0.38 apart, at x = -0.84, -0.46, -0.08 and 0.30, and z alternates
            // between 0.52 and 0.60 for a loose zigzag.
            float x = -0.84f + 1.14f * i / 3, z = 0.52f + 0.08f * (i % 2);
            P.stone.Add(DyeVat, T * Geo.Frame(x, 0.07f, z, 0), Geo.Vary(stone * 0.72f, r.N(), 0.06f));
            P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(x, 0.35f, z, 0.165f, 0.012f, 0.165f), Geo.Hex(i == 2 ? "#6d2420" : "#182f4c"));
            if (i % 2 == 1)
                P.timber.Box(T * Geo.Mat(x, 0.42f, z, 0.46f, 0.022f, 0.022f, 28 * i * Maths.Radians, 0, 14 * Maths.Radians), ExtraBamboo);
        }

        FlagBanner(P, T, new Vector3(-1.08f, 0.07f, 0.68f), 1.32f, 1, DyeCloths[0], stone);
        PutPlanter(P, T, new Vector3(-1.02f, 0.07f, 0.3f), 15, 0.14f);
        // PlantCurvedTree takes its generator by ref and advances it, so it needs a variable of
        // its own here.
        var tree = r.Fork();
        PlantCurvedTree(P, T, new Vector3(-1.05f, 0.07f, -0.68f), 0.92f, 0.022f, ExtraBamboo, Trees.Camphor, ref tree, 0.6f, 1.42f);

        // The booth
        const float bx = 0.84f, bz = 0.44f;
        Posts(P, T, [bx - 0.2852f, bx + 0.2852f], [bz - 0.2944f, bz + 0.2944f], 0.07f, 0.86f, 0.024f, lacquer, true, r);
        CarvedFascia(P, T, 0.5548f, 1.1252f, 0.93f, 0.7344f, lacquer, 0.85f);
        DougongRow(P, T, 0.5672f, 1.1128f, 0.938f, 0.7344f, lacquer, 6);
        GiltPlaque(P, T, bx, 0.9f, 0.7704f, 0.24f, 0.085f, "染坊");
        P.timber.Box(T, bx, 0.25f, bz, 0.44f, 0.024f, 0.28f, PlankLight);
        for (var side = -1; side <= 1; side += 2) P.timber.Box(T, bx + 0.18f * side, 0.16f, bz, 0.028f, 0.18f, 0.24f, Lintel);
        for (var i = 0; i < 3; i++)
            P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(0.72f + 0.12f * i, 0.305f, bz, 0.044f, 0.24f, 0.044f, 0, MathF.PI / 2), DyeCloths[i]);
        HipRoof(P, T * Geo.Frame(bx, 0, bz, 0), 0.62f, 0.64f, 0.955f, 0.34f, 0.17f, 0.11f, 0.12f, 1, roof, OpenRoof);
        Lantern(P, T, new Vector3(0.5796f, 0.89f, 0.7472f), 0.058f);
    }

    /// <summary>Three braced posts, a pole between them and four cloths over it.</summary>
    static void ClothRack(HouseParts P, in Matrix4x4 T, int row, float z, float h, Rand r)
    {
        const float span = 0.96f;
        // Top of the posts: they stand on the paving at 0.07 and are h high. Pole, braces and
        // crossbar are measured down from here.
        var top = h + 0.07f;
        // Steps through -0.96, 0 and 0.96. These sums come out exact, so the test with <= reaches
        // the last post; a step that rounds could miss it.
        for (var x = -span; x <= span; x += span)
        {
            Post(P, T, new Vector3(x, 0.07f, z), h, 0.03f, Lintel, true, r);
            for (var side = -1; side <= 1; side += 2) Strut(P, T, new Vector3(x, 0.075f, z + 0.2f * side), new Vector3(x, 0.5f, z), 0.015f, Lintel);
        }
        for (var left = -span; left < span; left += span)
        {
            Strut(P, T, new Vector3(left, top - 0.32f, z), new Vector3(left + 0.16f, top - 0.15f, z), 0.012f, Lintel);
            Strut(P, T, new Vector3(left + span, top - 0.32f, z), new Vector3(left + span - 0.16f, top - 0.15f, z), 0.012f, Lintel);
        }
        P.timber.Add(Geo.Cyl16Closed, T * Geo.Mat(0, top - 0.04f, z, 0.024f, 2.22f, 0.024f, 0, 0, MathF.PI / 2), ExtraBamboo);
        P.timber.Box(T, 0, top - 0.18f, z, 2.04f, 0.034f, 0.034f, Plank);
        // Row 0 takes colours 0 to 3 and row 1 goes on from 4; the remainder wraps round when the
        // palette is shorter.
        for (var i = 0; i < 4; i++) DyedCloth(P, T, row, i, z, h, Geo.Vary(DyeCloths[(i + 4 * row) % DyeCloths.Length], r.N(), 0.03f));
    }

    /// <summary>A long cloth that the wind bends, with bands across it and diamonds between them.</summary>
    static void DyedCloth(HouseParts P, in Matrix4x4 T, int row, int i, float z, float h, Color colour)
    {
        const int strips = 12;
        var x = (row == 0 ? -0.04f : 0.04f) + 1.48f * i / 3 - 0.74f;
        // The hems end at uneven heights: for h = 1.72 the first three lengths are 1.44, 1.36 and
        // 1.28.
        float wide = 0.27f + 0.04f * (i % 2), top = h + 0.02f, length = h - 0.28f - 0.08f * (i % 3);
        var pattern = Geo.Hex(i % 2 == 0 ? "#eae4d4" : "#1b314c");
        // Two lists are filled in the same loop because cloth and bands get different colours, and
        // AddTris takes one colour per list.
        TriList cloth = scratch.Clear(), bands = scratchBelow.Clear();
        for (var j = 0; j < strips; j++)
        {
            Vector3 upper = Hang((float)j / strips), lower = Hang((j + 1f) / strips), half = new(wide / 2, 0, 0);
            var to = j is 4 or 8 or 11 ? bands : cloth;
            to.Quad(upper - half, upper + half, lower + half, lower - half, Vector3.UnitZ);
            // The same strip again, facing backwards, so that the cloth can be seen from behind
            // too.
            to.Quad(upper - half, upper + half, lower + half, lower - half, -Vector3.UnitZ);
            if (j is not (2 or 6 or 10)) continue;
            var middle = (upper + lower) / 2;
            // A small square turned by 45 degrees makes the diamond. Its centre lies 0.004 before
            // the cloth so that the cloth does not cover it.
            for (var side = -1; side <= 1; side += 2)
                P.paint.Box(T * Geo.Mat(x + 0.22f * wide * side, middle.Y, middle.Z + 0.004f, 0.036f, 0.036f, 0.004f, 0, 0, MathF.PI / 4), pattern);
        }
        P.paint.AddTris(cloth, T, colour);
        P.paint.AddTris(bands, T, pattern);

        // The swing grows from 0.026 at the pole to 0.098 at the hem, and i and row shift the wave
        // so that neighbours move apart. Each strip starts at the t where the one above ended,
        // which keeps the cloth closed.
        Vector3 Hang(float t) => new(x, top - length * t, z + (0.072f * t + 0.026f) * MathF.Sin(1.45f * MathF.PI * t + 1.15f * i + 1.4f * row));
    }
}
