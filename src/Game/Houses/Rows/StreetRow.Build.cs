/*
 * Settles what a row takes from its surroundings and then draws its houses. Build and Print both
 * begin with FitIn, which spaces the units, marks hidden end walls and measures room for stairs,
 * and so changes the units that the constructor laid out. Build then walks the row from its start:
 * LookOf gives a unit its look, partly from the unit before, and BuildUnit draws it as a landmark,
 * a hanok or an ordinary house, recolours what was added and sets it on its foundation. Each of
 * the three adds one Placed record for the finished house. Print folds the same inputs into a
 * number without drawing.
 */
namespace Reedhaven;

public static partial class Houses
{
    public sealed partial class StreetRow
    {
        /// <summary>The open shaft between the front and the back block of a deep house.</summary>
        const float WellDeep = 0.28f;

        /// <summary>The front block of a deep house, with its porch.</summary>
        const float FrontDeep = 0.765f;

        /// <summary>What a house leaves free of its cells, at the front and at the back.</summary>
        const float Margins = Setback + 0.085f;

        /// <summary>A hash of all that is built, and of the ground it is built on.</summary>
        public long Print()
        {
            // FitIn writes spacing, hidden ends, galleries and stair room into the units, so it
            // has to run before they are hashed.
            FitIn();
            var h = new Fold();
            foreach (var (i, j) in cells) h.Add(i + Grid.N * j);
            // One value holds both the front and whether there is a covered walk. Front 2 gives 2
            // with the walk and -3 without, so the two can never be equal.
            h.Add(galleryRow ? fd : ~fd);
            foreach (var u in units)
            {
                h.Add(u.GetHashCode());
                h.Add((int)u.spec.ContentHash());
                // HouseCells packs a cell as i + Grid.N * j; remainder and quotient take it apart
                // again.
                foreach (var k in HouseCells(u)) h.Add(LevelOf(w, k % Grid.N, k / Grid.N));
            }
            // Pavements and steps reach into the second cell before a house
            for (var x = 0; x <= Grid.Sub * cells.Count; x++)
                for (var z = 0; z <= Grid.Sub * 2; z++) h.Add(GroundAt(x / (float)Grid.Sub, z / (float)Grid.Sub));
            return h.Value;
        }

        /// <summary>The last that the row takes from its surroundings: gaps between houses, what hides their end walls, and room for stairs beside decks.</summary>
        void FitIn()
        {
            // The order matters: SpaceUnits reads the spacing set here, and the gaps and stair
            // room below read the positions that it leaves.
            foreach (var u in units) u.spacing = SpacingOf(u);
            SpaceUnits();
            // The outer ends look at the cell just beyond the row. Between two houses the shifted
            // gap decides: a lane of 0.2 narrowed by offsets to 0.1 is below 0.15, and both walls
            // count as hidden.
            units[0].leftHidden = IsHouse(w, cells[0].i - ax, cells[0].j - az);
            units[^1].rightHidden = IsHouse(w, cells[^1].i + ax, cells[^1].j + az);
            for (var n = 1; n < units.Count; n++)
                units[n - 1].rightHidden = units[n].leftHidden = units[n].s0 + units[n].streetOffset - units[n - 1].s1 - units[n - 1].streetOffset < 0.15f;
            // The constructor may leave gallery flags on units although the row gets no walk. They
            // are cleared here because the canopy, the pavement and the idle choices look at the
            // unit's flag alone.
            if (!galleryRow) foreach (var u in units) u.gallery = false;
            // StairRoom compares a deck with the other decks of the row, so this waits until every
            // unit has its final offset.
            foreach (var u in units)
                if (u.deck) u.stairRoom = StairRoom(u);
        }

        /// <summary>Builds all houses in order: each may take the roof and the wood of the one before it.</summary>
        public void Build(HouseParts P)
        {
            FitIn();

            // A landmark and the covered walk take the tiles of the house built last before them
            var tiles = DefaultStyle;
            // The loop must run from the start of the row, since LookOf reads the finished look of
            // the unit before.
            Unit? previous = null;
            // The kit belongs to the caller. Its tint changes with each house and is put back even
            // when a house throws.
            var tint = P.kit.woodTint;
            try
            {
                foreach (var u in units)
                {
                    u.look = LookOf(u, previous);
                    P.kit.woodTint = u.look.wood;
                    BuildUnit(P, u, u.look, tiles);
                    // Hanoks and landmarks are passed over, so tiles still holds the roof of the
                    // last ordinary house, or DefaultStyle if there was none yet.
                    if (!u.hanok && !u.landmark) tiles = u.look.roof2;
                    previous = u;
                }
            }
            finally
            {
                P.kit.woodTint = tint;
            }
            // The walk comes after the loop, as it spans units that must all be placed; the wood
            // tint is the caller's again by then.
            if (galleryRow) Gallery(P, frame, baseY, units, new Rand(Noise.Hash(seed, 1, 147)), tiles);
        }

        /// <summary>
        /// The middle cell speaks for the whole house, even where it stands on cells of different
        /// density.
        /// </summary>
        StreetDensity SpacingOf(Unit u)
        {
            var (i, j) = Middle(u);
            return w.SpacingAt(i + Grid.N * j);
        }

        /// <summary>
        /// Hands each run of neighbouring units of equal depth, none of them with Original spacing,
        /// to SpaceStreet. With depths 2, 2, 1 the first two form a run, and the third is left as
        /// it is because a single house has no neighbour to be spaced against.
        /// </summary>
        void SpaceUnits()
        {
            for (var first = 0; first < units.Count; first++)
            {
                if (units[first].spacing == StreetDensity.Original) continue;
                var last = first;
                while (last + 1 < units.Count && units[last + 1].spacing != StreetDensity.Original && units[last + 1].depth == units[first].depth)
                    last++;
                // Room gives 0 for an end of the run that is not also the end of the row, so only
                // outer houses may move onto free land.
                if (last > first) SpaceStreet(units, first, last, Room(first, -1), Room(last, 1));
                // The loop's own increment then goes on with the first unit after the run.
                first = last;
            }
        }

        /// <summary>Open water along the row, without bridges, other decks or houses across it.</summary>
        float StairRoom(Unit u)
        {
            const float most = 1, step = 0.1f;
            var end = u.s1 + u.streetOffset;
            // Tries the water in steps of 0.1 from the right end of the house and returns the last
            // distance that was clear. With another deck 0.4 away, the points at 0.1, 0.2 and 0.3
            // pass, the one at 0.4 fails, and the result is 0.3.
            for (var room = 0f; room < most; room += step)
            {
                var x = end + room + step;
                if (units.Exists(o => o != u && o.deck && x > o.s0 + o.streetOffset - 0.05f && x < o.s1 + o.streetOffset + 0.05f)) return room;
                // The front edge lies at z = 0, so 0.5 is the middle of the cell before the house.
                var p = frame.Point(new Vector3(x, 0, 0.5f));
                var (i, j) = (Grid.Cell(p.X), Grid.Cell(p.Z));
                if (w.G(i, j) != Ground.Water || w.F(i, j) == Feature.Path) return room;
                // The row's own houses border this water too. Without the exception they would end
                // the search at its first step.
                foreach (var (dx, dz) in Sides)
                    if (IsHouse(w, i + dx, j + dz) && !cells.Contains((i + dx, j + dz))) return room;
            }
            return most;
        }

        /// <summary>How far a house at the row's end may move onto the land beside it.</summary>
        float Room(int index, int dir)
        {
            // Only the first unit may move towards the start and only the last one towards the
            // end.
            if (index != (dir < 0 ? 0 : units.Count - 1)) return 0;
            var (i, j) = dir < 0 ? cells[0] : cells[^1];
            (i, j) = (i + dir * ax, j + dir * az);
            var depth = units[index].depth;
            for (var n = 0; n < depth; n++)
            {
                // Goes back from the front, one cell for each cell of the house's depth, along the
                // strip beside the row.
                var (a, b) = (i - n * fx, j - n * fz);
                if (!w.Inside(a, b) || w.G(a, b) != Ground.Land || w.F(a, b) != Feature.None || w.Yard(a, b) != 0) return 0;
                // The house keeps the height of its row, so land that differs from baseY by more
                // than 0.12 is refused.
                if (MathF.Abs(w.CentreHeight(a, b) - baseY) > 0.12f) return 0;
            }
            // A building before or behind the strip also takes the room away. The answer is 0 or
            // 0.4, nothing between.
            return Occupied(i + fx, j + fz) || Occupied(i - depth * fx, j - depth * fz) ? 0 : 0.4f;

            bool Occupied(int i, int j) => w.F(i, j) is Feature.House or Feature.Pavilion or Feature.Custom;
        }

        /// <summary>
        /// Each group of choices draws from its own slot, so a change in one does not shift the
        /// others. What the sheet has chosen goes before the draw, except for what a hall or a
        /// shared roof fixes below.
        /// </summary>
        Look LookOf(Unit u, Unit? previous)
        {
            var spec = u.spec;
            var drawn = spec.Slot("character");
            // A grand house takes one of the first two characters, the first of them in about 70
            // of 100 cases; others go by their recipe.
            var character = u.grand ? drawn.N() < 0.7f ? 0 : 1 : Array.IndexOf(Characters, CharacterFor(u.recipe, drawn));
            // The clamp also turns the -1 of a character that was not found into 0.
            character = Maths.Clamp(spec.Pick("character", character), 0, Characters.Length - 1);
            var look = Look.Make(spec.Slot("look"), spec.Slot("wear"), Characters[character], spec, Noise.Hash(seed, 3, 149));

            // Never two red houses side by side
            if (look.woodIndex == 5 && previous?.look?.woodIndex == 5 && !spec.Has("wood"))
            {
                // Index and colour change together: the index guides the next house's test and the
                // hanok pieces, the colour tints the wood.
                look.woodIndex = look.character.woods[0];
                look.wood = Look.Woods[look.woodIndex];
            }

            // A hall's roof is fixed even against its sheet. The branch below therefore does not
            // copy from a hall either.
            if (u.recipe == Recipe.Hall)
            {
                look.roof2.tiles = 1;
                look.roof2.ridge = 2;
                look.roof2.flower = true;
                look.roof2.rolled = false;
            }
            else if (u.left == End.Shared && previous is { look: { } beside } && previous.recipe != Recipe.Hall)
            {
                // One roof runs over both houses
                if (!spec.Has("roof/tiles")) look.roof2.tiles = beside.roof2.tiles;
                if (!spec.Has("roof/ridge")) look.roof2.ridge = beside.roof2.ridge;
                if (!spec.Has("roof/rolled")) look.roof2.rolled = beside.roof2.rolled;
                // These have no test for a choice in the sheet. A different curve, eave or pitch
                // would break the roof where the two houses meet.
                look.roof2.curve = beside.roof2.curve;
                look.roof2.eave = beside.roof2.eave;
                look.pitch = beside.pitch;
                look.roof = beside.roof;
                // The age is also used for walls and wood in BuildUnit, so the whole house ages
                // with its neighbour.
                look.age = look.roof2.age = beside.age;
            }
            return look;
        }

        /// <summary>
        /// Notes how long each list is, lets the house add to it, and then tones only from that
        /// mark to the end. Houses built earlier keep their colours.
        /// </summary>
        void BuildUnit(HouseParts P, Unit u, Look look, in RoofStyle before)
        {
            int plaster = P.plaster.Count, roof = P.roof.Count, timber = P.timber.Count, lattice = P.lattice.Count;
            int field = P.roofField.Count, eaves = P.eaves.Count;

            // Carries only the sideways shift. Height is not in it, so each builder adds baseY
            // itself.
            var T = frame * Matrix4x4.Translate(new Vector3(u.streetOffset, 0, 0));
            Facade? facade = null;
            if (u.landmark) BuildLandmark(P, T, u, before);
            else
            {
                if (u.hanok) BuildHanok(P, T, u, look);
                else facade = BuildHouse(P, T, u, look);
                // Left out for a landmark, whose tiles come from the house before it and not from
                // its own look.
                Tone(P.roofField, field, look.roof, 0, look.age);
                Tone(P.eaves, eaves, look.roof, 0, look.age);
            }
            Tone(P.plaster, plaster, look.wall, 0, look.age);
            Tone(P.roof, roof, look.roof, 0, look.age);
            Tone(P.timber, timber, look.wood, look.woodGrey, look.age);
            Tone(P.lattice, lattice, look.wood, look.woodGrey, look.age);
            // Comes after the toning, so what the foundation adds is not recoloured. Without a
            // facade the steps go down from the middle of the house.
            CarryHouse(P, T, u, facade);
        }

        /// <summary>
        /// Blocks are placed by their centres, counted back from the front edge: setback, porch,
        /// front block, well, back block. A house one cell deep has only the front block, which
        /// then fills the whole depth.
        /// </summary>
        Facade? BuildHouse(HouseParts P, Matrix4x4 T, Unit u, Look look)
        {
            var spec = u.spec;
            var Lf = u.Length;
            var x = u.Middle;
            var deep = u.depth == 2;
            var total = u.depth - Margins;
            var front = deep ? FrontDeep : total;
            var porch = u.porch ? PorchDeep : 0;
            // Measured from baseY, since WallHeight leaves the plinth out.
            var H = WallHeight(u) + Plinth;

            // The porch is taken out of the front block, so a house with a porch is no deeper than
            // one without.
            var body = T * Matrix4x4.Translate(new Vector3(x, baseY, -Setback - porch - (front - porch) / 2));
            var (facade, form) = Block(P, body, Lf, front - porch, H, u, spec, "front", true);

            float backDepth = 0, backTop = 0;
            if (deep)
            {
                // What remains after front block and well: 2 - Margins - 0.765 - 0.28, which is
                // 0.955 - Margins.
                backDepth = total - front - WellDeep;
                // The back block always rises above the front one: walls of 0.8 give 1.06, walls
                // of 1.3 give 1.36.
                backTop = MathF.Max(H, 1) + 0.06f;
                // A unit for this call only. It borrows ends, jitter and look so that both blocks
                // match, but never joins units.
                var back = new Unit
                {
                    s0 = u.s0, s1 = u.s1, left = u.left, right = u.right, jitter = u.jitter, look = look,
                    floors = 2, face = Face.Plain, spec = spec,
                };
                var behind = T * Matrix4x4.Translate(new Vector3(x, baseY, -Setback - front - WellDeep - backDepth / 2));
                Block(P, behind, Lf, backDepth, backTop, back, spec, "back", false);
                if (facade is not null) WellDoors(P, body, behind, Lf, (front - porch) / 2, backDepth / 2, facade, spec);
                Court(P, T, u, -Setback - front - WellDeep / 2);
            }

            var pitch = look.pitch * RoofScale;
            // The frame is the centre of the whole footprint and includes the street offset,
            // whereas the cells come from the unshifted stretch. backDepth and backTop stay 0 on a
            // shallow house while wellDepth is set either way; courts tells the two apart.
            P.placed.Add(new Placed
            {
                key = spec.key,
                kind = RecipeName(u.recipe),
                frame = T * Matrix4x4.Translate(new Vector3(x, baseY, -Setback - total / 2)),
                size = new Vector3(Lf, H + front * pitch + 0.15f, total),
                cells = HouseCells(u),
                unit = u,
                facade = facade,
                floors = u.floors,
                wallTop = H,
                overLeft = u.left == End.Gable ? M : 0,
                overRight = u.right == End.Gable ? M : 0,
                courts = u.depth,
                roofForm = form,
                porch = porch,
                frontDepth = front,
                wellDepth = WellDeep,
                backDepth = backDepth,
                backTop = backTop,
                pitch = pitch,
                waterFront = u.face == Face.Water,
                canopy = u.gallery ? 1.15f : u.deck ? 0.8f : 0,
                idle = Idle(u, facade),
            });
            return facade;
        }

        /// <summary>The choices that the house's place in its row, its size or its trade leave without effect.</summary>
        static List<string> Idle(Unit u, Facade? facade)
        {
            // A bare key means that the whole choice has no effect, and key=value means just that
            // option. An inner house of two floors without a teahouse, for example, lists
            // "end/left" and "roof/form".
            var idle = new List<string>();
            if (u.Length < ShortestHanok) idle.Add("hanok");
            // True means that this side has an end wall of its own and does not lean on a
            // neighbour.
            bool left = u.left != End.Shared, right = u.right != End.Shared;
            if (!left && !right) idle.Add("end/left");

            // Only what stands free may turn its roof.
            var leans = u.floors == 1 && u.depth == 2;
            if (u.grand) { }
            else if (left && right && !u.teahouse)
            {
                // A free house 1.3 long, with one floor on a deep plot, loses only form 1; with
                // two floors it loses form 3 as well.
                if (u.Length >= 1.25f) idle.Add("roof/form=1");
                if (!leans) idle.Add("roof/form=3");
            }
            else if (leans && !u.teahouse) idle.AddRange(["roof/form=1", "roof/form=2"]);
            else idle.Add("roof/form");

            if (u.floors < 2) idle.Add("front/upperWhole");
            else if (!HasV3) idle.Add("front/upperWhole=5");
            if (u.gallery || u.teahouse) idle.Add("lanterns");
            // A hanok or a house without a facade counts as having no trade.
            if (Decals.Banner(facade?.trade ?? Trade.None, 0.5f) < 0) idle.Add("banner");
            return idle;
        }

        /// <summary>A back door into the light well, and lattice across the front of the back block.</summary>
        static void WellDoors(
            HouseParts P, Matrix4x4 front, Matrix4x4 behind, float Lf, float frontZ, float behindZ, Facade facade, HouseSpec spec)
        {
            const float top = 0.54f;
            var r = spec.Slot("well/doors");
            var bays = facade.ground.Length;
            var bay = Lf / bays;
            // The frame below is turned by half a circle, which mirrors x. With Lf 1.2, three bays
            // and door 0 the front door is at -0.4, and the same bay seen from the well is at
            // +0.4.
            var door = Lf / 2 - bay * (Maths.Clamp(facade.door, 0, bays - 1) + 0.5f);
            var backwards = front * Geo.Frame(0, 0, 0, MathF.PI);
            // frontZ is half the depth of the front block, which puts the door on its rear wall.
            GroundBay(P, backwards, GBay.BoardDoor, door, bay, frontZ, top, facade, new Rand(r.N()), false);
            for (var j = 0; j < bays; j++)
                GroundBay(P, behind, GBay.Lattice, bay * (j + 0.5f) - Lf / 2, bay, behindZ, top, facade, new Rand(r.N()), false);
        }

        /// <summary>The light well: stone floor, side walls, and something green or a water jar.</summary>
        void Court(HouseParts P, Matrix4x4 T, Unit u, float z)
        {
            var r = u.spec.Slot("court");
            var Lf = u.Length;
            P.stone.Box(At(u.Middle, 0.01f, Lf - 0.04f, 0.02f, WellDeep), Geo.Vary(Stone, r.N(), 0.08f));
            P.plaster.Box(At(u.s0 + 0.03f, 0.3f, 0.06f, 0.6f, WellDeep), Wall);
            P.plaster.Box(At(u.s1 - 0.03f, 0.3f, 0.06f, 0.6f, WellDeep), Wall);

            // Drawn before the branch, although the plant does not use it. Moving it would change
            // what every later draw in this court yields.
            var place = Maths.Clamp01(r.N());
            // About 30 of 100 wells get the plant, 42 a planter and 28 a jar; without a planter in
            // the kit its share goes to the jar.
            if (r.N() < 0.3f)
            {
                var plant = r.Fork();
                WaterPlants.Plantain(P.paint, T, new Vector3(u.s0 + 0.1f, baseY + 0.02f, z), ref plant);
                return;
            }
            // Keeps the planter or jar at least 0.15 away from both ends.
            var x = u.s0 + 0.15f + (Lf - 0.3f) * place;
            if (r.N() < 0.6f && P.kit[KitPart.Planter] is not null)
            {
                P.kit.Put(KitPart.Planter, T, new Vector3(x, baseY + 0.02f, z), 0, new Vector3(0.12f));
                P.timber.Box(At(x, 0.16f, 0.015f, 0.16f, 0.015f), Lintel);
                var palette = Trees.ShellPalettes[(int)(3 * r.N()) % 3];
                var crown = T.Point(new Vector3(x, baseY + 0.26f, z));
                Trees.Shrub(P.leaves, crown, 0.1f, 0.12f, 50, palette, r.Fork(), crown.Y - 0.05f);
                return;
            }
            P.paint.Add(Geo.Cyl16, At(x, 0.07f, 0.06f, 0.1f, 0.06f), Jar);
            P.paint.Add(Geo.Cyl16, At(x, 0.12f, 0.066f, 0.012f, 0.066f), JarRim);

            // y is the middle of the piece above baseY: the side walls, at 0.3 and 0.6 high, reach
            // from the floor to 0.6.
            Matrix4x4 At(float x, float y, float width, float height, float depth) => T * Geo.Mat(x, baseY + y, z, width, height, depth);
        }

        void BuildLandmark(HouseParts P, Matrix4x4 T, Unit u, in RoofStyle style)
        {
            var Lf = u.Length;
            var depth = u.depth - Margins;
            var at = T * Matrix4x4.Translate(new Vector3(u.Middle, baseY, -Setback - depth / 2));
            // The height is known only once the landmark is drawn, so the record follows the
            // drawing.
            var height = Landmark(P, at, Lf, depth, u, u.spec, style);
            P.placed.Add(new Placed
            {
                key = u.spec.key,
                kind = RecipeName(Recipe.Tower),
                frame = at,
                size = new Vector3(Lf, height, depth),
                cells = HouseCells(u),
                unit = u,
                idle = ["hanok", "floors", "roof/form", "roof/tiles", "roof/ridge", "end/left", "front/upperWhole", "trade", "lanterns", "banner"],
            });
        }

        /// <summary>A whole house from the catalogue, fitted to the plot.</summary>
        void BuildHanok(HouseParts P, Matrix4x4 T, Unit u, Look look)
        {
            var Lf = u.Length;
            var x = u.Middle;
            var depth = u.depth - Margins;
            var pieces = Hanoks;
            if (units.Exists(o => !o.hanok && o.floors > 1 && MathF.Abs(o.s0 - u.s0) < 2.5f))
            {
                // Beside tall houses a low one would look lost
                var tall = Hanoks.FindAll(static e => e.size.Y > MathF.Max(e.size.X, e.size.Z));
                // The full catalogue stays in use when it holds no tall piece.
                if (tall.Count > 0) pieces = tall;
            }
            var at = T * Matrix4x4.Translate(new Vector3(x, baseY, -Setback - depth / 2));

            // On a deep plot another one stands behind it
            var draw = u.spec.Slot("hanok");
            var height = 0f;
            // One piece for each cell of depth, each with its own draw, and the highest of them
            // sets the recorded height.
            for (var n = 0; n < u.depth; n++)
            {
                var piece = pieces[(int)(draw.N() * pieces.Count) % pieces.Count];
                // The tighter of width and depth sets the scale; stretch then widens the piece to
                // fill the front, by 1.35 at most. If the width allows 1.2 and the depth 0.8, the
                // scale is 0.784 and the needed stretch of 1.5 is cut to 1.35.
                var scale = 0.98f * MathF.Min(Lf / piece.size.X, (1 - Margins) / piece.size.Z);
                var stretch = Maths.Clamp(0.98f * Lf / (piece.size.X * scale), 1, 1.35f);
                var place = T * Geo.Mat(x, baseY, -Setback - n - (1 - Margins) / 2, stretch, 1, 1);
                LabPieceAt(P, place, piece, scale, look.woodIndex, new Rand(draw.N()));
                height = MathF.Max(height, piece.size.Y * scale);
            }
            P.placed.Add(new Placed
            {
                key = u.spec.key,
                kind = "院落",
                use = RecipeName(u.recipe),
                frame = at,
                size = new Vector3(Lf, height + 0.1f, depth),
                cells = HouseCells(u),
                unit = u,
                // Any choice would make an ordinary house of one that only chance has put here
                idle = ["recipe", "floors", "roof/form", "roof/tiles", "roof/ridge", "end/left", "front/upperWhole", "trade", "lanterns", "banner", .. u.spec.Has("hanok") ? [] : (string[])["wood"]],
            });

            for (var n = 0; n < 2; n++)
            {
                var along = u.s0 + Lf * (n == 0 ? 0.3f : 0.7f);
                P.kit.lamps.Add(new Vector4(T.Point(new Vector3(along, baseY + 0.22f, 0.18f)), 0.42f));
                // The lamp hangs before the front, but its cell is taken from a point behind the
                // front line, on the side of the house and not of the street.
                var inside = T.Point(new Vector3(along, 0, -0.27f));
                P.kit.lampCells.Add(Grid.CellOnMap(inside.X) + Grid.N * Grid.CellOnMap(inside.Z));
            }
        }
    }
}
