using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>All that is painted, written and woven in the rooms.</summary>
public sealed class RoomPictures : Page
{
    protected override void Fill(Element root)
    {
        Workbench.Open();
        root.Add(new Element { Width = 1024, Height = 1024, BackgroundImage = Resources.Load<Texture>("Textures/Interior") });
    }

    public override IReadOnlyList<Look> Looks => [Behind with { Width = 1080, Height = 1080 }];
}
