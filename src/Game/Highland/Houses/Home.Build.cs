/*
 * Turns one planned house into meshes and a record in its bucket. Build copies the house if its
 * print matches the bucket before; otherwise Raise picks one of three ways, for regional houses,
 * towers and the street's own kinds. The first two are finished here with a footing, a shape from
 * SnowlandExtras and a HighlandLot, while RaiseOwn uses the same Footing, Lot and Trade. The row
 * remembers whether it has its sanctuary roof, so what one house sets bears on those built after
 * it.
 */
namespace Reedhaven;

static partial class TibetanHouses
{
    partial class Home
    {
        /// <summary>Builds the house and notes it, or copies it from the bucket before. One that cannot be built is left out.</summary>
        public void Build(HouseParts P, HouseParts? before = null)
        {
            // Taken before anything is raised: raising draws from r and may set the row's roof
            // flag, and both are part of the print. Close has to get the state in which the house
            // began.
            var print = Print;
            if (P.TakeOver(print, before))
            {
                // A copied house never runs GiltRoof, so the flag comes from the last record, the
                // one just copied. Without this a later house of the row could be gilded too.
                row.rowHasSanctuaryRoof |= P.placed is [.., HighlandLot { gilded: true }];
                return;
            }
            // A failure is only logged, and the print is closed either way.
            if (P.Try(Raise) is { } failure) Log.Warning($"[Highland] house {key} left out: {failure}");
            P.Close(print);
        }

        /// <summary>Stands for all that makes the house: with equal prints two have the same shape.</summary>
        public HousePrint Print =>
            new(key, w.House(key).ContentHash(), r.s, row.Around([.. RowCells]), s, uW, buildW, s + uW < row.L - 0.15f, row.rowHasSanctuaryRoof);

        /// <summary>
        /// Whatever changes the shape must show in one of these values, or an outdated copy would
        /// be taken over. Followed, for instance, matters to SideOver, and GiltBefore to the gilded
        /// roof.
        /// </summary>
        public readonly record struct HousePrint(string Key, uint Sheet, uint Stream, ulong Around, float Start, float Plot, float Width, bool Followed, bool GiltBefore);

        void Raise(HouseParts P)
        {
            // The region is asked first, so a house that has one is raised that way whatever its
            // archetype.
            if (regional is { } kind) RaiseRegional(P, kind);
            else if (archetype == Archetype.StoneWatchtower) RaiseTower(P);
            else RaiseOwn(P);
        }

        /// <summary>The plot from −1 to 1 along x and z, with low storeys of height 1.</summary>
        Matrix4x4 Plot => F * Matrix4x4.Translate(new Vector3(cx, ground, cz)) * Matrix4x4.Scale(new Vector3(buildW / 2, PlotRise, uD / 2));
        /// <summary>
        /// The height of one plot unit: a top of 2 stands 1.08 above the ground.
        /// </summary>
        const float PlotRise = 0.54f;

        void RaiseRegional(HouseParts P, RegionalHome kind)
        {
            // slackL is the gap on the left and the rest of the slack the one on the right: 0.3
            // with 0.08 on the left leaves 0.22 on the right.
            bool left = slackL > 0.1f || Exposed(-1), right = slack - slackL > 0.1f || Exposed(1);
            // The number of the face on the side street, 1 right or 3 left, and −1 for none. With
            // streets on both sides the right one wins.
            var lane = SideStreet(1) ? 1 : SideStreet(-1) ? 3 : -1;
            var plot = Plot;
            Footing(P, 0.14f);
            // RegionalHouse fills this list, and Body reads it below.
            List<SnowlandExtras.HousedRoom> rooms = [];
            SnowlandExtras.RegionalHouse(P, plot, kind, variant, left, right, lane, age, r, out var storeys, out var top, out var sill, out var coping, rooms);

            var (trade, recipe) = Trade(kind);
            var lot = Lot(trade, top * PlotRise, storeys);
            // Never lower than the storeys need: two of them ask for 2 × 0.46 + 0.08 = 1.
            lot.wallTop = MathF.Max(storeys * 0.46f + 0.08f, top * PlotRise - 0.1f);
            lot.facade = new Houses.Facade
            {
                recipe = recipe, lit = true, ground = [Houses.GBay.Door, Houses.GBay.Window], upper = [Houses.UBay.Window, Houses.UBay.Window],
            };
            lot.body = Body(rooms);
            (lot.sill, lot.coping) = (sill, coping);
            P.placed.Add(lot);
            // These two get no ridge. For the others it covers the middle half of the plot, whose
            // x runs from −1 to 1.
            if (kind is not (RegionalHome.MonpaSlate or RegionalHome.Lightwell))
                P.ridges.Add((plot.Point(new Vector3(-0.5f, top, 0)), plot.Point(new Vector3(0.5f, top, 0))));
        }

        void RaiseTower(HouseParts P)
        {
            Footing(P, 0.14f);
            SnowlandExtras.RidgeHome(P, Plot, variant, age, out var top, out var sill, out var coping);
            // The last use belongs to towers, which is why Trade stops at the one before it.
            var lot = Lot(Uses.Length - 1, top * PlotRise, floors);
            lot.wallTop = lot.size.Y;
            (lot.sill, lot.coping) = (sill, coping);
            P.placed.Add(lot);
        }

        /// <summary>On a slope, stone below the corners that the plinth does not reach.</summary>
        void Footing(HouseParts P, float reach)
        {
            // Starting from the house's own ground, corners that lie higher change nothing.
            var lowest = ground;
            foreach (var x in BothSides)
                foreach (var z in BothSides)
                {
                    var corner = F.Point(new Vector3(cx + x * buildW / 2, 0, cz + z * uD / 2));
                    lowest = MathF.Min(lowest, w.HeightAt(corner.X, corner.Z));
                }
            // A corner 0.3 below the ground gives 0.36, which is more than a reach of 0.14, so
            // stone is laid from 0.02 to 0.38 below the ground.
            var deep = ground - lowest + 0.06f;
            if (deep > reach) AddBatteredBox(P.stone, F, new Vector3(cx, ground - deep / 2 - 0.02f, cz), new Vector3(buildW + 0.06f, deep, uD + 0.06f), 0.02f, PlinthStone);
        }

        HighlandLot Lot(int trade, float height, int storeys) => new()
        {
            key = key,
            likeness = likeness,
            kind = Uses[trade],
            use = Uses[trade],
            type = Houses.PlacedType.House,
            frame = F * Matrix4x4.Translate(new Vector3(cx, ground, cz)),
            size = new Vector3(buildW, height, uD),
            cells = [.. Cells()],
            floors = storeys,
            pitch = 0.04f,
            frontDepth = uD,
            anchorCell = middle.i + Grid.N * middle.j,
        };

        /// <summary>What a house of a region is used for, and the rooms that come with it.</summary>
        (int use, Houses.Recipe recipe) Trade(RegionalHome kind) => kind switch
        {
            RegionalHome.WinterFold => (8, Houses.Recipe.Home),
            RegionalHome.ChapelHouse => (5, Houses.Recipe.Study),
            RegionalHome.Teahouse => (0, Houses.Recipe.TeaHouse),
            RegionalHome.CaravanInn => (7, Houses.Recipe.Inn),
            RegionalHome.Silversmith => (4, Houses.Recipe.Workshop),
            RegionalHome.DyeHouse => (2, Houses.Recipe.Workshop),
            _ => Trade(),
        };

        /// <summary>The same for every other house. Only towers are called towers.</summary>
        (int use, Houses.Recipe recipe) Trade() => (Math.Min(use, Uses.Length - 2), use switch
        {
            0 or 3 => Houses.Recipe.TeaHouse,
            1 => Houses.Recipe.Apothecary,
            2 or 4 => Houses.Recipe.Workshop,
            5 => Houses.Recipe.Study,
            6 => Houses.Recipe.Shop,
            7 => Houses.Recipe.Inn,
            _ => Houses.Recipe.Home,
        });
    }
}
