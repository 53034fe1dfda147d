/*
 * Chooses places for boulder groups on the open ground and later builds each group. StrewBoulders
 * takes at most one cell from each square and registers StrewGroup in the plan with that cell's
 * bed; StrewGroup seeds its own random numbers from the cell, so a group depends on its place and
 * not on its neighbours.
 */
namespace Reedhaven;

// What the ice once left on the open plain: now and then a large boulder, half sunk, with smaller ones and juniper in its lee
public static partial class SnowlandExtras
{
    static void StrewBoulders(World w, IslandTerrain t, DetailPlan plan)
    {
        // One in most squares of six cells, so that they are nowhere crowded and nowhere missed. Nearer to the rim they would
        // float in the mist that hides the ground.
        const int Apart = 6, Rim = 5;
        var around = new DepositSurvey(w, t, plan);
        var open = new IntRect(w.area.XMin + Rim, w.area.YMin + Rim, w.area.Width - 2 * Rim, w.area.Height - 2 * Rim);
        for (var row = 0; row < Grid.N; row += Apart)
            for (var column = 0; column < Grid.N; column += Apart)
            {
                if (Grid.Hash(column, row, 1777) > 0.8f) continue;
                // A hash of 0.5 moves the place three cells into its square. The three salts keep
                // the choice of the square and the two offsets apart.
                int x = column + (int)(Apart * Grid.Hash(column, row, 1779)), z = row + (int)(Apart * Grid.Hash(column, row, 1780));
                if (!open.Contains(x, z)) continue;
                if (w.BiomeAt(x, z) is CellBiome.Moraine or CellBiome.Fan or CellBiome.Glacier or CellBiome.Thermal) continue;
                var at = new Vector3(Grid.CellX(x), 0, Grid.CellZ(z));
                // The bed is asked for only once the height fits, and only a wholly free one is
                // taken.
                if (t.MeshHeightAt(at.X, at.Z) is > 0.3f and < 1.2f && around.Bed(x, z) is { Free: DepositBed.All } bed)
                    plan.Add(StrewGroup, Matrix4x4.Translate(at), 0, bed);
            }
    }

    static void StrewGroup(HouseParts p, Matrix4x4 F, Houses.Rand _, DepositBed bed)
    {
        var r = new Noise.Rng(Grid.Hash(bed.X, bed.Z, 1778) + 0.01f);
        // The product of two draws favours small boulders: two halves give 0.4, and the largest
        // possible is 0.81.
        var large = 0.26f + 0.55f * r.Next() * r.Next();
        var lee = MathF.Tau * r.Next();
        var tone = Geo.Mix(GeoTintSlate, TibetanHouses.PlinthStone, r.Next());
        var count = 4 + (int)(8 * r.Next());
        for (var k = 0; k < count; k++)
        {
            var s = k == 0 ? large : large * (0.14f + 0.42f * r.Next() / MathF.Sqrt(k));
            // Smaller stones keep at least their own size plus the boulder's from the middle, and
            // may lie further off as k grows.
            var away = k == 0 ? 0 : large * (1 + 0.32f * k * r.Next()) + s;
            var spot = F.Translation + away * Geo.Around(lee + 2.1f * (r.Next() - 0.5f));
            var yaw = 360 * r.Next();
            var lean = 14 * r.Next();
            var shade = 0.85f + 0.3f * r.Next();
            var at = bed.At(spot.X, spot.Z);
            var n = bed.Normal(spot.X, spot.Z);
            // Ground steeper than about 37 degrees is refused. The stone's numbers are already
            // drawn by now, so leaving it out does not alter the next one.
            if (at.Y < 0.3f || n.Y < 0.8f || !bed.Clear(spot.X, spot.Z, s)) continue;
            p.stone.Add(s > 0.06f ? Erratic((bed.X + k) % 6) : DepositClast((bed.Z + k) % 4),
                Matrix4x4.TRS(at - 0.14f * s * n, Rotation.FromTo(Vector3.UnitY, n) * Rotation.Euler(lean, yaw, 0), s * new Vector3(1.15f, 0.8f, 1)), shade * tone);
        }
        if (r.Next() > 0.4f) return;

        for (var k = 0; k < 2; k++)
        {
            // The two junipers stand 1.1 radians to either side of the lee, at the edges of the
            // fan of stones.
            var spot = F.Translation + large * (1.25f + 0.5f * r.Next()) * Geo.Around(lee + 2.2f * k - 1.1f);
            var at = bed.At(spot.X, spot.Z);
            if (at.Y > 0.3f && bed.Clear(spot.X, spot.Z, 0.2f)) Juniper(p, Matrix4x4.Identity, at, 0.45f + 0.3f * r.Next(), r);
        }
    }
}
