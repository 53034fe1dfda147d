namespace Reedhaven.Engine;

/// <summary>
/// Runs one frame in its fixed order. The game hands over which component types come first in the per-frame
/// calls and in the after-frame calls; all others follow in order of creation.
/// </summary>
public sealed class FrameLoop
{
    readonly List<Component> calls = [];

    /// <summary>Types whose per-frame calls come first, in this order.</summary>
    public Type[] FirstOnFrame { get; init; } = [];

    /// <summary>Types whose after-frame calls come first, in this order.</summary>
    public Type[] FirstAfterFrame { get; init; } = [];

    /// <summary>Hooks around the component calls, set by whoever owns the window, the interface and the picture.</summary>
    public Action? ReadInput { get; set; }
    public Action? DispatchInterface { get; set; }
    public Action? Animate { get; set; }
    public Action? LayOutInterface { get; set; }
    public Action? Render { get; set; }
    public Action? Present { get; set; }

    public void Run(float step)
    {
        Clock.Frame++;
        Clock.Step = Clock.UnscaledStep = step;
        Clock.Time += step;
        Clock.UnscaledTime += step;

        ReadInput?.Invoke();
        DispatchInterface?.Invoke();

        Collect(FirstOnFrame);
        foreach (var c in calls)
        {
            if (!c.Running) continue;
            if (!c.Started)
            {
                c.Started = true;
                Guard(c, static c => c.OnStart());
                if (!c.Running) continue;
            }
            Guard(c, static c => c.OnFrame());
        }
        Sequence.Step(endOfFrame: false);
        Animate?.Invoke();

        Collect(FirstAfterFrame);
        foreach (var c in calls)
            if (c.Running) Guard(c, static c => c.OnAfterFrame());

        LayOutInterface?.Invoke();
        Render?.Invoke();
        Sequence.Step(endOfFrame: true);
        Scene.OpenRequested();
        Present?.Invoke();
    }

    void Collect(Type[] first)
    {
        calls.Clear();
        foreach (var type in first)
            foreach (var c in Scene.Components)
                if (type.IsInstanceOfType(c)) calls.Add(c);
        foreach (var c in Scene.Components)
            if (!calls.Contains(c)) calls.Add(c);
    }

    static void Guard(Component c, Action<Component> call)
    {
        try { call(c); }
        catch (Exception e) { Log.Exception(e); }
    }
}
