namespace Reedhaven;

/// <summary>The collection book: it takes nothing in yet.</summary>
public static class Almanac
{
    public static bool Unlock(string id) => false;
}
