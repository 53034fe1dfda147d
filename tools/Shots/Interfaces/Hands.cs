namespace Reedhaven.Shots;

/// <summary>The interface as players have it: with each tool in hand, in small and upright windows, while taking a photo and while walking.</summary>
public sealed class Hands : IslandShot
{
    static readonly Look town = From(new Vector3(1, 0, 0), 25);

    int turn;

    protected override bool ShowsInterface => true;
    public override int Frames => 3;

    public override IReadOnlyList<Look> Looks { get; } =
        [town, town with { Width = 1920, Height = 1080 }, town with { Width = 800, Height = 600 }, town with { Width = 700, Height = 1000 }, town with { Hour = 18.5f }, town with { Hour = 20 }, town];

    public override void Before(Look look)
    {
        // The card for new players lies over the first picture only.
        Preferences.Set("rh.tips", turn == 0 ? 0 : 1);
        Pointer.Wait();
        switch (turn++)
        {
            case 0: Scene.First<Brush>()!.SetTool(Tool.Land); break;
            case 1: Scene.First<Brush>()!.SetTool(Tool.House); break;
            case 2: Scene.First<Brush>()!.SetTool(Tool.Tree); break;
            case 4: Pointer.Click("look"); break;
            case 5:
                Pointer.Click("look-back");
                Scene.First<DayNight>(inactive: true)!.rate = 0.1f;
                Pointer.Click("clock");
                break;
            case 6:
                Pointer.Click("close");
                Scene.First<IslandCamera>(inactive: true)!.Enabled = true;
                Pointer.Wait();
                Pointer.Click("walk-view");
                break;
        }
        Pointer.Wait();
    }
}
