namespace Reedhaven;

static partial class TibetanHouses
{
    // Walls: plinth, what each kind of house is built of, and the ends of the joists
    partial class Home
    {
        // All that the later stages measure by
        bool isPitched, stoneGround, leftOpen, rightOpen;
        float taper, mainWallH, topW, topD;

        /// <summary>The top storey stands back on the roof of the one below.</summary>
        bool stepsBack;

        /// <summary>The walls are slabs with real openings, laid on once all windows are known.</summary>
        bool hasSlab;
        Color slab;

        /// <summary>The openings of each face, the door first: from and to along it, and the heights.</summary>
        readonly List<Vector4>[] openings = [[], [], [], []];


        WallSkin outerSkin;

        /// <summary>Where the door stands, and how far the wall leans there for each unit of height.</summary>
        float doorZ, doorBatter;

        bool Grand => archetype is Archetype.GelugpaYellowLabrang or Archetype.MonasteryLabrang;

        /// <summary>One draw for the tone of a material.</summary>
        Color Toned(Color c, float amount) => Geo.Vary(c, r.Next(), amount);
        Color Weathered(Color c, float amount) => Aged(Toned(c, amount), age);

        void Walls(HouseParts P)
        {
            // Plinth with two bands, deep enough for falling ground
            AddBatteredBox(P.stone, F, new(cx, ground + (plinthH - 1.05f) / 2, cz), new(buildW + 0.07f, plinthH + 1.05f, uD + 0.07f), 0.045f, Toned(PlinthStone, 0.08f));
            P.stone.Box(F, cx, plinthTop - 0.018f, cz, buildW + 0.085f, 0.025f, uD + 0.085f, StoneLight);
            P.stone.Box(F, cx, plinthTop - 0.198f, cz, buildW + 0.085f, 0.025f, uD + 0.085f, StoneDark);
            AddCornerQuoins(P.stone, F, cx, cz, ground - 0.4f, plinthH + 0.4f, buildW + 0.075f, uD + 0.075f, 0.03f, frontOnly: true);

            isPitched = archetype is Archetype.KhamPitchedChalet or Archetype.NyingchiStiltHouse;
            taper = archetype == Archetype.DanbaJiarong ? 0.095f : isPitched ? 0.045f : 0.075f;
            stoneGround = archetype == Archetype.DanbaJiarong || archetype == Archetype.LhasaBarkhor && floors >= 2 && r.Next() < 0.55f;
            // The first house of a painted monastery keeps its roof free for the gilded one
            stepsBack = floors >= 3 && !isPitched && (!labrang || row.rowHasSanctuaryRoof) && buildW > 0.96f && variant == 2;
            mainWallH = stepsBack ? storeyH * (floors - 1) : wallH;
            leftOpen = First || slackL > 0.14f;
            rightOpen = s + uW > row.L - 0.15f || slack - slackL > 0.14f;
            (doorZ, doorBatter) = (frontZ, uD * taper / (2 * mainWallH));
            outerSkin = new WallSkin(F, cx, cz, buildW, uD, plinthTop, mainWallH, taper);
            (topW, topD) = (buildW * (1 - taper), uD * (1 - taper));

            switch (archetype)
            {
                case Archetype.DanbaJiarong: StoneHouse(P); break;
                case Archetype.KhamPitchedChalet: Chalet(P); break;
                case Archetype.NyingchiStiltHouse: StiltHouse(P); break;
                case Archetype.BarkhorGalleryShop: GalleryShop(P); break;
                case Archetype.GelugpaYellowLabrang or Archetype.MonasteryLabrang: Labrang(P); break;
                default: TownHouse(P); break;
            }

            for (var i = 1; i < Upper; i++)
                AddCedarJoistEnds(P, F, cx, plinthTop + i * storeyH - 0.01f, FrontZAt(i * storeyH), WidthAt(i * storeyH), age);
        }

        /// <summary>The storeys between the plinth and the roof.</summary>
        int Upper => stepsBack ? floors - 1 : floors;

        /// <summary>The sides that somebody can see, by the bits of their faces.</summary>
        int Seen => 5 | (rightOpen ? 2 : 0) | (leftOpen ? 8 : 0);

        // The leaning front at a height above the plinth
        float Up(float yRel) => Maths.Clamp01(yRel / MathF.Max(mainWallH, 0.01f));
        float FrontZAt(float yRel) => cz + uD / 2 + Up(yRel) * (topD - uD) / 2;
        float WidthAt(float yRel) => buildW + (topW - buildW) * Up(yRel);

        /// <summary>Rough stone that narrows upwards into a white top.</summary>
        void StoneHouse(HouseParts P)
        {
            FabricBlock(P.stone, outerSkin with { h = 0.72f * mainWallH, taper = 0.72f * taper }, Toned(StoneWarm, 0.08f), Fabric.Stone, 0.088f, Seen);
            var k = 1 - 0.72f * taper;
            var middle = plinthTop + 0.86f * mainWallH;
            AddBatteredBox(P.plaster, F, new(cx, middle, cz), new(buildW * k, 0.28f * mainWallH, uD * k), 0.28f * taper, Weathered(WhiteWall, 0.04f));
            AddSacredWallMotif(P, F, cx, middle, cz + uD * k / 2 * (1 - 0.14f * taper));
        }

        /// <summary>Boards on a ground floor of rammed earth.</summary>
        void Chalet(HouseParts P)
        {
            var g = MathF.Min(storeyH, mainWallH);
            FabricBlock(P.plaster, outerSkin with { h = g, taper = taper / 2 }, Weathered(EarthOchre, 0.07f), Fabric.Earth, 0.12f, Seen);
            P.timber.Box(F, cx, plinthTop + 0.55f * g, cz, 0.99f * buildW, 0.022f, 0.99f * uD, Aged(TimberDark, age));
            float w = buildW * (1 - taper / 2), d = uD * (1 - taper / 2);
            if (mainWallH - g > 0.025f)
                FabricBlock(P.timber, new WallSkin(F, cx, cz, w, d, plinthTop + g, mainWallH - g, taper / 2), Weathered(TimberCedar, 0.08f), Fabric.Board, 0.12f, Seen);
            P.timber.Box(F, cx, plinthTop + mainWallH - 0.04f, cz, 0.98f * w, 0.055f, 0.98f * d, Aged(TimberRed, age));
            AddTibetanBracketRow(P, F, cx - 0.44f * w, cx + 0.44f * w, plinthTop + mainWallH - 0.02f, cz + 0.49f * d, 6, 1);
            doorBatter = uD * taper / (4 * g);
        }

        /// <summary>Logs on stone and two stilts.</summary>
        void StiltHouse(HouseParts P)
        {
            var g = 0.92f * storeyH;
            AddBatteredBox(P.stone, F, new(cx, plinthTop + g / 2, cz - 0.08f * uD), new(0.9f * buildW, g, 0.82f * uD), 0.04f, Toned(StoneWarm, 0.07f));
            foreach (var side in BothSides)
                P.timber.Add(Geo.Cyl10, F * Geo.Mat(cx + 0.42f * buildW * side, plinthTop + g / 2, cz + 0.46f * uD, 0.026f, g, 0.026f), Aged(TimberDark, age));
            P.timber.Box(F, cx, plinthTop + g + 0.002f, cz, buildW - 0.01f, 0.03f, uD - 0.01f, Aged(TimberDark, age));
            LogStorey(P, new WallSkin(F, cx, cz, buildW, uD, plinthTop + g, mainWallH - g, 0.02f), Aged(TimberWarm, age), leftOpen, rightOpen);
            AddPlankDeck(P, F, cx, plinthTop + g + 0.01f, cz + 0.42f * uD, buildW + 0.06f, 0.24f, 6, r, alongZ: true);
            (doorZ, doorBatter) = (cz + 0.33f * uD, 0.41f * uD * 0.04f / g);
        }

        /// <summary>A shop below its awning, and a gallery over that.</summary>
        void GalleryShop(HouseParts P)
        {
            Core(P, Weathered(WhiteWall, 0.04f));
            AddCarvedFascia(P, F, cx - 0.44f * buildW, cx + 0.44f * buildW, plinthTop + storeyH - 0.02f, cz + 0.51f * uD, age, 1);
            AddStripedAwning(P, F, cx, plinthTop + storeyH - 0.06f, cz + 0.51f * uD, 0.88f * buildW, 0.28f, age, r);
            AddTibetanBalcony(P, F, cx, plinthTop + storeyH, cz + 0.48f * uD, 0.9f * buildW, 0.88f * storeyH, isCedarKham: false, woolBlanket: true, age);
        }

        /// <summary>The house of a monastery, yellow or red.</summary>
        void Labrang(HouseParts P)
        {
            Core(P, Weathered(archetype == Archetype.MonasteryLabrang ? RedWall : OchreWall, 0.05f));
            AddTibetanBracketRow(P, F, cx - 0.4f * buildW, cx + 0.4f * buildW, plinthTop + mainWallH - 0.14f, cz + 0.48f * uD, 6, 1);
        }

        /// <summary>Whitewash, cream or clay, in some houses on a ground floor of stone.</summary>
        void TownHouse(HouseParts P)
        {
            var choice = r.Next();
            var wash = Weathered(choice < 0.46f ? WhiteWall : choice < 0.74f ? CreamWall : Geo.Mix(EarthOchre, CreamWall, 0.38f), 0.05f);
            if (!stoneGround)
            {
                Core(P, wash);
                return;
            }
            var g = 0.96f * storeyH;
            FabricBlock(P.stone, outerSkin with { h = g, taper = g * taper / mainWallH }, Toned(StoneWall, 0.07f), Fabric.Stone, 0.115f, Seen);
            float k = 1 - taper * g / mainWallH, rest = mainWallH - g;
            AddBatteredBox(P.plaster, F, new(cx, plinthTop + g + rest / 2, cz), new(buildW * k, rest, uD * k), taper * rest / mainWallH, wash);
        }

        /// <summary>What stands behind the slabs.</summary>
        void Core(HouseParts P, Color wash)
        {
            (hasSlab, slab) = (true, wash);
            AddBatteredBox(P.plaster, F, new(cx, plinthTop + mainWallH / 2, cz), new(buildW - 0.12f, mainWallH, uD - 0.12f), taper, wash);
        }
    }
}
