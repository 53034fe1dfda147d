/*
 * Chooses and places catalogue plants for a rectangle of cells, seeding the random stream from
 * each cell so that its plants do not depend on which other cells are built. Build first fills the
 * flower beds, then passes free, low land cells to Garden.Cell, which decides by neighbours
 * between walls, banks, trees and meadow. All of these end in Put, which looks the plant up
 * through E and adds its parts to a builder for each picture. Signature folds in what Build reads
 * of the cells, so whatever Build comes to depend on must be added there too. PutAt places a
 * single plant without any random draw.
 */
namespace Reedhaven;

/// <summary>Low plants from the catalogue: in flower beds, along walls, on banks, under trees and in the meadow.</summary>
public static class Shrubs
{
    /// <summary>Hills above this are left to the grass.</summary>
    const float Highest = 1.25f;

    /// <summary>
    /// The flowering bush is listed twice and so takes two of the three places Pick chooses from.
    /// </summary>
    static readonly string[] wall = ["Bush_Common_Flowers", "Bush_Common_Flowers", "Bush_Common"];
    static readonly string[] wallLow = ["Fern_1", "Flower_3_Group", "Plant_7"];
    static readonly string[] bank = ["Fern_1", "Grass_Wispy_Tall", "Grass_Common_Tall", "Plant_7_Big"];
    static readonly string[] under = ["Fern_1", "Plant_7", "Clover_2", "Grass_Wispy_Short"];

    /// <summary>What grows together in a flower bed: behind, in the middle by turns, and low towards the street.</summary>
    static readonly (string Back, string One, string Other, string Front)[] beds =
    [
        ("Bush_Common_Flowers", "Flower_4_Group", "Flower_3_Group", "Clover_2"),
        ("Fern_1", "Flower_3_Group", "Plant_7", "Clover_1"),
        ("Plant_7_Big", "Flower_4_Group", "Fern_1", "Flower_3_Group"),
        ("Bush_Common", "Flower_3_Group", "Bush_Common_Flowers", "Plant_7"),
    ];

    static readonly string[] meadow = ["Flower_4_Group", "Flower_3_Group", "Clover_1", "Flower_4_Single", "Flower_3_Single"];

    static readonly Color Warm = new(1, 0.93f, 0.66f, 1), WarmGreen = new(0.92f, 0.93f, 0.594f, 1);

    static BuildCatalog? catalog;
    /// <summary>
    /// Holds null for a name the catalogue lacks, so that E searches for each name only once.
    /// </summary>
    static readonly Dictionary<string, BuildCatalog.Entry?> found = [];

    static BuildCatalog.Entry? E(string file)
    {
        if (found.TryGetValue(file, out var known)) return known;
        catalog ??= Res.Load<BuildCatalog>("BuildCatalog");
        if (catalog?.Find("nature." + file) is not { } entry)
        {
            Log.Once($"[Shrubs] the catalogue has no \"nature.{file}\"");
            return found[file] = null;
        }
        return found[file] = entry;
    }

    static string Pick(string[] from, ref Noise.Rng r) => Noise.Pick(from, r.Next());

    /// <summary>Plants some cells and the flower beds in them.</summary>
    /// <param name="textured">A builder for each picture; new ones are added.</param>
    /// <param name="bark">Takes what has no picture.</param>
    public static void Build(World w, IslandTerrain t, Dictionary<(Texture, Texture?), GeoBuilder> textured, GeoBuilder bark, IntRect cells)
    {
        // The common bush serves as the test for a usable catalogue; without it neither beds nor
        // cells are planted.
        if (E("Bush_Common") is null) return;
        var garden = new Garden(t, textured, bark);
        var slants = Houses.StreetSlants(w);
        var beds = new HashSet<int>();
        // Beds come first because the loop over the cells must skip them. A cell number is k = i +
        // Grid.N * j, so the remainder gives the column and the quotient the row.
        foreach (var (at, k, dx, dz) in Houses.Beds(w))
        {
            beds.Add(k);
            if (cells.Contains(k % Grid.N, k / Grid.N)) garden.Bed(at, k, dx, dz);
        }
        for (var j = Math.Max(cells.YMin, w.area.YMin); j < Math.Min(cells.YMax, w.area.YMax); j++)
            for (var i = Math.Max(cells.XMin, w.area.XMin); i < Math.Min(cells.XMax, w.area.XMax); i++)
            {
                var k = i + Grid.N * j;
                if (w.G(i, j) != Ground.Land || w.F(i, j) != Feature.None || beds.Contains(k) || Houses.PlazaCell(w, k) || slants.Reaches(k)) continue;
                if (t.HeightAt(Grid.CellX(i), Grid.CellZ(j)) <= Highest) garden.Cell(w, i, j);
            }
    }

    /// <summary>A hash of everything that decides the plants of some cells.</summary>
    public static long Signature(World w, IslandTerrain t, IntRect cells)
    {
        var h = new Fold();
        // The direction is folded in with the cell: steps from -1 to 1 add between -4 and 4, which
        // the factor 16 keeps apart from the next cell.
        foreach (var (_, k, dx, dz) in Houses.Beds(w))
            if (cells.Contains(k % Grid.N, k / Grid.N)) h.Add(k * 16 + dx * 3 + dz);
        for (var j = cells.YMin; j < cells.YMax; j++)
            for (var i = cells.XMin; i < cells.XMax; i++)
            {
                var k = i + Grid.N * j;
                if (!w.Inside(i, j) || w.G(i, j) != Ground.Land || w.F(i, j) != Feature.None) continue;
                // Build leaves plazas and slanting streets bare, so such a cell enters as -k and
                // the hash changes when a street moves.
                h.Add(Houses.PlazaCell(w, k) || Houses.StreetSlants(w).Reaches(k) ? -k : k);
                // Cell looks at houses, water and trees around it, so all nine cells count. Each
                // takes a factor of 64: a ground of 0 or 1 and a feature up to 15 give at most 31,
                // and 32 marks a cell inside.
                for (var b = -1; b <= 1; b++)
                {
                    var row = 0;
                    for (var a = -1; a <= 1; a++) row = row * 64 + (int)w.G(i + a, j + b) + 2 * (int)w.F(i + a, j + b) + (w.Inside(i + a, j + b) ? 32 : 0);
                    h.Add(row);
                }
                // Both edges are included, since plants near the rim stand on heights that depend
                // on them.
                for (var z = Grid.Sub * j; z <= Grid.Sub * (j + 1); z++)
                    for (var x = Grid.Sub * i; x <= Grid.Sub * (i + 1); x++) h.Add(t.HeightAtGrid(x, z));
            }
        return h.Value;
    }

    /// <summary>Where the plants go, and what they stand on.</summary>
    readonly ref struct Garden(IslandTerrain t, Dictionary<(Texture, Texture?), GeoBuilder> textured, GeoBuilder bark)
    {
        /// <summary>Three full rows, in each bed other ones than in those beside it.</summary>
        public void Bed(Vector2 at, int k, int dx, int dz)
        {
            // On the soil of the bed, which lies level also where the ground falls away to a quay
            var soil = t.HeightAt(at.X, at.Y) + 0.07f;
            // The small addend keeps a hash of zero from becoming a seed of zero.
            var r = new Noise.Rng(Noise.Hash(Grid.OldK(k), 7, 321) + 0.0001f);
            // The sum is formed before the mask: seeds 3 and 5 give 13, and 13 & 3 picks bed 1.
            // Where seeds step by one, neighbours differ by 1 or 2 and never share a bed.
            var (back, one, other, front) = beds[Grid.Seed(k % Grid.N) + 2 * Grid.Seed(k / Grid.N) & 3];
            for (var n = 0; n < 18; n++)
            {
                // Six columns of three: n = 7 is column 2, row 1, an even column, so it takes the
                // first of the two middle plants. Columns run along the street from -0.336 to
                // 0.336, and row 2 lies furthest in the direction (dx, dz).
                var (column, row) = (n / 3, n % 3);
                var (name, scale) = row switch { 0 => (back, 0.5f), 1 => (column % 2 == 0 ? one : other, 0.7f), _ => (front, 0.65f) };
                var along = (column + 0.2f + 0.6f * r.Next()) * 0.12f - 0.36f;
                var towards = (row - 1) * 0.155f + 0.06f * (r.Next() - 0.5f);
                Put(name, at + new Vector2(-dz * along + dx * towards, dx * along + dz * towards), scale * (0.85f + 0.35f * r.Next()), ref r, soil);
            }
        }

        public void Cell(World w, int i, int j)
        {
            // One place for each side of the cell; Embankment.Sides must not hold more than four.
            Span<Vector2> houses = stackalloc Vector2[4], waters = stackalloc Vector2[4];
            int house = 0, water = 0, trees = 0;
            foreach (var (dx, dz) in Embankment.Sides)
            {
                var (x, z) = (i + dx, j + dz);
                if (!w.Inside(x, z)) continue;
                // Water is tested first, so a side over water never counts as a house.
                if (w.G(x, z) == Ground.Water) waters[water++] = new Vector2(dx, dz);
                else if (w.F(x, z) is Feature.House or Feature.Pavilion) houses[house++] = new Vector2(dx, dz);
            }
            for (var b = -1; b <= 1; b++)
                for (var a = -1; a <= 1; a++)
                    if (w.Inside(i + a, j + b) && w.G(i + a, j + b) == Ground.Land && w.F(i + a, j + b) == Feature.Tree) trees++;

            var middle = new Vector2(Grid.CellX(i), Grid.CellZ(j));
            var r = new Noise.Rng(Grid.Hash(i, j, 311) + 0.0001f);
            // Draws happen only when there is a house beside the cell, so a changed neighbour
            // shifts all later draws of this cell. The remainder keeps the index in range should
            // the product reach the count.
            if (house > 0 && r.Next() < 0.3f) Wall(middle, houses[(int)(r.Next() * house) % house], ref r);
            if (water > 0 && r.Next() < 0.5f)
            {
                // Gives one plant for a draw below 0.4, two below 0.8 and three above.
                var many = r.Next();
                Bank(middle, waters[(int)(r.Next() * water) % water], 1 + (int)(2.5f * many), ref r);
            }
            // The chance grows with the trees around, from 0.34 for one to 0.76 for eight.
            if (trees > 0 && r.Next() < 0.28f + 0.06f * trees)
                for (var n = 1 + (int)(2 * r.Next()); n > 0; n--) Scatter(under, middle, 0.8f, 0.5f, ref r);

            // Slow noise gathers meadow flowers in patches, only where no house, water or tree is
            // near. At 0.8 the chance is (0.8 - 0.62) * 2.2, about 0.4.
            var wild = Noise.Value2(0.19f * Grid.Seed(i), 0.19f * Grid.Seed(j), 313);
            if (house + water + trees > 0 || wild <= 0.62f || r.Next() >= (wild - 0.62f) * 2.2f) return;
            for (var n = 1 + (int)(3 * r.Next()); n > 0; n--) Scatter(meadow, middle, 0.85f, 0.6f, ref r);
        }

        /// <summary>A bush against the wall, and often something low before it.</summary>
        void Wall(Vector2 middle, Vector2 d, ref Noise.Rng r)
        {
            // d points at the house, and (-d.Y, d.X) runs along its wall; the bush slides up to
            // 0.3 either way.
            var along = (r.Next() - 0.5f) * 0.6f * new Vector2(-d.Y, d.X);
            var name = Pick(wall, ref r);
            var scale = 0.8f + 0.5f * r.Next();
            Put(name, middle + 0.3f * d + along, scale, ref r);
            if (r.Next() >= 0.6f) return;
            name = Pick(wallLow, ref r);
            scale = 0.7f + 0.4f * r.Next();
            // Stands 0.16 beside the bush along the wall and only 0.02 nearer to it.
            Put(name, middle + 0.32f * d + along + 0.16f * new Vector2(d.Y, -d.X), scale, ref r);
        }

        void Bank(Vector2 middle, Vector2 d, int count, ref Noise.Rng r)
        {
            for (; count > 0; count--)
            {
                var down = 0.3f + 0.12f * r.Next();
                var along = (r.Next() - 0.5f) * 0.8f;
                var name = Pick(bank, ref r);
                var scale = 0.7f + 0.6f * r.Next();
                Put(name, middle + down * d + along * new Vector2(-d.Y, d.X), scale, ref r);
            }
        }

        void Scatter(string[] names, Vector2 middle, float spread, float variety, ref Noise.Rng r)
        {
            var name = Pick(names, ref r);
            var x = (r.Next() - 0.5f) * spread;
            var z = (r.Next() - 0.5f) * spread;
            var scale = 0.6f + variety * r.Next();
            Put(name, middle + new Vector2(x, z), scale, ref r);
        }

        /// <summary>One plant on the ground. Over water nothing grows, and nothing is drawn from the stream.</summary>
        void Put(string file, Vector2 at, float scale, ref Noise.Rng r, float? soil = null)
        {
            // The pattern with var always matches and just names the height. An unknown plant also
            // returns here before any draw, so the next one gets the numbers it would have used.
            if (E(file) is not { } entry || (soil ?? t.HeightAt(at.X, at.Y)) is var h && h < 0.01f) return;
            // The plant is first moved by -entry.centre, in its own units, so that it scales and
            // turns about that point. It sinks by 0.004 to leave no gap below.
            var place = Matrix4x4.TRS(new Vector3(at.X, h - 0.004f, at.Y), Rotation.Euler(0, 360 * r.Next(), 0), new Vector3(entry.scale * scale))
                * Matrix4x4.Translate(-entry.centre);
            var tint = Geo.Mix(Warm, WarmGreen, r.Next());
            foreach (var part in entry.parts)
            {
                if (part.mesh is not { } mesh) continue;
                if (part.albedo is not { } picture) bark.AddSub(mesh, part.sub, place, part.plain);
                else
                {
                    // The new builder stays in the caller's dictionary, so later plants with the
                    // same picture join it.
                    if (!textured.TryGetValue((picture, null), out var g)) textured[(picture, null)] = g = new GeoBuilder();
                    g.AddSub(mesh, part.sub, place, tint);
                }
            }
        }
    }

    /// <summary>One plant of a given height at a point of a bucket; false when there is no such plant.</summary>
    public static bool PutAt(HouseParts P, string file, Vector3 p, float height, float yaw)
    {
        // The pattern also rules out a height of zero, by which the scale is divided: a plant 0.5
        // high that should be 0.25 is scaled by 0.5.
        if (E(file) is not { size.Y: > 0 } entry) return false;
        var place = Matrix4x4.TRS(p - new Vector3(0, 0.004f, 0), Rotation.Euler(0, yaw, 0), new Vector3(height / entry.size.Y)) * Matrix4x4.Translate(-entry.centre);
        foreach (var part in entry.parts)
        {
            if (part.mesh is not { } mesh) continue;
            if (part.albedo is { } picture) P.Textured(picture, null).AddSub(mesh, part.sub, place, Warm);
            else P.timber.AddSub(mesh, part.sub, place, part.plain);
        }
        return true;
    }
}
