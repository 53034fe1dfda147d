namespace Reedhaven;

// Which sheet is open, and what of the other panels it leaves in view.
public sealed partial class Toolbar
{
    Element scrim = null!;
    bool playHidden;

    public SheetPanel? OpenSheet
    {
        get
        {
            foreach (var panel in panels)
                if (panel is SheetPanel { Open: true } sheet) return sheet;
            return null;
        }
    }

    /// <summary>Lies behind everything and takes the presses that miss a control.</summary>
    void BuildScrim(Element parent)
    {
        scrim = parent.Add(new Element { Absolute = true, Left = -400, Top = -400, Right = -400, Bottom = -400, Displayed = false });
        Widgets.Press(scrim, CloseSheets, onRelease: true, feedback: false);
    }

    /// <summary>Opens a sheet in place of any other, or closes it when it is open.</summary>
    public void Show<T>() where T : SheetPanel
    {
        var sheet = Panel<T>();
        var opens = !sheet.Open;
        HideSheets();
        if (opens) sheet.SlideIn();
        ShowBottom();
    }

    public void CloseSheets()
    {
        var sheet = OpenSheet;
        HideSheets();
        if (sheet is not null) sheetClosed = (Clock.UnscaledTime, Clock.Frame);
        sheet?.Closed();
        ShowBottom();
    }

    internal void HideSheets() => OpenSheet?.Hide();

    /// <summary>Makes room for the controls of a boat or a car; the other panels keep their places.</summary>
    public static void SetPlayHudHidden(bool hide)
    {
        if (instance.Alive()) instance.playHidden = hide;
    }

    /// <summary>The one place that says when the lower panels give way.</summary>
    void ShowBottom()
    {
        var sheet = OpenSheet;
        scrim.Displayed = sheet is { Modal: true };
        // Beside most wide sheets only a strip of it would be left.
        BottomRight.Displayed = !playHidden && (sheet is null || sheet.LeavesUndo && !Measures.Portrait);
        // A wide sheet lies over the corner, and would leave one button of it.
        Panel<CornerButtons>().Row.Displayed = sheet is null || Measures.Portrait;
        BottomLeft.Displayed = !playHidden && !(Measures.Portrait && sheet is not null);
    }
}
