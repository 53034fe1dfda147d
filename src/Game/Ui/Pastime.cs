namespace Reedhaven;

/// <summary>What a tap on the world does while the hand is empty.</summary>
public enum PlayAction { None, SkipStone, FeedFish, TeasePet, Searchlight, ButterLamp, WindHorse, Shoton, Losar }

/// <summary>What the player plays at; all of it ends with the scene.</summary>
public sealed class Pastime : IDisposable
{
    public PlayAction Action { get; private set; }
    public bool MenuOpen { get; private set; }

    /// <summary>Opens the menu with an action in hand, or with none.</summary>
    public void Begin(PlayAction next)
    {
        (Action, MenuOpen) = (next, true);
        IslandCamera.Hold = false;
    }

    public void Stop(bool closeMenu)
    {
        Action = PlayAction.None;
        MenuOpen &= !closeMenu;
        IslandCamera.Hold = false;
    }

    public void Dispose()
    {
        IslandCamera.Hold = false;
        SkyLanterns.Clear();
    }
}
