/*
 * Builds the stone paving of street cells, and a number that stands for what the paving is made
 * of. A flagstone passes from the paving of its cell through LayAroundPads, which cuts it round
 * occupied quarter cells, and Lay, which drops it if it is too small or reaches into a clearance,
 * to BedFlag, which fits it to the ground. Cells of the pilgrims' path get slates from KoraTread
 * instead. The builders must be set before any cell is paved, and FindNear must fill the shared
 * list near before flagstones are laid. Printing refills that list too, so one Flagway must not do
 * both at once.
 */
namespace Reedhaven;

// The lanes of the highland: flagstones in courses, and slates like stepping stones where pilgrims walk.
public static partial class Bridges
{
    static readonly Color AlleySlate = Geo.Hex("#99958c"), FlagShoulder = Geo.Hex("#8a8781"), FlagWarm = Geo.Hex("#b4a795"), KoraSlate = Geo.Hex("#948676");

    /// <summary>Where the courses across a lane meet.</summary>
    static readonly float[] courseBreak = [-0.5f, -0.282f, -0.089f, 0.097f, 0.283f, 0.5f];

    /// <summary>A box on the ground, turned any way, in which no stone is laid: its middle, the way it runs, and half its sizes.</summary>
    readonly record struct FlagClearance(Vector2 Centre, Vector2 Dir, Vector2 Half)
    {
        /// <summary>Whether a box along the axes, given by its middle and half its sizes, reaches in.</summary>
        public bool Hits(Vector2 at, Vector2 extent)
        {
            // Two boxes are apart if some axis separates them, so the distance of the middles is
            // compared with the summed half sizes along x, along z, along Dir and across it. Dir
            // must have length 1, or the last two tests are out of scale. Boxes that only touch do
            // not hit.
            var d = at - Centre;
            var dir = Vector2.Abs(Dir);
            return MathF.Abs(d.X) < extent.X + dir.X * Half.X + dir.Y * Half.Y
                && MathF.Abs(d.Y) < extent.Y + dir.Y * Half.X + dir.X * Half.Y
                && MathF.Abs(Vector2.Dot(d, Dir)) < extent.X * dir.X + extent.Y * dir.Y + Half.X
                && MathF.Abs(d.Y * Dir.X - d.X * Dir.Y) < extent.X * dir.Y + extent.Y * dir.X + Half.Y;
        }
    }

    static List<FlagClearance> FlagClearances(List<Plan> plans, List<Flight> flights)
    {
        var all = new List<FlagClearance>(plans.Count + flights.Count);
        foreach (var b in plans)
        {
            Vector3 middle = b.F.Point(new Vector3(b.S / 2f, 0, 0)), way = b.F.Vector(Vector3.UnitX);
            // The first half size runs along the bridge, from FootReach before its start to
            // FootReach beyond its end; the second is already half a width.
            all.Add(new(new(middle.X, middle.Z), Maths.Normalise(new Vector2(way.X, way.Z)), new(b.FootReach + b.S / 2f, b.FootWidth)));
        }
        // The box is longer at one end than at the other, so its middle shifts by half the
        // difference. A run of 2 with 0.1 at the entry and 0.3 at the exit would give a middle at
        // 1.1 and a half length of 1.2, which is from -0.1 to 2.3.
        foreach (var f in flights)
            all.Add(new(f.foot + f.dir * ((f.run + Flight.ExitAllowance - Flight.EntryAllowance) / 2), f.dir,
                new((f.run + Flight.ExitAllowance + Flight.EntryAllowance) / 2, f.width / 2 + Flight.SideAllowance)));
        return all;
    }

    /// <summary>The paving of the highland's lanes and squares.</summary>
    public sealed class Flagway(World w, IslandTerrain t, List<Plan> plans, List<Flight> flights, HashSet<int>? pads)
    {
        /// <summary>The most plain cells that an alley has.</summary>
        const int AlleyMost = 7;

        readonly Dictionary<int, int> seeds = w.CellSeeds('p');
        /// <summary>
        /// The clearances are worked out once, when the object is made; near holds those that reach
        /// the cell in hand.
        /// </summary>
        readonly List<FlagClearance> clearances = FlagClearances(plans, flights), near = [];

        // Take the flagstones, and what is none: slates and snow.
        GeoBuilder pave = null!, stone = null!;

        /// <summary>Paves the streets among some cells.</summary>
        public void Pave(HouseParts P, IntRect cells)
        {
            (pave, stone) = (P.paving, P.stone);
            // YMax and XMax are exclusive. Each cell draws from a stream asked for by its own
            // place, not from one that runs on from cell to cell.
            for (var j = cells.YMin; j < cells.YMax; j++)
                for (var i = cells.XMin; i < cells.XMax; i++)
                    if (Street(w, i, j)) Pave(i, j, Stream(seeds, i, j));
        }

        /// <summary>All that the paving of some cells is made of, as a number; 0 where there is none.</summary>
        public long Print(IntRect cells) => PavingPrint(w, t, cells, seeds, pads, (i, j) => Street(w, i, j), (i, j) =>
        {
            var h = new Fold();
            // Packed so that the parts do not overlap as long as the biome is below 256: the axis
            // adds 0, 256 or 512, a plaza 1024. The axis must be in here because it depends on
            // cells well beyond the neighbours.
            h.Add((int)w.BiomeAt(i, j) + 256 * AlleyAxis(i, j) + (Houses.PlazaCell(w, i + Grid.N * j) ? 1024 : 0));
            FindNear(i, j);
            foreach (var c in near) h.Add(c.GetHashCode());
            return h.Value;
        });

        void FindNear(int i, int j)
        {
            near.Clear();
            // A cell is 1 wide, hence the half size of 0.5. Flagstones never leave their cell, so
            // a clearance that misses the cell cannot touch them.
            foreach (var c in clearances)
                if (c.Hits(new Vector2(Grid.CellX(i), Grid.CellZ(j)), new Vector2(0.5f))) near.Add(c);
        }

        void Pave(int i, int j, Noise.Rng r)
        {
            bool west = Street(w, i - 1, j), east = Street(w, i + 1, j), south = Street(w, i, j - 1), north = Street(w, i, j + 1);
            if (w.BiomeAt(i, j) == CellBiome.PilgrimPath)
            {
                // Slates do without near, which still holds the clearances of another cell here;
                // they ask the flights themselves.
                KoraTread(i, j, west, east, south, north, r);
                return;
            }

            var at = new Vector2(Grid.CellX(i), Grid.CellZ(j));
            FindNear(i, j);

            var alley = AlleyAxis(i, j);
            var plaza = Houses.PlazaCell(w, i + Grid.N * j);
            int pathsX = Path(i - 1, j) + Path(i + 1, j), pathsZ = Path(i, j - 1) + Path(i, j + 1);
            // Courses follow the axis with more path neighbours, but on a plaza they run across
            // it. Two neighbours in x and one in z give courses along x in a lane and along z on a
            // plaza. A tie goes to x, except at a crossing with four path neighbours, which is
            // laid along z.
            var alongZ = alley == 2 || alley == 0 && (plaza ? pathsX > pathsZ : pathsZ > pathsX) || pathsX + pathsZ == 4 && !plaza;
            var (before, after) = alongZ ? (south, north) : (west, east);
            var (left, right) = alongZ ? (west, east) : (south, north);

            for (var course = 0; course < 5; course++)
            {
                var side = course == 0 ? -1 : 1;
                // True if the street goes on beside this course, so the three inner courses are
                // always open. The outer edge of the paving is where this is false.
                var open = (course != 4 || right) && (course != 0 || left);
                var house = (alongZ ? w.F(i + side, j) : w.F(i, j + side)) == Feature.House;
                var to = -0.5f;
                // The last stone is set to end at exactly 0.5, which ends the loop.
                while (to < 0.498f)
                {
                    // Joints of neighbouring courses do not line up.
                    var from = to;
                    var first = from == -0.5f;
                    var length = r.Next();
                    length = !open ? 0.19f + 0.09f * length : plaza ? 0.22f + 0.17f * length : 0.195f + 0.16f * length;
                    // A shorter first stone shifts the later joints of every second course, and of
                    // all courses on a plaza.
                    if (first && (plaza || course % 2 == 1)) length *= 0.57f;
                    to = MathF.Min(from + length, 0.5f);
                    // No sliver is left at the end: a stone from 0.3 with length 0.12 would stop
                    // at 0.42 and leave 0.08, so it is drawn out to 0.5.
                    if (0.5f - to < 0.091f) to = 0.5f;
                    var last = to == 0.5f;

                    // Its place along and across the lane; open edges are ragged.
                    var gap = 0.004f + 0.004f * r.Next();
                    // Until the swap further down, X is along the lane and Y across it, whichever
                    // way the lane runs.
                    Vector2 lo = new(from + gap, courseBreak[course] + 0.0045f), hi = new(to - gap, courseBreak[course + 1] - 0.0045f);
                    if (!open)
                    {
                        var trim = 0.018f + 0.042f * r.Next();
                        if (course == 0) lo.Y += trim;
                        else hi.Y -= trim;
                    }
                    if (first && !before) lo.X += 0.018f;
                    if (last && !after) hi.X -= 0.018f;
                    // Points out over the edge of the paving, a side before an end, and is zero
                    // for stones inside. BedFlag lays powder only where it is not zero.
                    var drift = !open ? new Vector2(0, side) : last && !after ? Vector2.UnitX : first && !before ? -Vector2.UnitX : Vector2.Zero;

                    var seed = r.Next();
                    var tone = r.Next();
                    tone = open ? 0.13f + 0.24f * tone : 0.40f + 0.22f * tone;
                    var shade = Geo.Vary(Geo.Mix(alley != 0 ? AlleySlate : Flag, plaza ? FlagWarm : FlagShoulder, tone), r.Next(), 0.075f);

                    // Alleys are narrow but for the thresholds of houses.
                    var threshold = house && MathF.Abs((from + to) / 2) < 0.27f;
                    // Skipped only after all draws for this stone are made, so that the stones
                    // after it keep their sizes and colours.
                    if (alley != 0 && course is 0 or 4 && !threshold) continue;
                    // Swapping the two parts of each corner keeps lo the smaller in both, and puts
                    // course 0 in the west, as left was chosen above.
                    if (alongZ) (lo, hi, drift) = (new(lo.Y, lo.X), new(hi.Y, hi.X), new(drift.Y, drift.X));
                    LayAroundPads(i, j, at, at + lo, at + hi, shade, seed, drift);
                }
            }
        }

        int Path(int i, int j) => w.F(i, j) == Feature.Path ? 1 : 0;

        bool Road(int i, int j) => w.Inside(i, j) && w.G(i, j) == Ground.Land && w.F(i, j) == Feature.Path;

        /// <summary>1 for an alley along x, 2 for one along z: a short straight lane without branches that leads from a crossing. Else 0.</summary>
        int AlleyAxis(int i, int j)
        {
            if (!Road(i, j) || Houses.PlazaCell(w, i + Grid.N * j)) return 0;
            bool alongX = Road(i - 1, j) || Road(i + 1, j), alongZ = Road(i, j - 1) || Road(i, j + 1);
            // Roads on both axes make a corner or a crossing, and roads on neither a lone cell;
            // none of these is an alley.
            if (alongX == alongZ) return 0;
            var (dx, dz) = alongX ? (1, 0) : (0, 1);
            // Counts this cell too, and both directions add to the same count. Seven plain cells
            // from a crossing are an alley; an eighth makes it 0 for each of them.
            var plain = 1;
            var anchored = false;
            for (var way = -1; way <= 1; way += 2)
                for (var (a, b) = (i + way * dx, j + way * dz); Road(a, b); (a, b) = (a + way * dx, b + way * dz))
                {
                    bool one = Road(a + dz, b + dx), other = Road(a - dz, b - dx);
                    if (one || other)
                    {
                        // Only a cell with roads on both sides anchors the alley. A branch on one
                        // side ends the walk this way, but the other end may still anchor it.
                        anchored |= one && other;
                        break;
                    }
                    if (++plain > AlleyMost) return 0;
                }
            return !anchored ? 0 : alongX ? 1 : 2;
        }

        /// <summary>Lays a stone, or what is left of it beside quarter cells that somebody works on.</summary>
        void LayAroundPads(int i, int j, Vector2 at, Vector2 lo, Vector2 hi, Color shade, float seed, Vector2 drift)
        {
            // The cell is divided into 4 by 4 quarters. An offset of 0.1 falls in quarter 2, as
            // 0.6 * 4 is 2.4; the clamp keeps an offset of 0.5 in quarter 3.
            int c0 = Quarter(lo.X - at.X), c1 = Quarter(hi.X - at.X), r0 = Quarter(lo.Y - at.Y), r1 = Quarter(hi.Y - at.Y);
            var taken = false;
            // Without pads this loop does not run and the stone is laid whole, so Taken is never
            // called with pads null.
            for (var row = r0; pads is not null && row <= r1; row++)
                for (var column = c0; column <= c1; column++) taken |= Taken(column, row);
            if (!taken)
            {
                Lay(lo, hi, shade, seed, drift);
                return;
            }
            for (var row = r0; row <= r1; row++)
                for (var column = c0; column <= c1; column++)
                {
                    if (Taken(column, row)) continue;
                    var corner = at + new Vector2(0.25f * column - 0.5f, 0.25f * row - 0.5f);
                    // Each piece is clipped to its quarter less 0.002 all round, and keeps the
                    // shade and seed of the whole stone. It gets no drift, and so no powder.
                    Lay(Vector2.Max(lo, corner + new Vector2(0.002f)), Vector2.Min(hi, corner + new Vector2(0.248f)), shade, seed, Vector2.Zero);
                }

            static int Quarter(float offset) => Maths.Clamp(Maths.Floor((offset + 0.5f) * 4), 0, 3);
            bool Taken(int column, int row) => pads!.Contains(WorkPad(i, j, row, column));
        }

        void Lay(Vector2 lo, Vector2 hi, Color shade, float seed, Vector2 drift)
        {
            Vector2 centre = (lo + hi) / 2, half = (hi - lo) / 2;
            // Also catches pieces that clipping has turned inside out: a stone ending at 0.251
            // would have a piece from 0.252 to 0.251 in quarter 3, with a negative half size.
            if (half.X < 0.024f || half.Y < 0.024f) return;
            foreach (var c in near)
                if (c.Hits(centre, half)) return;
            BedFlag(lo, hi, shade, seed, drift);
        }

        /// <summary>Fits a stone with two cut corners to the ground; on uneven ground, and at the water's edge, none lies.</summary>
        void BedFlag(Vector2 lo, Vector2 hi, Color shade, float seed, Vector2 drift)
        {
            Vector2 c = (lo + hi) / 2, size = hi - lo;
            float h00 = t.MeshHeightAt(lo.X, lo.Y), h10 = t.MeshHeightAt(hi.X, lo.Y), h01 = t.MeshHeightAt(lo.X, hi.Y), h11 = t.MeshHeightAt(hi.X, hi.Y);
            // The mean rise along each axis, from the corner heights. The limit below is 0.44
            // squared, so no stone lies where the ground rises more than 0.44 per unit.
            var slope = new Vector2((h10 + h11 - h00 - h01) / (2 * size.X), (h01 + h11 - h00 - h10) / (2 * size.Y));
            if (slope.LengthSquared() > 0.1936f || MathF.Min(MathF.Min(h00, h10), MathF.Min(h01, h11)) <= 0.013f) return;
            var middle = (h00 + h10 + h01 + h11) / 4;
            var (low, high) = Bends(lo, hi, middle, slope);
            var lift = 0.004f + 0.003f * seed;
            // The top lies lift above the highest bump, so this sum is how far it stands over the
            // deepest hollow. Too high a stone is left out.
            if (lift + high - low > 0.018f) return;

            var cut = MathF.Min(0.18f * MathF.Min(size.X, size.Y), 0.01f + 0.019f * seed);
            var cut2 = cut * (0.41f + 0.31f * seed);
            Span<Vector2> outline =
            [
                new(lo.X + cut, lo.Y), new(lo.X, lo.Y + 0.69f * cut), new(lo.X, hi.Y), new(hi.X - cut2, hi.Y), new(hi.X, hi.Y - cut2), new(hi.X, lo.Y),
            ];
            // A half turn about the middle moves the larger cut to the opposite corner. It keeps
            // the order of the points, on which the facing of the triangles and sides depends; a
            // mirror image would reverse it.
            if (seed > 0.54f)
                foreach (ref var p in outline) p = 2 * c - p;

            var normal = Maths.Normalise(new Vector3(-slope.X, 1, -slope.Y));
            var first = pave.Count;
            foreach (var p in outline) Corner(p, 0, normal);
            // A fan from the first corner, which needs the top corners to follow one another in
            // the builder from index first on.
            for (var k = 2; k < outline.Length; k++) pave.Triangle(first, first + k - 1, first + k);
            // The sides end 0.006 below the deepest hollow, so no gap shows under a stone. With
            // lift 0.0055, high 0.004 and low -0.005 the depth is 0.0205. There is no underside.
            var depth = lift + high - low + 0.006f;
            for (var k = 0; k < outline.Length; k++)
            {
                Vector2 a = outline[k], b = outline[(k + 1) % outline.Length], way = Maths.Normalise(b - a);
                var outwards = new Vector3(-way.Y, 0, way.X);
                // Sides have corners of their own, because their normals differ from that of the
                // top.
                int v = Corner(a, 0, outwards), u = Corner(b, 0, outwards), under = Corner(b, depth, outwards), last = Corner(a, depth, outwards);
                pave.Triangle(v, under, u);
                pave.Triangle(v, last, under);
            }
            if (drift != Vector2.Zero && seed > 0.56f)
                SnowlandPowder.RoadEdge(stone, new Vector3(c.X, middle + high + lift, c.Y), size.X, size.Y, seed, drift.X, drift.Y, shade, slope);

            float Plane(Vector2 p) => middle + Vector2.Dot(slope, p - c);
            int Corner(Vector2 p, float below, Vector3 n) => pave.Corner(new Vector3(p.X, Plane(p) + high + lift - below, p.Y), n, shade, c, size / 2);
        }

        /// <summary>How far the ground sinks below and rises above a plane through the middle of a rectangle, read wherever its triangles can bend.</summary>
        (float Low, float High) Bends(Vector2 lo, Vector2 hi, float middle, Vector2 slope)
        {
            var c = (lo + hi) / 2;
            float low = float.MaxValue, high = float.MinValue;
            // The corners are read first, so low and high are set even if no line of the ground
            // crosses the stone.
            foreach (var x in (ReadOnlySpan<float>)[lo.X, hi.X])
                foreach (var z in (ReadOnlySpan<float>)[lo.Y, hi.Y]) Probe(x, z);
            int x0 = Maths.Ceil(4 * lo.X), x1 = Maths.Floor(4 * hi.X), z0 = Maths.Ceil(4 * lo.Y), z1 = Maths.Floor(4 * hi.Y);
            for (var a = x0; a <= x1; a++)
            {
                Probe(a / 4f, lo.Y);
                Probe(a / 4f, hi.Y);
                for (var b = z0; b <= z1; b++) Probe(a / 4f, b / 4f);
            }
            for (var b = z0; b <= z1; b++)
            {
                Probe(lo.X, b / 4f);
                Probe(hi.X, b / 4f);
            }
            // Each square of the ground is folded along x + z.
            for (var n = Maths.Ceil(4 * (lo.X + lo.Y)); n <= Maths.Floor(4 * (hi.X + hi.Y)); n++)
            {
                var sum = n / 4f;
                foreach (var z in (ReadOnlySpan<float>)[lo.Y, hi.Y])
                    if (sum - z >= lo.X && sum - z <= hi.X) Probe(sum - z, z);
                foreach (var x in (ReadOnlySpan<float>)[lo.X, hi.X])
                    if (sum - x >= lo.Y && sum - x <= hi.Y) Probe(x, sum - x);
            }
            return (low, high);

            void Probe(float x, float z)
            {
                var over = t.MeshHeightAt(x, z) - middle - Vector2.Dot(slope, new Vector2(x, z) - c);
                (low, high) = (MathF.Min(low, over), MathF.Max(high, over));
            }
        }

        /// <summary>A few slates along the way of the pilgrims, tilted as the ground is.</summary>
        void KoraTread(int i, int j, bool west, bool east, bool south, bool north, Noise.Rng r)
        {
            var c = new Vector2(Grid.CellX(i), Grid.CellZ(j));
            Tread(c, south || north ? Vector2.UnitY : Vector2.UnitX, 0.32f, 0.2f);
            // A cell without street neighbours gets arms both ways along z, so that it is more
            // than a single slate.
            var alone = !(west || east || south || north);
            if (west) Arm(-Vector2.UnitX);
            if (east) Arm(Vector2.UnitX);
            if (alone) Arm(Vector2.UnitY);
            if (south || alone) Arm(-Vector2.UnitY);
            if (north) Arm(Vector2.UnitY);

            void Arm(Vector2 a)
            {
                for (var n = 1; n <= 2; n++)
                {
                    var aside = r.Next();
                    var width = r.Next();
                    var depth = r.Next();
                    // Slates lie 0.19 and 0.38 from the middle, up to 0.018 to either side of the
                    // line.
                    Tread(c + a * (0.19f * n) + new Vector2(a.Y, -a.X) * ((aside - 0.5f) * 0.036f), a, width * 0.09f + 0.29f, depth * 0.022f + 0.15f);
                }
            }

            void Tread(Vector2 p, Vector2 a, float width, float depth)
            {
                foreach (var f in flights)
                    if (f.Covers(p.X, p.Y)) return;
                // Differences of ground points give the slopes ahead and aside. Crossed in this
                // order they point up; the other way round the slate would be upside down.
                Vector3 forward = Ground(p + a * 0.08f) - Ground(p - a * 0.08f), side = Ground(p + new Vector2(a.Y, -a.X) * 0.08f) - Ground(p - new Vector2(a.Y, -a.X) * 0.08f);
                var turn = Rotation.Look(forward, Maths.Normalise(Vector3.Cross(forward, side))) * Rotation.Euler(0, (r.Next() - 0.5f) * 12, 0);
                stone.Add(SnowlandExtras.Shale(), Matrix4x4.TRS(Ground(p) + new Vector3(0, 0.006f, 0), turn, new Vector3(width, 0.045f, depth)), Geo.Vary(KoraSlate, r.Next(), 0.16f));
            }

            Vector3 Ground(Vector2 p) => new(p.X, t.HeightAt(p.X, p.Y), p.Y);
        }
    }
}
