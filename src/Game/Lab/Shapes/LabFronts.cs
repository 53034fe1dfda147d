namespace Reedhaven;

// Houses built by hand whose front is that of a house in a street.
public static partial class Houses
{
    /// <summary>The whole front with bays, signs and what its use brings along.</summary>
    static void LabFullFront(HouseParts P, in Matrix4x4 S, LabHouseSpec h, float len, float fz, Color plaster, HouseSpec sheet, Rand r)
    {
        var f = LabFacade(h, sheet);
        Wall2D(P.plaster, S, -len / 2, len / 2, LabPlinth, WallTop(h), fz - LabWallT2 / 2, LabWallT2, FrontHoles(h, f), plaster);
        BuildFacade(P, S, f, len, fz, h.H, h.Floors, r, null);
        FrontLanterns(P, S, h, f, len, fz);
        TradeBanner(P, S, h, f.trade, len, fz, r);
    }

    /// <summary>The front as its use has it, with what the player chose and a way in wherever a path arrives.</summary>
    static Facade LabFacade(LabHouseSpec h, HouseSpec sheet)
    {
        var bays = LabHouseSpec.Bays(h.Lf);
        var f = MakeFacade((Recipe)Maths.Clamp(h.recipe, 0, (int)Recipe.Study), bays, h.Floors, false, sheet);
        (f.stair, f.below) = (false, h.elev);
        if (h.upper >= 0) f.upperWhole = h.upper == WholeFront.Imported && !HasV3 ? WholeFront.BayByBay : h.upper;
        f.band = BandOf(h, f.band);
        if (h.trade >= 0) f.trade = (Trade)h.trade;
        f.timberGround |= h.walls == 1;
        f.timberUpper |= h.walls is 1 or 2;

        foreach (var (side, x, _) in h.doors)
        {
            if (side != 0) continue;
            ref var kind = ref f.ground[Maths.Clamp(Maths.Floor((h.Lf / 2 + x) / h.Lf * bays), 0, bays - 1)];
            if (kind is GBay.Window or GBay.SmallWindow or GBay.Planks or GBay.Blank) kind = h.recipe == (int)Recipe.Shop ? GBay.Open : LabDoor(h, 0);
        }

        return f;
    }

    static List<WallHole> FrontHoles(LabHouseSpec h, Facade f)
    {
        var bay = h.Lf / f.ground.Length;
        var holes = new List<WallHole>();
        for (var i = 0; i < f.ground.Length; i++)
        {
            var x = bay * (i + 0.5f) - h.Lf / 2;
            if (BayHole(f.ground[i], x, bay, GroundTop(h)) is { } below) holes.Add(below);
            if (h.Floors > 1 && f.upperWhole < 0 && UpperHole(f.upper[i], x, bay, Upper, h.H) is { } above) holes.Add(above);
        }
        return holes;
    }

    /// <summary>A cloth that hangs at right angles to the wall.</summary>
    static void TradeBanner(HouseParts P, in Matrix4x4 S, LabHouseSpec h, Trade trade, float len, float fz, Rand r)
    {
        if (trade == Trade.None) return;
        var slice = Decals.Banner(trade, r.N());
        if (slice < 0) return;
        var x = AtEitherEnd(len / 2 - 0.08f, r);
        HangBanner(P, S, x, h.Floors > 1 ? Upper + 0.3f : h.H - 0.08f, fz, slice);
    }

    /// <summary>Two red lanterns at the ends of the front, a row of them before a tea house.</summary>
    static void FrontLanterns(HouseParts P, in Matrix4x4 S, LabHouseSpec h, Facade f, float len, float fz)
    {
        if (!h.lanterns) return;
        var row = f.recipe == Recipe.TeaHouse;
        var count = row ? Math.Max(2, Maths.Round(len / 0.3f)) : 2;
        for (var i = 0; i < count; i++)
        {
            var x = row ? (i + 0.5f) * len / count - len / 2 : (2 * i - 1) * (len / 2 - 0.1f);
            var top = new Vector3(x, h.Floors > 1 ? Upper - 0.02f : h.H - 0.05f, fz + 0.08f);
            Lantern(P, S, top, 0.065f);
            HangFrom(P, S, top, fz, h.Floors > 1 ? BandAbove(f.band) : Soffit(h, 0, x, 0.08f));
        }
    }

    /// <summary>What lanterns find above them between the floors, if anything.</summary>
    static float? BandAbove(Band band) => band switch
    {
        Band.Flush => null,
        Band.PentEave => Upper + 0.09f,
        _ => Upper + 0.01f,
    };

    /// <summary>The cord by which something hangs under a roof, or an arm out of the wall where there is none.</summary>
    static void HangFrom(HouseParts P, in Matrix4x4 S, Vector3 top, float fz, float? above)
    {
        var up = above ?? top.Y + 0.012f;
        if (up > top.Y) P.timber.Add(Plate, S * Geo.Mat(top.X, (top.Y + up) / 2, top.Z, 0.004f, up - top.Y + 0.008f, 0.004f), Rope);
        if (above is null) P.timber.Box(S * Geo.Mat(top.X, up + 0.006f, (fz + top.Z) / 2 + 0.006f, 0.012f, 0.012f, top.Z - fz + 0.024f), Lintel);
    }
}
