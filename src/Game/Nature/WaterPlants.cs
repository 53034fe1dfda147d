namespace Reedhaven;

// Where plants stand in the water. Every cell has streams of its own, so any part of the map can be planted alone.
public static partial class WaterPlants
{
    /// <summary>Water with less of it around is a pond or a canal and no open lake.</summary>
    const float Sheltered = 0.78f;

    /// <summary>Plants the water of some cells.</summary>
    /// <param name="emb">Cells behind a quay wall.</param>
    /// <param name="ink">Takes leaves and blossoms of the lotus as painted cards; without it they are built solid.</param>
    public static void Build(World w, IslandTerrain t, byte[] emb, GeoBuilder g, GeoBuilder? ink, IntRect cells)
    {
        for (var j = cells.YMin; j < cells.YMax; j++)
            for (var i = cells.XMin; i < cells.XMax; i++)
            {
                if (!OpenWater(w, i, j)) continue;
                var cell = new Cell(w, t, emb, g, ink, i, j);
                cell.Middle();
                cell.Bank();
                cell.Canal();
            }
    }

    static bool OpenWater(World w, int i, int j) => w.G(i, j) == Ground.Water && w.F(i, j) != Feature.Path;

    /// <summary>Water that is wide here, but no lake.</summary>
    static bool Pond(World w, IslandTerrain t, int i, int j)
    {
        if (!OpenWater(w, i, j) || t.openness[i + Grid.N * j] > Sheltered) return false;
        var water = 0;
        for (var b = -2; b <= 2; b++)
            for (var a = -2; a <= 2; a++)
                if (w.G(i + a, j + b) == Ground.Water) water++;
        return water > 17;
    }

    readonly ref struct Cell(World w, IslandTerrain t, byte[] emb, GeoBuilder g, GeoBuilder? ink, int i, int j)
    {
        readonly float x = Grid.CellX(i), z = Grid.CellZ(j);

        /// <summary>The surface of ponds, and wherever the player painted lotus.</summary>
        public void Middle()
        {
            if (!w.Inside(i, j)) return;
            if (w.BiomeAt(i, j) == CellBiome.Lotus) PaintedLotus();
            else if (Pond(w, t, i, j) && !Near(1, walls: true)) Wild();
        }

        void PaintedLotus()
        {
            var r = new Noise.Rng(Grid.Hash(i, j, 139) + 0.0001f);
            for (var n = 9 + (int)(5 * r.Next()); n > 0; n--)
            {
                var at = Spot(0.92f, ref r);
                if (t.LandDistanceAt(at.X, at.Z) < 0.08f) continue;
                if (r.Next() < 0.82f) Lotus(g, ink, at, ref r);
                else Lily(g, at, ref r);
            }
            if (r.Next() < 0.45f) Duckweed(g, Spot(0.6f, ref r), ref r);
        }

        void Wild()
        {
            var most = Ponds.IsPond(w, i + Grid.N * j) ? float.MaxValue : Ponds.BankOnly;
            var rich = Maths.SmoothStep(0.15f, 0.8f, Noise.Value2(x * 0.45f + 3, z * 0.45f, 131));
            var lotuses = t.LandDistanceAt(x, z) > 0.6f && Noise.Value2(x * 0.2f, z * 0.2f, 135) > 0.4f;
            var r = new Noise.Rng(Grid.Hash(i, j, 133) + 0.0001f);
            for (var n = Maths.Round(10 * rich + 2); n > 0; n--)
            {
                var at = Spot(1, ref r);
                if (t.LandDistanceAt(at.X, at.Z) is var away && (away < 0.12f || away > most) || Sandy(at)) continue;
                // The share of lilies in a patch of lotus, of lotus elsewhere
                if (r.Next() < 0.22f != lotuses) Lotus(g, ink, at, ref r);
                else Lily(g, at, ref r);
            }
            if (r.Next() >= 0.35f) return;
            var weed = Spot(1, ref r);
            if (t.LandDistanceAt(weed.X, weed.Z) <= most && !Sandy(weed)) Duckweed(g, weed, ref r);
        }

        /// <summary>Reeds and irises at the feet of a pond's banks.</summary>
        public void Bank()
        {
            if (i is < 2 or > Grid.N - 3 || j is < 2 or > Grid.N - 3 || t.openness[i + Grid.N * j] > Sheltered || Near(1, walls: true) || !Near(1, walls: false) || !PondNear()) return;
            var r = new Noise.Rng(Grid.Hash(i, j, 141) + 0.0001f);
            for (var n = 0; n < 5; n++)
            {
                var at = Spot(1, ref r);
                if (t.LandDistanceAt(at.X, at.Z) is < 0.03f or > 0.35f || t.HeightAt(at.X, at.Z) > -0.01f || Sandy(at)) continue;
                if (r.Next() < 0.5f) Reeds(g, at, ref r);
                else if (r.Next() < 0.6f) Duckweed(g, at, ref r);
            }
        }

        /// <summary>Lotus along one side of a canal.</summary>
        public void Canal()
        {
            if (i is < 1 or > Grid.N - 2 || j is < 1 or > Grid.N - 2 || t.openness[i + Grid.N * j] > 0.5f || Grid.Hash(i, j, 137) > 0.28f || Pond(w, t, i, j) || BridgeNear()) return;
            foreach (var (dx, dz) in Embankment.Sides)
            {
                if (w.G(i + dx, j + dz) != Ground.Land || w.G(i - dx, j - dz) != Ground.Water) continue;
                var r = new Noise.Rng(Grid.Hash(i, j, 139) + 0.0001f);
                for (var n = 2 + (int)(3 * r.Next()); n > 0; n--)
                {
                    var along = (r.Next() - 0.5f) * 0.8f;
                    var out_ = 0.5f - (0.18f + 0.15f * r.Next());
                    var at = new Vector3(x + along * dz + out_ * dx, 0, z + along * dx + out_ * dz);
                    if (t.LandDistanceAt(at.X, at.Z) >= 0.08f && !Sandy(at)) Lotus(g, ink, at, ref r);
                }
                return;
            }
        }

        bool Sandy(Vector3 at) => t.Sandy(at.X, at.Z);

        Vector3 Spot(float spread, ref Noise.Rng r)
        {
            var dx = r.Next();
            var dz = r.Next();
            return new Vector3(x + (dx - 0.5f) * spread, 0, z + (dz - 0.5f) * spread);
        }

        /// <summary>Whether a quay or a path lies around the cell, or else open land.</summary>
        bool Near(int reach, bool walls)
        {
            for (var b = -reach; b <= reach; b++)
                for (var a = -reach; a <= reach; a++)
                {
                    if (!w.Inside(i + a, j + b)) continue;
                    if (walls ? emb[i + a + Grid.N * (j + b)] != 0 || w.F(i + a, j + b) == Feature.Path : w.G(i + a, j + b) == Ground.Land) return true;
                }
            return false;
        }

        bool PondNear()
        {
            for (var b = -2; b <= 2; b++)
                for (var a = -2; a <= 2; a++)
                    if (w.Inside(i + a, j + b) && Pond(w, t, i + a, j + b)) return true;
            return false;
        }

        bool BridgeNear()
        {
            for (var b = -2; b <= 2; b++)
                for (var a = -2; a <= 2; a++)
                    if (w.G(i + a, j + b) == Ground.Water && w.F(i + a, j + b) == Feature.Path) return true;
            return false;
        }
    }

    /// <summary>A hash of everything that decides the plants of some cells.</summary>
    public static long Signature(World w, IslandTerrain t, byte[] emb, IntRect cells)
    {
        // A bank looks for ponds two cells away, and they count the water two cells farther.
        const int Reach = 4;
        const int Across = 2 * Reach + 1;
        var (width, height) = (cells.Width + 2 * Reach, cells.Height + 2 * Reach);
        // In each entry the cell and those before it in its row
        Span<int> rows = stackalloc int[width * height];
        for (var b = 0; b < height; b++)
        {
            var row = 0;
            for (var a = 0; a < width; a++)
            {
                int x = cells.XMin - Reach + a, z = cells.YMin - Reach + b, k = x + Grid.N * z;
                var own = w.G(x, z) == Ground.Water ? 1 : 0;
                if (w.Inside(x, z)) own += (w.feature[k] == (byte)Feature.Path ? 2 : 0) + (emb[k] != 0 || t.openness[k] > Sheltered ? 4 : 0);
                rows[a + width * b] = row = own + (row << 3 & (1 << 3 * Across) - 1);
            }
        }

        var h = new Fold();
        var coast = t.CoastAt(cells.XMin, cells.YMin);
        for (var j = cells.YMin; j < cells.YMax; j++)
            for (var i = cells.XMin; i < cells.XMax; i++)
            {
                var k = i + Grid.N * j;
                if (!OpenWater(w, i, j) || t.openness[k] > Sheltered && w.BiomeAt(i, j) != CellBiome.Lotus) continue;
                h.Add(k);
                if (coast is not null) h.Add(coast.Sand(i, j));
                h.Add((int)w.BiomeAt(i, j) * 2 + (Ponds.IsPond(w, k) ? 1 : 0));
                for (var b = 0; b < Across; b++) h.Add(rows[i - cells.XMin + Across - 1 + width * (j - cells.YMin + b)]);
                for (var z = Grid.Sub * j; z <= Grid.Sub * (j + 1); z++)
                    for (var x = Grid.Sub * i; x <= Grid.Sub * (i + 1); x++)
                    {
                        h.Add(t.LandDistanceAtGrid(x, z));
                        h.Add(MathF.Min(t.HeightAtGrid(x, z), 0));
                    }
            }
        return h.Value;
    }
}
