namespace Reedhaven.Engine;

/// <summary>How the texts of an element look after inheritance.</summary>
struct TextStyle
{
    public Color Color;
    public Font? Font;
    public float Size;
    public TextAlign Align;
    public bool Bold, Wraps, Visible;

    /// <summary>The letters for a number of pixels per unit. Whole pixels keep small Chinese text sharp.</summary>
    public readonly Glyphs Glyphs(float scale) =>
        (Font ?? Engine.Font.Default).At(Math.Max(1, (int)MathF.Round(Size * scale)), Bold);

    public static readonly TextStyle Default = new() { Color = Colours.Black, Size = 14, Visible = true };
}
