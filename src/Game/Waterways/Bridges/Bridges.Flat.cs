namespace Reedhaven;

// Bridges without a rise: slabs on stone piers, and boardwalks on piles.
public static partial class Bridges
{
    /// <summary>A level deck of granite slabs with low kerbs.</summary>
    static void FlatBridge(HouseParts P, Palette look, Plan b, Noise.Rng r)
    {
        var W = 2 * b.hw;
        var across = W > 0.7f ? 3 : 2;
        var slab = W / across;

        // Slabs and kerbs
        for (var cell = 0; cell < b.S; cell++)
        {
            var x = cell + 0.5f;
            for (var n = 0; n < across; n++)
            {
                var y = FlatDeck - 0.035f + (r.Next() - 0.5f) * 0.004f;
                P.stone.Box(b.F, x, y, slab * (n + 0.5f) - W / 2, 0.988f, 0.07f, slab - 0.008f, Geo.Vary(n % 2 == 0 ? look.Granite : look.GraniteWarm, r.Next(), 0.07f));
            }
            for (var s = -1; s <= 1; s += 2)
            {
                // Each takes its colour from the stream, whether it is laid or not.
                var kerb = Geo.Vary(look.GraniteLight, r.Next(), 0.06f);
                // Just above the slab of the junction
                if (b.Edge(x, s) is var edge && edge > b.hw) P.stone.Box(b.F, x, FlatDeck - 0.032f, s * (edge + b.hw) / 2, 0.988f, 0.07f, edge - b.hw, kerb);
                else if (!b.joined.ContainsKey((cell, s))) P.stone.Box(b.F * Geo.Mat(x, 0.398f, s * (W / 2 - 0.02f), 0.98f, 0.026f, 0.04f), kerb);
            }
        }

        // Piers, and an abutment at either bank
        for (var x = 0; x <= b.S; x++)
        {
            var inWater = b.InWater(x);
            var foot = inWater ? -0.3f : 0.15f;
            P.stone.Box(b.F, x, (foot + 0.316f) / 2, 0, 0.11f, 0.316f - foot, W + 0.04f, Geo.Vary(look.Granite, r.Next(), 0.06f));
            P.stone.Box(b.F, x, 0.304f, 0, 0.15f, 0.024f, W + 0.08f, Geo.Vary(look.GraniteLight, r.Next(), 0.05f));
            if (inWater) P.stone.Box(b.F, x, 0.01f, 0, 0.116f, 0.05f, W + 0.046f, Geo.Vary(look.WetStone, r.Next(), 0.08f));
        }
    }

    /// <summary>A boardwalk on piles that leaves a bank and ends in the water, with a rail on one side.</summary>
    static void Jetty(HouseParts P, Plan b, Noise.Rng r)
    {
        float S = b.S, d = 2 * b.Deck;
        var F = b.FromBank;

        // Boards, of which some are short
        var boards = Math.Max(4, Maths.Round(S / 0.055f));
        for (var i = 0; i < boards; i++)
        {
            var lift = (r.Next() - 0.5f) * 0.003f;
            var shift = (r.Next() - 0.5f) * 0.01f;
            var wide = d - (r.Next() < 0.1f ? 0.04f : 0);
            var wood = r.Next() < 0.5f ? BridgeWood : BridgeWoodLight;
            P.timber.Box(F, (i + 0.5f) * S / boards, 0.378f + lift, shift, S / boards - 0.006f, 0.016f, wide, Geo.Vary(wood, r.Next(), 0.12f));
        }
        for (var s = -1; s <= 1; s += 2) P.timber.Box(F, S / 2, 0.356f, s * (d / 2 - 0.04f), S, 0.03f, 0.03f, BridgeWood * 0.85f);

        // Piles, and the rail on one side
        var rail = r.Next() < 0.5f ? -1 : 1;
        for (var x = 0.25f; x < S - 0.1f; x += 0.5f)
        {
            for (var s = -1; s <= 1; s += 2) P.timber.Box(F, x, 0.023f, s * (d / 2 - 0.03f), 0.035f, 0.646f, 0.035f, Geo.Vary(BridgeWood, r.Next(), 0.1f));
            P.timber.Box(F, x, 0.466f, rail * (d / 2 - 0.02f), 0.026f, 0.16f, 0.026f, Geo.Vary(BridgeWood, r.Next(), 0.1f));
        }
        P.timber.Box(F, S / 2, 0.546f, rail * (d / 2 - 0.02f), S - 0.4f, 0.022f, 0.03f, BridgeWoodLight);

        // Landing stage with a mooring post
        P.timber.Box(F, S - 0.2f, 0.38f, 0, 0.4f, 0.018f, d + 0.2f, Geo.Vary(BridgeWoodLight, r.Next(), 0.1f));
        var post = -rail * (d / 2 + 0.06f);
        P.timber.Box(F, S - 0.04f, 0.446f, post, 0.05f, 0.14f, 0.05f, BridgeWood * 0.8f);
        P.timber.Add(Geo.Cyl, F * Geo.Mat(S - 0.04f, 0.436f, post, 0.04f, 0.02f, 0.04f), Geo.Hex("#8a7a55"));
    }
}
