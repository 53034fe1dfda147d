namespace Reedhaven.Engine;

// Style. Sizes are those of the whole box, with padding and border. Setting an equal value costs nothing.
public partial class Element
{
    bool absolute, displayed = true, wrapsChildren, clips;
    Length left = Length.Auto, top = Length.Auto, right = Length.Auto, bottom = Length.Auto;
    Length width = Length.Auto, height = Length.Auto, maxWidth = Length.Auto, maxHeight = Length.Auto, basis = Length.Auto;
    float minWidth, minHeight, grow, shrink = 1, rotation, opacity = 1;
    Direction direction;
    Justify justify;
    Align alignItems = Align.Stretch, alignSelf;
    Sides margin, padding, borderWidth;
    SideColors borderColor;
    Corners radius;
    Color background, imageTint = Colours.White;
    EngineObject? image;
    ImageFit imageFit;
    Vector2 translate, scale = Vector2.One;

    /// <summary>Taken out of the row or column and placed by its insets, which count from the inside of the parent's border.</summary>
    public bool Absolute { get => absolute; set { if (SetLayout(ref absolute, value)) Parent?.LayoutChanged(); } }
    public Length Left { get => left; set => SetPlace(ref left, value); }
    public Length Top { get => top; set => SetPlace(ref top, value); }
    public Length Right { get => right; set => SetPlace(ref right, value); }
    public Length Bottom { get => bottom; set => SetPlace(ref bottom, value); }

    public Length Width { get => width; set => SetLayout(ref width, value); }
    public Length Height { get => height; set => SetLayout(ref height, value); }
    public float MinWidth { get => minWidth; set => SetLayout(ref minWidth, value); }
    public float MinHeight { get => minHeight; set => SetLayout(ref minHeight, value); }
    public Length MaxWidth { get => maxWidth; set => SetLayout(ref maxWidth, value); }
    public Length MaxHeight { get => maxHeight; set => SetLayout(ref maxHeight, value); }

    public Sides Margin { get => margin; set => SetLayout(ref margin, value); }
    public float MarginLeft { get => margin.Left; set => Margin = margin with { Left = value }; }
    public float MarginTop { get => margin.Top; set => Margin = margin with { Top = value }; }
    public float MarginRight { get => margin.Right; set => Margin = margin with { Right = value }; }
    public float MarginBottom { get => margin.Bottom; set => Margin = margin with { Bottom = value }; }

    public Sides Padding { get => padding; set => SetLayout(ref padding, value); }
    public float PaddingLeft { get => padding.Left; set => Padding = padding with { Left = value }; }
    public float PaddingTop { get => padding.Top; set => Padding = padding with { Top = value }; }
    public float PaddingRight { get => padding.Right; set => Padding = padding with { Right = value }; }
    public float PaddingBottom { get => padding.Bottom; set => Padding = padding with { Bottom = value }; }

    public Sides BorderWidth { get => borderWidth; set { if (SetLayout(ref borderWidth, value)) PaintChanged(); } }
    public SideColors BorderColor { get => borderColor; set => SetPaint(ref borderColor, value); }
    public Corners Radius { get => radius; set => SetPaint(ref radius, value); }

    public Direction Direction { get => direction; set => SetLayout(ref direction, value); }

    /// <summary>Share of the room left over along the parent's line.</summary>
    public float Grow { get => grow; set => SetLayout(ref grow, value); }

    /// <summary>Share of the room that is missing, weighted by size.</summary>
    public float Shrink { get => shrink; set => SetLayout(ref shrink, value); }

    /// <summary>Size along the parent's line from which growing and shrinking start.</summary>
    public Length Basis { get => basis; set => SetLayout(ref basis, value); }

    /// <summary>Children that find no room continue on a new line.</summary>
    public bool WrapsChildren { get => wrapsChildren; set => SetLayout(ref wrapsChildren, value); }
    public Justify Justify { get => justify; set => SetLayout(ref justify, value); }
    public Align AlignItems { get => alignItems; set => SetLayout(ref alignItems, value); }
    public Align AlignSelf { get => alignSelf; set => SetLayout(ref alignSelf, value); }

    /// <summary>False takes the element and all inside it out of layout, picture and picking.</summary>
    public bool Displayed
    {
        get => displayed;
        set
        {
            if (displayed == value) return;
            displayed = value;
            if (!value) RestAll();
            if (!absolute) Parent?.LayoutChanged();
            else if (value) PlaceChanged();
            if (value) Parent?.MarkPath();
            Panel?.PictureChanged();
        }
    }

    /// <summary>Hides what lies outside the rounded box.</summary>
    public bool Clips { get => clips; set => SetPaint(ref clips, value); }

    public Color BackgroundColor { get => background; set => SetEased(ref background, value); }

    /// <summary>A <see cref="VectorImage"/>, a <see cref="Texture"/> or a <see cref="RenderTexture"/>.</summary>
    public EngineObject? BackgroundImage { get => image; set { if (image != value) { image = value; PaintChanged(); } } }
    public Color ImageTint { get => imageTint; set => SetPaint(ref imageTint, value); }
    public ImageFit ImageFit { get => imageFit; set => SetPaint(ref imageFit, value); }

    /// <summary>Fades the element with all inside it as one picture.</summary>
    public float Opacity { get => opacity; set => SetEased(ref opacity, value); }

    /// <summary>Moves, scales and turns the picture about the element's centre and leaves the layout alone.</summary>
    public Vector2 Translate { get => translate; set => SetEased(ref translate, value); }
    public Vector2 Scale { get => scale; set => SetEased(ref scale, value); }

    /// <summary>Degrees, clockwise.</summary>
    public float Rotation { get => rotation; set => SetPaint(ref rotation, value); }

    bool SetLayout<T>(ref T field, T value) where T : struct
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return false;
        field = value;
        LayoutChanged();
        return true;
    }

    void SetPlace(ref Length field, Length value)
    {
        if (field == value) return;
        field = value;
        if (absolute) PlaceChanged(); else LayoutChanged();
    }

    void SetPaint<T>(ref T field, T value) where T : struct
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        PaintChanged();
    }

    void SetEased<T>(ref T field, T value) where T : struct
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        if (settled && transitions.Length > 0) motion ??= new Motion(this);
        field = value;
        PaintChanged();
    }
}
