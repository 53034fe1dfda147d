namespace Reedhaven;

public sealed partial class BuildLab
{
    /// <summary>One row of what the panels offer: choices, colours or a slider. How it is drawn is their own business.</summary>
    public sealed class PanelRow
    {
        public string head = "", note = "", title = "";

        /// <summary>Rows of one tab are shown together.</summary>
        public string tab = "";

        /// <summary>It changes what is chosen rather than how the tool works.</summary>
        public bool selection;

        /// <summary>Its chips open shelves of the catalogue, or are the pieces on the open one.</summary>
        public bool shelves, pieces;

        public readonly List<Chip> chips = [];
        public readonly List<Swatch> swatches = [];

        /// <summary>Name of a slider, its place from 0 to 1, and what moves with it.</summary>
        public string slider = "";
        public float value;
        public Action<float> set = static _ => { };
    }

    /// <param name="icon">A chip with a picture does something; others choose.</param>
    public readonly record struct Chip(string label, bool on, bool enabled, Action action, string icon);

    public readonly record struct Swatch(Color colour, bool on, Action action);

    /// <summary>Changes with everything that rows may show.</summary>
    public readonly record struct PanelState(Mode mode, int version, int touches, LabThing? chosen);

    int panelTouch;

    public PanelState PanelKey => new(mode, history.Version, panelTouch, Chosen);

    /// <summary>Something was set that no thing shows.</summary>
    public void Touch() => panelTouch++;

    /// <summary>All that can be set now, for the tool in hand and for what is chosen.</summary>
    public List<PanelRow> Panel()
    {
        var rows = new LabRows(this);
        // It counts for pieces that stand, too.
        if (mode == Mode.Place || mode == Mode.House && !AnythingPicked) rows.Add().Chip("吸附格子", snap, () => snap = !snap, icon: "build.snap");
        foreach (var topic in topics) topic.AddRows(rows);
        return rows.all;
    }
}
