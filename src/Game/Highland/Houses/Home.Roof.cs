namespace Reedhaven;

static partial class TibetanHouses
{
    // The roof and what crowns it
    partial class Home
    {
        /// <summary>The height of the parapet as the house's record knows it.</summary>
        const float Parapet = 0.074f;

        float roofY;
        bool gilded;

        /// <summary>Where a butter lamp can stand on the parapet.</summary>
        Vector3? coping;

        /// <summary>The storey that stands back on the roof: the middle of its foot, and its size.</summary>
        Vector3 backFoot, backSize;

        /// <summary>The plaster of what stands on the roof.</summary>
        Color Wash => Aged(archetype switch
        {
            Archetype.GelugpaYellowLabrang => OchreWall,
            Archetype.MonasteryLabrang => RedWall,
            _ => WhiteWall,
        }, age);

        void Roof(HouseParts P)
        {
            roofY = plinthTop + mainWallH;
            var foot = new Vector3(cx, roofY, cz);
            if (archetype == Archetype.NyingchiStiltHouse)
            {
                var rise = 0.42f + 0.08f * r.Next();
                AddNyingchiGableRoof(P, F, foot, topW, topD, rise, age, r, SideOver(0.15f));
                return;
            }
            if (archetype == Archetype.KhamPitchedChalet)
            {
                var rise = 0.34f + 0.08f * r.Next();
                AddPitchedKhamRoof(P, F, foot, topW, topD, rise, age, r, true, SideOver(0.16f));
                return;
            }

            FlatTop(P);
            if (stepsBack) BackStorey(P);
            Crown(P);
        }

        /// <summary>How far a roof may reach over the gables without touching the neighbours.</summary>
        float SideOver(float full)
        {
            var left = First ? full : slackL - 0.015f;
            var right = s + uW > row.L - 0.15f ? full : slack - slackL - 0.015f;
            var over = MathF.Min(left, right) + buildW * taper / 2;
            return over < 0.02f ? 0.02f : MathF.Min(full, over);
        }

        void FlatTop(HouseParts P)
        {
            var medallions = Grand || floors >= 3 && archetype == Archetype.LhasaBarkhor && r.Next() < 0.55f;
            AddBianmaFrieze(P, F, cx, cz, roofY, topW, topD, Grand, medallions, age, r);
            JoistEnds(P);
            P.stone.Box(F, cx, roofY + 0.02f, cz, topW - 0.04f, 0.02f, topD - 0.04f, RoofEarth);

            // Parapet, its caps, and the snow on them
            const float High = 0.092f, Thick = 0.062f;
            float foot = roofY + 0.024f, top = foot + High + 0.016f;
            Color white = Aged(WhiteWall, age), dark = Aged(StoneDark, 0.6f * age);
            foreach (var side in BothSides)
            {
                float z = cz + (topD / 2 - Thick / 2) * side, x = cx + (topW / 2 - Thick / 2) * side;
                P.plaster.Box(F, cx, foot + High / 2, z, topW, High, Thick, white);
                P.plaster.Box(F, x, foot + High / 2, cz, Thick, High, topD - 2 * Thick, white);
                P.stone.Box(F, cx, top - 0.008f, z, topW + 0.02f, 0.016f, 0.086f, dark);
                P.stone.Box(F, x, top - 0.008f, cz, 0.086f, 0.016f, topD - 2 * Thick, dark);
            }
            foreach (var side in BothSides)
            {
                SnowOn(P, new Vector3(cx, top, cz + (topD / 2 - Thick / 2) * side), topW + 0.01f, 0.08f, 0.03f);
                SnowOn(P, new Vector3(cx + (topW / 2 - Thick / 2) * side, top, cz), 0.08f, topD - 0.09f, 0.03f);
            }
            gilded = !stepsBack && !row.rowHasSanctuaryRoof && Grand && floors > 2;
            if (!gilded) coping = F.Point(new Vector3(cx + 0.22f * topW, roofY + 0.162f, cz + topD / 2 - 0.031f));

            // Corners and patches of snow were drawn before it lay in one drift, and every house since depends on their number.
            for (var corner = 0; corner < 4; corner++) r.Next();
            for (var patch = 0; patch < 3; patch++)
                if (r.Next() < 0.6f)
                    for (var n = 0; n < 5; n++) r.Next();

            // The sun has cleared the front of the roof; the rest leans on the parapet at the back.
            SnowOn(P, new Vector3(cx, roofY + 0.03f, cz - 0.12f * topD), topW - 0.125f, 0.76f * topD - 0.125f, 0.06f);
            SnowOn(P, new Vector3(cx, roofY + 0.03f, cz + 0.28f * topD), topW - 0.125f, 0.44f * topD - 0.125f, 0.04f, least: 0);
        }

        /// <summary>Snow that grows while more of it falls.</summary>
        /// <param name="high">Its depth in the deepest winter.</param>
        /// <param name="least">The share that never thaws.</param>
        void SnowOn(HouseParts P, Vector3 at, float w, float d, float high, float least = 0.6f)
        {
            var first = P.plaster.Count;
            SnowBed(P.plaster, F, at, w, d, high);
            SnowlandPowder.Sheltered(P.plaster, first, at.Y + (least > 0 ? least * high : -0.004f));
        }

        /// <summary>Whitewashed ends of the roof's joists, along every side that is seen.</summary>
        void JoistEnds(HouseParts P)
        {
            Color dark = Aged(TimberDark, age), white = Aged(WhiteWall, age);
            for (var face = 0; face < 4; face++)
            {
                if ((Seen >> face & 1) == 0) continue;
                var span = face % 2 == 0 ? topW : topD;
                var count = Math.Clamp(Maths.Round(span / 0.055f) - 1, 5, 29);
                for (var i = 0; i <= count; i++)
                {
                    var at = outerSkin.At(face, 0.92f * span * i / count - 0.46f * span, roofY - 0.012f, 0);
                    Fix(P.timber, at, 0, 0, 0.018f, 0.018f, -0.003f, 0.027f, dark);
                    OpeningQuad(P.plaster, at, white, new(-0.008f, -0.008f, 0.0285f), new(0.008f, -0.008f, 0.0285f), new(0.008f, 0.008f, 0.0285f), new(-0.008f, 0.008f, 0.0285f), Vector3.UnitZ);
                }
            }
        }

        /// <summary>A storey on one half of the roof, with a ladder from the terrace beside it.</summary>
        void BackStorey(HouseParts P)
        {
            var side = r.Next() < 0.5f ? -1 : 1;
            var size = new Vector3(0.56f * topW, 0.92f * storeyH, 0.72f * topD);
            var aside = MathF.Min(MathF.Max(0, (topW - size.X) / 2 - 0.088f), 0.18f * topW) * side;
            var back = MathF.Min(0.08f * topD, MathF.Max(0, (topD - size.Z) / 2 - 0.088f));
            var foot = new Vector3(cx + aside, roofY + 0.03f, cz - back);
            (backFoot, backSize) = (foot, size);
            var lit = r.Next() < 0.8f;
            StepbackShell(P, F, foot, size.X, size.Y, size.Z, Grand ? 0.16f : 0.105f, 0.135f, 0.155f, -side, true, lit, Wash, age, r);
            var top = foot.Y + size.Y;
            AddBianmaFrieze(P, F, foot.X, foot.Z, top, 0.94f * size.X, 0.94f * size.Z, Grand, Grand, age, r);
            SnowOn(P, new Vector3(foot.X, top + 0.026f, foot.Z), 0.98f * size.X, 0.98f * size.Z, 0.045f);
            AddSingleLogLadder(P, F, new(cx - 0.16f * topW * side, roofY + 0.04f, cz + 0.18f * topD), new(foot.X - 0.47f * size.X * side, top + 0.047f, foot.Z + 0.1f * size.Z), age);
        }

        void Crown(HouseParts P)
        {
            float edge = roofY + Parapet + 0.066f, front = cz + 0.44f * topD;
            if (gilded) GiltRoof(P);
            else if (Grand) BannersAndWheel(P);
            else if (archetype == Archetype.DanbaJiarong && !stepsBack)
            {
                AddDanbaCornerTurrets(P, F, cx, cz, roofY + Parapet + 0.02f, topW, topD, age, r);
                AddRooftopLife(P, F, cx, cz, roofY + 0.02f, topW, topD, age, r);
            }
            else
            {
                // Masts on the front corners, and flags between them
                Vector3 left = new(cx - 0.44f * topW, edge, front), right = left with { X = cx + 0.44f * topW }, up = new(0, 0.24f, 0);
                AddRoofFinial(P, F, left, false, r);
                AddRoofFinial(P, F, right, false, r);
                if (r.Next() < 0.75f) AddPrayerFlagLine(P.paint, F, left + up, right + up, 0.085f, 0.8f);
                if (stepsBack || archetype == Archetype.LowCottage) return;
                if (topW > 0.78f && r.Next() < 0.42f) AddRooftopCanopyTent(P, F, cx, roofY + 0.03f, cz, 0.56f * topW, 0.52f * topD);
                else AddRooftopLife(P, F, cx, cz, roofY + 0.02f, topW, topD, age, r);
            }
        }

        /// <summary>The one gilded roof of the row, on a lit drum of timber.</summary>
        void GiltRoof(HouseParts P)
        {
            row.rowHasSanctuaryRoof = true;
            var drum = roofY + Parapet + 0.07f;
            P.timber.Box(F, cx, drum, cz, 0.72f * topW, 0.14f, 0.68f * topD, Aged(TimberRed, age));
            P.kit?.glow.Box(F, cx, drum, cz + 0.34f * topD + 0.004f, 0.4896f * topW, 0.0588f, 0.009f, GlowWarm, -1);
            if (labrang || archetype == Archetype.GelugpaYellowLabrang)
            {
                // Its horns keep off the neighbours' roofs
                var wide = leftOpen && rightOpen ? 0.94f : 0.82f;
                AddTibetanGildedRoof(P, F, new Vector3(cx, drum + 0.07f, cz), wide * topW, 1.08f * topD, 0.26f, squareSpire: false);
                return;
            }

            // Over a red house in a street a smaller and steeper one stands between banners, so that it can be told from a yellow one
            AddTibetanGildedRoof(P, F, new Vector3(cx, drum + 0.07f, cz), 0.62f * topW, 0.7f * topD, 0.3f, squareSpire: true);
            Banners(P);
        }

        void Banners(HouseParts P)
        {
            foreach (var x in BothSides)
                foreach (var z in BothSides) AddRoofFinial(P, F, new(cx + 0.44f * topW * x, roofY + Parapet + 0.066f, cz + 0.44f * topD * z), true, r);
        }

        /// <summary>Banners of victory on all corners, and a wheel over the front.</summary>
        void BannersAndWheel(HouseParts P)
        {
            const float Facing = MathF.PI / 2;
            Banners(P);
            float y = roofY + Parapet + 0.11f, front = cz + 0.46f * topD;
            P.roof.Add(SnowlandExtras.DiscMesh, F * Geo.Mat(cx, y, front, 0.095f, 0.016f, 0.095f, 0, Facing), GoldBright);
            P.roof.Add(SnowlandExtras.DiscMesh, F * Geo.Mat(cx, y, front + 0.005f, 0.044f, 0.018f, 0.044f, 0, Facing), BronzeDark);
            foreach (var side in BothSides) P.roof.Box(F, cx + 0.095f * side, y - 0.035f, front, 0.055f, 0.048f, 0.026f, GoldBright);
        }

        /// <summary>What comes onto the roof after the front is done, with draws of its own.</summary>
        void Lookout(HouseParts P)
        {
            if (archetype == Archetype.LowCottage)
            {
                SnowlandExtras.RoofScene(P, F, cx - 0.4f * topW, cx + 0.4f * topW, cz - 0.38f * topD, cz + 0.3f * topD, roofY + 0.03f, r, topW > 1 ? 2 : 1);
                return;
            }
            if (!stepsBack || floors < 4 || !Grand && archetype != Archetype.LhasaBarkhor) return;

            // A small room on the storey that stands back
            var aside = r.Next() < 0.5f ? -1 : 1;
            float w = 0.658f * backSize.X, d = 0.6956f * backSize.Z, h = 0.82f * storeyH;
            var foot = backFoot + new Vector3(aside * 0.0705f * backSize.X, backSize.Y + 0.047f, -0.068432f * backSize.Z);
            StepbackShell(P, F, foot, w, h, d, 0.045f, 0.1f, 0.12f, foot.X < backFoot.X ? 1 : -1, cloth: false, lit: true, Wash, age, r);
            var top = foot.Y + h;
            P.plaster.Box(F, foot.X, top - 0.017f, foot.Z, 0.98f * w, 0.034f, 0.98f * d, Bianma);
            SnowOn(P, new Vector3(foot.X, top, foot.Z), 0.97f * w, 0.97f * d, 0.035f);
            P.stone.Box(F, foot.X, top + 0.018f, foot.Z, 0.106f, 0.036f, 0.106f, StoneDark);
            AddRoofFinial(P, F, new Vector3(foot.X, top + 0.036f, foot.Z), true, r);
        }
    }
}
