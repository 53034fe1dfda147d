/*
 * Chooses and places what stands before a house on its street side. ShopFront makes one Forecourt,
 * reserves on it the ground that doors, stairs and fixed objects need, and then either lets
 * SetHousehold dress a home or hangs an awning and lets SetGoods lay out the trade. Whatever comes
 * later competes for the same strip through those reservations, so an earlier call has the better
 * chance of standing where it wants. Goods and awning look draw from separate random slots, and
 * within a slot the order of the draws decides the result.
 */
namespace Reedhaven;

// What a street house puts out in front of its door.
public static partial class Houses
{
    /// <summary>Opening and closing hours, one pair for each group of shop goods.</summary>
    public static readonly (float open, float close)[] ShopHours = [(5.5f, 20.5f), (7.5f, 18.5f), (9, 23.5f)];

    /// <summary>The group of shop goods that a front belongs to, −1 for houses that sell nothing.</summary>
    public static int ShopGroup(Facade facade) => facade.trade switch
    {
        Trade.None => -1,
        Trade.Tea or Trade.Noodle or Trade.TeaHouse => 0,
        Trade.Wine or Trade.Inn => 2,
        _ => 1,
    };

    /// <summary>The awning of a shop: its middle and width along the front, the height at the wall, the reach. Width 0: none.</summary>
    readonly record struct HungAwning(float x, float width, float y, float depth);

    /// <summary>What a house puts out in front of its door: goods, stools, plants, an awning.</summary>
    public static void ShopFront(HouseParts P, Matrix4x4 T, Facade f, float Lf, float fz, float H, int floors, Unit u, HouseSpec s)
    {
        // One wine jar is tested for the whole set: without it the front stays bare, and no awning
        // is hung either.
        if (P.goods is not { } goods || !goods.Has(Good.JarWine1)) return;
        var r = s.Slot("front/goods");
        var court = new Forecourt(P, goods, T, Lf, fz, r);
        var bays = Math.Max(1, Maths.Round(Lf / BayWidth));
        var workshop = u.recipe == Recipe.Workshop;
        var home = !u.shop && f.trade == Trade.None && !workshop;

        // What the front itself has standing before it
        if (f.recipe == Recipe.Apothecary) court.Reserve(BenchAt(Lf) - 0.13f, BenchAt(Lf) + 0.13f);
        if (f.recipe == Recipe.Study) court.Reserve(PotAt(Lf) - 0.09f, PotAt(Lf) + 0.09f);
        if (f.recipe == Recipe.Dyehouse)
            for (var side = -1; side <= 1; side += 2) court.Reserve(side * VatAt(Lf) - 0.1f, side * VatAt(Lf) + 0.1f);

        var stepped = f.ground[f.door] is GBay.Door or GBay.Grille or GBay.BoardDoor;
        if (home || workshop || stepped)
        {
            // The middle of the door's bay, measured from the middle of the front: with Lf = 1.2,
            // three bays and door 1 it is 0.4 · 1.5 − 0.6 = 0. The reservation has to come before
            // any goods are placed, since Place only avoids what is already entered.
            var door = Lf / bays * (f.door + 0.5f) - Lf / 2;
            court.Reserve(door - 0.16f, door + 0.16f);
        }
        float left = -Lf / 2, right = Lf / 2;
        if (floors > 1 && HasOutsideStair(f, Lf))
        {
            // The assignment inside the call narrows left or right as well, so that the awning
            // below ends where the stair begins. A stair on the left mirrors StairHead.
            if (StairSide(f) > 0) court.Reserve(right = StairHead(Lf), Lf / 2);
            else court.Reserve(-Lf / 2, left = -StairHead(Lf));
        }
        if (home)
        {
            SetHousehold(court, Lf, u, r);
            return;
        }

        // The default stands for no awning: its width is 0, and its x of 0 makes SetGoods aim for
        // the middle of the front. A veranda skips the test and with it a draw from r.
        HungAwning awning = default;
        if (f.band != Band.Veranda && s.Pick("awning", r.N() < (workshop ? 0.45f : 0.75f)))
            awning = HangAwning(P, T, Lf, left, right, fz, floors == 1 ? H - 0.13f : f.band == Band.Flush ? 0.4f : 0.49f, bays, s);
        SetGoods(P, T, court, f, Lf, fz, awning, workshop, goods, s, r);
        // Comes after the goods, so the shrub gets only ground they have left, by preference 0.1
        // from one end of the front.
        if (r.N() < 0.45f) court.Plant(r.N() < 0.5f ? 0.1f - Lf / 2 : Lf / 2 - 0.1f, 0.9f);
    }

    /// <param name="left">Where the free part of the front begins and, with right, ends.</param>
    static HungAwning HangAwning(HouseParts P, in Matrix4x4 T, float Lf, float left, float right, float fz, float y, int bays, HouseSpec s)
    {
        var r = s.Slot("awning/look");
        var wide = r.N();
        var place = r.N();
        // For a draw below 1 this gives one or two bays, and never more than the front has.
        var covered = Math.Min((int)(2 * wide) + 1, bays);
        var bay = Lf / bays;
        var width = MathF.Min(MathF.Min(bay * covered - 0.04f, 0.75f * Lf), right - left - 0.06f);
        // The floor picks the first covered bay. With Lf = 1.2, three bays and two covered, the
        // width is 0.76 and the middle −0.2 or 0.2, which the clamp moves to −0.19 or 0.19 if the
        // whole front is free.
        var x = bay * covered / 2 + bay * MathF.Floor(place * (bays - covered + 1)) - Lf / 2;
        // The width was held to the free part less 0.06, and these limits keep 0.03 on either
        // side, so the lower one does not pass the upper.
        x = Maths.Clamp(x, left + width / 2 + 0.03f, right - width / 2 - 0.03f);

        var depth = 0.2f + 0.06f * r.N();
        var mat = r.N() < 0.45f;
        var colour = Mat;
        // Mod keeps the index within the array whatever number Pick hands back.
        if (!mat) colour = AwningCloth[Maths.Mod(s.Pick("awning/colour", (int)(r.N() * AwningCloth.Length)), AwningCloth.Length)];
        Awning(P, T, x, width, fz, y, depth, mat, colour, r);
        return new HungAwning(x, width, y, depth);
    }

    /// <summary>A few plants and vessels before a home.</summary>
    static void SetHousehold(Forecourt court, float Lf, Unit u, Rand r)
    {
        // Without a look the product stays below 2.5, so there are up to two things; a decor of 1
        // allows up to three, and a decor of 0 leaves none.
        var count = (int)(r.N() * (u.look is { } look ? 1 + 3 * look.decor : 2.5f));
        for (var i = 0; i < count; i++)
        {
            var kind = r.N();
            var want = (r.N() - 0.5f) * Lf;
            if (kind < 0.3f)
            {
                court.Plant(want, 0.9f);
                continue;
            }
            // Shrubs have taken everything below 0.3, so the first arm covers 0.3 to 0.45, a share
            // of 0.15.
            var good = kind switch
            {
                < 0.45f => Good.Stool,
                < 0.6f => Good.TrayBasket,
                < 0.72f => Good.Bucket,
                < 0.84f => Good.ClayJar,
                _ => Good.BucketLow,
            };
            court.Row([good], 1, court.line + 0.01f, want);
        }
    }

    /// <summary>The goods of the trade: the chief ones under the awning, the others on the other side.</summary>
    static void SetGoods(
        HouseParts P, in Matrix4x4 T, Forecourt court, Facade f, float Lf, float fz, HungAwning awning, bool workshop, Goods goods, HouseSpec s, Rand r)
    {
        // The chief goods want the middle of the awning, the others its mirror image −want. Where
        // both are 0, the second call finds its wish taken and depends on the random tries of
        // Place.
        float z = court.line, want = awning.x;
        switch (f.trade)
        {
            case Trade.Tea:
                court.Table(Good.TableLong, [Good.TrayBasket, Good.Teapot, Good.ClayJar], 3, false, want);
                court.Row([Good.BasketB, Good.BasketC, Good.ClayJar], 2, z, -want);
                break;
            case Trade.Wine or Trade.Inn:
                court.Row([Good.JarWine1, Good.JarWine2, Good.JarWine3], (int)(3 * r.N()) + 3, z, want);
                // Though it stands 0.07 further out, this row needs free ground of its own,
                // because the Forecourt keeps account of x alone and not of depth.
                if (r.N() < 0.5f) court.Row([Good.JarWine1, Good.JarWine3, Good.ClayJar], 2, z + 0.07f, want + 0.2f, 0.9f);
                if (r.N() < 0.6f) court.Table(Good.Table, [Good.Teapot, Good.Bowls], 2, true, -want);
                break;
            case Trade.Noodle or Trade.TeaHouse:
                var table = r.N() < 0.5f ? Good.TableLong : Good.Table;
                court.Table(table, [Good.Bowls, Good.Teapot, Good.Bowls], (int)(2 * r.N()) + 2, true, want);
                if (f.trade == Trade.Noodle) NoodleStove(P, T, court, want, r);
                else if (r.N() < 0.5f) court.Table(Good.Table, [Good.Teapot], 1, true, -want);
                break;
            case Trade.Cloth:
                ClothGoods(T, court, Lf, fz, awning, goods.into ?? P.paint, r);
                break;
            case Trade.Medicine:
                court.Table(Good.TableLong, [Good.TrayBasket], 3, false, want);
                court.Row([Good.JarTall, Good.Vase, Good.ClayJar], 2, z, -want, 0.9f);
                break;
            case Trade.Sauce:
                court.Row([Good.Urn, Good.ClayJar, Good.JarTall], (int)(2 * r.N()) + 3, z + 0.01f, want, 1.15f);
                court.Row([Good.Bucket, Good.BucketLow, Good.JarWine2], 2, z + 0.02f, -want);
                break;
            case Trade.Pawn:
                // The two shrubs go first so that they can flank the middle evenly; the bench
                // takes what is left.
                court.Plant(-0.15f, 1);
                court.Plant(0.15f, 1);
                court.Row([Good.Bench], 1, z + 0.02f, want);
                break;
            case Trade.Rice:
                court.Row([Good.SackFat, Good.SackTall, Good.SackFat], (int)(2 * r.N()) + 3, z, want);
                PileOfSacks(court, -want, r);
                if (r.N() < 0.6f) court.Row([Good.BasketA, Good.Barrel], 1, z + 0.02f, 0);
                break;
            // Reached only by trades without a case above: a workshop that also has such a trade
            // shows the goods of the trade.
            case var _ when workshop:
                court.Row([Good.Barrel, Good.Bucket, Good.Crate, Good.CrateBig], (int)(3 * r.N()) + 2, z, want);
                court.Row([Good.Logs, Good.BasketA, Good.SackTall], 2, z, -want);
                // Pick stands before the test of the mesh, so its draw is made even if there is no
                // cart to show.
                if (s.Pick("handcart", r.N() < 0.3f) && goods[Good.HandCart] is { } cart)
                {
                    var x = court.Place(cart.Bounds.Size.X * GS * 0.8f, (r.N() - 0.5f) * Lf);
                    if (!float.IsNaN(x)) court.Put(Good.HandCart, x, 0, fz + 0.16f, (r.N() - 0.5f) * 20 + 90, 0.8f, court.Aged(0.12f));
                }
                break;
            default:
                court.Row([Good.BasketA, Good.BasketB, Good.Barrel, Good.Crate], (int)(2 * r.N()) + 1, z, want);
                break;
        }
    }

    /// <summary>The noodle cook's stove with a wok or a pot on it, and something to burn.</summary>
    static void NoodleStove(HouseParts P, in Matrix4x4 T, Forecourt court, float want, Rand r)
    {
        var x = court.Place(0.1f, -want);
        var z = court.line + 0.03f;
        if (!float.IsNaN(x))
        {
            var clay = Geo.Vary(Geo.Hex("#8a6e58"), r.N(), 0.08f);
            // The centre lies at half the height of 0.075, which sets the stove on the ground and
            // its top at 0.075, the height at which the vessel is put.
            P.paint.Add(Geo.Cyl16, T * Geo.Mat(x, 0.0375f, z, 0.0425f, 0.075f, 0.0425f), clay);
            Lid(P, T, new Vector3(x, 0.074f, z), 0.0425f, 0.002f, clay);
            P.paint.Box(T * Geo.Mat(x, 0.022f, z + 0.042f, 0.03f, 0.03f, 0.006f), Geo.Hex("#2a201a"));
            var vessel = r.N() < 0.5f ? Good.Wok : Good.Pot;
            court.Put(vessel, x, 0.075f, z, r.N() * 360, 0.8f, court.Aged(0.12f));
        }
        // Without a stove x is NaN, and so is the place wanted here. Place then fails its first
        // try and goes on to random ones, so fuel can still appear.
        if (r.N() < 0.5f) court.Row([Good.Logs, Good.BucketLow], 1, court.line, x + 0.15f);
    }

    /// <summary>Bolts on a table, lengths of cloth under the awning, chests beside it.</summary>
    static void ClothGoods(in Matrix4x4 T, Forecourt court, float Lf, float fz, HungAwning awning, GeoBuilder onto, Rand r)
    {
        var want = awning.x;
        // With a count of 0 the table stays empty and the kind named in the list is not used; the
        // bolts are laid on it below.
        var table = court.Table(Good.TableLong, [Good.GoodsCase], 0, false, want);
        var bolts = (int)(4 * r.N()) + 4;
        for (var i = 0; i < bolts; i++)
        {
            // Four to seven bolts, 0.045 apart: four of them lie at −0.09, −0.045, 0 and 0.045.
            var along = (i - bolts / 2f) * 0.045f;
            if (want + along < 0.05f - Lf / 2 || want + along > Lf / 2 - 0.05f) continue;
            var colour = Of(r, Bolts);
            // Every second bolt lies 0.03 higher. Neighbours are then √(0.045² + 0.03²) ≈ 0.054
            // apart, twice the 0.027 of their size, so that they touch without cutting into each
            // other. Change one of these numbers and the others must follow.
            if (!float.IsNaN(table.X))
                onto.Add(Bolt, T * Geo.Mat(table.X + along, table.Y + 0.027f + 0.03f * (i % 2), table.Z - 0.065f, 0.027f, 0.13f, 0.027f, 0, MathF.PI / 2), colour);
        }
        if (awning.width > 0)
        {
            var lengths = (int)(3 * r.N()) + 2;
            for (var i = 0; i < lengths; i++)
            {
                var along = r.N();
                var tall = 0.12f + 0.1f * r.N();
                var wide = 0.05f + 0.03f * r.N();
                var x = want + (awning.width - 0.1f) * (along - 0.5f);
                // Subtracting half the length keeps the upper edges level at 0.0924 below the
                // awning's height, however long the cloth. Each length hangs 0.008 behind the last
                // and is 0.004 thick, so two at the same x do not meet.
                onto.Box(T * Geo.Mat(x, awning.y - 0.0924f - tall / 2, fz + 0.67f * awning.depth - 0.008f * i, wide, tall, 0.004f), Of(r, Bolts));
            }
        }
        court.Row([Good.Crate, Good.CrateBig], (int)(2 * r.N()) + 1, court.line, -want);
    }

    static void PileOfSacks(Forecourt court, float want, Rand r)
    {
        // One place serves the whole pile: a sack slips at most 0.005 to either side, less than
        // the margin of 0.015 that Place adds to its reservation.
        var x = court.Place(court.Width(Good.SackFlat, 1), want);
        if (float.IsNaN(x)) return;
        var sacks = (int)(2 * r.N()) + 2;
        for (var i = 0; i < sacks; i++)
        {
            var slip = (r.N() - 0.5f) * 0.01f;
            var turn = (r.N() - 0.5f) * 20 + 90;
            // Each sack lies 0.035 above the one before, and the two shapes alternate, beginning
            // with SackFlat.
            court.Put(i % 2 == 1 ? Good.SackFlat2 : Good.SackFlat, x + slip, 0.035f * i, court.line + 0.04f, turn, 1, court.Aged(0.12f));
        }
    }
}
