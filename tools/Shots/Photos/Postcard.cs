namespace Reedhaven.Shots;

/// <summary>A photo of the demo town as the player finds it in the album, taken the way the game takes it.</summary>
public class Postcard : IslandShot
{
    public override IReadOnlyList<Look> Looks => [From(new Vector3(-3, 0.3f, -1), 14, 1.1f, hour: 16.5f)];

    public override void Before(Look look)
    {
        PhotoMode.Postcard = true;
        PhotoMode.Take(Island);
        var loop = new FrameLoop { DispatchInterface = Engine.Interface.Dispatch, LayOutInterface = Engine.Interface.Update, Render = Graphics.Draw };
        for (var n = 0; n < 3; n++) loop.Run(0.1f);

        var page = new SceneObject("Page").Add<Document>();
        page.Root.BackgroundImage = Images.Decode(File.ReadAllBytes(PhotoMode.LastPath!), "Photo");
    }
}
