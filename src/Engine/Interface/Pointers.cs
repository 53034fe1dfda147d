namespace Reedhaven.Engine;

/// <summary>Follows the mouse and each finger through one panel and tells the elements.</summary>
sealed class Pointers(Panel panel)
{
    sealed class Pointer
    {
        public Element? Captor, Pressed;
        public readonly List<Element> Over = [];
        public Vector2 Position;
    }

    readonly Pointer[] all = Enumerable.Range(0, 16).Select(_ => new Pointer()).ToArray();
    readonly Stack<List<Element>> paths = [];

    public Element? Captor(int pointer) => all[pointer].Captor;

    public Vector2 MousePosition => all[Input.MousePointer].Position;
    public bool IsPressed(int pointer) => all[pointer].Pressed is not null;

    /// <summary>How often anything was pressed; a press can begin and end within one frame.</summary>
    public int Presses { get; private set; }

    public void Down(int pointer, Vector2 at, int button)
    {
        var p = all[pointer];
        p.Position = at;
        DropLost(p, pointer);
        var target = p.Captor ?? panel.Pick(at) ?? panel.Root;
        Enter(p, pointer, target);
        p.Pressed = target;
        Presses++;
        Send(PointerEventKind.Down, target, pointer, button, p.Captor is not null);
    }

    public void Move(int pointer, Vector2 at)
    {
        var p = all[pointer];
        if (p.Position == at) return;
        p.Position = at;
        DropLost(p, pointer);
        var target = Target(p);
        if (p.Captor is null) Enter(p, pointer, target);
        Send(PointerEventKind.Move, target, pointer, 0, p.Captor is not null);
    }

    public void Up(int pointer, Vector2 at, int button)
    {
        var p = all[pointer];
        p.Position = at;
        DropLost(p, pointer);
        Send(PointerEventKind.Up, Target(p), pointer, button, p.Captor is not null);
        p.Captor = p.Pressed = null;
        // A finger is nowhere once it is lifted.
        Enter(p, pointer, pointer == Input.MousePointer ? panel.Pick(at) ?? panel.Root : null);
    }

    /// <summary>
    /// Who hears of a pointer that is already down or only passing. A button that has shrunk under the finger still
    /// counts as large as it was, or its rim could not be pressed.
    /// </summary>
    Element Target(Pointer p)
    {
        if (p.Captor is not null) return p.Captor;
        var hit = panel.Pick(p.Position) ?? panel.Root;
        for (var e = p.Pressed; e is not null && !hit.IsWithin(e); e = e.Parent)
            if (e.ActualScale != Vector2.One && e.Panel == panel && e.BoundsAtRest.Contains(p.Position)) return p.Pressed!;
        return hit;
    }

    /// <summary>The window or the finger was lost, so no drag may stay on.</summary>
    public void Cancel(int pointer)
    {
        var p = all[pointer];
        var (captor, pressed) = (p.Captor, p.Pressed);
        p.Captor = p.Pressed = null;
        if ((captor ?? pressed) is { } holder) Send(PointerEventKind.Cancel, holder, pointer, 0, captor is not null);
        Enter(p, pointer, null);
    }

    public void CancelAll()
    {
        for (var i = 0; i < all.Length; i++) Cancel(i);
    }

    public void Capture(Element e, int pointer)
    {
        var p = all[pointer];
        if (p.Captor == e) return;
        var (captor, pressed) = (p.Captor, p.Pressed);
        p.Captor = p.Pressed = e;
        if (captor is not null) Send(PointerEventKind.Cancel, captor, pointer, 0, alone: true);
        else
            for (var loser = pressed; loser is not null && !e.IsWithin(loser); loser = loser.Parent)
                Send(PointerEventKind.Cancel, loser, pointer, 0, alone: true);
    }

    public void Release(int pointer) => all[pointer].Captor = null;

    /// <summary>An element that has left the panel for good loses its pointer.</summary>
    void DropLost(Pointer p, int pointer)
    {
        if (p.Captor is { } captor && captor.Panel != panel)
        {
            p.Captor = p.Pressed = null;
            Send(PointerEventKind.Cancel, captor, pointer, 0, alone: true);
        }
    }

    /// <summary>Tells those that the pointer is no longer over.</summary>
    void Enter(Pointer p, int pointer, Element? target)
    {
        var left = Path(null);
        foreach (var e in p.Over)
            if (e.Panel == panel && (target is null || !target.IsWithin(e))) left.Add(e);
        p.Over.Clear();
        for (var e = target; e is not null; e = e.Parent) p.Over.Add(e);
        foreach (var e in left) Send(PointerEventKind.Leave, e, pointer, 0, alone: true);
        left.Clear();
        paths.Push(left);
    }

    /// <summary>Runs an event down and up the path as it stood at the beginning, whatever the handlers do to the tree.</summary>
    void Send(PointerEventKind kind, Element target, int pointer, int button, bool alone)
    {
        var e = new PointerEvent { Target = target, Pointer = pointer, Button = button, Position = all[pointer].Position };
        var path = Path(alone ? null : target);
        if (alone) path.Add(target);
        for (var i = path.Count - 1; i >= 0 && !e.Stopped; i--) path[i].Hear(kind, e, trickling: true);
        for (var i = 0; i < path.Count && !e.Stopped; i++) path[i].Hear(kind, e, trickling: false);
        path.Clear();
        paths.Push(path);
    }

    List<Element> Path(Element? from)
    {
        var path = paths.TryPop(out var free) ? free : [];
        for (var e = from; e is not null; e = e.Parent) path.Add(e);
        return path;
    }
}
