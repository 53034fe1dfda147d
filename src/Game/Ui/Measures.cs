namespace Reedhaven;

/// <summary>The window as the interface is laid out for it.</summary>
/// <param name="Safe">What no notch and no system bar covers, in pixels from the lower left.</param>
/// <param name="Fold">Where the screen folds, in shares of it from the lower left; empty for one that does not.</param>
public readonly record struct ScreenShape(int Width, int Height, Rect Safe, Rect Fold, bool Phone)
{
    /// <summary>Another screen than the window's, to see the interface on devices that are not at hand.</summary>
    public static (int Width, int Height)? FakeScreen { get; set; }
    public static Rect FakeSafe { get; set; }
    public static Rect FakeFold { get; set; }

    /// <summary>The fold lies across the screen, as when half of the device stands on a table.</summary>
    public static bool Tabletop => FakeFold.Width > FakeFold.Height;

    public static ScreenShape Now(bool phone)
    {
        if (FakeScreen is var (w, h)) return new ScreenShape(w, h, FakeSafe, FakeFold, phone);
        (w, h) = (App.ScreenWidth, App.ScreenHeight);
        return new ScreenShape(w, h, new Rect(0, 0, w, h), FakeFold, phone);
    }

    /// <summary>Large and broad enough for a tablet. Windows of a desktop never are one.</summary>
    public bool Tablet => !Phone && FakeScreen is not null && Math.Min(Width, Height) >= 1200 && Math.Max(Width, Height) / (float)Math.Min(Width, Height) <= 1.65f;
}

/// <summary>
/// The sizes of the interface, in units of which a phone is 393 wide, a tablet 768, and a desktop screen 1080 high.
/// </summary>
public sealed class Measures
{
    const float PhoneSide = 393, MaxPhoneScale = 3.57f, TabletSide = 768, MaxTabletScale = 2.75f, DesktopSide = 1080;

    /// <summary>On small windows letters stay legible, as long as all tools still fit.</summary>
    const float LeastScale = 0.92f, LeastWidth = 700;

    public Measures(ScreenShape screen)
    {
        Screen = screen;
        (Phone, Tablet, Portrait) = (screen.Phone, screen.Tablet, screen.Height > screen.Width);
        var side = MathF.Max(1, Math.Min(screen.Width, screen.Height));
        Scale = Phone ? MathF.Min(side / PhoneSide, MaxPhoneScale)
            : Tablet ? Maths.Clamp(side / TabletSide, 1, MaxTabletScale)
            : MathF.Max(side / DesktopSide, MathF.Min(LeastScale * App.DisplayScale, screen.Width / LeastWidth));
        (W, H) = (screen.Width / Scale, screen.Height / Scale);
        var safe = screen.Safe;
        Insets = new Sides(safe.X / Scale, (screen.Height - safe.Bottom) / Scale, (screen.Width - safe.Right) / Scale, safe.Y / Scale);
        SafeW = W - Insets.Left - Insets.Right;
    }

    public ScreenShape Screen { get; }
    public bool Phone { get; }
    public bool Tablet { get; }
    public bool Portrait { get; }

    /// <summary>Upright and narrow, so that not all tools find room at once.</summary>
    public bool Compact => Portrait && (Phone || Tablet);

    /// <summary>Pixels to a unit.</summary>
    public float Scale { get; }
    public float W { get; }
    public float H { get; }

    /// <summary>What notches and system bars take from each side, and how much width that leaves.</summary>
    public Sides Insets { get; }
    public float SafeW { get; }

    /// <summary>How high a sheet may grow that takes this share of the screen, but never over a fold that lies across.</summary>
    public float SheetMax(float share) =>
        ScreenShape.Tabletop ? MathF.Min(H * share, H * (1 - Screen.Fold.Bottom) - Margin) : H * share;

    /// <summary>How far panels keep from the edge of the window.</summary>
    public float Margin => Pick(12, 18, 26);

    /// <summary>Across a tool's coin, and across the round buttons beside the tools.</summary>
    public float ToolD => Pick(46, 54, 60);
    public float SideD => Pick(44, 48, 52);

    /// <summary>How high capsules are, and the row of tools.</summary>
    public float CapH => Pick(44, 46, 48);
    public float RowH => Pick(64, 76, 76);

    /// <summary>Small, medium and title letters.</summary>
    public int FontS => Pick(13, 14, 14);
    public int FontM => Pick(15, 16, 18);
    public int FontT => Pick(20, 22, 24);

    /// <summary>The size for a phone, a tablet or a larger screen.</summary>
    public T Pick<T>(T phone, T tablet, T other) => Phone ? phone : Tablet ? tablet : other;
}
