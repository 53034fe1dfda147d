/*
 * Scatters slabs of rock over the mountain flanks, at most two to a cell. Range goes through the
 * cells, keeps those whose height, slope and surroundings suit, and hands the direction and
 * steepness of the ground to a Flank. Flank.Ledge turns a point and three sizes into triangles,
 * which Face adds to the builder. One random sequence, seeded from the cell alone, runs through
 * both methods, so a draw added or left out shifts the later ones of that cell but none of its
 * neighbours'.
 */
namespace Reedhaven;

// Ledges of rock on the steep and open flanks of mountains
static partial class SnowlandRelief
{
    const int Sides = 7;

    static readonly Color slate = Geo.Hex("#6a6462"), split = Geo.Hex("#4b4748"), seam = Geo.Hex("#857d78"), snow = Geo.Hex("#e6e5e4");

    /// <summary>Lays the ledges of the whole map. Cells beside anything built or planted, or under a bridge, stay free.</summary>
    public static void Range(World w, IslandTerrain t, byte[] emb, GeoBuilder g, Func<Vector3, bool> bridged)
    {
        // The border of two cells keeps the neighbours that Free reads between 1 and Grid.N - 2.
        for (var j = 2; j <= Grid.N - 3; j++)
            for (var i = 2; i <= Grid.N - 3; i++)
            {
                if (w.BiomeAt(i, j) is CellBiome.Moraine or CellBiome.Fan) continue;
                float x = Grid.CellX(i), z = Grid.CellZ(j), h = t.HeightAt(x, z);
                if (h is < 0.83f or > 3.4f) continue;
                // Height gained over a run of 0.64 along each axis, so the vector points uphill.
                // The test of grade below also drops level ground, where rise / steep would divide
                // by zero.
                var rise = new Vector3(t.HeightAt(x + 0.32f, z) - t.HeightAt(x - 0.32f, z), 0, t.HeightAt(x, z + 0.32f) - t.HeightAt(x, z - 0.32f));
                float steep = rise.Length(), grade = steep / 0.64f;
                if (grade is < 0.28f or > 1.34f) continue;

                var r = new Noise.Rng(Grid.Hash(i, j, 821) + 0.0001f);
                // A chance from 0.04 to 0.43 that gathers ledges in patches: noise up to 0.3 gives
                // 0.04, 0.535 gives 0.235, and 0.77 or more gives 0.43.
                var many = 0.39f * Maths.Clamp01((Noise.Value2(0.21f * x + 2, 0.25f * z, 727) - 0.3f) / 0.47f) + 0.04f;
                if (r.Next() > many || !Free(w, emb, i, j) || bridged(new Vector3(x, h, z))) continue;

                var flank = new Flank(t, g, rise / steep, grade);
                var r1 = r.Next();
                var r2 = r.Next();
                var r3 = r.Next();
                var r4 = r.Next();
                var cliff = grade > 0.72f;
                var length = cliff ? 0.29f + 0.31f * r3 : 0.075f + 0.105f * r3;
                var height = length * (cliff ? 0.16f + 0.13f * r.Next() : 0.34f);
                var at = new Vector3(x + 0.28f * (r1 - 0.5f), 0, z + 0.28f * (r2 - 0.5f));
                flank.Ledge(ref r, at, length, length * (0.28f + 0.1f * r4), height, drift: cliff && h > 1.8f);

                // A small one has broken off
                if (grade >= 1.1f || r.Next() >= 0.68f) continue;
                // With a length of 0.5 the fragment is 0.13 to 0.225 long and lies 0.3 down the
                // slope and 0.275 along it.
                var small = length * (0.26f + 0.19f * r.Next());
                flank.Ledge(ref r, at - 0.6f * length * flank.UpSlope + 0.55f * length * flank.Strike, small, 0.72f * small, 0.53f * small, drift: false);
            }
    }

    static bool Free(World w, byte[] emb, int i, int j)
    {
        for (var b = j - 1; b <= j + 1; b++)
            for (var a = i - 1; a <= i + 1; a++)
                if (w.G(a, b) != Ground.Land || w.F(a, b) != Feature.None || emb[a + Grid.N * b] != 0) return false;
        return true;
    }

    /// <summary>The slope on which a ledge lies: which way is up, which way runs level, and how steep it is.</summary>
    readonly record struct Flank(IslandTerrain Ground, GeoBuilder Stone, Vector3 UpSlope, float Grade)
    {
        public Vector3 Strike => new(UpSlope.Z, 0, -UpSlope.X);

        /// <summary>A slab with seven sides: its foot in the ground, a shoulder, and a cap that may hold drifted snow.</summary>
        public void Ledge(ref Noise.Rng r, Vector3 o, float length, float wide, float height, bool drift)
        {
            Span<Vector3> foot = stackalloc Vector3[Sides], lip = stackalloc Vector3[Sides], crown = stackalloc Vector3[Sides];
            var ground = Ground.HeightAt(o.X, o.Z);
            var phase = 0.44f * r.Next();
            var stone = Geo.Mix(slate, split, 0.7f * r.Next());
            for (var p = 0; p < Sides; p++)
            {
                var (sin, cos) = MathF.SinCos(phase + MathF.Tau * p / Sides);
                var offset = cos * length * (0.8f + 0.2f * r.Next()) * Strike + sin * wide * UpSlope;
                float x = o.X + offset.X, z = o.Z + offset.Z, d = Vector3.Dot(offset, UpSlope);
                // Uphill it runs into the slope
                var rise = height * (1 - MathF.Max(d, 0) / wide);
                // The foot follows the ground under each corner and sinks 0.075 into it, so no gap
                // opens on uneven land.
                foot[p] = new Vector3(x, Ground.HeightAt(x, z) - 0.075f, z);
                // The lip climbs with only 0.8 of the slope. At grade 1 and wide 0.1, a corner
                // straight uphill has rise 0 and stands 0.08 above the middle, where an even flank
                // has gained 0.1, so it ends inside the hill.
                lip[p] = (o + 0.98f * offset) with { Y = ground + 0.41f * rise + 0.8f * Grade * d };
                var inwards = 0.68f + 0.12f * r.Next();
                crown[p] = (o + inwards * offset) with { Y = ground + (0.88f + 0.15f * r.Next()) * rise + 0.7f * Grade * d };
            }
            var top = (o + 0.18f * wide * UpSlope) with { Y = ground + 1.06f * height };

            for (var p = 0; p < Sides; p++)
            {
                var q = (p + 1) % Sides;
                // Twice the way from the middle to the edge's midpoint, seen from above; Face
                // needs it to know which side shows.
                var out_ = new Vector3(lip[p].X + lip[q].X - 2 * o.X, 0, lip[p].Z + lip[q].Z - 2 * o.Z);
                Face(Stone, foot[p], foot[q], lip[q], out_, stone);
                Face(Stone, foot[p], lip[q], lip[p], out_, stone);
                var shoulder = Geo.Mix(stone, seam, 0.34f + 0.25f * r.Next());
                Face(Stone, lip[p], lip[q], crown[q], out_ + Vector3.UnitY, shoulder);
                Face(Stone, lip[p], crown[q], crown[p], out_ + Vector3.UnitY, shoulder);
                // Snow lies on the caps turned towards -X and +Z, and on those turned only
                // slightly away.
                var lee = drift && -0.8f * out_.X + 0.6f * out_.Z > -0.2f * wide;
                Face(Stone, crown[p], crown[q], top, Vector3.UnitY, lee ? snow : seam);
            }
        }
    }
}
