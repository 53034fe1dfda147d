/*
 * Covers the cells of two biomes, Moraine and Fan, with stones. DressDeposits surveys the map,
 * enters DressDeposit in the plan for each open cell together with what it must know of the
 * ground, and ends with StrewBoulders. DressDeposit draws places and sizes from a generator seeded
 * by the cell. On a moraine Runout moves many of the stones downhill; on a fan FanShingle first
 * lays pebbles along a hollow. The meshes come from DepositClast, Erratic and WaterPebble and are
 * gathered in p.stone.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Boulders and scree on moraines and fans
public static partial class SnowlandExtras
{
    public static void DressDeposits(World w, IslandTerrain t, DetailPlan plan)
    {
        // On vast deposits boulders lie alone: all that is small would be millions of corners that nobody is near enough to see.
        const int Vast = 1500;
        var around = new DepositSurvey(w, t, plan);
        var area = w.area;
        // Both biomes count together, over the whole map and before the loop, as every cell is
        // told the outcome: 1499 cells are still near, 1500 are vast.
        var cells = 0;
        for (var k = 0; k < w.cellBiome.Length; k++)
            if ((CellBiome)w.cellBiome[k] is CellBiome.Moraine or CellBiome.Fan) cells++;
        for (var z = area.YMin; z < area.YMax; z++)
            for (var x = area.XMin; x < area.XMax; x++)
            {
                var biome = w.BiomeAt(x, z);
                if (biome is not (CellBiome.Moraine or CellBiome.Fan) || !around.Open(x, z)) continue;
                plan.Add(DressDeposit, Matrix4x4.Translate(new Vector3(Grid.CellX(x), 0, Grid.CellZ(z))), 0, (around.Bed(x, z), biome == CellBiome.Fan, cells < Vast));
            }
        StrewBoulders(w, t, plan);
    }

    static void DressDeposit(HouseParts p, Matrix4x4 F, Houses.Rand _, (DepositBed bed, bool fan, bool near) deposit)
    {
        var (bed, fan, near) = deposit;
        var (x, z) = (bed.X, bed.Z);
        var (e, f) = (F.W.X, F.W.Z);
        // Seeded by the cell and not taken from the plan's generator, so the stones do not depend
        // on the order in which cells are dressed.
        var rng = new Noise.Rng(Grid.Hash(x, z, 1401) + 0.01f);
        var v = Noise.Value2(0.71f * e, 0.71f * f, 422);
        // With v = 0.5 a moraine gets 6 tries and a fan 4.
        var count = Maths.Round(6 * v) + (fan ? 1 : 3);
        if (fan) FanShingle(p, bed, e, f, rng);
        float travel = 0.7f * v + 0.2f, stretch = 0.28f * v + 1.05f, mix = Maths.Clamp01(0.32f * v + 0.18f);

        // Here and there poppies grow between the boulders.
        var herbs = !fan && near && z % 5 == 1 && x % 5 == 2 && Grid.Hash(x, z, 432) > 0.34f ? new WildHerbBed(bed.Ground) : null;
        for (var k = 0; k < count; k++)
        {
            // Where this round's stones begin, so that the herb bed is given these and not the
            // earlier ones again.
            var mark = p.stone.Count;
            var px = e + 0.85f * (rng.Next() - 0.5f);
            var pz = f + 0.85f * (rng.Next() - 0.5f);
            // Two stones of three slide, those with k % 3 of 0 or 2.
            if (!fan && k % 3 != 1) (px, pz) = Runout(bed, px, pz, travel);
            var at = bed.At(px, pz);
            if (at.Y < 0.012f) continue;

            var n = bed.Normal(px, pz);
            var lie = Rotation.FromTo(Vector3.UnitY, n) * Rotation.Euler(0, 360 * rng.Next(), 0);
            // The power keeps big boulders rare: a draw of 0.5 gives 0.063, and only draws above
            // about 0.55 pass the 0.071 from which Erratic is used. The largest reach 0.197, on
            // fans 0.069.
            var s = fan ? 0.025f + 0.044f * rng.Next() : 0.032f + 0.165f * MathF.Pow(rng.Next(), 2.4f);
            var q = 0.45f + 0.45f * rng.Next();
            var longer = rng.Next();
            // 3 and 4 share no factor, so four tries in a row go through all four forms.
            var variant = (3 * k + x + z) % 4;
            Color colour;
            Matrix4x4 frame;
            if (fan)
            {
                colour = Geo.Mix(StoneWarm, EarthOchre, Maths.Clamp01(0.33f + 0.41f * rng.Next()));
                // Flat pebbles sink deeper: by 0.10 of s at q = 0.45, by 0.02 at q = 0.9.
                frame = Matrix4x4.TRS(at - 0.19f * s * (1 - q) * n, lie, s * new Vector3(1 + 0.38f * longer, 0.85f * q, 1));
            }
            else
            {
                // The value goes unused, but the draw shifts all later ones in the cell; without
                // it lean, turn and the next stones would come out differently.
                rng.Next();
                colour = Geo.Mix(variant switch { 0 => GeoTintSlate, 1 => GeoTintGranite, 2 => GeoTintOchre, _ => StoneWarm }, TibetanHouses.PlinthStone, mix);
                var lean = 8 + 31 * rng.Next();
                lie *= Rotation.Euler(lean, 0, 44 * rng.Next() - 22);
                frame = Matrix4x4.TRS(at - 0.085f * s * n, lie, s * new Vector3(stretch, 0.89f + 0.66f * q, 0.91f));
            }

            // On a vast deposit only stones above 0.071 remain, which rules out those of fans.
            // Since near alters no draw from rng, not even in Companions, boulders keep their
            // places when a deposit grows past the limit.
            if ((near || s > 0.071f) && bed.Clear(px, pz, 2.35f * s))
            {
                // Taken before the boulder is added, so that TalusPocket is told where its
                // triangles begin.
                var first = p.stone.idx.Count;
                p.stone.Add(fan ? WaterPebble(variant, false) : s > 0.071f ? Erratic((3 * k + x + 2 * z) % 6) : DepositClast(variant), frame, colour);
                if (!fan && near && s > 0.076f) TalusPocket(p.stone, bed, first, at, n, s, colour, new Noise.Rng(Grid.Hash(x, z, k + 1621)));
            }
            if (k % 4 == 0) Companions(k);
            herbs?.Include(p.stone, mark);

            // Smaller ones that broke off, below the stone
            void Companions(int k)
            {
                // The level part of the normal points downhill. On almost flat ground it is too
                // short to give a direction, and x is used.
                var down = n.X * n.X + n.Z * n.Z < 0.001f ? Vector3.UnitX : Vector3.Normalize(new Vector3(n.X, 0, n.Z));
                var aside = new Vector3(down.Z, 0, -down.X);
                for (var l = 1; l <= 3; l++)
                {
                    // The three lie 1.09, 1.33 and 1.57 times s down the slope and measure 0.335,
                    // 0.28 and 0.225 of s.
                    var spot = at + s * (0.85f + 0.24f * l) * down + 1.22f * s * (rng.Next() - 0.5f) * aside;
                    var c = s * (0.39f - 0.055f * l);
                    spot = bed.At(spot.X, spot.Z);
                    if (!near || spot.Y <= 0.012f || !bed.Clear(spot.X, spot.Z, 1.63f * c)) continue;
                    var kind = (x + k + l) % 4;
                    p.stone.Add(fan ? WaterPebble(kind, false) : DepositClast(kind),
                        Matrix4x4.TRS(spot, lie * Rotation.Euler(0, 49 * l, 0), c * new Vector3(1.03f, 0.81f, 0.9f)), colour);
                }
            }
        }

        if (herbs is null) return;
        var middle = bed.At(e, f);
        // Poppies need level ground: 0.014 over 0.13 is a slope of about 6 degrees.
        if (MathF.Abs(bed.At(e + 0.13f, f).Y - middle.Y) < 0.014f && MathF.Abs(bed.At(e, f - 0.13f).Y - middle.Y) < 0.014f)
        {
            var turn = Rotation.Euler(0, 360 * rng.Next(), 0);
            PoppyPatch(p, Matrix4x4.TRS(middle, turn, new Vector3(0.26f)), rng, herbs, null);
        }
    }

    /// <summary>Lets a stone slide downhill over open moraine, in four steps at the most.</summary>
    static (float x, float z) Runout(in DepositBed bed, float x, float z, float travel)
    {
        for (var step = 0; step < 4; step++)
        {
            var n = bed.Normal(x, z);
            if (n.X * n.X + n.Z * n.Z < 0.0025f) break;
            var way = travel / 4 * Vector2.Normalize(new Vector2(n.X, n.Z));
            var next = bed.At(x + way.X, z + way.Y);
            // A step that does not lead down, or that leaves the moraine, is not taken, so the
            // stone stays at its last good place.
            if (next.Y >= bed.At(x, z).Y || !bed.Moraine(next.X, next.Z)) break;
            (x, z) = (next.X, next.Z);
        }
        return (x, z);
    }

    /// <summary>Pebbles that overlap like tiles along a channel of the fan, if one crosses the cell.</summary>
    static void FanShingle(HouseParts p, in DepositBed bed, float cx, float cz, Noise.Rng r)
    {
        // Where the ground is most hollow, and along which line
        const float Step = 0.21f;
        // The least bend that counts as a channel: the middle then lies about 0.012 below the mean
        // of its neighbours at Step on either side.
        float best = 0.023f, phi = 0;
        Vector3? channel = null;
        for (var trial = 0; trial < 4; trial++)
        {
            var x = cx + 0.57f * (r.Next() - 0.5f);
            var z = cz + 0.57f * (r.Next() - 0.5f);
            var t = bed.Ground;
            var h = t.MeshHeightAt(x, z);
            var hxx = t.MeshHeightAt(x - Step, z) + t.MeshHeightAt(x + Step, z) - 2 * h;
            var hzz = t.MeshHeightAt(x, z - Step) + t.MeshHeightAt(x, z + Step) - 2 * h;
            // Dividing by 4 brings the mixed difference to the scale of hxx and hzz, the second
            // derivative times Step squared.
            var hxz = (t.MeshHeightAt(x + Step, z + Step) + t.MeshHeightAt(x - Step, z - Step) - t.MeshHeightAt(x + Step, z - Step) - t.MeshHeightAt(x - Step, z + Step)) / 4;
            // The larger eigenvalue of the second differences, which is the bend across the
            // channel. A trough along z with hxx = 0.05 and the others 0 gives bend 0.05 and phi
            // 0, hence the axis (0, 0, 1).
            var bend = (hxx + hzz + MathF.Sqrt((hxx - hzz) * (hxx - hzz) + 4 * hxz * hxz)) / 2;
            if (bend <= best) continue;
            (best, phi, channel) = (bend, MathF.Atan2(2 * hxz, hxx - hzz) / 2, new Vector3(x, h, z));
        }
        if (channel is not { } middle) return;
        var axis = new Vector3(-MathF.Sin(phi), 0, MathF.Cos(phi));
        Vector3 ahead = middle + Step * axis, behind = middle - Step * axis;
        // From here on axis points downstream and P grows that way; across must be derived after
        // this turn.
        if (bed.At(ahead.X, ahead.Z).Y > bed.At(behind.X, behind.Z).Y) axis = -axis;
        var across = new Vector3(axis.Z, 0, -axis.X);

        var length = 0.38f + 0.54f * r.Next();
        var half = 0.12f + 0.14f * r.Next();
        var curve = 0.28f * (r.Next() - 0.5f);
        var slant = 0.18f * (r.Next() - 0.5f);
        // From 14 pebbles in the faintest channel to 23 at the most, few enough for the stack.
        var count = Maths.Round(13 + 10 * Maths.Clamp01(6 * best));
        Span<(Vector2 at, float size)> placed = stackalloc (Vector2, float)[count];
        var laid = 0;
        // Three tries for each pebble, so that a crowded or wet channel ends with fewer and does
        // not hold up the loop.
        for (var attempt = 0; attempt < 3 * count && laid < count; attempt++)
        {
            var P = r.Next();
            var Q = 2 * r.Next() - 1;
            var A = r.Next();
            var spot = middle + length * (P - 0.49f) * axis + (slant * P + curve * P * P + half * Q * (0.36f + 0.64f * MathF.Sin(MathF.PI * P))) * across;
            // Coarse upstream and fine downstream: 0.081 at P = 0 falls to 0.017 at P = 1, before
            // A and Q vary it.
            var S = (0.017f + 0.064f * MathF.Pow(1 - P, 1.4f)) * (0.76f + 0.53f * A) * (1 - 0.24f * MathF.Abs(Q));
            spot = bed.At(spot.X, spot.Z);
            // With 0.87 neighbours may overlap by 13 percent of their summed sizes. Only a pebble
            // that passes all the tests is entered in placed.
            if (Taken(placed[..laid], new Vector2(spot.X, spot.Z), S, 0.87f) || spot.Y <= 0.012f || !bed.Clear(spot.X, spot.Z, 1.62f * S)) continue;
            placed[laid++] = (new Vector2(spot.X, spot.Z), S);

            // They dip upstream
            var n = bed.Normal(spot.X, spot.Z);
            var dip = -6 - 24 * r.Next();
            // At the upper end pebbles keep within 17 degrees of the axis, at the lower end within
            // about 49.
            var turn = (34 + 63 * P) * r.Next() - 17 - 31 * P;
            var lie = Rotation.Look(axis - Vector3.Dot(axis, n) * n, n) * Rotation.Euler(dip, turn, 8 * Q);
            // The remainder keeps the index below 4 even if the product came to 4.
            var variant = (int)(4 * r.Next()) % 4;
            var stone = variant switch { 0 => GeoTintOchre, 1 => GeoTintSlate, 2 => GeoTintGranite, _ => StoneWarm };
            var colour = Geo.Mix(stone, TibetanHouses.PlinthStone, Maths.Clamp01(0.22f + 0.42f * r.Next()));
            var sink = S * (0.025f + 0.12f * r.Next());
            p.stone.Add(WaterPebble(variant, S < 0.049f),
                Matrix4x4.TRS(spot - sink * n, lie, S * new Vector3(1.17f, 0.63f + 0.22f * r.Next(), 0.91f)), colour);
        }
    }

    /// <summary>Whether a stone would lie on another one.</summary>
    static bool Taken(ReadOnlySpan<(Vector2 at, float size)> placed, Vector2 at, float size, float apart)
    {
        foreach (var other in placed)
            if (Vector2.Distance(other.at, at) < apart * (size + other.size)) return true;
        return false;
    }
}
