namespace Reedhaven;

// Where the land breaks off into the water it ends in a low face of broken rock, with small beaches between.
public static partial class Rocks
{
    /// <summary>From the bed over the rim to the land behind it: how far out each row of a face stands, and how high, 1 being the land.</summary>
    static readonly (float Out, float Up)[]
        cliff = [(0.36f, -0.60f), (0.30f, -0.05f), (0.25f, 0.35f), (0.22f, 0.40f), (0.17f, 0.94f), (-0.03f, 1.06f), (-0.34f, 0.90f)],
        beach = [(1.40f, -2.40f), (0.98f, -0.45f), (0.72f, 0.02f), (0.46f, 0.32f), (0.20f, 0.86f), (-0.08f, 1.08f), (-0.36f, 0.92f)];

    /// <summary>So many points on either side tell whether the land breaks off.</summary>
    const int Stretch = 5;

    /// <summary>Over so many points on either side a beach runs out into the rocks beside it.</summary>
    const int RunOut = 13;

    /// <summary>The weathering that tells the shader of stones that this one is cracked.</summary>
    const float Cleft = 0.35f;

    static readonly Color Sand = Geo.Hex("#d8c79a"), WetSand = Geo.Hex("#ab9d70"), Turf = Geo.Hex("#6f8f45");

    /// <summary>How rocky a coast is: blocks follow shelves, and shelves beaches.</summary>
    static float Rough(float x, float z) => Noise.Value2(0.34f * x, 0.34f * z, 224);

    /// <summary>1 in narrow water, 0 on the open sea.</summary>
    static float Sheltered(IslandTerrain t, float x, float z) => Maths.SmoothStep(0.36f, 0.26f, t.OpenAt(x + 48, z + 48));

    /// <summary>Builds the rim of all land that breaks off and that nobody has built on.</summary>
    public static void BuildBluffs(World w, IslandTerrain t, List<(int i, int j)> coast, GeoBuilder g)
    {
        var breaks = new bool[Grid.N * Grid.N];
        foreach (var (i, j) in coast) breaks[i + Grid.N * j] = true;
        var mouths = Streams.Paths(w).ConvertAll(path => path[^1]);
        new Contour(t, 0.02f, (x, z) => breaks[x / Grid.Sub + Grid.N * (z / Grid.Sub)]).Chains((line, first) => Bluff(g, t, Contour.Fine(Contour.Smooth(line, 1)), mouths, first));
    }

    static void Bluff(GeoBuilder g, IslandTerrain t, Vector2[] line, List<Vector3> mouths, int seed)
    {
        int rows = cliff.Length, block = 0, until = 0;
        var face = new Vector3[line.Length * rows];
        var cuts = new Cut[line.Length];
        for (var j = 0; j < line.Length; j++) cuts[j] = new Cut(t, line, j, mouths);
        var turns = Array.ConvertAll(cuts, cut => new Vector3(cut.Outward.X, cut.Outward.Y, cut.Rock));
        for (var j = 0; j < line.Length; j++)
        {
            // Some points in a row belong to one block of rock.
            if (j >= until) (block, until) = (block + 1, j + 2 + (int)(4 * Noise.Hash(block, seed, 233)));
            cuts[j] = cuts[j].Among(Around(turns, j, closed: line[0] == line[^1]));
            cuts[j].Shape(t, face.AsSpan(j * rows, rows), block + seed);
        }

        for (var j = 0; j < line.Length - 1; j++)
        {
            Cut a = cuts[j], b = cuts[j + 1];
            if (a.Stands <= 0 && b.Stands <= 0) continue;
            for (var k = 0; k < rows - 1; k++) Piece(j, k, a, b);
            if (a.Stands < 0.8f) continue;
            var r = new Noise.Rng(Noise.Hash(j, seed, 232) + 0.0001f);
            for (var n = (int)((2 + a.Rock) * r.Next()); n > 0; n--)
            {
                var at = Vector3.Lerp(face[(j + 1) * rows - 2], face[(j + 1) * rows - 1], r.Next());
                Fields.Tuft(g, at, new Vector3(a.Outward.X, 0.6f, a.Outward.Y), 0.07f + 0.06f * r.Next(), 6, Fields.Blade, ref r);
            }
        }

        void Piece(int j, int k, in Cut a, in Cut b)
        {
            // Behind the rim the meadow begins.
            bool inland = k == rows - 2, bare = MathF.Min(a.Rock, b.Rock) > 0.5f;
            var weathering = bare && !inland ? Cleft : Fields.Earth;
            int p = Corner(j, k, a), q = Corner(j + 1, k, b), r = Corner(j + 1, k + 1, b), s = Corner(j, k + 1, a);
            if (a.Left) (q, s) = (s, q);
            g.Triangle(p, q, r);
            g.Triangle(p, r, s);

            int Corner(int j, int k, in Cut cut)
            {
                var at = face[j * rows + k];
                var along = face[Math.Min(j + 1, line.Length - 1) * rows + k] - face[Math.Max(j - 1, 0) * rows + k];
                var up = face[j * rows + Math.Min(k + 1, rows - 1)] - face[j * rows + Math.Max(k - 1, 0)];
                var n = Maths.Normalise(Vector3.Cross(along, up));
                if (Vector3.Dot(n, new Vector3(cut.Outward.X, 0.8f, cut.Outward.Y)) < 0) n = -n;
                var shade = Noise.Value2(1.7f * at.X, 1.7f * at.Z + at.Y, 230);
                var light = Geo.Vary(Geo.Mix(Grey, Ochre, 0.25f * shade), shade, 0.15f);
                var meadow = Geo.Mix(Turf, Sand, Maths.SmoothStep(0.35f, 0.65f, t.SandAt(face[(j + 1) * rows - 1].X, face[(j + 1) * rows - 1].Z)));
                var stone = inland ? meadow : Weathered(light, light * 0.7f, at, n.Y, 0.4f);
                var sand = Geo.Mix(WetSand, Sand, (at.Y - 0.02f - 0.05f * shade) / 0.12f);
                // Sand lies in the hollows between the first rocks.
                var colour = Geo.Mix(sand, stone, Maths.SmoothStep(0.3f, 0.6f, cut.Rock + 0.5f * (Noise.Value2(4 * at.X, 4 * at.Z, 235) - 0.5f)));
                if (k == rows - 1) colour = meadow;
                return g.Corner(at, n, Sunk(colour, at.Y).WithAlpha(weathering), new Vector2(0.13f * j, 0.25f * k));
            }
        }
    }

    /// <summary>The mean of what lies around a point of a line; the nearer, the more it counts.</summary>
    static Vector3 Around(Vector3[] all, int j, bool closed)
    {
        var sum = Vector3.Zero;
        var weights = 0f;
        for (var o = -RunOut; o <= RunOut; o++)
        {
            var weight = RunOut + 1 - Math.Abs(o);
            sum += weight * all[closed ? Maths.Mod(j + o, all.Length - 1) : Math.Clamp(j + o, 0, all.Length - 1)];
            weights += weight;
        }
        return sum / weights;
    }

    /// <summary>What lies deep under the water has the colour of the bed.</summary>
    static Color Sunk(Color colour, float height)
    {
        var bed = Geo.Mix(IslandTerrain.Palette[2], IslandTerrain.Palette[3], Maths.SmoothStep(0.04f, 0.75f, -height));
        return Geo.Mix(colour, bed, Maths.SmoothStep(0, 0.3f, -height));
    }

    /// <summary>1 where the ground breaks off within a quarter of a unit.</summary>
    static float Steep(IslandTerrain t, Vector2[] line, int j)
    {
        var way = 0.13f * Contour.Way(line, j);
        return Maths.SmoothStep(0.50f, 0.65f, MathF.Abs(t.HeightAt(line[j].X + way.Y, line[j].Y - way.X) - t.HeightAt(line[j].X - way.Y, line[j].Y + way.X)));
    }

    /// <summary>A cut through the rim of the land.</summary>
    readonly struct Cut
    {
        public Vector2 Outward { get; private init; }
        /// <summary>Whether the water lies to the left of the line.</summary>
        public readonly bool Left;
        /// <summary>1 where the land breaks off steeply, 0 where it slopes down by itself.</summary>
        public readonly float Stands;
        /// <summary>1 for rock, 0 for sand.</summary>
        public float Rock { get; private init; }

        readonly Vector2 p;
        readonly float high, cove, mouth;

        public Cut(IslandTerrain t, Vector2[] line, int j, List<Vector3> mouths)
        {
            p = line[j];
            var way = Contour.Way(line, j);
            Outward = new Vector2(-way.Y, way.X);
            Left = Height(t, 0.3f) > Height(t, -0.3f);
            if (Left) Outward = -Outward;
            // A step or two in a gentle shore are no cliff.
            var steep = 0f;
            for (var o = -Stretch; o <= Stretch; o++) steep += Steep(t, line, Math.Clamp(j + o, 0, line.Length - 1));
            Stands = Maths.SmoothStep(0.55f, 0.85f, steep / (2 * Stretch + 1)) * Contour.Whole(line, j);
            high = MathF.Min(MathF.Max(Height(t, -0.25f), Height(t, -0.42f)), 0.6f);

            var rough = Rough(p.X, p.Y);
            cove = Maths.Clamp(6 * (0.5f - rough), 0.4f, 1);
            // Where a stream leaps into the sea it has worn the rock away.
            foreach (var at in mouths) mouth = MathF.Max(mouth, Maths.SmoothStep(0.40f, 0.25f, Vector2.Distance(p, new Vector2(at.X, at.Z))));
            // Sand gathers only where there are waves.
            Rock = MathF.Max(MathF.Max(Maths.SmoothStep(0.42f, 0.48f, rough), Sheltered(t, p.X, p.Y)), MathF.Min(1, 2 * mouth));
        }

        /// <summary>The same cut in a coast that turns and changes slowly; only rock has corners.</summary>
        /// <param name="mean">The way outwards and the rock of the coast around it.</param>
        public Cut Among(Vector3 mean) => this with { Rock = mean.Z, Outward = Maths.Normalise(Vector2.Lerp(new Vector2(mean.X, mean.Y), Outward, mean.Z)) };

        float Height(IslandTerrain t, float away) => t.HeightAt(p.X + away * Outward.X, p.Y + away * Outward.Y);

        /// <summary>Gives each row its place.</summary>
        public void Shape(IslandTerrain t, Span<Vector3> rows, int block)
        {
            var tall = 0.85f + 0.5f * MathF.Pow(Noise.Hash(block, 0, 229), 2);
            var bulge = 0.22f * (Noise.Value2(0.9f * p.X, 0.9f * p.Y, 227) - 0.5f);
            for (var k = 0; k < rows.Length; k++)
            {
                var moved = 0.16f * (Noise.Hash(block, k / 2, 228) - 0.5f) + 0.07f * (Noise.Value2(9 * p.X, 9 * p.Y + k, 234) - 0.5f);
                var at = Vector2.Lerp(new Vector2(beach[k].Out * cove, beach[k].Up * high), new Vector2(cliff[k].Out + moved, cliff[k].Up * high * tall), Rock);
                var away = (at.X + bulge) * (1 - 0.75f * mouth);
                // The last row ends in the ground, wherever that is.
                if (k == rows.Length - 1) at.Y = MathF.Max(at.Y, Height(t, away) - 0.03f);
                else if (k > 1) at.Y = MathF.Max(at.Y, MathF.Min(Height(t, away), high) + 0.05f - 0.035f * Rock);
                rows[k] = new Vector3(p.X + away * Outward.X, at.Y - 0.4f * mouth - 0.5f * (1 - Stands), p.Y + away * Outward.Y);
            }
        }
    }
}
