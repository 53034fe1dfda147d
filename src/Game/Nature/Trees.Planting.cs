/*
 * Chooses from the painted map which trees, rice patches, meadows and flag strings stand where,
 * and has them built into the wood and leaf geometry of a Woodland. BuildCells sends bare mountain
 * to MountainForest and tree cells to a Cell, whose methods share one random stream. For a tree,
 * Place comes first and notes root, size and the vertex counts so far; a species method then
 * appends geometry, and Grow passes the new stretch on to Grown. StreetWillows works apart from
 * this, over the whole map. Signature and WillowSignature fold inputs of the two paths into
 * hashes, so a new input to planting belongs there too.
 */
namespace Reedhaven;

// Which trees stand on the painted cells, and where. Every draw has its place: a missed one changes all trees of the cell.
public static partial class Trees
{
    /// <summary>Ground above this is mountain.</summary>
    const float Mountain = 1.15f;

    /// <summary>
    /// The same cell and reseed give the same stream, so rebuilding a cell repeats its trees. A
    /// reseed shifts the first hash input by 131, which leaves the neighbours' streams alone.
    /// </summary>
    static Noise.Rng CellStream(int i, int j, int reseed) => new(Noise.Hash(Grid.Seed(i) + 131 * reseed, Grid.Seed(j), 11));

    /// <summary>Plants every tree cell of a rectangle.</summary>
    /// <param name="reseeds">How often the player drew a cell's trees anew.</param>
    public static void BuildCells(World w, IslandTerrain t, Woodland to, Dictionary<int, int> reseeds, int i0, int j0, int i1, int j1)
    {
        // The upper bounds are excluded, so adjoining rectangles can share an edge without
        // planting a cell twice.
        for (var j = j0; j < j1; j++)
            for (var i = i0; i < i1; i++)
            {
                // Bare mountain has no feature and so could not pass Wooded either; its wild pine
                // has to be handled before that test. Snowland gets no wild pines.
                if (!w.snowland && MountainForest(w, t, i, j, to)) continue;
                if (!Wooded(w, t, i, j)) continue;
                // A cell that was not redrawn has no entry and counts as 0. The key i + Grid.N * j
                // is also the one used for PavedBanks and in Signature.
                var n = reseeds.GetValueOrDefault(i + Grid.N * j);
                var cell = new Cell(w, t, to, i, j, n);
                if (w.snowland) cell.Highland();
                else cell.WaterTown();
            }
    }

    static bool Wooded(World w, IslandTerrain t, int i, int j) =>
        w.G(i, j) == Ground.Land && w.F(i, j) == Feature.Tree && !t.PavedBanks.Contains(i + Grid.N * j);

    /// <summary>One painted cell with its own stream.</summary>
    ref struct Cell(World w, IslandTerrain t, Woodland to, int i, int j, int reseed)
    {
        readonly GeoBuilder W = to.W, L = to.L;
        readonly float x = Grid.CellX(i), z = Grid.CellZ(j);
        Noise.Rng r = CellStream(i, j, reseed);
        /// <summary>
        /// Vertex counts of W and L before the current tree. They tell Grown and Record where its
        /// geometry begins, so they must be taken anew before anything of the next tree is
        /// appended.
        /// </summary>
        int wood, leaves;
        Vector3 root;
        float size;
        Habit habit;

        public void WaterTown()
        {
            switch (w.BiomeAt(i, j))
            {
                case CellBiome.Rice: Rice(); break;
                case CellBiome.Default: MixedForest(); break;
                case CellBiome.Bamboo: Grove(bamboo: true); break;
                default: Grove(bamboo: false); break;
            }
        }

        void Rice()
        {
            wood = W.Count;
            leaves = L.Count;
            // The patch is built at its final size and goes straight to Record, without Grow. On
            // ground below 0 it is set at water level, less 0.02.
            RicePatch(W, L, new Vector3(x, MathF.Max(t.HeightAt(x, z), 0) - 0.02f, z), ref r);
            Record(L, leaves, to.Crowns);
        }

        /// <summary>Chooses place, form and size of the next tree.</summary>
        void Place(float spread, bool nearWater, out float ground, out float choice, bool chooses)
        {
            // A spread of 0.6 puts the tree at most 0.3 from the cell's centre on either axis,
            // before Ashore moves it. Signature samples the ground at that distance.
            var px = x + (r.Next() - 0.5f) * spread;
            var pz = z + (r.Next() - 0.5f) * spread;
            ground = t.HeightAt(px, pz);
            Ashore(ref px, ref pz, ref ground);
            // Without chooses no number is drawn, so the form and size that follow take earlier
            // numbers of the stream than they would in ForestTree.
            choice = chooses ? r.Next() : 0;
            habit = PickForm(ref r, nearWater);
            size = habit.Form.size.X + (habit.Form.size.Y - habit.Form.size.X) * Maths.Clamp01(r.Next());
            // Uses the height that Ashore left in ground. The slight sinking hides the foot, and
            // the floor of 0 keeps roots from standing on the sea bed.
            root = new Vector3(px, MathF.Max(ground, 0) - 0.02f, pz);
            wood = W.Count;
            leaves = L.Count;
        }

        /// <summary>Roots stand on dry land: uphill from the water, at most one cell.</summary>
        readonly void Ashore(ref float px, ref float pz, ref float ground)
        {
            const float Dry = 0.16f, Near = 0.3f;
            // Ten steps of 0.1 move the root by 1 at most. A root that is still too low after that
            // stays where it got to.
            for (var n = 0; n < 10 && ground < Dry; n++)
            {
                var up = new Vector2(t.HeightAt(px + Near, pz) - t.HeightAt(px - Near, pz), t.HeightAt(px, pz + Near) - t.HeightAt(px, pz - Near));
                // On level ground there is no uphill, and normalising a zero vector would give NaN
                // coordinates.
                if (up.LengthSquared() < 1e-6f) return;
                up = Vector2.Normalize(up) * 0.1f;
                (px, pz) = (px + up.X, pz + up.Y);
                ground = t.HeightAt(px, pz);
            }
        }

        /// <summary>
        /// Call it only after the species method has appended its vertices, since wood and leaves
        /// mark where they start.
        /// </summary>
        readonly void Grow(float scale) => Grown(W, L, wood, leaves, root, size * TreeScale * scale, to.Crowns);

        void MixedForest()
        {
            var nearWater = false;
            foreach (var (dx, dz) in Embankment.Sides) nearWater |= w.G(i + dx, j + dz) == Ground.Water;
            // A smooth field over the island makes groves.
            var v = Noise.Value2(Grid.Seed(i) * 0.16f + 13.7f * reseed, Grid.Seed(j) * 0.16f, 21);
            // Drawn before the first tree, so that the numbers that tree uses up cannot decide
            // whether there is a second.
            var more = r.Next();
            ForestTree(v, nearWater);
            if (more > 0.5f) ForestTree(v, nearWater);
        }

        void ForestTree(float v, bool nearWater)
        {
            // Bands of the smooth field v, so neighbouring cells tend to share a species. With v =
            // 0.45 a cell grows pines, with 0.33 plums, with 0.4 redwoods; the other bands are in
            // the chain below.
            bool pines = v > 0.43f && v < 0.47f, plums = v >= 0.31f && v < 0.36f, redwoods = v > 0.38f && v < 0.43f;
            Place(0.6f, nearWater, out var ground, out var c, chooses: true);
            // The && binds first: pines take their own band anywhere, and elsewhere ground above
            // 0.65 when c is below 0.75. This goes before plums, so v = 0.33 on ground 0.8 gives a
            // pine for c = 0.5 and a plum for c = 0.8.
            if (pines || c < 0.75f && ground > 0.65f)
            {
                PineTree(W, L, root, ref r);
                Grow(0.95f);
                return;
            }
            if (plums)
            {
                PlumTree(W, L, root, ref r);
                Grow(0.9f);
                return;
            }
            // Lets Shelled try just those trees that would reach the maple branch or a later one,
            // other than redwoods. The exclusions repeat the conditions of the chain below and
            // must change with them. When Shelled returns false, the chain builds the tree
            // instead.
            if (!(c < 0.5f && nearWater) && v <= 0.7f && !redwoods && Shelled(v, c)) return;

            // The first match wins, so the waterside goes before the field. With v = 0.8 and c =
            // 0.45 a redwood grows beside water, but bamboo away from it.
            if (c < 0.4f && nearWater) WillowTree(W, L, habit, root, ref r);
            else if (c < 0.5f && nearWater) RedwoodTree(W, L, habit, root, ref r);
            else if (v > 0.7f) BambooClump(W, L, root, ref r);
            else if (redwoods) RedwoodTree(W, L, habit, root, ref r);
            else if (v > 0.63f)
            {
                var crown = 0.9f + 0.2f * r.Next();
                RoundTree(W, L, habit, root, ref r, Maple, crown, 40);
            }
            else if (v < 0.24f)
            {
                var crown = 0.8f + 0.15f * r.Next();
                RoundTree(W, L, habit, root, ref r, Peach, crown, 38);
            }
            else if (v < 0.31f) MagnoliaTree(W, L, habit, root, ref r);
            else if (c < 0.2f) RoundTree(W, L, habit, root, ref r, Osmanthus, 0.85f, 40);
            else
            {
                var k = r.Next();
                Color? fruit = null;
                // Pick draws from the stream only when there is fruit; k is drawn before that, so
                // the crown's size does not depend on it.
                if (r.Next() < 0.5f) fruit = Pick(Fruit, ref r);
                RoundTree(W, L, habit, root, ref r, Camphor, 1.05f + 0.35f * k, 55, fruit);
            }
            Grow(1);
        }

        /// <summary>A tree from the workshop's sculpted crowns, where there are any.</summary>
        bool Shelled(float v, float c)
        {
            // Follows the thresholds of the chain in ForestTree: 3 where it has maple, 2 peach, 4
            // magnolia, 1 osmanthus, 0 camphor. For v = 0.5 and c = 0.1 that is 1. Change both
            // together.
            var palette = v > 0.63f ? 3 : v < 0.24f ? 2 : v < 0.31f ? 4 : c < 0.2f ? 1 : 0;
            var height = size * TreeScale * 1.25f;
            if (!ShellTree(to, habit, root, ref r, palette, height)) return false;
            // This path returns before Grow, which hands over to.Crowns, so the crown is entered
            // here. For a height of 2 its middle lies 1.24 above the root, and its extent is 0.6
            // times the two width factors.
            to.Crowns.Add((root + new Vector3(0, 0.62f * height, 0), height * 0.3f * habit.Shape.width * habit.Form.wide, ShellPalettes[palette][1]));
            return true;
        }

        void Grove(bool bamboo)
        {
            // Bamboo cells get two clumps or three, the others one tree or two. A draw of 0.5 adds
            // one to bamboo but none to the others.
            var count = r.Next() > (bamboo ? 0.45f : 0.55f) ? 1 : 0;
            count += bamboo ? 2 : 1;
            for (var n = 0; n < count; n++)
            {
                Place(0.62f, false, out _, out _, chooses: false);
                if (bamboo)
                {
                    BambooClump(W, L, root, ref r);
                    Grow(1.05f);
                    continue;
                }
                var pal = r.Next() < 0.52f ? Ginkgo : CrimsonMaple;
                var crown = 0.92f + 0.26f * r.Next();
                RoundTree(W, L, habit, root, ref r, pal, crown, 44);
                Grow(1);
            }
        }

        public void Highland()
        {
            switch (w.BiomeAt(i, j))
            {
                case CellBiome.Rice:
                    leaves = L.Count;
                    GesangMeadowPatch(W, new Vector3(x, MathF.Max(t.HeightAt(x, z), 0) - 0.02f, z), ref r);
                    Record(L, leaves, to.Crowns);
                    break;
                case CellBiome.AutumnGrove:
                    var px = x + (r.Next() - 0.5f) * 0.25f;
                    var pz = z + (r.Next() - 0.5f) * 0.25f;
                    PrayerFlagPass(W, new Vector3(px, MathF.Max(t.HeightAt(px, pz), 0) - 0.03f, pz), ref r, w, t);
                    break;
                default:
                    var near = HousesNear(w, i, j);
                    // Beside houses a second tree needs a draw above 0.72 instead of 0.52, so
                    // those cells are thinner as well as lower.
                    var more = r.Next() > (near ? 0.72f : 0.52f);
                    HighlandTree(near);
                    if (more) HighlandTree(near);
                    break;
            }
        }

        /// <summary>Trees beside houses stay small.</summary>
        void HighlandTree(bool near)
        {
            Place(0.58f, false, out var ground, out _, chooses: false);
            // Must stand between Place, which sets size, and Grow, which reads it. Houses count
            // twice: a spruce of size 1 is cut to 0.86 and then scaled by 0.78 * 0.78, to about
            // 0.52 before TreeScale; away from houses it comes to 0.78.
            size = Maths.Clamp(size, 0.56f, near ? 0.86f : 1.05f);
            root.Y -= 0.01f;
            var birch = w.BiomeAt(i, j) == CellBiome.Bamboo;
            // The last argument for spruces rises with the ground from 0 at 0.45 to 1 at 1.8; at
            // 1.125 it is 0.5.
            if (birch) HighlandBirchTree(W, L, habit, root, ref r);
            else SnowSpruceTree(W, L, habit, root, ref r, Maths.Clamp01((ground - 0.45f) / 1.35f));
            Grow((birch ? 0.8f : 0.78f) * (near ? 0.78f : 1));
        }
    }

    /// <summary>
    /// Looks at the five by five cells around and including this one. Signature asks the same
    /// question, so a house built two cells away changes the hash.
    /// </summary>
    static bool HousesNear(World w, int i, int j)
    {
        for (var b = -2; b <= 2; b++)
            for (var a = -2; a <= 2; a++)
                if (w.F(i + a, j + b) is Feature.House or Feature.Pavilion or Feature.Custom) return true;
        return false;
    }

    /// <summary>Now and then a wild pine on bare mountain ground; true when the cell is mountain.</summary>
    public static bool MountainForest(World w, IslandTerrain t, int i, int j, Woodland to)
    {
        if (!BareMountain(w, t, i, j)) return false;
        // A mountain cell without a pine still returns true, which makes BuildCells pass on to the
        // next cell. Otherwise r comes back advanced and draws the rest of the tree.
        if (WildPine(w, t, i, j, out var r) is not { } root) return true;
        var (W, L) = (to.W, to.L);
        int wood = W.Count, leaves = L.Count;
        // The form is not used, but the call is handed the stream, and dropping it can change the
        // pine and the scale drawn after it.
        PickForm(ref r, false);
        PineTree(W, L, root, ref r);
        // The null keeps wild pines out of the Crowns list that other trees are given.
        Grown(W, L, wood, leaves, root, (r.Next() * 0.2f + 0.28f) * TreeScale, null);
        return true;
    }

    static bool BareMountain(World w, IslandTerrain t, int i, int j) =>
        w.G(i, j) == Ground.Land && w.F(i, j) == Feature.None && t.HeightAt(Grid.CellX(i), Grid.CellZ(j)) > Mountain;

    /// <summary>Where a cell's wild pine has its root, if it has one, and the stream that draws the rest of it.</summary>
    public static Vector3? WildPine(World w, IslandTerrain t, int i, int j, out Noise.Rng r)
    {
        // Seeded from the cell alone, so reseeds leave wild pines as they are, and repeated calls
        // on the same map give the same root. The out parameter must be set before the first
        // return.
        r = new Noise.Rng(Grid.Hash(i, j, 417) + 0.0001f);
        if (!BareMountain(w, t, i, j)) return null;
        float x = Grid.CellX(i), z = Grid.CellZ(j);
        float east = t.HeightAt(x + 0.5f, z) - t.HeightAt(x - 0.5f, z), north = t.HeightAt(x, z + 0.5f) - t.HeightAt(x, z - 0.5f);
        // The heights are taken 1 apart, so the root is the steepness: rises of 2 and 1 give 2.24
        // and pass, 2 and 1.5 give 2.5 and fail. Of the cells left, about one in ten bears a pine.
        if (MathF.Sqrt(east * east + north * north) > 2.4f || t.HeightAt(x, z) > 11 || r.Next() > 0.1f) return null;

        var px = x + (r.Next() - 0.5f) * 0.8f;
        var pz = z + (r.Next() - 0.5f) * 0.8f;
        return new Vector3(px, t.HeightAt(px, pz) - 0.03f, pz);
    }

    static bool WillowCell(World w, int i, int j) =>
        w.G(i, j) == Ground.Land && w.F(i, j) == Feature.Path && Grid.Hash(i, j, 171) <= 0.22f;

    /// <summary>Willows that lean over the water beside the streets; in the highland junipers.</summary>
    public static void StreetWillows(World w, IslandTerrain t, Woodland to)
    {
        var (W, L) = (to.W, to.L);
        // Roots set so far on the whole map. The scan order decides which of two close willows
        // stands, so planting only a part of the map could give other trees.
        var placed = new List<Vector2>();
        var area = w.area;
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
            {
                if (!WillowCell(w, i, j)) continue;
                foreach (var (di, dj) in Embankment.Sides)
                {
                    // Needs open water on this side; a path on water is a bridge, and none may lie
                    // within two cells.
                    if (w.G(i + di, j + dj) != Ground.Water || w.F(i + di, j + dj) == Feature.Path || BridgeNear(w, i, j)) continue;
                    // A covered walk may stand there.
                    if (w.F(i - di, j - dj) == Feature.House && Houses.GalleryLine(i - di, j - dj, di, dj)) continue;
                    var p = new Vector2(Grid.CellX(i) + 0.32f * di, Grid.CellZ(j) + 0.32f * dj);
                    // The square of 3.5, the least distance between two trees. A side that fails
                    // leaves the cell's other sides to be tried.
                    if (placed.Exists(o => Vector2.DistanceSquared(o, p) < 12.25f)) continue;
                    placed.Add(p);

                    var r = new Noise.Rng(Grid.Hash(i, j, 173) + 0.0001f);
                    var root = new Vector3(p.X, t.HeightAt(p.X, p.Y) - 0.01f, p.Y);
                    int wood = W.Count, leaves = L.Count;
                    var habit = PickForm(ref r, true);
                    if (w.snowland) SacredJuniperTree(W, L, habit, root, ref r, 0.35f, withFlags: true);
                    else WillowTree(W, L, habit, root, ref r, quay: true);
                    // Takes the middle of the form's size range instead of drawing a size as Place
                    // does. The factor is drawn after the tree is built, so it comes later in the
                    // stream.
                    var scale = (w.snowland ? r.Next() * 0.2f + 0.72f : r.Next() * 0.25f + 0.8f) * TreeScale * (habit.Form.size.X + habit.Form.size.Y) / 2;
                    Grown(W, L, wood, leaves, root, scale, to.Crowns);
                    // One tree per cell: the first side that passes wins.
                    break;
                }
            }
    }

    static bool BridgeNear(World w, int i, int j)
    {
        for (var b = -2; b <= 2; b++)
            for (var a = -2; a <= 2; a++)
                if (w.G(i + a, j + b) == Ground.Water && w.F(i + a, j + b) == Feature.Path) return true;
        return false;
    }

    /// <summary>A hash of everything that decides the trees of a rectangle.</summary>
    public static long Signature(World w, IslandTerrain t, Dictionary<int, int> reseeds, int i0, int j0, int i1, int j1)
    {
        var h = new Fold();
        for (var j = j0; j < j1; j++)
            for (var i = i0; i < i1; i++)
            {
                float x = Grid.CellX(i), z = Grid.CellZ(j), a = t.HeightAtGrid(Grid.Sub * i + 2, Grid.Sub * j + 2);
                var key = i + Grid.N * j;
                if (a > Mountain)
                {
                    h.Add(key + 65536 * (int)w.F(i, j) + 7777);
                    h.Add(a);
                    // Where the map grows beside a mountain, sea turns into land without a stroke.
                    h.Add((int)w.G(i, j));
                    // The four heights from which WildPine takes the slope.
                    h.Add(t.HeightAt(x + 0.5f, z));
                    h.Add(t.HeightAt(x - 0.5f, z));
                    h.Add(t.HeightAt(x, z + 0.5f));
                    h.Add(t.HeightAt(x, z - 0.5f));
                }
                if (!Wooded(w, t, i, j)) continue;
                h.Add(key);
                h.Add(reseeds.GetValueOrDefault(key));
                // One bit for each side with water: sides 0 and 2 give 1 + 4 = 5. So the hash also
                // changes when water moves from one side to another.
                var water = 0;
                for (var s = 0; s < 4; s++)
                    if (w.G(i + Embankment.Sides[s].X, j + Embankment.Sides[s].Z) == Ground.Water) water |= 1 << s;
                h.Add(water);
                var biome = w.BiomeAt(i, j);
                if (biome != CellBiome.Default) h.Add((int)biome * 997);
                if (w.snowland) h.Add(HousesNear(w, i, j) ? 1 : 0);
                if (w.snowland && biome == CellBiome.AutumnGrove) AddUnderFlags(ref h, w, t, i, j);
                h.Add(a);
                // The corners of the square in which Place sets trees at a spread of 0.6.
                h.Add(t.HeightAt(x - 0.3f, z - 0.3f));
                h.Add(t.HeightAt(x + 0.3f, z - 0.3f));
                h.Add(t.HeightAt(x - 0.3f, z + 0.3f));
                h.Add(t.HeightAt(x + 0.3f, z + 0.3f));
            }
        return h.Value;
    }

    /// <summary>Strings of flags reach into the next cells, and hang only over free ground.</summary>
    static void AddUnderFlags(ref Fold h, World w, IslandTerrain t, int i, int j)
    {
        // Ground and feature are packed into one number, which stays unambiguous while ground
        // values are below 4: ground 1 with feature 3 gives 13.
        for (var b = j - 1; b <= j + 1; b++)
            for (var a = i - 1; a <= i + 1; a++) h.Add((int)w.G(a, b) + 4 * (int)w.F(a, b));
        // Both ends are included, so the heights on the outer edges of the three by three cells
        // count too.
        for (var z = Grid.Sub * (j - 1); z <= Grid.Sub * (j + 2); z++)
            for (var x = Grid.Sub * (i - 1); x <= Grid.Sub * (i + 2); x++) h.Add(t.HeightAtGrid(x, z));
    }

    /// <summary>A hash of everything that decides the willows of the streets.</summary>
    public static long WillowSignature(World w, IslandTerrain t)
    {
        var h = new Fold();
        var area = w.area;
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
            {
                if (!WillowCell(w, i, j)) continue;
                h.Add(i + Grid.N * j);
                // Two cells each way is as far as BridgeNear looks, and it takes in the water in
                // front and the house behind that StreetWillows tests.
                for (var dj = -2; dj <= 2; dj++)
                    for (var di = -2; di <= 2; di++) h.Add((int)w.G(i + di, j + dj) + 4 * (int)w.F(i + di, j + dj));
                float x = Grid.CellX(i), z = Grid.CellZ(j);
                // The four places where a willow of this cell can have its root, 0.32 from the
                // centre towards a side.
                h.Add(t.HeightAt(x + 0.32f, z));
                h.Add(t.HeightAt(x - 0.32f, z));
                h.Add(t.HeightAt(x, z + 0.32f));
                h.Add(t.HeightAt(x, z - 0.32f));
            }
        return h.Value;
    }
}
