/*
 * Builds an interface without a world around it. Build puts a document and a Scaling component on
 * one object and then hands the document's root to the Fill of the subclass, which adds the
 * controls. Scaling keeps the document in step with the picture's height, so a subclass can give
 * its lengths once for the three sizes in Looks. The static helpers make rows, columns, labels and
 * icons that nest in one expression.
 */
namespace Reedhaven.Shots;

/// <summary>Shows an interface alone, at the sizes of a small, a usual and a very fine display.</summary>
public abstract class Page : Shot
{
    protected static readonly Color
        Paper = Colours.Parse("#F7F2E6"), PaperEdge = Colours.Parse("#D5C9AE"), Well = Colours.Parse("#EBE3D0"),
        Ink = Colours.Parse("#2B2A25"), InkSoft = Colours.Parse("#70695B"), Accent = Colours.Parse("#2F7F75"), AccentEdge = Colours.Parse("#1E5A53"),
        AccentTint = Colours.Parse("#D6E7DF"), AccentInk = Colours.Parse("#1E5A53"), OnAccent = Colours.Parse("#FFFDF6"), Alert = Colours.Parse("#C2543A");

    protected static readonly VectorImage
        Close = new VectorImage("close").Stroke("M6 6 L18 18 M18 6 L6 18"),
        Sun = new VectorImage("sun").Stroke("M12 8 A4 4 0 1 0 12 16 A4 4 0 1 0 12 8 Z M12 2 V4 M12 20 V22 M2 12 H4 M20 12 H22 M4.9 4.9 L6.3 6.3 M17.7 17.7 L19.1 19.1 M19.1 4.9 L17.7 6.3 M6.3 17.7 L4.9 19.1"),
        Home = new VectorImage("home").Stroke("M4 11 L12 4 L20 11 M6 10 V19 H18 V10 M10 19 V14 H14 V19"),
        Sound = new VectorImage("sound").Stroke("M4 10 V14 H7 L12 18 V6 L7 10 Z M15.5 9 A4 4 0 0 1 15.5 15 M18 6.5 A8 8 0 0 1 18 17.5"),
        Leaf = new VectorImage("leaf").Fill("M4 20 C4 10 10 4 20 4 C20 14 14 20 6 19 L5 21 Z");

    /// <summary>Fills the page; lengths count as on a display 1080 pixels high.</summary>
    protected abstract void Fill(Element root);

    public sealed override void Build()
    {
        var holder = new SceneObject("Interface");
        var document = holder.Add<Document>();
        holder.Add<Scaling>();
        // With a single argument this picks the abstract Fill, as C# prefers it to the overload
        // that would need an empty params array.
        Fill(document.Root);
    }

    /// <summary>Where the camera stands behind the interface.</summary>
    protected virtual Look Behind => new(new Vector3(0, 1, -9), Vector3.Zero);

    public override IReadOnlyList<Look> Looks =>
    [
        Behind with { Width = 1280, Height = 720 },
        Behind with { Width = 1920, Height = 1080 },
        Behind with { Width = 3840, Height = 2160 },
    ];
    public override int Frames => 3;

    /// <summary>Fits the units to the height of the picture.</summary>
    sealed class Scaling : Component
    {
        /// <summary>
        /// Set anew in each frame, so it follows a change of size: 720 pixels give 0.667, 1080 give
        /// 1 and 2160 give 2.
        /// </summary>
        public override void OnFrame() => Object.Get<Document>()!.Settings.Scale = App.ScreenHeight / 1080f;
    }

    protected static Element Row(params Element[] children) => Fill(new Element { Direction = Direction.Row, AlignItems = Align.Center, Pickable = false }, children);
    protected static Element Column(params Element[] children) => Fill(new Element { Pickable = false }, children);

    /// <summary>
    /// Adds the children in the order given and returns the parent, which lets Row and Column be
    /// written as nested expressions.
    /// </summary>
    protected static Element Fill(Element parent, params Element[] children)
    {
        foreach (var child in children) parent.Add(child);
        return parent;
    }

    protected static Label Text(string text, float size, Color color, bool bold = false) =>
        new(text) { FontSize = size, TextColor = color, Bold = bold, TextAlign = TextAlign.MiddleCenter, Pickable = false };

    /// <summary>
    /// Shrink = 0 keeps the icon at its full size when its row runs short of room.
    /// </summary>
    protected static Element Icon(VectorImage image, float size, Color tint) =>
        new() { Width = size, Height = size, BackgroundImage = image, ImageTint = tint, Pickable = false, Shrink = 0 };
}
