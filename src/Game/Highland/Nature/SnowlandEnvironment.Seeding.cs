namespace Reedhaven;

// Two lakes under a range of mountains, and a small town between them
static partial class SnowlandEnvironment
{
    /// <summary>Paints the map with which a new highland begins, the same every time.</summary>
    /// <returns>The town's market.</returns>
    public static Vector3 SeedHighland(World w)
    {
        Array.Fill(w.ground, (byte)Ground.Land);
        PaintLakes(w);

        w.BeginStroke();
        var before = (float[])w.height.Clone();
        RaiseMountains(w);
        LevelFarShore(w, before);
        SnowlandSeedQuarter.CutPilgrimBench(w);
        w.EndStroke();

        var quarter = new SnowlandSeedQuarter(w);
        PlantGroves(w, quarter);
        quarter.Paint();
        // Only now, so that no tree or street comes to stand on them
        RaiseBanks(w, before);
        w.ClearHistory();
        return new Vector3(quarter.Market.X + 0.5f, Grid.LandH, quarter.Market.Z + 0.5f);
    }

    static void PaintLakes(World w)
    {
        var area = w.AreaCells();
        List<int> land = [], water = [];
        for (var j = 30; j <= 70; j++)
            for (var i = 24; i <= 72; i++)
            {
                if (!w.Editable(i, j)) continue;
                float e = i - 48, q = j - 48;
                var ragged = (Noise.Value2(0.16f * e + 4.2f, 0.16f * q - 2.1f, 301) - 0.5f) * 1.9f;
                var large = MathF.Sqrt(0.28f * (e - 2.5f) * (e - 2.5f) + 0.95f * (q + 5.5f) * (q + 5.5f)) + ragged;
                var small = MathF.Sqrt(0.45f * (e + 10.5f) * (e + 10.5f) + 0.65f * (q + 1.5f) * (q + 1.5f)) + ragged;
                (large < 4.8f || small < 4.2f ? water : land).Add(i + Grid.N * j);
            }

        w.BeginStroke();
        Paint(w, Tool.Land, area);
        Paint(w, Tool.Erase, area);
        Paint(w, Tool.Land, land);
        Paint(w, Tool.Water, water);
        w.EndStroke();
        w.BakeHeights();
    }

    static void Paint(World w, Tool tool, List<int> cells, CellBiome biome = CellBiome.Default) => w.Apply(tool, cells, StreetDensity.Original, biome);

    static void RaiseMountains(World w)
    {
        ReadOnlySpan<(int Times, Vector2 A, Vector2 B, float Radius, SculptMode Mode, float Amount)> strokes =
        [
            // The range at the back
            (2, new(-16, 11.5f),    new(16.5f, 11.5f), 11.5f, SculptMode.Mountain, 0.32f),
            (4, new(-3, 13.5f),     new(2.8f, 14.5f),  10.5f, SculptMode.Mountain, 0.42f),
            (3, new(-14.5f, 10.2f), new(-9, 13),       8.8f,  SculptMode.Mountain, 0.40f),
            (3, new(10, 12.2f),     new(15.5f, 10),    8.6f,  SculptMode.Mountain, 0.40f),
            // The temple's hill, and a low one beside the small lake
            (1, new(-3.2f, 5.4f),   new(2.6f, 5.6f),   4.6f,  SculptMode.Hill,     0.38f),
            (1, new(-13, -6.5f),    new(-9, -5),       4.8f,  SculptMode.Hill,     0.25f),
        ];
        foreach (var s in strokes)
            for (var n = 0; n < s.Times; n++) w.Sculpt(s.A, s.B, s.Radius, s.Mode, s.Amount);
    }

    /// <summary>Takes back what the mountains raised of the large lake's far shore, where a street will run.</summary>
    static void LevelFarShore(World w, float[] before)
    {
        const int Corner = 67916;
        var delta = new Dictionary<int, float>();
        for (var z = 0; z < 45; z++)
            for (var x = 0; x < 73; x++)
            {
                var v = Corner + x + Grid.V * z;
                float wx = x / 4f - 9, wz = z / 4f - 4;
                if (before[v] < 0.349f)
                {
                    // On the lake's bed the mountains left a shelf, whose edge would show through the water as a saw.
                    var lake = Noise.Smooth(Maths.Clamp01((wx + 6) / 3));
                    if (before[v] < 0 && lake > 0 && w.height[v] > before[v]) delta[v] = lake * (before[v] - w.height[v]);
                    continue;
                }
                var fx = 1 - Noise.Smooth(Maths.Clamp01((MathF.Abs(wx - 0.2f) - 3.7f) / 4.7f));
                var fz = 1 - Noise.Smooth(Maths.Clamp01((MathF.Abs(wz - 0.85f) - 1.65f) / 3.35f));
                var lower = fx * fz * (w.height[v] - before[v]);
                if (lower > 0.00001f) delta[v] = -lower;
            }
        w.AddHeights(delta);
    }

    /// <summary>Makes banks of the flats that the mountains raised out of the small lake, and lets the water between them be as deep as before.</summary>
    static void RaiseBanks(World w, float[] before)
    {
        var delta = new Dictionary<int, float>();
        for (var v = 0; v < before.Length; v++)
        {
            float wx = v % Grid.V / 4f - 48, wz = v / Grid.V / 4f - 48;
            var west = Maths.Clamp01(-3 - wx);
            var flat = w.height[v];
            if (west <= 0 || before[v] >= 0 || flat <= before[v]) continue;

            // A round and ragged shore, which leaves the middle of each cell wet or dry
            float x = wx + 47.5f, z = wz + 47.5f;
            int i = (int)x, j = (int)z;
            var land = Noise.Blend(Land(i, j), Land(i + 1, j), Land(i, j + 1), Land(i + 1, j + 1), Noise.Smooth(x - i), Noise.Smooth(z - j));
            land += (Noise.Value2(1.5f * wx, 1.5f * wz, 303) - 0.5f) * 0.4f;
            var bank = MathF.Max(flat, (flat + 0.4f) / 2);
            delta[v] = west * (Maths.Lerp(before[v], bank, Maths.InverseLerp(0.1f, 0.8f, land)) - flat);
        }
        w.AddHeights(delta);

        float Land(int i, int j) => w.G(i, j) == Ground.Land ? 1 : 0;
    }

    static void PlantGroves(World w, SnowlandSeedQuarter quarter)
    {
        List<int> spruces = [], birches = [], flowers = [], flags = [];
        for (var j = 36; j <= 58; j++)
            for (var i = 30; i <= 66; i++)
            {
                if (!w.Editable(i, j) || w.G(i, j) != Ground.Land || quarter.Reserve(i - 48, j - 48)) continue;
                var h = w.CentreHeight(i, j);
                if (h is < 0.3f or > 2.35f) continue;
                var chance = Grid.Hash(i, j, 517);
                var grove = i is >= 40 and <= 42 or >= 54 and <= 56 && j is >= 49 and <= 53 && h > 0.72f && chance > 0.55f ? flags
                    : j is >= 37 and <= 41 && i is >= 39 and <= 59 && h < 0.72f && chance > 0.46f ? flowers
                    : j is >= 45 and <= 53 && i is >= 55 and <= 63 && h < 1.35f && chance > 0.48f ? birches
                    : (i <= 41 || j >= 54) && h < 1.85f && chance > 0.56f ? spruces
                    : null;
                grove?.Add(i + Grid.N * j);
            }

        w.BeginStroke();
        if (spruces.Count > 0) Paint(w, Tool.Tree, spruces);
        if (birches.Count > 0) Paint(w, Tool.Tree, birches, CellBiome.Bamboo);
        if (flowers.Count > 0) Paint(w, Tool.Tree, flowers, CellBiome.Rice);
        if (flags.Count > 0) Paint(w, Tool.Tree, flags, CellBiome.AutumnGrove);
        w.EndStroke();
    }
}
