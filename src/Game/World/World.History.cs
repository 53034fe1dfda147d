namespace Reedhaven;

// Strokes, undo and redo
public sealed partial class World
{
    const int MaxSteps = 200;

    readonly List<Stroke> undoStack = [];
    readonly List<Stroke> redoStack = [];

    // What the open stroke has changed, each with its first old value. All three are null while none is open.
    Dictionary<int, byte>? stroke;
    Dictionary<int, byte>? bStroke;
    Dictionary<int, float>? hStroke;

    /// <summary>One undo step: packed cells, biomes and heights before and after, and sheets as JSON.</summary>
    public sealed class Stroke
    {
        public Dictionary<int, byte> before = [], after = [];
        public Dictionary<int, byte> bBefore = [], bAfter = [];
        public Dictionary<int, float> hBefore = [], hAfter = [];

        // One entry for each change of a sheet, in the order of the changes
        public readonly List<string> sheetKeys = [], sheetBefore = [], sheetAfter = [];

        /// <summary>The step changed a room only.</summary>
        public bool interior;

        /// <summary>What it changed in the building lab's text.</summary>
        public TextChange? custom;

        internal bool MovesMap => custom is null || before.Count + bBefore.Count + hBefore.Count > 0;
    }

    /// <summary>
    /// Raised before a step begins or is taken back, and before the world is written: who still has to add something to the newest
    /// step does it now.
    /// </summary>
    public event Action? StepEnds;

    /// <summary>Raised with the packed cells as they were before a stroke that changed something.</summary>
    public event Action<IReadOnlyDictionary<int, byte>>? StrokeCommitted;

    public bool Stroking => stroke != null;

    /// <summary>Counts the strokes, the open one included.</summary>
    public int Strokes { get; private set; }

    /// <summary>When the last stroke ended, in unscaled seconds.</summary>
    public float StrokeEndedAt { get; private set; } = -10;

    /// <summary>Counts every undo and redo.</summary>
    public int HistoryRevision { get; set; }

    /// <summary>What the next undo takes back. Whoever offers to take back one step asks whether it is still this one.</summary>
    public Stroke? NewestStep => undoStack.Count > 0 ? undoStack[^1] : null;

    public bool CanUndo => undoStack.Count > 0;
    public bool CanRedo => redoStack.Count > 0;

    /// <summary>Some step changed what the building lab holds.</summary>
    public bool HasCustomSteps => undoStack.Exists(static s => s.custom is not null);

    /// <summary>The building lab's text as it was before and after each step, the oldest first.</summary>
    public List<string> CustomTexts()
    {
        List<string> texts = [customJson];
        for (var n = undoStack.Count - 1; n >= 0; n--)
            if (undoStack[n].custom is { } change) texts.Add(change.Undo(texts[^1]));
        texts.Reverse();
        return texts;
    }

    /// <summary>Opens a stroke. One that is still open loses its records.</summary>
    public void BeginStroke()
    {
        StepEnds?.Invoke();
        Strokes++;
        walkwayBefore = null;
        stroke = [];
        bStroke = [];
        hStroke = [];
        housesMoved = false;
        cliffTop = mountainFoot = float.NaN;
        depositAxis = default;
        Repainted.Clear();
    }

    /// <summary>Closes the stroke and keeps it as one undo step; false when nothing changed.</summary>
    public bool EndStroke()
    {
        if (stroke == null || bStroke == null || hStroke == null) return false;
        var step = new Stroke { before = stroke, bBefore = bStroke, hBefore = hStroke };
        CloseStroke();
        StrokeEndedAt = (float)Clock.UnscaledTime;

        var changed = false;
        if (walkwayBefore != null)
        {
            changed = AddSheet(step, Walkways.Key, walkwayBefore, Json.Write(House(Walkways.Key)));
            walkwayBefore = null;
        }
        foreach (var (k, old) in step.before)
        {
            var now = PackedCell(k);
            step.after[k] = now;
            changed |= now != old;
        }
        foreach (var (k, old) in step.bBefore)
        {
            step.bAfter[k] = cellBiome[k];
            changed |= cellBiome[k] != old;
        }
        foreach (var (v, old) in step.hBefore)
        {
            step.hAfter[v] = height[v];
            changed |= MathF.Abs(height[v] - old) > 1e-5f;
        }
        if (!changed)
        {
            // Heights may have moved by less than counts; without a step nothing could ever take that back
            foreach (var (v, old) in step.hBefore) height[v] = old;
            return false;
        }

        Push(step);
        redoStack.Clear();
        StrokeCommitted?.Invoke(step.before);
        return true;
    }

    /// <summary>Gives up the open stroke and takes back what it did.</summary>
    public void CancelStroke()
    {
        if (stroke == null || bStroke == null || hStroke == null) return;
        foreach (var k in stroke.Keys) MarkCell(k);
        foreach (var k in bStroke.Keys) MarkCell(k);
        Restore(stroke, hStroke, bStroke);
        if (walkwayBefore != null) Overwrite(House(Walkways.Key), walkwayBefore);
        walkwayBefore = null;
        CloseStroke();
    }

    public void Undo()
    {
        StepEnds?.Invoke();
        if (Pop(undoStack) is not { } step) return;
        RestoreSheets(step, true);
        if (step.MovesMap) Restore(step.before, step.hBefore, step.bBefore);
        if (step.custom is { } change) SetCustomJson(change.Undo(customJson));
        redoStack.Add(step);
        HistoryRevision++;
    }

    public void Redo()
    {
        StepEnds?.Invoke();
        if (Pop(redoStack) is not { } step) return;
        if (step.MovesMap) Restore(step.after, step.hAfter, step.bAfter);
        RestoreSheets(step, false);
        if (step.custom is { } change) SetCustomJson(change.Do(customJson));
        undoStack.Add(step);
        HistoryRevision++;
    }

    public void ClearHistory()
    {
        undoStack.Clear();
        redoStack.Clear();
    }

    /// <summary>Writes packed cells, heights and biomes back.</summary>
    public void Restore(Dictionary<int, byte> cells, Dictionary<int, float> heights, Dictionary<int, byte>? biomes)
    {
        foreach (var (k, packed) in cells)
        {
            ground[k] = (byte)StrokeGround(packed);
            feature[k] = (byte)(packed & 15);
            houseSpacing[k] = (byte)(packed >> 5);
        }
        foreach (var (v, h) in heights) height[v] = h;
        if (biomes != null)
            foreach (var (k, biome) in biomes) cellBiome[k] = biome;
        Changed();
    }

    void CloseStroke()
    {
        stroke = null;
        bStroke = null;
        hStroke = null;
    }

    void Push(Stroke step)
    {
        undoStack.Add(step);
        if (undoStack.Count > MaxSteps) undoStack.RemoveAt(0);
    }

    static Stroke? Pop(List<Stroke> steps)
    {
        if (steps.Count == 0) return null;
        var step = steps[^1];
        steps.RemoveAt(steps.Count - 1);
        return step;
    }

    void RecordCell(int k) => stroke?.TryAdd(k, PackedCell(k));
    void RecordBiome(int k) => bStroke?.TryAdd(k, cellBiome[k]);
    void RecordHeight(int v) => hStroke?.TryAdd(v, height[v]);

    void Changed()
    {
        Version++;
        StructureVersion++;
    }
}
