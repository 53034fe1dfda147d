namespace Reedhaven;

/// <summary>Turns mouse and fingers into gestures, of which each belongs to one topic from the press to the release, and shows the handles.</summary>
public sealed class LabHand(BuildLab lab)
{
    /// <summary>A finger begins after this many seconds, or after this part of the screen's height; until then it may become two.</summary>
    const float PressTime = 0.07f, PressMove = 0.015f;

    /// <summary>Radius of a handle, and how near a press must be, on a screen 900 units high.</summary>
    const float HandleSize = 12, HandleReach = 22, LabelWidth = 44, LabelHeight = 20;

    static readonly GuiStyle label = new(13, Colours.Parse("#26221F")) { Centered = true, Bold = true };
    static readonly Color paper = Colours.Parse("#F7F2E6"), edge = Colours.Parse("#26221F").WithAlpha(0.35f);

    readonly List<BuildLab.Handle> wanted = [];
    readonly List<(BuildLab.Handle Handle, Vector2 Place)> handles = [];

    LabTopic? holder;
    bool drawing;

    // A finger that has not begun yet, and one that must lift before anything begins
    bool waits, off;
    float waited;
    Vector2 downAt;

    /// <summary>A slider that changes what stands is under the finger.</summary>
    public bool Sliding { get; set; }

    public bool Busy => holder is not null || Sliding;

    static float Scale => MathF.Max(1, App.ScreenHeight / 900f);

    public void Update()
    {
        if (!drawing) Gui.Drawing += Draw;
        drawing = true;
        if (Scene.MainCamera is not { } camera) return;
        if (Input.Keyboard is { } keys && !Input.Typing && !Busy && (keys.Pressed(Key.Delete) || keys.Pressed(Key.Backspace)))
            foreach (var topic in lab.topics) topic.Delete();
        if (Fingers(camera) || Input.Mouse is not { } mouse) return;

        var at = new LabPointer(lab, camera, mouse.Position, Input.Keyboard?.Held(Key.Shift) == true);
        if (mouse.Pressed(MouseButton.Left) && !Toolbar.MousePressOverUI(at.Screen.X, at.Screen.Y)) Press(at);
        else if (mouse.Held(MouseButton.Left)) holder?.Hold(at);
        // A click may begin and end within one frame.
        if (!mouse.Held(MouseButton.Left)) Release();
    }

    /// <summary>Whether fingers own the input of this frame.</summary>
    bool Fingers(Camera camera)
    {
        var count = Toolbar.WorldTouches(out var touch, out _);
        if (touch is null)
        {
            var had = waits || off || holder is not null && Input.Mouse?.Held(MouseButton.Left) != true;
            if (waits) Press(new LabPointer(lab, camera, downAt, false));
            if (had) Release();
            waits = off = false;
            return had;
        }
        var at = new LabPointer(lab, camera, touch.Position, false);
        off |= count > 1;
        if (off)
        {
            Release();
            waits = false;
        }
        else if (holder is not null) holder.Hold(at);
        else if (!waits) (waits, waited, downAt) = (true, 0, touch.StartPosition);
        else if ((waited += Clock.UnscaledStep) > PressTime || Vector2.Distance(downAt, at.Screen) > PressMove * App.ScreenHeight)
        {
            waits = false;
            Press(at with { Screen = downAt });
            holder?.Hold(at);
            // A press that began nothing does not begin again under the same finger.
            off = holder is null;
        }
        return true;
    }

    void Press(in LabPointer at)
    {
        Release();
        foreach (var topic in lab.topics)
        {
            if (!topic.Press(at)) continue;
            holder = topic;
            return;
        }
    }

    void Release()
    {
        var done = holder;
        holder = null;
        done?.Release();
    }

    /// <summary>Ends whatever is under way as if the hand had let go, and puts the handles away.</summary>
    public void Finish()
    {
        Release();
        waits = Sliding = false;
    }

    public void Close()
    {
        Finish();
        if (drawing) Gui.Drawing -= Draw;
        drawing = false;
    }

    /// <summary>The handle under the pointer, the nearest of several.</summary>
    public BuildLab.Handle? HandleAt(in LabPointer at)
    {
        BuildLab.Handle? found = null;
        var least = HandleReach * Scale;
        foreach (var (handle, place) in Handles(at.Camera))
        {
            if (Vector2.Distance(at.Screen, place) is var far && far >= least) continue;
            (found, least) = (handle, far);
        }
        return found;
    }

    /// <summary>Whether something is so large on the screen that handles leave room to grab it too.</summary>
    public static bool HasRoom(Vector3 centre, float radius)
    {
        if (Scene.MainCamera is not { } camera) return false;
        Vector3 a = camera.ToScreen(centre), b = camera.ToScreen(centre + radius * camera.Object.Right);
        return a.Z > 0 && b.X - a.X > 2 * HandleReach * Scale;
    }

    /// <summary>All handles, and where on the screen they are: near what they change, but none on top of another.</summary>
    public IReadOnlyList<(BuildLab.Handle Handle, Vector2 Place)> Handles(Camera camera)
    {
        wanted.Clear();
        handles.Clear();
        foreach (var topic in lab.topics) topic.AddHandles(wanted);
        foreach (var handle in wanted)
        {
            var at = camera.ToScreen(handle.world);
            if (at.Z <= 0) continue;
            var place = new Vector2(at.X, at.Y);
            // Labels hang below their discs, so a crowded handle goes up.
            for (var n = 0; n < handles.Count; n++)
            {
                if (!Meet(handle, place, handles[n])) continue;
                place.Y = handles[n].Place.Y + Apart(handle, handles[n].Handle) * Scale;
                n = -1;
            }
            handles.Add((handle, place));
        }
        return handles;

        static bool Meet(in BuildLab.Handle handle, Vector2 place, in (BuildLab.Handle Handle, Vector2 Place) other)
        {
            var wide = handle.label.Length + other.Handle.label.Length == 0 ? 2 * HandleSize : HandleSize + LabelWidth / 2;
            var (x, y) = (MathF.Abs(place.X - other.Place.X), place.Y - other.Place.Y);
            return x < wide * Scale && y < Apart(handle, other.Handle) * Scale - 0.5f && -y < Apart(other.Handle, handle) * Scale - 0.5f;
        }

        // Between the middles of two discs, the upper one first
        static float Apart(in BuildLab.Handle above, in BuildLab.Handle below) => 2 * HandleSize + 3 + (above.label.Length > 0 ? LabelHeight + 4 : 0);
    }

    void Draw()
    {
        if (!lab.Active || Toolbar.Covered || Scene.MainCamera is not { } camera) return;
        Gui.Scale = Scale;
        foreach (var (handle, place) in Handles(camera))
        {
            float x = place.X / Scale, y = (App.ScreenHeight - place.Y) / Scale;
            Disc(x, y, HandleSize + 1.5f, edge);
            Disc(x, y, HandleSize, Colours.White);
            if (handle.label.Length == 0) continue;
            var sign = new Rect(x - LabelWidth / 2, y + HandleSize + 4, LabelWidth, LabelHeight);
            Gui.Fill(sign, paper, 8);
            Gui.Text(sign, Loc.T(handle.label), label);
        }

        static void Disc(float x, float y, float radius, Color colour) =>
            Gui.Fill(new Rect(x - radius, y - radius, 2 * radius, 2 * radius), colour, radius);
    }
}
