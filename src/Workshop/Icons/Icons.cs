/*
 * Keeps the interface icons as rows of SVG path data and turns a row into a VectorImage. All joins
 * the tables into one sequence, and Draw takes the three strings of one row, stroking the first
 * path and filling the second. Shapes that come back in several icons are constants or calls to O,
 * joined to other path text by plain string addition. That works because each piece begins with an
 * absolute M, which starts a new subpath wherever the one before it ended.
 */
using System.Globalization;

namespace Reedhaven.Workshop;

/// <summary>
/// The icons of the interface, one family: white lines of width 2 on a square of 24, round ends, small solid accents.
/// Each row holds a name, its lines, and what is filled. To add one, write a row and look at <c>./shot icons</c>.
/// </summary>
static partial class Icons
{
    /// <summary>
    /// Builds a new sequence on each read, table after table, so keep the result if it is needed
    /// more than once. It must stay a property: static fields are set in textual order, so a field
    /// at this place would spread Tools while it is still null and throw.
    /// </summary>
    public static IEnumerable<(string Name, string Lines, string Solid)> All =>
        [.. Tools, .. Lab, .. Sheets, .. Sky, .. Sounds];

    /// <summary>
    /// Expects strings that are not null; a row that lacks lines or a solid part holds "" instead.
    /// </summary>
    public static VectorImage Draw(string name, string lines, string solid)
    {
        var image = new VectorImage(name);
        // Some icons, such as "dots", are solid only, so there may be nothing to stroke.
        if (lines.Length > 0) image.Stroke(lines);
        // Comes after the lines, so accents are added on top of them. Most rows here leave this
        // part empty.
        if (solid.Length > 0) image.Fill(solid);
        return image;
    }

    // Shapes that return in many icons
    const string HighCloud = "M7 14h9.8a3.7 3.7 0 0 0 .6-7.3A5.6 5.6 0 0 0 6.7 6A4.1 4.1 0 0 0 7 14z";
    /// <summary>
    /// A closed path from the tip at (12, 3) and back. Its foot is a half circle of radius 5
    /// between x 17 and 7 at y 13.5, so the lowest point is y 18.5.
    /// </summary>
    const string Flame = "M12 3c.5 3.5 5 5.5 5 10.5a5 5 0 0 1-10 0c0-2 1-3.3 2-4.3.3 1.5 1 2.3 1.8 2.5C10.5 8.5 10.5 5.5 12 3z";
    /// <summary>
    /// Stems and beam only. The stems end at (9, 17.5) and (19, 15), and the icon adds the heads
    /// over those two points.
    /// </summary>
    const string Note = "M9 17.5V5.5l10-2v11.5";
    /// <summary>
    /// A roof line that peaks at (12, 4) and ends at (21.5, 10.5), symmetric about x 12. It is left
    /// open, so walls or posts can be drawn under it.
    /// </summary>
    const string Shelter = "M2.5 10.5c4.2-.2 7.7-2.5 9.5-6.5 1.8 4 5.3 6.3 9.5 6.5";

    /// <summary>A circle as path data.</summary>
    static string O(float x, float y, float r) =>
        string.Create(CultureInfo.InvariantCulture, $"M{x - r} {y}a{r} {r} 0 1 0 {2 * r} 0a{r} {r} 0 1 0 {-2 * r} 0z");

    /// <summary>
    /// All three parts are strings, so swapping lines and solid still compiles and gives a filled
    /// blot. Capital commands take absolute positions and small ones go on from the last point. In
    /// "ripple", t mirrors the previous control point: q bends up through (7.5, 3.5), so the next
    /// half bends down through (16.5, 11.5), and one short command finishes the wave.
    /// </summary>
    static readonly (string, string, string)[] Tools =
    [
        // name                 lines, solid
        ("ripple",              "M3 7.5q4.5-4 9 0t9 0M3 12.5q4.5-4 9 0t9 0M3 17.5q4.5-4 9 0t9 0", ""),
        ("mountain",            "M2.5 19.5L9.5 5.5l4.5 8.5 2.5-3.5 5 9zM7.2 10.5l2.3 1.8 2.2-1.8", ""),
        ("tree",                "M12 21.5v-10M12 16l3-2.5M8 15.5a4.5 4.5 0 0 1-1.5-8.7 5.7 5.7 0 0 1 11 0A4.5 4.5 0 0 1 16 15.5", ""),
        ("plant",               "M12 21v-9.5M12 14.5c0-4.2 3-6.5 8.5-6.5 0 4.5-3 6.5-8.5 6.5zM12 11.5C12 7 9 4 3.5 4c0 5 3 7.5 8.5 7.5z", ""),
        ("home",                Shelter + "M5.5 11v9.5h13V11M10 20.5v-5.5h4v5.5", ""),
        ("road",                "M8.5 3.5L4 20.5M15.5 3.5L20 20.5M12 4.5v2M12 10.5v3M12 17.5v3", ""),
        ("eraser",              "M4.3 13.6l8.8-8.8a2 2 0 0 1 2.8 0l3.9 3.9a2 2 0 0 1 0 2.8l-8.5 8.5H8.5l-4.2-4.2a1.6 1.6 0 0 1 0-2.2zM9 9.2l6.3 6.3M14.5 20h6", ""),
        ("pointer",             "M5 4.5l4.8 14 2.7-5.8 6-2.5zM13.2 13.5l5.3 5.5", ""),
        ("build.hammer",        "M12.8 10.2L4 19l1.5 1.5 8.8-8.8M9.5 6.5l3.5-3 8 8-3 3-3.5-3.5-1.5.5-3-3z", ""),
        ("build.back",          "M20.5 12H4M10.5 5.5L4 12l6.5 6.5", ""),
        ("chevron",             "M14.5 5L8 12l6.5 7", ""),
        ("hand-stop",           "M8.5 12.5V6a1.5 1.5 0 0 1 3 0v5.5M11.5 6V4.5a1.5 1.5 0 0 1 3 0v7M14.5 6.5a1.5 1.5 0 0 1 3 0V15c0 3.7-2.3 6.5-6 6.5-2.5 0-4-1-5.2-3l-2.6-4.3c-1-1.8 1.2-3 2.3-1.7l2.5 2.7", ""),
        ("arrow-back-up",       "M8 13L3.5 8.5 8 4M4 8.5h10a5.5 5.5 0 0 1 0 11H9", ""),
        ("arrow-forward-up",    "M16 13l4.5-4.5L16 4M20 8.5H10a5.5 5.5 0 0 0 0 11h5", ""),
    ];

    /// <summary>
    /// O writes two half arcs, since a single arc cannot end where it starts: O(12, 8.5f, 2) gives
    /// "M10 8.5a2 2 0 1 0 4 0a2 2 0 1 0 -4 0z". The two turn icons mirror each other about x 12, so
    /// 4.3 becomes 19.7 and the arc's sweep flag changes from 1 to 0; edit them as a pair.
    /// </summary>
    static readonly (string, string, string)[] Lab =
    [
        ("build.house",         "M3 11.5l9-7.5 9 7.5M5.5 10v10.5h13V10M5.5 15h13M12 15v5.5", ""),
        ("build.wall",          "M3.5 5.5h17v13h-17zM3.5 9.8h17M3.5 14.2h17M9.5 5.5v4.3M15 9.8v4.4M9.5 14.2v4.3", ""),
        ("build.path",          "M4 19.5a3.5 2 0 1 0 7 0a3.5 2 0 1 0-7 0zM11.5 13a3.5 2 0 1 0 7 0a3.5 2 0 1 0-7 0zM6.5 7a3 1.7 0 1 0 6 0a3 1.7 0 1 0-6 0z", ""),
        ("build.terrain",       "M2.5 19.5c3.5 0 4.5-11 8.5-11 3.5 0 4 6.5 6 6.5 1.5 0 2-2 4.5-2M6.5 19.5h15M17 5v5M14.5 7.5h5", ""),
        ("build.plant",         O(12, 8.5f, 2) + "M12 6.5c-2-5.5 4-5.5 2 0 4.5-3 6 2.5 0 2.5M10 8.5c-6 0-4.5-5.5 0-2.5M10.5 10c-4 3.5.5 6 1.5.5 1 5.5 5.5 3 1.5-.5M12 13.5v8M12 19c2.5 0 4-1 4.5-3", ""),
        ("build.decor",         "M8.5 10.5h7M10 10.5c0 2.5-4 3.5-4 7a4 4 0 0 0 4 4h4a4 4 0 0 0 4-4c0-3.5-4-4.5-4-7M12 10.5V3M12 8l4.5-4M12 6L8.5 3", ""),
        ("build.bed",           "M3 14.5h18v6H3zM7.5 14.5v-4M12 14.5V9M16.5 14.5v-4", O(7.5f, 7.5f, 2.2f) + O(12, 5.5f, 2.2f) + O(16.5f, 7.5f, 2.2f)),
        ("build.lasso",         "M12 4c5 0 9 2.3 9 5.5S17 15 12 15s-9-2.3-9-5.5S7 4 12 4zM7.5 14.5c-2.5 1-2 4 .5 3.5s2.5 2 .5 3.5", ""),
        ("build.place",         "M12 3v10.5M7.5 9.5l4.5 4.5 4.5-4.5M5 16.5l-2 4h18l-2-4", ""),
        ("build.snap",          "M5 4v8a7 7 0 0 0 14 0V4h-4.5v8a2.5 2.5 0 0 1-5 0V4zM5 8h4.5M14.5 8H19M12 21v.5", ""),
        ("build.garden",        "M3 20.5h18M5 20.5v-8h14v8M9.5 20.5v-3a2.5 2.5 0 0 1 5 0v3M3 12.5h18M12 9.5V7M12 7c-3.5 0-5-1.5-5-4 3.5 0 5 1.5 5 4zM12 7c3.5 0 5-1.5 5-4-3.5 0-5 1.5-5 4z", ""),
        ("build.reroll",        "M4.5 4.5h15v15h-15z", O(8.5f, 8.5f, 1.5f) + O(15.5f, 8.5f, 1.5f) + O(12, 12, 1.5f) + O(8.5f, 15.5f, 1.5f) + O(15.5f, 15.5f, 1.5f)),
        ("build.turn-left",     "M4 5v4.5h4.5M4.3 9.2A8.5 8.5 0 1 1 3.5 13", O(12, 12.5f, 2)),
        ("build.turn-right",    "M20 5v4.5h-4.5M19.7 9.2A8.5 8.5 0 1 0 20.5 13", O(12, 12.5f, 2)),
        ("build.hide",          "M3 9.5c4.5 6 13.5 6 18 0M12 14v4M6.2 12.7L4 16M17.8 12.7L20 16", ""),
    ];

    /// <summary>
    /// Where O stands decides the look: in the lines it makes a ring, as in "settings", and in the
    /// solid part a dot, as in "dots". The bars of "settings" stop at x 10 and start again at 16
    /// because the ring between them spans 10.2 to 15.8. "player-play" has the same path twice, so
    /// the solid triangle also gets the rounded outline.
    /// </summary>
    static readonly (string, string, string)[] Sheets =
    [
        ("close",               "M5.5 5.5l13 13M18.5 5.5l-13 13", ""),
        ("sheet.collapse",      "M5 15l7-6.5 7 6.5", ""),
        ("sheet.expand",        "M5 9l7 6.5L19 9", ""),
        ("history",             "M4 5v4.5h4.5M4.3 9.2A8.5 8.5 0 1 1 3.5 13M12 8v4.5l3 2", ""),
        ("music",               Note, O(6.5f, 17.5f, 3) + O(16.5f, 15, 3)),
        ("help",                "M8 8.5a4 4 0 1 1 5.5 3.7c-1 .4-1.5 1-1.5 2.3v.5", O(12, 19.3f, 1.4f)),
        ("refresh",             "M20 5v5h-5M4 19v-5h5M19.5 10A8 8 0 0 0 5.3 7.5M4.5 14a8 8 0 0 0 14.2 2.5", ""),
        ("settings",            "M4 7h6M16 7h4M4 17h3.5M13.5 17H20" + O(13, 7, 2.8f) + O(10.5f, 17, 2.8f), ""),
        ("camera",              "M3 8.5a1.5 1.5 0 0 1 1.5-1.5H8l1.5-2.5h5L16 7h3.5A1.5 1.5 0 0 1 21 8.5v9.5a1.5 1.5 0 0 1-1.5 1.5h-15A1.5 1.5 0 0 1 3 18z" + O(12, 13, 3.5f), ""),
        ("copy",                "M8.5 8.5h12v12h-12zM15.5 8.5v-5h-12v12h5", ""),
        ("dots",                "", O(5, 12, 2) + O(12, 12, 2) + O(19, 12, 2)),
        ("trash",               "M4 6.5h16M9 6.5V3.5h6v3M6 6.5l1 14h10l1-14M10.2 10.5v6M13.8 10.5v6", ""),
        ("check",               "M4.5 12.5l5 5.5L19.5 6.5", ""),
        ("plus",                "M12 4.5v15M4.5 12h15", ""),
        ("minus",               "M4.5 12h15", ""),
        ("move",                "M12 3v18M3 12h18M9 5.5L12 3l3 2.5M9 18.5l3 2.5 3-2.5M5.5 9L3 12l2.5 3M18.5 9l2.5 3-2.5 3", ""),
        ("storey.up",           "M3.5 20.5h5v-5h5v-5h5V6H21M7 10.5V3.5M3.8 6.7L7 3.5l3.2 3.2", ""),
        ("storey.down",         "M3.5 20.5h5v-5h5v-5h5V6H21M7 3.5V10.5M3.8 7.3L7 10.5l3.2-3.2", ""),
        ("window",              "M4 4h16v16H4zM12 4v16M4 12h16M8 12v8M16 4v8", ""),
        ("tools.hide",          "M3.5 8h17v12.5h-17zM3.5 8l2.5-4h12l2.5 4M12 11v6M9 14.5l3 2.5 3-2.5", ""),
        ("building-pavilion",   "M2.5 11c4.5 0 8-2.5 9.5-7.5 1.5 5 5 7.5 9.5 7.5M6 11.5v9M18 11.5v9M3.5 20.5h17M6 16h12", ""),
        ("place.wasteland",     "M3 20.5h18M5 20.5V9l3-2.5v3l3-2v13M14 20.5v-8l2 1.5 1-3 2 2v7.5M8 13v1.5M8 17v.5", ""),
        ("place.water-town",    "M5 10l7-5.5L19 10M7 9v5.5M17 9v5.5M10.5 14v-3h3v3M3 17.5q2.25-2 4.5 0t4.5 0 4.5 0 4.5 0M6 21q2-1.7 4 0t4 0 4 0", ""),
        ("wish",                "M8 4h8v15l-4-3-4 3zM12 4V2M12 7.5v4M10 9.5h4", ""),
        ("lamp",                "M12 2v2.5M8 4.5h8M8 17h8M8 4.5c-5 2.5-5 10 0 12.5M16 4.5c5 2.5 5 10 0 12.5M12 17v5", "M12 7c.4 1.8 2.4 2.6 2.4 4.6a2.4 2.4 0 0 1-4.8 0C9.6 9.6 11.6 8.8 12 7z"),
        ("river-lantern",       "M3 20.5q2.2-1.8 4.5 0t4.5 0 4.5 0 4.5 0M5 16.5h14M12 16.5c-5 0-8-2-9-6 3-.4 5.4.6 6.8 2.8M12 16.5c5 0 8-2 9-6-3-.4-5.4.6-6.8 2.8M9.6 16c-1.4-2-1.2-4.2 2.4-7 3.6 2.8 3.8 5 2.4 7", "M12 2c.4 1.6 2 2.2 2 3.8a2 2 0 0 1-4 0C10 4.2 11.6 3.6 12 2z"),
        ("sky-lantern",         "M7.5 18L5.6 9.5C4.8 5.2 8 2.5 12 2.5s7.2 2.700 6.4 7L16.5 18zM9.5 21h5", "M12 10.5c.4 1.8 2.2 2.4 2.2 4.2a2.2 2.2 0 0 1-4.4 0c0-1.8 1.8-2.4 2.2-4.2z"),
        ("macro",               "M4 8V4h4M16 4h4v4M20 16v4h-4M8 20H4v-4M12 16.5v-5M12 13c0-2.5 1.5-4 4-4 0 2.5-1.5 4-4 4zM12 14.5c0-2-1.3-3-3.5-3 0 2 1.3 3 3.5 3z", ""),
        ("player",              "M4 5h16v14H4z", "M10 8.5l6 3.5-6 3.5z"),
        ("player-play",         "M7.5 4.5v15l12-7.5z", "M7.5 4.5v15l12-7.5z"),
        ("player-pause",        "M8 5.5v13M16 5.5v13", "M7 5.5h2v13H7zM15 5.5h2v13h-2z"),
        ("player-next",         "M5 5.5v13l10-6.5zM19 5.5v13", "M5 5.5v13l10-6.5z"),
        ("player-stop",         "M6.5 6.5h11v11h-11z", "M6.5 6.5h11v11h-11z"),
        ("leaf",                "M4.5 19.5C4 9 9 4 20 4c.5 10.5-4.5 15.5-12 13M4.5 20.5c2-5 5-8.5 9.5-10.5", ""),
    ];
}
