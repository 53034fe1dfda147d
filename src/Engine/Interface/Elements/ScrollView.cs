namespace Reedhaven.Engine;

/// <summary>A window onto a column that may be taller, or a row that may be wider. Dragged by finger or mouse, or turned by the wheel.</summary>
public sealed class ScrollView : Element
{
    const float DragThreshold = 8, WheelStep = 60, FadeHeight = 20;

    readonly bool horizontal;
    float position, goal, speed, grip;
    Vector2 pressedAt;
    int pointer = -1;
    double draggedAt;

    public ScrollView(bool horizontal = false)
    {
        this.horizontal = horizontal;
        Clips = true;
        Direction = horizontal ? Direction.Row : Direction.Column;
        Content = new Element { Name = "content", Pickable = false, Shrink = 0, Direction = Direction };
        Hang(Content, 0);
        PointerDown += Press;
        PointerMove += Move;
        PointerUp += e => { if (e.Pointer == pointer) LetGo(); };
        PointerCancel += Forget;
        // A release beside the view is not heard here.
        PointerLeave += Forget;
    }

    Element? above, below;

    /// <summary>The colour behind a column. Where the column goes on beyond the view it fades into this, so that no text is cut in half.</summary>
    public Color FadesInto
    {
        set
        {
            if (above is null)
            {
                Hang(above = Strip("above", downwards: false), 1);
                Hang(below = Strip("below", downwards: true), 2);
                (above.Top, below.Bottom) = (0, 0);
            }
            above.ImageTint = below!.ImageTint = value;
        }
    }

    static Element Strip(string name, bool downwards)
    {
        const int Steps = 16;
        var ramp = new Texture("Fade " + name, 1, Steps, TextureFormat.Rgba8Srgb);
        var pixels = ramp.Pixels<byte>();
        pixels.Fill(255);
        // Rows of a texture run from the bottom up.
        for (var y = 0; y < Steps; y++) pixels[4 * y + 3] = (byte)(255 * (downwards ? Steps - y : y + 1) / Steps);
        return new Element { Name = name, Absolute = true, Left = 0, Right = 0, Height = FadeHeight, Pickable = false, Opacity = 0, BackgroundImage = ramp, ImageFit = ImageFit.Stretch };
    }

    /// <summary>Holds the children.</summary>
    public Element Content { get; }
    protected override Element Inside => Content;

    /// <summary>How far the content is moved, in units. It stays when the content is replaced, and is kept in range by the next layout.</summary>
    public float Position
    {
        get => position;
        set { (goal, speed) = (value, 0); MoveTo(value); }
    }

    /// <summary>The largest position; 0 when everything is in view.</summary>
    public float Range => MathF.Max(0, horizontal
        ? Content.Size.X + Padding.Across + BorderWidth.Across - Size.X
        : Content.Size.Y + Padding.Down + BorderWidth.Down - Size.Y);

    /// <summary>While content changes above what the player looks at, that stays where it is.</summary>
    public void HoldEnd() => toEnd = Range - position;
    float? toEnd;

    protected override void OnPlaced()
    {
        if (toEnd is { } rest) goal = position = Range - rest;
        toEnd = null;
        goal = Maths.Clamp(goal, 0, Range);
        MoveTo(position);
    }

    void MoveTo(float wanted)
    {
        // Content that has changed has no size yet, and may have room for the wish.
        position = IsLaidOut ? Maths.Clamp(wanted, 0, Range) : wanted;
        if (above is not null && IsLaidOut)
            (above.Opacity, below!.Opacity) = (Maths.Clamp01(position / FadeHeight), Maths.Clamp01((Range - position) / FadeHeight));
        // Whole pixels, so that texts stay sharp and keep their distances.
        var scale = Panel?.Scale ?? 1;
        var shift = -MathF.Round(position * scale) / scale;
        var rest = new Vector2(Padding.Left + BorderWidth.Left, Padding.Top + BorderWidth.Top);
        var place = rest + (horizontal ? new Vector2(shift, 0) : new Vector2(0, shift));
        if (Content.Offset == place) return;
        Content.Offset = place;
        Panel?.PictureChanged();
    }

    /// <summary>Takes wheel steps, up or left being positive; false when there is nothing more that way.</summary>
    internal bool Wheel(float steps)
    {
        if (steps > 0 ? goal <= 0 : goal >= Range) return false;
        speed = 0;
        goal = Maths.Clamp(goal - steps * WheelStep, 0, Range);
        KeepStepping();
        return true;
    }

    void Forget(PointerEvent e)
    {
        if (e.Pointer == pointer) pointer = -1;
    }

    void Press(PointerEvent e)
    {
        if (e.Button != 0 || pointer >= 0 && HasCapture(pointer)) return;
        (pointer, pressedAt, speed, goal) = (e.Pointer, e.Position, 0, position);
    }

    void Move(PointerEvent e)
    {
        if (e.Pointer != pointer) return;
        var at = Along(e.Position);
        if (!HasCapture(pointer))
        {
            if (MathF.Abs(at - Along(pressedAt)) <= DragThreshold || Range <= 0) return;
            Capture(pointer);
            (grip, draggedAt) = (at + position, Clock.UnscaledTime);
            return;
        }
        var before = position;
        MoveTo(grip - at);
        var time = (float)(Clock.UnscaledTime - draggedAt);
        if (time > 0) speed = Maths.Lerp(speed, (position - before) / time, 0.6f);
        (goal, draggedAt) = (position, Clock.UnscaledTime);
    }

    void LetGo()
    {
        if (HasCapture(pointer))
        {
            Release(pointer);
            // A finger that rested before it was lifted does not throw.
            if (Clock.UnscaledTime - draggedAt > 0.1) speed = 0;
            KeepStepping();
        }
        pointer = -1;
    }

    float Along(Vector2 p) => horizontal ? p.X : p.Y;

    internal override bool Step(double now)
    {
        var time = Clock.UnscaledStep;
        if (MathF.Abs(speed) > 10)
        {
            MoveTo(position + speed * time);
            speed *= MathF.Exp(-3 * time);
            goal = position;
            return true;
        }
        speed = 0;
        if (MathF.Abs(goal - position) < 0.5f)
        {
            MoveTo(goal);
            return false;
        }
        MoveTo(Maths.Lerp(position, goal, 1 - MathF.Exp(-18 * time)));
        return true;
    }
}
