/*
 * Lays out one market stall in its own space, with the ground at y = 0 and the front towards +z.
 * Stall calls one of the public methods, one for each way of selling; these set up the furniture
 * with Put and then lay out rows of ware with Spread, which calls Item for the single pieces. The
 * frame T, the ware and the random source r are shared by all of them, so the order of calls
 * decides which draw goes where. A surface's height comes from TopOf, which must get the same
 * scale as the Put of that piece.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>One stall under construction: its stand, its tables and what lies on them.</summary>
    sealed partial class StallBuilder(HouseParts P, Goods goods, Matrix4x4 T, Rand r, Ware ware)
    {
        /// <summary>A roofed booth with a long table, stock beside it and lanterns under the roof.</summary>
        public void Booth()
        {
            Put(Good.Stall, Vector3.Zero, 0, 1);
            LongTable(4);

            // The stock goes to one end, beyond the wares, which reach only from -0.2 to 0.2. The
            // sign below makes a second piece move outwards: from -0.32 to -0.41, or from 0.32 to
            // 0.41.
            var x = r.N() < 0.5f ? -0.32f : 0.32f;
            Good[] kinds = ware switch
            {
                Ware.Produce => [Good.SackFat, Good.BasketB],
                Ware.Wine => [Good.JarWine1, Good.JarWine3],
                _ => [Good.BasketA, Good.Crate, Good.BucketLow],
            };
            var count = 1 + (int)(2 * r.N());
            for (var m = 0; m < count; m++)
            {
                var stock = Of(r, kinds);
                var z = 0.08f * r.N() - 0.08f;
                Put(stock, new Vector3(x + 0.09f * m * MathF.Sign(x), 0, z), r.N() * 360, 0.9f);
            }

            // Lanterns hang a little below the full height of the stall. A lantern seller gets
            // four, at x = -0.2, -0.07, 0.06 and 0.19; other stalls get one at most.
            var top = TopOf(Good.Stall, 1);
            if (ware == Ware.Lanterns)
                for (var k = 0; k < 4; k++) Lantern(P, T, new Vector3(0.13f * k - 0.2f, 0.9f * top, 0.15f), 0.045f);
            else if (r.N() < 0.6f) Lantern(P, T, new Vector3(0.24f, 0.92f * top, 0.15f), 0.05f);
        }

        /// <summary>Tables under a parasol, with a stove where something is cooked.</summary>
        public void UnderParasol()
        {
            Umbrella(P, T, new Vector3(0, 0, -0.05f), 0.3f, 0.46f, Of(r, Parasol), r);
            // && binds before ||, so wonton and tea are cooked in any case, and only a snack stall
            // makes the draw.
            if (ware is Ware.Wonton or Ware.Tea || ware == Ware.Snack && r.N() < 0.6f)
            {
                // A cylinder 0.075 high, centred at half of that, has its top at 0.075, which is
                // where the pot is put.
                P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(-0.1f, 0.0375f, -0.05f, 0.085f, 0.075f, 0.085f), Geo.Vary(Clay, r.N(), 0.08f));
                Put(ware == Ware.Snack ? Good.Wok : Good.Pot, new Vector3(-0.1f, 0.075f, -0.05f), r.N() * 360, 0.8f);
                // Put applies T itself, but the lists of P take plain points, so this one is taken
                // through T here. Both lists get the same point, just above the foot of the pot.
                var pot = T.Point(new Vector3(-0.1f, 0.135f, -0.05f));
                P.stoves.Add(pot);
                if (ware == Ware.Wonton) P.chimneys.Add(pot);
                Put(Good.Table, new Vector3(0.12f, 0, 0.02f), 90, 0.9f);
                // The table is turned by 90 to make room for the stove, so the row is short: two
                // pieces, at x = 0.10 and 0.14.
                Spread(0.08f, 0.16f, TopOf(Good.Table, 0.9f), 0.02f, 2, 0.75f);
            }
            else
            {
                Put(Good.Table, Vector3.Zero, 0, 0.9f);
                Spread(-0.1f, 0.1f, TopOf(Good.Table, 0.9f), 0, 2 + (int)(2 * r.N()), 0.75f);
            }
            Stools(1 + (int)(2 * r.N()), 0.17f);
        }

        /// <summary>Everything laid out on the ground, the carrying pole and its baskets behind.</summary>
        public void OnMat()
        {
            // The mat is 0.006 thick and centred at 0.004. It thus clears the ground by 0.001 and
            // its top is at 0.007, the height both rows are laid on.
            P.paint.Box(T * Geo.Mat(0, 0.004f, 0, 0.4f, 0.006f, 0.28f), Geo.Vary(Mat, r.N(), 0.08f));
            Spread(-0.16f, 0.16f, 0.007f, 0.06f, 4 + (int)(2 * r.N()), 1.1f);
            Spread(-0.13f, 0.13f, 0.007f, -0.04f, 3 + (int)(2 * r.N()), 1);
            Put(Good.TrayBasket, new Vector3(-0.18f, 0, -0.2f), r.N() * 360, 0.75f);
            Put(Good.TrayBasket, new Vector3(0.08f, 0, -0.2f), r.N() * 360, 0.75f);
            // A quarter turn about z, in radians here, lays the pole along x. Its middle at -0.05
            // is halfway between the baskets at -0.18 and 0.08.
            P.timber.Add(Geo.CylClosed, T * Geo.Mat(-0.05f, 0.05f, -0.2f, 0.008f, 0.34f, 0.008f, 0, 0, MathF.PI / 2), Pole);
            Put(Good.StoolLow, new Vector3(0.2f, 0, -0.14f), r.N() * 360, 1);
        }

        public void OnCart()
        {
            Put(Good.HandCart, Vector3.Zero, 90 + (r.N() - 0.5f) * 16, 0.75f);
            // The load lies at 0.55 of the cart's height, not on its highest point.
            Spread(-0.12f, 0.12f, 0.55f * TopOf(Good.HandCart, 0.75f), 0, 3, 0.75f);
            Umbrella(P, T, new Vector3(0.18f, 0, -0.1f), 0.24f, 0.44f, Of(r, Parasol), r);
        }

        public void UnderAwning()
        {
            Put(Good.Awning, new Vector3(0, 0, -0.03f), 0, 0.47f);
            LongTable(3);
            // A set of goods without these cases still gives a full stall, as the long table is
            // already laid.
            if (goods.Has(Good.CaseDried))
            {
                var cases = 2 + (int)(2 * r.N());
                for (var m = 0; m < cases; m++)
                {
                    var kind = r.N() < 0.5f ? Good.CaseDried : Good.CaseShell;
                    Put(kind, new Vector3(0.11f * m - 0.18f, 0, 0.19f), (r.N() - 0.5f) * 10, 0.8f);
                }
            }
            if (goods.Has(Good.DriedSquid) && r.N() < 0.6f) Put(Good.DriedSquid, new Vector3(0.26f, 0, -0.1f), r.N() * 360, 0.9f);
        }

        /// <summary>A small table and a mat beside it under a cloth.</summary>
        public void UnderCanopy()
        {
            Put(Good.Canopy, Vector3.Zero, 0, 0.5f);
            Put(Good.Table, new Vector3(-0.14f, 0, 0), 0, 0.85f);
            Spread(-0.2f, -0.08f, TopOf(Good.Table, 0.85f), 0, 2, 0.75f);
            // The mat spans x from 0.05 to 0.25, so the row from 0.08 to 0.22 stays on it and
            // clear of the table on the left. Its top is at 0.007, as in OnMat.
            P.paint.Box(T * Geo.Mat(0.15f, 0.004f, 0.02f, 0.2f, 0.006f, 0.18f), Geo.Vary(Mat, r.N(), 0.08f));
            Spread(0.08f, 0.22f, 0.007f, 0.02f, 2 + (int)(2 * r.N()), 1);
            Stools(1, 0.2f);
        }

        void LongTable(int least)
        {
            Put(Good.TableLong, new Vector3(0, 0, 0.02f), 0, 0.85f);
            Spread(-0.2f, 0.2f, TopOf(Good.TableLong, 0.85f), 0.02f, least + (int)(2 * r.N()), 0.8f);
        }

        /// <summary>
        /// Yaw is in degrees. White as the base colour means that the goods differ by a slight tint
        /// only.
        /// </summary>
        void Put(Good k, Vector3 at, float yaw, float s) => goods.Put(k, T, at, yaw, s * GS, Geo.Vary(Colours.White, r.N(), 0.1f));

        /// <summary>
        /// This uses the same factors as Put, so it fits pieces standing on y = 0.
        /// </summary>
        float TopOf(Good k, float s) => goods.Height(k) * GS * s;

        /// <summary>So many pieces of the ware in a row.</summary>
        void Spread(float x0, float x1, float y, float z, int n, float s)
        {
            for (var m = 0; m < n; m++)
            {
                // Pieces stand in the middle of n equal parts, which keeps them off both ends:
                // four between -0.2 and 0.2 stand at -0.15, -0.05, 0.05 and 0.15. With n = 0
                // nothing is laid and nothing is divided.
                var x = x0 + (x1 - x0) * (m + 0.5f) / n;
                var aside = z + (r.N() - 0.5f) * 0.03f;
                Item(x, y, aside, s * (0.85f + 0.2f * r.N()));
            }
        }

        void Stools(int n, float z)
        {
            for (var k = 0; k < n; k++)
            {
                var kind = r.N() < 0.5f ? Good.Stool : Good.StoolLow;
                var x = (r.N() - 0.5f) * 0.4f;
                // z is the nearest a stool comes to the table; the draw only moves it further to
                // the front.
                var away = z + 0.05f * r.N();
                Put(kind, new Vector3(x, 0, away), r.N() * 360, 1);
            }
        }
    }
}
