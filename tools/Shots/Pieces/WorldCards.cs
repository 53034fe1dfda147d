using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>The seal of the game and the cards of the worlds, as large as they are shown and as fine as they are painted.</summary>
public sealed class WorldCards : Page
{
    protected override void Fill(Element root)
    {
        Workbench.Open();
        root.BackgroundColor = Colours.White;
        foreach (var (side, top) in new[] { (384, 40), (128, 460) })
        {
            var row = root.Add(Row());
            (row.Absolute, row.Left, row.Top) = (true, 40, top);
            foreach (var picture in (string[])[.. WorldKind.All.Select(k => k.Card), "UI/start-logo"])
                row.Add(new Element { Width = side, Height = side, MarginRight = 24, Radius = 20, Clips = true, BackgroundImage = Res.Load<Texture>(picture), ImageFit = ImageFit.Cover });
        }
    }

    public override IReadOnlyList<Look> Looks => [Behind with { Width = 1760, Height = 1080 / 5 * 3 }];
}
