/*
 * Builds the fittings at the back of a shop's niche out of plain boxes and cylinders, written
 * straight into the timber and paint builders. A caller makes the struct with the niche's measures
 * and calls Fill once, which picks one arrangement by trade. The open shelves share Boards for the
 * wood and TopOf for the heights, and both must be given the same number of boards, or the goods
 * float or sink. Wine, sauce, medicine and rice have fittings of their own and set their heights
 * from Foot.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>What stands against the back of a shop corner: shelves, jars, a cabinet or a bin, as the trade wants.</summary>
    /// <param name="x">Its middle along the front.</param>
    /// <param name="back">The depth of the corner's back.</param>
    readonly ref struct ShopShelf(HouseParts P, Matrix4x4 T, float x, float width, float height, float back, Rand r)
    {
        /// <summary>The floor on which it stands.</summary>
        const float Foot = 0.084f;

        /// <summary>
        /// Together with the 0.027 in z this leaves 0.027 − 0.021 = 0.006 behind the shelf, the
        /// same offset from back that ShopCorner gives to the recess.
        /// </summary>
        const float Depth = 0.042f;

        readonly float left = x - width / 2, z = back + 0.027f;

        /// <summary>
        /// Trades without an arm, Inn among them, get the mixed shelf of Sundries.
        /// </summary>
        public void Fill(Trade trade)
        {
            switch (trade)
            {
                case Trade.Tea or Trade.TeaHouse: Tins(); break;
                case Trade.Wine or Trade.Sauce: Jars(trade == Trade.Wine); break;
                case Trade.Noodle: Bowls(); break;
                case Trade.Cloth: BoltsOfCloth(); break;
                case Trade.Medicine: Cabinet(); break;
                case Trade.Pawn: Pledges(); break;
                case Trade.Rice: RiceBin(); break;
                default: Sundries(); break;
            }
        }

        /// <summary>
        /// Centre and size of one part, in the frame of the front. The parameters hide the struct's
        /// own x, z, width and height, so a caller inside the struct has to pass those when it
        /// means them.
        /// </summary>
        Matrix4x4 At(float x, float y, float z, float width, float height, float depth) => T * Geo.Mat(x, y, z, width, height, depth);

        /// <summary>
        /// Needs n of at least 2, because TopOf divides by n − 1. The side panels lie within the
        /// width, and the boards run to the panels' middles, so no gap shows.
        /// </summary>
        void Boards(int n, Color wood)
        {
            for (var side = -1; side <= 1; side += 2)
                P.timber.Box(At(x + side * (width / 2 - 0.004f), Foot + height / 2, z, 0.008f, height, Depth), wood);
            for (var i = 0; i < n; i++) P.timber.Box(At(x, TopOf(i, n) - 0.003f, z, width - 0.008f, 0.006f, Depth), wood);
        }

        /// <summary>
        /// The upper face of a board, on which goods stand; Boards sets the middle of the wood
        /// 0.003 lower. With a height of 0.29 and four boards the faces run from 0.107 to 0.367 in
        /// steps of about 0.087, the last one 0.007 below the top of the side panels.
        /// </summary>
        float TopOf(int board, int boards) => Foot + 0.023f + (height - 0.03f) * board / (boards - 1);

        void Tins()
        {
            Boards(4, Plank);
            // Three rows for four boards: the uppermost closes the shelf and stays empty.
            for (var i = 0; i < 3; i++)
                for (var j = 0; j < 5; j++)
                {
                    var tall = i == 0 ? 0.034f : 0.026f;
                    var colour = r.N() < 0.35f ? TinRed : Geo.Vary(Tin, r.N(), 0.15f);
                    // The float product comes before the division by 4; j / 4 on its own would be
                    // a division of whole numbers and put four of the five tins in one spot.
                    P.paint.Add(Geo.CylClosed, At(left + 0.026f + (width - 0.052f) * j / 4, TopOf(i, 4) + tall / 2, z + 0.004f, 0.013f, tall, 0.013f), colour);
                }
        }

        void Jars(bool wine)
        {
            // One jar for each 0.05 of width, up to five: a width of 0.17 gives three. Below three
            // it is always two, however narrow the shelf.
            var count = Math.Min((int)MathF.Floor(width / 0.05f), 5);
            if (count < 3) count = 2;
            for (var i = 0; i < count; i++)
            {
                var jar = left + (i + 0.5f) * width / count;
                var tall = 0.06f + r.N() * 0.012f;
                P.paint.Add(Geo.Cyl16, At(jar, Foot + tall / 2, back + 0.032f, 0.021f, tall, 0.021f), Geo.Vary(Jar, r.N(), 0.15f));
                var (radius, lid) = wine ? (0.022f, 0.012f) : (0.024f, 0.014f);
                P.paint.Add(RoundTop, At(jar, Foot + tall, back + 0.032f, radius, lid, radius), wine ? TinRed : Bamboo);
            }
            // These heights are fixed and do not follow the shelf's height. The board's upper face
            // is at Foot + 0.133, exactly where the small jars begin, their middle being 0.144 and
            // their height 0.022.
            P.timber.Box(At(x, Foot + 0.13f, back + 0.016f, width, 0.006f, 0.026f), Plank);
            for (var j = 0; j < 5; j++)
                P.paint.Add(Geo.CylClosed, At(left + 0.025f + (width - 0.05f) * j / 4, Foot + 0.144f, back + 0.016f, 0.008f, 0.022f, 0.008f), Geo.Vary(Jar, r.N(), 0.2f) * 1.3f);
        }

        /// <summary>Stacks of bowls, and a stove with its pot.</summary>
        void Bowls()
        {
            Boards(4, Plank);
            for (var i = 0; i < 3; i++)
                for (var j = 0; j < 4; j++)
                {
                    var tall = 0.012f + r.N() * 0.016f;
                    P.paint.Add(Geo.CylClosed, At(left + 0.03f + (width - 0.06f) * j / 3, TopOf(i, 4) + tall / 2, z + 0.004f, 0.012f, tall, 0.012f), Bowl);
                }
            var stove = r.N() < 0.5f ? x - width / 4 : x + width / 4;
            // The stove is 0.05 deep around this line, so its back is at back + 0.057, clear of
            // the shelf's front edge at back + 0.048.
            var front = back + Depth + 0.04f;
            P.paint.Box(At(stove, Foot + 0.03f, front, 0.06f, 0.06f, 0.05f), Geo.Hex("#7a6a5a"));
            P.paint.Add(Geo.Cyl16, At(stove, Foot + 0.075f, front, 0.02f, 0.03f, 0.02f), Jar);
            P.paint.Add(RoundTop, At(stove, Foot + 0.09f, front, 0.021f, 0.006f, 0.021f), JarRim);
        }

        void BoltsOfCloth()
        {
            Boards(4, Plank);
            // The bolts have random widths, so the row is filled by advancing from until less than
            // 0.03 is left. The widest bolt, 0.034, can then pass the end by no more than 0.004,
            // which the side panel of 0.008 hides.
            for (var i = 0; i < 3; i++)
                for (var from = left + 0.012f; from < x + width / 2 - 0.03f;)
                {
                    var wide = 0.022f + r.N() * 0.012f;
                    var cloth = Of(r, Cloth);
                    P.paint.Box(At(from + wide / 2, TopOf(i, 4) + 0.012f, z + 0.002f, wide - 0.002f, 0.024f, Depth - 0.006f), Geo.Vary(cloth, r.N(), 0.12f));
                    from += wide;
                }
        }

        /// <summary>The hundred drawers of a medicine shop, each row with its labels.</summary>
        void Cabinet()
        {
            // A single solid block: the drawers are only strips laid on its front.
            P.timber.Box(At(x, Foot + height / 2, z, width, height, Depth), Drawer);
            var front = z + Depth / 2;
            // One label strip runs across each row. The uprights below reach 0.0035 out from the
            // front and the labels 0.002, so the uprights cut each strip into one label per
            // drawer.
            for (var i = 0; i < 5; i++) P.paint.Box(At(x, Foot + height * (i + 0.62f) / 5, front + 0.001f, width - 0.012f, 0.009f, 0.002f), DrawerLabel);
            // About 0.04 to a drawer: a width of 0.24 makes six columns, divided by five uprights,
            // since the outer edges get none.
            var columns = Math.Max(3, Maths.Round(width / 0.04f));
            for (var i = 1; i < columns; i++) P.timber.Box(At(left + width * i / columns, Foot + height / 2, front + 0.002f, 0.003f, height - 0.01f, 0.003f), Lintel);
            for (var i = 1; i < 5; i++) P.timber.Box(At(x, Foot + height * i / 5, front + 0.002f, width - 0.01f, 0.003f, 0.003f), Lintel);
        }

        /// <summary>Boxes and bundles that nobody has redeemed.</summary>
        void Pledges()
        {
            Boards(4, Plank * 0.8f);
            // The step includes the gap of 0.004, and being at least 0.034 it brings the loop to
            // its end.
            for (var i = 0; i < 3; i++)
                for (var from = left + 0.014f; from < x + width / 2 - 0.035f;)
                {
                    var wide = 0.03f + r.N() * 0.02f;
                    var tall = 0.025f + r.N() * 0.025f;
                    var colour = r.N() < 0.3f ? Cloth[0] : Geo.Vary(CrateWood, r.N(), 0.15f);
                    P.paint.Box(At(from + wide / 2, TopOf(i, 4) + tall / 2, z, wide - 0.004f, tall, Depth - 0.01f), colour);
                    from += wide + 0.004f;
                }
        }

        /// <summary>A bin of rice with its scoop, and three sacks.</summary>
        void RiceBin()
        {
            float bin = x - 0.18f * width, size = MathF.Min(0.55f * width, 0.14f);
            // The middle, 0.134, is Foot plus half the bin's height of 0.1, written out as a
            // number: it has to change along with Foot.
            P.timber.Box(At(bin, 0.134f, back + 0.035f, size, 0.1f, 0.06f), Plank);
            P.paint.Box(At(bin, Foot + 0.098f, back + 0.035f, size - 0.01f, 0.004f, 0.05f), RiceWhite);
            P.timber.Box(At(bin + size / 4, Foot + 0.11f, back + 0.04f, 0.022f, 0.016f, 0.022f), PlankLight);
            for (var i = -1; i <= 1; i++)
            {
                var tall = 0.05f + r.N() * 0.015f;
                // The middle sack stands 0.012 further forward than the two beside it.
                var at = At(x + 0.18f * width + 0.034f * i, Foot + tall / 2, back + (i == 0 ? 0.042f : 0.03f), 0.017f, tall, 0.015f);
                P.paint.Add(Geo.CylClosed, at, Geo.Vary(Sack, r.N(), 0.08f));
            }
        }

        void Sundries()
        {
            Boards(3, Plank);
            // Here the uppermost board is filled too, so its goods rise above the side panels.
            for (var i = 0; i < 3; i++)
            {
                var basket = left + 0.03f + r.N() * 0.04f;
                P.paint.Add(Geo.CylClosed, At(basket, TopOf(i, 3) + 0.012f, z, 0.02f, 0.024f, 0.02f), Basket);
                P.paint.Box(At(basket + 0.06f, TopOf(i, 3) + 0.015f, z, 0.04f, 0.03f, Depth - 0.01f), Geo.Vary(CrateWood, r.N(), 0.15f));
            }
        }
    }
}
