namespace Reedhaven.Engine;

/// <summary>How <see cref="Gui"/> writes a text.</summary>
public record struct GuiStyle(float Size, Color Color)
{
    public bool Centered { get; set; }
    public bool Wraps { get; set; }
    public bool Bold { get; set; }
}
