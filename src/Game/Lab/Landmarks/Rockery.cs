/*
 * Builds a round pond with rocks, a waterfall, fish and lotus, a tree and a shrine. ExtraRockery
 * lays the basin and water first, and its surface at 0.195 sets the height of foam, fish and
 * leaves. FallingWater then leads threads of water from 1.12 down to the foam. The two meet by
 * number only: the last point of the fall and the foam discs both stand at x 0.02, z 0.28, so they
 * must be moved together.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Lake rocks in a round pond; water falls over them among koi and lotus.</summary>
    public static void ExtraRockery(HouseParts P, Matrix4x4 T, Rand r)
    {
        var stone = Geo.Vary(Stone, r.N(), 0.04f);

        // Pond
        var pond = T * Geo.Frame(0.04f, 0, 0.16f, 0);
        PrismT(P.stone, pond, 10, 1.08f, -0.1f, 0.15f, stone * 0.9f);
        for (var i = 0; i < 10; i++)
        {
            // Sine gives x and cosine z, so the same angle, passed on as the turn, makes each kerb
            // stone face outwards. Stones 2 * 1.01 * tan 18° = 0.656 long would just meet along
            // their middle line; at 0.69276 they reach into each other at the corners.
            var angle = (i + 0.5f) * MathF.Tau / 10;
            P.paving.Box(pond * Geo.Mat(1.01f * MathF.Sin(angle), 0.185f, 1.01f * MathF.Cos(angle), 0.69276f, 0.088f, 0.14f, angle), stone);
        }
        PrismT(P.paint, pond, 10, 0.96f, 0.15f, 0.195f, ExtraJadeWater);

        // Where the water falls in
        P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(0.02f, 0.2f, 0.28f, 0.26f, 0.008f, 0.26f), ExtraFoam);
        P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(0.02f, 0.203f, 0.28f, 0.16f, 0.008f, 0.16f), ExtraJadeWater * 1.18f);
        P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(0.02f, 0.206f, 0.28f, 0.09f, 0.01f, 0.09f), ExtraFoam);

        ReadOnlySpan<(float x, float z)> koi = [(-0.34f, 0.5f), (0.4f, 0.58f), (0.1f, 0.74f)];
        for (var i = 0; i < koi.Length; i++)
        {
            var F = T * Geo.Frame(koi[i].x, 0.202f, koi[i].z, (32 + 75 * i) * Maths.Radians);
            // The cylinder stands upright by itself; a quarter turn lays it along z, the way the
            // fish swims. Its rear end at -0.0475 lies inside the tail, which begins at -0.04.
            P.paint.Add(Geo.Cyl10Closed, F * Geo.Mat(0, 0, 0, 0.022f, 0.095f, 0.016f, 0, MathF.PI / 2), ExtraKoi);
            P.paint.Box(F, 0, 0, -0.058f, 0.012f, 0.012f, 0.036f, Geo.Hex("#f5ede2"));
        }

        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.52f, 0.46f), (-0.36f, 0.7f), (0.54f, 0.36f)])
        {
            P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(x, 0.203f, z, 0.13f, 0.012f, 0.13f), ExtraLotusLeaf);
            // Only the leaf at x 0.54 passes this test, so one flower opens among three leaves.
            if (x > 0) LotusFlower(P, T, new Vector3(x, 0.228f, z), 0.026f, new Vector3(0.024f, 0.032f, 0.016f), 26, 0.242f, new Vector3(0.018f));
        }

        // Rocks
        P.kit.Put(KitPart.Taihu, T, new Vector3(-0.08f, 0.16f, -0.34f), 14, new Vector3(1.55f, 1.72f, 1.38f));
        // The same rock as the one before, at another turn and scale, so that the group does not
        // look repeated. The three small rock gardens do likewise.
        P.kit.Put(KitPart.Taihu, T, new Vector3(-0.58f, 0.16f, -0.14f), 118, new Vector3(1.02f, 1.16f, 0.96f));
        P.kit.Put(KitPart.Taihu, T, new Vector3(0.56f, 0.16f, -0.18f), 232, new Vector3(1.06f, 1.24f, 0.98f));
        P.kit.Put(KitPart.RockGarden, T, new Vector3(-0.7f, 0.17f, 0.22f), 35, new Vector3(0.56f));
        P.kit.Put(KitPart.RockGarden, T, new Vector3(0.68f, 0.17f, 0.16f), 165, new Vector3(0.52f));
        P.kit.Put(KitPart.RockGarden, T, new Vector3(0.04f, 0.17f, -0.58f), 285, new Vector3(0.62f));

        FallingWater(P, T);
        var tree = r.Fork();
        // The tree's foot at 1.24 is up on the tallest rock, so it must move with that rock's
        // place and scale.
        PlantCurvedTree(P, T, new Vector3(-0.22f, 1.24f, -0.34f), 0.54f, 0.036f, Geo.Hex("#5b4a40"), Trees.Camphor, ref tree, 2.3f, 0.92f);
        P.kit.Put(KitPart.Shrine, T, new Vector3(0.76f, 0.19f, 0.54f), -32, new Vector3(0.56f));
    }

    /// <summary>Water that spreads as it falls, in threads of their own shades and depths.</summary>
    static void FallingWater(HouseParts P, in Matrix4x4 T)
    {
        const int threads = 9;
        ReadOnlySpan<(float y, float z, float wide)> way =
            [(1.12f, -0.06f, 0.1f), (0.94f, 0.04f, 0.14f), (0.7f, 0.1f, 0.16f), (0.58f, 0.18f, 0.2f), (0.38f, 0.24f, 0.24f), (0.19f, 0.28f, 0.3f)];
        for (var n = 0; n < threads; n++)
        {
            // Middle of the thread as a share of the fall's width, from -0.444 to 0.444 for nine
            // threads. On multiplies it by the width at each height, which makes the threads
            // spread from 0.1 to 0.3.
            var across = (n + 0.5f) / threads - 0.5f;
            // The cosine bows the middle threads forward. At 0.5 / 9 = 0.056 or more to either
            // side, neighbours touch or overlap and leave no slits. Depth, width and shade come
            // from hashes of n, not from a Rand, so the fall looks the same in every rockery.
            float before = 0.015f * MathF.Cos(MathF.PI * across) + 0.012f * Noise.Hash(n, 1, 93), half = 0.5f / threads + 0.04f * Noise.Hash(n, 2, 93);
            // The buffer is declared outside this method and emptied for each thread, so a thread
            // must reach P.paint before the next pass.
            var thread = scratch.Clear();
            for (var k = 0; k + 1 < way.Length; k++) thread.Quad(On(way[k], -half), On(way[k], half), On(way[k + 1], half), On(way[k + 1], -half), Vector3.UnitZ);
            P.paint.AddTris(thread, T, Geo.Mix(Geo.Hex("#8fb9ba"), ExtraFoam, Noise.Hash(n, 3, 93)));

            Vector3 On((float y, float z, float wide) at, float aside) => new(0.02f + at.wide * (across + aside), at.y, at.z + before);
        }
    }
}
