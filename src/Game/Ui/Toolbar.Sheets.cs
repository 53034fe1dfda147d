namespace Reedhaven;

// Which sheet is open. Behind it lies a scrim that takes every press beside the controls.
public sealed partial class Toolbar
{
    Element scrim = null!;

    public SheetPanel? OpenSheet
    {
        get
        {
            foreach (var panel in panels)
                if (panel is SheetPanel { Open: true } sheet) return sheet;
            return null;
        }
    }

    void BuildScrim(Element parent)
    {
        scrim = parent.Add(Layer());
        (scrim.Pickable, scrim.Displayed) = (true, false);
        scrim.PointerDown += _ => CloseSheets();
    }

    /// <summary>Opens a sheet in place of any other, or closes it when it is open.</summary>
    public void Show<T>() where T : SheetPanel
    {
        var sheet = Panel<T>();
        var opens = !sheet.Open;
        CloseSheets();
        if (!opens) return;
        sheet.SlideIn();
        scrim.Displayed = true;
    }

    public void CloseSheets()
    {
        OpenSheet?.Close();
        scrim.Displayed = false;
    }
}
