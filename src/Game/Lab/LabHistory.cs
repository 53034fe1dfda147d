namespace Reedhaven;

/// <summary>
/// Keeps what stands and the world's text the same, in both directions. The text changes only as a step of the world's own
/// history, together with the cells; so undo, saves, share codes and photos need nothing from the lab.
/// </summary>
public sealed class LabHistory(BuildLab lab)
{
    World? world;

    /// <summary>The text that stands.</summary>
    string shown = "";
    bool changed;

    /// <summary>Counter from which new things take their seeds.</summary>
    public int seeds = 1;

    /// <param name="factor">Each kind of thing has its own.</param>
    public int NextSeed(int factor) => seeds++ * factor;

    /// <summary>Counts all changes, also those that are not steps yet.</summary>
    public int Version { get; private set; }

    /// <summary>Something stands differently now; it becomes a step when the hand lets go.</summary>
    public void Changed()
    {
        changed = true;
        Version++;
    }

    public void Open()
    {
        world = lab.island.World;
        world.StrokeCommitted += Painted;
        Show(world.customJson, grown: true);
    }

    public void Close()
    {
        if (world is not null) world.StrokeCommitted -= Painted;
        world = null;
    }

    /// <summary>Shows the text again when the history, or anybody else, has put another one in its place.</summary>
    public void Follow()
    {
        if (world is not null && world.customJson != shown) Show(world.customJson, grown: false);
    }

    /// <summary>Takes everything down.</summary>
    public void Empty()
    {
        Show("", grown: false);
        Changed();
        Keep();
    }

    /// <summary>Writes what has changed since, as one step.</summary>
    public void Keep()
    {
        // The ground that a ridge has moved is a stroke of its own, which takes the text along.
        lab.ridges.EndTerrainStroke();
        Keep(joinLast: false);
    }

    /// <summary>Writes it as a part of the step that was made last.</summary>
    public void KeepWithLast() => Keep(joinLast: true);

    void Keep(bool joinLast)
    {
        if (!changed || world is null) return;
        changed = false;
        string text;
        try
        {
            text = Write();
        }
        catch (FormatException e)
        {
            // The world keeps its last good text, and the next change is another try.
            Log.Warning($"[BuildLab] text not written: {e.Message}");
            Toolbar.Notice(Loc.T("存档写入失败，岛上的改动还在。"));
            return;
        }
        var cells = new HashSet<int>();
        foreach (var topic in lab.topics) topic.Claim(cells);
        world.EditCustom(text, lab.Main ? cells : [], Cleared(), joinLast);
        shown = world.customJson;
    }

    /// <summary>The cells on which no tree may stand.</summary>
    HashSet<int> Cleared()
    {
        var cells = new HashSet<int>();
        foreach (var topic in lab.topics) topic.Clear(cells);
        return cells;
    }

    /// <summary>What the brush has painted over goes with the stroke that did it, and comes back with it.</summary>
    void Painted(IReadOnlyDictionary<int, byte> before)
    {
        lab.StopReplay();
        Follow();
        foreach (var topic in lab.topics) topic.GiveWay(world!);
        changed |= Cleared().Any(k => world!.feature[k] == (byte)Feature.Tree);
        Keep(joinLast: true);
    }

    /// <summary>An empty lab has no text, whatever is set for the next thing.</summary>
    string Write()
    {
        var all = new BuildLab.SaveAll();
        foreach (var topic in lab.topics) topic.Save(all);
        if (all.IsEmpty()) return "";
        all.seeds = seeds;
        return Json.Write(all);
    }

    /// <summary>Makes the lab look like a text, without a trace in world or history.</summary>
    public void Show(string text, bool grown)
    {
        (shown, changed) = (text, false);
        Version++;
        var all = new BuildLab.SaveAll();
        try
        {
            // What stands before the place where a text breaks off is there.
            if (text.Length > 0) Json.ReadInto(text, all);
        }
        catch (FormatException e) { Log.Warning($"[BuildLab] text not read: {e.Message}"); }
        seeds = all.seeds;
        var now = (float)Clock.SceneTime;
        foreach (var topic in lab.topics) topic.Load(all, grown ? now - 5 : now);
    }
}
