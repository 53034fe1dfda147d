namespace Reedhaven;

public static partial class Houses
{
    /// <summary>The cells of a yard in the order in which they were found. Two yards are equal when all their cells are.</summary>
    sealed class YardCells(List<int> cells) : IEquatable<YardCells>
    {
        readonly int[] cells = [.. cells];

        public int Count => cells.Length;
        public ReadOnlySpan<int> All => cells;
        public bool Equals(YardCells? other) => other is not null && cells.AsSpan().SequenceEqual(other.cells);
        public override bool Equals(object? other) => Equals(other as YardCells);
        public override int GetHashCode() => cells[0];
    }

    /// <summary>The paving of a courtyard, a tree, a well, and something to look at. The frame lies at the height of its floor.</summary>
    static void YardInside(HouseParts P, Matrix4x4 T, Rand r, (YardCells cells, byte yard, bool painted, bool grand, IslandTerrain t, int ground) site)
    {
        var court = site.yard == Courtyard;
        var floor = T.W.Y;
        var middle = Vector2.Zero;
        foreach (var k in site.cells.All)
        {
            middle += Centre(k % Grid.N, k / Grid.N) / site.cells.Count;
            if (court) PaveYard(P, k, floor, site.t, r);
        }

        var wanted = !site.painted;
        if (wanted && !court) wanted = r.N() < 0.7f;
        else if (wanted && site.cells.Count == 1) wanted = r.N() < 0.6f;
        if (wanted)
        {
            var x = (r.N() - 0.5f) * 0.3f;
            var z = (r.N() - 0.5f) * 0.3f;
            var foot = At(middle + new Vector2(x, z));
            if (site.grand) foot.Y += Planter(P, foot, 0.5f, r);
            YardGreen(P, foot, court, r);
        }

        var aside = new Vector2(r.N() < 0.5f ? -0.3f : 0.3f, 0);
        aside.Y = r.N() < 0.5f ? -0.3f : 0.3f;
        if (P.kit[KitPart.Well] is not null && r.N() < (court ? 0.45f : 0.3f))
        {
            var opposite = middle - aside * (site.cells.Count == 1 ? 0.6f : 1);
            P.kit.Put(KitPart.Well, Matrix4x4.Identity, At(opposite), r.N() * 360, new Vector3(0.3f));
        }
        // In the narrow plot before a house its leaves would reach through the wall
        if (!court) PlantainAndJar(P, At(middle + 0.5f * aside), r);
        else if (!GardenRocks(P, At(middle + aside), r)) PlantainAndJar(P, At(middle + aside), r);

        // Courtyards are paved level; in front plots all stands on the ground
        Vector3 At(Vector2 p) => new(p.X, court ? floor : MathF.Max(site.t.HeightAt(p.X, p.Y), Grid.LandH), p.Y);
    }

    static void PaveYard(HouseParts P, int k, float floor, IslandTerrain t, Rand r)
    {
        var centre = Centre(k % Grid.N, k / Grid.N);
        var lowest = floor;
        for (var b = 0; b < 4; b++)
            for (var a = 0; a < 4; a++)
            {
                var (x, z) = (centre.X + 0.25f * a - 0.375f, centre.Y + 0.25f * b - 0.375f);
                var y = floor + 0.006f + 0.004f * r.N();
                var turn = (r.N() - 0.5f) * 0.02f;
                P.paving.Slab(new Vector3(x, y, z), new Vector2(0.236f), 0.012f, turn, Geo.Vary(YardStone, r.N(), 0.05f));
                lowest = MathF.Min(lowest, t.HeightAt(x, z));
            }
        // On a slope the slabs lie on a stone bed
        if (floor - lowest > 0.01f) P.stone.Box(Geo.Mat(centre.X, (floor + lowest) / 2 - 0.01f, centre.Y, 1, floor - lowest + 0.02f, 1), Stone);
    }

    /// <summary>A pine, a plum or a small broadleaf tree.</summary>
    static void YardGreen(HouseParts P, Vector3 foot, bool court, Rand r)
    {
        var tall = r.N();
        var grows = r.Fork();
        var kind = r.N();
        if (kind < 0.4f)
        {
            Trees.YardTree(P.timber, P.leaves, foot, kind < 0.1f, court ? 1.7f : 1.3f, ref grows, P.crowns);
            return;
        }
        var length = court ? tall * 0.35f + 0.95f : tall * 0.25f + 0.6f;
        Trees.RootFlare(P.timber, foot, 0.05f, Bark);
        var azimuth = MathF.Tau * r.N();
        var elevation = 1.4507964f - 0.12f * r.N();
        var tip = Trees.Limb(P.timber, foot, length, 0.05f, 0.032f, azimuth, elevation, ref grows, Bark, 1, 0);
        Trees.Fork(P.timber, tip, court ? 0.22f : 0.16f, 0.03f, ref grows, Bark);
        var palette = Trees.ShellPalettes[(int)(3 * r.N()) % 3];
        var (wide, high, leaves) = court ? (0.42f, 0.34f, 90) : (0.3f, 0.26f, 55);
        Trees.Shrub(P.leaves, tip + new Vector3(0, 0.05f, 0), wide, high, leaves, palette, grows, foot.Y + length / 2);
    }

    /// <summary>A scholar's rock, perhaps with a tray garden, or two plain rocks. False when the yard gets none.</summary>
    static bool GardenRocks(HouseParts P, Vector3 at, Rand r)
    {
        if (P.kit[KitPart.Taihu] is not null && r.N() < 0.7f)
        {
            var turn = r.N() * 360;
            P.kit.Put(KitPart.Taihu, Matrix4x4.Identity, at, turn, new Vector3(0.42f + 0.14f * r.N()));
            if (P.kit[KitPart.RockGarden] is not null && r.N() < 0.5f)
                P.kit.Put(KitPart.RockGarden, Matrix4x4.Identity, at + new Vector3(0.16f, 0, 0.1f), r.N() * 360, new Vector3(0.22f));
            return true;
        }
        if (Rocks.Meshes is not { Length: > 0 } rocks || r.N() >= 0.6f) return false;

        // One that is not too slender
        var rock = Any();
        for (var tries = 0; tries < 8 && Slender(rock.Bounds.Size); tries++) rock = Any();
        var scale = MathF.Min(0.32f / MathF.Max(rock.Bounds.Size.Y, 0.01f), 0.45f / MathF.Max(rock.Bounds.Size.X, rock.Bounds.Size.Z));
        Stand(at, new Vector3(0.8f, 1.4f, 0.8f) * scale, GardenRock);
        Stand(at + new Vector3(0.12f, 0, 0.06f), new Vector3(0.5f * scale), GardenRockDark);
        return true;

        Mesh Any() => Of(r, rocks);

        static bool Slender(Vector3 size) => MathF.Min(size.X, size.Z) < 0.45f * MathF.Max(size.X, size.Z);

        void Stand(Vector3 p, Vector3 size, Color colour)
        {
            var turn = r.N() * MathF.Tau;
            P.stone.Add(rock, Geo.Mat(p.X, p.Y - rock.Bounds.Min.Y * size.Y, p.Z, size.X, size.Y, size.Z, turn), Geo.Vary(colour, r.N(), 0.06f));
        }
    }

    static void PlantainAndJar(HouseParts P, Vector3 at, Rand r)
    {
        var plant = r.Fork();
        WaterPlants.Plantain(P.paint, Matrix4x4.Identity, at, ref plant);
        P.paint.Add(Geo.Cyl16, Geo.Mat(at.X + 0.14f, at.Y + 0.05f, at.Z + 0.1f, 0.06f, 0.1f, 0.06f), Jar);
        P.paint.Add(Geo.Cyl16Closed, Geo.Mat(at.X + 0.14f, at.Y + 0.1f, at.Z + 0.1f, 0.066f, 0.012f, 0.066f), JarRim);
    }

    /// <summary>The imported stone bed. Returns the height at which a plant stands in it, 0 without one.</summary>
    public static float Planter(HouseParts P, Vector3 at, float width, Rand r)
    {
        if (A("Flowerbed1") is not { } bed) return 0;
        var scale = width / bed.Bounds.Size.X;
        var turn = r.N() * MathF.Tau;
        P.stone.Add(bed, Geo.Mat(at.X, at.Y, at.Z, scale, 0.55f * scale, scale, turn), Geo.Vary(PlinthStone, r.N(), 0.05f));
        return 0.8f * 0.55f * scale * bed.Bounds.Size.Y;
    }
}
