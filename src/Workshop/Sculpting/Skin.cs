namespace Reedhaven.Workshop;

/// <summary>What a surface is made of: a pattern of the atlas and the colour it has in the middle.</summary>
public readonly record struct Skin(Area Area, Color Colour)
{
    /// <summary>The mean brightness of every uncoloured pattern in the atlas; colours are raised to make up for it.</summary>
    public const float PatternMean = 0.62f;

    /// <summary>How far the boards, stones or strands of one piece differ in brightness.</summary>
    public float Variety { get; init; } = 0.06f;

    /// <summary>How years change it; nothing where the piece does not age.</summary>
    public Ageing Ages { get; init; } = Ageing.None;

    public Skin(Area area, string hex) : this(area, Geo.Hex(hex)) { }

    public Skin Darker(float by) => this with { Colour = (Colour * (1 - by)).WithAlpha(1) };

    public static Skin Wood(string hex) => new(Area.Wood, hex);
    public static Skin OldWood(string hex) => new(Area.OldWood, hex) { Variety = 0.1f };
    public static Skin Stone(string hex) => new(Area.Stone, hex);
    public static Skin Glaze(string hex) => new(Area.Glaze, hex) { Variety = 0 };
    public static Skin Cloth(string hex) => new(Area.Cloth, hex) { Variety = 0 };
    public static Skin Weave(string hex) => new(Area.Weave, hex) { Variety = 0 };
    public static Skin Mat(string hex) => new(Area.Mat, hex) { Variety = 0 };
    public static Skin Tiles(string hex) => new(Area.Tiles, hex) { Variety = 0.03f };
    public static Skin Plaster(string hex) => new(Area.Plaster, hex) { Variety = 0 };
    public static Skin Iron(string hex) => new(Area.Iron, hex) { Variety = 0 };
    public static Skin Rope(string hex) => new(Area.Rope, hex);
    public static Skin Plain(string hex) => new(Area.Plain, hex);
    public static Skin Scales(string hex) => new(Area.Scales, hex);
    public static Skin Straw(string hex) => new(Area.Straw, hex);

    /// <summary>A surface that the atlas holds in full colour.</summary>
    public static Skin Painted(Area area) => new(area, Color.One) { Variety = 0 };

    public static readonly Skin Gilt = Painted(Area.Gold);

    /// <summary>Dark stained timber of the town's joinery.</summary>
    public static readonly Skin Joinery = Wood("#5f3d28");
    public static readonly Skin PaleWood = Wood("#a07c52");
    public static readonly Skin GreyWood = OldWood("#85755f");
    public static readonly Skin Bamboo = new(Area.Wood, "#a99a62") { Variety = 0.12f };
    public static readonly Skin Granite = Stone("#9c9b90");
    public static readonly Skin RoofTile = Tiles("#5a5f62");
}

/// <summary>What a surface turns into when nobody looks after it. The ageing shader knows these numbers.</summary>
public enum Ageing { None = -1, Paint = 0, Iron, Concrete, Plaster, Brick, Wood, Boards, Sheet, Glass, Soft, Felt, Lamp }
