namespace Reedhaven;

/// <summary>Turns mouse and fingers into gestures, of which each belongs to one topic from the press to the release, and shows the handles.</summary>
public sealed class LabHand(BuildLab lab)
{
    /// <summary>A finger begins after this many seconds, or after this part of the screen's height; until then it may become two.</summary>
    const float PressTime = 0.07f, PressMove = 0.015f;

    /// <summary>Pixels by which a hand moves that only taps.</summary>
    public const float Tremor = 4;

    /// <summary>Radius of a handle with a label and of one without, and how near a press must be, on a screen 900 units high.</summary>
    const float HandleSize = 9, DotSize = 6, HandleReach = 22, LabelWidth = 44, LabelHeight = 20;

    static readonly GuiStyle label = new(13, Colours.Parse("#26221F")) { Centered = true, Bold = true };
    static readonly Color gold = Colours.Parse("#F2C14E");
    static readonly Color paper = Colours.Parse("#F7F2E6"), edge = Colours.Parse("#26221F").WithAlpha(0.35f);

    readonly List<BuildLab.Handle> wanted = [];
    readonly List<Vector3> marks = [];
    readonly List<(BuildLab.Handle Handle, Vector2 Place)> handles = [];

    LabTopic? holder;
    bool drawing;

    /// <summary>From the point that the taken handle stands for to where it was grabbed.</summary>
    Vector2 beside;

    /// <summary>Where a stroke that comes out of a painted house was last seen on it. It begins before the house.</summary>
    Vector2? inside;

    // A finger that has not begun yet, and one that must lift before anything begins
    bool waits, off;
    float waited;
    Vector2 downAt;

    /// <summary>A slider that changes what stands is under the finger.</summary>
    public bool Sliding { get; set; }

    bool Holds => holder is not null || inside is not null;

    public bool Busy => Holds || Sliding;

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
        if (mouse.Pressed(MouseButton.Left) && !Toolbar.MousePressOverUI(at.Screen.X, at.Screen.Y) && !lab.covered(at.Screen)) Press(at);
        else Hold(at);
        // A click may begin and end within one frame.
        if (!mouse.Held(MouseButton.Left)) Lift();
    }

    /// <summary>Whether fingers own the input of this frame.</summary>
    bool Fingers(Camera camera)
    {
        var count = Toolbar.WorldTouches(out var touch, out _);
        if (touch is null)
        {
            // A mouse that lets go has its last movement still to come.
            var byMouse = Input.Mouse is { } mouse && (mouse.Held(MouseButton.Left) || mouse.Released(MouseButton.Left));
            var had = waits || off || Holds && !byMouse;
            if (waits) Press(new LabPointer(lab, camera, downAt, false));
            if (had) Lift();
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
        else if (Holds) Hold(at);
        else if (!waits) (waits, waited, downAt) = (true, 0, touch.StartPosition);
        else if ((waited += Clock.UnscaledStep) > PressTime || Vector2.Distance(downAt, at.Screen) > PressMove * App.ScreenHeight)
        {
            waits = false;
            Press(at with { Screen = downAt });
            Hold(at);
            // A press that began nothing does not begin again under the same finger.
            off = !Holds;
        }
        return true;
    }

    void Press(in LabPointer at)
    {
        Release();
        // Nothing is built or taken down behind a painted house. Loops go around it, and pieces that are only chosen stay where they are.
        var reaches = lab.mode == BuildLab.Mode.Loop || lab.mode == BuildLab.Mode.Place && !lab.pieces.Adds;
        if (!reaches && Nearest(at) is null && at.OnTown)
        {
            inside = lab.mode is BuildLab.Mode.Path or BuildLab.Mode.Plant or BuildLab.Mode.Erase ? at.Screen : null;
            if (lab.mode is BuildLab.Mode.House or BuildLab.Mode.Wall or BuildLab.Mode.Place or BuildLab.Mode.Terrain) lab.NoRoom();
            return;
        }
        foreach (var topic in lab.topics)
        {
            if (!topic.Press(at)) continue;
            holder = topic;
            return;
        }
    }

    void Hold(in LabPointer at)
    {
        if (inside is { } last)
        {
            inside = at.OnTown ? at.Screen : null;
            if (inside is not null) return;
            var foot = Foot(last, at);
            // What else stands before a house is taken down only by a press on it.
            if (lab.mode != BuildLab.Mode.Erase) Press(foot);
            else if (lab.paths.Press(foot)) holder = lab.paths;
        }
        holder?.Hold(at with { Screen = at.Screen - beside });
    }

    /// <summary>Where a stroke has left the house: a quick hand is far away from it by the next frame, perhaps beyond another one.</summary>
    LabPointer Foot(Vector2 house, LabPointer at)
    {
        const int Parts = 256;
        var last = 0;
        // In strides that miss hardly any gap between two houses, then in ever smaller ones
        for (var stride = 16; stride > 0; stride /= 2)
            while (last + stride < Parts && Along(last + stride).OnTown) last += stride;
        return Along(last + 1);

        LabPointer Along(int part) => at with { Screen = Vector2.Lerp(house, at.Screen, part / (float)Parts) };
    }

    void Lift()
    {
        if (inside is not null && lab.mode != BuildLab.Mode.Erase) lab.NoRoom();
        Release();
    }

    void Release()
    {
        var done = holder;
        (holder, beside, inside) = (null, Vector2.Zero, null);
        done?.Release();
    }

    /// <summary>Ends whatever is under way as if the hand had let go, and puts the handles away.</summary>
    public void Finish()
    {
        Release();
        waits = false;
    }

    public void Close()
    {
        Finish();
        if (drawing) Gui.Drawing -= Draw;
        drawing = false;
    }

    /// <summary>
    /// Takes the handle under the pointer, the nearest of several. Until the release the hand moves the very point that the
    /// handle stands for, wherever beside it the disc was grabbed.
    /// </summary>
    public BuildLab.Handle? Take(in LabPointer at)
    {
        if (Nearest(at) is not { } handle) return null;
        var point = at.Camera.ToScreen(handle.world);
        beside = at.Screen - new Vector2(point.X, point.Y);
        return handle;
    }

    BuildLab.Handle? Nearest(in LabPointer at)
    {
        BuildLab.Handle? found = null;
        var least = HandleReach * Scale;
        foreach (var (handle, place) in Handles(at.Camera))
            if (Vector2.Distance(at.Screen, place) is var far && far < least) (found, least) = (handle, far);
        return found;
    }

    /// <summary>Whether something is so large on the screen that handles leave room to grab it too.</summary>
    public static bool HasRoom(Vector3 centre, float radius)
    {
        if (Scene.MainCamera is not { } camera) return false;
        Vector3 a = camera.ToScreen(centre), b = camera.ToScreen(centre + radius * camera.Object.Right);
        return a.Z > 0 && b.X - a.X > 2 * HandleReach * Scale;
    }

    /// <summary>All handles, and where on the screen they are: at what they change, or further out where there is no room.</summary>
    public IReadOnlyList<(BuildLab.Handle Handle, Vector2 Place)> Handles(Camera camera)
    {
        wanted.Clear();
        handles.Clear();
        foreach (var topic in lab.topics) topic.AddHandles(wanted);
        var middle = Vector2.Zero;
        foreach (var handle in wanted)
        {
            var at = camera.ToScreen(handle.world);
            if (at.Z <= 0) continue;
            handles.Add((handle, new Vector2(at.X, at.Y)));
            middle += new Vector2(at.X, at.Y);
        }
        middle /= Math.Max(handles.Count, 1);
        for (var n = 1; n < handles.Count; n++)
        {
            var (handle, place) = handles[n];
            var away = Maths.Normalise(place - middle);
            if (away == Vector2.Zero) away = Vector2.UnitY;
            for (var step = 0; step < 60 && Crowded(n, place); step++) place += 4 * Scale * away;
            handles[n] = (handle, place);
        }
        return handles;
    }

    /// <summary>Whether a handle or its label would cover one of those before it.</summary>
    bool Crowded(int n, Vector2 place)
    {
        var label = handles[n].Handle.label;
        for (var i = 0; i < n; i++)
        {
            var (other, there) = (handles[i].Handle.label, handles[i].Place);
            var (x, y) = (MathF.Abs(place.X - there.X) / Scale, (place.Y - there.Y) / Scale);
            if (x < (Width(label) + Width(other)) / 2 && y < Below(label) + Size(other) && -y < Below(other) + Size(label)) return true;
        }
        return false;

        static float Width(string label) => label.Length > 0 ? LabelWidth + 2 : 2 * DotSize;
        // Labels hang below their discs.
        static float Below(string label) => Size(label) + (label.Length > 0 ? LabelHeight + 4 : 0);
    }

    static float Size(string label) => label.Length > 0 ? HandleSize : DotSize;

    void Draw()
    {
        if (!lab.Active || Toolbar.Covered || Scene.MainCamera is not { } camera) return;
        Gui.Scale = Scale;
        marks.Clear();
        foreach (var topic in lab.topics) topic.AddMarks(marks);
        foreach (var mark in marks)
            if (camera.ToScreen(mark) is { Z: > 0 } at) Disc(at.X / Scale, (App.ScreenHeight - at.Y) / Scale, DotSize, gold);
        foreach (var (handle, place) in Handles(camera))
        {
            float x = place.X / Scale, y = (App.ScreenHeight - place.Y) / Scale;
            var size = Size(handle.label);
            Disc(x, y, size + 1.5f, edge);
            Disc(x, y, size, Colours.White);
            if (handle.label.Length == 0) continue;
            var sign = new Rect(x - LabelWidth / 2, y + HandleSize + 4, LabelWidth, LabelHeight);
            Gui.Fill(sign, paper, 8);
            Gui.Text(sign, Loc.T(handle.label), label);
        }

        static void Disc(float x, float y, float radius, Color colour) =>
            Gui.Fill(new Rect(x - radius, y - radius, 2 * radius, 2 * radius), colour, radius);
    }
}
