/*
 * Runs iterators piecemeal on the frame loop: Start runs one up to its first wait, and Step,
 * called twice a frame, resumes those whose wait is over. Nested iterators lie on a stack, and a
 * sequence is done when that is empty. Stopping only empties the stack; the shared list is cleared
 * of done sequences at the end of Step.
 */
namespace Reedhaven.Engine;

/// <summary>A C# iterator that the frame loop advances; it stops with its owner, and its finally blocks run.</summary>
public sealed class Sequence
{
    static readonly List<Sequence> running = [];

    readonly Stack<IEnumerator<Wait?>> steps = new();
    readonly Component? owner;
    Wait? waiting;
    int waitingSince;
    double until;
    bool advancing, stopped;

    Sequence(IEnumerator<Wait?> first, Component? owner)
    {
        steps.Push(first);
        this.owner = owner;
    }

    public bool Done => steps.Count == 0;

    /// <summary>Runs the first step now and the others as the frames pass. Without an owner it belongs to the program.</summary>
    public static Sequence Start(IEnumerator<Wait?> first, Component? owner = null)
    {
        var s = new Sequence(first, owner);
        if (owner is { IsDestroyed: true })
        {
            s.Stop();
            return s;
        }
        owner?.HasSequences = true;
        // Listed before the first step, so that StopAll finds it even when called from within that
        // step.
        running.Add(s);
        s.Advance();
        return s;
    }

    public void Stop()
    {
        stopped = true;
        // A step that stops its own sequence is still running; the rest follows when it returns.
        if (advancing) return;
        // Innermost first, so a nested iterator's finally blocks run before those of the one that
        // waits for it.
        while (steps.TryPop(out var s))
        {
            try { s.Dispose(); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    public static void StopAll(Component owner)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].owner == owner) running[i].Stop();
    }

    internal static void Step(bool endOfFrame)
    {
        var done = false;
        // By index, because a step may start further sequences, which join the end of the list and
        // are reached in this same pass.
        for (var i = 0; i < running.Count; i++)
        {
            var s = running[i];
            if (!s.Done && s.Due(endOfFrame)) s.Advance();
            done |= s.Done;
        }
        if (done) running.RemoveAll(static s => s.Done);
    }

    bool Due(bool endOfFrame)
    {
        if (waiting is not { } wait) return !endOfFrame && waitingSince < Clock.Frame;
        if (wait.What == Wait.Kind.EndOfFrame) return endOfFrame;
        // Timed and task waits end only in the first pass of a later frame, so even Seconds(0)
        // yielded in frame 7 resumes in frame 8 at the earliest.
        if (endOfFrame || waitingSince == Clock.Frame) return false;
        return wait.What switch
        {
            Wait.Kind.GameTime => Clock.Time >= until,
            Wait.Kind.RealTime => Clock.RealTime >= until,
            _ => ((Task)wait.Target!).IsCompleted,
        };
    }

    void Advance()
    {
        advancing = true;
        try
        {
            while (!stopped && steps.TryPeek(out var top))
            {
                if (!top.MoveNext())
                {
                    steps.Pop().Dispose();
                    // The iterator below goes on at once, without losing a frame.
                    continue;
                }
                waiting = top.Current;
                if (waiting is { What: Wait.Kind.Steps } nested)
                {
                    steps.Push((IEnumerator<Wait?>)nested.Target!);
                    continue;
                }
                waitingSince = Clock.Frame;
                until = waiting switch
                {
                    { What: Wait.Kind.GameTime } w => Clock.Time + w.Length,
                    { What: Wait.Kind.RealTime } w => Clock.RealTime + w.Length,
                    _ => 0,
                };
                break;
            }
        }
        catch (Exception e)
        {
            // An error in a nested iterator ends the whole sequence; the outer ones cannot catch
            // it.
            Log.Exception(e);
            stopped = true;
        }
        advancing = false;
        if (stopped) Stop();
    }
}
