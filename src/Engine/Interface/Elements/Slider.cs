namespace Reedhaven.Engine;

/// <summary>A handle on a horizontal track, for a value from 0 to 1. Track and thumb can be styled and filled freely.</summary>
public sealed class Slider : Element
{
    float value;
    int pointer = -1;

    public Slider()
    {
        MinHeight = 24;
        Track = new Element
        {
            Name = "track", Pickable = false, Absolute = true, Left = 0, Right = 0, Top = Length.Percent(50),
            Height = 8, MarginTop = -4, Radius = 4, BackgroundColor = new Color(0, 0, 0, 0.15f),
        };
        Thumb = new Element
        {
            Name = "thumb", Pickable = false, Absolute = true, Top = Length.Percent(50),
            Width = 24, Height = 24, MarginTop = -12, Radius = 12, BackgroundColor = Colours.White,
        };
        Hang(Track, 0);
        Hang(Thumb, 1);
        PointerDown += Press;
        PointerMove += e => { if (HasCapture(e.Pointer)) Drag(e); };
        PointerUp += e => Release(e.Pointer);
    }

    /// <summary>A finger or the mouse has hold of the handle.</summary>
    public bool IsHeld => pointer >= 0 && HasCapture(pointer);

    public Element Track { get; }
    public Element Thumb { get; }

    /// <summary>The player moved the handle to a new value. Setting the value in code says nothing.</summary>
    public event Action<float>? Changed;

    public float Value
    {
        get => value;
        set
        {
            value = Maths.Clamp01(value);
            if (this.value == value) return;
            this.value = value;
            PlaceThumb();
            Panel?.PictureChanged();
        }
    }

    protected override void OnPlaced() => PlaceThumb();

    void PlaceThumb() => Thumb.Offset = Thumb.Offset with { X = value * (Size.X - Thumb.Size.X) };

    void Press(PointerEvent e)
    {
        e.StopPropagation();
        if (e.Button != 0) return;
        pointer = e.Pointer;
        Capture(pointer);
        Drag(e);
    }

    void Drag(PointerEvent e)
    {
        var before = value;
        Value = (e.LocalPosition.X - Thumb.Size.X / 2) / MathF.Max(1, Size.X - Thumb.Size.X);
        if (value != before) Changed?.Invoke(value);
    }
}
