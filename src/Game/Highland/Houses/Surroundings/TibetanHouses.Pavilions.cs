using System.Globalization;

namespace Reedhaven;

// What the pavilion tool paints in the highland
static partial class TibetanHouses
{
    /// <summary>The kinds in the order in which they follow each other over the map, and how high each stands.</summary>
    static readonly (string name, float height, Action<HouseParts, Matrix4x4, Noise.Rng, bool> build)[] pavilions =
    [
        (Called.WhiteStupa,   1.55f, BuildWhiteStupa),
        (Called.PrayerWheels, 1.35f, BuildPrayerPavilion),
        (Called.IncenseAltar, 1.35f, BuildSangPavilion),
        (Called.ManiStones,   1.35f, BuildManiCairnPavilion),
        (Called.TeaShelter,   1.35f, BuildTeaCanopyPavilion),
        (Called.BellPavilion, 1.55f, BuildBellDrumPavilion),
    ];

    internal static readonly EditTab[] PavilionChoices =
        [new("", [new("样式", [""], [.. pavilions.Select(static (p, kind) => (p.name, kind.ToString(CultureInfo.InvariantCulture)))])])];

    readonly record struct PavilionSite(int Kind, bool Tight, string Slot, int Cell);

    static void Pavilions(World w, IslandTerrain t, DetailPlan plan)
    {
        var sheet = w.House("pavilions");
        for (var z = w.area.YMin; z < w.area.YMax; z++)
            for (var x = w.area.XMin; x < w.area.XMax; x++)
            {
                if (w.G(x, z) != Ground.Land || w.F(x, z) != Feature.Pavilion) continue;
                var slot = string.Create(CultureInfo.InvariantCulture, $"{Grid.Seed(x)}.{Grid.Seed(z)}");
                var kind = sheet.Pick(slot, 13 * z + 7 * x) + sheet.Pick(slot + "/seed", 0);
                var site = new PavilionSite(Maths.Mod(kind, pavilions.Length), HasBuiltNeighbour(w, x, z), slot, x + Grid.N * z);
                var chance = Grid.Hash(x, z, 811);
                plan.Add(BuildPavilion, Geo.Frame(Grid.CellX(x), LevelOf(w, x, z), Grid.CellZ(z), Front(w, x, z, chance)), chance, site);
            }
    }

    /// <summary>The height on which a cell's building stands.</summary>
    static float LevelOf(World w, int x, int z) => MathF.Max(w.CentreHeight(x, z), Grid.LandH);

    /// <summary>A house or pavilion stands on one of the eight cells around.</summary>
    public static bool HasBuiltNeighbour(World w, int i, int j)
    {
        for (var z = j - 1; z <= j + 1; z++)
            for (var x = i - 1; x <= i + 1; x++)
                if ((x != i || z != j) && w.Inside(x, z) && w.F(x, z) is Feature.House or Feature.Pavilion) return true;
        return false;
    }

    /// <summary>The turn towards a path beside the cell, or else to the side that chance names.</summary>
    static float Front(World w, int x, int z, float chance)
    {
        var drawn = (int)(4 * new Noise.Rng(chance + 0.0001f).Next()) % 4;
        for (var n = drawn; n < drawn + 4; n++)
        {
            var (dx, dz) = Houses.Sides[n % 4];
            if (w.F(x + dx, z + dz) == Feature.Path) return n % 4 * MathF.PI / 2;
        }
        return drawn * MathF.PI / 2;
    }

    static void BuildPavilion(HouseParts P, Matrix4x4 T, Houses.Rand r, PavilionSite site)
    {
        var (name, height, build) = pavilions[site.Kind];
        // The first draw has chosen its front
        r.N();
        build(P, T, r.Stream, site.Tight);
        P.placed.Add(new Houses.Placed
        {
            key = "pavilions",
            slot = site.Slot,
            kind = name,
            type = Houses.PlacedType.Pavilion,
            frame = T,
            size = new Vector3(0.98f, height, 0.98f),
            cells = [site.Cell],
        });
    }

    /// <summary>One of the same kinds at the end of a boardwalk; prayer wheels unless another is chosen.</summary>
    public static void LakePavilion(HouseParts P, Matrix4x4 T, int style, float seed) =>
        pavilions[Maths.Mod(style + 1, pavilions.Length)].build(P, T, new Noise.Rng(seed), true);

    /// <summary>A square plinth of dressed stones under a slab, deep enough for a slope.</summary>
    static void Plinth(HouseParts P, in Matrix4x4 F, float w, bool snow)
    {
        P.stone.Box(F, 0, -0.38f, 0, w, 0.4f, w, PlinthStone);
        SnowlandExtras.DockStone(P, F, 0, 0, w, w, -0.2f, 0.1f, 3);
        P.stone.Box(F, 0, 0.11f, 0, w - 0.05f, 0.045f, w - 0.05f, StoneLight);
        if (snow) SnowlandExtras.RoofSnow(P, F, new(0, 0.1315f, 0), w - 0.06f, w - 0.06f, 0.026f);
    }
}
