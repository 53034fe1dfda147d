using System.IO.Hashing;
using System.Runtime.InteropServices;

namespace Reedhaven;

/// <summary>Where the land breaks off into the water it ends in ledges of rock, with small beaches between. This is a piece of such a coast.</summary>
public sealed partial class Bluffs
{
    /// <summary>So many points on either side tell whether the land breaks off.</summary>
    const int Stretch = 3;

    /// <summary>Over so many points on either side a coast changes from rock to sand.</summary>
    const int RunOut = 4;

    /// <summary>Less sand than this lies under water.</summary>
    const float Bare = 0.2f;

    readonly IslandTerrain t;
    readonly IntRect cells;

    /// <summary>The rim of the land in these cells and as far around them as it has a say in their beaches.</summary>
    readonly List<Cut> rim = [];

    readonly List<Block> blocks = [];

    /// <summary>The cells of the coast whose ground shows in this piece, and a number for all that it is made of but their colours.</summary>
    List<(int i, int j)> land = [];
    long shape;

    /// <summary>For each cell a number for the beaches that reach into it, 0 where none does.</summary>
    long[] sand = [];

    Bluffs(IslandTerrain t, IntRect cells) => (this.t, this.cells) = (t, cells);

    public bool Empty => blocks.Count == 0 && !rim.Exists(static cut => cut.Sandy > 0);

    /// <summary>Follows the rim of all land that breaks off and that nobody has built on, and cuts it into square pieces, row by row.</summary>
    /// <param name="size">The cells along a side of a piece.</param>
    public static Bluffs[] Trace(World w, IslandTerrain t, List<(int i, int j)> coast, int size)
    {
        var side = Grid.N / size;
        var pieces = new Bluffs[side * side];
        for (var n = 0; n < pieces.Length; n++) pieces[n] = new Bluffs(t, new IntRect(n % side * size, n / side * size, size, size));

        var breaks = new bool[Grid.N * Grid.N];
        foreach (var (i, j) in coast) breaks[i + Grid.N * j] = true;
        var mouths = Streams.Paths(w).ConvertAll(path => path[^1]);
        new Contour(t, 0.02f, (x, z) => breaks[x / Grid.Sub + Grid.N * (z / Grid.Sub)]).Chains((points, _) =>
        {
            var line = Contour.Smooth(points, 2);
            var cuts = new Cut[line.Length];
            var steep = new float[line.Length];
            for (var j = 0; j < line.Length; j++) steep[j] = Steep(t, line, j);
            for (var j = 0; j < line.Length; j++) cuts[j] = new Cut(t, line, steep, j, mouths);
            var turns = Array.ConvertAll(cuts, static cut => new Vector3(cut.Outward, cut.Rock));
            for (var j = 0; j < line.Length; j++) cuts[j] = cuts[j].Among(Contour.Around(line, turns, j, RunOut));

            foreach (var cut in cuts)
                for (var j = Piece(cut.At.Y - Beach.Told); j <= Piece(cut.At.Y + Beach.Told); j++)
                    for (var i = Piece(cut.At.X - Beach.Told); i <= Piece(cut.At.X + Beach.Told); i++) pieces[i + side * j].rim.Add(cut);
            foreach (var block in Blocks(cuts)) pieces[Piece(block.Start.X) + side * Piece(block.Start.Y)].blocks.Add(block);
        });
        foreach (var piece in pieces)
            if (!piece.Empty) piece.Settle(coast);
        return pieces;

        int Piece(float x) => Grid.CellOnMap(x) / size;
    }

    public bool Holds(int i, int j) => cells.Contains(i, j);

    /// <summary>A number for the beaches that reach into a cell of this piece, 0 where none does.</summary>
    public long Sand(int i, int j) => sand.Length == 0 ? 0 : sand[i - cells.XMin + cells.Width * (j - cells.YMin)];

    /// <summary>Whether there is sand at a point of this piece where the map has water.</summary>
    public bool Sandy(float x, float z)
    {
        if (Sand(Grid.CellOnMap(x), Grid.CellOnMap(z)) == 0) return false;
        foreach (var cut in rim)
            if (cut.Sandy > Bare && Vector2.Distance(cut.At, new Vector2(x, z)) < Beach.WidthOf(cut.Sandy)) return true;
        return false;
    }

    /// <summary>How high the sand lies at a point of this piece, far below everything where none does.</summary>
    public float SandAt(float x, float z) => Beach.HeightAt(rim, x, z);

    /// <summary>Finds the ground under a piece that has all its rim and blocks.</summary>
    void Settle(List<(int i, int j)> coast)
    {
        var beside = Maths.Ceil(Beach.Told);
        var around = IntRect.Between(cells.XMin - beside, cells.YMin - beside, cells.XMax + beside, cells.YMax + beside);
        land = coast.FindAll(cell => around.Contains(cell.i, cell.j));
        var h = new Fold();
        h.Add((long)XxHash3.HashToUInt64(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(rim))));
        foreach (var block in blocks)
        {
            h.Add(block.Start.X);
            h.Add(block.Start.Y);
            h.Add(block.Cuts.Length + 8 * block.Row);
        }
        h.Add(PrintGround(t, land));
        shape = h.Value;

        foreach (var cut in rim)
        {
            if (cut.Sandy <= Bare) continue;
            if (sand.Length == 0) sand = new long[cells.Width * cells.Height];
            var wide = Beach.WidthOf(cut.Sandy);
            for (var j = Grid.Cell(cut.At.Y - wide); j <= Grid.Cell(cut.At.Y + wide); j++)
                for (var i = Grid.Cell(cut.At.X - wide); i <= Grid.Cell(cut.At.X + wide); i++)
                    if (Holds(i, j))
                    {
                        ref var own = ref sand[i - cells.XMin + cells.Width * (j - cells.YMin)];
                        own = HashCode.Combine(own, cut.At, cut.Sandy);
                    }
        }
    }

    /// <summary>All that the shapes of broken coasts come from, as a number: while it stays, they need not be traced again.</summary>
    public static long Print(World w, IslandTerrain t, List<(int i, int j)> coast)
    {
        var h = new Fold();
        foreach (var (i, j) in coast)
        {
            h.Add(i + Grid.N * j);
            h.Add(Sheltered(t, Grid.CellX(i), Grid.CellZ(j)));
        }
        h.Add(PrintGround(t, coast));
        foreach (var path in Streams.Paths(w))
        {
            h.Add(path[^1].X);
            h.Add(path[^1].Z);
        }
        return h.Value;
    }

    /// <summary>A beach runs far out on the bed, but ends on the next cell of the land.</summary>
    static long PrintGround(IslandTerrain t, List<(int i, int j)> coast) => t.ShapePrint(coast, Maths.Ceil(Beach.Reach), inland: 1);

    /// <summary>All that this piece is made of, as a number; 0 where there is nothing. Only at the rim itself it goes over into the land's colours.</summary>
    public long Print() => Empty ? 0 : shape ^ t.LookPrint(land, 0);

    public void Build(GeoBuilder g)
    {
        foreach (var block in blocks) Build(g, block);
        Beach.Build(g, t, cells, rim);
    }

    /// <summary>1 in narrow water, 0 on the open sea.</summary>
    static float Sheltered(IslandTerrain t, float x, float z) => Maths.SmoothStep(0.36f, 0.26f, t.OpenAt(x + 48, z + 48));

    /// <summary>1 where the ground breaks off within a quarter of a unit.</summary>
    static float Steep(IslandTerrain t, Vector2[] line, int j)
    {
        var way = 0.13f * Contour.Way(line, j);
        return Maths.SmoothStep(0.50f, 0.65f, MathF.Abs(t.HeightAt(line[j].X + way.Y, line[j].Y - way.X) - t.HeightAt(line[j].X - way.Y, line[j].Y + way.X)));
    }

    /// <summary>A cut through the rim of the land.</summary>
    internal readonly record struct Cut
    {
        public Vector2 At { get; private init; }
        /// <summary>The way to the water.</summary>
        public Vector2 Outward { get; private init; }
        /// <summary>1 where the land breaks off steeply, 0 where it slopes down by itself.</summary>
        public float Stands { get; }
        /// <summary>1 for rock, 0 for sand.</summary>
        public float Rock { get; private init; }
        /// <summary>The height of the land behind it.</summary>
        public float High { get; private init; }
        /// <summary>1 where a stream leaps into the sea.</summary>
        public float Mouth { get; }

        /// <summary>Between rocks that stand close together sand does not stay.</summary>
        public float Sandy => Stands * Maths.SmoothStep(0.3f, 1, 1 - Rock);

        /// <param name="steep">How steeply the land breaks off at each point of the line.</param>
        public Cut(IslandTerrain t, Vector2[] line, float[] steep, int j, List<Vector3> mouths)
        {
            var p = At = line[j];
            var way = Contour.Way(line, j);
            var outward = new Vector2(-way.Y, way.X);
            if (Height(0.3f) > Height(-0.3f)) outward = -outward;
            Outward = outward;
            // A step or two in a gentle shore are no cliff.
            var sum = 0f;
            for (var o = -Stretch; o <= Stretch; o++) sum += steep[Math.Clamp(j + o, 0, line.Length - 1)];
            Stands = Maths.SmoothStep(0.55f, 0.85f, sum / (2 * Stretch + 1)) * Contour.Whole(line, j);
            High = MathF.Min(MathF.Max(Height(-0.25f), Height(-0.42f)), 0.6f);
            // Where a stream leaps into the sea it has worn the rock away.
            foreach (var at in mouths) Mouth = MathF.Max(Mouth, Maths.SmoothStep(0.40f, 0.25f, Vector2.Distance(p, new Vector2(at.X, at.Z))));
            // Headlands are of rock, and sand gathers in bays, but only where there are waves.
            var bulge = Vector2.Dot(p - 0.5f * (line[Contour.Beside(line, j, -6)] + line[Contour.Beside(line, j, 6)]), outward);
            Rock = MathF.Max(MathF.Max(Maths.SmoothStep(0.42f, 0.48f, Rocks.Rough(p.X, p.Y) + 0.15f * Maths.Clamp(bulge, -1, 1)), Sheltered(t, p.X, p.Y)), MathF.Min(1, 2 * Mouth));

            float Height(float away) => t.HeightAt(p.X + away * outward.X, p.Y + away * outward.Y);
        }

        /// <summary>A cut at a place between the numbers of two others.</summary>
        public static Cut Between(ReadOnlySpan<Cut> cuts, float place)
        {
            var from = Math.Min((int)place, cuts.Length - 2);
            var f = place - from;
            Cut a = cuts[from], b = cuts[from + 1];
            return a with
            {
                At = Vector2.Lerp(a.At, b.At, f), Outward = Vector2.Lerp(a.Outward, b.Outward, f), High = Maths.Lerp(a.High, b.High, f),
            };
        }

        /// <summary>The same cut in a coast that turns and changes slowly.</summary>
        /// <param name="mean">The way outwards and the rock of the coast around it.</param>
        public Cut Among(Vector3 mean) => this with { Outward = Maths.Normalise(new Vector2(mean.X, mean.Y)), Rock = mean.Z };
    }
}
