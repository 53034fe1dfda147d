namespace Reedhaven;

/// <summary>Dry-stone walls along the water wherever something built stands at it.</summary>
public static class Embankment
{
    static readonly Color Stone = Geo.Hex("#9a9c98"), StoneWarm = Geo.Hex("#a8a397"), StoneCool = Geo.Hex("#8c9294");
    static readonly Color Moss = Geo.Hex("#66704f"), Wet = Geo.Hex("#5a5f58"), Coping = Geo.Hex("#b1b0a8");

    /// <summary>The four sides of a cell, in the order in which seeds number them.</summary>
    public static readonly (int X, int Z)[] Sides = [(1, 0), (-1, 0), (0, 1), (0, -1)];

    /// <summary>On ground higher than this only a rim of wall stands on the rock; a whole one would need stones without number.</summary>
    const float Highest = 4, Rim = 0.5f;

    /// <summary>How far a wall reaches past its cell where no neighbour continues it.</summary>
    const float Return = 0.15f;

    /// <param name="bridged">Whether a bridge lands at a point; null without bridges.</param>
    public static void Build(World w, byte[] emb, IslandTerrain t, GeoBuilder g, Func<Vector3, bool>? bridged, IntRect cells)
    {
        foreach (var (i, j, side) in Edges(w, emb, cells))
        {
            var (dx, dz) = Sides[side];
            float cx = Grid.CellX(i), cz = Grid.CellZ(j);
            var extL = Walled(w, emb, i + dz, j - dx, dx, dz) ? 0 : Return;
            var extR = Walled(w, emb, i - dz, j + dx, dx, dz) ? 0 : Return;
            // Where a highland lane goes on over the water it has no quay: its bridge stands on a stone foot of its own.
            if (w.snowland && w.F(i + dx, j + dz) == Feature.Path) continue;
            var r = new Noise.Rng(Grid.Hash(i, j, side + 300) + 0.0001f);
            var a = new Vector3(cx + 0.5f * dx + 0.5f * dz, 0, cz + 0.5f * dz - 0.5f * dx);
            Wall(g, a, new Vector3(-dz, 0, dx), new Vector3(dx, 0, dz), t.HeightAt(cx, cz), extL, extR, ref r, bridged);
        }
    }

    /// <summary>All that the walls of some cells are made of but the bridges that land on them, as a number; 0 where there are none.</summary>
    public static long Print(World w, byte[] emb, IslandTerrain t, IntRect cells)
    {
        var h = new Fold();
        var any = false;
        foreach (var (i, j, side) in Edges(w, emb, cells))
        {
            var (dx, dz) = Sides[side];
            any = true;
            h.Add(side + 4 * (i + Grid.N * j));
            h.Add((Walled(w, emb, i + dz, j - dx, dx, dz) ? 1 : 0) + (Walled(w, emb, i - dz, j + dx, dx, dz) ? 2 : 0) + (w.snowland && w.F(i + dx, j + dz) == Feature.Path ? 4 : 0));
            h.Add(t.HeightAt(Grid.CellX(i), Grid.CellZ(j)));
        }
        return any ? h.Value : 0;
    }

    /// <summary>Every wall of the map, by its cell and the side of it.</summary>
    public static IEnumerable<(int i, int j, int side)> Edges(World w, byte[] emb) => Edges(w, emb, w.area);

    static IEnumerable<(int i, int j, int side)> Edges(World w, byte[] emb, IntRect cells)
    {
        for (var j = cells.YMin; j < cells.YMax; j++)
            for (var i = cells.XMin; i < cells.XMax; i++)
            {
                if (emb[i + Grid.N * j] == 0) continue;
                for (var side = 0; side < 4; side++)
                    if (Walled(w, emb, i, j, Sides[side].X, Sides[side].Z)) yield return (i, j, side);
            }
    }

    /// <summary>Whether the wall on that side goes on in the given cell.</summary>
    public static bool Walled(World w, byte[] emb, int i, int j, int dx, int dz) =>
        w.Inside(i, j) && emb[i + Grid.N * j] != 0 && w.G(i + dx, j + dz) == Ground.Water;

    /// <summary>One wall from a along tan, facing n.</summary>
    public static void Wall(GeoBuilder g, Vector3 a, Vector3 tan, Vector3 n, float top, float extL, float extR, ref Noise.Rng r, Func<Vector3, bool>? bridged)
    {
        var yaw = (MathF.Atan2(tan.X, tan.Z) - MathF.PI / 2) * Maths.Degrees;
        var length = 1 + extR;

        // Courses of stones from below the coping down under the water
        var h = top - 0.06f;
        var foot = top > Highest ? h - Rim : -0.85f;
        for (var course = 0; h > foot; course++)
        {
            var tall = 0.12f + 0.07f * r.Next();
            var middle = h - tall / 2;
            var lean = 0.07f + 0.07f * (top - middle);
            var s = -extL - 0.2f * r.Next() * (course % 2);
            var moss = middle > -0.14f && middle < 0.1f;
            while (s < length)
            {
                var stone = MathF.Min(0.24f + 0.26f * r.Next(), length - s);
                if (stone < 0.08f) break;
                var deeper = r.Next();
                var proud = r.Next();
                float s0 = s, s1 = s + stone;
                s += stone;
                if (!Trim(bridged, a, tan, n * (lean - 0.02f) + new Vector3(0, middle, 0), ref s0, ref s1)) continue;

                var q = r.Next();
                var colour = Geo.Mix(Geo.Mix(Stone, StoneWarm, 2 * q - 1), StoneCool, 1 - 2 * q);
                colour = Geo.Vary(colour, r.Next(), 0.1f);
                if (moss) colour = Geo.Mix(colour, Moss, 0.35f + 0.35f * r.Next());
                else if (middle <= -0.14f) colour = Geo.Mix(colour, Wet, 0.55f);

                var depth = 0.24f + 0.08f * deeper;
                var centre = a + tan * ((s0 + s1) / 2) + n * (lean + 0.03f * (proud - 0.5f) - depth / 2);
                centre.Y = middle;
                var pitch = 3 * (r.Next() - 0.5f);
                var turn = yaw + 3 * (r.Next() - 0.5f);
                var roll = 3 * (r.Next() - 0.5f);
                g.Box(Matrix4x4.TRS(centre, Rotation.Euler(pitch, turn, roll), new Vector3(s1 - s0 - 0.014f, tall - 0.012f, depth)), colour, 0);
            }
            h -= tall;
        }

        // Coping slabs
        for (var s = -extL; s < length;)
        {
            var slab = MathF.Min(0.45f + 0.35f * r.Next(), length - s);
            if (slab < 0.1f) break;
            float s0 = s, s1 = s + slab;
            s += slab;
            if (!Trim(bridged, a, tan, n * 0.05f + new Vector3(0, top, 0), ref s0, ref s1)) continue;
            var centre = a + tan * ((s0 + s1) / 2) - n * 0.06f;
            centre.Y = top - 0.005f + 0.01f * (r.Next() - 0.5f);
            var turn = yaw + 1.5f * (r.Next() - 0.5f);
            var colour = Geo.Vary(Coping, r.Next(), 0.07f);
            g.Box(Matrix4x4.TRS(centre, Rotation.Euler(0, turn, 0), new Vector3(s1 - s0 - 0.012f, 0.075f, 0.36f)), colour, 0);
        }
    }

    /// <summary>Shortens a stone so that it stays off bridge landings; false when nothing is left of it.</summary>
    public static bool Trim(Func<Vector3, bool>? bridged, Vector3 a, Vector3 tan, Vector3 off, ref float s0, ref float s1)
    {
        if (bridged is null) return true;
        if (Cut((s0 + s1) / 2)) return false;
        if (Cut(s0)) s0 = Boundary(s0, (s0 + s1) / 2) + 0.01f;
        if (Cut(s1)) s1 = Boundary(s1, (s0 + s1) / 2) - 0.01f;
        return s1 - s0 > 0.04f;

        bool Cut(float s) => bridged(a + tan * s + off);

        float Boundary(float taken, float free)
        {
            for (var i = 0; i < 8; i++)
            {
                var middle = (taken + free) / 2;
                if (Cut(middle)) taken = middle; else free = middle;
            }
            return free;
        }
    }
}
