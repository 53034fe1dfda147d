namespace Reedhaven;

/// <summary>Galleries and zig-zag bridges along the water, kept as routes of cells in a sheet of the world.</summary>
public static partial class Walkways
{
    /// <summary>Removes every walkway that passes through a cell.</summary>
    public static void Erase(World w, int k)
    {
    }
}
