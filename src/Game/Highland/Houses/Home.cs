namespace Reedhaven;

static partial class TibetanHouses
{
    /// <summary>
    /// One house of a street. All that chance decides about its plot and size is settled when it is made. Every later draw continues
    /// the same stream, so the order in which its parts are built is part of its look.
    /// </summary>
    public sealed partial class Home
    {
        readonly Street row;
        readonly Matrix4x4 F;
        readonly World w;
        readonly int unitIdx;

        public readonly string key;
        readonly Likeness likeness;
        Noise.Rng r;

        /// <summary>Where its plot begins along the row, how wide and how deep it is.</summary>
        public readonly float s, uW, uD;

        /// <summary>The plot reaches over a second cell behind the first.</summary>
        readonly bool deep;

        /// <summary>It belongs to a monastery that somebody painted, here or where it was carried from.</summary>
        readonly bool labrang;
        readonly (int i, int j) middle;

        readonly int use, floors;
        public readonly int variant;
        public readonly Archetype archetype;
        public readonly RegionalHome? regional;

        // Heights: of a storey, of the walls from the top of the plinth, of the plinth, of the ground below it
        readonly float storeyH, wallH, plinthH, ground, plinthTop;

        /// <summary>How weathered it is.</summary>
        readonly float age;

        // Where it stands on its plot: the gap beside it, the part of the gap before it, its width and its middle
        readonly float slack, slackL, cx, cz, frontZ;
        public readonly float buildW;

        public Home(Street street)
        {
            (row, F, w, s, unitIdx) = (street, street.frame, street.w, street.s, street.unitIdx);
            var cells = row.cells;
            var (i0, j0) = cells[0];

            // The plot
            r = new Noise.Rng(Noise.Hash(row.lineSeed, unitIdx, 701) + 0.0001f);
            uW = row.lot is null ? Width(row.L - s) : row.L;
            middle = cells[Math.Clamp(Maths.Floor(s + uW / 2), 0, cells.Count - 1)];
            deep = row.Deep(middle);
            key = row.lot?.Key ?? $"snow{row.fd}.{row.line}.{unitIdx}@{Grid.Seed(row.fx == 0 ? i0 : j0)}";

            // What the place makes of it, unless it came from elsewhere. Neighbours walk through the slots in long steps, so that they
            // are of different kinds. Drawn again, a house keeps its plot, or all after it would move.
            var firstSlot = Math.Min((int)(Grid.Hash(i0, j0, row.fd + 919) * 21), 20);
            likeness = new Likeness(firstSlot + unitIdx * 8, unitIdx / 21 + unitIdx / 3 + (int)(Grid.Hash(i0, j0, 946) * 3), r.s);
            var sheet = w.House(key);
            var carried = Likeness.Of(sheet);
            if (carried is { } other) likeness = other;
            if (sheet.reroll > 0) likeness = likeness.Again(sheet.reroll);
            row.rowHasSanctuaryRoof |= row.lot is not null && likeness.Plain;
            r.s = likeness.Seed;

            uD = (deep ? 1.36f : 0.76f) + 0.22f * r.Next();
            var stepBack = r.Next();
            use = (int)(r.Next() * 10) % 10;
            archetype = Drawn(r.Next());

            var slot = likeness.Slot % 21;
            variant = likeness.Variant % 3;
            labrang = carried is { Monastic: true } || w.BiomeAt(middle.i, middle.j) == CellBiome.Labrang;
            if (labrang)
            {
                (use, archetype) = (5, Archetype.MonasteryLabrang);
                likeness = likeness with { Slot = (int)archetype, Monastic = true };
            }
            else if (slot <= 8) archetype = (Archetype)slot;
            else regional = (RegionalHome)(slot - 9);

            // Its height
            storeyH = 0.41f + 0.07f * r.Next();
            floors = Floors();
            if (archetype == Archetype.StoneWatchtower)
            {
                wallH = storeyH * floors + 0.24f;
                plinthH = 0.18f + 0.06f * r.Next();
            }
            else
            {
                wallH = storeyH * floors + 0.07f * (r.Next() - 0.5f);
                plinthH = 0.1f + 0.06f * r.Next();
            }
            age = 0.28f + 0.68f * r.Next();

            // Its place on the plot
            var tight = r.Next() < 0.16f;
            var gap = r.Next();
            slack = tight ? 0.04f + 0.04f * gap : 0.26f + 0.4f * gap;
            if (cells.Count >= 3 && (unitIdx + firstSlot) % 4 != 2) slack = MathF.Min(slack, regional is null ? 0.17f : 0.115f);
            slack = MathF.Min(slack, regional switch
            {
                RegionalHome.ChamdoGallery or >= RegionalHome.ChapelHouse => 0.14f,
                RegionalHome.TsangGate or RegionalHome.AmdoCourt or RegionalHome.Lightwell => 0.15f,
                _ => labrang ? 0.13f : slack,
            });
            if (likeness.Width > 0) slack = uW - 0.01f * likeness.Width;
            slack = Maths.Clamp(slack, 0.04f, MathF.Max(0.04f, uW - 0.58f));
            buildW = uW - slack;
            slackL = slack * r.Next();
            // The row behind keeps its ground
            var setback = MathF.Min(0.04f + 0.2f * stepBack, (deep ? 2 : 1) - uD - 0.01f);
            (frontZ, cx, cz) = (-setback, s + slackL + buildW / 2, -setback - uD / 2);

            ground = Grid.LandH;
            foreach (var (i, j) in RowCells) ground = MathF.Max(ground, w.CentreHeight(i, j));
            plinthTop = ground + plinthH;

            // Some regions need room for a court
            if (regional is RegionalHome.TsangGate or RegionalHome.AmdoCourt or RegionalHome.Lightwell && (buildW < 0.77f || uD < 0.78f))
                regional = variant == 1 ? RegionalHome.WinterFold : RegionalHome.NgariAdobe;
        }

        float Width(float left)
        {
            if (left < 1.28f) return left;
            var narrow = r.Next() < 0.45f;
            var more = r.Next();
            var width = MathF.Min(left, narrow ? 0.88f + 0.28f * more : 1.22f + 0.44f * more);
            return left - width < 0.55f ? left : width;
        }

        Archetype Drawn(float d) => d switch
        {
            _ when use == 9 => Archetype.StoneWatchtower,
            < 0.16f => Archetype.KhamPitchedChalet,
            < 0.29f => Archetype.NyingchiStiltHouse,
            < 0.43f => Archetype.BarkhorGalleryShop,
            < 0.55f => Archetype.DanbaJiarong,
            < 0.62f => Archetype.GelugpaYellowLabrang,
            < 0.8f when use == 5 => Archetype.MonasteryLabrang,
            < 0.71f => Archetype.MonasteryLabrang,
            <= 0.88f => Archetype.LhasaBarkhor,
            _ => Archetype.LowCottage,
        };

        int Floors()
        {
            var f = r.Next();
            var drawn = archetype switch
            {
                Archetype.StoneWatchtower => r.Next() < 0.5f ? 4 : 5,
                Archetype.KhamPitchedChalet => f < 0.12f ? 4 : f < 0.55f ? 2 : 3,
                Archetype.NyingchiStiltHouse or Archetype.BarkhorGalleryShop => f < 0.3f ? 3 : 2,
                Archetype.GelugpaYellowLabrang or Archetype.MonasteryLabrang => f < 0.16f ? 4 : f < 0.6f ? 3 : 2,
                Archetype.DanbaJiarong => f < 0.2f ? 4 : f < 0.65f ? 3 : 2,
                Archetype.LhasaBarkhor => f < 0.12f ? 1 : f < 0.46f ? 2 : f < 0.82f ? 3 : 4,
                _ => regional is null && variant == 2 ? 2 : 1,
            };
            if (labrang) return 3;
            if (regional is not null || archetype == Archetype.LowCottage) return drawn;
            if (archetype == Archetype.StoneWatchtower) return variant + 3;
            // Stilts and galleries carry a storey
            var least = archetype is Archetype.NyingchiStiltHouse or Archetype.BarkhorGalleryShop ? 2 : 1;
            return Math.Clamp(drawn + variant - 1, least, 4);
        }

        /// <summary>The cells of the row that the plot touches.</summary>
        IEnumerable<(int i, int j)> RowCells
        {
            get
            {
                for (var k = Maths.Floor(s); k < Maths.Ceil(s + uW) && k < row.cells.Count; k++) yield return row.cells[k];
            }
        }

        /// <summary>All cells that the house holds.</summary>
        IEnumerable<int> Cells()
        {
            foreach (var (i, j) in RowCells)
            {
                yield return i + Grid.N * j;
                if (deep) yield return i - row.fx + Grid.N * (j - row.fz);
            }
        }

        public Houses.StreetHouse Laid() => new(key, Stretch(s, uW), Stretch(cx - buildW / 2, buildW), w.House(key).Edited ? Carried : null);

        HouseSpec Carried()
        {
            // On a narrow plot it remembers how wide it was.
            var width = likeness.Width > 0 ? likeness.Width : Maths.Round(100 * buildW);
            return (likeness with { Width = width }).SheetToCarry(w.House(key));
        }

        Rect Stretch(float from, float width) => Houses.PlotOf(F, from, from + width, deep ? 2 : 1);

        /// <summary>How many of the target's cells it holds.</summary>
        public int Held(HashSet<int> target) => Cells().Count(target.Contains);

        bool First => s < 0.01f;

        /// <summary>Whether nobody builds beyond its wall at the row's start (−1) or end (+1).</summary>
        bool Exposed(int side)
        {
            if (side < 0 ? !First : s + uW < row.L - 0.01f) return false;
            var (i, j) = row.Beyond(side);
            return row.Free(i, j) && (!deep || row.Free(i - row.fx, j - row.fz));
        }

        /// <summary>Whether a lane runs along that wall.</summary>
        bool SideStreet(int side)
        {
            if (!Exposed(side)) return false;
            var (i, j) = row.Beyond(side);
            return w.F(i, j) == Feature.Path && (!deep || w.F(i - row.fx, j - row.fz) == Feature.Path);
        }
    }
}
