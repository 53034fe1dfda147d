/*
 * Cuts one row of cells into units and decides what each becomes, before anything is drawn. Cuts,
 * fire walls and sheet names come from hashes of the line and its front, not of the row, so rows
 * on one line agree about the houses they share. The constructor sets up the frame, fills units by
 * CutLine or by a carried lot, and lets Settle decide each house alone. The later passes then
 * join, close, open and guard neighbours, and each overrides what earlier ones left. Positions s0
 * and s1 count in cells from the start of the row.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>
    /// A street row: how its cells are cut into houses, and what each of them becomes. The steps stand in the order of the
    /// constructor; each reads what earlier ones decided.
    /// </summary>
    public sealed partial class StreetRow
    {
        /// <summary>The line coordinate at which cut 0 of every street begins.</summary>
        const float Origin = -32;

        /// <summary>An end house narrower than this is joined to its neighbour.</summary>
        const float Narrow = 0.42f;

        readonly World w;
        /// <summary>
        /// At least one cell, in order along (ax, az): CellAt takes a position in the row as an
        /// index into this list.
        /// </summary>
        readonly List<(int i, int j)> cells;
        /// <summary>
        /// Indexed by i + Grid.N * j. True where the house on that cell may reach one cell further
        /// back.
        /// </summary>
        readonly bool[] hasBack;

        // The front direction and the direction of the row
        readonly int fx, fz, ax, az;

        /// <summary>Front index and line number; with a cut they name the sheet of a house.</summary>
        readonly int fd, line;

        /// <summary>Every row on the same line and with the same front shares this seed, so their cuts agree.</summary>
        readonly int seed;

        /// <summary>
        /// The level of the highest cell, but never below 0, from which the search starts.
        /// </summary>
        readonly float baseY;

        /// <summary>At the front corner of the row's start, at height 0: +x along the row, +z out of the front.</summary>
        readonly Matrix4x4 frame;

        /// <summary>Where the row begins on its line.</summary>
        readonly float from;

        /// <summary>
        /// Cut number to the line coordinate where that cut begins. It also holds cuts outside the
        /// row, because Settle looks up fire walls there.
        /// </summary>
        readonly Dictionary<int, float> starts = [];
        readonly bool galleryRow;

        /// <summary>Set where the whole row is the plot of one house that was carried here.</summary>
        readonly Lot? lot;

        /// <summary>
        /// Ordered along the row. Neighbours in the list are neighbours in the street, and the
        /// passes rely on it.
        /// </summary>
        public readonly List<Unit> units = [];

        /// <summary>
        /// The order of the passes is part of the result. Landmarks remove units, so the ends are
        /// closed after them; lanes must be open before walls are shared; and hanoks are guarded
        /// last, so that sharing cannot take away their neighbours' fire walls.
        /// </summary>
        public StreetRow(World w, List<(int i, int j)> cells, int fd, bool[] hasBack)
        {
            (this.w, this.cells, this.fd, this.hasBack) = (w, cells, fd, hasBack);
            (fx, fz) = Dirs[fd];
            (ax, az) = (fz, -fx);
            // The coordinate that all cells of the row have in common: i when the front looks
            // along x, otherwise j.
            line = fx != 0 ? Grid.Seed(cells[0].i) : Grid.Seed(cells[0].j);
            seed = LineSeed(line, fd);

            foreach (var (i, j) in cells) baseY = MathF.Max(baseY, LevelOf(w, i, j));
            // From the centre of the first cell, half a cell out to the front and half a cell back
            // along the row. With the front at (0, 1) the row runs along (1, 0), and the corner
            // lies at (-0.5, +0.5) from the centre.
            var corner = new Vector3(
                Grid.CellX(cells[0].i) + 0.5f * fx - 0.5f * ax, 0,
                Grid.CellZ(cells[0].j) + 0.5f * fz - 0.5f * az);
            frame = new Matrix4x4(new Vector4(ax, 0, az, 0), Vector4.UnitY, new Vector4(fx, 0, fz, 0), new Vector4(corner, 1));
            from = corner.X * ax + corner.Z * az;

            lot = Lot.At(w, cells[0], fd);
            // The lot gives its width in thousandths of a cell.
            if (lot is { } whole) units.Add(Centred(whole.width / 1000f));
            else CutLine();
            // Runs from the start of the row, since each house also sets the right end of the one
            // before it.
            for (var n = 0; n < units.Count; n++) Settle(units[n], n > 0 ? units[n - 1] : null);
            RaiseLandmarks();
            ChooseHall();
            CloseRowEnds();
            OpenLanes();
            ShareWalls();
            PlaceHanoks();
            GuardHanoks();
            // Must come before AddPorches, which gives no porch to a house under the covered walk.
            galleryRow = KeepGalleries();
            AddPorches();
        }

        /// <summary>Reports for each house how many of the target's cells it holds.</summary>
        public void Collect(HashSet<int> target, Action<string, int>? collect)
        {
            foreach (var u in units)
            {
                var count = 0;
                // Houses that hold none of the target's cells are not reported.
                foreach (var k in HouseCells(u))
                    if (target.Contains(k)) count++;
                if (count > 0) collect?.Invoke(u.spec.key, count);
            }
        }

        /// <summary>Adds each of its houses.</summary>
        public void AddHouses(List<StreetHouse> all)
        {
            foreach (var u in units)
            {
                var plot = PlotOf(frame, u.s0, u.s1, u.depth);
                // In these rows the walls fill the whole plot. The sheet is written only when it
                // is asked for, and only for a house whose own sheet was edited.
                all.Add(new StreetHouse(u.spec.key, plot, plot, u.spec.Edited ? () => Carried(u) : null));
            }
        }

        HouseSpec Carried(Unit u)
        {
            // A look may copy from the house before, so looks are made from the start of the row.
            // The loop ends at u at the latest, which is one of units.
            for (var n = 0; u.look is null; n++) units[n].look = LookOf(units[n], n > 0 ? units[n - 1] : null);
            return SheetToCarry(u.spec, u);
        }

        Unit Centred(float width)
        {
            // In a row of 3 cells a width of 2.4 leaves 0.3 free on both sides.
            var free = cells.Count - width;
            // The unit keeps cut 0, which counts as a fire wall, so this is the only start that
            // Settle will ask for.
            starts[0] = from;
            return new Unit { s0 = free / 2, s1 = cells.Count - free / 2 };
        }

        /// <summary>
        /// Walks the whole line from Origin, backwards and then forwards, and keeps the parts that
        /// fall into the row. Starting at the row instead would give every row its own cuts.
        /// </summary>
        void CutLine()
        {
            var to = from + cells.Count;

            // Some cuts before the row are needed too: houses look back to the last fire wall
            var x = Origin;
            var before = 0;
            for (var k = -1; x >= -96; k--)
            {
                // Six cuts beyond the start of the row are enough, since a fire wall comes at
                // every fifth cut at the latest.
                if (x <= from - 0.01f && ++before == 7) break;
                var width = Width(k);
                x -= width;
                Cut(k, x, width);
            }

            x = Origin;
            for (var k = 0; x < to - 0.01f; k++)
            {
                var width = Width(k);
                Cut(k, x, width);
                x += width;
            }

            // Cuts before Origin were added from right to left.
            units.Sort((a, b) => a.s0.CompareTo(b.s0));
            if (units.Count > 1 && units[0].Length < Narrow)
            {
                // The neighbour takes over the stretch but keeps its own cut, and with it its
                // sheet. The narrow unit's sheet is not used in this row.
                units[1].s0 = units[0].s0;
                units.RemoveAt(0);
            }
            if (units.Count > 1 && units[^1].Length < Narrow)
            {
                units[^2].s1 = units[^1].s1;
                units.RemoveAt(units.Count - 1);
            }

            void Cut(int k, float x, float width)
            {
                // Noted even when nothing of the cut lies in the row. For a row from 10 to 13, a
                // cut at 9.5 that is 1.12 wide becomes a unit from 0 to 0.62.
                starts[k] = x;
                var s0 = MathF.Max(x, from) - from;
                var s1 = MathF.Min(x + width, to) - from;
                if (s1 - s0 > 0.001f) units.Add(new Unit { s0 = s0, s1 = s1, cut = k });
            }
        }

        float Width(int k)
        {
            var h = Noise.Hash(seed, k, 141);
            // About 30 of 100 houses are narrow, 50 middling and 20 wide, each varied by 8 percent
            // either way. Widths thus run from about 0.52 to 1.81.
            return (h < 0.3f ? 0.56f : h < 0.8f ? 1.12f : 1.68f) * (0.92f + 0.16f * Noise.Hash(seed, k, 142));
        }

        /// <summary>
        /// Also true for negative multiples of five, so a search backwards ends after four steps at
        /// most.
        /// </summary>
        bool Firewall(int cut) => cut % 5 == 0 || Noise.Hash(seed, cut, 143) < 0.35f;

        /// <summary>What a house is, before its neighbours have their say.</summary>
        void Settle(Unit u, Unit? previous)
        {
            // The name holds front, line and cut but not the row, so a house divided between two
            // rows has one sheet.
            u.spec = w.House(lot?.Key ?? $"row{fd}.{line}.{u.cut}");

            // Houses between two fire walls were built together
            var wall = u.cut;
            while (!Firewall(wall)) wall--;
            var along = starts[wall] - from;
            // Sampled where the group's fire wall stands, so all houses of the group get the same
            // taste, and nearby groups similar ones.
            var taste = Noise.Value2((frame.M03 + along * ax) * 0.31f, (frame.M23 + along * az) * 0.31f, 143);
            var height = Noise.Hash(seed, wall, 144);

            // Both sides of a joint are set at once and start out equal; ShareWalls later compares
            // them.
            if (previous is not null)
                previous.right = u.left = !Firewall(u.cut) ? End.Shared
                    : Noise.Hash(seed, u.cut, 145) < 0.3f ? End.Guanyin : End.Mahou;

            var (i, j) = Middle(u);
            u.face = FaceOf(i, j);
            // The sheet may choose a face only where neither water nor a path lies before the
            // house.
            if (u.face == Face.Plain) u.face = u.spec.Pick("face", u.face);
            var r = u.spec.Slot("height");
            // Four of five houses follow the taste of their group, two floors above 0.42 and one
            // below; the fifth does the opposite.
            u.floors = r.N() < 0.2f ? taste > 0.42f ? 1 : 2 : taste > 0.42f ? 2 : 1;
            u.teahouse = u.face != Face.Plain && NearBridge(i, j);
            if (u.teahouse) u.floors = 2;
            // The group's part reaches 0.04 either way and the house's own 0.015, so houses built
            // together stay nearly level.
            u.jitter = (height - 0.5f) * 0.08f + (r.N() - 0.5f) * 0.03f;
            u.timberUpper = u.face == Face.Water ? r.N() < 0.75f : u.floors > 1 && r.N() < 0.6f;

            var picked = PickRecipe(u.spec.Slot("recipe"), u.face == Face.Street, u.face == Face.Water, u.teahouse, u.Length);
            u.recipe = u.spec.Pick("recipe", picked);
            u.grand = Grand(w, i + fx, j + fz);
            if (u.grand)
            {
                // A grand house drops the drawn recipe and becomes a home, unless its sheet names
                // one.
                u.floors = 2;
                u.recipe = u.spec.Pick("recipe", Recipe.Home);
            }
            u.floors = Maths.Clamp(u.spec.Pick("floors", FloorsFor(u.recipe, u.floors)), 1, 3);
            u.shop = u.recipe is Recipe.Shop or Recipe.Restaurant or Recipe.TeaHouse or Recipe.Dyehouse or Recipe.Apothecary;

            u.depth = 2;
            var open = true;
            var quay = true;
            // Looks at every half cell of the front. One cell without a back makes the house
            // shallow, and one without open water before it rules out a deck.
            for (var x = u.s0 + 0.05f; x < u.s1; x += 0.5f)
            {
                (i, j) = CellAt(x);
                if (!hasBack[i + Grid.N * j]) u.depth = 1;
                open &= w.G(i + fx, j + fz) == Ground.Water && w.F(i + fx, j + fz) != Feature.Path;
                quay &= w.G(i + 2 * fx, j + 2 * fz) == Ground.Water && !IsBridge(i + 2 * fx, j + 2 * fz) && !NearBridge(i + fx, j + fz);
            }
            // The sheet can refuse a deck or ask for one, but only where there is open water all
            // along the front.
            u.deck = u.face == Face.Water && open && u.spec.Pick("deck", u.spec.Slot("deck").N() < 0.6f);
            u.gallery = u.face == Face.Street && quay;
        }

        void RaiseLandmarks()
        {
            for (var n = 0; n < units.Count; n++)
            {
                var u = units[n];
                if (u.grand) continue;
                // A tower, drawn or chosen, is raised wherever it stands. Other houses need a
                // landmark site, and by default the row has none yet; a recipe in the sheet keeps
                // them as they are.
                if (u.recipe != Recipe.Tower)
                {
                    if (u.spec.Has("recipe")) continue;
                    if (!u.spec.Pick("landmark", OnSite(u) && !units.Exists(o => o.landmark))) continue;
                }

                // Room for it comes from the houses that follow
                while (u.Length < 1 && n + 1 < units.Count && !units[n + 1].grand)
                {
                    // The landmark takes the next house's stretch and right end, but keeps its own
                    // sheet. Two houses of 0.56 make 1.12 and the joining stops; the smaller depth
                    // counts, as the other would reach onto cells not free behind.
                    var next = units[n + 1];
                    u.s1 = next.s1;
                    u.right = next.right;
                    u.depth = Math.Min(u.depth, next.depth);
                    units.RemoveAt(n + 1);
                }
                // Below 1 but from 0.8 on it is still raised. Under that, a tower that was only
                // drawn turns into a home.
                if (u.Length < 0.8f)
                {
                    if (u.recipe == Recipe.Tower && !u.spec.Has("recipe")) u.recipe = Recipe.Home;
                    continue;
                }
                u.landmark = true;
                u.recipe = Recipe.Tower;
                u.floors = 2;
                u.shop = u.deck = u.teahouse = u.gallery = false;
            }

            bool OnSite(Unit u)
            {
                for (var x = u.s0 + 0.05f; x < u.s1; x += 0.5f)
                {
                    var (i, j) = CellAt(x);
                    if (LandmarkAt(i, j, fx == 0)) return true;
                }
                return false;
            }
        }

        /// <summary>The widest house before a large courtyard may be the ancestral hall.</summary>
        void ChooseHall()
        {
            Unit? widest = null;
            foreach (var u in units)
                if (u.grand && u.Length >= 0.9f && (widest is null || u.Length > widest.Length)) widest = u;
            // If the widest house has a recipe of its own, the row gets no hall; the next widest
            // is not tried. Of equally wide ones the first counts.
            if (widest is null || widest.spec.Has("recipe")) return;
            if (!widest.spec.Pick("hall", Noise.Hash(seed, 7, 149) < 0.7f)) return;
            widest.recipe = Recipe.Hall;
            widest.floors = 1;
            widest.shop = false;
        }

        void CloseRowEnds()
        {
            // The step from one cell to the next leads past either end. A single cell has no next
            // one, so the row's direction serves.
            var (x, z) = cells.Count > 1 ? (cells[1].i - cells[0].i, cells[1].j - cells[0].j) : (ax, az);
            Unit first = units[0], last = units[^1];
            first.left = Free(first.spec, "end/left");
            last.right = Free(last.spec, "end/right");
            // Beside a custom building a gable gives way to a fire wall, even where the sheet
            // chose the gable.
            if (first.left == End.Gable && w.F(cells[0].i - x, cells[0].j - z) == Feature.Custom) first.left = End.Mahou;
            if (last.right == End.Gable && w.F(cells[^1].i + x, cells[^1].j + z) == Feature.Custom) last.right = End.Mahou;

            static End Free(HouseSpec spec, string side)
            {
                var n = spec.Slot(side).N();
                return spec.Pick(side, n < 0.45f ? End.Mahou : n < 0.65f ? End.Guanyin : End.Gable);
            }
        }

        void OpenLanes()
        {
            for (var n = 1; n < units.Count; n++)
            {
                var u = units[n];
                if (u.left == End.Shared || u.landmark || u.Length < 0.8f) continue;
                // Only the left side moves, so the lane is taken from this house and its neighbour
                // keeps its length.
                if (u.spec.Pick("lane", Noise.Hash(seed, u.cut, 148) < 0.45f)) u.s0 += 0.2f;
            }
        }

        /// <summary>Where two fire walls would stand side by side, the lower house leans on that of the taller one.</summary>
        void ShareWalls()
        {
            for (var n = 1; n < units.Count; n++)
            {
                Unit a = units[n - 1], b = units[n];
                // Skips pairs with a lane between them or with ends that no longer match.
                if (b.s0 > a.s1 + 0.01f || a.right != b.left || b.left is not (End.Mahou or End.Guanyin)) continue;
                if (WallHeight(b) <= WallHeight(a) + 0.001f)
                {
                    // The lower house leans only if the taller one is at least as deep; otherwise
                    // part of its side would have no wall. With equal heights the later house
                    // leans.
                    if (a.depth >= b.depth) b.left = End.Shared;
                }
                else if (b.depth >= a.depth) a.right = End.Shared;
            }
        }

        /// <summary>Height of the walls on their plinth.</summary>
        static float WallHeight(Unit u) => u.recipe == Recipe.Hall ? 0.753f : u.jitter + u.floors * FloorH;

        /// <summary>The shortest front for a whole house from the catalogue, and the longest on which chance puts one.</summary>
        const float ShortestHanok = 0.9f, LongestHanok = 1.4f;

        void PlaceHanoks()
        {
            foreach (var u in units)
            {
                // The sheet may put a hanok where chance would not, but not on a front shorter
                // than this.
                if (u.landmark || u.Length < ShortestHanok) continue;
                var fits = !u.grand && !u.deck && !u.teahouse && u.recipe is Recipe.Home or Recipe.Shop or Recipe.Workshop && u.Length < LongestHanok;
                // Where somebody has chosen anything, be it a chair, the house stays as it is
                u.hanok = u.spec.Pick("hanok", fits && !u.spec.Edited && Noise.Hash(seed, u.cut, 151) < 0.1f);
                if (!u.hanok) continue;
                // Done before KeepGalleries, which then also drops a neighbour's gallery left
                // alone by this.
                u.gallery = false;
                u.floors = Math.Min(u.floors, 2);
            }
        }

        void GuardHanoks()
        {
            for (var n = 0; n < units.Count; n++)
            {
                // Two whole houses side by side leave each other alone; only ordinary neighbours
                // get the fire wall.
                if (!Whole(units[n])) continue;
                if (n > 0 && !Whole(units[n - 1]))
                {
                    var before = units[n - 1];
                    if (!before.spec.Has("end/right")) before.right = End.Guanyin;
                    before.besideHanok = 1;
                }
                if (n + 1 < units.Count && !Whole(units[n + 1]))
                {
                    var after = units[n + 1];
                    if (!after.spec.Has("end/left")) after.left = End.Guanyin;
                    after.besideHanok = -1;
                }
            }

            static bool Whole(Unit u) => u.hanok || u.landmark;
        }

        /// <summary>Drops galleries that stand alone and tells whether the row gets any.</summary>
        bool KeepGalleries()
        {
            for (var n = 0; n < units.Count && units.Count > 1; n++)
            {
                var joined = n > 0 && units[n - 1].gallery || n + 1 < units.Count && units[n + 1].gallery;
                units[n].gallery &= joined;
            }
            // The flags stay on the units even if the line gets no walk; FitIn clears them then.
            return units.Exists(u => u.gallery) && GalleryLine(seed);
        }

        void AddPorches()
        {
            for (var n = 0; n < units.Count; n++)
            {
                var u = units[n];
                if (u.landmark || u.hanok || u.grand || u.deck || galleryRow && u.gallery) continue;
                if (u.face != Face.Street || u.floors != 2 || u.Length < 0.8f) continue;
                var chance = u.recipe switch
                {
                    Recipe.Home => 0.15f,
                    Recipe.Shop => 0.3f,
                    Recipe.Restaurant or Recipe.TeaHouse => 0.7f,
                    Recipe.Inn => 0.5f,
                    _ => 0,
                };
                // The sheet's choice counts only for houses that passed the tests above: a street
                // front, two floors and a width of at least 0.8.
                u.porch = u.spec.Pick("porch", u.spec.Slot("porch").N() < chance);
                if (!u.porch) continue;

                // The wall it shared now shows beside the porch
                if (n > 0 && u.left == End.Shared)
                {
                    // The porch sets the front wall back and bares the neighbour's side, which
                    // needs an end wall now. If the neighbour has fewer floors, this house's wall
                    // shows above it and gets one too.
                    units[n - 1].right = End.Mahou;
                    if (units[n - 1].floors < u.floors) u.left = End.Mahou;
                }
                if (n + 1 < units.Count && u.right == End.Shared)
                {
                    units[n + 1].left = End.Mahou;
                    if (units[n + 1].floors < u.floors) u.right = End.Mahou;
                }
            }
        }

        (int i, int j) CellAt(float s) => cells[Maths.Clamp(Maths.Floor(s), 0, cells.Count - 1)];

        (int i, int j) Middle(Unit u) => CellAt(u.Middle);

        /// <summary>The cells a house stands on, each once.</summary>
        List<int> HouseCells(Unit u)
        {
            var on = new List<int>(4);
            // Starts 0.05 inside, so a cell that is barely touched does not count. A house from
            // 0.97 to 2.1 is sampled at 1.02, 1.52 and 2.02 and holds the cells 1 and 2.
            for (var x = u.s0 + 0.05f; x < u.s1; x += 0.5f)
            {
                var (i, j) = CellAt(x);
                var k = i + Grid.N * j;
                if (on.Contains(k)) continue;
                on.Add(k);
                // One step against the front direction: the packed form of (i - fx, j - fz).
                if (u.depth == 2) on.Add(k - fx - Grid.N * fz);
            }
            return on;
        }

        /// <summary>
        /// Judges the cell before the front, not the cell of the house.
        /// </summary>
        Face FaceOf(int i, int j) => SideScore(w, i + fx, j + fz) switch
        {
            WaterScore => Face.Water,
            PathScore => Face.Street,
            _ => Face.Plain,
        };

        bool IsBridge(int i, int j) => w.F(i, j) == Feature.Path && w.G(i, j) == Ground.Water;

        /// <summary>A bridge touches the cell or the one before it.</summary>
        bool NearBridge(int i, int j)
        {
            // Two blocks of three by three cells, one around the cell and one around the cell
            // before it, so a bridge that touches only at a corner counts too.
            for (var z = -1; z <= 1; z++)
                for (var x = -1; x <= 1; x++)
                    if (IsBridge(i + x, j + z) || IsBridge(i + fx + x, j + fz + z)) return true;
            return false;
        }
    }
}
