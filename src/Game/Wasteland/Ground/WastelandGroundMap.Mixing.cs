namespace Reedhaven;

// The rules by which the four grounds take their places. Runs beside the game and touches nothing but its snapshot.
public static partial class WastelandGroundMap
{
    public static Share[] Compute(Snapshot now)
    {
        var road = DistanceTo(now, static m => (m & Marks.Road) != 0);
        var built = DistanceTo(now, static m => (m & Marks.Built) != 0);
        var water = DistanceTo(now, static m => (m & (Marks.Inside | Marks.Land)) == Marks.Inside);
        var tree = DistanceTo(now, static m => (m & Marks.Tree) != 0);
        var level = MeanHeight(now);
        var shares = new Share[Side * Side];
        for (var p = 0; p < shares.Length; p++)
        {
            int px = p % Side, pz = p / Side;
            if ((now.Cells[px / PerCell + Grid.N * (pz / PerCell)] & Marks.Inside) == 0) continue;
            shares[p] = Mix(now, (px + 0.5f) * Step - 48, (pz + 0.5f) * Step - 48, level, road[p], built[p], water[p], tree[p]);
        }
        return shares;
    }

    /// <summary>From each point to the nearest cell of a kind, in cells.</summary>
    static float[] DistanceTo(Snapshot now, Predicate<Marks> counts)
    {
        var d = new float[Side * Side];
        for (var p = 0; p < d.Length; p++) d[p] = counts(now.Cells[p % Side / PerCell + Grid.N * (p / Side / PerCell)]) ? 0 : 10_000;
        DistanceField.Chamfer(d, Side, 0, Side, Side);
        return d;
    }

    static float MeanHeight(Snapshot now)
    {
        float sum = 0, count = 0;
        for (var z = 0; z < Grid.N; z += 2)
            for (var x = 0; x < Grid.N; x += 2)
            {
                if ((now.Cells[x + Grid.N * z] & Marks.Land) == 0) continue;
                sum += now.HeightAt(x - 47.5f, z - 47.5f);
                count++;
            }
        return count == 0 ? 0.31f : sum / count - 0.04f;
    }

    static Share Mix(Snapshot now, float x, float z, float level, float dRoad, float dBuilt, float dWater, float dTree)
    {
        float n1 = Noise.Value2(x * 0.22f, z * 0.22f, 301), n2 = Noise.Value2(x * 0.6f, z * 0.6f, 303), n3 = Noise.Value2(x * 1.5f, z * 1.5f, 305);
        float n4 = Noise.Value2(x * 0.3f, z * 0.3f, 307), n5 = Noise.Value2(x * 1.1f, z * 1.1f, 309);
        float east = now.HeightAt(x + Step, z) - now.HeightAt(x - Step, z), north = now.HeightAt(x, z + Step) - now.HeightAt(x, z - Step);
        var slope = Maths.Clamp01(2 * MathF.Sqrt(east * east + north * north));
        var low = Maths.Clamp01((level - now.HeightAt(x, z)) * 8);
        float o = 0.65f * n2 + 0.35f * n3, m = 0.6f * n1 + 0.4f * n3, q = 0.6f * n3 + 0.4f * n2;

        // Dark soil at the water's edge, around houses and below trees; rubble right at the walls
        var soil = 1.1f * Maths.Clamp01(2.2f - dWater / 1.1f) + Maths.Clamp01(1.5f - dBuilt / 1.6f) * Blend(0.12f, 0.5f, o)
            + 0.55f * Maths.Clamp01(1 - dTree / 0.6f) * Blend(0.3f, 0.6f, n3);
        var rubble = Maths.Clamp01(1.05f - dBuilt / 0.7f) * Blend(0.55f, 0.72f, q);

        // Dirt is trodden along roads and bared on slopes; sand lies everywhere else and gathers in dips.
        var dirt = (Maths.Clamp01(1.25f - dRoad / 1.3f) * Blend(0.2f, 0.62f, o) + 0.6f * Blend(0.78f, 0.9f, m) + 0.22f * Blend(0.25f, 0.6f, slope))
            * (1 - 0.6f * Maths.Clamp01(soil));
        var sand = Maths.Clamp01(1.9f - dWater / 1.8f) * Blend(1.2f, 2, dWater) * Blend(0.15f, 0.5f, o) + 0.7f * low * Blend(0.4f, 0.65f, n2) + 0.7f * Blend(0.9f, 0.96f, n4);
        var trade = 0.7f * (0.3f * n3 + 0.7f * n5);
        dirt *= 0.65f + trade;
        sand *= 1.35f - trade;

        var top = MathF.Max(MathF.Max(dirt, sand), MathF.Max(soil, rubble));
        var f = top > 1 ? 1 / top : 1;
        return new Share(Keep(dirt), Keep(sand), Keep(soil), Keep(rubble));

        // What leads keeps more of itself than what is weak.
        byte Keep(float v) => (byte)Maths.Round(255 * Maths.Clamp01(f * v * Blend(0.88f, 0.98f, v / MathF.Max(top, 0.001f))));
    }

    static float Blend(float from, float to, float t) => Maths.Lerp(from, to, Noise.Smooth(Maths.Clamp01(t)));
}
