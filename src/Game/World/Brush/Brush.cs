namespace Reedhaven;

/// <summary>
/// Turns touches, mouse and keys into edits of the open world: strokes that paint cells, strokes that shape the ground,
/// and strokes over what is there already, which draw it anew.
/// </summary>
public sealed partial class Brush : Component
{
    public const string DensityKey = "rh.streetDensity";

    const float LeastRadius = 0.4f, MostRadius = 5;
    /// <summary>A smaller one does nothing where four cells meet.</summary>
    const float LeastSculptRadius = 1, MostSculptRadius = 10;

    /// <summary>Set by the scene.</summary>
    public Island island = null!;
    public Material? outlineMaterial;

    public Tool tool = Tool.Look;

    /// <summary>In cells, of painting and of shaping.</summary>
    public float radius = 1.6f;
    public float sculptRadius = 3;

    // Variants of the tools, chosen on the palette
    public bool alt, cliff, terraces, lotusPond;
    public bool kora, glacier, spring, summit, moraine, fan;
    public CellBiome treeBiome;

    /// <summary>Where the pointer meets the ground in this frame.</summary>
    Vector3? hit;

    /// <summary>Raised by every choice of a tool, also of the one in hand.</summary>
    public event Action<Tool>? ToolChanged;

    /// <summary>How closely new houses stand.</summary>
    public StreetDensity Density { get; set; } = StreetDensity.Balanced;

    public void SetDensity(StreetDensity value)
    {
        if (value == Density) return;
        Density = value;
        Preferences.Set(DensityKey, (int)value);
    }

    internal World World => island.World;

    /// <summary>Paths are half as wide as the brush that paints them.</summary>
    float EffectiveRadius => tool == Tool.Path ? MathF.Max(0.3f, radius * 0.5f) : radius;

    /// <summary>So small a brush sets single houses instead of plots along streets.</summary>
    bool SingleHousePlot => tool == Tool.House && !Island.Desert && radius < 0.8f;

    /// <summary>A path for pilgrims is narrow unless the player takes a wide brush. On a slope its steps would lie side by side in a heap.</summary>
    bool NarrowPath => kora && radius < 2;

    /// <summary>Paints the cell under the pointer alone. A wider brush would set a heap of pavilions with one click.</summary>
    bool SingleCell => SingleHousePlot || NarrowPath || tool == Tool.Pavilion;

    /// <summary>The tool shapes heights; all others paint cells.</summary>
    bool Sculpting => tool == Tool.Land || tool == Tool.Water && !lotusPond;

    /// <summary>Such strokes hold the height at which they began.</summary>
    bool MountainBrush(bool shift) => tool == Tool.Land && !cliff && !terraces && (shift || summit || glacier);

    string StrokeSound => tool switch
    {
        Tool.Water => "water",
        Tool.Land => "earth",
        Tool.Tree => "plant",
        Tool.House => "wall",
        Tool.Path => "path",
        Tool.Pavilion => "wood",
        Tool.Erase => "unbuild",
        _ => "snap",
    };

    public override void OnCreate()
    {
        if (Preferences.Int(DensityKey, (int)StreetDensity.Balanced) is var stored and >= 0 and <= (int)StreetDensity.Spacious)
            Density = (StreetDensity)stored;
        MakeOutline();
    }

    public override void OnFrame()
    {
        FramePacer.Painting = painting || pending;
        if (Toolbar.Covered)
        {
            BreakOff();
            hit = null;
            UpdateOutline();
            return;
        }
        if (Input.Keyboard is { } keys && keys.Pressed(Key.Q) && tool != Tool.Edit && Island.Kind.Offers(Tool.Edit)) SetTool(Tool.Edit);

        if (EditInput())
        {
            if (!UndoKeys()) ToolKeys();
            hit = null;
        }
        else if (HandleTouch())
        {
            if (painting) SoundStroke();
        }
        else
        {
            if (!UndoKeys())
            {
                ToolKeys();
                SizeKeys();
            }
            HandleMouse();
        }
        UpdateOutline();
    }

    /// <summary>Takes a tool in hand. The stroke of the old one ends, and so do its variants.</summary>
    public void SetTool(Tool t)
    {
        if (t != tool)
        {
            Corridor = false;
            fieldLine = HighlandFieldLines.Kind.None;
            kora = glacier = spring = summit = moraine = fan = false;
            BreakOff();
            editPending = editHeld = false;
            Loop.Clear();
        }
        tool = t;
        ToolChanged?.Invoke(t);
    }

    /// <summary>Steps back or forward through all that was painted and built, in the order in which it was done.</summary>
    public void Undo(bool redo)
    {
        if (painting) BreakOff();
        island.Object.Get<BuildLab>()?.Finish();
        if (tool == Tool.Custom) BuildSfx.Play("undo", redo ? 0.8f : 1, 1, 0.06f);
        if (redo) World.Redo();
        else World.Undo();
    }

    bool UndoKeys()
    {
        if (Input.Keyboard is not { } keys) return false;
        if (keys.PressedWithControl(Key.Z)) Undo(keys.HadShift(Key.Z));
        else if (keys.PressedWithControl(Key.Y)) Undo(true);
        else return false;
        return true;
    }

    static readonly (Key Key, Tool Tool)[] toolKeys =
    [
        (Key.Digit1, Tool.Water),
        (Key.Digit2, Tool.Land),
        (Key.Digit3, Tool.Tree),
        (Key.Digit4, Tool.House),
        (Key.Digit5, Tool.Path),
        (Key.Digit6, Tool.Pavilion),
        (Key.E, Tool.Erase),
        (Key.B, Tool.Custom),
        (Key.H, Tool.Look),
    ];

    void ToolKeys()
    {
        if (Input.Keyboard is not { } keys) return;
        foreach (var (key, t) in toolKeys)
        {
            if (!keys.Pressed(key) || !Island.Kind.Offers(t)) continue;
            if (t == Tool.Erase && island.Object.Get<BuildLab>() is { InUse: true } lab)
            {
                // The lab has an eraser of its own.
                SetTool(Tool.Custom);
                lab.SetTool(BuildLab.Mode.Erase);
            }
            else SetTool(t);
        }
    }

    void SizeKeys()
    {
        if (Input.Keyboard is not { } keys) return;
        var step = (keys.Pressed(Key.RightBracket) ? 1 : 0) - (keys.Pressed(Key.LeftBracket) ? 1 : 0);
        if (step == 0) return;
        if (Sculpting) sculptRadius = Maths.Clamp(sculptRadius + step * 0.5f, LeastSculptRadius, MostSculptRadius);
        else radius = Maths.Clamp(radius + step * 0.4f, LeastRadius, MostRadius);
    }

    /// <summary>The ground under a point of the screen, in pixels from the bottom left. Water counts as height 0.</summary>
    public Vector3? Pick(Vector2 screen)
    {
        if (Scene.MainCamera is not { } camera) return null;
        var ray = camera.RayThrough(screen);
        if (ray.Direction.Y >= -0.0001f) return null;
        if (mountainLevel is { } level)
        {
            var t = (level - ray.Origin.Y) / ray.Direction.Y;
            return t < 0 ? null : ray.At(t);
        }
        return island.Terrain.Hit(ray, least: 0);
    }

    /// <summary>The painted building that is seen at a point of the screen, before the ground: its cell there, and how far away that is.</summary>
    public (int Cell, float Away)? BuildingAt(Vector2 screen)
    {
        // Roofs reach so far beyond the boxes of their buildings, and what lies on the ground hides so much of it.
        const float Eaves = 0.3f, Litter = 0.3f;
        if (Scene.MainCamera is not { } camera || Pick(screen) is not { } ground) return null;
        var ray = camera.RayThrough(screen);
        var far = Vector3.Distance(ray.Origin, ground);
        float? solid = null;
        (int, float)? found = null;
        var nearest = (Away: float.PositiveInfinity, Off: 0f);
        foreach (var p in island.Placed)
        {
            if (p.type is not (<= Houses.PlacedType.Tower or Houses.PlacedType.Ruin) || !Loops.EnterBox(p, ray, out _, out var t, Eaves) || t >= far) continue;
            // Beside a roof the box is empty, and the picture shows what lies behind. To read it is slow.
            solid ??= Graphics.DistanceAt(camera, screen);
            Loops.EnterBox(p, new Ray(ground, -ray.Direction), out _, out var behind, Eaves);
            if (solid >= far - MathF.Max(behind, Litter)) continue;
            var away = MathF.Max(t, solid ?? 0);
            var at = ray.At(away) with { Y = 0 };
            foreach (var k in p.cells)
                if ((away, Vector3.Distance(Walkways.Centre(k), at)) is var now && now.CompareTo(nearest) < 0) (found, nearest) = ((k, away), now);
        }
        return found;
    }

    /// <summary>The cell under a point, or the nearest one of the map.</summary>
    public static (int i, int j) CellAt(Vector3 p) =>
        (Grid.CellOnMap(p.X), Grid.CellOnMap(p.Z));
}
