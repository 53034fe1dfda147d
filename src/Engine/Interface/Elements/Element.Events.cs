namespace Reedhaven.Engine;

// Pointer events run from the root down to the target, then up again. The plain events hear them on the way up.
public partial class Element
{
    readonly record struct Handler(PointerEventKind Kind, bool Down, Action<PointerEvent> Run);

    List<Handler>? handlers;

    public event Action<PointerEvent> PointerDown { add => Listen(PointerEventKind.Down, value); remove => Unlisten(PointerEventKind.Down, value); }
    public event Action<PointerEvent> PointerMove { add => Listen(PointerEventKind.Move, value); remove => Unlisten(PointerEventKind.Move, value); }
    public event Action<PointerEvent> PointerUp { add => Listen(PointerEventKind.Up, value); remove => Unlisten(PointerEventKind.Up, value); }

    /// <summary>The pointer is no longer over the element or anything inside it.</summary>
    public event Action<PointerEvent> PointerLeave { add => Listen(PointerEventKind.Leave, value); remove => Unlisten(PointerEventKind.Leave, value); }

    /// <summary>The press is over without a release: another element took it, or the window or finger was lost.</summary>
    public event Action<PointerEvent> PointerCancel { add => Listen(PointerEventKind.Cancel, value); remove => Unlisten(PointerEventKind.Cancel, value); }

    /// <summary>Adds a handler; with <paramref name="trickling"/> it runs on the way down, before the target's own.</summary>
    public void Listen(PointerEventKind kind, Action<PointerEvent> handler, bool trickling = false) =>
        (handlers ??= []).Add(new Handler(kind, trickling, handler));

    public void Unlisten(PointerEventKind kind, Action<PointerEvent> handler, bool trickling = false) =>
        handlers?.Remove(new Handler(kind, trickling, handler));

    internal void Hear(PointerEventKind kind, PointerEvent e, bool trickling)
    {
        if (handlers is null) return;
        e.Current = this;
        // A handler may add or remove others, itself included.
        for (var i = 0; i < handlers.Count; i++)
        {
            var handler = handlers[i];
            if (handler.Kind != kind || handler.Down != trickling) continue;
            try { handler.Run(e); }
            catch (Exception problem) { Log.Exception(problem); }
            if (i >= handlers.Count || handlers[i] != handler) i--;
        }
    }

    /// <summary>Sends all further events of a pointer here, wherever it goes, until it is released.</summary>
    public void Capture(int pointer) => Panel?.Pointers.Capture(this, pointer);
    public bool HasCapture(int pointer) => Panel?.Pointers.Captor(pointer) == this;
    public void Release(int pointer) { if (HasCapture(pointer)) Panel!.Pointers.Release(pointer); }

    /// <summary>Runs the action once, after so many milliseconds and at the earliest in the next frame, if the element is then attached.</summary>
    public void Schedule(int milliseconds, Action action) => Interface.Schedule(this, milliseconds, action);
}
