namespace Reedhaven;

/// <summary>
/// One panel of the interface. To add one, write a class in this folder and name it in <see cref="Toolbar.NewPanels"/>, at
/// the height at which it is drawn; it overrides only what it needs.
///
/// Whenever the window or the world changes, all panels are thrown away and made anew, so a panel's fields hold nothing but
/// its own elements. What the player has chosen or begun lives in the brush, the world, a preference, or an object of
/// <see cref="Kept"/>. For the same reason a panel subscribes to nothing that outlives it.
/// </summary>
public abstract partial class HudPanel
{
    public Toolbar Hud { get; internal set; } = null!;

    /// <summary>Makes the panel's elements and hangs them straight into a layer or column of <see cref="Hud"/>.</summary>
    public virtual void Build() { }

    /// <summary>Runs in every frame.</summary>
    public virtual void Update() { }

    /// <summary>Brings marks, labels and what is shown into line with the brush and the world; after each change and a few times a second.</summary>
    public virtual void Refresh(Brush brush) { }

    /// <summary>Escape: closes what the panel has open at this step, and says whether there was anything.</summary>
    public virtual bool Back(BackStep step) => false;

    /// <summary>Whether the panel lies over everything now, so that neither mouse nor keys reach the world.</summary>
    public virtual bool Covers => false;

    /// <summary>Another tool has been taken in hand; a refresh follows.</summary>
    public virtual void ToolChanged(Tool tool) { }

    /// <summary>A tool that only points at things was tapped on the world, at a point of the screen.</summary>
    public virtual void Picked(Vector2 screen) { }

    /// <summary>A loop was drawn on the world with the editing tool, in pixels from the lower left.</summary>
    public virtual void Circled(List<Vector2> loop) { }

    /// <summary>Whether the panel shows a card over the lower controls now.</summary>
    public virtual bool ShowsCard => false;

    /// <summary>An object that lives as long as the scene, made when first asked for. If it is disposable, it ends with the scene.</summary>
    protected T Kept<T>() where T : class, new() => Hud.Kept<T>();

    protected Brush? Brush => Hud.brush;
    protected BuildLab? Lab => Hud.Lab;

    protected Measures Size => Hud.Measures;
    protected bool Phone => Hud.Measures.Phone;
    protected bool Tablet => Hud.Measures.Tablet;
    protected bool Portrait => Hud.Measures.Portrait;
    protected float W => Hud.Measures.W;
    protected float H => Hud.Measures.H;
    protected float SafeW => Hud.Measures.SafeW;
    protected float Margin => Hud.Measures.Margin;
    protected float ToolD => Hud.Measures.ToolD;
    protected float SideD => Hud.Measures.SideD;
    protected float CapH => Hud.Measures.CapH;
    protected float RowH => Hud.Measures.RowH;
    protected int FontS => Hud.Measures.FontS;
    protected int FontM => Hud.Measures.FontM;
    protected int FontT => Hud.Measures.FontT;

    /// <summary>What has faded out takes no room.</summary>
    protected static bool TakesRoom(Element e) => e is { Displayed: true, Opacity: >= 0.01f, Bounds.Height: > 0 };

    /// <summary>From where to where the parts of a column reach, with the room above each, such as for a tool's name; without any, the bottom lies above the top.</summary>
    protected static (float Top, float Bottom) Extent(Element column)
    {
        var (top, bottom) = (float.MaxValue, float.MinValue);
        for (var n = 0; n < column.Count; n++)
            if (TakesRoom(column[n])) (top, bottom) = (MathF.Min(top, column[n].Bounds.Y - column[n].MarginTop), MathF.Max(bottom, column[n].Bounds.Bottom));
        return (top, bottom);
    }

    protected Element Capsule() => Widgets.Capsule(CapH);
}
