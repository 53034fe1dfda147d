/*
 * Fits out the walls of a street house once walls and roof stand. Front keeps the order: the door
 * settles doorOff and oppXc, wheels or ground windows are placed by them, then come the balcony,
 * the upper storeys and the finish. Doors and windows are noted in openings for each face, as
 * left, right, bottom and top, which the face slabs and later OwnBody read. Draws from r come in a
 * fixed sequence, so adding, dropping or moving one changes everything drawn after it.
 */
namespace Reedhaven;

static partial class TibetanHouses
{
    // Door, windows and galleries, and then the finished faces of the walls around them
    partial class Home
    {
        // Places along the front, from its middle: the door, the window beside it, the prayer wheels and half their length
        float doorOff, oppXc, pwHalf, pwX = float.PositiveInfinity;

        /// <summary>Where a butter lamp can stand on a window's sill.</summary>
        Vector3? lampSill;

        /// <summary>The sides on which nobody else builds, by the bits of their faces.</summary>
        int open;

        void Front(HouseParts P)
        {
            // The cell behind the house, one step back from its middle, or two when the house is
            // deep.
            var behind = (i: middle.i - row.fx * (deep ? 2 : 1), j: middle.j - row.fz * (deep ? 2 : 1));
            // Bit n stands for face n, and ~4 clears the back: with all four seen, 15 becomes 11
            // when a house stands behind.
            open = Seen & (w.F(behind.i, behind.j) == Feature.House ? ~4 : ~0);

            Door(P);
            // A grand house between 0.88 and 0.94 wide is too narrow for the wheels and gets
            // windows instead.
            if (Grand && buildW > 0.94f) PrayerWheels(P);
            else if (buildW > 0.88f) GroundWindows(P);

            // Galleries
            var balcony = archetype is Archetype.DanbaJiarong or Archetype.KhamPitchedChalet or Archetype.NyingchiStiltHouse
                && Upper >= 2 && buildW > 0.88f && r.Next() < 0.76f;
            // The draw stands last in the condition, so a house that fails an earlier test takes
            // no number from the stream.
            var sunroom = archetype == Archetype.LhasaBarkhor && Upper >= 2 && buildW > 0.92f && r.Next() < 0.52f;
            if (balcony)
            {
                var (x, span) = (cx, 0.84f * buildW);
                // Off the middle and shorter: at a width of 1 it reaches 0.14 + 0.31 = 0.45 to one
                // side, still short of the corner at 0.5.
                if (archetype == Archetype.DanbaJiarong) (x, span) = (cx + (r.Next() < 0.5f ? -0.14f : 0.14f) * buildW, 0.62f * buildW);
                var blanket = r.Next() < 0.72f;
                AddTibetanBalcony(P, F, x, plinthTop + storeyH, FrontZAt(storeyH), span, 0.88f * storeyH, isPitched, blanket, age);
            }
            // Held back until the face slabs are made, because they are cut by what openings has
            // by then.
            Vector4? bay = null;
            // The ground floor is done, so this starts at 1 and does nothing for a single storey.
            // A top storey with a sunroom skips UpperWindows, and with it the windows at the back
            // and sides.
            for (var k = 1; k < Upper; k++)
                if (sunroom && k == Upper - 1)
                {
                    var y = (k + 0.47f) * storeyH;
                    var lit = r.Next() < 0.82f;
                    AddTibetanSunroomBay(P, F, cx, plinthTop + y, FrontZAt(y), 0.68f * WidthAt(y), 0.64f * storeyH, lit, age);
                    bay = new Vector4(-0.33f * WidthAt(y), 0.33f * WidthAt(y), plinthTop + y - 0.12f * storeyH, plinthTop + y + 0.27f * storeyH);
                }
                else UpperWindows(P, k, balcony && k == 1);

            if (hasSlab)
                for (var face = 0; face < 4; face++) SnowlandExtras.FaceSlab(P.plaster, outerSkin, face, 0.06f, openings[face], slab);
            // The wall behind it is closed, but its room has the light
            if (bay is { } glazed) openings[0].Add(glazed);
            // Finish keeps stones off the door, windows and wheels through Blocked, so their
            // places must be settled by now.
            if (hasSlab && archetype != Archetype.LowCottage && mainWallH > 0.45f) Finish(P);
        }

        void Door(HouseParts P)
        {
            const float Wide = 0.185f, High = 0.295f;
            // About a third of the wide houses have the door on the left, and half of the rest,
            // another third, on the right. Narrower ones keep it in the middle and draw nothing.
            if (buildW > 0.96f)
            {
                if (r.Next() < 0.34f) doorOff = -0.2f * buildW;
                else if (r.Next() < 0.5f) doorOff = 0.2f * buildW;
            }
            // On the side away from the door: at a width of 1, a door at −0.2 puts it at 0.24, and
            // a door in the middle at 0.31.
            oppXc = doorOff == 0 ? 0.31f * buildW : -0.24f * buildW * MathF.Sign(doorOff);
            // Openings are measured from the middle of the face, so cx is left out here and added
            // for the mesh below.
            openings[0].Add(new Vector4(doorOff - DoorHalf * Wide, doorOff + DoorHalf * Wide, plinthTop, plinthTop + DoorHead * High));

            var x = cx + doorOff;
            var steps = LandingRise(x, doorZ, Wide);
            var curtain = archetype == Archetype.LhasaBarkhor && r.Next() < 0.42f;
            var shop = use < 7;
            AddTibetanDoor(P, F, new Vector3(x, plinthTop, doorZ), Wide, High, shop, archetype == Archetype.MonasteryLabrang, curtain, age, r, hasSlab ? 0.06f : 0, doorBatter, steps);

            // An open shop lights the street until its people go to bed
            if (!shop || P.kit is not { } kit) return;
            // Both lists grow together, so that one index finds a lamp and its cell.
            kit.lamps.Add(new Vector4(F.Point(new Vector3(x, plinthTop + 0.16f, doorZ + 0.2f)), 0.75f));
            kit.lampCells.Add(middle.i + Grid.N * middle.j);
        }

        /// <summary>How far the street lies below the floor before the door; −1 where steps would not stand well.</summary>
        float LandingRise(float x, float z, float width)
        {
            // With these starts the first sample sets both.
            float low = float.PositiveInfinity, high = float.NegativeInfinity;
            foreach (var side in BothSides)
                foreach (var ahead in landing)
                {
                    var p = F.Point(new Vector3(x + side * 0.74f * width, 0, z + ahead));
                    // One sample off the land is enough to give up the steps.
                    if (w.G(Grid.Cell(p.X), Grid.Cell(p.Z)) != Ground.Land) return -1;
                    var h = w.HeightAt(p.X, p.Z);
                    (low, high) = (MathF.Min(low, h), MathF.Max(high, h));
                }
            // A lowest point 0.2 below the floor gives 0.2 if the four samples differ by no more
            // than 0.065. A fall of 0.3 gives −1, and a street above the floor gives 0.
            return high - low > 0.065f || plinthTop - low > 0.28f ? -1 : MathF.Max(0, plinthTop - low);
        }

        /// <summary>
        /// How far before the door the ground is sampled, close by and further out.
        /// </summary>
        static readonly float[] landing = [0.1f, 0.29f];

        /// <summary>On the side away from the door.</summary>
        void PrayerWheels(HouseParts P)
        {
            var side = doorOff > 0.02f ? -1 : 1;
            var edge = buildW / 2 - 0.055f;
            // The row ends at the edge and starts no nearer than 0.185 to the door's middle. At a
            // width of 1 with the door in the middle, half is (0.445 − 0.185) / 2 = 0.13 and pwX
            // is 0.315.
            var half = MathF.Min(0.21f * buildW, (edge - doorOff * side - 0.185f) / 2);
            pwX = side * (edge - half);
            AddPrayerWheelRow(P, F, cx + pwX, plinthTop + 0.01f, FrontZAt(0.06f), 2 * half);
            pwHalf = half + 0.025f;
        }

        void GroundWindows(HouseParts P)
        {
            // Under a house on stilts the wall stands back
            var z = archetype == Archetype.NyingchiStiltHouse ? doorZ - doorBatter * 0.21f : FrontZAt(0.21f);
            var lit = r.Next() < 0.55f;
            FrontWindow(P, new Vector3(cx + oppXc, plinthTop + 0.21f, z), 0.115f, 0.135f, cloth: false, lit, flowers: false);
            // Only a door in the middle leaves room for a second window. With the door at −0.2 the
            // mirrored place would be −0.24, right on it.
            if (doorOff != 0 || r.Next() >= 0.65f) return;
            lit = r.Next() < 0.55f;
            var flowers = r.Next() < 0.4f;
            FrontWindow(P, new Vector3(cx - oppXc, plinthTop + 0.21f, z), 0.115f, 0.135f, false, lit, flowers);
        }

        void UpperWindows(HouseParts P, int storey, bool behindBalcony)
        {
            // A little below the middle of the storey: storey 1 at a height of 0.5 gives 0.735
            // above the plinth.
            var yRel = (storey + 0.47f) * storeyH;
            float y = plinthTop + yRel, z = FrontZAt(yRel), across = WidthAt(yRel);
            // One window for each 0.34 to 0.42 of width. A wall of 1.2 gives 3 or 4, and the clamp
            // below keeps 3.
            var n = Maths.Round(across / (0.34f + 0.08f * r.Next()));
            var count = Math.Clamp(n, 1, 3);
            var wide = 0.125f + 0.032f * r.Next();
            var high = 0.155f + 0.028f * r.Next();
            for (var i = 0; i < count; i++)
            {
                // Spread over 0.58 of the wall: three windows on a width of 1 stand at −0.29, 0
                // and 0.29. With n above 1 the count is at least 2, so the division never meets
                // zero.
                var x = n > 1 ? 0.58f * across * i / (count - 1) - 0.29f * across : 0;
                bool cloth = false, flowers = false;
                if (!behindBalcony)
                {
                    cloth = storey == Upper - 1 || r.Next() < 0.62f;
                    flowers = r.Next() < 0.45f;
                }
                var lit = r.Next() < 0.78f;
                FrontWindow(P, new Vector3(cx + x, y, z), wide, high, cloth, lit, flowers);
                // The light is drawn before the call, so a covered back still uses up that number.
                FaceWindow(P, 2, -x, y, 0.88f * wide, 0.88f * high, r.Next() < 0.5f);
            }

            foreach (var face in sideFaces)
            {
                // Sides no deeper than 0.62 stay blank. Above 1.2 they get two windows, and
                // between these one that strays at most 0.06 of the depth from the middle.
                if (uD <= 0.62f || (Seen >> face & 1) == 0) continue;
                if (uD > 1.2f)
                    foreach (var side in BothSides) FaceWindow(P, face, side * 0.22f * uD, y, 0.8f * wide, 0.8f * high, r.Next() < 0.5f);
                else
                {
                    var x = (r.Next() - 0.5f) * 0.12f * uD;
                    FaceWindow(P, face, x, y, 0.8f * wide, 0.8f * high, r.Next() < 0.5f);
                }
            }
        }

        /// <summary>
        /// Right and left; 0 is the front and 2 the back.
        /// </summary>
        static readonly int[] sideFaces = [1, 3];

        /// <summary>How deep a casement lies in the wall. Where the wall is thin it stands before it.</summary>
        float Reveal => hasSlab ? 0.06f : isPitched ? -0.035f : -0.022f;

        void FrontWindow(HouseParts P, Vector3 at, float wide, float high, bool cloth, bool lit, bool flowers)
        {
            Open(0, at.X - cx, at.Y, wide, high);
            // The first front window without flowers keeps the lamp, since later ones find the
            // place taken. If all have flowers it stays null.
            if (!flowers) lampSill ??= F.Point(at + new Vector3(0, 0.002f - 0.58f * high, MathF.Max(0, -Reveal) + 0.029f));
            AddTibetanWindow(P, F, at, wide, high, !isPitched, cloth, lit, flowers, age, r, Reveal);
        }

        void FaceWindow(HouseParts P, int face, float x, float y, float wide, float high, bool lit)
        {
            // Leaving before Open also keeps the wall whole where no window is set.
            if ((open >> face & 1) == 0) return;
            Open(face, x, y, wide, high);
            AddTibetanWindow(P, outerSkin.At(face, x, y, 0), Vector3.Zero, wide, high, !isPitched, xiangbu: false, lit, flowers: false, age, r, Reveal);
        }

        void Open(int face, float x, float y, float wide, float high)
        {
            // The hole takes 0.86 of the window each way, so the window overlaps its edge: by
            // 0.007 on each side at a width of 0.1.
            openings[face].Add(new Vector4(x - 0.43f * wide, x + 0.43f * wide, y - 0.43f * high, y + 0.43f * high));
        }

        /// <summary>Soft corners, stones that show through the wash, and spouts below the roof.</summary>
        void Finish(HouseParts P)
        {
            // A roll that just covers the edge: a broader one would stand there like a pipe.
            const float Soft = 0.014f, Within = 0.006f;
            foreach (var x in BothSides)
                foreach (var z in BothSides)
                {
                    var corner = new Vector3(x * (buildW / 2 - Within), 0, z * (uD / 2 - Within));
                    Vector3 foot = new(cx, plinthTop, cz), top = foot + new Vector3(0, mainWallH, 0);
                    // The top is drawn in by the taper to follow the leaning wall: with 0.04, a
                    // corner 0.5 out ends at 0.48.
                    P.plaster.Rod(F, foot + corner, top + corner * (1 - taper), Soft, Wash);
                }
            SnowlandExtras.Masonry(P, outerSkin, Wash with { W = 1 }, 0.26f, age, r, open, 0.16f, false, (face, x0, x1, y) => face == 0 && Blocked(x0, x1, y));

            var copper = Aged(SnowlandExtras.CopperWarm, age);
            foreach (var x in BackPosts) Spout(2, x * buildW);
            foreach (var face in sideFaces)
                if ((Seen >> face & 1) != 0)
                    foreach (var x in SidePost) Spout(face, x * uD);

            void Spout(int face, float x)
            {
                var at = outerSkin.At(face, x, plinthTop + mainWallH - 0.045f, 0);
                P.roof.Box(at, 0, 0, 0.055f, 0.034f, 0.026f, 0.11f, copper);
                P.roof.Box(at, 0, 0.016f, 0.055f, 0.04f, 0.006f, 0.11f, Geo.Shade(copper, 0.7f));
            }
        }

        /// <summary>Whether a door, a window or wheels stand there at the foot of the front.</summary>
        bool Blocked(float x0, float x1, float yRel)
        {
            // Without wheels pwX stays infinite and nothing overlaps it. Both window places are
            // kept free, even if only one has a window.
            return yRel < 0.36f && (Over(doorOff, 0.17f) || Over(oppXc, 0.1f) || Over(-oppXc, 0.1f) || Over(pwX, pwHalf));

            // Touching ends do not count: beside a door at 0, a stone that starts at 0.17 is free.
            bool Over(float x, float half) => x0 < x + half && x1 > x - half;
        }
    }
}
