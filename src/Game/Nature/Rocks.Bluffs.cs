namespace Reedhaven;

// Where the land breaks off into the water it ends in ledges of rock, with small beaches between.
public static partial class Rocks
{
    /// <summary>So many points on either side tell whether the land breaks off.</summary>
    const int Stretch = 3;

    /// <summary>Over so many points on either side a coast changes from rock to sand.</summary>
    const int RunOut = 4;

    /// <summary>How rocky a coast is: blocks follow shelves, and shelves beaches.</summary>
    static float Rough(float x, float z) => Noise.Value2(0.34f * x, 0.34f * z, 224);

    /// <summary>1 in narrow water, 0 on the open sea.</summary>
    static float Sheltered(IslandTerrain t, float x, float z) => Maths.SmoothStep(0.36f, 0.26f, t.OpenAt(x + 48, z + 48));

    /// <summary>Builds the rim of all land that breaks off and that nobody has built on, with the looks of the ground.</summary>
    public static void BuildBluffs(World w, IslandTerrain t, List<(int i, int j)> coast, GeoBuilder g)
    {
        var breaks = new bool[Grid.N * Grid.N];
        foreach (var (i, j) in coast) breaks[i + Grid.N * j] = true;
        var mouths = Streams.Paths(w).ConvertAll(path => path[^1]);
        var shore = new List<Cut>();
        new Contour(t, 0.02f, (x, z) => breaks[x / Grid.Sub + Grid.N * (z / Grid.Sub)]).Chains((points, _) =>
        {
            var line = Contour.Smooth(points, 2);
            var cuts = new Cut[line.Length];
            var steep = new float[line.Length];
            for (var j = 0; j < line.Length; j++) steep[j] = Steep(t, line, j);
            for (var j = 0; j < line.Length; j++) cuts[j] = new Cut(t, line, steep, j, mouths);
            var turns = Array.ConvertAll(cuts, static cut => new Vector3(cut.Outward, cut.Rock));
            for (var j = 0; j < line.Length; j++) cuts[j] = cuts[j].Among(Contour.Around(line, turns, j, RunOut));
            Ledges(g, t, cuts);
            shore.AddRange(cuts);
        });
        Beach.Build(g, t, shore);
    }

    /// <summary>1 where the ground breaks off within a quarter of a unit.</summary>
    static float Steep(IslandTerrain t, Vector2[] line, int j)
    {
        var way = 0.13f * Contour.Way(line, j);
        return Maths.SmoothStep(0.50f, 0.65f, MathF.Abs(t.HeightAt(line[j].X + way.Y, line[j].Y - way.X) - t.HeightAt(line[j].X - way.Y, line[j].Y + way.X)));
    }

    /// <summary>A cut through the rim of the land.</summary>
    internal readonly record struct Cut
    {
        public Vector2 At { get; }
        /// <summary>The way to the water.</summary>
        public Vector2 Outward { get; private init; }
        /// <summary>1 where the land breaks off steeply, 0 where it slopes down by itself.</summary>
        public float Stands { get; }
        /// <summary>1 for rock, 0 for sand.</summary>
        public float Rock { get; private init; }
        /// <summary>The height of the land behind it.</summary>
        public float High { get; }
        /// <summary>1 where a stream leaps into the sea.</summary>
        public float Mouth { get; }

        public float Sandy => Stands * (1 - Rock);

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
            Rock = MathF.Max(MathF.Max(Maths.SmoothStep(0.42f, 0.48f, Rough(p.X, p.Y) + 0.15f * Maths.Clamp(bulge, -1, 1)), Sheltered(t, p.X, p.Y)), MathF.Min(1, 2 * Mouth));

            float Height(float away) => t.HeightAt(p.X + away * outward.X, p.Y + away * outward.Y);
        }

        /// <summary>The same cut in a coast that turns and changes slowly.</summary>
        /// <param name="mean">The way outwards and the rock of the coast around it.</param>
        public Cut Among(Vector3 mean) => this with { Outward = Maths.Normalise(new Vector2(mean.X, mean.Y)), Rock = mean.Z };
    }
}
