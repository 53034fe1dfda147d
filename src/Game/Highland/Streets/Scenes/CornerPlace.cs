namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>What lies around a corner, by which its scene is chosen.</summary>
    public enum CornerPlace { Junction, Door, Yard, Shore, Foothill, Temple }
}
