/*
 * Fills one wrapping page with a cell for each vector image of the workshop, tinted in the ink
 * colour. The workshop has to be opened before its pieces are listed.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>Every icon large with its name, and beside it as small as the interface shows it.</summary>
public sealed class Icons : Shot
{
    public override IReadOnlyList<Look> Looks => [new(new Vector3(0, 0, -5), Vector3.Zero) { Width = 1600, Height = 830 }];

    public override int Frames => 3;

    public override void Build()
    {
        Workbench.Open();
        Color paper = Colours.Parse("#f4eedf"), ink = Colours.Parse("#3b352c");
        var root = new SceneObject("Icons").Add<Document>().Root;
        root.BackgroundColor = paper;
        root.Direction = Direction.Row;
        root.WrapsChildren = true;
        root.Padding = 10;
        foreach (var piece in Workbench.Pieces)
        {
            // The workshop also holds meshes and other kinds, which cannot be shown as icons.
            if (piece.Kind != typeof(VectorImage)) continue;
            var cell = root.Add(new Element { Width = 112, Height = 92 });
            var row = cell.Add(new Element { Direction = Direction.Row, AlignItems = Align.End, Justify = Justify.Center });
            // With their margins the three take 91 of the cell's 112.
            foreach (var size in (ReadOnlySpan<float>)[48, 18, 13])
                row.Add(new Element { Width = size, Height = size, MarginLeft = 4, BackgroundImage = Resources.Load<VectorImage>(piece.Path), ImageTint = ink });
            // Cuts off nine characters without checking them, so a vector image with a shorter
            // path would throw.
            cell.Add(new Label(piece.Path["UI/Icons/".Length..]) { FontSize = 9, TextColor = ink, TextAlign = TextAlign.MiddleCenter });
        }
    }
}
