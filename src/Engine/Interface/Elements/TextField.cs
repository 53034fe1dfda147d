namespace Reedhaven.Engine;

/// <summary>One line that the player can write in, however long it grows.</summary>
public sealed partial class TextField : Element
{
    readonly TextEditing editing = new();
    string composition = "";
    int compositionCursor;

    public TextField()
    {
        Box = new FieldText(this) { Name = "box" };
        Hang(Box, 0);
        PointerDown += Press;
        PointerMove += Drag;
        PointerUp += e => Release(e.Pointer);
    }

    /// <summary>The frame around the text, to be styled.</summary>
    public Element Box { get; }

    public string Value
    {
        get => editing.Value;
        set
        {
            if (editing.Value == value) return;
            editing.Set(value ?? "");
            Box.Redraw();
        }
    }

    /// <summary>In UTF-16 units.</summary>
    public int MaxLength { get => editing.MaxLength; set => editing.MaxLength = value; }

    /// <summary>Shown while the field is empty.</summary>
    public string Placeholder { get; set; } = "";

    /// <summary>The player edited the text; runs with the new value after each edit.</summary>
    public event Action<string>? Changed;

    /// <summary>Return or the keypad's Enter was pressed.</summary>
    public event Action? Confirmed;

    /// <summary>The field has lost the keyboard.</summary>
    public event Action? Blurred;

    public bool HasFocus => Interface.Focus == this;
    public void Focus() => Interface.SetFocus(this);
    public void Blur() { if (HasFocus) Interface.SetFocus(null); }

    internal void FocusChanged(bool has)
    {
        composition = "";
        ShowCursor();
        if (has) KeepStepping();
        else Blurred?.Invoke();
    }

    /// <summary>Takes a key, text or composition; true when the field used it.</summary>
    internal bool Hear(in InputEvent e)
    {
        switch (e.Kind)
        {
            case InputEventKind.Composition:
                (composition, compositionCursor) = (e.Text, CodeUnits(e.Text, e.SelectionStart + e.SelectionLength));
                if (composition.Length > 0 && editing.Start != editing.End) Edited(editing.Delete(back: true, word: false));
                break;
            case InputEventKind.Text:
                composition = "";
                Edited(editing.Insert(e.Text));
                break;
            case InputEventKind.KeyDown:
                // Until the text is committed, all keys belong to the input method.
                if (composition.Length > 0) return true;
                Press(e);
                break;
        }
        ShowCursor();
        return true;
    }

    void Press(in InputEvent e)
    {
        switch (e.Key)
        {
            case Key.Left or Key.Right: editing.Step(e.Key == Key.Left, word: e.Control, select: e.Shift); break;
            case Key.Home or Key.Up: editing.MoveTo(0, e.Shift); break;
            case Key.End or Key.Down: editing.MoveTo(int.MaxValue, e.Shift); break;
            case Key.Backspace or Key.Delete: Edited(editing.Delete(e.Key == Key.Backspace, word: e.Control)); break;
            case Key.Return or Key.KeypadEnter: Confirmed?.Invoke(); break;
            case Key.Escape: Blur(); break;
            case Key.A when e.Control: editing.SelectAll(); break;
            case Key.C or Key.X when e.Control && editing.Start != editing.End:
                Input.Clipboard = editing.Selected;
                if (e.Key == Key.X) Edited(editing.Delete(back: true, word: false));
                break;
            case Key.V when e.Control: Edited(editing.Insert(Input.Clipboard)); break;
        }
    }

    void Edited(bool really)
    {
        if (really) Changed?.Invoke(editing.Value);
    }

    /// <summary>The window counts whole characters, texts count UTF-16 units.</summary>
    static int CodeUnits(string text, int characters)
    {
        var units = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            if (characters-- <= 0) break;
            units += rune.Utf16SequenceLength;
        }
        return units;
    }
}
