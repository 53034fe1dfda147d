namespace Reedhaven;

/// <summary>The interface over the world. Until it is built nothing lies over the world, and notices go to the log.</summary>
public static class Toolbar
{
    public static bool Tabletop => false;
    public static bool PointerOverUI(float x, float y) => false;
    public static bool MousePressOverUI(float x, float y) => PointerOverUI(x, y);

    /// <summary>The first two touches in progress that did not begin over the interface.</summary>
    public static int WorldTouches(out Touch? first, out Touch? second)
    {
        first = second = null;
        foreach (var t in Input.Touches)
        {
            if (!t.InProgress) continue;
            if (first is null) first = t;
            else
            {
                second = t;
                return 2;
            }
        }
        return first is null ? 0 : 1;
    }

    public static void Notice(string text) => Log.Info("[Notice] " + text);
    public static void RecoveryNotice(string text) => Notice(text);
}
