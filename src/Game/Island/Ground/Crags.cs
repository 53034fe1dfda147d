namespace Reedhaven;

/// <summary>The rock of all steep ground, in squares that are made again when something in them changed.</summary>
sealed class Crags(IslandTerrain terrain)
{
    /// <summary>Cells along the side of a square, and squares along the side of the map.</summary>
    public const int Cells = 4, Side = Grid.N / Cells;

    readonly List<(int Square, ulong Print)> changed = [];
    readonly ulong[] prints = new ulong[Side * Side];
    readonly Mesh?[] made = new Mesh?[Side * Side];

    /// <summary>Makes the rock around a rectangle of changed vertices.</summary>
    public void Update(IslandTerrain.Window r, Action<int, Mesh?> show)
    {
        changed.Clear();
        for (var j = Square(r.Z0 - 2); j <= Square(r.Z1 + 2); j++)
            for (var i = Square(r.X0 - 2); i <= Square(r.X1 + 2); i++)
            {
                var square = i + Side * j;
                var print = terrain.RockPrint(square);
                if (print != prints[square]) changed.Add((square, print));
            }
        Parallel.For(0, changed.Count, n => made[n] = changed[n].Print == 0 ? null : CragMesher.Make(terrain, changed[n].Square));
        for (var n = 0; n < changed.Count; n++)
        {
            var (square, print) = changed[n];
            show(square, made[n]);
            made[n] = null;
            // Only what is shown counts as done.
            prints[square] = print;
        }

        static int Square(int v) => Math.Clamp(v / (4 * Cells), 0, Side - 1);
    }
}
