namespace Reedhaven;

/// <summary>Everything that is to stand between the houses, sorted into the chunks of the town.</summary>
public sealed class DetailPlan(IslandTerrain terrain, HouseParts furniture)
{
    readonly List<Detail>[] chunks = [.. Enumerable.Range(0, RowGate.Count).Select(_ => new List<Detail>())];

    /// <summary>Ground points (x, z) that are taken. Steps keep clear of what stands here before them.</summary>
    public readonly List<Vector2> occupied = [];

    /// <summary>The same in whole cells, which is how the highland counts.</summary>
    public readonly HashSet<int> cells = [];

    /// <summary>What stands already. Only the rows of houses are up to date.</summary>
    public IReadOnlyList<Houses.Placed> Standing { get; init; } = [];

    public IReadOnlyList<Detail> this[int chunk] => chunks[chunk];

    /// <summary>The scene supplies the piece.</summary>
    public bool Has(KitPart part) => furniture.kit[part] is not null;
    public bool Has(Good good) => furniture.goods?.Has(good) == true;

    public void Add(Action<HouseParts, Matrix4x4, Houses.Rand> build, Matrix4x4 frame, float seed) =>
        Chunk(frame).Add(new PlainDetail(build, frame, seed, Ground(frame)));

    /// <param name="choice">What else the builder must know. It is compared by value, so let it hold no list.</param>
    public void Add<T>(Action<HouseParts, Matrix4x4, Houses.Rand, T> build, Matrix4x4 frame, float seed, T choice) =>
        Chunk(frame).Add(new Detail<T>(build, frame, seed, Ground(frame), choice));

    /// <summary>A taken place lies closer than this to the point.</summary>
    public bool Occupied(Vector2 at, float distanceSquared)
    {
        foreach (var other in occupied)
            if (Vector2.DistanceSquared(other, at) < distanceSquared) return true;
        return false;
    }

    List<Detail> Chunk(in Matrix4x4 frame) => chunks[RowGate.ChunkOf(Grid.Cell(frame.W.X), Grid.Cell(frame.W.Z))];

    /// <summary>A hash of the heights a cell around the place.</summary>
    int Ground(in Matrix4x4 frame)
    {
        int x = Maths.Round((frame.W.X + Grid.N / 2) * Grid.Sub), z = Maths.Round((frame.W.Z + Grid.N / 2) * Grid.Sub);
        return Ground(x - Grid.Sub, z - Grid.Sub, 2 * Grid.Sub, 17);
    }

    /// <summary>A hash of the heights of whole cells. What lies on all of them has it among its choices.</summary>
    public int Ground(List<int> cells)
    {
        var hash = 17;
        foreach (var k in cells) hash = Ground(k % Grid.N * Grid.Sub, k / Grid.N * Grid.Sub, Grid.Sub, hash);
        return hash;
    }

    /// <summary>A hash of the heights of one cell.</summary>
    public int Ground(int cell) => Ground(cell % Grid.N * Grid.Sub, cell / Grid.N * Grid.Sub, Grid.Sub, 17);

    int Ground(int x, int z, int side, int hash)
    {
        for (var b = z; b <= z + side; b++)
            for (var a = x; a <= x + side; a++)
                hash = unchecked(hash * 31 + BitConverter.SingleToInt32Bits(terrain.HeightAtGrid(a, b)));
        return hash;
    }
}
