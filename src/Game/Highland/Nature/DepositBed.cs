namespace Reedhaven;

/// <summary>
/// The ground that the stones of one cell can reach: two cells to each side. It holds all that decides how they lie, so stones
/// are built anew only where it differs.
/// </summary>
/// <param name="Free">One bit for each cell without water, buildings or anything else painted.</param>
/// <param name="Till">One bit for each free cell of moraine.</param>
/// <param name="Heights">A hash of the heights of all these cells.</param>
public readonly record struct DepositBed(int X, int Z, uint Free, uint Till, IslandTerrain Ground, int Heights)
{
    public const int Reach = 2, Side = 2 * Reach + 1;
    public const uint All = (1u << Side * Side) - 1;

    public Vector3 At(float x, float z) => new(x, Ground.MeshHeightAt(x, z), z);

    public Vector3 Normal(float x, float z) => Ground.MeshNormalAt(x, z, 0.06f);

    /// <summary>All cells around a point are free.</summary>
    public bool Clear(float x, float z, float reach)
    {
        for (var j = Grid.Cell(z - reach); j <= Grid.Cell(z + reach); j++)
            for (var i = Grid.Cell(x - reach); i <= Grid.Cell(x + reach); i++)
                if (!Has(Free, i, j)) return false;
        return true;
    }

    public bool Moraine(float x, float z) => Has(Till, Grid.Cell(x), Grid.Cell(z));

    bool Has(uint cells, int i, int j)
    {
        var (a, b) = (i - X + Reach, j - Z + Reach);
        return a is >= 0 and < Side && b is >= 0 and < Side && (cells >> (a + Side * b) & 1) != 0;
    }
}

/// <summary>Looks up the beds of many cells, and the heights of each cell once.</summary>
sealed class DepositSurvey(World w, IslandTerrain t, DetailPlan plan)
{
    readonly int?[] heights = new int?[Grid.N * Grid.N];

    public bool Open(int x, int z) => w.Inside(x, z) && w.G(x, z) == Ground.Land && w.F(x, z) == Feature.None && !plan.cells.Contains(x + Grid.N * z);

    public DepositBed Bed(int x, int z)
    {
        uint free = 0, till = 0;
        var hash = 17;
        var bit = 1u;
        for (var b = z - DepositBed.Reach; b <= z + DepositBed.Reach; b++)
            for (var a = x - DepositBed.Reach; a <= x + DepositBed.Reach; a++, bit <<= 1)
            {
                if (!w.Inside(a, b)) continue;
                var k = a + Grid.N * b;
                hash = unchecked(31 * hash + (heights[k] ??= plan.Ground(k)));
                if (!Open(a, b)) continue;
                free |= bit;
                if (w.BiomeAt(a, b) == CellBiome.Moraine) till |= bit;
            }
        return new DepositBed(x, z, free, till, t, hash);
    }
}
