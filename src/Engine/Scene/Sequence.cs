namespace Reedhaven.Engine;

/// <summary>What a sequence waits for; a null wait is the next frame.</summary>
public abstract record Wait
{
    public static readonly Wait? NextFrame = null;
    public static readonly Wait EndOfFrame = new AtEndOfFrame();
    public static Wait Seconds(double seconds) => new GameSeconds(seconds);
    public static Wait RealSeconds(double seconds) => new WallSeconds(seconds);
    public static Wait For(IEnumerator<Wait?> inner) => new Nested(inner);
    public static Wait For(Task task) => new Background(task);

    internal sealed record AtEndOfFrame : Wait;
    internal sealed record GameSeconds(double Length) : Wait;
    internal sealed record WallSeconds(double Length) : Wait;
    internal sealed record Nested(IEnumerator<Wait?> Inner) : Wait;
    internal sealed record Background(Task Task) : Wait;
}

/// <summary>A C# iterator that the frame loop advances; it stops with its owner, and its finally blocks run.</summary>
public sealed class Sequence
{
    static readonly List<Sequence> running = [];

    readonly Stack<IEnumerator<Wait?>> steps = new();
    readonly Component? owner;
    Wait? waiting;
    double until;
    int startedIn;

    Sequence(IEnumerator<Wait?> first, Component? owner)
    {
        steps.Push(first);
        this.owner = owner;
    }

    public bool Done => steps.Count == 0;

    /// <summary>Runs the first step now and the others as the frames pass. Without an owner it belongs to the program.</summary>
    public static Sequence Start(IEnumerator<Wait?> first, Component? owner = null)
    {
        var s = new Sequence(first, owner) { startedIn = Clock.Frame };
        running.Add(s);
        s.Advance();
        return s;
    }

    public void Stop()
    {
        while (steps.TryPop(out var s)) s.Dispose();
    }

    public static void StopAll(Component owner)
    {
        foreach (var s in running.ToArray())
            if (s.owner == owner) s.Stop();
    }

    internal static void Step(bool endOfFrame)
    {
        for (var i = 0; i < running.Count; i++)
        {
            var s = running[i];
            if (s.Done || endOfFrame != s.waiting is Wait.AtEndOfFrame) continue;
            if (!endOfFrame && s.startedIn == Clock.Frame) continue;
            if (s.Due()) s.Advance();
        }
        running.RemoveAll(static s => s.Done);
    }

    bool Due() => waiting switch
    {
        Wait.GameSeconds => Clock.Time >= until,
        Wait.WallSeconds => Clock.RealTime >= until,
        Wait.Background b => b.Task.IsCompleted,
        _ => true,
    };

    void Advance()
    {
        try
        {
            while (steps.TryPeek(out var top))
            {
                if (!top.MoveNext())
                {
                    if (steps.Count > 0) steps.Pop().Dispose();
                    continue;
                }
                waiting = top.Current;
                if (waiting is Wait.Nested n) { steps.Push(n.Inner); continue; }
                until = waiting switch
                {
                    Wait.GameSeconds g => Clock.Time + g.Length,
                    Wait.WallSeconds w => Clock.RealTime + w.Length,
                    _ => 0,
                };
                return;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e);
            Stop();
        }
    }
}
