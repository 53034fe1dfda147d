namespace Reedhaven;

// Presses that do not paint: taps, lassos, and links between two cells
public sealed partial class Brush
{
    /// <summary>Parts of the screen's height: beyond the first a press is no tap, and so far apart lie a lasso's points.</summary>
    const float TapMove = 0.02f, LoopStep = 0.004f;
    const int LeastLoop = 9;

    /// <summary>A tap of the edit, river-lantern or flare tool, at its point of the screen.</summary>
    public event Action<Vector2>? Picked;

    /// <summary>A lasso of the edit tool. The list belongs to the listener.</summary>
    public event Action<List<Vector2>>? Circled;

    /// <summary>Tells of a lasso that was drawn with another tool.</summary>
    public void Circle(List<Vector2> loop) => Circled?.Invoke(loop);

    /// <summary>The lasso that is being drawn.</summary>
    public List<Vector2> Loop { get; } = [];

    /// <summary>The kind of line that the tree tool draws between two free cells of the highland.</summary>
    public HighlandFieldLines.Kind fieldLine;

    // The press of an edit tool: down at all, and still a tap. The mouse is pointer −1.
    bool editHeld, editPending;
    int editPointer;
    Vector2 editDown, editLast;
    bool editOff, editGesture;

    // The link that is being drawn
    bool corridor;
    bool galleryGesture;
    int galleryStart = -1, galleryEnd = -1, galleryPointer = -1;
    World? galleryWorld;

    /// <summary>The path tool draws covered galleries from house to house.</summary>
    public bool Corridor
    {
        get => corridor && tool == Tool.Path && !Island.Desert;
        set
        {
            corridor = value;
            CancelGallery();
        }
    }

    /// <summary>Drags draw such lines now.</summary>
    public bool FieldLine => fieldLine != HighlandFieldLines.Kind.None && Island.Snowland && tool == Tool.Tree;

    /// <summary>Whether the input of this frame belongs to something else than painting.</summary>
    bool EditInput()
    {
        // In a room a drag turns the head.
        if (Interiors.Decorating || IslandCamera.Indoors)
        {
            DropPress();
            return true;
        }
        if (tool is Tool.Custom or Tool.Look) return true;
        if (Corridor || FieldLine)
        {
            GalleryInput();
            return true;
        }
        if (tool is not (Tool.Edit or Tool.RiverLantern or Tool.Flare)) return false;

        var touches = Toolbar.WorldTouches(out var touch, out _);
        if (touches > 1)
        {
            DropPress();
            editGesture = true;
        }
        else if (touch is not null)
        {
            if (!editGesture) HoldPress(touch.Position, touch.Id);
        }
        else
        {
            editGesture = false;
            if (MouseDown(out var position)) HoldPress(position, -1);
            else LiftPress();
        }
        return true;
    }

    /// <summary>A click within one frame counts as down for that frame.</summary>
    static bool MouseDown(out Vector2 position)
    {
        position = Input.Mouse?.Position ?? default;
        return Input.Mouse is { } mouse && (mouse.Held(MouseButton.Left) || mouse.Pressed(MouseButton.Left));
    }

    void DropPress()
    {
        Loop.Clear();
        editPending = editHeld = false;
    }

    void HoldPress(Vector2 position, int pointer)
    {
        if (!editHeld || pointer != editPointer)
        {
            Loop.Clear();
            editPointer = pointer;
            editHeld = true;
            editOff = pointer < 0 && Toolbar.MousePressOverUI(position.X, position.Y);
            editPending = !editOff;
            editDown = position;
            if (!editOff) Loop.Add(position);
        }
        else if (!editOff)
        {
            if (Vector2.Distance(position, editDown) > TapMove * App.ScreenHeight) editPending = false;
            if (Vector2.Distance(position, Loop[^1]) > LoopStep * App.ScreenHeight) Loop.Add(position);
        }
        editLast = position;
    }

    void LiftPress()
    {
        if (editHeld && !Cancelled(editPointer))
        {
            if (editPending) Picked?.Invoke(editLast);
            else if (tool == Tool.Edit && !editOff && Loop.Count >= LeastLoop) Circled?.Invoke([.. Loop]);
        }
        DropPress();
    }

    static bool Cancelled(int pointer)
    {
        foreach (var touch in Input.Touches)
            if (touch.Id == pointer) return touch.Phase == TouchPhase.Cancelled;
        return false;
    }

    /// <summary>A press on one end, a drag to the other.</summary>
    void GalleryInput()
    {
        var touches = Toolbar.WorldTouches(out var touch, out _);
        if (touches > 1 || galleryWorld is not null && galleryWorld != World)
        {
            RefuseGallery();
            galleryWorld = null;
        }
        var position = touch?.Position ?? default;
        var down = touch is not null || MouseDown(out position);
        if (galleryGesture) galleryGesture = down;
        else if (!down) LiftGallery();
        else if (touch is null && Toolbar.MousePressOverUI(position.X, position.Y)) RefuseGallery();
        else DragGallery(position, touch?.Id ?? -1);
    }

    /// <summary>Nothing happens until the press ends.</summary>
    void RefuseGallery()
    {
        CancelGallery();
        galleryGesture = true;
    }

    void CancelGallery()
    {
        galleryStart = galleryEnd = -1;
        ShowGallery(null);
    }

    void DragGallery(Vector2 position, int pointer)
    {
        if (Pick(position) is not { } point)
        {
            galleryEnd = -1;
            ShowGallery(null);
            return;
        }
        var (i, j) = CellAt(point);
        var cell = (FieldLine ? null : HouseAt(position, point)) ?? i + Grid.N * j;
        if (galleryStart < 0)
        {
            if (!(FieldLine ? HighlandFieldLines.Anchor(World, cell) : Walkways.Anchor(island, cell) is not null))
            {
                galleryGesture = true;
                return;
            }
            (galleryWorld, galleryStart, galleryPointer) = (World, cell, pointer);
        }
        if (cell == galleryEnd) return;
        galleryEnd = cell;
        if (!FieldLine) ShowGallery(Walkways.GalleryPath(island, galleryStart, cell, false));
        else if (HighlandFieldLines.Fits(island, new HighlandFieldLines.Span(fieldLine, galleryStart, cell))) ShowGallery([galleryStart, cell]);
        else ShowGallery(null);
    }

    /// <summary>The cell of the house that is seen at a point of the screen, painted or built by hand, before the ground there.</summary>
    int? HouseAt(Vector2 position, Vector3 ground)
    {
        var painted = BuildingAt(position);
        if (Scene.MainCamera?.RayThrough(position) is not { } ray || island.Object.Get<BuildLab>()?.houses is not { } built) return painted?.Cell;
        var nearest = MathF.Min(Vector3.Distance(ray.Origin, ground), painted?.Away + 0.1f ?? float.MaxValue);
        if (built.At(ray) is not { cells.Count: > 0 } own || built.Distance(own, ray) is not { } away || away >= nearest) return painted?.Cell;
        var at = ray.At(away) with { Y = 0 };
        return own.cells.MinBy(k => Vector3.Distance(Walkways.Centre(k), at));
    }

    void LiftGallery()
    {
        if (galleryStart >= 0 && !Cancelled(galleryPointer))
        {
            if (FieldLine)
            {
                if (galleryEnd < 0 || !HighlandFieldLines.Place(island, fieldLine, galleryStart, galleryEnd))
                    Toolbar.Notice(Loc.T("两端选空地，沿途留出位置"));
            }
            else if (galleryEnd >= 0 && Walkways.PlaceGallery(island, galleryStart, galleryEnd)) Almanac.Unlock("corridor");
            else Toolbar.Notice(Loc.T("请选择两栋房屋，沿途留出连廊的位置"));
        }
        if (galleryStart >= 0) CancelGallery();
    }
}
