namespace Reedhaven;

/// <summary>The colours of the interface: light paper, or the dusk of the wasteland.</summary>
public static class Theme
{
    //                                                paper      its edge   well       ink        soft ink   accent     its edge   its tint   its ink    on accent  alert
    public static readonly Color[] Light = Of("#F7F2E6", "#D5C9AE", "#EBE3D0", "#2B2A25", "#70695B", "#2F7F75", "#1E5A53", "#D6E7DF", "#1E5A53", "#FFFDF6", "#C2543A");

    /// <summary>Colours in the order above.</summary>
    public static Color[] Of(params string[] texts) => Array.ConvertAll(texts, Colours.Parse);

    static Color Tok(int k) => Island.Kind.InterfaceColours[k];

    public static Color Paper => Tok(0);
    public static Color PaperEdge => Tok(1);
    public static Color Well => Tok(2);
    public static Color Ink => Tok(3);
    public static Color InkSoft => Tok(4);
    public static Color Accent => Tok(5);
    public static Color AccentEdge => Tok(6);
    public static Color AccentTint => Tok(7);
    public static Color AccentInk => Tok(8);
    public static Color OnAccent => Tok(9);

    /// <summary>Handles are light in every world, or they would drown in dark sheets.</summary>
    public static Color Knob => Light[0];

    /// <summary>On the white veil, which is white in every world.</summary>
    public static Color InkOnWhite => Light[3];
    public static Color InkSoftOnWhite => Light[4];

    /// <summary>For what destroys.</summary>
    public static Color Alert => Tok(10);
}
