namespace Reedhaven;

/// <summary>The window as the interface sees it, in units of which a phone is 393 wide and a desktop screen 1080 high, and the sizes that follow.</summary>
public sealed class Measures
{
    const float PhoneSide = 393, MaxPhoneScale = 3.57f, DesktopSide = 1080;

    /// <summary>On small windows letters stay legible, as long as all tools still fit.</summary>
    const float LeastScale = 0.92f, LeastWidth = 700;

    public Measures(bool phone)
    {
        Phone = phone;
        Screen = (App.ScreenWidth, App.ScreenHeight);
        Portrait = Screen.Height > Screen.Width;
        var side = MathF.Max(1, Math.Min(Screen.Width, Screen.Height));
        Scale = phone
            ? MathF.Min(side / PhoneSide, MaxPhoneScale)
            : MathF.Max(side / DesktopSide, MathF.Min(LeastScale * App.DisplayScale, Screen.Width / LeastWidth));
        (W, H) = (Screen.Width / Scale, Screen.Height / Scale);
    }

    public bool Phone { get; }
    public bool Portrait { get; }

    /// <summary>The window in pixels.</summary>
    public (int Width, int Height) Screen { get; }

    /// <summary>Pixels to a unit.</summary>
    public float Scale { get; }
    public float W { get; }
    public float H { get; }

    /// <summary>How far panels keep from the edge of the window.</summary>
    public float Margin => Phone ? 12 : 26;

    /// <summary>Across a tool's coin, and across the round buttons beside the tools.</summary>
    public float ToolD => Phone ? 46 : 60;
    public float SideD => Phone ? 44 : 52;

    /// <summary>How high capsules are, and the row of tools.</summary>
    public float CapH => Phone ? 44 : 48;
    public float RowH => Phone ? 64 : 76;

    /// <summary>Small, medium and title letters.</summary>
    public int FontS => Phone ? 13 : 14;
    public int FontM => Phone ? 15 : 18;
    public int FontT => Phone ? 20 : 24;
}
