/*
 * Lays out the furniture pictures in a grid under their labels, then seven of them larger below,
 * and prints how long the workshop took over them. The pictures must be prepared before the
 * timings are read and the textures loaded.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>The pictures by which the player chooses furniture, as large as the sheet shows them, and some at full size.</summary>
public sealed class FurnitureCards : Page
{
    protected override void Fill(Element root)
    {
        Workbench.Open();
        Workbench.Prepare("UI/Furniture/");
        root.BackgroundColor = Paper;
        var all = Workbench.Pieces.Where(p => p.Path.StartsWith("UI/Furniture/", StringComparison.Ordinal)).ToArray();
        // Average throws on an empty list, so the page fails here if no picture lies under that
        // path.
        Console.WriteLine($"{all.Length} pictures, {all.Average(p => p.Milliseconds):0} ms each, longest {all.MaxBy(p => p.Milliseconds)!.Path} {all.Max(p => p.Milliseconds):0} ms");
        List<Interiors.Cat> cards = [.. Interiors.HighlandCatalog(), .. Interiors.CatalogFor(Trade.None)];
        for (var i = 0; i < cards.Count; i++)
        {
            // Thirteen to a row: card 14 lands in column 1 of row 1, at 114 by 134. Seven rows end
            // at 878, just above the large pictures at 890.
            var card = root.Add(new Element { Absolute = true, Left = 10 + i % 13 * 104, Top = 10 + i / 13 * 124, Width = 100, AlignItems = Align.Center });
            card.Add(new Element { Width = 85, Height = 85, Radius = 14, Clips = true, BackgroundColor = Well, BackgroundImage = Resources.Load<Texture>("UI/Furniture/" + cards[i].id), ImageFit = ImageFit.Cover });
            card.Add(Text(cards[i].label, 15, Ink));
        }

        // A few as large as they are drawn
        string[] large = ["sn_tapestry", "sn_shrine", "canopy_bed", "lantern", "tea_stove", "loom", "vase"];
        for (var i = 0; i < large.Length; i++)
            root.Add(new Element { Absolute = true, Left = 20 + i * 186, Top = 890, Width = 176, Height = 176, BackgroundColor = Well, BackgroundImage = Resources.Load<Texture>("UI/Furniture/" + large[i]) });
    }

    /// <summary>
    /// The thirteenth column ends at 1358 and the large pictures at 1066, which this size just
    /// holds.
    /// </summary>
    public override IReadOnlyList<Look> Looks => [Behind with { Width = 1370, Height = 1080 }];
}
