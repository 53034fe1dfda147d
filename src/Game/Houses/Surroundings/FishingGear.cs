/*
 * Hangs trays and an oar on the front wall of a house and, where there is a deck, sets goods out
 * on it. Values come from the house's "fishing" slot in sequence, wall first and deck last, so a
 * change to the wall part also changes the deck. Without goods or a tray basket it adds nothing.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>The scale of baskets and oars on a wall, and of what stands on a deck.</summary>
    const float WallGear = 0.1344f, DeckGear = 0.1632f;

    /// <summary>Baskets, an oar and trays at a waterside house. The deck's height and edge are NaN where there is none.</summary>
    public static void FishingGear(HouseParts P, Matrix4x4 T, float Lf, float fz, Unit u, HouseSpec s, float deckY, float deckZ)
    {
        if (P.goods is not { } goods || goods[Good.TrayBasket] is not { } tray) return;
        var r = s.Slot("fishing");
        // The draw only proposes; what s.Pick returns decides.
        if (!s.Pick("fishing", r.N() < 0.7f)) return;
        var onto = goods.into ?? goods.g;

        // Trays hung flat against the wall, beside the bays' middles
        var bays = Math.Max(1, Maths.Round(Lf / BayWidth));
        var trays = (int)(2.5f * r.N()) + 1;
        for (var i = 0; i < trays; i++)
        {
            var bay = (int)(r.N() * bays);
            var aside = r.N() < 0.5f ? 0.15f : 0.85f;
            var y = 0.26f + 0.12f * r.N();
            var lean = (r.N() - 0.5f) * 10;
            var turn = Rotation.Euler(lean - 90, 0, 0) * Rotation.Euler(0, 360 * r.N(), 0);
            var at = new Vector3(Lf / bays * (aside + bay) - Lf / 2, y, fz + 0.02f);
            onto.Add(tray, T * Matrix4x4.TRS(at, turn, new Vector3(WallGear)), Worn());
        }

        // Without an oar the && takes no value from r, and the deck's goods come out differently.
        if (goods[Good.Oar] is { } oar && r.N() < 0.7f)
        {
            var lean = 68 + 10 * r.N();
            var x = (Lf - 0.2f) * (r.N() - 0.5f);
            var roll = r.N() < 0.5f ? lean : -lean;
            // Raises the oar until its lower end is near 0.01: half length 5, centred on 0, at 70°
            // gives 0.1344 * 5 * 0.94 + 0.01 ≈ 0.64.
            var y = WallGear * (oar.Bounds.Half.X * MathF.Sin(lean * Maths.Radians) - oar.Bounds.Centre.Y) + 0.01f;
            onto.Add(oar, T * Matrix4x4.TRS(new Vector3(x, y, fz + 0.03f), Rotation.Euler(0, 0, roll), new Vector3(WallGear)), Worn());
        }

        // NaN equals nothing, itself included, so == would not find it.
        if (float.IsNaN(deckY)) return;
        ReadOnlySpan<Good> catches = [Good.FishTray, Good.BucketLow, Good.BasketB, Good.FishTray, Good.StoolLow, Good.TrayBasket];
        var near = fz + 0.1f;
        var tries = (int)(3 * r.N()) + 2;
        Span<float> taken = stackalloc float[tries];
        var used = 0;
        for (var i = 0; i < tries; i++)
        {
            var x = (Lf - 0.3f) * (r.N() - 0.5f);
            // A try too close to an earlier piece is dropped, so the deck may hold fewer than
            // tries.
            if (Near(taken[..used], x, 0.1f)) continue;
            taken[used++] = x;
            var z = near + (deckZ - 0.1f - near) * Maths.Clamp01(r.N());
            var good = Of(r, catches);
            goods.Put(good, T, new Vector3(x, deckY + 0.012f, z), 360 * r.N(), DeckGear, Worn());
        }

        Color Worn() => Geo.Vary(Colours.White, r.N(), 0.1f);
    }
}
