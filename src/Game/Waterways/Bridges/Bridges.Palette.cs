namespace Reedhaven;

// Stone and lacquer. Neighbouring bridges differ in both, and each looks the same whenever it is built.
public static partial class Bridges
{
    // Name, the draw up to which it is taken, and the colours of face, light, warm and wet stones and of algae.
    static readonly (string Name, float Below, string[] Colours)[] Stones =
    [
        ("花岗石", 0.50f, ["#a8a59c", "#bcb8ad", "#b0a593", "#4f5a4c", "#5d6a46"]),
        ("青石",   0.72f, ["#8e979b", "#a6aeb1", "#9aa1a0", "#46524e", "#566444"]),
        ("武康石", 0.76f, ["#8e7468", "#a48a7c", "#9c7f6e", "#4e4440", "#5a6040"]),
        ("新修",   0.88f, ["#c4c0b6", "#d4d0c6", "#c8bfae", "#6a7064", "#6a7650"]),
        ("古桥",   2.00f, ["#8f8c84", "#a19e94", "#97907f", "#3e483c", "#4e5c38"]),
    ];

    // Name, and the colours of posts, lattices and beams.
    static readonly (string Name, string[] Colours)[] Lacquers =
    [
        ("栗壳", ["#5e2a1f", "#a3402c", "#3e2a20"]),
        ("朱漆", ["#8a2e22", "#b8483a", "#4a2a20"]),
        ("黑漆", ["#2a2420", "#6e2a22", "#2e2622"]),
    ];

    public static readonly Color Flag = Geo.Hex("#bab6aa");
    static readonly Color DeckStone = Geo.Hex("#9c9b8e");
    static readonly Color BridgeWood = Geo.Hex("#5b3f2c"), BridgeWoodLight = Geo.Hex("#7a5638"), BridgeWall = Geo.Hex("#f1ede3");
    static readonly Color Fern = Geo.Hex("#5a8a3e"), Vine = Geo.Hex("#46703a");

    /// <summary>That of all walkways.</summary>
    static readonly Palette plain = new(0, 0, 0.5f);

    /// <summary>The colours of one bridge.</summary>
    sealed class Palette
    {
        public readonly Color Granite, GraniteLight, GraniteWarm, Mortar, Soffit, WetStone, Algae;
        public readonly Color Chestnut, Vermilion, DarkTimber, Tile, TileDark;

        /// <param name="variation">One for all colours, so that a light stone stays light in all of them; 0.5 leaves them as they are.</param>
        public Palette(int stone, int lacquer, float variation)
        {
            var s = Stones[stone].Colours;
            (Granite, GraniteLight, GraniteWarm, WetStone, Algae) = (Of(s[0]), Of(s[1]), Of(s[2]), Of(s[3]), Of(s[4]));
            (Mortar, Soffit) = ((Granite * 0.72f).WithAlpha(1), (Granite * 0.66f).WithAlpha(1));
            var l = Lacquers[lacquer].Colours;
            (Chestnut, Vermilion, DarkTimber) = (Of(l[0]), Of(l[1]), Of(l[2]));
            (Tile, TileDark) = (Of("#4a525b"), Of("#353c44"));

            Color Of(string hex) => Geo.Vary(Geo.Hex(hex), variation, 0.06f);
        }

        public static Palette Draw(Noise.Rng r)
        {
            var p = r.Next();
            var variation = r.Next();
            var q = r.Next();
            return new Palette(Array.FindIndex(Stones, s => p < s.Below), (int)(q * 3) % 3, variation);
        }
    }
}
